import type { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { ResModule, resMgr } from '#framework/content/resMgr';
import { Logger } from '#framework/log/Logger';
import { mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import { AnimRecord } from './AnimRecord';
import { nodesOf, RecordTarget } from './RecordTarget';
import { framesOf, PreloadAnimSpriteList, type RecordSprites, spritesOf } from './recordSprites';
import { AnimEventList, AnimRecordList } from './recordTables';
import { parseRecord } from './recordText';
import { recordFolder, UnitAnimationEvent } from './vocabulary';

const logger = new Logger('Animation');

/** Paths of missing record files, so that each is reported and requested only once. */
const missingPaths = new Set<string>();
/** An empty record that lasts half a second. */
const emptyRecord = parseRecord('1e');

/** Plays records by name if it has no clips, or if its first clip is a record file. Otherwise behaves like `ClipAnimation`. */
export class AnimationEx extends ClipAnimation {
  currRecord: AnimRecord | null = null;
  /** Name of the requested record, which may still be loading. */
  currName: string | null = null;
  isPaused = false;
  speed: number | null = null;
  private mode: 'records' | 'clips' | null = null;
  private readonly recordMap = new Map<string, AnimRecord>();
  /** The values that the nodes had in the prefab. */
  private originalList: { target: RecordTarget; values: readonly number[] }[] = [];
  private readonly held: RecordSprites[] = [];
  /** Seconds for which the section from "Loop" to "LoopEnd" repeats. */
  private loopDuration = 0;
  private loopTimer = 0;
  /** First frame of the repeating section. */
  private loopIndex = 0;
  /** Last frame of the repeating section; −1 until it is reached. */
  private loopEndIndex = -1;

  /** True if this animation plays records. Decided at the first use, since pooled nodes may be used before `onLoad`. */
  get isRecordMode(): boolean {
    if (!this.mode) {
      for (const clip of this.clips) clip.onLoaded();
      this.mode = this.clips.length === 0 || AnimRecordList.has(this.clips[0].name) ? 'records' : 'clips';
      if (this.mode === 'records') this.takeSnapshot();
    }
    return this.mode === 'records';
  }

  override onLoad(): void {
    if (!this.isRecordMode) super.onLoad();
  }
  override start(): void {
    if (!this.isRecordMode) super.start();
    else if (this.playOnLoad && !this.currName) this.play();
  }
  override onDestroy(): void {
    if (this.isRecordMode) this.reset(true);
  }

  override play(name?: string): void {
    if (!this.isRecordMode) {
      super.play(name);
      this.applySpeed();
      return;
    }
    this.stop();
    this.playRecord(name ?? (this.defaultClip ?? this.clips[0])?.name ?? this.node.name);
  }

  /** Plays a record, and loads it first where necessary. It doesn't start if another record is requested while it loads. */
  playRecord(path: string, wrapMode?: number, skipLoading = false): void {
    const name = (this.currName = path.includes('/') ? path.slice(path.lastIndexOf('/') + 1) : path);
    const player = this.recordMap.get(name);
    if (player) this.run(player);
    else if (!AnimRecordList.has(name)) void this.playFile(path, name);
    else if (!skipLoading && spritesOf(name).isMissing) void this.playWhenLoaded(name, wrapMode);
    else this.run(this.makePlayer(name, wrapMode));
  }

  override stop(): void {
    super.stop();
    this.currRecord?.stop();
    this.currName = null;
    this.loopDuration = 0;
    this.stopLoopTimer();
  }
  override pause(): void {
    super.pause();
    this.isPaused = true;
    this.currRecord?.pause();
  }
  override resume(): void {
    super.resume();
    this.isPaused = false;
    this.currRecord?.resume();
  }
  /** In record mode, true for every name: any record may emit any event. */
  override hasEvent(name: string): boolean {
    return this.isRecordMode || name in UnitAnimationEvent || super.hasEvent(name);
  }
  override isPlaying(name?: string): boolean {
    if (!this.isRecordMode) return super.isPlaying(name);
    return this.currName !== null && (name === undefined || name === this.currName);
  }

  /** Loads the pictures of the clips and keeps them in memory until `reset(true)`. */
  preload(names: readonly string[], folder?: string, defer = false): Promise<boolean> {
    return PreloadAnimSpriteList(names, folder, defer, this.held);
  }

  /**
   * Prepares a pooled animation for its next user: restores the nodes and removes listeners and speed. Optionally releases preloaded
   * pictures.
   */
  reset(releasePreload = false): void {
    this.stop();
    if (this.isRecordMode) {
      if (this.node.isValid) this.restore();
      this.events.clear();
      this.speed = this.currRecord = null;
      this.recordMap.clear();
    }
    if (releasePreload) for (const sprites of this.held.splice(0)) sprites.release();
  }

  /** Sets the speed of the current animation and of all later ones. */
  setSpeed(rate: number): void {
    this.speed = rate;
    this.applySpeed();
  }

  /** Repeats the current animation's section from "Loop" to "LoopEnd" for `seconds` of map time. */
  setLoopTime(seconds: number): void {
    this.on(UnitAnimationEvent.Loop, this.onLoop, this);
    this.on(UnitAnimationEvent.LoopEnd, this.onLoopEnd, this);
    this.loopDuration = seconds;
  }

  private onLoop(): void {
    if (!this.loopDuration || !this.currRecord) return;
    this.loopIndex = this.currRecord.index;
    this.loopEndIndex = -1;
    this.stopLoopTimer();
    this.loopTimer = mapDelayCall(this.leaveLoop, this.loopDuration);
  }
  private onLoopEnd(): void {
    if (!this.loopDuration || !this.currRecord) return;
    this.loopEndIndex = this.currRecord.index;
    this.currRecord.gotoFrame(this.loopIndex);
  }
  private readonly leaveLoop = (): void => {
    this.loopTimer = 0;
    const record = this.currRecord;
    if (!record || record.index < this.loopIndex) return;
    this.loopDuration = 0;
    if (record.index < this.loopEndIndex) record.gotoFrame(this.loopEndIndex);
  };
  private stopLoopTimer(): void {
    if (this.loopTimer) stopMapTimer(this.loopTimer);
    this.loopTimer = 0;
  }

  private applySpeed(): void {
    const playing = this.currRecord ?? this.current;
    if (playing && this.speed !== null) playing.speed = this.speed;
  }

  private makePlayer(name: string, wrapMode?: number): AnimRecord {
    const stored = AnimRecordList.get(name)!;
    const record = typeof stored === 'string' ? parseRecord(stored) : stored;
    AnimRecordList.set(name, record);
    const player = new AnimRecord(name, this, wrapMode ?? record.wrapMode, framesOf(name), record, AnimEventList.get(name));
    this.recordMap.set(name, player);
    return player;
  }

  private run(player: AnimRecord): void {
    if (player !== this.currRecord) {
      this.currRecord?.stop();
      this.restore();
      this.currRecord = player;
    }
    player.play();
    if (this.speed) player.speed = this.speed;
    if (this.isPaused) player.pause();
  }

  private async playFile(path: string, name: string): Promise<void> {
    const clip = missingPaths.has(path) ? null : await loadRecordFile(path, name);
    if (!this.isStillRequested(name)) return;
    if (clip) this.playRecord(name, clip.wrapMode);
    else this.playEmptyRecord(name);
  }
  private async playWhenLoaded(name: string, wrapMode?: number): Promise<void> {
    const isLoaded = await spritesOf(name).load();
    if (!this.isStillRequested(name)) return;
    if (isLoaded) this.playRecord(name, wrapMode);
    else this.playEmptyRecord(name);
  }
  private isStillRequested(name: string): boolean {
    return this.isValid && this.currName === name && !(this.currRecord?.name === name && this.currRecord.index >= 0);
  }
  /** Plays an empty record in place of one that can't be loaded. Without an end event, a fighter would never finish its attack. */
  private playEmptyRecord(name: string): void {
    this.run(new AnimRecord(name, this, emptyRecord.wrapMode, undefined, emptyRecord));
  }

  private takeSnapshot(): void {
    this.originalList = nodesOf(this.node).map(node => {
      const target = new RecordTarget(node);
      return { target, values: target.snapshot() };
    });
  }
  /** Restores the node values that the current record has changed. */
  private restore(): void {
    const start = this.currRecord?.recordData.frames[0];
    if (!start) return;
    for (let i = 0; i < start.length; i += 3) {
      const original = this.originalList[start[i]];
      original?.target.set(start[i + 1], original.values[start[i + 1]]);
    }
  }
}

async function loadRecordFile(path: string, name: string): Promise<Clip | null> {
  const file = `${recordFolder}${path}.record`;
  const clip = await resMgr.loadAssetByPath<Clip>(file, ResModule.AnimRes).catch(() => null);
  if (clip && AnimRecordList.has(name)) return clip;
  if (!missingPaths.has(path)) logger.warn('Animation:playRecord load record error', file);
  missingPaths.add(path);
  return null;
}
