/*
 * Drives each kind of paid offer through the client and compares what it shows with what the peer
 * has recorded. A table tells how to reach an offer, what to press and in which order its purchase
 * steps are noted; the first test takes each entry through failed purchases up to a paid one. The
 * other two ask whether the client's records are already right when replies were lost or orders
 * came from an earlier session, by fetching the data again and looking for changes.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { createOrder, markPaid, Payments } from '#peer/rules/purchases';
import { rows } from '#peer/tables';
import { pb } from '#protocol/pb';
import { expectSameStock } from '../funds/play';
import { openShop } from '../offers/play';
import { endGame, type Game } from '../play/Game';
import { leaveAll, reopened } from '../play/reopened';
import { differences, recordsOf } from '../replies/records';
import { closeRewards, enterWithActivities } from '../shop/play';

const { ACTIVITY_TYPE: T, STORE_FIRST_TYPE: Tab, ACT_MANUAL_TRIGGER_EVENT: On } = pb;

afterEach(endGame);

/**
 * Here the click and the order are reported before `reqBuyGem` is called; in `after` the call
 * comes first. Sellers with `silent` report nothing but the successful payment.
 */
const before = ['click', 'order', 'store', 'paid'];
const after = ['store', 'click', 'order', 'paid'];
const silent = ['store', 'paid'];

/**
 * A string is tapped as it stands; a function gets the game and does whatever a single tap can't.
 */
type Step = string | ((game: Game) => Promise<unknown>);
const shop = (tab: pb.STORE_FIRST_TYPE) => (game: Game) => openShop(game, tab);
const welfare = (type: pb.ACTIVITY_TYPE) => (game: Game) => game.open('WelfareCenterMainView', type);
/**
 * The limited pack has no entry to tap on this way: the event itself brings it up, and the run
 * afterwards gives its window time to appear.
 */
async function defeat(game: Game): Promise<void> {
  const { ActivityModule } = game.client.services;
  await game.finish(ActivityModule.triggerActivity(T.ACTIVITY_TYPE_LIMIT_PACKAGE, On.ACT_MANUAL_BOOS_TEAM_KILL_ALL));
  await game.run(3);
}
/**
 * Stages are taken in order and the first one is free, so it has to be claimed before there is
 * anything to pay for. The window then slides on, and `buyNode` 0 belongs to stage 2, which costs
 * money.
 */
async function takeFreeStage(game: Game): Promise<void> {
  await game.open('MultiPackageView');
  await game.tap('buyNode', 0);
  await closeRewards(game);
  await game.run(1);
}

/**
 * One row of the table below. Each way has to work from a state where all windows have been left,
 * because the test with purple gems walks the rows one after another in a single game.
 */
