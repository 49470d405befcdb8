/*
 * Walks, teleports and looks about in an entered world, and checks where team, camera, units and
 * speech bubbles end up. A test typically places the team or single heroes, runs the game for a
 * set time, and then measures distances on the map or boxes on the screen, the latter through
 * `areaOf` and `MapCover`. A stick drawn with `steer` stays drawn until `lift`, whereas `walk` is
 * given its duration. Many checks allow a small tolerance, since team, camera and bubbles may come
 * to rest at fractions.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { buildings, monsters as kinds, maps, mists, tasks, teleports } from '#content/world';
import { pb } from '#protocol/pb';
import { endGame } from '../play/Game';
import { jumpBetweenButtons, jumpTo, visit } from '../world/tour';
import { enterWorld } from './world';

afterEach(endGame);

const { UNIT_CATEGORY_MONSTER } = pb.UNIT_CATEGORY;
const { FUNCTION_UNIT_TYPE_BUILDING, FUNCTION_UNIT_TYPE_TELEPORTATION } = pb.FUNCTION_UNIT_TYPE;
/**
 * Straight-line distance in map units. Below 1 or 2, the tests take two places for the same.
 */
const distance = (a: { x: number; y: number }, b: { x: number; y: number }): number => Math.hypot(a.x - b.x, a.y - b.y);

it('steers the team by stick and by keys, with the camera above it also along walls', async () => {
  const { game, maps, view, team } = await enterWorld();
  const { keyInput } = await import('#engine/input/keys');
  const start = team();
  expect(distance(start, view().getTileObjectPosByName('VillageCenter')!)).toBeLessThan(1);
  await game.walk(0, 1, 0.5);
  expect(team().y - start.y).toBeGreaterThan(100);

  const before = team();
  keyInput.down('KeyS');
  await game.run(0.3);
  expect(team().y).toBeLessThan(before.y - 50);
  // While the controls are hidden, the key's release goes unnoticed.
  maps.onHideOperationView();
  maps.pauseMapView();
  keyInput.up('KeyS');
  maps.resumeMapView();
  maps.onShowOperationView();
  const rested = team();
  // There is no frame between down and up, so the tap on D moves nobody by itself. If S still
  // counted as held, the team would go on down in the next half second.
  for (const act of ['down', 'up'] as const) keyInput[act]('KeyD');
  await game.run(0.5);
  expect(team()).toEqual(rested);

  // Each direction is held for 5 s, long enough to come up against walls.
  for (const [dx, dy] of [
    [1, -0.3],
    [-1, -1],
    [-1, 0.2],
    [0.3, 1],
  ]) {
    await game.steer(dx, dy);
    await game.run(5);
    // The team may slide along a wall, but its own place has to stay walkable.
    expect(view().checkHeroBlockAtLocalPos(team(), true).isBlock).toBe(false);
    // The camera stays above the team as long as the stick is held. Later it may go aside with a hero who is still on his way.
    expect(distance(maps.GameMapCamera.node, team())).toBeLessThan(1);
    game.lift();
  }
});

it('a player who changes thumbs walks on without a pause', async () => {
  const { game, team } = await enterWorld();
  const { touchInput, screen } = game.client;
  // A finger id other than the one that `steer` uses, so that both thumbs can be down at the same
  // time.
  const other = 7;
  const [x, y] = [screen.width / 4, screen.height * 0.3];
  await game.steer(1, 0);
  touchInput.begin(other, x, y);
  touchInput.move(other, x, y + 80);
  // The first thumb goes up only after the second is drawn. It had pulled to the right, so the
  // climb measured from here comes from the second.
  game.lift();
  const start = team();
  await game.run(0.5);
  expect(team().y - start.y).toBeGreaterThan(100);
  touchInput.end(other, x, y + 80);
  const rested = team();
  await game.run(0.5);
  expect(team()).toEqual(rested);
});

it('the camera goes aside with a hero who would leave the screen, and comes back with the next step', async () => {
  const { game, maps, world, view, team } = await enterWorld();
  const { x, y } = team();
  const [hero] = view().getHeroUnitList();
  hero.teleportToLocalPos(x - 340, y);
  const elements = world.MapElementView!;
  elements.showArrow(0);
  await game.run(0.3);
  // The hero stands 340 units to the left, and the camera has to give way by more than 30 to keep
  // him in sight.
  expect(maps.GameMapCamera.node.x).toBeLessThan(x - 30);
  // The arrow goes round the team, not round the middle of the screen.
  expect(elements.chestParentNode.x).toBeGreaterThan(30);
  await game.walk(1, 0, 2);
  expect(distance(maps.GameMapCamera.node, team())).toBeLessThan(2);

  // A hero who was left far behind doesn't take the view away from the team while he runs after it.
  hero.teleportToLocalPos(x - 1200, y);
  await game.run(2);
  // At half the screen's width the team would be at the very edge. On a screen 720 wide the camera
  // may be less than 310 units away, which keeps the team more than 50 inside.
  expect(team().x - maps.GameMapCamera.node.x).toBeLessThan(game.client.screen.width / 2 - 50);
});

