/*
 * Paints houses, towers, castles and other landmarks in a slanted view, many of them from blocks
 * with a left and a right face, the rest from flat shapes laid over one another. Small helpers put
 * windows, doors and openings on the faces of a block. Painters that take colours return a new
 * painter for each scheme, and `standing` turns painters into the drawings of the exported table.
 * Nothing is sorted by depth: later strokes cover earlier ones, so what lies behind has to be
 * painted first. Heights are negative, since y grows downwards.
 */
import type { Drawing } from '#engine/picture';
import type { Brush, Draw } from '../brush/brush';
import { box, limb, oval, polygon, soft } from '../brush/shapes';
import { type Block, battlements, courses, flag, gable, panel, pyramid, standing, walls } from './solid';

/** Houses, towers and whatever else stands on a tile. 0, 0 is the middle of the foot. */

const plaster = '#ecdcb8';
/**
 * These colours are shared: `stone` serves towers, castle walls, smithy, portals, arena, well and
 * pedestals alike, so a change here shows on all of them. The darker courses on the stone have
 * their own literal colour and do not follow.
 */
const stone = '#c6bba4';
const timber = '#a5713f';
const red = '#cf4a36';
const blue = '#3f7fc8';
const green = '#4f9a54';
const gold = '#f0b93c';
const dark = '#3b2b20';

/**
 * `left` and `right` are the lengths of the two visible faces and may differ, as in the house with
 * 42 and 34. The result is a plain value, so painters copy it with another y or height to stack or
 * shift parts.
 */
const block = (x: number, y: number, left: number, right: number, height: number): Block => ({ x, y, left, right, height });

/**
 * An opening is a flat dark panel with neither shade nor glint, so it reads as depth and not as a
 * board on the wall.
 */
const hole = (brush: Brush, of: Block, side: -1 | 1, from: number, to: number, low: number, high: number) => {
  brush.fill(panel(of, side, from, to, low, high), dark, { shade: 0, glint: 0, line: 1.4 });
};
/**
 * Each place is where a frame of 9 by 13 begins; the lit pane lies inside it, 5.4 wide and 9 high.
 * A place plus 9 has to stay within the face: the house's 25 ends at 34 on a face of 42.
 */
const windows = (brush: Brush, of: Block, side: -1 | 1, low: number, places: readonly number[]) => {
  for (const at of places) {
    brush.fill(panel(of, side, at, at + 9, low, low + 13), '#8a5a34', { shade: 0, glint: 0, line: 1.2 });
    brush.mark(panel(of, side, at + 1.8, at + 7.2, low + 2, low + 11), '#ffd98a');
  }
};
/**
 * A door starts at height 0, the foot of the wall, and gets two seams that divide it into three
 * boards.
 */
const door = (brush: Brush, of: Block, side: -1 | 1, from: number, width: number, height: number) => {
  brush.fill(panel(of, side, from, from + width, 0, height), '#7a4a28', { shade: 0, glint: 0, line: 1.6 });
  for (const share of [0.33, 0.66]) {
    // A panel without width collapses to one upright, which gives the ends of a seam that follows
    // the slant of the face. For the house's door, from 11 and 12 wide, the seams lie at 14.96 and
    // 18.92, and stop 2 short of both door ends.
    const line = panel(of, side, from + width * share, from + width * share, 2, height - 2);
    brush.line([line.left, line.bottom, line.left, line.top], dark, 1, true);
  }
};

/**
 * Returns a painter for one pair of colours. The tavern calls it too, so a change of measures here
 * also moves the house beneath the tavern's sign.
 */
