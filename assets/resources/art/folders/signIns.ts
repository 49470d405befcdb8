/*
 * Dresses sign-in pages and seven-day boards in the colours of their events. `skins` gives a look
 * and a title for an activity's number. `registerSkinned` splits a path into that number and a
 * picture's name, and hands look and title to the recipe of that name. The folders registered at
 * the end have no activity number in their paths and use fixed looks or the list in `hubLooks`.
 */
import { type Drawing, registerPictures } from '#engine/picture';
import { pb } from '#protocol/pb';
import { mix } from '../brush/colours';
import { bannerPicture } from '../scenes/scenes';
import { type Theme, theme, themes } from '../scenes/themes';
import { panel } from '../ui/frames';
import { ui } from '../ui/ui';
import { words } from './compose';

/** Sign-ins and boards of seven days wear the colours of their events. */

const { ACTIVITY_TYPE: T } = pb;

/** A look and its title. Titles have four letters, so that all take the same room. */
type Skin = readonly [look: Theme, title: string];

/**
 * Each row of the inner list describes one event, and `flatMap` turns it into two entries that
 * share a look: the dragon boat's row gives '龙舟签到' for the sign-in and '龙舟七日' for the board. `as
 * const` keeps the rows as tuples, so that their five parts have their own types.
 */
const skins = new Map<number, Skin>([
  [T.ACTIVITY_TYPE_SIGN_COIN, [theme('meadow', '#3c9ce8', 'miner', 'coins', 'piggy'), '金币签到']],
  [T.ACTIVITY_TYPE_SIGN_HERO, [theme('hall', '#7c4cd0', 'mage', 'cards', 'gifts'), '英雄签到']],
  [T.ACTIVITY_TYPE_HOLIDAY_TASK, [themes.holiday, '七日欢庆']],
  ...(
    [
      [T.ACTIVITY_TYPE_DRAGON_BOAT_SIGN, T.ACTIVITY_TYPE_DRAGON_BOAT_HAPPY_DAY, themes.dragonBoat, '龙舟签到', '龙舟七日'],
      [T.ACTIVITY_TYPE_ENERGY_FOREST_SIGN, T.ACTIVITY_TYPE_ENERGY_FOREST_HAPPY_DAY, themes.energyForest, '森林签到', '森林七日'],
      [T.ACTIVITY_TYPE_MAGIC_LOTTERY_SIGN, T.ACTIVITY_TYPE_MAGIC_LOTTERY_HAPPY_DAY, themes.magicLottery, '魔法签到', '魔法七日'],
      [T.ACTIVITY_TYPE_CRAZY_LOTTERY_SIGN, T.ACTIVITY_TYPE_CRAZY_LOTTERY_HAPPY_DAY, themes.crazyLottery, '狂欢签到', '狂欢七日'],
      [T.ACTIVITY_TYPE_LUCKY_TURNTABLE_SIGN, T.ACTIVITY_TYPE_LUCKY_TURNTABLE_HAPPY_DAY, themes.turntable, '幸运签到', '幸运七日'],
      [T.ACTIVITY_TYPE_QIXI_SIGN, T.ACTIVITY_TYPE_QIXI_HAPPY_DAY, themes.wishes, '七夕签到', '七夕七日'],
    ] as const
  ).flatMap(([signIn, board, look, signInTitle, boardTitle]): [number, Skin][] => [
    [signIn, [look, signInTitle]],
    [board, [look, boardTitle]],
  ]),
]);

const ink = '#0b1226';
const card = ({ tone }: Theme): Drawing => panel([mix(tone, ink, 0.3), mix(tone, ink, 0.6)], mix(tone, ink, 0.8));
const ground = ({ tone }: Theme): Drawing => panel([mix(tone, ink, 0.78), mix(tone, ink, 0.88)], ink);

/** Registers pictures by name in a folder that has a subfolder for each type of activity. */
function registerSkinned(folder: string, recipes: Readonly<Record<string, ((...skin: Skin) => Drawing) | undefined>>): void {
  // `7/bg_01` asks for the recipe `bg_01` with the skin of activity 7. An activity without a skin
  // or a name without a recipe gives undefined.
  registerPictures(folder, path => {
    const [type, name] = path.split('/');
    const skin = skins.get(Number(type));
    return skin && recipes[name]?.(...skin);
  });
}
/**
 * The constant bears the picture's name because the shorthand `title_01` in the tables below makes
 * it the key. Renaming it would change which picture the recipe answers to.
 */
const title_01 = (_: Theme, title: string): Drawing => words(title, 'gold');

registerSkinned('Activity/Sign/Textures', { bg_01: bannerPicture, bg_01_2: ground, bg_03: card });
registerSkinned('System/SevenDayTask/Textures', { BG_01: bannerPicture, BG_02: card, BG_03: ground, title_01 });
registerSkinned('Activity/CommonSevenDaySign/Textures', { bg_01: bannerPicture, sign_in_01: card, title_01 });
// `Common` is no activity number: the recipe for the parent folder would read it as NaN and find
// no skin.
registerPictures('Activity/CommonSevenDaySign/Textures/Common', () => ui.cardGold);
registerPictures('Activity/NoviceSign/Textures', name => (name === 'sign_in_02' ? ui.cardGold : card(themes.signIn)));

/** The looks of a new server's activities, by `ResID` from 1. */
const hubLooks = [
  theme('snow', '#3c78e8', 'frost-queen', 'scroll', 'gifts'),
  themes.signIn,
  themes.packs,
  themes.cards,
  themes.funds,
  themes.guildBoss,
  themes.arena,
  themes.tower,
];
// `grand_bg_3` gives 3 and so the third look, `themes.packs`. The prefix is cut off by its length
// without a check. Whatever doesn't lead to 1 to 8 gets the look of the new server.
registerPictures('System/NewServerActivites/Textures', name =>
  bannerPicture(hubLooks[Number(name.slice('grand_bg_'.length)) - 1] ?? themes.newServer),
);
