/*
 * Wraps drawings and text into new drawings that carry their own nominal size. A wrapped picture
 * is painted at its own size under a scaled canvas, so its proportions hold whatever size is asked
 * for. Grounds, in contrast, are handed the final width and height and stretch with them. Text
 * pictures pass their text on as `letters`, and an icon placed on a ground takes over the
 * `letters` of the picture, not of the ground.
 */
import type { Ctx, Drawing } from '#engine/picture';
import { family } from '#engine/pixi/faces';
import { translated } from '#engine/text/translation';
import { letters, type Shade } from '#kit/theme';
import { INK } from '../brush/colours';
import { clipped, down, ellipse, roundBox, within } from '../brush/pen';
import { scalable } from '../brush/scalable';

/** Pictures that are put together from others. */

const iconSize = 88;

/** Places a picture in the middle of a ground. It fills the given share of the ground's size. */
export function placeOn(ground: Drawing, picture: Drawing, share = 0.7): Drawing {
  return scalable({
    width: iconSize,
    height: iconSize,
    letters: picture.letters,
    draw(c, width, height) {
      // A drawing may leave the canvas moved or scaled. Without this pair the ground's changes
      // would shift the picture that goes on top.
      c.save();
      ground.draw(c, width, height);
      c.restore();
      paintInside(c, picture, width, height, share);
    },
  });
}

function paintInside(c: Ctx, picture: Drawing, width: number, height: number, share: number): void {
  // One factor for both directions keeps the proportions. A 400 by 60 heading with share 0.7 on an
  // 88 square gets min(61.6 / 400, 61.6 / 60) = 0.154, so it is 61.6 wide and about 9 high, with
  // 13.2 free on either side.
  const fit = Math.min((width * share) / picture.width, (height * share) / picture.height);
  c.save();
  c.translate((width - picture.width * fit) / 2, (height - picture.height * fit) / 2);
  c.scale(fit, fit);
  picture.draw(c, picture.width, picture.height);
  c.restore();
}

/** A picture of any shape as a square icon. */
export function squareIcon(picture: Drawing, share = 0.94): Drawing {
  return scalable({ width: iconSize, height: iconSize, draw: (c, width, height) => paintInside(c, picture, width, height, share) });
}

/** A glowing square, for skills. */
export const gemGround = (stops: Shade | readonly string[]): Drawing => ({
  width: iconSize,
  height: iconSize,
  draw(c, width, height) {
    within(c, width, height, 1, 14, { fill: INK });
    within(c, width, height, 3, 12, { fill: down(c, stops, 0, height) });
    c.beginPath();
    // Same inset and corner as the coloured square, because both ellipses reach far beyond it and
    // must not spill over the dark rim.
    c.roundRect(3, 3, width - 6, height - 6, 12);
    clipped(c, () => {
      ellipse(c, width * 0.3, height * 0.1, width * 0.7, height * 0.42, { fill: '#ffffff30' });
      ellipse(c, width * 0.6, height * 1.1, width * 0.8, height * 0.4, { fill: '#1c104040' });
    });
    within(c, width, height, 4.5, 11, { line: '#ffffff70', width: 1.6 });
  },
});

/** Words as a picture, for tabs whose names are pictures. */
export function words(written: string, style: 'gold' | 'title' = 'title'): Drawing {
  const text = translated(written);
  const height = 36;
  const { weight, rim, fill } = letters[style];
  // The width is reckoned from the number of characters, not measured: four give 4 * 28 + 12 =
  // 124, while one or none still gets 68.
  return scalable({
    width: Math.max(2, text.length) * 28 + 12,
    height,
    letters: text,
    draw(c, width) {
      c.font = `${weight} 27px ${family.title}`;
      c.textAlign = 'center';
      c.textBaseline = 'middle';
      c.lineJoin = 'round';
      c.strokeStyle = rim.colour;
      c.lineWidth = rim.width * 1.1;
      // The rim goes first, so that the fill covers the inner half of the stroke. The other way
      // round, the rim would eat into the letters.
      c.strokeText(text, width / 2, height / 2 + 1);
      c.fillStyle = down(c, fill, 4, height - 4);
      c.fillText(text, width / 2, height / 2 + 1);
    },
  });
}

/** A number on a small plate. */
export const numberPlate = (value: string, stops: Shade): Drawing =>
  scalable({
    width: 40,
    height: 40,
    letters: value,
    draw(c, width, height) {
      roundBox(c, 1.5, 1.5, width - 3, height - 3, 10, { fill: down(c, stops, 0, height), line: INK, width: 2.5 });
      c.font = `400 26px ${family.number}`;
      c.textAlign = 'center';
      c.textBaseline = 'middle';
      c.lineJoin = 'round';
      c.strokeStyle = INK;
      c.lineWidth = 5;
      c.strokeText(value, width / 2, height / 2 + 2);
      c.fillStyle = '#fff';
      c.fillText(value, width / 2, height / 2 + 2);
    },
  });
