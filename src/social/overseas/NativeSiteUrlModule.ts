import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { GameTime } from '#framework/clock/GameTime';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';

/** The red dot of the icon that leads to the official site. It is an activity only so that it hears of the login on overseas builds. */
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

  /** Notes that the site was shown. Only the first call after the start of the game counts. */
  saveFreshTime(): void {
    if (!this.hasSaved) StorageManager.Instance.setNumberWithUID(StorageKey.NATIVE_SITE_URL_POPUP_TIME, GameTime.getGameTimeMS());
    this.hasSaved = true;
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NATIVE_SITE_URL, NativeSiteUrlModule);