it('shows one arrow, not two, while the team walks where it leads', async () => {
  const { game, world, view } = await enterWorld();
  const teamArrow = view().getTeamUnit()!.node.child('arrowNode')!;
  const seen: boolean[] = [];
  // Runs the game a little before it looks, since the arrow can follow the stick only as frames
  // pass.
  const look = async () => {
    await game.run(0.1);
    seen.push(teamArrow.active && teamArrow.visible);
  };
  world.MapElementView!.showArrow(0);
  // The direction (1, 0.1) is about 6 degrees off the arrow's 0, near enough to count as following
  // it. (0, 1) is 90 degrees off.
  await game.steer(1, 0.1);
  await look();
  await game.steer(0, 1);
  await look();
  await game.steer(1, 0.1);
  await look();
  world.MapElementView!.hideChestArrow();
  await look();
  game.lift();
  // The team's own arrow is hidden only while the other one is shown and the stick agrees with it.
  expect(seen).toEqual([false, true, false, true]);
});

it('shows a hero who digs at the right beside the menu, not below it', async () => {
  const { game, view, team } = await enterWorld();
  const [{ nodeToScreen }, { areaOf }] = await Promise.all([import('#engine/input/touch'), import('#ui/helpers/areaOf')]);
  const { x, y } = team();
  const [hero] = view().getHeroUnitList();
  // He's put back every 0.1 s for about 3 s, because he could walk back to the team otherwise,
  // while the camera needs time to settle.
  for (let t = 0; t < 3; t += 0.1) {
    hero.teleportToLocalPos(x + 290, y);
    await game.run(0.1);
  }
  const halfBody = 45;
  const countdowns = game.texts().filter(text => /^\d+:\d\d:\d\d$/.test(text));
  // Guards the minimum below: without texts it would be `Infinity`, and a hero at any place would
  // pass.
  expect(countdowns).not.toEqual([]);
  const menu = Math.min(...countdowns.map(text => areaOf(game.all(text)[0]).left));
  expect(nodeToScreen(hero.node, 0, 0).x + halfBody).toBeLessThan(menu);
});

it('names the place where the team is by then, three seconds after it arrived, however often it crosses a border and whoever fights', async () => {
  const { game, services, world, view, team, putAt } = await enterWorld();
  // Lets what the start itself announces pass before the recording begins.
  await game.run(4);
  // Pretends that a hero is fighting all the time, which mustn't hold the name back.
  vi.spyOn(view().getHeroUnitList()[0], 'isCombatState').mockReturnValue(true);
  const shown: string[] = [];
  const show = vi.spyOn(services.GameViewCtrl, 'showFunctionTipsView');
  show.mockImplementation(async ({ tip }) => void shown.push(tip));
  await putAt(team());
  const leader = world.getTeamUnit()!;
  // Three places at 0.9 s each make 2.7 s, so nothing may be shown yet, and 0.4 s more pass the
  // three seconds. If each crossing restarted the wait, only 1.3 s would have gone by since the
  // last one and no name would come.
  for (const placeID of [1, 2, 3]) {
    leader.onMapPlaceChanged(world.getMapPlaceData(placeID));
    await game.run(0.9);
  }
  expect(shown).toEqual([]);
  await game.run(0.4);
  expect(shown).toEqual(['风车山坡']);
  // The places crossed earlier mustn't be announced late.
  await game.run(4);
  expect(shown).toHaveLength(1);
});

it('keeps the units of an area for ten seconds after the team has left', async () => {
  const { game, world, team, putAt, somewhereIn } = await enterWorld();
  // A copy, so that `first` keeps the old units when the area's own list changes. An area that has
  // none gives an empty list.
  const units = () => [...(world.getAreaUnitAry(5, UNIT_CATEGORY_MONSTER) ?? [])];
  const home = team();
  const beside = somewhereIn(4);
  expect(units()).toEqual([]);
  await putAt(beside);
  const first = units();
  expect(first.length).toBeGreaterThan(0);

  await putAt(home);
  // 8.8 s stay below the ten and 10.8 s go beyond, with some room for the time that the moves
  // take.
  await game.run(8.8);
  await putAt(beside);
  // The very same objects in the same order, not merely equal ones: the area was kept, not built
  // again.
  expect(units().map((unit, i) => unit === first[i] && !unit.isRelease)).toEqual(first.map(() => true));

  await putAt(home);
  await game.run(10.8);
  expect([units(), first.every(unit => unit.isRelease)]).toEqual([[], true]);
  await putAt(beside);
  // After the release the area is built anew, with the same `IndexID`s but with other objects.
  expect(units().map(({ IndexID }) => IndexID)).toEqual(first.map(({ IndexID }) => IndexID));
  expect(units().some(unit => first.includes(unit))).toBe(false);
});

