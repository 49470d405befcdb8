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
import { type Amount, tellLack } from './prices';

declare module '#framework/services' {
  interface Services {
    PropModule: PropModule;
  }
}

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.PROP_COUNT_CHANGED]: [item: ConsumePropData, change: number];
    /** Sent once for each gain or loss, and not again when the server confirms a drop. */
    [EventEnum.PROP_COUNT_CHANGED_TASK]: [item: ConsumePropData, change: number];
  }
}

/** The part of a changed item's record that counters need. */
export type PropCount = Pick<BasePropData, 'isConsume' | 'getPropID' | 'getPropCount' | 'getLocalPropCount'>;

/** What a kill or a harvest dropped, by item. */
export interface StruckDownDrops {
  readonly PropMap: ReadonlyMap<number, readonly [type: pb.PROP_TYPE, count: number]> | null | undefined;
}

type Absent = null | undefined;

const logger = new Logger('PropModule');

/**
 * How much the player has of everything that is counted: what the server said last, and on top of that what was picked up on the world
 * map and isn't confirmed yet.
 */
export class PropModule extends Singleton<PropModule>() {
  private readonly records = new Map<number, ConsumePropData>();
  /** How far each count has risen above what the player was told, because an answer was lost. Whoever takes these gains shows them. */
  private readonly untold = new Map<number, number>();
  /** The time up to which an item's `untold` is settled. The lost answer may still come. */
  private readonly foundAt = new Map<number, number>();
  /** Entries whose change was already told. Some come when they are booked, and once more with their display. */
  private readonly heard = new WeakSet<pb.PropInfo>();

  onLoginSuccess({ UserPropInfo }: pb.UserGameInfo): void {
    PropConfigManager.Instance.init();
    this.records.clear();
    for (const memory of [this.untold, this.foundAt]) memory.clear();
    this.updatePropDatasWithInfos(UserPropInfo?.PropInfos);
  }
  onGameStart(): void {}

  getConsumePropDataMap(): ReadonlyMap<number, ConsumePropData> {
    return this.records;
  }
  getConsumePropData(id: number): ConsumePropData | undefined {
    return this.records.get(id);
  }
  getConsumePropCount(id: number): number {
    return this.records.get(id)?.getLocalPropCount() ?? 0;
  }

  // --- prices

