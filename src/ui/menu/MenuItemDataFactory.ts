/*
 * Creates entries from the fixed rows and from activity data, and collects activity entries that
 * already exist. All three ways end in `enter`, which records the entry both as a candidate of its
 * page and under its id.
 */
import { Singleton } from '#framework/base/Singleton';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { provide, services } from '#framework/services';
import type { pb } from '#protocol/pb';
import type { MenuIDEnum } from '../lists/MenuIDEnum';
import type { MenuPageEnum } from '../lists/MenuPageEnum';
import { MenuActivityItemData } from './MenuActivityItemData';
import { MenuItemData } from './MenuItemData';
import { MenuModule } from './MenuModule';

/** Creates menu entries and adds them to their page's candidates. */
export class MenuItemDataFactory extends Singleton<MenuItemDataFactory>() {
  /** The entry created last for each id. */
  private readonly menuItemDataMap = new Map<MenuIDEnum | undefined, MenuItemData>();

  createConstMenuItemDataByPage(page: MenuPageEnum): MenuItemData[] {
    const rows = MenuModule.Instance.getConstMenuList().filter(({ PAGE }) => PAGE === page);
    // `init` returns undefined only for a missing row, which cannot occur in this filtered list.
    return rows.map(row => this.enter(new MenuItemData().init(row)!));
  }
  /** Creates entries for activities that were already running when the page was built. */
  createActivityMenuItemDataByPage(page: MenuPageEnum): MenuItemData[] {
    const items = services.ActivityFactory.getMenuActivityItemDatas();
    // These entries come from the activity factory and are registered as they are, not copied.
    return items.filter(item => item.page === page).map(item => this.enter(item));
  }
  createActivityMenuItemData(
    info: pb.ActivityInfo,
    row: ConfigRow<'ActivityInfoConfig'> | null | undefined,
    page: MenuPageEnum,
  ): MenuActivityItemData {
    return this.enter(new MenuActivityItemData().initWithActivityInfo(info, row, page));
  }
  /**
   * The page plays no part here: if two pages use the same id, the entry registered last is
   * returned.
   */
  getMenuItemData(menuID: MenuIDEnum): MenuItemData | null {
    return this.menuItemDataMap.get(menuID) ?? null;
  }

  private enter<T extends MenuItemData>(item: T): T {
    MenuModule.Instance.addPageMenuData(item);
    // Both records hold the same object, so later changes to the entry show up in each. Activities
    // without a menu id share the key undefined, where the newest replaces the one before.
    this.menuItemDataMap.set(item.menuID, item);
    return item;
  }
}
provide('MenuItemDataFactory', () => MenuItemDataFactory.Instance);
