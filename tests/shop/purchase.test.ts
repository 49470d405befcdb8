/*
 * Drives purchases through the running client, from the tap on a price to the gems the player
 * owns, against a peer that plays the server and can mute requests, lose replies or delay them. A
 * test enters the game, sets balances and rules on the peer, taps through the windows, and then
 * compares what the player sees and owns with the starting stock. Rules and spies have to be in
 * place before the step they affect. The mishaps and the payments are tables that each feed one
 * shared body, so their rows hold only what differs.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { createOrder, markPaid, setPaymentClosed } from '#peer/rules/purchases';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { setStock } from '../lotteries/play';
import { endGame, type Game } from '../play/Game';
import { closeRewards, enterWithActivities, owned, payCash } from './play';

const { PROP_ID_GEM: gem, PROP_ID_PURPLE_DIAMOND: purple } = pb.PROP_ID;
const voucher = 99;
/**
 * The gems a player holds on entering. The checks add or subtract from it, so it has to match what
 * the peer gives a new player.
 */
const stock = 20_000;

afterEach(endGame);

async function openGems(game: Game): Promise<Game> {
  await game.open('ShopView', pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM);
  await game.read('6 元');
  return game;
}
/** Collects what the client posts to the services around the game. */
function posts(game: Game): () => Record<string, unknown>[] {
  // The spy lets the calls through and only records them, so it must be set before the purchase
  // whose reports are wanted. The returned function filters and decodes anew on each call and
  // therefore includes posts made since the last one.
  const http = vi.spyOn(game.peer, 'http');
  return () =>
    http.mock.calls.filter(([, path]) => path.includes('/order/')).map(([, , body]) => JSON.parse(new TextDecoder().decode(body)));
}

it('gems are bought and delivered, the bonus goes, the rank rises, and its gift can be had', async () => {
  const game = await enterWithActivities();
  await game.tap('商店');
  await game.close();
  await openGems(game);
  const reports = posts(game);
  expect(game.sees('+300')).toBe(true);
  await game.tap('30 元');
  expect(game.sees('不会扣除任何真实费用')).toBe(true);
  await payCash(game);
  // One purchase leaves three reports in this order: two with status 0, first for purple gems and
  // then for the platform's payment, and one with status 1 once the money is paid.
  expect(reports().map(({ buy_status, pay_platform, product_price }) => [buy_status, pay_platform, product_price])).toEqual([
    [0, '游戏紫钻', 30],
    [0, '平台充值', 30],
    [1, '平台充值', 30],
  ]);
  await game.run(1.5);
  await game.tapBeside();
  await game.read('已激活 VIP 2 特权', 5);
  await game.run(1);
  await game.tapBeside();
  // The price of 30 gives 300 gems and, this first time, 300 more as a bonus, hence 600. The label
  // of the bonus must be gone afterwards.
  expect([owned(game, gem), game.sees('+300')]).toEqual([stock + 600, false]);

  await game.close();
  await game.open('ShopView', pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_VIP);
  // The same 30 also counts as 300 points towards the next VIP rank, ten for each unit of the
  // price.
  await game.read('300/1000');
  await game.tap('rightBtn');
  await game.tap('buyBtn');
  await game.read('达到 VIP 3 后可以购买', 1);
  await game.tap('leftBtn');
  await game.tap('buyBtn');
  await game.tap('确认');
  await closeRewards(game);
  // The gift of the rank reached costs 188 gems, taken from the 600 just bought.
  expect([owned(game, gem), game.sees('已购买')]).toEqual([stock + 600 - 188, true]);
});

