import { Ladder, Rung } from '#activities/common/Ladder';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import type { pb } from '#protocol/pb';

type FundRow = ConfigRow<'UniversalFund'>;

export class FundActivityItemData extends Rung {
  readonly activityType: pb.ACTIVITY_TYPE;
  /** The requirement for this level: either a count, or a chapter and a stage. */
  readonly progress: readonly number[];

  constructor(level: number, row: FundRow, activityType: pb.ACTIVITY_TYPE) {
    super(level, row.FreeRewards, row.PayRewards);
    this.activityType = activityType;
    this.progress = row.LevelParams;
  }
}

/** The state of a fund in its current round. */
export class FundActivityData extends BaseActivityData {
  readonly ladder = new Ladder<FundActivityItemData>();
  /** The highest completed level; -1 for none. */
  curLevel = -1;
  maxLevel = 0;
  curRound = 0;
  /** True if the fund has several rounds, each with its own levels. */
  isRound = false;
  curProgress: readonly number[] = [];
  maxProgress: readonly number[] = [];

  get itemList(): FundRow[] {
    const rows = ConfigModule.getConfigAry('UniversalFund') ?? [];
    return rows.filter(row => row.ActivityID === this.activityID && (!this.isRound || row.Round === this.curRound));
  }
  get checkHasRed(): boolean {
    return this.ladder.hasClaimable;
  }
  getItemDatas(): readonly FundActivityItemData[] {
    return this.ladder.rungs;
  }
  getIsPay(): boolean {
    return this.ladder.isPay;
  }
  setIsPay(isPay: boolean): void {
    this.ladder.isPay = isPay;
  }
  checkIsOpen(item: FundActivityItemData): boolean {
    return item.level <= this.curLevel;
  }
  /** The level to scroll to, from 1. */
  getScrollIndex(): number {
    return this.ladder.scrollIndex + 1;
  }
  getCurProgressStr(): string {
    return String(this.curProgress[0] ?? 0);
  }
  /** True once the player has bought the fund and claimed everything, whatever the time. */
  override isComplete(): boolean {
    const { isPay, claimedFreeLevel, claimedPayLevel } = this.ladder;
    return isPay && claimedFreeLevel === claimedPayLevel && claimedPayLevel === this.maxLevel && this.maxLevel > 0;
  }

  /** Takes the server's reply. Within a round, an outdated reply can't undo the purchase. */
  initData(reply: pb.GetUniversalFundInfoRsp): void {
    this.curLevel = reply.CurCompleteLevel;
    this.isRound = reply.IsRoundFund;
    this.curRound = reply.CurRound;
    this.ladder.keep([this.scheduleID, this.activityID, this.curRound], () => this.beginRound());
    if (reply.LevelProgress.length) this.curProgress = reply.LevelProgress;
    this.ladder.isPay ||= reply.IsPayed;
    this.updateData(reply);
  }
  updateData({ FreeRewardedLevel, PayRewardedLevel }: pb.GetUniversalFundInfoRsp | pb.UniversalFundRewardRsp): void {
    if (FreeRewardedLevel) this.ladder.claimedFreeLevel = FreeRewardedLevel;
    if (PayRewardedLevel) this.ladder.claimedPayLevel = PayRewardedLevel;
    this.updateDatas();
  }
  updateDatas(): void {
    if (!this.activityID) return;
    this.ladder.evaluate(this.curLevel);
    EventManager.Instance.emit(EventEnum.FUND_DATA_FRESH, this.activityType);
  }

  private beginRound(): FundActivityItemData[] {
    const rows = this.itemList;
    this.maxLevel = rows.at(-1)?.Level ?? 0;
    this.maxProgress = rows.at(-1)?.LevelParams ?? [];
    this.curProgress = [];
    return rows.map((row, at) => new FundActivityItemData(at + 1, row, this.activityType));
  }
}
