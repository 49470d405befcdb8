/*
 * Checks what happens when one map gives way to another: the order of the steps, what the player
 * sees meanwhile, where the team stands afterwards, and what is left behind. Most tests enter the
 * world through `enterWorld` and switch with its `changeMap` or by teleport. Those that need a map
 * mode besides the world register a small one with `addMode`. Several end with a short walk,
 * because a team that moves proves that the controls were given back. Others make the server or
 * the loader fail, and expect the old state or a way out for the player.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { buildings, maps as worldMaps } from '#content/world';
import type { Node } from '#engine/node';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { endGame, Game } from '../play/Game';
import { visit } from '../world/tour';
import { enterWorld } from './world';

afterEach(endGame);

/**
 * The test mode is registered under an existing map type, so changing to `TEST_MODE` leads to the
 * `CaveManager` from `addMode`.
 */
const { MAP_TYPE_WORLD, MAP_TYPE_PEAK_ARENA: TEST_MODE } = pb.MAP_TYPE;
const { FUNCTION_UNIT_TYPE_MISTY: MIST } = pb.FUNCTION_UNIT_TYPE;
const cave = worldMaps.treasureCave.id;

/** Registers a mode that overrides only what every mode has to. */
async function addMode() {
  // The base classes are imported at the call. The tests call this after entering the world and
  // before the first change to `TEST_MODE`, which needs the mode registered.
  const { BaseMapManager } = await import('#map/BaseMapManager');
  const { BaseMapView } = await import('#map/BaseMapView');
  const { WorldTileMapPath } = await import('#map/MapConst');
  class CaveView extends BaseMapView {
    override getTiledMapResPath = () => WorldTileMapPath + this.MapID;
  }
  class CaveManager extends BaseMapManager {
    getAreaRelationMap = () => ({ [cave]: { 1: [] } });
    getStartPoint = () => 'VillageCenter';
    protected initMapComponent = (node: Node) => node.addComponent(CaveView);
  }
  (await import('#map/mapModes')).registerMapMode(TEST_MODE, CaveManager);
}

/** Records the calls of the methods that `words` lists, in their order. */
function trace(calls: string[], owners: readonly object[], words: string): void {
  for (const name of new Set(words.split(' '))) {
    // Takes the first owner that has the method, inherited ones included. A name that no owner has
    // makes `Reflect.get` throw, so a renamed method can't silently drop out of the check.
    const owner = owners.find(one => name in one)!;
    const original = Reflect.get(owner, name);
    // The wrapper is set on the object itself and hides the method of its class, so calls on other
    // instances aren't recorded.
    Reflect.set(owner, name, (...args: unknown[]) => {
      // Repeats in a row count once: a, a, b, a is recorded as a, b, a. So a step may run for many
      // units in turn, but not return after another step.
      if (calls.at(-1) !== name) calls.push(name);
      return original.apply(owner, args);
    });
  }
}

it('unloads and loads in the order that modes and units rely on', async () => {
  const { game, maps, world, view, changeMap } = await enterWorld();
  // Serves both as the list of methods to trace and as the sequence expected. A step added here is
  // therefore traced as well.
  const order = [
    'pauseMapView onHideOperationView unLoadMap onDestroyEventListener releaseAreaUnit releaseAllUnits removeTeamUnit ReleaseStaticRes',
    'removeAllButtons clearAllElements clearData handleCleanOnUnloadMap onInitWorldInfo onInitData onCompleteInitData onInitMapNode',
    'initMapComponent onCompleteInitMapView _onInitAreaData onInitEventListener onInitTeam loadNewAreaUnit onCompleteLoadNewMap',
    'onWaittingLoadingUnit onCompleteShowMap resumeMapView onShowOperationView onStartPlaying',
  ].join(' ');
  const calls: string[] = [];
  trace(calls, [maps, world, view(), world.MapButtonView!, world.MapElementView!, world.getWorldSyncManager()], order);
  await changeMap(2, MAP_TYPE_WORLD, 'TeleportationCircle2');
  expect(calls.join(' ')).toBe(order);
  expect([world.MapID, game.node('Root/GameScene/GameMapCanvas/MapGround')?.active]).toEqual([2, true]);
});

