import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import type { RequestOptions } from '#net/RequestSender';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { PropModule } from '../props/PropModule';
import type { BasePropData } from '../records/BasePropData';
import { PropConfigManager } from '../records/PropConfigManager';
import { PropDataFactory } from '../records/PropDataFactory';
import { RewardManager } from '../rewards/RewardManager';
import { BagData } from './BagData';
import { BagGridItemData, type BagGridRow } from './BagGridItemData';
import { pieceInventoryOf, pileCount } from './pages';
import { UserBagData } from './UserBagData';

type PageType = pb.BAG_PAGE_TYPE;

const { BAG_PAGE_TYPE_PROP, BAG_PAGE_TYPE_EQUIPMENT, BAG_PAGE_TYPE_RUNE } = pb.BAG_PAGE_TYPE;
/** The number of grid records created at a time. */
const POOL_STEP = 20;

/** Keeps the bag's size and the layouts of its tabs. The items themselves belong to other modules. */
export class BagModule extends BaseModule<BagModule>() {
  private readonly pages = new Map<PageType, UserBagData>();
  /** The layouts by page type and tab. */
  private readonly layouts = new Map<string, BagData>();
  /** Pending requests, shared by all callers. A second reply would replace the records that the first one's layout uses. */
  private readonly fetches = new Map<PageType, Promise<boolean>>();
  private readonly spareGrids: BagGridItemData[] = [];

  onLoginSuccess({ UserBagInfo }: pb.UserGameInfo): void {
    this.takePages(UserBagInfo);
  }
  onGameStart(): void {
    EventManager.Instance.on(EventEnum.PROP_COUNT_CHANGED, this.onPropChanged, this);
  }

  // --- room

  getUserBagDataByType(type: PageType): UserBagData | undefined {
    return this.pages.get(type);
  }
  setUserBagDataByType(type: PageType, page: UserBagData | null | undefined): void {
    if (page) this.pages.set(type, page);
  }
  updateBagInfoPropCountByDismantle(type: PageType, removed: number): void {
    const page = this.pages.get(type);
    if (removed > 0) page?.updatePropCount(Math.max(0, page.PropCount - removed));
  }

  /** Whether the bag has room for `count` more of an item. If not, shows a toast unless `toast` is false. */
  isBagEnoughByPropIdAndCount(id: number, count: number, toast = true): boolean {
    const row = PropConfigManager.Instance.getPropConfig(id);
    if (!row?.InBag) return true;
    const owned = PropModule.Instance.getConsumePropCount(id);
    return this.hasRoom(BAG_PAGE_TYPE_PROP, pileCount(owned + count, row.MaxPile) - pileCount(owned, row.MaxPile), toast);
  }
  /** Whether the bag has room for all these items. Stackable items are checked one kind at a time, each against all free grids. */
  isBagEnoughByPropDatas(items: readonly (BasePropData | null | undefined)[] | null | undefined, toast = true): boolean {
    const present = items?.flatMap(item => item ?? []) ?? [];
    const holds = (type: PageType, pieces: readonly BasePropData[]): boolean => !pieces.length || this.hasRoom(type, pieces.length, toast);
    const equipment = present.filter(item => item.isEquipment());
    const runes = present.filter(item => item.isRune());
    if (!holds(BAG_PAGE_TYPE_EQUIPMENT, equipment) || !holds(BAG_PAGE_TYPE_RUNE, runes)) return false;
    const sums = PropModule.Instance.combineConsumePropDatas(present.filter(item => !item.isEquipment() && !item.isRune())) ?? [];
    const fits = sums.every(sum => this.isBagEnoughByPropIdAndCount(sum.getPropID(), sum.getPropCount(), toast));
    PropDataFactory.Instance.recyclePropDatas(sums);
    return fits;
  }

  // --- layouts

  /** The layout of a tab, with `heroid` as in `Tab`. Fetches the page at first use; null if that fails. */
  async getDataByType(type: PageType, heroid = 0): Promise<BagData | null> {
    const key = `${type}_${type === BAG_PAGE_TYPE_EQUIPMENT ? heroid : 0}`;
    if (!this.layouts.has(key) && !(await this.fetch(type))) return null;
    const known = this.layouts.get(key);
    if (known?.getIsDirty()) known.calcDatas();
    if (known) return known;
    const layout = new BagData(this);
    layout.initPropDatas(
      type,
      type === BAG_PAGE_TYPE_PROP ? PropModule.Instance.getConsumePropDataMap() : pieceInventoryOf(type)?.records,
      heroid,
    );
    this.layouts.set(key, layout);
    return layout;
  }
  /** The layout of any loaded tab of the page. All tabs of a page have the same number of grids. */
  getCachedData(type: PageType): BagData | undefined {
    return [...this.layouts.values()].find(layout => layout.BagPageType === type);
  }
  /** Drops the layouts of one page, or all of them. */
  clearDataMap(type?: PageType): void {
    for (const [key, layout] of this.layouts) {
      if (type !== undefined && layout.BagPageType !== type) continue;
      this.layouts.delete(key);
      layout.reset();
    }
  }

