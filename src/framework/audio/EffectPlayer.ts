import type { AudioClip } from '#engine/audio/audioClip';
import type { AudioSource } from '#engine/audio/audioSource';
import type { Logger } from '../log/Logger';
import { findService } from '../services';

export interface SoundRequest {
  readonly path?: string;
  readonly uuid?: string;
}
interface WaitingRequest extends SoundRequest {
  readonly handle: number;
  /** Unix time of the request, in milliseconds. */
  readonly time: number;
}

interface Host {
  readonly logger: Logger;
  /** How many effects can play at the same time. */
  readonly maxSources: number;
  makeSource(): AudioSource;
  /** Requests a call of `step` in the next late update. */
  requestStep(): void;
}

/** Milliseconds that a sound may wait for another one to load. Without a limit, all that wait for a slow file would start at once. */
const maxDelay = 1000;

let lastHandle = 0;

/**
 * Plays short clips on pooled audio sources. Requests are collected and started once a frame. If no source is free, the clip is dropped.
 */
export class EffectPlayer {
  private readonly host: Host;
  private readonly sources: AudioSource[] = [];
  private readonly clips = new Map<string, AudioClip>();
  /** Handle of the sound that each source played last. */
  private readonly handles = new Map<AudioSource, number>();
  private readonly handlesToStop = new Set<number>();
  private waiting: WaitingRequest[] = [];
  private nextSourceIndex = 0;
  private isStarting = false;
  private isClosed = false;
  private isOn = true;
  private loudness = 1;

  constructor(host: Host) {
    this.host = host;
  }

  get on(): boolean {
    return this.isOn;
  }
  /** Switches effects on or off. Sounds that are playing stop, and don't resume when effects are switched on again. */
  set on(on: boolean) {
    this.isOn = on;
    if (!on) for (const source of this.sources) source.pause();
  }
  get volume(): number {
    return this.loudness;
  }
  set volume(volume: number) {
    this.loudness = volume;
    for (const source of this.sources) source.volume = volume;
  }

  /** Plays an effect. Returns its handle for `stop`. */
  play(request: SoundRequest): number {
    const handle = ++lastHandle;
    this.waiting.push({ ...request, handle, time: Date.now() });
    this.host.requestStep();
    return handle;
  }
  stop(handle: number): void {
    this.handlesToStop.add(handle);
    this.host.requestStep();
  }

  step(): void {
    if (this.waiting.length && !this.isStarting) this.startWaiting();
    if (this.handlesToStop.size) this.stopSources();
  }

  close(): void {
    this.isClosed = true;
    for (const source of this.sources) silence(source);
  }

  private async startWaiting(): Promise<void> {
    const requests = this.waiting;
    this.waiting = [];
    this.isStarting = true;
    const free = this.findIdleSources(requests.length);
    for (const request of requests) {
      if (Date.now() - request.time > maxDelay) continue;
      // Awaits only clips that aren't loaded, so that loaded ones start in this frame.
      const clip = this.clips.get(request.uuid ?? request.path ?? '') ?? (await this.load(request));
      if (this.isClosed) return;
      // The effects may have been switched off while the clip loaded.
      if (!clip || !this.isOn) continue;
      const source = free.pop();
      if (!source) break;
      this.start(source, clip, request.handle);
    }
    this.isStarting = false;
    if (this.waiting.length) this.host.requestStep();
  }

  private start(source: AudioSource, clip: AudioClip, handle: number): void {
    this.handles.set(source, handle);
    // A paused source would resume in the middle of its clip.
    source.stop();
    source.clip = clip;
    source.loop = false;
    source.volume = this.loudness;
    source.play();
  }

  private async load({ uuid, path }: SoundRequest): Promise<AudioClip | null> {
    const { logger } = this.host;
    if (!uuid && !path) {
      logger.error('AudioManager._getAudioSourcesGenerator: audioParam.uuid and audioParam.path is null');
      return null;
    }
    // The player may tap the first screen before this service is loaded.
    const ResManager = findService('ResManager');
    if (!ResManager) return null;
    try {
      const clip = await (uuid ? ResManager.loadAssetByUUID<AudioClip>(uuid) : ResManager.loadAssetByPath<AudioClip>(path!));
      if (clip) this.clips.set((uuid ?? path)!, clip.addRef());
      return clip;
    } catch (error) {
      logger.error('AudioManager._getAudioSourcesGenerator: audioClip is null', uuid ?? path, error);
      return null;
    }
  }

  private findIdleSources(count: number): AudioSource[] {
    const { sources, host } = this;
    const found: AudioSource[] = [];
    for (let checked = 0; checked < sources.length && found.length < count; checked++) {
      const source = sources[this.nextSourceIndex++ % sources.length];
      if (!source.playing) found.push(source);
    }
    while (found.length < count && sources.length < host.maxSources) {
      const source = host.makeSource();
      sources.push(source);
      found.push(source);
      this.nextSourceIndex = 0;
    }
    return found;
  }

  private stopSources(): void {
    for (const source of this.sources) {
      if (source.playing && this.handlesToStop.has(this.handles.get(source) ?? 0)) silence(source);
    }
    this.handlesToStop.clear();
  }
}

function silence(source: AudioSource): void {
  source.stop();
  source.clip = null;
}
