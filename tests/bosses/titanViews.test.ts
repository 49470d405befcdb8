/*
 * The pages around the titan fight are tested here, mostly without fighting: the lobby, the buffs,
 * the line-ups, the rewards and the boards. Many tests start from enterLobby and then change the
 * hunt on the peer, either directly or through a Caller who acts as a player without a client. The
 * open page learns of such a change by a push, by reloading its data or as time passes. Where
 * something is paid or won, the amount is compared in the client and on the peer.
 */
import { afterEach, expect, it } from 'vitest';
import { titanBuffID, titanLevels, titanRules } from '#content/guildBoss/levels';
import { heroes } from '#content/world';
import { rankedGuilds } from '#peer/bosses/TitanHunt';
import { Caller } from '#peer/Caller';
import { guildsOf, membershipOf } from '#peer/guild/Guilds';
import { admitMember, kickMember } from '#peer/guild/members';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { withoutGuild } from '../guild/seats';
import { enterForModes } from '../modes/play';
import { type EnterOptions, endGame, Game } from '../play/Game';
import { heard, huntOfPlayer, leaveTitanWith } from './play';

afterEach(endGame);

const { PROP_ID_GEM, PROP_ID_COIN } = pb.PROP_ID;
/**
 * Gives the count that the client shows and then the one that the peer keeps. Comparing both
 * catches a client that has drifted from the peer, and taking the first element gives the
 * client's.
 */
const owned = (game: Game, id: number): number[] => [game.client.services.PropModule.getConsumePropCount(id), game.player.count(id)];

/**
 * The caller's before runs after leaveTitanWith, so it can alter the four kills and the wounds
 * written there. It is the only option that is passed on.
 */
async function enterLobby(options: EnterOptions = {}): Promise<Game> {
  const game = await Game.enter({
    before(player, peer) {
      leaveTitanWith(player);
      options.before?.(player, peer);
    },
  });
  await game.open('GuildBossPlayMainView');
  return game;
}

it('is reached from the town through the guild, and the hub of challenges shows both seasons', async () => {
  const { game } = await enterForModes();
  await game.tap('挑战');
  await game.drag('ChallengeMainView', 0, 900);
  await game.read('275696');
  await game.tap('ChallengeMainView/公会');
  expect(game.texts('ChallengeMainView')).toEqual(
    expect.arrayContaining([
      '公会排名',
      String(game.client.services.GuildBossModule.Data.GuildRankIndex),
      '未上榜',
      expect.stringMatching(/后结算/),
    ]),
  );
  // This button only explains the way: the fight is entered through the guild in town, which the
  // next taps do.
  await game.tap('前往');
  await game.read('请到主城的公会，从公会挑战进入');
  await game.tap('gonghuibtn');
  await game.tap('公会挑战');
  await game.read('远古泰坦');
});

it('names the member who is fighting, and shows the wounds that he has left', async () => {
  const game = await enterLobby();
  const bob = new Caller(game.peer, 'settled', 'Bob');
  expect(bob.ask(pb.GuildBossChallengeReq).Head?.Code).toBe(0);
  // The client loads the guild and the hunt again, so that the push finds Bob's name and his fight
  // in its data.
  await game.finish(game.client.services.GuildModule.getGuildInfo());
  await game.finish(game.client.services.GuildBossModule.initGuildBossData());
  game.player.push(pb.BroadcastGuildBossStatusChange, {});
  await game.read(`${bob.login.RichUserInfo?.BriefUserInfo?.Name}正在挑战首领`);
  expect([game.all('fightBtn'), game.all('addBuffBtn')]).toEqual([[], []]);

  // Three quarters of the health are gone, so the page must read 25.00%. Bob's completion carries
  // no fight and only frees the boss.
  huntOfPlayer(game.player).wounds = titanLevels[4].hp * 0.75;
  bob.ask(pb.GuildBossCompleteReq);
  await game.read('难度2 第2阶段  25.00%');

  // Bob begins again, and the client hasn't heard of it yet.
  huntOfPlayer(game.player).fighter = { roleID: bob.player.roleID, heardAt: game.player.now };
  await game.tap('fightBtn');
  await game.tap('continueBtn');
  await game.read('正在挑战首领');
});

