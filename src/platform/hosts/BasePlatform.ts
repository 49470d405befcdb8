import { screen } from '#engine/screen';
import { Logger } from '#framework/log/Logger';
import type { pb } from '#protocol/pb';
import { CorvelSDK } from './CorvelSDK';
import type { SdkCallbacks } from './sdkOperations';
import { tellUnsupported } from './unsupported';

export interface Rect {
  x: number;
  /** Distance from the screen's upper edge, below the notch. */
  y: number;
  width: number;
  height: number;
}
export interface HostError {
  errMsg?: string;
}
export interface HostAnswers<R = unknown> {
  success?(result?: R): void;
  fail?(error?: HostError | string): void;
}
export interface ClipboardRequest extends HostAnswers<string> {
  data: string;
}
export interface VibrationRequest extends HostAnswers {
  style?: string;
}
export interface CustomerInfo {
  game_openid: string;
  /** The team's level; 0 before login. */
  level: number;
  /** The current main task; 0 before login. */
  check_point: number;
  zone_id: number;
  role_id: string;
  name: string;
}

/** Device information from a mini-game host. */
export interface HostSystemInfo {
  brand?: string;
  model?: string;
  system?: string;
  language?: string;
  version?: string;
  platform?: string;
  benchmarkLevel?: number;
  screenWidth?: number;
  screenHeight?: number;
  windowWidth?: number;
  windowHeight?: number;
  statusBarHeight?: number;
  safeArea?: { left: number; top: number; right: number; bottom: number };
  notchHeight?: number | string;
}
/** Device information. Native apps report only the languages. */
export type DeviceInfo = HostSystemInfo & Partial<Pick<pb.UserDeviceInfo, 'OsLanguage' | 'AppLanguage'>>;
export interface LaunchOptions {
  scene?: number;
  query?: Readonly<Record<string, string>>;
}
/** The host's service that updates the game's package. */
export interface UpdateManager {
  onCheckForUpdate?(callback: (result: { hasUpdate: boolean }) => void): void;
  onUpdateReady?(callback: () => void): void;
  onUpdateFailed?(callback: (error?: unknown) => void): void;
  applyUpdate(): void;
}
/** Entries of the host's own menu that share the game. */
export type MenuShare = 'onShareAppMessage' | 'onShareTimeline';
/** Whether the player agreed, with the profile if so, or else the error. */
export type ProfileAnswer = [isAuthorised: boolean, profile: unknown];

/** Shared by all adapters. Importing a logger from one of them would pull that host's code into every build. */
export const logger = new Logger('Platform');

/** Base of the adapters that connect the game to its host. Operations that a host doesn't support do nothing. */
export class BasePlatform {
  /** Called once, before the game first uses its host. */
  init(): void {}

  setClipboardData(_request: ClipboardRequest): void {}
  setKeepScreenOn(_on: boolean): void {}
  getSystemInfoSync(): HostSystemInfo | pb.UserDeviceInfo | Promise<HostSystemInfo | undefined> | undefined {
    return undefined;
  }
  /** Device information that is available synchronously. */
  getDeviceInfo(): DeviceInfo {
    const info = this.getSystemInfoSync();
    return info && !(info instanceof Promise) ? info : {};
  }
  getLaunchOptionsSync(): LaunchOptions | undefined {
    return undefined;
  }

  vibrateShort({ style, success, fail }: VibrationRequest): void {
    CorvelSDK.vibrateShort(
      { type: style || 'medium', millisecond: 20 },
      {
        success: result => {
          logger.info('vibrateShort success: ');
          success?.(result);
        },
        fail: (code, message) => {
          logger.info(`unvibrateShort: code:${code} msg:${message}`);
          fail?.(message);
        },
        cancel: () => {},
      },
    );
  }

  restartMiniProgram(): void {}
  exitMiniProgram(_request?: HostAnswers): void {}

  getSafeAreaRect(): Rect {
    const { top, right, bottom, left } = screen.safeInsets;
    return { x: left, y: top, width: screen.width - left - right, height: screen.height - top - bottom };
  }
  getUpdateManager(): UpdateManager | undefined {
    return undefined;
  }
  /** Calls back with the edited text on hosts with a keyboard of their own. Other hosts call back at once, without a text. */
  onKeyboardComplete(callback: (result?: { value: string }) => void): void {
    callback();
  }

  onMenuShare(_menu: MenuShare, _share: () => { sceneId: string }): void {}
  checkIsAddedToMyMiniProgram(_callback: (isAdded: boolean) => void): void {}
  /** Opens the game's official short-video account. The player is told if the host has none. */
  openAwemeUserProfile(_callbacks: SdkCallbacks): void {
    tellUnsupported();
  }
  checkFollowAwemeState(_callbacks: SdkCallbacks): void {}

  /** Opens the host's customer service. Without `onFail`, a toast tells the player that there is none. */
  callCustomService(info: CustomerInfo, onSuccess?: () => void, onFail = tellUnsupported, onCancel?: () => void): void {
    const { level, zone_id, role_id, name, check_point } = info;
    CorvelSDK.showCustomerService(
      { level, zoneId: zone_id, roleId: role_id, roleName: name, checkPoint: check_point },
      {
        success: () => {
          logger.info('客服回话打开成功');
          onSuccess?.();
        },
        fail: (_code, message) => {
          logger.info('客服回话打开失败', message);
          onFail();
        },
        cancel: () => onCancel?.(),
      },
    );
  }

  getUserInfoAsync(_mayAsk: boolean): Promise<ProfileAnswer> {
    return Promise.resolve([false, undefined]);
  }
}
