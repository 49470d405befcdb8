import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import type { pb } from '#protocol/pb';
import type { HeroData } from './HeroData';
import { TeamData } from './TeamData';

declare module '#framework/services' {
  interface Services {
    TeamModule: TeamModule;
  }
}

/** Stand-in until there are heroes: the team's level and power. */
export class TeamModule extends BaseModule<TeamModule>() {
  readonly Data = new TeamData();

  constructor() {
    super();
    // The login is the first change.
    this.Data.addPropertyListener(this.Data.TeamLevel, level => AnalyticsService.Instance.onTeamLevelReport(String(level)));
  }

  onLoginSuccess({ TeamInfo }: pb.UserGameInfo): void {
    if (TeamInfo) this.Data.init(TeamInfo);
  }
  /** Whether the hero is new to the player. */
  addRewardHero(_unitID: number): boolean {
    return false;
  }
  getCurTeamHeroAry(): readonly HeroData[] {
    return this.Data.StartingHeroAry;
  }
  getHeroDataById(unitID: number): HeroData | undefined {
    return this.Data.StartingHeroMap.get(unitID);
  }
  reportTeamDefeat(): void {}
  syncTeamLevel(level: number): void {
    this.Data.syncTeamLevel(level);
  }
}
provide('TeamModule', () => TeamModule.Instance);
