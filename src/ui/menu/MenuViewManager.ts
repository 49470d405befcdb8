import type { Node } from '#engine/node';
import { Singleton } from '#framework/base/Singleton';
import { provide } from '#framework/services';
import type { pb } from '#protocol/pb';
import { MenuPageEnum } from '../lists/MenuPageEnum';
import { GameViewCtrl } from '../views/GameViewCtrl';
import type { BaseMenuView } from './BaseMenuView';
import type { BaseMenuViewCtrl } from './BaseMenuViewCtrl';
import { MainMenuViewCtrl } from './MainMenuViewCtrl';
import type { MenuItemData } from './MenuItemData';
import { MenuItemDataFactory } from './MenuItemDataFactory';
import { MenuModule } from './MenuModule';
import { PubMenuViewCtrl } from './PubMenuViewCtrl';

declare module '#framework/services' {
  interface Services {
    MenuViewManager: MenuViewManager;
  }
}

/** Opens the main menu whenever the player returns to the main screen, and holds the controllers of all menu pages. */
export class MenuViewManager extends Singleton<MenuViewManager>() {
  /** Notices received before the menu was open. The menu's notice bar shows them later. */
  readonly NoticeList: pb.NoticeBarMsg[] = [];
  private readonly MenuViewMap = new Map<MenuPageEnum, BaseMenuViewCtrl>();

  /** Creates the controllers. Called once, after login. */
  initPageMenuViewCtrl(): void {
    this.initMenuViewCtrlWithPageEnum(MenuPageEnum.MAIN, new MainMenuViewCtrl());
    this.initMenuViewCtrlWithPageEnum(MenuPageEnum.PUB, new PubMenuViewCtrl());
  }
  initMenuViewCtrlWithPageEnum(page: MenuPageEnum, ctrl: BaseMenuViewCtrl): void {
    this.MenuViewMap.set(page, ctrl);
  }
  getMenuViewCtrlWithPageEnum(): MainMenuViewCtrl | undefined;
  getMenuViewCtrlWithPageEnum(page: typeof MenuPageEnum.MAIN): MainMenuViewCtrl | undefined;
  getMenuViewCtrlWithPageEnum(page: MenuPageEnum): BaseMenuViewCtrl | undefined;
  getMenuViewCtrlWithPageEnum(page: MenuPageEnum = MenuPageEnum.MAIN): BaseMenuViewCtrl | undefined {
    return this.MenuViewMap.get(page);
  }

  async initMainMenuView(): Promise<void> {
    this.initMenuDataByPage(MenuPageEnum.MAIN);
    const view = await GameViewCtrl.Instance.showMenuView();
    if (view) this.initMenuViewByPage(view, MenuPageEnum.MAIN);
  }
  initMenuDataByPage(page: MenuPageEnum): void {
    // Cleared in place, since the controller holds the same array.
    MenuModule.Instance.getPageMenuData(page).length = 0;
    MenuItemDataFactory.Instance.createConstMenuItemDataByPage(page);
    MenuItemDataFactory.Instance.createActivityMenuItemDataByPage(page);
  }
  initMenuViewByPage(view: BaseMenuView, page: MenuPageEnum): void {
    this.MenuViewMap.get(page)?.init(view, MenuModule.Instance.getPageMenuData(page));
  }
  initPubMenuView(view: BaseMenuView): void {
    this.MenuViewMap.get(MenuPageEnum.PUB)?.init(view, MenuItemDataFactory.Instance.createConstMenuItemDataByPage(MenuPageEnum.PUB));
  }
  /** Called when the player leaves a page. Discards its shown entries, but keeps the candidates. */
  clearMenuViewByPage(page: MenuPageEnum): void {
    MenuModule.Instance.clearPageMenuData(page);
    this.MenuViewMap.get(page)?.forgetView();
  }
  /** Adds a candidate. The menu's next update shows it. */
  addMenuItemData(item: MenuItemData, page: MenuPageEnum): void {
    this.MenuViewMap.get(page)?.onAddMenuDataHandle(item);
  }

  /** Moves the bar with scrolling notices to another view. */
  attachNoticeBarTo(node: Node): void {
    const bar = this.getMenuViewCtrlWithPageEnum()?.MenuView?.noticeBarView.node;
    if (!bar) return;
    node.add(bar);
    bar.setPosition(0, 0);
  }
  attachNoticeBarToMainMenu(): void {
    const home = this.getMenuViewCtrlWithPageEnum()?.MenuView?.noticeBarParent;
    if (home) this.attachNoticeBarTo(home);
  }
}
provide('MenuViewManager', () => MenuViewManager.Instance);
