import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { titleIconPath } from './GuildConst';

/** Refilled by position with every answer: it may be somebody else afterwards, so copy what must last. */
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
  /** Seconds, like the next. */
  JoinTime = 0;
  LastLoginTime = 0;
  IsOnline = false;
  Power = 0;
  HeroUnitID = 0;
  /** Guild coins earned by donations: today, today in former guilds, and in all. */
  TodayDonate = 0;
  TodayHistoryDonate = 0;
  HistoryDonate = 0;

  init(member: pb.GuildMember | null | undefined): this {
    if (!member) return this;
    const { MemTitle, TodayGuildCoin, TodayHistoryGuildCoin, CurGuildCoin, ...sameNames } = member;
    Object.assign(this, sameNames);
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
