/*
 * Tests the business pages of festivals and modes, with their funds, tasks and packs, from the
 * peer's bookings to the rows, dots and stocks that the client shows. The tests enter with running
 * activities, open a hub at a tab, and buy or claim as a player would. Then they compare both
 * sides with `expectSameStock`, or log in again with `comeBack`, which yields a new game. Replies
 * are delayed, lost or refused to show that goods are given once and that a page isn't fetched
 * without need.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { festivals } from '#activities/collection/festivals';
import { modeEvents } from '#activities/themed/modes/modeEvents';
import { goods } from '#content/items/items';
import type { VideoEnd, VideoListener } from '#platform/hosts/sdkOperations';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { buy as buyFund, dueRewards, expectSameStock } from '../funds/play';
import { buy, dot, shelf } from '../offers/play';
import { endGame, type Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { closeRewards, enterWithActivities, owned } from '../shop/play';
import { comeBack } from '../signin/play';
import { installSdk, requestsTo } from '../social/play';
import { chooseTab, endActivities, taskRows } from './play';

const { dragonBoat, energyForest, magicLottery } = festivals;
const { TASK_TYPE: T, PROP_ID } = pb;

afterEach(endGame);

const descriptions = async (game: Game) => (await taskRows(game)).map(row => row.showDesc.string);
/**
 * Builds on a fresh reading of the rows at each call, since a claim changes which tasks are
 * listed.
 */
const rowOf = async (game: Game, text: string) => (await taskRows(game)).find(row => row.showDesc.string.includes(text))!;

