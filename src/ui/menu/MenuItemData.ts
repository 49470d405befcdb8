import { BaseData } from '#framework/base/BaseData';
import { services } from '#framework/services';
import type { pb } from '#protocol/pb';
import type { MenuIDEnum } from '../lists/MenuIDEnum';
import { MenuPageEnum } from '../lists/MenuPageEnum';
import { MenuPosEnum } from '../lists/MenuPosEnum';
import { MenuFeatureMap, type MenuRow } from './MenuConst';

/** A menu entry. */
export class MenuItemData extends BaseData {
  page: MenuPageEnum = MenuPageEnum.INIT;
  pos: MenuPosEnum = MenuPosEnum.INIT;
  /** Path of the prefab. */
  asset = '';
  /** Path of the icon's sprite. Without one, the prefab's own is used. */
  icon: string | undefined;
  /** Sort index within the position, the lowest first. */
  index = 0;
  /** Undefined for activities without a menu entry. */
  menuID: MenuIDEnum | undefined;

  init(row: MenuRow | null | undefined): this | undefined {
    if (!row) return undefined;
    this.page = row.PAGE;
    this.pos = row.POS;
    this.asset = row.ASSET;
    this.menuID = row.ID;
    this.index = row.INDEX;
    this.icon = row.ICON;
    return this;
  }

  getMenuID(): MenuIDEnum | undefined {
    return this.menuID;
  }
  getPosType(): MenuPosEnum {
    return this.pos;
  }
  getIndex(): number {
    return this.index;
  }
  getAssetName(): string {
    return this.asset;
  }
  getIcon(): string | undefined {
    return this.icon;
  }
  getPage(): MenuPageEnum {
    return this.page;
  }

  getFeatureUnLockType(): pb.FEATURE_UNLOCK_TYPE | undefined {
    return this.menuID === undefined ? undefined : MenuFeatureMap.get(this.menuID);
  }
  isFeatureUnLock(): boolean {
    const feature = this.getFeatureUnLockType();
    return feature === undefined || services.FeatureUnlockModule.isFeatureUnlock(feature);
  }
}
