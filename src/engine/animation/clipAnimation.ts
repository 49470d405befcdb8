import type { Listener } from '../emitter';
import type { Node } from '../node';
import { Clip, type ClipEvent, WrapMode } from './clip';
import { Mover, NamedEvents, reportMissing, standInSeconds } from './mover';
import { type BoundTrack, bindTracks } from './track';

export const ClipAnimationEvent = {
  Play: 'play',
  /** The clip was stopped before its end, by code or by another clip. */
  Stop: 'stop',
  /** A clip that isn't looped has ended. Emitted once per play. */
  Finished: 'finished',
  /** The clip has reached its end. A looped clip emits this after every pass. */
  LastFrame: 'last-frame',
} as const;
const ownEvents: readonly string[] = Object.values(ClipAnimationEvent);

function hasClipEvent(clip: Clip | null, name: string): boolean {
  if (clip) for (const { func } of clip.events) if (func === name) return true;
  return false;
}

/** Methods of a component that clip events may call, by event name. Clips can't call any other method. */
export interface ClipEventHandlers {
  readonly clipEvents: Readonly<Record<string, (...params: never[]) => void>>;
}

/** The playback state of one clip. */
export class ClipState {
  readonly clip: Clip;
  speed: number;
  wrapMode: number;
  time = 0;
  isPlaying = false;
  isPaused = false;
  /** The index of the next event to emit. */
  nextEvent = 0;
  /** True for the empty clip that plays in place of a missing one. */
  readonly isStandIn: boolean;
  private tracks: BoundTrack[] = [];

  constructor(clip: Clip, isStandIn = false) {
    this.clip = clip;
    this.isStandIn = isStandIn;
    this.speed = clip.speed;
    this.wrapMode = clip.wrapMode;
  }
  get name(): string {
    return this.clip.name;
  }
  /** The clip's length in seconds at speed 1. */
  get length(): number {
    return this.clip.duration;
  }
  /** Starts at the first frame, and binds the tracks to the nodes as they are now. */
  begin(root: Node): void {
    this.tracks = bindTracks(root, this.clip.tracks);
    this.time = this.nextEvent = 0;
    this.pose();
  }
  pose(): void {
    for (const track of this.tracks) track.pose(this.time);
  }
}

/** Plays clips on its node and the nodes below, one clip at a time. */
export class ClipAnimation extends Mover {
  clips: Clip[] = [];
  defaultClip: Clip | null = null;
  playOnLoad = false;
  private readonly states = new Map<string, ClipState>();
  protected readonly events = new NamedEvents();
  protected current: ClipState | null = null;
  /** Incremented by every play and stop, so that `move` notices when a listener caused one. */
  private revision = 0;

  override onLoad(): void {
    for (const clip of this.clips) clip.onLoaded();
  }
  override start(): void {
    if (this.playOnLoad && this.revision === 0) this.play();
  }
  override onEnable(): void {
    super.onEnable();
    this.resume();
  }
  override onDisable(): void {
    super.onDisable();
    this.pause();
  }

  addClip(clip: Clip): ClipState {
    clip.onLoaded();
    if (!this.clips.includes(clip)) this.clips = [...this.clips.filter(c => c.name !== clip.name), clip];
    return this.getState(clip.name)!;
  }
  getState(name: string): ClipState | null {
    const clip = this.clips.find(c => c.name === name) ?? (this.defaultClip?.name === name ? this.defaultClip : null);
    if (!clip) return this.current?.name === name ? this.current : null;
    let state = this.states.get(name);
    if (state?.clip !== clip) this.states.set(name, (state = new ClipState(clip)));
    return state;
  }
  /** Whether any of the clips emits the event. */
  hasEvent(name: string): boolean {
    if (ownEvents.includes(name) || hasClipEvent(this.defaultClip, name)) return true;
    for (const clip of this.clips) if (hasClipEvent(clip, name)) return true;
    return false;
  }
  isPlaying(name?: string): boolean {
    return this.current !== null && (name === undefined || this.current.name === name);
  }

