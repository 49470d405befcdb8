/*
 * Plays dungeon runs through the client's own views and compares what the client's modules hold
 * with the peer's record of the player. A test enters with `enterForModes`, mostly starts a run
 * with `summon`, and then lets `clearFloor`, `toLastWait` or `fall` decide how it goes, while
 * `game.peer.controls` loses, delays or silences replies. These helpers build on each other: a run
 * must be under way before a floor can be cleared or lost, and `toLastWait` ends on a won third
 * floor before its result is read. The later tests cover sweeps, the portal and the order in which
 * gains are shown. `endGame` runs after each test, so no game carries over into the next.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { dungeonFloors } from '#content/dungeons/dungeons';
import { goods } from '#content/items/items';
import { poison } from '#content/skills/kits/common';
import { SummonPortal } from '#peer/handlers/dungeons';
import { DungeonRun, undroppedItems } from '#peer/modes/DungeonRun';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { levelIsNear } from '#tests/heroes/play';
import { isCheering } from '#tests/world/tour';
import { contentsOf, gift, widgets } from '../items/play';
import { endGame } from '../play/Game';
import { enterForModes, type ModesGame } from './play';

afterEach(endGame);

const { MAP_TYPE_SUMMON_DUNGEON: SUMMON, MAP_TYPE_SCROLL_DUNGEON: SCROLL } = pb.MAP_TYPE;
const { ATTR_TYPE_HP_VALUE: HP } = pb.ATTR_TYPE;
const { PROP_ID_COIN: COIN, PROP_ID_GEM: GEM } = pb.PROP_ID;
/** Pixels from a foe's middle to his side. */
const BODY = 30;
const challenges = { TaskType: pb.TASK_TYPE.TASK_TYPE_CHALLENGE_DUNGEON };

/** Enters a summon dungeon, so many below the highest one that is open. */
async function summon(play: ModesGame, below = 4): Promise<void> {
  await play.game.open('DungeonCenterView');
  for (let i = 0; i < below; i++) await play.game.tap('btnPreLevel');
  await play.game.tap('进入副本');
  await play.playing(SUMMON);
}
/**
 * A floor has ten packs and one leader. '10/10' alone just means that the packs have fallen and
 * the leader is due, so his own count of '1/1' is needed as well.
 */
const clearFloor = ({ game, fightUntil }: ModesGame) => fightUntil(() => game.sees('10/10') && game.texts().includes('1/1'));

async function toLastWait(play: ModesGame): Promise<void> {
  // The floor's name isn't enough, since a map can still be paused while it is shown. Waiting for
  // the pause to end makes sure that `clearFloor` then judges a third floor that is being fought.
  await play.fightUntil(() => play.game.sees('3F') && !play.maps.isMapPaused());
  await clearFloor(play);
}

/** Lets the team fall: the heroes can't hurt anybody, and fall at the first blow. */
async function fall({ game, weaken, fightUntil, foes }: ModesGame): Promise<void> {
  // Keeps each foe's maximum life from before it was raised. The condition below runs again and
  // again, so a life is noted just the first time it is met; a later reading would yield 1e9 and
  // spoil the restoring.
  const lives = new Map<ReturnType<typeof foes>[number]['Attribute'], number>();
  await fightUntil(() => {
    // Weakening and raising are repeated at each check, so that foes who appear in the meantime
    // are covered too.
    weaken('heroes');
    for (const { Attribute: life } of foes()) {
      if (!lives.has(life)) lives.set(life, life.getMaxHp());
      life.setAttrItemValue(HP, 1e9);
      life.setFullHp();
    }
    // A fall leads to the offer of a respawn while one is left, and otherwise straight to the
    // defeat, so either view ends the wait.
    return game.isOpen('DungeonRespawnView') || game.isOpen('DungeonDefeatView');
  });
  // The foes get their old maximum back, and full life with it. After a respawn the same floor has
  // to be won, which 1e9 points of life would prevent.
  for (const [life, hp] of lives) {
    life.setAttrItemValue(HP, hp);
    life.setFullHp();
  }
  await game.run(1);
}

