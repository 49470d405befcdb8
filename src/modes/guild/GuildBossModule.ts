/*
 * Registers a guild boss service without any data, whose loading method reports failure and sends
 * no request.
 */
import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import type { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    GuildBossModule: GuildBossModule;
  }
}

/** Stand-in until guilds fight a boss: there is none to challenge. */
export class GuildBossModule extends BaseModule<GuildBossModule>() {
  /**
   * The object is empty, so each field reads as undefined and readers need a default of their own.
   */
  readonly Data: {
    readonly IsClose?: boolean;
    readonly SeasonStatusType?: pb.GUILD_BOSS_STATUS_TYPE;
    readonly SeasonStatusTime?: number;
    readonly GuildRankIndex?: number;
    readonly SelfRankIndex?: number;
    readonly CurrentBattleData?: { CurrentLevelData?: { DifficultID: number; StageID: number }; MapToken: string };
  } = {};

  /**
   * Resolves to false at once, which callers have to take as "nothing loaded".
   */
  async initGuildBossData(): Promise<boolean> {
    return false;
  }
}
provide('GuildBossModule', () => GuildBossModule.Instance);
