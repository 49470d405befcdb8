/*
 * Paints the grounds, stands and signs of the heroes' windows and of the training ground. Small
 * builders make a card, a plinth, a medallion or a stretching plaque from a shade, and tables join
 * beginnings of picture names to these builders. The number in a name then chooses a grade, an
 * element or a place in a list. Elements keep their sign, tone and scenery in one table, so a
 * hero's icon, pedestal and backdrop agree. The plaque and the shade lookup are also exported.
 */
import { INK, mix } from '#art/brush/colours';
import { circle, clipped, down, ellipse, gem, polygon, radial, starPoints, within } from '#art/brush/pen';
import { scalable } from '#art/brush/scalable';
import { icon } from '#art/icons/icon';
import type { IconName } from '#art/icons/names';
import type { SceneryName } from '#art/scenes/sceneries';
import { backdropPicture } from '#art/scenes/scenes';
import { theme } from '#art/scenes/themes';
import { ui } from '#art/ui/ui';
import { type Drawing, registerPictures } from '#engine/picture';
import { quality, type Shade, shade, toQuality } from '#kit/theme';
import { pb } from '#protocol/pb';
import { placeOn, words } from './compose';
import { numberIn, pickByNumber } from './members';
import { attributeIcon } from './powers';

/** Cards, stages and signs of the heroes' windows, and the training ground. */

type Stops = Shade | readonly string[];

/** The shade of the grade in a picture's name, or grey for a name without a number. */
export const shadeOf = (name: string): Shade => (numberIn(name) ? quality[toQuality(numberIn(name) ?? 1)].shade : 'buttonGrey');

/** The ground of a hero's card. Light rises behind the face, and the foot is dark, for words. */
const heroCardGround = (tone: Shade): Drawing =>
  scalable({
    width: 160,
    height: 200,
    bleed: 3,
    draw(c, width, height) {
      // The first two stops colour the upper card. The foot is the second one mixed with 0.75 of
      // navy, which keeps words readable on any grade.
      const [light, dark] = shade[tone];
      // Grey marks a name without a number, or with 0, and it gets a plain steel rim.
      const rim = tone === 'buttonGrey' ? 'steel' : 'gold';
      within(c, width, height, 1, 15, { fill: down(c, rim, 0, height), line: INK, width: 2.5 });
      within(c, width, height, 5.5, 11, { fill: down(c, [light, dark, mix(dark, '#101a33', 0.75)], 0, height), line: INK, width: 1.5 });
      // The rays reach 160 units from their centre, well beyond the card, so they and the light
      // are drawn clipped. The face must come first, since both only brighten what is already
      // there.
      clipped(c, () => {
        polygon(
          c,
          starPoints(12, width, width * 0.16).map((at, i) => at + (i % 2 ? height * 0.38 : width / 2)),
          { fill: '#ffffff20' },
        );
        circle(c, width / 2, height * 0.38, width * 0.5, {
          fill: radial(c, width / 2, height * 0.38, width * 0.5, ['#ffffff90', '#ffffff00']),
        });
      });
      within(c, width, height, 8, 9, { line: '#ffffff48', width: 1.5 });
    },
  });

/** What a hero stands on. */
const plinth = (top: Stops, rim: Shade = 'gold'): Drawing =>
  scalable({
    width: 200,
    height: 76,
    draw(c, width) {
      const x = width / 2;
      ellipse(c, x, 48, 99, 27, { fill: '#00000038' });
      // The side lies 11 units below the top and shows as the plinth's thickness. A gold rim has a
      // deeper gold side; any other rim gets a grey one.
      ellipse(c, x, 44, 90, 25, { fill: down(c, rim === 'gold' ? 'goldDeep' : 'buttonGrey', 20, 70), line: INK, width: 2 });
      ellipse(c, x, 33, 90, 25, { fill: down(c, rim, 8, 60), line: INK, width: 2 });
      // Only this inner disc takes the given colour, so grade or element shows while the rim stays
      // metal.
      ellipse(c, x, 32, 78, 20, { fill: down(c, top, 12, 52), line: '#2a1a1280', width: 1.4 });
      ellipse(c, x, 32, 62, 15, { line: '#ffffff70', width: 1.2 });
    },
  });

