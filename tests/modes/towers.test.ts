/*
 * Plays the tower modes through the client's pages and compares what the screen shows with what
 * the peer has stored. Most tests set the passed floors on the peer before entering, open the
 * page, fight on the tower map and return by way of the page to the hub. Progress is kept per
 * tower: key 0 holds the trial tower, and the element tower of the day has its own key. Faults are
 * injected by rules on the peer for a request type, which have to be set before the client sends
 * that request. The game is ended after each test, so nothing carries over.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { bonusesIn, topFloor } from '#content/dungeons/towers';
import { tasks } from '#content/world';
import { Story, skipTo } from '#peer/handlers/tasks';
import { towerOfToday } from '#peer/handlers/towers';
import { Climbs, passedFloors } from '#peer/modes/towers';
import { runCommand } from '#peer/operator/orders';
import type { Player } from '#peer/Player';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { nestCard } from '../tour/steps';
import { enterForModes, type ModesGame } from './play';

afterEach(endGame);

const { MAP_TYPE_TOWER: TOWER, MAP_TYPE_ELEMENT_TOWER: ELEMENT_TOWER } = pb.MAP_TYPE;
const { PROP_ID_TRIAL_TOWER_ATTACK_COUPON: COUPON, PROP_ID_GEM: GEM } = pb.PROP_ID;

/** Opens the trial tower's page at a floor. */
async function onFloor(floor: number, prepare?: (player: Player) => void): Promise<ModesGame> {
  // The page opens at the floor after the last one passed, so floor 12 needs 11 passed floors. The
  // extra preparation comes last and can add to this state or override it.
  const before = (player: Player): void => {
    const { passed } = player.part(Climbs);
    passed.clear();
    passed.set(0, floor - 1);
    prepare?.(player);
  };
  const play = await enterForModes({ before });
  await play.game.tap('挑战');
  await play.game.tap('challengeBtn', 1);
  await play.game.read(`第${floor}层`);
  return play;
}

/** Starts the fight. Declines the offer of a direct pass, if there is one. */
async function fight(play: ModesGame): Promise<void> {
  await play.game.tap('fightBtn');
  // The offer stands between the button and the fight; left open, it would keep the battle clock
  // from appearing.
  if (play.game.sees('要直达吗')) await play.game.tap('取消');
  await play.game.until(() => play.game.sees('01:30'));
  expect(play.game.sees('击败全部敌人')).toBe(true);
  await play.playing(TOWER);
}

async function backOnPage(play: ModesGame): Promise<void> {
  const { game } = play;
  // The button alone isn't enough: it can exist while a node that swallows touches or the map
  // transition still covers it, and a tap would then be lost.
  await game.until(() => game.all('fightBtn').length && !game.all('emptyRaycastTotalNode').length && !game.isOpen('MapTransitionView'));
}
async function leaveHub(play: ModesGame): Promise<void> {
  await backOnPage(play);
  await play.game.tap('TowerView/closeBtn');
  await play.expectHome();
}

test('from a fight over the next floor to a treasure floor, its box and the floor above', async () => {
  const play = await onFloor(8);
  const { game } = play;
  // Taken before the fight, so that the check at the end measures just what this climb has paid.
  const gems = game.player.count(GEM);
  expect(game.sees('元素之塔')).toBe(false);
  await fight(play);
  await game.read('5秒后挑战下一层');
  await game.tap('enterNextBtn');
  await game.read('试炼之塔 第9层', 100);
  // Floor 10 comes next and holds a box instead of enemies, so the victory on floor 9 offers
  // neither of the usual buttons, just the one for the box.
  expect([game.all('confirmBtn'), game.all('enterNextBtn')]).toEqual([[], []]);
  await game.tap('openBoxBtn');
  await backOnPage(play);
  await game.tap('开启宝箱');
  await game.until(() => game.isOpen('RewardDisplayView'));
  await game.run(3);
  await game.close();
  await game.read('11/20');
  await backOnPage(play);
  // Seven floors were passed at the start; two fights and the box make 10. Each fight takes one
  // ticket, which leaves 48, and the box takes none but pays 100 gems.
  expect([passedFloors(game.player, 0), game.player.count(COUPON), game.player.count(GEM)]).toEqual([10, 48, gems + 100]);
  expect(game.player.progress({ TaskType: pb.TASK_TYPE.TASK_TYPE_CHALLENGE_TRIAL_TOWER })).toBeGreaterThanOrEqual(2);
  await leaveHub(play);
  await game.open('TowerView');
  await game.read('元素之塔');
});

