/*
 * Builds the list of sign-in days from the config rows of the server's group and gives each day
 * the state of its two claims. `initData` must run first: until then there is no current day, and
 * the getters answer with -1, undefined, 0 or false. The server's message carries states for the
 * current day alone, so those of the other days follow from their position before or after it. The
 * flag `isShowAgain` marks the current day, and the lookups in `DailySignData` rest on it.
 */
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';

const { AVAILABLE_TYPE_UNABLE: UNABLE, AVAILABLE_TYPE_ABLE: ABLE, AVAILABLE_TYPE_COMPLETE: COMPLETE } = pb.AVAILABLE_TYPE;

/** A day of the daily sign-in. Its reward can be claimed once for free, and once more after a purchase. */
export class DailySignItemData {
  readonly groupId: number;
  readonly day: number;
  readonly propData: BasePropData | null;
  firstRewardAvailableType: pb.AVAILABLE_TYPE = UNABLE;
  secondRewardAvailableType: pb.AVAILABLE_TYPE = UNABLE;
  /** Whether this is the current day. */
  isShowAgain = false;

  constructor({ GroupID, Day, FreeLoot }: ConfigRow<'DailySign'>) {
    this.groupId = GroupID;
    this.day = Day;
    // Only the first loot entry of the row is displayed.
    this.propData = RewardManager.Instance.getPropDataByLoot(FreeLoot[0]);
  }

  get isSigned(): boolean {
    return this.firstRewardAvailableType === COMPLETE;
  }
  get isDone(): boolean {
    return this.isSigned && this.secondRewardAvailableType === COMPLETE;
  }
  /**
   * The free reward has been claimed and the second is still locked. Once a purchase sets the
   * second state to ABLE, this turns false and `getIsRewardAble` turns true.
   */
  get awaitsPurchase(): boolean {
    return this.isSigned && this.secondRewardAvailableType === UNABLE;
  }
  getIsRewardAble(): boolean {
    return this.firstRewardAvailableType === ABLE || this.secondRewardAvailableType === ABLE;
  }
  updateState(first: pb.AVAILABLE_TYPE, second: pb.AVAILABLE_TYPE): void {
    this.firstRewardAvailableType = first;
    this.secondRewardAvailableType = second;
  }
}

export class DailySignData extends BaseActivityData {
  infoGroupId = 0;
  private dailySignItemDatas: readonly DailySignItemData[] = [];
  private nextDay = 0;

  getItemDatas(): readonly DailySignItemData[] {
    return this.dailySignItemDatas;
  }
  /** The index of the current day; -1 if there is none. */
  getCurrentJumpIndex(): number {
    return this.dailySignItemDatas.findIndex(item => item.isShowAgain);
  }
  getCurrentShowSignItemData(): DailySignItemData | undefined {
    // Without a current day the index is -1, and reading an array at -1 gives undefined.
    return this.dailySignItemDatas[this.getCurrentJumpIndex()];
  }
  /** The number of the next day; 0 if the current one is the last. */
  getNextDay(): number {
    return this.nextDay;
  }
  getCurrentDayIsAble(): boolean {
    return this.getCurrentShowSignItemData()?.getIsRewardAble() ?? false;
  }

  initData(info: pb.DailySignInfo | null): void {
    if (!info) return;
    // The days are rebuilt only for another group or while the list is empty. Otherwise the same
    // objects are updated, so a view or a pending claim that holds a day still sees its changes.
    // If the config gave no rows, the next reply tries again.
    if (this.infoGroupId !== info.GroupID || !this.dailySignItemDatas.length) {
      this.infoGroupId = info.GroupID;
      const rows = ConfigModule.getConfigAry('DailySign')?.filter(row => row.GroupID === info.GroupID) ?? [];
      this.dailySignItemDatas = rows.map(row => new DailySignItemData(row));
    }
    for (const item of this.dailySignItemDatas) {
      // With `info.Day` 3, days 1 and 2 become COMPLETE for both claims, whether or not they were
      // claimed, days 4 and later become UNABLE, and day 3 takes the two states from the message.
      const state = item.day < info.Day ? COMPLETE : UNABLE;
      item.isShowAgain = item.day === info.Day;
      if (item.isShowAgain) item.updateState(info.FreeAvailable, info.AgainAvailable);
      else item.updateState(state, state);
    }
    // On day 3 this looks for day 4. If the group ends at day 3, nothing is found and the result
    // is 0.
    this.nextDay = this.dailySignItemDatas.find(item => item.day === info.Day + 1)?.day ?? 0;
  }
}
