/*
 * Gathers account, player and team data into one record and passes it to `QuickSDKManager`, once
 * or twice depending on `isNew`.
 */
import { services } from '#framework/services';
import { PropModule } from '#items/props/PropModule';
import { PropConsume } from '#items/records/PropConst';
import { QuickSDKManager } from '#platform/quicksdk/QuickSDKManager';
import { PlayerModule } from '#player/PlayerModule';

/** Reports the logged-in player to the Android app's SDK. Fields without a meaning in this game get fixed values. */
export function reportRole(isNew: boolean): void {
  const player = PlayerModule.Instance.Data;
  const account = services.PayModule.quickData;
  // Each level of the login data may be absent. The VIP level is then reported as '0'.
  const brief = services.LoginManager.getLoginModule()?.getUserGameInfo()?.RichUserInfo?.BriefUserInfo;
  const role = {
    action: 'login',
    isCreateRole: true,
    roleCreateTime: 1490598150,
    uid: account?.uid,
    username: account?.username,
    serverId: String(player.ServerID),
    serverName: player.ServerName,
    userRoleName: player.Name,
    userRoleId: player.RoleID,
    userRoleBalance: String(PropModule.Instance.getConsumePropCount(PropConsume.GreedDiamond)),
    vipLevel: String(brief?.VIPLevel ?? 0),
    userRoleLevel: String(services.TeamModule.Data.TeamLevel.Value),
    partyId: player.ClanID,
    partyName: player.ClanName,
    gameRoleGender: '性别',
    gameRolePower: '100',
    partyRoleId: '1',
    partyRoleName: '公会职位',
    professionId: '1',
    profession: '职业',
    friendlist: '无',
  };
  // A new player is reported twice with the same record, first with `true` and then with `false`.
  // For other players only the second call is made, so `isNew` affects nothing but this extra
  // report.
  if (isNew) QuickSDKManager.setGameRoleInfo(role, true);
  QuickSDKManager.setGameRoleInfo(role, false);
}
