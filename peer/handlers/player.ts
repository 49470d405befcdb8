import { goods } from '#content/items/items';
import { heroes } from '#content/world';
import { CommonConst } from '#framework/text/CommonConst';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { clanFields, guildOf } from '../guild/Guilds';
import type { Handlers } from '../Handlers';
import { banOf } from '../operator/bans';
import type { Player } from '../Player';
import { Team } from '../rules/Team';
import { wornTitle } from '../rules/Titles';
import { vipLevelOf } from '../rules/vip';
import { region } from '../servers';
import { keepAsTyped } from '../translate';

const { ERR_CODE } = pb;

/** Numbers that the client stores on the server, for example whether it has asked for access to the host's profile. */
class Marks {
  readonly byType = new Map<pb.MARK_TYPE, number>();
}

/** How the player appears to others. */
export class Profile {
  name: string;
  avatar: number = heroes.knight.id;
  avatarUrl = '';

  constructor(player: Player) {
    this.name = `冒险者${player.uid}`;
  }
}

/** Returns the information about a player that others see. Simulated players have it in `brief`. */
export function briefOf(player: Player): Plain<pb.BriefUserInfo> {
  const { name, avatar, avatarUrl } = player.part(Profile);
  return {
    UID: player.uid,
    RoleID: player.roleID,
    ServerID: player.serverID,
    SrvGroupID: 1,
    Name: name,
    ServerName: player.server.name,
    ...region,
    ServerIndex: player.serverID,
    Avatar: avatar,
    AvatarUrl: avatarUrl,
    VIPLevel: vipLevelOf(player),
    UserTitleID: wornTitle(player),
    Level: player.part(Team).level,
    ...clanFields(guildOf(player)),
  };
}

export default (handlers: Handlers): void => {
  handlers.onLogin((info, player) => {
    const ban = banOf(player);
    const BanAccountInfo = ban && { BanAccType: ban.kind, BanLoginTime: ban.until };
    info.RichUserInfo = { UserPaymentInfo: {}, ...info.RichUserInfo, BanAccountInfo, BriefUserInfo: briefOf(player) };
  });

  handlers.on(pb.UserRenameReq, ({ Name }, { player }) => {
    const name = Name.trim();
    if (!name || name.length > CommonConst.MaxNickNameLength || name.includes('*')) return ERR_CODE.ERR_CODE_USER_INFO_NAME_INVALID;
    const { players, simulatedPlayers } = player.server;
    if (players.some(other => other.part(Profile).name === name) || simulatedPlayers.some(({ brief }) => brief.Name === name))
      return ERR_CODE.ERR_CODE_USER_INFO_NAME_REPEATED;
    player.part(Profile).name = keepAsTyped(player, name);
    return { Rewards: [player.pay({ PropID: goods.renameCard.id, Value: 1 })] };
  });
  handlers.on(pb.UpdateUserInfoReq, ({ Name, AvatarURL }, { player }) => {
    Object.assign(player.part(Profile), { name: keepAsTyped(player, Name) || player.part(Profile).name, avatarUrl: AvatarURL });
    return {};
  });
  handlers.on(pb.GetUserTagReq, () => ({}));

  handlers.on(pb.GetMarkInfoReq, (_, { player }) => ({ MarkInfos: [...player.part(Marks).byType].map(([Type, Num]) => ({ Type, Num })) }));
  handlers.on(pb.SetMarkInfoReq, ({ MarkInfo }, { player }) => {
    if (!MarkInfo) return ERR_CODE.ERR_CODE_SERVER_BAD_PARAM;
    player.part(Marks).byType.set(MarkInfo.Type, MarkInfo.Num);
    return {};
  });
};
