/*
 * Draws the cloth, bands and haze that titles, headings and the names of lands lie on. Every
 * drawing has a natural size but paints for the width and height it is handed, so its far edges
 * are computed from those. `ribbon` and `band` turn a set of colours into a drawing, and the table
 * at the end gives the finished ones their names. Shapes are painted from back to front, so their
 * order matters.
 */
import type { Ctx, Drawing } from '#engine/picture';
import type { Shade } from '#kit/theme';
import { INK } from '../brush/colours';
import { down, gem, polygon, radial, roundBox, withShadow } from '../brush/pen';

/** The cloth's swallow-tailed left end and the fold that leads behind the board. */
function tail(c: Ctx, height: number, cloth: Shade, fold: string): void {
  const low = height - 4;
  // The last point is the notch of the swallow tail, halfway between the top edge at 22 and `low`:
  // 47 for a height of 76.
  withShadow(c, { blur: 5, drop: 3, alpha: 0.5 }, () =>
    polygon(c, [2, 22, 64, 22, 64, low, 2, low, 20, (height + 18) / 2], { fill: down(c, cloth, 18, height), line: INK, width: 2.5 }),
  );
  // The top of the fold runs along the board's lower edge, which `ribbon` also puts at `height -
  // 16`. Change both together.
  polygon(c, [40, height - 16, 64, height - 16, 64, low], { fill: fold, line: INK, width: 2.5 });
}

/** A board on a ribbon, for the titles of windows. */
function ribbon(board: Shade, cloth: Shade, fold: string, jewel: Shade): Drawing {
  return {
    width: 340,
    height: 76,
    // Stretching begins beyond the gems and their mounts.
    inset: [45, 96, 29, 96],
    bleed: 10,
    draw(c, width, height) {
      tail(c, height, cloth, fold);
      // Mirrors the tail, so that x becomes `width - x`. Both tails come before the board, which
      // begins at 38 and covers their inner ends. Without `restore` the board would be mirrored
      // too.
      c.save();
      c.translate(width, 0);
      c.scale(-1, 1);
      tail(c, height, cloth, fold);
      c.restore();
      withShadow(c, { blur: 6, drop: 4, alpha: 0.5 }, () => roundBox(c, 38, 4, width - 76, height - 20, 10, { fill: INK }));
      roundBox(c, 38, 4, width - 76, height - 20, 10, { fill: down(c, board, 0, height - 12), line: INK, width: 2.5 });
      roundBox(c, 42, 8, width - 84, height - 28, 7, { line: '#ffffffb0', width: 1.6 });
      roundBox(c, 45.5, 11.5, width - 91, height - 35, 5, { line: '#00000040', width: 1.5 });
      // The board spans 4 to `height - 16`, so its middle is `(height - 12) / 2`, or 32 for a
      // height of 76.
      gem(c, 60, (height - 12) / 2, 5, jewel);
      gem(c, width - 60, (height - 12) / 2, 5, jewel);
    },
  };
}

/** A band that fades out to both sides. Headings and toasts lie on it. */
function band(colour: string, edge: string): Drawing {
  return {
    width: 240,
    height: 40,
    inset: [6, 110, 6, 110],
    draw(c, width, height) {
      const fade = (solid: string) => {
        const gradient = c.createLinearGradient(0, 0, width, 0);
        for (const [at, alpha] of [
          [0, '00'],
          [0.3, 'e6'],
          [0.7, 'e6'],
          [1, '00'],
        ] as const)
          gradient.addColorStop(at, solid + alpha);
        return gradient;
      };
      c.fillStyle = fade(colour);
      c.fillRect(0, 0, width, height);
      c.fillStyle = fade(edge);
      c.fillRect(0, 0, width, 2);
      c.fillRect(0, height - 2, width, 2);
    },
  };
}

/** A dark haze that keeps the name of a land readable on any ground, over a rule with a jewel. */
const landName: Drawing = {
  width: 480,
  height: 116,
  draw(c, width, height) {
    const middle = width / 2;
    const rule = height - 16;
    c.save();
    c.translate(middle, height / 2);
    // Squashes a circle of radius `middle` into an ellipse. The square filled below is `width` on
    // each side and ends up exactly `height` tall. The rule and gems come after `restore`, or they
    // would be flattened as well.
    c.scale(1, height / width);
    c.fillStyle = radial(c, 0, 0, middle, ['#101a30d0', '#101a30b0', '#101a3060', '#101a3000']);
    c.fillRect(-middle, -middle, width, width);
    c.restore();
    for (const side of [-1, 1]) {
      const end = middle + side * middle * 0.64;
      polygon(c, [middle + side * 14, rule - 2.4, end, rule, middle + side * 14, rule + 2.4], { fill: '#ffdf8c' });
      gem(c, middle + side * 19, rule, 3, 'gold');
    }
    gem(c, middle, rule, 8, 'red');
  },
};

export const ribbons = {
  landName,
  ribbon: ribbon('gold', 'goldDeep', '#4a2608', 'red'),
  ribbonBlue: ribbon('buttonBlue', 'navy', '#101d38', 'amber'),
  ribbonRed: ribbon('buttonRed', 'red', '#4d0f0c', 'amber'),
  ribbonGrey: ribbon('silver', 'gray', '#3c444f', 'blue'),
  band: band('#16233f', '#e8b64c'),
  bandGold: band('#d9982f', '#fff0b8'),
  bandRed: band('#a8322a', '#ffb29a'),
} satisfies Record<string, Drawing>;
