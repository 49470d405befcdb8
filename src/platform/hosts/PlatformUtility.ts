import { page } from '#engine/host/page';
import { Logger } from '#framework/log/Logger';
import { provide, services } from '#framework/services';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { GamePlatform } from '#settings/GamePlatform';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import { platformSettings } from '../platformSettings';
import type { BasePlatform, CustomerInfo, DeviceInfo, LaunchOptions, ProfileAnswer, Rect, UpdateManager } from './BasePlatform';
import { CorvelSDK } from './CorvelSDK';
import { getLaunchSource, isFromOwnList, type LaunchSource } from './launchSource';
import { PlatformFactory } from './PlatformFactory';
import { recording } from './recording';
import { sharing } from './sharing';
import { tellUnsupported } from './unsupported';

declare module '#framework/services' {
  interface Services {
    PlatformUtility: typeof PlatformUtility;
  }
}

const logger = new Logger('PlatformUtility');
const log = (line: string) => (detail?: unknown) => logger.info(line, detail ?? '');
const host = (): BasePlatform => PlatformFactory.Instance.CurrentPlatform;
const shortcut = { message: '添加小游戏到桌面' };

interface UpdateHandlers {
  onCheckForUpdate(result: { hasUpdate: boolean }): void;
  onUpdateReady(): void;
  onUpdateFailed(error?: unknown): void;
}

/** The game's interface to its host. Operations that the host doesn't support do nothing, or report a failure. */
export class PlatformUtility {
  /** True once the publisher's SDK is ready. */
  static isInit = false;
  /** True while the player reads the age rating. The game doesn't start meanwhile. */
  static isShowAgeLabel = false;
  /** False if the player has switched vibration off in the settings. */
  static isVibrateOn = true;
  /** True while the screen is being recorded. Set by the recorder's menu icon. */
  static isRecord = false;
  /** Length of the running recording, in seconds. */
  static recordTime = 0;
  static updateManager: UpdateManager | undefined;

  static copyTxt(text: string): void {
    const tell = (line: string) => () => {
      logger.info(line);
      void services.GameViewCtrl.showToast(line);
    };
    host().setClipboardData({ data: text, success: tell('复制成功！'), fail: tell('暂不支持此功能！') });
  }
  static deviceVibrate(style = 'medium'): void {
    if (!PlatformUtility.isVibrateOn) return;
    host().vibrateShort({ style, success: log('vibrateShort调用成功'), fail: log('vibrateShort调用失败') });
  }
  /** Calls back with the edited text on hosts with a keyboard of their own. Other hosts call back without a text. */
  static onKeyboardComplete(callback: (result?: { value: string }) => void): void {
    host().onKeyboardComplete(callback);
  }
  static setKeepScreenOn(): void {
    host().setKeepScreenOn(true);
  }
  /** The part of the screen without notch and bars. Callers use only `y`. */
  static getSafeAreaRect(): Rect {
    return host().getSafeAreaRect();
  }
  /** Returns device information from the host. In the publisher's shell this is a promise. */
  static getSystemInfo(): ReturnType<BasePlatform['getSystemInfoSync']> {
    return host().getSystemInfoSync();
  }
  /** Device information that is available synchronously. */
  static getDeviceInfo(): DeviceInfo {
    return host().getDeviceInfo();
  }
  /** A time in milliseconds, for measuring durations. */
  static getTickCount(): number {
    return globalThis.performance?.now() ?? Date.now();
  }

  /** Restarts the whole client. */
  static restartGame(): void {
    host().restartMiniProgram();
  }
  static exitGame(): void {
    host().exitMiniProgram({ success: log('退出游戏成功'), fail: log('退出游戏失败') });
  }
  /** Returns the host's service that updates the game's package, with the handlers registered. Undefined on hosts without one. */
  static getUpdateManager(handlers?: UpdateHandlers): UpdateManager | undefined {
    const manager = host().getUpdateManager();
    PlatformUtility.updateManager = manager;
    if (manager && handlers) {
      manager.onCheckForUpdate?.(handlers.onCheckForUpdate);
      manager.onUpdateReady?.(handlers.onUpdateReady);
      manager.onUpdateFailed?.(handlers.onUpdateFailed);
    }
    return manager;
  }