test("the countdown leads through the hub to the next fight, even if the tower's data comes late", async () => {
  const play = await onFloor(5);
  await fight(play);
  await play.game.read('挑战成功');
  // Set after the victory shows, so the delay of four seconds hits the page's refresh on the way
  // back and not the request made when the page was first opened.
  play.game.peer.controls.on(pb.GetTrialTowerInfoReq, { delay: 4000 });
  await play.game.read('可以从第6层直达');
  await play.game.tap('取消');
  await play.game.read('试炼之塔 第6层');
});

test('a direct pass pays for all floors on the way, once', async () => {
  const play = await onFloor(12);
  const { game, services } = play;
  const gems = game.player.count(GEM);
  await game.tap('fightBtn');
  await game.tap('确认');
  await game.read('一口气通过了');
  const passed = passedFloors(game.player, 0);
  // Eleven floors were passed before. If the pass ended at 35, the text would have to name 24
  // floors.
  expect(game.sees(`一口气通过了${passed - 11}层`)).toBe(true);
  // Every tenth floor pays 100 gems, and the one at floor 10 lies behind the player already. A
  // pass up to 35 would cross 20 and 30: floor(35 / 10) - 1 = 2, so 200 gems. The client's own
  // count is read, which would show a reward that was added twice.
  expect(services.PropModule.getConsumePropCount(GEM)).toBe(gems + 100 * (Math.floor(passed / 10) - 1));
  await game.run(1);
  await game.tap('confirmBtn');
  await leaveHub(play);
});

test('a player who has left when skipped floors are paid is shown their rewards, once', async () => {
  const play = await onFloor(12);
  const { game, services } = play;
  const gems = game.player.count(GEM);
  // The reply takes eight seconds and the player closes the page after about six, so the rewards
  // arrive when the page that asked for them is gone.
  game.peer.controls.on(pb.DirectPassTrialTowerReq, { delay: 8000 });
  await game.tap('fightBtn');
  await game.tap('确认');
  await game.run(6);
  await game.tap('TowerView/closeBtn');
  await game.until(() => game.isOpen('RewardDisplayView'), 'the prizes', 10);
  expect(game.player.count(GEM)).toBeGreaterThan(gems);
  // The client and the peer must agree, or the rewards were shown without being added, or were
  // added twice.
  expect(services.PropModule.getConsumePropCount(GEM)).toBe(game.player.count(GEM));
  await game.run(3);
  await game.close();
  // Leaves time for a second display, which would appear after the first is closed.
  await game.run(3);
  expect([game.isOpen('RewardDisplayView'), game.isOpen('TrialTowerDirectRewardView')]).toEqual([false, false]);
});

// Floor 12 leads to the offer of a direct pass, while floor 10 holds a box, so the same button
// sends a different request in each row.
test.each([
  [12, pb.DirectPassTrialTowerReq],
  [10, pb.OpenTrialTowerRewardBoxReq],
])('from floor %i the page goes on to the floor that was reached, though all replies were lost', async (floor, request) => {
  const { game } = await onFloor(floor);
  await game.run(3);
  game.expectFault(/time ?out/i);
  // The peer carries out the request but its reply is lost, three times in a row. The page
  // therefore has to learn of the progress in another way than from the reply.
  game.peer.controls.on(request, { loseReply: true }, 3);
  await game.tap('fightBtn');
  if (game.sees('要直达吗')) await game.tap('确认');
  await game.until(() => game.isOpen('RewardDisplayView'));
  // The expected floor comes from the peer's progress, as the length of a direct pass isn't fixed
  // here. With 10 floors passed, the page must show floor 11.
  expect(game.texts('TowerView')).toEqual(expect.arrayContaining([`第${passedFloors(game.player, 0) + 1}层`, '挑战']));
});

