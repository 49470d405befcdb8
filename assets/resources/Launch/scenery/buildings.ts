/*
 * Draws the buildings of the launch landscape as pictures made in code. A building starts from a
 * block, whose walls, courses, doors, windows and roof are then painted on its two visible sides.
 * Nothing sorts the parts by depth: what is painted later covers what was painted before, so the
 * order of the calls is the order from back to front. The castle, the mill and the houses reuse
 * the same small helpers, so a change in one of them shows in several buildings.
 */
import type { Brush, Draw } from '#art/brush/brush';
import { box, limb, oval, polygon, soft } from '#art/brush/shapes';
import { type Block, battlements, courses, flag, gable, panel, pyramid, standing, walls } from '#art/land/solid';
import type { Drawing } from '#engine/picture';

/** The castle and its village, seen from afar. 0, 0 is the middle of the foot. */

const plaster = '#ecdcb8';
const stone = '#c6bba4';
const timber = '#a5713f';
const red = '#cf4a36';
const blue = '#3f7fc8';
const gold = '#f0b93c';
const dark = '#3b2b20';

/**
 * x, y is the near lower corner, where the two visible walls meet. `left` and `right` are how far
 * the walls reach to each side, and y grows downwards, so a smaller y stands further back.
 */
const block = (x: number, y: number, left: number, right: number, height: number): Block => ({ x, y, left, right, height });

/**
 * `side` is -1 for the left wall and 1 for the right one. `from` and `to` count along the wall
 * from the near corner, `low` and `high` upwards from its foot.
 */
const hole = (brush: Brush, of: Block, side: -1 | 1, from: number, to: number, low: number, high: number) => {
  brush.fill(panel(of, side, from, to, low, high), dark, { shade: 0, glint: 0, line: 1.4 });
};
const windows = (brush: Brush, of: Block, side: -1 | 1, low: number, places: readonly number[]) => {
  for (const at of places) {
    brush.fill(panel(of, side, at, at + 9, low, low + 13), '#8a5a34', { shade: 0, glint: 0, line: 1.2 });
    // The light is inset by 1.8 at the sides and 2 above and below, which leaves the frame
    // visible. A window at 9 spans 9 to 18, and its light 10.8 to 16.2.
    brush.mark(panel(of, side, at + 1.8, at + 7.2, low + 2, low + 11), '#ffd98a');
  }
};
const door = (brush: Brush, of: Block, side: -1 | 1, from: number, width: number, height: number) => {
  brush.fill(panel(of, side, from, from + width, 0, height), '#7a4a28', { shade: 0, glint: 0, line: 1.6 });
  for (const share of [0.33, 0.66]) {
    // A panel of no width is just an upright line on the wall, so its left edge gives the joint
    // between two planks. For the house door, from 11 and 12 wide, the joints stand at 14.96 and
    // 18.92.
    const line = panel(of, side, from + width * share, from + width * share, 2, height - 2);
    brush.line([line.left, line.bottom, line.left, line.top], dark, 1, true);
  }
};

const house =
  (roof: string, wall = plaster): Draw =>
  brush => {
    const body = block(-4, -6, 42, 34, 34);
    brush.ground(2, -24, 58);
    walls(brush, body, wall);
    // The same foot as the body but only 9 high, so that the stones cover just the base of the
    // wall.
    courses(brush, block(-4, -6, 42, 34, 9), '#8f7a58', 6);
    door(brush, body, 1, 11, 12, 22);
    windows(brush, body, -1, 12, [9, 25]);
    gable(brush, body, 30, roof, wall);
    // The chimney is painted after the gable, or the roof would cover it. Its two sides are filled
    // one by one, the right one darker.
    brush.fill(panel(block(-20, -78, 7, 7, 20), -1, 0, 7, 0, 20), '#b08a70', { shade: 0 });
    brush.fill(panel(block(-20, -78, 7, 7, 20), 1, 0, 7, 0, 20), '#8a6450', { shade: 0 });
  };

/** A tower with a pointed roof or teeth. */
const tower = (brush: Brush, x: number, y: number, half: number, height: number, roof?: string) => {
  const body = block(x, y, half, half, height);
  walls(brush, body, stone);
  courses(brush, body, '#8a8478', 13);
  // The slits are shares of the tower's size, so they fit any tower. With a half of 25 and a
  // height of 78 they run from 8.75 to 15.5 along the wall and from 39 to 57.72 up.
  hole(brush, body, -1, half * 0.35, half * 0.62, height * 0.5, height * 0.74);
  hole(brush, body, 1, half * 0.35, half * 0.62, height * 0.5, height * 0.74);
  if (roof) pyramid(brush, body, half * 1.5, roof);
  else battlements(brush, body, stone, 6);
  return body;
};

