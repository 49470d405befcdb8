/*
 * Holds the last known state of the guild's boss and hands parts of the replies to the objects for
 * level and fight. init() takes a whole record and passes its challenge part to
 * updateChallengeData(), which a started fight also calls directly. updateBattleData() gives the
 * fight the level stored here, so init() has to run before the first fight. The nested objects are
 * created once and filled again in place, so references to them stay valid.
 */
import { BaseData } from '#framework/base/BaseData';
import { entryOf } from '#map/lists';
import type { Season } from '#modes/boss/seasonTime';
import { pb } from '#protocol/pb';
import { GuildBossBattleData } from './GuildBossBattleData';
import { GuildBossLevelData } from './GuildBossLevelData';
import { GuildBossRankRspInfo } from './GuildBossRankRspInfo';
import { GuildBossKillRewardData, GuildBossRankRewardData } from './rewards';

const { USER_RANK_TYPE_GUILD_BOSS_SELF, USER_RANK_TYPE_GUILD_BOSS_GUILD } = pb.USER_RANK_TYPE;

/** The season, the guild's boss and the player's standing. Fields that are missing in a reply keep their values. */
export class GuildBossData extends BaseData {
  SeasonStatusType: pb.GUILD_BOSS_STATUS_TYPE = pb.GUILD_BOSS_STATUS_TYPE.GUILD_BOSS_STATUS_INIT;
  /** When `SeasonStatusType` ends. */
  SeasonStatusTime = 0;
  /** True while the server allows no fights. */
  IsClose = false;

  ChallengeType: pb.GUILD_BOSS_CHALLENGE_TYPE = pb.GUILD_BOSS_CHALLENGE_TYPE.GUILD_BOSS_CHALLENGE_INIT;
  /** The role id of the member who is fighting. */
  ChallengeRoleID = '';
  ChallengeCDTime = 0;
  /** The number of free attacks that are left. */
  RemainingAttackTimes = 0;
  RemainingHp = 0;
  TotalHp = 0;
  BossUnitID = 0;
  /** The number of heroes in all three line-ups. */
  CurLineUpHeroCount = 0;
  /** 0 if the player isn't ranked. */
  SelfRankIndex = 0;
  GuildRankIndex = 0;

  readonly CurrentLevelData = new GuildBossLevelData();
  readonly CurrentBattleData = new GuildBossBattleData();
  readonly KillRewardData = new GuildBossKillRewardData();
  /**
   * The rank is passed as a function because it changes with later replies. A plain number would
   * stay at the initial 0.
   */
  readonly SelfRankRewardData = new GuildBossRankRewardData(
    'GuildBossSelfRankReward',
    USER_RANK_TYPE_GUILD_BOSS_SELF,
    () => this.SelfRankIndex,
  );
  readonly GuildRankRewardData = new GuildBossRankRewardData(
    'GuildBossServerRankReward',
    USER_RANK_TYPE_GUILD_BOSS_GUILD,
    () => this.GuildRankIndex,
  );
  /**
   * Filled on demand by getRankRspInfo(), with one entry for each type of board.
   */
  private readonly boards = new Map<pb.USER_RANK_TYPE, GuildBossRankRspInfo>();

  /**
   * Built anew at each access, so a stored result doesn't follow later changes.
   */
  get season(): Season {
    return { isClosed: this.IsClose, status: this.SeasonStatusType, until: this.SeasonStatusTime };
  }
  get isInSeason(): boolean {
    return this.SeasonStatusType === pb.GUILD_BOSS_STATUS_TYPE.GUILD_BOSS_STATUS_IN_PROGRESS;
  }

  init(info: pb.GuildBossInfo | null | undefined): void {
    // Lets callers pass on the result of a failed request unchecked.
    if (!info) return;
    const { SeasonInfo: season, RankInfo: ranks } = info;
    if (season) {
      this.SeasonStatusType = season.Status;
      this.SeasonStatusTime = season.StatusTime;
      this.IsClose = season.IsClose;
    }
    this.updateChallengeData(info.ChallengeInfo);
    this.CurLineUpHeroCount = info.CurHeroCount;
    if (ranks) {
      this.SelfRankIndex = ranks.SelfRankIndex;
      this.GuildRankIndex = ranks.GuildRankIndex;
    }
    this.CurrentLevelData.init(info.LevelInfo);
  }

  updateChallengeData(info: pb.GuildBossChallengeInfo | null): void {
    if (!info) return;
    this.ChallengeRoleID = info.RoleID;
    this.ChallengeType = info.ChallengeType;
    this.ChallengeCDTime = info.CDTime;
    this.RemainingAttackTimes = info.AttackTimes;
    this.RemainingHp = info.RemainBlood;
    this.TotalHp = info.TotalBlood;
    this.BossUnitID = info.BossUnitID;
  }

  updateBattleData(info: pb.GuildBossFightInfo | null): void {
    // The fight keeps a reference to the level, not a copy, so it sees later updates of
    // CurrentLevelData.
    if (info) this.CurrentBattleData.init(info, this.CurrentLevelData);
  }

  getRankRspInfo(type: pb.USER_RANK_TYPE): GuildBossRankRspInfo {
    // The same type gives the same object again, so its readers share what the last reply put in.
    return entryOf(this.boards, type, () => new GuildBossRankRspInfo());
  }
}
