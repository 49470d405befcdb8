/*
 * Plays arena fights from the hub to the result and back, and checks what the player sees against
 * what the server has booked. `enterArena` gives a game that stands in the hub, along with helpers
 * that wait for the start of the fight, weaken a side, quit, or wait for the result. Most tests
 * press an attack button, wait for `fightBegins`, bring about an end, and return with `backToHub`.
 * Points are read from the server's standings, so that the client's texts are compared with an
 * independent figure. Lost, late or refused replies are planted through `game.peer.controls`
 * before the step that sends the request.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { buildings, heroes, tasks, maps as worldMaps } from '#content/world';
import { standingOf } from '#peer/arena/standings';
import { Caller } from '#peer/Caller';
import { skipTo } from '#peer/handlers/tasks';
import type { Player } from '#peer/Player';
import { Inventory } from '#peer/rules/Inventory';
import { Team } from '#peer/rules/Team';
import { Explored } from '#peer/world/Explored';
import { pb } from '#protocol/pb';
import { endGame, type Game } from '../play/Game';
import { requestsTo } from '../social/play';
import { tapUnit, visit } from '../world/tour';
import { ARENA_MAP, enterArena } from './play';

afterEach(endGame);

const { PROP_ID_NORMAL_ARENA_ATTACK_COUPON: COUPON, PROP_ID_GEM: GEM } = pb.PROP_ID;
/**
 * `pointsOf` reads the standings of this season. The test with new players asks for season 1
 * instead, so `pointsOf` is of no use there.
 */
const SETTLED_SEASON = 5;
/**
 * A row in the list of rivals, counted from 0. Tests that need a victory without help attack this
 * one.
 */
const WEAKEST = 3;
const pointsOf = (player: Player): number => standingOf(player.server, SETTLED_SEASON, player).points;
const sent = (requests: string[], type: { typeName: string }): number => requests.filter(name => name === type.typeName).length;

test('in a real fight nobody moves before the show has ended, and the report has the damage dealt', async () => {
  const play = await enterArena();
  const { game, maps, services } = play;
  const { EventManager } = await import('#framework/bus/EventManager');
  const { EventEnum } = await import('#framework/lists/EventEnum');
  const health: number[][] = [];
  // Keeps the reports about the player's own side, one for each hero.
  EventManager.Instance.on(EventEnum.ARENA_RECEIVE_BATTLE_RESULT, (isOwn, hp, maxHp) => isOwn && health.push([hp, maxHp]), health);
  const before = pointsOf(game.player);

  await game.tap('免费挑战', WEAKEST);
  await game.until(() => health.length);
  // The spread copies each position, so the snapshot taken before the wait can't change with the
  // units.
  const places = () => maps.CurMapView!.getUnitList().map(unit => ({ ...unit.getRealPosition() }));
  const standing = places();
  await game.run(1);
  // After a second of the show the clock still stands at its full minute and no further health
  // report has come, so no blow has been struck yet.
  expect([health.length, play.foes().length, game.sees('01:00'), game.isOpen('ArenaBattleStartView')]).toEqual([3, 5, true, true]);
  expect(places()).toEqual(standing);

  await play.fightBegins();
  const map = maps.CurMapManager!;
  const dealt = new Map<number, number>();
  const hear = map.onReceiveBattleResult.bind(map);
  // Listens in on the blows while passing them on; without the call of `hear` no damage would be
  // done. Damage is summed by hero: blows of 40 and 25 leave 65 in the map. Blows while the map is
  // paused are left out, since the report is expected to show the sums without them.
  map.onReceiveBattleResult = result => {
    if (result.SourceUnit?.isHero() && !maps.isMapPaused())
      dealt.set(result.SourceUnit.UnitID, (dealt.get(result.SourceUnit.UnitID) ?? 0) + result.Damage);
    hear(result);
  };
  await play.resultShows('win');
  // This turns the screen and leaves it tall, so the rest of the test runs at 720 by 1280.
  await expectClearOfWords(game);
  // The difference is taken on the server, then looked for in the client's texts: with 1480 before
  // and 1500 after, they must have "1500" and "+20".
  const gain = pointsOf(game.player) - before;
  expect(game.texts()).toEqual(expect.arrayContaining([String(before + gain), `+${gain}`, '0%']));
  expect(gain).toBeGreaterThan(0);
  // The seconds left tell that the fight was long enough to watch, and well within the limit.
  expect(services.ArenaModule.Data.currentArenaBattleData.currentLeaveBattleTime).toSatisfy(left => left > 15 && left < 52);

  await play.backToHub();
  await game.read(String(before + gain));
  await game.tap('reportBtn');
  await game.read(`+${gain}`);
  await game.tap('详情', 0);
  await game.read('我方造成的伤害');
  // Makes sure that fighters were heard at all. With an empty map, the comparison of texts below
  // would pass without having checked anything.
  expect(dealt.size).toBe(6);
  expect(game.texts()).toEqual(expect.arrayContaining([...dealt.values()].map(String)));
  // The details lie on top of the list of reports, so it takes two closings to get back to the
  // hub.
  await game.close();
  await game.close();
  await play.leaveHub();
  await play.expectHome();
});

