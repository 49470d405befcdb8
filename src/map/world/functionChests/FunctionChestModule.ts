import { BaseModule } from '#net/BaseModule';

/** Stand-in until chests stand on the world map. */
export class FunctionChestModule extends BaseModule<FunctionChestModule>() {}
