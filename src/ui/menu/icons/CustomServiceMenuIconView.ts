/*
 * Gathers the player's identity and progress from four services and passes them to the platform's
 * customer service in one object.
 */
import { services } from '#framework/services';
import { ConstMenuIconView } from './ConstMenuIconView';

/** Opens the host app's customer service, with data that identifies the player. */
export function callCustomerService(): void {
  // Missing player data falls back to zone 0 and an empty role and name.
  const { ServerID = 0, RoleID = '', Name = '' } = services.PlayerModule.Data ?? {};
  services.PlatformUtility.callCustomService({
    game_openid: services.LoginManager.getLoginModule()?.Data.openID ?? '',
    level: services.TeamModule.Data.TeamLevel.Value,
    check_point: services.MainTaskModule.Data.TaskID,
    zone_id: ServerID,
    role_id: RoleID,
    name: Name,
  });
}

export class CustomServiceMenuIconView extends ConstMenuIconView {
  override onBtnClicked(): void {
    callCustomerService();
  }
}
