import type { Brush, Draw } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { mix } from '#art/brush/colours';
import { oval, type Shape, soft } from '#art/brush/shapes';
import type { Clip, Piece, Pose, Puppet } from '../puppet';
import type { Element } from './elements';

interface Effect extends Pick<Clip, 'frames' | 'loop' | 'hit'> {
  /** Side of a square around the origin that contains most of the effect. */
  size: number;
  pieces: () => readonly Piece[];
}

/** Makes an effect: a figure without a body, whose pieces move by themselves. Its only clip is called Play. */
export function effect({ size, pieces, ...clip }: Effect): Puppet {
  return { pieces, clips: { Play: { ...clip, tracks: {} } }, scale: 1, width: size, height: size, centred: true };
}

/** One kind of effect, in any element. */
export type EffectShape = (element: Element) => Puppet;

// --- time, as the share of the clip that has passed

/** Grows from 0 to 1 between two moments. */
export const span = (t: number, from: number, to: number): number => Math.min(1, Math.max(0, (t - from) / (to - from)));
/** Eases a share: fast at first, then slower. */
export const easeOut = (share: number): number => 1 - (1 - share) ** 3;
/** Grows from 0 to 1 between the first two moments, and falls back to 0 between the last two. */
export const envelope = (t: number, from: number, full: number, last: number, gone: number): number =>
  Math.min(full > from ? span(t, from, full) : Number(t >= from), 1 - span(t, last, gone));
/** Swings between −1 and 1, `times` times in a clip. */
export const wave = (t: number, times = 1, phase = 0): number => Math.sin((t * times + phase) * 2 * Math.PI);
/** The age, from 0 to 1, of a piece that starts anew once in a clip. */
export const cycle = (t: number, phase: number): number => (t + phase) % 1;

export const sized = (size: number): Pose => ({ sx: size, sy: size });
/** A place on a circle; 1 is a whole turn. */
export const around = (turns: number, radius: number, squash = 1): { x: number; y: number } => ({
  x: wave(turns, 1, 0.25) * radius,
  y: wave(turns) * radius * squash,
});

// --- pieces

/** The height of a circle on the ground as a share of its width, since the ground is seen at a slant. */
export const slant = 0.58;
/** Parent of pieces that lie flat on the ground and may rotate there. */
export const plane: Piece = { name: 'plane', move: () => ({ sy: slant }) };
export const onPlane = { on: 'plane' } as const;

type Move = (t: number) => Pose;
export const flat = (draw: Draw, move?: Move, more?: Partial<Piece>): Piece => ({ name: '', kind: 'flat', draw, move, ...more });
/** A coloured haze, which covers what is behind it. Added light would look lime on grass and white on snow. */
export const glow = (radius: number, colour: string, move?: Move, more?: Partial<Piece>): Piece =>
  flat(brush => brush.glow(0, 0, radius, colour, 0.8), move, more);

/** One of several equal pieces: its index, its share of the whole group in `turn`, and two random numbers from 0 to 1. */
export interface SwarmPiece {
  readonly i: number;
  readonly turn: number;
  readonly a: number;
  readonly b: number;
}
export function swarm(count: number, draw: Draw, move: (t: number, piece: SwarmPiece) => Pose, more?: Partial<Piece>): Piece[] {
  const random = chance(count);
  return Array.from({ length: count }, (_, i) => {
    const piece = { i, turn: i / count, a: random(), b: random() };
    return flat(draw, t => move(t, piece), more);
  });
}
/** Gives a piece an outline, as solid things have. */
export const solid = { kind: undefined } as const;

// --- drawing

/** Draws a shape three times, each inside the last: dark at the edge, so that it shows on any ground, and white-hot within. */
export function layered(brush: Brush, { deep, colour, bright }: Element, shape: (share: number) => Shape): void {
  brush.mark(shape(1), deep, 0.9);
  brush.mark(shape(0.8), colour);
  brush.mark(shape(0.45), bright);
}
export function layeredLine(brush: Brush, { deep, colour, bright }: Element, points: readonly number[], width: number): void {
  brush.line(points, deep, width, true);
  brush.line(points, colour, width * 0.7, true);
  brush.line(points, bright, width * 0.32, true);
}

/** A sickle on the left of the origin, `degrees` long and `thick` in its middle. */
export function sickle(radius: number, degrees: number, thick: number): Shape {
  const side = (inner: boolean) =>
    Array.from({ length: 9 }, (_, i) => {
      const share = inner ? 1 - i / 8 : i / 8;
      const { x, y } = around(0.5 + ((share - 0.5) * degrees) / 360, radius - (inner ? thick * Math.sin(share * Math.PI) : 0));
      return [x, y];
    }).flat();
  return soft([...side(false), ...side(true)]);
}

/** A tongue of flame that stands on the origin. */
export const tongue = (width: number, height: number): Shape =>
  soft(
    [0, 0.06, -0.8, -0.08, -1, -0.36, -0.6, -0.66, -0.6, -0.66, -0.34, -0.54, 0.12, -1, 0.12, -1, 0.66, -0.62, 1, -0.3, 0.76, -0.06].map(
      (value, i) => value * (i % 2 ? height : width),
    ),
  );

/** Balls that run together into one cloud, dark at its edge and bright where the light falls. */
export const billows = (e: Element, count: number, move: (t: number, piece: SwarmPiece) => Pose): Piece[] =>
  [e.deep, e.colour, mix(e.colour, e.bright, 0.75)].flatMap((colour, i) =>
    swarm(count, brush => brush.mark(oval([0, -1.5, -6][i], [0, -2.5, -8][i], [30, 25, 14][i]), colour), move),
  );
