/*
 * Runs the platform adapters through `PlatformUtility`, against doubles of the hosts' global
 * objects. A test first picks the platform with `buildFor`, then puts a double in place with
 * `hostDouble` or `vi.stubGlobal`, and checks the recorded calls, the toasts or the returned
 * values. The hooks share `toasts` and `popup` with the tests and reset them before each one;
 * afterwards they remove the doubles and restore the system flags.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { application } from '#engine/host/application';
import { native } from '#engine/host/native';
import { system } from '#engine/host/system';
import { openScene } from '#engine/scene';
import { screen } from '#engine/screen';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { replaceService } from '#framework/services';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { inviterRoleId } from './inviter';
import { PlatformFactory } from './PlatformFactory';
import { PlatformUtility } from './PlatformUtility';
import { WebAppPlatform } from './WebAppPlatform';

/**
 * Vitest moves `vi.mock` above the imports, so the object that its factory uses has to be hoisted
 * as well.
 */
const build = vi.hoisted(() => ({ platform: 0 }));
vi.mock('#settings/runtime', async original => ({
  ...(await original<object>()),
  // A getter, so that code which reads the platform when it is called sees the value that
  // `buildFor` set last.
  get RUNTIME_PLATFORM() {
    return build.platform;
  },
}));

const P = GAME_PLATFORM;
type Called = [name: string, ...args: unknown[]];
type Answer = (...args: never[]) => unknown;

/** Replaces a host's global object with a double. It records all calls, and answers them with the given functions. */
function hostDouble(name: string, answers: Record<string, Answer> = {}): Called[] {
  const calls: Called[] = [];
  // The proxy has a function for whatever name is asked for, so an optional call such as
  // `host?.vibrateShort?.()` is never skipped.
  const get =
    (_: object, operation: string) =>
    (...args: unknown[]) => {
      calls.push([operation, ...args]);
      // An operation without an answer returns undefined and runs none of the callbacks it was
      // given.
      return answers[operation]?.(...(args as never[]));
    };
  vi.stubGlobal(name, new Proxy({}, { get }));
  return calls;
}
function buildFor(platform: GAME_PLATFORM): void {
  build.platform = platform;
  // The new factory is made once per call and then returned by each read of `Instance`, so no
  // adapter of an earlier platform is used again.
  vi.spyOn(PlatformFactory, 'Instance', 'get').mockReturnValue(new PlatformFactory());
}

const toasts: string[] = [];
/**
 * The options of the last authorisation popup; tests answer in the player's place through its
 * `authCallback`.
 */
let popup: { authCallback?: (ok: boolean, profile?: unknown) => void } | undefined;
beforeEach(() => {
  // Many tests cause failures on purpose, and their messages would clutter the output.
  Logger.level = LogLevel.FATAL;
  vi.spyOn(console, 'error').mockReturnValue();
  openScene();
  toasts.length = 0;
  popup = undefined;
  replaceService('GameViewCtrl', {
    showToast: (async (text: string) => void toasts.push(text)) as never,
    showAuthPopupView: (async (options: typeof popup) => {
      popup = options;
      // `readProfile` takes a missing view for a refusal, so the double has to return an object.
      return {};
    }) as never,
  });
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  // These flags are assigned directly, and `restoreAllMocks` doesn't undo assignments.
  Object.assign(system, { isNative: false, os: 'Linux' });
  application.resume();
});

const info = { game_openid: 'o', level: 3, check_point: 9, zone_id: 1, role_id: 'r', name: 'n' };
const profile = { nickName: 'Ada' };

