import { native } from '#engine/host/native';
import { system } from '#engine/host/system';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import { restartNative } from '../hosts/restartNative';
import { platformSettings } from '../platformSettings';
import { reportGameEventlog } from './eventLog';

/** Who logged in. `token` is a secret. */
export interface QuickAccount {
  uid: string;
  userName: string;
  token: string;
  isLogin: boolean;
  channelId: string;
  message: string;
}
/** The fields go to the app in the order in which they are set. */
export interface QuickPayOrder {
  productCode: string;
  uid: string;
  username: string;
  userRoleId: string;
  userRoleName: string;
  serverId: string | number;
  userServer: string | number;
  userLevel: string | number;
  cpOrderNo: string;
  /** In yuan. */
  amount: number;
  count: number;
  quantifier: string;
  subject: string;
  desc: string;
  goodsId: string;
  extrasParams: string;
  callbackUrl: string;
  goodsDesc: string;
}
export interface QuickPayment {
  sdkOrderId: string;
  cpOrderId: string;
  extrasParams: string;
}

type Done = () => void;
type Told = (text: string) => void;
type WithAccount = (account: QuickAccount) => void;

declare module '#framework/services' {
  interface Services {
    /** Only the event log is there where the game never runs inside an app. */
    QuickSDKManager: Pick<typeof QuickSDKManager, 'reportGameEventlog'> & Partial<typeof QuickSDKManager>;
  }
}

const logger = new Logger('QuickSDK');

/**
 * QuickSDK inside the Android app: login, payment and exit. The app answers with events. Each kind of call keeps the callbacks of its
 * latest caller only. Builds for hosts that are no apps have `withoutApp.ts` in its place.
 */
export class QuickSDKManager {
  static initSuccessCallback: Done | undefined;
  static initFailedCallback: Told | undefined;
  static loginSuccessCallback: WithAccount | undefined;
  static loginCancelCallback: Done | undefined;
  static loginFailedCallback: Told | undefined;
  static logoutSuccessCallback: Done | undefined;
  static logoutFailedCallback: Told | undefined;
  /** The next three are set by whoever wants to know: players switch accounts in the app's own menu. */
  static switchAccountSuccessCallback: WithAccount | undefined;
  static switchAccountFailedCallback: Told | undefined;
  static switchAccountCancelCallback: Done | undefined;
  static paySuccessCallback: ((payment: QuickPayment) => void) | undefined;
  static payCancelCallback: Told | undefined;
  static payFailedCallback: Told | undefined;
  static exitSuccessCallback: Done | undefined;
  static exitFailedCallback: Told | undefined;
  static privacyAgreedCallback: Done | undefined;
  static privacyRejectedCallback: Done | undefined;

  /** Listens to the app. */
  static init(): void {
    native.onEvent = (event, data) => {
      const isSecret = Object.hasOwn(ACCOUNT_EVENTS, event);
      logger.info(`[QuickSDK] 收到回调: ${event}, data: ${isSecret && data ? '***' : data}`);
      if (isSecret) takeAccount(ACCOUNT_EVENTS[event], data);
      else if (Object.hasOwn(EVENTS, event)) EVENTS[event](data);
    };
  }

