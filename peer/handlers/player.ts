import { heroes } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { vipLevelOf } from '../rules/vip';
import { region } from '../servers';

const { ERR_CODE } = pb;
const longestName = 12;

/** How the player appears to others. */
export class Profile {
  name: string;
  avatar: number = heroes.knight.id;
  avatarUrl = '';

  constructor(player: Player) {
    this.name = `冒险者${player.uid}`;
  }
}

/** As a stranger's `brief`: for boards, guilds and chat. */
export function briefOf(player: Player): Plain<pb.BriefUserInfo> {
  const { name, avatar, avatarUrl } = player.part(Profile);
  return {
    UID: player.uid,
    RoleID: player.roleID,
    ServerID: player.serverID,
    SrvGroupID: 1,
    Name: name,
    ServerName: player.server.name,
    RegionName: region.RegionName,
    ServerIndex: player.serverID,
    Avatar: avatar,
    AvatarUrl: avatarUrl,
    VIPLevel: vipLevelOf(player),
  };
}

export default (handlers: Handlers): void => {
  handlers.onLogin((info, player) => {
    info.RichUserInfo = { UserPaymentInfo: {}, ...info.RichUserInfo, BriefUserInfo: briefOf(player) };
  });

  handlers.on(pb.UserRenameReq, ({ Name }, { player }) => {
    const name = Name.trim();
    if (!name || [...name].length > longestName) return ERR_CODE.ERR_CODE_USER_INFO_NAME_INVALID;
    player.part(Profile).name = name;
    return {};
  });
  handlers.on(pb.UpdateUserInfoReq, ({ Name, AvatarURL }, { player }) => {
    Object.assign(player.part(Profile), { name: Name, avatarUrl: AvatarURL });
    return {};
  });
  handlers.on(pb.GetUserTagReq, () => ({}));
};
