import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    PubModule: PubModule;
  }
}

/** Stand-in until heroes can be recruited. */
export class PubModule extends BaseModule<PubModule>() {
  readonly Data = { getLeftTime: (): number => 0 };

  reddotCheck(): void {}
}
provide('PubModule', () => PubModule.Instance);
