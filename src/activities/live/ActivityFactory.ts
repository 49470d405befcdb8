import type { BaseDataProperty } from '../../framework/base/BaseData';
import { Singleton } from '../../framework/base/Singleton';
import type { ConfigRow } from '../../framework/config/ConfigModule';
import { Logger } from '../../framework/log/Logger';
import { provide, services } from '../../framework/services';
import { pb } from '../../protocol/pb';
import { ActivityConfigManager } from '../core/ActivityConfigManager';
import type { BaseActivityData } from '../core/BaseActivityData';
import type { ActivityModuleBase } from '../core/BaseActivityModule';
import { activityModules } from './activityModules';

/** An activity's entry in the menu, as far as activities deal with it. */
export interface ActivityMenuItem {
  readonly LeftTime: BaseDataProperty<number>;
  getMenuID(): number | undefined;
}

declare module '../../framework/services' {
  interface Services {
    ActivityFactory: ActivityFactory;
    MenuItemDataFactory: {
      createActivityMenuItemData(info: pb.ActivityInfo, row: ConfigRow<'ActivityInfoConfig'> | null, page: number): ActivityMenuItem;
    };
  }
}

const logger = new Logger('ActivityFactory');

/** Knows which module serves which activity, and the entries that activities have in the menu. Entries outlast their activities. */
export class ActivityFactory extends Singleton<ActivityFactory>() {
  private activityModuleMap: ReadonlyMap<pb.ACTIVITY_TYPE, ActivityModuleBase> = new Map();
  private readonly activityMenuItemMap = new Map<pb.ACTIVITY_TYPE, ActivityMenuItem>();
  private readonly menuActivityItemMap = new Map<number | undefined, ActivityMenuItem>();

  /** Once for each login. */
  init(info: pb.UserGameInfo): void {
    this.activityModuleMap = activityModules();
    for (const module of this.activityModuleMap.values()) module.onLoginSuccess(info);
  }
  clearAll(): void {
    this.activityModuleMap = new Map();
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

  createActivityMenuItem(info: pb.ActivityInfo, page: number): ActivityMenuItem {
    const row = ActivityConfigManager.Instance.getActivityInfoConfig(info.ActivityType);
    const item = services.MenuItemDataFactory.createActivityMenuItemData(info, row, page);
    this.activityMenuItemMap.set(info.ActivityType, item);
    this.menuActivityItemMap.set(item.getMenuID(), item);
    return item;
  }
  getActivityMenuItemData(type: pb.ACTIVITY_TYPE): ActivityMenuItem | null {
    return this.activityMenuItemMap.get(type) ?? null;
  }
  getActivityMenuItemDataByMenuID(menuID: number): ActivityMenuItem | null {
    return this.getActivityMenuItemData(this.getActivityTypeByMenuID(menuID));
  }
  /** Several types may share an entry: the first of them. */
  getActivityTypeByMenuID(menuID: number): pb.ACTIVITY_TYPE {
    for (const [type, item] of this.activityMenuItemMap) if (item.getMenuID() === menuID) return type;
    return pb.ACTIVITY_TYPE.ACTIVITY_TYPE_INIT;
  }
  isActivityMenuIconView(menuID: number): boolean {
    return this.menuActivityItemMap.has(menuID);
  }
  /** One for each entry of the menu, the latest. */
  getMenuActivityItemDatas(): ActivityMenuItem[] {
    return [...this.menuActivityItemMap.values()];
  }
}
provide('ActivityFactory', () => ActivityFactory.Instance);