/** Calls every operation of `PlatformUtility`. */
function useEverything(): void {
  const U = PlatformUtility;
  U.copyTxt('text');
  // Called from an array like this, the operations have no `this`, so they must work without it.
  for (const call of [U.deviceVibrate, U.setKeepScreenOn, U.getSystemInfo, U.getSafeAreaRect, U.getLaunchOptionsSync, U.getLaunchID])
    call();
  U.onKeyboardComplete(() => {});
  U.getUpdateManager({ onCheckForUpdate: () => {}, onUpdateReady: () => {}, onUpdateFailed: () => {} });
  U.callCustomService(info);
  for (const call of [U.joinFansGroup, U.openAwemeUserProfile, U.installShortcut, U.shareAppMessage, U.startRecord, U.stopRecord]) call();
  for (const call of [U.checkFollowAwemeState, U.hasShortcutInstalled, U.addToMyMiniProgram]) call(() => {});
  U.feedGameSubscribe('template', []);
  for (const call of [U.navigateToScene, U.onShareAppMessage, U.onShareTimeline, U.shareScreenRecording, U.doEvaluation]) call('clip');
  // A rejection here would fail the test run.
  void U.getUserInfoAsync(false);
  U.exitGame();
  U.restartGame();
}

// Goes through the entries of `GAME_PLATFORM`, so platforms that have no adapter of their own are
// tested too.
describe.each(Object.entries(GAME_PLATFORM))('%s', (_, platform) => {
  const allHosts = (make: (name: string) => unknown) => () => {
    for (const name of ['wx', 'tt', 'qq', 'qg', 'CorvelSDK']) make(name);
  };
  // Looks for `fail` in the last argument, which fits callbacks given inside the request as well
  // as those given after it.
  const failing = new Proxy(
    {},
    {
      get:
        () =>
        (...args: { fail?: Answer }[]) =>
          args.at(-1)?.fail?.(),
    },
  );
  const throwing = new Proxy(
    {},
    {
      // Reading an operation succeeds and only calling it throws, so a check that the operation
      // exists doesn't prevent the error.
      get: () => () => {
        throw new Error('not now');
      },
    },
  );
  it.each([
    ['without any host', () => {}],
    ['with hosts that can do nothing', allHosts(name => vi.stubGlobal(name, {}))],
    ['with hosts that do all and tell nothing', allHosts(name => hostDouble(name))],
    ['with hosts on which all fails', allHosts(name => vi.stubGlobal(name, failing))],
    ['with hosts that throw', allHosts(name => name !== 'CorvelSDK' && vi.stubGlobal(name, throwing))],
  ])('runs %s', (_, prepare) => {
    prepare();
    buildFor(platform);
    // Work put off to a later turn, such as the native restart, stays in the fake queue and
    // doesn't run after the test.
    vi.useFakeTimers();
    expect(useEverything).not.toThrow();
    vi.useRealTimers();
    // Two reads must give the same object, since an adapter is created once and then kept.
    expect(PlatformFactory.Instance.CurrentPlatform).toBe(PlatformFactory.Instance.CurrentPlatform);
  });
});

