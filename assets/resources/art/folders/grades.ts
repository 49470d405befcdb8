/*
 * Paints frames, cards, pedestals and medals whose colours tell a grade or a rank. Most recipes
 * read the last number in a picture's name, turn it into a grade and take that grade's shade from
 * the kit's theme, so a change of theme reaches them together. Portrait frames and guild crests
 * use the number only to vary their colours. Shapes are painted from the back to the front, so the
 * order of the drawing calls matters.
 */
import { type Drawing, registerPictures } from '#engine/picture';
import { quality, type Shade, shade, toQuality } from '#kit/theme';
import { INK, mix } from '../brush/colours';
import { circle, down, ellipse, gem, radial, roundBox, within } from '../brush/pen';
import { scalable } from '../brush/scalable';
import { crest } from '../ui/badges';
import { qualityCell } from '../ui/cells';
import { ui } from '../ui/ui';
import { numberPlate } from './compose';
import { numberIn, pickByNumber } from './members';

/** Frames and grounds that show a grade. */

const gradeOf = (name: string) => toQuality(numberIn(name) ?? 1);
/**
 * Takes a ready cell from the shared table, so props and blessings of one grade have the same
 * frame.
 */
const cellOf = (name: string) => qualityCell[gradeOf(name)];

/** The band behind one line of attributes. The highest grade's letters are pink, so its band is dark. */
function affixBand(name: string): Drawing {
  const stops = shade[quality[gradeOf(name)].shade];
  // Grade 7 has three fixed dark stops. The other grades get theirs from their own shade: its two
  // stops blended, then the second one darkened.
  const fill = gradeOf(name) === 7 ? ['#1c4c6c', '#1c1c48', '#3c1c54'] : [mix(stops[0], stops[1], 0.65), mix(stops[1], '#16233f', 0.25)];
  return {
    width: 120,
    height: 40,
    inset: [12, 12, 12, 12],
    draw(c, width, height) {
      within(c, width, height, 1, 9, {
        fill: down(c, fill, 0, height),
        line: gradeOf(name) === 7 ? down(c, stops, 0, height) : mix(stops[1], INK, 0.55),
        width: 2,
      });
      within(c, width, height, 3, 7, { line: '#ffffff48', width: 1.2 });
    },
  };
}

/** The ground of a recruiting card. */
function cardGround(name: string): Drawing {
  const colours = shade[quality[gradeOf(name)].shade];
  return {
    width: 200,
    height: 280,
    inset: [40, 40, 40, 40],
    bleed: 6,
    draw(c, width, height) {
      // The gold plate is painted first and the coloured face covers all but its border. The light
      // and the thin white line lie on top and would vanish under the face if drawn earlier.
      within(c, width, height, 0, 16, { fill: down(c, 'gold', 0, height), line: INK, width: 2.5 });
      within(c, width, height, 6, 11, { fill: down(c, [colours[0], colours[1], '#16233f'], 0, height), line: '#5b3410' });
      // The light is centred at 0.4 of the height, above the middle: at 200 by 280 that is 112
      // down, with a radius of 140.
      within(c, width, height, 7, 10, { fill: radial(c, width / 2, height * 0.4, width * 0.7, ['#ffffff70', '#ffffff00']) });
      within(c, width, height, 11, 8, { line: '#ffffff50', width: 1.5 });
    },
  };
}

/** What a recruited hero stands on. */
const pedestal = (name: string): Drawing => {
  const stops = quality[gradeOf(name)].shade;
  return scalable({
    width: 200,
    height: 80,
    draw(c, width) {
      // The darker ellipse lies 10 units below the next one, and the strip left visible looks like
      // the pedestal's side. Each gradient spans about its own ellipse, here 50 ± 26, so move both
      // together.
      ellipse(c, width / 2, 50, 92, 26, { fill: down(c, 'goldDeep', 24, 76), line: INK, width: 3 });
      ellipse(c, width / 2, 40, 92, 26, { fill: down(c, 'gold', 14, 66), line: INK, width: 3 });
      ellipse(c, width / 2, 38, 74, 19, { fill: down(c, stops, 18, 58), line: '#5b3410', width: 2 });
    },
  });
};

