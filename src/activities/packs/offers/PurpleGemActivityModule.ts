import { MultiPackModule } from '#activities/common/MultiPackModule';
import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { taggedRows } from './packRows';

const activityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_PURPLE_DIAMOND_PACK;

/** Purple gems stand in for money everywhere, so they can't buy themselves. */
export class PurpleGemActivityModule extends MultiPackModule<PurpleGemActivityModule>({
  sale: { activityType, reports: 'before', cashOnly: true },
  rowsOf: taggedRows('PurpleDiamondPack'),
  zeroIsUnlimited: true,
}) {
  /** Does nothing at the start: the packs are fetched when their page asks. */
  override async getActivityDetail(): Promise<void> {}
  /** Does nothing, since the counts come with the server's next answer. */
  override onDeliveryComplete(): void {}

  onTaken(): void {
    EventManager.Instance.emit(EventEnum.HOT_SALE_PAY_COMPLETE_REFRESH);
  }
}
enterActivityModule(activityType, PurpleGemActivityModule);
