import { heroes, tasks } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';

const { ERR_CODE } = pb;
const longestName = 12;

/** How the player appears to others. */
export class Profile {
  name: string;
  avatarUrl = '';

  constructor(player: Player) {
    this.name = `冒险者${player.uid}`;
  }
}

/** What a new role starts with, until the subsystems that own these things keep them. */
export const start: Plain<pb.UserGameInfo> = {
  TeamInfo: {
    Level: 12,
    StartingMax: 5,
    LeaderUnitID: heroes.knight.id,
    StartHeroInfos: [heroes.knight, heroes.archer, heroes.mage].map(({ id }) => ({
      BriefHeroInfo: { UnitID: id, Level: 12, Star: 1, Power: 860 },
    })),
  },
  MainTask: { CurTaskID: tasks.clearFields.id },
  FeatureUnlockInfo: { UnlockFeatures: Object.values(pb.FEATURE_UNLOCK_TYPE).filter(feature => feature) },
};

export default (handlers: Handlers): void => {
  handlers.onLogin((info, player) => {
    const { name, avatarUrl } = player.part(Profile);
    Object.assign(info, structuredClone(start), {
      RichUserInfo: {
        BriefUserInfo: {
          UID: player.uid,
          RoleID: player.roleID,
          ServerID: player.serverID,
          SrvGroupID: 1,
          Name: name,
          RegionName: '晨曦大陆',
          ServerIndex: player.serverID,
          Avatar: heroes.knight.id,
          AvatarUrl: avatarUrl,
        },
        UserPaymentInfo: {},
      },
    } satisfies Plain<pb.UserGameInfo>);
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
