/*
 * Holds small interface pictures as Drawing values: a nominal size plus a draw function that
 * paints back to front on the context it is given. The factories take colours as arguments and
 * close over them, so variants of one badge differ in colour alone. Nothing is painted while the
 * module loads; that waits until a draw function is called. The crest is the most involved, since
 * its steps rely on the path that the step before left on the context.
 */
import type { Ctx, Drawing } from '#engine/picture';
import { type Shade, shade } from '#kit/theme';
import { INK } from '../brush/colours';
import { circle, clipped, down, finish, polygon, roundBox, starPoints, stroke, within, withShadow } from '../brush/pen';

/** The red dot, which marks a button with something new behind it. */
const dot: Drawing = {
  width: 22,
  height: 22,
  bleed: 2,
  draw: (c, width) => circle(c, width / 2, width / 2, width / 2 - 1, { fill: down(c, ['#ff8a70', '#d8281c'], 0, width), line: '#fff' }),
};

/** A small plate for levels. */
const tag = (body: Shade | readonly string[], line: string): Drawing => ({
  width: 40,
  height: 24,
  inset: [10, 12, 10, 12],
  draw: (c, width, height) => within(c, width, height, 1, 9, { fill: down(c, body, 0, height), line, width: 1.6 }),
});

/** A dark pill, mostly the ground of counters. */
const pill: Drawing = {
  width: 64,
  height: 40,
  inset: [19, 22, 19, 22],
  bleed: 5,
  draw(c, width, height) {
    // The opaque plate goes down first and carries the shadow. The fill above it has alpha e8,
    // about 91 percent, so it blends with this plate and not with whatever lies behind the pill.
    withShadow(c, { blur: 3, drop: 2, alpha: 0.45 }, () => within(c, width, height, 0, height / 2, { fill: '#101a30' }));
    within(c, width, height, 0, height / 2, { fill: down(c, ['#16213ce8', '#2a4069e8'], 0, height), line: '#d9a441' });
    within(c, width, height, 2.4, height / 2 - 2, { line: '#00000099', width: 1.4 });
  },
};

const star = (body: Shade | readonly string[], line: string): Drawing => ({
  width: 32,
  height: 32,
  bleed: 3,
  draw(c, width) {
    // All points below are relative to this origin, which at a width of 32 is (16, 16.96). That is
    // why the body gradient runs from -16 to 16.
    c.translate(width / 2, width * 0.53);
    polygon(c, starPoints(5, width * 0.5, width * 0.25), { fill: line, line, width: width * 0.13 });
    polygon(c, starPoints(5, width * 0.46, width * 0.23), { fill: down(c, body, -width / 2, width / 2) });
    polygon(
      c,
      [
        0,
        -width * 0.4,
        width * 0.07,
        -width * 0.14,
        0,
        width * 0.02,
        -width * 0.16,
        -width * 0.14,
        -width * 0.32,
        -width * 0.15,
        -width * 0.12,
        -width * 0.2,
      ],
      { fill: '#ffffff90' },
    );
  },
});

/** A pennant that hangs from the upper edge of a card. */
const pennant = (body: Shade): Drawing => ({
  width: 44,
  height: 56,
  inset: [10, 14, 26, 14],
  bleed: 3,
  draw(c, width, height) {
    withShadow(c, { blur: 2, drop: 2, alpha: 0.4 }, () =>
      polygon(c, [2, 1, width - 2, 1, width - 2, height - 2, width / 2, height - 14, 2, height - 2], {
        fill: down(c, body, 0, height),
        line: INK,
      }),
    );
    stroke(c, [5, 3, 5, height - 8], '#ffffff60', 1.5);
  },
});

