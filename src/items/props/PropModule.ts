import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { provide, services } from '#framework/services';
import { languageRawGet } from '#framework/text/languages';
import { isMonsterCard } from '#framework/util/propKinds';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BasePropData } from '../records/BasePropData';
import type { ConsumePropData } from '../records/ConsumePropData';
import { PropConfigManager } from '../records/PropConfigManager';
import { PropConsume } from '../records/PropConst';
import { PropDataFactory } from '../records/PropDataFactory';
import { PropUtils } from '../records/PropUtils';
import { PropMaxModule } from './PropMaxModule';
import { type Amount, tellMissing } from './prices';

declare module '#framework/services' {
  interface Services {
    PropModule: PropModule;
  }
}

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.PROP_COUNT_CHANGED]: [item: ConsumePropData, change: number];
    /** Sent once for each gain or loss. A drop counts when it falls, and not again when the server confirms it. */
    [EventEnum.PROP_COUNT_CHANGED_TASK]: [item: ConsumePropData, change: number];
  }
}

/** What counters need of a changed item. */
export type PropCount = Pick<BasePropData, 'isConsume' | 'getPropID' | 'getPropCount' | 'getLocalPropCount'>;

/** The drops of a kill or a harvest, by item id. */
export interface StruckDownDrops {
  readonly PropMap: ReadonlyMap<number, readonly [type: pb.PROP_TYPE, count: number]> | null | undefined;
}

type Absent = null | undefined;

const logger = new Logger('PropModule');

/** The counts of all stackable items: the server's last count, and on top the drops from the world map that it hasn't confirmed yet. */
export class PropModule extends Singleton<PropModule>() {
  private readonly records = new Map<number, ConsumePropData>();
  /** By item id: the part of the count's changes that no reply has announced. This happens when replies get lost. */
  private readonly unannounced = new Map<number, number>();
  /** By item id: the time up to which changes are settled. Gains up to then were already shown, even if their own replies come later. */
  private readonly settledAt = new Map<number, number>();
  /** Entries whose change was already counted. Some pass twice: when they are booked, and when they are displayed. */
  private readonly countedInfos = new WeakSet<pb.PropInfo>();

  onLoginSuccess({ UserPropInfo }: pb.UserGameInfo): void {
    PropConfigManager.Instance.init();
    this.records.clear();
    for (const memory of [this.unannounced, this.settledAt]) memory.clear();
    this.updatePropDatasWithInfos(UserPropInfo?.PropInfos);
  }
  onGameStart(): void {}

  getConsumePropDataMap(): ReadonlyMap<number, ConsumePropData> {
    return this.records;
  }
  getConsumePropData(id: number): ConsumePropData | undefined {
    return this.records.get(id);
  }
  /** The player's count of an item, with the drops that the server hasn't confirmed yet. */
  getConsumePropCount(id: number): number {
    return this.records.get(id)?.getLocalPropCount() ?? 0;
  }

  // --- prices

