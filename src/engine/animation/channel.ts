import { Node } from '../node';

/** Moves one value, or two that share a setter, from a start to a goal. `begin` starts another run. */
export interface Channel {
  /** Takes the current value as the start. */
  begin(): void;
  /** 0 is the start, 1 exactly the goal. */
  write(ratio: number): void;
}

export type Goals = Readonly<Record<string, number>>;
type Fields = Record<string, number>;

/** Properties of a node that are set together, so that there is one change and one event instead of two. */
const pairs: readonly (readonly [a: string, b: string, set: (node: Node, a: number, b: number) => void])[] = [
  ['x', 'y', (n, x, y) => n.setPosition(x, y)],
  ['scaleX', 'scaleY', (n, x, y) => n.setScale(x, y)],
  ['width', 'height', (n, w, h) => n.setSize(w, h)],
  ['anchorX', 'anchorY', (n, x, y) => n.setAnchor(x, y)],
];
const colours = new Set(['color', 'colour', 'tint']);

/** Makes the channels that move the target's values to `goals`. If `relative`, the goals are added to the start values. */
export function channelsTo(target: object, goals: Goals, relative: boolean): Channel[] {
  const channels: Channel[] = [];
  const left = new Set(Object.keys(goals));
  if (target instanceof Node)
    for (const [a, b, set] of pairs) {
      if (!left.has(a) && !left.has(b)) continue;
      channels.push(new PairChannel(target, a, b, set, goals[a], goals[b], relative));
      left.delete(a);
      left.delete(b);
    }
  for (const key of left)
    channels.push(colours.has(key) ? new ColourChannel(target, key, goals[key]) : new ValueChannel(target, key, goals[key], relative));
  return channels;
}

class ValueChannel implements Channel {
  private readonly target: Fields;
  private readonly key: string;
  private readonly goal: number;
  private readonly relative: boolean;
  private start = 0;
  private end = 0;

  constructor(target: object, key: string, goal: number, relative: boolean) {
    this.target = target as Fields;
    this.key = key;
    this.goal = goal;
    this.relative = relative;
  }
  begin(): void {
    this.start = this.target[this.key];
    this.end = this.relative ? this.start + this.goal : this.goal;
  }
  write(ratio: number): void {
    this.target[this.key] = mix(this.start, this.end, ratio);
  }
}

class PairChannel implements Channel {
  private readonly node: Node;
  private readonly set: (node: Node, a: number, b: number) => void;
  private readonly a: string;
  private readonly b: string;
  /** Undefined if only the pair's other value has a goal. This value then stays as it is. */
  private readonly goalA: number | undefined;
  private readonly goalB: number | undefined;
  private readonly relative: boolean;
  private startA = 0;
  private startB = 0;
  private endA = 0;
  private endB = 0;

  constructor(
    node: Node,
    a: string,
    b: string,
    set: (node: Node, a: number, b: number) => void,
    goalA: number | undefined,
    goalB: number | undefined,
    relative: boolean,
  ) {
    this.node = node;
    this.a = a;
    this.b = b;
    this.set = set;
    this.goalA = goalA;
    this.goalB = goalB;
    this.relative = relative;
  }
  begin(): void {
    const now = this.node as unknown as Fields;
    this.startA = now[this.a];
    this.startB = now[this.b];
    this.endA = (this.goalA ?? 0) + (this.relative ? this.startA : 0);
    this.endB = (this.goalB ?? 0) + (this.relative ? this.startB : 0);
  }
  write(ratio: number): void {
    const now = this.node as unknown as Fields;
    const a = this.goalA === undefined ? now[this.a] : mix(this.startA, this.endA, ratio);
    const b = this.goalB === undefined ? now[this.b] : mix(this.startB, this.endB, ratio);
    this.set(this.node, a, b);
  }
}

class ColourChannel implements Channel {
  private readonly target: Fields;
  private readonly key: string;
  private readonly goal: number;
  private start = 0;

  constructor(target: object, key: string, goal: number) {
    this.target = target as Fields;
    this.key = key;
    this.goal = goal;
  }
  begin(): void {
    this.start = this.target[this.key];
  }
  write(ratio: number): void {
    this.target[this.key] = mixColours(this.start, this.goal, ratio);
  }
}

const mix = (start: number, end: number, ratio: number): number => (ratio === 1 ? end : start + (end - start) * ratio);

/** Mixes two colours, given as 0xrrggbb. */
export function mixColours(from: number, to: number, ratio: number): number {
  const t = Math.min(1, Math.max(0, ratio));
  const r = mix((from >> 16) & 255, (to >> 16) & 255, t);
  const g = mix((from >> 8) & 255, (to >> 8) & 255, t);
  const b = mix(from & 255, to & 255, t);
  return (Math.round(r) << 16) | (Math.round(g) << 8) | Math.round(b);
}
export const isColour = (key: string): boolean => colours.has(key);