const house =
  (roof: string, wall = plaster): Draw =>
  brush => {
    const body = block(-4, -6, 42, 34, 34);
    brush.ground(2, -24, 58);
    walls(brush, body, wall);
    // The same foot with a height of 9 instead of 34 keeps the courses to the lowest part of the
    // wall, as a plinth.
    courses(brush, block(-4, -6, 42, 34, 9), '#8f7a58', 6);
    door(brush, body, 1, 11, 12, 22);
    windows(brush, body, -1, 12, [9, 25]);
    gable(brush, body, 30, roof, wall);
    // The chimney comes after the gable so that the roof doesn't cover it. Its two faces are
    // filled one by one to give each its own brown.
    brush.fill(panel(block(-20, -78, 7, 7, 20), -1, 0, 7, 0, 20), '#b08a70', { shade: 0 });
    brush.fill(panel(block(-20, -78, 7, 7, 20), 1, 0, 7, 0, 20), '#8a6450', { shade: 0 });
  };

/** A round-the-corner tower with a pointed roof or teeth. */
const tower = (brush: Brush, x: number, y: number, half: number, height: number, roof?: string) => {
  const body = block(x, y, half, half, height);
  walls(brush, body, stone);
  courses(brush, body, '#8a8478', 13);
  // The slits are shares of the tower's size, so they fit any tower: with a half of 34 and a
  // height of 118 they run from 11.9 to 21.1 along the face and from 59 to 87.3 up it.
  hole(brush, body, -1, half * 0.35, half * 0.62, height * 0.5, height * 0.74);
  hole(brush, body, 1, half * 0.35, half * 0.62, height * 0.5, height * 0.74);
  // The roof's height grows with the tower, 37.5 for a half of 25. Without a roof colour the tower
  // ends in battlements.
  if (roof) pyramid(brush, body, half * 1.5, roof, 5);
  else battlements(brush, body, stone, 6);
  return body;
};

/**
 * Paints from back to front: the yard, the great tower, the side towers, the wall that hides their
 * feet, then the front tower over the wall's corner. Moving a call changes what hides what.
 */
const castle =
  (roof: string, towers: string, banner: string): Draw =>
  brush => {
    brush.ground(4, -66, 150);
    // The yard is the wall block's footprint: its sides rise 62 over a run of 104, about 0.6 for
    // each unit. Floors and tops elsewhere keep this slope, so a new flat face has to follow it to
    // meet its walls.
    brush.fill(polygon([0, 0, 104, -62, 0, -125, -104, -62]), '#d3b98c', { shade: 0 });
    tower(brush, 0, -66, 34, 118, roof);
    flag(brush, 0, -256, banner, 22);
    tower(brush, -108, -50, 25, 78, towers);
    tower(brush, 108, -50, 25, 78, towers);
    const wall = block(0, 0, 104, 104, 50);
    walls(brush, wall, stone);
    courses(brush, wall, '#8a8478', 12);
    battlements(brush, wall, stone, 8);
    brush.fill(panel(wall, 1, 44, 74, 0, 38), '#6b4426', { shade: 0, line: 2.4 });
    // Three bars, each 1.4 wide, stand about the gate's middle at 59 and end at 37, just below its
    // top at 38.
    for (const at of [51, 59, 67]) hole(brush, wall, 1, at, at + 1.4, 0, 37);
    tower(brush, 0, 6, 25, 82, roof);
    // Flags have fixed places that are not derived from the towers. Whoever changes a tower's
    // height or roof has to move its flag by hand.
    flag(brush, 0, -136, banner);
    flag(brush, -108, -176, gold, 18);
    flag(brush, 108, -176, gold, 18);
  };

const watchtower: Draw = brush => {
  brush.ground(2, -12, 34);
  const legs = block(0, 0, 20, 20, 58);
  walls(brush, legs, timber);
  courses(brush, legs, '#7d5428', 9);
  const top = block(0, 0, 26, 26, 22);
  // The deck begins at 54 while the legs reach 58, so the two overlap by 4 and no gap shows. It is
  // also 6 longer than the legs on either face.
  const deck = { ...top, y: -54 };
  walls(brush, deck, timber);
  hole(brush, deck, -1, 7, 19, 8, 18);
  hole(brush, deck, 1, 7, 19, 8, 18);
  pyramid(brush, deck, 28, red, 5);
  flag(brush, 0, -118, gold, 16);
};

