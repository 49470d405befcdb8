import { Asset } from '../assets/asset';
import { lengthOf, type Track } from './track';

export interface SkeletonEvent {
  /** Seconds from the animation's beginning. */
  readonly time: number;
  readonly name: string;
  readonly int?: number;
  readonly float?: number;
  readonly string?: string;
}
export interface SkeletonAnimation {
  /** Seconds; by default up to the last key or event. */
  readonly duration?: number;
  /** The tracks of the bones, which are the nodes below the player. */
  readonly tracks?: readonly Track[];
  readonly events?: readonly SkeletonEvent[];
}

/** The animations of one figure, by name. */
export class Skeleton extends Asset {
  readonly animations: Readonly<Record<string, SkeletonAnimation>>;

  constructor(animations: Readonly<Record<string, SkeletonAnimation>>, id = '') {
    super(id);
    this.animations = animations;
  }
}

/** The least length in seconds. An animation without length would complete again and again in the same moment. */
const shortest = 1 / 60;
export function secondsOf({ duration, tracks = [], events = [] }: SkeletonAnimation): number {
  return Math.max(shortest, duration ?? Math.max(lengthOf(tracks), ...events.map(e => e.time)));
}