test('a rival with a hero whom this client does not know fights without him, and can be beaten', async () => {
  const play = await enterArena();
  const { game } = play;
  game.expectFault(/hero 99 has no row/);
  const { byType } = game.peer.handlers;
  const start = byType.get(pb.StartAttackArenaTargetReq.typeName)!;
  // The real handler still books the fight, so its completion will be accepted later. Just the
  // first hero of the reply is changed to an ID for which the client has no row.
  byType.set(pb.StartAttackArenaTargetReq.typeName, (request, caller) => {
    const fight = start(request, caller) as pb.StartAttackArenaTargetRsp;
    fight.TargetHeroInfos[0].BriefHeroInfo!.UnitID = 99;
    return fight;
  });
  await game.tap('免费挑战', WEAKEST);
  await play.fightBegins();
  // The same row gives five foes in the fight above. The unknown hero is left out, and the other
  // four take part.
  expect(play.foes()).toHaveLength(4);
  await play.resultShows('win');
});

/** Expects the cheering team to leave the title free on both shapes of screen, and to be large on a wide one. */
async function expectClearOfWords(game: Game): Promise<void> {
  const [{ screen }, { Label }, { areaOf }, { RunResult }] = await Promise.all([
    import('#engine/screen'),
    import('#engine/widgets/label'),
    import('#ui/helpers/areaOf'),
    import('#modes/core/RunResult'),
  ]);
  const [{ crest, team }] = game.shown(RunResult);
  const [words] = crest.node.getComponentsInChildren(Label);
  // The third number is the least height of a figure on that screen. The size is set first and a
  // moment passes before measuring, because the layout has to follow.
  for (const [width, height, least] of [
    [1440, 810, 200],
    [720, 1280, 140],
  ]) {
    screen.resize(width, height);
    await game.run(0.1);
    const title = areaOf(words.node);
    for (const { node } of team.figures.filter(figure => figure.node.active)) {
      const { left, right, bottom, top } = areaOf(node);
      expect(top - bottom).toBeGreaterThan(least);
      // A figure may reach as high as the title if it stands beside it. With a title from 300 to
      // 600, one that ends at 290 passes at any height, and one that ends at 310 has to stay
      // below.
      expect(top <= title.bottom || left >= title.right || right <= title.left).toBe(true);
    }
  }
}

