import { AudioManager } from '#framework/audio/AudioManager';
import { BaseModule } from '#net/BaseModule';

/** Stand-in until there are settings: music and sounds are on. */
export class SettingPanelModule extends BaseModule<SettingPanelModule>() {
  onLoginSuccess(): void {
    AudioManager.Instance.musicOn = AudioManager.Instance.soundOn = true;
  }
}