it('teleports once at a time, with the map paused and the menu disabled meanwhile', async () => {
  const { game, maps, world, view, team } = await enterWorld();
  const arrivals: number[] = [];
  // The second request comes while the first is still running. It has to be dropped, not queued,
  // so the arrivals end as [4].
  for (const id of [4, 2]) maps.teleportToWorldMapTeleportUnit(1, id, () => arrivals.push(id));
  // After 0.9 s the teleport is still under way, so pause, menu and camera can be checked in their
  // passing state.
  await game.run(0.9);
  expect(game.all('图鉴').map(game.client.player.reaches)).toEqual([false]);
  expect([maps.isMapPaused(), maps.GameMapCamera.getCamera().fov]).toEqual([true, expect.closeTo(95)]);
  await game.until(() => arrivals.length);
  await game.run(3);
  expect([arrivals, maps.isMapPaused(), world.getCurAreaData()?.AreaID]).toEqual([[4], false, 9]);
  for (const other of [view().getTeleportPosWithUnitID(4)!, maps.GameMapCamera.node]) expect(distance(team(), other)).toBeLessThan(1);
  // The heroes have to come along with the team, and none may still be faded.
  expect(
    view()
      .getHeroUnitList()
      .every(hero => hero.isInScreen() && hero.node.opacity === 255),
  ).toBe(true);
});

it('previews a point: by itself the first time, and a tap on the way makes no second return', async () => {
  const { game, services, maps, world } = await enterWorld();
  const [at, areaID] = maps.getTaskPointInfo(tasks.beatChief.id)!;
  // The rest pattern copies the position, so that `home` stays put while the camera moves.
  const { ...home } = maps.GameMapCamera.node.position;
  const living = () => world.getAreaUnitAry(areaID!, UNIT_CATEGORY_MONSTER)?.length ?? 0;
  // With this set, the first look returns by itself, so that in the first round the tap and the
  // look's own return can both try to bring the camera back.
  services.NoviceModule.ismoveforteam = true;
  // In the first round the tap comes at 2.6 s, while the look is still on but would soon end by
  // itself. In the second, 6 s show that a later look waits for the tap.
  for (const [round, stay] of [2.6, 6].entries()) {
    let returns = 0;
    maps.previewTaskPoint(1, 13, tasks.beatChief.id, () => returns++);
    await game.run(stay);
    // `isCameraHome` is measured against the task's point, so here it's true while the camera is
    // there and not above the team.
    expect({
      round,
      isCameraHome: distance(maps.GameMapCamera.node, at!) < 1,
      areSomeAlive: living() > 0,
      isPaused: maps.isMapPaused(),
    }).toEqual({ round, isCameraHome: true, areSomeAlive: true, isPaused: true });
    await game.tap('blockSprite');
    await game.run(4);
    // One return is reported, not two. The units that were there for the look are gone again, the
    // map runs, and the camera is where it began.
    expect([returns, living(), maps.isMapPaused(), distance(maps.GameMapCamera.node, home) < 1]).toEqual([1, 0, false, true]);
  }
  // This point isn't looked at. Instead, a message asks the player to go there first.
  maps.previewTaskPoint(2, 2, tasks.beatWolfLord.id);
  await game.read('请先前往那里');
});

it("leaves the camera where the tutorial looks without a pause, though the heroes aren't in sight", async () => {
  const { game, services, maps, world } = await enterWorld();
  const [at, areaID] = maps.getTaskPointInfo(tasks.beatChief.id)!;
  const { ...home } = maps.GameMapCamera.node.position;
  services.NoviceModule.ismoveforteam = true;
  // Moves the camera without `previewTaskPoint`, and so without a pause. After 2.6 s it must still
  // be at the point, and 3 s later it's back by itself.
  world.cameraMoveToLocalPos(at!, areaID!);
  await game.run(2.6);
  expect([maps.isMapPaused(), distance(maps.GameMapCamera.node, at!) < 1]).toEqual([false, true]);
  await game.run(3);
  expect(distance(maps.GameMapCamera.node, home)).toBeLessThan(1);
});

