/*
 * Makes the button pictures from two factories, a cushion with corners and a round disc. Both
 * stack filled shapes from the shadow upwards, each smaller than the one below, so that what stays
 * uncovered forms the rims. The table at the end supplies colours, and for cushions also the
 * corner and thickness that tell large from small.
 */
import type { Drawing } from '#engine/picture';
import type { Shade } from '#kit/theme';
import { INK } from '../brush/colours';
import { circle, clipped, down, ellipse, roundBox, within, withShadow } from '../brush/pen';

/** A cushion that stands out of the screen; the dark lower edge is its thickness. */
function cushion(body: Shade, side: string, corner: number, thickness: number): Drawing {
  // The inset clears the rounded corner by 6. A corner of 18 gives 24, hence a picture of 68 by 60
  // with a middle of 20 by 12 left between the insets.
  const inset = corner + 6;
  return {
    width: inset * 2 + 20,
    height: inset * 2 + 12,
    inset: [inset, inset, inset, inset],
    bleed: 7,
    draw(c, width, height) {
      withShadow(c, { blur: 4, drop: 3, alpha: 0.5 }, () => within(c, width, height, 0, corner, { fill: INK }));
      within(c, width, height, 0, corner, { fill: side, line: INK, width: 2.5 });
      // The face stops short of the bottom and leaves a strip of `side` in view: at a height of 60
      // and a thickness of 5.5 it ends at 54.5.
      const face = height - thickness;
      roundBox(c, 1.5, 1.5, width - 3, face - 1.5, corner - 1, { fill: down(c, body, 0, height) });
      roundBox(c, 3.5, 3.5, width - 7, face - 5.5, corner - 3, { line: '#ffffff80', width: 1.6 });
      // One radius for each corner, the upper two first: a corner of 18 gives 12, 12, 9, 9.
      const gloss = [corner - 6, corner - 6, corner / 2, corner / 2];
      roundBox(c, 6, 6, width - 12, (face - 6) * 0.42, gloss, { fill: '#ffffff38' });
    },
  };
}

/** A round button in a gold ring, for icons. */
function disc(body: Shade, ring: Shade = 'gold'): Drawing {
  return {
    width: 64,
    height: 64,
    bleed: 9,
    draw(c, width, height) {
      const [x, y] = [width / 2, height / 2];
      const radius = width / 2;
      withShadow(c, { blur: 5, drop: 3, alpha: 0.55 }, () => circle(c, x, y, radius, { fill: INK }));
      circle(c, x, y, radius - 1.5, { fill: down(c, ring, 0, height) });
      circle(c, x, y, radius - width * 0.08, { fill: '#5b3410' });
      circle(c, x, y, radius - width * 0.1, { fill: down(c, body, 0, height) });
      // The body circle just painted is the current path, so the gloss cannot spill onto the ring.
      clipped(c, () => ellipse(c, x, height * 0.16, width * 0.42, height * 0.26, { fill: '#ffffff2c' }));
    },
  };
}

const sides = { Gold: '#9a5210', Blue: '#1c4680', Green: '#235c1a', Red: '#7a1f1a', Grey: '#596069' } as const;

export const buttons = {
  buttonGold: cushion('buttonGold', sides.Gold, 18, 5.5),
  buttonBlue: cushion('buttonBlue', sides.Blue, 18, 5.5),
  buttonGreen: cushion('buttonGreen', sides.Green, 18, 5.5),
  buttonRed: cushion('buttonRed', sides.Red, 18, 5.5),
  /** The look of any disabled button. */
  buttonGrey: cushion('buttonGrey', sides.Grey, 18, 5.5),
  smallGold: cushion('buttonGold', sides.Gold, 11, 4),
  smallBlue: cushion('buttonBlue', sides.Blue, 11, 4),
  smallGreen: cushion('buttonGreen', sides.Green, 11, 4),
  smallRed: cushion('buttonRed', sides.Red, 11, 4),
  smallGrey: cushion('buttonGrey', sides.Grey, 11, 4),
  disc: disc('navy'),
  discGold: disc('buttonGold'),
  discBlue: disc('buttonBlue'),
  discGreen: disc('buttonGreen'),
  discRed: disc('buttonRed'),
  discGrey: disc('buttonGrey', 'silver'),
} satisfies Record<string, Drawing>;
