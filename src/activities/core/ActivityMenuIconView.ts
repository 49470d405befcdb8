import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { BaseDataProperty, PropertyListener } from '#framework/base/BaseData';
import { Utility } from '#framework/util/Utility';
import { BaseMenuIconView } from '#ui/menu/BaseMenuIconView';
import { MenuActivityItemData } from '#ui/menu/MenuActivityItemData';
import type { MenuItemData } from '#ui/menu/MenuItemData';

/** Base of the menu icons of activities, which show the time that is left. */
export class ActivityMenuIconView extends BaseMenuIconView {
  timeTxt?: Part<Label>;
  /** Holds the time; hidden while there is none. */
  timePlate?: Part<Node>;
  private leftTime: BaseDataProperty<number> | null = null;
  private readonly showLeftTime: PropertyListener<number> = seconds => {
    this.timeTxt!.string = Utility.formatTime_hour(seconds);
    if (this.timePlate) this.timePlate.active = true;
  };

  override onInit(item: MenuItemData): void {
    super.onInit(item);
    if (!this.timeTxt) return;
    this.timeTxt.string = '';
    if (this.timePlate) this.timePlate.active = false;
    // The icons of hubs stand for many activities and have no time of their own.
    if (!(item instanceof MenuActivityItemData)) return;
    this.leftTime?.removeListener(this.showLeftTime);
    this.leftTime = item.LeftTime;
    this.leftTime.addListener(this.showLeftTime);
  }
  /** Not `onDestroy`: an icon of a folded menu may never have been active. */
  override onDetach(): void {
    this.leftTime?.removeListener(this.showLeftTime);
    super.onDetach();
  }
}