  /** Whether the player has enough. If not, a toast says so and the ways to more are shown, unless switched off. */
  isEnough(id: number, needed: number, showToast = true, showGetWay = true): boolean {
    if (!id || this.getConsumePropCount(id) >= needed) return true;
    if (showToast) tellLack(PropUtils.getPropName(id));
    if (showGetWay) services.CommonGetWayModule.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME, id);
    return false;
  }
  /** Whether the player can pay all costs. With `tell`, the first that is short is told as by `isEnough`. */
  isCostsEnough(costs: readonly Amount[] | Absent, tell = false): boolean {
    return costs?.every(({ PropID, Value }) => this.isEnough(PropID, Value, tell, tell)) ?? true;
  }
  /** One new record for each listed item, with the sum. */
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

  /** Takes counts as of now, without an event. For things that come back with time, and are shown where they are asked for. */
  updatePropDatasWithInfos(infos: readonly pb.PropInfo[] | Absent): void {
    // The time is the server's. A device's clock may run ahead, and then what is paid or won right afterwards would count as older.
    const now = GameTime.getServerTimeMS();
    for (const info of infos ?? []) this.take(info, now);
  }
  /** Takes all counts as of now, without an event. Some may have changed without an answer that told of it. */
  updateWithStock(infos: readonly pb.PropInfo[] | Absent): void {
    const now = GameTime.getServerTimeMS();
    for (const info of infos ?? []) {
      this.take(info, now, 0);
      // A loss of which no answer has told is forgotten, or the next gain would vanish in it.
      if ((this.untold.get(info.PropID) ?? 0) < 0) this.settle(info.PropID);
    }
  }
  /** Goes from the last to the first, since of entries with the same time the last one counts. */
  updatePropWithRewardList(rewards: readonly pb.Reward[] | Absent): void {
    for (const reward of [...(rewards ?? [])].reverse()) this.updatePropWithReward(reward);
  }
  updatePropWithReward(reward: pb.Reward | Absent): void {
    this.updateConsumePropDataWithPropInfoList(reward?.PropInfos, reward?.UpdateTimeMS);
  }
  /** The gains of which no answer has told. Each is given only once, and whoever asks shows it. */
  takeUntold(): pb.PropInfo[] {
    return [...this.records].flatMap(([PropID, record]) => {
      const untold = Math.max(0, this.untold.get(PropID) ?? 0);
      // Drops whose report got no answer may be part of the gain, and the player has seen those fall. That part is left for the next time,
      // in case it was something else.
      const DeltaCount = Math.max(0, untold - record.getLocalCount());
      this.settle(PropID, untold - DeltaCount);
      // Monster cards are counted without a word, and only the handbook shows them.
      return DeltaCount && !isMonsterCard(record.getPropType())
        ? new pb.PropInfo({ PropID, Count: record.getPropCount(), DeltaCount })
        : [];
    });
  }
  /** Whether `takeUntold` has given this gain, whose own answer comes late. A gain without a time is only told of, not booked. */
  wasFound(gain: pb.PropInfo, time: number): boolean {
    return time > 0 && !this.heard.has(gain) && time <= (this.foundAt.get(gain.PropID) ?? 0);
  }
  private settle(id: number, left = 0): void {
    this.untold.set(id, left);
    this.foundAt.set(id, this.records.get(id)?.getLastUpdateTime() ?? 0);
  }
  updateConsumePropDataWithPropInfoList(infos: readonly pb.PropInfo[] | Absent, time: number | Absent): void {
    if (!infos || !time) return;
    for (const info of [...infos].reverse()) {
      const record = this.take(info, time, this.toldBy(info, time));
      if (record) tellChange(record, info.DeltaCount);
      const overflow = info.Overflow && languageRawGet(`prop_overflow_toast_${info.PropID}`);
      if (overflow) void GameViewCtrl.Instance.showToast(overflow);
    }
  }

  // --- drops of the world map

  updateUnSyncProp(drop: BasePropData | Absent): void {
    const id = drop?.getPropID();
    if (!id || !drop?.isConsume()) return;
    const record = this.records.get(id) ?? this.add(new pb.PropInfo({ PropID: id }), 0);
    if (!record) return;
    const fitting = this.getInsertMaxPropCount(id, drop.getPropCount());
    record.addLocalCount(fitting);
    tellChange(record, fitting);
  }
  /** Books drops that the server has confirmed. Tasks counted them when they fell. */
  updateWorldSyncReward({ PropInfos, UpdateTimeMS }: pb.Reward): void {
    for (const info of PropInfos) {
      const record = this.take(info, UpdateTimeMS, info.DeltaCount) ?? this.records.get(info.PropID);
      if (!record) continue;
      record.cleanLocalCountAfterSync(info);
      EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, record, info.DeltaCount);
    }
  }
  /** Takes back drops that the server has refused. */
  resetWorldSyncInfo({ PropMap }: StruckDownDrops): void {
    for (const [id, [type, count]] of PropMap ?? []) {
      const record = this.records.get(id);
      if (!record) continue;
      record.resetLocalCountAfterSyncFailed(id, type, count);
      EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, record, -count);
    }
  }
  /** How many of the items there is room for. */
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
   * Books an entry, and gives its record if the entry was news. `told` is how much of the change the player hears of; without it, that is
   * all.
   */
  private take(info: pb.PropInfo, time: number, told?: number): ConsumePropData | null {
    const known = this.records.get(info.PropID);
    const before = known?.getPropCount() ?? 0;
    const isNews = !known || known.updateWithPropInfo(info, time);
    const record = known ?? this.add(info, time);
    if (record && told !== undefined)
      this.untold.set(info.PropID, (this.untold.get(info.PropID) ?? 0) + record.getPropCount() - before - told);
    return isNews ? record : null;
  }
  private toldBy(info: pb.PropInfo, time: number): number {
    if (this.heard.has(info) || this.wasFound(info, time)) return 0;
    this.heard.add(info);
    return info.DeltaCount;
  }
  private add(info: pb.PropInfo, time: number): ConsumePropData | null {
    const record = PropDataFactory.Instance.createConsumePropDataWithPropInfo(info);
    if (!record) {
      // An entry without an id only tells of things that had no room.
      if (info.PropID) logger.error(`no table knows the item ${info.PropID}`);
      return null;
    }
    record.setLastUpdateTime(time);
    // Views show the inventory's own records, and some give back to the pools whatever they showed.
    record.isShared = true;
    this.records.set(info.PropID, record);
    return record;
  }
}
provide('PropModule', () => PropModule.Instance);

function tellChange(record: ConsumePropData, change: number): void {
  EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, record, change);
  EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED_TASK, record, change);
}