test('a fight is as large as the screen lets it, also when that is turned; a wide one leaves room for the stick, and a tall one loses nobody', async () => {
  const play = await enterArena();
  const { game, maps } = play;
  const [{ screen }, { nodeToScreen }] = await Promise.all([import('#engine/screen'), import('#engine/input/touch')]);
  // Changes the size and reads the camera at once, so the ratio must follow the screen without
  // waiting for a frame.
  const ratioOn = (width: number, height: number): number => {
    screen.resize(width, height);
    return maps.GameMapCamera.ratioToUI;
  };
  ratioOn(1440, 810);
  await game.tap('免费挑战', WEAKEST);
  await play.fightBegins();
  const [stick] = game.all('joyStick');
  const feet = maps.CurMapManager!.getAllHeroUnitList().map(({ node }) => nodeToScreen(node!, 0, 0).y);
  // Screen heights grow upwards here. The lowest feet have to be above the upper edge of the
  // stick, which is half its height over its centre.
  expect(Math.min(...feet)).toBeGreaterThan(nodeToScreen(stick, 0, stick.height / 2).y);
  const wide = maps.GameMapCamera.ratioToUI;
  // The array is filled from left to right, so the screen turns tall and then wide again. The
  // second value proves that turning back restores the first ratio.
  expect([ratioOn(720, 1280), ratioOn(1440, 810)]).toEqual([expect.closeTo(1.2), wide]);
  expect(wide).toBeCloseTo(4 / 3);

  // The archer shoots from where he is put, far from the others, and all are in sight nevertheless.
  ratioOn(720, 1280);
  const map = maps.CurMapManager!;
  const { x, y } = map.getTeamUnit()!.getRealPosition();
  // Puts the archer 290 to the right of the team, which is more than the tall screen shows at its
  // nearest view.
  map.getHeroUnit(heroes.archer.id)!.teleportToLocalPos(x + 290, y);
  await game.run(2);
  const standing = maps.CurMapView!.getUnitList().filter(unit => unit.isBattleUnit() && !unit.isDeathState());
  const places = standing.map(({ node }) => nodeToScreen(node!, 0, 0).x);
  expect(standing.length).toBeGreaterThan(6);
  // A margin of 50 on either side of a screen 720 wide, hence 50 and 670.
  expect([Math.min(...places) > 50, Math.max(...places) < 670]).toEqual([true, true]);

  // If the fighters stand too far apart for one view, the foes that strike at a hero stay in sight.
  const [striker, ...others] = standing.filter(unit => unit.isMonster());
  // Sets the team 540 apart and the foes 970 apart, from 350 on the left to 620 on the right, too
  // much for one view. The loop moves the archer too, so his own place has to be set after it.
  const spread = (): void => {
    for (const hero of map.getAllHeroUnitList()) hero.teleportToLocalPos(x + 270, y);
    map.getHeroUnit(heroes.archer.id)!.teleportToLocalPos(x - 270, y);
    striker.getUnitController().setBlockCenter(x - 350, y);
    for (const unit of others) unit.getUnitController().setBlockCenter(x + 620, y);
  };
  // Units go on walking and fighting, so they are put back on each frame. `pop` takes the function
  // off again, which relies on nothing else having been pushed meanwhile.
  game.onFrame.push(spread);
  await game.run(2);
  game.onFrame.pop();
  expect(nodeToScreen(striker.node!, 0, 0).x).toBeGreaterThan(30);

  // Once all stand close, the view comes near again.
  const { ratioToUI: far } = maps.GameMapCamera;
  // Gathers both sides within 60 of each other. Without a reason to stay far, the ratio has to
  // rise, and the 0.02 keeps a mere rounding difference from counting as a rise.
  for (const hero of map.getAllHeroUnitList()) hero.teleportToLocalPos(x, y);
  for (const unit of standing) if (unit.isMonster()) unit.getUnitController().setBlockCenter(x, y + 60);
  await game.run(0.5);
  expect(maps.GameMapCamera.ratioToUI).toBeGreaterThan(far + 0.02);
});

