import { services } from '#framework/services';
import type { ProfileAnswer, UpdateManager } from './BasePlatform';
import { MiniGamePlatform } from './MiniGamePlatform';

/** Base of the adapters for WeChat, ByteDance and QQ, which have player accounts and update the game's package. */
export abstract class MiniProgramPlatform extends MiniGamePlatform {
  /** Additional fields of the profile request. */
  protected readonly profileDetails: object = { lang: 'zh_CN' };

  override getUpdateManager(): UpdateManager | undefined {
    return this.host?.getUpdateManager?.();
  }

  /** Returns the player's name and picture. If permission is missing and `mayAsk` is true, the player is asked for it. */
  override getUserInfoAsync(mayAsk: boolean): Promise<ProfileAnswer> {
    const { host } = this;
    return new Promise(resolve => {
      const refuse = (): void => resolve([false, undefined]);
      const request = {
        withCredentials: true,
        ...this.profileDetails,
        success: (profile: unknown) => resolve([true, profile]),
        fail: (error: unknown) => resolve([false, error]),
      };
      const onSetting = (result?: { authSetting?: Record<string, boolean> }): void => {
        if (result?.authSetting?.['scope.userInfo'] && host?.getUserInfo) host.getUserInfo(request);
        else if (mayAsk) askForProfile(resolve, refuse);
        else refuse();
      };
      if (host?.getSetting) host.getSetting({ success: onSetting, fail: refuse });
      else refuse();
    });
  }
}

/** Asks the player for permission to read the profile. Calls `refuse` if the dialog can't be opened. */
function askForProfile(resolve: (answer: ProfileAnswer) => void, refuse: () => void): void {
  const authCallback = (isAuthorised: boolean, profile?: unknown): void => resolve([isAuthorised, profile]);
  services.GameViewCtrl.showAuthPopupView({ authCallback }).then(view => {
    if (!view) refuse();
  }, refuse);
}
