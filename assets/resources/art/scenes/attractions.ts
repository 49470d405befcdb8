/*
 * Paints large festival sights and a few wares, and finds them by name. The sights have fixed
 * colours and become Drawings as soon as the module loads; the wares are functions of a tone and
 * become Drawings when `attractionOf` is called. All painters share one convention: 0, 0 is the
 * middle of the foot, negative y goes up, and later shapes cover earlier ones. Many shapes rely on
 * that order to hide their lower ends, so moving a fill can expose an edge that isn't meant to be
 * seen.
 */
import type { Drawing } from '#engine/picture';
import type { Brush, Draw } from '../brush/brush';
import { mix } from '../brush/colours';
import { starPoints } from '../brush/pen';
import { box, limb, oval, polygon, soft } from '../brush/shapes';
import { standing } from '../land/solid';
import { coin, jewel } from './props';

/** Sights by which festivals are known, and things that their cards lead to. They are as tall as the hosts who present them: 200. */

const gold = '#f6c040';
const timber = '#a86c3c';
const paper = '#f8ecc8';
const stone = '#8c8098';

const dragonBoat: Draw = b => {
  const red = '#dc4830';
  const jade = '#38b078';
  b.fill(limb(74, -40, 74, -150, 3), timber);
  b.fill(soft([76, -148, 76, -148, 100, -152, 128, -140, 128, -140, 112, -126, 126, -108, 126, -108, 100, -114, 76, -106, 76, -106]), red, {
    shade: 4,
  });
  b.at(98, -129, 0, 1, () => b.mark(polygon(starPoints(4, 12, 5)), '#ffe9a0'));
  // The tail, then the neck and the hull before it.
  b.fill(soft([110, -34, 110, -34, 134, -56, 136, -96, 136, -96, 152, -70, 158, -88, 158, -88, 162, -46, 138, -14, 118, -8]), jade, {
    shade: 5,
  });
  b.fill(soft([-92, -20, -126, -40, -132, -84, -112, -104, -94, -92, -106, -66, -84, -40]), jade, { shade: 6 });
  b.fill(soft([-128, -28, -128, -28, -70, -38, 60, -38, 134, -44, 134, -44, 116, -8, 74, 4, -76, 4, -114, -6]), red, { shade: 7 });
  for (let x = -100; x <= 108; x += 17) b.line([x - 8, -24, x, -12, x + 8, -24], '#ffc864', 2.4);
  b.fill(limb(-122, -33, 128, -39, 4.5), gold, { shade: 1.5 });
  // Five oars, at -70, -40, -10, 20 and 50. Each shaft slants down to the left from above the
  // rail, and its blade is added at the lower end. They follow the hull, so they hang in front of
  // it.
  for (let x = -70; x <= 50; x += 30) {
    b.fill(limb(x + 12, -58, x - 14, -6, 2.6), timber, { shade: 1 });
    b.fill(soft([x - 9, -14, x - 9, -14, x - 27, 8, x - 18, 14, x - 10, 8, x - 4, -10]), '#f0b060', { shade: 2 });
  }
  // The head looks ahead, to the left.
  for (const [x, y, turn] of [
    [-94, -112, 50],
    [-98, -126, 28],
    [-88, -98, 72],
  ])
    b.at(x, y, turn, 1, () => b.fill(soft([-7, 4, -7, 4, 0, -30, 0, -30, 8, 4]), '#ff9c3c', { shade: 2 }));
  b.fill(soft([-92, -100, -98, -126, -120, -132, -142, -120, -168, -116, -174, -102, -160, -94, -134, -90, -112, -82]), jade, { shade: 6 });
  b.fill(soft([-122, -86, -122, -86, -160, -92, -160, -92, -152, -78, -126, -72]), mix(jade, '#fff8c8', 0.45), { shade: 3 });
  // Teeth hang from -94 to -84, across the lower jaw. They need to be painted after both jaws.
  for (const x of [-156, -146, -136]) b.fill(polygon([x - 4, -94, x + 4, -93, x, -84]), '#ffffff', { shade: 0, line: 0.8 });
  b.fill(limb(-108, -128, -96, -156, 4.5, 2), gold, { shade: 1.5 });
  b.fill(limb(-118, -131, -118, -158, 4.5, 2), gold, { shade: 1.5 });
  b.fill(oval(-126, -114, 8, 9), '#ffffff', { shade: 0 });
  b.mark(oval(-128.5, -113, 3.6, 5), '#2a1a12');
  b.line([-138, -128, -126, -128, -116, -122], '#1c5c44', 4);
  b.mark(oval(-166, -108, 2.6, 3.2), '#1c5c44');
  b.line([-170, -100, -190, -106, -196, -92], '#ffd45e', 3);
  // Foam comes last: the hull reaches down to y 4, and these flat ovals between 2 and 10 cover its
  // lower edge, so that the boat lies in the water.
  for (const [x, y, width] of [
    [-112, 6, 34],
    [-30, 10, 54],
    [70, 9, 46],
    [122, 2, 24],
  ])
    b.mark(oval(x, y, width, 4), '#ffffff', 0.75);
};