test('a new player does the task of the story: 25 points from an equal, who finds the attack in his reports', async () => {
  // Brings a player to the task that asks for an arena fight, and marks the arena as found. Both
  // players need it to stand in the same season as equals.
  const build = (player: Player): void => {
    skipTo(player, tasks.joinArena);
    player.part(Explored).add(worldMaps.homeland.id, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, buildings.arena.id);
  };
  // Assigned in `before`, which runs while `enterArena` is awaited, so it is set by the time the
  // test asks anything of him.
  let bob!: Caller;
  const play = await enterArena({
    as: 'new',
    before(player, peer) {
      bob = new Caller(peer, 'new', 'Bob');
      build(player);
      build(bob.player);
      // Bob's heroes keep level 1, which makes the victory sure. The report at the end tells the
      // two teams apart by these levels.
      for (const hero of player.part(Team).heroes.values()) hero.level = 12;
    },
  });
  const { game } = play;
  expect({ isUnranked: game.sees('排名：未上榜'), hasRate: game.sees('胜率：0%'), hasPeak: game.sees('巅峰竞技场') }).toEqual({
    isUnranked: true,
    hasRate: true,
    hasPeak: false,
  });
  // Bob is the one rival who isn't a robot, and his place in the list gives the row of the button
  // to press.
  const row = play.services.ArenaModule.Data.arenaTargetDatas.findIndex(target => !target.isRobot);
  await game.tap('免费挑战', row);
  await play.resultShows('win');
  // An equal is worth 25 points, so a new player goes from 1000 to 1025.
  expect(game.texts()).toEqual(expect.arrayContaining(['1025', '+25']));
  await play.backToHub();
  await play.leaveHub();
  await game.run(1);
  await game.tap('参加一次竞技场');
  await game.until(() => play.services.MainTaskModule.getCurMainTaskID() > tasks.joinArena.id);

  const [report] = bob.ask(pb.GetArenaBriefReportListInfoReq, { SeasonID: 1 }).BriefArenaReportInfos;
  // The report is seen from Bob's side: he lost, and the target is the attacker. He loses 12
  // points while the winner gains 25, so the two changes don't cancel out.
  expect(report).toMatchObject({ IsWin: false, ResultRankPoint: -12, TargetBriefUserInfo: { RoleID: game.player.roleID } });
  const rich = bob.ask(pb.GetArenaRichReportInfoReq, { ArenaReportID: report.ArenaReportID }).RichArenaReportInfo!;
  expect(rich.SelfHeroInfos.map(line => line.HeroInfo!.Level)).toEqual([1, 1, 1, 1]);
  expect(rich.TargetHeroInfos.every(line => line.HeroInfo!.Level === 12)).toBe(true);
});

test('attacks cost a free try, a coupon, then gems; time-out, defeat and quitting lose; three fights count as one visit', async () => {
  const play = await enterArena({
    before(player) {
      // With four attacks used up, one free attack is left for the first fight, and the second has
      // to take the coupon.
      player.counter('free arena attacks', 'day').value = 4;
      // The difference sets the stock to exactly one coupon, whether the player had none or
      // several.
      player.part(Inventory).add(COUPON, 1 - player.count(COUPON));
    },
  });
  const { game, services } = play;
  const joins = vi.spyOn((await import('#tasks/core/TaskCenterModule')).TaskCenterModule.Instance, 'updateArenaTimes');
  const offers = vi.spyOn((await import('#platform/feed/FeedGameSubscribeUtils')).FeedGameSubscribeUtils, 'showSubscribeView');
  const gems = game.player.count(GEM);
  // Each row has the button to press, the way the fight ends, and the coupons and gems left after
  // it. The free try leaves both alone, the second fight takes the coupon, and the third costs 30
  // gems.
  const ends = [
    { button: 'freeAttackBtn', end: () => play.maps.pauseMapView(), time: '时间到，对手还未全部倒下', stock: [1, gems] },
    { button: 'attackBtn', end: () => play.weaken('heroes'), stock: [0, gems] },
    { button: 'attackBtn', end: play.quit, stock: [0, gems - 30] },
  ];
  // Rows without a text of their own look for the caption of the points, which is on the result
  // page anyway.
  for (const { button, end, time = '我的积分', stock } of ends) {
    const before = pointsOf(game.player);
    await game.tap(button, 0);
    await play.fightBegins();
    await end();
    await play.resultShows('lose');
    // After a defeat the difference is negative, so its text already has the minus sign: 1468
    // after 1480 gives "-12".
    expect(game.texts()).toEqual(expect.arrayContaining([time, String(pointsOf(game.player) - before)]));
    expect([COUPON, GEM].map(id => services.PropModule.getConsumePropCount(id))).toEqual(stock);
    await play.backToHub();
  }
  // The visit isn't counted while the player is still in the hub, even after three fights.
  expect(joins).not.toHaveBeenCalled();
  expect(offers).toHaveBeenLastCalledWith(pb.FEED_GAME_SCENE.FEED_GAME_SCENE_CHALLENGE_ARENA);
  await play.leaveHub();
  await game.tap('jingjichangbtn');
  await play.leaveHub();
  // The second visit was without a fight, and the count still has to be one.
  expect(joins).toHaveBeenCalledOnce();
});

