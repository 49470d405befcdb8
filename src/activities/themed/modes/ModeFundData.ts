import { Ladder, Rung } from '#activities/common/Ladder';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import type { pb } from '#protocol/pb';

export type ModeFundInfo = pb.HavocTempleFundActivityInfo | pb.ThreeKingdomsFundActivityInfo;

export class ModeFundLevel extends Rung {
  /** The id of the experience item; 0 if the level needs none. */
  readonly spendPropID: number;

  constructor({ Index, FreeLoot, PayLoot, SpendLoot }: pb.ModeFundRow) {
    super(Index, FreeLoot, PayLoot, SpendLoot.at(0)?.Value ?? 0);
    this.spendPropID = SpendLoot.at(0)?.PropID ?? 0;
  }
}

/** The state of an event mode's fund. The player's progress is the count of an item. */
export class ModeFundData extends BaseActivityData {
  readonly ladder = new Ladder<ModeFundLevel>('unclaimed');
  activityExpInfo: { readonly PropID: number; Count: number } | undefined;

  /** Takes the server's reply; null or undefined leaves the state unchanged. `rows` may include levels of other activities. */
  initData(info: ModeFundInfo | null | undefined, rows: readonly pb.ModeFundRow[]): void {
    const build = () => rows.filter(row => row.ActivityID === this.activityID).map(row => new ModeFundLevel(row));
    if (this.ladder.keep([this.activityID, this.scheduleID], build)) this.activityExpInfo = undefined;
    if (info) {
      this.ladder.isPay = info.IsPay;
      this.ladder.claimedFreeLevel = info.ClaimedFreeIndex;
      this.ladder.claimedPayLevel = info.ClaimedPayIndex;
      this.activityExpInfo = info.ActivityExpInfo ?? undefined;
    }
    this.updateDatas(this.activityExpInfo?.Count ?? 0);
  }
  updateDatas(experience: number): void {
    if (this.activityExpInfo) this.activityExpInfo.Count = experience;
    this.ladder.evaluate(experience);
  }
}
