/*
 * Tests the guild's titan, the dragons' nest and the season rewards as a client meets them:
 * callers send requests to a freshly opened peer, and the replies, pushes and mails are checked.
 * Time is moved by hand, with `clockOffset` in milliseconds or with `nextDay`, and a request after
 * the jump lets the server catch up. Some tests also reach into stored hunts, to prepare or
 * inspect what no reply shows. Many requests change state, so their order matters, even inside an
 * array literal.
 */
import { describe, expect, it } from 'vitest';
import { nestLevels } from '#content/dragonNest/levels';
import { titanLevels } from '#content/guildBoss/levels';
import { monsters } from '#content/world';
import { pb } from '#protocol/pb';
import { Caller } from '../Caller';
import { guildsOf } from '../guild/Guilds';
import { admitMember } from '../guild/members';
import { Peer } from '../Peer';
import { Mailbox } from '../rules/Mailbox';
import { fightDragon, fightTitan, struck } from './fights.testing';
import { healthOf, huntOf, TitanHunt } from './TitanHunt';

const { ERR_CODE, GUILD_BOSS_CHALLENGE_TYPE: Challenge } = pb;

/** Opens a peer in the morning, so that no test runs into the next day. */
async function open(): Promise<Peer> {
  const peer = await Peer.open({ trafficKey: '0123456789abcdef' });
  // The argument counts seconds before midnight, so a negative one lands after it: here at one
  // o'clock.
  peer.nextDay(-3600);
  return peer;
}
const standing = (member: Caller) => member.ask(pb.GetGuildBossInfoReq).BossInfo!.ChallengeInfo!;

