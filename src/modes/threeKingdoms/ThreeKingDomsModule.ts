import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { provide } from '#framework/services';
import type { ModeBattle } from '#platform/analytics/dungeonReport';
import { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    ThreeKingDomsModule: ThreeKingDomsModule;
  }
}

class ThreeKingDomsData extends BaseActivityData {
  getCurrentBattleData(): ModeBattle | undefined {
    return undefined;
  }
  getCurrentPowerValue(): number {
    return 0;
  }
}

/** Stand-in until the three kingdoms are at war: there is nothing to open. */
export class ThreeKingDomsModule extends BaseActivityModule<ThreeKingDomsModule>() {
  private readonly data = new ThreeKingDomsData();

  override get Data(): ThreeKingDomsData {
    return this.data;
  }
  openView(_page?: pb.ACTIVITY_TYPE): void {}
}
provide('ThreeKingDomsModule', () => ThreeKingDomsModule.Instance);
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_THREE_KINGDOMS, ThreeKingDomsModule);
