import { goods } from '#content/items/items';
import { itemsIn, table } from '#content/table';
import { pb } from '#protocol/pb';
import { amount } from '../goods';
import { vipExp } from '../vip';

const { PROP_ID } = pb;

/** Each level opens a gift that can be bought once. `Discount` is only the label on its price: 2 means 20 % of the usual price. */
export default [
  table('VIPActivityConst', [{ PayPerExp: 10 }]),
  table(
    'VIPActivityLevel',
    vipExp.map((VIPExp, i) => {
      const VIPLevel = i + 1;
      const loots = [
        amount(goods.pubTicket.id, 2 * VIPLevel),
        amount(PROP_ID.PROP_ID_COIN, 5000 * VIPLevel),
        amount(PROP_ID.PROP_ID_STAR_STONE, 5 * VIPLevel),
        amount(goods.heroChest.id, Math.floor(VIPLevel / 3)),
        amount(PROP_ID.PROP_ID_AWAKE_STONE, 10 * Math.floor(VIPLevel / 6)),
      ];
      const Costs = [{ ...amount(PROP_ID.PROP_ID_GEM, 100 * VIPLevel - 12), Discount: VIPLevel < 6 ? 2 : 3 }];
      return { VIPLevel, VIPExp, VIPPrivilegeLoots: loots.filter(({ Value }) => Value > 0), Costs };
    }),
    { unique: 'VIPLevel', refs: itemsIn('VIPPrivilegeLoots') },
  ),
];
