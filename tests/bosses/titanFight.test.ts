/*
 * Fights against the guild's titan are played here through the game's own windows, from the guild
 * page to the result and back. enterHunt prepares the hunt and the line-ups, opens the page and
 * records the completions and heartbeats that the peer answers. A test then starts the fight, lets
 * it end by itself or forces the end, and waits for the result. What is checked must agree in
 * three places: the units on the map, the texts on the screen and the hunt that the peer keeps.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { titanBuffID, titanLevels } from '#content/guildBoss/levels';
import { heroes, monsters, tasks } from '#content/world';
import { endOfFights, seasonOf } from '#peer/bosses/seasons';
import { healthOf } from '#peer/bosses/TitanHunt';
import { guildsOf } from '#peer/guild/Guilds';
import { admitMember, kickMember } from '#peer/guild/members';
import { skipTo } from '#peer/handlers/tasks';
import { statisticsOf } from '#peer/modes/reports';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { demote, guildOfPlayer } from '../guild/seats';
import { endGame, Game } from '../play/Game';
import { type BossGame, enterForBosses, hasBuff, heard, huntOfPlayer, leaveTitanWith, lineUp } from './play';

afterEach(endGame);

const { MAP_TYPE_GUILD_BOSS } = pb.MAP_TYPE;
const { militia, miner, knight, berserker, dragonKing, mage, archer, priest } = heroes;
const strong = [knight, berserker, dragonKing, mage, archer, priest];
const WIN_VIEW = 'GuildBossBattleWinView';

/**
 * Makes the player a plain member, puts the titan at the fifth level with the given health and
 * stores the line-ups in the order given, where an empty list is an empty line-up. The recording
 * of requests begins only once the page is open, so earlier ones are not in the lists.
 */
async function enterHunt(health: number, ...lineUps: { id: number }[][]) {
  const world = await enterForBosses({
    before(player) {
      demote(player, pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_MEMBER);
      leaveTitanWith(player, health);
      lineUp(player, MAP_TYPE_GUILD_BOSS, ...lineUps);
    },
  });
  const { game, playing, map, expectLeft } = world;
  await game.open('GuildBossPlayMainView');
  async function startFight(): Promise<void> {
    await game.tap('fightBtn');
    await game.tap('continueBtn');
    await playing(MAP_TYPE_GUILD_BOSS);
  }
  const untilResult = (limit?: number) => game.until(() => game.isOpen(WIN_VIEW), 'the result', limit);
  // The map is kept before the tap, because expectLeft has to examine the one that was left. The
  // wait is needed too: the first test shows that a tap one second after the result doesn't close
  // the window.
  async function goBack(): Promise<void> {
    const left = map();
    await game.run(2.1);
    await game.tap('返回');
    await expectLeft(left);
  }
  return {
    ...world,
    startFight,
    untilResult,
    goBack,
    completions: heard(game, pb.GuildBossCompleteReq),
    beats: heard(game, pb.GuildBossHeartBeatReq),
  };
}
type Hunt = Awaited<ReturnType<typeof enterHunt>>;

/**
 * Gives one answer for each hero in the field, so a single hero without the buff shows up as a
 * false.
 */
const hasAttackBuff = ({ fielded }: BossGame): boolean[] => fielded().map(hero => hasBuff(hero, titanBuffID(1, 1)));