test('a summon dungeon is fought over three floors; what dropped is paid once, though a reply is lost', async () => {
  const play = await enterForModes();
  const { game, services } = play;
  const coins = game.player.count(COIN);
  const done = game.player.progress(challenges);
  await summon(play, 0);
  // One entry costs one stone, out of a stock of fifty.
  expect(game.player.count(goods.summonStone.id)).toBe(49);
  expect(game.player.progress(challenges)).toBe(done + 1);
  // Both the step to the next floor and the completion lose a reply, so the client has to ask
  // again for something that may already be done. If a repeated completion paid twice, the coins
  // below would come to `coins + 2 * won`.
  game.peer.controls.on(pb.EnterSummonDungeonNextFloorReq, { loseReply: true });
  game.peer.controls.on(pb.CompleteSummonDungeonReq, { loseReply: true });
  await toLastWait(play);

  const { loots } = game.player.part(DungeonRun);
  const bag = services.DungeonCenterModule.getDroppedPropMap();
  // Each loot the peer has noted must appear in the client's bag with the same amount; the kinds
  // listed in `undroppedItems` are left out of this comparison.
  for (const { PropID = 0, Value } of loots) if (!undroppedItems.includes(PropID)) expect(bag.get(PropID)?.getPropCount()).toBe(Value);
  await game.read('通关用时');
  const won = loots.find(loot => loot.PropID === COIN)?.Value ?? 0;
  // The first number is the peer's count and the second the client's. Both must have grown by the
  // noted coins exactly once.
  expect([game.player.count(COIN), services.PropModule.getConsumePropCount(COIN)]).toEqual([coins + won, coins + won]);
  expect(game.player.part(SummonPortal).passed.get(1)).toBe(12);
  await game.tap('returnBtn');
  await play.expectHome();
});

test("a run goes on though the next floor's map can't be loaded for ten seconds", async () => {
  const play = await enterForModes();
  const { game, maps } = play;
  await summon(play);
  // Set while the first floor is still being fought, so its own map is already there and the
  // failure meets the loading of the second one.
  game.unreadable = 'TileMapRes';
  await clearFloor(play);
  await game.until(() => game.isOpen('MapTransitionView'), 'the way to the next floor');
  await game.run(10);
  game.unreadable = undefined;
  // Nothing is tapped after the maps have become readable again, so the client must get to the
  // second floor by its own further attempts.
  await play.fightUntil(() => game.sees('2F') && !maps.isMapPaused());
});

test("the new level from a run's experience is shown at home, not on its result", async () => {
  const play = await enterForModes({ before: levelIsNear });
  const { game } = play;
  // Pairs the level the client shows with the one the peer holds, so that a difference between the
  // two fails as well.
  const levels = () => [play.services.TeamModule.Data.TeamLevel.Value, game.player.part(Team).level];
  const [before] = levels();
  await summon(play);
  await toLastWait(play);
  await game.read('通关用时');
  // Longer than the interval of regular reports.
  await game.run(16);
  // The peer's level is still the old one too, so it is the gain itself that waits for the way
  // home and not merely its message.
  expect(levels()).toEqual([before, before]);
  await game.tap('returnBtn');
  await game.until(() => game.isOpen('TeamUpgradeView'), 'the new level', 10);
  expect(levels()).toEqual([before + 1, before + 1]);
});

test('the new level from a sweep is shown after its result, even if another view closes before', async () => {
  const { game, services } = await enterForModes({ before: levelIsNear });
  const before = services.TeamModule.Data.TeamLevel.Value;
  await game.open('DungeonCenterView');
  await game.tap('btnPreLevel');
  await game.tap('btnSweep');
  // Unlike after a run, the client's level rises within a second of the sweep. From here on just
  // the message about it is held back.
  await game.until(() => services.TeamModule.Data.TeamLevel.Value > before, 'the new level', 1);
  // This tip closes by itself while the result of the sweep is still open. Its closing must not
  // release the waiting message, which is why the result is expected to be open and the upgrade
  // view not.
  await game.open('FunctionTipsView', { tip: '击败劫匪头目！', duration: 1 });
  await game.until(() => !game.isOpen('FunctionTipsView'), 'its end', 5);
  await game.run(1);
  expect([game.isOpen('DungeonPassView'), game.isOpen('TeamUpgradeView')]).toEqual([true, false]);
  await game.tap('returnBtn');
  await game.until(() => game.isOpen('TeamUpgradeView'), 'its message', 2);
});

