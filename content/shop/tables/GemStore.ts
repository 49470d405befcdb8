import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { amount, gemPacks } from '../goods';

/** The gem packs. The first purchase of each pack gives twice the gems. */
export default table(
  'GemStore',
  gemPacks.map(({ id, gems }) => {
    const Loot = [amount(pb.PROP_ID.PROP_ID_GEM, gems)];
    return { PurchaseID: id, Loot, ExtraLoot: Loot };
  }),
  { refs: { PurchaseID: 'PurchaseList.PurchaseID' } },
);