// The empty second line-up is passed over: one team is announced as reserve, and the strong one
// enters as number 3.
it('sends one line-up after the other against a boss who keeps his wounds, and reports once', async () => {
  const health = 150_000;
  const hunt = await enterHunt(health, [militia], [], strong);
  const { game, foes, fielded, map, text, completions, beats } = hunt;
  await game.tap('addBuffBtn');
  await game.tap('添加', 0);
  await game.tapBeside();
  await hunt.startFight();
  await game.read('后备队伍：1支');
  const { battleData: fight } = map();
  // The boss enters with his remaining health as his maximum, while the percentage is measured
  // against the full health of the level. That is why an unhurt bar of 150,000 reads 11%.
  expect([foes()[0].Attribute.getMaxHp(), text('progressText'), hasAttackBuff(hunt)]).toEqual([health, '11%', [true]]);

  await game.until(() => game.isOpen('MapTransitionView'), 'the fall of the militiaman');
  const wounded = foes()[0].Attribute.getHp();
  // Kept now, because the same clock counts afresh for the next line-up. Less than 60 seconds
  // shows that the militiaman fell and the time didn't run out.
  const firstRound = fight.clock.passed;
  expect([wounded < health, firstRound < 60]).toEqual([true, true]);
  await game.until(() => !game.isOpen('MapTransitionView'));
  expect([foes().map(boss => boss.Attribute.getHp()), fielded().length]).toEqual([[wounded], 6]);
  expect(hasAttackBuff(hunt)).not.toContain(false);
  await game.read('第3队出战');

  await game.walk(-1, 0, 0.3);
  await game.run(5);
  await game.tap('btnExit');
  await game.run(1.5);
  const left = foes()[0].Attribute.getHp() / fight.TotalHp;
  // The text rounds up, so a share of 10.2% would read 11%. The bars are compared with the exact
  // share.
  expect([hunt.shareInBars(), text('progressText')]).toEqual([expect.closeTo(left, 5), `${Math.ceil(100 * left)}%`]);
  await game.tap('继续挑战');

  await hunt.untilResult();
  // The one report carries the time of both rounds together: after 20 seconds in the first and 15
  // in the second it would say 35.
  expect(completions.map(({ BattleTime }) => BattleTime)).toEqual([firstRound + fight.clock.passed]);
  const [titan] = statisticsOf(completions[0].SyncBattleInfoBuf).SyncEnemyBattleInfos;
  expect(titan).toMatchObject({ UnitID: monsters.guildBoss.id, TotalDamageTaken: Number(text('damageText')) });
  // Seven lines are the militiaman and the six strong heroes, so the record covers both line-ups.
  // The damage is all the health the boss had at the start.
  expect(huntOfPlayer(game.player).fights.at(-1)).toMatchObject({ damage: health, isKill: true, lines: { length: 7 } });
  await game.run(1);
  expect(['curDamageText', 'rewardRateText', 'scoreText'].map(text)).toEqual([String(health), 'x2', '3000']);
  // Too early on purpose: one second after the result the button must not close the window yet.
  await game.tap('返回');
  expect(game.isOpen(WIN_VIEW)).toBe(true);

  await hunt.goBack();
  expect([game.isOpen('GuildCityView'), text('difficultyText'), game.all('noHeroBuffNode').length]).toEqual([
    true,
    '难度2 第3阶段  100.00%',
    1,
  ]);
  // Heartbeats must stop with the fight. The check for more than two proves that they were running
  // at all, since an equal count of zero would show nothing.
  const sent = beats.length;
  await game.run(30);
  expect([sent > 2, beats.length]).toEqual([true, sent]);
});

it('leaves a fallen hero down while the others fight on', async () => {
  const { game, foes, fielded, slay, startFight } = await enterHunt(1_400_000, strong);
  await startFight();
  const fallen = fielded().at(-1)!;
  slay(foes()[0], fallen);
  // Waits three seconds longer than the hero's own respawn time, so he would be up again if this
  // fight allowed it. Another hero must still stand, or the fight might simply be over.
  await game.run(fallen.getRespawnCD() + 3);
  expect([fallen.isAlive(), fielded().some(hero => hero.isAlive())]).toEqual([false, true]);
});

