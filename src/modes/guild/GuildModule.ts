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
  /** The server's day from which there are guilds. */
  readonly OpenDay: number = 1;
  readonly Data: {
    IsJoinedGuild: boolean;
    GuildID: string;
    GuildInfo?: { GuildLevel: number };
    getMemberInfoByID(roleID: string): { Title: pb.GUILD_MEM_TITLE } | null;
  } = { IsJoinedGuild: false, GuildID: '0', getMemberInfoByID: () => null };
  readonly FunctionUnitInfos: pb.FunctionUnitInfo[] = [];

  getFunctionAttrConfig(_type: pb.FUNCTION_UNIT_TYPE, _unitID: number): { GuildLevel: number } | undefined {
    return undefined;
  }
  getTitleIconPath(title: pb.GUILD_MEM_TITLE): string {
    return `System/Guild/Textures/guild_ic_zhiwei${title}`;
  }
  isBuildingUnlock(_unitID: number): boolean {
    return false;
  }

  isBuildingUnlockByType(_type: pb.FUNCTION_BUILDING_TYPE): boolean {
    return false;
  }
  async enterGuildMap(): Promise<void> {}
  async updateGuildInfo(): Promise<void> {}
  async getGuildInfo(): Promise<unknown> {
    return null;
  }
  async checkApplyListRedDot(): Promise<void> {}
}
provide('GuildModule', () => GuildModule.Instance);
