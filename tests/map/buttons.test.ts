import { afterEach, expect, it, vi } from 'vitest';
import type { FunctionUnit } from '#map/unitKinds';
import { pb } from '#protocol/pb';
import { MapButtonStyle } from '#ui/lists/MapButtonStyle';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { endGame } from '../play/Game';
import { enterWorld, type World } from './world';

afterEach(endGame);

/** A double of a pub a little above the team, with all that its button reads. */
function pubNear({ team, services }: World) {
  // One object serves both position methods and is handed out as `at`, so a test moves the unit by
  // writing into it.
  const at = { x: team().x + 60, y: team().y + 150 };
  // Props 2 and 3 cost 20 and 30, which are the prices that the button is expected to show. A cost
  // from which no prop data can be made is dropped.
  const costs = [2, 3].flatMap(
    PropID => services.PropDataFactory.createPropDataWithCost(new pb.Cost({ PropType: 1, PropID, Value: 10 * PropID })) ?? [],
  );
  const pub = {
    IndexID: -1,
    UnitID: 4000003,
    UnitType: pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING,
    BuildType: pb.FUNCTION_BUILDING_TYPE.FUNCTION_BUILDING_TYPE_PUB,
    style: MapButtonStyle.LOCK as MapButtonStyle,
    // Reads the style at the time of the call, so a test can change it and add the unit again.
    mapButtonStyle: () => pub.style,
    getLockButtonWorldPos: () => at,
    getSpriteCenterWorldPos: () => at,
    getPropCostList: () => costs,
    // Without a count the text says 9. Once task 1010 is reported complete, the unit's task 1012
    // is 2 further on, and the text has to say 2.
    getLockDesc: (tasks = 9) => `还差${tasks}个`,
    getMainTaskID: () => 1012,
    unitButtonOnClick: vi.fn(),
  };
  // `Object.assign` returns `pub` itself, so `double` is the same object under its own type. What
  // is written to `pub.double` is what the map reads.
  return Object.assign(pub as unknown as FunctionUnit, { at, double: pub });
}

it("shows a unit's lock, then its price, and keeps the button on the unit while the team walks", async () => {
  const play = await enterWorld();
  const { game, world } = play;
  world.MapButtonView!.removeAllButtons();
  const pub = pubNear(play);
  const onShown = vi.fn();
  world.addMapButton(pub, onShown);
  await game.read('还差9个');
  game.client.EventManager.Instance.emit(game.client.EventEnum.MAIN_TASK_COMPLETE, 1010);
  await game.read('还差2个');
  await game.run(0.5);

  pub.double.style = MapButtonStyle.CONSUME;
  // Adding the same unit again has to replace the lock's text with the price. `onShown` isn't
  // passed this time, so its count has to stay at 1.
  world.addMapButton(pub);
  await game.walk(-1, 1, 0.3);
  const { node } = world.getFunctionUnitButton(pub.UnitID, pub.UnitType)!;
  expect([game.sees('还差'), game.texts(node), onShown.mock.calls.length]).toEqual([false, ['20', '30'], 1]);
  // The camera has moved with the team, and the button's place is the unit's place less the
  // camera's: a unit at 1060 under a camera at 1000 belongs at 60.
  const { x, y } = world.GameMapCamera.node;
  expect([node.x, node.y]).toEqual([expect.closeTo(pub.at.x - x), expect.closeTo(pub.at.y - y)]);
  await game.tap(world.MapButtonView!.getNoviceStepNode(NoviceStartPoint.NovicePub, 1)!);
  // The guide can press the button without a tap. Together with the tap before it, that makes two
  // clicks.
  await world.MapButtonView!.noviceStepNodeClickFunction(NoviceStartPoint.NovicePub, 1);
  expect(pub.double.unitButtonOnClick).toHaveBeenCalledTimes(2);
});

it('brings a button out from under the menu', async () => {
  const play = await enterWorld();
  const { game, world } = play;
  world.MapButtonView!.removeAllButtons();
  const pub = pubNear(play);
  Object.assign(pub.at, { x: play.team().x - 230, y: play.team().y + 390 });
  pub.double.style = MapButtonStyle.MARK;
  world.addMapButton(pub);
  await game.run(1);
  // The unit's own place lies where the menu is, so the click arrives only if the button has moved
  // away from it.
  await game.tap(world.getFunctionUnitButton(pub.UnitID, pub.UnitType)!.button);
  expect(pub.double.unitButtonOnClick).toHaveBeenCalledOnce();
});

