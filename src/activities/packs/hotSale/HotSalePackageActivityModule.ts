/*
 * Registers a module for the hot sale activity type that holds plain `BaseActivityData` and adds
 * no requests, events or red dots; its remaining behaviour comes from `BaseActivityModule`.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { pb } from '#protocol/pb';

/** Stand-in until there are hot sales. */
export class HotSalePackageActivityModule extends BaseActivityModule<HotSalePackageActivityModule>() {
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HOT_SALE, HotSalePackageActivityModule);