const energyTree: Draw = b => {
  const bark = '#8c6444';
  const leaf = '#4cb45c';
  const glow = '#8cfff0';
  b.fill(
    soft([-64, 0, -64, 0, -30, -22, -26, -70, -50, -112, -18, -100, 0, -124, 18, -100, 50, -114, 27, -70, 32, -22, 66, 0, 66, 0, 0, -8]),
    bark,
    {
      shade: 9,
    },
  );
  // The leaves go from back to front. The fourth number is the share of yellow light mixed in,
  // from 0 for the low outer clumps to 0.25 for the top, which gives the crown its depth.
  for (const [x, y, radius, light] of [
    [-62, -128, 40, 0],
    [62, -130, 40, 0],
    [-34, -162, 40, 0.12],
    [38, -164, 42, 0.12],
    [0, -182, 40, 0.25],
    [0, -138, 36, 0.2],
  ])
    b.fill(oval(x, y, radius, radius * 0.8), mix(leaf, '#e8ff8c', light), { shade: 9 });
  // The glow precedes the crystal, so that it shines around the solid shape and doesn't wash it
  // out. The lamps below keep the same order.
  b.glow(0, -62, 52, glow, 0.9);
  b.fill(soft([0, -94, 16, -68, 13, -44, 0, -36, -13, -44, -16, -68]), glow, { shade: 4 });
  b.mark(oval(-4, -64, 4, 9, 0.2), '#ffffff', 0.9);
  for (const [x, y] of [
    [-76, -96],
    [-34, -116],
    [40, -112],
    [80, -98],
  ]) {
    b.line([x, y - 28, x, y], '#4c7c3c', 2, true);
    b.glow(x, y + 6, 24, glow, 0.8);
    b.fill(oval(x, y + 6, 9), '#c8fff4', { shade: 2 });
  }
};