// The columns are two parts of the title, the level given to all heroes, and the floor. Nobody's
// health is touched in this test, so the outcome depends on the levels alone.
test.each([
  ['a team that has the power advised', 'wins', 40, 61],
  ['one that has two thirds of it', 'loses', 10, 59],
])('%s %s after a real fight', async (_, outcome, level, floor) => {
  const play = await onFloor(floor, player => {
    for (const hero of player.part(Team).heroes.values()) hero.level = level;
  });
  await fight(play);
  const begun = play.game.player.now;
  await play.game.until(() => play.game.isOpen('TrialTowerBattleWinView') || lost(play)(), 'an end', 120);
  // The fight must also last more than 12 seconds on the player's clock, so a result that comes
  // without real fighting fails the test.
  expect([lost(play)(), play.game.player.now - begun > 12]).toEqual([outcome === 'loses', true]);
});

/** Keeps these sides at full health until the fight is over. */
async function endure({ game, foes, maps }: ModesGame, sides: { foes?: boolean; heroes?: boolean }, isOver: () => unknown): Promise<void> {
  // The healing sits inside the polled condition, so it is repeated until the fight ends. The
  // limit of 120 seconds lies above the 90 seconds of the battle clock, which leaves room for a
  // fight that runs out of time.
  await game.until(
    () => {
      const units = [...(sides.foes ? foes() : []), ...(sides.heroes ? (maps.CurMapView?.getLiveHeroList() ?? []) : [])];
      for (const { Attribute } of units) Attribute.setHp(Attribute.getMaxHp());
      return isOver();
    },
    'the end of the fight',
    120,
  );
}
/**
 * Returns a function, so that it can be handed over as a condition to wait for. To know the state
 * at once, call the result, as in lost(play)().
 */
const lost = (play: ModesGame) => () => play.game.isOpen('TrialTowerBattleLoseView');

// Each row names a cause, a floor and the steps that bring the defeat about. A row may return
// before the defeat is visible, since the shared part waits for the losing view itself.
test.each<[string, number, (play: ModesGame) => Promise<void>]>([
  [
    'the team falls',
    61,
    async play => {
      // The foes are healed first, then the living heroes are put at 1 health, so the next blow
      // fells them while no foe can be worn down.
      await endure(play, { foes: true }, () => {
        for (const hero of play.maps.CurMapView?.getLiveHeroList() ?? []) hero.Attribute.setHp(1);
        return lost(play)();
      });
      expect(play.game.texts('mineBattleItem')).toContain('0%');
    },
  ],
  [
    'time runs out',
    61,
    async play => {
      // With both sides kept at full health nobody falls, and the clock has to run from 01:30 down
      // to 00:00.
      await endure(play, { foes: true, heroes: true }, lost(play));
      expect(play.game.sees('00:00')).toBe(true);
    },
  ],
  [
    'the player quits',
    61,
    async play => {
      await play.game.tap('quitBattleBtn');
      await play.game.tap('确认');
    },
  ],
  [
    'too little health is left for a victory',
    14,
    async play => {
      // Holds the heroes at 30 percent, for example 300 of 1000, while the foes are left to die.
      // The enemy side reads 0% at the end, and still the floor is lost.
      await play.game.until(() => {
        for (const { Attribute } of play.maps.CurMapView?.getLiveHeroList() ?? []) Attribute.setHp(Math.round(Attribute.getMaxHp() * 0.3));
        return lost(play)();
      });
      expect(play.game.texts('otherBattleItem')).toContain('0%');
    },
  ],
  [
    'the server refuses the victory',
    12,
    async play => play.game.peer.controls.on(pb.PassTrialTowerReq, { code: pb.ERR_CODE.ERR_NOT_CONDITION }),
  ],
])('when %s the floor is lost, and there is a way home', async (_, floor, end) => {
  const play = await onFloor(floor);
  await fight(play);
  await end(play);
  await play.game.until(lost(play));
  await play.game.run(1);
  await play.game.tap('returnBtn');
  await leaveHub(play);
  // The floor isn't counted, but the ticket stays spent: 49 are left, whatever the cause of the
  // defeat.
  expect([passedFloors(play.game.player, 0), play.game.player.count(COUPON)]).toEqual([floor - 1, 49]);
});

