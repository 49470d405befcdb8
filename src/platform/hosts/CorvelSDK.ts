import { Logger } from '#framework/log/Logger';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import type { SdkCallbacks, SdkOperations } from './sdkOperations';
import { tellUnsupported } from './unsupported';

type Operation = keyof SdkOperations;
/**
 * Replacements for the SDK's operations, for when the SDK or an operation is missing. They report the failure through the caller's
 * callbacks.
 */
type Fallbacks = { [O in Operation]: (tip: string, ...args: Parameters<SdkOperations[O]>) => ReturnType<SdkOperations[O]> };

const logger = new Logger('CorvelSDK');

const doNothing = (): void => {};
/** Fallback for operations whose first argument has the callbacks. */
const failThroughFirst = (tip: string, callbacks?: SdkCallbacks): void => callbacks?.fail?.(-1, tip);
/** Fallback for operations whose second argument has the callbacks. */
const failThroughSecond = (tip: string, _request: unknown, callbacks?: SdkCallbacks): void => failThroughFirst(tip, callbacks);

const FALLBACKS: Fallbacks = {
  init: (tip, _appId, _version, _listener, onFail) => onFail?.(tip),
  login: (tip, answer) => (typeof answer === 'function' ? answer({ code: -1, msg: tip }) : failThroughFirst(tip, answer)),
  pay: (tip, order, callbacks) => (order.cb ? order.cb({ ret: 0, msg: tip }) : callbacks?.fail?.(0, tip)),
  getPayInfo: (_tip, callback) => callback({ qr: '', show: false, vcNum: 0 }),
  getProductInfo: failThroughSecond,
  getAdjustId: failThroughFirst,
  getUserInfo: failThroughFirst,
  getVipStatus: failThroughFirst,
  sendCode: failThroughSecond,
  checkCode: failThroughSecond,
  getBindStatus: failThroughFirst,
  msgCheck: (tip, _content, callback) => callback({ ret: -1, msg: tip }),

  reportAnalytics: doNothing,
  reportOpenId: doNothing,
  reportWithAppId: doNothing,
  reportActivityBehavior: doNothing,
  reportGoodsFlow: doNothing,
  reportScene: failThroughSecond,

  preloadRewardVideo: doNothing,
  videoIsAvailable: () => false,
  setRewardVideoListener: (tip, listener) => listener.onError(undefined, -1, tip),
  showRewardVideo: (tip, listener) => listener.onError(-1, tip),

  sendMessage: failThroughSecond,
  getSubscribeStatus: (_tip, { done }) => done({ mainSwitch: true, itemSettings: {} }),
  getSubscribeStatusByID: failThroughSecond,
  shareAppMessage: failThroughSecond,
  hasShortcutInstalled: failThroughSecond,
  installShortcut: failThroughSecond,
  jumpToSidebar: failThroughFirst,
  checkFollowAwemeState: failThroughFirst,
  openAwemeUserProfile: failThroughFirst,
  joinGroup: failThroughFirst,
  showCustomerService: failThroughSecond,
  launchReview: failThroughFirst,
  goToSite: doNothing,
  checkGoToSite: (_tip, { done }) => done(false),
  launchAppMarket: doNothing,

  getUserSource: tip => tip,
  getSystemInfo: failThroughFirst,
  vibrateShort: failThroughSecond,
  setClipboardData: failThroughSecond,
  getClipboardData: failThroughFirst,
  createMediaRecorder: () => undefined,
  getFileSystemManager: () => undefined,
  restart: failThroughSecond,
  exitGame: doNothing,
  setFloatingWindowEnable: doNothing,
  setDebug: doNothing,
};

/**
 * Operations that are called only for a player's press. If one is missing, he is told. A failure that the SDK reports may be his own
 * "cancel", so it stays silent, and so does all that the game asks by itself.
 */
const PRESSED: ReadonlySet<Operation> = new Set<Operation>([
  'sendCode',
  'shareAppMessage',
  'installShortcut',
  'jumpToSidebar',
  'openAwemeUserProfile',
  'joinGroup',
  'launchReview',
  'goToSite',
  'createMediaRecorder',
  'setFloatingWindowEnable',
]);

/** Operations that have another name in the SDK. */
const HOST_NAMES: Partial<Record<Operation, string>> = { setDebug: 'allowDebug' };
/** Default values of omitted arguments, by position. */
const DEFAULTS: Partial<Record<Operation, readonly unknown[]>> = { reportOpenId: [undefined, {}], msgCheck: [undefined, undefined, 2] };

type Host = Record<string, ((...args: unknown[]) => unknown) | undefined>;
/** The SDK's object. Looked up for every call, since it may be loaded after the game's scripts. */
const host = (): Host | undefined => (globalThis as { CorvelSDK?: Host }).CorvelSDK;

function sdkInterfaceCheck(name: string): { success: boolean; errorTip: string } {
  const sdk = host();
  const errorTip = !sdk ? 'CorvelSDK undefined' : !sdk[name] ? `${name} undefined` : '';
  // On a desktop page, a missing SDK is normal.
  const isUnexpected = sdk !== undefined || RUNTIME_PLATFORM !== GAME_PLATFORM.DESKTOP_BROWSER;
  if (errorTip) logger[isUnexpected ? 'error' : 'debug'](`sdkInterfaceCheck fail: ${errorTip}`);
  return { success: !errorTip, errorTip };
}

/** Creates a function that calls the SDK's operation, or its fallback if the operation is missing. */
function wrapOperation(operation: Operation) {
  const name = HOST_NAMES[operation] ?? operation;
  const fallback = FALLBACKS[operation] as (tip: string, ...args: unknown[]) => unknown;
  return (...args: unknown[]): unknown => {
    DEFAULTS[operation]?.forEach((value, i) => {
      args[i] ??= value;
    });
    const { success, errorTip } = sdkInterfaceCheck(name);
    if (success) return host()![name]!(...args);
    if (PRESSED.has(operation)) tellUnsupported();
    return fallback(errorTip, ...args);
  };
}

/**
 * Calls the publisher's SDK, an object that the publisher adds to the page. If the SDK or an operation is missing, the call fails through
 * the caller's callbacks.
 */
export const CorvelSDK = {
  sdkInterfaceCheck,
  ...(Object.fromEntries(Object.keys(FALLBACKS).map(name => [name, wrapOperation(name as Operation)])) as unknown as SdkOperations),
};
