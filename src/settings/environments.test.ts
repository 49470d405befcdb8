/*
 * Checks which environments, update URLs and platform answers a build gets, for a sample of
 * platforms. The settings modules compute their constants when they are imported, so `buildFor`
 * replaces `thisBuild` first and imports them afterwards; the tests then read that fresh copy.
 * Resetting the module registry before each test keeps one platform's constants out of the next.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { APP_ENV } from './APP_ENV';
import type { BuildSettings } from './BuildSettings';
import { GAME_PLATFORM } from './GAME_PLATFORM';

const P = GAME_PLATFORM;

/** Imports the environments anew, as a build for `platform` sees them. */
async function buildFor(platform: GAME_PLATFORM) {
  const { thisBuild } = await vi.importActual<{ thisBuild: BuildSettings }>('./thisBuild');
  // Two different hosts, since the developer's build uses one for both editions and a mix-up would
  // go unnoticed.
  const fileHosts = { domestic: 'https://home.test', overseas: 'https://abroad.test' };
  // `doMock` isn't hoisted and acts on later imports alone, so it must precede the imports below.
  vi.doMock('./thisBuild', () => ({ thisBuild: { ...thisBuild, platform, fileHosts } }));
  const { ENV_INFO_MAP } = await import('./environments');
  return { sets: ENV_INFO_MAP, environments: ENV_INFO_MAP[platform], ...(await import('./GamePlatform')), ...(await import('./runtime')) };
}

beforeEach(() => vi.resetModules());

describe('environments', () => {
  it.each([
    [P.DESKTOP_BROWSER, APP_ENV.RELEASE, '生产环境', undefined],
    [P.NATIVE_ANDROID_TT, APP_ENV.DEVELOP, '开发环境', undefined],
    [P.NATIVE_ANDROID_TT, APP_ENV.BETA, '预发布环境', 'https://home.test/cdn/ironquill/platform/ironquill_apptt/build_linux/BetaEnv'],
    [
      P.NATIVE_ANDROID_GOOGLE_PLAY_DEVELOP,
      APP_ENV.DEVELOP,
      '海外开发环境',
      'https://abroad.test/cdn/duskharbor/platform/duskharbor_gat/build_linux/TestEnv',
    ],
    [
      P.NATIVE_ANDROID_GOOGLE_PLAY_DEVELOP,
      APP_ENV.RELEASE,
      '海外生产环境',
      'https://abroad.test/cdn/duskharbor/platform/duskharbor_gat/linux/ReleaseEnv',
    ],
    [
      P.NATIVE_ANDROID_QV,
      APP_ENV.TEST,
      '海外QV测试环境',
      'https://abroad.test/cdn/duskharbor/platform/duskharbor_gat/build_android_qv/TestEnv',
    ],
  ])('of platform %i at stage %i', async (platform, env, name, cdnRoot) => {
    const { environments } = await buildFor(platform);
    const info = environments?.getAppEnvInfoByEnv(env);
    // Entries of `DeveloperEnvList` have no `cdnRoot`, hence undefined for the domestic `DEVELOP`
    // row; the overseas one has the test folder.
    expect([info?.name, info?.cdnRoot]).toEqual([name, cdnRoot]);
    expect(info?.cgiRoot).toMatch(/\/accsrv\/api\/$/);
    // Holds only while no two environments in a set share a name, because the lookup returns the
    // first match.
    expect(environments?.getAppEnvInfoByName(name)).toBe(info);
  });

  it('has none for the app audit, nor for the mobile browser', async () => {
    const { sets } = await buildFor(P.MOBILE_BROWSER);
    expect(sets[P.MOBILE_BROWSER]).toBeUndefined();
    for (const set of Object.values(sets)) expect(set.getAppEnvInfoByEnv(APP_ENV.APP_AUDIT)).toBeUndefined();
  });
});

describe('GamePlatform', () => {
  it('asks the mini-game hosts for their global object, too', async () => {
    const { GamePlatform } = await buildFor(P.OPPO_MINI_GAME);
    expect([GamePlatform.isOppoPlatform(), GamePlatform.isOVHPlatform()]).toEqual([false, true]);
    vi.stubGlobal('qg', {});
    // The global is looked up at each call, so the stub counts without a new import; vivo stays
    // false because the build is for OPPO.
    expect([GamePlatform.isOppoPlatform(), GamePlatform.isVivoPlatform()]).toEqual([true, false]);
    vi.unstubAllGlobals();
  });

  it.each([
    [P.NATIVE_ANDROID_TAP_TAP, false, true],
    [P.NATIVE_IOS_APP_STORE, true, false],
    [P.WECHAT_GAME_GS, false, false],
  ])('tells the editions apart: %i', async (platform, overseas, internal) => {
    const { isOverseas, GamePlatform } = await buildFor(platform);
    expect([isOverseas(), GamePlatform.isInternalPlatform()]).toEqual([overseas, internal]);
  });
});
