/*
 * Tests the game clock, the timers and the second ticker on a faked device clock that starts at
 * noon in Shanghai. Frame time and device time move separately: `director.tick` moves the first,
 * `vi.advanceTimersByTime` or `vi.setSystemTime` the second, so a stay in the background is device
 * time without frames. Listeners write the clock's events into `events`, and the timers' callbacks
 * write into `calls`. Taking from either list also empties it, so an assertion sees only what came
 * since the last take.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { DirectorEvent, director } from '#engine/director';
import { endScene, openScene } from '#engine/scene';
import { EventManager } from '../bus/EventManager';
import { EventEnum } from '../lists/EventEnum';
import { delayCall, GameTime, loopCall, stopTimer } from './GameTime';
import { TimeHolder } from './TimeHolder';
import { TIME_TYPE, TimeManager } from './TimeManager';

/** Unix milliseconds of a time of day in Shanghai, the tests' time zone. */
const at = (time: string): number => Date.parse(`2026-03-01T${time}+08:00`);
const events: unknown[][] = [];
const takeEvents = (): unknown[][] => events.splice(0);
/**
 * A remainder costs a whole frame: `run(1, 0.4)` makes 3 frames, 1.2 s. The default of 0.25 adds
 * up without rounding errors.
 */
const run = (seconds: number, dt = 0.25): void => {
  for (let i = 0; i < seconds / dt; i++) director.tick(dt);
};

