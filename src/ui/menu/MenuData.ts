import { BaseData } from '#framework/base/BaseData';
import type { MenuIDEnum } from '../lists/MenuIDEnum';
import type { MenuPageEnum } from '../lists/MenuPageEnum';
import type { MenuItemData } from './MenuItemData';

/** Menu entries of each page: all candidates, and those that are shown. */
export class MenuData extends BaseData {
  /** Candidates in order of creation. The page's controller holds the same array. */
  private readonly pagesMap = new Map<MenuPageEnum, MenuItemData[]>();
  /** The shown entries. */
  private readonly menuItemsMap = new Map<MenuPageEnum, MenuItemData[]>();

  /** Adds a candidate. */
  addPageMenuData(item: MenuItemData): void {
    append(this.pagesMap, item);
  }
  setPageMenu(page: MenuPageEnum, items: MenuItemData[]): void {
    this.pagesMap.set(page, items);
  }
  getPageMenu(page: MenuPageEnum): MenuItemData[] {
    return this.pagesMap.get(page) ?? [];
  }

  /** Adds a shown entry. */
  addMenuItemData(item: MenuItemData): void {
    append(this.menuItemsMap, item);
  }
  getMenuItemData(menuID: MenuIDEnum | undefined, page: MenuPageEnum): MenuItemData | null {
    return this.menuItemsMap.get(page)?.find(item => item.menuID === menuID) ?? null;
  }
  deleteMenuItem(menuID: MenuIDEnum | undefined, page: MenuPageEnum): void {
    removeLast(this.menuItemsMap.get(page), menuID);
  }
  /** Removes a page's shown entries, but not its candidates. */
  clearPageMenuData(page: MenuPageEnum): void {
    this.menuItemsMap.delete(page);
  }
  clearMenuData(): void {
    this.menuItemsMap.clear();
  }
}

function append(pages: Map<MenuPageEnum, MenuItemData[]>, item: MenuItemData): void {
  const list = pages.get(item.page);
  if (list) list.push(item);
  else pages.set(item.page, [item]);
}

/** Removes the last entry with this id. */
export function removeLast(list: MenuItemData[] | undefined, menuID: MenuIDEnum | undefined): void {
  const at = list?.findLastIndex(item => item.menuID === menuID) ?? -1;
  if (at >= 0) list?.splice(at, 1);
}
