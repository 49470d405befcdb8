/*
 * Plays the festivals through the client as a user would, from the carousel icon on the main
 * screen through the banners of an entrance to its pages and tabs. The tests set the stage on the
 * player's side by starting or ending single member activities, then let game time run until the
 * client has followed. What the screen shows is checked against what the player owns. The game is
 * ended after each test, so a test enters its own before it taps anything.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { boardKinds, festivals } from '#activities/collection/festivals';
import { buildings } from '#content/world';
import { Mailbox } from '#peer/rules/Mailbox';
import { pb } from '#protocol/pb';
import { COMMON_ACTIVITY_COLLECTION_TYPE as C } from '#ui/jump/COMMON_ACTIVITY_COLLECTION_TYPE';
import { dot } from '../offers/play';
import { endGame, Game } from '../play/Game';
import { closeRewards, enterWithActivities, owned } from '../shop/play';
import { tapUnit, visit } from '../world/tour';
import { banners, chooseTab, endActivities, tapInCarousel } from './play';

const { dragonBoat, energyForest, magicLottery, qiXi } = festivals;

afterEach(endGame);

it.each([
  ['dragonBoat', '龙舟', '龙舟'],
  ['energyForest', '森林', '森林'],
  ['magicLottery', '魔法扭蛋', '魔法'],
  ['crazyLottery', '狂欢', '狂欢'],
  ['luckyTurntable', '转盘', '幸运'],
  ['qiXi', '七夕', '七夕'],
] as const)('%s is reached from the main screen, and each banner and tab leads to a page that works', async (key, icon, name) => {
  const { ticket, score, dots } = festivals[key];
  const game = await enterWithActivities();
  await tapInCarousel(game, icon);

  await game.tap(`${name}签到`);
  await game.read('第7天');
  await game.close();

  await game.tap(`${name}七日`);
  await game.run(1);
  await game.tapBeside();
  // Read while the reward still waits, because after the claim below the dot could no longer prove
  // that it had been lit.
  expect(await dot(dots.holiday)).toBe(1);
  await game.tap('领取');
  await closeRewards(game);
  await game.close();
  expect(owned(game, score)).toBe(10);

  await game.tap(`${name}排行`);
  await game.tap('冲榜排名');
  await game.read('丰穗原');
  await game.tap(game.shown((await import('#ui/widgets/hub/HubButton')).HubButton)[0]);
  await game.run(1);
  await game.close();

  await game.tap(`${name}商店`);
  await game.read('今日限购 1/1');
  await game.close();

  await game.tap('lottery');
  await game.run(2);
  // This view opens by itself for some festivals. Without the check, close would hit whatever page
  // is open instead.
  if (game.isOpen('ActivityQiXiAutoLeaderView')) await game.close();
  await game.tap('福利');
  await game.read('10分');
  // Counts are compared with a reading taken just before each claim, so tickets that the player
  // already holds don't matter.
  const beforeTasks = owned(game, ticket);
  await chooseTab(game, 1);
  await game.tap('领取');
  await closeRewards(game);
  const tickets = owned(game, ticket);
  expect(tickets).toBeGreaterThan(beforeTasks);
  await chooseTab(game, 2);
  await game.tap('免费');
  await closeRewards(game);
  // The free pack adds exactly one ticket, and both counts must agree: with 12 tickets before, the
  // result is [13, 13].
  expect([owned(game, ticket), game.player.count(ticket)]).toEqual([tickets + 1, tickets + 1]);
  // Tasks and packs were claimed in tabs 1 and 2, which puts out their dots. Nothing was claimed
  // from the fund, so its dot stays lit.
  expect([await dot(dots.task), await dot(dots.pack), await dot(dots.fund)]).toEqual([0, 0, 1]);
});

it('a member that ends takes its banner along, and the last one the icon', async () => {
  const game = await enterWithActivities();
  // The four named members end one after another below, and `others` keeps the rest, which hold
  // the icon until the last step.
  const { sign, selfRank, serverRank, store, ...others } = energyForest.members;
  // Ends after 20 seconds, of which endActivities uses 6, so the banner can still be seen once
  // before the run of 20 carries the clock past the end.
  game.player.activities.end(sign, 20);
  await endActivities(game, selfRank);
  await tapInCarousel(game, '森林');
  expect(await banners(game)).toContain('森林签到');
  await game.run(20);
  expect(await banners(game)).not.toContain('森林签到');

  await game.tap('森林排行');
  await game.tap('冲榜排名');
  await game.read('丰穗原');
  // The first test taps this button on the same page. With selfRank over, the page still opens for
  // serverRank but has no button.
  expect(game.shown((await import('#ui/widgets/hub/HubButton')).HubButton)).toEqual([]);
  await game.close();
  await game.close();
  expect(game.sees('商店')).toBe(true);

  await endActivities(game, store, serverRank);
  await tapInCarousel(game, '森林');
  expect(await banners(game)).toContain('森林七日');
  await game.close();
  await endActivities(game, ...Object.values(others));
  // tapInCarousel gives up after 21 drags without finding the caption, and its error contains
  // these words.
  await expect(tapInCarousel(game, '森林')).rejects.toThrow('no page');
});

it("the forest's shop on the map leads to its entrance", async () => {
  const game = await enterWithActivities();
  await tapUnit(game, await visit(game, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, buildings.forestShop.id));
  await game.read('森林商店');
});

it('before its start a festival shows its preview, which unlocks by itself', async () => {
  const game = await enterWithActivities();
  // A later start of the store alone is enough to bring up the preview.
  game.player.activities.start(dragonBoat.members.store, { StartTime: game.player.now + 40 });
  await game.run(3);
  await tapInCarousel(game, '龙舟');
  expect([game.sees('距离开启'), game.sees('立即前往')]).toEqual([true, false]);
  // At most 37 of the 40 seconds are left after the run above, so a wait of 45 covers the start.
  await game.read('立即前往', 45);
  await game.tap('立即前往');
  await game.read('龙舟商店');
  expect(game.isOpen('ActivityDragonBoatPreviewView')).toBe(false);
});

it('a collection that is only announced pops up locked, and its icon stays shut', async () => {
  const game = await Game.enter({
    popups: true,
    // The activities must be changed before the client enters, because the popups under test
    // appear on entering.
    before(player) {
      const { members } = magicLottery;
      // Members of this festival become announced, with a preview that began 10 seconds ago and a
      // start in 600. Other activities end at once.
      for (const { ActivityType } of player.activities.running())
        if (Object.values(members).includes(ActivityType))
          player.activities.start(ActivityType, { PreviewTime: player.now - 10, StartTime: player.now + 600 });
        else player.activities.end(ActivityType, 0);
    },
  });
  await game.until(() => game.isOpen('NoticeInGameView'));
  await game.run(1);
  await game.close();
  await game.read('魔法之夜', 10);
  expect(game.sees('距离开启')).toBe(true);
  await game.close();
  await game.run(2);
  // The icon is still in the carousel, but a tap on it is answered with the message below.
  await tapInCarousel(game, '魔法扭蛋');
  await game.read('活动已下线');
});

it('a jump opens the page that it names, while that runs', async () => {
  const game = await enterWithActivities();
  const jump = () =>
    game.finish(game.client.services.CommonActivityCollectionEntranceModule.jump(C.COMMON_ACTIVITY_COLLECTION_TYPE_QIXI, 2));
  await jump();
  await game.read('限时礼包');
  await game.close();

  // Without packs and fund just the tasks remain. A jump to the packs now gives a message, while
  // the view opened without a page falls back to the middle tab.
  await endActivities(game, qiXi.members.pack, qiXi.members.fund);
  await jump();
  await game.read('当前没有正在进行的活动');
  const hub = await game.open('CommonActivityCollectionBussinessMainView', C.COMMON_ACTIVITY_COLLECTION_TYPE_QIXI);
  await game.read('每日任务');
  expect(hub.tabGroup.buttons.map(({ node }) => node.active)).toEqual([false, true, false]);
});

it('score counts on both boards, whose prizes come by mail when they end', async () => {
  const game = await enterWithActivities();
  const letters = () => game.player.part(Mailbox).mails.length;
  const before = letters();
  for (const { score, members } of [dragonBoat, qiXi]) {
    game.player.give([{ PropID: score, Value: 50_000 }]);
    await endActivities(game, ...boardKinds.map(kind => members[kind]));
  }
  // Two festivals with two boards each make four letters, from one gift of score per festival.
  await game.until(() => letters() === before + 4);
});

it('on the island a preview closes at once, and runs its callback', async () => {
  const game = await Game.enter({ as: 'new', tutorial: true });
  const onClose = vi.fn();
  await game.finish(
    game.client.services.GameViewCtrl.showCommonActivityCollectionPreviewView(C.COMMON_ACTIVITY_COLLECTION_TYPE_QIXI, onClose),
  );
  await game.run(1);
  // The callback has to run exactly once even though the preview doesn't stay open, or a caller
  // waiting for it would never go on.
  expect([game.isOpen('CommonActivityCollectionPreviewView'), onClose.mock.calls.length]).toEqual([false, 1]);
});
