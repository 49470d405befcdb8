import type { Listener } from '../emitter';
import { Mover, NamedEvents, reportMissing, standInSeconds } from './mover';
import { type Skeleton, type SkeletonAnimation, type SkeletonEvent, secondsOf } from './skeleton';
import { type BoundTrack, bindTracks } from './track';

/** Seconds by which `emittedUntil` starts before a pass, so that an event at time 0 is still emitted. */
const justBefore = 1e-6;

/** One animation on one track of a player. */
export class TrackEntry {
  readonly track: number;
  readonly name: string;
  readonly animation: SkeletonAnimation;
  /** The length of one pass in seconds. */
  readonly length: number;
  loop: boolean;
  timeScale = 1;
  /** Seconds since the entry began, over all passes. Write to it to jump. */
  trackTime = 0;
  /** The entry that plays when this one has ended its pass. */
  next: TrackEntry | null = null;
  isComplete = false;
  /** @internal The `trackTime` at which the current pass began. */
  passStart = 0;
  /** @internal The `trackTime` up to which events were emitted. */
  emittedUntil = -justBefore;
  /** @internal */
  bones: BoundTrack[] = [];

  constructor(track: number, name: string, animation: SkeletonAnimation, loop: boolean) {
    this.track = track;
    this.name = name;
    this.animation = animation;
    this.length = secondsOf(animation);
    this.loop = loop;
  }
  /** Seconds since the current pass began. */
  get animationTime(): number {
    return this.isComplete && !this.loop ? this.length : this.trackTime - this.passStart;
  }
}

/** Plays the animations of a skeleton on the nodes below it. */
export class SkeletonPlayer extends Mover {
  /** The name of an animation to play at load; empty for none. */
  animation = '';
  loop = true;
  timeScale = 1;
  /** Called each time an animation reaches its end. The callback may be replaced or removed at any time, even by itself. */
  onComplete: ((entry: TrackEntry) => void) | null = null;
  /** Called at every event of the animations. */
  onEvent: ((entry: TrackEntry, event: SkeletonEvent) => void) | null = null;
  /** Events for `onEvent` that the stand-in for a missing animation emits. Without them a boss would never hit. */
  standInEvents: readonly Omit<SkeletonEvent, 'time'>[] = [];
  private data: Skeleton | null = null;
  private readonly entries: (TrackEntry | null)[] = [];
  private readonly events = new NamedEvents();
  /** The animated properties' values from before the first animation. */
  private readonly restValues = new Map<string, unknown>();

  get skeleton(): Skeleton | null {
    return this.data;
  }
  /** Changes the skeleton. Ends the current animation without calling `onComplete`. */
  set skeleton(skeleton: Skeleton | null) {
    if (skeleton === this.data) return;
    if (this.entries.length) this.clearTracks();
    this.data = skeleton;
    if (this.hasStarted && this.animation) this.setAnimation(0, this.animation, this.loop);
  }

  override start(): void {
    if (this.animation && !this.entries[0]) this.setAnimation(0, this.animation, this.loop);
  }

  /** Plays an animation at once. It replaces the track's current animation and its queue. */
  setAnimation(track: number, name: string, loop = false): TrackEntry {
    const entry = this.entryOf(track, name, loop);
    this.startEntry(entry);
    return entry;
  }
  /** Adds an animation to the end of the track's queue. */
  addAnimation(track: number, name: string, loop = false): TrackEntry {
    let last = this.entries[track];
    if (!last || hasEnded(last)) return this.setAnimation(track, name, loop);
    while (last.next) last = last.next;
    last.next = this.entryOf(track, name, loop);
    return last.next;
  }
  getCurrent(track: number): TrackEntry | null {
    return this.entries[track] ?? null;
  }
  /** Ends all animations and puts the bones back to where they were before the first one. */
  clearTracks(): void {
    for (const entry of this.entries) if (entry) this.putBack(entry);
    this.entries.length = 0;
    this.moving = false;
  }

  private has(animation: string): boolean {
    return !!this.data && Object.hasOwn(this.data.animations, animation);
  }
  /** Whether any animation of the skeleton emits the event. */
  hasEvent(name: string): boolean {
    return Object.values(this.data?.animations ?? {}).some(({ events }) => events?.some(event => event.name === name));
  }

  /** Listens to a named event of the animations. The listener gets the event and its entry. */
  on(name: string, callback: Listener, target?: unknown): void {
    this.events.on(name, callback, target);
  }
  once(name: string, callback: Listener, target?: unknown): void {
    this.events.once(name, callback, target);
  }
  off(name: string, callback?: Listener, target?: unknown): void {
    this.events.off(name, callback, target);
  }

