/*
 * Checks the stores of the black market, daily, random and exchange, along with the tavern where
 * it buys in the same way. Tests open a store, buy through the confirmation window and compare the
 * balance and the remaining limit, often while the peer mutes a request, loses a reply or moves
 * its clock. The main concern is that a purchase counts exactly once and that the page agrees with
 * the server afterwards. Clock and rules that must hold from the login on are set in the hook that
 * runs before the client enters.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { endOf } from '#peer/calendar';
import { RandomStore } from '#peer/handlers/randomStore';
import { rows } from '#peer/tables';
import type { VideoEnd, VideoListener } from '#platform/hosts/sdkOperations';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { maxBuyCount } from '#shop/blackMarket/BlackMarketBuyConfirmView';
import { exchangeStores } from '#shop/exchange/exchangeStores';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { withoutGuild } from '../guild/seats';
import { type EnterOptions, endGame, type Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { installSdk } from '../social/play';
import { closeRewards, enterWithActivities, owned } from './play';

const { BLACK_MARKET_FIRST_TYPE: First, PROP_ID } = pb;
const gem = PROP_ID.PROP_ID_GEM;
const stock = 20_000;

afterEach(endGame);
// Stubbed globals would otherwise stay in place for the next test.
afterEach(() => void vi.unstubAllGlobals());

async function enterMarket(showType: pb.BLACK_MARKET_FIRST_TYPE, before?: EnterOptions['before']): Promise<Game> {
  const game = await enterWithActivities({ before });
  await game.open('BlackMarketView', { showType });
  // The limit is printed on the goods, so this waits until the shelf has been filled.
  await game.read('限购');
  await game.run(1);
  return game;
}

// A limit of 0 means none, so 100 at a price of 30 allows 3. Otherwise the smaller of money and
// remaining number counts: 2 left gives 2, 5 left gives 3. If the money doesn't cover even one, as
// 29 doesn't, the number left is offered instead of 0.
it.each([
  [{ limitNum: 0, leftBuyNum: 0, nowPrice: 30 }, 100, 3],
  [{ limitNum: 5, leftBuyNum: 2, nowPrice: 30 }, 100, 2],
  [{ limitNum: 5, leftBuyNum: 5, nowPrice: 30 }, 100, 3],
  [{ limitNum: 5, leftBuyNum: 4, nowPrice: 30 }, 29, 4],
])('of %o a player with %i can choose up to %i', (offer, money, most) => {
  expect(maxBuyCount(offer, money)).toBe(most);
});

it('the daily store sells up to the limit, once though the reply is lost, and again the next day', async () => {
  const game = await enterMarket(First.BLACK_MARKET_FIRST_TYPE_DAILY);
  await game.tap('招募券', 0);
  await game.tap('最多');
  expect(game.texts('priceNum')).toEqual(['150']);
  // The server sells but the client hears nothing and asks again. A second charge would show in
  // the balance, which must fall by 150 only.
  game.peer.controls.on(pb.StoreExchangeReq, { loseReply: true });
  await game.tap('btnBuy');
  await game.read('恭喜获得', 30);
  await closeRewards(game);
  expect([owned(game, gem), game.sees('已售罄')]).toEqual([stock - 150, true]);
  // Sold-out goods must not open the confirmation window.
  await game.tap('招募券', 0);
  expect(game.isOpen('BlackMarketBuyConfirmView')).toBe(false);

  game.peer.nextDay(20);
  await game.until(() => !game.sees('已售罄'));
  expect(await reopened(game)).toEqual([]);
});

it.each([
  ['the daily store', First.BLACK_MARKET_FIRST_TYPE_DAILY, pb.StoreExchangeReq, { loseReply: true }, 0.05],
  ['the random store', First.BLACK_MARKET_FIRST_TYPE_RANDOM, pb.RandomStoreExchangeReq, { mute: true }, 0.5],
])(
  'a purchase in %s counts once, also if the page is read anew before its second try is answered',
  async (_, type, request, rule, delay) => {
    const game = await enterMarket(type);
    game.peer.controls.on(request, rule);
    await game.tap('今日限购 3/3');
    // The random store asks for confirmation, whereas the daily store's gift is taken at once.
    if (game.isOpen('BlackMarketBuyConfirmView')) await game.tap('btnBuy');
    await game.run(3);
    // Reads the page anew between the failed first try and the answer to the second. If the fresh
    // count and the late answer were both applied, the limit would drop to 1/3.
    await game.finish(game.client.services.GameUIManager.askAgain());
    await game.read('恭喜获得', 5);
    // The delay differs by store and lets the late answer reach the page before the count is read.
    await game.run(delay);
    expect(game.sees('今日限购 2/3')).toBe(true);
  },
);

/**
 * Takes the store first and the hook later, so that the result has the same shape as recruiting
 * and both fit into one table.
 */