/** Frames around a player's own portrait; each number has its metal and its jewels. */
function userFrame(name: string): Drawing {
  // The remainder by 5 picks the metal and the whole part the jewel. Frame 7 is bronze with blue
  // jewels. Looks repeat after 30 numbers, so 31 equals 1.
  const number = numberIn(name) ?? 1;
  const metals = ['gold', 'silver', 'bronze', 'platinum', 'steel'] as const;
  const jewels = ['red', 'blue', 'purple', 'buttonGreen', 'amber', 'platinum'] as const;
  return scalable({
    width: 104,
    height: 104,
    bleed: 8,
    draw(c, width, height) {
      // Neither line has a fill, so the middle stays open for the portrait. The metal is 4 units
      // narrower than the ink beneath, which leaves a dark edge of 2 on both sides.
      within(c, width, height, 4, 18, { line: INK, width: 11 });
      within(c, width, height, 4, 18, { line: down(c, metals[number % metals.length], 0, height), width: 7 });
      within(c, width, height, 2.6, 19, { line: '#ffffff80', width: 1.4 });
      const jewel = jewels[Math.floor(number / metals.length) % jewels.length];
      // Odd numbers have jewels in the middle of the sides, even ones at the corners. The places
      // are written for a frame of 104 units and must change with its size.
      const places =
        number % 2
          ? [
              [52, 4],
              [52, 100],
              [4, 52],
              [100, 52],
            ]
          : [
              [10, 10],
              [94, 10],
              [10, 94],
              [94, 94],
            ];
      for (const [x, y] of places) gem(c, x, y, 5.5, jewel);
    },
  });
}

/** Titles that players wear: a plate in a colour of its own. */
export const titlePlate = (grade: number): Drawing => {
  const stops = quality[toQuality(grade)].shade;
  return scalable({
    width: 180,
    height: 48,
    draw(c, width, height) {
      roundBox(c, 14, 8, width - 28, height - 16, 16, { fill: down(c, stops, 4, height - 4), line: INK, width: 3 });
      roundBox(c, 18, 12, width - 36, height - 24, 12, { line: '#fff0b8', width: 1.6 });
      // The plate begins at 14 and the gem spans 9 to 23, so it sits across the plate's end.
      gem(c, 16, height / 2, 7, 'amber');
      gem(c, width - 16, height / 2, 7, 'amber');
    },
  });
};

registerPictures('System/Props/Textures/Quality', cellOf);
registerPictures('System/Props/Textures/Tips/AttrQuality', affixBand);
registerPictures('System/Equipment/Textures/Enchant', affixBand);
registerPictures('System/BlessIcon/Quality', cellOf);
registerPictures('System/Pub/Textures/cardbgs', cardGround);
registerPictures('System/Pub/Textures/quality', name => (name.startsWith('hotel_quality') ? cardGround : pedestal)(name));
registerPictures('System/Pub/Textures/light', name => {
  const [light] = shade[quality[gradeOf(name)].shade];
  return scalable({
    width: 160,
    height: 160,
    // Opacity is appended to the colour as two hex digits, so the shade's first stop must have the
    // form #rrggbb. The light reaches zero at the circle's rim and thus shows no edge.
    draw: (c, width) =>
      circle(c, width / 2, width / 2, width / 2, {
        fill: radial(c, width / 2, width / 2, width / 2, [`${light}ff`, `${light}70`, `${light}00`]),
      }),
  });
});
registerPictures('System/UI/Frame', userFrame);
// The remainder keeps the grade within 1 to 7: title 1 gets grade 2, 6 gets 7, and 7 gets 1.
registerPictures('System/UI/Tittle', name => titlePlate(((numberIn(name) ?? 1) % 7) + 1));
const medals = [ui.medal1, ui.medal2, ui.medal3];
registerPictures('System/RankItemBg', name => {
  const place = numberIn(name) ?? 4;
  // Needs its own test, because its last number is 13 and would lead to the plain card.
  if (name === 'charts_0_013') return ui.cardOwn;
  const rows = [ui.cardGold, ui.cardSilver, ui.cardBronze];
  // Places 1 to 3 have a medal or a row of their own. From 4 on, or without a number, the index
  // misses the list and the plain card is used.
  return (name.includes('icon') ? medals : rows)[place - 1] ?? ui.card;
});
/** A medal for a level. The level is written on it in the colour of the rim, so the middle is dark. */
const levelMedal = (rim: Shade): Drawing =>
  scalable({
    width: 56,
    height: 56,
    draw(c) {
      circle(c, 28, 28, 26, { fill: down(c, rim, 2, 54), line: INK, width: 2.5 });
      circle(c, 28, 28, 19.5, { fill: INK });
    },
  });
// The shade is one grade above the level, so level 1 has the shade of grade 2.
registerPictures('System/DragonNestRankIcon', name => levelMedal(quality[toQuality((numberIn(name) ?? 1) + 1)].shade));
registerPictures('Common/Textures/UI/heroskilllevel', name =>
  numberPlate(`${numberIn(name) ?? ''}`, name.startsWith('h') ? 'buttonGrey' : 'buttonGold'),
);

const crestColours = ['red', 'blue', 'purple', 'buttonGreen', 'navy'] as const;
registerPictures('System/Guild/Textures/Style', name => scalable(crest(pickByNumber(crestColours, name))));