it('lets nobody into mist until it is cleared, and what haunted it stays away then', async () => {
  const { game, world, view, team, monsters, changeMap } = await enterWorld({ as: 'new' });
  const village = view().getTeleportPosWithUnitID(1)!;
  const isBlocked = () => view().checkHeroBlockAtLocalPos(village, true).isBlock;
  const { FUNCTION_UNIT_TYPE_MISTY: MIST } = pb.FUNCTION_UNIT_TYPE;
  const isHaunted = () => monsters(kinds.villageWolf.id).length > 0;
  await changeMap(1, world.MapType, 'VillageCenter');
  expect([isBlocked(), isHaunted()]).toEqual([true, true]);
  // Walks straight at the village's portal for 4 s, so the team has to be stopped by the mist on
  // its way.
  await game.walk(village.x - team().x, village.y - team().y, 4);
  const { x, y } = view().tilePosFromLocalPos(team());
  expect(view().getMistyAreaIDWithTilePos(x, y)).toBe(0);
  // The peer has to grant the unlocking first, with a code of 0. Then the client clears the mist,
  // which takes a while, hence the wait of 7 s.
  expect((await game.finish(world.sendUnlockFunctionReq(MIST, 5)))?.Head?.Code).toBe(0);
  world.unLockMistArea(5);
  await game.run(7);
  expect(isBlocked()).toBe(false);
  // Enters the map once more, so that its units are set up with the mist already cleared.
  await changeMap(1);
  expect([isBlocked(), isHaunted()]).toEqual([false, false]);
});

it('on a long phone, heroes between two buttons speak beside both', async () => {
  const { game, services, view } = await enterWorld();
  game.client.screen.resize(390, 844);
  await game.run(3);
  const [{ HeroBubbleView }, { areaOf }] = await Promise.all([import('#battle/units/hero/HeroBubbleView'), import('#ui/helpers/areaOf')]);
  await jumpBetweenButtons(game);
  const [speaker] = view().getHeroUnitList();
  // Takes down what he may be saying already, so that the new words have to find a place of their
  // own.
  speaker.getUnitController().hideBubble();
  speaker.getUnitController().showBubble('传送真晕……下次走路行不行?', 1, 9000);
  await game.run(1.5);
  const buttons = services.GameMapManager.WorldMapManager!.MapButtonView!.node.children.filter(({ active }) => active);
  const pins = buttons.map(button => areaOf(button.child('pin')!));
  expect(pins).toHaveLength(2);
  const { left, right, bottom, top } = areaOf(game.shown(HeroBubbleView)[0].ground);
  // The largest of the four signed gaps tells whether two boxes are apart. A bubble that ends at
  // 100 and a pin that starts at 110 give 10, and boxes that overlap by 5 at the narrowest give
  // -5. An overlap of less than 2 is let pass.
  const isClear = (pin: ReturnType<typeof areaOf>) => Math.max(left - pin.right, pin.left - right, bottom - pin.top, pin.bottom - top) > -2;
  expect(pins.filter(pin => !isClear(pin))).toEqual([]);
});

it('heroes who arrive by a portal rest beside it, none with his face beneath its button', async () => {
  const { game, services } = await enterWorld();
  const [{ travelTo }, { areaOf }, { MapCover }] = await Promise.all([
    import('#world/teleport/travel'),
    import('#ui/helpers/areaOf'),
    import('#ui/helpers/MapCover'),
  ]);
  for (const { id } of [teleports.fields, teleports.ferry, teleports.home]) {
    await game.finish(travelTo(maps.homeland.id, id));
    await game.run(6);
    const buttons = services.GameMapManager.WorldMapManager!.MapButtonView!.node.children.filter(({ active }) => active);
    // Without a button nothing could be hidden, and the check below would prove nothing.
    expect(buttons.length).toBeGreaterThan(0);
    expect(buttons.filter(button => MapCover.hidesHero(areaOf(button.child('pin')!)))).toEqual([]);
  }
});

