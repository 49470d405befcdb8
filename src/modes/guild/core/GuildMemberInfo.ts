import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { titleIconPath } from './GuildConst';

/** A member of a guild. Replies refill the records by index, so a record may later belong to another member. Copy what must last. */
export class GuildMemberInfo {
  RoleID = '';
  Name = '';
  Level = 0;
  Avatar = 0;
  AvatarUrl = '';
  AvatarFrameID = 0;
  UserTitleID = 0;
  ServerID = 0;
  ServerName = '';
  Title: pb.GUILD_MEM_TITLE = pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_INIT;
  /** When the member joined, in Unix seconds. */
  JoinTime = 0;
  /** When the member last logged in, in Unix seconds. */
  LastLoginTime = 0;
  IsOnline = false;
  Power = 0;
  HeroUnitID = 0;
  /** Guild coins that today's donations have earned. */
  TodayDonate = 0;
  /** Guild coins that today's donations to former guilds have earned. */
  TodayHistoryDonate = 0;
  /** Guild coins that all donations have earned. */
  HistoryDonate = 0;

  init(member: pb.GuildMember | null | undefined): this {
    if (!member) return this;
    const { MemTitle, TodayGuildCoin, TodayHistoryGuildCoin, CurGuildCoin, ...sameFields } = member;
    Object.assign(this, sameFields);
    this.Title = MemTitle;
    this.TodayDonate = TodayGuildCoin;
    this.TodayHistoryDonate = TodayHistoryGuildCoin;
    this.HistoryDonate = CurGuildCoin;
    return this;
  }

  get isSelf(): boolean {
    return this.RoleID === services.PlayerModule.Data.RoleID;
  }
  getTitleResPath(): string {
    return titleIconPath(this.Title);
  }
}
