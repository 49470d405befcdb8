/*
 * Defines two breaks per hero, at 5 and 10 stars. The second costs 20 star stones and 16000 coins.
 */
import { item } from '#content/items/loots';
import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { heroBreaks } from '../growth';

const { PROP_ID_STAR_STONE, PROP_ID_COIN } = pb.PROP_ID;

export default table(
  'HeroStarBreak',
  heroBreaks([5, 10, 15], (_, index) => [item(PROP_ID_STAR_STONE, 10 * index), item(PROP_ID_COIN, 8000 * index)]),
);
