/*
 * Keeps music and effects apart: one looping track goes to a music player, short clips go to a
 * pool of effect sources, and both get their sources from this component's node. The players
 * request a step when they have work, and the next late update runs the steps of both. Music is
 * loaded here before it is handed over, while effects are loaded by their player. After `close` no
 * step runs any more.
 */
import type { AudioClip } from '#engine/audio/audioClip';
import { AudioSource } from '#engine/audio/audioSource';
import { nameClass } from '../base/classNames';
import { SingletonComponent } from '../base/SingletonComponent';
import { EffectPlayer } from './EffectPlayer';
import { MusicPlayer } from './MusicPlayer';

export const AudioType = { MUSIC: 0, SOUND: 1 } as const;
export type AudioType = (typeof AudioType)[keyof typeof AudioType];

export interface AudioConfig {
  readonly id: number | string;
  readonly uuid?: string;
  readonly path?: string;
}

/** Plays music and sound effects. */
export class AudioManager extends SingletonComponent<AudioManager>('AudioManager') {
  /**
   * Fields are initialized in order, so the two callbacks must stand above the players that
   * receive them.
   */
  private readonly makeSource = (): AudioSource => this.node.addComponent(AudioSource);
  private readonly requestStep = (): void => {
    this.isStepRequested = true;
  };
  private readonly music = new MusicPlayer(this.makeSource, this.requestStep);
  private readonly effects = new EffectPlayer({
    logger: this.logger,
    // One channel is left for the music.
    maxSources: AudioSource.maxAudioChannel - 1,
    makeSource: this.makeSource,
    requestStep: this.requestStep,
  });
  private configs = new Map<AudioConfig['id'], AudioConfig>();
  /**
   * Number of the latest music request or stop. A load with a lower number comes too late and is
   * dropped.
   */
  private lastMusicRequest = 0;
  private isStepRequested = true;
  private isClosed = false;

  get musicOn(): boolean {
    return this.music.on;
  }
  set musicOn(on: boolean) {
    this.music.on = on;
  }
  get soundOn(): boolean {
    return this.effects.on;
  }
  set soundOn(on: boolean) {
    this.effects.on = on;
  }
  get musicVolume(): number {
    return this.music.volume;
  }
  set musicVolume(volume: number) {
    this.music.volume = volume;
  }
  get soundVolume(): number {
    return this.effects.volume;
  }
  set soundVolume(volume: number) {
    this.effects.volume = volume;
  }

  // Statistics for debugging.
  get audioSourcesCount(): number {
    return this.sources.length;
  }
  /** Number of idle sources. */
  get canUseAudioSourcesCount(): number {
    return this.sources.filter(source => !source.playing).length;
  }
  private get sources(): AudioSource[] {
    return this.node.getComponents(AudioSource);
  }

  override onLoad(): void {
    this.logger.info('AudioSource.maxAudioChannel', AudioSource.maxAudioChannel);
  }
  override lateUpdate(): void {
    if (!this.isStepRequested || this.isClosed) return;
    // Cleared before the steps, so that a request made during them leads to another step in the
    // next frame.
    this.isStepRequested = false;
    this.music.step();
    this.effects.step();
  }
  override onDestroy(): void {
    this.close();
    super.onDestroy();
  }
  /** Stops all sound permanently, when the game restarts or ends. */
  close(): void {
    this.isClosed = true;
    this.soundOn = false;
    this.musicOn = false;
    this.effects.close();
    this.music.stop();
  }

  /** Plays an effect. Returns its handle for `stopSound`, or 0 if sound effects are off. */
  playSoundWithPath(path: string): number {
    return this.soundOn ? this.effects.play({ path }) : 0;
  }
  playSoundWithUUID(uuid: string): number {
    return this.soundOn ? this.effects.play({ uuid }) : 0;
  }
  /**
   * Takes effect in the next late update. A handle whose source has since been given a newer
   * effect stops nothing.
   */
  stopSound(handle: number): void {
    this.effects.stop(handle);
  }

  /**
   * The promise resolves once loading has ended, which may be long before the track is heard, for
   * example while music is off.
   */
  playMusicWithPath(path: string): Promise<void> {
    return this.changeMusic(this.loadAssetByPath<AudioClip>(path));
  }
  playMusicWithUUID(uuid: string): Promise<void> {
    return this.changeMusic(this.loadAssetByUUID<AudioClip>(uuid));
  }
  /** Stops the music until another track is played. */
  stopMusic(): void {
    // Outdates a load in progress: if request 3 is loading, the counter becomes 4 and its clip is
    // ignored.
    this.lastMusicRequest++;
    this.music.stop();
  }
  private async changeMusic(load: Promise<AudioClip>): Promise<void> {
    const request = ++this.lastMusicRequest;
    // Callers such as `play` don't wait for the promise, so a failure is logged here instead of
    // rejecting.
    try {
      const clip = await load;
      // If another track was requested meanwhile, this one is ignored.
      if (request === this.lastMusicRequest) this.music.change(clip);
    } catch (error) {
      this.logger.error('no music:', error);
    }
  }

  setAudioConfigs(list: readonly AudioConfig[]): void {
    // If an id occurs twice, the later entry wins. The number 1 and the string '1' are different
    // ids.
    this.configs = new Map(list.map(config => [config.id, config]));
  }
  /** Plays the sound or music with this id in the audio configuration. */
  play(id: AudioConfig['id'], type: AudioType = AudioType.SOUND): void {
    const config = this.configs.get(id);
    this.logger.assert(config, 'audioConfig is null');
    if (!config) return;
    const isMusic = type === AudioType.MUSIC;
    if (config.uuid) isMusic ? this.playMusicWithUUID(config.uuid) : this.playSoundWithUUID(config.uuid);
    else if (config.path) isMusic ? this.playMusicWithPath(config.path) : this.playSoundWithPath(config.path);
    else this.logger.warn('audioConfig is null');
  }
  /**
   * Loads one asset after another, and a failed load ends the loop and rejects. The loaded assets
   * stay referenced until the node is destroyed.
   */
  async preloadAll(): Promise<void> {
    for (const { uuid, path } of this.configs.values()) {
      if (uuid) await this.loadAssetByUUID(uuid);
      else if (path) await this.loadAssetByPath(path);
    }
  }
}
nameClass('pn.AudioManager', AudioManager);
