import { Mover } from '../animation/mover';
import type { Listener } from '../emitter';
import { Emitter } from '../emitter';
import type { AudioClip } from './audioClip';
import { audioOutput, type Voice } from './audioOutput';

/**
 * Plays one clip. The position follows engine time, so that the clip ends on time even on silent hosts. A node may have several sources.
 */
export class AudioSource extends Mover {
  /** The most sources that sound at once. Further ones play silently. */
  static readonly maxAudioChannel = 24;
  private static sounding = 0;

  name = '';
  loop = false;
  playOnLoad = false;
  private _clip: AudioClip | null = null;
  private _volume = 1;
  private position = 0;
  private voice: Voice | null = null;
  private readonly events = new Emitter();

  get clip(): AudioClip | null {
    return this._clip;
  }
  /** Changes the clip, and stops the former one. */
  set clip(clip: AudioClip | null) {
    if (clip === this._clip) return;
    this.stop();
    this._clip = clip;
  }
  /** From 0 to 1. */
  get volume(): number {
    return this._volume;
  }
  set volume(volume: number) {
    this._volume = Math.min(1, Math.max(0, volume));
    this.voice?.setVolume(this._volume);
  }
  /** The position in the clip, in seconds. */
  get currentTime(): number {
    return this.position;
  }
  set currentTime(seconds: number) {
    this.position = Math.min(Math.max(0, seconds), this._clip?.duration ?? 0);
    if (this.playing) this.sound();
  }
  get duration(): number {
    return this._clip?.duration ?? 0;
  }
  get playing(): boolean {
    return this.moving;
  }

  override start(): void {
    if (this.playOnLoad) this.play();
  }
  override onEnable(): void {
    super.onEnable();
    if (this.playing) this.sound();
  }
  override onDisable(): void {
    super.onDisable();
    this.pause();
  }

  /** Goes on from where it was paused. A clip that is playing begins again. */
  play(): void {
    if (!this._clip) return;
    if (this.playing) this.position = 0;
    this.moving = true;
    this.sound();
  }
  pause(): void {
    this.moving = false;
    this.stopVoice();
  }
  stop(): void {
    this.pause();
    this.position = 0;
  }
  /** Calls back when a clip that isn't looped has come to its end. */
  onEnded(callback: Listener, target?: unknown): void {
    this.events.on('ended', callback, target);
  }

  override move(dt: number): void {
    this.position += dt;
    if (this.position < this.duration) return;
    if (this.loop && this.duration > 0) {
      this.position %= this.duration;
      // The clip is silent if no channel was free at its start. One may be free now.
      if (!this.voice) this.sound();
    } else {
      // It rings out by itself: after long frames, a short clip has hardly begun to sound.
      this.leaveVoice();
      this.stop();
      this.events.emit('ended', this);
    }
  }

  private sound(): void {
    this.stopVoice();
    if (!this.isRunning || AudioSource.sounding >= AudioSource.maxAudioChannel) return;
    AudioSource.sounding++;
    this.voice = audioOutput.start(this._clip!, this.position, this.loop, this._volume);
  }
  private stopVoice(): void {
    this.leaveVoice()?.stop();
  }
  /** Frees the channel, and returns what sounds on. */
  private leaveVoice(): Voice | null {
    const { voice } = this;
    if (voice) AudioSource.sounding--;
    this.voice = null;
    return voice;
  }
}
