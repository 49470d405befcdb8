import { provide } from '#framework/services';
import type { RichReport } from '#modes/arena/reports/CommonRichReportData';
import { BaseModule } from '#net/BaseModule';
import type { ModeBattle } from '#platform/analytics/dungeonReport';
import type { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    DragonNestModule: DragonNestModule;
  }
}

/** Stand-in until there is a dragon's nest: its season has not begun. */
export class DragonNestModule extends BaseModule<DragonNestModule>() {
  /** The server's day from which it is open. */
  readonly OpenDay: number = 1;
  readonly Data = { getCurrentBattleData: (): ModeBattle | undefined => undefined, getCurrentPower: () => 0, getSeasonID: () => 0 };

  async dragonNestIsStart(): Promise<boolean> {
    return false;
  }
  async getDragonNestReportData(
    _roleID: string,
  ): Promise<
    | Record<'CurReportInfo' | 'PreReportInfo', (RichReport & { LevelType: pb.DRAGON_NEST_LEVEL_TYPE; LevelIndex: number }) | null>
    | undefined
  > {
    return undefined;
  }
}
provide('DragonNestModule', () => DragonNestModule.Instance);
