/*
 * Plays the battle map through `enterWorld` and checks walking round walls, fighting, gathering,
 * healing and the camera. Most tests set the team down with `putAt`, press or lift the stick, let
 * game time pass with `run` or `until`, and then read unit states or screen positions. Two go
 * lower: one ticks the director by a single long frame, the other moves a stepper directly. Random
 * walks draw from `drawFrom` with a fixed number. `endGame` runs after each test, so every test
 * has to enter a world of its own.
 */
import { afterEach, expect, it, vi } from 'vitest';
import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import { feetOn } from '#battle/units/view/land.testing';
import type { UnitStepper } from '#battle/units/view/UnitStepper';
import { gathering } from '#content/formulas';
import { buildings, materials, monsters, tasks } from '#content/world';
import type { Point } from '#engine/node';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import { enterWorld } from '../map/world';
import { drawFrom } from '../network/chance';
import { endGame } from '../play/Game';

afterEach(endGame);

/**
 * Area numbers for `somewhereIn`, from the same numbering that the wandering test runs through.
 */
const FIELDS = 4;
const OAK_WOOD = 5;
const apart = (a: Readonly<Point>, b: Readonly<Point>): number => Math.hypot(a.x - b.x, a.y - b.y);
const isWalledIn = (hero: HeroUnit): boolean => hero.getUnitController().stepper.isWalledIn;

it('heroes find their way round a wall to the team', async () => {
  const { game, view, putAt } = await enterWorld();
  const statue = view()
    .getUnitList()
    .find(unit => unit.UnitID === buildings.goddess.id)!;
  await putAt(statue.getRealPosition());
  const { x, y } = statue.getBlockCenter();
  // Probes outwards from the block's centre in steps of 30 and adds one more step once a point is
  // free. With the centre at x = 1000 and a block that ends at 1140, the eastern probe stops at
  // 1150 and returns 1180.
  const [west, east] = [-30, 30].map(step => {
    const at = { x, y };
    while (view().checkBlockAtLocalPos(at)) at.x += step;
    return { x: at.x + step, y };
  });
  // Proves that there is a wall to go round. Were the centre itself free, the two points would be
  // just 60 apart and the rest of the test would show nothing.
  expect(east.x - west.x).toBeGreaterThan(250);
  await putAt(east);
  const team = view().getHeroUnitList();
  // The spies are set before the teleport, so that a hero who is brought back by this animation
  // instead of on foot shows up in the last assertion.
  const drops = team.map(hero => vi.spyOn(hero.getUnitController(), 'TransitionInAnimation'));
  // The heroes go to the west side while the leader stays in the east and walks on eastwards,
  // which puts the wall between them.
  for (const hero of team) hero.teleportToLocalPos(west.x, west.y);
  await game.steer(1, 0);
  await game.until(
    () => {
      // Stands inside the polled condition, so that a hero who cuts through the wall on his way is
      // noticed too, not just one who ends up in it.
      expect(team.filter(isWalledIn)).toHaveLength(0);
      return team.every(hero => hero.node.x > east.x);
    },
    'all heroes',
    5,
  );
  // The team size is checked as well, because `every` and `filter` would also be content with an
  // empty team.
  expect([team.length >= 5, drops.flatMap(drop => drop.mock.calls)]).toEqual([true, []]);
});