const medal = (metal: Shade, cloth: Shade): Drawing => ({
  width: 52,
  height: 60,
  bleed: 3,
  draw(c, width, height) {
    const middle = width / 2;
    // The sign mirrors one ribbon end about the middle: at a width of 52 the feet stand at 8 and
    // 44. Both are painted before the disc, which spans y 2 to 46 and so covers their upper ends.
    for (const side of [-1, 1]) {
      const foot = middle + side * 18;
      polygon(c, [middle, 22, middle + side * 14, 26, foot, height - 2, middle + side * 10, height - 8, middle + side * 4, height - 1], {
        fill: down(c, cloth, 20, height),
        line: INK,
      });
    }
    circle(c, middle, 24, 22, { fill: down(c, metal, 0, 48), line: INK, width: 2.4 });
    // Reversing the colours lights the inner disc the opposite way to the rim. `toReversed`
    // returns a copy, so the shared shade table keeps its order.
    circle(c, middle, 24, 15.5, { fill: down(c, shade[metal].toReversed(), 8, 42), line: '#00000050', width: 1.4 });
    c.beginPath();
    // Canvas angles run clockwise from the right, so this glint goes from 189 to 288 degrees, over
    // the upper left and just past the top. Its radius lies between the inner disc at 15.5 and the
    // edge at 22.
    c.arc(middle, 24, 18.8, Math.PI * 1.05, Math.PI * 1.6);
    finish(c, { line: '#ffffffb0', width: 2 });
  },
});

/** The outline of a heraldic shield, smaller by the margin. */
function shieldPath(c: Ctx, width: number, height: number, margin: number): void {
  // The shoulders sink by only 0.6 of the margin, while the tip in the middle sinks by all of it:
  // a margin of 12 puts them at 17.2 and 12.
  const top = 10 + margin * 0.6;
  c.beginPath();
  c.moveTo(margin, top);
  c.quadraticCurveTo(width * 0.3, 12 + margin, width / 2, margin);
  c.quadraticCurveTo(width * 0.7, 12 + margin, width - margin, top);
  c.bezierCurveTo(width - margin * 0.9, height * 0.62, width * 0.78, height * 0.84, width / 2, height - margin * 1.2);
  c.bezierCurveTo(width * 0.22, height * 0.84, margin * 0.9, height * 0.62, margin, top);
  c.closePath();
}

/** The shield behind a guild's emblem. */
export const crest = (field: Shade | readonly string[], metal: Shade = 'gold'): Drawing => ({
  width: 120,
  height: 132,
  bleed: 8,
  draw(c, width, height) {
    // From here on the shield is painted in fixed units of 120 by 132. Another proportion of width
    // to height stretches it.
    c.scale(width / 120, height / 132);
    shieldPath(c, 120, 132, 1);
    withShadow(c, { blur: 6, drop: 4, alpha: 0.6 }, () => finish(c, { fill: INK }));
    // Each call begins a new path, so `finish` paints only the latest outline. The margins 1, 3,
    // 10 and 12 nest the layers: ink edge, metal 7 units wide, dark line, field.
    shieldPath(c, 120, 132, 3);
    finish(c, { fill: down(c, metal, 0, 132) });
    shieldPath(c, 120, 132, 10);
    finish(c, { fill: '#5b3410' });
    shieldPath(c, 120, 132, 12);
    finish(c, { fill: down(c, field, 0, 132) });
    // The outline with margin 12 is still the current path and confines this pale left half to the
    // field, so no other path may be begun in between.
    clipped(c, () => roundBox(c, 0, 0, 60, 132, 0, { fill: '#ffffff24' }));
  },
});

export const badges = {
  dot,
  tag: tag(['#2f4a7c', '#182848'], '#e8b64c'),
  tagGold: tag('buttonGold', '#7a4a14'),
  tagRed: tag('buttonRed', '#5e1511'),
  tagGreen: tag('buttonGreen', '#1f5416'),
  tagGrey: tag('buttonGrey', '#4a515a'),
  pill,
  star: star('gold', INK),
  starOff: star(['#5b6a83', '#3a475e'], '#16233f'),
  pennantRed: pennant('red'),
  medal1: medal('gold', 'red'),
  medal2: medal('silver', 'blue'),
  medal3: medal('bronze', 'buttonGreen'),
  crest: crest(['#c2453c', '#7a1d22']),
} satisfies Record<string, Drawing>;
