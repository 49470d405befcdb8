import { type Tween, tween } from '#engine/animation/tween';
import type { AudioClip } from '#engine/audio/audioClip';
import type { AudioSource } from '#engine/audio/audioSource';

/** Seconds in which the old track fades out, and again in which the new one fades in. */
const fadeTime = 0.5;

/** Plays one looping track, and fades when it changes. */
export class MusicPlayer {
  private readonly makeSource: () => AudioSource;
  /** Has the player stepped in the next frame. */
  private readonly wake: () => void;
  private source: AudioSource | null = null;
  private pending: AudioClip | null = null;
  private fade: Tween<AudioSource> | null = null;
  /** The seconds at which the track goes on after a pause. */
  private position = 0;
  private isOn = true;
  private loudness = 1;

  constructor(makeSource: () => AudioSource, wake: () => void) {
    this.makeSource = makeSource;
    this.wake = wake;
  }

  get on(): boolean {
    return this.isOn;
  }
  set on(on: boolean) {
    this.isOn = on;
    if (!on) this.source?.pause();
    this.wake();
  }
  get volume(): number {
    return this.loudness;
  }
  set volume(volume: number) {
    this.loudness = volume;
    if (this.source) this.source.volume = volume;
  }

  /** Changes the track. When several are asked for before the change, the last one is played. */
  change(clip: AudioClip): void {
    this.pending = clip;
    this.wake();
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
    // Without this the next step would take the music for paused.
    this.source.clip = null;
  }

  private startFade(): void {
    this.source ??= this.makeSource();
    this.source.loop = true;
    const fade = tween(this.source);
    if (this.source.playing) fade.to(fadeTime, { volume: 0 }).call(source => this.playPending(source));
    else this.playPending(this.source);
    this.fade = fade
      .to(fadeTime, { volume: this.loudness })
      .call(() => this.endFade())
      .start();
  }
  private playPending(source: AudioSource): void {
    source.stop();
    source.volume = 0;
    source.clip = this.pending;
    this.pending = null;
    this.position = 0;
    // If the music was switched off meanwhile, the track begins with the next step after it is on again.
    if (this.isOn) source.play();
  }
  private endFade(): void {
    this.fade = null;
    this.volume = this.loudness;
    if (this.pending) this.wake();
  }
}