it.each([
  ['at home purple gems', undefined, '使用紫钻', purple, 60],
  ['overseas vouchers', GAME_PLATFORM.NATIVE_ANDROID_GOOGLE_PLAY, '使用代金券', voucher, 600],
])('%s pay in place of money, unless the player closes the window or prefers money', async (_, platform, ok, money, price) => {
  const game = await enterWithActivities();
  // The balance is exactly one price, so the single replacement payment empties it, and a charge
  // by either of the other two attempts would leave too little for it.
  await setStock(game, money, price);
  if (platform) vi.spyOn(await import('#settings/runtime'), 'isOverseas').mockReturnValue(true);
  const { ShopPayData } = await import('#shop/purchase/ShopPayData');
  const buy = () => game.client.services.PayModule.onReplacePay(ShopPayData.of(1001));

  // The promise is kept rather than awaited, since it settles only after the taps that follow. The
  // three attempts are answered one after the other and their results compared together.
  const dismissed = buy();
  await game.run(1);
  await game.tapBeside();
  const cash = buy();
  await game.tap('直接支付');
  await game.tap('取消');
  const paid = buy();
  await game.tap(`btnOK/${ok}`);
  expect(await game.finish(Promise.all([dismissed, cash, paid]))).toEqual(['dismissed', 'ordered', 'delivered']);
  // Only the third attempt delivers: 60 gems and a first bonus of 60 make 120.
  expect([owned(game, gem), owned(game, money)]).toEqual([stock + 120, 0]);

  await closeRewards(game);
  // With one unit too few the choice of payment is skipped: the purchase goes straight to an
  // order, and cancelling that gives 'ordered', not 'dismissed'.
  await setStock(game, money, price - 1);
  const short = buy();
  await game.tap('取消');
  expect(await game.finish(short)).toBe('ordered');
});

it.each([
  ['that never reached the server is told as failed', { mute: true }, true],
  ['whose reply is lost is told by its goods alone', { loseReply: true }, false],
])('a purchase with purple gems %s, also when a gift is found meanwhile', async (_, rule, isTold) => {
  const game = await enterWithActivities();
  await setStock(game, purple, 60);
  const { ShopPayData } = await import('#shop/purchase/ShopPayData');
  // Nine uses of the rule cover the client's repeated tries. A muted request leaves the 60 purple
  // gems alone, while with a lost reply the server has already taken them.
  game.peer.controls.on(pb.VoucherPurchaseReq, rule, 9);
  const paid = game.client.services.PayModule.onReplacePay(ShopPayData.of(1001));
  await game.tap('btnOK/使用紫钻');
  // This gift opens a reward window of its own while the purchase is pending. It must not be taken
  // for the purchase's goods, so the result is still 'failed'.
  game.player.give({ PropID: gem, Value: 7 });
  await game.read('恭喜获得', 40);
  expect(await game.finish(paid)).toBe('failed');
  // The message about the network appears only if nothing was charged. Where the reply was lost,
  // the purple gems are spent and the player is not told of a failure.
  expect([game.sees('网络不稳'), owned(game, purple)]).toEqual([isTold, isTold ? 60 : 0]);
});

const order = (game: Game) => game.tap('6 元');
const pay = (game: Game) => game.tap('模拟支付');

it('a price tells a player without a QuickSDK account that nothing was paid', async () => {
  const game = await openGems(await enterWithActivities());
  // The account is removed after the login, so that only the purchase runs into its absence.
  (await import('#launch/quickSdk/QuickData')).quickAccount.current = undefined;
  await order(game);
  await game.read('支付未完成，请稍后再试');
});

