/*
 * Plays looks at a task's goal: a tap on the task panel sends the camera there with the map
 * paused, and a tap or a drag brings it back. Most tests enter as a new player who has been moved
 * to a fixed task, feed in touches at set moments of game time, and then compare the team's
 * position, the camera and the pause flag. `ismoveforteam` is cleared before the panel is tapped
 * wherever a look mustn't end by itself.
 */
import { afterEach, expect, it } from 'vitest';
import { tasks } from '#content/world';
import { skipTo } from '#peer/handlers/tasks';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { enterTown } from '../world/tour';

afterEach(endGame);

/** Seconds of each of the camera's two flights. */
const FLIGHT = 1.2;

/** A finger on the map. If `isDrawn`, it moves up at once and then rests. */
interface Drag {
  /** Seconds from the tap on the task until the finger comes down. */
  readonly from: number;
  /** Seconds from the tap on the task until the finger goes up. */
  readonly to: number;
}
/**
 * With flights of 1.2 s, a finger at 0.3 or 0.5 meets the camera on its way out, one at 3 finds it
 * at the goal, and one at 3.5 meets it on the way back that the tap ending at 3.1 began. `stays`
 * tells whether the map is still paused at the end, `walks` whether the team has gone up.
 */
const cases: readonly [what: string, fingers: readonly Drag[], isDrawn: boolean, seconds: number, stays: boolean, walks: boolean][] = [
  ['a second tap in flight ends nothing', [{ from: 0.3, to: 0.4 }], false, 5, true, false],
  ['a tap on the goal leads back, and nobody walks', [{ from: 3, to: 3.1 }], false, 5, false, false],
  ['a drag begun in flight ends the look and steers', [{ from: 0.5, to: 9 }], true, 4, false, true],
  ['a drag begun at the goal steers', [{ from: 3, to: 9 }], true, 5, false, true],
  [
    'a drag begun on the way back steers too',
    [
      { from: 3, to: 3.1 },
      { from: 3.5, to: 9 },
    ],
    true,
    5,
    false,
    true,
  ],
  ['a finger lifted on the way back has steered until then', [{ from: 3, to: 3.8 }], true, 5, false, true],
];

it.each(cases)('after a look at the task %s', async (_what, fingers, isDrawn, seconds, stays, walks) => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.clearFields) });
  const { services, touchInput, screen } = game.client;
  const maps = services.GameMapManager;
  // Only the first look after the start returns by itself. This makes it a later one.
  services.NoviceModule.ismoveforteam = false;
  const team = () => maps.CurMapView!.getTeamUnitPos()!.y;
  const from = team();
  const [x, y] = [screen.width / 2, 300];
  await game.press('MainTaskView/panel');
  let time = 0;
  // Turns moments counted from the tap into waits: 3, 3.1 and 3.5 become runs of 3, 0.1 and 0.4 s.
  // `time` has to be 0 right after the press, or all moments shift.
  const until = async (moment: number) => {
    await game.run(moment - time);
    time = Math.max(time, moment);
  };
  for (const [id, finger] of fingers.entries()) {
    await until(finger.from);
    touchInput.begin(id, x, y);
    if (isDrawn) touchInput.move(id, x, y + 100);
    // A finger that is due up only after `seconds`, such as 9 against 5, stays down through the
    // first check. `cancelAll` takes it away later.
    if (finger.to > seconds) continue;
    await until(finger.to);
    touchInput.end(id, x, y + 100);
  }
  // One more flight lets a return that began late finish before the pause flag is read.
  await until(seconds + FLIGHT);
  expect([maps.isMapPaused(), team() > from + 100]).toEqual([stays, walks]);

  // The stick still works afterwards.
  touchInput.cancelAll();
  // Where the look still lasts, the map is paused and the stick couldn't move the team, so the
  // look is ended first.
  if (stays) {
    await game.tap('blockSprite');
    await game.run(FLIGHT);
  }
  // Measured anew, so that what the team walked before doesn't count.
  const rested = team();
  await game.walk(0, 1, 1);
  expect(team()).toBeGreaterThan(rested + 100);
});

it('a player who drags after a look walks at once, and the camera comes to where he is by then', async () => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.clearFields) });
  const { services, touchInput, screen } = game.client;
  const maps = services.GameMapManager;
  services.NoviceModule.ismoveforteam = false;
  const team = () => maps.CurMapView!.getTeamUnitPos()!;
  // The camera's offset from the team, rounded so that tiny fractions don't spoil the comparison.
  const lead = () => [maps.GameMapCamera.node.x - team().x, maps.GameMapCamera.node.y - team().y].map(Math.round);
  const above = lead();
  const from = team().y;
  await game.tap('MainTaskView/panel');
  await game.run(2);
  expect(lead()).not.toEqual(above);
  touchInput.begin(0, screen.width / 2, 300);
  touchInput.move(0, screen.width / 2, 400);
  // 0.3 s is well within the camera's flight of 1.2 s, so the 30 units show that the team doesn't
  // wait for it.
  await game.run(0.3);
  expect(team().y).toBeGreaterThan(from + 30);
  await game.run(FLIGHT + 2);
  // The team is more than 200 units further on by now. A camera that had flown to where the drag
  // began would be off by that much, not by less than 2.
  expect([team().y > from + 200, Math.hypot(...lead()) < 2]).toEqual([true, true]);
  touchInput.end(0, screen.width / 2, 400);
});