describe('packs', () => {
  it('are taken for free, for gems and for money, and the daily ones come back at midnight', async () => {
    const game = await enterWithActivities();
    const { ticket, dots } = energyForest;
    await game.open('ActivityEnergyForestBussinessMainView', 2);
    await game.read('免费礼包');
    await buy(game, '免费');
    await buy(game, '100');
    await buy(game, '6 元');
    // The packs that are used up no longer stand at the front; the next one for gems and the next
    // for money do.
    expect((await shelf(game)).slice(0, 2)).toEqual(['钻石礼包 今日限购 49/50 100', '超值礼包 今日限购 3/3 30 元']);
    expect([owned(game, ticket), owned(game, PROP_ID.PROP_ID_GEM), await dot(dots.pack)]).toEqual([54, 19_960, 0]);
    expectSameStock(game);
    expect(await reopened(game)).toEqual([]);

    await game.close();
    // The new day begins only after the page has been opened again, so the countdown ends before
    // the player's eyes.
    game.peer.nextDay(40);
    await game.run(15);
    await game.open('ActivityEnergyForestBussinessMainView', 2);
    const { ActivityEnergyForestPackModule } = await import('#activities/collection/members/packModules');
    // Spied on after the opening, so that the page's own first fetch isn't counted.
    const fetches = vi.spyOn(ActivityEnergyForestPackModule.Instance, 'requestCounts');
    await game.run(40);
    expect((await shelf(game)).slice(0, 2)).toEqual(['免费礼包 今日限购 1/1 免费', '钻石礼包 今日限购 50/50 100']);
    // One fetch for all packs at the end of their countdown, and one when the server has the new day.
    expect(fetches).toHaveBeenCalledTimes(2);
    expect(await dot(dots.pack)).toBe(1);
  });

  // The last number is how many tickets the presses may bring in all.
  it.each([
    ['a slow answer', { delay: 3000 }, 1],
    ['a refusal', { code: pb.ERR_CODE.ERR_CODE_LIMIT_REACHED }, 0],
  ])('are given at most once for two presses and %s', async (_, rule, taken) => {
    const game = await enterWithActivities();
    await game.open('CommonActivityCollectionBussinessMainView', 1, 2);
    await game.read('钻石礼包');
    // The rule is spread last, yet a refusal has no delay of its own and keeps the three seconds.
    // So the second press comes before the answer in both cases.
    game.peer.controls.on(pb.GetMultiPackFreeRewardReq, { delay: 3000, ...rule });
    await game.tap('100');
    await game.run(1);
    await game.tap('100');
    // Closed while the answer is still on its way, which must not lose or double the goods.
    await game.close();
    await game.run(5);
    expect(game.player.count(magicLottery.ticket)).toBe(50 + taken);
    expectSameStock(game);
  });

  it.each([
    ['100', pb.GetMultiPackFreeRewardReq, '钻石礼包 今日限购 49/50 100'],
    ['30 元', pb.DeliverPurchaseOrderReq, '超值礼包 今日限购 2/3 30 元'],
  ])('count once when the page is refreshed before the late reply to a press on %s', async (price, request, expected) => {
    const game = await enterWithActivities();
    await game.open('ActivityEnergyForestBussinessMainView', 2);
    await game.read('免费礼包');
    game.peer.controls.on(request, { loseReply: true });
    await game.tap(price);
    // Only the price in money leads through the simulated payment.
    if (price.endsWith('元')) await game.tap('模拟支付');
    await game.run(1);
    // The refreshed page already shows 49 of 50. If the late reply took off one more, the shelf
    // would show 48.
    await game.finish(game.client.services.GameUIManager.askAgain());
    await game.read('恭喜获得', 10);
    await game.run(1);
    expect(await shelf(game)).toContain(expected);
  });

  it('whose reply is lost are given once, and the next login shows them', async () => {
    let game = await enterWithActivities();
    await game.open('CommonActivityCollectionBussinessMainView', 1, 2);
    await game.read('钻石礼包');
    game.peer.controls.on(pb.GetMultiPackFreeRewardReq, { loseReply: true });
    await game.tap('100');
    await game.run(30);
    await game.close();
    // The old game is given up for a new login; the goods have to come from the peer's stock: 50
    // tickets and the one bought.
    game = await comeBack(game, 0);
    expect(owned(game, magicLottery.ticket)).toBe(51);
    expectSameStock(game);
  });

  it('of a run that has ended are refused, and the next run has its own', async () => {
    const game = await enterWithActivities();
    await game.open('ActivityDragonBoatBussinessMainView', 2);
    await game.read('免费礼包');
    await buy(game, '免费');
    // Ends the run while its page is still open, so that the button can be pressed on an outdated
    // offer.
    await endActivities(game, dragonBoat.members.pack);
    const asked = requestsTo(game);
    await game.tap('100');
    await game.read('活动已结束');
    // The client refuses by itself, without asking the peer.
    expect(asked).not.toContain('GetMultiPackFreeRewardReq');
    await game.close();

    game.player.activities.start(dragonBoat.members.pack);
    await game.run(3);
    await game.open('ActivityDragonBoatBussinessMainView', 2);
    // The free pack was taken in the run before; that it is offered again shows that the new run
    // counts from the start.
    await game.read('免费');
  });
});

describe('tasks', () => {
  it('are all paid by one claim, and lead to where they are done', async () => {
    const game = await enterWithActivities();
    // The deeds are reported to the peer before the page is opened, so the first fetch already
    // contains them.
    game.player.did(T.TASK_TYPE_KILL_MONSTER, { amount: 100 });
    game.player.did(T.TASK_TYPE_PURCHASE_AMOUNT, { amount: 98 });
    await game.open('ActivityDragonBoatBussinessMainView', 1);
    // Amounts are counted in hundredths, so 98 is shown as 0.98.
    await game.read('0.98/6');
    expect((await descriptions(game)).slice(0, 3)).toEqual(['累计登录1天', '击败100只怪物', '参加3次龙舟抽奖']);
    expect(await dot(dragonBoat.dots.icon)).toBeGreaterThan(await dot(dragonBoat.dots.task));

    // One claim takes all finished tasks, so the task dot goes to 0 at once and the finished row
    // leaves the list.
    await game.tap('领取');
    await closeRewards(game);
    expect([owned(game, dragonBoat.ticket), await dot(dragonBoat.dots.task)]).toEqual([52, 0]);
    expect(await descriptions(game)).not.toContain('击败100只怪物');
    expect(await reopened(game)).toEqual([]);

    // The task of paying leads to the packs within the same hub; the one of drawing, tried next,
    // closes the hub.
    await game.tap((await rowOf(game, '充值')).jumpBtn);
    await game.read('限时礼包');
    await chooseTab(game, 1);
    await game.tap((await rowOf(game, '龙舟抽奖')).jumpBtn);
    await game.until(() => !game.isOpen('ActivityDragonBoatBussinessMainView'));
  });
});

