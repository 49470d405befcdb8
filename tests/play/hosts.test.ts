import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { patience } from '#scripts/patience';
import { APP_ENV } from '#settings/APP_ENV';
import { GAME_PLATFORM as P } from '#settings/GAME_PLATFORM';
import { endGame, Game } from './Game';
import { typeID } from './steps';

vi.setConfig({ testTimeout: patience(2) });
beforeEach(() =>
  // The parts of the publisher's SDK that a start needs. The client does without the others.
  vi.stubGlobal('CorvelSDK', {
    allowDebug() {},
    getAdjustId() {},
    init: (_app: string, _version: string, { onInit }: { onInit(code: number): void }) => onInit(0),
    login: ({ success }: { success(account: object): void }) => success({ openid: 'Ann' }),
    getSystemInfo: ({ success }: { success(info: object): void }) => success({}),
  }),
);
afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

const platformsWithoutLogin: readonly P[] = [P.MOBILE_BROWSER, P.WECHAT_GAME_GS, P.TT_MINI_GAME_GS];
const developerPlatforms: readonly P[] = [P.DESKTOP_BROWSER, P.NATIVE_ANDROID_GOOGLE_PLAY_DEVELOP];

it.each(Object.entries(P))('a build for %s starts', async (_, platform) => {
  const game = await Game.start({ build: { platform } });
  if (developerPlatforms.includes(platform)) await typeID(game);
  await game.read(platformsWithoutLogin.includes(platform) ? '登录失败，请重试\n(Error Code:0)' : '新芽渡');
});

it('a public build asks for consent before anything else, and only at the first start', async () => {
  const build = { platform: P.BYTEDANCE_MINI_GAME, env: APP_ENV.RELEASE };
  const game = await Game.start({ build });
  await game.read('同意并开始');
  await game.run(5);
  expect(game.launchSteps.at(-1)).toBe(6);
  await game.tap('同意并开始');
  await game.read('新芽渡');
  await endGame();

  const again = await Game.start({ build, storage: game.storage });
  await again.read('新芽渡');
  expect(again.sees('同意并开始')).toBe(false);
});
