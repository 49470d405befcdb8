import { native } from '#engine/host/native';
import { system } from '#engine/host/system';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import { restartNative } from '../hosts/restartNative';
import { platformSettings } from '../platformSettings';
import { reportGameEventlog } from './eventLog';

/** The account that has logged in. `token` is a secret. */
export interface QuickAccount {
  uid: string;
  userName: string;
  token: string;
  isLogin: boolean;
  channelId: string;
  message: string;
}
/** An order for the app's store. The app receives the fields in this order. */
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
  /** The price in yuan. */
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

type Callback = () => void;
type TextCallback = (text: string) => void;
type AccountCallback = (account: QuickAccount) => void;

declare module '#framework/services' {
  interface Services {
    /** Builds that never run inside an app have only `reportGameEventlog`. */
    QuickSDKManager: Pick<typeof QuickSDKManager, 'reportGameEventlog'> & Partial<typeof QuickSDKManager>;
  }
}

const logger = new Logger('QuickSDK');

/**
 * QuickSDK inside the Android app: login, payment and exit. Replies arrive as events. Each operation keeps only its latest caller's
 * callbacks. Builds for other hosts use `withoutApp.ts` instead.
 */
export class QuickSDKManager {
  static initSuccessCallback: Callback | undefined;
  static initFailedCallback: TextCallback | undefined;
  static loginSuccessCallback: AccountCallback | undefined;
  static loginCancelCallback: Callback | undefined;
  static loginFailedCallback: TextCallback | undefined;
  static logoutSuccessCallback: Callback | undefined;
  static logoutFailedCallback: TextCallback | undefined;
  /** Set the next three directly: players can switch accounts in the app's own menu, without a call from the game. */
  static switchAccountSuccessCallback: AccountCallback | undefined;
  static switchAccountFailedCallback: TextCallback | undefined;
  static switchAccountCancelCallback: Callback | undefined;
  static paySuccessCallback: ((payment: QuickPayment) => void) | undefined;
  static payCancelCallback: TextCallback | undefined;
  static payFailedCallback: TextCallback | undefined;
  static exitSuccessCallback: Callback | undefined;
  static exitFailedCallback: TextCallback | undefined;
  static privacyAgreedCallback: Callback | undefined;
  static privacyRejectedCallback: Callback | undefined;

  /** Registers the handler for the app's events. */
  static init(): void {
    native.onEvent = (event, data) => {
      const isSecret = Object.hasOwn(ACCOUNT_EVENTS, event);
      logger.info(`[QuickSDK] 收到回调: ${event}, data: ${isSecret && data ? '***' : data}`);
      if (isSecret) handleAccount(ACCOUNT_EVENTS[event], data);
      else if (Object.hasOwn(EVENTS, event)) EVENTS[event](data);
    };
  }

  static sdkInit(onSuccess: Callback, onFailed?: TextCallback): void {
    QuickSDKManager.initSuccessCallback = onSuccess;
    QuickSDKManager.initFailedCallback = onFailed;
    callApp('sdkInit');
  }
  static login(onSuccess: AccountCallback, onCancel?: Callback, onFailed?: TextCallback): void {
    QuickSDKManager.loginSuccessCallback = onSuccess;
    QuickSDKManager.loginCancelCallback = onCancel;
    QuickSDKManager.loginFailedCallback = onFailed;
    callApp('sdkLogin');
  }
  /** Logs out. The game restarts afterwards. */
  static logout(onSuccess?: Callback, onFailed?: TextCallback): void {
    QuickSDKManager.logoutSuccessCallback = onSuccess;
    QuickSDKManager.logoutFailedCallback = onFailed;
    callApp('sdkLogout');
  }
  static pay(order: QuickPayOrder, onSuccess?: (payment: QuickPayment) => void, onCancel?: TextCallback, onFailed?: TextCallback): void {
    QuickSDKManager.paySuccessCallback = onSuccess;
    QuickSDKManager.payCancelCallback = onCancel;
    QuickSDKManager.payFailedCallback = onFailed;
    callApp('sdkPay', JSON.stringify(order));
  }
  static setGameRoleInfo(role: object, isCreated = true): void {
    callApp('setGameRoleInfo', JSON.stringify(role), isCreated);
  }
  static showPrivacy(onAgreed?: Callback, onRejected?: Callback): void {
    QuickSDKManager.privacyAgreedCallback = onAgreed;
    QuickSDKManager.privacyRejectedCallback = onRejected;
    // The app's own spelling.
    callApp('showPrivace');
  }
  /** Ends the app's session. The game restarts afterwards. */
  static exit(onSuccess?: Callback, onFailed?: TextCallback): void {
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

/** Calls a method of the Android app. Does nothing on other hosts. */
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

/** Events whose data contains the account's token. That data must not be logged. */
const ACCOUNT_EVENTS: Readonly<Record<string, { what: string; slot: 'loginSuccessCallback' | 'switchAccountSuccessCallback' }>> = {
  onLoginSuccess: { what: '登录', slot: 'loginSuccessCallback' },
  onSwitchAccountNotifierSuccess: { what: '切换账号', slot: 'switchAccountSuccessCallback' },
};

function handleAccount({ what, slot }: (typeof ACCOUNT_EVENTS)[string], data: string): void {
  if (!data) return;
  let account: QuickAccount;
  try {
    account = JSON.parse(data);
  } catch {
    // Don't log the error, since it quotes the text, which may contain the token.
    logger.error(`[QuickSDK] 解析${what}数据失败:`, `${data.length} 字符`);
    return;
  }
  logger.info(`[QuickSDK] ${what}`, account.uid, account.userName);
  Q[slot]?.(account);
}
