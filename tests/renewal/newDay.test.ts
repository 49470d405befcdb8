/*
 * Keeps one page at a time open across two nights and checks that it offers what the server grants
 * on the new day. Each entry of the table supplies the steps for its page, and the shared test
 * runs them in a fixed order: use up the share, reconnect, let the night pass, see the share
 * renewed, press the button. The first night is watched with the game in front, the second is
 * slept through, both in the same game. Money is read from the server and the client, so a press
 * that was charged or counted wrongly shows.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { sweepsADay } from '#content/dungeons/dungeons';
import { DirectorEvent } from '#engine/director';
import { Donations } from '#peer/guild/levels';
import { Privileges } from '#peer/handlers/privileges';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';
import { inRowOf } from '../guild/play';
import { endGame, type Game } from '../play/Game';
import { closeRewards, enterWithActivities } from '../shop/play';

afterEach(endGame);

const { PROP_ID_GEM: GEM, PROP_ID_COIN: COIN } = pb.PROP_ID;
const AUTO_RECRUITS = 40;
const NORMAL_SWEEPS = `dungeon sweeps ${pb.DUNGEON_DIFFICULTY_TYPE.DUNGEON_DIFFICULTY_TYPE_NORMAL}`;

interface Page {
  before?(player: Player): void;
  open(game: Game): Promise<unknown>;
  /** Uses up the day's limit. Changes made on the peer show after the next reconnect. */
  useUp(game: Game): unknown;
  isUsedUp(game: Game): boolean;
  /** Presses a button that yesterday's page would refuse or charge for. */
  press(game: Game): Promise<unknown>;
}
const pages: Record<string, Page> = {
  arena: {
    async open(game) {
      await game.open('ArenaMainView');
      await game.run(2);
      // The window of season rewards appears only at times and would cover the buttons, so it is
      // closed if it is there.
      if (game.isOpen('ArenaSeasonRewardView')) await game.tapBeside();
    },
    async useUp(game) {
      // Presses until the free button is gone, so the test needn't know how many refreshes a day
      // are free.
      while (game.all('freeRefreshBtn').length) await game.tap('freeRefreshBtn');
    },
    isUsedUp: game => game.all('refreshBtn').length > 0,
    press: game => game.tap('freeRefreshBtn'),
  },
  'sign-in': {
    open: game => game.tap('福利'),
    async useUp(game) {
      await game.tap('signBtn');
      await closeRewards(game);
    },
    isUsedUp: game => game.all('再领一次').length > 0,
    async press(game) {
      await game.tap('signBtn');
      await closeRewards(game);
    },
  },
  recruit: {
    before(player) {
      const items = [{ PrivilegeType: pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_PUB_AUTO_RECRUIT, Value: AUTO_RECRUITS }];
      // Granted before the login under a source of its own. Without it the player might have no
      // automatic recruits to use up.
      player.part(Privileges).bySource.set('test', { items });
    },
    open: game => game.open('PubMainView', null, null, 0),
    // Spends the whole share on the server, without playing 40 recruits. The client hears of it
    // with the reconnect in the shared test.
    useUp: ({ player }) => player.counter('automatic recruits', 'day').take(Infinity, AUTO_RECRUITS),
    isUsedUp: game => !game.client.services.PubModule.Data.getHeroPubData().getAutoRecruitData().getTodayRemainAutoRecruitNum(),
    async press(game) {
      await game.tap('recruitSettingBtn');
      // A press alone could succeed on an old number. The label must show the full 40 again.
      expect(game.texts('remainTimesLabel')).toEqual([String(AUTO_RECRUITS)]);
      await game.close();
    },
  },
  sweeps: {
    async open(game) {
      await game.open('DungeonCenterView');
      await game.tap('btnPreLevel');
    },
    useUp: ({ player }) => player.counter(NORMAL_SWEEPS, 'day').take(Infinity, sweepsADay),
    // Joining demands exactly one label that says 0: two of them would give "0,0", and none gives
    // an empty text.
    isUsedUp: game => game.texts('sweepLeftCountText').join() === '0',
    async press(game) {
      await game.tap('btnSweep');
      await game.until(() => game.isOpen('DungeonPassView'), 'the loot', 5);
      await game.run(3);
      await game.tap('returnBtn');
    },
  },
  donations: {
    async open(game) {
      // The tasks are fetched first, and the window is opened on data that has arrived.
      await game.finish(game.client.services.GuildModule.updateLevelTasksInfo());
      await game.open('GuildUpgradeTaskView');
    },
    // Seven donations on the server make the page read 0/7, which is what the next check looks
    // for.
    useUp: ({ player }) => (player.part(Donations).count = 7),
    isUsedUp: game => game.sees('0/7'),
    async press(game) {
      await game.tap(inRowOf(game, '筹集1600木材', 'donateBtn'));
      await game.tap('btnDonate');
      await closeRewards(game);
    },
  },
  boards: {
    open: game => game.open('TasksBoardView'),
    async useUp(game) {
      // Several rows may carry this label, so the first is picked by its index.
      await game.tap('领取', 0);
      await closeRewards(game);
    },
    isUsedUp: game => !game.all('领取').length,
    async press(game) {
      await game.tap('领取', 0);
      await closeRewards(game);
    },
  },
  stores: {
    open: game => game.open('BlackMarketView', { showType: pb.BLACK_MARKET_FIRST_TYPE.BLACK_MARKET_FIRST_TYPE_DAILY }),
    async useUp(game) {
      await game.tap('今日限购 3/3');
      await closeRewards(game);
    },
    // The full share of three is the mark of an untouched offer. A single purchase is enough to
    // make it vanish.
    isUsedUp: game => !game.sees('今日限购 3/3'),
    async press(game) {
      await game.tap('今日限购 3/3');
      await closeRewards(game);
    },
  },
};

