import type { EventEnum } from '#framework/lists/EventEnum';
import type { pb } from '#protocol/pb';

/** The component on the root of a page of the shop. */
export interface IShopSubView {
  getType(): number;
  show(type: pb.STORE_FIRST_TYPE): unknown;
  hide(): void;
  /** Called after every delivery while the page is shown. */
  reFreshListView(): unknown;
}

declare module '#framework/bus/Events' {
  interface Events {
    /** The offer of a tab has ended; with a schedule id its activity is taken off too. */
    [EventEnum.SHOP_DISABLE_ITEM]: [type: pb.STORE_FIRST_TYPE | pb.BLACK_MARKET_FIRST_TYPE, scheduleID?: number];
  }
}
