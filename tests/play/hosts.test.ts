/*
 * Starts the game as a build for each platform and checks how it copes with the publisher's SDK. A
 * stub named `CorvelSDK` is set before each test and answers at once; tests replace single
 * operations with ones that are late, throw, fail or answer twice. The stub must be in place
 * before `Game.start`, as the launch calls it. Afterwards the globals are restored and the game is
 * ended, so nothing carries over except storage that a test passes on itself.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { patience } from '#scripts/patience';
import { APP_ENV } from '#settings/APP_ENV';
import { GAME_PLATFORM as P } from '#settings/GAME_PLATFORM';
import { installSdk } from '../social/play';
import { endGame, Game } from './Game';
import { onMainScreen, pressStart, typeID } from './steps';

vi.setConfig({ testTimeout: patience(2) });

/** The parts of the publisher's SDK that a start needs. The client does without the others. */
const sdk = {
  reportAnalytics() {},
  allowDebug() {},
  getAdjustId() {},
  // Reports success synchronously, before `init` has returned. Tests about delays replace this
  // operation.
  init: (_app: string, _version: string, { onInit }: { onInit(code: number): void }) => onInit(0),
  login: ({ success }: { success(account: object): void }) => success({ openid: 'Ann' }),
  getSystemInfo: ({ success }: { success(info: object): void }) => success({}),
};
beforeEach(() => void vi.stubGlobal('CorvelSDK', sdk));
afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

/**
 * The launch on these ends with error code 0, the same one that players see when the SDK's login
 * fails.
 */
const platformsWithoutLogin: readonly P[] = [P.MOBILE_BROWSER, P.WECHAT_GAME_GS, P.TT_MINI_GAME_GS];
/**
 * Here the player types an ID, as no SDK provides the account.
 */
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
  // After five more seconds the launch still stands at step 6, so nothing beyond it runs before
  // the player agrees.
  expect(game.launchSteps.at(-1)).toBe(6);
  await game.tap('同意并开始');
  await game.read('新芽渡');
  await endGame();

  // The consent is kept in the storage. With a fresh one the question would appear again.
  const again = await Game.start({ build, storage: game.storage });
  await again.read('新芽渡');
  expect(again.sees('同意并开始')).toBe(false);
});

type Init = (app: string, version: string, listener: { onInit(code: number): void }, onFail: (message: string) => void) => void;

// Each case gives the behaviour of `init` and the seconds until `login` is due. The first three
// answer after 2 seconds, and an error counts as an answer too. The last one stays silent, so the
// client's own limit of 3 seconds applies.
it.each<[string, Init, number]>([
  ['has started', (_app, _version, { onInit }) => void setTimeout(onInit, 2000, 0), 2],
  ['has answered with an error', (_app, _version, { onInit }) => void setTimeout(onInit, 2000, 7), 2],
  ['has failed', (_app, _version, _listener, onFail) => void setTimeout(onFail, 2000, 'no'), 2],
  ["hasn't answered for three seconds", () => {}, 3],
])('the SDK is asked to log in when it %s', async (_, init, seconds) => {
  const asked: number[] = [];
  let begun = 0;
  vi.stubGlobal('CorvelSDK', {
    ...sdk,
    init(...call: Parameters<Init>) {
      // Noted before the call, so that the wait is measured from the moment the client asks.
      begun = Date.now();
      init(...call);
    },
    login(callbacks: Parameters<typeof sdk.login>[0]) {
      asked.push((Date.now() - begun) / 1000);
      sdk.login(callbacks);
    },
  });
  const game = await Game.start({ build: { platform: P.WECHAT_GAME } });
  await game.read('新芽渡');
  // With zero digits `closeTo` accepts less than half a second of difference, so 2.4 passes for 2
  // and 2.6 doesn't. The single element also proves that `login` was called once.
  expect(asked).toEqual([expect.closeTo(seconds, 0)]);
});

