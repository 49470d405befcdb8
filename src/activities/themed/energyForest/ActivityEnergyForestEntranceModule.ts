import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    ActivityEnergyForestEntranceModule: ActivityEnergyForestEntranceModule;
  }
}

/** Stand-in until the energy forest opens. */
export class ActivityEnergyForestEntranceModule extends BaseModule<ActivityEnergyForestEntranceModule>() {
  readonly Data = { getEntranceActivityType: (): pb.ACTIVITY_TYPE => pb.ACTIVITY_TYPE.ACTIVITY_TYPE_INIT };
}
provide('ActivityEnergyForestEntranceModule', () => ActivityEnergyForestEntranceModule.Instance);