  override move(dt: number): void {
    for (let track = 0; track < this.entries.length; track++) {
      const entry = this.entries[track];
      if (!entry || hasEnded(entry)) continue;
      entry.trackTime += dt * this.timeScale * entry.timeScale;
      this.advance(entry);
    }
    this.moving = !this.entries.every(hasEnded);
  }

  private advance(entry: TrackEntry): void {
    if (entry.trackTime < entry.emittedUntil) this.jumpBack(entry);
    while (this.emitEvents(entry)) {
      const end = entry.passStart + entry.length;
      if (entry.trackTime < end - 1e-9) {
        this.pose(entry);
        return;
      }
      if (!entry.loop && !entry.next && this.has(entry.name)) this.events.checkAwaited(this, entry.name);
      entry.isComplete = true;
      if (entry.loop) {
        entry.passStart = end;
        entry.emittedUntil = end - justBefore;
      } else this.pose(entry);
      this.onComplete?.(entry);
      if (this.entries[entry.track] !== entry) return;
      if (entry.next) {
        entry.next.trackTime = Math.max(0, entry.trackTime - end);
        entry = entry.next;
        this.startEntry(entry);
      } else if (!entry.loop) return;
      // A listener has hidden or destroyed the node. The rest plays when the node is shown again.
      if (!this.isRunning) return;
    }
  }

  private pose(entry: TrackEntry): void {
    for (const bone of entry.bones) bone.pose(entry.animationTime);
  }

  /** False if a listener has replaced the entry, or hidden or destroyed the node. */
  private isCurrent(entry: TrackEntry): boolean {
    return this.entries[entry.track] === entry && this.isRunning;
  }

  private emitEvents(entry: TrackEntry): boolean {
    const { events = [] } = entry.animation;
    const to = Math.min(entry.trackTime, entry.passStart + entry.length);
    for (const event of events) {
      const at = entry.passStart + event.time;
      if (at > to + 1e-9 || at <= entry.emittedUntil + 1e-9) continue;
      const { trackTime } = entry;
      this.onEvent?.(entry, event);
      this.events.emit(event.name, event, entry);
      if (!this.isCurrent(entry)) {
        entry.emittedUntil = at;
        return false;
      }
      if (entry.trackTime < trackTime) {
        this.jumpBack(entry);
        return true;
      }
    }
    entry.emittedUntil = to;
    return true;
  }

  /** Handles a jump back in time. Events after the new position are emitted again. */
  private jumpBack(entry: TrackEntry): void {
    entry.trackTime = Math.max(0, entry.trackTime);
    entry.emittedUntil = entry.trackTime;
    entry.passStart = Math.min(entry.passStart, Math.floor(entry.trackTime / entry.length) * entry.length);
  }

  private startEntry(entry: TrackEntry): void {
    const previous = this.entries[entry.track];
    if (previous) this.putBack(previous);
    entry.bones = bindTracks(this.node, entry.animation.tracks ?? []);
    for (const bone of entry.bones) {
      const key = keyOf(bone);
      if (!this.restValues.has(key)) this.restValues.set(key, bone.value);
    }
    this.entries[entry.track] = entry;
    this.pose(entry);
    this.moving = true;
  }
  private putBack(entry: TrackEntry): void {
    for (const bone of entry.bones) bone.value = this.restValues.get(keyOf(bone));
  }

  private entryOf(track: number, name: string, loop: boolean): TrackEntry {
    if (this.has(name)) return new TrackEntry(track, name, this.data!.animations[name], loop);
    reportMissing(`the animation "${name}" of the skeleton "${this.data?.id ?? this.node.name}"`);
    const player = this;
    let entry: TrackEntry | undefined;
    const standIn: SkeletonAnimation = {
      duration: standInSeconds,
      // A getter, since many callers subscribe only after `setAnimation`.
      get events() {
        // A looped stand-in emits them only in its first pass.
        if (entry?.isComplete) return [];
        const awaited = player.events.awaited.filter(event => !player.standInEvents.some(own => own.name === event));
        const events = [...player.standInEvents, ...awaited.map(event => ({ name: event }))];
        // Some listeners take the first event, whatever its name.
        return (events.length ? events : [{ name: '' }]).map(event => ({ ...event, time: standInSeconds }));
      },
    };
    entry = new TrackEntry(track, name, standIn, loop);
    return entry;
  }
}

const hasEnded = (entry: TrackEntry | null): boolean => !entry || (entry.isComplete && !entry.loop);
const keyOf = ({ track }: BoundTrack): string => `${track.node}.${track.property}`;
