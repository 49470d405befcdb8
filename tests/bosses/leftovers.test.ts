/*
 * Each entry of a table sets up what a player left unclaimed in the fights against the dragon or
 * the titan, and the one test at the end runs through every entry. An entry's before is handed to
 * Game.enter, its play acts in the windows, and its wait then moves the peer's clock on. After
 * that the test opens the letter with the entry's title and claims it, so the gems gained must
 * equal the sum that the entry worked out from the content tables.
 */
import { afterEach, expect, it } from 'vitest';
import { nestLevels } from '#content/dragonNest/levels';
import { titanLevels } from '#content/guildBoss/levels';
import { fightDragon, fightTitan } from '#peer/bosses/fights.testing';
import { huntOf } from '#peer/bosses/TitanHunt';
import { Caller } from '#peer/Caller';
import { guildsOf } from '#peer/guild/Guilds';
import { admitMember } from '#peer/guild/members';
import type { Peer } from '#peer/Peer';
import type { Player } from '#peer/Player';
import { rows } from '#peer/tables';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { guildOfPlayer } from '../guild/seats';
import { endGame, Game } from '../play/Game';
import { closeRewards, owned } from '../shop/play';
import { openFromMore } from '../social/play';
import { huntOfPlayer, leaveTitanWith } from './play';

afterEach(endGame);

const GEM = pb.PROP_ID.PROP_ID_GEM;
/**
 * Adds up the gems over several loot lists. Other props count as 0, and so does a gem entry
 * without a Value.
 */
const gemsOf = (...prizes: readonly Plain<pb.Loot>[][]): number =>
  prizes.flat().reduce((sum, { PropID, Value = 0 }) => sum + (PropID === GEM ? Value : 0), 0);
const DAY = 86_400_000;
/** The settled player begins on the third day of a season. */
const UNTIL_RESULTS = 5 * DAY;
const UNTIL_NEXT_SEASON = 7 * DAY;

/** Four levels of the titan have fallen with the player, whose guild does no more in this season. */
function fellTitans(player: Player): void {
  leaveTitanWith(player);
  huntOfPlayer(player).inventedDays = 7;
}
/**
 * Levels 0 to 3 match the four kills that leaveTitanWith writes, so the two counts must change
 * together.
 */
const fourKills = gemsOf(...titanLevels.slice(0, 4).map(({ killLoots }) => killLoots));

interface Case {
  letter: string;
  gems: number;
  before?(player: Player, peer: Peer): void;
  play?(game: Game): Promise<unknown>;
  /** Milliseconds that pass in the game. */
  wait: number;
}
const cases: Record<string, Case> = {
  "the chests of the dragons' nest that he didn't open": {
    letter: '龙巢宝箱奖励',
    gems: gemsOf(...nestLevels[3].chests.slice(0, 2).map(({ loots }) => loots)),
    // Rounding up keeps the damage at 70% of the health or just above, which is expected to earn
    // the first two chests.
    before: (_, peer) => void fightDragon(new Caller(peer), Math.ceil(0.7 * nestLevels[3].hp)),
    wait: UNTIL_RESULTS,
  },
  'the prize of the rank that the nest promises him on his first day': {
    letter: '龙巢排名奖励',
    gems: gemsOf(rows('DragonNestSeasonRankReward').at(-1)!.Loots),
    async play(game) {
      await game.open('DragonNestPlayMainView');
      await game.read('94');
      await game.tapBeside();
      await game.tap('closeBtn');
    },
    wait: UNTIL_RESULTS,
  },
  'each fallen titan once, after he dissolved one guild and joined another': {
    letter: '公会首领击败奖励',
    gems: fourKills,
    // The four kills are written first, because huntOfPlayer looks the hunt up through his present
    // guild. The new guild's hunt also has a first kill that names him. The expected sum stays at
    // four kills, so that level must not be paid a second time.
    before(player, peer) {
      const { server, roleID, now } = player;
      fellTitans(player);
      const other = guildsOf(server)[1];
      new Caller(peer).ask(pb.DeleteGuildReq);
      admitMember(server, other, roleID);
      Object.assign(huntOf(server, other), { kills: [{ time: now, members: [roleID] }], inventedDays: 7 });
    },
    wait: UNTIL_NEXT_SEASON,
  },
  'fallen titans, after more than a season away': {
    letter: '公会首领击败奖励',
    gems: fourKills,
    before(player, peer) {
      fellTitans(player);
      huntOf(player.server, guildOfPlayer(player), 4).inventedDays = 7;
      peer.controls.clockOffset += UNTIL_NEXT_SEASON + 10 * DAY;
    },
    wait: 0,
  },
  "the prize of his rank among the titan's fighters, after he dissolved the guild": {
    letter: '公会首领个人排名奖励',
    gems: gemsOf(rows('GuildBossSelfRankReward')[0].Loots),
    before(player, peer) {
      // Wounds become the level's health minus 1e12, which leaves room for a blow of 1e12. Such
      // damage is expected to earn the first row of the rank table.
      leaveTitanWith(player, 1e12);
      const ann = new Caller(peer);
      fightTitan(ann, 1e12);
      expect(ann.ask(pb.DeleteGuildReq).Head?.Code).toBe(0);
    },
    wait: UNTIL_RESULTS,
  },
};

it.each(Object.entries(cases))('a player is mailed %s', async (_, { letter, gems, before, play, wait }) => {
  const game = await Game.enter({ before });
  await play?.(game);
  game.peer.controls.clockOffset += wait;
  await game.run(16);
  // Counted after play and wait, so that only what the letter hands over makes the difference.
  const had = owned(game, GEM);
  await openFromMore(game, '邮件');
  await game.tap('重要邮件');
  await game.tap(letter);
  await game.tap('领取');
  await closeRewards(game);
  expect(owned(game, GEM) - had).toBe(gems);
});