it('holds the result back while another window is open', async () => {
  const { game, fellTeam, startFight, untilResult, completions } = await enterHunt(1_000_000, [militia]);
  await startFight();
  // Waits until the round's banner has closed: any view that closes lets the result open.
  await game.run(4);
  fellTeam();
  await game.open('GuildPrivilegeView');
  await game.run(5);
  // Only the window waits: the completion has already reached the peer while the other view is
  // open.
  expect([completions.length, game.isOpen(WIN_VIEW)]).toEqual([1, false]);
  await game.close();
  await untilResult(5);
});

// Two clients share one peer. Ann wounds the boss and gives up, and Bo, whose page was open all
// along, must then meet him with exactly the health she left.
it('shows another member who is fighting, and hands him the boss with his wounds', { timeout: patience(2) }, async () => {
  const health = 1_000_000;
  const { game: ann, startFight, untilResult, text } = await enterHunt(health, strong);
  const bo = await Game.enter({ beside: ann, id: 'Bo' });
  await bo.open('GuildBossPlayMainView');
  await startFight();
  await bo.read(`${ann.client.services.PlayerModule.Data.Name}正在挑战首领`);
  await ann.run(5);
  await ann.tap('btnExit');
  await ann.tap('结束挑战');
  await untilResult();
  const left = health - Number(text('damageText'));
  // Makes sure that Ann did strike, as otherwise Bo would meet an unhurt boss and the check below
  // would prove little.
  expect(left).toBeLessThan(health);

  await bo.tap('fightBtn');
  await bo.tap('continueBtn');
  await bo.read('第1队出战');
  // Read from Bo's own client, because the helpers that enterHunt returns look at Ann's map.
  const boss = bo.client.services.GameMapManager.CurMapView!.getUnitList().find(unit => unit.isMonster());
  const percent = Math.ceil((100 * left) / titanLevels[4].hp);
  expect([boss?.Attribute.getMaxHp(), bo.texts('progressText')]).toEqual([left, [`${percent}%`]]);
});

it('pays a new player, too, for what he can do', async () => {
  const game = await Game.enter({
    as: 'new',
    before(player) {
      skipTo(player, tasks.openGuildGate);
      admitMember(player.server, guildsOf(player.server).find(({ level }) => level === 2)!, player.roleID);
    },
  });
  await game.open('GuildBossPlayMainView');
  await game.tap('fightBtn');
  // The second button may not appear for a new player, so it is pressed only if it is there.
  if (game.all('continueBtn').length) await game.tap('continueBtn');
  await game.until(() => game.isOpen(WIN_VIEW), 'the result', 90);
  await game.run(2);
  expect(Number(game.texts('scoreText')[0])).toBeGreaterThan(0);
  expect(game.player.count(pb.PROP_ID.PROP_ID_GUILD_COIN)).toBe(30);
});

it("the pool of the titan's stance lands on the side away from the team", async () => {
  const { game, foes, maps, startFight } = await enterHunt(1_000_000, strong);
  await startFight();
  // Counts only the damage areas whose y is more than 160 below that of the boss, which leaves out
  // those nearer to him.
  const pools = () =>
    maps.CurMapView!.getUnitList().filter(unit => unit.isDamageArea() && unit.getRealPosition().y < foes()[0].getRealPosition().y - 160);
  const [boss] = foes();
  const stances = boss.Attribute.AtkSkillAry[1].firstEffect!;
  for (const side of [-1, 1]) {
    // The second walk lasts twice as long, since it first has to undo the one to the left: 0.4
    // seconds back to the start and 0.4 beyond it.
    await game.walk(side, 0, 0.4 * (side > 0 ? 2 : 1));
    // The old pools must be gone first, or they would be taken for the new pair, which was placed
    // for the other side.
    await game.until(() => !pools().length);
    await game.until(() => pools().length === 2, 'two pools', 20);
    // The lists of buffs and of creatures run in parallel, so the index of the buff that the boss
    // wears also finds the pool of that stance.
    const stance = stances.getBuffIDAry().findIndex(id => hasBuff(boss, id));
    const stancePool = pools().find(({ UnitID }) => UnitID === stances.getCreatureUnitAry()[stance].CreatureUnitID)!;
    // With the team on the left, side is -1 and the pool lies 260 to the right of the boss. With
    // side 1 it lies 260 to the left.
    expect(stancePool.getRealPosition().x - boss.getRealPosition().x).toBeCloseTo(-260 * side);
  }
});

