/*
 * Sends the team from place to place and checks where it arrives and what the screen shows on the
 * way. The helpers of tour.ts bring the team to a starting point without a walk, taps on the list,
 * a shortcut or a unit's button begin the journey, and arrival waits for its end. The position and
 * the map are read only after that, since they change behind the transition. Where a test needs
 * another state of the player or other replies, it sets them in the before hook, ahead of the
 * client's entry.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { oreForTraining } from '#content/formulas';
import { circles, maps, teleports } from '#content/world';
import { UnitState } from '#map/unitWords';
import { Team } from '#peer/rules/Team';
import { Explored } from '#peer/world/Explored';
import { pb } from '#protocol/pb';
import { setStock } from '#tests/heroes/play';
import { putAt } from '#tests/map/putAt';
import { endGame, Game } from '#tests/play/Game';
import { buttonOf, enterTown, jumpTo, tapUnit, visit, worldOf } from './tour';

afterEach(endGame);

const { FUNCTION_UNIT_TYPE_TELEPORTATION: TELEPORT, FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE: CIRCLE } = pb.FUNCTION_UNIT_TYPE;

/**
 * Waits for the transition to appear before it waits for its end. Right after a tap there is no
 * transition yet, so the second condition alone could hold before the journey has begun. The
 * camera may still move when the transition is gone, so that is awaited too.
 */
async function arrival(game: Game): Promise<void> {
  await game.until(() => game.all('MapTransitionView').length);
  await game.until(() => !game.all('MapTransitionView').length && !worldOf(game).map.isCameraMove);
  await game.run(1);
}
/**
 * Throws if the place is undefined, so a teleport that is not found fails the test.
 */
function distanceTo(game: Game, at: { x: number; y: number } | undefined): number {
  const team = worldOf(game).map.getTeamUnitPos()!;
  return Math.hypot(team.x - at!.x, team.y - at!.y);
}

it('leads out of the town by the list, and home again; the shortcuts go and come', async () => {
  const game = await Game.enter();
  await enterTown(game);
  // This button tells the town from the open land: there is one here, none at the ferry, and one
  // again after the way home.
  expect(game.all('zhaomubtn')).toHaveLength(1);
  await game.tap('出城');
  await game.tap('河谷与龙脊');
  await game.tap('河谷渡口');
  await arrival(game);
  expect(distanceTo(game, worldOf(game).view.getTeleportPosWithUnitID(teleports.ferry.id))).toBeLessThan(50);
  expect(game.all('zhaomubtn')).toEqual([]);
  // Entering a new land shows its name in large letters.
  await game.until(() => game.isOpen('FunctionTipsView'), 'the name of the place', 4);
  const middles = () => game.all('FunctionTipsView/landLabel').map(({ worldPosition }) => Math.round(worldPosition.x));
  const [middle] = middles();
  // A second name replaces the first at the same position.
  await game.client.services.GameViewCtrl.showFunctionTipsView({ tip: '河谷', place: 'land' });
  // The first entry has to be a number, as two missing labels would otherwise agree. The list of
  // exactly one shows that the first name is gone and not merely covered.
  expect([middle, middles()]).toEqual([expect.any(Number), [middle]]);

  await tapUnit(game, await visit(game, TELEPORT, teleports.ferry.id));
  expect([game.all('currentMark').length, game.sees('骷髅墓园')]).toEqual([1, true]);
  // The chart shows the land of the listed places.
  const { TeleportSelectView } = await import('#world/teleport/TeleportSelectView');
  expect(game.shown(TeleportSelectView)[0].placeBg.frame?.name).toBe('2');
  // The team already stands before this place, so the tap starts no journey and the list stays
  // open.
  await game.tap('河谷渡口');
  expect(game.isOpen('TeleportSelectView')).toBe(true);
  await game.close();

  await game.tap('回城');
  // Doesn't use arrival, which would also wait for the camera to stop. The next lines need it
  // while it still moves.
  await game.until(() => game.all('MapTransitionView').length);
  await game.until(() => !game.all('MapTransitionView').length);
  // The player sees the heroes arrive before anything else.
  const { GameMapCamera: camera } = game.client.services.GameMapManager;
  expect([worldOf(game).map.isCameraMove, camera.getCamera().fov]).toEqual([true, expect.closeTo(75)]);
  // The press comes while the camera is moving, and its answer is looked for after the move has
  // ended.
  await game.press('MainTaskView/panel');
  await game.until(() => !worldOf(game).map.isCameraMove);
  await game.read('请先前往');
  await game.run(1);
  expect([game.sees('出城'), game.all('zhaomubtn').length]).toEqual([true, 1]);
});

