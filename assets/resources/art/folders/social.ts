/*
 * Paints a title's name over the plate of its quality, where the number in the picture's name is
 * the title's id and an unknown id gets the first title.
 */
import { allTitles } from '#content/social/titles';
import { type Drawing, registerPictures } from '#engine/picture';
import { scalable } from '../brush/scalable';
import { icon } from '../icons/icon';
import { words } from './compose';
import { titlePlate } from './grades';
import { numberIn } from './members';

/** Titles, which may stand under any player's head. */

const titleOf = (name: string) => allTitles.find(({ id }) => id === numberIn(name)) ?? allTitles[0];

function titleBadge(name: string): Drawing {
  const title = titleOf(name);
  const plate = titlePlate(title.quality);
  const text = words(title.name);
  return scalable({
    width: 150,
    height: 54,
    letters: text.letters,
    draw(c, width, height) {
      // The plate's stretching must end before the text is drawn, or the letters would be
      // distorted with it.
      c.save();
      // The plate leaves a margin above and below itself.
      c.translate(0, -6);
      // At a height of 54 the plate is drawn 66 high, from -6 to 60.
      c.scale(width / plate.width, (height + 12) / plate.height);
      plate.draw(c, plate.width, plate.height);
      c.restore();
      c.translate(width / 2, height / 2);
      c.scale(0.82, 0.82);
      // This last move counts in the scaled units, so the text's middle lands on the badge's
      // middle at 82% of its size.
      c.translate(-text.width / 2, -text.height / 2);
      text.draw(c, text.width, text.height);
    },
  });
}

registerPictures('System/UserTitle/Title', titleBadge);
registerPictures('System/TitleIcon', () => icon('ribbon-medal', 'gold'));
