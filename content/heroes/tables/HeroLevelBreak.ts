import { topHeroLevel } from '#content/formulas';
import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { currency, heroBreaks } from '../growth';

const { PROP_ID_MEAT, PROP_ID_COIN } = pb.PROP_ID;

export default table(
  'HeroLevelBreak',
  heroBreaks([30, 50, 75, topHeroLevel], (_, index) => [currency(PROP_ID_MEAT, 1000 * index), currency(PROP_ID_COIN, 5000 * index)]),
);