/** What happens to an order, and the gems that the player gets: at once, and in all after the next login. */
const mishaps: [string, (game: Game) => Promise<unknown>, now: number, later: number][] = [
  ['cancelled', game => order(game).then(() => game.tap('取消')), 0, 0],
  [
    'the reply to the order is lost',
    game => {
      // The order reaches the server but the client never learns of it, and as nothing was paid,
      // no gems may come now or later.
      game.peer.controls.on(pb.CreatePurchaseOrderReq, { loseReply: true });
      return order(game);
    },
    0,
    0,
  ],
  [
    'the push is lost, or the client is gone by then',
    async game => {
      await order(game);
      // Swallows just one push. The order is paid but the client doesn't hear of it, so the 120
      // gems arrive with the next login.
      vi.spyOn(game.player, 'push').mockImplementationOnce(() => {});
      await pay(game);
    },
    0,
    120,
  ],
  [
    'the push comes twice',
    async game => {
      await order(game);
      await pay(game);
      // Repeats the push for the player's first order, whose ID is made of the role ID and the
      // number 1. A second delivery would show as 240 instead of 120.
      game.peer.push(pb.BroadcastOrderDelivery, { OrderID: `${game.player.roleID}-1` });
    },
    120,
    120,
  ],
  [
    'the reply with the goods is lost four times',
    async game => {
      // The server hands out the goods at the first request, so the tries after it must not add to
      // them. The long run below leaves time for all four losses and the try that succeeds.
      game.peer.controls.on(pb.DeliverPurchaseOrderReq, { loseReply: true }, 4);
      await order(game);
      await pay(game);
      await game.run(30);
    },
    120,
    120,
  ],
  [
    'two orders at once',
    async game => {
      const { ShopPayData } = await import('#shop/purchase/ShopPayData');
      const reports = posts(game);
      // Neither order is awaited, so both are open when the payments begin.
      for (const id of [1001, 1002]) void game.client.services.PayModule.onImmediatelyPay(ShopPayData.of(id));
      // Both deliveries are held back long enough to overlap, and the run of 4 outlasts them.
      game.peer.controls.on(pb.DeliverPurchaseOrderReq, { delay: 3000 }, 2);
      await pay(game);
      await pay(game);
      await game.run(4);
      // Keeps only the reports with a status other than 0, so each product must be reported as
      // paid once and in the order of payment. The gems are 120 for 1001 and 600 for 1002,
      // together 720.
      expect(reports().flatMap(({ buy_status, product_id }) => (buy_status ? [product_id] : []))).toEqual(['1001', '1002']);
    },
    720,
    720,
  ],
  [
    'a view throws at the delivery',
    async game => {
      game.expectFault(/planted/);
      // A listener that throws in the middle of the announcement must not cost the player his
      // gems.
      game.client.EventManager.Instance.on(game.client.EventEnum.DELIVERY_COMPLETE, () => {
        throw new Error('planted');
      });
      await order(game);
      await pay(game);
    },
    120,
    120,
  ],
  [
    'purchases are switched off',
    async game => {
      setPaymentClosed(game.player);
      await game.run(0.1);
      await order(game);
      expect([game.sees('模拟支付'), game.sees('该功能暂未开放')]).toEqual([false, true]);
      // Purchases are opened again because the shared body orders once more after the mishap. The
      // short runs let the client hear of each change.
      setPaymentClosed(game.player, false);
      await game.run(0.1);
    },
    0,
    0,
  ],
];

it.each(mishaps)('%s: what was paid arrives once, and the button lives', async (_, happen, now, later) => {
  const game = await openGems(await enterWithActivities());
  await happen(game);
  await game.run(6);
  expect(owned(game, gem) - stock).toBe(now);
  // Reward windows exist only if goods have come, and they would cover the shop for the next tap.
  if (now) await closeRewards(game);
  // A second order shows that the mishap left the price button working. It is cancelled, so the
  // balance stays comparable.
  await order(game);
  await game.tap('取消');

  // A new client on the same peer stands for the next login, which is when paid orders not yet
  // delivered are made good. Client and server must agree on the sum.
  const next = await enterWithActivities({ peer: game.peer });
  expect([owned(next, gem) - stock, next.player.count(gem) - stock]).toEqual([later, later]);
});

/** The events of a payment in their order, and the results that the seller's callback gets: in a browser, and in an app. */
const payments: [string, page: boolean[], app: boolean[]][] = [
  ['yes', [], [true]],
  ['yes goods', [true], [true]],
  ['goods yes', [true], [true]],
  ['no', [false], [false]],
  ['no goods', [false], [false]],
  ['goods no', [true], [true]],
  ['yes no goods', [false], [true]],
];