// The last column is the peer's progress. When replies are lost the report has still been carried
// out, so floor 12 counts. A peer that stays mute six times leaves it at 11, and the way out is
// then the network popup and not the victory view.
test.each([
  [{ loseReply: true }, 1, 'confirmBtn', 12],
  [{ loseReply: true }, 3, 'confirmBtn', 12],
  [{ mute: true }, 6, 'NetworkConfirmPopupView/退出', 11],
])('a battle report with the fault %j still leads home', async (rule, times, way, passed) => {
  const play = await onFloor(12);
  play.game.peer.controls.on(pb.PassTrialTowerReq, rule, times);
  await fight(play);
  // Either ending will do here; the button tapped next exists in just one of them, so a wrong
  // ending still fails.
  await play.game.until(() => play.game.sees('挑战成功') || play.game.sees('重新启动'), 'an end', 120);
  await play.game.run(1);
  await play.game.tap(way);
  await leaveHub(play);
  expect(passedFloors(play.game.player, 0)).toBe(passed);
});

test('after a defeat the player fights again, or goes to the training ground', async () => {
  const play = await onFloor(61);
  const { game } = play;
  await fight(play);
  // The first choice starts the next fight by itself, by way of the page, so the second round
  // finds the player on the tower map again. The two fights cost two tickets, hence 48 at the end.
  for (const choice of ['againFightBtn', 'trainingBtn']) {
    await play.playing(TOWER);
    await game.tap('quitBattleBtn');
    await game.tap('确认');
    await game.until(lost(play));
    await game.run(1);
    await game.tap(choice);
    await game.until(() => game.isOpen('TowerView'));
  }
  await game.until(() => game.isOpen('TrainingGroundView') && !game.isOpen('TowerView'));
  expect(game.player.count(COUPON)).toBe(48);
});

test("a floor that was won counts though the player leaves it offline, and isn't reported again", async () => {
  const play = await onFloor(12);
  const { game } = play;
  const { NetworkManager } = await import('#net/NetworkManager');
  const { TrialTowerModule } = await import('#modes/towers/TrialTowerModule');
  game.peer.controls.on(pb.PassTrialTowerReq, { loseReply: true });
  await fight(play);
  // Waits for the peer's progress and not for the screen, because the reply is lost and the client
  // doesn't know yet that the floor counts.
  await game.until(() => passedFloors(game.player, 0) === 12, 'the report', 120);
  // Makes the client believe that the connection is closed while the socket itself stays as it is.
  // The real method has to be back before the player leaves, or the page couldn't load its data.
  const isOpen = vi.spyOn(NetworkManager.Instance, 'isOpen').mockReturnValue(false);
  await game.until(() => game.isOpen('NetworkConfirmPopupView'), 'the way out', 100);
  isOpen.mockRestore();
  await game.run(1);
  await game.tap('NetworkConfirmPopupView/退出');
  await backOnPage(play);
  game.expectFault(/closed|dropped/i);
  // Watches from here on, so the report made during the fight isn't counted. Dropping all
  // connections then forces a reconnect, which is when a report kept by mistake would be sent
  // again.
  const reports = vi.spyOn(TrialTowerModule.Instance, 'confirmTrialBattle');
  game.peer.dropAll();
  await game.run(20);
  expect([reports.mock.calls, game.sees('挑战成功'), game.sees('重新启动')]).toEqual([[], false, false]);
});

test("today's element tower strengthens its favoured heroes, and its page goes on to the next floor", async () => {
  const play = await onFloor(12);
  const { game, maps, world, services } = play;
  // A server may name no line-up until the player has chosen one. The player then does so before the first fight.
  const { ElementTowerInfo } = (await game.finish(
    services.GameNetService.sendMsg(new (await import('#protocol/pb')).pb.GetElementTowerInfoReq()),
  ))!;
  // Empties the line-up in an otherwise real reply, so the rest of the page still gets true data.
  game.peer.controls.on(pb.GetElementTowerInfoReq, { reply: { ElementTowerInfo: { ...ElementTowerInfo, AttackHeroUnitIDs: [] } } });
  await game.tap('元素之塔');
  await game.tap('recommandBtn');
  await game.read('+40.00%');
  await game.tap('敌方加成');
  await game.read('全部敌人的');
  await game.close();
  // Notes each hero's attack on the world map, without the tower's bonus, to compare it with the
  // attack in the fight.
  const bare = new Map(world.getAllHeroUnitList().map(hero => [hero.UnitID, hero.Attribute.getAtk()]));
  await game.tap('fightBtn');
  await game.read('返回后立即开战');
  // Closing the line-up view is what starts the fight, as the text read just before announces.
  await game.close();
  await game.read('01:30');
  const favoured = bonusesIn(towerOfToday(game.player), 1).UpHeroInfo?.HeroUnitIDs ?? [];
  expect(maps.checkCurrentMapType(ELEMENT_TOWER)).toBe(true);
  const fighters = maps.CurMapManager!.getAllHeroUnitList().filter(({ UnitID }) => bare.has(UnitID));
  // Without this check the loop below would pass with no heroes to compare.
  expect(fighters.length).toBeGreaterThan(1);
  // Works both ways: favoured heroes must be stronger than before, and the others must not be.
  for (const { UnitID, Attribute } of fighters) expect(Attribute.getAtk() > bare.get(UnitID)!).toBe(favoured.includes(UnitID));
  await game.read('挑战成功');
  await game.run(1);
  await game.tap('confirmBtn');
  await backOnPage(play);
  expect(game.texts()).toContain('2/10');
  expect(passedFloors(game.player, towerOfToday(game.player))).toBe(1);
});

