/*
 * Sells the hot sale packs and keeps their badge, which is registered under the shop icon at
 * login. The packs are the `HotSalePack` rows that fit the activity and the player's tag. Counts
 * and purchases arrive through `onCounted` and `onTaken`, which adjust the badge; a purchase also
 * emits the event that makes the open page list its offers again.
 */
import { MultiPackModule } from '#activities/common/MultiPackModule';
import type { Offer } from '#activities/common/Offer';
import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { taggedRows } from './packRows';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.HOT_SALE_PAY_COMPLETE_REFRESH]: [];
  }
}

const activityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HOT_SALE;
/** The badge. Only the server lights it. */
const dot = RedDotEnum.RED_DOT_TYPE_ACTIVITY_HOT_SALE;

export class HotSalePackageActivityModule extends MultiPackModule<HotSalePackageActivityModule>({
  sale: { activityType, reports: 'before' },
  rowsOf: taggedRows('HotSalePack'),
  zeroIsUnlimited: true,
}) {
  override get dots(): readonly number[] {
    return [dot];
  }
  /** Called twice at each login: once for the general list of modules, and once for the activities. */
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_SHOP_ICON, dot);
  }
  /** Does nothing: the packs are fetched when their page opens. */
  override async getActivityDetail(): Promise<void> {}

  override readAnew(): unknown {
    return this.fetchPacks();
  }

  /**
   * Clears the badge only for a repeated count without free offers left. With `isNew`, or while a
   * free offer remains, the badge stays as it is.
   */
  override onCounted(isNew: boolean): void {
    if (!isNew && !this.offers.freeLeft) RedDotModule.Instance.cleanRedDot(dot);
  }
  onTaken(offer: Offer): void {
    EventManager.Instance.emit(EventEnum.HOT_SALE_PAY_COMPLETE_REFRESH);
    // A paid pack doesn't touch the badge. After a free one, the badge takes the number of free
    // offers left.
    if (offer.getIsFree()) RedDotModule.Instance.setRedDotCount(dot, this.offers.freeLeft);
  }
}
enterActivityModule(activityType, HotSalePackageActivityModule);
