import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import type { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    GuildModule: GuildModule;
  }
}

/** Stand-in until there are guilds: the player is in none. */
export class GuildModule extends BaseModule<GuildModule>() {
  readonly IsOpen: boolean = false;
  readonly Data = { IsJoinedGuild: false, GuildID: '0' };
  readonly FunctionUnitInfos: pb.FunctionUnitInfo[] = [];

  async updateGuildInfo(): Promise<void> {}
  async getGuildInfo(): Promise<unknown> {
    return null;
  }
  async checkApplyListRedDot(): Promise<void> {}
}
provide('GuildModule', () => GuildModule.Instance);
