import type { Draw } from '../brush/brush';
import { mix } from '../brush/colours';
import { starPoints } from '../brush/pen';
import { oval, polygon, soft } from '../brush/shapes';
import { runes } from './effects/blasts';
import { around, cycle, envelope, flat, glow, sized, swarm, wave } from './effects/effect';
import { type Element, type ElementName, elements } from './effects/elements';
import type { Member } from './member';
import type { Piece } from './puppet';
import { type Regalia, withMore } from './regalia';

/** Mightier forms of a figure. All their light hangs on the piece "might", which goes out when they fall. */

function grown(member: Member, size: number, add: (pieces: readonly Piece[]) => Piece[]): Member {
  const { Die } = member.clips;
  return {
    ...member,
    pieces: () => [{ name: 'might' }, ...add(member.pieces())],
    clips: { ...member.clips, Die: { ...Die, tracks: { ...Die.tracks, 'might.a glory.a': [0, 1, 12, 0] } } },
    scale: member.scale * size,
    width: member.width * size,
    height: member.height * size,
  };
}

const halfWidth = ({ width, scale }: Member): number => width / scale / 2;
const below = { on: 'floor', ground: true } as const;
const floor: Piece = { name: 'floor', on: 'might', move: () => ({ sy: 0.46 }) };

function ringBelow(e: Element, radius: number, alpha: number): Piece[] {
  const draw: Draw = brush => brush.at(0, 0, 0, radius / 100, () => runes(e)(brush));
  return [floor, glow(radius * 1.1, e.colour, () => ({ a: 0.4 * alpha }), below), flat(draw, t => ({ r: 90 * t, a: alpha }), below)];
}

/** Bits of the element that rise about a figure. `size` undoes the figure's own scale, so that they are alike on everybody. */
const embers = (e: Element, count: number, radius: number, height: number, size: number): Piece[] =>
  swarm(
    count,
    e.mote,
    (t, { i, turn }) => {
      const age = cycle(t, i * 0.382);
      return { x: (turn * 2 - 1 + 1 / count) * radius * 1.2, y: -8 - height * age, ...sized(size * envelope(age, 0, 0.2, 0.5, 1)) };
    },
    { on: 'might' },
  );

const horn = soft([-5, 3, -5, 3, -8, -9, -4, -21, 6, -29, 6, -29, 3, -18, 5, -8, 6, 3, 6, 3]);
const horns =
  (e: Element, size: number): Draw =>
  brush => {
    for (const side of [-1, 1])
      brush.at(side * 11 * size, 0, side * 26, [-side * size, size], () => {
        brush.fill(horn, mix(e.bright, '#f3e6c8', 0.6), { shade: 3 });
        brush.inside(horn, () => brush.mark(oval(2, -28, 12), e.colour));
      });
  };

/** Plates with spikes, over the back or the shoulder. */
const armour =
  (e: Element): Draw =>
  brush => {
    for (const [x, turn] of [
      [-10, -26],
      [0, 0],
      [10, 28],
    ])
      brush.at(x, -2, turn, x ? 0.8 : 1, () => brush.fill(polygon([-5, 2, 0, -19, 5, 2]), e.colour, { shade: 2.5 }));
    const plate = soft([-17, 6, -17, 6, -12, -4, 0, -7, 12, -4, 17, 6, 17, 6, 8, 9, 0, 13, 0, 13, -8, 9]);
    brush.fill(plate, '#4a4a60', { shade: 3 });
    brush.inside(plate, () => brush.line([-17, 6, -8, 9, 0, 13, 8, 9, 17, 6], '#f0b93c', 4.5, true));
    brush.fill(polygon([0, -3, 4, 2, 0, 7, -4, 2]), e.colour, { shade: 1, line: 1 });
  };

/** Draws on the piece that is named `mark`. A figure without such a piece stays as it is. */
function wear(pieces: readonly Piece[], mark: 'brow' | 'back', draw: Draw): Piece[] {
  return pieces.map(piece => (piece.name === mark ? { ...piece, draw } : piece));
}

/** A third larger, with horns and a ring of its element. */
export function elite(member: Member, element: ElementName, size = 1.35): Member {
  const e = elements[element];
  const radius = halfWidth(member);
  return grown(member, size, pieces => [
    ...ringBelow(e, radius * 1.3, 0.7),
    ...wear(pieces, 'brow', horns(e, 0.75)),
    ...embers(e, 3, radius, 50, 0.55),
  ]);
}

/** `size` times as large, with horns and armour or regalia of its own, and its element rises around it. */
export function boss(member: Member, element: ElementName, size: number, own: Regalia = {}): Member {
  const e = elements[element];
  const radius = halfWidth(member);
  const mighty = grown(member, size, pieces => [
    ...ringBelow(e, radius * 1.3, 0.7),
    ...withMore(wear(wear(pieces, 'brow', own.brow ?? horns(e, 1.05)), 'back', own.back ?? armour(e)), own),
    ...embers(e, 7, radius, member.height / member.scale, 1.1 / size),
  ]);
  return { ...mighty, isBoss: true };
}

const sunDisc =
  (e: Element): Draw =>
  brush => {
    brush.glow(0, 0, 50, e.colour, 0.55);
    brush.mark(polygon(starPoints(12, 47, 33)), e.colour, 0.5);
    brush.ring(0, 0, 35, e.deep, 4.5);
    brush.ring(0, 0, 35, e.bright, 2.4);
  };

/** A hero's grade shows: purple ones glitter, golden ones stand on a ring, red ones have a glory behind their heads. */
export function graded(member: Member, grade: 'purple' | 'gold' | 'red', element: ElementName): Member {
  const e = elements[element];
  const count = { purple: 1, gold: 2, red: 3 }[grade];
  const glory: Piece[] = [
    { name: 'glory', on: 'neck', x: 3, y: -26 },
    flat(sunDisc(e), t => ({ r: 30 * t, a: 0.85 + 0.15 * wave(t) }), { on: 'glory', layer: 0 }),
  ];
  const circling = (t: number, turn: number) => {
    const { x, y } = around(turn + t, 36, 0.3);
    // The light fades out where it passes behind the hero.
    return { x, y: y - 24, a: Math.min(1, 1.2 + y / 6), ...sized(0.5) };
  };
  return grown(member, 1, pieces => [
    ...(grade === 'purple' ? [] : ringBelow(e, 36, 0.7)),
    ...(grade === 'red' ? glory : []),
    ...pieces,
    ...swarm(count, e.mote, (t, { turn }) => circling(t, turn), { on: 'might' }),
  ]);
}
