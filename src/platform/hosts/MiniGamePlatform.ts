import {
  BasePlatform,
  type ClipboardRequest,
  type HostAnswers,
  type HostError,
  type HostSystemInfo,
  type LaunchOptions,
  logger,
  type UpdateManager,
  type VibrationRequest,
} from './BasePlatform';

/** Operations of the host objects `wx`, `tt`, `qq` and `qg`. Each host and version supports only some. */
export interface MiniGameHost {
  setClipboardData(request: ClipboardRequest): void;
  setKeepScreenOn(request: { keepScreenOn: boolean }): void;
  getSystemInfoSync(): HostSystemInfo | undefined;
  getLaunchOptionsSync(): LaunchOptions | undefined;
  getEnterOptionsSync(): LaunchOptions | undefined;
  vibrateShort(request: VibrationRequest): void;
  restartMiniProgram(): void;
  restartMiniProgramSync(): void;
  exitMiniProgram(request?: HostAnswers): void;
  exitApplication(request?: HostAnswers): void;
  getUpdateManager(): UpdateManager | undefined;
  applyUpdate(): void;
  getSetting(request: HostAnswers<{ authSetting?: Record<string, boolean> }>): void;
  getUserInfo(request: HostAnswers & { withCredentials: boolean; lang?: string; complete?(): void }): void;
  navigateToMiniProgram(request: HostAnswers & { appId: string; path: string; extraData: object; complete(): void }): void;
  createGameClubButton(request: { type: string; text: string; style: object }): GameClubButton;
  createUserInfoButton(request: { type: string; text: string; style: object }): UserInfoButton;
}
/** A button drawn by the host. Only a tap on it can grant access to the player's profile. */
export interface UserInfoButton {
  onTap(callback: (result: unknown) => void): void;
  show(): void;
  destroy(): void;
}
export interface GameClubButton {
  show(): void;
  hide(): void;
  destroy(): void;
}
export type HostName = 'wx' | 'tt' | 'qq' | 'qg';

/** Returns a host's object; undefined on other hosts. Look it up when needed, since it may be loaded after the game's scripts. */
export function hostObject(name: HostName): Partial<MiniGameHost> | undefined {
  const host = (globalThis as { [name in HostName]?: object })[name];
  return host && guardHost(host);
}

/**
 * Wraps a host's object, so that an exception in an operation is logged and passed to the `fail` callback. Some hosts throw instead of
 * calling it.
 */
const guardHost = (host: object): Partial<MiniGameHost> =>
  new Proxy(
    {},
    {
      get(_, name) {
        const operation = Reflect.get(host, name);
        if (typeof operation !== 'function') return operation;
        return (...args: [HostAnswers?, ...unknown[]]) => {
          try {
            return operation.apply(host, args);
          } catch (error) {
            logger.error(`${String(name)}:`, error);
            args[0]?.fail?.({ errMsg: String(error) });
            return undefined;
          }
        };
      },
    },
  );

export const exitAnswers: HostAnswers<{ data?: unknown }> = {
  success: result => logger.info('退出游戏成功', result?.data),
  fail: error => logger.info('退出游戏失败', (error as HostError | undefined)?.errMsg),
};

/** Base of the adapters for mini-game and quick-game hosts. */
export abstract class MiniGamePlatform extends BasePlatform {
  protected abstract readonly hostName: HostName;
  protected readonly exitName: 'exitMiniProgram' | 'exitApplication' = 'exitMiniProgram';
  private cachedHost: Partial<MiniGameHost> | undefined;

  override init(): void {
    this.cachedHost ??= hostObject(this.hostName);
  }
  /** The host's object. If it wasn't there yet, it is looked up again. */
  protected get host(): Partial<MiniGameHost> | undefined {
    this.init();
    return this.cachedHost;
  }

  override setClipboardData(request: ClipboardRequest): void {
    this.host?.setClipboardData?.(request);
  }
  override setKeepScreenOn(on: boolean): void {
    this.host?.setKeepScreenOn?.({ keepScreenOn: on });
  }
  override getSystemInfoSync(): HostSystemInfo | undefined {
    return this.host?.getSystemInfoSync?.();
  }
  override getLaunchOptionsSync(): LaunchOptions | undefined {
    return this.host?.getLaunchOptionsSync?.();
  }
  override vibrateShort(request: VibrationRequest): void {
    this.host?.vibrateShort?.(request);
  }
  override exitMiniProgram(request?: HostAnswers): void {
    this.host?.[this.exitName]?.(request);
  }
}
