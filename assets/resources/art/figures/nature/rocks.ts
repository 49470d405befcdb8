/*
 * Builds a heap of rocks from a table: `rocks` turns the entries of `lumps` into pieces of their
 * own, so that clips can move the boulders apart from one another, and `gem` adds the crystals.
 * Colours come from the caller, shapes from the table.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { polygon } from '#art/brush/shapes';
import { type Piece, shadow } from '../puppet';

function gem(brush: Brush, colour: string, x: number, y: number, turn: number, size: number): void {
  // The sides are stretched differently: a gem of size 1 is 14 * 1.25 = 17.5 wide and 18 * 1.6 =
  // 28.8 high.
  brush.at(x, y - 3, turn, [size * 1.25, size * 1.6], () => {
    brush.fill(polygon([-6, 6, -7, -4, 0, -12, 7, -4, 6, 6]), colour, { shade: 0, glint: 0 });
    // Darkens the half right of the middle, so the gem seems to have an edge.
    brush.mark(polygon([0, 6, 0, -12, 7, -4, 6, 6]), mix(colour, '#3a1030', 0.32));
    brush.mark(polygon([-4.5, 2, -5, -3.5, -1.5, -8, -1.5, 2]), '#fff', 0.75);
  });
}

interface Lump {
  name: string;
  x: number;
  y: number;
  /**
   * Outline, lit face and gems are measured from the lump's own `x` and `y`, so moving a lump
   * takes them along.
   */
  outline: readonly number[];
  /** The face that looks up to the light. */
  lit: readonly number[];
  /**
   * Spread straight into the arguments of `gem`, so the order must match its parameters.
   */
  gems: readonly (readonly [x: number, y: number, turn: number, size: number])[];
}

const lumps: readonly Lump[] = [
  {
    name: 'back',
    x: 10,
    y: -6,
    outline: [-26, 4, -20, -34, -2, -48, 18, -40, 30, -12, 26, 6],
    lit: [-19, -33, -2, -47, 6, -32, -14, -22],
    gems: [
      [6, -34, 12, 1],
      [18, -20, 40, 0.8],
    ],
  },
  {
    name: 'left',
    x: -18,
    y: 0,
    outline: [-22, 2, -20, -18, -4, -28, 12, -20, 16, 3, -4, 7],
    lit: [-19, -17, -4, -27, 2, -18, -14, -9],
    gems: [[0, -11, -18, 0.95]],
  },
  {
    name: 'right',
    x: 20,
    y: 2,
    outline: [-16, 2, -13, -14, 2, -21, 17, -12, 20, 2, 4, 6],
    lit: [-12, -13, 2, -20, 6, -12, -8, -6],
    gems: [[5, -6, 20, 0.75]],
  },
];

/** Three boulders, with gems in them where there is something to dig for. */
export function rocks(stone: string, ore?: string): Piece[] {
  const pieces = lumps.map(({ name, x, y, outline, lit, gems }): Piece => {
    const draw = (brush: Brush) => {
      brush.fill(polygon(outline), stone, { shade: 7 });
      brush.mark(polygon(lit), '#fff', 0.26);
      // Gems come after the lit face, or its white would lie over them.
      if (ore) for (const place of gems) gem(brush, ore, ...place);
    };
    return { name, x, y, layer: 0, draw };
  });
  return [shadow(44, 3), ...pieces];
}