const ballColours = ['#f05050', '#ffc83c', '#4cc88c', '#4c9cf0', '#b46cf0', '#ff8cb4'];
function ball(b: Brush, x: number, y: number, radius: number, colour: string): void {
  b.fill(oval(x, y, radius), '#fff8ec', { shade: 2 });
  // Only the upper half gets the colour: the box ends at y, the middle of the ball, and `inside`
  // keeps its corners within the round outline. The lower half stays cream, and the seam then
  // covers the border between them.
  b.inside(oval(x, y, radius), () => b.mark(box(x - radius, y - radius, 2 * radius, radius), colour));
  b.line([x - radius, y, x + radius, y], '#2a1a12', 1.4, true);
  b.mark(oval(x - radius * 0.35, y - radius * 0.45, radius * 0.22, radius * 0.3, 0.4), '#ffffff', 0.9);
}
const capsuleMachine: Draw = b => {
  const violet = '#9c50e0';
  b.fill(box(-58, -12, 116, 12, 4), mix(violet, '#1c1040', 0.4));
  b.fill(polygon([-48, -96, 48, -96, 56, -10, -56, -10]), violet, { shade: 8 });
  b.fill(oval(0, -136, 58, 52), '#d4f0ff', { shade: 0 });
  b.inside(oval(0, -136, 58, 52), () => b.mark(oval(20, -118, 62, 56), '#7c9cf0', 0.25));
  // The rows go from the bottom to the top, and each ball covers a part of those before it. There
  // are nine places but six colours, so the remainder starts again: the seventh ball, index 6, is
  // red like the first.
  for (const [i, [x, y]] of [
    [-36, -112],
    [-12, -106],
    [14, -107],
    [37, -114],
    [-26, -134],
    [0, -130],
    [26, -134],
    [-10, -154],
    [15, -155],
  ].entries())
    ball(b, x, y, 13.5, ballColours[i % ballColours.length]);
  // The reflection has to follow the balls, because it lies on the glass in front of them.
  b.line([-44, -148, -36, -172, -16, -180], '#ffffffd0', 5);
  b.fill(box(-54, -102, 108, 12, 5), gold, { shade: 2 });
  b.fill(polygon([-26, -184, 26, -184, 16, -198, -16, -198]), gold, { shade: 2 });
  b.at(0, -208, 0, 1, () => b.fill(polygon(starPoints(5, 17, 8)), '#ffe27a', { shade: 2 }));
  b.fill(oval(-20, -60, 19), '#fff4dc', { shade: 3 });
  b.at(-20, -60, 35, 1, () => b.fill(box(-17, -5, 34, 10, 4), gold, { shade: 2 }));
  b.fill(box(14, -52, 32, 32, [10, 10, 3, 3]), '#2c1450', { shade: 0 });
  ball(b, 30, -29, 11, '#ffc83c');
};

const lavaTower: Draw = b => {
  const rock = '#7c5c68';
  b.fill(soft([-76, 0, -76, 0, -58, -22, -30, -28, 34, -28, 60, -20, 80, 0, 80, 0]), mix(rock, '#2c1424', 0.4), { shade: 5 });
  // Storeys from the bottom to the top as foot, half width and height. Each foot is 2 below the
  // top of the storey beneath: -18 - 66 = -84, and the next starts at -82. This overlap leaves no
  // gap, so a changed height also needs new feet above it.
  for (const [foot, half, height] of [
    [-18, 44, 66],
    [-82, 35, 58],
    [-138, 26, 48],
  ]) {
    b.fill(polygon([-half, foot, -half + 5, foot - height, half - 5, foot - height, half, foot]), rock, { shade: 9 });
    b.fill(box(-half - 2, foot - height - 6, 2 * half + 4, 11, 2), mix(rock, '#ffe0b0', 0.3), { shade: 2 });
    b.fill(box(-8, foot - height + 18, 16, 24, [8, 8, 0, 0]), '#ffc03c', { shade: 0 });
    b.line([-half + 2, foot - 4, 0, foot - 13, half - 6, foot - height + 12], '#f8dca4', 5);
  }
  // The same points twice, first wide and dark, then narrow and bright, which gives the lava a hot
  // core. Keep both lists equal.
  b.line([30, -188, 40, -150, 32, -118, 50, -80, 42, -40, 62, -8], '#ff5c1c', 11, true);
  b.line([30, -188, 40, -150, 32, -118, 50, -80, 42, -40, 62, -8], '#ffd45e', 4, true);
  // `side` moves the poles only. Both flags reach 22 to the right of their pole, as in one wind; a
  // mirrored drawing would make them fly apart.
  for (const side of [-1, 1]) {
    b.fill(limb(side * 24, -190, side * 24, -226, 2), timber);
    b.fill(polygon([side * 24, -226, side * 24 + 22, -218, side * 24, -208]), '#f04c3c', { shade: 1 });
  }
  b.glow(0, -206, 34, '#ffd45e', 0.9);
  // The scale applies to the coin's own offset as well: -192 - 16 * 0.8 = -204.8, close to the
  // centre of the glow.
  b.at(0, -192, 0, 0.8, () => coin(b, 0, -16, 19));
};

