import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { BaseDataProperty, PropertyListener } from '#framework/base/BaseData';
import { Utility } from '#framework/util/Utility';
import { BaseMenuIconView } from '#ui/menu/BaseMenuIconView';
import { MenuActivityItemData } from '#ui/menu/MenuActivityItemData';
import type { MenuItemData } from '#ui/menu/MenuItemData';

/** The base of activities' menu icons, which show the remaining time. */
export class ActivityMenuIconView extends BaseMenuIconView {
  timeTxt?: Part<Label>;
  /** Contains the time, and is hidden while there is none. */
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
    // Hubs have no time of their own, since their icons stand for many activities.
    if (!(item instanceof MenuActivityItemData)) return;
    this.leftTime?.removeListener(this.showLeftTime);
    this.leftTime = item.LeftTime;
    this.leftTime.addListener(this.showLeftTime);
  }
  /** `onDestroy` wouldn't do, since it isn't called for an icon that was never active, as in a folded menu. */
  override onDetach(): void {
    this.leftTime?.removeListener(this.showLeftTime);
    super.onDetach();
  }
}
