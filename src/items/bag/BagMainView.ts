/*
 * Shows one tab of the bag and keeps it in step with events. A tab press leads through
 * `changeViewType` to `loadTab`, which waits for the layout from `BagModule` and then draws it
 * with `showLayout`. Later events change the grids of that layout in place and draw it again,
 * without a new request, except for the total refresh, which drops all layouts and loads anew.
 * While a tab loads there is no current layout, so these handlers leave the list alone.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { Latest } from '#framework/async/Latest';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { TabButton } from '#ui/widgets/tabs/TabButton';
import type { BagData } from './BagData';
import type { BagGridItemData } from './BagGridItemData';
import { BagModule } from './BagModule';
import { pieceInventoryOf, type Tab } from './pages';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    BagMainView: BagMainView;
  }
}

const { BAG_PAGE_TYPE_INIT, BAG_PAGE_TYPE_PROP, BAG_PAGE_TYPE_EQUIPMENT, BAG_PAGE_TYPE_RUNE } = pb.BAG_PAGE_TYPE;

/** `heroid` is no id: 0 stands for the goddess's equipment, 1 for the heroes'. */
const tabs = [
  { button: 'propBtn', type: BAG_PAGE_TYPE_PROP, heroid: 0 },
  { button: 'equipBtn', type: BAG_PAGE_TYPE_EQUIPMENT, heroid: 0 },
  { button: 'heroequipBtn', type: BAG_PAGE_TYPE_EQUIPMENT, heroid: 1 },
  { button: 'runeBtn', type: BAG_PAGE_TYPE_RUNE, heroid: 0 },
] as const;

/** The bag, which shows one tab at a time. */
export class BagMainView extends BaseUIComponent {
  listView!: Part<ListView<readonly BagGridItemData[]>>;
  totalNumText!: Part<Label>;
  propBtn!: Part<TabButton>;
  equipBtn!: Part<TabButton>;
  heroequipBtn!: Part<TabButton>;
  runeBtn!: Part<TabButton>;
  /** Only shows that the feature is still to come. */
  avatorBtn!: Part<TabButton>;
  /** Opens the pop-up for dismantling several pieces at once. */
  oneKeyBtn!: Part<BaseButton>;
  /** Identifies all equipment. */
  equipOneKeyIdentityBtn!: Part<BaseButton>;

  /**
   * The initial type matches no tab, so the first `changeViewType` isn't taken for a press on the
   * tab already shown.
   */
  private tab: Tab = { type: BAG_PAGE_TYPE_INIT, heroid: 0 };
  /**
   * Null while a tab loads, after a failed load and once the view is closed.
   */
  private currentBagData: BagData | null = null;
  /**
   * Tells a running load from a failed one, since both leave `currentBagData` null. `ask` tries
   * again only after a failure.
   */
  private isLoading = false;
  private readonly loading = new Latest(this);

  override onLoad(): void {
    for (const { button, type, heroid } of tabs) this[button].button.onClick(() => this.changeViewType(type, heroid));
    this.avatorBtn.button.onClick(() => void GameViewCtrl.Instance.showToast(languages.common_tip_coming_soon));
    // The argument is true for the goddess's equipment and for runes, and false for the heroes'
    // equipment.
    this.oneKeyBtn.addClick(() => pieceInventoryOf(this.tab.type)?.showDismantle(this.tab.heroid === 0));
    this.equipOneKeyIdentityBtn.addClick(onePress(() => pieceInventoryOf(this.tab.type)?.identifyAll?.()));

    // `BagData` sends this after it has changed its grids in place, so drawing the same layout
    // again is enough.
    this.addEvent(EventEnum.BAG_LISTVIEW_REFRESH, this.showLayout);
    this.addEvent(EventEnum.BAG_LISTVIEW_REFRESH_TOTAL, this.refreshCurrentBagType);
    this.addEvent(EventEnum.EQUIPMENT_DISMANTLE_SUCCESS, (id: number) => this.onDismantled(BAG_PAGE_TYPE_EQUIPMENT, [id]));
    this.addEvent(EventEnum.RUNE_DISMANTLE_SUCCESS, (id: number) => this.onDismantled(BAG_PAGE_TYPE_RUNE, [id]));
    this.addEvent(EventEnum.EQUIPMENT_ONE_KEY_DISMANTLE_SUCCESS, (ids: readonly number[]) =>
      this.onDismantled(BAG_PAGE_TYPE_EQUIPMENT, ids),
    );
    this.addEvent(EventEnum.RUNE_ONE_KEY_DISMANTLE_SUCCESS, (ids: readonly number[]) => this.onDismantled(BAG_PAGE_TYPE_RUNE, ids));
    this.addEvent(EventEnum.EQUIPMENT_LOCK, this.onPiecesChanged);
    this.addEvent(EventEnum.RUNE_LOCK, this.onPiecesChanged);
    this.addEvent(EventEnum.EQUIPMENT_IDENTIFY_SUCCESS, this.onPiecesChanged);
  }
  override onShow(_jumpArguments?: unknown): void {
    liftTopBar(this, { hideMenu: true });
    // Must come before the tab is chosen, or `getDataByType` could answer with a layout from an
    // earlier visit instead of fetching the page.
    BagModule.Instance.clearDataMap();
    this.changeViewType(BAG_PAGE_TYPE_PROP);
  }
  override onClose(): void {
    this.offEvent();
    this.loading.cancel();
    // A cancelled `loadTab` returns before it clears this flag, so it is cleared here. Otherwise
    // `ask` would wait for a load that no longer counts.
    this.isLoading = false;
    this.currentBagData = null;
    // This returns the grid records to the module's pool, where other layouts can take them, so
    // the view must not hold on to its layout.
    BagModule.Instance.clearDataMap();
  }