const medallion = (face: Stops, rim: Shade = 'gold'): Drawing =>
  scalable({
    width: 88,
    height: 88,
    draw(c, width) {
      const middle = width / 2;
      circle(c, middle, middle, width * 0.47, { fill: down(c, rim, 0, width), line: INK, width: 3 });
      circle(c, middle, middle, width * 0.38, { fill: down(c, face, 8, width - 8), line: INK, width: 2 });
      // A pale gloss above the middle. It is painted last, over the face, but a sign placed on the
      // medallion covers it.
      ellipse(c, middle, width * 0.3, width * 0.24, width * 0.12, { fill: '#ffffff30' });
    },
  });

/** A board that stretches to any size. */
export const plaque = (face: Stops, line: string, corner = 10): Drawing => ({
  width: 48,
  height: 2 * corner + 6,
  inset: [corner + 1, corner + 2, corner + 1, corner + 2],
  // The rounded corners lie in the insets, which grow with `corner`. At the default 10 the plaque
  // is 26 high with insets of 11 and 12, so a narrow middle is left to stretch.
  draw: (c, width, height) => within(c, width, height, 1.5, corner, { fill: down(c, face, 0, height), line, width: 2 }),
});

/**
 * Ordered by grade from 1, so grade 7 reads index 6. A new grade needs a word here, or its seal
 * gets undefined.
 */
const gradeNames = ['普通', '优良', '稀有', '史诗', '传说', '神话', '至尊'];
/**
 * A name without a number gives a grey seal with the word of grade 1.
 */
const gradeSeal = (name: string): Drawing => placeOn(medallion(shadeOf(name)), words(gradeNames[toQuality(numberIn(name) ?? 1) - 1]), 0.86);

/**
 * Ordered by position from 1; position 7 would begin again with the shield.
 */
const roleSigns: readonly IconName[] = ['checked-shield', 'battle-axe', 'daggers', 'bow-arrow', 'wizard-staff', 'healing'];

const { HERO_FEATURE: F } = pb;
/** An element's sign, and the land that its heroes stand in. */
const elementLooks: Readonly<Record<number, readonly [sign: IconName, tone: Shade, scenery: SceneryName, sky: string]>> = {
  [F.HERO_FEATURE_POISON]: ['poison-bottle', 'buttonGreen', 'forest', '#6cc83c'],
  [F.HERO_FEATURE_BLEED]: ['bleeding-wound', 'red', 'arena', '#c8342c'],
  [F.HERO_FEATURE_BURN]: ['fire', 'amber', 'volcano', '#c8501c'],
  [F.HERO_FEATURE_FROZEN]: ['snowflake-1', 'blue', 'snow', '#5cc8e8'],
  [F.HERO_FEATURE_DARK]: ['moon', 'purple', 'cavern', '#7c3cd0'],
  [F.HERO_FEATURE_PARALYSIS]: ['lightning-trio', 'gold', 'night', '#6c5cf0'],
  [F.HERO_FEATURE_PHYSICAL]: ['punch-blast', 'bronze', 'meadow', '#4c9ce8'],
  [F.HERO_FEATURE_HOLY]: ['sunbeams', 'gold', 'hall', '#3c64c8'],
};
/**
 * An unknown or absent number falls back to the holy look, so a sign, a pedestal and a scenery can
 * always be drawn.
 */
const elementLook = (name: string) => elementLooks[numberIn(name) ?? 0] ?? elementLooks[F.HERO_FEATURE_HOLY];

/** Registers a folder's pictures by the beginnings of their names. The first match counts. */
function registerByName(folder: string, recipes: Readonly<Record<string, (name: string) => Drawing>>): void {
  // Keys are tried in the order they are written, so a longer beginning must precede a shorter one
  // that it contains. A key of digits alone would break this, since JavaScript lists such keys
  // first. Without a match the recipe gives undefined.
  registerPictures(folder, name => Object.entries(recipes).find(([start]) => name.startsWith(start))?.[1](name));
}