it('lets heroes who arrive beside trees start cutting at once', async () => {
  const game = await Game.enter();
  await enterTown(game);
  await game.tap('出城');
  await game.tap('河谷与龙脊');
  await game.tap('骷髅墓园');
  await arrival(game);
  const { view } = worldOf(game);
  const trees = view.getUnitList().find(unit => unit.Collision?.isMaterial && !!unit.getRealPosition())!;
  const { x, y } = trees.getRealPosition();
  // Close enough that the heroes need no order to begin. The short limit below is what makes it
  // "at once".
  await putAt(game, { x: x + 300, y });
  const isAtWork = () => view.getHeroUnitList().some(hero => hero.getUnitState() === UnitState.WORKING);
  await game.until(isAtWork, 'somebody at work', 3);
});

it('keeps each line clear of the notch, also one that takes the place of another', async () => {
  const game = await Game.enter();
  const { GameViewCtrl, PlatformUtility } = game.client.services;
  const heightOf = async (tip: string) => {
    await GameViewCtrl.showFunctionTipsView({ tip });
    await game.run(0.1);
    return game.all('FunctionTipsView/line')[0].worldPosition.y;
  };
  const height = await heightOf('橡树林');
  // Lets the first line end, so that the next one opens anew and the one after it replaces a line
  // that is still up. Both ways have to respect the notch.
  await game.until(() => !game.isOpen('FunctionTipsView'), 'its end', 4);
  // 44 + 1236 = 1280, so the notch takes 44 from one end of the screen, and both lines must lie
  // lower by just that.
  vi.spyOn(PlatformUtility, 'getSafeAreaRect').mockReturnValue({ x: 0, y: 44, width: 720, height: 1236 });
  expect([await heightOf('风车山坡'), await heightOf('麦浪平原')]).toEqual([height - 44, height - 44]);
});

it('goes to a far map by the second page, and asks before it leads home from there', async () => {
  const game = await Game.enter();
  await enterTown(game);
  await game.tap('出城');
  // The team's head is on the chart. On another page, it is on the tab that leads back.
  expect([game.all('townHead').length, game.all('tabHeads').length]).toEqual([1, 0]);
  await game.tap('海外之地');
  expect([game.all('townHead').length, game.all('tabHeads').length]).toEqual([0, 1]);
  await game.tap('远征营地');
  await arrival(game);
  expect(worldOf(game).map.MapID).toBe(maps.farLand.id);
  await game.tap('回城');
  await game.read('确定要离开这里');
  await game.tap('确认');
  await arrival(game);
  expect(worldOf(game).map.MapID).toBe(maps.homeland.id);
});

it('knows the circles of a map whose list comes in two records', async () => {
  const game = await Game.enter({
    before(player, peer) {
      // Both records name the same map but hold one type each. If the second replaced the first
      // instead of adding to it, the circles would be lost.
      const recordOf = (type: pb.FUNCTION_UNIT_TYPE) => ({
        CurrentMapID: maps.northland.id,
        FunctionUnitInfos: player.part(Explored).infosOf(maps.northland.id, [type]),
      });
      peer.controls.on(pb.GetExploreFunctionInfoReq, { reply: { WordInfos: [recordOf(CIRCLE), recordOf(TELEPORT)] } }, 3);
    },
  });
  await enterTown(game);
  await game.tap('出城');
  await game.tap('海外之地');
  await game.read('远征营地');
});

it('shows each place where it lies on the chart, whatever shape the screen takes', async () => {
  const game = await Game.enter();
  await enterTown(game);
  await game.tap('出城');
  // Places as shares of the chart's size, which can be compared between screens. On a chart 720
  // wide, an x of 180 becomes '0.250'; three digits hide the rounding of the layout.
  const shares = () => {
    const [chart] = game.all('placeBg');
    return game.all('teleportLists')[0].children.map(({ x, y }) => [x / chart.width, y / chart.height].map(share => share.toFixed(3)));
  };
  const onPhone = shares();
  const { width } = game.all('placeBg')[0];
  game.client.screen.resize(1440, 810);
  await game.run(0.1);
  // The chart has to have grown as well, or equal shares would prove nothing.
  expect([shares(), game.all('placeBg')[0].width > 1.5 * width]).toEqual([onPhone, true]);
});

