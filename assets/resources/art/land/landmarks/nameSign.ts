/*
 * Draws a name plate with a gold rim and a round emblem at its left end, wrapped as a scalable
 * drawing. The text is measured once, when the sign is made, and the plate fits its width.
 */
import { INK } from '#art/brush/colours';
import { circle, down, roundBox } from '#art/brush/pen';
import { scalable } from '#art/brush/scalable';
import { words } from '#art/folders/compose';
import { icon } from '#art/icons/icon';
import type { IconName } from '#art/icons/names';
import type { Drawing } from '#engine/picture';

export const nameSignSize = { width: 200, height: 48 };

/** A building's name on a plate, with its emblem. */
export function nameSign(name: string, emblem: IconName): Drawing {
  const text = words(name);
  return scalable({
    ...nameSignSize,
    letters: text.letters,
    draw(c, width, height) {
      const long = text.width * 0.86;
      const high = text.height * 0.86;
      // Centres emblem and plate together. With `long` at 90, `left` is 30 and the plate runs from
      // 50 to 170.
      const left = (width - long - 50) / 2;
      roundBox(c, left + 20, 7, long + 30, height - 14, 17, { fill: '#1c2444d8', line: INK, width: 5 });
      roundBox(c, left + 20, 7, long + 30, height - 14, 17, { line: down(c, 'gold', 7, height - 7), width: 2 });
      circle(c, left + 22, height / 2, 21, { fill: down(c, 'gold', 2, height), line: INK, width: 2.5 });
      circle(c, left + 22, height / 2, 17, { fill: '#2c3c74' });
      c.save();
      c.translate(left + 7, height / 2 - 15);
      icon(emblem, 'paper').draw(c, 30, 30);
      // Undoes the emblem's offset, since the text is placed from the sign's own origin.
      c.restore();
      c.translate(left + 44, (height - high) / 2);
      text.draw(c, long, high);
    },
  });
}
