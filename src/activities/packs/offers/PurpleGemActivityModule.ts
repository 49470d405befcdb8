import { MultiPackModule } from '#activities/common/MultiPackModule';
import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { taggedRows } from './packRows';

const activityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_PURPLE_DIAMOND_PACK;

/** Sells purple gems. These can be used in place of money for other goods, but not for buying purple gems. */
export class PurpleGemActivityModule extends MultiPackModule<PurpleGemActivityModule>({
  sale: { activityType, reports: 'before', cashOnly: true },
  rowsOf: taggedRows('PurpleDiamondPack'),
  zeroIsUnlimited: true,
}) {
  /** Does nothing: the packs are fetched when their page opens. */
  override async getActivityDetail(): Promise<void> {}
  /** Does nothing: the counts are updated by the next fetch. */
  override onDeliveryComplete(): void {}

  onTaken(): void {
    EventManager.Instance.emit(EventEnum.HOT_SALE_PAY_COMPLETE_REFRESH);
  }
}
enterActivityModule(activityType, PurpleGemActivityModule);