it.each(Object.entries(pages))(
  '%s: a page that stays open over a midnight, or over a night in the background, offers what the server does',
  async (_, page) => {
    const game = await enterWithActivities({ before: page.before });
    // Gives a pair for gems and then one for coins, each with the server's count before the
    // client's.
    const owned = () => [GEM, COIN].map(id => [game.player.count(id), game.client.services.PropModule.getConsumePropCount(id)]);
    await page.open(game);
    await game.run(2);
    for (const night of [watchMidnight, sleep]) {
      // The press after the first night may have used up the share already, and then there would
      // be nothing left to use.
      if (!page.isUsedUp(game)) await page.useUp(game);
      // The reconnect makes the client fetch what was changed on the server alone. Without it such
      // a page would still show yesterday's full share, and the check after the night would prove
      // nothing.
      game.peer.dropAll();
      await game.until(() => page.isUsedUp(game), 'the used up share', 10);
      const [[gems]] = owned();
      await night(game);
      expect(page.isUsedUp(game)).toBe(false);
      await page.press(game);
      const [[left, shown], [coins, shownCoins]] = owned();
      // Gems may grow by a reward but must not fall, since the press belongs to the free share of
      // the new day. With 100 before and [100, 100] after, the first two values hold; [90, 90]
      // would mean that the press was charged.
      expect([left >= gems, shown, shownCoins]).toEqual([true, left, coins]);
    }
  },
);

async function watchMidnight(game: Game): Promise<void> {
  game.peer.nextDay(20);
  await game.run(50);
}
/** Puts the phone to sleep past the next midnight. Its timers stand still meanwhile, and the connection is lost. */
async function sleep(game: Game): Promise<void> {
  const { director } = game.client;
  director.emit(DirectorEvent.Hide);
  game.peer.dropAll();
  // 30 hours are more than a day, so a midnight lies within them at whatever hour the sleep
  // begins. The jump has to come between Hide and Show, as the client measures its absence by
  // them.
  vi.setSystemTime(Date.now() + 30 * 3_600_000);
  director.emit(DirectorEvent.Show);
  await game.run(15);
}