test('the last box leaves a notice in place of the button, also at the next visit', async () => {
  const play = await onFloor(topFloor);
  const { game } = play;
  // The highest floor is a box, so opening it completes the tower without a fight.
  await game.tap('开启宝箱');
  await game.until(() => game.isOpen('RewardDisplayView'));
  await game.run(3);
  await game.close();
  await game.read('你已登上塔顶');
  await game.tap('TowerView/closeBtn');
  await game.open('TowerView');
  await game.read('你已登上塔顶');
  expect([game.all('fightBtn'), passedFloors(game.player, 0)]).toEqual([[], topFloor]);
});

test('the box of an element tower is opened, and the climb goes on', async () => {
  // This runs after the trial tower's floors are set, so both towers have progress: 11 floors
  // there and 9 here, which puts the element tower at its box on floor 10.
  const { game } = await onFloor(12, player => player.part(Climbs).passed.set(towerOfToday(player), 9));
  const before = game.player.count(GEM);
  await game.tap('元素之塔');
  await game.tap('开启宝箱');
  await game.until(() => game.isOpen('RewardDisplayView'));
  await game.run(3);
  await game.close();
  await game.read('第11层');
  const { PropModule } = game.client.services;
  expect([passedFloors(game.player, towerOfToday(game.player)), PropModule.getConsumePropCount(GEM)]).toEqual([10, game.player.count(GEM)]);
  expect(game.player.count(GEM)).toBeGreaterThan(before);
});

test('a ticket that comes back while the page is open can be spent', async () => {
  const play = await onFloor(61, player => {
    player.pay({ PropID: COUPON, Value: player.count(COUPON) });
    // A ticket takes 1800 seconds to return. Starting the count 1800 - 40 seconds ago leaves 40
    // seconds to wait, so the page first shows 0/1, then 1/1, and then 29 minutes and some seconds
    // for the next one.
    player.counter(`recovery of ${COUPON}`).value = player.now - 1800 + 40;
  });
  await play.game.read('0/1');
  await play.game.read('1/1');
  await play.game.read('29分');
  await fight(play);
});

test("an element tower stops at the week's limit; at midnight the next day's tower takes its place", async () => {
  const play = await onFloor(12, player => player.part(Climbs).passed.set(towerOfToday(player), 60));
  const { game } = play;
  const today = towerOfToday(game.player);
  await game.tap('元素之塔');
  await game.tap('limitFightTipBtn');
  await game.read('爬塔可以使自己变得更加强大');
  await game.close();
  await game.tap('TowerView/closeBtn');
  // Sets the clock to 30 seconds before midnight. The page is opened about 15 seconds later, still
  // on the old tower at floor 61, and has to change to the new one at floor 1 while it is open.
  game.peer.nextDay(30);
  await game.run(15);
  await game.open('TowerView', pb.TOWER_TYPE.TOWER_TYPE_ELEMENT);
  await game.read('61/70');
  await game.read('1/10');
  expect(towerOfToday(game.player)).not.toBe(today);
  await game.tap('fightBtn');
  await play.playing(ELEMENT_TOWER);
});