it('a hero who is inside a wall when a foe comes in reach steps out before he fights', async () => {
  const { game, view, world, monsters: standing, putAt, somewhereIn } = await enterWorld();
  const leader = world.getTeamUnit()!.getUnitController().stepper;
  await putAt(somewhereIn(FIELDS));
  // Gives 24 points on a circle. The last angle is 23 / 3.8 = 6.05, just short of a full turn of
  // 6.28, so no point comes up twice.
  const around = (at: Readonly<Point>, reach: number): Point[] =>
    Array.from({ length: 24 }, (_, i) => ({ x: at.x + reach * Math.cos(i / 3.8), y: at.y + reach * Math.sin(i / 3.8) }));
  // A point counts as deep when the whole ring at distance 30 is blocked, so a hero set there has
  // to walk a stretch before he is out.
  const isDeepInWall = (at: Point): boolean => around(at, 30).every(near => view().checkHeroBlockAtLocalPos(near).isBlock);
  // Takes the first wolf with a deep wall point around it. The rings are searched from 150 to 300,
  // so the nearest ring that has one wins.
  const { wolf, wall } = standing(monsters.wolf.id)
    .map(wolf => ({ wolf, wall: [150, 200, 250, 300].flatMap(reach => around(wolf.getRealPosition(), reach)).find(isDeepInWall) }))
    .find(({ wall }) => wall)!;
  await putAt(around(wolf.getRealPosition(), 60).find(at => leader.isNoBlockPoint(at))!);
  // The pressed stick keeps the heroes from going off to fight. They are set into the wall first,
  // and lifting the stick afterwards lets the fight begin with all of them inside.
  await game.steer(0, 1);
  const team = view().getHeroUnitList();
  for (const hero of team) hero.teleportToLocalPos(wall!.x, wall!.y);
  game.lift();
  await game.until(() => {
    // Being in a wall is allowed here and so is attacking; the two together are not, at any moment
    // the condition is polled.
    expect(team.filter(hero => hero.isAttackAction() && isWalledIn(hero))).toHaveLength(0);
    return wolf.isDeathState() && !team.some(isWalledIn);
  }, 'the end of the wolf');
});

it('a fight is heard again once the file of all sounds can be read', async () => {
  const { game, monsters: standing, kill } = await enterWorld({ unreadable: 'audios' });
  game.expectFault(/audios\.json/);
  const { useAudioOutput } = await import('#engine/audio/audioOutput');
  // The returned object has to offer `setVolume` and `stop`, since whoever starts a sound gets it
  // as the handle.
  const start = vi.fn(() => ({ setVolume() {}, stop() {} }));
  useAudioOutput({ start });
  // Looks for a living wolf at the time of the call, so the second kill gets a different wolf from
  // the first.
  const next = () => standing(monsters.wolf.id).find(wolf => !wolf.isDeathState())!;
  await kill(next());
  await game.run(20);
  expect(start).not.toHaveBeenCalled();
  // From here on the file can be read. The four seconds that follow leave time for another attempt
  // at loading before the next wolf dies.
  game.unreadable = undefined;
  await game.run(4);
  await kill(next());
  expect(start).toHaveBeenCalled();
});

it('a frame of 3.5 seconds puts nobody through a wall', async () => {
  const { game, view, world, putAt, team, somewhereIn } = await enterWorld();
  const leader = world.getTeamUnit()!.getUnitController().stepper;
  const isBlocked = (x: number, y: number): boolean => view().checkHeroBlockAtLocalPos({ x, y }).isBlock;
  const { x, y } = somewhereIn(FIELDS);
  // A grid of 100 by 100 points: x runs from -1000 to +980 in steps of 20, y from 0 down to -1287
  // in steps of 13. For i = 250 the offsets are 0 and -26.
  const around = Array.from({ length: 10_000 }, (_, i) => ({ x: x + ((i % 100) - 50) * 20, y: y - Math.floor(i / 100) * 13 }));
  // Free at 0 and at 85 but blocked at 35 and 50: a wall thin enough for one long step to clear if
  // just the end point were tested.
  const isThinWall = (at: Point): boolean =>
    [0, 85].every(up => leader.isNoBlockPoint({ x: at.x, y: at.y + up })) && isBlocked(at.x, at.y + 35) && isBlocked(at.x, at.y + 50);
  const before = around.filter(isThinWall).slice(0, 8);
  // The loop below has no assertion of its own for a missing wall, so the number of places is
  // pinned here.
  expect(before).toHaveLength(8);
  for (const from of before) {
    await putAt(from);
    // Calls the world directly instead of `game.steer`, so that exactly one tick of 3.5 seconds
    // lies between pressing and releasing the stick.
    world.onJoyStickMove({ x: 0, y: 1 });
    game.client.director.tick(3.5);
    world.onJoyStickStop();
    // The point 85 further up is the free ground behind the wall, where a team that had passed
    // through would stand.
    expect(apart(team(), { x: from.x, y: from.y + 85 })).toBeGreaterThan(20);
    expect([isBlocked(team().x, team().y), view().getHeroUnitList().filter(isWalledIn).length]).toEqual([false, 0]);
  }
});

