/*
 * Paints the trunks of people, one method for each kind of clothing, all in the same frame so that
 * they are interchangeable. They work from back to front: first what hangs from the hips, then the
 * chest, then ornaments, and in most cases a belt over the join. Colours come from the look, with
 * defaults where it names no metal or magic. The helpers `belt`, `drape`, `rib` and `tufts` hold
 * what would otherwise be repeated, and derive their shades from the colour they are given.
 */
import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { starPoints } from '#art/brush/pen';
import { box, limb, oval, type Points, polygon, soft } from '#art/brush/shapes';
import { type DrawLook, gold, leather, steel } from './look';
import { studs } from './studs';

/**
 * `y` is the upper edge and `reach` half the width. The buckle and holes have fixed places, the
 * last hole at 9.4, so `reach` must be larger than that; callers pass 11 to 14.
 */
const belt = (brush: Brush, y: number, reach: number, colour = leather) => {
  brush.fill(box(-reach, y, 2 * reach, 5, 2), colour, { shade: 1.5, glint: 0.6 });
  brush.fine(() => {
    // Two rows of stitches, near the upper and the lower edge. They leave out the stretch from
    // -7.5 to 2, where the buckle sits from -6 to 1.5.
    for (const edge of [0.9, 4.1])
      for (let x = 2 - reach; x < reach - 1; x += 2.4)
        if (x < -7.5 || x > 2) brush.line([x, y + edge, x + 1.2, y + edge], mix(colour, '#ffe0a0', 0.6), 0.4, true);
    for (const x of [4, 6.8, 9.4]) brush.mark(oval(x, y + 2.5, 0.55), '#3a1c0c');
  });
  brush.fill(box(-6, y - 1, 7.5, 7, 1.5), gold, { shade: 1.2, glint: 0.8 });
  brush.fine(() => {
    brush.mark(box(-4.4, y + 0.7, 4.3, 3.6, 0.8), '#6a3c14');
    brush.line([-4.4, y + 2.5, -0.6, y + 2.5], '#ffe9a0', 0.8, true);
  });
};

/** Cloth falls in folds: each a dark line with a lit one beside it. */
function drape(brush: Brush, colour: string, ways: readonly Points[], width = 0.9): void {
  // Both tones are mixed from the cloth, so folds suit any colour.
  const dark = mix(colour, '#1c1040', 0.4);
  const light = mix(colour, '#fff6d8', 0.42);
  brush.fine(() => {
    for (const way of ways) {
      brush.line(way, dark, width);
      // Points are a flat list of x and y in turn. Only the even places, the x, move by 1 to the
      // left: -9, 0, -11, 4 becomes -10, 0, -12, 4. The light strand thus runs beside the dark one
      // at the same height.
      brush.line(
        way.map((value, at) => (at % 2 ? value : value - 1)),
        light,
        width * 0.55,
      );
    }
  });
}

/**
 * The points lie between y - 3 and y + 2, so a rib takes up about 5 in height.
 */
const rib = (reach: number, y: number) =>
  soft([-reach, y - 1, 3 - reach, y - 3, 0, y - 2, reach - 2, y - 3, reach, y, reach - 3, y + 1.8, 0, y + 1.4, 3 - reach, y + 2]);

