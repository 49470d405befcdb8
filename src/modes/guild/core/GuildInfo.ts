/*
 * Keeps one guild's description from the server and answers questions about its settings, its
 * limits and whether the player can join. init can run again on the same object: it overwrites the
 * fields, refills the records of the members and sorts them. The checks for joining also read the
 * level table and the player's current team, so their answers can change without a new reply.
 */
import { services } from '#framework/services';
import { CommonConst } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import type { GuildSettings } from '../GuildModule';
import { guildLevelRow, MAX_VICE_PRESIDENTS, TitlePriorityMap } from './GuildConst';
import { GuildMemberInfo } from './GuildMemberInfo';

const NOT_APPLIED = pb.GUILD_APPLY_STATUS.GUILD_APPLY_STATUS_INIT;

/**
 * Each later criterion counts only if the earlier difference is 0. For equal titles with powers
 * 500 and 800 the result is 300, so the stronger member comes first; equal power puts the later
 * login first.
 */
const byStanding = (a: GuildMemberInfo, b: GuildMemberInfo): number =>
  TitlePriorityMap[a.Title] - TitlePriorityMap[b.Title] || b.Power - a.Power || b.LastLoginTime - a.LastLoginTime;

/** One guild as the server describes it: the player's own, or one that was found. */
export class GuildInfo {
  GuildID = '';
  GuildName = '';
  StyleResID = 0;
  EmblemResID = 0;
  GuildLevel = 0;
  MemberCount = 0;
  Exp = 0;
  ExpFull = false;
  JoinType: pb.GUILD_JOIN_TYPE = pb.GUILD_JOIN_TYPE.GUILD_JOIN_TYPE_CLOSE;
  /** The team level needed to join; 0 for none. */
  RequiredTeamLevel = 0;
  /** The power needed to join; 0 for none. */
  RequiredPower = 0;
  GuildNotice = '';
  IsFreeRename = false;
  /**
   * A reply with members brings a new array but reuses the records. If there were three and the
   * reply has two, the third record is dropped.
   */
  Members: GuildMemberInfo[] = [];
  ApplyStatus: pb.GUILD_APPLY_STATUS = NOT_APPLIED;

  init(guild: pb.RichGuildInfo | null | undefined, applyStatus: pb.GUILD_APPLY_STATUS = NOT_APPLIED): this {
    if (!guild) return this;
    // An empty message stands in for a missing one, so taking it apart doesn't fail. GuildExp and
    // Full are split off because they have other names here.
    const { GuildExp, Full, ...sameFields } = guild.BriefGuildInfo ?? new pb.BriefGuildInfo();
    Object.assign(this, sameFields);
    this.Exp = GuildExp;
    this.ExpFull = Full;
    // A call without a status sets this back to not applied, so callers that know of an
    // application must pass it each time.
    this.ApplyStatus = applyStatus;
    this.JoinType = guild.IsAllowJoin;
    this.RequiredTeamLevel = guild.TeamLevel;
    this.RequiredPower = guild.JoinMinPower;
    this.GuildNotice = guild.GuildNotice;
    this.IsFreeRename = guild.IsFreeRename;
    // Every guild has members, so an empty list means that the reply left them out.
    if (guild.Members.length)
      this.Members = guild.Members.map((member, i) => (this.Members[i] ?? new GuildMemberInfo()).init(member)).sort(byStanding);
    return this;
  }

  /**
   * Compares all six settings exactly, so even an extra space in the notice counts as a
   * difference.
   */
  hasSettings({ joinType, teamLevel, power, styleResID, emblemResID, guildNotice }: GuildSettings): boolean {
    const hasTerms = this.JoinType === joinType && this.RequiredTeamLevel === teamLevel && this.RequiredPower === power;
    return hasTerms && this.StyleResID === styleResID && this.EmblemResID === emblemResID && this.GuildNotice === guildNotice;
  }
  get memberLimit(): number {
    // A level without a row gives 0, which makes isFull true and canJoin false.
    return guildLevelRow(this.GuildLevel)?.LimitCount ?? 0;
  }
  get isFull(): boolean {
    return this.MemberCount >= this.memberLimit;
  }
  get isApplied(): boolean {
    return this.ApplyStatus === pb.GUILD_APPLY_STATUS.GUILD_APPLY_STATUS_APPLIED;
  }
  /** Whether the player's team meets the guild's terms. */
  get areTermsMet(): boolean {
    const team = services.TeamModule.Data;
    // Both limits are inclusive: a team of level 30 meets a demand for 30.
    return team.TeamLevel.Value >= this.RequiredTeamLevel && team.StartingPowerVal.Value >= this.RequiredPower;
  }
  canJoin(): boolean {
    // Looks at the join type, terms and room only. An application already sent doesn't matter
    // here.
    return this.JoinType !== pb.GUILD_JOIN_TYPE.GUILD_JOIN_TYPE_CLOSE && this.areTermsMet && !this.isFull;
  }
  isVicePresidentReachMax(): boolean {
    // Counts the current members, so the answer is only as fresh as the last reply that listed
    // them.
    return this.Members.filter(({ Title }) => Title === pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_VICE_PRESIDENT).length >= MAX_VICE_PRESIDENTS;
  }

  getRequirePowerText(): string {
    // Shown in units without rounding: one and a half times GuildPowerUnit reads as 1.5 before the
    // suffix. A demand of 0 gives the text for no requirement.
    return this.RequiredPower > 0 ? this.RequiredPower / CommonConst.GuildPowerUnit + languages.common_num_w : languages.guild_require_no;
  }
  getRequireLevelText(): string {
    return this.RequiredTeamLevel > 0 ? this.RequiredTeamLevel + languages.guild_level_desc : languages.guild_require_no;
  }
}
