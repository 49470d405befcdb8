import type { Component, ComponentType } from '../component';
import { Node } from '../node';
import { isColour, mixColours } from './channel';
import { type EasingName, easings } from './easing';

/**
 * A key of a track. Numbers and colours are interpolated towards the next key by that key's easing. Other values hold until the next key.
 */
export type TrackKey<V = unknown> = readonly [time: number, value: V, easing?: EasingName];

/** How one property of a node, or of a component on it, changes over time. */
export interface Track {
  /** The path to the node: names from the animated node down, joined with slashes. Empty is the node itself. */
  readonly node: string;
  readonly component?: ComponentType;
  readonly property: string;
  readonly keys: readonly TrackKey[];
}

type NodeProperty =
  'x' | 'y' | 'scale' | 'scaleX' | 'scaleY' | 'angle' | 'opacity' | 'width' | 'height' | 'anchorX' | 'anchorY' | 'active' | 'visible';

/** `track('Title', 'opacity', [0, 0], [0.2, 255, 'sineOut'])` */
export function track<K extends NodeProperty>(node: string, property: K, ...keys: TrackKey<Node[K]>[]): Track {
  return { node, property, keys };
}
/** `trackOf(Sprite, 'Bar', 'fillRange', [0, 0], [1, 1])` */
export function trackOf<C extends Component, K extends keyof C & string>(
  component: ComponentType<C>,
  node: string,
  property: K,
  ...keys: TrackKey<C[K]>[]
): Track {
  return { node, component, property, keys };
}

export const isTrack = (data: unknown): data is Track =>
  typeof data === 'object' && data !== null && 'property' in data && 'keys' in data && Array.isArray(data.keys) && data.keys.length > 0;

export const lengthOf = (tracks: readonly unknown[]): number =>
  tracks.reduce<number>((longest, t) => (isTrack(t) ? Math.max(longest, t.keys[t.keys.length - 1][0]) : longest), 0);

/** A track, bound to the object whose property it drives. */
export class BoundTrack {
  readonly track: Track;
  private readonly target: Record<string, unknown>;
  private readonly colour: boolean;
  private at = 0;

  constructor(track: Track, target: object) {
    this.track = track;
    this.target = target as Record<string, unknown>;
    this.colour = isColour(track.property);
  }

  get value(): unknown {
    return this.target[this.track.property];
  }
  set value(value: unknown) {
    const { target } = this;
    const { property } = this.track;
    if (target.isValid === false) return;
    if (property === 'anchorX' && target instanceof Node) target.setAnchor(value as number, target.anchorY);
    else if (property === 'anchorY' && target instanceof Node) target.setAnchor(target.anchorX, value as number);
    else target[property] = value;
  }

  pose(time: number): void {
    const { keys } = this.track;
    if (time < keys[this.at][0]) this.at = 0;
    while (this.at + 1 < keys.length && keys[this.at + 1][0] <= time) this.at++;
    const [since, from] = keys[this.at];
    const next = keys[this.at + 1];
    if (!next || time <= since || typeof from !== 'number' || typeof next[1] !== 'number') {
      this.value = from;
      return;
    }
    const ratio = easings[next[2] ?? 'linear']((time - since) / (next[0] - since));
    this.value = this.colour ? mixColours(from, next[1], ratio) : from + (next[1] - from) * ratio;
  }
}

/** Binds tracks to the nodes below `root`. Tracks whose node or component is missing are left out, as is data that is no track. */
export function bindTracks(root: Node, tracks: readonly unknown[]): BoundTrack[] {
  const bound: BoundTrack[] = [];
  for (const data of tracks) {
    if (!isTrack(data)) continue;
    const node = data.node ? root.find(data.node) : root;
    const target = data.component ? node?.getComponent(data.component) : node;
    if (target) bound.push(new BoundTrack(data, target));
  }
  return bound;
}
