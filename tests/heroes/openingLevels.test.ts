/*
 * Checks for a table of things with a level that each opens at exactly that level and is still
 * closed one below it. An entry of `gates` names the level, the text that marks the thing as
 * closed, how to get to it and, where it isn't the team's level that counts, how to reach the
 * level. The test runs through the table in one game, so a level set for one entry stays in force
 * for those after it unless their own step changes it.
 */
import { afterEach, expect, it } from 'vitest';
import { storyTeamLevel } from '#content/formulas';
import { buildings, heroes } from '#content/world';
import { guildOf } from '#peer/guild/Guilds';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { exclusiveOf } from '#tests/exclusive/play';
import { endGame, Game } from '#tests/play/Game';
import { leaveAll } from '#tests/play/reopened';
import { openRunes } from '#tests/runes/play';
import { openHero, recordOf } from './play';

afterEach(endGame);

/**
 * Sets client and server to the same level directly, without experience or level-ups, so that
 * neither side refuses what the other allows.
 */
function reachTeamLevel({ client, player }: Game, level: number): void {
  client.services.TeamModule.Data.TeamLevel.Value = player.part(Team).level = level;
}
function reachGuildLevel({ client, player }: Game, level: number): void {
  // Needs a player who is in a guild and a client that has loaded it, or the assertions fail. Both
  // sides get the level.
  client.services.GuildModule.Data.GuildInfo!.GuildLevel = guildOf(player)!.level = level;
}
function reachHeroLevel(game: Game, level: number): void {
  // Changes the client's record only, which is enough here because the talent's sign is just read
  // and nothing is asked of the server.
  recordOf(game, heroes.knight).Level = level;
}
function reachServerDay({ client, player }: Game, day: number): void {
  const { ServerItemInfo } = client.services.LoginManager.getLoginModule()!.getUserGameInfo()!;
  // Moves the start of the server back, in seconds. The first day begins now, so day 7 needs a
  // start 6 × 86,400 = 518,400 seconds ago, and day 6 one of 432,000.
  ServerItemInfo!.ServerStartTime = player.now - (day - 1) * 86_400;
}
const openGuildStore = (game: Game) => game.open('BlackMarketView', { showType: pb.BLACK_MARKET_FIRST_TYPE.BLACK_MARKET_FIRST_TYPE_GUILD });

/** The level at which each thing opens, and what the player reads until then. It is the team's level unless `reach` is given. */
const gates: Record<string, [level: number, sign: string, open: (game: Game) => Promise<unknown>, reach?: typeof reachTeamLevel]> = {
  'a place for runes': [16, '16级解锁', openRunes],
  'the next level of a grid': [
    27,
    '队伍达到27级后解锁',
    async game => {
      await game.open('RefineMainView');
      await game.tap('grid1');
    },
  ],
  'the next level of a building': [8, '队伍达到8级后可以升级', game => game.open('ResourceBuildingView', buildings.ranch.id)],
  "the goddess's next level": [18, '队伍达到18级后可以', game => game.open('GoddessLevelMainView')],
  "the chest that the guild's members share": [storyTeamLevel, '该功能暂未开放', game => game.finish(exclusiveOf(game).openChestView())],
  "goods of the guild's store": [5, '公会5级解锁', openGuildStore, reachGuildLevel],
  'goods that a store has from the seventh day on': [7, '天解锁', openGuildStore, reachServerDay],
  "a hero's talent": [42, '<color=#898989>Lv.42', game => openHero(game, heroes.knight), reachHeroLevel],
};

it('what a level opens is open at that very level, and not before', async () => {
  const game = await Game.enter();
  const signs: Record<string, boolean[]> = {};
  // Entries without a `reach` of their own fall back to the team's level here.
  for (const [what, [level, sign, open, reach = reachTeamLevel]] of Object.entries(gates)) {
    signs[what] = [];
    // One below and the level itself. For the runes that is 15, where the sign has to be there,
    // and 16, where it has to be gone.
    for (const reached of [level - 1, level]) {
      reach(game, reached);
      await open(game);
      await game.run(1);
      // The text is compared with its markup. The hero's talent relies on that, as its sign
      // includes the colour.
      signs[what].push(game.sees(sign));
      // Leaves the page before the next level is set, so that it is opened afresh and no old sign
      // is left on the screen.
      await leaveAll(game);
    }
  }
  // Comparing the whole record at once makes a failure show the results of all gates and not just
  // the first wrong one.
  expect(signs).toEqual(Object.fromEntries(Object.keys(gates).map(what => [what, [true, false]])));
});
