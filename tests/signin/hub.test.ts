/*
 * Plays the hub of new-server activities as a player would, by tapping visible texts and node
 * names, and checks pages, badges, icons and rewards. A test enters a game, lets time pass with
 * run or until after its taps, and then compares texts, open views and isLit. Refusals are
 * scripted through game.peer.controls, which has to happen before the tap that sends the request.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { MenuPosEnum } from '#ui/lists/MenuPosEnum';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { endGame, type Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { enterWithActivities, owned } from '../shop/play';
import { claim, comeBack, dismissPrize, isLit } from './play';

const { ACTIVITY_TYPE: T, TASK_TYPE, PROP_ID, ERR_CODE } = pb;

afterEach(endGame);

/**
 * Needs the main screen in front. The board shows a prize tip by itself, so the helper waits for
 * it and taps it away; otherwise it would still be open at the caller's next tap.
 */
async function openBounties(game: Game): Promise<void> {
  await game.tap('新服活动');
  await game.run(1);
  await game.tap('完成七日悬赏，赢取寒霜女王');
  await dismissPrize(game);
}
/** Moves the foremost list on by a row or two. */
async function scrollOn(game: Game): Promise<void> {
  await game.drag('listView', 0, 200);
  await game.run(2);
}
/**
 * Takes the first text of the part and needs four numbers in it, in the order days, hours,
 * minutes, seconds. With 1, 2, 3 and 4 the result is ((24 + 2) * 60 + 3) * 60 + 4 = 93,784.
 */
const secondsLeft = (game: Game, part: string): number => {
  const [days, hours, minutes, seconds] = game.texts(part)[0].match(/\d+/g)!.map(Number);
  return ((days * 24 + hours) * 60 + minutes) * 60 + seconds;
};

