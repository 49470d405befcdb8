import { coins, gems } from '#content/items/loots';
import { table } from '#content/table';
import { pb } from '#protocol/pb';

const [, ...links] = Object.values(pb.OVER_SEAS_TYPE);

/** Rewards for a visit to each community, and for a rating in the store. */
export default table(
  'OverSeas',
  links.map(AwardType => ({ AwardType, Loot: [gems(100), coins(2000)], Switch: 1 })),
  { unique: 'AwardType' },
);