describe('the hosts’ own names', () => {
  // Each row names the platform, its global object and the operations expected for reading the
  // launch options, exiting and restarting. On OPPO the restart ends at `getUpdateManager`,
  // because the double returns no manager whose `applyUpdate` could be called.
  it.each([
    [P.WECHAT_GAME, 'wx', 'getLaunchOptionsSync', 'exitMiniProgram', 'restartMiniProgram'],
    [P.BYTEDANCE_MINI_GAME, 'tt', 'getLaunchOptionsSync', 'exitMiniProgram', 'restartMiniProgramSync'],
    [P.QQ_PLAY_GAME, 'qq', 'getLaunchOptionsSync', 'exitMiniProgram', 'exitMiniProgram'],
    [P.HUAWEI_QUICK_GAME, 'qg', 'getLaunchOptionsSync', 'exitApplication', 'exitApplication'],
    [P.OPPO_MINI_GAME, 'qg', 'getEnterOptionsSync', 'exitApplication', 'getUpdateManager'],
    [P.VIVO_MINI_GAME, 'qg', 'getLaunchOptionsSync', 'exitApplication', 'applyUpdate'],
  ])('platform %i calls %s', (platform, name, launch, exit, restart) => {
    buildFor(platform);
    const calls = hostDouble(name, { getSystemInfoSync: () => ({ brand: 'B' }), [launch]: () => ({ scene: 7 }) });
    PlatformUtility.setKeepScreenOn();
    PlatformUtility.deviceVibrate('heavy');
    expect(PlatformUtility.getSystemInfo()).toEqual({ brand: 'B' });
    expect(PlatformUtility.getLaunchOptionsSync()).toEqual({ scene: 7 });
    PlatformUtility.exitGame();
    PlatformUtility.restartGame();
    // Compares the whole list, so an additional, missing or reordered call to the host fails the
    // test.
    expect(calls.map(([operation]) => operation)).toEqual(['setKeepScreenOn', 'vibrateShort', 'getSystemInfoSync', launch, exit, restart]);
    expect([calls[0], calls[1]![1]]).toMatchObject([['setKeepScreenOn', { keepScreenOn: true }], { style: 'heavy' }]);
  });

  it('copies a text on vivo, whose host reads it from another field', () => {
    buildFor(P.VIVO_MINI_GAME);
    const calls = hostDouble('qg');
    PlatformUtility.copyTxt('17');
    // The request may hold callbacks too, so only the two text fields are compared.
    expect(calls).toEqual([['setClipboardData', expect.objectContaining({ data: '17', text: '17' })]]);
  });

  // The second query breaks off in the middle and the third is empty. Neither can be parsed, so
  // there is no query and the result is null.
  it.each([
    ['{"ShareRoleID":"17"}', '17'],
    ['{"ShareRoleID":', null],
    ['', null],
  ])('finds out who has invited the player from Huawei’s query %j', (query, inviter) => {
    buildFor(P.HUAWEI_QUICK_GAME);
    hostDouble('qg', { getLaunchOptionsSync: () => ({ query }) });
    expect(inviterRoleId()).toBe(inviter);
  });

  it('tells a request that its host threw', async () => {
    buildFor(P.QQ_PLAY_GAME);
    const refuse = (): never => {
      throw new Error('not now');
    };
    // Both operations throw at once instead of calling `fail`, yet the player must get one toast
    // and the caller a normal answer.
    vi.stubGlobal('qq', { setClipboardData: refuse, getSetting: refuse });
    PlatformUtility.copyTxt('text');
    expect(toasts).toEqual(['暂不支持此功能！']);
    expect(await PlatformUtility.getUserInfoAsync(true)).toEqual([false, undefined]);
  });

  it('ends the game on a WeChat that can’t restart it', () => {
    buildFor(P.WECHAT_GAME);
    const exitMiniProgram = vi.fn();
    // The double has no `restartMiniProgram`, which leads `WXPlatform` to its other branch.
    vi.stubGlobal('wx', { exitMiniProgram });
    PlatformUtility.restartGame();
    expect(exitMiniProgram).toHaveBeenCalledWith();
  });
});

describe('the player’s profile', () => {
  // Answers at once, and `scope` decides whether the settings say that the player has agreed.
  const granted = (scope: boolean) => ({
    getSetting: (request: { success: Answer }) => request.success({ authSetting: { 'scope.userInfo': scope } } as never),
    getUserInfo: (request: { success: Answer }) => request.success(profile as never),
  });
  it.each([
    [P.WECHAT_GAME, 'wx'],
    [P.QQ_PLAY_GAME, 'qq'],
    [P.BYTEDANCE_MINI_GAME, 'tt'],
  ])('on platform %i', async (platform, name) => {
    buildFor(platform);
    const ask = (mayAsk: boolean) => PlatformUtility.getUserInfoAsync(mayAsk);
    hostDouble(name, granted(true));
    expect(await ask(true)).toEqual([true, profile]);

    buildFor(platform);
    hostDouble(name, granted(false));
    // The array is evaluated from left to right, so `popup` is read after the answer has come. It
    // is still undefined, which shows that nobody was asked.
    expect([await ask(false), popup]).toEqual([[false, undefined], undefined]);
    const answer = ask(true);
    // The answer can't be awaited yet, because it settles only after the popup's callback has run.
    await vi.waitFor(() => expect(popup).toBeDefined());
    popup!.authCallback!(true, profile);
    expect(await answer).toEqual([true, profile]);
  });
});

