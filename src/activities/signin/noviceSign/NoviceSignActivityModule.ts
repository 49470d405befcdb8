/*
 * Provides the novice sign-in module both as a named service and under its activity type. Both
 * registrations run on import, and the module adds no requests or claims of its own.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    NoviceSignActivityModule: NoviceSignActivityModule;
  }
}

class NoviceSignData extends BaseActivityData {
  /**
   * Nothing here changes it, so readers of this data see the sign-in as not complete.
   */
  readonly IsComplete: boolean = false;
}

/** Stand-in until newcomers sign in for rewards: none was taken. */
export class NoviceSignActivityModule extends BaseActivityModule<NoviceSignActivityModule>() {
  private readonly data = new NoviceSignData();

  override get Data(): NoviceSignData {
    return this.data;
  }
}
provide('NoviceSignActivityModule', () => NoviceSignActivityModule.Instance);
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NOVICE_SIGN, NoviceSignActivityModule);
