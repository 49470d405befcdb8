/*
 * Decides whether the main menu shows the hub for new-server activities, and supplies the hub's
 * sorted list. After login it waits for the activity list; from then on, activities coming online
 * or going offline lead to checkActiviyIsEmpty. That check rebuilds the list, links the rows' red
 * dots to the hub's own and adds or removes the menu entry. isEmpty carries the result from one
 * check to the next.
 */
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

/** The hub for activities on new servers. Its menu entry is shown while at least one of them is running. */
export class NewServerActivitesModule extends BaseModule<NewServerActivitesModule>() {
  /** True if no activity is running and the menu entry is removed. */
  isEmpty = false;

  onLoginSuccess(): void {
    EventManager.Instance.on(EventEnum.ACTIVITY_INFO_INIT, this.onActivitiesListed, this);
    RedDotModule.Instance.registerReddot(RED_DOT_TYPE_NEW_SERVER_ACTIVITY);
  }
  onGameStart(): void {}

  /**
   * Takes the activities whose menu item is placed at NEW_SRV, in the order of the items' indexes.
   * Types without a menu item or without current info drop out, because flatMap turns `[]` into
   * nothing.
   */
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
  /** Adds or removes the menu entry. `ending` is an activity that is about to end, and isn't counted. */
  async checkActiviyIsEmpty(ending?: pb.ACTIVITY_TYPE): Promise<void> {
    const list = this.getData().filter(info => info.ActivityType !== ending);
    this.registerRedDot(list);
    const entry = MenuModule.Instance.getMenuItemDataFromPage(MenuPageEnum.MAIN, MenuIDEnum.CONST_NEW_SRV);
    // Without an entry on the main page, isEmpty keeps its old value, though the red dots are
    // already linked.
    if (!entry) return;
    // Kept because the next line overwrites isEmpty. If the list grows from 0 to 2 activities,
    // wasEmpty is true and isEmpty false, so the entry is added again. isEmpty is read once more
    // after the await, as another check may have changed it meanwhile.
    const wasEmpty = this.isEmpty;
    this.isEmpty = !list.length;
    if (this.isEmpty) return EventManager.Instance.emit(EventEnum.REMOVE_ACTIVITES_ITEM, entry);
    await services.MenuViewManager.getMenuViewCtrlWithPageEnum(MenuPageEnum.MAIN)?.updateFuncMenu();
    // Needed because the menu ignores an entry that was already added once.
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
    // An empty hub can't lose another activity, so no check is needed. Otherwise the type is
    // passed on, so that it is left out even if the activity data still lists it.
    if (!this.isEmpty) void this.checkActiviyIsEmpty(type);
  }
}
provide('NewServerActivitesModule', () => NewServerActivitesModule.Instance);