// A fighter counts as gone when the peer has not heard from him for a minute. The flag tells
// whether Bob is also thrown out, which decides what his late heartbeat does.
it.each([
  ['falls silent, and gives it back when his game goes on', false],
  ['was thrown out, and keeps it free', true],
])('the open page offers the boss a minute after the fighter %s', async (_, isThrownOut) => {
  const game = await enterLobby();
  const bob = new Caller(game.peer, 'settled', 'Bob');
  bob.ask(pb.GuildBossChallengeReq);
  const page = () => ({ isTaken: game.sees('正在挑战首领'), fightButtons: game.all('fightBtn').length });
  const [taken, free] = [
    { isTaken: true, fightButtons: 0 },
    { isTaken: false, fightButtons: 1 },
  ];
  await game.run(1);
  expect(page()).toEqual(taken);
  // Read before the kick, which ends the membership that leads to guild and seat.
  const { guild, seat } = membershipOf(bob.player);
  if (isThrownOut) kickMember(bob.player.server, guild, guild.seats[0], seat);
  // With 80 seconds the minute of silence is surely over, and the page has had time to notice
  // without a push.
  await game.run(80);
  expect(page()).toEqual(free);
  // The late heartbeat takes the boss back for a member who was only silent. From one who was
  // thrown out it must change nothing.
  bob.ask(pb.GuildBossHeartBeatReq);
  await game.run(1);
  expect(page()).toEqual(isThrownOut ? free : taken);
});

it('says why there is no fight after a change of guild, and after the last level', async () => {
  // The player begins a fight in his old guild on the same day, and so the new guild has to make
  // him wait until tomorrow.
  const game = await enterLobby({ before: (_, peer) => void new Caller(peer).ask(pb.GuildBossChallengeReq) });
  const { player } = game;
  const other = guildsOf(player.server)[1];
  withoutGuild(player);
  admitMember(player.server, other, player.roleID);
  player.push(pb.BroadcastGuildBossStatusChange, {});
  await game.read('明天才能挑战');
  // Adds as many kills as there are levels, so none is left to fight however many this guild had
  // before.
  huntOfPlayer(player).kills.push(...titanLevels.map(() => ({ time: player.now, members: [] })));
  player.push(pb.BroadcastGuildBossStatusChange, {});
  await game.read('已全部击败');
  expect([game.all('fightBtn'), game.all('addBuffBtn')]).toEqual([[], []]);
});

it.each([
  [6, false],
  [7, true],
])('lets %i buffs scroll: %s', async (count, scrolls) => {
  const game = await Game.enter();
  // The kinds run from 1 to 5 and then repeat, so the sixth buff is of kind 1 again. Only the
  // number of buffs matters here.
  const held = Array.from({ length: count }, (_, i) => new pb.GuildBossHeroBuffInfo({ BuffID: titanBuffID(1 + (i % 5), 1), BuffLevel: 1 }));
  const { heroBuffScrollView: strip } = await game.open('GuildBossPlayMainView');
  game.client.services.GuildBossModule.Data.CurrentLevelData.updateHeroBuffData(held);
  // The data was replaced behind the page's back, and this event makes it draw the strip again.
  game.client.EventManager.Instance.emit(game.client.EventEnum.GUILD_BOSS_BUY_BUFF_SUCCESS);
  await game.run(0.1);
  expect([strip.draggable, strip.content.width > strip.node.width]).toEqual([scrolls, scrolls]);
});

