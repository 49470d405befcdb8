import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { Utils } from '#framework/util/Utils';
import { waitSeconds, waitUntil } from '#framework/util/waits';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { waitForRewardDisplay } from '../community/waitForRewardDisplay';
import { OverSeasRewardsModule } from './OverSeasRewards';

const T = pb.OVER_SEAS_TYPE;
const logger = new Logger('NativeCommunityModule');
const POLL_MS = 1000;

/** The communities with their red dots, in the order of the tabs. */
export const communityLinks = [
  { type: T.OVER_SEAS_TYPE_NAVER, dot: Dot.RED_DOT_TYPE_NATIVE_COMMUNITY_Naver },
  { type: T.OVER_SEAS_TYPE_FACEBOOK, dot: Dot.RED_DOT_TYPE_NATIVE_COMMUNITY_FB },
  { type: T.OVER_SEAS_TYPE_FB_GROUP, dot: Dot.RED_DOT_TYPE_NATIVE_GROUP_FB },
  { type: T.OVER_SEAS_TYPE_LINE, dot: Dot.RED_DOT_TYPE_NATIVE_GROUP_LINE },
] as const;
export const FAN_PAGE = 1;

/** The four communities of the overseas builds. After opening a link, the player gets its reward on returning to the game. */
export class NativeCommunityModule extends OverSeasRewardsModule<NativeCommunityModule>(communityLinks.map(({ type }) => type)) {
  /** The index of the link that was last opened; -1 for none. */
  curClickedIndex = -1;
  private isPopupPending = false;
  private isClaiming = false;

  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    EventManager.Instance.on(EventEnum.APPLICATION_RESUME, this.onApplicationResume, this);
    for (const { dot } of communityLinks) RedDotModule.Instance.registerWithChild(Dot.RED_DOT_TYPE_NATIVE_COMMUNITY_MENU_ICON, dot);
  }
  override redDotCheck(): void {
    for (const { type, dot } of communityLinks) RedDotModule.Instance.setRedDotCount(dot, Number(!this.data.isReceived(type)));
  }

  /** Opens the communities' window once a day, unless the player has already opened it that day. */
  async checkPopup(): Promise<void> {
    const isDue = (): boolean => Utils.isTodayPassedByKey(StorageKey.NATIVE_COMMUNITY_POPUP_TIME, false);
    if (this.isPopupPending || !isDue()) return;
    this.isPopupPending = true;
    // An open window would make the greetings after the login skip their turns.
    await waitUntil(() => !services.AutoPopupModule.getIsRunning(), 0, POLL_MS);
    await waitForRewardDisplay(waitSeconds);
    // If the player is on another map by now, the menu's icon calls this again after his return.
    if (isDue() && GameMapManager.Instance.WorldMapView) await GameViewCtrl.Instance.showNativeCommunityView(FAN_PAGE, true);
    this.isPopupPending = false;
  }
  saveFreshTime(): void {
    StorageManager.Instance.setNumberWithUID(StorageKey.NATIVE_COMMUNITY_POPUP_TIME, GameTime.getGameTimeMS());
  }

  private async onApplicationResume(): Promise<void> {
    logger.info('NativeCommunityModule onApplicationResume:', this.curClickedIndex);
    const type = communityLinks[this.curClickedIndex]?.type;
    if (!type || this.isClaiming || !this.data.isClaimable(type)) return;
    this.isClaiming = true;
    await this.claim(type);
    this.isClaiming = false;
    this.curClickedIndex = -1;
    this.redDotCheck();
    EventManager.Instance.emit(EventEnum.NATIVE_COMMUNITY_STATUS_CHANGED);
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NATIVE_COMMUNITY, NativeCommunityModule);