const fortuneWheel: Draw = b => {
  for (const side of [-1, 1]) b.fill(limb(0, -104, side * 52, -5, 7), '#b43c34');
  b.fill(box(-68, -12, 136, 13, 4), '#b43c34');
  b.fill(oval(0, -112, 82), gold, { shade: 6 });
  const wedges = 8;
  for (let i = 0; i < wedges; i++)
    b.at(0, -112, (i * 360) / wedges, 1, () => {
      // The wedge is shaped for exactly eight: 27.5 to 66 is an angle of about 22.6 degrees on
      // each side, just over half of 45, so neighbours meet without a gap. Another number of
      // wedges needs other points. Even ones take the first four colours, since i / 2 is 0 to 3,
      // and odd ones are cream with a star.
      b.fill(polygon([0, 0, -27.5, -66, -14, -70, 0, -71.5, 14, -70, 27.5, -66]), i % 2 ? '#fff0d4' : ballColours[(i / 2) % 4], {
        shade: 0,
        line: 1,
      });
      if (i % 2) b.at(0, -49, 0, 1, () => b.mark(polygon(starPoints(5, 10, 4.5)), '#f0903c'));
      else b.at(0, -48, 0, 0.3, () => jewel(b, 0, 0, 32, '#ffffff'));
      // A bulb in the middle of the rim, which is what remains between the wedges at 71.5 and the
      // wheel's radius of 82.
      b.mark(oval(0, -77, 3.4), '#fffbe0');
    });
  b.fill(oval(0, -112, 17), '#e04838', { shade: 3 });
  b.at(0, -112, 0, 1, () => b.mark(polygon(starPoints(5, 10, 4.5)), '#ffe9a0'));
  // The pointer is painted over the wheel. Its tip at -176 reaches past the rim into wedge 0,
  // whose outer end is at -112 - 71.5 = -183.5.
  b.fill(polygon([-13, -212, 13, -212, 0, -176]), '#e04838', { shade: 2 });
};

function lotus(b: Brush, x: number, y: number, size: number, colour: string): void {
  b.at(x, y, 0, size, () => {
    b.glow(0, -26, 44, '#ffd070', 0.8);
    // Petals from the back to the front, each layer lighter: the plain colour outside, then a
    // quarter and at last half white in the middle.
    for (const side of [-1, 1]) {
      b.fill(soft([0, 0, 0, 0, side * 12, -24, side * 40, -32, side * 40, -32, side * 30, -6]), colour, { shade: 3 });
      b.fill(soft([0, 0, 0, 0, side * 2, -26, side * 22, -44, side * 22, -44, side * 24, -10]), mix(colour, '#ffffff', 0.25), { shade: 3 });
    }
    b.fill(soft([0, 0, 0, 0, -14, -16, 0, -40, 0, -40, 14, -16]), mix(colour, '#ffffff', 0.5), { shade: 3 });
    b.fill(soft([0, -62, 0, -62, 7, -46, 0, -38, -7, -46]), '#ffc840', { shade: 1 });
  });
}
const lanternBridge: Draw = b => {
  const red = '#c8404c';
  // Nine points along half a sine wave, as a flat list of x and y. With drop 0 the ends lie at -20
  // and the middle at -94; a positive drop lowers the curve and a negative one raises it.
  const deck = (drop: number): number[] =>
    Array.from({ length: 9 }, (_, i) => [-116 + i * 29, -20 - 74 * Math.sin((i * Math.PI) / 8) + drop]).flat();
  const reversed = (points: number[]): number[] =>
    points.flatMap((_, i) => (i % 2 ? [] : [points[points.length - 2 - i], points[points.length - 1 - i]]));
  // The outline runs along the top to the right, down to the foot, and back along the underside,
  // which is why the lower curve must be reversed. The slice drops four numbers, two points, at
  // each end: there the curve would come down outside the inner feet at 84 and -84. Five points
  // from x 58 to -58 remain as the arch.
  b.fill(polygon([...deck(0), 116, 0, 84, 0, ...reversed(deck(24)).slice(4, -4), -84, 0, -116, 0]), stone, { shade: 6 });
  for (let i = 0; i < 9; i += 2) {
    const [x, y] = deck(0).slice(2 * i, 2 * i + 2);
    b.fill(limb(x, y, x, y - 30, 3.6), red);
    b.fill(oval(x, y - 33, 5), gold, { shade: 1 });
  }
  const rail = deck(-20);
  // Index i steps over pairs, and each piece also reads the next pair. Stopping before 16 makes
  // eight pieces, the last of which ends with the numbers 16 and 17 of the list.
  for (let i = 0; i < 16; i += 2) b.fill(limb(rail[i], rail[i + 1], rail[i + 2], rail[i + 3], 2.6), red, { shade: 0 });
  lotus(b, -62, 14, 0.9, '#ff8cb4');
  lotus(b, 58, 12, 0.75, '#b48cff');
  lotus(b, 0, 18, 1.05, '#ff9c6c');
};