it('heroes who arrive by a portal speak clear of its button', async () => {
  const { game, services } = await enterWorld();
  await game.run(3);
  const [{ travelTo }, { HeroBubbleView }] = await Promise.all([
    import('#world/teleport/travel'),
    import('#battle/units/hero/HeroBubbleView'),
  ]);
  // Not awaited: the remark may come before the journey is over, so the test watches for it
  // instead.
  void travelTo(maps.homeland.id, teleports.graveyard.id);
  const bubbles = () => game.shown(HeroBubbleView).filter(({ node }) => node.opacity === 255);
  const pins = () => services.GameMapManager.WorldMapManager!.MapButtonView!.node.children.map(button => button.child('pin')!);
  // Bubble and button have to be there together, with the transition gone, because both boxes are
  // measured at the same moment.
  await game.until(() => bubbles().length && pins().length && !game.isOpen('MapTransitionView'), 'a remark at the portal', 20);
  const [{ ground }] = bubbles();
  const [pin] = pins();
  const { nodeToScreen } = game.client;
  const boxes = [ground, pin].map(node => ({
    low: nodeToScreen(node, node.left, node.bottom),
    high: nodeToScreen(node, node.left + node.width, node.bottom + node.height),
  }));
  // The signed gap along one axis, negative where the boxes overlap. They are apart if either axis
  // has a gap, so the larger of the two counts below.
  const gap = (axis: 'x' | 'y') => Math.max(boxes[0].low[axis] - boxes[1].high[axis], boxes[1].low[axis] - boxes[0].high[axis]);
  expect(Math.max(gap('x'), gap('y'))).toBeGreaterThan(-2);
});

it('heroes who speak in the village, where there is little room, hide nobody’s face', async () => {
  const { game, view } = await enterWorld();
  const [{ HeroBubbleView }, { MapCover }, { areaOf }] = await Promise.all([
    import('#battle/units/hero/HeroBubbleView'),
    import('#ui/helpers/MapCover'),
    import('#ui/helpers/areaOf'),
  ]);
  await game.run(4.5);
  await game.walk(-1, 0.5, 1.5);
  await game.run(1);
  const team = view().getHeroUnitList();
  const hidden: number[] = [];
  for (let i = 0; i < team.length; i++) {
    for (const hero of team) hero.getUnitController().hideBubble();
    // Pairs hero i with hero 2i, wrapped round the team. Among six, 1 speaks with 2, and 4 also
    // speaks with 2 (8 % 6), while 0 is paired with himself and speaks alone.
    for (const speaker of [team[i], team[(2 * i) % team.length]])
      speaker.getUnitController().showBubble('出发吧，前面一定有宝藏！', 1, 9000);
    await game.run(0.7);
    if (game.shown(HeroBubbleView).some(({ ground }) => MapCover.hidesHero(areaOf(ground)))) hidden.push(i);
  }
  expect(hidden).toEqual([]);
});

it('what heroes say as they arrive covers no face while they spread', async () => {
  const { game, view } = await enterWorld();
  const [{ HeroBubbleManager }, { travelTo }, { HeroBubbleView }, { MapCover }, { areaOf }] = await Promise.all([
    import('#world/bubbles/HeroBubbleManager'),
    import('#world/teleport/travel'),
    import('#battle/units/hero/HeroBubbleView'),
    import('#ui/helpers/MapCover'),
    import('#ui/helpers/areaOf'),
  ]);
  // Puts one known remark in place of whatever would be said on arrival, so that there are words
  // to look at after both journeys.
  vi.spyOn(HeroBubbleManager.Instance, 'onTeleport').mockImplementation(() => {
    view().getHeroUnitList()[1].getUnitController().showBubble('这地方阴森森的……大家别走散。', 1, 3000);
  });
  const bubbles = () => game.shown(HeroBubbleView).filter(({ node }) => node.opacity === 255);
  for (const { id } of [teleports.dragonRidge, teleports.fields]) {
    let looks = 0;
    void travelTo(maps.homeland.id, id);
    // Looks every 0.1 s while the heroes spread, since a face may be covered for just a moment.
    for (let t = 0; t < 9; t += 0.1) {
      await game.run(0.1);
      // Place and count are compared only so that a failure names the look. The array with
      // `++looks` is evaluated first, so both sides hold the same number.
      for (const { ground } of bubbles()) expect([id, ++looks, MapCover.hidesHero(areaOf(ground))]).toEqual([id, looks, false]);
    }
    // If hardly a bubble had been seen, the loop would have passed without testing anything.
    expect(looks).toBeGreaterThan(10);
  }
});

it('a player who comes home on a phone sees inn, goddess and portal whole, and his team in the middle once he walks', async () => {
  const { game, maps, view, team } = await enterWorld();
  game.client.screen.resize(390, 844);
  const [{ MapCover }, { areaOf }] = await Promise.all([import('#ui/helpers/MapCover'), import('#ui/helpers/areaOf')]);
  await game.tap('回城');
  await game.run(6);
  const isWhole = (id: number): boolean => {
    // For the home portal the id alone doesn't settle which unit is meant, so its type is checked
    // as well.
    const { node, spriteConfig } = view()
      .getUnitList()
      .find(({ UnitID, UnitType }) => UnitID === id && (id !== teleports.home.id || UnitType === FUNCTION_UNIT_TYPE_TELEPORTATION))!;
    // 35% to each side of the middle leave 70% of each dimension: a sprite 200 wide counts from 70
    // left of its middle to 70 right of it.
    const { x, y, w, h } = spriteConfig!;
    // The middle of the building, without its light, its shadow and what swings beside it.
    return !MapCover.overlaps(areaOf(node, { left: x - w * 0.35, right: x + w * 0.35, bottom: y - h * 0.35, top: y + h * 0.35 }));
  };
  expect([buildings.pub, buildings.goddess, teleports.home].map(({ id }) => isWhole(id))).toEqual([true, true, true]);
  // At home the camera may stand away from the team to show the buildings. A walk has to bring it
  // back above the team.
  await game.walk(0.4, -1, 2);
  expect(distance(maps.GameMapCamera.node, team())).toBeLessThan(2);
});

