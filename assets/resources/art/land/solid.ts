import type { Drawing } from '#engine/picture';
import type { Brush, Draw } from '../brush/brush';
import { mix } from '../brush/colours';
import { InkPainter, inkWidth, Painter } from '../brush/painter';
import { limb, polygon, soft } from '../brush/shapes';

/** How far walls go up for each step sideways, since they run along the edges of tiles. */
const slope = 0.6;

/** A box on the ground; x and y are its front corner, `left` and `right` how far its walls reach to both sides. */
export interface Block {
  x: number;
  y: number;
  left: number;
  right: number;
  height: number;
}

/** A point on the wall that faces left or right: `along` from the front corner, and `up` from the ground. */
const onWall = ({ x, y }: Block, side: -1 | 1, along: number, up: number) => [x + side * along, y - along * slope - up];

/** An upright piece of a wall. */
export function panel(block: Block, side: -1 | 1, from: number, to: number, low: number, high: number) {
  return polygon([
    ...onWall(block, side, from, low),
    ...onWall(block, side, to, low),
    ...onWall(block, side, to, high),
    ...onWall(block, side, from, high),
  ]);
}

const flat = { shade: 0, glint: 0.8, line: 1.4 };

/** The wall towards the light is bright, the other lies in shade. */
export function walls(brush: Brush, block: Block, colour: string): void {
  brush.fill(panel(block, -1, 0, block.left, 0, block.height), mix(colour, '#fff6d8', 0.18), flat);
  brush.fill(panel(block, 1, 0, block.right, 0, block.height), mix(colour, '#3a2040', 0.24), flat);
}

/** Courses of stone or boards. */
export function courses(brush: Brush, block: Block, colour: string, step: number): void {
  for (let up = step; up < block.height - 2; up += step) {
    brush.line(
      [...onWall(block, -1, block.left - 2, up), ...onWall(block, -1, 0, up), ...onWall(block, 1, block.right - 2, up)],
      colour,
      1,
      true,
    );
  }
}

/** The point that lies `up` above the middle of the block's ground. */
const middle = ({ x, y, left, right }: Block, up: number) => [x + (right - left) / 2, y - ((left + right) / 2) * slope - up];

const grown = (block: Block, eaves: number): Block => ({
  ...block,
  y: block.y + eaves * slope * 0.9,
  left: block.left + eaves,
  right: block.right + eaves,
});

/** A roof that rises to a point. */
export function pyramid(brush: Brush, block: Block, rise: number, colour: string): void {
  const edge = grown(block, 5);
  const top = middle(block, block.height + rise);
  const front = onWall(edge, 1, 0, block.height);
  brush.fill(polygon([...onWall(edge, -1, edge.left, block.height), ...front, ...top]), mix(colour, '#fff0c0', 0.16), flat);
  brush.fill(polygon([...front, ...onWall(edge, 1, edge.right, block.height), ...top]), mix(colour, '#2a1440', 0.3), flat);
}

/** A roof with a ridge above the left wall's length; the gable stands on the right wall. */
export function gable(brush: Brush, block: Block, rise: number, colour: string, wall: string): void {
  const eaves = 7;
  const { left, right, height } = block;
  const ridge = onWall(block, 1, right / 2, height + rise);
  const far = [ridge[0] - left - eaves, ridge[1] - (left + eaves) * slope];
  const near = [ridge[0] + eaves * 0.6, ridge[1] + eaves * slope * 0.6];
  brush.fill(polygon([...onWall(block, 1, 0, height), ...onWall(block, 1, right, height), ...ridge]), mix(wall, '#3a2040', 0.24), flat);
  const low = onWall(block, 1, -eaves, height - eaves * 0.6);
  const slopeOf = [...near, ...far, low[0] - left - eaves, low[1] - (left + eaves) * slope, ...low];
  brush.fill(polygon(slopeOf), mix(colour, '#fff0c0', 0.12), flat);
  for (let i = 1; i < 4; i++) {
    const share = i / 4;
    const at = (a: readonly number[], b: readonly number[]) => [a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share];
    brush.line([...at(near, low), ...at(far, [low[0] - left - eaves, low[1] - (left + eaves) * slope])], mix(colour, '#2a1440', 0.35), 1.3);
  }
  // The edge of the roof that is seen from the side.
  const end = onWall(block, 1, right + eaves * 0.7, height - eaves * 0.6);
  brush.fill(polygon([...near, ...end, end[0], end[1] - 7, near[0], near[1] - 7]), mix(colour, '#2a1440', 0.35), flat);
}

/** Teeth along the upper edge of a wall. */
export function battlements(brush: Brush, block: Block, colour: string, tooth = 9): void {
  for (const side of [-1, 1] as const) {
    const length = side < 0 ? block.left : block.right;
    const count = Math.max(1, Math.round(length / tooth / 2));
    const step = length / count;
    const tone = side < 0 ? mix(colour, '#fff6d8', 0.18) : mix(colour, '#3a2040', 0.24);
    for (let i = count - 1; i >= 0; i--) {
      brush.fill(panel(block, side, i * step, i * step + step * 0.56, block.height - 1, block.height + tooth * 0.8), tone, flat);
    }
  }
}

export function flag(brush: Brush, x: number, y: number, colour: string, height = 24): void {
  brush.fill(limb(x, y, x, y - height, 1.1), '#c9a15a', { shade: 0, glint: 0, line: 1 });
  const top = y - height;
  brush.fill(
    soft([
      x + 1,
      top,
      x + 1,
      top,
      x + 9,
      top - 2,
      x + 20,
      top + 3,
      x + 20,
      top + 3,
      x + 13,
      top + 7,
      x + 20,
      top + 12,
      x + 20,
      top + 12,
      x + 9,
      top + 10,
      x + 1,
      top + 12,
      x + 1,
      top + 12,
    ]),
    colour,
    { shade: 2, line: 1 },
  );
}

/** A picture that stands on the ground and never moves: 0, 0 of `draw` is the middle of its foot. */
export function standing(width: number, height: number, draw: Draw): Drawing {
  return {
    width,
    height,
    bleed: 10,
    draw(c) {
      c.translate(width / 2, height);
      draw(new InkPainter(c, inkWidth));
      draw(new Painter(c));
    },
  };
}