const buying = (type: pb.BLACK_MARKET_FIRST_TYPE, goods: string) => async (before: EnterOptions['before']) => {
  const game = await enterMarket(type, before);
  await game.tap(goods, 0);
  await game.tap('btnBuy');
  return game;
};
async function recruiting(before: EnterOptions['before']): Promise<Game> {
  const game = await enterWithActivities({ before });
  await game.open('PubMainView', null, null, 0);
  await game.tap('recruitBtn');
  return game;
}
it.each([
  ['the daily store', pb.StoreExchangeReq, buying(First.BLACK_MARKET_FIRST_TYPE_DAILY, '招募券')],
  ['an exchange store', pb.UniversalStoreExchangeReq, buying(First.BLACK_MARKET_FIRST_TYPE_PVP, '竞技场挑战券')],
  ['the random store', pb.RandomStoreExchangeReq, buying(First.BLACK_MARKET_FIRST_TYPE_RANDOM, '今日限购 3/3')],
  ['the tavern', pb.RecruitPubHeroReq, recruiting],
])('what %s never heard of is told as failed, also when a gift is found meanwhile', async (_, request, buy) => {
  // The rule is set before the client enters and covers nine requests, so all of its tries are
  // lost.
  const game = await buy((_player, { controls }) => controls.on(request, { mute: true }, 9));
  // The reward window of this gift must not pass for a success of the purchase; the message about
  // the network still has to follow.
  game.player.give({ PropID: PROP_ID.PROP_ID_PURPLE_DIAMOND, Value: 7 });
  await game.read('恭喜获得', 60);
  await game.read('网络不稳', 1);
});

it('a gift is free the first time, and then takes an advert', async () => {
  const game = await enterMarket(First.BLACK_MARKET_FIRST_TYPE_DAILY);
  const adverts = game.all('adNode').length;
  await game.tap('今日限购 3/3');
  await closeRewards(game);
  // The free gift is worth 20 gems. Its next one carries the mark of an advert, hence one more
  // than before.
  expect([owned(game, gem), game.all('adNode').length]).toEqual([stock + 20, adverts + 1]);
  expect(await reopened(game)).toEqual([]);
});

it('once the market was opened from its icon, adverts no longer light its badge, not even on the next day', async () => {
  const game = await enterWithActivities();
  const badge = () => game.client.services.RedDotModule.getRedDotCount(RedDotEnum.RED_DOT_TYPE_BLACK_MARKET_DAILY_ICON);
  await game.tap('黑市');
  // The free gift lights the badge. After it is taken only adverts remain, and these must leave
  // the count at 0.
  const takeGift = async () => {
    await game.until(badge);
    await game.tap('今日限购 3/3');
    await closeRewards(game);
    expect(badge()).toBe(0);
  };
  await takeGift();
  game.peer.nextDay(20);
  await game.until(() => game.sees('今日限购 3/3'));
  await takeGift();
});