it('a player who turns his phone as he comes home sees his town at once', async () => {
  const { game, maps, world, team } = await enterWorld();
  const rise = () => maps.GameMapCamera.node.y - team().y;
  for (const [width, height] of [
    [844, 390],
    [390, 844],
  ]) {
    game.client.screen.resize(width, height);
    await game.run(2);
    // With 0 digits, `closeTo` allows a difference of less than 0.5. `cameraRise` is read after
    // each turn, so the camera has to fit the screen's new shape.
    expect([world.cameraRise > 50, rise()]).toEqual([true, expect.closeTo(world.cameraRise, 0)]);
  }
});

it('a tap on a house of the town opens it from afar, one on a portal beside the team asks where to, and a thumb that rests there does neither', async () => {
  const { game, maps, view } = await enterWorld();
  const { touchInput, nodeToScreen } = game.client;
  const placeOf = (id: number) => {
    const { node, spriteConfig } = view()
      .getUnitList()
      .find(({ UnitID, UnitType }) => UnitID === id && (id !== teleports.home.id || UnitType === FUNCTION_UNIT_TYPE_TELEPORTATION))!;
    // A place on the building that the task's card doesn't cover.
    return nodeToScreen(node, spriteConfig!.x, spriteConfig!.y - spriteConfig!.h / 4);
  };
  // Puts finger 1 down, holds it and lifts it in the same place. 0.1 s make a tap and 1 s a
  // resting thumb, and the second that follows gives a window time to open.
  const touch = async (id: number, seconds: number) => {
    const { x, y } = placeOf(id);
    touchInput.begin(1, x, y);
    await game.run(seconds);
    touchInput.end(1, x, y);
    await game.run(1);
  };
  await game.tap('回城');
  await game.run(6);
  await touch(buildings.pub.id, 1);
  expect(game.isOpen('PubMainView')).toBe(false);
  for (const [id, form] of [
    [buildings.pub.id, 'PubMainView'],
    [buildings.goddess.id, 'GoddessMainView'],
    [teleports.home.id, 'TeleportSelectView'],
  ] as const) {
    await touch(id, 0.1);
    expect([id, game.isOpen(form)]).toEqual([id, true]);
    await game.close();
  }

  // While the story points at the shortcut and the map waits, a tap on the house itself works, too.
  maps.previewTaskPoint(1, 2, buildings.pub.id);
  await game.run(1);
  expect([game.isOpen('BlockClickTransitionView'), maps.isMapPaused()]).toEqual([true, true]);
  await touch(buildings.pub.id, 0.1);
  expect([game.isOpen('BlockClickTransitionView'), game.isOpen('PubMainView')]).toEqual([false, true]);
  await game.close();

  // A second thumb that is lifted shortly after the one that steered opens nothing.
  const second = 7;
  await game.steer(0, 1);
  await game.run(0.5);
  const { x, y } = placeOf(buildings.pub.id);
  // The second thumb lands on the house while the first still steers, and goes up 0.1 s after it.
  // That is as short as a tap, but mustn't count as one.
  touchInput.begin(second, x, y);
  game.lift();
  await game.run(0.1);
  touchInput.end(second, x, y);
  await game.run(1);
  expect(game.isOpen('PubMainView')).toBe(false);
});