const castle =
  (roof: string, towers: string, banner: string): Draw =>
  brush => {
    brush.ground(4, -66, 150);
    // The yard is the footprint of the front wall below, 104 to each side. Its corners must change
    // together with that block.
    brush.fill(polygon([0, 0, 104, -62, 0, -125, -104, -62]), '#d3b98c', { shade: 0 });
    tower(brush, 0, -66, 34, 118, roof);
    flag(brush, 0, -256, banner, 22);
    tower(brush, -108, -50, 25, 78, towers);
    tower(brush, 108, -50, 25, 78, towers);
    // Painted after the keep and the side towers, so that the wall hides their feet.
    const wall = block(0, 0, 104, 104, 50);
    walls(brush, wall, stone);
    courses(brush, wall, '#8a8478', 12);
    battlements(brush, wall, stone, 8);
    brush.fill(panel(wall, 1, 44, 74, 0, 38), '#6b4426', { shade: 0, line: 2.4 });
    // The bars stand inside the gate, which spans 44 to 74, and end 1 below its top. The gate
    // begins at 44 because the front tower, 36 to each side, is painted over the middle of the
    // wall.
    for (const at of [51, 59, 67]) hole(brush, wall, 1, at, at + 1.4, 0, 37);
    // Low and broad, so that the keep behind stands free.
    tower(brush, 0, 12, 36, 60);
    flag(brush, -108, -176, gold, 18);
    flag(brush, 108, -176, gold, 18);
  };

const mill: Draw = brush => {
  const body = block(0, -4, 28, 28, 62);
  brush.ground(2, -18, 44);
  walls(brush, body, plaster);
  courses(brush, block(0, -4, 28, 28, 14), '#8f7a58', 7);
  door(brush, body, -1, 9, 11, 22);
  pyramid(brush, body, 32, red);
  // Gives the four turns 20, 110, 200 and 290. The loop ends before 380, which would paint the
  // first sail twice.
  for (let turn = 20; turn < 380; turn += 90) {
    brush.at(16, -66, turn, 1, () => {
      brush.fill(limb(0, 0, 0, -46, 1.6), timber, { shade: 0 });
      brush.fill(polygon([2, -12, 13, -12, 13, -46, 2, -46]), '#fffaf0', { shade: 2, line: 1.2 });
    });
  }
  // Painted last, to cover the point where the four arms meet.
  brush.fill(oval(16, -66, 5), gold, { shade: 1.5 });
};

const tavern: Draw = brush => {
  // Paints a whole house first and then hangs the sign over it, so changes to the house show here
  // too.
  house('#b0552e')(brush);
  brush.line([34, -48, 50, -48], '#5d3a20', 3, true);
  brush.fill(box(38, -44, 20, 18, 3), '#8a5a34', { shade: 2 });
  brush.fill(box(43, -40, 8, 10, 1.5), gold, { shade: 1 });
  brush.mark(box(42, -42, 10, 4, 2), '#fffaf0');
};

const well: Draw = brush => {
  brush.ground(0, -6, 28);
  brush.fill(soft([-22, -14, -22, -14, -20, 0, 0, 6, 20, 0, 22, -14, 22, -14]), stone, { shade: 4 });
  brush.fill(oval(0, -14, 22, 9), '#8f887a', { shade: 0 });
  // Smaller than the oval before it by 6 at the sides, so that a rim stays visible around the
  // water.
  brush.fill(oval(0, -13, 16, 6), '#3a8cc0', { shade: 0, line: 1 });
  for (const x of [-19, 19]) brush.fill(limb(x, -14, x, -44, 2.4), timber, { shade: 1.4 });
  // Comes after the posts and hides their upper ends, which reach -44, while the roof's lower edge
  // is at -36.
  brush.fill(polygon([-28, -40, 0, -60, 28, -40, 20, -36, -20, -36]), red, { shade: 3 });
};

export const buildings = {
  house: standing(120, 100, house(red)),
  houseBlue: standing(120, 100, house(blue)),
  tavern: standing(130, 100, tavern),
  mill: standing(110, 130, mill),
  well: standing(64, 66, well),
  castle: standing(300, 290, castle(blue, red, red)),
} satisfies Record<string, Drawing>;