  static getLaunchOptionsSync(): LaunchOptions | undefined {
    return host().getLaunchOptionsSync();
  }
  static getLaunchID(): LaunchSource {
    return getLaunchSource();
  }
  /** True if the launch scene is WeChat's own list of games. */
  static checkEnterFromMiniGame(scene: number): boolean {
    return isFromOwnList(scene);
  }
  static shareAppMessage(): void {
    sharing.shareAppMessage();
  }
  static getRandomShareId(): number {
    return sharing.getRandomShareId();
  }
  /** Called when the game goes to the background. */
  static recordTimestamp(): void {
    sharing.recordTimestamp();
  }
  /** Called when the game returns from the background. Claims the reward of a share if one has begun. */
  static onShareHandle(): void {
    sharing.onShareHandle();
  }
  static requestShareGame(): void {
    sharing.requestShareGame();
  }
  /** Provides the content that the host's own menu shares. */
  static onShareAppMessage(): void {
    host().onMenuShare('onShareAppMessage', sharing.onHostShare);
  }
  static onShareTimeline(): void {
    host().onMenuShare('onShareTimeline', sharing.onHostShare);
  }

  static startRecord(onStart?: () => void, onStop?: () => void): void {
    recording.startRecord(onStart, onStop);
  }
  static stopRecord(onStop?: () => void): void {
    recording.stopRecord(onStop);
  }
  static showShareDialog(path: string): void {
    recording.showShareDialog(path);
  }
  static shareScreenRecording(path: string): void {
    recording.shareScreenRecording(path);
  }

  static getUserInfoAsync(mayAsk: boolean): Promise<ProfileAnswer> {
    return host().getUserInfoAsync(mayAsk);
  }
  static callCustomService(info: CustomerInfo, onSuccess?: () => void, onFail?: () => void, onCancel?: () => void): void {
    host().callCustomService(info, onSuccess, onFail, onCancel);
  }
  static joinFansGroup(callback?: (joined: boolean) => void): void {
    const refuse = (): void => callback?.(false);
    CorvelSDK.joinGroup({ success: () => callback?.(true), fail: refuse, cancel: refuse });
  }
  /** Opens the game's official short-video account. */
  static openAwemeUserProfile(callback?: () => void): void {
    host().openAwemeUserProfile({
      success: result => {
        logger.info('关注成功！', JSON.stringify(result));
        callback?.();
      },
      fail: (code, message) => logger.info('关注失败！', code, message),
      cancel: log('关注取消!'),
    });
  }
  static checkFollowAwemeState(callback: (result: unknown) => void): void {
    host().checkFollowAwemeState({
      success: result => {
        logger.info('check调用成功！');
        callback(result);
      },
      fail: log('check调用失败！'),
      cancel: () => {},
    });
  }
  static feedGameSubscribe(templateId: string, params: unknown[], tmplType = 'system'): void {
    const answers = { success: log('subscribe success'), fail: log('subscribe fail'), cancel: log('subscribe cancel') };
    CorvelSDK.sendMessage({ subscribeTmplIds: [templateId], tmplType, params }, answers);
  }
  /** Opens the game's page in the store. */
  static doEvaluation(): void {
    logger.info('doEvaluation');
    page.openUrl(platformSettings.storePage);
  }

  /** Reports whether the game is on the host's own list. Adds nothing. */
  static addToMyMiniProgram(callback: (added: boolean) => void): void {
    if (RUNTIME_PLATFORM === GAME_PLATFORM.DESKTOP_BROWSER) callback(false);
    else host().checkIsAddedToMyMiniProgram(callback);
  }
  /** Opens the host's sidebar. The player is told if it has none. */
  static navigateToScene(): void {
    const answers = {
      success: log('jumpToSidebar success'),
      fail: log('jumpToSidebar fail'),
      cancel: log('jumpToSidebar cancel'),
    };
    if (GamePlatform.isByteDancePlatform()) CorvelSDK.jumpToSidebar(answers);
    else tellUnsupported();
  }
  static hasShortcutInstalled(callback: (installed: boolean) => void): void {
    CorvelSDK.hasShortcutInstalled(shortcut, {
      success: installed => {
        logger.info('是否添加到桌面:', installed);
        callback(installed);
      },
      fail: log('查询接口失败:'),
      cancel: log('查询接口取消'),
    });
  }
  static installShortcut(callback?: () => void): void {
    CorvelSDK.installShortcut(shortcut, {
      success: result => {
        logger.info('添加到桌面成功:', result);
        callback?.();
      },
      fail: log('添加到桌面失败:'),
      cancel: log('添加到桌面取消'),
    });
  }
}
provide('PlatformUtility', () => PlatformUtility);
