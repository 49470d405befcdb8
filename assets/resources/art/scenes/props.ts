/*
 * Draws small objects with a brush and packs them, with the room each needs, into named pictures.
 * Heights are negative because the foot is at 0 and y grows downwards. Every drawing works from
 * back to front, so what is hidden, such as a leg, a handle or a cord, has to be painted before
 * what hides it. Objects that come in several colours are functions that take a colour and return
 * the drawing. Coin, jewel and wrapped are shared parts that other drawings move and scale.
 */
import type { Drawing } from '#engine/picture';
import { shade } from '#kit/theme';
import type { Brush, Draw } from '../brush/brush';
import { mix } from '../brush/colours';
import { starPoints } from '../brush/pen';
import { box, limb, oval, polygon, soft } from '../brush/shapes';
import { standing } from '../land/solid';

/** Things that lie about in banners, and that items are pictured as. Each stands with its foot on 0, 0. */

const gold = '#f6c040';
const paper = '#f8ecc8';
const timber = '#a86c3c';
const iron = '#8c98ac';

/**
 * The darker disc lies a little to the right and below, and its visible rim gives the coin its
 * thickness. All offsets are shares of the radius, so the coin keeps its look at every size.
 */
export function coin(b: Brush, x: number, y: number, radius: number, colour = gold): void {
  b.fill(oval(x + radius * 0.1, y + radius * 0.06, radius), mix(colour, '#5c2c0c', 0.4), { shade: 0 });
  b.fill(oval(x, y, radius), colour, { shade: radius * 0.12 });
  b.ring(x, y, radius * 0.72, mix(colour, '#7c3c0c', 0.45), radius * 0.08);
  // The star's points lie around 0, 0, so the brush has to be moved to the coin's centre first.
  b.at(x, y, 0, 1, () => b.mark(polygon(starPoints(5, radius * 0.5, radius * 0.22)), mix(colour, '#fffbe0', 0.7)));
}

/**
 * Drawn for a radius of 30 and scaled, so a radius of 15 halves everything. The facets reuse the
 * outline's corners: pale ones lie to the left and on top, dark ones to the right. A corner that
 * is moved in the outline must be moved in its facets too.
 */
export function jewel(b: Brush, x: number, y: number, radius: number, colour: string): void {
  b.at(x, y, 0, radius / 30, () => {
    b.fill(polygon([-18, -22, 18, -22, 31, -6, 0, 28, -31, -6]), colour, { shade: 0 });
    b.mark(polygon([-18, -22, -11, -6, -31, -6]), '#ffffff', 0.6);
    b.mark(polygon([-11, -6, 0, -22, 11, -6]), '#ffffff', 0.45);
    b.mark(polygon([-11, -6, 11, -6, 0, 28]), '#ffffff', 0.22);
    b.mark(polygon([11, -6, 31, -6, 0, 28]), '#1c1040', 0.32);
    b.mark(polygon([18, -22, 31, -6, 11, -6]), '#1c1040', 0.12);
  });
}

function stack(b: Brush, x: number, foot: number, count: number): void {
  // Coins are 7 high but only 6 apart, so each overlaps the next, and every second one is shifted
  // by 1 to make the stack uneven.
  for (let i = 0; i < count; i++) b.fill(box(x - 14 + (i % 2), foot - 7 - i * 6, 28, 7, 3), '#e8a828', { shade: 2 });
  // The top face lies on the upper edge of the last coin: four coins on a foot of 0 end at -25.
  b.fill(oval(x, foot - 1 - count * 6, 14, 4.5), '#ffdc64', { shade: 0 });
}

export const coins: Draw = b => {
  b.fill(soft([-50, -4, -50, -4, -28, -28, 0, -46, 28, -28, 50, -4, 50, -4, 0, 0]), gold, { shade: 5 });
  // The tilt follows x, from about -0.37 on the left to 0.47 on the right, so that the coins lean
  // along the slopes of the heap.
  for (const [x, y] of [
    [-22, -20],
    [-4, -34],
    [14, -26],
    [0, -16],
    [28, -14],
  ])
    b.fill(oval(x, y, 8, 4.5, x / 60), '#ffdc64', { shade: 1, line: 0.9 });
  stack(b, -36, 0, 4);
  stack(b, 38, 0, 2);
  // Last, so that it leans in front of the heap. Its centre is one radius above the ground, so it
  // just touches it.
  coin(b, 8, -13, 13);
};