interface Seller {
  /**
   * The name of the enum member, not its number: it serves as the test's title, and `T[type]`
   * gives the number.
   */
  type: keyof typeof T;
  way: Step[];
  /**
   * Spread into `game.tap`: a node's name, a path such as `monthlyCard/payBtn` or the price shown,
   * then which one of several.
   */
  button: [name: string, nth?: number];
  /**
   * The last entry must be `paid`, since the test cuts it off to get what is expected before the
   * payment.
   */
  reports: string[];
  /** Opens the pop-up with the price again, if each press closes it. */
  again?: string;
}
const sellers: Seller[] = [
  {
    type: 'ACTIVITY_TYPE_FUND_REFINE',
    way: [game => game.open('FundView', T.ACTIVITY_TYPE_FUND_REFINE), '解锁基金'],
    button: ['payBtn'],
    again: '解锁基金',
    reports: after,
  },
  { type: 'ACTIVITY_TYPE_STARTER_PACK', way: [game => game.open('FirstPayView')], button: ['buyBtn'], reports: after },
  { type: 'ACTIVITY_TYPE_GROUP_GIFT_PACK', way: [game => game.open('GroupBuyPackView')], button: ['6 元'], reports: silent },
  {
    type: 'ACTIVITY_TYPE_ADVENTURE_TREASURE',
    way: [welfare(T.ACTIVITY_TYPE_ADVENTURE_TREASURE), '解锁高级宝藏'],
    button: ['payBtn'],
    again: '解锁高级宝藏',
    reports: after,
  },
  {
    type: 'ACTIVITY_TYPE_CUSTOM_GIFT_PACK',
    way: [shop(Tab.STORE_FIRST_TYPE_CUSTOM_SELECT), game => game.tap('slot', 3), '精炼石', '木材', '确定'],
    button: ['30 元'],
    reports: after,
  },
  {
    type: 'ACTIVITY_TYPE_HERO_SUPPLY',
    way: [welfare(T.ACTIVITY_TYPE_HERO_SUPPLY), '第1天'],
    button: ['payBtn'],
    again: '第1天',
    reports: before,
  },
  { type: 'ACTIVITY_TYPE_DAILY_PICKS_PACK', way: [shop(Tab.STORE_FIRST_TYPE_DAILY_PICK)], button: ['6 元'], reports: after },
  { type: 'ACTIVITY_TYPE_HOT_SALE', way: [shop(Tab.STORE_FIRST_TYPE_HOT_SALE)], button: ['12 元'], reports: before },
  { type: 'ACTIVITY_TYPE_NEWER_PACK', way: [shop(Tab.STORE_FIRST_TYPE_NEWBIE_GIFT)], button: ['30 元'], reports: before },
  { type: 'ACTIVITY_TYPE_DAILY_PROMOTION_PACK', way: [shop(Tab.STORE_FIRST_TYPE_SPECIAL_OFFER_GIFT)], button: ['12 元'], reports: after },
  { type: 'ACTIVITY_TYPE_PURPLE_DIAMOND_PACK', way: [shop(Tab.STORE_FIRST_TYPE_PURPLE_DIAMOND)], button: ['6 元'], reports: before },
  { type: 'ACTIVITY_TYPE_LIMIT_PACKAGE', way: [defeat], button: ['buyBtn'], reports: after },
  { type: 'ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK', way: [takeFreeStage], button: ['buyNode', 0], reports: after },
  { type: 'ACTIVITY_TYPE_MONTH_CARD', way: [welfare(T.ACTIVITY_TYPE_MONTH_CARD)], button: ['monthlyCard/payBtn'], reports: silent },
  { type: 'ACTIVITY_TYPE_PERMANENT_CARD', way: [welfare(T.ACTIVITY_TYPE_PERMANENT_CARD)], button: ['buyBtn'], reports: after },
  { type: 'ACTIVITY_TYPE_PIGGY_BANK', way: [game => game.open('PiggyBankView')], button: ['buyBtn'], reports: after },
];

/** Records the steps of a purchase, each with its seller and its goods. */
async function overhear() {
  const { Instance: analytics } = (await import('#platform/analytics/AnalyticsService')).AnalyticsService;
  const { Instance: pay } = (await import('#shop/purchase/PayModule')).PayModule;
  const heard: { step: string; type?: number; id: number }[] = [];
  // `type` and `id` come from the analytics call itself; `void` drops the length that `push`
  // returns.
  const note = (step: string) => (type: number, id: number) => void heard.push({ step, type, id });
  vi.spyOn(analytics, 'onClickBuyActivityPayReport').mockImplementation(note('click'));
  vi.spyOn(analytics, 'onCreateOrderActivityPayReport').mockImplementation(note('order'));
  vi.spyOn(analytics, 'onActivityPaySuccessReport').mockImplementation(note('paid'));
  // Bound before the spy takes its place. Calling `pay.reqBuyGem` from inside the spy would lead
  // back into the spy without end.
  const order = pay.reqBuyGem.bind(pay);
  vi.spyOn(pay, 'reqBuyGem').mockImplementation((product, id, ...rest) => {
    // Noted before the real call runs, so reports made inside that call come after `store`. No
    // type is known here, hence the optional field.
    heard.push({ step: 'store', id });
    return order(product, id, ...rest);
  });
  return heard;
}

