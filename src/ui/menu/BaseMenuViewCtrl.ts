import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { BackHomeMenuIconView } from '#world/city/BackHomeMenuIconView';
import { MenuIDEnum } from '../lists/MenuIDEnum';
import type { MenuPageEnum } from '../lists/MenuPageEnum';
import type { BaseMenuIconView } from './BaseMenuIconView';
import type { BaseMenuView } from './BaseMenuView';
import { removeLast } from './MenuData';
import type { MenuItemData } from './MenuItemData';
import { MenuModule } from './MenuModule';

const logger = new Logger('BaseMenuViewCtrl');
/** Map id of the tutorial's island. */
const NOVICE_MAP_ID = 1;

/** Controls a page of the menu: creates the icons of entries as soon as their conditions are met, and removes them on request. */
export class BaseMenuViewCtrl {
  /** If true, `updateFuncMenu` is called when the next view closes. */
  isDirty = false;
  protected menuView: BaseMenuView | null = null;
  protected menuItemDataList: MenuItemData[] = [];
  private isListening = false;
  readonly page: MenuPageEnum;

  constructor(page: MenuPageEnum) {
    this.page = page;
  }

  get MenuView(): BaseMenuView | null {
    return this.menuView;
  }

  /** Connects the page with its view. Called again whenever the page was rebuilt. */
  init(view: BaseMenuView, list: MenuItemData[]): void {
    this.menuView = view;
    this.menuItemDataList = list;
    this.showAvailableEntries();
    if (this.isListening) return;
    this.isListening = true;
    this.listen(EventManager.Instance);
  }
  /** Drops the reference to a destroyed view. */
  forgetView(): void {
    this.menuView = null;
  }
  protected listen(bus: EventManager): void {
    bus.on(EventEnum.ADD_MENU_ITEM, this.onAddMenuHandle, this);
    bus.on(EventEnum.REMOVE_MENU_ITEM, this.onRemoveMenuHandle, this);
    bus.on(EventEnum.FEATURE_UNLOCK_INIT, this.onRefreshFuncMenuHandle, this);
  }

  // --- add

  /** Shows the entries whose conditions are now met. Resolves before their icons are created. */
  async updateFuncMenu(): Promise<void> {
    this.isDirty = false;
    this.showAvailableEntries();
  }
  onRefreshFuncMenuHandle(): Promise<void> {
    return this.updateFuncMenu();
  }
  private showAvailableEntries(): void {
    for (const item of [...this.menuItemDataList]) {
      if (item.menuID === undefined || !MenuModule.Instance.checkMenuItemShowable(item.menuID)) continue;
      this.analysisMenuData(item).catch(error => logger.error('analysisMenuData err: ', error));
    }
  }
  /** Shows an entry, unless it is already shown. */
  async analysisMenuData(item: MenuItemData): Promise<void> {
    if (!this.menuView || item.menuID === undefined || MenuModule.Instance.getMenuItemData(item.menuID, this.page)) return;
    // Registered before the icon is created, so that a second call doesn't create another one.
    MenuModule.Instance.addMenuItemData(item);
    await this.menuView.addMenuIconViewData(item);
  }
  async addMenuItem(item: MenuItemData): Promise<void> {
    if (item.menuID === undefined || !MenuModule.Instance.checkMenuItemShowable(item.menuID)) return;
    await this.analysisMenuData(item);
    this.menuItemDataList.push(item);
  }
  onAddMenuHandle(item: MenuItemData | null | undefined): void {
    if (item) this.addMenuItem(item).catch(error => logger.error('addMenuItem err: ', error));
  }
  /** Adds an entry without showing it. The next `updateFuncMenu` does that. */
  onAddMenuDataHandle(item: MenuItemData): void {
    if (!this.menuItemDataList.some(({ menuID }) => menuID === item.menuID)) this.menuItemDataList.push(item);
  }

  // --- remove

  onRemoveMenuHandle(item: MenuItemData | null | undefined): void {
    this.removeMenuItem(item);
  }
  removeMenuItem(item: MenuItemData | null | undefined): void {
    const shown = item && MenuModule.Instance.getMenuItemData(item.menuID, this.page);
    if (!shown) return;
    this.menuView?.removeMenuIconView(shown);
    MenuModule.Instance.deleteMenuItemDataByData(shown);
    this.removeMenuItemData(shown.menuID);
  }
  /** Removes an entry from the candidates. Its icon stays. */
  removeMenuItemData(menuID: MenuIDEnum | undefined): void {
    removeLast(this.menuItemDataList, menuID);
  }

  // --- icons

  getMenuIconView(menuID: MenuIDEnum | null | undefined): BaseMenuIconView | undefined {
    return menuID === null || menuID === undefined ? undefined : this.menuView?.getMenuIconView(menuID);
  }
  setMenuIconActive(menuID: MenuIDEnum, on: boolean): void {
    this.getMenuIconView(menuID)?.setSelfActive(on);
  }
  setMenuIconOpacity(menuID: MenuIDEnum, opacity: number): void {
    this.getMenuIconView(menuID)?.setOpacity(opacity);
  }
  /** Shows or hides an icon. The "back home" icon never disappears, but switches between its two actions. */
  showCloseMenuIconView(menuID: MenuIDEnum, on: boolean): void {
    const icon = this.getMenuIconView(menuID);
    if (!icon) return;
    const isWayHome = menuID === MenuIDEnum.CONST_BACK_HOME;
    if (isWayHome) (icon as BackHomeMenuIconView).IsCallBack(on);
    icon.setSelfActive(on || isWayHome);
  }

  /** Updates the "back home" icon when the team enters another place on the world map. */
  upDateMenuWithWorldArea({ PlaceType }: { readonly PlaceType: pb.MAP_PLACE_TYPE }): void {
    if (this.checkIsInNoviceSpawnPoint()) return;
    const { MAP_PLACE_TYPE_VILLAGE, MAP_PLACE_TYPE_CAMP, MAP_PLACE_TYPE_FIELD } = pb.MAP_PLACE_TYPE;
    if (PlaceType === MAP_PLACE_TYPE_VILLAGE) this.showCloseMenuIconView(MenuIDEnum.CONST_BACK_HOME, false);
    else if (PlaceType === MAP_PLACE_TYPE_CAMP || PlaceType === MAP_PLACE_TYPE_FIELD)
      this.showCloseMenuIconView(MenuIDEnum.CONST_BACK_HOME, true);
  }
  /** Whether the team is on the tutorial's map and hasn't finished leaving the island. */
  checkIsInNoviceSpawnPoint(): boolean {
    const map = services.GameMapManager.CurMapManager;
    if (map?.MapType !== pb.MAP_TYPE.MAP_TYPE_WORLD || map.MapID !== NOVICE_MAP_ID) return false;
    return services.NoviceModule.checkIsNovice() || !services.NoviceModule.checkIsLeaveIsland();
  }
}