it('a team that is steered against a wall slides along it for as long as a way leads on', async () => {
  const { view } = await enterWorld();
  const ground = view();
  const draw = drawFrom(3);
  const corners = [...ground.getTripleTileBlockPosMap().values()].flatMap(polygons => polygons.flatMap(({ points }) => points));
  // Tries eleven directions up to one radian to either side of the stick. A way leads on if along
  // one of them all 15 points, from 3 to 45 units ahead, are free.
  const leadsOn = ({ footX, footY }: UnitStepper, angle: number): boolean =>
    [-1, -0.8, -0.6, -0.4, -0.2, 0, 0.2, 0.4, 0.6, 0.8, 1].some(turn =>
      Array.from({ length: 15 }, (_, i) => 3 * i + 3).every(far => {
        const at = { x: footX + far * Math.cos(angle + turn), y: footY + far * Math.sin(angle + turn) };
        return !ground.checkHeroBlockAtLocalPos(at).isBlock;
      }),
    );
  let drags = 0;
  const stuck: string[] = [];
  while (drags < 400) {
    const corner = corners[draw(0, corners.length - 1)];
    // Starts close to a random polygon corner, because that is where sliding along a wall is put
    // to the test.
    const { feet, go } = feetOn(ground, [corner.x + draw(-200, 200), corner.y + draw(-120, 120)]);
    // Copies the start before `go` moves the feet, so that the message in `stuck` names the place
    // to begin from when a failure is replayed.
    const { footX, footY } = feet;
    // Unusable starts are skipped without being counted, so 400 real drags take place however many
    // draws that needs.
    if (feet.isWalledIn || !feet.isNoBlockPoint({ x: footX, y: footY })) continue;
    feet.isSteady = true;
    const angle = draw(0, 628) / 100;
    for (let i = 0; i < 150; i++) go({ x: Math.cos(angle), y: Math.sin(angle) });
    // Being blocked is no failure in itself: in a dead end nothing leads on, and the drag passes.
    if (feet._isBlocking && leadsOn(feet, angle)) stuck.push(`from ${footX}, ${footY} at ${angle}`);
    drags++;
  }
  expect(stuck).toEqual([]);
});

it('ten minutes of wandering leave no hero behind or inside a block', { timeout: patience(2) }, async () => {
  const { game, view, world, team, putAt, somewhereIn } = await enterWorld();
  const draw = drawFrom(7);
  const heroes = view().getHeroUnitList();
  let walked = 0;
  // Ten areas with six rests of four legs make 240 legs of two seconds, or 480 seconds. The two
  // seconds after each of the 60 rests add 120, which gives the ten minutes.
  for (const area of [3, 4, 5, 6, 7, 8, 9, 11, 12, 13]) {
    await putAt(somewhereIn(area));
    for (let rest = 0; rest < 6; rest++) {
      for (let leg = 0; leg < 4; leg++) {
        const from = team();
        const angle = draw(0, 628) / 100;
        await game.steer(Math.cos(angle), Math.sin(angle));
        await game.run(2);
        // Adds the straight distance between start and end of a leg, so a detour along a wall
        // counts for less than was walked.
        walked += apart(from, team());
      }
      const living = heroes.filter(hero => hero.isAlive());
      const reach = world.getTeamUnit()!.getTeamRange() + 100;
      // Holds the leader in place, so that the others come up. The stick stays pressed, so that nobody goes off to fight.
      world.getTeamUnit()!.updateMoveSpeed(0);
      await game.until(() => living.every(hero => apart(hero.node, team()) < reach), `the heroes in area ${area}`, 6);
      // Ends the standstill set above before the stick is lifted; otherwise the next leg would
      // start with a leader at speed zero.
      world.updateTeamMoveSpeed();
      game.lift();
      await game.run(2);
      // Heroes who still follow a path are left out, since they have not settled yet.
      const standing = living.filter(hero => !hero.getUnitController().isFollowAPath);
      expect(standing.filter(isWalledIn), `area ${area}`).toHaveLength(0);
    }
  }
  // Makes sure the team really got about: 60,000 over 240 legs is an average of 250 per leg. A
  // leader who stuck fast would pass the other checks.
  expect(walked).toBeGreaterThan(60_000);
});

