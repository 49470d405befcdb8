/*
 * Keeps two sets of menu entries per page in one MenuData, the candidates that could appear and
 * the entries now shown, and forwards reads and writes to it. Questions of visibility go to
 * MenuConditions, which gets the carousel's contents through a function that the module supplies.
 * The platform adds to the constants in two ways: login copies its features into the shared
 * MenuFeatureMap, and `getConstMenuList` appends its extra rows to the common ones.
 */
import { provide, services } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import type { pb } from '#protocol/pb';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import type { MenuIDEnum } from '../lists/MenuIDEnum';
import type { MenuPageEnum } from '../lists/MenuPageEnum';
import { MenuPosEnum } from '../lists/MenuPosEnum';
import { filterList, MenuConditions } from './MenuConditions';
import { MenuConst, MenuFeatureMap, type MenuRow, PLATFORM_CONST_MENU_MAP, PLATFORM_MENU_FEATURE_MAP } from './MenuConst';
import { MenuData } from './MenuData';
import { MenuItemData } from './MenuItemData';

declare module '#framework/services' {
  interface Services {
    MenuModule: MenuModule;
  }
}

/** Stores the menu entries, and decides which of them are visible. */
export class MenuModule extends BaseModule<MenuModule>() {
  /** Activity entries that some platforms hide. */
  readonly filterList = filterList;
  private readonly data = new MenuData();
  /**
   * Passed as a function, so that a check can ask for the current list; an array built here would
   * miss activities that start later.
   */
  private readonly conditions = new MenuConditions(() => this.getActPageCenterMenuDataList());

  get Data(): MenuData {
    return this.data;
  }

  onLoginSuccess(_info?: pb.UserGameInfo): void {
    // Overwrites entries of the shared map, so a repeated login just sets the same pairs again. A
    // platform without a map of its own changes nothing.
    for (const [menuID, feature] of PLATFORM_MENU_FEATURE_MAP.get(RUNTIME_PLATFORM) ?? []) MenuFeatureMap.set(menuID, feature);
  }
  onGameStart(): void {}

  // --- candidates

  addPageMenuData(item: MenuItemData): void {
    this.data.addPageMenuData(item);
  }
  /**
   * MenuViewManager empties a page by setting this result's length to 0, which works only while
   * this is the stored array and not a copy.
   */
  getPageMenuData(page: MenuPageEnum): MenuItemData[] {
    return this.data.getPageMenu(page);
  }
  getMenuItemDataFromPage(page: MenuPageEnum, menuID: MenuIDEnum): MenuItemData | null {
    return this.data.getPageMenu(page).find(item => item.menuID === menuID) ?? null;
  }
  getMenuItemDataListByPosType(page: MenuPageEnum, pos: MenuPosEnum): MenuItemData[] {
    return this.data.getPageMenu(page).filter(item => item.pos === pos);
  }
  /**
   * Checks the feature lock alone. A caller that needs the other conditions too must also ask
   * `checkMenuItemShowable`, as MoreMenuIconPanelView does.
   */
  getUnlockMenuItemDataListByPosType(page: MenuPageEnum, pos: MenuPosEnum): MenuItemData[] {
    return this.getMenuItemDataListByPosType(page, pos).filter(item => item.isFeatureUnLock());
  }

  // --- shown entries

  addMenuItemData(item: MenuItemData): void {
    this.data.addMenuItemData(item);
  }
  getMenuItemData(menuID: MenuIDEnum | undefined, page: MenuPageEnum): MenuItemData | null {
    return this.data.getMenuItemData(menuID, page);
  }
  /**
   * Looks the entry up by ID and page, so the result can be a different object from the one passed
   * in.
   */
  getMenuItemDataByData(item: MenuItemData): MenuItemData | null {
    return this.data.getMenuItemData(item.menuID, item.page);
  }
  deleteMenuItemData(menuID: MenuIDEnum | undefined, page: MenuPageEnum): void {
    this.data.deleteMenuItem(menuID, page);
  }
  deleteMenuItemDataByData(item: MenuItemData): void {
    this.data.deleteMenuItem(item.menuID, item.page);
  }
  clearPageMenuData(page: MenuPageEnum): void {
    this.data.clearPageMenuData(page);
  }
  clearMenuData(): void {
    this.data.clearMenuData();
  }

  // --- conditions

  getConstMenuList(): MenuRow[] {
    // Builds a new array, so callers can filter or extend it without changing the constants.
    return [...MenuConst.ConstMenu, ...(PLATFORM_CONST_MENU_MAP.get(RUNTIME_PLATFORM) ?? [])];
  }
  /** The entries in the carousel. */
  getActPageCenterMenuDataList(): MenuItemData[] {
    // Gates the fixed rows only. With two fixed rows and one running activity, the list has three
    // entries while there is new-server data, and one entry otherwise.
    const hasNewServer = services.NewServerActivitesModule.getData().length > 0;
    const rows = hasNewServer ? this.getConstMenuList().filter(({ POS }) => POS === MenuPosEnum.ACT_PAGE_CENTER) : [];
    const running = services.ActivityFactory.getMenuActivityItemDatas().filter(
      item =>
        item.pos === MenuPosEnum.ACT_PAGE_CENTER && services.ActivityModule.Data.getActivityInfoByActivityType(item.getActivityType()),
    );
    // Fixed rows come first and get new MenuItemData objects on each call, so compare entries of
    // two calls by `menuID`, not by identity.
    return [...rows.map(row => new MenuItemData().init(row)!), ...running];
  }

  /** Whether both `checkMenuShowAble` and `checkActivityShowAble` allow the entry. */
  checkMenuItemShowable(menuID: MenuIDEnum): boolean {
    return this.checkMenuShowAble(menuID) && this.checkActivityShowAble(menuID);
  }
  /** Whether the entry's feature is unlocked, and its other conditions are met. */
  checkMenuShowAble(menuID: MenuIDEnum): boolean {
    return this.conditions.isMenuShowable(menuID);
  }
  /** Whether the entry's activity is running. True for entries without an activity. */
  checkActivityShowAble(menuID: MenuIDEnum): boolean {
    return this.conditions.isActivityShowable(menuID);
  }
}
provide('MenuModule', () => MenuModule.Instance);
