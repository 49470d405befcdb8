import { BaseModule } from '#net/BaseModule';

/** Stand-in until the energy forest opens. */
export class ActivityEnergyForestEntranceModule extends BaseModule<ActivityEnergyForestEntranceModule>() {}
