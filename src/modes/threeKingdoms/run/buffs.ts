import { changeBuffToAttrs } from '#framework/util/attributes';
import type { pb } from '#protocol/pb';

/** A buff for the whole team. A run holds one of each group, at the highest level chosen. */
export class ThreeKingdomsBuffItemData {
  readonly buffID: number;
  readonly buffLevel: number;
  readonly groupID: number;
  /** A choice sends it back as it came. */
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
  /** Of a refresh; none when that is free. */
  readonly cost: pb.Cost | undefined;
  /** Refreshes left. */
  readonly remainTimes: number;
  /** Seconds to choose; 0 for as long as it takes. */
  readonly durationTime: number;

  constructor(round: number, info: pb.ThreeKingdomsBuffInfo | null) {
    this.round = round;
    this.buffItemDatas = info?.BuffItem.map(item => new ThreeKingdomsBuffItemData(item)) ?? [];
    this.cost = info?.Costs[0];
    this.remainTimes = info?.RemainTimes ?? 0;
    this.durationTime = info?.DurationTime ?? 0;
  }
}
