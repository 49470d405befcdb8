/*
 * Fetches the activity's state, lights its red dots and claims its rewards. Login registers the
 * dots and checks how the game was started. The detail reply then fills one shared data object,
 * from which the views and menu icons read the status. A start from the host's list sets a flag in
 * that object, and a successful claim sets two more.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { UserSourceEnum } from '#framework/lists/MainConst';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { PlatformUtility } from '../hosts/PlatformUtility';
import { markToday } from '../today';
import { AddToMyMiniGameActivityData, AddToMyMiniGameState } from './AddToMyMiniGameActivityData';

const {
  RED_DOT_TYPE_ADD_TO_MY_MINIGAME: total,
  RED_DOT_TYPE_ADD_TO_MY_MINIGAME_DAILY_FRESH: daily,
  RED_DOT_TYPE_ADD_TO_MY_MINIGAME_CAN_CLAIM: claim,
} = RedDotEnum;

/** Rewards players who start the game from the host's own list or sidebar. */
export class AddToMyMiniGameModule extends BaseActivityModule<AddToMyMiniGameModule>() {
  private readonly data = new AddToMyMiniGameActivityData();
  /**
   * Kept in memory only, so the next run of the game stores a new time.
   */
  private isOpened = false;

  override get Data(): AddToMyMiniGameActivityData {
    return this.data;
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    // Daily and claim are children of the total dot, so an icon needs to bind only to the total.
    RedDotModule.Instance.registerWithChild(total, daily);
    RedDotModule.Instance.registerWithChild(total, claim);
    // The player can leave and return through the host's list without a new login, so the launch
    // is checked on resume too.
    EventManager.Instance.on(EventEnum.APPLICATION_RESUME, this.checkLanuchID, this);
    this.checkLanuchID();
  }

  override async getActivityDetail(): Promise<void> {
    const reply = await this.ask(new pb.GetAddToMyLittleGameActInfoReq());
    // Without a reply the data keeps its earlier values and no dot is touched.
    if (!reply) return;
    this.data.initData(reply);
    this.reddotCheck();
  }
  private reddotCheck(): void {
    // The call also sets the mark, so only the first check of a day lights the daily dot.
    if (!markToday(StorageKey.ADD_TO_SIDE_BAR_TIMESTAMP)) RedDotModule.Instance.setRedDotCount(daily, 1);
    if (this.data.status === AddToMyMiniGameState.CAN_CLAIM) RedDotModule.Instance.setRedDotCount(claim, 1);
  }

  checkLanuchID(): void {
    // The flag is set here but not cleared, so a later resume from elsewhere does not take it
    // back.
    if (PlatformUtility.getLaunchID()[0] === UserSourceEnum.MyMiniProgram) this.data.loginFromMiniGame = true;
  }
  /** Stores when the view was first opened since the game started. */
  saveFreshTime(): void {
    if (this.isOpened) return;
    this.isOpened = true;
    StorageManager.Instance.setNumberWithUID(StorageKey.ADD_TO_MINI_GAME_POPUP_TIME, GameTime.getGameTimeMS());
  }
  /** Claims both the one-time and the daily reward. */
  async reqClaim(): Promise<pb.AddToMyLittleGameActRewardRsp | null> {
    const request = new pb.AddToMyLittleGameActRewardReq();
    request.WithDailyReward = true;
    const reply = await this.ask(request);
    if (!reply) return null;
    // The request asked for both rewards, so both flags change together. After a missing reply
    // neither does.
    this.data.hasClaimed = true;
    this.data.isDailyRewardClaimed = true;
    return reply;
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_ADD_TO_GAMELIST, AddToMyMiniGameModule);