describe('the room beside the notch', () => {
  // OPPO's values are calculated from `device`: x is 380 - 360 = 20, y is the status bar's 30, and
  // the height is 800 - 30 = 770. Vivo's are the four edges of `safeArea`, unchanged.
  const rects = {
    [P.OPPO_MINI_GAME]: [20, 30, 360, 770],
    [P.VIVO_MINI_GAME]: [1, 44, 379, 780],
  };
  const device = { screenWidth: 380, windowWidth: 360, screenHeight: 800, statusBarHeight: 30 };
  it.each(Object.entries(rects))('is the host’s on platform %i', (platform, [x, y, width, height]) => {
    buildFor(Number(platform) as GAME_PLATFORM);
    // There is no host yet, so the adapters fall back to the engine's rectangle.
    const engine = { x: 0, y: 0, width: screen.width, height: screen.height };
    expect(PlatformUtility.getSafeAreaRect()).toEqual(engine);
    hostDouble('qg', { getSystemInfoSync: () => ({ ...device, safeArea: { left: 1, top: 44, right: 379, bottom: 780 } }) });
    expect(PlatformUtility.getSafeAreaRect()).toEqual({ x, y, width, height });
  });

  it('comes late in the publisher’s shell', async () => {
    buildFor(P.WECHAT_GAME_APP);
    const { windowWidth, windowHeight, pixelRatio } = screen;
    // At this size the scale is 2500 * 1 / 1250 = 2, so a notch height of 60 becomes y = 30.
    screen.resize(1000, 2500, 1);
    hostDouble('CorvelSDK', { getSystemInfo: (told: { success: Answer }) => told.success({ notchHeight: '60' } as never) });
    // The shell hasn't been asked yet, so there is no notch height and y keeps the engine's value.
    expect(PlatformUtility.getSafeAreaRect().y).toBe(0);
    await PlatformUtility.getSystemInfo();
    expect(PlatformUtility.getSafeAreaRect().y).toBe(30);
    // The information is static and the screen is shared, so both would carry over into later
    // tests.
    WebAppPlatform.systemInfo = undefined;
    screen.resize(windowWidth, windowHeight, pixelRatio);
  });
});

describe('an app of its own', () => {
  beforeEach(() => {
    buildFor(P.NATIVE_ANDROID_WX);
    Object.assign(system, { isNative: true, os: 'Android' });
  });

  it('restarts on a later turn, with the old game silenced', () => {
    vi.useFakeTimers();
    const steps: string[] = [];
    // Replaces both native operations and records their order.
    for (const step of ['clearTouchHandlers', 'restart'] as const) vi.spyOn(native, step).mockImplementation(() => void steps.push(step));
    PlatformUtility.restartGame();
    // The touch handlers must go at once, while the restart still waits for its timer.
    expect(steps).toEqual(['clearTouchHandlers']);
    vi.runAllTimers();
    vi.useRealTimers();
    expect(steps).toEqual(['clearTouchHandlers', 'restart']);
  });

  it.each([
    ['success', '复制成功！'],
    ['fail', '暂不支持此功能！'],
  ])('tells the player once about copying: %s', (end, text) => {
    // The double calls just the callback named by `end`, so a second toast could only come from
    // the game's own code.
    hostDouble('CorvelSDK', { setClipboardData: (_: unknown, told: Record<string, Answer>) => told[end]!() });
    PlatformUtility.copyTxt('x');
    expect(toasts).toEqual([text]);
  });
});