test('the defeat of a leader is announced and cheered, before the next floor and before the result', async () => {
  const play = await enterForModes();
  const { game } = play;
  await summon(play);
  // Pairs a leader with what must follow his defeat: the second floor after the first leader, the
  // result after the third. The second floor is fought in between without a check of its own.
  for (const [{ leader }, next] of [
    [dungeonFloors[0], '2F'],
    [dungeonFloors[2], '通关用时'],
  ] as const) {
    await play.fightUntil(() => !play.foes().length && game.sees(`击败${leader.name}！`));
    await game.until(() => isCheering(game), 'the cheers', 2);
    await game.read(next, 8);
    if (next === '2F') await play.fightUntil(() => game.sees('3F') && !play.maps.isMapPaused());
  }
});

test('once his men have fallen, a leader calls the team, and is seen whole on every shape of screen, also below his life bar', async () => {
  const play = await enterForModes();
  const { game, maps } = play;
  const { screen, nodeToScreen } = game.client;
  await summon(play);
  const leader = play.foes().find(foe => foe.isBoss())!;
  const start = maps.CurMapView!.getTeamUnitPos()!;
  // The packs are put where the team starts, so they are fought there and the leader is still at
  // his distance when he calls. Were they left at their places, the team would walk towards him
  // while fighting.
  for (const foe of play.foes()) if (foe !== leader) foe.setPosition(start.x, start.y);
  await game.read('10/10', 30);
  await game.read(`走过去，挑战${dungeonFloors[0].leader.name}！`, 3);
  expect(leader.isAttackAction()).toBe(true);
  const shapes = [
    [390, 844],
    [720, 1280],
    [1440, 810],
  ];
  for (const [width, height] of shapes) {
    screen.resize(width, height);
    await game.run(3);
    // `Top` gives the height of the leader's upper end within his node, which is turned into a
    // point on the screen. Heights grow upwards there, so staying below `screen.height` means that
    // his head isn't cut off.
    const crown = nodeToScreen(leader.node, 0, leader.getUnitController().getSubNodeConfig('Top')!.y);
    const team = nodeToScreen(maps.getCurTeamUnit()!.node, 0, 0);
    expect(crown.y).toBeLessThan(screen.height);
    // The team must stand above the lowest fifth of the screen: for a height of 844 that is above
    // about 169.
    expect(team.y).toBeGreaterThan(0.2 * screen.height);
  }
  const { lifeBar } = leader.getUnitController();
  // Enough life for the leader to outlast the checks in three shapes, three seconds each. The bar
  // is looked at during the fight, so his death would end the test early.
  leader.Attribute.setAttrItemValue(pb.ATTR_TYPE.ATTR_TYPE_HP_VALUE, 1e7);
  leader.Attribute.setFullHp();
  await play.fightUntil(() => lifeBar?.node.active);
  for (const [width, height] of shapes) {
    screen.resize(width, height);
    await game.run(3);
    expect(leader.isCombatState()).toBe(true);
    expect(lifeBar!.node.y, `the bar at ${width} x ${height}`).toBeGreaterThan(leader.getUnitController().getSubNodeConfig('Top')!.y);
  }
});

test("on a wide screen a floor's name stands clear of its leader and of the heroes", async () => {
  const play = await enterForModes();
  const { game } = play;
  game.client.screen.resize(1440, 810);
  await summon(play);
  const { FunctionTipsView } = await import('#world/functions/FunctionTipsView');
  const { areaOf } = await import('#ui/helpers/areaOf');
  // The name is measured once it is fully opaque, so that its band isn't taken halfway through its
  // appearance.
  await game.until(() => game.shown(FunctionTipsView)[0]?.tipOpacity.opacity === 255, 'the name', 5);
  const name = areaOf(game.shown(FunctionTipsView)[0].band);
  expect(name.bottom).toBeGreaterThan(0);
  const bodies = [play.foes().find(foe => foe.isBoss())!, play.maps.getCurTeamUnit()!].map(({ node }) =>
    areaOf(node, { left: -BODY, right: BODY, bottom: 0, top: 100 }),
  );
  // Two rectangles are apart if one lies wholly to the left, right, below or above the other, so
  // one of the four comparisons is enough. A name that ends at 680 clears a body from 690 to 750,
  // whatever their heights.
  for (const body of bodies)
    expect(name.right < body.left || name.left > body.right || name.top < body.bottom || name.bottom > body.top).toBe(true);
});

