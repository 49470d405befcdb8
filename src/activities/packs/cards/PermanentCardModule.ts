import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    PermanentCardModule: PermanentCardModule;
  }
}

/** Stand-in until the permanent card is sold. */
export class PermanentCardModule extends BaseModule<PermanentCardModule>() {
  readonly Data = { isActivate: false, isShowExtraEntry: false };
}
provide('PermanentCardModule', () => PermanentCardModule.Instance);
