/*
 * Registers a module for the multi-stage gift pack activity whose data says from the start that
 * the activity has ended, and makes it reachable as a service too.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    MultiPackageModule: MultiPackageModule;
  }
}

class MultiPackageData extends BaseActivityData {
  readonly isEnd: boolean = true;
}

/** Stand-in until there are packs of several stages: none is left. */
export class MultiPackageModule extends BaseActivityModule<MultiPackageModule>() {
  private readonly data = new MultiPackageData();

  override get Data(): MultiPackageData {
    return this.data;
  }
}
// The arrow function delays reading `Instance` until the service is asked for.
provide('MultiPackageModule', () => MultiPackageModule.Instance);
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK, MultiPackageModule);
