/*
 * Tests how the configuration tables load when downloads fail, on a platform with retries and on
 * one without. `failures` sets how many attempts at a file throw, and faked timers measure the
 * waits without real delay.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { ResManager } from '../content/ResManager';
import { ConfigTables } from '../lists/ConfigTables';

/**
 * Hoisted, because `vi.mock` is moved above the imports and its factory needs this object.
 */
const build = vi.hoisted(() => ({ platform: 0 }));
vi.mock('#settings/runtime', async original => ({
  ...(await original<object>()),
  // A getter, so that each `load` can choose another platform although the module is imported
  // once.
  get RUNTIME_PLATFORM() {
    return build.platform;
  },
}));
const { ConfigModule } = await import('./ConfigModule');

/** How many downloads of each file fail before one succeeds. */
let failures: Record<string, number>;
beforeEach(() => {
  vi.useFakeTimers();
  for (const output of ['info', 'error'] as const) vi.spyOn(console, output).mockReturnValue();
  vi.spyOn(ResManager, 'downloadAndUnzip').mockResolvedValue(false);
  vi.spyOn(ResManager, 'loadProto').mockImplementation(async name => {
    const left = failures[name] ?? 0;
    failures[name] = left - 1;
    if (left > 0) throw new Error('no answer');
    return { Ary: [{ PropID: 5 }] };
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** Loads the tables. Returns how many seconds that took, and whether it succeeded. */
async function load(platform: GAME_PLATFORM): Promise<[seconds: number, complete: boolean]> {
  build.platform = platform;
  const begin = Date.now();
  const loading = ConfigModule.loadZipConfig().then(complete => [(Date.now() - begin) / 1000, complete] as [number, boolean]);
  // Longer than the 6 s of all retries together; `begin` is compared when loading ends, not after
  // these 20 s.
  await vi.advanceTimersByTimeAsync(20_000);
  return loading;
}

// The waits are 3, 2 and 1 s. Two failures cost 3 + 2 = 5 s; a fourth failure uses up the last
// attempt after 6 s.
it.each([
  [2, 5, true],
  [3, 6, true],
  [4, 6, false],
])('tries a table that fails %i times again on hosts with unsure networks', async (times, seconds, complete) => {
  failures = { 'PropList.bytes': times };
  expect(await load(GAME_PLATFORM.VIVO_MINI_GAME)).toEqual([seconds, complete]);
  expect(ConfigModule.getConfigObj(ConfigTables.HeroList)).toEqual({ PropID: 5 });
});

it('gives up at the first failure elsewhere, and the others still load', async () => {
  failures = { 'PropList.bytes': 1 };
  expect(await load(GAME_PLATFORM.DESKTOP_BROWSER)).toEqual([0, false]);
  expect(ConfigModule.getConfigAry(ConfigTables.WorldMonsterUnit)).toHaveLength(1);
});
