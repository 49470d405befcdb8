import { type Tween, tween } from '#engine/animation/tween';
import type { AudioClip } from '#engine/audio/audioClip';
import type { AudioSource } from '#engine/audio/audioSource';

/** Seconds: the old track fades out, then the new one in. */
const fadeTime = 0.5;

/** One looping track, which changes with a fade. */
export class MusicPlayer {
  private readonly makeSource: () => AudioSource;
  /** Asks for a step in the next frame. */
  private readonly wake: () => void;
  private source: AudioSource | null = null;
  private pending: AudioClip | null = null;
  private fade: Tween<AudioSource> | null = null;
  /** Seconds into the track, where it goes on after a pause. */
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

  /** The last clip asked for before the change is played. */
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
    // With a clip the next step would take it for paused.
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
    // Switched off meanwhile: the next step after it is on again begins the track.
    if (this.isOn) source.play();
  }
  private endFade(): void {
    this.fade = null;
    this.volume = this.loudness;
    if (this.pending) this.wake();
  }
}
