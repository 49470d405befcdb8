/*
 * Holds the days of a sign-in and decides from their states whether a badge is lit. A module
 * builds the days from the server's list and the config, passes them to `initData` and later calls
 * `showOn` with its own badge. A claim goes through `take` on the day itself, so the list needn't
 * be fetched again.
 */
import { BaseActivityData } from '#activities/core/BaseActivityData';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';

const { AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

interface DayRow {
  readonly Loot: readonly pb.Loot[];
}

/** A day of a sign-in, whose reward is claimed separately. */
export class NoviceSignItemData {
  readonly Day: number;
  Status: pb.AVAILABLE_TYPE;
  private readonly propData: BasePropData | null;

  constructor({ Day, Available }: pb.SignDayInfo, row: DayRow | null | undefined) {
    // A day without a config row has no reward to show, so building it fails at once with the
    // day's number.
    if (!row) throw new Error(`day ${Day} of a sign-in has no row`);
    this.Day = Day;
    this.Status = Available;
    this.propData = RewardManager.Instance.getPropDataByLoot(row.Loot[0]);
  }

  get RewardAble(): boolean {
    return this.Status === AVAILABLE_TYPE_ABLE;
  }
  get isClaimed(): boolean {
    return this.Status === AVAILABLE_TYPE_COMPLETE;
  }
  getPropData(): BasePropData | null {
    return this.propData;
  }
  setStatus(status: pb.AVAILABLE_TYPE): void {
    this.Status = status;
  }
  take(rewards: readonly pb.Reward[]): void {
    // The day is marked as claimed before the rewards are processed, so code that runs during the
    // processing already finds it claimed.
    this.setStatus(AVAILABLE_TYPE_COMPLETE);
    RewardManager.Instance.onProcessRewards(rewards);
  }
}

export class NoviceSignActivityData extends BaseActivityData {
  /** Undefined before the first reply. */
  SignItemAry: readonly NoviceSignItemData[] | undefined;

  /** True if the server lists no more days. */
  get IsComplete(): boolean {
    // Before the first reply the length is undefined, which isn't 0, so an unloaded sign-in
    // doesn't count as complete.
    return this.SignItemAry?.length === 0;
  }
  initData(items: readonly NoviceSignItemData[]): void {
    this.SignItemAry = items;
    this.isShowAble = items.length > 0;
  }
  /** Lights the badge if a day can be claimed, and clears it otherwise. */
  showOn(redDot: number): void {
    // Leaves the badge alone until the days are known, so a badge lit earlier isn't cleared too
    // soon.
    if (!this.SignItemAry) return;
    const hasClaimable = this.SignItemAry.some(day => day.RewardAble);
    RedDotModule.Instance.light(redDot, hasClaimable);
  }
}
