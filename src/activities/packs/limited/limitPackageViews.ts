/*
 * Shows the limited packs either as a pop-up for one pack or as a pager over all of them, and
 * supplies a menu icon that asks for the limited pack view. Both views read the same data from
 * `LimitPackageModule` and share a base that listens for `LIMIT_PACKAGE_UNABLE`. When that event
 * concerns a view, it removes the pack from the data first and then closes or fills itself from
 * what is left.
 */
import type { ArrowPager } from '#activities/common/ArrowPager';
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import type { Part } from '#engine/parts';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { MenuActivityItemData } from '#ui/menu/MenuActivityItemData';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { LimitPackageItemData } from './LimitPackageData';
import type { LimitPackageItemView } from './LimitPackageItemView';
import { LimitPackageModule } from './LimitPackageModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    LimitPackagePopup: LimitPackagePopup;
    LimitPackageView: LimitPackageView;
  }
}

const TYPE = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE;
const DOT = RedDotEnum.RED_DOT_TYPE_LIMIT_PACKAGE;
const PAGE_ID = 28;

abstract class PacksView extends BaseUIComponent {
  protected closeCallback: (() => void) | undefined;
  protected readonly data = LimitPackageModule.Instance.Data;

  protected abstract onUnable(groupId: number): void;

  override onLoad(): void {
    this.addEvent(EventEnum.LIMIT_PACKAGE_UNABLE, this.onUnable);
  }
  /**
   * Calls `checkShowAble` before the callback, so the caller gets control back only after the data
   * has been asked to check itself.
   */
  override onClose(): void {
    this.data.checkShowAble();
    this.closeCallback?.();
  }
  protected report(pack: LimitPackageItemData): void {
    AnalyticsService.Instance.onShowActivityReport(TYPE, PAGE_ID, 0, 2, pack.groupID);
  }
}

/** The pop-up that offers a single pack. */
export class LimitPackagePopup extends PacksView {
  itemView!: Part<LimitPackageItemView>;
  private groupId = 0;

  override onShow(groupId = 0, closeCallback?: () => void): void {
    // Stored before the early return below, so that `onClose` has the callback even if there is no
    // pack to show.
    this.closeCallback = closeCallback;
    const index = this.data.getIndex(groupId);
    const pack = this.data.packageList.at(index);
    if (!pack) {
      this.close();
      return;
    }
    // Keeps the ID of the pack that is really on display, not the argument, which may be the
    // default 0. `onUnable` compares with this field.
    this.groupId = pack.groupID;
    this.itemView.onBindItem(index, pack);
    this.report(pack);
    const menu = services.MenuViewManager.getMenuViewCtrlWithPageEnum(MenuPageEnum.MAIN);
    if (menu) menu.isDirty = true;
  }
  protected onUnable(groupId: number): void {
    // An event about another pack leaves both the pop-up and the data alone.
    if (groupId !== this.groupId) return;
    this.data.removeLastOf(groupId);
    this.close();
  }
}

/** Shows all packs, one per page. */
export class LimitPackageView extends PacksView {
  pager!: Part<ArrowPager<LimitPackageItemData>>;

  override onShow(closeCallback?: () => void): void {
    this.closeCallback = closeCallback;
    this.fill();
  }
  protected onUnable(groupId: number): void {
    this.data.removeLastOf(groupId);
    // `fill` reads the list anew: it shows the packs that are left, or closes the view if there
    // are none.
    this.fill();
  }
  private fill(): void {
    const packs = this.data.packageList;
    if (packs.length) {
      this.pager.show(packs);
      this.report(packs[0]);
    } else this.close();
  }
}

export class LimitPackageMenuIconView extends ActivityMenuIconView {
  /**
   * The remaining time never starts below zero: a closing time of 1000 at game time 1060 gives 0,
   * not -60.
   */
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(DOT, this.redDotItemView);
    // The initial value. From the next second on, `ActivityModule` updates the remaining time.
    if (item instanceof MenuActivityItemData)
      item.LeftTime.Value = Math.max(0, LimitPackageModule.Instance.Data.closeTime - GameTime.getGameTime());
  }
  override onBtnClicked(): unknown {
    // Reports 1 if the red dot is lit and 0 if not, so the count must be read before the next line
    // clears it.
    AnalyticsService.Instance.onClickActivityReport(TYPE, PAGE_ID, Number(RedDotModule.Instance.getRedDotCount(DOT) > 0), 1);
    RedDotModule.Instance.cleanRedDot(DOT);
    return GameViewCtrl.Instance.showLimitPackageView();
  }
}
