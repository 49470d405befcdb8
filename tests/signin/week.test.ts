/*
 * Takes one new player through eight days, claiming what the sign-ins and the two boards offer at
 * each login, and then looks at what remains after the activities end. The badges are checked lit
 * on entry and dark after the claims, and at both points the client is compared with the peer. The
 * loop hands its game on through comeBack, which keeps the same peer and storage.
 */
import { afterEach, expect, it } from 'vitest';
import { tasks } from '#content/world';
import { skipTo } from '#peer/handlers/tasks';
import { RedDots } from '#peer/rules/RedDots';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { endGame, type Game } from '../play/Game';
import { enterWithActivities, owned } from '../shop/play';
import { choosePage, claim, comeBack, emptyBoard, isLit } from './play';

const { ACTIVITY_TYPE: T, PROP_ID } = pb;
const serverDots = [
  Dot.RED_DOT_TYPE_SIGN_REWARD_ACT_COIN,
  Dot.RED_DOT_TYPE_SIGN_REWARD_ACT_HERO,
  Dot.RED_DOT_TYPE_ACTIVITY_NEWSERVER_TASK,
  Dot.RED_DOT_TYPE_ACTIVITY_DRAGON_BOAT_HAPPY_DAY,
];
const allDots = [...serverDots, Dot.RED_DOT_TYPE_NOVICE_SIGN, Dot.RED_DOT_TYPE_DAILY_SIGN_TAB];

afterEach(endGame);

/**
 * A badge must be lit exactly when the peer's map holds its key, whatever the value: a count that
 * falls to zero has to be removed from the map.
 */
function expectInStep(game: Game): void {
  for (const dot of serverDots) expect(isLit(game, dot), `badge ${dot}`).toBe(game.player.part(RedDots).counts.has(dot));
  for (const id of [PROP_ID.PROP_ID_COIN, PROP_ID.PROP_ID_GEM]) expect(owned(game, id)).toBe(game.player.count(id));
}

it('eight days with one missed: each sign-in and both boards give each reward once', { timeout: patience(3) }, async () => {
  let game = await enterWithActivities({
    as: 'new',
    before(player) {
      skipTo(player, tasks.beatStoneKing);
      player.activities.start(T.ACTIVITY_TYPE_HOLIDAY_TASK);
    },
  });
  // Nine days, in seconds, so the holiday board lasts through the eight days played.
  game.player.activities.end(T.ACTIVITY_TYPE_HOLIDAY_TASK, 9 * 86_400);
  for (let logins = 1; logins <= 7; logins++) {
    // Login 4 comes two days after login 3, so the seven logins fall on days 1, 2, 3, 5, 6, 7 and
    // 8.
    if (logins > 1) game = await comeBack(game, logins === 4 ? 2 : 1, { as: 'new' });
    expect(allDots.filter(dot => !isLit(game, dot))).toEqual([]);
    expectInStep(game);

    await game.tap('签到');
    await game.read('登录送英雄');
    // One day to claim and the earlier ones marked: at login 4, one and three. The missed day
    // costs no reward, since the page counts logins.
    expect([game.all('spineNode').length, game.all('statusNode').length]).toEqual([1, logins - 1]);
    await claim(game, `第${logins}天`);
    await game.close();

    await game.open('WelfareCenterMainView', T.ACTIVITY_TYPE_DAILY_SIGN);
    await game.read('第1天');
    await claim(game, 'signBtn');
    expect(game.client.services.DailySignModule.Data.getCurrentShowSignItemData()?.day).toBe(logins);
    await game.close();

    await game.open('ActivityCenterMainView');
    for (const type of [T.ACTIVITY_TYPE_SIGN_HERO, T.ACTIVITY_TYPE_SIGN_COIN]) {
      await choosePage(game, type);
      const coins = game.player.count(PROP_ID.PROP_ID_COIN);
      await claim(game, 'signNode');
      expect(game.sees('明日再来')).toBe(true);
      // The coins are read from the peer before and after this claim; login 4 must bring 3000.
      if (type === T.ACTIVITY_TYPE_SIGN_COIN)
        expect(game.player.count(PROP_ID.PROP_ID_COIN) - coins).toBe([1000, 1500, 2000, 3000, 4000, 5000, 6000][logins - 1]);
    }
    await choosePage(game, T.ACTIVITY_TYPE_HOLIDAY_TASK);
    await emptyBoard(game);
    await game.close();

    await game.open('BountyTaskView');
    await emptyBoard(game);
    await game.close();
    expect(
      allDots.filter(dot => isLit(game, dot)),
      `login ${logins}`,
    ).toEqual([]);
    expectInStep(game);
  }
  // The newcomers' sign-in has given all it had.
  expect(game.all('签到')).toEqual([]);
  game = await comeBack(game, 3, { as: 'new' });
  const inHub = () => game.client.services.NewServerActivitesModule.getData().map(info => info.ActivityType);
  expect(game.all('签到').length).toBe(0);
  // The savings outlast the bounties, and keep the hub.
  expect(inHub()).toEqual([T.ACTIVITY_TYPE_DAILY_SAVING]);
  game = await comeBack(game, 30, { as: 'new' });
  expect([inHub(), game.all('新服活动').length]).toEqual([[], 0]);
});
