import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import { ActivityModule } from '#activities/live/ActivityModule';
import { MenuActivityItemData } from '#ui/menu/MenuActivityItemData';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { hubRows } from './hubRows';

/**
 * The menu icon of a new-server activity that has an entry of its own on the main screen. A tap does the same as on the activity's row in
 * the hub.
 */
export class HubActivityMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    const row = this.type && hubRows.get(this.type);
    if (row) RedDotModule.Instance.bindingWithRedDotItemView(row.redDot, this.redDotItemView);
  }
  override onBtnClicked(): unknown {
    const info = this.type && ActivityModule.Instance.Data.getActivityInfoByActivityType(this.type);
    return info && hubRows.get(info.ActivityType)?.open(info);
  }

  private get type() {
    return this.menuData instanceof MenuActivityItemData ? this.menuData.getActivityType() : undefined;
  }
}
