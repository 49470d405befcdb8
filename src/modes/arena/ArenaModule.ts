import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

declare module '#framework/services' {
  interface Services {
    ArenaModule: ArenaModule;
  }
}

/** Stand-in until there is an arena. */
export class ArenaModule extends BaseModule<ArenaModule>() {
  async openArenaMainView(showToast = true): Promise<void> {
    if (showToast) await GameViewCtrl.Instance.showToast(languages.common_tip_coming_soon);
  }
}
provide('ArenaModule', () => ArenaModule.Instance);
