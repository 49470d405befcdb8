import { afterEach, expect, it } from 'vitest';
import { tasks } from '#content/world';
import { skipTo } from '#peer/handlers/tasks';
import { endGame, Game } from '../play/Game';
import { enterTown } from '../world/tour';

afterEach(endGame);

/** Seconds of each of the camera's two flights. */
const FLIGHT = 1.2;

/** When a finger comes down, counted from the tap on the task, and when it goes up; it is drawn upwards at once, and then lies still. */
interface Drag {
  readonly from: number;
  readonly to: number;
}
const cases: readonly [what: string, fingers: readonly Drag[], isDrawn: boolean, seconds: number, stays: boolean, walks: boolean][] = [
  ['a second tap in flight ends nothing', [{ from: 0.3, to: 0.4 }], false, 5, true, false],
  ['a tap on the goal leads back, and nobody walks', [{ from: 3, to: 3.1 }], false, 5, false, false],
  ['a drag begun in flight ends the look and steers', [{ from: 0.5, to: 9 }], true, 4, false, true],
  ['a drag begun at the goal steers as soon as the camera is back', [{ from: 3, to: 9 }], true, 5, false, true],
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
  ['a finger lifted on the way back steers nobody', [{ from: 3, to: 3.8 }], true, 5, false, false],
];

it.each(cases)('after a look at the task %s', async (_what, fingers, isDrawn, seconds, stays, walks) => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.clearFields) });
  const { services, touchInput, screen } = game.client;
  const maps = services.GameMapManager;
  // Only the first look since the start comes back by itself.
  services.NoviceModule.ismoveforteam = false;
  const team = () => maps.CurMapView!.getTeamUnitPos()!.y;
  const from = team();
  const [x, y] = [screen.width / 2, 300];
  await game.press('MainTaskView/panel');
  let time = 0;
  const until = async (moment: number) => {
    await game.run(moment - time);
    time = Math.max(time, moment);
  };
  for (const [id, finger] of fingers.entries()) {
    await until(finger.from);
    touchInput.begin(id, x, y);
    if (isDrawn) touchInput.move(id, x, y + 100);
    if (finger.to > seconds) continue;
    await until(finger.to);
    touchInput.end(id, x, y + 100);
  }
  await until(seconds + FLIGHT);
  expect([maps.isMapPaused(), team() > from + 100]).toEqual([stays, walks]);

  // And the stick is no worse for it.
  touchInput.cancelAll();
  if (stays) {
    await game.tap('blockSprite');
    await game.run(FLIGHT);
  }
  const rested = team();
  await game.walk(0, 1, 1);
  expect(team()).toBeGreaterThan(rested + 100);
});

it('an arrow that points at a button of the town holds up nobody who walks on', async () => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.openTraining) });
  await enterTown(game);
  const maps = game.client.services.GameMapManager;
  const team = () => maps.CurMapView!.getTeamUnitPos()!.y;
  await game.tap('MainTaskView/panel');
  expect([maps.isMapPaused(), game.isOpen('BlockClickTransitionView')]).toEqual([true, true]);
  const from = team();
  await game.walk(0, 1, 1);
  expect([team() > from + 100, game.isOpen('BlockClickTransitionView')]).toEqual([true, false]);
});