test('a fallen fighter of either side stays down', async () => {
  const play = await enterArena();
  await play.game.tap('免费挑战');
  await play.fightBegins();
  const sides = [play.maps.CurMapView!.getHeroUnitList(), play.foes()];
  const [hero, foe] = sides.map(([first]) => first);
  // 180 steps of a quarter of a second. The steps are short so that a unit that gets up again is
  // caught soon after.
  for (let seconds = 0; seconds < 45; seconds += 0.25) {
    // Keeps the first unit of each side close to death, though a friend may heal him.
    for (const unit of [hero, foe]) if (!unit.isDeathState()) unit.Attribute.setHp(1);
    // The others are kept at full health, so that neither side is beaten early and the fight goes
    // on around the fallen.
    for (const unit of [...sides[0].slice(1), ...sides[1].slice(1)]) if (!unit.isDeathState()) unit.Attribute.setFullHp();
    // Taken before time passes. Whoever was down at the start of the step must still be down at
    // its end, while one who falls during it is checked from the next step on.
    const fallen = [hero, foe].filter(unit => unit.isDeathState());
    await play.game.run(0.25);
    expect(fallen.filter(unit => !unit.isDeathState())).toEqual([]);
  }
  // Without a fall on both sides the checks in the loop would have had nothing to look at.
  expect([hero.isDeathState(), foe.isDeathState()]).toEqual([true, true]);
});

test('refreshes are free three times, then cost gems; during the rest nothing is sent', async () => {
  const { game, services } = await enterArena();
  const offered = () => services.ArenaModule.Data.arenaTargetDatas.map(target => target.userData.Name);
  const first = offered();
  const gems = game.player.count(GEM);
  // The fourth press finds another button, since the three free refreshes are used up, and costs
  // 10 gems.
  for (const button of ['freeRefreshBtn', 'freeRefreshBtn', 'freeRefreshBtn', 'refreshBtn']) {
    await game.tap(button);
    await game.run(0.6);
  }
  expect(offered()).not.toEqual(first);
  expect(game.texts()).toEqual(expect.arrayContaining(offered()));
  // The server's stock and the client's are compared with the same figure, so a price shown but
  // not booked, or booked twice, fails.
  expect([game.player.count(GEM), services.PropModule.getConsumePropCount(GEM)]).toEqual([gems - 10, gems - 10]);

  // Of the 120 s asked for, 30 pass, which leaves about a minute and a half of the rest. The text
  // is therefore matched up to the minutes, and the seconds are left open.
  game.peer.nextDay(120);
  await game.run(30);
  // Recording starts here, so the refreshes above don't count among the requests that must not be
  // sent.
  const requests = requestsTo(game);
  await game.tap('refreshBtn');
  await game.tap('免费挑战');
  await game.read('竞技场正在结算，00:01:');
  expect(requests.filter(name => name.includes('Arena'))).toEqual([]);
});