it.each([
  ['during a look', 2],
  ['on the way back from it', 0.3],
])('a tap on the menu %s opens what it is for', async (_when, seconds) => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.clearFields) });
  const { services, nodeToScreen, player } = game.client;
  const maps = services.GameMapManager;
  services.NoviceModule.ismoveforteam = false;
  const { x, y } = maps.GameMapCamera.node;
  const [icon] = game.all('英雄');
  // Worked out before the look, so the later tap goes to a fixed point of the screen and meets
  // whatever lies there.
  const at = nodeToScreen(icon, icon.left + icon.width / 2, icon.bottom + icon.height / 2);
  await game.tap('MainTaskView/panel');
  await game.run(2);
  // The wait also selects the case: only with 0.3 is the look ended first, which puts the tap a
  // quarter into the return of 1.2 s.
  if (seconds < 1) await game.press('blockSprite');
  await game.run(seconds);
  player.tapAt(at.x, at.y);
  await game.until(() => game.isOpen('HeroManagementView'));
  expect([game.isOpen('BlockClickTransitionView'), maps.isMapPaused()]).toEqual([false, false]);
  expect(maps.GameMapCamera.node).toMatchObject({ x, y });
});

it('an arrow that points at a button of the town stops nobody from walking on', async () => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.openTraining) });
  await enterTown(game);
  const maps = game.client.services.GameMapManager;
  const team = () => maps.CurMapView!.getTeamUnitPos()!.y;
  await game.tap('MainTaskView/panel');
  // The look has begun. The walk below has to end it without a tap on the blocking view.
  expect([maps.isMapPaused(), game.isOpen('BlockClickTransitionView')]).toEqual([true, true]);
  const from = team();
  await game.walk(0, 1, 1);
  expect([team() > from + 100, game.isOpen('BlockClickTransitionView')]).toEqual([true, false]);
});

it.each([
  ['where to hunt if the player has no meat', true],
  ['the menu if he has some', false],
])('the task of raising heroes shows %s', async (_what, isPoor) => {
  const meat = pb.PROP_ID.PROP_ID_MEAT;
  const before = (player: Player): void => {
    skipTo(player, tasks.levelHeroes);
    // Paying exactly what he holds leaves him with none, whatever the start gives.
    if (isPoor) player.pay({ PropID: meat, Value: player.count(meat) });
  };
  const game = await Game.enter({ as: 'new', before });
  const maps = game.client.services.GameMapManager;
  const { x } = maps.GameMapCamera.node;
  await game.tap('MainTaskView/panel');
  await game.run(FLIGHT);
  // The map is paused in both cases, and only the camera tells them apart. The comparison is exact
  // because pointing at the menu mustn't move the camera at all.
  expect([maps.isMapPaused(), maps.GameMapCamera.node.x === x]).toEqual([true, !isPoor]);
  if (isPoor) return;
  await game.tap('英雄');
  expect({
    isPageOpen: game.isOpen('HeroManagementView'),
    isBlocked: game.isOpen('BlockClickTransitionView'),
    isPaused: maps.isMapPaused(),
  }).toEqual({ isPageOpen: true, isBlocked: false, isPaused: false });
});

it.each(['英雄', 'zhaomubtn', 'userBtn', 'diamondCurrency'])('a thumb that comes down on %s and drags steers', async button => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.openTraining) });
  await enterTown(game);
  const team = () => game.client.services.GameMapManager.CurMapView!.getTeamUnitPos()!.y;
  const from = team();
  // The thumb starts on the button itself, so the team has to move and no view may open.
  await game.drag(button, 0, 120);
  expect([team() > from + 50, game.client.services.GameUIManager.hasShowingView()]).toEqual([true, false]);
});

it('nobody steers from inside a window', async () => {
  const game = await Game.enter();
  // Copied, so that `from` keeps the old place even if the position object is changed in place.
  const team = () => ({ ...game.client.services.GameMapManager.CurMapView!.getTeamUnitPos()! });
  const from = team();
  await game.tap('更多');
  await game.drag('设置', 0, 120);
  await game.close();
  await game.open('ActivityLuckyTurnTableView');
  await game.drag('看视频', 0, 120);
  expect(team()).toEqual(from);
});

it('a player who drags while a new feature is presented is on his way at once', async () => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.clearFields) });
  const { FeatureUnlockModule, GameMapManager } = game.client.services;
  // Telling the module of this task brings up the presentation without playing up to it.
  FeatureUnlockModule.updateMainTask(tasks.beatStoneKing.id);
  await game.until(() => game.isOpen('FeatureUnlockView'));
  await game.run(0.3);
  const from = GameMapManager.CurMapView!.getTeamUnitPos()!.y;
  await game.walk(0, 1, 0.6);
  expect([GameMapManager.CurMapView!.getTeamUnitPos()!.y > from + 50, game.isOpen('FeatureUnlockView')]).toEqual([true, true]);
});

it('a player who draws the stick while a price is paid walks on with a still finger', async () => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.clearFields) });
  const maps = game.client.services.GameMapManager;
  const team = () => maps.CurMapView!.getTeamUnitPos()!.y;
  const from = team();
  maps.pauseMapView();
  // The stick is drawn while the map is paused, and the finger then stays down without another
  // move. After the resume, the team has to start from the held stick alone.
  await game.steer(0, 1);
  await game.run(0.5);
  expect(team()).toBe(from);
  maps.resumeMapView();
  await game.run(0.5);
  expect(team()).toBeGreaterThan(from + 50);
});
