import { BaseModule } from '#net/BaseModule';

/** Stand-in until chests can be opened. */
export class ChestModule extends BaseModule<ChestModule>() {}
