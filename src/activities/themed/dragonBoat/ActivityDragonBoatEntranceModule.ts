import { BaseModule } from '#net/BaseModule';

/** Stand-in until the dragon boat festival is held. */
export class ActivityDragonBoatEntranceModule extends BaseModule<ActivityDragonBoatEntranceModule>() {}
