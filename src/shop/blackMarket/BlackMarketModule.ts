import { BaseModule } from '#net/BaseModule';

/** Stand-in until there is a black market. */
export class BlackMarketModule extends BaseModule<BlackMarketModule>() {}
