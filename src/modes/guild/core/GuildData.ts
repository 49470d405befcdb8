/*
 * Holds the player's membership, his guild's details and the applications to it, as of the last
 * replies. Permissions follow from the title stored here, while members, the free rename and the
 * count of vice presidents are read from GuildInfo, with null or false until it exists. Changed
 * details are announced by an event without arguments, so listeners read the new state from here.
 */
import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { GuildApplyData } from './GuildApplyData';
import { isOfficer, outranks, titleText } from './GuildConst';
import { GuildInfo } from './GuildInfo';
import type { GuildMemberInfo } from './GuildMemberInfo';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GUILD_MEMBER_INFO_CHANGED]: [];
  }
}

/** The player's own guild. When the player leaves it, only `IsJoinedGuild` is reset, since a running fight still needs the guild's id. */
export class GuildData extends BaseData {
  GuildID: string | null = null;
  GuildName: string | null = null;
  Title: pb.GUILD_MEM_TITLE = pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_INIT;
  IsJoinedGuild = false;
  /** Created once and then updated in place, so views may keep it. */
  GuildInfo: GuildInfo | null = null;
  GuildApplyList: GuildApplyData[] = [];

  init(guild: pb.RichGuildInfo | null | undefined, user: pb.GuildUserInfo | null | undefined): void {
    // The player's own record alone decides membership; guild details without it don't make him a
    // member.
    this.IsJoinedGuild = !!user;
    if (user) {
      const profile = services.PlayerModule.Data;
      // The profile's copy is written together with this one, so other code can read the guild
      // from the profile.
      profile.ClanID = this.GuildID = user.GuildID;
      profile.ClanName = this.GuildName = user.GuildName;
      this.Title = user.MemTitle;
    }
    // Must come last: it emits the change event, and listeners such as the town's views read
    // IsJoinedGuild at once.
    this.updateGuildInfo(guild);
  }
  updateGuildInfo(guild: pb.RichGuildInfo | null | undefined): void {
    // A reply without details keeps the old ones and emits nothing, even if init has just changed
    // the membership.
    if (!guild) return;
    (this.GuildInfo ??= new GuildInfo()).init(guild);
    EventManager.Instance.emit(EventEnum.GUILD_MEMBER_INFO_CHANGED);
  }
  reset(): void {
    // GuildInfo isn't null afterwards, so its presence doesn't tell whether the player has a
    // guild.
    this.IsJoinedGuild = false;
  }

  getMemberInfoByID(roleID: string): GuildMemberInfo | null {
    return this.GuildInfo?.Members.find(({ RoleID }) => RoleID === roleID) ?? null;
  }
  getMemberInfo(roleID: string): GuildMemberInfo | null {
    return this.getMemberInfoByID(roleID);
  }
  get ownMemberInfo(): GuildMemberInfo | null {
    // Null also when the list of members doesn't contain the player.
    return this.getMemberInfo(services.PlayerModule.Data.RoleID);
  }
  getMemberTitleText(title: number): string {
    return titleText(title);
  }

  /**
   * Replaces the whole list; a call without an argument empties it.
   */
  updateApplyList(applications: readonly pb.GuildRichApplyInfo[] = []): void {
    this.GuildApplyList = applications.map(application => new GuildApplyData().init(application));
  }
  removeApply(roleID: string): void {
    // Makes a new array, so a view that holds the former one must fetch the list again.
    this.GuildApplyList = this.GuildApplyList.filter(({ RoleID }) => RoleID !== roleID);
  }

  hasManagePermission(): boolean {
    return isOfficer(this.Title);
  }
  isPresident(): boolean {
    return this.Title === pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_PRESIDENT;
  }
  isPermissionHigherThan(title: pb.GUILD_MEM_TITLE): boolean {
    // Strict: a vice president may act on a member, but not on another vice president.
    return outranks(this.Title, title);
  }
  isVicePresidentReachMax(): boolean {
    return this.GuildInfo?.isVicePresidentReachMax() ?? false;
  }
  isFreeRename(): boolean {
    return this.GuildInfo?.IsFreeRename ?? false;
  }
}
