import { changeBuffToAttrs } from '#framework/util/attributes';
import type { pb } from '#protocol/pb';

/** A buff for the whole team. A run has at most one of each group. */
export class ThreeKingdomsBuffItemData {
  readonly buffID: number;
  readonly buffLevel: number;
  readonly groupID: number;
  /** The server's record. A choice sends it back unchanged. */
  readonly itemInfo: pb.ThreeKingdomsBuffItem;
  private buffAttrInfos: readonly pb.AttrInfo[] | undefined;

  constructor(item: pb.ThreeKingdomsBuffItem) {
    this.buffID = item.BuffID;
    this.buffLevel = item.BuffLevel;
    this.groupID = item.GroupID;
    this.itemInfo = item;
  }

  getBuffAttrInfos(): readonly pb.AttrInfo[] {
    return (this.buffAttrInfos ??= changeBuffToAttrs([this.buffID]) ?? []);
  }
}

/** The buffs that a round offers. */
export class ThreeKingdomsBuffData {
  readonly round: number;
  readonly buffItemDatas: readonly ThreeKingdomsBuffItemData[];
  /** The price of a refresh; undefined when it is free. */
  readonly cost: pb.Cost | undefined;
  /** Refreshes that are left. */
  readonly remainTimes: number;
  /** Seconds to choose in; 0 without a limit. */
  readonly durationTime: number;

  constructor(round: number, info: pb.ThreeKingdomsBuffInfo | null) {
    this.round = round;
    this.buffItemDatas = info?.BuffItem.map(item => new ThreeKingdomsBuffItemData(item)) ?? [];
    this.cost = info?.Costs[0];
    this.remainTimes = info?.RemainTimes ?? 0;
    this.durationTime = info?.DurationTime ?? 0;
  }
}
