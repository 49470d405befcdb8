import type { AudioSource } from '#engine/audio/audioSource';
import { Component } from '#engine/component';
import type { Part } from '#engine/parts';
import { AudioManager } from './AudioManager';

/** Mutes its audio source if sound effects are switched off when the prefab loads. */
export class AnimationAudioClipCtrl extends Component {
  audio?: Part<AudioSource>;
  volumeValue = 1;

  override onLoad(): void {
    if (this.audio) this.audio.volume = AudioManager.Instance.soundOn ? this.volumeValue : 0;
  }
}
