/*
 * Checks the `CorvelSDK` wrapper in both of its states. The first groups run with the SDK absent
 * or empty and expect each fallback to answer in the form that its caller understands. The last
 * test installs a proxy that has every operation and expects calls to pass through. The wrapper
 * looks up the global object on every call, so a test can swap the SDK by stubbing that global,
 * without importing the module again.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { replaceService } from '#framework/services';
import { CorvelSDK } from './CorvelSDK';
import type { SdkOperations } from './sdkOperations';

type Operation = keyof SdkOperations;
const call = (operation: Operation, args: unknown[]): unknown => (CorvelSDK[operation] as (...args: unknown[]) => unknown)(...args);
const makeCallbacks = () => ({ success: vi.fn(), fail: vi.fn(), cancel: vi.fn() });

/**
 * The lists follow the position of the callbacks in the argument list, because a fallback finds
 * them by position alone. A new operation must go into the list that matches its fallback.
 */
const callbacksFirst: Operation[] = ['getAdjustId', 'getUserInfo', 'getVipStatus', 'getBindStatus', 'jumpToSidebar', 'login'];
callbacksFirst.push('checkFollowAwemeState', 'openAwemeUserProfile', 'joinGroup', 'launchReview', 'getSystemInfo', 'getClipboardData');
const callbacksSecond: Operation[] = ['getProductInfo', 'sendCode', 'checkCode', 'reportScene', 'sendMessage', 'getSubscribeStatusByID'];
callbacksSecond.push('shareAppMessage', 'hasShortcutInstalled', 'installShortcut', 'showCustomerService', 'vibrateShort');
callbacksSecond.push('setClipboardData', 'restart');
const silent: Operation[] = ['reportAnalytics', 'reportOpenId', 'reportWithAppId', 'reportActivityBehavior', 'reportGoodsFlow'];
silent.push('preloadRewardVideo', 'goToSite', 'launchAppMarket', 'exitGame', 'setFloatingWindowEnable', 'setDebug');
silent.push('createMediaRecorder', 'getFileSystemManager');

const showToast = vi.fn();
beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  showToast.mockClear();
  replaceService('GameViewCtrl', { showToast: showToast as never });
});
// Removes the stubbed SDK, so that it can't leak into a test that expects none.
afterEach(() => vi.unstubAllGlobals());

// The expected tip depends on the state: for `login` it is "CorvelSDK undefined" without the SDK,
// but "login undefined" with an empty one.
describe.each([
  ['without the SDK', undefined, () => 'CorvelSDK undefined'],
  ['with an SDK that lacks the operation', {}, (name: string) => `${name} undefined`],
])('%s', (_, sdk, tipFor) => {
  beforeEach(() => {
    if (sdk) vi.stubGlobal('CorvelSDK', sdk);
  });

  // The second call drops the callbacks, which callers may omit, and must not throw.
  it.each([...callbacksFirst, ...callbacksSecond])('%s fails through its callbacks', operation => {
    const callbacks = makeCallbacks();
    const args = callbacksFirst.includes(operation) ? [callbacks] : [{}, callbacks];
    call(operation, args);
    expect(callbacks.fail.mock.calls).toEqual([[-1, tipFor(operation)]]);
    expect([callbacks.success, callbacks.cancel].flatMap(f => f.mock.calls)).toEqual([]);
    expect(() => call(operation, args.slice(0, -1))).not.toThrow();
  });

  it.each(silent)('%s does nothing', operation => {
    expect(call(operation, ['app', 1, {}])).toBeUndefined();
  });

  it('reports a missing operation in the form that its callback expects', () => {
    const callback = vi.fn();
    const other = makeCallbacks();
    const asked = (operation: Operation, ...args: unknown[]): unknown => {
      callback.mockClear();
      call(operation, args);
      return callback.mock.calls;
    };
    expect(asked('login', callback)).toEqual([[{ code: -1, msg: tipFor('login') }]]);
    // `cb` on the order takes precedence over the separate callbacks, so `other.fail` must stay
    // unused. The next line omits `cb` and gets code 0, not the usual -1.
    expect(asked('pay', { cb: callback }, other)).toEqual([[{ ret: 0, msg: tipFor('pay') }]]);
    expect(asked('pay', {}, { fail: callback })).toEqual([[0, tipFor('pay')]]);
    expect(asked('init', 'app', '1', {}, callback)).toEqual([[tipFor('init')]]);
    expect(asked('getPayInfo', callback)).toEqual([[{ qr: '', show: false, vcNum: 0 }]]);
    expect(asked('msgCheck', 'text', callback)).toEqual([[{ ret: -1, msg: tipFor('msgCheck') }]]);
    expect(asked('setRewardVideoListener', { onError: callback })).toEqual([[undefined, -1, tipFor('setRewardVideoListener')]]);
    expect(asked('showRewardVideo', { onError: callback })).toEqual([[-1, tipFor('showRewardVideo')]]);
    // Gets a usable default answer instead of an error, so the tip doesn't appear.
    expect(asked('getSubscribeStatus', { done: callback })).toEqual([[{ mainSwitch: true, itemSettings: {} }]]);
    expect(asked('checkGoToSite', { done: callback })).toEqual([[false]]);
    expect([CorvelSDK.videoIsAvailable(), CorvelSDK.getUserSource()]).toEqual([false, tipFor('getUserSource')]);
    expect(other.fail).not.toHaveBeenCalled();
  });
});

it('passes every call to the SDK unchanged, and returns its result', () => {
  const heard: unknown[] = [];
  const sdk = new Proxy(
    {},
    {
      get:
        (_, name) =>
        (...args: unknown[]) =>
          heard.push([name, ...args]),
    },
  );
  vi.stubGlobal('CorvelSDK', sdk);
  // `sdkInterfaceCheck` is left out because it inspects the SDK and never forwards a call.
  const operations = Object.keys(CorvelSDK).filter(name => name !== 'sdkInterfaceCheck') as Operation[];
  // Three non-null values leave no gap for the wrapper's defaults to fill. With only two,
  // `msgCheck` would get an added 2 as its third argument.
  const given = [{ a: 1 }, 'b', 3];
  const results = operations.map(operation => call(operation, given));
  expect(heard).toEqual(operations.map(operation => [operation === 'setDebug' ? 'allowDebug' : operation, ...given]));
  // `push` returns the new length, so the first operation yields 1, the second 2 and so on. This
  // proves that each result comes back from its own call.
  expect(results).toEqual(operations.map((_, i) => i + 1));
});