describe('a hub', () => {
  it('asks for each page once, also for one that was left early, and again only after a failure', async () => {
    const game = await enterWithActivities();
    const asked = requestsTo(game);
    // The page of tasks is left before its answer is there, and the packs fail at first. On the
    // second round the tasks must be shown without a new request, while the packs are asked for
    // again.
    game.peer.controls.on(pb.GetThreeKingdomsTaskInfoReq, { delay: 2000 });
    game.peer.controls.on(pb.GetThreeKingdomsPackInfoReq, { code: pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM });
    await game.open('ThreeKingDomsActivityMainView', 0);
    await chooseTab(game, 1);
    await chooseTab(game, 2);
    await game.run(3);
    expect([await shelf(game), await taskRows(game)]).toEqual([[], []]);
    for (const tab of [0, 1, 2, 1] as const) await chooseTab(game, tab);
    expect(await descriptions(game)).toContain('完成1次三国战场');
    await chooseTab(game, 2);
    expect(await shelf(game)).toContain('视频礼包 限购：1/1 看视频');
    // `GetThreeKingdoms` has 16 letters, so the next four name the page. Fund and tasks appear
    // once, the packs twice: the failure and the repeat.
    expect(asked.filter(name => /^GetThreeKingdoms(Fund|Task|Pack)/.test(name)).map(name => name.slice(16, 20))).toEqual([
      'Fund',
      'Task',
      'Pack',
      'Pack',
    ]);
  });

  it('reports each tap on a tab, and the first view of each page, with its number for the analysts', async () => {
    const game = await enterWithActivities();
    const analytics = (await import('#platform/analytics/AnalyticsService')).AnalyticsService.Instance;
    const clicks = vi.spyOn(analytics, 'onClickActivityReport');
    const shows = vi.spyOn(analytics, 'onShowActivityReport');
    // The three numbers are those sent for taps on tabs, for the view of the fund and for the view
    // of the packs. They are the same within three hubs but differ in the temple's.
    for (const [hub, { members }, ofTabs, ofFund, ofPacks] of [
      ['ActivityDragonBoatBussinessMainView', dragonBoat, 45, 45, 45],
      ['ActivityEnergyForestBussinessMainView', energyForest, 49, 49, 49],
      ['HavocTempleActivityMainView', modeEvents.havocTemple, 24, 25, 27],
      ['ThreeKingDomsActivityMainView', modeEvents.threeKingdoms, 33, 33, 33],
    ] as const) {
      // The spies live through all four hubs, so the calls of the one before have to be forgotten.
      for (const spy of [clicks, shows]) spy.mockClear();
      await game.open(hub, 0);
      for (const tab of [2, 0] as const) await chooseTab(game, tab);
      // Opening the hub at a tab counts as a tap too, hence three. The fund is seen twice but its
      // view is reported once.
      expect(clicks.mock.calls).toEqual([members.fund, members.pack, members.fund].map(type => [type, ofTabs, 0]));
      expect(shows.mock.calls).toEqual([
        [members.fund, ofFund, 0, 1],
        [members.pack, ofPacks, 0, 1],
      ]);
      await game.close();
    }
  });

  it("shows a festival's fund with its score, and sells it", async () => {
    const game = await enterWithActivities({ before: player => void player.give([{ PropID: magicLottery.score, Value: 60 }]) });
    await game.open('CommonActivityCollectionBussinessMainView', 1);
    await game.read('60');
    await game.tap((await dueRewards(game))[0].item.clickBtn);
    await closeRewards(game);
    // One tap has claimed all that was due on the free track; the purchase then makes rewards of
    // the paid track due.
    expect(await dueRewards(game)).toEqual([]);
    await game.tap('解锁基金');
    await buyFund(game);
    expect([game.sees('解锁基金'), (await dueRewards(game)).length > 0]).toEqual([false, true]);
    expect(await reopened(game)).toEqual([]);
  });
});

