/*
 * Gathers the lottery drawings under names and registers them as pictures, so that they can be
 * asked for by path like loaded textures. Registration happens when the module is first imported.
 * One folder serves the named pieces, which the two helpers turn into frames and sprites; a second
 * list gives single drawings the full paths that other code asks for.
 */
import { ballPath } from '#activities/lotteries/magic/capsuleWidgets';
import { ware } from '#art/scenes/wares';
import { pictureAt } from '#engine/assets/picture';
import { type Drawing, registerPictures, type SpriteFrame } from '#engine/picture';
import type { Sprite } from '#engine/widgets/sprite';
import type { Box } from '#kit/node';
import { sprite } from '#kit/show';
import { quality, toQuality } from '#kit/theme';
import { pb } from '#protocol/pb';
import { capsule, glass, globe, orb, pedestal, storey, towerTop } from './machines';
import { dragonBoat, lilyPad, pond, ripples, treasureBox } from './river';
import { bough, fruit, tree } from './tree';
import { arrow, blur, hub, rim, sector } from './wheels';

/**
 * Registration and lookup both use this folder, so they can't drift apart.
 */
const FOLDER = 'Activity/Lotteries/Textures';
/**
 * The rim paints its ring from the first colour to the last and fills the disc behind the sectors
 * with the last one.
 */
const rose = ['#ff8cb4', '#b42c68'];
const violet = ['#b474f4', '#54249c'];

/**
 * A key is also the last part of the picture's path. `satisfies` checks that the values are
 * drawings but keeps the exact keys, which gives `PieceName` its list of allowed names. Sector
 * widths must divide the circle by the number of slots: 45 degrees for eight, 60 for six.
 */
const pictures = {
  dragonBoat,
  lilyPad,
  pond,
  ripples,
  tree,
  blur,
  globe,
  glass,
  orb,
  pedestal,
  towerTop,
  closedBox: treasureBox(false),
  openBox: treasureBox(true),
  anyCapsule: capsule('#c884f8'),
  key: ware('key'),
  bough: bough(620),
  wishRim: rim(rose),
  wishHub: hub(rose),
  wishPale: sector(45, ['#ffd0dc', '#fff4f0', '#fffaf4']),
  wishRosy: sector(45, ['#f078a4', '#ffb4cc', '#ffd0dc']),
  wishLucky: sector(45, ['#f0a030', '#ffd45e', '#fff0b8']),
  wishLight: sector(45, ['#ffffff40', '#fff8b0c0', '#ffffffe0'], '#ffffff'),
  tableRim: rim(violet),
  tableHub: hub(violet),
  tablePale: sector(60, ['#ecd8ff', '#fcf6ff', '#fffaf4']),
  tableViolet: sector(60, ['#a878e8', '#d0b0fc', '#e4ccff']),
  tableLight: sector(60, ['#ffc030b0', '#ffe060e0', '#fff8b0'], '#ffffff'),
  strip: sector(8, ['#ff9c30', '#e8342c']),
  stripLight: sector(8, ['#ffffff', '#fff060'], '#ffffff'),
  redArrow: arrow(['#ff8c74', '#d02c24']),
  blueArrow: arrow(['#8cd0ff', '#2468d0']),
  greenArrow: arrow(['#b4f074', '#2c9434']),
} satisfies Record<string, Drawing>;
export type PieceName = keyof typeof pictures;
// The cast only quiets the compiler: a name that isn't a key yields undefined.
registerPictures(FOLDER, name => pictures[name as PieceName]);

export const pieceFrame = (name: PieceName): SpriteFrame => pictureAt(`${FOLDER}/${name}`);

/** A sprite of a picture, at `times` the picture's size. */
export const piece = (name: PieceName, box: Omit<Box, 'w' | 'h' | 'bg'> = {}, times = 1): Sprite =>
  sprite(pieceFrame(name), pictures[name].width * times, pictures[name].height * times, box);

// Views look for these pictures in the festivals' folders, so they are registered by their full paths.
const { MAGIC_EGG_RED, MAGIC_EGG_ORANGE, MAGIC_EGG_BLUE } = pb.MAGIC_EGG_QUALITY;
/**
 * Object keys are strings, so the grade is used as it is in the path but turned back into a number
 * to choose the fruit's colours.
 */
const byPath: (readonly [string, Drawing])[] = [
  [ballPath(MAGIC_EGG_RED), capsule('#f03c3c')],
  [ballPath(MAGIC_EGG_ORANGE), capsule('#ffa828')],
  [ballPath(MAGIC_EGG_BLUE), capsule('#2ca4f4')],
  ['Activity/CrazyLottery/Textures/luckyhunt_BG_03', storey(['#7c6478', '#564058'])],
  ['Activity/CrazyLottery/Textures/luckyhunt_BG_04', storey(['#ffd878', '#e8882c'])],
  ...Object.keys(quality).map(
    grade => [`Activity/ActivityEnergyForest/Textures/Lottery/EnergeticForest_pinzhi_${grade}`, fruit(toQuality(Number(grade)))] as const,
  ),
];
// Here the path already names a single picture, so the callback ignores its argument.
for (const [path, drawing] of byPath) registerPictures(path, () => drawing);
