/*
 * Defines three breaks per hero, at levels 30, 50 and 75. Costs grow linearly: the third takes
 * 3000 meat and 15000 coins.
 */
import { topHeroLevel } from '#content/formulas';
import { item } from '#content/items/loots';
import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { heroBreaks } from '../growth';

const { PROP_ID_MEAT, PROP_ID_COIN } = pb.PROP_ID;

export default table(
  'HeroLevelBreak',
  heroBreaks([30, 50, 75, topHeroLevel], (_, index) => [item(PROP_ID_MEAT, 1000 * index), item(PROP_ID_COIN, 5000 * index)]),
);