it.each([
  ['reportAnalytics', 'throws'],
  ['allowDebug', 'throws'],
  ['init', 'throws'],
  ['getSystemInfo', 'throws'],
  ['getSystemInfo', 'never answers'],
])('a start gets over an SDK whose %s %s', async (operation, end) => {
  const spoilt = (): void => {
    // In the case `never answers` it returns normally and leaves the callbacks it was given
    // uncalled.
    if (end === 'throws') throw new Error('not started');
  };
  vi.stubGlobal('CorvelSDK', { ...sdk, [operation]: spoilt });
  const game = await Game.start({
    build: { platform: P.WECHAT_GAME_APP },
    // Puts the real report back in place of the mock, so that this start runs its code against the
    // spoilt SDK too.
    prepare: ({ AnalyticsService }) => void vi.mocked(AnalyticsService.Instance.onEnterGameReport).mockRestore(),
  });
  await game.read('新芽渡', 12);
});

type Answers = { success(account: object): void; fail(code: number): void };

it.each<[string, (answers: Answers, isFirstTry: boolean) => void, number]>([
  [
    'answers twice',
    ({ success }) => {
      success({ openid: 'Ann', sessionKey: 'former' });
      // Once the account service has replied, and once the player is in the game.
      for (const seconds of [1, 60]) setTimeout(success, seconds * 1000, { openid: 'Bob', sessionKey: 'late' });
    },
    1,
  ],
  [
    'throws at first',
    ({ success }, isFirstTry) => {
      if (isFirstTry) throw new Error('not ready');
      success({ openid: 'Ann' });
    },
    2,
  ],
  [
    'fails at first, and answers that try again during the next and after it',
    ({ success, fail }, isFirstTry) => {
      if (isFirstTry) {
        fail(1);
        // The second try is answered after 5 seconds. If the player confirms at once, Bob's
        // answers at 3 and 6 seconds fall into that try and after it, and neither may replace Ann.
        for (const seconds of [3, 6]) setTimeout(success, seconds * 1000, { openid: 'Bob', sessionKey: 'late' });
      } else setTimeout(success, 5000, { openid: 'Ann' });
    },
    2,
  ],
])("the player enters with the account of the SDK's first answer if its login %s", async (_, login, tries) => {
  let tried = 0;
  // `tried` is raised on each call, so `isFirstTry` holds for the first one only, and the final
  // count shows how often the client asked.
  installSdk({ ...sdk, getUserSource: () => '', login: (answers: Answers) => login(answers, ++tried === 1) });
  const game = await Game.start({ build: { platform: P.WECHAT_GAME } });
  if (tries > 1) {
    await game.read('登录失败，请重试\n(Error Code:0)');
    await game.tap('确认');
  }
  await game.read('新芽渡');
  await game.run(2);
  await pressStart(game);
  await onMainScreen(game);
  // Long enough for the answer that comes after 60 seconds, when the player is already in the
  // game.
  await game.run(60);
  const { LoginManager } = game.client.services;
  expect([tried, game.player.openID, LoginManager.getLoginModule()!.getOpenID()]).toEqual([tries, 'Ann', 'Ann']);
});

it.each([
  ['a browser has none', P.DESKTOP_BROWSER, true],
  ['the player may have cancelled it on WeChat', P.WECHAT_GAME, false],
])('when the customer service fails to open, %s', async (_, platform, isTold) => {
  // Calls `fail` at once, as if the mini program hadn't opened.
  const navigateToMiniProgram = vi.fn(({ fail }: { fail(): void }) => fail());
  vi.stubGlobal('wx', { navigateToMiniProgram });
  const game = await Game.start({ build: { platform } });
  game.expectFault(/showCustomerService undefined/);
  await game.run(1);
  await game.tap('[联系客服]');
  // In the browser the message appears and `wx` isn't touched. On WeChat it is called once, and
  // its failure stays silent.
  expect([game.sees('暂不支持此功能！'), navigateToMiniProgram.mock.calls.length]).toEqual([isTold, isTold ? 0 : 1]);
});

it("ByteDance's app waits with the game until the age rating is closed", async () => {
  installSdk({ ...sdk, getUserSource: () => '' });
  const game = await Game.start({ build: { platform: P.NATIVE_ANDROID_TT } });
  await game.read('新芽渡');
  await pressStart(game);
  await game.tap('适龄提示');
  // The rating stays open while the launch goes on, and the tap beside it is what closes it.
  await game.run(10);
  await game.tapBeside();
  await onMainScreen(game);
});