describe('a fight is reported once, and has one result', () => {
  // The field seconds is the battle time to expect, and is checked only where it is given. The
  // field isKill marks the ending in which slay fells the boss.
  const endings: Record<string, { lineUps: { id: number }[][]; end(hunt: Hunt): Promise<unknown>; seconds?: number; isKill?: boolean }> = {
    'when the time is up, also with the first line-up empty': { lineUps: [[], strong], end: async () => {}, seconds: 60 },
    'when the player gives up, though a line-up waits': {
      lineUps: [strong, [miner]],
      async end({ game }) {
        await game.run(3);
        await game.tap('btnExit');
        await game.tap('结束挑战');
        // A second press after giving up must not ask again, as the fight is already being
        // settled.
        await game.tap('btnExit');
        expect(game.isOpen('ConfirmPopupView')).toBe(false);
      },
    },
    'when the last hero and the boss fall in one frame': {
      lineUps: [[militia], strong],
      isKill: true,
      async end({ game, foes, fielded, slay, fellTeam, map }) {
        await game.run(3);
        const [hero] = fielded();
        const [boss] = foes();
        // No frame runs between the two deaths. Though the strong line-up waits, the boss's fall
        // must settle the fight, so 1.9 seconds later the militiaman is still the only one
        // fielded.
        fellTeam();
        slay(hero, boss);
        await game.run(1.9);
        expect([map().battleData.IsSettling, fielded().map(({ UnitID }) => UnitID)]).toEqual([true, [militia.id]]);
      },
    },
    'when the first replies are lost': {
      lineUps: [[militia]],
      async end({ game, fellTeam }) {
        await game.run(3);
        // Set before the team falls, because that fall sends the report.
        game.peer.controls.on(pb.GuildBossCompleteReq, { loseReply: true });
        fellTeam();
      },
    },
  };

  it.each(Object.entries(endings))('%s', async (_, { lineUps, end, seconds, isKill }) => {
    const health = 1_000_000;
    const hunt = await enterHunt(health, ...lineUps);
    const { game, foes, text, completions } = hunt;
    await hunt.startFight();
    await end(hunt);
    await hunt.untilResult(90);
    await game.run(1);
    expect(completions).toHaveLength(1);
    if (seconds) expect(completions[0].BattleTime).toBe(seconds);
    const lost = Number(text('damageText'));
    // The damage shown and the health kept by the peer must add up: with 40,000 lost, the peer
    // holds 960,000.
    expect([lost > 0, text('curDamageText'), healthOf(huntOfPlayer(game.player))]).toEqual([true, String(lost), health - lost]);
    // Left out after slay has felled the boss, since slay sets his health directly and it no
    // longer follows from the damage counted.
    if (!isKill) expect(foes()[0].Attribute.getHp()).toBe(health - lost);
    await hunt.goBack();
    expect([game.isOpen('GuildBossPlayMainView'), game.isOpen(WIN_VIEW)]).toEqual([true, false]);
  });

  it('when the season ends meanwhile, which the player is told', async () => {
    const hunt = await enterHunt(1_000_000, strong);
    const { game } = hunt;
    const { server } = game.player;
    // The peer counts in seconds and the offset in milliseconds. The jump stops 50 seconds before
    // the fights of the season end: if that is 1,000 seconds away, the clock moves by 950. The
    // fight then begins in time and is overtaken by the end.
    game.peer.controls.clockOffset += (endOfFights(server, seasonOf(server).number) - server.now - 50) * 1000;
    await game.finish(game.client.services.GuildBossModule.initGuildBossData());
    await game.tap('fightBtn');
    await game.tap('continueBtn');
    await game.read('赛季即将结算');
    await game.tap('btnOK');
    await hunt.untilResult(90);
    await game.read('00:00:00');
    await game.tap('btnOK');
    expect(huntOfPlayer(game.player).fights.filter(({ roleID }) => roleID === game.player.roleID)).toEqual([]);
  });

  it('when the player was thrown out of the guild, which he learns in the world', async () => {
    const hunt = await enterHunt(1_000_000, [militia]);
    const { game } = hunt;
    await hunt.startFight();
    // Looked up before he is thrown out, while his membership still leads to the guild.
    const guild = guildOfPlayer(game.player);
    kickMember(game.player.server, guild, guild.seats[0], guild.seats.find(({ roleID }) => roleID === game.player.roleID)!);
    await hunt.untilResult(90);
    await game.run(1);
    expect(hunt.text('curDamageText')).toBe('0');
    await hunt.goBack();
    await game.read('你已被请离公会');
    expect([game.isOpen('GuildBossPlayMainView'), game.isOpen('GuildCityView')]).toEqual([false, false]);
  });
});

