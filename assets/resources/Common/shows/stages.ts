import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Track, type TrackKey, track } from '#engine/animation/track';
import { type Box, type Child, edges, free, node, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { at, blast, blastTracks, emblem, emblemFrame, hold, type Motion, type Naming, playerOn } from './show';

/** Shows that fill a page: the wheel of chance, two sides meeting, the curtain. */

const bulbCount = 24;

function blinking(period: number, times: number): Track[] {
  return ['even', 'odd'].map((name, shift) => {
    const keys = Array.from({ length: 2 * times + 1 }, (_, i): TrackKey<boolean> => [(i * period) / 2, (i + shift) % 2 === 0]);
    return track(name, 'visible', ...keys);
  });
}
const wheelMotions = {
  idle: { tracks: blinking(1.2, 1) },
  spin: { tracks: [...blinking(0.2, 1), track('pointer', 'angle', [0, 0], [0.05, 7], [0.1, 0], [0.15, 7], [0.2, 0])] },
  /** At the cue the light is at its brightest. */
  won: { cues: [0.3], tracks: [...blinking(0.24, 4), ...blastTracks(0.1, 600)] },
} satisfies Record<string, Motion>;

/** A wheel in a ring of lights. The view turns its child "face", which carries the prizes clockwise from the top. */
export function wheelShow(prizes: readonly (Child & object)[], box: Box, naming: Naming<typeof wheelMotions>): SkeletonPlayer {
  const { w = 600 } = box;
  const onCircle = (child: Child & object, share: number, radius: number) => {
    const placed = at(Math.sin(share * 2 * Math.PI) * radius, Math.cos(share * 2 * Math.PI) * radius, child);
    placed.angle = -share * 360;
    return placed;
  };
  const face = free({ name: 'face' }, [
    emblem('wheel', w / 300, { number: prizes.length }),
    ...prizes.map((prize, i) => onCircle(prize, i / prizes.length, w * 0.3)),
  ]);
  const bulbs = ['even', 'odd'].map((name, shift) => {
    const bulb = (i: number) => onCircle(sprite('glow', w / 16, w / 16, { tint: 'cream' }), (2 * i + shift) / bulbCount, w * 0.457);
    const lights = Array.from({ length: bulbCount / 2 }, (_, i) => bulb(i));
    return free({ name }, lights);
  });
  const pointer = at(0, 0, emblem('pointer', w / 280), [0.5, 0.32]);
  return playerOn(free({ w, h: w, ...box }, [face, ...bulbs, pointer, ...blast(600, 'gold')]), naming(wheelMotions));
}

const clash = 0.36;
const camps = [
  ['ours', -1],
  ['theirs', 1],
] as const;
const versusMotions = {
  /** The first cue is the clash; at the second the player has seen both sides. */
  appear: {
    duration: 1.5,
    cues: [clash, 1.4],
    tracks: [
      ...camps.map(([name, sign]) => track(name, 'x', [0, sign * 1400], [0.3, 0, 'cubicOut'])),
      track('sign', 'scale', [0.2, 4], [clash, 1, 'cubicIn'], [clash + 0.08, 1.2], [clash + 0.2, 1]),
      track('sign', 'opacity', [0.2, 0], [0.3, 255]),
      ...blastTracks(clash, 640),
    ],
  },
  idle: { tracks: [track('sign', 'scale', [0, 1], [0.6, 1.08, 'sineInOut'], [1.2, 1, 'sineInOut'])] },
  disappear: {
    cues: [0.25],
    tracks: [
      ...camps.map(([name, sign]) => track(name, 'x', [0, 0], [0.25, -sign * 1400, 'cubicIn'])),
      track('sign', 'scale', [0, 1], [0.2, 0]),
    ],
  },
} satisfies Record<string, Motion>;

/** Our side rushes in below, theirs above, and the sign strikes between them. */
export function versusShow(ours: Child, theirs: Child, box: Box, naming: Naming<typeof versusMotions>): SkeletonPlayer {
  const band = (name: string, bg: 'buttonBlue' | 'buttonRed', y: number, content: Child) => {
    const cloth = sprite(bg, 2800, 280).node;
    cloth.angle = 6;
    return at(0, y, free({ name }, [cloth, content]));
  };
  const sign = stack({ name: 'sign' }, [emblem('flare', 2.2, { tint: 'gold' }), label('VS', { look: 'critical', size: 130 })]);
  const sides = [band('theirs', 'buttonRed', 190, theirs), band('ours', 'buttonBlue', -190, ours)];
  return playerOn(free({ w: 720, h: 720, ...box }, [...sides, sign, ...blast(640, 'gold')]), naming(versusMotions));
}

const drapes = (...keys: TrackKey<number>[]): Track[] => ['left', 'right'].map(side => track(side, 'scaleX', ...keys));
const curtainMotions = {
  /** At the cue the curtain is fully closed. */
  close: { cues: [0.35], tracks: drapes([0, 0], [0.35, 1, 'cubicOut']) },
  closed: { duration: 1, tracks: ['left', 'right'].map(side => hold(side, 'scale', 1)) },
  open: { cues: [0.45], tracks: drapes([0, 1], [0.45, 0, 'cubicInOut']) },
  /** Closes and opens again, to hide a change behind the curtain. At the first cue it is closed, at the second open. */
  change: { cues: [0.35, 0.95], tracks: drapes([0, 0], [0.35, 1, 'cubicOut'], [0.5, 1], [0.95, 0, 'cubicInOut']) },
} satisfies Record<string, Motion>;

/** A curtain that covers its parent, whatever its shape. At rest it is open. */
export function curtainShow(box: Box, naming: Naming<typeof curtainMotions>): SkeletonPlayer {
  const halves = (['left', 'right'] as const).map((name, i) => {
    const cloth = node({ bg: emblemFrame('drape'), pin: edges });
    cloth.scaleX = i ? -1 : 1;
    const half = node({ name, grow: 1 }, [cloth]);
    half.setAnchor(i, 0.5);
    half.scaleX = 0;
    return half;
  });
  return playerOn(row({ pin: edges, align: 'stretch', ...box }, halves), naming(curtainMotions));
}