it.each(sellers)(
  '$type sells after a refusal, a lost reply, a silent store and a cancelled payment, and reports in its order',
  async seller => {
    const game = await enterWithActivities();
    for (const step of seller.way) await (typeof step === 'string' ? game.tap(step) : step(game));
    const heard = await overhear();
    const { PaymentDouble } = game.client.services;
    let presses = 0;
    const press = async (): Promise<void> => {
      // The way has already opened the pop-up for the first press, where `presses++` gives 0.
      // Later presses open it again, unless the text '立即可领' is on the screen.
      if (presses++ && seller.again && !game.sees('立即可领')) await game.tap(seller.again);
      // Emptied in place, because the spies hold this very array. All later expectations therefore
      // concern the latest press alone.
      heard.length = 0;
      await game.tap(...seller.button);
      // A purchase that failed before must neither block the button nor add a second request to
      // this one.
      expect(heard.filter(({ step }) => step === 'store')).toHaveLength(1);
    };

    game.peer.controls.on(pb.CreatePurchaseOrderReq, { code: pb.ERR_CODE.ERR_CODE_FEATURE_LOCKED });
    await press();
    game.peer.controls.on(pb.CreatePurchaseOrderReq, { loseReply: true });
    // Two calls of `pay` do nothing at all; from the third on the spy falls back to the real
    // method, whose window offers the buttons '取消' and '模拟支付' tapped below.
    vi.spyOn(PaymentDouble, 'pay')
      .mockImplementationOnce(() => {})
      .mockImplementationOnce(() => {});
    await press();
    await game.run(20);
    // No extra time is run between this press and the next, so a store that stays silent must not
    // keep the button shut.
    await press();
    await press();
    await game.tap('取消');
    await game.run(5);
    // A cancelled payment shows all steps but the last: for `after` that is store, click, order,
    // and for `silent` just store.
    expect(heard.map(({ step }) => step)).toEqual(seller.reports.slice(0, -1));
    await press();
    await game.tap('模拟支付');
    await game.run(5);

    expect(heard.map(({ step }) => step)).toEqual(seller.reports);
    // `store` entries carry no type and vanish in `flatMap`; the remaining reports must all name
    // this seller's type.
    expect(new Set(heard.flatMap(({ type }) => type ?? []))).toEqual(new Set([T[seller.type]]));
    const delivered = [...game.player.part(Payments).orders.values()].filter(({ state }) => state === 'delivered');
    // The steps must agree on one purchase, and it must be delivered once. A second delivered
    // order, or a step with another id, makes the lists differ.
    expect(delivered.map(({ PurchaseID }) => PurchaseID)).toEqual([...new Set(heard.map(({ id }) => id))]);
    expectSameStock(game);
    await closeRewards(game);
    // The window of a limited pack closes with the purchase.
    if (seller.type !== 'ACTIVITY_TYPE_LIMIT_PACKAGE') expect(await reopened(game)).toEqual([]);
  },
);

/** Client records about the past, which may differ from the server's. */
const history = /endTimeList|formerGroups/;

/** Lists the client's records that change when these sellers fetch their data again. */
async function unknownTo(game: Game, asked = sellers): Promise<string[]> {
  // An empty result means that the client knew everything already. The snapshot has to be taken
  // before `readAnew`, which may replace the records; types without a module are passed over by
  // `?.`, and `Promise.resolve` gives `finish` a promise even then.
  const { activityModuleOf } = await import('#activities/core/activityModules');
  const before = await recordsOf(game);
  for (const { type } of asked) await game.finish(Promise.resolve(activityModuleOf(T[type])?.readAnew()));
  return [...differences(before, await recordsOf(game)).values()].filter(one => !history.test(one));
}

it('a purchase with purple gems whose replies were lost is known when its page is left', async () => {
  const gems = { PropID: pb.PROP_ID.PROP_ID_PURPLE_DIAMOND, Value: 100_000 };
  const game = await enterWithActivities({ before: player => void player.give(gems) });
  for (const seller of sellers.filter(({ type }) => type !== 'ACTIVITY_TYPE_PURPLE_DIAMOND_PACK')) {
    for (const step of seller.way) await (typeof step === 'string' ? game.tap(step) : step(game));
    // Set after the way and right before the purchase, so that the three lost replies are those of
    // this seller.
    game.peer.controls.on(pb.VoucherPurchaseReq, { loseReply: true }, 3);
    await game.tap(...seller.button);
    await game.tap('使用紫钻');
    // The page is left while the purchase is still unanswered. The gain has to appear without it.
    await leaveAll(game);
    await game.until(() => game.sees('恭喜获得'));
    await closeRewards(game);
    // The type stands in both lists only to name the seller when the comparison fails.
    expect([seller.type, ...(await unknownTo(game, [seller]))]).toEqual([seller.type]);
  }
});

it('sellers know the orders of an earlier session, however many of them the next login delivers', async () => {
  const game = await enterWithActivities({
    before(player) {
      const { ACTIVITY_TYPE_LIMIT_PACKAGE: ActivityType } = T;
      // This pack starts with an event, so it is triggered before the loop tries to order its
      // goods.
      player.activities.trigger(new pb.TriggerActivityReq({ ActivityType, TriggerEvent: On.ACT_MANUAL_BOOS_TEAM_KILL_ALL }));
      for (const { PurchaseID } of rows('PurchaseList'))
        try {
          // The `try` encloses a single purchase, so one that can't be ordered doesn't end the
          // loop. The paid orders wait for the login.
          markPaid(player, createOrder(player, PurchaseID));
        } catch {
          // Not all goods are on sale today.
        }
    },
  });
  // Deliveries get time to arrive first; otherwise the fresh data could differ merely because they
  // were still on their way.
  await game.run(30);
  expect(await unknownTo(game)).toEqual([]);
});
