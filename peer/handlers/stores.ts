/*
 * Sells the goods of the daily store and of the exchange stores that belong to activities. Both
 * requests find their goods and pass them to exchangeGoods, which checks the story, counts the
 * purchase against its limit, asks for a video where one is due, and then pays and gives.
 * Purchases are counted for each store and item, and an activity's store goes by its ScheduleID,
 * so a new run has new counts. The red dots are worked out from the same counters and mark stores
 * that still have something free.
 */
import { buildings } from '#content/world';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import { exchangeStores } from '#shop/exchange/exchangeStores';
import { midnight, type Period } from '../calendar';
import { guildLevelOf, hasGuildBuilding } from '../guild/Guilds';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { row, rows } from '../tables';
import { adInfo, takeVideo } from './platform';
import { Story } from './tasks';

const { ACTIVITY_TYPE: A, EXCHANGE_STORE_LIMIT_TYPE: L, ERR_CODE } = pb;
type Goods = ConfigRow<'DailyStore'> | ConfigRow<'UniversalStore'>;

/**
 * Limit types that aren't listed here count by the day, as purchasesOf falls back to it.
 */
const periods = new Map<number, Period>([
  [L.EXCHANGE_STORE_LIMIT_TYPE_WEEK, 'week'],
  [L.EXCHANGE_STORE_LIMIT_TYPE_MONTH, 'month'],
  [L.EXCHANGE_STORE_LIMIT_TYPE_ALLTIME, 'ever'],
]);
const DAILY = 0;

/** The guild's level, if it has a shop; otherwise 0. */
const guildShopLevel = (player: Player): number => (hasGuildBuilding(player, buildings.guildShop) ? guildLevelOf(player) : 0);

/** Returns the counter of an item's purchases. `store` is the schedule id of an exchange store, or `DAILY`. */
const purchasesOf = (player: Player, store: number, goods: Goods) =>
  player.counter(`store ${store} ${goods.ExchangeID}`, periods.get(goods.LimitType) ?? 'day');
const purchaseCounts = (player: Player, store: number, shelf: readonly Goods[]) =>
  shelf.map(goods => ({ ExchangeID: goods.ExchangeID, Count: purchasesOf(player, store, goods).value }));
const shelfOf = (activityID: number) => rows('UniversalStore').filter(({ ActivityID }) => ActivityID === activityID);

function exchangeGoods(player: Player, store: number, goods: Goods, { Num, IsAD }: { Num: number; IsAD: boolean }) {
  const counter = purchasesOf(player, store, goods);
  ensure(player.part(Story).hasClaimed(goods.MainTaskID));
  // A Limit of 0 stands for no limit. The purchase is counted before the next line reads the
  // counter, and that line relies on this order.
  counter.take(goods.Limit || Infinity, Num);
  // Only goods without a cost can need a video. The counter already includes this purchase, so
  // with a FreeByAdNum of 2 the first one is free and the second needs a video. With 0 no video is
  // needed.
  const needsVideo = !goods.Cost.length && goods.FreeByAdNum > 0 && counter.value >= goods.FreeByAdNum;
  // A video pays for a single item, so larger amounts are refused.
  if (needsVideo) ensure(IsAD && Num === 1 && takeVideo(player, goods.ADScene), ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION);
  // Cost and loot are both multiplied by Num, so buying 3 at once equals three single purchases.
  return {
    AdInfo: needsVideo ? adInfo(player, goods.ADScene) : undefined,
    Rewards: [player.pay(goods.Cost, Num), player.give(goods.Loot, Num)],
  };
}

export default (handlers: Handlers): void => {
  for (const type of [
    A.ACTIVITY_TYPE_UNIVERSAL_STORE_ARENA,
    A.ACTIVITY_TYPE_UNIVERSAL_STORE_PEAK_ARENA,
    A.ACTIVITY_TYPE_UNIVERSAL_STORE_TOWER,
    A.ACTIVITY_TYPE_UNIVERSAL_STORE_DRAGON_NEST,
    A.ACTIVITY_TYPE_UNIVERSAL_STORE_GUILD,
  ])
    handlers.activity(type, { runs: 'permanent', renews: 'week' });
  for (const type of [A.ACTIVITY_TYPE_UNIVERSAL_STORE_COMMON_ACT, A.ACTIVITY_TYPE_UNIVERSAL_STORE_PUBUP])
    handlers.activity(type, { runs: 'event' });

  const light = (player: Player): void => {
    for (const { activityType, redDot } of exchangeStores.values()) {
      const run = player.activities.find({ ActivityType: activityType });
      // The guild's store is visible only with a guild shop. Its free goods need no red dot before.
      const isOpen = run && (activityType !== A.ACTIVITY_TYPE_UNIVERSAL_STORE_GUILD || guildShopLevel(player) > 0);
      // Free means an empty cost, which includes goods that need a video. One such item with
      // purchases left is enough for the dot.
      const hasGift =
        isOpen && shelfOf(run.ActivityID).some(goods => !goods.Cost.length && purchasesOf(player, run.ScheduleID, goods).left(goods.Limit));
      player.setRedDot(redDot, hasGift ? 1 : 0);
    }
  };
  // Daily limits start again with each new day, so free goods can come back and the dots have to
  // be worked out anew.
  handlers.onEachDay(light);

  handlers.on(pb.GetExchangeStoreInfoReq, (_, { player }) => ({
    ExchangeStoreInfos: [
      {
        StoreFirstType: pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_DAILY,
        RefreshTime: midnight(player.now, 1),
        ExchangeItems: purchaseCounts(player, DAILY, rows('DailyStore')),
      },
    ],
  }));
  handlers.on(pb.StoreExchangeReq, (request, { player }) =>
    exchangeGoods(player, DAILY, row('DailyStore', { ExchangeID: request.ExchangeID }), request),
  );

  handlers.on(pb.GetUniversalStoreInfoReq, ({ ActivityID }, { player }) => ({
    StoreItems: purchaseCounts(player, player.activities.get({ ActivityID }).ScheduleID, shelfOf(ActivityID)),
    RefreshTime: midnight(player.now, 1),
  }));
  handlers.on(pb.UniversalStoreExchangeReq, (request, { player }) => {
    const { ActivityID, ExchangeID } = request;
    // Both ids are needed to find the row, so an item can be bought only through the activity that
    // it belongs to.
    const goods = row('UniversalStore', { ActivityID, ExchangeID });
    const isOfGuild = goods.StoreSecondType === pb.BLACK_MARKET_SECOND_TYPE.BLACK_MARKET_SECOND_TYPE_GUILD;
    // The maximum makes a guild shop necessary even for goods with a GuildLevel of 0: a player
    // without one has level 0, which is below 1. Goods of other stores skip the guild check but
    // still wait for the server's day.
    ensure(player.server.day >= goods.SrvStartDays && (!isOfGuild || guildShopLevel(player) >= Math.max(1, goods.GuildLevel)));
    return exchangeGoods(player, player.activities.get({ ActivityID }).ScheduleID, goods, request);
  });
};