it('keeps the text of a lock on the screen and clear of the menu, though its building stands at the edge', async () => {
  const play = await enterWorld();
  const { game, world, team } = play;
  const { areaOf } = await import('#ui/helpers/areaOf');
  const { MapCover } = await import('#ui/helpers/MapCover');
  world.MapButtonView!.removeAllButtons();
  const pub = pubNear(play);
  pub.double.getLockDesc = () => '再完成10个主线任务后解锁';
  for (const [x, y] of [
    [-300, 100],
    [300, 100],
    // Beside the menu's icons.
    [-340, 390],
    [340, 390],
  ]) {
    Object.assign(pub.at, { x: team().x + x, y: team().y + y });
    world.addMapButton(pub);
    await game.run(1);
    const { left, right, bottom, top } = areaOf(world.getFunctionUnitButton(pub.UnitID, pub.UnitType)!.button.node);
    // Takes 16% off each side: of a button 200 wide, the middle 136 remain. The menu may touch the
    // rim but not this part, whereas the whole button has to stay between the screen's left and
    // right edges.
    const [wide, high] = [0.16 * (right - left), 0.16 * (top - bottom)];
    const words = { left: left + wide, right: right - wide, bottom: bottom + high, top: top - high };
    expect({ endsOnLeft: left >= 0, endsOnRight: right <= game.client.screen.width, isCovered: MapCover.overlaps(words) }).toEqual({
      endsOnLeft: true,
      endsOnRight: true,
      isCovered: false,
    });
    world.MapButtonView!.removeAllButtons();
  }
});

it('keeps a removed button for ten seconds, in case its unit is offered again', async () => {
  const play = await enterWorld();
  const { game, world } = play;
  const buttons = world.MapButtonView!;
  buttons.removeAllButtons();
  const pub = pubNear(play);
  const item = () => buttons.getFunctionUnitButton(pub.UnitID, pub.UnitType);
  buttons.addButton(pub);
  const first = item();
  // Both absences are shorter than ten seconds. The 11 seconds after the return go past the moment
  // at which the removal would have taken effect, so they show that it was called off and not just
  // delayed.
  for (const away of [0.05, 9]) {
    buttons.removeButton(pub);
    await game.run(away);
    buttons.addButton(pub);
    await game.run(11);
    expect([item() === first, first?.node.active]).toEqual([true, true]);
  }
  buttons.removeButton(pub);
  await game.run(1);
  // Hiding and showing all buttons must not bring back one that is only being kept.
  buttons.hideAllButton();
  buttons.showAllButton();
  expect([first?.node.active, buttons.getNoviceStepNode(NoviceStartPoint.NovicePub, 1)]).toEqual([false, undefined]);
  // 11 seconds after the removal the node is destroyed, not merely hidden.
  await game.run(10);
  expect([item(), first?.isValid]).toEqual([undefined, false]);
});

it('the arrow is in full sight after half a second, also in a fight where every way out lies across a face', async () => {
  const { game, world, view } = await enterWorld();
  const { MapCover } = await import('#ui/helpers/MapCover');
  // Every direction now counts as lying across a hero, so the arrow can't wait for a free one.
  vi.spyOn(MapCover, 'hidesHero').mockReturnValue(true);
  vi.spyOn(view().getHeroUnitList()[0], 'isCombatState').mockReturnValue(true);
  await game.run(1);
  const { chestParentNode, signs, imgArrow } = world.MapElementView!;
  world.MapElementView!.showChestArrow(0);
  await game.run(0.55);
  expect([chestParentNode, signs.node, imgArrow.node].map(({ opacity }) => opacity)).toEqual([255, 255, 255]);
});

it("plays a building's opening, shows an arrow for a while, and leads to the next floor", async () => {
  const play = await enterWorld();
  const { game, world } = play;
  const elements = world.MapElementView!;
  const pub = pubNear(play);
  const moments: string[] = [];
  const player = await game.finish(elements.playBuildingAnimationAt(pub, () => moments.push('end')));
  // The listener is added after the player has been handed over, so 'appear' must not come before
  // that.
  player.on('appear', () => moments.push('appear'));
  elements.showChestArrow(0);
  await game.run(0.3);
  // Wide screens enlarge the map and all that lies on it by a quarter.
  const distance = () => elements.imgArrow.node.toWorld(0, 0).x - elements.chestParentNode.toWorld(0, 0).x;
  // Taking the difference of two nodes cancels the camera's position and leaves only the scale.
  const onPhone = distance();
  game.client.screen.resize(1440, 810);
  await game.run(0.1);
  expect(distance() / onPhone).toBeCloseTo(1.25);
  game.client.screen.resize(720, 1280);
  // By now the arrow has been up for 0.3 + 0.1 + 2.9 = 3.3 seconds and still shows. At 3.7 it has
  // to be gone.
  await game.run(2.9);
  expect([moments, elements.arrowRotation.angle, elements.chestParentNode.active]).toEqual([['appear', 'end'], 140, true]);
  await game.run(0.4);
  expect(elements.chestParentNode.active).toBe(false);
  // The first try fails and the second succeeds, in step with the loop below: the button stays
  // after a failure, so that the player can try again, and goes after a success.
  vi.spyOn(world, 'enterNextFloor').mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  const gate = { x: pub.at.x - 100, y: pub.at.y - 300 };
  elements.activeDungeonTeleportAtPos(gate);
  // The button stays at the gate while the camera draws back.
  world.GameMapCamera.enlarge(0.8);
  const { node } = elements.dungeonTeleportBtn;
  const { x, y } = world.GameMapCamera.toUI(gate, node.parent!);
  expect([node.x, node.y]).toEqual([expect.closeTo(x), expect.closeTo(y)]);
  for (const staysAfter of [true, false]) {
    await game.tap('下一层');
    expect(game.sees('下一层')).toBe(staysAfter);
  }
});
