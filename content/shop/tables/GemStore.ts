import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { amount, gemPacks } from '../goods';

/** The first purchase of each brings as much again. */
export default table(
  'GemStore',
  gemPacks.map(({ id, gems }) => {
    const Loot = [amount(pb.PROP_ID.PROP_ID_GEM, gems)];
    return { PurchaseID: id, Loot, ExtraLoot: Loot };
  }),
  { refs: { PurchaseID: 'PurchaseList.PurchaseID' } },
);
