/*
 * Tests how a guild rises: by donations of materials towards the next level and by the coins of
 * daily tasks. The donation tests start from collecting(), which opens the upgrade view, and
 * choose() picks the row of one material. Several tests change the peer's guild behind the
 * client's back or lose a reply, then check that client and peer agree on stock, counts and level.
 * The later tests use the guild's page of the task board, whose rewards feed the guild's
 * experience.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { Donations } from '#peer/guild/levels';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';
import { setStock, stockOf } from '../heroes/play';
import { endGame, Game } from '../play/Game';
import { closeRewards } from '../shop/play';
import { requestsTo } from '../social/play';
import { guildModule, inRowOf, openHall } from './play';
import { guildOfPlayer, withoutGuild } from './seats';

afterEach(endGame);

const { PROP_ID_WOOD: WOOD, PROP_ID_GUILD_COIN: COIN, PROP_ID_GEM: GEM } = pb.PROP_ID;
/**
 * Keys of the peer guild's donated map, used to set how much of a material has been collected
 * before the client asks.
 */
const WOOD_TASK = 401;
const ORE_TASK = 402;

/**
 * The callback's result is ignored, which lets callers pass a bare assignment as an arrow
 * function.
 */
async function collecting(before?: (player: Player) => unknown): Promise<Game> {
  const game = await Game.enter({ before });
  await openHall(game, '公会等级');
  await game.tap('upgradeBtn');
  return game;
}
const choose = (game: Game, item: string) => game.tap(inRowOf(game, `筹集1600${item}`, 'donateBtn'));

