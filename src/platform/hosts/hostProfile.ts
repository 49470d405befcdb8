/*
 * Reads the player's profile in two steps: the host's settings tell whether the player has agreed,
 * then either the host gives the profile or a popup asks for it. Failures that the host reports
 * resolve to a pair starting with false instead of rejecting.
 */
import { services } from '../../framework/services';
import type { ProfileAnswer } from './BasePlatform';
import type { MiniGameHost } from './MiniGamePlatform';

/** The player's name and picture at the host. Who hasn't agreed yet is asked, if that is allowed. */
export function readProfile(host: Partial<MiniGameHost> | undefined, mayAsk: boolean, details: object): Promise<ProfileAnswer> {
  return new Promise(resolve => {
    const refuse = (): void => resolve([false, undefined]);
    const read = {
      withCredentials: true,
      ...details,
      // These two stand after the spread, so `details` can't replace the callbacks that settle the
      // promise.
      success: (profile: unknown) => resolve([true, profile]),
      fail: (error: unknown) => resolve([false, error]),
    };
    const onSetting = (result?: { authSetting?: Record<string, boolean> }): void => {
      if (result?.authSetting?.['scope.userInfo'] && host?.getUserInfo) host.getUserInfo(read);
      else if (mayAsk) ask(resolve, refuse);
      else refuse();
    };
    if (host?.getSetting) host.getSetting({ success: onSetting, fail: refuse });
    else refuse();
  });
}

function ask(resolve: (answer: ProfileAnswer) => void, refuse: () => void): void {
  const authCallback = (isAuthorised: boolean, profile?: unknown): void => resolve([isAuthorised, profile]);
  // Once the popup is open, only `authCallback` settles the promise.
  services.GameViewCtrl.showAuthPopupView({ authCallback }).then(view => {
    if (!view) refuse();
  }, refuse);
}
