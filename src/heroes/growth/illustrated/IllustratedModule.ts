import { BaseModule } from '#net/BaseModule';

/** Stand-in until there is a handbook. */
export class IllustratedModule extends BaseModule<IllustratedModule>() {}
