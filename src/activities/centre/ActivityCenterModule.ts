import { BaseModule } from '#net/BaseModule';

/** Stand-in until there is an activity centre. */
export class ActivityCenterModule extends BaseModule<ActivityCenterModule>() {}
