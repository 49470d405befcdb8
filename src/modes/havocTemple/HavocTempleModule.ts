import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { provide } from '#framework/services';
import type { ModeBattle } from '#platform/analytics/dungeonReport';
import { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    HavocTempleModule: HavocTempleModule;
  }
}

class HavocTempleData extends BaseActivityData {
  getCurrentBattleData(): ModeBattle | undefined {
    return undefined;
  }
  getCurrentPowerValue(): number {
    return 0;
  }
}

/** Stand-in until the temple can be entered: there is nothing to open. */
export class HavocTempleModule extends BaseActivityModule<HavocTempleModule>() {
  private readonly data = new HavocTempleData();

  override get Data(): HavocTempleData {
    return this.data;
  }
  openHavoc(_page?: pb.ACTIVITY_TYPE): void {}
}
provide('HavocTempleModule', () => HavocTempleModule.Instance);
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HAVOC_TEMPLE, HavocTempleModule);
