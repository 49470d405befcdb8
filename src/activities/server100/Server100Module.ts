import { pb } from '#protocol/pb';
import { enterActivityModule } from '../core/activityModules';
import { BaseActivityData } from '../core/BaseActivityData';
import { BaseActivityModule } from '../core/BaseActivityModule';

export class Server100ActivityData extends BaseActivityData {}

/** An announcement in overseas builds. It needs no data from the server. */
export class Server100Module extends BaseActivityModule<Server100Module>() {
  private readonly data = new Server100ActivityData();

  override get Data(): Server100ActivityData {
    return this.data;
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_SERVER_100, Server100Module);