  /** Whether the player has enough of an item. If not, shows a toast and the ways to get more, unless these are switched off. */
  isEnough(id: number, needed: number, showToast = true, showGetWay = true): boolean {
    if (!id || this.getConsumePropCount(id) >= needed) return true;
    if (showToast) tellMissing(PropUtils.getPropName(id));
    if (showGetWay) services.CommonGetWayModule.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME, id);
    return false;
  }
  /** Whether the player can pay all costs. With `tell`, a lacking item is reported as by `isEnough`. */
  isCostsEnough(costs: readonly Amount[] | Absent, tell = false): boolean {
    return costs?.every(({ PropID, Value }) => this.isEnough(PropID, Value, tell, tell)) ?? true;
  }
  /** Adds up the counts of equal items. Returns one new record for each item. */
  combineConsumePropDatas(records: readonly (BasePropData | Absent)[] | Absent): ConsumePropData[] | undefined {
    const sums = new Map<number, number>();
    for (const record of records ?? [])
      if (record) sums.set(record.getPropID(), (sums.get(record.getPropID()) ?? 0) + record.getPropCount());
    if (!sums.size) return undefined;
    return [...sums]
      .filter(([id]) => PropConfigManager.Instance.getPropConfig(id))
      .flatMap(([id, count]) => PropDataFactory.Instance.createConsumePropDataWithPropCount(id, count) ?? []);
  }

  // --- what the server says

  /** Takes the server's current counts, without sending events. */
  updatePropDatasWithInfos(infos: readonly pb.PropInfo[] | Absent): void {
    // Uses the server's time. If the device's clock were ahead, later rewards and payments would seem outdated.
    const now = GameTime.getServerTimeMS();
    for (const info of infos ?? []) this.take(info, now);
  }
  /** Takes the server's current counts of all items, without sending events. Unannounced gains are kept for `takeUnannounced`. */
  updateWithStock(infos: readonly pb.PropInfo[] | Absent): void {
    const now = GameTime.getServerTimeMS();
    for (const info of infos ?? []) {
      this.take(info, now, 0);
      // Forgets an unannounced loss. Otherwise it would be subtracted from the next unannounced gain.
      if ((this.unannounced.get(info.PropID) ?? 0) < 0) this.settle(info.PropID);
    }
  }
  /** Takes the counts from the newest reward to the oldest: of entries with the same time, only the first to be processed counts. */
  updatePropWithRewardList(rewards: readonly pb.Reward[] | Absent): void {
    for (const reward of [...(rewards ?? [])].reverse()) this.updatePropWithReward(reward);
  }
  updatePropWithReward(reward: pb.Reward | Absent): void {
    this.updateConsumePropDataWithPropInfoList(reward?.PropInfos, reward?.UpdateTimeMS);
  }
  /** Returns the gains that no reply has announced, each only once. The caller shows them. */
  takeUnannounced(): pb.PropInfo[] {
    return [...this.records].flatMap(([PropID, record]) => {
      const unannounced = Math.max(0, this.unannounced.get(PropID) ?? 0);
      // Unconfirmed drops may be part of the gain, and the player has already seen them. That part is kept for the next call, in case it
      // was something else.
      const DeltaCount = Math.max(0, unannounced - record.getLocalCount());
      this.settle(PropID, unannounced - DeltaCount);
      // Monster cards are left out, since only the handbook shows them.
      return DeltaCount && !isMonsterCard(record.getPropType())
        ? new pb.PropInfo({ PropID, Count: record.getPropCount(), DeltaCount })
        : [];
    });
  }
  /**
   * Whether `takeUnannounced` has already returned this gain, whose own reply came late. False without a time, since such a gain is only
   * displayed.
   */
  wasFound(gain: pb.PropInfo, time: number): boolean {
    return time > 0 && !this.countedInfos.has(gain) && time <= (this.settledAt.get(gain.PropID) ?? 0);
  }
  private settle(id: number, left = 0): void {
    this.unannounced.set(id, left);
    this.settledAt.set(id, this.records.get(id)?.getLastUpdateTime() ?? 0);
  }
  updateConsumePropDataWithPropInfoList(infos: readonly pb.PropInfo[] | Absent, time: number | Absent): void {
    if (!infos || !time) return;
    for (const info of [...infos].reverse()) {
      const record = this.take(info, time, this.countChange(info, time));
      if (record) emitChange(record, info.DeltaCount);
      const overflow = info.Overflow && languageRawGet(`prop_overflow_toast_${info.PropID}`);
      if (overflow) void GameViewCtrl.Instance.showToast(overflow);
    }
  }

  // --- drops of the world map

  /** Counts a drop at once, before the server confirms it. */
  updateUnSyncProp(drop: BasePropData | Absent): void {
    const id = drop?.getPropID();
    if (!id || !drop?.isConsume()) return;
    const record = this.records.get(id) ?? this.add(new pb.PropInfo({ PropID: id }), 0);
    if (!record) return;
    const accepted = this.getInsertMaxPropCount(id, drop.getPropCount());
    record.addLocalCount(accepted);
    emitChange(record, accepted);
  }
  /** Books drops that the server has confirmed. Tasks have already counted them. */
  updateWorldSyncReward({ PropInfos, UpdateTimeMS }: pb.Reward): void {
    for (const info of PropInfos) {
      const record = this.take(info, UpdateTimeMS, info.DeltaCount) ?? this.records.get(info.PropID);
      if (!record) continue;
      record.cleanLocalCountAfterSync(info);
      EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, record, info.DeltaCount);
    }
  }
  /** Removes drops that the server has refused. */
  resetWorldSyncInfo({ PropMap }: StruckDownDrops): void {
    for (const [id, [type, count]] of PropMap ?? []) {
      const record = this.records.get(id);
      if (!record) continue;
      record.resetLocalCountAfterSyncFailed(id, type, count);
      EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, record, -count);
    }
  }
  /** The part of `count` for which there is room. */
  getInsertMaxPropCount(id: number, count: number): number {
    const cap = PropMaxModule.Instance.capOf(id);
    return cap ? Math.min(count, Math.max(0, cap - this.getConsumePropCount(id))) : count;
  }
  isMeatFull(): boolean {
    return this.isFull(PropConsume.Meat);
  }
  isWoodFull(): boolean {
    return this.isFull(PropConsume.Wood);
  }
  isMineFull(): boolean {
    return this.isFull(PropConsume.BlueOre);
  }

  private isFull(id: number): boolean {
    return this.getConsumePropCount(id) >= PropMaxModule.Instance.capOf(id);
  }
  /**
   * Books an entry. Returns its record, or null if the entry was outdated. `announced` is the part of the change that a reply has
   * explained; the rest counts as unannounced. Without `announced`, the whole change counts as explained.
   */
  private take(info: pb.PropInfo, time: number, announced?: number): ConsumePropData | null {
    const known = this.records.get(info.PropID);
    const before = known?.getPropCount() ?? 0;
    const isNewer = !known || known.updateWithPropInfo(info, time);
    const record = known ?? this.add(info, time);
    if (record && announced !== undefined)
      this.unannounced.set(info.PropID, (this.unannounced.get(info.PropID) ?? 0) + record.getPropCount() - before - announced);
    return isNewer ? record : null;
  }
  private countChange(info: pb.PropInfo, time: number): number {
    if (this.countedInfos.has(info) || this.wasFound(info, time)) return 0;
    this.countedInfos.add(info);
    return info.DeltaCount;
  }
  private add(info: pb.PropInfo, time: number): ConsumePropData | null {
    const record = PropDataFactory.Instance.createConsumePropDataWithPropInfo(info);
    if (!record) {
      // Entries without an id only report items that had no room.
      if (info.PropID) logger.error(`no table knows the item ${info.PropID}`);
      return null;
    }
    record.setLastUpdateTime(time);
    // Must not return to the pool, though some views recycle all records that they have shown.
    record.isShared = true;
    this.records.set(info.PropID, record);
    return record;
  }
}
provide('PropModule', () => PropModule.Instance);

function emitChange(record: ConsumePropData, change: number): void {
  EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, record, change);
  EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED_TASK, record, change);
}