it('one press claims a whole day, its points open a chest, and a task leads to its place', async () => {
  const game = await enterWithActivities();
  game.player.did(TASK_TYPE.TASK_TYPE_KILL_MONSTER, { amount: 40 });
  await openBounties(game);
  await game.tap('第3天');
  await game.read('尚未开启');

  // The refusal answers one request: the first press leaves the points at 0, and the same button
  // pressed again through claim succeeds.
  game.peer.controls.on(pb.NewServerTaskActRewardReq, { code: ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.tap('rewardBtn');
  await game.run(1);
  expect(game.texts('curProgressTxt')).toEqual(['0']);
  await claim(game, 'rewardBtn');
  expect([game.texts('curProgressTxt'), game.all('box')]).toEqual([['20'], []]);
  await game.tap('第1天');
  await claim(game, 'rewardBtn');
  expect([game.texts('curProgressTxt'), game.all('rewardBtn')]).toEqual([['50'], []]);
  expect(isLit(game, Dot.RED_DOT_TYPE_NEW_SERVER_ACTIVITY)).toBe(true);
  const gems = owned(game, PROP_ID.PROP_ID_GEM);
  await claim(game, 'box');
  expect([owned(game, PROP_ID.PROP_ID_GEM) - gems, isLit(game, Dot.RED_DOT_TYPE_ACTIVITY_NEWSERVER_TASK)]).toEqual([100, false]);

  await game.tap('前往');
  await game.run(1);
  expect({
    isBountyOpen: game.isOpen('BountyTaskView'),
    isHubOpen: game.isOpen('NewServerActivitesView'),
    hasWelfare: game.sees('福利'),
  }).toEqual({ isBountyOpen: false, isHubOpen: false, hasWelfare: true });
});

it('a row leads to its activity and back, and a race that was seen loses its badge', async () => {
  const game = await enterWithActivities();
  await game.open('NewServerActivitesView');
  await game.run(1);
  await game.tap('新手专享礼包，限时抢购');
  await game.read('只为初来乍到的冒险者准备');
  await game.close();
  await game.tap('月卡限时特惠，天天领钻石');
  await game.until(() => game.isOpen('WelfareCenterMainView'), 'the cards');
  await game.run(1);
  await game.close();
  await game.run(1);

  // The order must follow the list, since each pass scrolls on once and then taps its row. The
  // badge is read before the tap and again after the close, which must lead back to the hub.
  for (const [text, dot] of [
    ['率队击败首领，名扬全服', Dot.RED_DOT_TYPE_RANK_FIRST_KILL_BOSS_TAB],
    ['竞技场上冲榜，争夺第一', Dot.RED_DOT_TYPE_RANK_ARENA_SCORE_TAB],
    ['勇攀试炼之塔，登顶领赏', Dot.RED_DOT_TYPE_RANK_TOWER_TAB],
  ] as const) {
    await scrollOn(game);
    expect(isLit(game, dot), text).toBe(true);
    await game.tap(text);
    await game.until(() => game.isOpen('RushRankView'), text);
    await game.close();
    expect([isLit(game, dot), game.isOpen('NewServerActivitesView')], text).toEqual([false, true]);
  }

  await scrollOn(game);
  await game.tap('每日充值储蓄，好礼天天不断');
  await game.until(() => game.isOpen('ActivityCenterMainView'), 'the savings');
});

it('an activity of the hub that stands on the main screen has an icon that leads to it', async () => {
  const game = await enterWithActivities();
  const { ActivityFactory, MenuViewManager } = game.client.services;
  const menu = MenuViewManager.getMenuViewCtrlWithPageEnum()!.MenuView!;
  for (const [type, name, form] of [
    [T.ACTIVITY_TYPE_RANK_TOWER, '高塔榜', 'RushRankView'],
    [T.ACTIVITY_TYPE_DISCOUNT_MONTH_CARD, '特惠月卡', 'WelfareCenterMainView'],
  ] as const) {
    // The icon is put on the main screen by hand. Its tap must lead straight to the activity's
    // form, so closing the form may not uncover the hub.
    void menu.addMenuIconViewData(Object.assign(ActivityFactory.getActivityMenuItemData(type)!, { pos: MenuPosEnum.LEFT_BOTTOM }));
    await game.tap(name);
    await game.until(() => game.isOpen(form), name);
    await game.run(1);
    await game.close();
    await game.run(1);
    expect(game.isOpen('NewServerActivitesView')).toBe(false);
  }
});

it('a share and a video count for their tasks when the board is next opened', async () => {
  const game = await enterWithActivities();
  await openBounties(game);
  await scrollOn(game);
  await game.tap('观看');
  await game.read('视频奖励', 5);
  await game.run(1.5);
  await game.tapBeside();
  await game.run(1);
  await game.tap('第1天');
  await scrollOn(game);
  await game.tap('去分享');
  // The player comes back from the host's list of friends.
  game.client.PlatformUtility.onShareHandle();
  await game.run(10);
  await game.close();
  await game.tap('完成七日悬赏，赢取寒霜女王');
  await dismissPrize(game);
  const { Data } = (await import('#activities/signin/tasks/BountyTaskModule')).BountyTaskModule.Instance;
  // The two tasks may lie on either day, and other claimable tasks may stand beside them, so both
  // days are merged and the order is left free.
  expect([1, 2].flatMap(day => Data.claimableOn(day).map(task => task.TaskType))).toEqual(
    expect.arrayContaining([TASK_TYPE.TASK_TYPE_SHARE_TIMES, TASK_TYPE.TASK_TYPE_WATCH_TASK_AD]),
  );
  expect(await reopened(game)).toEqual([]);
});

it('the time left is right after ten minutes in the background', async () => {
  const game = await enterWithActivities();
  await openBounties(game);
  await game.run(1);
  const before = secondsLeft(game, 'page/timeTxt');
  game.client.application.hide();
  await vi.advanceTimersByTimeAsync(600_000);
  game.client.application.show();
  await game.run(3);
  // 600 seconds hidden and 3 shown make 603. A precision of -1 allows a difference below 5
  // seconds.
  expect(before - secondsLeft(game, 'page/timeTxt')).toBeCloseTo(603, -1);
  // The close adds about a second, hence 604. The remainder drops whole days, so a first row that
  // ends a day before the bounties gives 87,004 and still 604; a row ending later would give a
  // negative number, as % keeps the sign.
  await game.close();
  // All rows end at a midnight.
  expect((before - secondsLeft(game, 'listView/timeTxt')) % 86_400).toBeCloseTo(604, -1);
});

it('the hub leaves the menu with its last activity, and comes back with the next', async () => {
  const game = await enterWithActivities();
  const hub = game.client.services.NewServerActivitesModule;
  const carousel = async (): Promise<boolean> => {
    // Looks once a second, 40 times at most, and stops at the first sight of the name. A false
    // result costs the full 40 seconds.
    for (let second = 0; second < 40; second++, await game.run(1)) if (game.sees('新服活动')) return true;
    return false;
  };
  for (const { ActivityType } of hub.getData()) game.player.activities.end(ActivityType);
  await game.run(5);
  expect([hub.isEmpty, await carousel()]).toEqual([true, false]);
  game.player.activities.start(T.ACTIVITY_TYPE_NEW_SERVER_TASK);
  expect([await carousel(), hub.isEmpty]).toEqual([true, false]);
});

it("a friend who comes by the player's link earns a reward; any other link is ignored", { timeout: patience(2) }, async () => {
  let game = await enterWithActivities();
  expect(isLit(game, Dot.RED_DOT_TYPE_ACTIVITY_INVITE_MENU_ICON)).toBe(true);
  const { CorvelSDK } = await import('#platform/hosts/CorvelSDK');
  const share = vi.spyOn(CorvelSDK, 'shareAppMessage').mockImplementation(() => {});
  await game.open('InviteRewardsBoardView');
  await game.tap('去邀请');
  const link = new URLSearchParams(share.mock.calls[0][0].query).get('ShareRoleID')!;
  expect(link).toBe(game.player.roleID);

  const { peer } = game;
  // Bob comes twice by the same link, and Eve by one that merely begins with the right id. The
  // friends enter on the first player's peer, and the board's 1/2 shows that one of the three
  // visits counted.
  for (const [id, ShareRoleID] of [
    ['Bob', link],
    ['Bob', link],
    ['Eve', `${link}' OR 1`],
  ]) {
    await enterWithActivities({
      id,
      peer,
      prepare: ({ PlatformUtility }) => void vi.spyOn(PlatformUtility, 'getLaunchOptionsSync').mockReturnValue({ query: { ShareRoleID } }),
    });
  }
  game = await comeBack(game, 0);
  await game.open('InviteRewardsBoardView');
  await game.read('1/2');
  expect(isLit(game, Dot.RED_DOT_TYPE_ACTIVITY_INVITE)).toBe(true);
  await claim(game, 'rewardBtn');
  expect([game.all('completeNode').length, isLit(game, Dot.RED_DOT_TYPE_ACTIVITY_INVITE)]).toEqual([1, false]);

  const { formatRemainingTime } = await import('#activities/signin/invite/InviteRewardsBoardView');
  // Minutes are rounded up and carried: 90 seconds give 2 minutes, and 3590 give 60, shown as 1
  // hour. 120 days are held at 99 days with no hours or minutes. The slice drops the five
  // characters before the days.
  expect([90, 3590, 120 * 86_400].map(seconds => formatRemainingTime(seconds).slice(5))).toEqual([
    '00天00时02分',
    '00天01时00分',
    '99天00时00分',
  ]);
  await game.close();
  game.peer.controls.on(pb.GetInviteActInfoReq, { code: ERR_CODE.ERR_CODE_NOT_ALLOWED });
  void game.client.services.GameViewCtrl.showInviteRewardsBoardView();
  await game.run(2);
  expect(game.isOpen('InviteRewardsBoardView')).toBe(false);
});
