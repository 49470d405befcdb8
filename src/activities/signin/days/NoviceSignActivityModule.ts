/*
 * Runs the sign-in for new players: it loads the days, claims them and controls one badge.
 * `getActivityDetail` fills the data without touching the badge, so callers that want it updated
 * call `redDotCheck` afterwards, as `onCrossDay` does. The badge can also be lit without any data,
 * when the feature is unlocked.
 */
import { ActivityConfigManager } from '#activities/core/ActivityConfigManager';
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { isLive } from '#activities/core/entrances';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';
import type { FeatureUnlock } from '#tasks/unlock/FeatureUnlockModule';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { NoviceSignActivityData, NoviceSignItemData } from './NoviceSignActivityData';

declare module '#framework/services' {
  interface Services {
    NoviceSignActivityModule: NoviceSignActivityModule;
  }
}

const { RED_DOT_TYPE_NOVICE_SIGN } = RedDotEnum;

/** The sign-in for new players. */
export class NoviceSignActivityModule extends BaseActivityModule<NoviceSignActivityModule>() {
  private readonly data = new NoviceSignActivityData();

  override get Data(): NoviceSignActivityData {
    return this.data;
  }
  override get dots(): readonly number[] {
    return [RED_DOT_TYPE_NOVICE_SIGN];
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    RedDotModule.Instance.registerReddot(RED_DOT_TYPE_NOVICE_SIGN);
    EventManager.Instance.on(EventEnum.FEATURE_UNLOCK_EVENT, this.onFeatureUnlock, this);
  }
  override async onCrossDay(): Promise<void> {
    // An activity that isn't live sends no request on a new day.
    if (!isLive(this.data.activityType)) return;
    await this.getActivityDetail();
    // Has to follow the fetch, since it reads the new states.
    this.redDotCheck();
  }
  override redDotCheck(): void {
    this.data.showOn(RED_DOT_TYPE_NOVICE_SIGN);
  }

  override async getActivityDetail(): Promise<void> {
    const reply = await this.ask(new pb.GetNoviceSignInfoReq());
    if (!reply) return;
    // A reply without sign-in info counts as an empty list, which makes `IsComplete` true and
    // `isShowAble` false.
    const days = reply.NoviceSignInfo?.NoviceSignItemInfos ?? [];
    // Each reply creates new day objects, so a day held from before no longer belongs to the list.
    // If a day has no config row, the constructor throws before `initData` runs and the former
    // list stays.
    this.data.initData(days.map(day => new NoviceSignItemData(day, ActivityConfigManager.Instance.getNoviceSignCfgByDay(day.Day))));
  }
  /** Claims a day's reward. The badge isn't updated until the view closes. */
  async getSignReward(item: NoviceSignItemData): Promise<boolean> {
    const reply = await this.ask(new pb.GetNoviceSignRewardReq({ Day: item.Day }));
    if (reply) item.take(reply.Rewards);
    // The answer comes from the day's state, not from the reply. After a failed request it is
    // false, unless the day was claimed before.
    return item.isClaimed;
  }

  private onFeatureUnlock({ FeatureType }: FeatureUnlock): void {
    // Lights the badge straight from the event, without asking the server. The next `redDotCheck`
    // with loaded days sets it by their real states.
    if (FeatureType === pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_SIGN) RedDotModule.Instance.setRedDotCount(RED_DOT_TYPE_NOVICE_SIGN, 1);
  }
}
provide('NoviceSignActivityModule', () => NoviceSignActivityModule.Instance);
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NOVICE_SIGN, NoviceSignActivityModule);
