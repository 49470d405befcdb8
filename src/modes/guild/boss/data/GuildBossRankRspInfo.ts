import { GuildModule } from '#modes/guild/GuildModule';
import type { pb } from '#protocol/pb';
import { PooledList } from './PooledList';

/** A guild on the board. */
export class GuildRankItemInfoData {
  /** 0 or less if the guild isn't ranked. */
  Rank = -1;
  GuildName = '';
  GuildID = '';
  RankScore = 0;
  /** The guild's level and the boss's remaining health there, like "3-2  45%". */
  RankValue = '';

  init(info: pb.GuildRankItemInfo | null): void {
    if (!info) return;
    const { BriefGuildInfo: guild, GuildBossRankParam: reached } = info;
    const { DifficultyID = 0, StageID = 0 } = reached?.DifficultInfo ?? {};
    this.Rank = info.Rank;
    this.GuildName = guild?.GuildName ?? '';
    this.GuildID = guild?.GuildID ?? '';
    this.RankScore = info.RankScore;
    this.RankValue = reached ? `${DifficultyID}-${StageID}  ${reached.RemainBloodPercent}%` : '';
  }

  get IsSelfGuild(): boolean {
    return this.GuildID === GuildModule.Instance.Data.GuildID;
  }
}

/** The board of the guilds, in the server's order. */
export class GuildBossRankRspInfo {
  readonly SelfRank = new GuildRankItemInfoData();
  private readonly entries = new PooledList<pb.GuildRankItemInfo, GuildRankItemInfoData>(GuildRankItemInfoData);

  initWithRsp(reply: pb.GetGuildRankListRsp): this {
    this.SelfRank.init(reply.SelfGildRankIItemInfo);
    this.entries.refill(reply.GuildRankItemInfos);
    return this;
  }

  getRankList(): readonly GuildRankItemInfoData[] {
    return this.entries.records;
  }
}
