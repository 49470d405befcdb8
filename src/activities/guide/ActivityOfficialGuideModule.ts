/*
 * Fetches the status and loots of a reward, claims it, and lights a daily reminder dot.
 * `initDatas` copies the server's reply into the data that the view reads, and a successful claim
 * then changes the status locally. The reminder is checked when the activity starts and when the
 * day changes.
 */
import { StorageKey } from '#framework/lists/StorageKey';
import { Utils } from '#framework/util/Utils';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { enterActivityModule } from '../core/activityModules';
import { BaseActivityData } from '../core/BaseActivityData';
import { BaseActivityModule } from '../core/BaseActivityModule';

export class ActivityOfficialGuideData extends BaseActivityData {
  rewardStatus: pb.AVAILABLE_TYPE = pb.AVAILABLE_TYPE.AVAILABLE_TYPE_INIT;
  loots: readonly pb.Loot[] = [];
}

/** A reward for following the publisher's account by a QR code. The server decides whether it can be claimed. */
export class ActivityOfficialGuideModule extends BaseActivityModule<ActivityOfficialGuideModule>() {
  private readonly data = new ActivityOfficialGuideData();

  override get Data(): ActivityOfficialGuideData {
    return this.data;
  }
  override onActivityStart(): void {
    // Puts both dots under the icon's dot before the reminder sets a count on one of them.
    for (const child of [RedDotEnum.RED_DOT_TYPE_OFFICIAL_GUIDE, RedDotEnum.RED_DOT_TYPE_OFFICIAL_GUIDE_DAY])
      RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_OFFICIAL_GUIDE_ICON, child);
    this.remindDaily();
  }
  override onCrossDay(): void {
    this.remindDaily();
  }

  override readAnew(): unknown {
    return this.initDatas();
  }
  /**
   * Without a reply, the former status and loots stay. The promise resolves in both cases, so a
   * caller can't tell from it whether the data is fresh.
   */
  async initDatas(): Promise<void> {
    const reply = await this.ask(new pb.GetActivityOfficialGuideInfoReq());
    if (!reply) return;
    this.data.rewardStatus = reply.RewardStatus;
    this.data.loots = reply.Loots;
  }
  async claimActivityOfficialGuideInfo(): Promise<boolean> {
    const reply = await this.ask(new pb.ClaimActivityOfficialGuideRewardReq());
    if (!reply) return false;
    RewardManager.Instance.onProcessRewards(reply.Reward);
    // Set here because a claim doesn't fetch the info again. The view's next press then finds a
    // completed reward and sends no second request.
    this.data.rewardStatus = pb.AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE;
    return true;
  }

  private remindDaily(): void {
    if (Utils.isTodayPassedByKey(StorageKey.OFFICIAL_GUIDE_ACTIVITY_DAY, false))
      RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_OFFICIAL_GUIDE_DAY, 1);
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_OFFICIAL_GUIDE, ActivityOfficialGuideModule);
