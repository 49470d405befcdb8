/*
 * Paints the pictures of the fund windows and of the treasure activity. For funds, a number in the
 * requested path picks a skin from one table, and that skin supplies the scene, the title words or
 * the icon, so a fund keeps one look across its folders. A number without a skin gives undefined
 * instead of a drawing. The treasure activity has a single look and picks its pictures by name.
 */
import { type Drawing, registerPictures } from '#engine/picture';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { mix } from '../brush/colours';
import { icon } from '../icons/icon';
import type { IconName } from '../icons/names';
import { backdropPicture, bannerPicture } from '../scenes/scenes';
import { type Theme, theme, themes } from '../scenes/themes';
import { panel } from '../ui/frames';
import { ui } from '../ui/ui';
import { words } from './compose';

/**
 * These values share one map with the small numbers 1 to 8. Keys must stay distinct, since a later
 * entry with the same key replaces the earlier one.
 */
const { ACTIVITY_TYPE: T } = pb;

export const treasureLook = theme('sea', '#e8843c', 'dragon-king', 'coins', 'gems');
export const supplyLook = theme('night', '#4c6cf0', 'storm-sage', 'gifts', 'cards');

/** Looks of funds, by `ShortCut` or activity type. Titles have four Chinese characters, so they are equally wide. */
const skins = new Map<number, readonly [look: Theme, name: string, icon: IconName]>([
  [1, [theme('hall', '#c8642c', 'mage', 'cards', 'gems'), 'hero', 'beer-stein']],
  [2, [theme('meadow', '#e874a4', 'archer', 'scroll', 'gems'), 'chapter', 'treasure-map']],
  [3, [theme('forest', '#58b848', 'knight', 'gems', 'coins'), 'grow_up', 'upgrade']],
  [4, [theme('night', '#3c6cc8', 'golem', 'crystal', 'gems'), 'tower', 'white-tower']],
  [5, [theme('arena', '#c8342c', 'berserker', 'trophy', 'gems'), 'arena', 'crossed-swords']],
  [6, [theme('volcano', '#c8501c', 'miner', 'anvil', 'gems'), 'refine', 'anvil']],
  [7, [themes.dragonBoat, 'dragon', 'sea-dragon']],
  [8, [themes.energyForest, 'forest', 'tree-growth']],
  [T.ACTIVITY_TYPE_FUND_PUBUP, [theme('snow', '#3ca4e8', 'frost-queen', 'ticket', 'gems'), 'up_pub', 'beer-stein']],
  [T.ACTIVITY_TYPE_FUND_MAGIC_LOTTERY, [themes.magicLottery, 'magic', 'crystal-ball']],
  [T.ACTIVITY_TYPE_FUND_CRAZY_LOTTERY, [themes.crazyLottery, 'crazy', 'balloons']],
  [T.ACTIVITY_TYPE_FUND_LUCKY_TURNTABLE, [themes.turntable, '3092', 'cartwheel']],
  [T.ACTIVITY_TYPE_FUND_QIXI, [themes.wishes, '3102', 'hearts']],
]);

const ink = '#0b1226';
/** The ground of a row of rewards. `dark` is the share of ink in its colour. */
const laneGround = (tone: string, dark: number): Drawing => panel([mix(tone, ink, dark), mix(tone, ink, dark + 0.15)], ink);
/**
 * The two stops hold 0.65 and 0.8 of ink. The blue is fixed, so free rows look alike in every
 * fund.
 */
const freeLaneGround = (): Drawing => laneGround('#3f8ed8', 0.65);

registerPictures('Activity/Fund/Textures/MainView', path => {
  const [key, name] = path.split('/');
  const look = skins.get(Number(key))?.[0];
  if (!look) return undefined;
  if (name.startsWith('fund_d_bg')) return backdropPicture(look);
  if (name.startsWith('fund_bg')) return bannerPicture(look);
  if (name.includes('title')) return ui.tagRed;
  // The last character counts from 1: a name ending in 3 takes index 2, the free row's ground. An
  // ending outside 1 to 4, or one that is no digit, finds nothing and gives undefined.
  return [ui.smallBlue, ui.smallGold, freeLaneGround(), laneGround(look.tone, 0.45)][Number(name.slice(-1)) - 1];
});

/**
 * Reads what follows the last underscore: "fund_title_7" gives 7. Other text gives NaN, which no
 * skin has as its key.
 */
const lastNumber = (name: string): number => Number(name.slice(name.lastIndexOf('_') + 1));

registerPictures('Activity/Fund/Textures/EnterView', name => {
  const look = skins.get(lastNumber(name))?.[0];
  return look && bannerPicture(look);
});
registerPictures('Activity/Fund/Textures/Common', name => {
  // This comes before the lookup because the number here is written out as text and need not
  // belong to a skin.
  if (name.startsWith('greece_')) return words(`第${lastNumber(name)}期`);
  const skin = skins.get(lastNumber(name));
  return skin && (name.startsWith('fund_title_') ? words(languages[`fund_${skin[1]}_name`], 'gold') : icon(skin[2], 'gold'));
});

/**
 * Entries are functions, so a drawing is made only when its name is asked for.
 */
const treasurePictures: Readonly<Record<string, (() => Drawing) | undefined>> = {
  banner: () => bannerPicture(treasureLook),
  tittleImg: () => words('冒险宝藏', 'gold'),
  tittleBtn: () => ui.buttonGold,
  diban1: freeLaneGround,
  diban2: () => laneGround(treasureLook.tone, 0.45),
  diban4: () => ui.card,
  diban5: () => ui.cardGold,
  tipImg: () => laneGround('#7c4cd0', 0.2),
};
registerPictures('Activity/AdventureTreasure/Textures', path => treasurePictures[path.split('/')[1]]?.());
