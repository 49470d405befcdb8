/*
 * Checks the ranking races and boards, from the badge in the hub to the order of rows in a list.
 * Most tests set values or schedules on the peer's player and read the result from the open
 * window. The placing of a player's own row is tested directly on the list's data, without a
 * window. The last test registers small board modules of its own before it opens the window that
 * they share.
 */
import { afterEach, expect, it } from 'vitest';
import { setRankValue } from '#peer/rules/activityBoards';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { endGame } from '../play/Game';
import { isLit } from '../signin/play';
import { enterWithActivities } from './play';

const { USER_RANK_TYPE: R, ACTIVITY_TYPE: A } = pb;
const boss = R.USER_RANK_TYPE_BOSS_FIRST_KILL;

afterEach(endGame);

it('the hub leads to a race, whose badge goes out once it is seen, and the leader sees the first prize', async () => {
  const game = await enterWithActivities();
  // A value this high puts the player in first place, which the prize of 2000 in his own row
  // confirms below.
  setRankValue(game.player, boss, 9_000_000);
  expect(isLit(game, RedDotEnum.RED_DOT_TYPE_RANK_FIRST_KILL_BOSS_TAB)).toBe(true);
  await game.tap('新服活动');
  await game.run(1);
  await game.tap('率队击败首领，名扬全服');
  await game.run(2);
  // Having seen the page is enough to put the badge out; nothing is claimed here.
  expect([game.texts('selfRewardRankItem').includes('2000'), isLit(game, RedDotEnum.RED_DOT_TYPE_RANK_FIRST_KILL_BOSS_TAB)]).toEqual([
    true,
    false,
  ]);
  await game.tap('冲榜排名');
  expect(game.texts('selfScoreRankItem')).toContain(game.client.services.PlayerModule.Data.Name);
});

it.each([R.USER_RANK_TYPE_ARENA, R.USER_RANK_TYPE_INFTOWER])('race %i lists the values of its standing board', async type => {
  const game = await enterWithActivities();
  await game.open('RushRankView', type);
  await game.run(1);
  await game.tap('冲榜排名');
  // Counts texts made of digits and a unit, points for the arena or floors for the tower, so at
  // least four rows must carry real values.
  expect(game.texts('scoreRankListView').filter(text => /^\d+[分层]$/.test(text)).length).toBeGreaterThan(3);
});

it('the countdown goes on to the settlement', async () => {
  const game = await enterWithActivities();
  const { now } = game.player;
  // The two times mark three phases: a countdown up to 10, the settlement from 10 to 20, and the
  // end after that. The longer waits of 12 span one phase each.
  game.player.activities.start(A.ACTIVITY_TYPE_RANK_FIRST_KILL_BOSS, { EndTime: now + 10, CloseTime: now + 20 });
  await game.run(2);
  await game.open('RushRankView', boss);
  await game.read('剩余', 3);
  await game.read('结算中', 12);
  await game.read('活动已结束', 12);
});

it("a player's new value moves him to his place in an older list", async () => {
  await enterWithActivities();
  const { BaseRushRankData } = await import('#activities/ranks/BaseRushRankData');
  const entry = (id: number, RankValue: number, Rank: number) =>
    new pb.ActivityRankEntry({ BriefUserInfo: { UID: String(id), RoleID: String(id) }, RankValue, Rank, RankIndex: Rank });
  // Builds a list from the player's own entry, always number 9, and the entries the server listed,
  // ranked by their position. The result reads as rank:player, as in '1:1 2:9'.
  const place = (value: number, listed: [id: number, value: number][]) => {
    const data = new BaseRushRankData();
    data.initData(
      entry(9, value, 0),
      listed.map(([id, reached], i) => entry(id, reached, i + 1)),
    );
    return data.rankDataList.map(row => `${row.rankIndex}:${row.getRoleID()}`).join(' ');
  };
  // A player without a value gets no row.
  expect(place(0, [[1, 30]])).toBe('1:1');
  // With equal values the player comes after the one already listed, and those below move down a
  // rank.
  expect(
    place(30, [
      [1, 30],
      [2, 20],
    ]),
  ).toBe('1:1 2:9 3:2');
  // The list still holds the player's old value of 10. That row must be replaced, not doubled, and
  // the new 40 goes to the top.
  expect(
    place(40, [
      [1, 30],
      [9, 10],
    ]),
  ).toBe('1:9 2:1');
  expect(place(5, [])).toBe('1:9');
});

it('the boards of an event share a window, which opens on the last', async () => {
  const game = await enterWithActivities();
  const { BaseActivityRankModule } = await import('#activities/core/ranks/BaseActivityRankModule');
  const rankTypes = [R.USER_RANK_TYPE_HAVOC_TEMPLE, R.USER_RANK_TYPE_DRAGON_BOAT_SERVER];
  for (const type of rankTypes) {
    // The class is made inside the loop, so each rank type has a module and an instance of its
    // own.
    class Board extends BaseActivityRankModule<Board>() {
      getRankType = (): pb.USER_RANK_TYPE => type;
      override getTabIconPath = (): string => `System/BottomIcon/Icon/Activity/${A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_TOTAL}`;
    }
    // Passes the login by hand, because these modules did not exist when the game logged in.
    Board.Instance.onLoginSuccess(new pb.UserGameInfo());
  }
  await game.open('ActivityRankMainView', { rankTypes });
  await game.run(2);
  // The server's name belongs to the second rank type, so seeing it without a tap shows that the
  // window opened on the last board.
  expect(game.sees('晨曦大陆11服')).toBe(true);
  await game.tap('clickBtn', 0);
  await game.run(1);
  await game.tap('冲榜排名');
  // On the first board the name is gone and the values are stages.
  expect([game.sees('晨曦大陆11服'), game.texts('scoreRankListView').some(text => /^第\d+关$/.test(text))]).toEqual([false, true]);
});
