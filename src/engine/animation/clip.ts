import { Asset } from '../assets/asset';
import { lengthOf } from './track';

export const WrapMode = { Once: 1, Loop: 2 } as const;

export interface ClipEvent {
  /** Seconds from the clip's beginning. */
  readonly time: number;
  readonly func: string;
  readonly params?: readonly (number | string)[];
}

export interface ClipData {
  readonly name?: string;
  /** Seconds; by default up to the last key or event. */
  readonly duration?: number;
  /** A value of `WrapMode`. */
  readonly wrapMode?: number;
  readonly speed?: number;
  /** Frames per second at which the clip is to be sampled. */
  readonly sample?: number;
  readonly events?: readonly ClipEvent[];
  /** Tracks to play. Entries that aren't a `Track` are data for the code that loads the clip. */
  readonly tracks?: readonly unknown[];
}

type ClipHook = (clip: Clip) => void;
const hooks: ClipHook[] = [];

/** A clip of tracks and events. Some clips only carry data for the code that loads them. */
export class Clip extends Asset {
  duration: number;
  wrapMode: number;
  speed: number;
  sample: number;
  events: readonly ClipEvent[];
  tracks: readonly unknown[];
  private announced = false;

  constructor(data: ClipData, id = '') {
    super(id);
    this.name = data.name ?? this.name;
    this.events = [...(data.events ?? [])].sort((a, b) => a.time - b.time);
    this.tracks = data.tracks ?? [];
    this.duration = data.duration ?? Math.max(lengthOf(this.tracks), this.events.at(-1)?.time ?? 0);
    this.wrapMode = data.wrapMode ?? WrapMode.Once;
    this.speed = data.speed ?? 1;
    this.sample = data.sample ?? 60;
  }

  /** Registers a hook that is called once per clip, when a bundle or an animation takes the clip in. */
  static onLoaded(hook: ClipHook): void {
    hooks.push(hook);
  }
  override onLoaded(): void {
    if (this.announced) return;
    this.announced = true;
    for (const hook of hooks) hook(this);
  }
}
