import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    GuildBossModule: GuildBossModule;
  }
}

/** Stand-in until guilds fight a boss: there is none to challenge. */
export class GuildBossModule extends BaseModule<GuildBossModule>() {
  readonly Data: {
    readonly IsClose?: boolean;
    readonly CurrentBattleData?: { CurrentLevelData?: { DifficultID: number; StageID: number }; MapToken: string };
  } = {};

  async initGuildBossData(): Promise<boolean> {
    return false;
  }
}
provide('GuildBossModule', () => GuildBossModule.Instance);
