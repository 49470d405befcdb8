import { DownloadCache } from '#engine/host/downloadCache';
import { native } from '#engine/host/native';
import { page } from '#engine/host/page';
import { system } from '#engine/host/system';
import { Logger } from '#framework/log/Logger';
import { GameSetting } from '#framework/util/GameSetting';
import { waitSeconds } from '#framework/util/waits';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { platformSettings } from '#platform/platformSettings';
import { APP_ID_MAP, APP_WECHAT_ID } from '#settings/platformNames';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import type { BaseLoginModule } from '../login/BaseLoginModule';
import { DeveloperLoginModule } from '../login/DeveloperLoginModule';
import { LoginManager } from '../login/LoginManager';
import { fetchServerList } from '../servers/fetchServerList';
import { callCustomerService } from './customerService';
import type { LaunchView } from './LaunchView';

const logger = new Logger('LaunchView');

/** Seconds to wait for the SDK's start. */
const sdkTimeLimit = 3;

/** The parts of the launch screen that need login, SDK and settings. They are most of its code, so they load after the first picture. */
export class LaunchHost {
  /** Null if the host has no login. */
  readonly loginModule: BaseLoginModule | null;
  readonly callCustomerService = callCustomerService;
  readonly fetchServerList = fetchServerList;
  /** Resolves when the publisher's SDK has answered its start, even by a failure. Before that, it must not be asked to log in. */
  readonly sdkStarted: Promise<void>;

  constructor(view: LaunchView, login = LoginManager.Instance.getLoginModule()) {
    const setting = GameSetting.Instance;
    if (!setting.getEnvInfo()) setting.init();
    this.loginModule = login;
    this.sdkStarted = Promise.race([this.initSdk(), waitSeconds(sdkTimeLimit)]);
    view.devNode.active = login?.isDevelop() ?? false;
    if (login instanceof DeveloperLoginModule) login.developEditBox = view.testEditBox;
  }
  private initSdk(): Promise<void> {
    if (system.isNative) PlatformUtility.setKeepScreenOn();
    return new Promise(resolve => {
      const listener = {
        onLogout: () => PlatformUtility.restartGame(),
        onInit: (code: number, message?: string) => {
          logger.info('SDK:', code, message);
          PlatformUtility.isInit = code === 0;
          resolve();
        },
      };
      const giveUp = (error: unknown): void => {
        logger.info('SDK:', error);
        resolve();
      };
      try {
        CorvelSDK.init(APP_ID_MAP[RUNTIME_PLATFORM] ?? APP_WECHAT_ID, GameSetting.Instance.getVersion(), listener, giveUp);
      } catch (error) {
        giveUp(error);
      }
    });
  }

  /** The name of the environment for developers; empty for players. */
  get envName(): string {
    return GameSetting.Instance.isDeveloperMode() ? GameSetting.Instance.getEnvName() : '';
  }
  /** Opens a link in the browser. Among native apps, only Android's can. */
  openLink(address: string): void {
    if (!system.isNative) page.openUrl(address);
    else if (address && system.os === 'Android') native.call(platformSettings.nativeActivity, 'openBrowser', address);
  }
  clearCache(): void {
    if (system.isNative) new DownloadCache('images').clear();
    PlatformUtility.restartGame();
  }
}