it.each([
  ["a seller's callback waits for the goods", false],
  ["in an app a seller's callback trusts the store", true],
])('%s; only the first result counts, and a callback that throws keeps the delivery from nobody', async (_, isApp) => {
  const game = await enterWithActivities();
  game.expectFault(/planted/);
  vi.spyOn(await import('#launch/quickSdk/quickSdkStart'), 'isQuickSdkInApp').mockReturnValue(isApp);
  const { ShopPayData } = await import('#shop/purchase/ShopPayData');
  const { PayModule } = game.client.services;
  // No payment window opens. The test takes the order ID and the store's answer callback from this
  // call and plays the events itself.
  const store = vi.spyOn(PayModule, 'quickpay').mockReturnValue();
  const announced = vi.fn();
  game.client.EventManager.Instance.on(game.client.EventEnum.DELIVERY_COMPLETE, announced);
  for (const [order, ...expected] of payments) {
    const heard: boolean[] = [];
    const gems: number = owned(game, gem);
    announced.mockClear();
    const callback = (ok: boolean): void => {
      heard.push(ok);
      // Throws in the browser case only, where success is reported with the goods, so that the
      // throw falls into the delivery.
      if (ok && !isApp) throw new Error('planted');
    };
    await game.finish(PayModule.onImmediatelyPay(ShopPayData.of(1001), undefined, callback));
    const [orderID, , answer] = store.mock.lastCall!;
    for (const event of order.split(' ')) {
      // 'goods' marks the order paid on the server, the other words are the store's answer. For
      // 'yes no goods' the browser ignores the yes, hears false at the no and keeps it when the
      // goods come, while the app hears true at once.
      if (event === 'goods') markPaid(game.player, orderID);
      else answer(event === 'yes');
      // Lets an event take full effect before the next, otherwise the order within a row would
      // mean nothing.
      await game.run(1);
    }
    const hasGoods = order.includes('goods');
    // Gems and announcement depend only on whether the row contains goods, not on what the
    // callback heard. The row's name is included so that a mismatch names its case.
    expect([order, heard, owned(game, gem) > gems, announced.mock.calls.length]).toEqual([
      order,
      expected[Number(isApp)],
      hasGoods,
      Number(hasGoods),
    ]);
  }
});

it("a delivery is announced though the seller's callback throws", async () => {
  const game = await enterWithActivities();
  game.expectFault(/planted/);
  const { ShopPayData } = await import('#shop/purchase/ShopPayData');
  const heard = vi.fn();
  game.client.EventManager.Instance.on(game.client.EventEnum.DELIVERY_COMPLETE, heard);
  void game.client.services.PayModule.onImmediatelyPay(ShopPayData.of(1001), undefined, () => {
    throw new Error('planted');
  });
  await pay(game);
  await game.run(1);
  expect(heard).toHaveBeenCalledOnce();
});

it('a paid order without a reply doesn’t hold back the next', async () => {
  const game = await enterWithActivities({
    before(player) {
      // Mutes the pushes, since each would make the client fetch its order.
      vi.spyOn(player, 'push').mockReturnValue();
      // Both orders are created and paid before the client logs in, so it finds them waiting.
      for (const id of [1001, 1002]) markPaid(player, createOrder(player, id));
      // The rules are used up in order: the first delivery request is muted, the second passes,
      // and those after it are muted again. Only the second order can arrive, which gives 600 gems
      // and not 720.
      for (const rule of [{ mute: true }, {}]) player.server.peer.controls.on(pb.DeliverPurchaseOrderReq, rule);
      player.server.peer.controls.on(pb.DeliverPurchaseOrderReq, { mute: true }, 99);
    },
  });
  await game.read('恭喜获得', 10);
  expect(owned(game, gem)).toBe(stock + 600);
});