it('marks the fight of a banned player, and formats fights of minutes and of hours', async () => {
  const game = await Game.enter();
  // 75 seconds are 01:15, and 3,725 are one hour, two minutes and five seconds, 01:02:05. A time
  // of 0 is written with hours as well. Only the middle fight is banned, hence one image.
  const ReportInfo = [75, 3725, 0].map((BattleTime, i) => ({ BattleTime, IsBan: i === 1, UserInfo: { Name: `猎手${i}` } }));
  game.peer.controls.on(pb.GetGuildBossGuildRankReportInfoReq, { reply: { ReportInfo } });
  await game.open('GuildBossRankDamageView', rankedGuilds(game.player.server)[0].guild.id);
  await game.read('猎手2');
  expect(game.all('timeLabel').flatMap(label => game.texts(label))).toEqual(['01:15', '01:02:05', '00:00:00']);
  expect(game.all('banImage')).toHaveLength(1);
});

it('takes the price of a challenge once, however often it is pressed and sent', async () => {
  const game = await enterLobby({
    before(_, peer) {
      const ann = new Caller(peer);
      // Uses up the free fights, so that the next challenge has a price.
      for (let free = 0; free < titanRules.freeFights; free++) ann.ask(pb.GuildBossChallengeReq);
    },
  });
  const [gems] = owned(game, PROP_ID_GEM);
  const challenges = heard(game, pb.GuildBossChallengeReq);
  expect(game.texts('fightNode')).toEqual(['进入', `${gems}/100`]);
  // The first reply gets lost, so the client has to ask again for a challenge that the peer has
  // already taken.
  game.peer.controls.on(pb.GuildBossChallengeReq, { loseReply: true });
  await game.tap('fightBtn');
  await game.tap('continueBtn');
  // The button is out of reach while the request is under way, so the harness refuses the second
  // press.
  await expect(game.tap('fightBtn')).rejects.toThrow(/would touch/);
  await game.read('第1队出战');
  // One challenge is recorded, and 100 gems are gone on both sides.
  expect([challenges.length, ...owned(game, PROP_ID_GEM)]).toEqual([1, gems - 100, gems - 100]);
});

it("lets nobody fight without heroes, and stores three line-ups, the first of which begins as the world's", async () => {
  const game = await enterLobby();
  const team = game.player.part(Team);
  // The world's line-up is kept so that it can be put back once the lobby has been tried without
  // heroes.
  const { lineUp } = team;
  team.lineUp = [];
  await game.finish(game.client.services.GuildBossModule.initGuildBossData());
  await game.tap('fightBtn');
  expect(game.all('continueBtn')).toEqual([]);
  team.lineUp = lineUp;
  await game.tap('teamBtn');
  await game.tap('队伍2');
  await game.tap(heroes.moonGoddess.name);
  await game.close();
  await game.read('阵容设置成功');
  // Six heroes of the first line-up and the one just chosen for the second make 7, out of three
  // line-ups of six.
  expect(game.texts('heroCountText')).toEqual(['7/18']);
  const sizes = new Caller(game.peer).ask(pb.GuildBossChallengeReq).BossInfo?.HeroInfos.map(({ HeroInfos }) => HeroInfos.length);
  expect(sizes).toEqual([6, 1, 0]);
});