it('the team beats a pack, fells a tree that grows back, is paid by the server and heals in the village', async () => {
  const { game, view, world, monsters: standing, putAt, somewhereIn, team } = await enterWorld();
  const { PropModule } = await import('#items/props/PropModule');
  const { PROP_ID_COIN: coin, PROP_ID_WOOD: wood } = pb.PROP_ID;
  const count = (id: pb.PROP_ID): number => PropModule.Instance.getConsumePropCount(id);
  const village = team();
  const before = { coin: count(coin), wood: count(wood) };

  await putAt(somewhereIn(FIELDS));
  const [wolf] = standing(monsters.wolf.id);
  // The wolf is at distance 0 from itself and so belongs to the pack. That is why the check below
  // asks for more than one.
  const pack = standing(monsters.wolf.id).filter(other => apart(other.getRealPosition(), wolf.getRealPosition()) < 250);
  await putAt(wolf.getRealPosition());
  await game.until(() => pack.every(one => one.isDeathState()), 'the end of the pack', 20);
  expect([pack.length > 1, count(coin) > before.coin]).toEqual([true, true]);

  await putAt(somewhereIn(OAK_WOOD));
  const oak = view()
    .getUnitList()
    .filter(unit => unit.isMaterial())
    .find(unit => unit.UnitID === materials.oak.id)!;
  // Set before the team arrives, so that the first stroke is counted too.
  const strokes = vi.spyOn(oak, 'oreMagVue');
  await putAt(oak.getRealPosition());
  await game.until(() => oak.isDeathState(), 'the fall of the oak', 30);
  // The number of strokes must match exactly, while the wood may exceed the yield of one tree.
  expect([strokes.mock.calls.length, count(wood) - before.wood >= gathering.pieces]).toEqual([gathering.hits, true]);
  await game.steer(0, 1);
  // A pressed stick with speed zero keeps the team on the spot without letting it go off to fight
  // while the tree grows back.
  world.getTeamUnit()!.updateMoveSpeed(0);
  await game.until(() => !oak.isDeathState(), 'a new oak', oak.getRespawnCD() + 3);
  game.lift();

  const [wounded, fallen] = view().getHeroUnitList();
  wounded.oreMagVue(wounded.Attribute.getHp() - 1);
  fallen.oreMagVue(1e9);
  await putAt({ x: village.x, y: village.y + 250 });
  // On arrival the fallen hero is already at full health, while the wounded one, left with a
  // single point, still has to wait for the healing.
  expect([fallen.isFullHp(), wounded.isFullHp()]).toEqual([true, false]);
  await game.until(() => wounded.isFullHp(), 'the healing', 20);
  await game.run(30);
  // Compares the client's counts with the server's after 30 seconds, so a reward that was merely
  // shown but not booked would be noticed.
  expect([coin, wood].map(id => game.player.count(id))).toEqual([count(coin), count(wood)]);
});

it('on a low screen the camera looks up to a giant while he is fought, and stays with what he leaves until the team is led on', async () => {
  const { game, maps, world, monsters: standing, putAt, somewhereIn } = await enterWorld();
  const { screen, nodeToScreen } = game.client;
  screen.resize(1440, 810);
  await putAt(somewhereIn(12));
  const [king] = standing(monsters.stoneKing.id);
  const { x, y } = king.getRealPosition();
  await putAt({ x, y: y - 260 });
  const crown = king.getUnitController().getSubNodeConfig('Top')!.y;
  const crownOnScreen = (): number => nodeToScreen(king.node, 0, crown).y;
  const team = (): number => nodeToScreen(world.getTeamUnit()!.node, 0, 0).y;
  await game.until(() => king.isCombatState());
  // Keeps the king alive until the camera has moved.
  for (let looks = 0; looks < 8; looks++) {
    king.Attribute.setHp(king.Attribute.getMaxHp());
    await game.run(0.25);
  }
  // Screen y grows upwards, so a value below this edge means that the giant's head is not covered
  // by the top bar.
  expect(crownOnScreen()).toBeLessThan(screen.height - topBarHeight);
  // The other limit of the camera's move: the leader must stay above the lowest quarter of the
  // screen.
  expect(team()).toBeGreaterThan(0.25 * screen.height);

  king.oreMagVue(1e12);
  await game.run(4);
  expect(nodeToScreen(king.node, 0, 0).y).toBeLessThan(screen.height - topBarHeight - 100);
  await game.steer(0, -1);
  await game.run(2);
  // A precision of -1 tolerates a difference of less than 5, so the leader has to be practically
  // at mid-height again.
  expect(team()).toBeCloseTo(screen.height / 2, -1);
  expect(maps.GameMapCamera.isAway).toBe(false);
});