it('an advert pays only when it was watched to its end, and the next one has to be waited for', async () => {
  const game = await enterMarket(First.BLACK_MARKET_FIRST_TYPE_DAILY);
  const videos: VideoEnd[] = [];
  // Reports a video as loaded at once and collects those shown, so the test decides when one ends
  // and whether it was watched through.
  installSdk({
    setRewardVideoListener: (listener: VideoListener) => listener.onLoad({}),
    showRewardVideo: (video: VideoEnd) => videos.push(video),
  });
  vi.spyOn(await import('#settings/runtime'), 'RUNTIME_PLATFORM', 'get').mockReturnValue(GAME_PLATFORM.NATIVE_ANDROID_GOOGLE_PLAY);
  // The platform has to be replaced before this call, since the manager picks up its surroundings
  // here.
  game.client.services.AdManager.initialize();
  await game.tap('今日限购 3/3');
  await closeRewards(game);

  await game.tap('今日限购 2/3');
  // Closed early, the advert pays nothing and the limit stays at 2/3.
  videos[0].onClose(false);
  await game.run(3);
  expect(owned(game, gem)).toBe(stock + 20);

  await game.tap('今日限购 2/3');
  // The second video was watched to its end and brings another 20, so 40 with the free gift.
  videos[1].onClose(true);
  await closeRewards(game);
  expect(owned(game, gem)).toBe(stock + 40);

  await game.tap('今日限购 1/3');
  // The tap came too soon after the last advert, so no third video may start.
  expect(videos).toHaveLength(2);
});

it('an exchange store takes its own currency, and locked goods do nothing', async () => {
  const game = await enterMarket(First.BLACK_MARKET_FIRST_TYPE_PVP);
  await game.tap('竞技场挑战券');
  // Raises the number to two, which is why the limit falls from 5 to 3.
  await game.tap('btnRight');
  await game.tap('btnBuy');
  await closeRewards(game);
  expect([game.sees('2840'), game.sees('本周限购 3/5')]).toEqual([true, true]);
  await game.tap('lockNode', 0);
  expect(game.isOpen('BlackMarketBuyConfirmView')).toBe(false);
  expect(await reopened(game)).toEqual([]);
});

it('an exchange store that is open when the week ends counts down to the next, and sells on', async () => {
  const game = await enterMarket(First.BLACK_MARKET_FIRST_TYPE_PVP, ({ now }, { controls }) => {
    // Moves the server's clock to 120 seconds before the end of the week. The offset is in
    // milliseconds, hence the factor of 1000.
    controls.clockOffset += (endOf('week', now) - now - 120) * 1000;
  });
  const buyTicket = async () => {
    await game.tap('竞技场挑战券');
    await game.tap('btnBuy');
    await closeRewards(game);
    await game.read('本周限购 4/5');
  };
  expect(game.sees('剩余00时0')).toBe(true);
  await buyTicket();
  // The wait of 150 is longer than the 120 seconds left, so the full limit must come back while
  // the page stays open.
  await game.read('本周限购 5/5', 150);
  expect(game.sees('剩余06天23时')).toBe(true);
  await buyTicket();
});

it('the random store changes its goods for a rising price, three times a round', async () => {
  const game = await enterMarket(First.BLACK_MARKET_FIRST_TYPE_RANDOM);
  await game.tap('免费');
  await closeRewards(game);
  expect(game.sees('已售罄')).toBe(true);
  for (let roll = 0; roll < 3; roll++) {
    await game.tap('换一批');
    await game.tap('确认');
    await game.run(1);
  }
  // The three changes cost 70 gems together. After the third the button is gone, and the fresh
  // goods show nothing as sold out.
  expect([owned(game, gem), game.sees('已售罄'), game.sees('换一批')]).toEqual([stock - 70, false, false]);
  expect(await reopened(game)).toEqual([]);
});