it('sells a buff level by level', async () => {
  const game = await enterLobby();
  const [coins] = owned(game, PROP_ID_COIN);
  await game.tap('addBuffBtn');
  // Refuses one purchase, which must cost nothing: the 12,000 coins below are the price of the
  // three levels bought afterwards.
  game.peer.controls.on(pb.BuyGuildBossHeroBuffReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.tap('添加', 0);
  await game.read('添加失败');
  for (const button of ['添加', '升级', '升级']) await game.tap(button, 0);
  expect(game.texts('buffListView')).toEqual(expect.arrayContaining(['攻击加成 +30.00%', '已满级', '更高难度解锁']));
  expect(owned(game, PROP_ID_COIN)).toEqual([coins - 12_000, coins - 12_000]);
  await game.tapBeside();
  await game.tap('Lv.3');
  await game.read('30.00%');
});

it('the open page follows the season through its states', async () => {
  const game = await Game.enter();
  for (let days = 0; days < 4; days++) game.peer.nextDay(-1);
  game.peer.nextDay(10);
  await game.finish(game.client.services.GuildBossModule.initGuildBossData());
  await game.open('GuildBossPlayMainView');
  // The page stays open from here on and has to pass from the countdown to the next state by
  // itself.
  await game.read('后结算');
  await game.read('公示中');
  expect(['fightBtn', 'lockNode', 'addBuffBtn'].flatMap(part => game.all(part))).toEqual([]);
  await game.tap('selectTeamBtn');
  await game.read('赛季开启后才能调整阵容');
});

it('gives all kill rewards at one claim, and shows the tier of the own guild', async () => {
  // Takes the player out of the first kill. That level then owes him nothing, and his list of
  // rewards begins with the second stage.
  const game = await enterLobby({ before: player => void huntOfPlayer(player).kills[0].members.splice(0) });
  const [gems] = owned(game, PROP_ID_GEM);
  await game.tap('rewardBtn');
  expect(game.texts('listView').filter(text => text.startsWith('击败'))[0]).toBe('击败难度1第2阶段的首领');
  // One press claims the three kills that still name him, 210 gems together. The list then begins
  // with the first level that hasn't fallen, the second stage of the second difficulty.
  await game.tap('领取', 0);
  await game.run(2);
  await game.tapBeside();
  expect(owned(game, PROP_ID_GEM)).toEqual([gems + 210, gems + 210]);
  expect([game.all('领取'), game.texts('listView').find(text => text.startsWith('击败'))]).toEqual([[], '击败难度2第2阶段的首领']);
  await game.tap('未达成', 0);
  await game.read('公会还没有击败');

  await game.tap('GuildBossRewardMainView/个人排名');
  expect(game.texts('selfItemView')).toEqual(['我的排名：未上榜，暂无奖励']);
  await game.tap('GuildBossRewardMainView/公会排名');
  expect(game.texts('selfRankLabel')).toEqual([String(game.client.services.GuildBossModule.Data.GuildRankIndex)]);
});

it("both boards lead to the fights of the player or guild, and a failed request shows nobody else's", async () => {
  const game = await enterLobby();
  const [first] = rankedGuilds(game.player.server);
  await game.tap('rankBtn');
  expect(game.texts('selfRankItemView')).toEqual(expect.arrayContaining(['未上榜', '炉火同盟', '0']));
  const [leader] = game.texts(game.all('userNameLabel')[0]);
  await game.tap('detailBtn', 0);
  expect(game.texts('myselfBox')).toContain(leader);
  await game.tap('GuildBossMyselfDetailView/detailBtn', 0);
  await game.read('战斗详情');
  await game.close();
  await game.close();
  // The first row's fights have just been shown, so leftovers of them would appear here if a
  // failed request didn't empty the view.
  game.peer.controls.on(pb.GetGuildBossSelfRankReportInfoReq, { code: pb.ERR_CODE.ERR_CODE_DATA_NOT_FOUND });
  await game.tap('detailBtn', 1);
  expect([game.all('myselfBox'), game.all('GuildBossMyselfDetailView/detailBtn')]).toEqual([[], []]);
  await game.close();

  await game.tap('公会排行');
  expect(game.texts(game.all('guildNameLabel')[0])).toEqual([first.guild.name]);
  await game.tap('detailBtn', 0);
  const title = () => game.texts('diffDropDown/titleLabel')[0];
  const latest = title();
  game.peer.controls.on(pb.GetGuildBossGuildRankReportInfoReq, { code: pb.ERR_CODE.ERR_CODE_DATA_NOT_FOUND });
  // The first request is refused, so the title must stay at the latest level. The second one is
  // answered and the title changes. Tapping the latest title works both times because the failure
  // left it in place.
  for (const expected of [latest, '难度1 第1阶段']) {
    await game.tap(latest);
    await game.tap('难度1 第1阶段');
    expect(title()).toBe(expected);
  }
  expect(game.texts('killTipLabel')[0]).toMatch(/^\d\d-\d\d \d\d:\d\d:\d\d 击败$/);
  // Levels count from 0, so the filter keeps the fights of the first stage, and the view must have
  // one button for each.
  expect(game.all('GuildBossRankDamageView/detailBtn')).toHaveLength(first.hunt.fights.filter(({ level }) => !level).length);
});