test('the building opens the hub only when the season has begun', async () => {
  const { game, leaveHub } = await enterArena();
  await leaveHub();
  const arena = await visit(game, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, buildings.arena.id);
  const obstacles = [
    [{ code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED }, '竞技场暂时无法进入'],
    [{ reply: { ArenaSeasonInfo: { SeasonStartTime: game.player.now + 7500 } } }, '竞技场将在02:04:'],
  ] as const;
  for (const [rule, text] of obstacles) {
    game.peer.controls.on(pb.GetArenaInfoReq, rule);
    await tapUnit(game, arena);
    await game.read(text);
    await game.run(1);
    expect(game.isOpen('ArenaMainView')).toBe(false);
  }
  // No obstacle is planted for this tap, so the same building now lets the player in. It shows
  // that the two refusals left nothing locked.
  await tapUnit(game, arena);
  await game.read('免费刷新');
});

test("the last season's result is shown once, and the tiers mark the player's own rank", async () => {
  const { game, leaveHub } = await enterArena();
  await leaveHub();
  await game.tap('jingjichangbtn');
  await game.run(1);
  // The result was due at the first visit, so this second one must open without it.
  expect(game.isOpen('ArenaSeasonRewardView')).toBe(false);
  await game.tap('rewardBtn');
  await game.read('尚未参与');
  await game.tap('赛季奖励');
  expect({ isMissing: game.sees('尚未参与'), hasOwnRank: game.sees('我的排名'), hasPrizes: game.sees('4~10') }).toEqual({
    isMissing: false,
    hasOwnRank: true,
    hasPrizes: true,
  });
});

test('if the server names no attackers, the player chooses them first, and the way back leads into the fight', async () => {
  const play = await enterArena();
  const { game } = play;
  // Stands for a server that names no attackers: the client's list is emptied after the hub has
  // loaded it.
  play.services.ArenaModule.Data.attackingUnitIDs = [];
  await game.tap('免费挑战');
  await game.read('返回后立即开战');
  // Closing the choice of heroes is what starts the fight; no second press of the attack button is
  // needed.
  await game.close();
  await play.playing(ARENA_MAP);
});

test('two attack buttons pressed at once start one fight', async () => {
  const play = await enterArena();
  const { game } = play;
  const requests = requestsTo(game);
  // The start stays unanswered for a second, so the other presses fall into the time in which the
  // first is pending.
  game.peer.controls.on(pb.StartAttackArenaTargetReq, { delay: 1000 });
  const { ArenaMainItem } = await import('#modes/arena/normal/ArenaMainItem');
  // The buttons are clicked directly in one loop, without waiting between them as a tap would. No
  // frame passes in which the page could lock the other rows.
  for (const row of game.shown(ArenaMainItem)) row.freeAttackBtn.click();
  await play.playing(ARENA_MAP);
  expect(sent(requests, pb.StartAttackArenaTargetReq)).toBe(1);
});

// A refusal is final, so one is enough. Silence makes the client repeat the request, so the rule
// has to cover three tries, or a repeat would get through before the player presses again.
test.each([
  { name: 'refused', rule: { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED }, times: 1 },
  { name: 'never answered', rule: { mute: true }, times: 3 },
  { name: 'booked, but never answered', rule: { loseReply: true }, times: 3 },
])('a start that is $name leaves the page as it was, and the next press takes one free fight', async ({ rule, times }) => {
  const play = await enterArena();
  const { game } = play;
  const { Data: arena } = game.client.services.ArenaModule;
  const free = arena.freeAttackTimes;
  game.peer.controls.on(pb.StartAttackArenaTargetReq, rule, times);
  await game.tap('免费挑战');
  // Long enough for the silent tries to run out, so the second tap meets a page that is ready
  // again.
  await game.run(25);
  await game.tap('免费挑战');
  await play.playing(ARENA_MAP);
  // Also holds in the third case, where the server had already booked the first start: the next
  // press must not take a second free fight.
  expect(arena.freeAttackTimes).toBe(free - 1);
});

