import { services } from '#framework/services';
import type { ProfileAnswer, UpdateManager } from './BasePlatform';
import { MiniGamePlatform } from './MiniGamePlatform';

/** WeChat, ByteDance and QQ: apps with accounts of their own, which also keep the game's package up to date. */
export abstract class MiniProgramPlatform extends MiniGamePlatform {
  /** Further fields of the request for the player's profile. */
  protected readonly profileDetails: object = { lang: 'zh_CN' };

  override getUpdateManager(): UpdateManager | undefined {
    return this.host?.getUpdateManager?.();
  }

  /** The player's name and picture. Who hasn't agreed yet is asked, if that is allowed. */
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
        else if (mayAsk) ask(resolve, refuse);
        else refuse();
      };
      if (host?.getSetting) host.getSetting({ success: onSetting, fail: refuse });
      else refuse();
    });
  }
}

function ask(resolve: (answer: ProfileAnswer) => void, refuse: () => void): void {
  const authCallback = (isAuthorised: boolean, profile?: unknown): void => resolve([isAuthorised, profile]);
  services.GameViewCtrl.showAuthPopupView({ authCallback }).then(view => {
    if (!view) refuse();
  }, refuse);
}
