import { page } from '#engine/host/page';
import { system } from '#engine/host/system';
import { NodeEvent } from '#engine/node';
import type { Button } from '#engine/widgets/button';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { StorageManager } from '#framework/storage/StorageManager';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { type QuickAccount, QuickSDKManager } from '#platform/quicksdk/QuickSDKManager';
import { given } from '#settings/given';
import { productCode, productKey } from '#settings/runtime';
import { DeveloperLoginModule } from '../login/DeveloperLoginModule';
import { LoginManager } from '../login/LoginManager';
import { QuickData, quickAccount } from './QuickData';

/** The global object that QuickSDK's script defines. */
interface PageSdk {
  showPrivace(done: (answer?: { status?: boolean }) => void): void;
  init(code: string, key: string, isDebug: boolean, done: () => void): void;
  login(done: (answer: PageLogin) => void): void;
  uploadGameRoleInfo(role: string, done: (answer: unknown) => void): void;
  pay(order: string, done: () => void): void;
  callExtFunction(name: string, parameters: object): void;
  setLogoutNotification(done: () => void): void;
}
interface PageLogin {
  status: boolean;
  message?: string;
  data: { [K in keyof QuickData]-?: NonNullable<QuickData[K]> };
}

const logger = new Logger('GameManager');
/** The address of QuickSDK's script, which runs with all rights of the page. Empty if the build sets none; then no script is loaded. */
const scriptAddress = given('VITE_QUICKSDK_SCRIPT') ?? '';
export const pageSdk = (): PageSdk | undefined => (globalThis as { QuickSDK?: PageSdk }).QuickSDK;

/** True in the Android app, where players log in through QuickSDK. */
export const isQuickSdkInApp = (): boolean => system.isNative && system.os === 'Android';

/** Loads and starts QuickSDK. The launch doesn't wait for it. */
export async function loadQuickSDKDynamically(loginButton: Button | undefined): Promise<void> {
  if (!isQuickSdkInApp() && !pageSdk()) {
    if (!scriptAddress.startsWith('https://')) return;
    logger.info('检测控件是否存在');
    try {
      await page.addScript(scriptAddress);
    } catch {
      logger.error('QuickSDK 动态加载失败');
      throw new Error('Failed to load QuickSDK');
    }
    logger.info('QuickSDK 动态加载成功');
  }
  initQuickSDK(loginButton);
}

export function initQuickSDK(loginButton: Button | undefined): void {
  if (isQuickSdkInApp()) startInApp(loginButton);
  else if (system.isNative) return;
  else if (pageSdk()) startInPage(pageSdk()!);
  else logger.warn('QuickSDK 未加载，请检查 HTML 模板中的 script 标签');
}

/** Logs in through the app, once at the start and then at each tap on the button. A successful login hides the button. */
function startInApp(loginButton: Button | undefined): void {
  const show = (on: boolean): void => {
    if (loginButton?.isValid) loginButton.node.active = on;
  };
  let isReady = false;
  const login = (): void =>
    QuickSDKManager.login(account => {
      show(false);
      storeAccount({ ...account, username: account.userName });
      EventManager.Instance.emit(EventEnum.Login_END);
      QuickSDKManager.switchAccountSuccessCallback = () => PlatformUtility.restartGame();
    });
  const begin = (): void =>
    QuickSDKManager.sdkInit(
      () => {
        isReady = true;
        show(true);
        login();
      },
      () => show(true),
    );
  show(false);
  loginButton?.node.on(NodeEvent.Click, () => (isReady ? login() : begin()));
  begin();
}

function startInPage(sdk: PageSdk): void {
  sdk.showPrivace(answer => {
    logger.info('showPrivace', answer);
    if (answer?.status) sdk.init(productCode, productKey, false, () => sdk.login(handleLogin));
    else sdk.callExtFunction('exit', {});
  });
  sdk.setLogoutNotification(() => {
    logger.info('Game:玩家点击注销帐号');
    // Otherwise the next player would get the role of the id that was typed last, or of this account until his own has logged in.
    for (const key of [StorageKey.OPEN_ID, StorageKey.TYPED_OPEN_ID]) StorageManager.Instance.remove(key);
    page.reload();
  });

  function handleLogin({ status, data, message }: PageLogin): void {
    if (!status) {
      logger.info('GameDemo:QuickSDK登录失败:', message);
      return;
    }
    const reportRole = (): void => sdk.uploadGameRoleInfo(roleRecord(data.uid, data.username), reply => logger.info('上报完成', reply));
    const login = LoginManager.Instance.getLoginModule();
    const begunWith = login instanceof DeveloperLoginModule ? login.begunWith : undefined;
    if (!begunWith) {
      storeAccount(data, reportRole);
      return;
    }
    reportRole();
    const uid = String(data.uid);
    if (begunWith.isTyped || begunWith.openID === uid) return;
    // The player has begun with the account of an earlier visit. This one would pay for its role.
    StorageManager.Instance.set(StorageKey.OPEN_ID, uid);
    page.reload();
  }
}

function storeAccount(account: Partial<QuickData & QuickAccount>, beforeSaving?: () => void): void {
  const { uid, username, token, isLogin, channelId, message } = account;
  logger.info('GameDemo:QuickSDK登录成功: uid=>', uid);
  quickAccount.current = new QuickData({ uid, username, token, isLogin, channelId, message });
  beforeSaving?.();
  const login = LoginManager.Instance.getLoginModule();
  if (!login) return;
  // Some channels use numeric ids.
  login.Data.openID = quickAccount.loggedIn = String(uid);
  login.saveOpenID();
}

/** A placeholder role: QuickSDK requires one at the login, when the real role isn't known yet. */
const roleRecord = (uid: string, username: string): string =>
  JSON.stringify({
    action: 'login',
    isCreateRole: true,
    roleCreateTime: 1490598150,
    uid,
    username,
    serverId: 1,
    serverName: '1',
    userRoleName: 'role',
    userRoleId: 'roleId',
    userRoleBalance: 1000,
    vipLevel: 1,
    userRoleLevel: 1,
    partyId: 1,
    partyName: '行会名称',
    gameRoleGender: '性别',
    gameRolePower: 100,
    partyRoleId: 1,
    partyRoleName: '会长',
    professionId: '1',
    profession: '职业',
    friendlist: '',
  });