const tent =
  (cloth: string, stripe: string): Draw =>
  brush => {
    brush.ground(2, -14, 46);
    // The two cloths share the edge from 0, 0 to 0, -66, which becomes the front fold of the tent.
    // The entrance lies wholly on the right one and therefore comes after it.
    brush.fill(polygon([-46, -22, 0, -66, 0, 0]), cloth, { shade: 0 });
    brush.fill(polygon([0, 0, 0, -66, 46, -22]), stripe, { shade: 0 });
    brush.fill(polygon([8, -5, 15, -34, 26, -14]), dark, { shade: 0, line: 1.6 });
    brush.line([-30, -30, 0, -66], '#ffffff', 1.6, true);
    flag(brush, 0, -64, gold, 14);
  };

const shop: Draw = brush => {
  const body = block(0, -4, 40, 40, 34);
  brush.ground(2, -24, 56);
  walls(brush, body, timber);
  hole(brush, body, 1, 6, 34, 10, 28);
  hole(brush, body, -1, 6, 34, 10, 28);
  gable(brush, body, 20, blue, timber);
  for (const side of [-1, 1] as const) {
    for (let i = 0; i < 4; i++) {
      // Four strips of 9.5 adjoin from 2 to 40, exactly the end of the face, red and cream by
      // turns. The copied block sits 9 lower, so the awning hangs at 21 to 31 of the wall and
      // covers the top of the opening, which ends at 28.
      const cloth = panel({ ...body, y: body.y + 9 }, side, 2 + i * 9.5, 11.5 + i * 9.5, 30, 40);
      brush.fill(cloth, i % 2 ? '#fffaf0' : red, { shade: 0, line: 1.1 });
    }
  }
  for (const [x, y, colour] of [
    [14, -12, '#e2493b'],
    [21, -16, gold],
    [-16, -13, '#7ccf4a'],
    [-24, -18, '#b765f0'],
  ] as const)
    brush.fill(oval(x, y - 8, 4), colour, { shade: 1, line: 1 });
};

const smithy: Draw = brush => {
  const body = block(-6, -6, 40, 34, 30);
  brush.ground(2, -22, 56);
  walls(brush, body, stone);
  courses(brush, body, '#8a8478', 10);
  // Hearth, fire and embers are all centred on 17 along the face and start at the floor, each
  // narrower and lower than the one before, so the glow brightens inwards.
  brush.fill(panel(body, 1, 8, 26, 0, 20), '#5a1a10', { shade: 0, line: 2 });
  brush.mark(panel(body, 1, 11, 23, 0, 11), '#ff9a2c');
  brush.mark(panel(body, 1, 14, 20, 0, 6), '#fff0a0');
  gable(brush, body, 24, '#6a6f7c', stone);
  brush.fill(
    soft([36, -4, 36, -4, 36, -12, 30, -15, 30, -15, 30, -20, 30, -20, 58, -20, 58, -20, 52, -14, 46, -12, 46, -12, 47, -4, 47, -4]),
    '#7d8798',
    { shade: 2 },
  );
};

/** The mouth of a mine in a hill. */
const mine =
  (rock: string, glow: string): Draw =>
  brush => {
    brush.ground(2, -14, 58);
    brush.fill(polygon([-56, -6, -48, -40, -24, -64, 8, -72, 36, -54, 54, -24, 50, 0, 0, 6]), rock, { shade: 9 });
    brush.mark(polygon([-46, -40, -24, -62, 6, -69, 0, -50, -26, -38]), '#fff', 0.22);
    brush.fill(soft([-20, 2, -20, 2, -20, -24, -10, -38, 8, -38, 18, -24, 18, 2, 18, 2]), '#2b1a1c', { shade: 0 });
    // The posts stand centred on the two edges of the mouth, at -20 and 18, and cover them. The
    // beam follows, as it reaches down to -29 and hides the post heads at -30.
    for (const x of [-20, 18]) brush.fill(box(x - 4, -30, 8, 33, 1), timber, { shade: 2 });
    brush.fill(box(-28, -38, 54, 9, 2), timber, { shade: 2 });
    for (const [x, y] of [
      [-34, -16],
      [34, -28],
      [-30, -46],
    ])
      brush.fill(polygon([x - 4, y + 5, x - 5, y - 3, x, y - 10, x + 5, y - 3, x + 4, y + 5]), glow, { shade: 1.5 });
  };

