import { BaseModule } from '#net/BaseModule';

/** Stand-in until there are runes. */
export class RuneModule extends BaseModule<RuneModule>() {}