test('a team that has strayed to the side sees the leader who calls it whole, and itself, on every shape of screen', async () => {
  const play = await enterForModes();
  const { game, maps } = play;
  const { screen, nodeToScreen } = game.client;
  await summon(play);
  const leader = play.foes().find(foe => foe.isBoss())!;
  const start = maps.CurMapView!.getTeamUnitPos()!;
  for (const foe of play.foes()) if (foe !== leader) foe.setPosition(start.x, start.y);
  await game.read('10/10', 30);
  const team = maps.getCurTeamUnit()!.node;
  const across = (node: typeof team, x = 0) => nodeToScreen(node, x, 0).x;
  for (const [width, height] of [
    [390, 844],
    [720, 1280],
    [1440, 810],
  ]) {
    screen.resize(width, height);
    for (const side of [-1, 1]) {
      // Multiplying by `side` lets one comparison serve both directions: 340 to the left gives
      // -340 * -1 = 340, which is beyond 330, while the same place counts as -340 for the right
      // side.
      const isAside = () => (team.x - leader.node.x) * side > 330;
      // The walk stops as soon as the team is far enough aside, and gives up after thirty steps,
      // so a blocked team fails at the next expectation instead of looping forever.
      for (let i = 0; i < 30 && !isAside(); i++) await game.walk(side, 0, 0.3);
      expect(isAside()).toBe(true);
      await game.run(3);
      const sight = `${width} x ${height}, side ${side}`;
      expect(across(leader.node, -100), sight).toBeGreaterThan(0);
      expect(across(leader.node, 100), sight).toBeLessThan(screen.width);
      // Keeps the team more than 150 from either edge. On a width of 720 it may be less than 360 -
      // 150 = 210 away from the middle.
      expect(Math.abs(across(team) - screen.width / 2), sight).toBeLessThan(screen.width / 2 - 150);
    }
  }
  // The camera doesn't jump while the team walks on.
  let last = maps.GameMapCamera.node.x;
  let farthest = 0;
  // The largest shift between two neighbouring samples counts, not the whole way: sixty shifts of
  // 30 would pass, a single one of 45 would not.
  for (let i = 0; i < 60; i++) {
    await game.walk(-1, 0, 1 / 30);
    const { x } = maps.GameMapCamera.node;
    farthest = Math.max(farthest, Math.abs(x - last));
    last = x;
  }
  expect(farthest).toBeLessThan(40);
});

test('the camera goes aside with heroes who fight beyond the edge of a phone', async () => {
  const play = await enterForModes();
  const { game, maps } = play;
  await summon(play);
  const { x, y } = maps.CurMapView!.getTeamUnitPos()!;
  for (const hero of maps.CurMapView!.getHeroUnitList()) hero.teleportToLocalPos(x - 340, y);
  // The camera gets just 0.3 seconds, so it needn't have arrived. A shift of more than 30 towards
  // heroes who are 340 away shows that it has set out.
  await game.run(0.3);
  expect(maps.GameMapCamera.node.x).toBeLessThan(x - 30);
});

test('at the start of a floor its packs and their leader are wholly visible on every shape of screen, wherever they stroll', async () => {
  const play = await enterForModes();
  const { screen, nodeToScreen } = play.game.client;
  await summon(play);
  const packs = play.foes().filter(foe => !foe.isBoss());
  expect(packs).toHaveLength(10);
  const leader = play.foes().find(foe => foe.isBoss())!;
  const crown = leader.getUnitController().getSubNodeConfig('Top')!.y;
  for (const [width, height] of [
    [390, 844],
    [720, 1280],
    [1440, 810],
  ]) {
    screen.resize(width, height);
    // Kept short, so that the packs are still judged at the start of the floor.
    await play.game.run(0.1);
    expect(nodeToScreen(leader.node, 0, crown).y).toBeLessThan(screen.height);
    const hidden = packs.filter(({ Attribute, node }) => {
      // A pack may stroll to either side of its place, so half its body is added to that range: a
      // range of 50 would have to be visible from -80 to 80. Both points have the same height,
      // hence one check of `y` below.
      const reach = BODY + Attribute.getStrollRange();
      const [left, right] = [-reach, reach].map(x => nodeToScreen(node, x, 60));
      return left.x < 0 || right.x > screen.width || left.y > screen.height;
    });
    // The width stands on both sides so that a failure tells which shape hid a pack.
    expect([width, hidden.length]).toEqual([width, 0]);
  }
});