it('shows a map whole from its first moment, at the login and after a change', async () => {
  const game = await Game.start();
  const { GameMapManager: maps, TeamModule } = game.client.services;
  const late: number[] = [];
  // Hooked in before the login, so that the very first frame with an open view of the map counts.
  // Frames behind the launch screen or the transition are passed over. A unit that ought to show
  // but hasn't loaded is noted in each frame in which it is missing.
  game.onFrame.push(() => {
    if (!game.node('GameLaunch') && !game.isOpen('MapTransitionView'))
      for (const unit of maps.CurMapView?.getUnitList() ?? [])
        if (unit.tiledUserData?.isTiledNodeShow && !unit.isLoad()) late.push(unit.UnitID);
  });
  await game.enterAs('settled');
  await game.finish(maps.onChangeMapView(2, MAP_TYPE_WORLD, TeamModule.getCurTeamHeroAry(), 'TeleportationCircle2'));
  await game.until(() => !game.isOpen('MapTransitionView'));
  // Leaves the hook some frames after the transition has gone, since those are the ones that
  // matter.
  await game.run(0.2);
  expect([maps.CurMapManager?.MapID, late]).toEqual([2, []]);
});

it('teleports to another map and back, and gives the controls back each time', async () => {
  const { game, maps, world, view, team } = await enterWorld();
  // Goes to map 2 and then back to map 1, so both directions are checked. `done` ends the wait
  // once the teleport reports back.
  for (const mapID of [2, 1]) {
    await game.finish(new Promise<void>(done => maps.teleportToWorldMapTeleportUnit(mapID, 1, done)));
    await game.run(0.5);
    const at = team();
    expect(view().getTeleportPosWithUnitID(1)).toMatchObject({ x: expect.closeTo(at.x), y: expect.closeTo(at.y) });
    // The camera is back at its normal zoom, and the mask over the input is gone.
    expect([world.MapID, maps.GameMapCamera.getCamera().zoom, game.isOpen('InputMaskView')]).toEqual([mapID, expect.closeTo(1), false]);
    expect(
      view()
        .getHeroUnitList()
        .every(hero => hero.isInScreen() && hero.tiledUserData?.isActive && hero.node.opacity === 255),
    ).toBe(true);
    await game.walk(0, -1, 0.4);
    expect(team()).not.toEqual(at);
  }
});

it('swaps the main screen for a mode, and returns to the very spot', async () => {
  const { game, maps, team, changeMap } = await enterWorld();
  await addMode();
  await game.walk(0, 1, 0.5);
  const left = team();
  await changeMap(cave, TEST_MODE);
  expect([maps.WorldMapView, maps.getChasingPoint(), game.isOpen('MenuView')]).toEqual([null, [undefined, undefined], false]);
  // Moves the team within the mode, so that a return which wrongly kept the mode's position would
  // be noticed.
  await game.walk(0, 1, 1);
  await game.finish(maps.turnBackToWorldMapView());
  await game.read('图鉴');
  await game.run(2);
  expect([team(), maps.isMapPaused()]).toEqual([left, false]);
});

it('offers the button of the building before which the team stands again after a mode, before it takes a step', async () => {
  const { game, maps, world, changeMap } = await enterWorld();
  await addMode();
  await visit(game, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, buildings.dragonNest.id);
  const isOffered = () => !!world.getFunctionUnitButton(buildings.dragonNest.id, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING);
  expect(isOffered()).toBe(true);
  await changeMap(cave, TEST_MODE);
  expect(isOffered()).toBe(false);
  await game.finish(maps.turnBackToWorldMapView());
  await game.until(() => !maps.isMapPaused());
  // Nobody walks between the return and the check, so the button has to come from the return
  // itself.
  await game.run(1);
  expect(isOffered()).toBe(true);
});

it('takes no window along into a fight', async () => {
  const { game, changeMap } = await enterWorld();
  await addMode();
  await game.finish(game.client.services.GameViewCtrl.showResourceBuildingView(4000007));
  await changeMap(cave, TEST_MODE);
  expect(game.isOpen('ResourceBuildingView')).toBe(false);
});

it('a change of map during the way home waits until the team has arrived', async () => {
  const { game, maps, team, changeMap } = await enterWorld();
  await addMode();
  await game.tap('回城');
  // Waits until the way home is under way, so that the change of map falls into the middle of it.
  await game.until(() => maps.WorldMapManager?.isCameraMove);
  expect(await changeMap(cave, TEST_MODE)).toBe(true);
  await game.finish(maps.turnBackToWorldMapView());
  await game.read('出城');
  await game.until(() => !maps.isMapPaused());
  const home = team();
  await game.walk(0, -1, 0.4);
  expect(team()).not.toEqual(home);
});

it("keeps a map's mists open when the server refuses its state at the return", async () => {
  const { game, world, changeMap } = await enterWorld();
  // Leaving map 1 first makes the return ask the server for its state again. The answer is a
  // refusal, so the open mist has to come from what was known before.
  await changeMap(cave);
  game.peer.controls.on(pb.GetWorldInfoReq, { code: pb.ERR_CODE.ERR_CODE_SERVER_BUSY }, 3);
  await changeMap(1);
  expect([world.MapID, world.isFunctionUnlock(MIST, 5)]).toEqual([1, true]);
});