const mill: Draw = brush => {
  const body = block(0, -4, 28, 28, 62);
  brush.ground(2, -18, 44);
  walls(brush, body, plaster);
  courses(brush, block(0, -4, 28, 28, 14), '#8f7a58', 7);
  door(brush, body, -1, 9, 11, 22);
  pyramid(brush, body, 32, red, 5);
  // Gives four sails at 20, 110, 200 and 290 degrees. The limit of 380 is left out, as it would
  // repeat the first sail. Each is drawn upright from 0, 0 and turned about the hub.
  for (let turn = 20; turn < 380; turn += 90) {
    brush.at(16, -66, turn, 1, () => {
      brush.fill(limb(0, 0, 0, -46, 1.6), timber, { shade: 0 });
      brush.fill(polygon([2, -12, 13, -12, 13, -46, 2, -46]), '#fffaf0', { shade: 2, line: 1.2 });
    });
  }
  // The hub comes last to cover the inner ends of the sails.
  brush.fill(oval(16, -66, 5), gold, { shade: 1.5 });
};

const temple: Draw = brush => {
  const base = block(0, 0, 54, 54, 8);
  brush.ground(2, -30, 72);
  walls(brush, base, '#d8d2c4');
  // The floor starts at -8 because the base is 8 high; the inner walls on it are painted before
  // the columns that stand in front of them.
  brush.fill(polygon([0, -8, 54, -40, 0, -73, -54, -40]), '#ece6d8', { shade: 0 });
  brush.fill(polygon([0, -16, 36, -38, 36, -74, 0, -52, -36, -74, -36, -38]), '#8f9ab0', { shade: 0 });
  for (const [x, y] of [
    [-42, -38],
    [-28, -29],
    [-14, -21],
    [0, -13],
    [14, -21],
    [28, -29],
    [42, -38],
  ])
    brush.fill(limb(x, y, x, y - 34, 4.4), '#f7f1e4', { shade: 2.4 });
  // The beam repeats the base's outline 46 higher. The front column ends at -47, so the beam,
  // painted after the columns, covers their heads.
  const top = { ...base, y: -46, height: 7 };
  walls(brush, top, '#ece6d8');
  pyramid(brush, top, 30, blue, 3);
  brush.fill(oval(0, -122, 5), gold, { shade: 1.5 });
};

/** Two pillars with swirling light between them. */
const portal =
  (colour: string): Draw =>
  brush => {
    brush.ground(2, -8, 48);
    brush.fill(oval(0, -4, 44, 20), stone, { shade: 4 });
    // The light is 28 wide to each side, slightly more than the gap in the frame, so the frame has
    // to be painted afterwards to hide its rim.
    brush.fill(oval(0, -46, 28, 38), colour, { shade: 0, glint: 0 });
    brush.mark(oval(-2, -46, 20, 29), '#ffffff', 0.35);
    brush.mark(oval(2, -44, 11, 17), '#ffffff', 0.5);
    // One outline runs up and over the outer edge, then back along the inner one, which leaves the
    // gateway open without cutting a hole.
    const ring = soft([
      -36, -4, -36, -4, -38, -50, -24, -84, 0, -94, 24, -84, 38, -50, 36, -4, 36, -4, 25, -4, 25, -4, 27, -48, 16, -74, 0, -81, -16, -74,
      -27, -48, -25, -4, -25, -4,
    ]);
    brush.fill(ring, stone, { shade: 3 });
    for (const [x, y] of [
      [-31, -30],
      [-26, -66],
      [0, -87],
      [26, -66],
      [31, -30],
    ])
      brush.fill(polygon([x, y - 6, x + 4, y, x, y + 6, x - 4, y]), colour, { shade: 1, line: 1 });
  };

