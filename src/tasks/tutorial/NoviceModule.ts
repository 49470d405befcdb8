import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    NoviceModule: NoviceModule;
  }
}

/** Stand-in until there is a tutorial: every player has gone through it. */
export class NoviceModule extends BaseModule<NoviceModule>() {
  checkIsNovice(): boolean {
    return false;
  }
  /** Opens the mist over what the tutorial has shown. */
  async ensureNoviceNewMapMistyUnlocked(): Promise<void> {}
  checkIsLeaveIsland(): boolean {
    return true;
  }
}
provide('NoviceModule', () => NoviceModule.Instance);
