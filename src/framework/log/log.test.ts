/*
 * Checks the loggers by the exact lines they hand to the console. Spies collect each call in
 * `lines` as the function's name followed by its arguments, and `takeLines` empties the list, so a
 * check sees just what came since the last one. The clock is fake, which makes timestamps and
 * measured times predictable.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { endScene, openScene } from '#engine/scene';
import { ConsoleEx } from './ConsoleEx';
import { Debug } from './Debug';
import { LogLevel } from './LogLevel';
import { LogManager } from './LogManager';
import { performanceManager } from './PerformanceManager';

const lines: unknown[][] = [];
const takeLines = (): unknown[][] => lines.splice(0);
beforeEach(() => {
  // The loggers print local time, so the expected 09:08:07 needs a time zone of UTC+8.
  vi.useFakeTimers({ now: Date.parse('2026-03-01T09:08:07.006+08:00') });
  for (const output of ['log', 'info', 'warn', 'error', 'debug'] as const)
    vi.spyOn(console, output).mockImplementation((...args) => void lines.push([output, ...args]));
  takeLines();
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  ConsoleEx.isEnable = true;
});

describe('ConsoleEx', () => {
  it('gives every tag a colour and begins again after the eighth', () => {
    ConsoleEx.setTagColor('own', 'pink');
    // "own" takes no palette colour. Tags 1 to 8 use up the eight, 9 starts over at the first, and
    // the second 1 keeps its colour: pink plus eight makes 9. An earlier `colorfulLog` call with a
    // new tag would shift the palette and break this.
    for (const tag of ['own', '1', '2', '3', '4', '5', '6', '7', '8', '9', '1']) ConsoleEx.colorfulLog(tag, 'text');
    const colours = takeLines().map(([, , style]) => String(style).split('background: ')[1]);
    expect(colours[0]).toBe('pink');
    expect([colours[9], colours[10]]).toEqual(['#FF0000', '#FF0000']);
    expect(new Set(colours).size).toBe(9);
  });

  it('stamps its lines, fills in patterns, and is silent when off', () => {
    ConsoleEx.warn('low', 3);
    // Milliseconds aren't padded, so 006 shows as 6.
    expect(takeLines()).toEqual([['warn', '09:08:07.6 [W] low', 3]]);
    expect(ConsoleEx.fmt('{1}-{0}', 'a', 'b')).toBe('b-a');
    expect(ConsoleEx.fmt('{1}-{0}')).toBe('{1}-{0}');
    ConsoleEx.isEnable = false;
    ConsoleEx.warn('low');
    ConsoleEx.colorfulLog('own');
    expect(ConsoleEx.fmt('a')).toBeUndefined();
    expect(takeLines()).toEqual([]);
  });
});

it('Debug writes one string', () => {
  const circle: Record<string, unknown> = {};
  circle.self = circle;
  Debug.warn('a', null, 1, { b: 2 }, circle);
  Debug.log();
  expect(takeLines()).toEqual([['warn', '09:08:07 6 [WARN] a null 1 {"b":2} [Object: stringify failed]']]);
});

it('LogManager writes from its level on, and makes lazy texts only then', () => {
  openScene();
  const log = LogManager.Instance;
  log.setLogLevel(LogLevel.WARN);
  const format = vi.fn(() => 'lazy');
  log.info({ format });
  expect(format).not.toHaveBeenCalled();
  // EVENT (4) passes the level WARN (3), but has no console function.
  log.event('never written');
  log.warning({ format }, { a: 1 });
  log.error('e');
  expect(takeLines().map(([output, , text]) => [output, text])).toEqual([
    ['warn', 'lazy {"a":1}'],
    ['error', 'e'],
  ]);
  endScene();
});

it('gathers statistics of a label', () => {
  performanceManager.setPerformanceAvgOpen(true);
  // 25.5 ms in 3 runs average 8.50. The 5 counts neither as under 1 nor as over 16.
  for (const ms of [0.5, 20, 5]) {
    performanceManager.recordTime('draw');
    vi.advanceTimersByTime(ms);
    performanceManager.printTime('draw');
  }
  performanceManager.setPerformanceAvgOpen(false);
  expect(takeLines()[0][1]).toBe(
    '[draw] 平均开销: 8.50 ms, 最大开销: 20.00 ms, 最小开销: 0.50 ms, 次数: 3, 小于1ms次数:1, 大于16ms次数:1\n',
  );
});
