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

/** Paths whose file was looked for in vain: they are reported once, and not loaded again. */
const lost = new Set<string>();
/** Half a second in which nothing moves. */
const nothing = parseRecord('1e');

/**
 * A clip animation that plays records by their names when it has no clips of its own, or when its first clip is a record's file.
 * Otherwise it is an ordinary one.
 */
export class AnimationEx extends ClipAnimation {
  currRecord: AnimRecord | null = null;
  /** What was last asked for; it may still be loading. */
  currName: string | null = null;
  isPaused = false;
  speed: number | null = null;
  private mode: 'records' | 'clips' | null = null;
  private readonly recordMap = new Map<string, AnimRecord>();
  /** The nodes as the prefab made them. */
  private originalList: { target: RecordTarget; values: readonly number[] }[] = [];
  private readonly held: RecordSprites[] = [];
  /** Seconds for which the section from "Loop" to "LoopEnd" repeats. */
  private loopDuration = 0;
  private loopTimer = 0;
  private loopIndex = 0;
  private loopEndIndex = -1;

  /** True when it plays records. Decided at the first use, since pooled nodes are used before they have ever been in the scene. */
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

  /** Plays a record. One that isn't loaded yet begins when it is, unless something else was asked for meanwhile. */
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
  /** True for everything while it plays records: a unit listens to all that any of them might tell. */
  override hasEvent(name: string): boolean {
    return this.isRecordMode || name in UnitAnimationEvent || super.hasEvent(name);
  }
  override isPlaying(name?: string): boolean {
    if (!this.isRecordMode) return super.isPlaying(name);
    return this.currName !== null && (name === undefined || name === this.currName);
  }

  /** Loads the clips' pictures, and holds them until `reset(true)`. */
  preload(names: readonly string[], folder?: string, defer = false): Promise<boolean> {
    return PreloadAnimSpriteList(names, folder, defer, this.held);
  }

  /** Makes it fit for its next user: the nodes as they were, no listeners, no speed. */
  reset(releasePreload = false): void {
    this.stop();
    if (this.isRecordMode) {
      if (this.node.isValid) this.restore();
      this.events.clear();
      this.speed = this.currRecord = null;
      this.recordMap.clear();
    }
    if (releasePreload) for (const sprites of this.held.splice(0)) sprites.giveBack();
  }

  /** Sets the speed of what is playing, and of all that is played later. */
  setSpeed(rate: number): void {
    this.speed = rate;
    this.applySpeed();
  }

  /** Repeats the section from "Loop" to "LoopEnd" of what is playing now, for so many seconds of map time. */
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
    const clip = lost.has(path) ? null : await loadRecordFile(path, name);
    if (!this.stillWants(name)) return;
    if (clip) this.playRecord(name, clip.wrapMode);
    else this.giveUp(name);
  }
  private async playWhenLoaded(name: string, wrapMode?: number): Promise<void> {
    const isLoaded = await spritesOf(name).load();
    if (!this.stillWants(name)) return;
    if (isLoaded) this.playRecord(name, wrapMode);
    else this.giveUp(name);
  }
  private stillWants(name: string): boolean {
    return this.isValid && this.currName === name && !(this.currRecord?.name === name && this.currRecord.index >= 0);
  }
  /** Plays half a second of nothing in place of what can't be played: a fighter would otherwise wait for ever for the end of his blow. */
  private giveUp(name: string): void {
    this.run(new AnimRecord(name, this, nothing.wrapMode, undefined, nothing));
  }

  private takeSnapshot(): void {
    this.originalList = nodesOf(this.node).map(node => {
      const target = new RecordTarget(node);
      return { target, values: target.snapshot() };
    });
  }
  /** Puts back what the current record has changed. */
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
  if (!lost.has(path)) logger.warn('Animation:playRecord load record error', file);
  lost.add(path);
  return null;
}