const calendar =
  (tone: string): Draw =>
  b => {
    b.fill(box(-50, -116, 100, 116, 8), mix(tone, '#1c1040', 0.2), { shade: 5 });
    b.fill(box(-43, -88, 86, 82, 4), paper, { shade: 4 });
    for (const x of [-26, 26]) b.fill(limb(x, -124, x, -106, 4), '#c4ccd8', { shade: 1 });
    for (let i = 0; i < 6; i++) {
      // Three columns and two rows: i = 4 gives x 0 and y -34, the middle of the lower row. The
      // first four days are ticked off, the last two are still open.
      const [x, y] = [-27 + (i % 3) * 27, -68 + Math.floor(i / 3) * 34];
      b.fill(box(x - 11, y - 13, 22, 26, 3), i < 4 ? mix(tone, '#ffffff', 0.35) : '#e4d4a8', { shade: 0, line: 0.8 });
      if (i < 4) b.line([x - 6, y, x - 2, y + 6, x + 7, y - 6], '#ffffff', 4, true);
    }
  };

/** An open chest, full of treasure. */
const chest =
  (tone: string): Draw =>
  b => {
    // The order makes the chest look full: lid, light, heap, jewels and coin, and only then the
    // front, whose upper edge at -56 hides the lower part of the treasure.
    b.fill(soft([-60, -62, -60, -62, -54, -104, 0, -116, 54, -104, 60, -62, 60, -62]), mix(tone, '#2c1424', 0.35), { shade: 6 });
    b.glow(0, -66, 66, '#ffe27a', 0.95);
    b.fill(soft([-50, -50, -50, -50, -32, -76, 0, -86, 32, -76, 50, -50, 50, -50]), gold, { shade: 4 });
    jewel(b, -20, -74, 13, '#f05068');
    jewel(b, 20, -72, 12, '#4cc8f0');
    coin(b, 0, -80, 13);
    b.fill(box(-60, -56, 120, 56, 6), tone, { shade: 8 });
    for (const x of [-46, 34]) b.fill(box(x, -57, 12, 58, 2), gold, { shade: 2 });
    b.fill(box(-62, -60, 124, 10, 3), gold, { shade: 2 });
    b.fill(box(-13, -54, 26, 28, 5), '#fff0b0', { shade: 2 });
    b.mark(oval(0, -42, 4.5), '#4c2c18');
  };

