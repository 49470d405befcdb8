import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { StorageManager } from '#framework/storage/StorageManager';
import { Utils } from '#framework/util/Utils';
import { waitSeconds } from '#framework/util/waits';
import { pb } from '#protocol/pb';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { waitForRewardDisplay } from '../community/waitForRewardDisplay';
import { OverSeasRewardsModule } from './OverSeasRewards';

const T = pb.OVER_SEAS_TYPE;
const logger = new Logger('NativeCommunityModule');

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
    if (this.isPopupPending || !Utils.isTodayPassedByKey(StorageKey.NATIVE_COMMUNITY_POPUP_TIME, false)) return;
    this.isPopupPending = true;
    await waitForRewardDisplay(waitSeconds);
    await GameViewCtrl.Instance.showNativeCommunityView(FAN_PAGE, true);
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
