import { provide } from '../../framework/services';
import { BaseModule } from '../../net/BaseModule';

declare module '../../framework/services' {
  interface Services {
    NoviceModule: NoviceModule;
  }
}

/** Stand-in until there is a tutorial: every player has gone through it. */
export class NoviceModule extends BaseModule<NoviceModule>() {
  checkIsNovice(): boolean {
    return false;
  }
  checkIsLeaveIsland(): boolean {
    return true;
  }
}
provide('NoviceModule', () => NoviceModule.Instance);
