import { Singleton } from '#framework/base/Singleton';
import { Logger } from '#framework/log/Logger';
import { provide, services } from '#framework/services';
import { pb } from '#protocol/pb';
import { isOverseas } from '#settings/runtime';
import type { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { ensureMenuAsset } from '#ui/menu/ActivityAssetsMap';
import type { MenuActivityItemData } from '#ui/menu/MenuActivityItemData';
import type { MenuItemDataFactory } from '#ui/menu/MenuItemDataFactory';
import { ActivityConfigManager } from '../core/ActivityConfigManager';
import { activityModuleOf } from '../core/activityModules';
import type { BaseActivityData } from '../core/BaseActivityData';
import type { ActivityModuleBase } from '../core/BaseActivityModule';
import { loginOrder, overseasLoginOrder, unlistedTypes } from '../core/loginOrder';

declare module '#framework/services' {
  interface Services {
    ActivityFactory: ActivityFactory;
    MenuItemDataFactory: MenuItemDataFactory;
  }
}

const logger = new Logger('ActivityFactory');

/** Finds the modules of activities, and creates their menu items. The items stay here after their activities have ended. */
export class ActivityFactory extends Singleton<ActivityFactory>() {
  private readonly activityModuleMap = new Map<pb.ACTIVITY_TYPE, ActivityModuleBase>();
  private readonly activityMenuItemMap = new Map<pb.ACTIVITY_TYPE, MenuActivityItemData>();
  private readonly menuActivityItemMap = new Map<number | undefined, MenuActivityItemData>();

  /** Collects the modules and tells them of the login. */
  init(info: pb.UserGameInfo): void {
    this.activityModuleMap.clear();
    const unlisted = unlistedTypes();
    for (const type of unlisted) ensureMenuAsset(type);
    for (const type of [...loginOrder, ...(isOverseas() ? overseasLoginOrder : []), ...unlisted]) {
      const module = activityModuleOf(type);
      if (module) this.activityModuleMap.set(type, module);
    }
    for (const module of this.activityModuleMap.values()) void logIn(module, info);
  }
  clearAll(): void {
    this.activityModuleMap.clear();
    this.activityMenuItemMap.clear();
    this.menuActivityItemMap.clear();
  }

  getModule(type: pb.ACTIVITY_TYPE): ActivityModuleBase | null {
    return this.activityModuleMap.get(type) ?? null;
  }
  /**
   * Updates the activity's data through its module. Null if there is no module, or if the module throws an error. The activity starts after
   * `former`.
   */
  async createActivityData(info: pb.ActivityInfo, former?: Promise<void>): Promise<BaseActivityData | null> {
    const module = this.getModule(info.ActivityType);
    if (!module) return null;
    try {
      module.initData(info, ActivityConfigManager.Instance.getActivityInfoConfig(info.ActivityType));
      await module.getActivityDetail();
      await former;
      module.redDotCheck();
      module.onActivityStart();
      return module.Data;
    } catch (error) {
      logger.error('createActivityData:', error);
      return null;
    }
  }

  createActivityMenuItem(info: pb.ActivityInfo, page: MenuPageEnum): MenuActivityItemData {
    const row = ActivityConfigManager.Instance.getActivityInfoConfig(info.ActivityType);
    const item = services.MenuItemDataFactory.createActivityMenuItemData(info, row, page);
    const former = this.activityMenuItemMap.get(info.ActivityType);
    if (former) item.shareTimeWith(former);
    this.activityMenuItemMap.set(info.ActivityType, item);
    this.menuActivityItemMap.set(item.getMenuID(), item);
    return item;
  }
  getActivityMenuItemData(type: pb.ACTIVITY_TYPE): MenuActivityItemData | null {
    return this.activityMenuItemMap.get(type) ?? null;
  }
  getActivityMenuItemDataByMenuID(menuID: number): MenuActivityItemData | null {
    return this.getActivityMenuItemData(this.getActivityTypeByMenuID(menuID));
  }
  /** The activity type of a menu entry. If several types share the entry, returns the first. */
  getActivityTypeByMenuID(menuID: number): pb.ACTIVITY_TYPE {
    for (const [type, item] of this.activityMenuItemMap) if (item.getMenuID() === menuID) return type;
    return pb.ACTIVITY_TYPE.ACTIVITY_TYPE_INIT;
  }
  isActivityMenuIconView(menuID: number): boolean {
    return this.menuActivityItemMap.has(menuID);
  }
  /** The latest menu item of each entry. */
  getMenuActivityItemDatas(): MenuActivityItemData[] {
    return [...this.menuActivityItemMap.values()];
  }
}
provide('ActivityFactory', () => ActivityFactory.Instance);

/** Logs a module's error, so that it doesn't affect other modules. */
async function logIn(module: ActivityModuleBase, info: pb.UserGameInfo): Promise<void> {
  try {
    await module.onLoginSuccess(info);
  } catch (error) {
    logger.error('onLoginSuccess:', error);
  }
}
