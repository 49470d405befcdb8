import { findService } from '#framework/services';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';

/** Opens the host's customer service, and passes on the player's ids as far as they are known. */
export function callCustomerService(): void {
  const account = findService('LoginManager')?.getLoginModule();
  const user = account?.getUserGameInfo()?.RichUserInfo?.BriefUserInfo;
  PlatformUtility.callCustomService({
    game_openid: account?.getOpenID() || '0',
    level: 0,
    check_point: 0,
    zone_id: user?.ServerID ?? 0,
    role_id: user?.RoleID ? String(user.RoleID) : '',
    name: user?.Name ?? 'Player',
  });
}
