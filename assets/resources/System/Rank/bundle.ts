/*
 * Sets up the ranking bundle: it draws the pictures that the screen asks for by name, and offers
 * the prefabs of the folder together with a ranking list for each board type. The number inside a
 * picture's name leads through `boards` to a title and a theme.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { registerPictures } from '#engine/picture';
import '#art/folders/all';
import { words } from '#art/folders/compose';
import { numberIn } from '#art/folders/members';
import { bannerPicture } from '#art/scenes/scenes';
import { themes } from '#art/scenes/themes';
import { ui } from '#art/ui/ui';
import { pb } from '#protocol/pb';
import { rankList, TOWER_NAMES } from './rankList';

const T = pb.USER_RANK_TYPE;

/**
 * Tower boards get their types by counting up from the frozen tower, so the enum values must be
 * consecutive and in the order of `TOWER_NAMES`. With i = 2, for instance, the type is FROZEN + 2
 * and the title 雷之塔.
 */
const boards = new Map<number | undefined, readonly [title: string, look: keyof typeof themes]>([
  [T.USER_RANK_TYPE_POWER, ['战力榜', 'ranks']],
  [T.USER_RANK_TYPE_CAMPAGIN, ['冒险榜', 'tasks']],
  [T.USER_RANK_TYPE_INFTOWER, ['高塔榜', 'tower']],
  [T.USER_RANK_TYPE_ARENA, ['竞技榜', 'arena']],
  [T.USER_RANK_TYPE_ARENA_PEAK, ['巅峰榜', 'peakArena']],
  [T.USER_RANK_TYPE_DRAGON_NEST, ['龙巢榜', 'dragonNest']],
  ...TOWER_NAMES.map((name, i) => [T.USER_RANK_TYPE_ELEMENT_TOWER_FROZEN + i, [`${name}之塔`, 'tower']] as const),
]);

registerPictures('System/Rank/Textures', name => {
  // A name without a number, or with one that has no board, gets the general title and theme.
  const [title, look] = boards.get(numberIn(name)) ?? ['排行榜', 'ranks'];
  if (name.startsWith('charts_title')) return words(title, 'gold');
  // This test has to come before the next one, because `charts_bg_di` is also the beginning of
  // `charts_bg_ditu`.
  if (name.startsWith('charts_bg_ditu')) return bannerPicture(themes[look]);
  if (name.startsWith('charts_bg_di')) return ui.night;
  return name.startsWith('charts_mine') ? ui.cardOwn : ui.card;
});

/**
 * The type arrives as text from the prefab's name, so it is turned into a number before the
 * comparison. Only the dragon nest gets a different row; all other types share one layout.
 */
export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  'Prefabs/RankListView{type}':
    ({ type }) =>
    () =>
      rankList(Number(type) === T.USER_RANK_TYPE_DRAGON_NEST),
});
