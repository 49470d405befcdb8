import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { currency, heroBreaks } from '../growth';

const { PROP_ID_STAR_STONE, PROP_ID_COIN } = pb.PROP_ID;

export default table(
  'HeroStarBreak',
  heroBreaks([5, 10, 15], (_, index) => [currency(PROP_ID_STAR_STONE, 10 * index), currency(PROP_ID_COIN, 8000 * index)]),
);
