import { Singleton } from '#framework/base/Singleton';
import { Logger } from '#framework/log/Logger';
import { provide, services } from '#framework/services';
import { pb } from '#protocol/pb';
import { isOverseas } from '#settings/runtime';
import type { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { giveMenuAsset } from '#ui/menu/ActivityAssetsMap';
import type { MenuActivityItemData } from '#ui/menu/MenuActivityItemData';
import type { MenuItemDataFactory } from '#ui/menu/MenuItemDataFactory';
import { ActivityConfigManager } from '../core/ActivityConfigManager';
import { activityModuleOf } from '../core/activityModules';
import type { BaseActivityData } from '../core/BaseActivityData';
import type { ActivityModuleBase } from '../core/BaseActivityModule';
import { loginOrder, newerTypes, overseasLoginOrder } from '../core/loginOrder';

declare module '#framework/services' {
  interface Services {
    ActivityFactory: ActivityFactory;
    MenuItemDataFactory: MenuItemDataFactory;
  }
}

const logger = new Logger('ActivityFactory');

/** Knows which module serves which activity, and the entries that activities have in the menu. Entries outlast their activities. */
export class ActivityFactory extends Singleton<ActivityFactory>() {
  private readonly activityModuleMap = new Map<pb.ACTIVITY_TYPE, ActivityModuleBase>();
  private readonly activityMenuItemMap = new Map<pb.ACTIVITY_TYPE, MenuActivityItemData>();
  private readonly menuActivityItemMap = new Map<number | undefined, MenuActivityItemData>();

  /** Called once for each login. */
  init(info: pb.UserGameInfo): void {
    this.activityModuleMap.clear();
    const newer = newerTypes();
    for (const type of newer) giveMenuAsset(type);
    for (const type of [...loginOrder, ...(isOverseas() ? overseasLoginOrder : []), ...newer]) {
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
  /** Takes the record through its module. Null when no module serves it, or when the module fails. */
  async createActivityData(info: pb.ActivityInfo): Promise<BaseActivityData | null> {
    const module = this.getModule(info.ActivityType);
    if (!module) return null;
    try {
      module.initData(info, ActivityConfigManager.Instance.getActivityInfoConfig(info.ActivityType));
      await module.getActivityDetail();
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
  /** The first type that has this entry, since several types may share one. */
  getActivityTypeByMenuID(menuID: number): pb.ACTIVITY_TYPE {
    for (const [type, item] of this.activityMenuItemMap) if (item.getMenuID() === menuID) return type;
    return pb.ACTIVITY_TYPE.ACTIVITY_TYPE_INIT;
  }
  isActivityMenuIconView(menuID: number): boolean {
    return this.menuActivityItemMap.has(menuID);
  }
  /** The latest item of each menu entry. */
  getMenuActivityItemDatas(): MenuActivityItemData[] {
    return [...this.menuActivityItemMap.values()];
  }
}
provide('ActivityFactory', () => ActivityFactory.Instance);

/** A module that fails, at once or later, harms only itself. */
async function logIn(module: ActivityModuleBase, info: pb.UserGameInfo): Promise<void> {
  try {
    await module.onLoginSuccess(info);
  } catch (error) {
    logger.error('onLoginSuccess:', error);
  }
}