  static sdkInit(onSuccess: Done, onFailed?: Told): void {
    QuickSDKManager.initSuccessCallback = onSuccess;
    QuickSDKManager.initFailedCallback = onFailed;
    callApp('sdkInit');
  }
  static login(onSuccess: WithAccount, onCancel?: Done, onFailed?: Told): void {
    QuickSDKManager.loginSuccessCallback = onSuccess;
    QuickSDKManager.loginCancelCallback = onCancel;
    QuickSDKManager.loginFailedCallback = onFailed;
    callApp('sdkLogin');
  }
  /** Logs out. The game restarts after that. */
  static logout(onSuccess?: Done, onFailed?: Told): void {
    QuickSDKManager.logoutSuccessCallback = onSuccess;
    QuickSDKManager.logoutFailedCallback = onFailed;
    callApp('sdkLogout');
  }
  static pay(order: QuickPayOrder, onSuccess?: (payment: QuickPayment) => void, onCancel?: Told, onFailed?: Told): void {
    QuickSDKManager.paySuccessCallback = onSuccess;
    QuickSDKManager.payCancelCallback = onCancel;
    QuickSDKManager.payFailedCallback = onFailed;
    callApp('sdkPay', JSON.stringify(order));
  }
  static setGameRoleInfo(role: object, isCreated = true): void {
    callApp('setGameRoleInfo', JSON.stringify(role), isCreated);
  }
  static showPrivacy(onAgreed?: Done, onRejected?: Done): void {
    QuickSDKManager.privacyAgreedCallback = onAgreed;
    QuickSDKManager.privacyRejectedCallback = onRejected;
    // The app spells it so.
    callApp('showPrivace');
  }
  /** Ends the app's session. The game restarts after that. */
  static exit(onSuccess?: Done, onFailed?: Told): void {
    QuickSDKManager.exitSuccessCallback = onSuccess;
    QuickSDKManager.exitFailedCallback = onFailed;
    callApp('sdkExit');
  }
  static restart(): void {
    restartNative();
  }

  static readonly reportGameEventlog = reportGameEventlog;
}
provide('QuickSDKManager', () => QuickSDKManager);

/** Calls a method of the app. QuickSDK lives in the Android apps alone. */
function callApp(method: string, ...args: (string | boolean)[]): void {
  if (system.isNative && system.os === 'Android') native.call(platformSettings.nativeActivity, method, ...args);
}

const Q = QuickSDKManager;
const EVENTS: Readonly<Record<string, (data: string) => void>> = {
  onInitQkNotifiersSuccess: () => {
    logger.info('[QuickSDK] 初始化成功');
    Q.initSuccessCallback?.();
  },
  onInitQkNotifiersFailed: data => {
    logger.error('[QuickSDK] 初始化失败', data);
    Q.initFailedCallback?.(data || '初始化失败');
  },
  onLoginCancel: () => Q.loginCancelCallback?.(),
  onLoginFailed: data => Q.loginFailedCallback?.(data || '登录失败'),
  onLogoutNotifierSuccess: () => {
    Q.logoutSuccessCallback?.();
    Q.restart();
  },
  onLogoutNotifierFailed: data => Q.logoutFailedCallback?.(data || '注销失败'),
  onSwitchAccountNotifierFailed: data => Q.switchAccountFailedCallback?.(data || '切换账号失败'),
  onSwitchAccountNotifierCancel: () => Q.switchAccountCancelCallback?.(),
  onPayNotifierSuccess: data => {
    if (data) Q.paySuccessCallback?.({ sdkOrderId: '', cpOrderId: '', extrasParams: '' });
  },
  onPayNotifierCancel: data => Q.payCancelCallback?.(data || ''),
  onPayNotifierFailed: data => Q.payFailedCallback?.(data || '支付失败'),
  onExitNotifierSuccess: () => {
    Q.exitSuccessCallback?.();
    Q.restart();
  },
  onExitNotifierFailed: data => Q.exitFailedCallback?.(data || '退出失败'),
  onPrivacyAgreed: () => Q.privacyAgreedCallback?.(),
  onPrivacyRejected: () => Q.privacyRejectedCallback?.(),
};

/** Events whose data holds the account's token, which stays out of the log. */
const ACCOUNT_EVENTS: Readonly<Record<string, { what: string; slot: 'loginSuccessCallback' | 'switchAccountSuccessCallback' }>> = {
  onLoginSuccess: { what: '登录', slot: 'loginSuccessCallback' },
  onSwitchAccountNotifierSuccess: { what: '切换账号', slot: 'switchAccountSuccessCallback' },
};

function takeAccount({ what, slot }: (typeof ACCOUNT_EVENTS)[string], data: string): void {
  if (!data) return;
  let account: QuickAccount;
  try {
    account = JSON.parse(data);
  } catch {
    // The error quotes the text, and with it perhaps the token.
    logger.error(`[QuickSDK] 解析${what}数据失败:`, `${data.length} 字符`);
    return;
  }
  logger.info(`[QuickSDK] ${what}`, account.uid, account.userName);
  Q[slot]?.(account);
}
