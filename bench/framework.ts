/*
 * Measures what frames cost while no timer is due. One measure compares the time to advance a
 * crowded timer queue with that of a nearly empty one; the other sets up a scene with the clocks
 * and divides the heap's growth by the number of ticks.
 */
import { director } from '#engine/director';
import { endScene, openScene } from '#engine/scene';
import { PNContext } from '#framework/async/PNContext';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { TIME_TYPE, TimeManager } from '#framework/clock/TimeManager';
import { TimerQueue } from '#framework/clock/TimerQueue';
import { EventEnum } from '#framework/lists/EventEnum';
import { type Measure, median, timeRatio } from './measure';

export const frameworkMeasures: Measure[] = [
  { name: 'frame with 100,000 pending timers, against one with a single timer', goal: 1.1, better: 'lower', run: pendingTimers },
  { name: 'bytes allocated by a frame without work', goal: 1, better: 'lower', run: bytesOfQuietFrame },
];

const nothing = (): void => {};

function pendingTimers(): number {
  const many = new TimerQueue();
  const single = new TimerQueue();
  // Spreads the delays over 1000 to 5999 in an unsorted but repeatable order: 1000, 4271, 2542 and
  // so on.
  for (let i = 0; i < 100_000; i++) many.add(nothing, 1000 + ((i * 48_271) % 5000), -1);
  single.add(nothing, 1000, -1);
  // The time step is so small that no timer is due.
  const frames = (queue: TimerQueue) => () => {
    for (let i = 0; i < 1000; i++) queue.advance(1e-9);
  };
  const ratio = timeRatio(frames(many), frames(single));
  many.clear();
  return ratio;
}

/** Bytes allocated by a frame with all clocks, the frame context and some timers, none of which is due. */
function bytesOfQuietFrame(): number {
  openScene();
  EventManager.Instance.setEventEnum(EventEnum);
  GameTime.init();
  PNContext.Instance.scheduleUpdate(nothing);
  TimeManager.Instance.register({ uniUpdate: nothing }, TIME_TYPE.SECOND);
  // All 25 rounds below advance time by only 0.5 in total, so none of these comes due.
  for (let i = 0; i < 1000; i++) GameTime.loopCall(nothing, 1e6);

  const frames = 20_000;
  const grown = (): number => {
    const before = process.memoryUsage().heapUsed;
    for (let i = 0; i < frames; i++) director.tick(1e-6);
    // A garbage collection during the loop makes this too small or even negative. The median below
    // keeps a few such rounds from deciding the result.
    return (process.memoryUsage().heapUsed - before) / frames;
  };
  // These results are dropped, so that compiling and first-time allocations don't count.
  for (let i = 0; i < 10; i++) grown();
  const bytes = median(Array.from({ length: 15 }, grown));
  director.removeSystem(GameTime);
  endScene();
  return bytes;
}