export const gems =
  (colour: string): Draw =>
  b => {
    // The large stone comes first, and the two small ones overlap its sides. They are turned by
    // the brush, so each is drawn at 0, 0 there.
    jewel(b, 0, -38, 28, colour);
    b.at(-27, -18, -18, 1, () => jewel(b, 0, 0, 18, mix(colour, '#3c6cf0', 0.3)));
    b.at(26, -16, 16, 1, () => jewel(b, 0, 0, 16, mix(colour, '#ffffff', 0.25)));
  };

/**
 * Box, lid, ribbon, bow and knot, in the order in which they cover each other. The lid reaches 3
 * below the top of the box, so no gap shows, and the loops bring the whole to a height of 65.
 */
function wrapped(b: Brush, colour: string, band: string): void {
  b.fill(box(-24, -38, 48, 38, 3), colour, { shade: 6 });
  b.fill(box(-28, -48, 56, 13, 3), mix(colour, '#ffffff', 0.15));
  b.fill(box(-5, -48, 10, 48, 1), band, { shade: 1.5 });
  for (const side of [-1, 1]) b.fill(soft([0, -49, 0, -49, side * 12, -65, side * 23, -60, side * 17, -50]), band, { shade: 2 });
  b.fill(oval(0, -50, 5), band, { shade: 1 });
}
const gifts: Draw = b => {
  // The larger gift reaches to about 17 on the right and the smaller starts at about 13, so the
  // smaller must come second to stand in front.
  b.at(-12, 0, 0, 1.05, () => wrapped(b, '#e04848', gold));
  b.at(30, 0, 0, 0.62, () => wrapped(b, '#4890e0', '#fff0f4'));
};

const lantern: Draw = b => {
  b.fill(limb(-24, -3, -24, -104, 3), timber);
  b.fill(limb(-24, -100, 12, -104, 2.5), timber);
  // The glow comes before cord and body, so that it shines from behind them.
  b.glow(8, -68, 36, '#ffb84c', 0.7);
  // Runs in one piece from the arm to below the body, which then hides its middle.
  b.line([8, -103, 8, -24], '#c42c1c', 2.5, true);
  b.fill(oval(8, -68, 23, 21), '#f04830', { shade: 4 });
  for (const bow of [-14, 14]) b.line([8, -88, 8 + bow * 1.6, -68, 8, -48], '#ffc864', 1.4);
  for (const y of [-93, -50]) b.fill(box(-2, y, 20, 7, 2), gold, { shade: 1 });
  b.fill(polygon([8, -36, 13, -18, 3, -18]), gold, { shade: 1 });
};

const piggy: Draw = b => {
  const pink = '#f8a4b0';
  for (const x of [-20, 18]) b.fill(box(x - 7, -16, 14, 16, 4), mix(pink, '#a43c5c', 0.25));
  // The coin spans -77 to -55 and the body's top is at -63, so the body, painted next, hides the
  // lower 8 and the coin seems to drop in.
  coin(b, 4, -66, 11);
  b.fill(oval(2, -35, 38, 28), pink, { shade: 6 });
  b.fill(polygon([-26, -52, -22, -70, -8, -58]), mix(pink, '#e0507c', 0.4), { shade: 1 });
  b.fill(oval(-36, -31, 9, 11), mix(pink, '#e0507c', 0.35), { shade: 2 });
  for (const x of [-39, -34]) b.mark(oval(x, -31, 1.3, 3), '#7c2c44');
  b.mark(oval(-20, -41, 3, 4), '#2a1a12');
  b.line([-6, -58, 14, -58], '#7c2c44', 3, true);
};

const trophy: Draw = b => {
  for (const side of [-1, 1])
    b.fill(soft([side * 20, -70, side * 38, -68, side * 34, -48, side * 14, -38, side * 28, -52, side * 30, -63]), gold, { shade: 1 });
  b.fill(limb(0, -36, 0, -14, 4, 7), gold);
  b.fill(soft([-25, -76, -25, -76, 25, -76, 25, -76, 20, -46, 0, -32, -20, -46]), gold, { shade: 6 });
  b.fill(box(-21, -14, 42, 14, 3), '#6c4028');
  jewel(b, 0, -57, 9, '#f04848');
};