const barracks: Draw = brush => {
  const body = block(0, -4, 56, 34, 34);
  brush.ground(-4, -28, 66);
  walls(brush, body, plaster);
  courses(brush, block(0, -4, 56, 34, 10), '#8f7a58', 7);
  windows(brush, body, -1, 13, [8, 24, 40]);
  door(brush, body, 1, 10, 13, 23);
  gable(brush, body, 28, blue, plaster);
  flag(brush, 17, -74, red, 22);
  // The same blade is drawn twice at half size, turned 35 degrees either way about one point,
  // which makes crossed swords on the gable.
  for (const turn of [-35, 35])
    brush.at(17, -54, turn, 0.5, () =>
      brush.fill(polygon([-2.4, 14, -2.4, -18, 0, -24, 2.4, -18, 2.4, 14]), '#dfe8f2', { shade: 0, line: 1.6 }),
    );
};

const tavern: Draw = brush => {
  // The finished house, with its own ground, comes first; only the hanging sign is added here.
  house('#b0552e')(brush);
  brush.line([34, -48, 50, -48], '#5d3a20', 3, true);
  brush.fill(box(38, -44, 20, 18, 3), '#8a5a34', { shade: 2 });
  brush.fill(box(43, -40, 8, 10, 1.5), gold, { shade: 1 });
  brush.mark(box(42, -42, 10, 4, 2), '#fffaf0');
};

const arena: Draw = brush => {
  brush.ground(2, -26, 74);
  brush.fill(soft([-68, -40, -68, -40, -66, -14, -34, 4, 0, 8, 34, 4, 66, -14, 68, -40, 68, -40]), stone, { shade: 8 });
  brush.fill(oval(0, -40, 68, 34), '#d8cfbc', { shade: 0 });
  brush.fill(oval(0, -37, 50, 23), '#e0bf84', { shade: 0 });
  brush.mark(oval(0, -44, 48, 16), '#8a6a3c', 0.28);
  // The arches sit higher towards the sides to follow the curved front: their feet lie at about
  // -10.3 for 26 and at -13.7 for 46.
  for (const x of [-46, -26, 26, 46])
    brush.fill(
      soft([
        x - 6,
        -6 - Math.abs(x) / 6,
        x - 6,
        -20 - Math.abs(x) / 6,
        x,
        -27 - Math.abs(x) / 6,
        x + 6,
        -20 - Math.abs(x) / 6,
        x + 6,
        -6 - Math.abs(x) / 6,
      ]),
      dark,
      { shade: 0, line: 1.4 },
    );
  brush.fill(soft([-11, 7, -11, 7, -11, -12, 0, -20, 11, -12, 11, 7, 11, 7]), '#6b4426', { shade: 0, line: 2 });
  for (const [x, colour] of [
    [-62, red],
    [62, blue],
  ] as const)
    flag(brush, x, -44, colour, 26);
};

const well: Draw = brush => {
  brush.ground(0, -6, 28);
  brush.fill(soft([-22, -14, -22, -14, -20, 0, 0, 6, 20, 0, 22, -14, 22, -14]), stone, { shade: 4 });
  brush.fill(oval(0, -14, 22, 9), '#8f887a', { shade: 0 });
  brush.fill(oval(0, -13, 16, 6), '#3a8cc0', { shade: 0, line: 1 });
  // The posts rise from the rim at -14 to -44; the roof, whose eaves lie at -36 to -40, is painted
  // later and hides their heads.
  for (const x of [-19, 19]) brush.fill(limb(x, -14, x, -44, 2.4), timber, { shade: 1.4 });
  brush.fill(polygon([-28, -40, 0, -60, 28, -40, 20, -36, -20, -36]), red, { shade: 3 });
};

