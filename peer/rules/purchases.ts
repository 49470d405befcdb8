import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure, Refusal, refuse } from '../refuse';
import { row } from '../tables';

const { TASK_TYPE, PROP_ID, ERR_CODE } = pb;

export type Delivered = Pick<Plain<pb.DeliverPurchaseOrderRsp>, 'Reward' | 'ContentTypes'>;
/**
 * Sells goods for money, and returns nothing for goods that aren't its own. It is asked at the order and again at the delivery, and itself
 * changes nothing: it refuses what can't be had, or returns the function that books and gives the goods.
 */
export type Seller = (player: Player, PurchaseID: number) => (() => Delivered) | undefined;

export const CENTS_PER_PURPLE_GEM = 10;

interface Order {
  PurchaseID: number;
  state: 'open' | 'paid' | 'delivered';
}

export class Payments {
  readonly orders = new Map<string, Order>();
  /** All that was delivered for money. Times are seconds. */
  readonly paid: { time: number; cents: number }[] = [];
  isClosed = false;

  get total(): number {
    return this.paid.reduce((sum, { cents }) => sum + cents, 0);
  }
}

export const priceOf = (PurchaseID: number): number => row('PurchaseList', { PurchaseID }).PriceInCent;

/** Gives the VIP experience for a purchase, however it is paid for. */
export const vipExpFor = (player: Player, PurchaseID: number) =>
  player.give({ PropID: PROP_ID.PROP_ID_VIP_EXP, Value: Math.floor((row('VIPActivityConst').PayPerExp * priceOf(PurchaseID)) / 100) });

export function saleOf(player: Player, PurchaseID: number): () => Delivered {
  for (const seller of player.server.peer.handlers.sellers) {
    const deliver = seller(player, PurchaseID);
    if (deliver) return deliver;
  }
  return refuse(ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);
}

export function createOrder(player: Player, PurchaseID: number): string {
  const { orders, isClosed } = player.part(Payments);
  ensure(!isClosed, ERR_CODE.ERR_CODE_FEATURE_LOCKED);
  saleOf(player, PurchaseID);
  const id = `${player.roleID}-${orders.size + 1}`;
  orders.set(id, { PurchaseID, state: 'open' });
  return id;
}

/** Notes that the store has taken the money for an order. */
export function markPaid(player: Player, OrderID: string): void {
  const order = player.part(Payments).orders.get(OrderID);
  ensure(order?.state === 'open');
  order.state = 'paid';
  player.push(pb.BroadcastOrderDelivery, { OrderID });
}
/** Tells of paid orders once more: the player may have been away when the store took the money. */
export function tellOfPaid(player: Player): void {
  for (const [OrderID, { state }] of player.part(Payments).orders)
    if (state === 'paid') player.push(pb.BroadcastOrderDelivery, { OrderID });
}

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
  // Any payment buys the second claim of the day's sign-in.
  const ContentTypes = [...(own ?? []), pb.PURCHASE_CONTENT_TYPE.PURCHASE_CONTENT_TYPE_DAILY_SIGN];
  player.did(TASK_TYPE.TASK_TYPE_PURCHASE_TIMES);
  for (const type of [TASK_TYPE.TASK_TYPE_PURCHASE_AMOUNT, TASK_TYPE.TASK_TYPE_PURCHASE_TOTAL_AMOUNT]) player.did(type, { amount: cents });
  return { PurchaseID, PayAmount: payments.total, ContentTypes, Reward: [...Reward, vipExpFor(player, PurchaseID)] };
}

/** The sale of a paid order. What has ended or sold out between order and payment comes as its worth in purple gems. */
function paidSaleOf(player: Player, PurchaseID: number): () => Delivered {
  try {
    return saleOf(player, PurchaseID);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    const Value = Math.ceil(priceOf(PurchaseID) / CENTS_PER_PURPLE_GEM);
    return () => ({ Reward: [player.give({ PropID: PROP_ID.PROP_ID_PURPLE_DIAMOND, Value })] });
  }
}

/** Closes or opens a player's payment, as an operator orders. The client is told. */
export function closePayment(player: Player, IsPayClose = true): void {
  player.part(Payments).isClosed = IsPayClose;
  player.push(pb.BroadcastPaySwitch, { IsPayClose });
}
