/*
 * Finds the recruitment hall's pictures by path. A path is looked up as it stands and then with
 * its first number replaced by `#`, so one entry serves every number. The entries are functions,
 * so words, icons and scenes are made when they are asked for, while `cardBack` is made once on
 * loading. Names with a surprise multiplier become text without any lookup.
 */
import { type Drawing, registerPictures } from '#engine/picture';
import { languages } from '#framework/text/languages';
import { INK } from '../brush/colours';
import { circle, clipped, down, gem, polygon, radial, starPoints, within } from '../brush/pen';
import { scalable } from '../brush/scalable';
import { icon } from '../icons/icon';
import { backdropPicture, bannerPicture } from '../scenes/scenes';
import { themes } from '../scenes/themes';
import { ui } from '../ui/ui';
import { placeOn, words } from './compose';

/** The recruitment hall. All rate-up activities look alike, whatever number their folder has. */

/** Burgundy leather in a gold frame, as the tavern's benches are. */
const cardBack = scalable({
  width: 216,
  height: 410,
  bleed: 4,
  draw(c, width, height) {
    const [x, y] = [width / 2, height / 2];
    within(c, width, height, 1, 17, { fill: down(c, 'gold', 0, height), line: INK, width: 3 });
    within(c, width, height, 9, 11, { fill: down(c, ['#8c2438', '#5c1430', '#3a0c2a'], 0, height), line: INK, width: 2 });
    clipped(c, () => {
      // Rows are 32 apart and columns 36, and odd rows move right by half a column. Row -1 is
      // shifted too, since -1 % 2 is -1 and counts as true. The centres run from -32 to 416
      // downwards, past both ends of a card 410 high.
      for (let row = -1; row < 14; row++)
        for (let column = 0; column < 7; column++) {
          const [left, top] = [column * 36 + (row % 2 ? 18 : 0), row * 32];
          polygon(c, [left, top - 30, left + 17, top, left, top + 30, left - 17, top], { line: '#ffd76a30', width: 1.5 });
          circle(c, left, top, 2, { fill: '#ffd76a60' });
        }
      circle(c, x, y, 150, { fill: radial(c, x, y, 150, ['#ffb84cb0', '#ff8a3c40', '#ff8a3c00']) });
      // The star's points are one flat list of x and y in turn around the origin, so even places
      // get the middle's x and odd ones its y: 108 and 205 on a card of 216 by 410.
      polygon(
        c,
        starPoints(16, 98, 74).map((value, i) => value + (i % 2 ? y : x)),
        { fill: down(c, 'gold', y - 98, y + 98), line: INK, width: 2 },
      );
    });
    within(c, width, height, 15, 7, { line: '#ffd76aa0', width: 1.6 });
    for (const [cornerX, cornerY] of [
      [24, 24],
      [width - 24, 24],
      [24, height - 24],
      [width - 24, height - 24],
    ])
      gem(c, cornerX, cornerY, 6, 'red');
  },
});

/** The hall's pictures by path. `#` stands for any number. */
const pictures: Readonly<Record<string, (() => Drawing) | undefined>> = {
  'Tab/bottom_signqianchou_01': () => icon('beer-stein', 'gold'),
  'Tab/bottom_changguizhangmu_01_2': () => words('常规招募'),
  cardBack: () => cardBack,
  '#/tabIcon': () => icon('stars-stack', 'blue'),
  '#/tabName': () => words(languages.pub_up_recruit_title),
  '#/adorn': () => bannerPicture(themes.rateUp),
  '#/bg': () => backdropPicture(themes.rateUp),
  'bonus/bg#': () => ui.barBack,
  'bonus/bar#': () => ui.bar,
  'bonus/icon#': () => placeOn(ui.discGold, icon('clover', 'buttonGreen'), 0.66),
};

// The exact path must go first: `Tab/bottom_changguizhangmu_01_2` would turn into a path with
// `#_2`, which has no entry. Just the first run of digits is replaced, so `12/bg` becomes `#/bg`.
// A path without an entry gives undefined.
registerPictures('System/Pub/Textures', name =>
  name.startsWith('surprised_x')
    ? words(`惊喜${name.slice('surprised_x'.length)}倍`, 'gold')
    : (pictures[name] ?? pictures[name.replace(/\d+/, '#')])?.(),
);
