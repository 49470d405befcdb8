import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { GameTime } from '#framework/clock/GameTime';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';

/** The red dot of the icon for the official site. Overseas builds call only activities at login, so this module is one. */
export class NativeSiteUrlModule extends BaseActivityModule<NativeSiteUrlModule>() {
  private readonly data = new BaseActivityData();
  private hasSaved = false;

  override get Data(): BaseActivityData {
    return this.data;
  }
  /** Keeps the activity itself hidden, whatever the server sends. */
  override initData(): void {
    this.data.isShowAble = false;
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    RedDotModule.Instance.registerReddot(RedDotEnum.RED_DOT_TYPE_NATIVE_SITE_URL_MENU_ICON);
  }

  /** Stores the time at which the site was shown. Only the first call since the start of the client has an effect. */
  saveFreshTime(): void {
    if (!this.hasSaved) StorageManager.Instance.setNumberWithUID(StorageKey.NATIVE_SITE_URL_POPUP_TIME, GameTime.getGameTimeMS());
    this.hasSaved = true;
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NATIVE_SITE_URL, NativeSiteUrlModule);
