/*
 * Holds the days of the saving activity, each made from a config row and completed with the
 * server's progress. `initData` picks the rows of the current activity and group, counts the paid
 * days and copies each day's entry from the reply. A claim changes a single day through
 * `updateSignItemData`, and readers get the days sorted by `itemDatas`.
 */
import { KeyedRows } from '#activities/common/KeyedRows';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseData } from '#framework/base/BaseData';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';

const { AVAILABLE_TYPE_INIT, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

export class DailySavingItemData extends BaseData {
  readonly day: number;
  readonly loots: readonly pb.Loot[];
  availableType: pb.AVAILABLE_TYPE = AVAILABLE_TYPE_INIT;
  /** The amount paid on that day, in the unit of `dailyPayment`. */
  payAmount = 0;

  constructor({ Day, Loots }: ConfigRow<'DailySaving'>) {
    super();
    this.day = Day;
    this.loots = Loots;
  }

  updateData(entry: pb.DailySavingDayInfo | undefined): void {
    // A day that the reply doesn't mention keeps its last state. For a new item that is the
    // initial type with nothing paid.
    if (!entry) return;
    this.availableType = entry.Available;
    this.payAmount = entry.PayAmount;
  }
  getIsAvailable(): boolean {
    return this.availableType === AVAILABLE_TYPE_ABLE;
  }
}

/** Sorts claimable days first and claimed ones last. */
const sortKeyOf = (item: DailySavingItemData): number =>
  Number(item.availableType === AVAILABLE_TYPE_COMPLETE) - Number(item.getIsAvailable());

export class DailySavingData extends BaseActivityData {
  readonly days = new KeyedRows<DailySavingItemData>();
  currentPayDays = 0;

  /** The amount to pay per day, in yuan. For overseas builds, in US cents. */
  get dailyPayment(): number {
    return ConfigModule.getConfigObj('DailySavingConst')?.DailyPayment ?? 0;
  }
  get itemDatas(): DailySavingItemData[] {
    // The keys are -1 for claimable, 1 for claimed and 0 for other days, and equal keys are
    // ordered by day. If day 1 is claimed, day 2 locked and day 3 claimable, the order is 3, 2, 1.
    // The stored rows aren't reordered.
    return this.days.rows.toSorted((a, b) => sortKeyOf(a) - sortKeyOf(b) || a.day - b.day);
  }

  initData(info: pb.DailySavingInfo | null): void {
    if (!info) return;
    const { GroupID, DayInfos } = info;
    const isOwn = (row: ConfigRow<'DailySaving'>): boolean => row.ActivityID === this.activityID && row.GroupID === GroupID;
    const build = () => (ConfigModule.getConfigAry('DailySaving') ?? []).filter(isOwn).map(row => new DailySavingItemData(row));
    // Counts each day with a payment, even if it is below `dailyPayment`.
    this.currentPayDays = DayInfos.filter(({ PayAmount }) => PayAmount > 0).length;
    // The key includes the group as well as the activity, since `isOwn` selects the rows by both.
    this.days.keep([this.scheduleID, this.activityID, GroupID], build);
    for (const item of this.days.rows) item.updateData(DayInfos.find(({ Day }) => Day === item.day));
  }
  updateSignItemData(claimedDay: number): void {
    const item = this.days.rows.find(({ day }) => day === claimedDay);
    if (item) item.availableType = AVAILABLE_TYPE_COMPLETE;
  }
}