it('learns what is open on a map though the connection is slow and loses the first reply', async () => {
  const { game, world, changeMap } = await enterWorld();
  // The spy only watches. No call to it means that the state came from a later reply of the server
  // and wasn't recalled from before.
  const recall = vi.spyOn(world, 'restoreWorldInfo');
  game.peer.controls.latency = 600;
  game.peer.controls.on(pb.GetWorldInfoReq, { loseReply: true });
  await changeMap(2);
  expect([world.MapID, recall.mock.calls]).toEqual([2, []]);
});

it("says so when a map can't be loaded, and brings the team back to where it stood", async () => {
  const { game, maps, world, team } = await enterWorld({ unreadable: 'worldTiledMap2' });
  game.expectFault(/worldTiledMap2|map 2 of type/);
  await game.walk(0, 1, 0.5);
  // Taken after a walk, so that a team put back at the map's starting point wouldn't pass for one
  // returned to its place.
  const left = team();
  const done = vi.fn();
  maps.teleportToWorldMapTeleportUnit(2, 1, done);
  await game.read('地图加载失败，队伍已回到原处');
  await game.run(4);
  await game.tap('btnOK');
  // `done` was never called: a teleport that failed must not report an arrival.
  expect([world.MapID, team(), world.isFunctionUnlock(MIST, 5), done.mock.calls]).toEqual([1, left, true, []]);
  await game.walk(0, -1, 0.4);
  expect(team()).not.toEqual(left);
});

it('offers a restart when no map can be loaded at all', async () => {
  const { game, changeMap } = await enterWorld();
  const { ResManager } = await import('#framework/content/ResManager');
  // Bound before the spy takes its place. Calling `ResManager.loadAssetByPath` inside the double
  // would lead back into the double without end.
  const load = ResManager.loadAssetByPath.bind(ResManager);
  vi.spyOn(ResManager, 'loadAssetByPath').mockImplementation(path =>
    path.includes('TileMapRes') ? Promise.reject(new Error('offline')) : load(path),
  );
  game.expectFault(/failed to load/);
  // The failure arrives as false and not as an exception.
  expect(await changeMap(2)).toBe(false);
  await game.read('重新进入游戏');
  await game.tap('btnOK');
  expect(game.restarts).toBe(1);
});

it('holds no more nodes, timers and listeners after fifty changes than after six', { timeout: patience(3) }, async () => {
  const { game, maps, changeMap } = await enterWorld();
  const { director, EventManager } = game.client;
  const { MapGameTime } = await import('#map/MapGameTime');
  const { assets } = await import('#engine/assets/assets');
  // Watches without interfering. Its calls tell later which pictures were ever asked for, and
  // `assets.get` which of them are still held.
  const loads = vi.spyOn(assets, 'load');
  // Icons of different sizes take turns in the menu's carousel, and not all of them stay. So they don't count.
  const takesTurns = (node: Node | null): boolean => !!node && (node.name === 'ActivitesPageView' || takesTurns(node.parent));
  // Counts the node itself and all below it, but leaves out the carousel's whole branch.
  const nodesBelow = (node: Node): number => (takesTurns(node) ? 0 : node.children.reduce((sum, child) => sum + nodesBelow(child), 1));
  function updating(): number {
    let count = 0;
    director.updating.forEach(({ node }) => void (count += takesTurns(node) ? 0 : 1), null);
    return count;
  }
  async function afterRounds(rounds: number) {
    // A round is two changes, to the cave and back: 3 rounds make 6 changes, and 22 more bring the
    // total to 50.
    for (let i = 0; i < rounds; i++) for (const mapID of [cave, 1]) await changeMap(mapID);
    // Time for delayed clearing. A removed map button alone is kept for ten seconds, so a shorter
    // wait would count it as left behind.
    await game.run(15);
    // With no map loaded, nothing depends on where its monsters have strolled.
    maps.CurMapManager?.unLoadMap(MAP_TYPE_WORLD);
    await game.run(15);
    return {
      nodes: nodesBelow(director.scene!),
      mapTimers: MapGameTime.timerCount,
      timers: vi.getTimerCount(),
      listeners: EventManager.Instance.getEventTarget().size + director.size,
      updating: updating(),
      mapPictures: loads.mock.calls.filter(([path]) => /^Main\/Map\/.*spriteFrame$/.test(path) && assets.get(path)).length,
    };
  }
  // The first rounds load what is loaded once and then stays, so that only growth after them
  // counts as a leak.
  const early = await afterRounds(3);
  // Timers and pictures of the map have to be at 0, not merely unchanged, since no map is loaded
  // when they are counted.
  expect(await afterRounds(22)).toEqual({ ...early, mapTimers: 0, mapPictures: 0 });
});