test('the second floor has a vein, which the team can work', async () => {
  const play = await enterForModes();
  const { game, maps } = play;
  await summon(play);
  await play.fightUntil(() => game.sees('2F') && !maps.isMapPaused());
  await play.playing(SUMMON);
  const [vein] = maps.CurMapView!.getUnitList().filter(unit => unit.isMaterial());
  await play.kill(vein);
  // Working the vein must not count as winning the floor; the leader still has to be beaten before
  // the third one comes.
  expect(game.sees('2F')).toBe(true);
  await toLastWait(play);
  await game.read('通关用时');
  expect(play.services.PropModule.getConsumePropCount(pb.PROP_ID.PROP_ID_COLOR_MINE)).toBe(205);
});

test('a scroll dungeon lets the fallen rise, and waits at each floor for its teleport button', async () => {
  const play = await enterForModes();
  const { game } = play;
  const gems = game.player.count(GEM);
  await game.open('DungeonCenterView', [1]);
  await game.tap('scrolls/PropItemView', 0);
  await game.read('沉没遗迹-普通');
  await game.tap('进入副本');
  for (const floor of ['1F', '2F', '3F']) {
    await game.read(floor);
    await play.playing(SCROLL);
    // The fall on the middle floor costs one respawn of 20 gems, which is the whole difference
    // expected at the end.
    if (floor === '2F') {
      await fall(play);
      await game.tap('respawnBtn');
      await play.playing(SCROLL);
    }
    await clearFloor(play);
    // Five seconds pass on a won floor and its button must still be there. In a summon dungeon the
    // next floor comes without a tap.
    await game.run(5);
    if (floor !== '3F') await game.tap('dungeonTeleportBtn');
  }
  await game.read('通关用时');
  expect([game.player.count(goods.dungeonScroll.id), game.player.count(GEM)]).toEqual([49, gems - 20]);
  await game.tap('returnBtn');
  await play.expectHome();
});

test('a fallen hero misses the next floor, until a respawn brings all back; the others keep their wounds', async () => {
  const play = await enterForModes();
  const { game, maps } = play;
  const standing = () => maps.CurMapView?.getLiveHeroList() ?? [];
  await summon(play);
  const [fallen, wounded, ...others] = standing();
  // The IDs are kept because the heroes are looked up again on the next floor, in another map's
  // manager.
  const fallenID = fallen.UnitID;
  const woundedID = wounded.UnitID;
  fallen.oreMagVue(fallen.Attribute.getMaxHp());
  await clearFloor(play);
  // Set after the floor is won, when no more blows or healing can change it. So odd a number
  // wouldn't come about by chance on the next floor.
  wounded.Attribute.setHp(123);
  await game.read('2F');
  await game.until(() => maps.CurMapManager?.getHeroUnit(woundedID)?.Attribute.getHp() === 123, 'the wound', 10);
  await play.playing(SUMMON);
  expect(maps.CurMapManager?.getHeroUnit(fallenID)).toBeFalsy();
  await fall(play);
  await game.tap('respawnBtn');
  // The two heroes singled out above are added to the others: both the fallen and the wounded one
  // must stand again.
  await game.until(() => standing().length === others.length + 2, 'the whole team', 5);
});

