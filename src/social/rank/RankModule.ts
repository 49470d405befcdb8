import { BaseModule } from '#net/BaseModule';

/** Stand-in until players are ranked. */
export class RankModule extends BaseModule<RankModule>() {}
