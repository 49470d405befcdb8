import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';

/** Stand-in until there are hot sales. */
export class HotSalePackageActivityModule extends BaseActivityModule<HotSalePackageActivityModule>() {
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
}
