import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { pb } from '#protocol/pb';

/** Stand-in until friends can be invited. */
export class InviteRewardsModule extends BaseActivityModule<InviteRewardsModule>() {
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_INVITE_FRIENDS, InviteRewardsModule);
