import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    VipModule: VipModule;
  }
}

/** Stand-in until there are nobles. */
export class VipModule extends BaseActivityModule<VipModule>() {
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
  /** After every display of rewards. */
  async tryShowVipLevelUpgradeView(unchanged: () => void, _upgraded: (former: number, level: number) => void): Promise<void> {
    unchanged();
  }
}
provide('VipModule', () => VipModule.Instance);
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_VIP, VipModule);