it('nothing is bought if the goods change while the player chooses their number', async () => {
  const game = await enterMarket(First.BLACK_MARKET_FIRST_TYPE_RANDOM);
  await game.close();
  // Brings the end of the round close while the market is closed, so that the page opened next
  // works with this new end.
  game.player.part(RandomStore).until = game.player.now + 8;
  await game.open('BlackMarketView', { showType: First.BLACK_MARKET_FIRST_TYPE_RANDOM });
  await game.run(1);
  await game.tap('今日限购 3/3');
  // The round ends behind the open window, so the purchase below refers to goods that are no
  // longer there.
  await game.run(12);
  await game.tap('btnBuy');
  await game.read('货物已经换了一批', 2);
  // Asks the server itself, as the message alone would not prove that nothing was sold.
  expect(game.player.part(RandomStore).grids.some(grid => grid.ExchangeTimes > 0)).toBe(false);
});

it('a short loss of the line while the player chooses their number changes nothing', async () => {
  const game = await enterMarket(First.BLACK_MARKET_FIRST_TYPE_RANDOM);
  await game.tap('今日限购 3/3');
  game.peer.dropAll();
  // Gives the client time to connect again. The goods are the same as before, so the choice made
  // in the window remains good.
  await game.run(5);
  await game.tap('btnBuy');
  await closeRewards(game);
  expect(game.sees('今日限购 2/3')).toBe(true);
});

it('the limited pool leads to its store, and back', async () => {
  const game = await enterWithActivities();
  await game.open('PubMainView');
  await game.read('本期英雄');
  await game.tap('entries/targetNode');
  await game.read('招募商店', 3);
  await game.run(1);
  await game.close();
  await game.tap('本期英雄');
});

it('every exchange store shows its shelf and sells for its currency', async () => {
  const tabs = rows('UniversalStoreTab').filter(({ SecondType }) => exchangeStores.has(SecondType));
  // The filter drops a store that has no row in the table, and the loop would then skip it
  // unnoticed. Equal counts rule that out.
  expect(tabs).toHaveLength(exchangeStores.size);
  const game = await enterWithActivities({ before: player => player.give(tabs.map(tab => ({ PropID: tab.ShopPropId, Value: stock }))) });
  const { ShopExchangeItemView } = await import('#shop/exchange/ShopExchangeItemView');
  for (const { FirstType, SecondType, ShopPropId } of tabs) {
    await game.open('BlackMarketView', { showType: FirstType, secondType: SecondType });
    await game.run(1);
    expect(game.sees('剩余'), `store ${SecondType}`).toBe(true);
    // Takes a card that shows a price and is not locked, since others could not be bought with the
    // currency given above.
    const card = game.shown(ShopExchangeItemView).find(({ priceLay, lockNode }) => priceLay.active && !lockNode.active)!;
    // Worked out before the purchase, because the card may change with it.
    const left = owned(game, ShopPropId) - Number(card.priceLabel.string);
    await game.tap(card);
    await game.tap('btnBuy');
    await game.run(1);
    // The balance is compared both as the client shows it and as the server holds it.
    expect([owned(game, ShopPropId), game.player.count(ShopPropId)], `store ${SecondType}`).toEqual([left, left]);
    // Reward windows may lie above the market, so windows are closed until it is gone. The bound
    // of six keeps a window that won't close from holding the test forever.
    for (let windows = 0; windows < 6 && game.isOpen('BlackMarketView'); windows++) {
      await game.run(2);
      await game.close();
    }
  }
});

it('a button whose stores are all closed has an empty page', async () => {
  const game = await enterWithActivities({ before: withoutGuild });
  // Without a guild the only button asked for has no open store. The window must still open, just
  // without goods.
  await game.open('BlackMarketView', { specifyShowFirstTypes: [First.BLACK_MARKET_FIRST_TYPE_GUILD] });
  await game.run(1);
  expect([game.isOpen('BlackMarketView'), game.sees('限购')]).toEqual([true, false]);
});