describe('without the server', () => {
  const NETWORK = 'NetworkConfirmPopupView';

  it('four lost heartbeats are tolerated; after five the player may leave, and nothing is reported', async () => {
    const { game, map, startFight, expectLeft, completions } = await enterHunt(1_400_000, strong, [miner]);
    game.peer.controls.on(pb.GuildBossHeartBeatReq, { mute: true }, 4);
    await startFight();
    await game.tap('btnExit');
    // The fight rests behind the exit window, but the heartbeats go on, and 45 seconds give the
    // four muted ones time to pass.
    await game.run(45);
    expect(game.isOpen(NETWORK)).toBe(false);
    game.peer.controls.on(pb.GuildBossHeartBeatReq, { mute: true }, 5);
    await game.tap('继续挑战');
    await game.until(() => game.isOpen(NETWORK));
    const left = map();
    await game.tap(`${NETWORK}/退出`);
    await expectLeft(left);
    // Longer than the 60 seconds after which a fight ends by itself, so a timer that was still
    // running would have reported by now.
    await game.run(70);
    expect([completions, game.isOpen(WIN_VIEW)]).toEqual([[], false]);
  });

  // The second number is how many sends stay unanswered. Each attempt to complete takes three: an
  // open socket leads to two attempts, hence 6, and a closed one to a single attempt, hence 3.
  it.each([
    ['open', 6],
    ['closed', 3],
  ])('when no reply to the completion comes with the socket %s, the player can leave', async (socket, sends) => {
    const { game, map, fellTeam, startFight, expectLeft, services } = await enterHunt(1_000_000, [militia]);
    const { NetworkManager } = await import('#net/NetworkManager');
    const { languages } = await import('#framework/text/languages');
    await startFight();
    game.peer.controls.on(pb.GuildBossCompleteReq, { mute: true }, sends);
    const attempts = vi.spyOn(services.GuildBossModule, 'completeGuildBoss');
    fellTeam();
    // The socket may look closed only after the first attempt has begun, so that both cases start
    // alike.
    await game.until(() => attempts.mock.calls.length > 0);
    // Holds false for the open socket and the spy itself for the closed one, so it serves as the
    // condition below and as the handle to restore.
    const isOpen = socket === 'closed' && vi.spyOn(NetworkManager.Instance, 'isOpen').mockReturnValue(false);
    await game.read(isOpen ? languages.common_net_error_disconnect : languages.common_net_error, 200);
    if (isOpen) isOpen.mockRestore();
    expect(attempts).toHaveBeenCalledTimes(isOpen ? 1 : 2);
    const left = map();
    await game.tap(`${NETWORK}/退出`);
    await expectLeft(left);
    expect(game.isOpen(WIN_VIEW)).toBe(false);
  });
});