  /**
   * Loads the tab, unless it is shown or loading. In a shown tab, it empties the grids whose pieces are gone, since the reply that removed
   * them may have been lost.
   */
  override async ask(): Promise<void> {
    const { currentBagData: layout, tab } = this;
    if (!layout) {
      if (!this.isLoading) await this.loadTab();
      return;
    }
    const records = pieceInventoryOf(tab.type)?.records;
    if (!records) return;
    // Empty grids have an `ItemPID` of 0 and can land in this list too. `onDismantled` passes over
    // them because it also requires `PropData`.
    const gone = layout.getTotalShowDatas().flatMap(({ ItemPID }) => (records.has(ItemPID) ? [] : ItemPID));
    this.onDismantled(tab.type, gone);
  }
  changeViewType(type: pb.BAG_PAGE_TYPE, heroid = 0): void {
    // Both values are compared because the two equipment tabs share a page type.
    if (type === this.tab.type && heroid === this.tab.heroid) return;
    this.tab = { type, heroid };
    for (const tab of tabs) this[tab.button].activeSelectedImage(tab.type === type && tab.heroid === heroid);
    this.oneKeyBtn.node.active = type !== BAG_PAGE_TYPE_PROP;
    this.equipOneKeyIdentityBtn.node.active =
      type === BAG_PAGE_TYPE_EQUIPMENT &&
      services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_EQUIP_BATCH);
    void this.loadTab();
  }
  refreshCurrentBagType(): void {
    BagModule.Instance.clearDataMap();
    void this.loadTab();
  }

  private async loadTab(): Promise<void> {
    const token = this.loading.begin();
    // Dropped before the wait, because fetching a page resets its old layouts and an event in the
    // meantime would draw blank grids.
    this.currentBagData = null;
    this.listView.setDataSource(null);
    this.isLoading = true;
    const layout = await BagModule.Instance.getDataByType(this.tab.type, this.tab.heroid);
    // A newer load or the closing of the view has taken over. `isLoading` now belongs to that, so
    // it isn't touched here.
    if (token.isCancellationRequested) return;
    this.isLoading = false;
    // Null if the request failed. `showLayout` then does nothing and the list stays empty.
    this.currentBagData = layout;
    this.showLayout();
    this.listView.scrollToHead();
  }
  private showLayout(): void {
    const layout = this.currentBagData;
    if (!layout) return;
    const page = layout.BagInfoData;
    if (page) this.totalNumText.string = `${page.PropCount}/${page.GridCount}`;
    // Read from the layout each time, since `calcDatas` replaces the array of rows.
    this.listView.setDataSource(layout.GridItemDatas);
  }

  /** Empties the grids of dismantled pieces. The other pieces move up only when the tab is opened again. */
  private onDismantled(type: pb.BAG_PAGE_TYPE, ids: readonly number[]): void {
    const layout = this.currentBagData;
    // Without a layout the left side is undefined, which equals no page type, so this covers a tab
    // that is still loading as well.
    if (layout?.BagPageType !== type) return;
    const gone = new Set(ids);
    const emptied = layout.getTotalShowDatas().filter(grid => grid.PropData && gone.has(grid.ItemPID));
    for (const grid of emptied) grid.setPropData(null);
    // Only grids emptied here are counted. If two of three ids are in this tab, a count of 20
    // becomes 18.
    BagModule.Instance.updateBagInfoPropCountByDismantle(type, emptied.length);
    // Makes `getDataByType` lay out the tab again when it is next asked for, which closes the
    // gaps.
    layout.setIsDirty(true);
    this.showLayout();
  }
  /** Fetches the shown pieces' records again, since new records may have replaced them. */
  private onPiecesChanged(): void {
    const records = pieceInventoryOf(this.tab.type)?.records;
    // A piece that is missing from the records keeps its old record, since emptying grids is left
    // to `onDismantled`.
    for (const grid of this.currentBagData?.getTotalShowDatas() ?? [])
      if (grid.PropData) grid.setPropData(records?.get(grid.ItemPID) ?? grid.PropData);
    this.showLayout();
  }
}