beforeEach(() => {
  vi.useFakeTimers({ now: at('12:00:00') });
  vi.spyOn(console, 'info').mockImplementation(() => {});
  openScene();
  EventManager.Instance.setEventEnum(EventEnum);
  GameTime.init();
  takeEvents();
  for (const name of ['UPDATE_GAME_SECOND', 'RESET_GAME_TIME', 'SERVER_TIME_ON_CROSS_DAY', 'SERVER_TIME_ON_CROSS_HOUR'] as const)
    EventManager.Instance.on(EventEnum[name], (arg: unknown) => events.push(arg === undefined ? [name] : [name, arg]));
});
afterEach(() => {
  director.removeSystem(GameTime);
  endScene();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

describe('the game clock', () => {
  it('ticks when more than a second has gathered, once a frame', () => {
    const start = GameTime.getGameTime();
    // Exactly one second isn't enough. With the next frame 3.5 s have gathered, but a frame
    // announces one second at most, leaving 2.5. Of the three empty frames below, two announce a
    // second and the third finds only 0.5 left.
    director.tick(1);
    expect(takeEvents()).toEqual([]);
    director.tick(2.5);
    expect(takeEvents()).toEqual([['UPDATE_GAME_SECOND', start + 1]]);
    director.tick(0);
    director.tick(0);
    director.tick(0);
    expect(takeEvents()).toEqual([
      ['UPDATE_GAME_SECOND', start + 2],
      ['UPDATE_GAME_SECOND', start + 3],
    ]);
  });

  it.each([
    ['23:59:57', ['SERVER_TIME_ON_CROSS_DAY', 'SERVER_TIME_ON_CROSS_HOUR']],
    ['00:59:57', ['SERVER_TIME_ON_CROSS_HOUR']],
    ['12:30:00', []],
  ])('announces from %s on: %j', (time, expected) => {
    GameTime.setServerGameTime(at(time));
    // From 23:59:57 this passes midnight, which is a new hour too, so both events are expected,
    // the day's first.
    run(5);
    // Only the seconds are left out, so an unexpected `RESET_GAME_TIME` would fail the test as
    // well.
    expect(takeEvents().flatMap(([name]) => (name === 'UPDATE_GAME_SECOND' ? [] : [name]))).toEqual(expected);
  });

  it('moves on by the time in the background, but not while the whole game is paused', () => {
    const start = GameTime.getGameTimeMS();
    GameTime.onApplicationPause();
    GameTime.isGamePaused = true;
    vi.advanceTimersByTime(10_000);
    expect(GameTime.onApplicationResume()).toBeNull();
    // Pausing again doesn't restart the measurement, since the resume before it returned null. The
    // time counts from the first pause: 10 s + 20 s.
    GameTime.onApplicationPause();
    GameTime.isGamePaused = false;
    vi.advanceTimersByTime(20_000);
    expect(GameTime.onApplicationResume()).toBe(30_000);
    expect(GameTime.getGameTimeMS()).toBe(start + 30_000);
    expect(takeEvents()).toEqual([['RESET_GAME_TIME', start / 1000 + 30]]);
    // The resume above used up the pause, so there is nothing left to count.
    expect(GameTime.onApplicationResume()).toBeNull();
  });

  it("doesn't go back when the device's clock was set back in the background", () => {
    const start = GameTime.getGameTimeMS();
    GameTime.onApplicationPause();
    vi.setSystemTime(start - 3_600_000);
    expect([GameTime.onApplicationResume(), GameTime.getGameTimeMS()]).toEqual([0, start]);
  });

  it('counts the time only once that a reply told in the background', () => {
    const start = GameTime.getGameTimeMS();
    GameTime.onApplicationPause();
    vi.advanceTimersByTime(20_000);
    // The reply already contains the first 20 s. The resume still returns the whole 25 s away, but
    // the clock must not end at `start` + 45 s.
    GameTime.setServerGameTime(start + 20_000);
    vi.advanceTimersByTime(5000);
    expect([GameTime.onApplicationResume(), GameTime.getGameTimeMS()]).toEqual([25_000, start + 25_000]);
  });

  it.each([
    ['23:00:00', 9, ['SERVER_TIME_ON_CROSS_DAY', 'SERVER_TIME_ON_CROSS_HOUR']],
    // On the return it is 23:50 + 0:30, so the hour still reads 0 at the next tick.
    ['23:50:00', 0.5, ['SERVER_TIME_ON_CROSS_DAY', 'SERVER_TIME_ON_CROSS_HOUR']],
    ['01:00:00', 9, ['SERVER_TIME_ON_CROSS_HOUR']],
  ])('left at %s and back after %s h announces %j', (time, hours, expected) => {
    vi.setSystemTime(at(time));
    GameTime.setServerGameTime(at(time));
    run(3);
    GameTime.onGameStart();
    takeEvents();
    GameTime.onApplicationPause();
    // Nine hours from 23:00 end at 08:00, yet the hour is announced once, not nine times.
    vi.advanceTimersByTime(hours * 3_600_000);
    GameTime.onApplicationResume();
    run(3);
    expect(takeEvents().flatMap(([name]) => (/CROSS/.test(`${name}`) ? [name] : []))).toEqual(expected);
  });

  it('announces a date once, though a reply sets the clock back over midnight', () => {
    GameTime.setServerGameTime(at('23:59:58'));
    run(3);
    // The next run passes the same midnight a second time.
    GameTime.setServerGameTime(at('23:59:57'));
    run(5);
    expect(takeEvents().filter(([name]) => name === 'SERVER_TIME_ON_CROSS_DAY')).toHaveLength(1);
  });

  it('shares one date, which its readers may change', () => {
    const date = GameTime.getGameTimeDate();
    date.setHours(0, 0, 0, 0);
    // This call also writes the current time into the shared object again, which undoes the
    // `setHours` above. A reader must therefore not keep the date beyond the next call.
    expect(GameTime.getGameTimeDate()).toBe(date);
    expect(date.getHours()).toBe(12);
  });
});

describe('timers', () => {
  const calls: string[] = [];
  const takeCalls = (): string[] => calls.splice(0);
  const call = (name: string) => () => void calls.push(name);
  beforeEach(() => void takeCalls());

  it('go by time; of those due together the last added goes first', () => {
    delayCall(call('late'), 3);
    delayCall(call('first'), 2);
    delayCall(call('second'), 2);
    run(2);
    expect(takeCalls()).toEqual(['second', 'first']);
    run(1);
    expect(takeCalls()).toEqual(['late']);
  });

  it.each([
    [0, 1],
    [1, 1],
    [3, 3],
    [undefined, 8],
  ])('loop with count %s: %i calls in 8 s', (count, expected) => {
    // A count of 0 still gives one call; without a count the loop goes on, so 8 s give 8 calls,
    // the last in the final frame.
    loopCall(call('loop'), 1, count);
    run(8);
    expect(takeCalls()).toHaveLength(expected);
  });

  it('may add and stop timers, themselves too, while they are called', () => {
    let own: number | null = loopCall(() => {
      calls.push('loop');
      // `stopTimer` returns null, so one statement stops the timer and clears the variable.
      own = stopTimer(own);
      delayCall(call('at once'), 0);
    }, 1);
    const other = delayCall(call('never'), 1.5);
    // Runs one frame of 0.25 s before `other` is due.
    delayCall(() => stopTimer(other), 1.25);
    run(4);
    expect(takeCalls()).toEqual(['loop', 'at once']);
    expect([stopTimer(other), stopTimer(0), stopTimer(null)]).toEqual([null, null, null]);
  });

  it('end when they fail, and the others go on', () => {
    const report = vi.spyOn(console, 'error').mockImplementation(() => {});
    delayCall(call('fine'), 1);
    // Added last and due together with `fine`, so it throws first. `fine` must still be called in
    // that same frame.
    loopCall(() => {
      throw new Error('broken');
    }, 1);
    run(3);
    expect(takeCalls()).toEqual(['fine']);
    expect(report).toHaveBeenCalledOnce();
  });

  it('without a period run once a frame', () => {
    loopCall(call('frame'), 0);
    // Two frames, two calls: the loop is not called again within a frame, which would never end.
    run(1, 0.5);
    expect(takeCalls()).toHaveLength(2);
  });

  it.each([20, 30, 60])('come in the frame that completes their time, and a last tick before the end: %i frames a second', frames => {
    // Gives the timers an uneven start, so that the sums of frame times miss the exact half
    // seconds by rounding errors.
    run(0.35, 0.05);
    let frame = 0;
    delayCall(call('end'), 3);
    // Notes the time of the current frame; at 30 frames a second, a call one frame late would read
    // 16 / 30 instead of 0.5. At 3 s the loop comes before `end`, because it was scheduled later.
    const ticks = loopCall(() => calls.push(`${frame / frames}`), 0.5);
    for (frame = 1; frame <= 3 * frames; frame++) director.tick(1 / frames);
    stopTimer(ticks);
    expect(takeCalls()).toEqual(['0.5', '1', '1.5', '2', '2.5', '3', 'end']);
  });

  it('keep their order through any adding and stopping', () => {
    const due: [time: number, added: number][] = [];
    let seed = 7;
    // A fixed seed repeats the same sequence in each run. The products stay below 2^53, so they
    // are exact.
    const chance = (n: number): number => (seed = (seed * 48271) % 2147483647) % n;
    // The 500 timers share 40 different times, so many are due together. All are added before
    // `filter` stops about a third; `stopTimer` returns null, which also drops those from the
    // expected list.
    const expected = Array.from({ length: 500 }, (_, i) => {
      const time = 1 + chance(40);
      const index = delayCall(() => due.push([time, i]), time);
      return { time, i, index };
    }).filter(({ index }) => chance(3) > 0 || stopTimer(index));
    run(50, 1);
    expect(due).toEqual(expected.sort((a, b) => a.time - b.time || b.i - a.i).map(({ time, i }) => [time, i]));
  });
});

describe('the second ticker', () => {
  it('tells the time that passed, and catches up after the background', () => {
    const elapsed: number[] = [];
    const broken = {
      uniUpdate() {
        throw new Error('broken');
      },
    };
    const user = { uniUpdate: (seconds: number) => void elapsed.push(seconds) };
    const report = vi.spyOn(console, 'error').mockImplementation(() => {});
    // `broken` comes first, so its error must not keep `user` from being called. The second
    // registration of `user` is ignored, hence one call below.
    for (const u of [broken, user, user]) TimeManager.Instance.register(u, TIME_TYPE.SECOND);
    run(1, 0.4);
    expect(elapsed).toHaveLength(1);
    expect(elapsed[0]).toBeCloseTo(1.2);
    expect(report.mock.lastCall?.[1]).toBe('user.uniUpdate exception. e:');

    const hidden = Date.now();
    expect(TimeHolder.Instance.getTime()).toBe(hidden);
    director.emit(DirectorEvent.Hide);
    vi.advanceTimersByTime(30_000);
    // The ticker catches up during this event, without a frame. From here on `TimeHolder` counts
    // frame time.
    director.emit(DirectorEvent.Show);
    expect(elapsed[1]).toBeCloseTo(30);
    expect(TimeHolder.Instance.getTime()).toBe(hidden + 30_000);
    // The device's clock moves 5 s, but only the frame of 0.5 s counts.
    vi.advanceTimersByTime(5_000);
    director.tick(0.5);
    expect(TimeHolder.Instance.getTime()).toBe(hidden + 30_500);
  });
});