describe("the guild's boss", () => {
  it('is kept for one member at a time, and keeps his wounds for the next', async () => {
    const peer = await open();
    const ann = new Caller(peer);
    const bob = new Caller(peer, 'settled', 'Bob');
    const health = standing(bob).RemainBlood;
    ann.ask(pb.GuildBossChallengeReq);
    // The beats cover 120 seconds, twice the timeout of a fight, but no gap exceeds 40. So it is
    // the heartbeats that keep Bob out.
    for (let beats = 0; beats < 3; beats++) {
      peer.controls.clockOffset += 40_000;
      ann.ask(pb.GuildBossHeartBeatReq);
    }
    expect(bob.ask(pb.GuildBossChallengeReq)).toMatchObject({
      Head: { Code: ERR_CODE.ERR_CODE_GUILD_BOSS_IN_PROGRESS },
      ChallengeInfo: { RoleID: ann.player.roleID, AttackTimes: 2 },
    });
    ann.ask(pb.GuildBossCompleteReq, struck(monsters.guildBoss, 5000));
    // The first report ended the fight. A repeated one must fail, or the titan would lose 10000
    // instead of 5000.
    expect(ann.ask(pb.GuildBossCompleteReq, struck(monsters.guildBoss, 5000)).Head?.Code).not.toBe(0);
    expect([standing(bob).RemainBlood, bob.pushes(pb.BroadcastGuildBossStatusChange).length]).toEqual([health - 5000, 2]);
  });

  it('is free again after a silent minute, and nobody takes more than he has', async () => {
    const peer = await open();
    const ann = new Caller(peer);
    const bob = new Caller(peer, 'settled', 'Bob');
    const { RemainBlood: health, TotalBlood } = standing(bob);
    ann.ask(pb.GuildBossChallengeReq);
    // 62 seconds exceed the 60 after which a silent fighter loses the titan.
    peer.controls.clockOffset += 62_000;
    expect(fightTitan(bob, 1e12).CurrentDamage).toBe(health);
    expect(ann.ask(pb.GuildBossCompleteReq, struck(monsters.guildBoss, 5000)).CurrentDamage).toBe(0);
    // Bob's blow was cut to the health that was left, and none of it carries over. The next level
    // is therefore at full health, which also shows that Ann's late report took nothing. The
    // search relies on health rising from level to level.
    expect(standing(ann).RemainBlood).toBe(titanLevels.find(({ hp }) => hp > TotalBlood)?.hp);
  });

  it('goes back to a fighter whose game was silent only while it is free and alive', async () => {
    const peer = await open();
    const ann = new Caller(peer);
    const bob = new Caller(peer, 'settled', 'Bob');
    const fighter = () => standing(bob).RoleID;
    // Not a mere query: when the challenge is accepted, Bob becomes the fighter.
    const isRefused = () => bob.ask(pb.GuildBossChallengeReq).Head?.Code === ERR_CODE.ERR_CODE_GUILD_BOSS_IN_PROGRESS;
    function fallSilent(): void {
      peer.controls.clockOffset += 62_000;
      bob.ask(pb.HeartBeatReq);
    }
    ann.ask(pb.GuildBossChallengeReq);
    fallSilent();
    ann.ask(pb.GuildBossHeartBeatReq);
    expect([fighter(), isRefused()]).toEqual([ann.player.roleID, true]);
    fallSilent();
    // `fighter()` runs first and finds nobody. The accepted challenge then gives the titan to Bob,
    // which is why Ann's next heartbeat can't take it back.
    expect([fighter(), isRefused()]).toEqual(['', false]);
    ann.ask(pb.GuildBossHeartBeatReq);
    expect(fighter()).toBe(bob.player.roleID);
    bob.ask(pb.GuildBossCompleteReq, struck(monsters.guildBoss, 1e12));
    ann.ask(pb.GuildBossHeartBeatReq);
    expect(fighter()).toBe('');
  });

  it('is fought five times a day, and never by somebody without a guild', async () => {
    const peer = await open();
    const ann = new Caller(peer);
    const loner = new Caller(peer, 'new', 'Bob');
    // One point of damage per fight uses up the day's attempts.
    for (let fights = 0; fights < 5; fights++) fightTitan(ann, 1);
    expect([standing(ann).ChallengeType, ann.ask(pb.GuildBossChallengeReq).Head?.Code]).toEqual([
      Challenge.GUILD_BOSS_CHALLENGE_NOT,
      ERR_CODE.ERR_CODE_NOT_ALLOWED,
    ]);
    expect(loner.ask(pb.GetGuildBossInfoReq).BossInfo?.SeasonInfo?.IsClose).toBe(true);
    expect(loner.ask(pb.GuildBossChallengeReq).Head?.Code).toBe(ERR_CODE.ERR_CODE_NOT_IN_GUILD);
  });
});

describe('the reward for a fallen titan', () => {
  it('is for those who were members that evening, although the evening is simulated later', async () => {
    const peer = await open();
    const [ann, bo, cy] = ['Ann', 'Bo', 'Cy'].map(name => new Caller(peer, 'settled', name));
    const { server } = ann.player;
    const [home, other] = guildsOf(server);
    // An hour before midnight.
    peer.nextDay(3600);
    bo.ask(pb.QuitGuildReq);
    admitMember(server, other, bo.player.roleID);
    const hunts = [home, other].map(guild => huntOf(server, guild));
    // Leaves each titan one point of health, so the first simulated blow of that evening defeats
    // it.
    for (const hunt of hunts) hunt.wounds += healthOf(hunt) - 1;
    peer.nextDay();
    cy.ask(pb.QuitGuildReq);
    ann.ask(pb.GetGuildBossInfoReq);
    // `hunts` holds the stored objects, so kills that are simulated after the setup show up here.
    // The pair stands for the old guild and the one Bo joined.
    const isRewarded = ({ player }: Caller) => hunts.map(({ kills }) => kills.at(-1)!.members.includes(player.roleID));
    // Evening fights start at 18:00. Bo left at 23:00, so he has no seat at home when the evening
    // is simulated, and he joined the other guild too late for its kill. Cy left only the day
    // after and keeps his claim.
    expect([ann, bo, cy].map(isRewarded)).toEqual([
      [true, false],
      [false, false],
      [true, false],
    ]);
  });

  it('is not mailed to a role that began after the season, nor to one that has claimed it', async () => {
    const peer = await open();
    const ann = new Caller(peer);
    const rewards = () => ann.player.part(Mailbox).mails.filter(({ Title }) => Title === '公会首领击败奖励');
    expect(rewards()).toEqual([]);
    fightTitan(ann, 1e12);
    expect(ann.ask(pb.ClaimGuildBossStruckDownRewardReq).Head?.Code).toBe(0);
    // Marks all seven evenings as simulated. Otherwise other members could defeat further levels,
    // whose unclaimed rewards would rightly be mailed.
    huntOf(ann.player.server, guildsOf(ann.player.server)[0]).inventedDays = 7;
    for (let days = 0; days < 7; days++) peer.nextDay();
    ann.ask(pb.HeartBeatReq);
    expect(rewards()).toEqual([]);
  });

  it('is earned in a long absence, too, without filling the save with the fights of other guilds', async () => {
    const peer = await open();
    new Caller(peer);
    peer.controls.clockOffset += 40 * 86_400_000;
    const { server } = new Caller(peer).player;
    // Reads the hunts of season 5 by their storage key, a season and a guild id. `huntOf` would
    // simulate the missing evenings and so create the very fights that must be absent.
    const [home, ...others] = guildsOf(server).map(({ id }) => server.part(TitanHunt, `5 ${id}`));
    expect(home.kills.length).toBeGreaterThan(0);
    expect(others.flatMap(({ fights }) => fights)).toEqual([]);
  });
});