export const book =
  (cover: string): Draw =>
  b => {
    // The pages lie within the back cover, since a pale corner would read as a minus before a number.
    b.fill(box(-24, -57, 50, 57, 4), mix(cover, '#1c1040', 0.3), { shade: 2 });
    // The front cover ends at 22 on the right and at -7 below, while the pages reach 23 and -4.
    // That leaves a thin edge of paper in view on both sides.
    b.fill(box(-22, -54, 45, 50, 3), paper, { shade: 2 });
    b.fill(box(-26, -60, 48, 53, 4), cover, { shade: 4 });
    b.fill(box(-26, -60, 9, 58, 3), mix(cover, '#1c1040', 0.3), { shade: 0 });
    b.at(2, -35, 0, 1, () => b.fill(polygon(starPoints(4, 15, 6)), gold, { shade: 1 }));
    b.fill(box(15, -39, 12, 9, 2), gold, { shade: 1 });
  };

export const scroll =
  (seal: string): Draw =>
  b => {
    b.fill(box(-21, -54, 42, 48, 1), paper, { shade: 3 });
    // The lowest line stops at 2 instead of 13, to leave room for the seal, which starts at 3.
    for (const y of [-42, -34, -26]) b.line([-13, y, y === -26 ? 2 : 13, y], '#a88458', 2, true);
    for (const y of [-56, -6]) b.fill(limb(-24, y, 24, y, 5.5), mix(paper, timber, 0.3), { shade: 2 });
    b.fill(oval(12, -19, 9), seal, { shade: 2 });
  };

export const potion =
  (colour: string): Draw =>
  b => {
    // One outline serves as the glass and as the mask for what is in it, so a change to the flask
    // reshapes the liquid as well.
    const flask = soft([-7, -52, -7, -52, 7, -52, 7, -52, 8, -41, 23, -24, 15, -3, -15, -3, -23, -24, -8, -41]);
    b.fill(box(-6, -62, 12, 12, 3), timber, { shade: 2 });
    b.fill(flask, '#dcf0f8', { shade: 0 });
    b.inside(flask, () => {
      // Wider than the glass on purpose, as the mask cuts it to shape. The liquid's level is at
      // -32, and the pale oval at the same height is its surface.
      b.mark(box(-30, -32, 60, 34), colour);
      b.mark(oval(10, -2, 22, 14), '#1c1040', 0.25);
      b.mark(oval(0, -32, 20, 3), mix(colour, '#ffffff', 0.5));
    });
    b.fill(box(-10, -54, 20, 5, 2.5), '#dcf0f8', { shade: 1 });
    b.line([-11, -34, -19, -24, -13, -12], '#ffffffd0', 3);
  };

export const egg =
  (colour: string): Draw =>
  b => {
    const shell = soft([0, -70, 19, -54, 27, -24, 16, -3, -16, -3, -27, -24, -19, -54]);
    // The shell is mostly cream, so that the spots in the full colour stand out on it.
    b.fill(shell, mix(colour, '#fff8e8', 0.62), { shade: 6 });
    // The spot at -27 sits on the very edge of the shell; the mask cuts off what hangs over.
    b.inside(shell, () => {
      for (const [x, y, radius] of [
        [-12, -46, 7],
        [14, -32, 9],
        [-8, -14, 8],
        [8, -60, 5],
        [-27, -26, 6],
      ])
        b.mark(oval(x, y, radius, radius * 1.15), colour, 0.85);
      b.line([-23, -8, 0, 1, 23, -8], mix(colour, '#ffffff', 0.7), 1.6);
      b.mark(oval(-10, -56, 4.2, 8.5, 0.42), '#ffffff', 0.75);
      b.mark(oval(-16.5, -42, 1.8, 3, 0.3), '#ffffff', 0.75);
    });
  };

export const crystal =
  (colour: string): Draw =>
  b => {
    // The leaning crystals come first and the tall upright one covers them. All start 7 above the
    // ground, and the rock painted last hides their feet.
    for (const [x, turn, size] of [
      [-13, -26, 0.72],
      [14, 24, 0.8],
      [0, 0, 1.1],
    ])
      b.at(x, -7, turn, size, () => {
        b.fill(polygon([-9, 0, -12, -36, 0, -52, 12, -36, 9, 0]), colour, { shade: 0 });
        b.mark(polygon([-9, 0, -12, -36, 0, -52, -3, -34, -2, 0]), '#ffffff', 0.45);
        b.mark(polygon([9, 0, 12, -36, 0, -52, 5, -34, 4, 0]), '#1c1040', 0.28);
      });
    b.fill(polygon([-29, 0, -23, -13, -8, -16, 3, -10, 20, -15, 29, 0]), '#7c7c8c', { shade: 3 });
  };

