import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';

/** Identifies a level of the boss, and names it. */
export class GuildBossDifficultInfoData {
  DifficultyID = 0;
  StageID = 0;

  constructor(info?: pb.GuildBossDifficultInfo | null) {
    this.init(info);
  }

  init(info: pb.GuildBossDifficultInfo | null | undefined): void {
    this.DifficultyID = info?.DifficultyID ?? 0;
    this.StageID = info?.StageID ?? 0;
  }

  get content(): string {
    return Formatter.formatText(languages.guild_boss_difficulty_desc, this.DifficultyID, this.StageID);
  }
}

/** The levels at which a guild has fought, in the server's order. */
export class GuildBossGuildRankDifficultListRspData {
  levels: GuildBossDifficultInfoData[] = [];

  initWithRsp(reply: pb.GetGuildBossGuildRankDifficultListRsp): this {
    this.levels = reply.DifficultInfos.map(info => new GuildBossDifficultInfoData(info));
    return this;
  }
}
