import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { BasePropData } from '../records/BasePropData';
import { PropDataFactory } from '../records/PropDataFactory';
import type { BagGridItemData, BagGridRow } from './BagGridItemData';
import type { BagModule } from './BagModule';
import { entriesOf, type Tab } from './pages';
import type { UserBagData } from './UserBagData';

const { LOCK_STATE_USEABLE, LOCK_STATE_UNLOCKABLE, LOCK_STATE_LOCKED } = pb.LOCK_STATE;

export const BAG_COLUMNS = 5;
const SHOWN_LOCKED_GRIDS = 2 * BAG_COLUMNS;
const noTab: Tab = { type: pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_INIT, heroid: 0 };

/** The layout of one tab of the bag: the usable grids, those for sale, and a few that need a higher level. */
export class BagData extends BaseData {
  BagInfoData: UserBagData | undefined;
  /** The same grids in rows, as the list shows them. */
  GridItemDatas: BagGridItemData[][] = [];
  /** The number of usable grids, filled or empty. */
  TotalUseCount = 0;
  /** The number of grids for sale at the team's level. */
  UnlockableCount = 0;
  /** The number of visible grids that need a higher level, at most two rows. */
  LockedCount = 0;

  private readonly bag: BagModule;
  private tab = noTab;
  private source: ReadonlyMap<number, BasePropData> | undefined;
  private readonly grids: BagGridItemData[] = [];
  /** Records that were created for items that take several grids. They go back to the pool with the layout. */
  private readonly piles: BasePropData[] = [];
  private isDirty = false;

  constructor(bag: BagModule) {
    super();
    this.bag = bag;
  }

  get BagPageType(): pb.BAG_PAGE_TYPE {
    return this.tab.type;
  }
  getTotalShowDatas(): readonly BagGridItemData[] {
    return this.grids;
  }
  GetBagItemDataInTotalShowDatas(position: number): BagGridItemData | undefined {
    return this.grids[position];
  }
  /** Whether the items have changed since the layout was made. */
  getIsDirty(): boolean {
    return this.isDirty;
  }
  setIsDirty(isDirty: boolean): void {
    this.isDirty = isDirty;
  }

  /** Makes the layout of a tab. `heroid` is that of `Tab`. */
  initPropDatas(type: pb.BAG_PAGE_TYPE, source: ReadonlyMap<number, BasePropData> | undefined, heroid = 0): void {
    this.tab = { type, heroid };
    this.source = source;
    this.BagInfoData = this.bag.getUserBagDataByType(type);
    this.calcDatas();
  }
  /** Makes the layout again from the current items. */
  calcDatas(): void {
    this.empty();
    const { bag, grids, tab } = this;
    const level = services.TeamModule.Data.TeamLevel.Value;
    const entries = entriesOf(tab, [...(this.source?.values() ?? [])], level, this.piles);
    const usable = this.BagInfoData?.GridCount ?? entries.length;
    this.BagInfoData?.updatePropCount(entries.length);

    for (let i = 0; i < usable; i++) this.add(LOCK_STATE_USEABLE, entries[i] ?? null, null);
    for (const row of bag.getBagGridConfigByLevel(tab.type, level))
      if (row.Cost.length) this.addRange(LOCK_STATE_UNLOCKABLE, row, usable, Number.POSITIVE_INFINITY);
    const forSale = grids.length;
    for (const row of bag.getLockedBagGridConfigByLevel(tab.type, level))
      this.addRange(LOCK_STATE_LOCKED, row, 0, forSale + SHOWN_LOCKED_GRIDS);

    this.TotalUseCount = usable;
    this.UnlockableCount = forSale - usable;
    this.LockedCount = grids.length - forSale;
    this.markFirstUnlockable();
    for (let i = 0; i < grids.length; i += BAG_COLUMNS) this.GridItemDatas.push(grids.slice(i, i + BAG_COLUMNS));
  }
  /** Makes grids usable that the player has bought. */
  updateBagTotalCount(count: number): void {
    if (count <= this.TotalUseCount) return;
    for (const grid of this.grids.slice(this.TotalUseCount, count)) grid.init(grid.Index, null, LOCK_STATE_USEABLE);
    // The layout must be made again, since items that had no room may have it now.
    if ((this.BagInfoData?.PropCount ?? 0) > this.TotalUseCount) this.isDirty = true;
    this.UnlockableCount -= count - this.TotalUseCount;
    this.TotalUseCount = count;
    this.markFirstUnlockable();
    EventManager.Instance.emit(EventEnum.BAG_LISTVIEW_REFRESH);
  }
  reset(): void {
    this.empty();
    this.tab = noTab;
    this.source = this.BagInfoData = undefined;
  }

  private empty(): void {
    this.bag.resetBagGridItemDatas(this.grids.splice(0));
    PropDataFactory.Instance.recyclePropDatas(this.piles.splice(0));
    this.GridItemDatas = [];
    this.TotalUseCount = this.UnlockableCount = this.LockedCount = 0;
    this.isDirty = false;
  }
  private add(state: pb.LOCK_STATE, item: BasePropData | null, row: BagGridRow | null): void {
    const grid = this.bag.getBagGridItemData();
    grid.init(this.grids.length, item, state, row);
    grid.setBagPageType(this.tab.type);
    this.grids.push(grid);
  }
  /** Adds grids from the table's row: those with numbers above `after`, until the page has `most` grids. */
  private addRange(state: pb.LOCK_STATE, row: BagGridRow, after: number, most: number): void {
    if (!row.RangeInfo) return;
    const { Min, Max } = row.RangeInfo;
    for (let number = Math.max(Min, after + 1); number <= Max && this.grids.length < most; number++) this.add(state, null, row);
  }
  private markFirstUnlockable(): void {
    const next = this.grids.at(this.TotalUseCount);
    if (next?.GridState === LOCK_STATE_UNLOCKABLE) next.FirstUnlockAble = true;
  }
}
