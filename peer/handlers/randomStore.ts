import { clipOf, goods } from '#content/items/items';
import { amount } from '#content/shop/goods';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import { midnight } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { vipLevelOf } from '../rules/vip';

const { PROP_ID: P, RANDOM_STORE_GRID_TYPE: Grid } = pb;
const { ACTIVITY_TYPE_RANDOM_STORE: ActivityType } = pb.ACTIVITY_TYPE;

/** Seconds between new goods, counted from midnight. */
const ROUND_SECONDS = 6 * 3600;
const RefreshCosts = [10, 20, 40].map(gems => amount(P.PROP_ID_GEM, gems));

type Ware = readonly [id: number, count: number, currency: number, fullPrice: number];
const coin = P.PROP_ID_COIN;
const gem = P.PROP_ID_GEM;
const freeWares: readonly Ware[] = [
  [P.PROP_ID_MEAT, 50, 0, 0],
  [P.PROP_ID_WOOD, 50, 0, 0],
  [coin, 200, 0, 0],
];
const plainWares: readonly Ware[] = [
  [P.PROP_ID_MEAT, 200, coin, 500],
  [P.PROP_ID_WOOD, 200, coin, 500],
  [P.PROP_ID_MINE, 100, coin, 800],
  [P.PROP_ID_RED_MINE, 50, gem, 50],
  [goods.woodenChest.id, 1, coin, 1000],
  [goods.minorExpPotion.id, 1, gem, 50],
  [goods.dungeonScroll.id, 1, gem, 80],
  [clipOf(heroes.archer), 2, coin, 2000],
  [clipOf(heroes.miner), 2, coin, 2000],
];
const rareWares: readonly Ware[] = [
  [P.PROP_ID_STAR_STONE, 5, gem, 120],
  [P.PROP_ID_AWAKE_STONE, 5, gem, 180],
  [goods.pubTicket.id, 2, gem, 100],
  [clipOf(heroes.mage), 2, gem, 200],
  [clipOf(heroes.rogue), 2, gem, 200],
  [clipOf(heroes.frostQueen), 1, gem, 300],
];

const roundEnd = (now: number): number => now + ROUND_SECONDS - ((now - midnight(now)) % ROUND_SECONDS);

function drawGrids(player: Player): pb.RandomStoreGrid[] {
  const draw = (wares: readonly Ware[], count: number) =>
    wares
      .map(ware => [Math.random(), ware] as const)
      .sort(([a], [b]) => a - b)
      .slice(0, count)
      .map(([, ware]) => ware);
  const lastType = vipLevelOf(player) > 0 ? Grid.RANDOM_STORE_GRID_TYPE_VIP : Grid.RANDOM_STORE_GRID_TYPE_ADVANCED;
  const shelf = [
    ...draw(freeWares, 1).map(ware => [Grid.RANDOM_STORE_GRID_TYPE_FREE, ware, 1] as const),
    ...draw(plainWares, 5).map(ware => [Grid.RANDOM_STORE_GRID_TYPE_INVALID, ware, 3] as const),
    ...draw(rareWares, 3).map((ware, i) => [i < 2 ? Grid.RANDOM_STORE_GRID_TYPE_ADVANCED : lastType, ware, 1] as const),
  ];
  return shelf.map(([GridType, [id, count, currency, fullPrice], ExchangeLimit], i) => {
    const tenths = GridType === Grid.RANDOM_STORE_GRID_TYPE_VIP ? 3 : Math.min(10, 5 + Math.floor(Math.random() * 8));
    const CostProp = fullPrice ? { ...amount(currency, (fullPrice * tenths) / 10), Discount: tenths % 10 } : undefined;
    return new pb.RandomStoreGrid({ GridID: i + 1, GridType, ExchangeProp: amount(id, count), CostProp, ExchangeLimit });
  });
}

/** The goods that a player is offered until the next round. */
export class RandomStore {
  until = 0;
  rerolls = 0;
  grids: pb.RandomStoreGrid[] = [];
}

function storeOf(player: Player): RandomStore {
  player.activities.get({ ActivityType });
  const store = player.part(RandomStore);
  const until = roundEnd(player.now);
  // The computer's clock may have been set back since.
  if (player.now >= store.until || until < store.until) Object.assign(store, { until, rerolls: 0, grids: drawGrids(player) });
  return store;
}
const describeStore = ({ rerolls, grids }: RandomStore) => ({
  MaxRefreshTimes: RefreshCosts.length,
  CurRefreshTimes: rerolls,
  RefreshCosts,
  Grids: grids,
});

export default (handlers: Handlers): void => {
  handlers.activity(ActivityType, { runs: 'permanent' });

  handlers.on(pb.GetRandomStoreInfoReq, (_, { player }) => {
    const store = storeOf(player);
    return { ...describeStore(store), NextRoundTime: store.until };
  });
  handlers.on(pb.RandomStoreRefreshReq, ({ IsManual }, { player }) => {
    const store = storeOf(player);
    if (!IsManual) return describeStore(store);
    ensure(store.rerolls < RefreshCosts.length, pb.ERR_CODE.ERR_CODE_LIMIT_REACHED);
    const price = player.pay(RefreshCosts[store.rerolls++]);
    store.grids = drawGrids(player);
    return { ...describeStore(store), Rewards: [price] };
  });
  handlers.on(pb.RandomStoreExchangeReq, ({ GridID, Num }, { player }) => {
    const grid = storeOf(player).grids.find(one => one.GridID === GridID);
    ensure(grid);
    grid.ExchangeTimes += Num;
    ensure(grid.ExchangeTimes <= grid.ExchangeLimit, pb.ERR_CODE.ERR_CODE_LIMIT_REACHED);
    return { Rewards: [player.pay(grid.CostProp, Num), player.give(grid.ExchangeProp, Num)] };
  });
};