test('a floor stands still as soon as it is won, so that nobody falls to a poison', async () => {
  const play = await enterForModes();
  const { game, maps, foes } = play;
  const { BattleSettlement } = await import('#battle/skills/settlement/BattleSettlement');
  await summon(play);
  await play.fightUntil(() => foes().every(foe => foe.isBoss() && foe.isCombatState()));
  const heroes = maps.CurMapView!.getLiveHeroList();
  // Poisons the heroes until the last moment, since there are healers who cure it.
  while (foes().length) {
    for (const hero of heroes) BattleSettlement.Instance.onSettleUnitBuff(hero, hero, poison.id);
    // Such short steps keep the poison fresh: when the leader falls, it was renewed at most one
    // step before.
    await game.run(0.02);
  }
  expect(maps.isMapPaused()).toBe(true);
  // With one point of life left, a single further effect of the poison would kill. Three seconds
  // without a death therefore show that it has stopped.
  for (const hero of heroes) if (!hero.isDeathState()) hero.Attribute.setHp(1);
  await game.run(3);
  expect(heroes.filter(hero => hero.isDeathState())).toHaveLength(0);
});

test('no shot hangs in the air over a won floor', async () => {
  const play = await enterForModes();
  const { game, maps, foes } = play;
  const { BattleSettlement } = await import('#battle/skills/settlement/BattleSettlement');
  const shots = () => maps.CurMapView!.getUnitList().filter(unit => unit.isBullet());
  await summon(play);
  await play.fightUntil(() => foes().every(foe => foe.isBoss() && foe.isCombatState()));
  const [leader] = foes();
  // Pairs each living hero with each of his skills and takes the first pair whose first effect is
  // a hit. The blow that ends the fight below needs both the hero and the skill.
  const [hero, skill] = maps
    .CurMapView!.getLiveHeroList()
    .flatMap(one => one.Attribute.AtkSkillAry.map(blow => [one, blow] as const))
    .find(([, blow]) => blow.firstEffect?.isHittingSkill())!;
  // The leader must not fall before a tracking shot is in the air, which may take up to 20
  // seconds.
  leader.Attribute.setAttrItemValue(HP, 1e9);
  leader.Attribute.setFullHp();
  await game.until(() => shots().some(({ UnitType }) => UnitType === pb.BULLET_UNIT_TYPE.BULLET_UNIT_TYPE_TRACKING), 'a shot', 20);
  // No time passes within this loop, so the shot that was just seen is still flying when the
  // leader dies. His life is set to 1 before each blow, and blows are repeated until one kills.
  while (!leader.isDeathState()) {
    leader.Attribute.setHp(1);
    BattleSettlement.Instance.onSettleUnitSkill(hero, [leader], skill, skill.firstEffect!);
  }
  await game.until(() => maps.isMapPaused(), 'the rest', 1);
  await game.run(2);
  expect(shots()).toHaveLength(0);
});

test('two respawns a floor, each dearer; the third fall ends the run and nothing is paid', async () => {
  const play = await enterForModes();
  const { game } = play;
  const gems = game.player.count(GEM);
  const coins = game.player.count(COIN);
  await summon(play, 0);
  for (const price of ['20', '40']) {
    await fall(play);
    expect(game.texts('respawnBtn')).toContain(price);
    // The answer is held back for 1500 milliseconds, so the second tap comes while the first
    // request is still open. A respawn charged twice would break the final count of 20 + 40 = 60
    // gems.
    game.peer.controls.on(pb.RespawnSummonDungeonReq, { delay: 1500 });
    await game.tap('respawnBtn');
    await game.tap('respawnBtn');
    await play.playing(SUMMON);
  }
  await fall(play);
  const { TeamAfterFight } = await import('#heroes/team/widgets/TeamAfterFight');
  const beaten = game.shown(TeamAfterFight)[0].figures.filter(({ node }) => node.active);
  // Just the active figures are compared, and in order: the defeat must show the same heroes as
  // the map, one figure for each.
  expect(beaten.map(({ resID }) => resID)).toEqual(play.maps.CurMapManager!.getAllHeroUnitList().map(hero => hero.getResID()));
  await game.tap('DungeonDefeatView/returnBtn');
  await play.expectHome();
  expect([game.player.count(GEM), game.player.count(COIN)]).toEqual([gems - 60, coins]);
});

const leave = async ({ game }: ModesGame): Promise<void> => {
  await game.tap('btnExit');
  await game.tap('离开');
};

