/*
 * Plays the task board through the client's windows and compares what they show with the board's
 * data and the player's stock. Tests open the board, some with the deeds of `busyDay` already
 * done, claim by tapping, and clear the reward window with `takeRewards` before they go on. Others
 * cover refused and lost requests, the change of day, the way to a task's place, and the guild's
 * paid re-rolls.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { achievements, dailyGoals, guildGoals, weeklyGoals } from '#content/tasks/boards';
import { story } from '#content/tasks/story';
import { maps as worldMaps } from '#content/world';
import type { Player } from '#peer/Player';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { enterWorld } from '../map/world';
import { endGame, Game } from '../play/Game';

vi.setConfig({ testTimeout: patience(2) });
afterEach(endGame);

const { TASK_TYPE: T, TASK_BOARD_TYPE: Type, PROP_ID, AVAILABLE_TYPE: State } = pb;

/** Completes daily tasks that are worth 65 points, including the one for the login. */
function busyDay(player: Player): void {
  player.did(T.TASK_TYPE_KILL_MONSTER, { amount: 30 });
  for (const deed of [T.TASK_TYPE_KILL_ELITE_MONSTER, T.TASK_TYPE_UPGRADE_HERO_TIMES, T.TASK_TYPE_UPGRADE_TEAM_TRAINING]) player.did(deed);
}
async function openBoard(before?: (player: Player) => void) {
  const game = await Game.enter({ before });
  await game.tap('任务');
  // Once the login task can be read the rows are there for the first tap. `chests` below is a
  // function, so that the shown nodes are looked up anew at each call.
  await game.read('登录游戏1天');
  const { ChestNode } = await import('#tasks/board/chestNodes');
  return { game, boards: game.client.services.TasksBoardModule, chests: () => game.shown(ChestNode) };
}
async function takeRewards(game: Game): Promise<void> {
  await game.until(() => game.isOpen('RewardDisplayView'));
  await game.run(2);
  await game.tapBeside();
  // Waiting for the window to go keeps the caller's next tap from landing on it.
  await game.until(() => !game.isOpen('RewardDisplayView'));
}
const dotOf = (game: Game, id: number): number => game.client.services.RedDotModule.getRedDotCount(id);

it('claims all finished tasks at once, then all reached chests by a tap on any of them, and begins anew at midnight', async () => {
  const { game, boards, chests } = await openBoard(busyDay);
  const asked = vi.spyOn(boards, 'getInfo');
  expect(dotOf(game, RedDotEnum.RED_DOT_TYPE_DAILY_TASK)).toBe(1);
  await game.tap('领取', 0);
  await takeRewards(game);
  expect([boards.daily.pointNum, game.sees('领取')]).toEqual([65, false]);

  // 65 points reach three chests. The fourth only opens a tip, and the later tap on the first
  // takes all three, so `stageIndex` goes to 3.
  await game.tap(chests()[3]);
  expect(game.isOpen('PropShowTipView')).toBe(true);
  await game.tapBeside();
  const coins = game.player.count(PROP_ID.PROP_ID_COIN);
  await game.tap(chests()[0]);
  await takeRewards(game);
  expect([boards.daily.stageIndex, game.player.count(PROP_ID.PROP_ID_COIN) - coins]).toEqual([3, 500]);
  expect(dotOf(game, RedDotEnum.RED_DOT_TYPE_DAILY_TASK)).toBe(0);

  // Forgets the calls so far, so that the count below holds just what the change of day causes:
  // exactly one request within the forty seconds.
  asked.mockClear();
  game.peer.nextDay(20);
  await game.run(40);
  expect([asked.mock.calls.length, boards.daily.pointNum, boards.daily.stageIndex, game.sees('0/30')]).toEqual([1, 0, 0, true]);
});

it('claims achievements and their chests one by one, and shows the next step of each ladder', async () => {
  const { game, boards, chests } = await openBoard();
  await game.tap('成就');
  await game.read('卫朔达到10级');
  await game.tap('领取', 0);
  await takeRewards(game);
  // The claimed hero step gives way to the next one, the team's row stays, and the claim has
  // brought the first 10 of 50 points.
  expect({ hasHeroTask: game.sees('卫朔达到25级'), hasTeamTask: game.sees('队伍达到5级'), hasProgress: game.sees('10/50') }).toEqual({
    hasHeroTask: true,
    hasTeamTask: true,
    hasProgress: true,
  });
  // 10 + 150 = 160 points: the first chest shows 50/50, and once it is taken the next shows
  // 150/150, since the display stops at the chest's goal.
  game.player.give({ PropID: PROP_ID.PROP_ID_ACHIEVEMENT_TASK_POINT, Value: 150 });
  await game.tap('每周');
  await game.tap('成就');
  await game.read('50/50');
  await game.tap(chests()[0]);
  await takeRewards(game);
  // A claim replaces a row by its ladder's next step, so the list stays as long as `achievements`.
  expect([boards.achievement.stageIndex, game.sees('150/150'), boards.getAchievementTaskList().length]).toEqual([
    1,
    true,
    achievements.length,
  ]);
});

