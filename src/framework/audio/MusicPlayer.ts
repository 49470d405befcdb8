import { type Tween, tween } from '#engine/animation/tween';
import type { AudioClip } from '#engine/audio/audioClip';
import type { AudioSource } from '#engine/audio/audioSource';

const fadeSeconds = 0.5;

/** Plays one looping track. To change it, the old track fades out before the new one fades in. */
export class MusicPlayer {
  private readonly makeSource: () => AudioSource;
  /** Requests a call of `step` in the next late update. */
  private readonly requestStep: () => void;
  private source: AudioSource | null = null;
  private pending: AudioClip | null = null;
  private fade: Tween<AudioSource> | null = null;
  /** Playback position in seconds, from which a paused track resumes. */
  private position = 0;
  private isOn = true;
  private loudness = 1;

  constructor(makeSource: () => AudioSource, requestStep: () => void) {
    this.makeSource = makeSource;
    this.requestStep = requestStep;
  }

  get on(): boolean {
    return this.isOn;
  }
  set on(on: boolean) {
    this.isOn = on;
    if (!on) this.source?.pause();
    this.requestStep();
  }
  get volume(): number {
    return this.loudness;
  }
  set volume(volume: number) {
    this.loudness = volume;
    if (this.source) this.source.volume = volume;
  }

  /** Changes the track. If several tracks are requested during a fade, the last one plays next. */
  change(clip: AudioClip): void {
    this.pending = clip;
    this.requestStep();
  }

  step(): void {
    if (!this.isOn) return;
    const { source } = this;
    if (source?.clip) {
      if (source.playing) this.position = source.currentTime;
      else {
        source.currentTime = this.position;
        source.play();
      }
    }
    if (!this.fade && this.pending) this.startFade();
  }

  stop(): void {
    this.fade?.stop();
    this.fade = this.pending = null;
    if (!this.source) return;
    this.source.stop();
    // Otherwise `step` would resume the music.
    this.source.clip = null;
  }

  private startFade(): void {
    this.source ??= this.makeSource();
    this.source.loop = true;
    const fade = tween(this.source);
    if (this.source.playing) fade.to(fadeSeconds, { volume: 0 }).call(source => this.playPending(source));
    else this.playPending(this.source);
    this.fade = fade
      .to(fadeSeconds, { volume: this.loudness })
      .call(() => this.endFade())
      .start();
  }
  private playPending(source: AudioSource): void {
    source.stop();
    source.volume = 0;
    source.clip = this.pending;
    this.pending = null;
    this.position = 0;
    // With music switched off, `step` starts the track once it is on again.
    if (this.isOn) source.play();
  }
  private endFade(): void {
    this.fade = null;
    this.volume = this.loudness;
    if (this.pending) this.requestStep();
  }
}
