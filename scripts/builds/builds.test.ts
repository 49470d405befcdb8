/*
 * Checks a build at three points: the settings it is given, what players would miss in its result,
 * and what the bundle loads first. The tables call the pure functions `checkSettings` and
 * `shortcomings` with small variations and compare fragments of their messages. The last test
 * makes a real production build, so it needs the variables and the fonts in place beforehand.
 */
import { expect, it, vi } from 'vitest';
import { buildFonts } from '../fonts';
import { buildClient, sampleSettings } from './buildClient';
import { checkSettings } from './checkSettings';
import { shortcomings } from './shortcomings';

// Each change is laid over `sampleSettings`, so an explicit undefined removes a sample value. A
// row expects exactly one problem: 'release' fails as a stage, and the checks meant for RELEASE
// are then skipped.
it.each<[object, string | undefined]>([
  [{}, undefined],
  [{ VITE_TRAFFIC_KEY: undefined }, 'VITE_TRAFFIC_KEY'],
  [{ VITE_TRAFFIC_KEY: 'short' }, 'VITE_TRAFFIC_KEY'],
  [{ VITE_SERVER: undefined }, 'VITE_SERVER'],
  [{ VITE_SERVER: 'http://127.0.0.1:8810' }, 'VITE_SERVER names'],
  [{ VITE_COLLECTOR_RELEASE: 'http://localhost' }, 'VITE_COLLECTOR_RELEASE names'],
  [{ VITE_SERVER: 'http://127.0.0.1:8810', VITE_STAGE: 'TEST' }, undefined],
  [{ VITE_SERVER: 'http://game.example', VITE_PLATFORM: 'WECHAT_GAME' }, 'VITE_SERVER must begin with https'],
  [{ VITE_STAGE: 'release' }, 'VITE_STAGE'],
  [{ VITE_PLATFORM: 'TOASTER' }, 'VITE_PLATFORM'],
])('settings with %j are refused for: %s', (change, problem) => {
  expect(checkSettings({ ...sampleSettings, ...change })).toEqual(problem ? [expect.stringContaining(problem)] : []);
});

// These settings stand alone, so the stage defaults to RELEASE. Fragments must come in the order
// of the checks.
it.each<[Record<string, string>, string[]]>([
  [{}, []],
  [{ VITE_PLATFORM: 'WECHAT_GAME' }, ['SDK_FILE', 'VITE_APP_ID']],
  [{ VITE_PLATFORM: 'WECHAT_GAME', SDK_FILE: 'sdk.js', VITE_APP_ID: 'wx1' }, []],
  [{ VITE_PLATFORM: 'NATIVE_IOS_APP_STORE' }, ['NATIVE_IOS_APP_STORE']],
  [{ VITE_PLATFORM: 'MOBILE_BROWSER' }, ['run the build for DESKTOP_BROWSER']],
  [{ VITE_PLATFORM: 'WECHAT_GAME_GS' }, ['Nobody can log in']],
  [{ VITE_PLATFORM: 'TT_MINI_GAME_GS' }, ['Nobody can log in']],
])('a build with %j ends with: %s', (settings, lines) => {
  expect(shortcomings(settings, '用户协议')).toEqual(lines.map(line => expect.stringContaining(line)));
});

it("a release says so if it has a demonstration's terms", () => {
  const about = (stage: string, terms: string) => shortcomings({ VITE_STAGE: stage }, terms).join();
  expect(about('RELEASE', '用户协议（演示版）')).toContain('content/launch/legal.ts');
  expect([about('TEST', '用户协议（演示版）'), about('RELEASE', '用户协议')]).toEqual(['', '']);
});

it("keeps the features' rooms out of what loads before the first picture, and has fights compiled before the first blow", async () => {
  for (const [name, value] of Object.entries({ ...sampleSettings, NODE_ENV: 'production' })) vi.stubEnv(name, value);
  await buildFonts();
  const { firstSources, compiledAtOnce } = await buildClient();
  // Cutting off the working directory keeps a `src` above the project from matching: in
  // /home/src/game/src/ui/a.ts the room is ui, not game.
  const rooms = new Set(firstSources.flatMap(file => /\/src\/(\w+)\//.exec(file.replace(process.cwd(), ''))?.[1] ?? []));
  const early = ['engine', 'protocol', 'settings', 'framework', 'net', 'ui', 'platform', 'launch', 'app'];
  // Without this, an empty set would pass the next expectation.
  expect(rooms).toContain('engine');
  expect([...rooms].filter(room => !early.includes(room))).toEqual([]);
  for (const file of ['battle/units/core/BaseUnit.ts', 'battle/skills/settlement/damage.ts', 'map/sync/BattleCheck.ts'])
    expect(compiledAtOnce).toContainEqual(expect.stringContaining(`/src/${file}`));
});
