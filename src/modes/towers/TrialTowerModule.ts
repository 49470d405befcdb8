import { BaseModule } from '#net/BaseModule';

/** Stand-in until there is a trial tower. */
export class TrialTowerModule extends BaseModule<TrialTowerModule>() {}