const monument =
  (metal: string): Draw =>
  brush => {
    brush.ground(0, -10, 36);
    const base = block(0, 0, 24, 24, 18);
    walls(brush, base, stone);
    // The top of the pedestal starts at -18, its height. The figure's feet at -30 fall near the
    // middle of this face, so it seems to stand on it.
    brush.fill(polygon([0, -18, 24, -32, 0, -47, -24, -32]), '#d0c9ba', { shade: 0 });
    brush.fill(soft([-10, -30, -12, -52, -8, -66, 0, -70, 9, -66, 12, -50, 10, -30]), metal, { shade: 4 });
    brush.fill(oval(0, -78, 9), metal, { shade: 3 });
    brush.at(13, -62, 14, 0.9, () => brush.fill(polygon([-3, 12, -3, -32, 0, -40, 3, -32, 3, 12]), metal, { shade: 2 }));
  };

const ship: Draw = brush => {
  brush.ground(0, -6, 70);
  // The mast comes first, so that the sails and then the hull cover it and its foot vanishes into
  // the ship.
  brush.fill(limb(4, -18, 4, -108, 2.6), timber, { shade: 1.6 });
  brush.fill(soft([0, -100, 0, -100, -30, -92, -40, -62, -36, -36, -36, -36, -16, -42, 0, -38, 0, -38]), '#fffaf0', { shade: 6 });
  brush.fill(soft([10, -92, 10, -92, 30, -74, 40, -42, 40, -42, 10, -38, 10, -38]), '#f2dfba', { shade: 5 });
  brush.fill(soft([-66, -34, -66, -34, -56, -6, -30, 4, 30, 4, 54, -8, 66, -38, 66, -38, 40, -26, -38, -24]), timber, { shade: 7 });
  brush.line([-58, -20, 0, -8, 60, -22], '#7d5428', 2);
  brush.line([-50, -10, 0, 0, 52, -12], '#7d5428', 1.6);
  flag(brush, 4, -106, red, 12);
};

/**
 * Variants of one painter share its measures and differ only in colour. `satisfies` checks that
 * each entry is a Drawing yet keeps the exact keys, so a misspelt name fails to compile.
 */
export const buildings = {
  house: standing(120, 100, house(red)),
  houseBlue: standing(120, 100, house(blue)),
  houseThatch: standing(120, 100, house('#d8a548', '#c9a070')),
  tavern: standing(130, 100, tavern),
  shop: standing(110, 94, shop),
  smithy: standing(130, 96, smithy),
  barracks: standing(140, 116, barracks),
  mine: standing(116, 82, mine('#8f877c', '#7fb0e0')),
  mineRed: standing(116, 82, mine('#8a706a', '#f0503c')),
  mill: standing(110, 130, mill),
  temple: standing(140, 130, temple),
  arena: standing(150, 104, arena),
  portal: standing(100, 100, portal('#5aa8f0')),
  portalPurple: standing(100, 100, portal('#a56bf0')),
  portalRed: standing(100, 100, portal('#f0603c')),
  watchtower: standing(76, 140, watchtower),
  tent: standing(100, 84, tent('#f2dfba', '#d8b988')),
  tentRed: standing(100, 84, tent('#f0806a', '#c23b3b')),
  well: standing(64, 66, well),
  statueGold: standing(70, 106, monument(gold)),
  statueStone: standing(70, 106, monument('#a9a396')),
  ship: standing(150, 126, ship),
  castle: standing(300, 290, castle(blue, red, red)),
  castleRed: standing(300, 290, castle(red, '#8a3a34', gold)),
  castleGreen: standing(300, 290, castle(green, '#3f7a44', gold)),
} satisfies Record<string, Drawing>;