const anvil: Draw = b => {
  b.fill(box(-26, -18, 52, 18, 3), timber);
  b.fill(polygon([-46, -50, 36, -52, 36, -40, 16, -35, 13, -26, 23, -18, -23, -18, -13, -26, -17, -36]), iron, { shade: 4 });
  b.fill(limb(-4, -60, 34, -78, 3), timber);
  b.at(-8, -62, -24, 1, () => b.fill(box(-8, -12, 16, 22, 2), '#c4ccd8'));
};

const flag: Draw = b => {
  b.fill(limb(0, -3, 0, -108, 2.6), timber);
  b.fill(polygon([-21, -100, 21, -100, 21, -46, 0, -32, -21, -46]), '#3464c4', { shade: 5 });
  // Painted after the cloth, so that the bar covers its upper edge.
  b.fill(limb(-25, -101, 25, -101, 2.6), gold, { shade: 1 });
  b.fill(polygon([-12, -62, -14, -82, -6, -73, 0, -86, 6, -73, 14, -82, 12, -62]), gold, { shade: 1 });
  b.fill(polygon([0, -122, 5, -109, -5, -109]), gold, { shade: 1 });
};

export const ticket =
  (colour: string): Draw =>
  b =>
    b.at(0, -28, -20, 1, () => {
      b.fill(polygon([-30, -17, 30, -17, 30, -6, 25, 0, 30, 6, 30, 17, -30, 17, -30, 6, -25, 0, -30, -6]), colour, { shade: 3 });
      b.line([-21, -12, 21, -12, 21, 12, -21, 12, -21, -12], '#fff6d8c0', 1.5, true);
      b.fill(polygon(starPoints(5, 10, 4.4)), '#fff0b0', { shade: 0, line: 0.8 });
    });

const cards: Draw = b => {
  // The outer cards come first and the upright one ends on top. Each is turned about a point near
  // its foot, which spreads them as a fan. The const assertion lets the compiler tell the number
  // from the colour in each pair.
  for (const [turn, colour] of [
    [-24, '#4890e0'],
    [24, '#a458e0'],
    [0, '#f0a030'],
  ] as const)
    b.at(turn * 0.4, -5, turn, 1, () => {
      b.fill(box(-20, -60, 40, 58, 5), paper, { shade: 1 });
      b.fill(box(-16, -56, 32, 50, 3), colour, { line: 0 });
      b.at(0, -31, 0, 1, () => b.mark(polygon(starPoints(4, 14, 5)), '#fffbe0'));
    });
};

const tankard: Draw = b => {
  // The handle goes behind the body, which hides its ends, and the foam comes last to cover the
  // rim.
  b.fill(soft([16, -42, 36, -40, 36, -14, 16, -10, 28, -20, 28, -34]), iron, { shade: 1 });
  b.fill(polygon([-20, -48, 20, -48, 23, 0, -23, 0]), timber, { shade: 6 });
  for (const y of [-38, -13]) b.fill(box(-23, y, 46, 6, 2), iron, { shade: 1 });
  b.fill(soft([-24, -46, -18, -60, -2, -64, 16, -60, 24, -47, 8, -44, -4, -36, -11, -44]), '#fffaf0');
};

/** One gift, its ribbon in a colour that stands out. */
export const parcel = (colour: string): Drawing =>
  standing(56, 70, b => wrapped(b, colour, colour === shade.gold[1] || colour === shade.amber[1] ? '#d83c34' : gold));

/**
 * The two numbers are the width and height set aside for each drawing, and they have to grow with
 * it. The flag's tip is at -122, for example, and its height is 126.
 */
export const props = {
  coins: standing(108, 54, coins),
  gems: standing(96, 66, gems('#4cd08c')),
  purpleGems: standing(96, 66, gems('#b464f0')),
  gifts: standing(102, 74, gifts),
  lantern: standing(92, 112, lantern),
  piggy: standing(96, 82, piggy),
  trophy: standing(84, 82, trophy),
  book: standing(60, 66, book('#7c48c4')),
  scroll: standing(66, 66, scroll('#d43c30')),
  potion: standing(54, 66, potion('#f04868')),
  egg: standing(62, 76, egg('#a458e0')),
  crystal: standing(70, 70, crystal('#58c4f4')),
  anvil: standing(98, 86, anvil),
  flag: standing(62, 126, flag),
  ticket: standing(74, 58, ticket('#f0a030')),
  cards: standing(108, 72, cards),
  tankard: standing(80, 70, tankard),
};
export type PropName = keyof typeof props;