describe("the dragons' nest", () => {
  it('believes the statistics, and opens a chest and the next level only when they are due', async () => {
    const ann = new Caller(await open());
    // A settled player's history has three dragons defeated, so index 3 is the current level.
    const { hp } = nestLevels[3];
    const report = (Damage: number, taken: number) =>
      ann.ask(pb.CompleteDragonNestReq, { Damage, ...struck(monsters.fireDragon, taken) }).Head?.Code;
    const chests = () => ann.ask(pb.GetDragonNestStageRewardReq).Head?.Code;
    const next = () => ann.ask(pb.EnterNextDragonNestReq).LevelInfo?.LevelIndex;
    // Without a challenge the report is refused. The invented fight took 45% of the dragon's
    // health, enough for one chest but not for the next level.
    expect([report(hp, hp), chests(), chests(), next()]).toEqual([
      ERR_CODE.ERR_NOT_CONDITION,
      0,
      ERR_CODE.ERR_CODE_ALREADY_CLAIMED,
      undefined,
    ]);
    ann.ask(pb.ChallengeDragonNestReq);
    // The first report claims more than its statistics show. Its refusal leaves the challenge
    // open, so the second one counts. Even then, the next level waits until the new chest is
    // opened.
    expect([report(hp, 9), report(hp + 9, hp + 9), next(), chests(), next()]).toEqual([
      ERR_CODE.ERR_CODE_SERVER_BAD_PARAM,
      0,
      undefined,
      0,
      5,
    ]);
  });

  it('is closed to a player who has not built it', async () => {
    expect(new Caller(await open(), 'new').ask(pb.ChallengeDragonNestReq).Head?.Code).toBe(ERR_CODE.ERR_CODE_NOT_ALLOWED);
  });
});

it('mails the rewards of the ranks once, when the fights of the season are over', async () => {
  const peer = await open();
  const ann = new Caller(peer);
  for (let fights = 0; fights < 2; fights++) fightTitan(ann, 1e12);
  fightDragon(ann, 600_000);
  const mailed = Array.from({ length: 8 }, () => {
    // One second past midnight, when a season that ends at that midnight already counts as over.
    peer.nextDay(-1);
    ann.ask(pb.HeartBeatReq);
    return JSON.stringify(ann.player.part(Mailbox)).match(/本赛季已经结算，(龙巢|公会首领)/g)?.length ?? 0;
  });
  // The counts are totals of the mailbox. Staying at 3 after the fifth day proves that no reward
  // is sent twice.
  expect(mailed).toEqual([0, 0, 0, 0, 3, 3, 3, 3]);
});