const podium =
  (tone: string): Draw =>
  b => {
    // The winner's step stands in the middle but comes last, as it overlaps the inner edges of the
    // other two by 4.
    for (const [x, height, metal, stars] of [
      [-50, 52, '#d4dce8', 2],
      [50, 38, '#e09c64', 1],
      [0, 78, gold, 3],
    ] as const) {
      b.fill(box(x - 27, -height, 54, height, 2), mix(tone, '#ffffff', 0.15), { shade: 7 });
      b.fill(box(x - 30, -height - 6, 60, 12, 3), metal, { shade: 2 });
      // Centres the row on the step: two stars lie at -7 and 7, three at -14, 0 and 14.
      for (let i = 0; i < stars; i++)
        b.at(x + (i - (stars - 1) / 2) * 14, 24 - height, 0, 1, () => b.mark(polygon(starPoints(5, 7.5, 3.4)), '#fff6c8'));
    }
    // -84 is the top of the middle step, its height of 78 and 6 for the slab. The cup must move
    // along when that height changes.
    b.at(0, -84, 0, 1, () => {
      for (const side of [-1, 1])
        b.fill(soft([side * 16, -52, side * 34, -50, side * 28, -30, side * 10, -24, side * 22, -36]), gold, { shade: 1 });
      b.fill(soft([-22, -58, -22, -58, 22, -58, 22, -58, 17, -32, 0, -18, -17, -32]), gold, { shade: 5 });
      b.fill(limb(0, -20, 0, -6, 4, 6), gold);
      b.fill(box(-16, -8, 32, 9, 2), timber);
    });
  };

const stall =
  (tone: string): Draw =>
  b => {
    b.fill(box(-58, -120, 116, 84, 0), mix(tone, '#1c1040', 0.65), { shade: 0 });
    for (const x of [-60, 60]) b.fill(limb(x, -4, x, -128, 4), timber);
    coin(b, -36, -68, 13);
    jewel(b, -4, -70, 17, '#4cd08c');
    b.fill(box(20, -86, 28, 32, 3), '#f05068', { shade: 3 });
    b.fill(box(31, -87, 6, 34, 1), '#fff0b0', { shade: 0 });
    b.fill(box(-68, -54, 136, 54, 3), timber, { shade: 7 });
    b.fill(box(-72, -60, 144, 11, 3), mix(timber, '#fff0c8', 0.4), { shade: 2 });
    // Six strips, each 26 wide at the bottom, fill the awning from -78 to 78 without gaps. At the
    // top they are only 14 wide, and the golden pole is laid over that end afterwards.
    for (let i = 0; i < 6; i++) {
      const x = -78 + i * 26;
      b.fill(soft([x + 6, -156, x + 6, -156, x + 20, -156, x + 20, -156, x + 26, -118, x + 13, -104, x, -118]), i % 2 ? '#fff4dc' : tone, {
        shade: 3,
      });
    }
    b.fill(limb(-72, -156, 72, -156, 5), gold, { shade: 1 });
  };

/** The sights by which festivals are known at a glance. */
const sights = {
  dragonBoat: standing(360, 170, dragonBoat),
  energyTree: standing(220, 226, energyTree),
  capsuleMachine: standing(130, 226, capsuleMachine),
  lavaTower: standing(170, 230, lavaTower),
  fortuneWheel: standing(170, 214, fortuneWheel),
  lanternBridge: standing(250, 140, lanternBridge),
};
/** Things that have their host standing in them, not beside them. */
export const vessels: readonly string[] = ['dragonBoat'] satisfies (keyof typeof sights)[];
/**
 * Width, height and painter for each ware. `as const` keeps these as tuples of three, which
 * `attractionOf` needs to take them apart with the right types.
 */
const wares = { calendar: [110, 126, calendar], chest: [130, 118, chest], podium: [164, 144, podium], stall: [160, 162, stall] } as const;

export type AttractionName = keyof typeof sights | keyof typeof wares;

export const isAttraction = (name: string): name is AttractionName => name in sights || name in wares;
/**
 * The tone colours wares only; a sight comes back as the same ready Drawing whatever tone is
 * given. For a ware, `standing` is called anew each time, so a caller that needs it often should
 * keep the result. The casts are needed because `in` doesn't narrow the type of `name`.
 */
export function attractionOf(name: AttractionName, tone: string): Drawing {
  if (name in sights) return sights[name as keyof typeof sights];
  const [width, height, draw] = wares[name as keyof typeof wares];
  return standing(width, height, draw(tone));
}
