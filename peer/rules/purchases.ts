import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure, Refusal, refuse } from '../refuse';
import { row } from '../tables';

const { TASK_TYPE, PROP_ID, ERR_CODE } = pb;

export type Delivered = Pick<Plain<pb.DeliverPurchaseOrderRsp>, 'Reward' | 'ContentTypes'>;
/**
 * Looks up a sale. Returns the function that books and gives the goods, or undefined if another seller has them; refuses what can't be had.
 * Called at order and at delivery.
 */
export type Seller = (player: Player, PurchaseID: number) => (() => Delivered) | undefined;

export const CENTS_PER_PURPLE_GEM = 10;

interface Order {
  PurchaseID: number;
  state: 'open' | 'paid' | 'delivered';
}

/** A player's orders and payments. */
export class Payments {
  readonly orders = new Map<string, Order>();
  /** Delivered cash purchases. Times are Unix seconds. */
  readonly paid: { time: number; cents: number }[] = [];
  isClosed = false;

  get total(): number {
    return this.paid.reduce((sum, { cents }) => sum + cents, 0);
  }
}

export const priceOf = (PurchaseID: number): number => row('PurchaseList', { PurchaseID }).PriceInCent;

/** Gives the VIP experience for a purchase, with any kind of payment. */
export const giveVipExp = (player: Player, PurchaseID: number) =>
  player.give({ PropID: PROP_ID.PROP_ID_VIP_EXP, Value: Math.floor((row('VIPActivityConst').PayPerExp * priceOf(PurchaseID)) / 100) });

/** Asks the sellers for a purchase, and returns the function that gives its goods. */
export function saleOf(player: Player, PurchaseID: number): () => Delivered {
  for (const seller of player.server.peer.handlers.sellers) {
    const deliver = seller(player, PurchaseID);
    if (deliver) return deliver;
  }
  return refuse(ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);
}

/** Opens an order for a purchase that is for sale, and returns its id. */
export function createOrder(player: Player, PurchaseID: number): string {
  const { orders, isClosed } = player.part(Payments);
  ensure(!isClosed, ERR_CODE.ERR_CODE_FEATURE_LOCKED);
  saleOf(player, PurchaseID);
  const id = `${player.roleID}-${orders.size + 1}`;
  orders.set(id, { PurchaseID, state: 'open' });
  return id;
}

/** Marks an order as paid, and notifies the client. */
export function markPaid(player: Player, OrderID: string): void {
  const order = player.part(Payments).orders.get(OrderID);
  ensure(order?.state === 'open');
  order.state = 'paid';
  player.push(pb.BroadcastOrderDelivery, { OrderID });
}
/** Notifies the client of paid orders again, since it may have been offline when they were paid. */
export function announcePaidOrders(player: Player): void {
  for (const [OrderID, { state }] of player.part(Payments).orders)
    if (state === 'paid') player.push(pb.BroadcastOrderDelivery, { OrderID });
}

/** Gives the goods of a paid order, once. */
export function deliverOrder(player: Player, orderID: string): Plain<pb.DeliverPurchaseOrderRsp> {
  const payments = player.part(Payments);
  const order = payments.orders.get(orderID);
  ensure(order?.state !== 'delivered', ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
  ensure(order?.state === 'paid');
  const { PurchaseID } = order;
  const cents = priceOf(PurchaseID);
  order.state = 'delivered';
  payments.paid.push({ time: player.now, cents });
  const { Reward = [], ContentTypes: own } = paidSaleOf(player, PurchaseID)();
  // Any payment unlocks the second claim of today's sign-in.
  const ContentTypes = [...(own ?? []), pb.PURCHASE_CONTENT_TYPE.PURCHASE_CONTENT_TYPE_DAILY_SIGN];
  player.did(TASK_TYPE.TASK_TYPE_PURCHASE_TIMES);
  for (const type of [TASK_TYPE.TASK_TYPE_PURCHASE_AMOUNT, TASK_TYPE.TASK_TYPE_PURCHASE_TOTAL_AMOUNT]) player.did(type, { amount: cents });
  return { PurchaseID, PayAmount: payments.total, ContentTypes, Reward: [...Reward, giveVipExp(player, PurchaseID)] };
}

/** If the goods have ended or sold out by delivery, their worth in purple gems is given. */
function paidSaleOf(player: Player, PurchaseID: number): () => Delivered {
  try {
    return saleOf(player, PurchaseID);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    const Value = Math.ceil(priceOf(PurchaseID) / CENTS_PER_PURPLE_GEM);
    return () => ({ Reward: [player.give({ PropID: PROP_ID.PROP_ID_PURPLE_DIAMOND, Value })] });
  }
}

/** Disables or enables payments for a player, and notifies the client. */
export function setPaymentClosed(player: Player, IsPayClose = true): void {
  player.part(Payments).isClosed = IsPayClose;
  player.push(pb.BroadcastPaySwitch, { IsPayClose });
}
