import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { findService } from '#framework/services';
import { isLate } from '#net/lateAnswers';
import type { pb } from '#protocol/pb';

/** What the server says of goods that it has just given, whichever way they were paid. */
export type Delivery = pb.DeliverPurchaseOrderRsp | pb.VoucherPurchaseRsp;

/** How far a purchase came: paid with gems or vouchers and delivered, handed to a store, given up by the player, or refused. */
export type PayOutcome = 'delivered' | 'ordered' | 'dismissed' | 'failed';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.DELIVERY_COMPLETE]: [delivery: Delivery];
  }
}

const logger = new Logger('PayModule');

/**
 * Tells of goods that were given, the seller first. The others hear of them even if he fails: no listener's failure may cost what was paid
 * for.
 */
export function announceDelivery(delivery: Delivery, tellSeller?: () => void): void {
  for (const tell of [tellSeller, () => EventManager.Instance.emit(EventEnum.DELIVERY_COMPLETE, delivery)])
    try {
      tell?.();
    } catch (error) {
      logger.error('a listener to the delivery failed:', error);
    }
  // The listeners may have read their records from the server before this late delivery.
  if (isLate(delivery)) void findService('GameUIManager')?.askAgain();
}
