/*
 * Enters a module under the new-server task type when it is imported. The module holds plain base
 * activity data and adds no requests or badges of its own.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { pb } from '#protocol/pb';

/** Stand-in until new servers have tasks of their own. */
export class BountyTaskModule extends BaseActivityModule<BountyTaskModule>() {
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NEW_SERVER_TASK, BountyTaskModule);
