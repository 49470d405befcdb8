/*
 * Checks the countdown's label and its call at the end against a game clock that the tests move by
 * hand. `start` sets an end relative to the present game time, `tick` moves the clock by a second
 * and emits the event on which the timer counts, and `ended` records the call.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import { countdown } from './smallParts';
import { openKitStage } from './stage.testing';

let timer: CDTimerView;
const ended = vi.fn();
const text = (): string => timer.timeLabel!.string;
const start = (seconds: number): void => timer.init(GameTime.getGameTime() + seconds, TimeFormatType.HHMMSS, null, 'shop', ended);
/**
 * The clock is set in milliseconds, while `start` and the event use seconds. It moves before the
 * event, so listeners find the new time.
 */
const tick = (): void => {
  GameTime.setGameTime(GameTime.getGameTimeMS() + 1000);
  EventManager.Instance.emit(EventEnum.UPDATE_GAME_SECOND, GameTime.getGameTime());
};
beforeEach(() => {
  ended.mockClear();
  timer = countdown();
  openKitStage().add(timer.node);
});

test('counts a second ahead, and calls a second after the end', () => {
  start(3);
  // The label is a second ahead: 3 seconds begin at 00:00:02. After three ticks the end is reached
  // but nothing may have been called; by the fifth tick there must be exactly one call.
  const seen = [text()];
  for (let i = 0; i < 4; i++) {
    expect(ended).not.toHaveBeenCalled();
    tick();
    seen.push(text());
  }
  expect(seen).toEqual(['00:00:02', '00:00:01', '00:00:00', '00:00:00', '00:00:00']);
  tick();
  expect(ended.mock.calls).toEqual([['shop']]);
});

test('an end that has passed calls at once; one that never comes hides it', () => {
  start(-5);
  expect([ended.mock.calls.length, text()]).toEqual([1, '00:00:00']);
  // An end this far off counts as never. A nearer end afterwards has to bring the hidden node
  // back.
  timer.setEndTime(9_999_999_999);
  expect([timer.node.active, timer.checkIsFoever]).toEqual([false, true]);
  timer.setEndTime(GameTime.getGameTime() + 60);
  expect([timer.node.active, text()]).toEqual([true, '00:00:59']);
});

test('begins anew when the clock was set, and counts no faster for it', () => {
  start(600);
  for (let i = 0; i < 3; i++) {
    // Three jumps of 100 seconds leave 300 of 600, shown as 00:04:59. The single tick below must
    // then take off one second, not one for each restart.
    GameTime.setGameTime(GameTime.getGameTimeMS() + 100_000);
    EventManager.Instance.emit(EventEnum.RESET_GAME_TIME);
  }
  expect(text()).toBe('00:04:59');
  tick();
  expect(text()).toBe('00:04:58');
});

test('stopped, it leaves the label to its owner', () => {
  start(2);
  // `true` also empties the label. Five ticks go well past the end at 2 seconds, and neither text
  // nor call may come.
  timer.stopTime(true);
  for (let i = 0; i < 5; i++) tick();
  expect([text(), ended.mock.calls.length]).toEqual(['', 0]);
});