test('a fight that runs into the truce is the last of the day, and the page tells how long the truce lasts', async () => {
  const play = await onFloor(12);
  const { game } = play;
  await game.tap('元素之塔');
  await game.tap('fightBtn');
  await play.playing(ELEMENT_TOWER);
  // The truce covers the last 300 seconds of the day, so 240 seconds before midnight lies one
  // minute inside it. The running fight may still be won, but no next one is offered.
  game.peer.nextDay(240);
  await game.read('挑战成功');
  await game.run(1);
  expect(game.all('enterNextBtn')).toEqual([]);
  await game.tap('TrialTowerBattleWinView/openBoxBtn');
  await backOnPage(play);
  await game.tap('fightBtn');
  // Less than four minutes are left by now, so the minutes read 03; the seconds are left open
  // because they depend on how long the steps before took.
  await game.read('休战中，00:03:', 1);
  expect(passedFloors(game.player, towerOfToday(game.player))).toBe(1);
});

test('a truce that begins during the climb leaves the hub usable', async () => {
  const play = await onFloor(12);
  const { game } = play;
  await game.tap('元素之塔');
  await game.tap('fightBtn');
  await play.playing(ELEMENT_TOWER);
  await game.read('挑战成功');
  await game.run(1);
  // Moves the clock to two seconds before the truce.
  game.peer.nextDay(302);
  await game.tap('confirmBtn');
  // Six seconds are enough to cross into the truce, which begins while the player is on the way
  // back to the page.
  await game.run(6);
  await leaveHub(play);
});

test('a closed element tower lets nobody in', async () => {
  // The command reaches the server before the client enters, so the page meets a tower that is
  // closed from the start.
  const { game } = await onFloor(12, ({ server }) => runCommand(server, '/close elements'));
  await game.tap('元素之塔');
  await game.tap('fightBtn');
  await game.read('当前无法挑战', 1);
});

test('the first floor stands on the ground, the others above clouds', async () => {
  const play = await onFloor(1);
  expect(play.game.all('downCloudNode')).toEqual([]);
  await fight(play);
  await play.game.read('挑战成功');
  await play.game.run(1);
  await play.game.tap('confirmBtn');
  await backOnPage(play);
  expect(play.game.all('downCloudNode')).toHaveLength(1);
});

test('the daily rewards show the stage that the passed floors lie in', async () => {
  const { game } = await onFloor(12);
  await game.tap('每日奖励');
  await game.until(() => game.all('ownStage').length);
  const [min, max] = game.texts('ownStage')[0].match(/\d+/g)!.map(Number);
  // The stage's two bounds must enclose the 11 floors passed; a stage from 1 to 20 would do.
  expect([min <= 11, max >= 11, game.all('notPassNode')]).toEqual([true, true, []]);
});

test('the hub asks the server once a minute', async () => {
  const { game } = await enterForModes();
  const floors: boolean[] = [];
  // Each row gives the passed floors and the seconds to wait before the hub is opened. The second
  // row changes the peer at once after a visit, so the hub still shows old data; after 60 seconds
  // the third shows floor 77, the one after 76.
  for (const [passed, seconds] of [
    [11, 0],
    [76, 0],
    [76, 60],
  ]) {
    game.player.part(Climbs).passed.set(0, passed);
    await game.run(seconds);
    await game.tap('挑战');
    await game.read('前往');
    floors.push(game.texts('ChallengeMainView').includes('77'));
    await game.close();
  }
  expect(floors).toEqual([false, false, true]);
});

test("the hub shows where the dragons' nest lies, and says how to get there", async () => {
  const { game } = await enterForModes();
  await game.tap('挑战');
  await nestCard(game);
  await game.read('龙巢在龙脊山上，可乘传送阵前往', 1);
});

test("after the story's end the hub leads to a building that was never raised", async () => {
  const before = (player: Player): void => {
    skipTo(player, tasks.beatWolfLord);
    // Zero leaves the player without a current task, so the hub can't count the tasks that stand
    // before a mode and must not show that text.
    player.part(Story).taskID = 0;
  };
  const game = await Game.enter({ as: 'new', before });
  await game.tap('挑战');
  await game.read('解锁');
  expect(game.sees('个主线任务后开启')).toBe(false);
});

test.each([
  [tasks.climbTower, 2],
  // This task comes early in the story, though its number lies beyond all others.
  [tasks.raiseHeroes, 13],
])('at $name the hub shows how many tasks stand before each mode', async (task, count) => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, task) });
  await game.open('ChallengeMainView');
  // The number follows the order of the story and not the task's own number, which the second row
  // would otherwise get wrong.
  await game.read(`再完成${count}个主线任务后开启`);
});
