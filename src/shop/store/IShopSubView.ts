import type { EventEnum } from '#framework/lists/EventEnum';
import type { pb } from '#protocol/pb';

/** A page of the shop: the component on its prefab's root. */
export interface IShopSubView {
  getType(): number;
  show(type: pb.STORE_FIRST_TYPE): unknown;
  hide(): void;
  /** Called after each delivery while the page is shown. */
  reFreshListView(): unknown;
}

declare module '#framework/bus/Events' {
  interface Events {
    /** Emitted when a tab's offer has ended. With a schedule id, the activity is removed as well. */
    [EventEnum.SHOP_DISABLE_ITEM]: [type: pb.STORE_FIRST_TYPE | pb.BLACK_MARKET_FIRST_TYPE, scheduleID?: number];
  }
}