it('a tap on a building outside the town says that the team has to come nearer, but not on one below the mist', async () => {
  const { game, world, view } = await enterWorld();
  const { touchInput, nodeToScreen } = game.client;
  const camp = await visit(game, FUNCTION_UNIT_TYPE_BUILDING, buildings.loggingCamp.id);
  const { x, y } = camp.getRealPosition();
  // 380 units are too far away to open the camp, yet near enough to have it on the screen.
  await jumpTo(game, x, y + 380);
  const tap = async () => {
    // Worked out for each tap, as the camera may have moved since the last one.
    const { x: left, y: up } = nodeToScreen(camp.node, camp.spriteConfig!.x, camp.spriteConfig!.y);
    touchInput.begin(1, left, up);
    await game.run(0.1);
    touchInput.end(1, left, up);
    await game.run(0.3);
    return game.sees('再走近些');
  };
  // Makes the camp count as covered: it's assigned to a mist, and the mocked check reports
  // everything as locked. This case comes first, since a message left over from the other tap
  // could be taken for its own.
  camp.setMistyAreaID(mists.caves.id);
  const opened = vi.spyOn(world, 'isFunctionUnlock').mockReturnValue(false);
  expect(await tap()).toBe(false);
  opened.mockRestore();
  expect({ isTapped: await tap(), isOpen: game.isOpen('ResourceBuildingView'), isPaused: view().isPaused() }).toEqual({
    isTapped: true,
    isOpen: false,
    isPaused: false,
  });
});

it('the arrow to a chest hides no hero who stands on its way', async () => {
  const { game, world, view, team } = await enterWorld();
  const [{ MapCover }, { areaOf }] = await Promise.all([import('#ui/helpers/MapCover'), import('#ui/helpers/areaOf')]);
  const { x, y } = team();
  await jumpTo(game, x, y);
  const heroes = view().getHeroUnitList();
  // The last case is a row of heroes that leaves no free place on the arrow's line.
  for (const [far, row] of [
    [164, 1],
    [234, 1],
    [110, 6],
  ]) {
    // The row runs down from the team in steps of 70. With `far` at 110, the first hero stands 195
    // below it and the sixth 545.
    for (const [i, hero] of heroes.slice(0, row).entries()) hero.teleportToLocalPos(x, y - far - 70 * i - 85);
    world.MapElementView!.showChestArrow(-90);
    // Kept this short so that the heroes are still about where they were put.
    await game.run(0.05);
    const { chestNode, imgArrow } = world.MapElementView!;
    // Both signs are checked, the chest's and the arrow's. `far` is in the comparison only to tell
    // which case failed.
    expect([far, ...[chestNode, imgArrow.node].map(sign => MapCover.hidesHero(areaOf(sign)))]).toEqual([far, false, false]);
  }
});

it('the mark that shows where the team is heading lets a face below it be seen', async () => {
  const { game, view, team } = await enterWorld();
  await game.run(3);
  const [hero] = view().getHeroUnitList();
  const mark = view().getTeamUnit()!.node.child('arrowNode')!;
  await game.steer(0, 1);
  for (let i = 0; i < 6; i++) {
    // The team walks up all the while, so the hero is put 115 units ahead of it again at each
    // step.
    hero.teleportToLocalPos(team().x, team().y + 115);
    await game.run(0.1);
  }
  // Full opacity is 255, so the mark has to fade to less than half.
  expect(mark.opacity).toBeLessThan(120);
  game.lift();
});

it("what heroes say on a walk isn't covered by the menu that returns after it", async () => {
  const { game, view } = await enterWorld();
  const [{ HeroBubbleView }, { MapCover }, { areaOf }] = await Promise.all([
    import('#battle/units/hero/HeroBubbleView'),
    import('#ui/helpers/MapCover'),
    import('#ui/helpers/areaOf'),
  ]);
  await game.run(4.5);
  const team = view().getHeroUnitList();
  const covered: number[] = [];
  for (const [i, speaker] of team.slice(0, 3).entries()) {
    await game.run(1);
    for (const hero of team) hero.getUnitController().hideBubble();
    speaker.getUnitController().showBubble('出发吧，前面一定有宝藏！', 1, 9000, 500);
    // Up for an even index and down for an odd one, so that the walks roughly cancel out and the
    // team stays in the same part of the map.
    await game.walk(i % 2 ? 0.3 : -0.3, i % 2 ? -1 : 1, 1.2);
    // The menu returns once the stick is let go, so the words are checked only after this wait.
    await game.run(1.5);
    if (game.shown(HeroBubbleView).some(({ ground }) => MapCover.overlaps(areaOf(ground)))) covered.push(i);
  }
  expect(covered).toEqual([]);
});