registerByName('System/Team/Textures/imgs', {
  hero_car_: name => heroCardGround(shadeOf(name)),
  hero_jindu_bg_02: () => plaque('buttonBlue', '#0a1020', 7),
  hero_jindu_bg_03: () => plaque('buttonGreen', '#0a1020', 7),
  bth_hero_lv_01: () => medallion('buttonGreen'),
  bth_hero_lv_02: () => medallion('navy'),
  bth_add_01: () => ui.rise,
  bth_add_02: () => ui.fall,
  buzhen_title_di_01: () => plinth('blue'),
  // Stops of its own and a steel rim set this stand apart from the blue and gold one above.
  buzhen_title_di_02: () => plinth(['#5b6478', '#39404f'], 'steel'),
  buzhen_suo_01: () => ui.lockGrey,
  buzhen_add_01: () => ui.plus,
});
registerByName('System/Team/Textures/heroDetail', {
  'quality/': gradeSeal,
  'pedestal/element': name => plinth(elementLook(name)[1]),
  'pedestal/': name => plinth(shadeOf(name)),
  'position/': name => icon(pickByNumber(roleSigns, name), 'silver'),
  'feature/': name => icon(elementLook(name)[0], elementLook(name)[1]),
  'scenery/': name => backdropPicture(theme(elementLook(name)[2], elementLook(name)[3], null)),
  // Takes gold, amber and platinum in turn. The corner of 18 makes the plaque 42 high before it
  // stretches.
  hero_skill_bg_: name => plaque(pickByNumber<Shade>(['gold', 'amber', 'platinum'], name), INK, 18),
  // Must stay above `hero_jineng_02`, which also begins this name and would give it the ordinary
  // card.
  hero_jineng_02h: () => ui.cardGrey,
  hero_jineng_02: () => ui.card,
  juexing_tubiao_: attributeIcon,
  juexing_bgshu_: name => medallion(pickByNumber<Shade>(['blue', 'purple', 'red'], name)),
});

/**
 * Unlike the recipes by name, these drawings are built once, when the module loads, and are handed
 * out again at each request. Here `hero_jindu_bg_03` is amber, while the team's folder has a green
 * one.
 */
const commonPictures: Readonly<Record<string, Drawing>> = {
  panel_text_bg_03: plaque(['#3f7fc8', '#28579a'], '#8cc4f4'),
  panel_text_bg_04: plaque(['#1c2945', '#18233b'], '#34456a'),
  panel_text_bg_05: plaque(['#9a5ad8', '#622fa0'], '#dba4ff'),
  hero_jindu_bg_03: plaque(['#c8862c', '#8a5214'], '#ffd76a'),
  lineUp_1: ui.tagRed,
  lineUp_2: ui.tagGreen,
  lineUp_3: ui.tagGold,
  youshi_01: placeOn(medallion('red'), icon('muscle-up', 'gold'), 0.62),
};
// Each picture is registered under its full path, so its recipe needs no name.
for (const [name, drawing] of Object.entries(commonPictures)) registerPictures(`Common/Textures/UI/${name}`, () => drawing);

const gemRow = (count: number): Drawing => ({
  width: 40,
  height: 16,
  draw(c) {
    // Centres the row on 20 with 16 units between gems: one gem stands at 20, two stand at 12 and
    // 28. A count of 0 draws nothing.
    for (let i = 0; i < count; i++) gem(c, 20 + (i - (count - 1) / 2) * 16, 8, 6, 'amber');
  },
});
registerByName('System/TrainingGround/Textures', {
  // The number in the name is the count of gems; without one a single gem is shown.
  sz: name => gemRow(numberIn(name) ?? 1),
  train_bg_01: () => medallion('navy', 'steel'),
  train_bg_02: () => medallion('red'),
  train_londing_bg_01: () => plaque(['#111a2e', '#1c2945'], '#4a5c82', 6),
  train_londing_bg_02: () => plaque('red', INK, 6),
  train_londing_bg_04: () => plaque('buttonGold', INK, 6),
});
// Names are "function" or "function_attribute". Without an attribute the icon is that of the team's size.
registerPictures('System/FuncIcon', name => attributeIcon(name.split('_')[1] ?? String(pb.ATTR_TYPE.ATTR_TYPE_TEAM_MEMBER)));