it('donates up to the next level, once even when a reply is lost, and waits between two donations', async () => {
  const game = await collecting();
  const wood = stockOf(game, WOOD);
  const coins = stockOf(game, COIN);
  await choose(game, '木材');
  // The amount starts at 10 and one step to the right makes it 20, for which the player gets 20 /
  // 5 = 4 coins.
  await game.tap('btnRight');
  // The peer carries out the donation but its answer gets lost. The client has to ask again
  // without donating again, and the second tap must not count either: both sides end up exactly 20
  // wood poorer.
  game.peer.controls.on(pb.GuildUpTaskDonateReq, { loseReply: true });
  await game.tap('btnDonate');
  await game.tap('btnDonate');
  await game.tapBeside();
  await game.until(() => !game.isOpen('GuildUpgradeDonateView'));
  await closeRewards(game);
  expect([wood - stockOf(game, WOOD), wood - game.player.count(WOOD), stockOf(game, COIN) - coins]).toEqual([20, 20, 4]);
  expect(game.texts('GuildUpgradeTaskView').join()).toMatch(/1220\/1600,\d+S.*6\/7/);
  // Too early: the row does not open the donation view until the wait is over, which the 30
  // seconds below see to.
  await choose(game, '木材');
  expect(game.isOpen('GuildUpgradeDonateView')).toBe(false);
  await game.run(30);

  for (const item of ['木材', '蓝晶矿']) {
    await choose(game, item);
    await game.tap('btnMax');
    await game.tap('btnDonate');
    // The ore completes the level, so its rewards stay open until the view of the new level has
    // been checked.
    if (item === '木材') await closeRewards(game);
  }
  await game.run(1);
  expect(game.texts('GuildLevelUpgradedView').join()).toMatch(/Lv\.4,Lv\.5.*#24C953>30/);
  await closeRewards(game);
  // The new level starts from nothing, 0 of 6000, and the view that collected for the old one has
  // closed by itself.
  expect([game.isOpen('GuildUpgradeTaskView'), game.sees('0/6000'), game.texts('titleLbl')]).toEqual([false, true, ['Lv.5']]);
  await game.tap('upgradeBtn');
  await game.read('公会经验未满');
  await game.tap('rightBtn');
  expect(game.all('rightBtn')).toEqual([]);
});

it("counts a donation once if its reply comes after the guild's data was refreshed", async () => {
  const game = await collecting();
  const guild = guildModule(game);
  const given = guild.Data.ownMemberInfo!.TodayDonate;
  await choose(game, '木材');
  game.peer.controls.on(pb.GuildUpTaskDonateReq, { loseReply: true });
  await game.tap('btnDonate');
  // The refreshed data already contains the donation, as the peer had booked it. The reply that
  // arrives afterwards must not add it again: one donation, and 10 wood / 5 = 2 coins.
  await game.finish(guild.readAnew());
  await game.read('恭喜获得', 10);
  await game.run(1);
  expect([guild.UpTaskInfo.DonateCount, guild.Data.ownMemberInfo!.TodayDonate - given]).toEqual([1, 2]);
});

// Amounts go in steps of ten and five wood earn a coin. With 95 missing the most is 90, worth 18
// coins; with 5 missing the rest may be given whole. With 255 owned the most is 250, worth 50
// coins, but 590 of the day's 600 are earned, so 10 remain. Owning just 3 still shows the smallest
// step of 10, and earnings beyond the cap give 0, not a negative number.
it.each([
  { missing: 95, owned: 1000, earned: 0, first: '10', most: '90', coins: '18', isCapped: false },
  { missing: 5, owned: 1000, earned: 0, first: '5', most: '5', coins: '1', isCapped: false },
  { missing: 900, owned: 255, earned: 590, first: '10', most: '250', coins: '10', isCapped: true },
  { missing: 900, owned: 3, earned: 700, first: '10', most: '10', coins: '0', isCapped: true },
])('bounds a donation: $missing missing, $owned owned, $earned coins earned', async ({ missing, owned, earned, ...shown }) => {
  const game = await collecting(player => {
    guildOfPlayer(player).donated.set(WOOD_TASK, 1600 - missing);
    setStock(player, WOOD, owned);
    player.part(Donations).coins = earned;
  });
  await choose(game, '木材');
  // Has to be read before btnMax, which overwrites the same label.
  const [first] = game.texts('numTxt');
  await game.tap('btnMax');
  expect({ first, most: game.texts('numTxt')[0], coins: game.texts('priceNum')[0], isCapped: game.sees('今日上限') }).toEqual(shown);
});

it('learns from a refusal that others were faster', async () => {
  const game = await collecting();
  const guild = guildOfPlayer(game.player);
  // Filled on the peer after the client opened its view, so the row still looks open and only the
  // refusal reveals the truth.
  guild.donated.set(ORE_TASK, 1600);
  await choose(game, '蓝晶矿');
  await game.tap('btnDonate');
  expect([game.sees('已经筹齐了'), game.all('donateBtn').length]).toEqual([true, 1]);
  // The same trick with the whole guild: the client still believes in the old level, and the
  // refused donation has to bring up the new one.
  Object.assign(guild, { level: 5, exp: 0 });
  await choose(game, '木材');
  await game.tap('btnDonate');
  expect([game.isOpen('GuildLevelUpgradedView'), guildModule(game).getMyGuildLevel()]).toEqual([true, 5]);
});

it("sends nothing once the day's donations are used up", async () => {
  // The peer counts donations made, while the view shows those left: 7 made of 7 leaves 0/7.
  const game = await collecting(player => (player.part(Donations).count = 7));
  await choose(game, '木材');
  expect({ hasCount: game.sees('0/7'), isUsedUp: game.sees('次数已用完'), isDonating: game.isOpen('GuildUpgradeDonateView') }).toEqual({
    hasCount: true,
    isUsedUp: true,
    isDonating: false,
  });
});

it("changes the day's tasks three times, and their coins raise the guild", async () => {
  // Starting from zero experience lets the end of the test compare it directly with the coins
  // gained.
  const game = await Game.enter({ before: player => void (guildOfPlayer(player).exp = 0) });
  const gems = stockOf(game, GEM);
  await game.open('TasksBoardView', 3);
  for (const left of ['2/3', '1/3', '0/3']) {
    await game.tap('flushBtn');
    await game.tap('更换');
    expect(game.texts('countTxt')).toEqual([left]);
  }
  const requests = requestsTo(game);
  await game.tap('flushBtn');
  // The three changes cost 70 gems together, and the fourth tap is turned down by the client
  // without a request.
  expect([game.sees('更换次数已用完'), requests.includes('FlushTaskBoardReq'), gems - stockOf(game, GEM)]).toEqual([true, false, 70]);

  const coins = stockOf(game, COIN);
  // Reports exactly the amount each task demands, which finishes them all on the peer. Going to
  // another tab and back then shows the progress.
  for (const { TaskType, TaskValue } of game.client.services.TasksBoardModule.getGuildDailyTaskList())
    game.player.did(TaskType, { amount: TaskValue });
  await game.tap('每日');
  await game.tap('公会');
  await game.tap('领取');
  await closeRewards(game);
  expect(game.all('completeNode')).toHaveLength(4);
  expect(guildOfPlayer(game.player).exp).toBe(stockOf(game, COIN) - coins);
  // The changes are used up as well, but with all tasks done the player is told that none is
  // needed.
  await game.tap('flushBtn');
  await game.read('无需更换');
});

it('stops waiting for a video when its row is given another task', async () => {
  const game = await Game.enter();
  await game.open('TasksBoardView', 3);
  const { AdManager } = await import('#platform/ads/RewardedVideos');
  const { GuildDailyTaskBoardView } = await import('#tasks/board/GuildDailyTaskBoardView');
  // With no video ready, a tap on the first task leaves its row waiting.
  vi.spyOn(AdManager.Instance.getAdInstance(pb.AD_SCENE.AD_SCENE_TASK)!, 'canWatchAd').mockReturnValue(false);
  const [page] = game.shown(GuildDailyTaskBoardView);
  const [task] = game.client.services.TasksBoardModule.getGuildDailyTaskList();
  const share = vi.spyOn(game.client.PlatformUtility, 'shareAppMessage').mockReturnValue();
  const shares: number[] = [];
  for (const TaskType of [pb.TASK_TYPE.TASK_TYPE_WATCH_TASK_AD, pb.TASK_TYPE.TASK_TYPE_SHARE_TIMES]) {
    // Rewrites the same task object, so the row is reused with another type. A row still waiting
    // for its video would not share in the second round.
    page.updateView([Object.assign(task, { TaskType, MapID: 0 })]);
    await game.run(2);
    await game.tap('yellowBtn');
    // Stores the running total of calls: [0, 1] means no share for the video task and one for the
    // sharing task.
    shares.push(share.mock.calls.length);
  }
  expect(shares).toEqual([0, 1]);
});

it('has no tasks for a player without a guild', async () => {
  const game = await Game.enter({ before: withoutGuild });
  await game.open('TasksBoardView', 3);
  await game.read('加入公会后');
  expect([game.all('targetTxt'), game.all('flushBtn')]).toEqual([[], []]);
});