  /** Stops the current clip and plays the named one, or the default clip. The first frame shows at once. */
  play(name = this.defaultName): void {
    this.cutShort();
    const state = this.getState(name) ?? this.standIn(name);
    this.revision++;
    this.current = state;
    state.isPlaying = true;
    state.isPaused = false;
    state.begin(this.node);
    this.moving = true;
    this.emit(ClipAnimationEvent.Play, state);
  }
  /** Stops the clip. Also removes `once` listeners for its end, so that a later clip doesn't call them. */
  stop(): void {
    if (this.current) this.events.offOnce(ClipAnimationEvent.Finished);
    this.cutShort();
  }
  private cutShort(): void {
    const state = this.current;
    if (!state) return;
    this.end(state);
    this.emit(ClipAnimationEvent.Stop, state);
  }
  pause(): void {
    if (this.current) this.current.isPaused = true;
  }
  resume(): void {
    if (this.current) this.current.isPaused = false;
  }
  /**
   * Stops, and shows the clip's first frame at once, even while the node is being hidden. Otherwise the next opening would flash the last
   * frame.
   */
  rewind(name = this.current?.name ?? this.defaultName): void {
    this.stop();
    this.getState(name)?.begin(this.node);
  }

  /** Subscribes to a `ClipAnimationEvent`, or by name to an event of the clips, which passes its parameters. */
  on(type: string, callback: Listener, target?: unknown): void {
    this.events.on(type, callback, target);
  }
  once(type: string, callback: Listener, target?: unknown): void {
    this.events.once(type, callback, target);
  }
  off(type: string, callback?: Listener, target?: unknown): void {
    this.events.off(type, callback, target);
  }
  offTarget(target: unknown): void {
    this.events.offTarget(target);
  }
  emit(type: string, ...params: unknown[]): void {
    this.events.emit(type, ...(params as [unknown?, unknown?, unknown?, unknown?, unknown?]));
  }

  override move(dt: number): void {
    const state = this.current;
    if (!state || state.isPaused) return;
    const { revision } = this;
    state.time += dt * state.speed;
    while (state.time >= state.length - 1e-9) {
      // Read only now, since many callers subscribe after `play`.
      if (state.isStandIn) state.clip.events = this.awaitedEvents();
      const excess = state.time - state.length;
      state.time = state.length;
      const isLast = state.wrapMode === WrapMode.Once;
      if (isLast) state.pose();
      if (!this.emitUpTo(state, revision)) return;
      if (isLast && !state.isStandIn) this.events.checkAwaited(this, state.name);
      this.emit(ClipAnimationEvent.LastFrame, state);
      if (!this.isUnchanged(state, revision)) return;
      if (isLast) {
        this.end(state);
        this.emit(ClipAnimationEvent.Finished, state);
        return;
      }
      state.nextEvent = 0;
      state.time = Math.max(0, excess);
      if (state.length <= 0) break;
    }
    state.pose();
    this.emitUpTo(state, revision);
  }

  private get defaultName(): string {
    return (this.defaultClip ?? this.clips[0])?.name ?? '';
  }
  private end(state: ClipState): void {
    this.revision++;
    state.isPlaying = false;
    this.current = null;
    this.moving = false;
  }

  /** False when a listener played, stopped or paused something, or hid or destroyed the node. */
  private isUnchanged(state: ClipState, revision: number): boolean {
    return this.revision === revision && !state.isPaused;
  }
  private emitUpTo(state: ClipState, revision: number): boolean {
    const { events } = state.clip;
    while (state.nextEvent < events.length && events[state.nextEvent].time <= state.time + 1e-9) {
      const event = events[state.nextEvent++];
      // Only emitted, since the component methods that the missing clip would have called are unknown.
      if (state.isStandIn) this.emit(event.func);
      else this.emitClipEvent(event);
      if (!this.isUnchanged(state, revision)) return false;
    }
    return true;
  }
  private emitClipEvent({ func, params = [] }: ClipEvent): void {
    this.emit(func, ...params);
    for (const component of [...this.node.components]) {
      const handlers = (component as Partial<ClipEventHandlers>).clipEvents;
      if (handlers && Object.hasOwn(handlers, func)) handlers[func](...(params as never[]));
    }
  }

  private standIn(name: string): ClipState {
    reportMissing(`the clip "${name}" of node "${this.node.name}"`);
    return new ClipState(new Clip({ name, duration: standInSeconds }), true);
  }
  private awaitedEvents(): ClipEvent[] {
    return this.events.awaited.filter(name => !ownEvents.includes(name)).map(func => ({ time: standInSeconds, func }));
  }
}