// Each row gives a way to end a run, whether its coins are paid, and the floor the peer's record
// must show afterwards. The ending has to close its own result view, since the shared part then
// expects the player at home.
test.each<[string, (play: ModesGame) => Promise<void>, { isPaid: boolean; floor: number }]>([
  [
    'the player quits',
    async play => {
      await leave(play);
      await play.game.tap('returnBtn');
    },
    { isPaid: false, floor: 1 },
  ],
  [
    'the offer of a respawn runs out',
    async play => {
      await fall(play);
      // Nothing is tapped here: the offer has to lapse by itself within the 25 seconds.
      await play.game.read('挑战失败', 25);
      await play.game.tap('returnBtn');
    },
    { isPaid: false, floor: 1 },
  ],
  [
    'the player quits while a cleared floor waits',
    async play => {
      await clearFloor(play);
      await leave(play);
      // Time enough for the next floor to come if leaving hadn't called it off; the run must still
      // end on floor 1.
      await play.game.run(6);
      await play.game.tap('returnBtn');
    },
    { isPaid: false, floor: 1 },
  ],
  [
    'the player quits while the last floor waits',
    async play => {
      await toLastWait(play);
      await leave(play);
      await play.game.read('通关用时');
      await play.game.run(1);
      // The last floor was already won, so leaving during its wait must lead to the result and not
      // to a defeat.
      expect(play.game.isOpen('DungeonDefeatView')).toBe(false);
      await play.game.tap('returnBtn');
    },
    { isPaid: true, floor: 3 },
  ],
  [
    'the next floor never comes',
    async play => {
      // Six requests get no answer at all. The client has to give up and offer the exit itself,
      // for which the long limit below leaves room.
      play.game.peer.controls.on(pb.EnterSummonDungeonNextFloorReq, { mute: true }, 6);
      await clearFloor(play);
      await play.game.read('退出副本', 200);
      await play.game.tap('退出副本');
    },
    { isPaid: false, floor: 1 },
  ],
])('when %s, there is a way home', async (_, end, { isPaid, floor }) => {
  const play = await enterForModes();
  const coins = play.game.player.count(COIN);
  await summon(play, isPaid ? 4 : 0);
  await end(play);
  await play.expectHome();
  // Anything the ended run still has pending gets ten seconds to show up. The current map must
  // then still be the very world the player came from.
  await play.game.run(10);
  expect(play.maps.CurMapManager).toBe(play.world);
  expect([play.game.player.count(COIN) > coins, play.game.player.part(DungeonRun).floor]).toEqual([isPaid, floor]);
});

test('a passed dungeon is swept three times a day, and a locked difficulty says what opens it', async () => {
  const { game, services } = await enterForModes();
  await game.open('DungeonCenterView');
  // The dungeon on which the page opens has no sweep yet; the one before it does.
  expect(game.all('btnSweep')).toEqual([]);
  await game.tap('噩梦');
  await game.read('先在召唤门通关精英副本（4-6级）');
  await game.tap('btnPreLevel');
  for (let i = 0; i < 3; i++) {
    await game.tap('btnSweep');
    await game.run(1.5);
    expect(game.sees('通关用时')).toBe(false);
    await game.tap('returnBtn');
  }
  await game.tap('btnSweep');
  await game.read('今天的扫荡次数已经用完');
  // Three sweeps take three of fifty stones, and the refused fourth takes none.
  expect(services.PropModule.getConsumePropCount(goods.summonStone.id)).toBe(47);
});

test('the gains of a sweep are shown without an error though all replies were lost', async () => {
  const { game } = await enterForModes();
  // Timeouts are expected here, as the replies to three requests are lost. Without this they would
  // count as faults of the test.
  game.expectFault(/time ?out/i);
  await game.open('DungeonCenterView');
  await game.tap('btnPreLevel');
  game.peer.controls.on(pb.SummonDungeonSweepReq, { loseReply: true }, 3);
  await game.tap('btnSweep');
  await game.read('恭喜获得', 60);
  expect(game.sees('网络不稳')).toBe(false);
  await game.run(0.5);
  // Checked a second time because a message about the network could also come shortly after the
  // gains.
  expect(game.sees('网络不稳')).toBe(false);
});

