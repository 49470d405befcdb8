import { findService } from '#framework/services';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { unsupported } from '#platform/hosts/unsupported';
import { GamePlatform } from '#settings/GamePlatform';

/**
 * Opens the host's customer service, and passes on the player's ids as far as they are known. If the host has none, `tell` shows the player a
 * line that says so.
 */
export function callCustomerService(tell: (line: string) => void): void {
  const account = findService('LoginManager')?.getLoginModule();
  const user = account?.getUserGameInfo()?.RichUserInfo?.BriefUserInfo;
  const info = {
    game_openid: account?.getOpenID() || '0',
    level: 0,
    check_point: 0,
    zone_id: user?.ServerID ?? 0,
    role_id: user?.RoleID ? String(user.RoleID) : '',
    name: user?.Name ?? 'Player',
  };
  // On WeChat, a failure may be the player's own "cancel".
  PlatformUtility.callCustomService(info, undefined, GamePlatform.isWXPlatform() ? undefined : () => tell(unsupported));
}