  getBagGridItemData(): BagGridItemData {
    if (!this.spareGrids.length) for (let i = 0; i < POOL_STEP; i++) this.spareGrids.push(new BagGridItemData());
    return this.spareGrids.pop()!;
  }
  resetBagGridItemData(grid: BagGridItemData): void {
    grid.init(0, null, pb.LOCK_STATE.LOCK_STATE_INIT);
    this.spareGrids.push(grid);
  }
  resetBagGridItemDatas(grids: readonly BagGridItemData[]): void {
    for (const grid of grids) this.resetBagGridItemData(grid);
  }

  // --- the table

  /** The table's rows whose grids a team of this level may use or buy. */
  getBagGridConfigByLevel(type: PageType, level: number): BagGridRow[] {
    return rowsOf(type).filter(row => row.Level <= level);
  }
  getLockedBagGridConfigByLevel(type: PageType, level: number): BagGridRow[] {
    return rowsOf(type).filter(row => row.Level > level);
  }
  getBagGridConfigByIndex(type: PageType, index: number): BagGridRow | undefined {
    return rowsOf(type).find(row => row.Index === index);
  }

  // --- requests, which resolve to null if they fail

  async getBagInfoReq(): Promise<pb.GetBagInfoRsp | null> {
    const reply = await this.ask(new pb.GetBagInfoReq());
    if (!reply) return null;
    this.takePages(reply.UserBagInfo);
    return reply;
  }
  async getPropInfoReq(BagPageType: PageType, options?: RequestOptions): Promise<pb.GetBagPagePropInfoRsp | null> {
    return (await this.ask(new pb.GetBagPagePropInfoReq({ BagPageType }), options)) ?? null;
  }
  override async readAnew(): Promise<void> {
    if (!(await this.getBagInfoReq())) return;
    for (const layout of this.layouts.values()) layout.updateBagTotalCount(this.pages.get(layout.BagPageType)?.GridCount ?? 0);
  }
  async unlockBagGridReq(BagPageType: PageType, RangeInfo: Plain<pb.RangeInfo>): Promise<pb.UnlockBagGridRsp | null> {
    const reply = await this.ask(new pb.UnlockBagGridReq({ BagPageType, RangeInfo }));
    if (!reply) return null;
    this.pages.get(BagPageType)?.updateGridCount(reply.GridCount);
    for (const layout of this.layouts.values()) if (layout.BagPageType === BagPageType) layout.updateBagTotalCount(reply.GridCount);
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    return reply;
  }

  private fetch(type: PageType): Promise<boolean> {
    const running = this.fetches.get(type) ?? this.load(type).finally(() => this.fetches.delete(type));
    this.fetches.set(type, running);
    return running;
  }
  private async load(type: PageType): Promise<boolean> {
    const reply = await this.getPropInfoReq(type);
    if (!reply) return false;
    // The layout of the page's other tab uses records that are about to be replaced.
    this.clearDataMap(type);
    if (type === BAG_PAGE_TYPE_PROP) PropModule.Instance.updateWithStock(reply.PropInfos);
    else pieceInventoryOf(type)?.takePage(reply);
    return true;
  }
  private takePages(info: pb.UserBagInfo | null): void {
    for (const { BagPageType, PropCount, GridCount } of info?.UserBagPageInfos ?? []) {
      const page = this.pages.get(BagPageType) ?? new UserBagData();
      page.init(BagPageType, PropCount, GridCount);
      this.pages.set(BagPageType, page);
    }
  }
  /** Whether the page has that many free grids. True for an unknown page: the server will decide. */
  private hasRoom(type: PageType, grids: number, toast: boolean): boolean {
    if ((this.pages.get(type)?.FreeCount ?? grids) >= grids) return true;
    if (toast) void GameViewCtrl.Instance.showToast(languages.bag_not_enough);
    return false;
  }
  /** Updates the number of used grids after an item's count has changed. The number rises by one at most. */
  private onPropChanged(changed: BasePropData): void {
    const page = this.pages.get(BAG_PAGE_TYPE_PROP);
    if (!page || !changed.InBag()) return;
    let piles = 0;
    for (const item of PropModule.Instance.getConsumePropDataMap().values())
      if (item.InBag()) piles += pileCount(item.getLocalPropCount(), item.getMaxPileCount());
    page.updatePropCount(Math.min(piles, page.PropCount + 1));
  }
}

const rowsOf = (type: PageType): BagGridRow[] => ConfigModule.getConfigAry('BagGrid')?.filter(row => row.BagPageType === type) ?? [];