it('leaves a side map by its teleport, to the very spot where the circle was taken', async () => {
  const game = await Game.enter();
  const circle = await visit(game, CIRCLE, circles.toTreasureCave.id);
  // A copy, so that the spot stays as it was while the team travels on.
  const spot = { ...worldOf(game).map.getTeamUnitPos()! };
  await tapUnit(game, circle);
  await arrival(game);
  expect(worldOf(game).map.MapID).toBe(maps.treasureCave.id);
  // visit looks on the map that is current, so this is the side map's own teleport.
  await tapUnit(game, await visit(game, TELEPORT, 1));
  await arrival(game);
  expect([worldOf(game).map.MapID, game.client.services.GameMapManager.IsEntrance]).toEqual([maps.homeland.id, false]);
  expect(distanceTo(game, spot)).toBeLessThan(50);
});

it('uncovers the screen when the way home is refused', async () => {
  const game = await Game.enter();
  await visit(game, TELEPORT, teleports.ferry.id);
  // With no living hero to travel, the way home is refused.
  vi.spyOn(worldOf(game).view, 'getLiveHeroList').mockReturnValue([]);
  await game.press('回城');
  // The transition covers the screen even though the journey fails, and this passes only if it
  // goes away again. The button for the way home is still there because the team has not reached
  // the town.
  await arrival(game);
  expect(game.sees('回城')).toBe(true);
});

it('opens the first outpost by itself, with one request at a time, also after a refusal', async () => {
  const game = await Game.enter({
    before(player, peer) {
      const { open } = player.part(Explored);
      // Keeps what is neither a circle nor a teleport, and of the teleports just those with id 1.
      // The list is then changed in place, because a new array would not reach the player's
      // record.
      const kept = open.filter(({ FunctionType, UnitID }) => FunctionType !== CIRCLE && (FunctionType !== TELEPORT || UnitID === 1));
      open.splice(0, open.length, ...kept);
      // Refuses the first two requests. Nobody taps during the next six seconds, so the second
      // teleport in the list comes from a request that the client repeated by itself.
      peer.controls.on(pb.ExploreFunctionUnitReq, { code: pb.ERR_CODE.ERR_CODE_FEATURE_LOCKED }, 2);
    },
  });
  await game.run(6);
  expect(game.player.part(Explored).idsOf(maps.homeland.id, TELEPORT)).toEqual([teleports.home.id, teleports.fields.id]);
  await enterTown(game);
  await game.tap('出城');
  await game.tap('海外之地');
  await game.read('传送法阵后开放');
  await game.tap('铁矿山口');
  await game.read('还没有激活');
  await game.tap('风车山坡');
  await arrival(game);
  expect(game.sees('回城')).toBe(true);
});

it("keeps a teleport's button above it when the screen turns", async () => {
  const game = await Game.enter();
  const { map, view } = worldOf(game);
  const teleport = await visit(game, TELEPORT, teleports.home.id);
  const { x, y } = view.getTileObjectPosByName('Area1_1')!;
  // Leaves the teleport and returns by it, so that the button is looked for after a real arrival.
  await jumpTo(game, x, y);
  await game.finish(new Promise<void>(done => map.teleportToTeleportUnit(teleports.home.id, done)));
  await game.until(() => buttonOf(game, teleport));
  const { node } = map.getFunctionUnitButton(teleport.UnitID, TELEPORT)!;
  for (const [width, height, nearness] of [
    [720, 1280, 1],
    [1440, 810, 1.25],
    [720, 1280, 1],
  ] as const) {
    game.client.screen.resize(width, height);
    // No time runs between the resize and this line: the button must be in place at once. Its
    // position is relative to its parent, so the expected one is measured there too. The last size
    // repeats the first, to show that nothing is left over from the turn.
    const over = map.GameMapCamera.toUI(teleport.getButtonWorldPos(), node.parent!);
    expect([node.x, node.y]).toEqual([expect.closeTo(over.x), expect.closeTo(over.y)]);
    expect(map.GameMapCamera.ratioToUI).toBeCloseTo(nearness);
  }
});

it.each([
  ['one ore short', -1, 0],
  ['just enough ore', 0, 1],
])('shows the training dot once the ore suffices: %s', async (_, beyond, dots) => {
  const game = await Game.enter({
    // The ore needed for the level after the present one, plus the offset. If that level costs
    // 500, the first case owns 499 and sees no dot, the second owns 500 and sees one.
    before: player => setStock(player, pb.PROP_ID.PROP_ID_MINE, oreForTraining(player.part(Team).training.normal + 1) + beyond),
  });
  await enterTown(game);
  expect(game.all('tianfured')).toHaveLength(dots);
});
