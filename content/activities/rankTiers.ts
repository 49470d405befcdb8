import { goods } from '#content/items/items';
import { amount } from '#content/shop/goods';
import { pb } from '#protocol/pb';

const ranges = [
  [1, 1],
  [2, 2],
  [3, 3],
  [4, 10],
  [11, 20],
  [21, 50],
  [51, 100],
];

/** Makes the rows of a table of rank rewards. `prize` is the item that only this board gives, and `most` the winner's amount of it. */
export function rankTiers(ActivityID: number, prize: number, most: number) {
  return ranges.map(([Min, Max], i) => {
    const share = (ofWinner: number): number => Math.round(ofWinner * 0.7 ** i);
    const loots = [
      amount(prize, share(most)),
      amount(pb.PROP_ID.PROP_ID_GEM, 10 * share(200)),
      amount(goods.pubTicket.id, share(20)),
      amount(goods.heroChest.id, Math.max(0, 3 - i)),
    ];
    return { ActivityID, RankRange: { Min, Max }, Loots: loots.filter(({ Value }) => Value > 0) };
  });
}
