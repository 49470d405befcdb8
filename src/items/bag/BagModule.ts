import { BaseModule } from '#net/BaseModule';

/** Stand-in until there is a bag. */
export class BagModule extends BaseModule<BagModule>() {}
