import { BaseModule } from '#net/BaseModule';

/** Stand-in until the goddess gives her blessings. */
export class GoddessModule extends BaseModule<GoddessModule>() {}