it('counts trainings and rises in stars, since the pages of both number them otherwise', async () => {
  const { game } = await openBoard(player => void (player.part(Team).training.normal = 10));
  await game.tap('成就');
  await game.read('任一英雄累计升星1次');
  await game.read('完成10项基础训练');
});

it('loses nothing by a refusal, a lost reply, a second press or an early close', async () => {
  const { game, boards } = await openBoard(busyDay);
  // A refusal adds no points, leaves the button in place, and doesn't make the client request the
  // board again.
  game.peer.controls.on(pb.CompleteTaskBoardItemReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  const asked = vi.spyOn(boards, 'getInfo');
  await game.tap('领取', 0);
  await game.run(1);
  expect([boards.daily.pointNum, game.sees('领取'), asked.mock.calls.length]).toEqual([0, true, 0]);
  game.peer.controls.on(pb.CompleteTaskBoardItemReq, { loseReply: true });
  const sent = vi.spyOn(boards, 'getAllCompleteTasksReward');
  await game.tap('领取', 0);
  // This press falls while the first claim is still unanswered, and must not start another: `sent`
  // ends at one call.
  await game.tap('领取', 1);
  // The board is gone before the claim is settled, yet the rewards must still appear, and the 65
  // points must be there when it is opened again.
  await game.close();
  await game.run(8);
  await takeRewards(game);
  await game.tap('任务');
  await game.read('65');
  expect([sent.mock.calls.length, game.sees('领取')]).toEqual([1, false]);
});

it('counts a video and a share, and shows that at once', async () => {
  const { game, boards } = await openBoard();
  const statusOf = (type: pb.TASK_TYPE) => boards.getDailyTaskList().find(task => task.TaskType === type)?.Status;
  for (let i = 0; i < 2; i++) await game.drag('listView', 0, 450);
  await game.run(2);
  await game.tap('观看');
  await takeRewards(game);
  expect(statusOf(T.TASK_TYPE_WATCH_TASK_AD)).toBe(State.AVAILABLE_TYPE_ABLE);
  for (let i = 0; i < 2; i++) await game.drag('listView', 0, 450);
  await game.run(2);
  await game.tap('去分享');
  // The player comes back from the host's list of friends.
  game.client.PlatformUtility.onShareHandle();
  await game.until(() => statusOf(T.TASK_TYPE_SHARE_TIMES) === State.AVAILABLE_TYPE_ABLE, 'the share', 10);
});

it('leads to the place of a task; every place is on its map', async () => {
  const { game, maps, changeMap } = await enterWorld();
  const rows = [...story, ...dailyGoals, ...weeklyGoals, ...guildGoals].map(({ row }) => row);
  // A row counts as missing if it belongs to the given map and the map manager has no first point
  // for it. The check is made for each map while the player is there.
  const missingOn = ({ id }: { id: number }) => rows.filter(row => row.MapID === id && !maps.getTaskPointInfo(row.AreaPointID!)?.[0]);
  expect(missingOn(worldMaps.homeland)).toEqual([]);
  await game.tap('任务');
  await game.tap('前往', 0);
  await game.until(() => game.isOpen('BlockClickTransitionView'));
  expect(game.isOpen('TasksBoardView')).toBe(false);
  await game.until(() => !maps.isMapPaused());

  await changeMap(worldMaps.northland.id);
  expect(missingOn(worldMaps.northland)).toEqual([]);
  await game.tap('任务');
  await game.tap('前往', 0);
  // This goal lies elsewhere, so the board stays open and a hint names the place.
  expect([game.isOpen('TasksBoardView'), game.texts().some(text => text.startsWith('目标位于'))]).toEqual([true, true]);
});

it("re-rolls the guild's tasks at rising prices, and the new ones begin without progress", async () => {
  const game = await Game.enter();
  const boards = game.client.services.TasksBoardModule;
  const type = Type.TASK_BOARD_TYPE_GUILD_DAILY;
  const ids = () => boards.getGuildDailyTaskList().map(task => task.TaskID);
  const gems = () => game.client.services.PropModule.getConsumePropCount(PROP_ID.PROP_ID_GEM);
  await game.finish(boards.getInfo(type));
  const had = gems();
  for (let i = 0; i < boards.guildDailyFlushMax; i++) {
    const former = ids();
    // Gives every kind of goal some progress, so that the zeros after the re-roll prove a fresh
    // start.
    for (const { row } of guildGoals) boards.addTaskProgress(row.TaskType!, 1);
    await game.finish(boards.flushTasks(type));
    expect(ids().filter(id => !former.includes(id))).toHaveLength(4);
    expect(boards.getGuildDailyTaskList().map(task => task.CurProgress.Value)).toEqual([0, 0, 0, 0]);
  }
  // The loop has used up all re-rolls. The refused attempt must cost nothing: the total stays at
  // 70 gems for three re-rolls, and the price at 40.
  game.expectFault(/flushTasks/);
  await game.finish(boards.flushTasks(type));
  expect([had - gems(), boards.guildDailyFlushCount, boards.getGuildDailyFlushCfg()?.Cost?.Value]).toEqual([70, 3, 40]);
});
