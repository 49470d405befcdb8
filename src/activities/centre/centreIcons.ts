/*
 * Provides the menu icons that open the activity centre and the welfare centre. Each icon binds
 * its badge when it is initialised, and on a click first checks that the centre has something to
 * show. If not, the player gets a message instead of an empty window.
 */
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ActivityMenuIconView } from '../core/ActivityMenuIconView';
import { isLive, reportOffersAt } from '../core/entrances';
import { ActivityCenterModule } from './ActivityCenterModule';
import { WelfareCenterModule } from './WelfareCenterModule';

export class ActivityCenterMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_ACTIVITY_CENTER_ICON, this.redDotItemView);
  }
  override async onBtnClicked(): Promise<void> {
    const centre = ActivityCenterModule.Instance;
    const entries = await centre.getShowItemDatas();
    // One entry that passes isShown is enough, and the check can only run once the entries have
    // arrived.
    if (entries.some(entry => centre.isShown(entry))) await GameViewCtrl.Instance.showActivityCenterMainView();
    else tell(languages.activity_without);
  }
}

export class WelfareCenterMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_WELFARE_CENTER_ICON, this.redDotItemView);
    // Reports the offers when the icon is initialised, so it doesn't depend on a click.
    reportOffersAt(pb.ACT_ENTER_TYPE.ACT_ENTER_TYPE_WELFARE_CENTER);
  }
  override onBtnClicked(): void {
    // Uses the same test as the filter in WelfareCenterMainView, so the window isn't opened when
    // its list would come out empty.
    if (WelfareCenterModule.Instance.getActivityTypes().some(isLive)) void GameViewCtrl.Instance.showWelfareCenterMainView();
    else tell(languages.activity_without);
  }
}
