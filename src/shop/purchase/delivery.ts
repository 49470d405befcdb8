import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { findService } from '#framework/services';
import { isLate } from '#net/lateAnswers';
import type { pb } from '#protocol/pb';

/** The server's reply with purchased goods, for any kind of payment. */
export type Delivery = pb.DeliverPurchaseOrderRsp | pb.VoucherPurchaseRsp;

/** How a purchase ended: goods delivered (paid with gems or vouchers), order handed to a store, cancelled by the player, or refused. */
export type PayOutcome = 'delivered' | 'ordered' | 'dismissed' | 'failed';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.DELIVERY_COMPLETE]: [delivery: Delivery];
  }
}

const logger = new Logger('PayModule');

/**
 * Notifies the seller, and then all listeners, that goods were delivered. Each error is caught, so that it can't stop the others or the
 * rewards.
 */
export function announceDelivery(delivery: Delivery, tellSeller?: () => void): void {
  for (const tell of [tellSeller, () => EventManager.Instance.emit(EventEnum.DELIVERY_COMPLETE, delivery)])
    try {
      tell?.();
    } catch (error) {
      logger.error('a listener to the delivery failed:', error);
    }
  // A late delivery may be newer than what the open pages show, so they ask again.
  if (isLate(delivery)) void findService('GameUIManager')?.askAgain();
}