/** Trunks: 0, 0 is between the hips, the neck at -25. */
export const bodies = {
  plate(brush, look) {
    // The skirt begins at -4 and the breastplate, painted later, ends at -2; this overlap leaves
    // no gap at the waist.
    brush.fill(soft([-11, -4, -11, -4, -16, 8, -16, 8, -4, 6, 4, 8, 17, 7, 17, 7, 11, -4, 11, -4]), look.cloth);
    brush.line([0, -1, 0, 6], mix(look.cloth, '#000', 0.35), 1.2);
    drape(brush, look.cloth, [
      [-9, 0, -11, 4, -12, 7],
      [-5, 0, -6, 3, -7, 5.4],
      [6, 0, 8, 4, 9, 7],
      [10, 0, 12, 4, 14, 6.4],
    ]);
    brush.fine(() => brush.line([-15, 6.4, -4, 4.6, 4, 6.4, 16, 5.6], gold, 0.9, true));
    // Kept in a variable because it serves twice, as the filled shape and as the clip for the
    // engraving.
    const plate = soft([-11, -25, 11, -25, 17, -16, 10.6, -2, -10.6, -2, -17, -15]);
    const metal = look.metal ?? steel;
    const groove = mix(metal, '#2a1c50', 0.45);
    const lit = mix(metal, '#ffffff', 0.75);
    brush.fill(plate, metal, { shade: 4.5 });
    brush.line([-4, -24, -6, -13, -3, -3], groove, 1.3);
    brush.fine(() => {
      // The engraved lines run on to 15 at heights where the metal is narrower, and the clip cuts
      // them off at its edge.
      brush.inside(plate, () => {
        brush.line([-15, -8.6, -3, -6.4, 15, -8.4], groove, 0.8);
        brush.line([-15, -7.6, -3, -5.4, 13, -7.2], lit, 0.5);
        brush.line([-14, -22, -4, -20, 14, -22.6], gold, 1.5);
        brush.line([2, -20, 9, -18, 10, -11, 4, -10, 1, -14], groove, 0.7, true);
        brush.line([-12.4, -18, -13.6, -14, -12, -10.4], '#ffffff', 1.4);
      });
      studs(brush, '#fff3c0', 0.8, [-12.6, -5, 12.2, -5, 13.4, -13]);
    });
    brush.fill(polygon([-5, -19, -1, -14, -5, -9, -9, -14]), gold, { shade: 1, line: 1.1 });
    brush.fine(() => {
      brush.mark(polygon([-5, -16.8, -2.8, -14, -5, -11.2, -7.2, -14]), look.magic ?? '#c8342c');
      brush.mark(polygon([-5, -16.8, -5, -14, -7.2, -14]), '#ffffff', 0.6);
    });
    // Last, from -4 to 1, so that it covers the lower edge of the breastplate at -2.
    belt(brush, -4, 11);
  },
  tunic(brush, look) {
    brush.fill(soft([-12, -6, -12, -6, -17, 9, -17, 9, 0, 11, 17, 8, 17, 8, 13, -6, 13, -6]), look.cloth, { shade: 4 });
    drape(brush, look.cloth, [
      [-8, -1, -11, 5, -11.6, 9],
      [-3, 0, -4, 5, -5, 9.6],
      [5, 0, 6, 5, 7, 9.4],
      [9, -1, 11, 4, 13, 8],
    ]);
    brush.fine(() => brush.line([-16, 7.4, 0, 9.6, 16, 6.6], mix(look.trim, look.cloth, 0.3), 0.9));
    // The chest reaches down to -3 over a skirt that starts at -6, and the belt from -5 to 0 hides
    // the edge between them.
    brush.fill(soft([-10, -25, 11, -25, 14, -14, 13, -3, -12, -3, -14, -14]), look.cloth, { shade: 4 });
    drape(brush, look.cloth, [
      [-11, -8, -8, -10, -4, -9],
      [8, -22, 9, -17, 12, -14],
      [3, -9, 7, -8, 11, -10],
    ]);
    brush.fine(() => {
      brush.line([-8, -24, -3, -20, 3, -24], mix(look.cloth, '#fff2c0', 0.5), 1.2, true);
      for (const y of [-19, -16.4]) brush.line([-5, y, -1, y + 1.4], mix(look.cloth, '#1c1040', 0.55), 0.6, true);
    });
    // A strap across the chest. The lighter line follows the same points and leaves (4.2 - 1.2) /
    // 2 = 1.5 of leather on either side. The golden stud sits on its middle point, so the two have
    // to move together.
    brush.line([-10, -23, 2, -14, 12, -5], leather, 4.2);
    brush.line([-10, -23, 2, -14, 12, -5], mix(leather, '#fff', 0.3), 1.2);
    brush.mark(oval(2, -14, 2.2), gold);
    brush.fine(() => {
      brush.mark(oval(2, -14, 1.1), '#7a4a14');
      brush.mark(oval(1.2, -14.9, 0.7), '#fff8d0');
    });
    belt(brush, -5, 13);
  },
  robe(brush, look) {
    const gown = soft([-10, -25, 11, -25, 14, -12, 20, 16, 20, 16, 2, 18.5, -19, 16, -19, 16, -13, -12]);
    brush.fill(gown, look.cloth, { shade: 5.5 });
    const seam = mix(look.trim, '#3a1a10', 0.5);
    drape(
      brush,
      look.cloth,
      [
        [-11, -1, -13, 6, -15, 14],
        [-3, 0, -3, 7, -2.6, 14],
        [2, -1, 4, 6, 4.6, 15],
        [11, -2, 14, 5, 16, 13],
      ],
      1.1,
    );
    // The trim is drawn out to 22 on both sides, beyond the hem at 20 and -19, and is cut to the
    // gown's shape here.
    brush.inside(gown, () => {
      brush.line([-22, 14, 0, 17.5, 22, 14], look.trim, 5);
      brush.line([-22, 10.5, 0, 14, 22, 10.5], seam, 1);
      brush.line([-4, -24, -8, -4, -8, 18], look.trim, 4.5);
      brush.line([7, -2, 10, 14], mix(look.cloth, '#1c1040', 0.4), 1.4);
      brush.fine(() => {
        // A woven border.
        for (let x = -17; x < 20; x += 3.4) {
          // Bends the border with the hem: the diamonds lie near 15.6 in the middle and at about
          // 13.7 for x = -17.
          const y = 15.6 - x * x * 0.0065;
          brush.mark(polygon([x, y - 1.4, x + 1.1, y, x, y + 1.4, x - 1.1, y]), x % 6.8 ? seam : gold, 0.85);
        }
        for (let y = -20; y < 10; y += 4.4) {
          // Follows the band down the front, which slants and then falls straight. At y = -20 the
          // diamond lies at -5, at -11.2 near -6.8, and from -4 downwards `Math.min` holds it at
          // -8.2.
          const x = -4.6 - 3.6 * Math.min(1, (y + 22) / 18);
          brush.mark(polygon([x, y - 1.5, x + 1.2, y, x, y + 1.5, x - 1.2, y]), gold);
        }
        for (const side of [-1, 1]) brush.line([-5.8 + side * 2.5, -24, -8 + side * 2.5, -4, -8 + side * 2.5, 13], seam, 0.45);
      });
    });
    brush.fine(() => {
      brush.line([-9, -24.2, -3, -19.4, 5, -24.6], mix(look.trim, '#ffffff', 0.35), 1.5, true);
      brush.mark(polygon([-3, -21, -1.4, -18.6, -3, -16.2, -4.6, -18.6]), look.magic ?? gold);
      brush.mark(oval(-3.5, -19.4, 0.5), '#ffffff');
    });
    // The belt is a dark shade of the robe instead of leather.
    belt(brush, -6, 13, mix(look.cloth, '#2a1450', 0.5));
  },
  /** A narrow bodice over a wide skirt in two layers. */
  gown(brush, look) {
    // The lower layer comes first and hangs to between 17 and 20, while the upper one ends between
    // 10.5 and 14.5, so a broad strip of the trim's colour stays visible.
    const under = soft([-9, -7, 9, -7, 17, 4, 25, 17, 25, 17, 14, 19.5, 3, 17.5, -8, 20, -23, 17, -23, 17, -16, 4]);
    brush.fill(under, look.trim, { shade: 4 });
    drape(brush, look.trim, [
      [-12, 8, -15, 13, -17, 18],
      [-2, 10, -2, 14, -3, 18],
      [11, 8, 14, 13, 16, 18],
    ]);
    const skirt = soft([-9, -8, 9, -8, 15, 2, 22, 12, 22, 12, 12.5, 10.5, 4, 14.5, -4, 11, -12, 14, -21, 11, -21, 11, -14.5, 1]);
    brush.fill(skirt, look.cloth, { shade: 5 });
    drape(
      brush,
      look.cloth,
      [
        [-5, -6, -10, 3, -13, 13],
        [-1, -6, -3, 3, -4, 11],
        [3, -6, 5, 3, 5, 13],
        [6, -6, 11, 2, 14, 10],
      ],
      1.1,
    );
    // Without magic the jewel is golden. The stars on the skirt take a paler mix of the same
    // colour.
    const jewel = look.magic ?? gold;
    brush.fine(() =>
      brush.inside(skirt, () => {
        brush.line([-21, 9.4, -12, 12.4, -4, 9.4, 4, 12.8, 12.5, 9, 22, 10.4], gold, 1, true);
        // The star's points are a flat list around 0, 0. Adding x to the even places and y to the
        // odd ones moves it to its place.
        for (const [x, y] of [
          [-15, 6.4],
          [-8, 8],
          [0, 5.6],
          [8, 8],
          [15, 5.6],
        ])
          brush.mark(polygon(starPoints(4, 2.6, 0.9).map((value, i) => value + (i % 2 ? y : x))), mix(jewel, '#ffffff', 0.5));
      }),
    );
    const bodice = soft([-9, -25, 10, -25, 12.5, -16, 8.8, -6, -8.8, -6, -12, -16]);
    brush.fill(bodice, mix(look.cloth, look.trim, 0.18), { shade: 4 });
    brush.inside(bodice, () => {
      // The neckline starts at -27, above the bodice's top at -25, and relies on the clip to end
      // at the cloth.
      brush.mark(soft([-9, -27, -9, -27, 5, -27, 5, -27, -2, -17, -2, -17]), look.skin);
      brush.line([-10, -26, -2, -16.4, 6, -26], look.trim, 2.2, true);
      brush.fine(() => {
        brush.line([-10, -27.4, -2, -17.6, 6, -27.4], gold, 0.6, true);
        // Crossed laces: two strokes swap their ends between -4 and 0. A cross is 1.6 high and the
        // next follows after 2.6, which leaves 1 between them.
        for (const y of [-14, -11.4, -8.8]) {
          brush.line([-4, y, 0, y + 1.6], look.trim, 0.7, true);
          brush.line([0, y, -4, y + 1.6], look.trim, 0.7, true);
        }
        brush.line([7, -22, 7.6, -14, 5.6, -7], mix(look.cloth, '#1c1040', 0.4), 0.7);
      });
    });
    // The sash covers the join, where the bodice ends at -6 over a skirt that begins at -8.
    brush.fill(soft([-9.6, -8.6, 0, -6.4, 9.8, -8.6, 9.8, -4.6, 0, -2.6, -9.6, -4.6]), gold, { shade: 1.4 });
    brush.fill(polygon([-2, -9.6, 1.6, -5.4, -2, -1.2, -5.6, -5.4]), jewel, { shade: 1.2, line: 1 });
    brush.fine(() => brush.mark(polygon([-2, -8.2, -2, -5.4, -4.4, -5.4]), '#ffffff', 0.8));
  },
  fur(brush, look) {
    brush.fill(soft([-13, -4, -13, -4, -17, 9, -9, 7, -9, 7, -3, 11, 3, 7, 3, 7, 10, 10, 18, 7, 18, 7, 14, -4, 14, -4]), look.cloth, {
      shade: 3,
    });
    // Before the chest is painted, so that the skin covers any hair that reaches up under it.
    tufts(brush, look.cloth, -12, 14, 3);
    brush.fill(soft([-12, -25, 12, -25, 17, -15, 14, -3, -13, -3, -17, -15]), look.skin, { shade: 4.5 });
    const muscle = mix(look.skin, '#5a2010', 0.45);
    brush.line([-9, -12, -5, -10, -1, -12], muscle, 1.4);
    brush.line([-4, -7, -4, -4], muscle, 1.4);
    brush.fine(() => {
      brush.line([0.5, -12, 5, -9.6, 10.4, -13], muscle, 0.9);
      brush.line([-8, -8.4, -4, -7.2, 0, -8.4], muscle, 0.6);
      brush.line([-11, -8, -10.6, -5, -9, -4], muscle, 0.6);
      brush.line([-11.4, -15, -11, -12, -8, -11.6], mix(look.skin, '#fff8e8', 0.6), 1);
      brush.line([5, -7.8, 8, -5.6], '#b8584a', 0.9, true);
    });
    brush.line([12, -22, 2, -14, -12, -7], leather, 5);
    brush.fine(() => {
      // Rivets placed by their share of the strap's way: 0.2 gives about 7.2, -18.9 and 0.9 gives
      // -9.6, -8.1. The numbers repeat the strap's ends, so they must change with them.
      for (const at of [0.2, 0.45, 0.7, 0.9]) brush.mark(oval(12 - 24 * at, -22 + 15.4 * at, 0.95), gold);
    });
    // The pelt on the shoulders comes after the strap and hides its upper end.
    brush.fill(
      soft([-18, -21, -12, -28, 0, -25, 12, -29, 20, -21, 20, -21, 15, -18, 11, -20, 6, -16, 0, -20, -5, -16, -10, -20, -14, -17]),
      look.trim,
      { shade: 2.5 },
    );
    tufts(brush, look.trim, -15, 17, -22);
    belt(brush, -5, 14);
  },
  bones(brush, look) {
    brush.fill(limb(0, -22, 0, 0, 2.4), look.skin, { shade: 1.5 });
    // Ribs are 5.5 apart and about 5 high, so a narrow gap remains between them. They follow the
    // spine and cross over it.
    for (const [y, reach] of [
      [-20, 12],
      [-14.5, 12.5],
      [-9, 10.5],
    ])
      brush.fill(rib(reach, y), look.skin, {
        shade: 1.6,
      });
    // The only cloth on this body, and there is no belt to cover its top.
    brush.fill(soft([-10, -2, 0, -4, 10, -2, 8, 5, 3, 4, 0, 7, -3, 4, -8, 5]), look.cloth, { shade: 2 });
  },
} satisfies Record<string, DrawLook>;

/** Hair of a pelt between two edges. */
function tufts(brush: Brush, colour: string, left: number, right: number, y: number): void {
  const dark = mix(colour, '#2a1408', 0.5);
  const light = mix(colour, '#fff4d8', 0.5);
  brush.fine(() => {
    for (let x = left; x <= right; x += 2.6) {
      // Makes the hair uneven without chance, so repeated paintings look alike. The remainder
      // keeps the sign of x: -9.4 gives -65.8 % 3 = -2.8 and lifts the tuft, 1 gives 1 and lowers
      // it. The shift stays below 3 either way.
      const low = y + ((x * 7) % 3);
      brush.line([x, low - 2, x - 0.4, low, x - 1.4, low + 2.4], dark, 0.6);
      brush.line([x + 1.2, low - 2.4, x + 0.8, low - 0.6, x, low + 1.2], light, 0.5);
    }
  });
}
