/*
 * Checks how locked units of the map are opened and paid for. A unit is locked in the peer's
 * record before the client enters, the team is put before it, and its button is tapped while rules
 * on the peer's controls refuse, delay or lose the replies. The tests then compare the lock, the
 * stock on both sides and the pause of the map, which lasts from the tap until the matter is
 * settled. The later tests cover what follows an unlock: loot, lessons, new heroes and the order
 * of the views.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { buildings, circles, fallenHeroes, maps, mists, teleports } from '#content/world';
import type { Rule } from '#peer/Controls';
import type { Player } from '#peer/Player';
import { Team } from '#peer/rules/Team';
import { row } from '#peer/tables';
import { Explored } from '#peer/world/Explored';
import { pb } from '#protocol/pb';
import { setStock } from '#tests/heroes/play';
import { owned } from '#tests/items/play';
import { endGame, Game } from '#tests/play/Game';
import { buttonOf, enterTown, tapUnit, visit, worldOf } from './tour';

afterEach(endGame);

const Type = pb.FUNCTION_UNIT_TYPE;
const { PROP_ID_WOOD: WOOD, PROP_ID_MEAT: MEAT, PROP_ID_RED_MINE: RED_ORE } = pb.PROP_ID;

function shut(player: Player, type: pb.FUNCTION_UNIT_TYPE, id: number): void {
  const { open, buildingLevels } = player.part(Explored);
  const at = open.findIndex(unit => unit.MapID === maps.homeland.id && unit.FunctionType === type && unit.UnitID === id);
  // A unit that is not open gives -1, with which splice would remove the last entry of the list,
  // another unit.
  if (at >= 0) open.splice(at, 1);
  buildingLevels.delete(id);
}
async function visitLocked(type: pb.FUNCTION_UNIT_TYPE, id: number) {
  // Takes the first entry of the cost. With an empty list the defaults apply, and the unit costs 0
  // wood.
  const [{ PropID = WOOD, Value: price = 0 } = {}] = row('FunctionUnit', { MapID: 1, FunctionType: type, UnitID: id }).Cost;
  const game = await Game.enter({
    before: player => {
      shut(player, type, id);
      // The player owns just the price. If he pays and the replies are lost, nothing is left, and the next tap must still work.
      setStock(player, PropID, price);
    },
  });
  const unit = await visit(game, type, id);
  const had = owned(game, PropID);
  const hadOnPeer = game.player.count(PropID);
  // What has been spent since the visit, first as the client sees it and then as the peer does.
  // With a price of 20 that only the peer has booked, this gives [0, 20], so a difference between
  // the two shows up.
  return { game, unit, price, paid: () => [had - owned(game, PropID), hadOnPeer - game.player.count(PropID)] };
}

const kinds = [
  ['building', Type.FUNCTION_UNIT_TYPE_BUILDING, buildings.loggingCamp.id],
  ['teleport', Type.FUNCTION_UNIT_TYPE_TELEPORTATION, teleports.pass.id],
  ['mist', Type.FUNCTION_UNIT_TYPE_MISTY, mists.caves.id],
  ['deposit', Type.FUNCTION_UNIT_TYPE_SPECIAL_MATERIAL, 1],
  ['fallen hero', Type.FUNCTION_UNIT_TYPE_DEATH_HERO, fallenHeroes.third.id],
] as const;

describe.each(kinds)('a %s', (_, type, id) => {
  it('stays locked after a refusal and without a reply, opens at the next tap, and is paid once', async () => {
    const { game, unit, price, paid } = await visitLocked(type, id);
    const { view } = worldOf(game);
    // The last number is the total paid so far, not the cost of that mishap. The refusal comes
    // first because the lost replies use up the whole stock: the peer has then taken the price,
    // but the client has not seen the unit open. Three replies are lost, yet the price may be
    // taken only once.
    const mishaps: [Rule, times: number, seconds: number, paid: number][] = [
      [{ code: pb.ERR_CODE.ERR_CODE_FEATURE_LOCKED }, 1, 3, 0],
      [{ loseReply: true }, 3, 20, price],
    ];
    for (const [rule, times, seconds, taken] of mishaps) {
      game.peer.controls.on(pb.ExploreFunctionUnitReq, rule, times);
      await tapUnit(game, unit);
      // The map stands still while the request is under way, and has to run again even if no reply
      // ever comes.
      expect(view.isPaused()).toBe(true);
      await game.until(() => !view.isPaused());
      await game.run(seconds);
      // The contents of a deposit whose replies were lost are found in the stock, and shown.
      if (game.isOpen('RewardDisplayView')) await game.close();
      expect([unit.Unlock, paid()]).toEqual([false, [taken, taken]]);
      // The button offers the same price again, although it may have been paid already.
      expect(game.texts(buttonOf(game, unit))).toContainEqual(expect.stringContaining(String(price)));
    }
    await tapUnit(game, unit);
    // A second click right after the first, which must not start another payment. The total stays
    // at one price, since the peer took it when its replies were lost.
    unit.unitButtonOnClick();
    await game.run(8);
    expect([unit.Unlock, paid(), view.isPaused()]).toEqual([true, [price, price], false]);
  });
});

it.each([0, 2500])('gives what a deposit holds once, when the reply takes %i ms', async delay => {
  const { game, unit } = await visitLocked(Type.FUNCTION_UNIT_TYPE_SPECIAL_MATERIAL, 1);
  const had = owned(game, RED_ORE);
  game.peer.controls.on(pb.ExploreFunctionUnitReq, { delay });
  await tapUnit(game, unit);
  // Looked at straight after the tap, so the loot can't wait for a reply that takes 2500 ms.
  expect(worldOf(game).view.getLootList()).toHaveLength(15);
  await game.read('开采完成！');
  // The loot on the ground and the contents in the reply are the same 15 pieces. Counting both
  // would give 30.
  expect([owned(game, RED_ORE) - had, unit.isRelease]).toEqual([15, true]);
});

it('says why a unit does not open, and sends nothing', async () => {
  const game = await Game.enter({ as: 'new' });
  const board = await visit(game, Type.FUNCTION_UNIT_TYPE_BUILDING, buildings.taskBoard.id);
  expect(game.texts(buttonOf(game, board))).toEqual(['再完成6个主线任务后解锁']);
  await tapUnit(game, board);
  await game.read('再完成6个主线任务后才能解锁');
  const wounded = await visit(game, Type.FUNCTION_UNIT_TYPE_DEATH_HERO, fallenHeroes.first.id);
  await tapUnit(game, wounded);
  // The player has no meat for the price. A request would pause the map, so a running map shows
  // that none was sent.
  expect([owned(game, MEAT), wounded.Unlock, worldOf(game).view.isPaused()]).toEqual([0, false, false]);
});

it('opens a building that has never been on screen from its shortcut, and starts its lesson before the map runs again', async () => {
  const game = await Game.enter({ before: player => shut(player, Type.FUNCTION_UNIT_TYPE_BUILDING, buildings.guardian.id) });
  const { map, view } = worldOf(game);
  const pausedAtLesson: boolean[] = [];
  // Stands in for the lesson and notes whether the map is paused at the moment of the call. A
  // result of [true] also means that the lesson was started exactly once.
  vi.spyOn(game.client.services.NoviceModule, 'startShouhulingNovice').mockImplementation(() => void pausedAtLesson.push(view.isPaused()));
  await enterTown(game);
  expect(game.all('shouhulingbtn/lock')).toHaveLength(1);
  await game.tap('shouhulingbtn');
  await game.until(() => !view.isPaused());
  expect([map.isBuildingUnlock(buildings.guardian.id), pausedAtLesson, game.all('shouhulingbtn/lock')]).toEqual([true, [true], []]);
});

it('reveals a rescued hero, who joins the line-up when the player has seen him', async () => {
  const { id, hero } = fallenHeroes.second;
  const game = await Game.enter({ as: 'new' });
  const unit = await visit(game, Type.FUNCTION_UNIT_TYPE_DEATH_HERO, id);
  await game.until(() => buttonOf(game, unit));
  // Taps the fallen hero, not the button above him.
  const name = game.client.nodeToScreen(game.all(`受伤的${hero.name}`)[0], 0, 0);
  game.client.player.tapAt(name.x, name.y);
  await game.until(() => game.isOpen('PubNewHeroView'));
  expect(game.isOpen('WhiteView')).toBe(true);
  const { ViewForms } = game.client.services;
  // The white screen must lie beneath the view of the new hero, or it would cover him.
  expect(ViewForms.WhiteView.layer).toBeLessThan(ViewForms.PubNewHeroView.layer);
  await game.run(4);
  // The fallen hero is gone from the map, but the rescued one doesn't appear on it until the
  // player has left the view.
  expect([unit.isRelease, worldOf(game).map.getHeroUnit(hero.id)]).toEqual([true, undefined]);
  await game.tap('viewBtn');
  await game.until(() => worldOf(game).map.getHeroUnit(hero.id));
  expect(game.player.part(Team).lineUp).toContain(hero.id);
});

it('lets a thumb steer that comes down on a wounded hero', async () => {
  const game = await Game.enter({ as: 'new' });
  const unit = await visit(game, Type.FUNCTION_UNIT_TYPE_DEATH_HERO, fallenHeroes.second.id);
  const from = worldOf(game).view.getTeamUnitPos()!.y;
  // The drag begins on the button and goes 120 down, so it has to steer the team and not count as
  // a tap. The team's y falls as it walks down, hence the difference of more than 20.
  await game.drag('MapButton/body', 0, -120);
  expect({
    hasLeft: from - worldOf(game).view.getTeamUnitPos()!.y > 20,
    isPaused: worldOf(game).view.isPaused(),
    isUnlocked: unit.Unlock,
  }).toEqual({ hasLeft: true, isPaused: false, isUnlocked: false });
});

it('a price that can be paid stays bright while a hero stands behind it', async () => {
  const { game, unit } = await visitLocked(Type.FUNCTION_UNIT_TYPE_MISTY, mists.caves.id);
  const { node: sign } = buttonOf(game, unit)!;
  const [hero] = worldOf(game).view.getHeroUnitList();
  const { nodeToScreen } = game.client;
  // Each round moves the hero by what still separates the point 60 above his feet from the sign.
  // With the sign at (300, 500) and the face at (280, 450) he goes (20, 50). Time runs between the
  // rounds and can shift him or the camera, so both places are measured again.
  for (let looks = 0; looks < 8; looks++) {
    const face = nodeToScreen(hero.node, 0, 60);
    const { x, y } = nodeToScreen(sign, 0, 0);
    hero.teleportToLocalPos(hero.node.x + x - face.x, hero.node.y + y - face.y);
    await game.run(0.1);
  }
  // A faint parent would dim the sign as well, so its ancestors are checked up to the root. The
  // name is there to tell which node failed.
  for (let node: typeof sign | null = sign; node; node = node.parent) expect([node.name, node.opacity]).toEqual([node.name, 255]);
});

it('shows what a lamp has done while the screen is still white', async () => {
  const { game, unit } = await visitLocked(Type.FUNCTION_UNIT_TYPE_MISTY, mists.caves.id);
  await tapUnit(game, unit);
  await game.read('迷雾散去了');
  // Just a moment, so that the white screen is still up when both views are looked up.
  await game.run(0.1);
  const { GameUIManager, ViewForms } = game.client.services;
  const [white, line] = [ViewForms.WhiteView, ViewForms.FunctionTipsView].map(form => GameUIManager.getUIComponent(form)!.node);
  // A later sibling is drawn over an earlier one. Indices compare only under the same parent, so
  // that is checked too.
  expect([line.parent === white.parent, line.siblingIndex > white.siblingIndex]).toEqual([true, true]);
});

it('offers its button again after a teleport to where the team stood', async () => {
  const { game, unit } = await visitLocked(Type.FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE, circles.toTreasureCave.id);
  await tapUnit(game, unit);
  await game.until(() => unit.Unlock);
  // Leads to the same point before the same unit, so the team hardly moves. The button must come
  // back even though nobody walked away from the unit and up to it again.
  expect(await visit(game, unit.UnitType, unit.UnitID)).toBe(unit);
  expect(buttonOf(game, unit)).toBeDefined();
});