it('on a short phone the words of three heroes in the village stay visible and clear of the menu, also after a walk', async () => {
  const { game, view } = await enterWorld();
  game.client.screen.resize(720, 1280);
  const [{ HeroBubbleView }, { MapCover }, { areaOf }] = await Promise.all([
    import('#battle/units/hero/HeroBubbleView'),
    import('#ui/helpers/MapCover'),
    import('#ui/helpers/areaOf'),
  ]);
  await game.run(5);
  const faults: string[] = [];
  // Looks every 0.1 s. Words mustn't fade at any time, but lying under the menu counts only where
  // `isSettled`, as words and menu may both be moving during a walk and shortly after.
  async function read(seconds: number, isSettled: boolean): Promise<void> {
    for (let t = 0; t < seconds; t += 0.1) {
      await game.run(0.1);
      for (const { node, ground, label } of game.shown(HeroBubbleView)) {
        // A bubble below full size is still growing or shrinking and isn't judged yet.
        if (node.scale < 1) continue;
        if (node.opacity < 100) faults.push(`${label.string} is gone`);
        if (isSettled && MapCover.overlaps(areaOf(ground))) faults.push(`${label.string} lies under the menu`);
      }
    }
  }
  const speak = () => {
    for (const hero of view().getHeroUnitList()) hero.getUnitController().hideBubble();
    for (const [i, text] of ['出发吧，前面一定有宝藏！', '这地方阴森森的……大家别走散。', '到了！看看附近有什么。'].entries())
      view()
        .getHeroUnitList()
        [i].getUnitController()
        .showBubble(text, 1, 9000, 700 * i);
  };
  speak();
  await read(4, true);
  speak();
  // Walks into the square.
  await game.steer(0.3, 1);
  // The 0.7 s of walking and the 2.5 s after it are read leniently, and only the last second
  // strictly.
  await read(0.7, false);
  game.lift();
  await read(2.5, false);
  await read(1, true);
  expect(faults).toEqual([]);
});

it('heroes speak beside the hint that tells of a chest', async () => {
  const { game, services, view, team } = await enterWorld();
  const [{ HeroBubbleView }, { MapHintView }, { areaOf }] = await Promise.all([
    import('#battle/units/hero/HeroBubbleView'),
    import('#map/views/MapHintView'),
    import('#ui/helpers/areaOf'),
  ]);
  await game.run(5);
  await jumpTo(game, team().x, team().y);
  await game.finish(services.GameViewCtrl.showMapHintView());
  const line = game.shown(MapHintView)[0].itemAnimation.node;
  const speaker = view().getHeroUnitList()[0].getUnitController();
  const speak = async () => {
    speaker.hideBubble();
    speaker.showBubble('这地方阴森森的……大家别走散。', 1, 3000);
    await game.run(0.4);
    return areaOf(game.shown(HeroBubbleView)[0].ground);
  };
  // Spoken once to learn where the words go while the hint is still elsewhere.
  const words = await speak();
  const hint = areaOf(line);
  // Shifts the hint by the difference between the two lower left corners, so that it lies where
  // the words were: with words at 100 and the hint at 40, it moves by 60. The same remark then has
  // to find another place.
  line.setPosition(line.x + words.left - hint.left, line.y + words.bottom - hint.bottom);
  const { left, right, bottom, top } = await speak();
  const moved = areaOf(line);
  // The largest signed gap decides: above 0 the boxes are apart, and an overlap of less than 2 is
  // let pass.
  expect(Math.max(left - moved.right, moved.left - right, bottom - moved.top, moved.bottom - top)).toBeGreaterThan(-2);
});

it('when three speak at once, nobody’s tail lies across another’s words', async () => {
  const { game, view } = await enterWorld();
  const [{ HeroBubbleView }, { areaOf }] = await Promise.all([import('#battle/units/hero/HeroBubbleView'), import('#ui/helpers/areaOf')]);
  const faults: string[] = [];
  for (const [width, height] of [
    [720, 1280],
    [390, 844],
  ]) {
    game.client.screen.resize(width, height);
    await game.run(5);
    const team = view().getHeroUnitList();
    for (const speakers of [
      [0, 1, 2],
      [3, 1, 5],
      [4, 2, 0],
    ]) {
      for (const hero of team) hero.getUnitController().hideBubble();
      for (const i of speakers) team[i].getUnitController().showBubble('这地方阴森森的……大家别走散。', 1, 9000);
      await game.run(1.5);
      const shown = game.shown(HeroBubbleView);
      // With fewer bubbles there would be less to lie across, and the check could pass too easily.
      expect(shown).toHaveLength(3);
      for (const { tail, label } of shown) {
        // The tail's lower end, half its height below its own origin, as a point on the screen.
        const { x, y } = game.client.nodeToScreen(tail!, 0, -tail!.height / 2);
        const isUnder = ({ left, right, bottom, top }: ReturnType<typeof areaOf>) => x > left && x < right && y > bottom && y < top;
        // The bubble's own box is among those tested, so the tail's end has to stick out of its
        // own words, too.
        if (shown.some(({ ground }) => isUnder(areaOf(ground)))) faults.push(`${width}, ${speakers}: ${label.string}`);
      }
    }
  }
  expect(faults).toEqual([]);
});
