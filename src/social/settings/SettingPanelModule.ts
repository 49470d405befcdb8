import { AudioManager } from '#framework/audio/AudioManager';
import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    SettingPanelModule: SettingPanelModule;
  }
}

/** Stand-in until there are settings: music, sounds and the numbers of fights are on. */
export class SettingPanelModule extends BaseModule<SettingPanelModule>() {
  readonly Data = { isShowDamageOn: true };

  onLoginSuccess(): void {
    AudioManager.Instance.musicOn = AudioManager.Instance.soundOn = true;
  }
}
provide('SettingPanelModule', () => SettingPanelModule.Instance);