test.each([
  { name: 'is never answered', rule: { mute: true }, times: 3 },
  { name: 'is refused', rule: { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED }, times: 1 },
  { name: 'is booked, but its replies are lost', rule: { loseReply: true }, times: 3 },
])('a victory whose completion $name is sent again as a victory, and counts once', async ({ rule, times }) => {
  const play = await enterArena();
  const { game } = play;
  const before = pointsOf(game.player);
  game.peer.controls.on(pb.CompleteAttackArenaTargetReq, rule, times);
  await game.tap('免费挑战', WEAKEST);
  await play.fightBegins();
  // The foes are weakened so that the fight is won, whatever happens to the report of it.
  play.weaken('foes');
  await game.run(60);
  // If the completion hasn't got through within the minute, the player quits. That must send the
  // victory again and not turn it into a defeat.
  if (!game.isOpen('ArenaBattleResultView')) await play.quit();
  await play.resultShows('win');
  // A range, because the gain depends on the rival's points. A defeat would give a negative number
  // and fail.
  expect(pointsOf(game.player) - before).toSatisfy(gain => gain >= 10 && gain <= 40);
  await play.backToHub();
  await game.read(String(pointsOf(game.player)));
});

test("a fight that the server doesn't know ends with the old score; if the server keeps refusing, the player can leave", async () => {
  const play = await enterArena();
  const { game } = play;
  const { controls } = game.peer;
  const requests = requestsTo(game);
  controls.on(pb.CompleteAttackArenaTargetReq, { code: pb.ERR_CODE.ERR_CODE_ARENA_COMPLETE_ATTACK_TARGET_NOT_FOUND });
  await game.tap('免费挑战');
  await play.fightBegins();
  await play.quit();
  // A second end of the same fight, after the player has already quit. It must not change the
  // result or send another completion.
  play.maps.CurMapManager!.onTeamDefeated();
  await play.resultShows('lose');
  // The expression finds a change of points, such as "+25" or "-12", but not a plain score like
  // "1480". The server booked nothing, so no change may be shown.
  expect([game.sees('1480'), game.texts().some(text => /^[-+]\d/.test(text))]).toEqual([true, false]);
  await play.backToHub();

  // Two refusals, one for each of the two attempts to quit that follow. After the second the
  // player is offered a way out.
  controls.on(pb.CompleteAttackArenaTargetReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED }, 2);
  await game.tap('免费挑战');
  await play.fightBegins();
  await play.quit();
  await game.run(1);
  await play.quit();
  await game.until(() => game.isOpen('NetworkConfirmPopupView'));
  await game.tap('btnOK');
  await play.playing(pb.MAP_TYPE.MAP_TYPE_WORLD);
  await play.leaveHub();
  await play.expectHome();
  // One completion for the first fight and two for the second make three. More would mean that the
  // client keeps repeating a request that was refused.
  expect(requests.filter(name => name.includes('CompleteAttackArena')).length).toBeLessThanOrEqual(3);
});

test("an arena map that can't be loaded leads back to the hub", async () => {
  const play = await enterArena();
  const { game } = play;
  // Loading fails in more than one place, and the wording isn't what is tested, so any fault is
  // accepted here.
  game.expectFault(/.*/);
  // The reply names a map that can't be loaded, which lets the start succeed on the server and
  // fail in the client.
  game.peer.controls.on(pb.StartAttackArenaTargetReq, { reply: { MapID: 77 } });
  await game.tap('免费挑战');
  await game.until(() => game.isOpen('SystemConfirmPopupView'));
  // The view that announces the fight has to be gone as well, or it would cover the hub to which
  // the player returns.
  expect([game.isOpen('ArenaBattleStartView'), game.isOpen('ArenaMainView')]).toEqual([false, true]);
});