test('the portal lights up a second after the page opens, or at once for another dungeon', async () => {
  const { game } = await enterForModes();
  const { SummonDungeonPageView } = await import('#modes/dungeons/centre/SummonDungeonPageView');
  const isLit = () => game.shown(SummonDungeonPageView)[0].dungeonIconAnimation.isPlaying('DungeonIcon_blue');
  await game.open('DungeonCenterView');
  expect(isLit()).toBe(false);
  await game.until(isLit, 'the light', 1);
  // Opening the page anew starts the wait again, so the light that follows the choice of another
  // dungeon can't be left over from the first opening.
  await game.close();
  await game.open('DungeonCenterView');
  await game.press('btnPreLevel');
  expect(isLit()).toBe(true);
});

test('the portal is upgraded with hourglasses', async () => {
  const { game } = await enterForModes();
  await game.open('DungeonCenterView');
  await game.tap('btnUpgrade');
  await game.tap('DungeonBuildView/btnUpgrade');
  await game.read('50/12');
  await game.tap('btnSpeedUp');
  await game.read('队伍达到49级后可以升级');
  // The '50/12' read above is the stock and the price: 50 - 12 = 38 remain.
  expect(game.player.count(goods.hourglass.id)).toBe(38);
  expect(game.texts()).toContain('Lv.3召唤门');
});

test('at the end of an upgrade the client asks once a second until the server has finished it', async () => {
  const { game } = await enterForModes({ before: player => void (player.part(SummonPortal).upgradeEnd = player.now + 30) });
  await game.open('DungeonBuildView');
  // At one request a second, the eight seconds below use up about eight of these ten refusals, so
  // the upgrade still seems to be running. The remaining ones pass within the five seconds after
  // that.
  game.peer.controls.on(pb.GetSummonPortalBuildingInfoReq, { code: pb.ERR_CODE.ERR_NOT_CONDITION }, 10);
  await game.read('00:00');
  await game.run(8);
  expect(game.sees('正在升级')).toBe(true);
  await game.read('队伍达到49级后可以升级', 5);
});

test("gains that still wait when a fight begins are shown after it, and don't delay gains that come during the fight", async () => {
  const play = await enterForModes();
  const { game, services } = play;
  const closed: string[] = [];
  const gain = (name: string, id: number): void =>
    void services.RewardManager.onProcessRewards(gift(game, id), { closeCallback: () => void closed.push(name) });
  await game.open('DungeonCenterView');
  await game.press('进入副本');
  // These two arrive after the fight was chosen but before it is played, so they must wait until
  // it is over.
  for (const name of ['first', 'second']) gain(name, COIN);
  await play.playing(SUMMON);
  await game.run(1);
  expect([game.isOpen('RewardDisplayView'), closed]).toEqual([false, []]);
  gain('third', GEM);
  await game.run(1);
  await game.tapBeside();
  // The third gain came during the fight and is shown in it, ahead of the two that were there
  // first.
  expect(closed).toEqual(['third']);

  void services.GameMapManager.turnBackToWorldMapView();
  // The waiting gains come one at a time and in their old order: the second opens after the first
  // has been tapped away.
  for (const name of ['first', 'second']) {
    await game.until(() => game.isOpen('RewardDisplayView'), `the ${name} gain`);
    await game.run(1);
    await game.tapBeside();
    expect(closed.at(-1)).toBe(name);
  }
});

test.each(['right before', 'under'])('a gain that comes %s the cover of a fight that loads is shown after it', async when => {
  const play = await enterForModes();
  const { game, services } = play;
  const closed = vi.fn();
  await game.open('DungeonCenterView');
  await game.press('进入副本');
  // In the other case the gain comes before this cover is up. Both moments must have the same
  // outcome.
  if (when === 'under') await game.until(() => game.isOpen('MapTransitionView'), 'the cover');
  services.RewardManager.onProcessRewards(gift(game, COIN), { closeCallback: closed });
  await play.playing(SUMMON);
  await game.run(2);
  expect([game.isOpen('RewardDisplayView'), closed.mock.calls.length]).toEqual([false, 0]);
  void services.GameMapManager.turnBackToWorldMapView();
  await game.until(() => game.isOpen('RewardDisplayView'), 'the gain');
  await game.run(1.5);
  // A single entry of one coin shows that the gain was neither lost nor doubled by the change of
  // maps.
  expect(contentsOf(await widgets(game, 'RewardDisplayView'))).toEqual([[COIN, 1]]);
  await game.tapBeside();
  expect(closed).toHaveBeenCalledOnce();
});
