import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';

/** Stand-in until friends can be invited. */
export class InviteRewardsModule extends BaseActivityModule<InviteRewardsModule>() {
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
}