it('the key of the order reports is posted, and in no log', async () => {
  vi.stubEnv('VITE_ORDER_REPORT_KEY', 'k3y0f16l3tt3rs00');
  const game = await openGems(await enterWithActivities());
  // The key is needed only while the game starts, so the environment is restored before the
  // purchase.
  vi.unstubAllEnvs();
  const { Logger } = await import('#framework/log/Logger');
  // Spying on the prototype covers the loggers that already exist as well as later ones.
  const logs = (['info', 'warn', 'error'] as const).map(level => vi.spyOn(Logger.prototype, level));
  const reports = posts(game);
  await order(game);
  await payCash(game);
  expect(reports()[0].api_key).toBe('k3y0f16l3tt3rs00');
  // Looks for the beginning of the key only, so that a shortened key in a log is found too.
  expect(
    logs
      .flatMap(log => log.mock.calls.flat())
      .map(value => JSON.stringify(value))
      .join(),
  ).not.toContain('k3y0f16');
});

it('a price is worth whole points of VIP experience, in every region', async () => {
  await enterWithActivities();
  const { Instance: vip } = (await import('#social/vip/VipModule')).VipModule;
  // At home a price is multiplied by ten and cut to a whole number: 0.57 gives 5.7 and so 5.
  expect([6, 0.57, 648].map(price => vip.getVipExpWithPrice(price))).toEqual([60, 5, 6480]);
  vi.spyOn(await import('#settings/runtime'), 'isOverseas').mockReturnValue(true);
  // Overseas the price is divided by ten and 9.9 becomes 10, as 49.9 becomes 50.
  expect([99, 100, 499].map(price => vip.getVipExpWithPrice(price))).toEqual([10, 10, 50]);
});

it('overseas, open pages show prices that the store names late, but not in place of another text', async () => {
  const game = await enterWithActivities();
  vi.spyOn(await import('#settings/runtime'), 'isOverseas').mockReturnValue(true);
  const store = vi.spyOn((await import('#platform/hosts/CorvelSDK')).CorvelSDK, 'getProductInfo');
  // The store refuses at first, and over the run of 2 the client must not ask again.
  store.mockImplementation((_, { fail }) => void setTimeout(() => fail?.(-1, 'no prices'), 100));
  await game.open('PiggyBankView');
  await game.run(2);
  expect(store).toHaveBeenCalledOnce();

  let namePrices = (): void => {};
  store.mockImplementation(({ itemIds }, { success }) => {
    // Keeps the store's answer back until the test calls it. A price of 6800 becomes $68.
    namePrices = () => success?.(itemIds.map(price => ({ price, formattedPrice: `$${Number(price) / 100}`, currency: 'USD' })));
  });
  await game.tap('buyBtn');
  await game.tap('btnOK/使用代金券');
  await closeRewards(game);
  await game.open('FundPayView', pb.ACTIVITY_TYPE.ACTIVITY_TYPE_FUND_REFINE);
  expect(game.texts('FundPayView')).toContain('0');
  // The pages' own requests are still on their way when the labels are read.
  game.peer.controls.latency = 500;
  namePrices();
  await game.run(0.2);
  // The fund's price replaces its placeholder, but the piggy bank, already paid with vouchers,
  // must keep its label for collecting the reward.
  expect([game.texts('FundPayView').includes('$68'), game.texts('PiggyBankView').includes('领取奖励')]).toEqual([true, true]);
});

it('the choice between vouchers and cash is answered once, also by its cross', async () => {
  const game = await enterWithActivities();
  const heard: string[] = [];
  const [useVoucher, buy, cancel] = ['useVoucher', 'buy', 'cancel'].map(answer => () => void heard.push(answer));
  // The undefined entry stands for closing the window without a choice, which has to count as
  // cancel.
  for (const button of ['useVoucherBtn', 'buyBtn', undefined]) {
    await game.open('VoucherPurchaseView', useVoucher, buy, cancel);
    await (button ? game.tap(button) : game.close());
    // Waits until the window is gone, so that the next round opens a new one and a late second
    // answer would still land in the list.
    await game.until(() => !game.isOpen('VoucherPurchaseView'));
  }
  expect(heard).toEqual(['useVoucher', 'buy', 'cancel']);
});
