import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    FirstPayActivityModule: FirstPayActivityModule;
  }
}

class FirstPayData extends BaseActivityData {
  getTotalIsComplete(): boolean {
    return false;
  }
}

/** Stand-in until the first purchase is rewarded: no reward was taken. */
export class FirstPayActivityModule extends BaseActivityModule<FirstPayActivityModule>() {
  private readonly data = new FirstPayData();

  override get Data(): FirstPayData {
    return this.data;
  }
}
provide('FirstPayActivityModule', () => FirstPayActivityModule.Instance);
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_STARTER_PACK, FirstPayActivityModule);
