import { BaseModule } from '#net/BaseModule';

/** Stand-in until heroes can be recruited. */
export class PubModule extends BaseModule<PubModule>() {}
