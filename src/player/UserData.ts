import { BaseData } from '#framework/base/BaseData';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';

/** Basic profile of any player, including the logged-in one. */
export class UserData extends BaseData {
  Name = '';
  /** The built-in portrait, shown when there is no `AvatarUrl`. */
  Avatar = 0;
  AvatarUrl = '';
  AvatarFrameId = 0;
  UserTittleID = 0;
  /** The guild's id; "0", "" or null without a guild. */
  ClanID: string | null = null;
  ClanName: string | null = null;
  /** The team's level. Set only for the logged-in player. */
  Level = 0;
  SvrGroupID = 0;
  RegionName = '';
  /** The server's number within its region, which is part of its name. */
  ServerIndex = 0;
  private ids = { role: '', user: '', server: 0 };
  private serverName = '';

  constructor(info?: pb.BriefUserInfo | null) {
    super();
    this.init(info);
  }

  init(info: pb.BriefUserInfo | null | undefined): void {
    if (!info) return;
    this.ids = { role: info.RoleID, user: info.UID, server: info.ServerID };
    this.Name = info.Name;
    this.Avatar = info.Avatar;
    this.AvatarUrl = info.AvatarUrl;
    this.AvatarFrameId = info.AvatarFrameID;
    this.UserTittleID = info.UserTitleID;
    this.ClanID = info.ClanID;
    this.ClanName = info.ClanName;
    this.SvrGroupID = info.SrvGroupID;
    this.RegionName = info.RegionName;
    this.ServerIndex = info.ServerIndex;
    this.serverName = info.ServerName || Formatter.formatText(languages.common_server_name, info.RegionName, info.ServerIndex);
  }

  get RoleID(): string {
    return this.ids.role;
  }
  get UID(): string {
    return this.ids.user;
  }
  get ServerID(): number {
    return this.ids.server;
  }
  get ServerName(): string {
    return this.serverName;
  }

  /** The server's short name as it stands beside players' names: "[No-7]". */
  getRegionShortName(length = 2, open = '[', close = ']'): string {
    return this.RegionName && `${open}${[...this.RegionName].slice(0, length).join('')}-${this.ServerIndex}${close}`;
  }
}
