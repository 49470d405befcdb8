/*
 * Drives the map clock by hand, with frame lengths in seconds, to check how timers behave across a
 * pause and with very short periods.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { endScene, openScene } from '#engine/scene';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { MapGameTime, MapRunningTime, mapDelayCall, mapLoopCall } from './MapGameTime';

beforeEach(() => {
  openScene();
  EventManager.Instance.setEventEnum(EventEnum);
  MapGameTime.init();
});
afterEach(endScene);

it('stands still while the map is paused, and catches up on nothing', () => {
  // `MapRunningTime` is not reset by `init`, so the test measures from its present value.
  const start = MapRunningTime;
  let firedAt = 0;
  mapDelayCall(() => (firedAt = MapRunningTime - start), 5);
  MapGameTime.update(1);
  EventManager.Instance.emit(EventEnum.MAP_PAUSE);
  MapGameTime.update(10);
  EventManager.Instance.emit(EventEnum.MAP_RESUME);
  // One second passed before the pause, so the fourth of these frames completes the delay: 1000 +
  // 4 × 1000 = 5000.
  for (let second = 0; second < 6; second++) MapGameTime.update(1);
  expect(firedAt).toBe(5000);
});

it('calls a loop once a frame at most, also one without a period', () => {
  const calls: string[] = [];
  mapLoopCall(() => calls.push('three times'), 0.001, 3);
  mapLoopCall(() => calls.push('ever'));
  for (let frame = 0; frame < 5; frame++) MapGameTime.update(0.02);
  // Three limited calls plus five unlimited ones make 8.
  expect([calls.filter(call => call === 'ever').length, calls.length]).toEqual([5, 8]);
});
