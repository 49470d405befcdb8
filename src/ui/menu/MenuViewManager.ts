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

/** Opens the menu of the main screen, each time the player comes back to it, and knows the controller of each page. */
export class MenuViewManager extends Singleton<MenuViewManager>() {
  /** Notices that came before the menu was there. Its bar shows them. */
  readonly NoticeList: pb.NoticeBarMsg[] = [];
  private readonly MenuViewMap = new Map<MenuPageEnum, BaseMenuViewCtrl>();

  /** Called once, after the login. */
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
    // Emptied, not replaced: the controller holds the same list. Without that it would grow with every return to the world.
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
  /** Forgets what a page showed, when the player leaves it. Its entries that could be shown are kept. */
  clearMenuViewByPage(page: MenuPageEnum): void {
    MenuModule.Instance.clearPageMenuData(page);
    this.MenuViewMap.get(page)?.forgetView();
  }
  addMenuItemData(item: MenuItemData, page: MenuPageEnum): void {
    this.MenuViewMap.get(page)?.onAddMenuDataHandle(item);
  }

  /** Lends the bar with the scrolling notices to another view. */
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