/** Fights the captain on a desktop until the camera has come nearer. */
async function fightCaptain() {
  const { game, maps, world, view, monsters: standing, putAt } = await enterWorld();
  const { GameMapCamera: camera } = maps;
  game.client.screen.resize(1440, 810);
  await putAt(view().getTileObjectPosByName(`task${tasks.beatCaptain.id}`)!);
  const [chief] = standing(monsters.captain.id);
  const { x, y } = chief.getRealPosition();
  await putAt({ x, y: y - 60 });
  await game.until(() => chief.isCombatState());
  // Refills the captain's health every quarter of a second for four seconds, so that he outlives
  // the camera's approach.
  for (let looks = 0; looks < 16; looks++) {
    chief.Attribute.setHp(chief.Attribute.getMaxHp());
    await game.run(0.25);
  }
  // Both tests that build on this look at the way back to the usual ratio, which means nothing
  // unless the camera has left it.
  expect(camera.ratioToUI).toBeGreaterThan(camera.usualRatio);
  return { game, world, camera, chief };
}

it('on a wide screen the camera comes nearer to a chief, and goes back once he has fallen', async () => {
  const { game, camera, chief } = await fightCaptain();
  const { screen, nodeToScreen } = game.client;
  const crown = chief.getUnitController().getSubNodeConfig('Top')!.y;
  expect(nodeToScreen(chief.node, 0, crown).y).toBeLessThan(screen.height - topBarHeight);

  chief.oreMagVue(1e12);
  await game.run(10);
  expect(camera.ratioToUI).toBe(camera.usualRatio);
});

it('a player who flees home from a chief sees the town in its usual size as soon as he arrives', async () => {
  const { game, world, camera } = await fightCaptain();
  await game.tap('回城');
  // Waits for the journey to begin before waiting for its end. Without this the next condition
  // would already hold before the camera has set off.
  await game.until(() => world.isCameraMove);
  await game.until(() => !world.isCameraMove, 'the arrival', 10);
  // The first look comes without any time passing after the arrival, and the others cover two
  // seconds, so a late zoom back would be caught.
  for (let looks = 0; looks < 8; looks++) {
    expect(camera.ratioToUI).toBeCloseTo(camera.usualRatio);
    await game.run(0.25);
  }
});

it('on a low screen heroes who ran up to their enemies fight below the top bar, not under it', async () => {
  const { game, world, view, putAt, somewhereIn } = await enterWorld();
  const { screen, nodeToScreen } = game.client;
  screen.resize(1440, 810);
  await putAt(somewhereIn(FIELDS));
  const [hero] = view().getHeroUnitList();
  const { x, y } = world.getTeamUnit()!.getRealPosition();
  const isFighting = vi.spyOn(hero, 'isCombatState').mockReturnValue(true);
  // Pins the hero 330 above the leader in every frame, because he would otherwise walk off and
  // change what the camera has to show.
  game.onFrame.push(() => hero.node.setPosition(x, y + 330));
  const crown = (): number => nodeToScreen(hero.node, 0, hero.getUnitController().getSubNodeConfig('Top')!.y).y;
  // Long enough for the frame hook to place the hero, yet short enough to measure before the
  // camera has followed.
  await game.run(0.1);
  const before = crown();
  await game.run(2);
  expect(before).toBeGreaterThan(screen.height - topBarHeight);
  expect(crown()).toBeLessThan(screen.height - topBarHeight);

  // The hero stays pinned up there, so it is the end of the fight alone that must bring the camera
  // back to the leader.
  isFighting.mockReturnValue(false);
  await game.run(3);
  expect(nodeToScreen(world.getTeamUnit()!.node, 0, 0).y).toBeCloseTo(screen.height / 2, -1);
});