// Both modes share the same rules, so each test runs once for either, with its own goods, deed and
// request.
describe.each([
  [
    'HavocTempleActivityMainView',
    modeEvents.havocTemple,
    goods.templeSeal,
    T.TASK_TYPE_CHALLENGE_HAVOC_TEMPLE,
    pb.GetHavocTempleFundActivityInfoReq,
  ],
  [
    'ThreeKingDomsActivityMainView',
    modeEvents.threeKingdoms,
    goods.warMerit,
    T.TASK_TYPE_COMPLETE_THREE_KINGDOMS,
    pb.GetThreeKingdomsFundActivityInfoReq,
  ],
] as const)('%s', (hub, mode, experience, deed, InfoReq) => {
  it('tasks raise the fund, whose paid track opens with the purchase and stays open', async () => {
    let game = await enterWithActivities();
    // One deed finishes a task, whose 40 points of experience later light the fund's dot again.
    game.player.did(deed);
    await game.open(hub, 0);
    await game.read('解锁基金');
    await game.tap((await dueRewards(game))[0].item.clickBtn);
    await closeRewards(game);
    expect(await dot(mode.dots.fund)).toBe(0);

    await chooseTab(game, 1);
    await game.tap('领取');
    await closeRewards(game);
    expect([owned(game, experience.id), await dot(mode.dots.fund)]).toEqual([40, 1]);
    await chooseTab(game, 0);
    // Without the purchase one reward is due; with it the rewards of the paid track join, which
    // makes five.
    expect(await dueRewards(game)).toHaveLength(1);
    await game.tap('解锁基金');
    await buyFund(game);
    expect([game.sees('解锁基金'), (await dueRewards(game)).length]).toEqual([false, 5]);

    await game.close();
    // The next opening gets an error instead of the fund's state. The page has to keep what it
    // knew, still with five rewards due.
    game.peer.controls.on(InfoReq, { code: pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM });
    await game.open(hub, 0);
    await game.run(1);
    expect(await dueRewards(game)).toHaveLength(5);

    // A new login starts without the client's memory, so the open paid track has to come from the
    // peer.
    game = await comeBack(game, 0);
    await game.open(hub, 0);
    await game.run(1);
    await game.tap((await dueRewards(game))[0].item.clickBtn);
    await closeRewards(game);
    expect([game.sees('解锁基金'), await dueRewards(game)]).toEqual([false, []]);
    expectSameStock(game);
  });

  it('a video pays only when it was watched to its end; a task of the mode leads back to it', async () => {
    const game = await enterWithActivities();
    const videos: VideoEnd[] = [];
    installSdk({
      setRewardVideoListener: (listener: VideoListener) => listener.onLoad({}),
      showRewardVideo: (video: VideoEnd) => videos.push(video),
    });
    vi.spyOn(await import('#settings/runtime'), 'RUNTIME_PLATFORM', 'get').mockReturnValue(GAME_PLATFORM.NATIVE_ANDROID_GOOGLE_PLAY);
    // Started only once the SDK and the platform are in place, as it is to find both.
    game.client.services.AdManager.initialize();
    await game.open(hub, 2);
    await game.read('看视频');
    const asked = requestsTo(game);
    // `at` is also the number of requests expected so far: 0 after the video broken off, 1 after
    // the one watched to its end.
    for (const [at, isWatched] of [false, true].entries()) {
      await game.tap('看视频');
      videos[at].onClose(isWatched);
      await game.run(3);
      expect(asked.filter(name => name.endsWith('PackFreeRewardReq'))).toHaveLength(at);
    }
    await closeRewards(game);
    expectSameStock(game);

    await chooseTab(game, 1);
    await game.tap((await taskRows(game))[1].jumpBtn);
    await game.until(() => !game.isOpen(hub));
  });
});
