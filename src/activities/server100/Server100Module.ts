import { enterActivityModule } from '#activities/core/activityModules';
import { pb } from '#protocol/pb';
import { BaseActivityData } from '../core/BaseActivityData';
import { BaseActivityModule } from '../core/BaseActivityModule';

/** Stand-in until the hundredth server is celebrated. */
export class Server100Module extends BaseActivityModule<Server100Module>() {
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_SERVER_100, Server100Module);
