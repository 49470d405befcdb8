import type { EmblemName } from '#art/scenes/emblems';
import { Skeleton, type SkeletonAnimation } from '#engine/animation/skeleton';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Track, type TrackKey, track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import { attach, type Box, type Child, nodeOf } from '#kit/node';
import { sprite } from '#kit/show';
import type { Colour } from '#kit/theme';

/**
 * A stock motion of a show. Whoever makes a show picks the animations' names, and the events' names at the motions' cues:
 *
 *     chestShow(3, {}, m => ({ chest_idle: m.idle(), chest_open: cued(m.open(), 'appear') }))
 */
export interface Motion extends SkeletonAnimation {
  /** Seconds into the motion at which a view may want to act. */
  readonly cues?: readonly number[];
}
export type Naming<Motions> = (motions: Motions) => Readonly<Record<string, SkeletonAnimation>>;

/** Names the motion's cues: one event per cue. Any further names are raised at the last cue. */
export function cued(motion: Motion, ...names: string[]): SkeletonAnimation {
  const { cues = [0] } = motion;
  return { ...motion, events: names.map((name, i) => ({ name, time: cues[Math.min(i, cues.length - 1)] })) };
}

export const playerOn = (root: Node, animations: Readonly<Record<string, SkeletonAnimation>>): SkeletonPlayer =>
  attach(root, SkeletonPlayer, { skeleton: new Skeleton(animations) });

export const emblemFrame = (name: EmblemName, number = 0): SpriteFrame => pictureAt(`Scene/emblem/${name}/${number}`);

/** An emblem at `times` its own size. */
export function emblem(name: EmblemName, times: number, box: Box & { number?: number } = {}): Node {
  const frame = emblemFrame(name, box.number);
  return sprite(frame, frame.width * times, frame.height * times, { name, ...box }).node;
}

export function at(x: number, y: number, child: Child & object, anchor?: readonly [x: number, y: number]): Node {
  const node = nodeOf(child);
  if (anchor) node.setAnchor(...anchor);
  node.setPosition(x, y);
  return node;
}

/** Holds a value for a whole motion, since every bone goes back to rest between motions. */
export const hold = (node: string, property: 'opacity' | 'scale' | 'angle' | 'x' | 'y', value: number): Track =>
  track(node, property, [0, value]);

/** Shakes a node to and fro, ever wilder, and ends at rest. */
export function shake(node: string, from: number, to: number, degrees: number): Track {
  const swings = Math.round((to - from) / 0.07);
  const keys = Array.from(
    { length: swings - 1 },
    (_, i): TrackKey<number> => [from + (i + 1) * 0.07, ((i % 2 ? -1 : 1) * degrees * (i + 2)) / swings],
  );
  return track(node, 'angle', [from, 0], ...keys, [to, 0]);
}

const sparkCount = 10;

/** Rays and glow to stand behind a thing, unseen at rest. */
export const aura = (size: number, tint: Colour | number): Node[] => [
  sprite('glow', size, size, { name: 'glow', tint, opacity: 0 }).node,
  sprite('rays', size / 2, size / 2, { name: 'rays', tint, scale: 2, opacity: 0 }).node,
];
export const auraRiseTracks = (time: number): Track[] => [
  track('glow', 'opacity', [time, 0], [time + 0.15, 255]),
  track('rays', 'opacity', [time, 0], [time + 0.25, 255]),
  track('rays', 'scale', [time, 0.6], [time + 0.4, 2, 'cubicOut']),
  track('rays', 'angle', [time, -20], [time + 0.7, 0, 'sineOut']),
];
/** The tracks of an aura that turns, a loop of four seconds. */
export const auraTurnTracks: readonly Track[] = [
  track('glow', 'opacity', [0, 255], [2, 170, 'sineInOut'], [4, 255, 'sineInOut']),
  hold('rays', 'opacity', 255),
  track('rays', 'angle', [0, 0], [4, 60]),
];

/** A flash, a ring and sparks to stand before a thing, unseen at rest. */
export const blast = (size: number, tint: Colour | number): Node[] => [
  sprite(emblemFrame('halo'), size / 2, size / 2, { name: 'halo', tint, opacity: 0 }).node,
  sprite('glow', size / 2, size / 2, { name: 'flash', opacity: 0 }).node,
  ...sparks(size),
];
/** The sparks of a blast alone; `sparkTracks` moves them. */
export const sparks = (size: number): Node[] =>
  Array.from({ length: sparkCount }, (_, i) => sprite('spark', size / 12, size / 12, { name: `spark${i}`, opacity: 0 }).node);

const cachedBlasts = new Map<string, readonly Track[]>();
/** The tracks of a blast. They are cached, since every row of a list may hold a blast. */
export function blastTracks(time: number, size: number): readonly Track[] {
  const key = `${time} ${size}`;
  if (!cachedBlasts.has(key)) cachedBlasts.set(key, createBlastTracks(time, size));
  return cachedBlasts.get(key)!;
}
export const sparkTracks = (time: number, size: number): Track[] =>
  Array.from({ length: sparkCount }, (_, i) => {
    const turn = (i / sparkCount) * 2 * Math.PI + 0.3;
    const reach = size * (i % 2 ? 0.36 : 0.52);
    return [
      track(`spark${i}`, 'x', [time, 0], [time + 0.6, Math.cos(turn) * reach, 'cubicOut']),
      track(`spark${i}`, 'y', [time, 0], [time + 0.6, Math.sin(turn) * reach, 'cubicOut']),
      track(`spark${i}`, 'opacity', [time, 0], [time + 0.05, 255], [time + 0.4, 255], [time + 0.65, 0]),
    ];
  }).flat();
function createBlastTracks(time: number, size: number): Track[] {
  return [
    track('flash', 'opacity', [time - 0.05, 0], [time, 255], [time + 0.35, 0]),
    track('flash', 'scale', [time - 0.05, 0.8], [time + 0.35, 2.6, 'cubicOut']),
    track('halo', 'opacity', [time, 0], [time + 0.04, 255], [time + 0.5, 0]),
    track('halo', 'scale', [time, 0.3], [time + 0.5, 2.2, 'cubicOut']),
    ...sparkTracks(time, size),
  ];
}
