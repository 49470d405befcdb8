import { GameTime } from '#framework/clock/GameTime';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { ADVERT_STEP_TYPE, SCENE_TYPE } from '../analytics/AnalyticsServiceEnum';
import { CorvelSDK } from '../hosts/CorvelSDK';

const { AD_SCENE } = pb;
const reportScenes = new Map<pb.AD_SCENE, number>([
  [AD_SCENE.AD_SCENE_FUNCTION_CHEST_DOUBLE, SCENE_TYPE.SCENE_TYPE_18],
  [AD_SCENE.AD_SCENE_DALIYSTORE_GOODS, SCENE_TYPE.SCENE_TYPE_1],
  [AD_SCENE.AD_SCENE_DALIYSTORE_FREE_EXTRA, SCENE_TYPE.SCENE_TYPE_1],
  [AD_SCENE.AD_SCENE_HERO_PUB_REFRESH, SCENE_TYPE.SCENE_TYPE_4],
  [AD_SCENE.AD_SCENE_DAEMON_DRAW, SCENE_TYPE.SCENE_TYPE_17],
  [AD_SCENE.AD_SCENE_HAVOC_TEMPLE_PACK, SCENE_TYPE.SCENE_TYPE_115],
]);

/** True for builds without videos. They give the reward without one. */
const isWithoutVideos = (): boolean =>
  RUNTIME_PLATFORM === GAME_PLATFORM.DESKTOP_BROWSER || RUNTIME_PLATFORM === GAME_PLATFORM.WECHAT_GAME_IOS_H5;

const logger = new Logger('AdInstance');

/** The rewarded video of one scene, with the server's limits. */
export class AdInstance {
  private readonly videos: { readonly isLoaded: boolean };
  private _sceneType: pb.AD_SCENE = AD_SCENE.AD_SCENE_NONE;
  private _dailyRewardTimes = 0;
  private _dailyMaxTimes = 0;
  /** When the next video is available (Unix seconds); 0 for never. */
  private _nextAdTime = 0;

  constructor(videos: { readonly isLoaded: boolean }) {
    this.videos = videos;
  }
  init(info: pb.AdInfo | null | undefined): void {
    this.updateAdInfo(info);
  }
  updateAdInfo(info: pb.AdInfo | null | undefined): void {
    if (!info) return;
    this._sceneType = info.Scene;
    this._nextAdTime = info.NextAdTime;
    this._dailyRewardTimes = info.DailyRewardTimes;
    this._dailyMaxTimes = info.MaxAdTimes;
    logger.info('scene, next, used, most:', info.Scene, info.NextAdTime, info.DailyRewardTimes, info.MaxAdTimes);
  }

  /** True if the server's limits allow a reward now. */
  isMeetAdCondition(): boolean {
    const isDue = this._nextAdTime > 0 && this._nextAdTime <= GameTime.getGameTime();
    return isDue && this._dailyRewardTimes < this._dailyMaxTimes;
  }
  canWatchAd(): boolean {
    return this.isMeetAdCondition() && (isWithoutVideos() || this.videos.isLoaded);
  }
  /** True if a privilege replaces the video. The server's limits still apply. */
  canSkipVideo(): boolean {
    return !!services.PrivilegeModule.tryActivePrivilege(pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_NO_AD) && this.isMeetAdCondition();
  }
  getReportSceneType(): number {
    return reportScenes.get(this._sceneType) ?? 0;
  }

  /** Returns whether the video can be watched. If so, analytics counts it as offered. */
  tryOffer(): boolean {
    const canWatch = this.canWatchAd();
    if (canWatch) this.report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_1);
    return canWatch;
  }
  /** Plays the video after a click, and reports both the click and the completed video to analytics. */
  async watch(): Promise<boolean> {
    this.report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_2);
    const isWatched = await this.play();
    if (isWatched) this.report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_4);
    return isWatched;
  }
  /** Plays the video. Resolves to true if the player watched it to the end. */
  async play(): Promise<boolean> {
    if (isWithoutVideos()) return true;
    logger.info('play ad time:', Date.now());
    return new Promise(resolve => {
      CorvelSDK.showRewardVideo({
        onClose: isEnded => {
          logger.info('finish ad time:', Date.now(), ',视频广告关闭:', isEnded);
          resolve(isEnded);
        },
        onError: (code, message) => {
          logger.info('finish ad time:', Date.now(), ',视频广告出错:', code, ',错误信息是: ', message);
          resolve(false);
        },
      });
      this.report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_3);
    });
  }

  private report(step: number): void {
    AnalyticsService.Instance.onAdvertReport(this.getReportSceneType(), step);
  }
}
