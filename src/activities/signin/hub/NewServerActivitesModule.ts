import { ActivityFactory } from '#activities/live/ActivityFactory';
import { ActivityModule } from '#activities/live/ActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide, services } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import type { pb } from '#protocol/pb';
import { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { MenuPosEnum } from '#ui/lists/MenuPosEnum';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { MenuModule } from '#ui/menu/MenuModule';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { hubRows } from './hubRows';

declare module '#framework/services' {
  interface Services {
    NewServerActivitesModule: NewServerActivitesModule;
  }
}

const { RED_DOT_TYPE_NEW_SERVER_ACTIVITY } = RedDotEnum;

/** One entry of the menu for all activities that are meant for a new server; it is there while any of them runs. */
export class NewServerActivitesModule extends BaseModule<NewServerActivitesModule>() {
  /** True while the entry is off the menu. */
  isEmpty = false;

  onLoginSuccess(): void {
    EventManager.Instance.on(EventEnum.ACTIVITY_INFO_INIT, this.onActivitiesListed, this);
    RedDotModule.Instance.registerReddot(RED_DOT_TYPE_NEW_SERVER_ACTIVITY);
  }
  onGameStart(): void {}

  getData(): pb.ActivityInfo[] {
    const { Data } = ActivityModule.Instance;
    return Data.activityDataList
      .flatMap(({ activityType }) => ActivityFactory.Instance.getActivityMenuItemData(activityType) ?? [])
      .filter(item => item.getPosType() === MenuPosEnum.NEW_SRV)
      .sort((a, b) => a.getIndex() - b.getIndex())
      .flatMap(item => Data.getActivityInfoByActivityType(item.getActivityType()) ?? []);
  }
  registerRedDot(list: readonly pb.ActivityInfo[]): void {
    for (const row of list.flatMap(({ ActivityType }) => hubRows.get(ActivityType) ?? []))
      RedDotModule.Instance.registerWithChild(RED_DOT_TYPE_NEW_SERVER_ACTIVITY, row.redDot);
  }
  /** Adds the entry to the menu or takes it off. An activity that is `ending` is still among the running ones, and doesn't count. */
  async checkActiviyIsEmpty(ending?: pb.ACTIVITY_TYPE): Promise<void> {
    const list = this.getData().filter(info => info.ActivityType !== ending);
    this.registerRedDot(list);
    const entry = MenuModule.Instance.getMenuItemDataFromPage(MenuPageEnum.MAIN, MenuIDEnum.CONST_NEW_SRV);
    if (!entry) return;
    const wasEmpty = this.isEmpty;
    this.isEmpty = !list.length;
    if (this.isEmpty) return EventManager.Instance.emit(EventEnum.REMOVE_ACTIVITES_ITEM, entry);
    await services.MenuViewManager.getMenuViewCtrlWithPageEnum(MenuPageEnum.MAIN)?.updateFuncMenu();
    // The menu itself doesn't add an entry a second time.
    if (wasEmpty && !this.isEmpty) EventManager.Instance.emit(EventEnum.ADD_ACTIVITES_ITEM, entry);
  }

  private onActivitiesListed(): void {
    this.onOnline();
    EventManager.Instance.on(EventEnum.ACTIVITY_ONLINE, this.onOnline, this);
    EventManager.Instance.on(EventEnum.ACTIVITY_OFFLINE, this.onOffline, this);
  }
  private onOnline(): void {
    void this.checkActiviyIsEmpty();
  }
  private onOffline(type: pb.ACTIVITY_TYPE): void {
    if (!this.isEmpty) void this.checkActiviyIsEmpty(type);
  }
}
provide('NewServerActivitesModule', () => NewServerActivitesModule.Instance);
