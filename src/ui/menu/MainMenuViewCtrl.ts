/*
 * Binds the main page's controller to events that change its menu. Closing a view triggers a
 * postponed update, while a claimed fund or a chat ban announces that an entry has to go.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { MenuIDEnum } from '../lists/MenuIDEnum';
import { MenuPageEnum } from '../lists/MenuPageEnum';
import { BaseMenuViewCtrl } from './BaseMenuViewCtrl';
import type { MainMenuView } from './MainMenuView';
import { MenuModule } from './MenuModule';

/** Controls the main menu. */
export class MainMenuViewCtrl extends BaseMenuViewCtrl {
  constructor() {
    super(MenuPageEnum.MAIN);
  }
  override get MenuView(): MainMenuView | null {
    return this.menuView as MainMenuView | null;
  }

  protected override listen(bus: EventManager): void {
    super.listen(bus);
    bus.on(EventEnum.UI_CLOSE, this.onCloseView, this);
    bus.on(EventEnum.FUND_CLAIMED_FINISH, this.onFundClaimed, this);
    bus.on(EventEnum.BAN_STANDALONE, this.onBanStandalone, this);
  }
  private onCloseView(): void {
    // Nothing is rebuilt unless the menu was marked dirty before.
    if (this.isDirty) void this.updateFuncMenu();
  }
  private onFundClaimed(): void {
    // The entry stays as long as at least one fund is still available.
    if (!services.FundHelpTool.GetAvaliableFund().length) this.announceRemoval(MenuIDEnum.ACT_FUND);
  }
  private onBanStandalone(): void {
    this.announceRemoval(MenuIDEnum.CONST_CHAT_PREVIEW);
  }
  private announceRemoval(menuID: MenuIDEnum): void {
    // Only an event is sent here; the entry is looked up for this controller's own page.
    EventManager.Instance.emit(EventEnum.REMOVE_MENU_ITEM, MenuModule.Instance.getMenuItemData(menuID, this.page));
  }
}
