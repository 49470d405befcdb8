/*
 * Binds the icon's red dot on init, and on a tap records the visit before it opens the guide.
 */
import { GameTime } from '#framework/clock/GameTime';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { MenuItemData } from '../MenuItemData';
import { ConstMenuIconView } from './ConstMenuIconView';

/** Menu icon of the official guide. Its red dot is lit each day until the guide is opened. */
export class OfficialGuideMenuIconView extends ConstMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_OFFICIAL_GUIDE_ICON, this.redDotItemView);
  }
  override onBtnClicked(): void {
    // Clears the day's dot, which is a different ID from the icon's dot bound above.
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_OFFICIAL_GUIDE_DAY, 0);
    // Stores the time of the tap per user instead of a flag, so a later day can be told apart from
    // this one.
    StorageManager.Instance.setNumberWithUID(StorageKey.OFFICIAL_GUIDE_ACTIVITY_DAY, GameTime.getGameTimeMS());
    void GameViewCtrl.Instance.showActivityOfficialGuideView();
  }
}
