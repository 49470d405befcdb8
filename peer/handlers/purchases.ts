import { goods } from '#content/items/items';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { CENTS_PER_PURPLE_GEM, createOrder, deliverOrder, giveVipExp, markPaid, Payments, priceOf, saleOf } from '../rules/purchases';
import { servers } from '../servers';
import { rows } from '../tables';

const { PROP_ID, TASK_TYPE, ERR_CODE } = pb;
const acceptedReply = { code: 1, data: null, msg: '' };

const gemPurchases = (player: Player, PurchaseID: number) => player.counter(`gem store ${PurchaseID}`);

/**
 * Returns a purchase's price in purple gems or vouchers. A real server uses one of them, depending on its region. The peer takes purple
 * gems if the player has enough.
 */
function priceInItems(player: Player, cents: number) {
  const gems = { PropID: PROP_ID.PROP_ID_PURPLE_DIAMOND, Value: Math.ceil(cents / CENTS_PER_PURPLE_GEM) };
  return player.count(gems.PropID) >= gems.Value ? gems : { PropID: goods.voucher.id, Value: cents };
}

export function paymentInfoOf(player: Player) {
  const { orders, total, paid, isClosed } = player.part(Payments);
  const DeliverOrderIDs = [...orders].filter(([, { state }]) => state === 'paid').map(([id]) => id);
  const recent = paid.filter(({ time }) => time > player.now - 30 * 86_400).map(({ cents }) => cents);
  return {
    TotalPaymentAmount: total,
    TotalPaymentTimes: paid.length,
    MaxPaymentAmount: Math.max(0, ...paid.map(({ cents }) => cents)),
    LastPaymentTimeStamp: paid.at(-1)?.time,
    LastMonthPaymentAmount: recent.reduce((sum, cents) => sum + cents, 0),
    LastMonthMaxPaymentAmount: Math.max(0, ...recent),
    LastMonthPaymentTimes: recent.length,
    DeliverOrderIDs,
    IsPayClose: isClosed,
  };
}

export default (handlers: Handlers): void => {
  handlers.onLogin((info, player) => {
    info.RichUserInfo = { ...info.RichUserInfo, UserPaymentInfo: paymentInfoOf(player) };
  });

  handlers.on(pb.CreatePurchaseOrderReq, ({ PurchaseID }, { player }) => ({ OrderID: createOrder(player, PurchaseID) }));
  handlers.on(pb.DeliverPurchaseOrderReq, ({ OrderID }, { player }) => deliverOrder(player, OrderID));
  handlers.on(pb.VoucherPurchaseReq, ({ PurchaseID }, { player }) => {
    const { isClosed, total } = player.part(Payments);
    ensure(!isClosed, ERR_CODE.ERR_CODE_FEATURE_LOCKED);
    const deliver = saleOf(player, PurchaseID);
    const price = player.pay(priceInItems(player, priceOf(PurchaseID)));
    const { Reward, ContentTypes } = deliver();
    return { PurchaseID, PayAmount: total, ContentTypes, Reward: [price, ...(Reward ?? []), giveVipExp(player, PurchaseID)] };
  });

  handlers.onJson('/api/game/order/report', () => acceptedReply);
  handlers.onJson('/api/game/order/purchaseSuccess', () => acceptedReply);
  // The client's simulated store sends this request. A real store would notify the game server itself.
  handlers.onJson('/till/paid', ({ cpOrderNo }, peer) => {
    const [roleID] = String(cpOrderNo).split('-');
    const server = servers.find(({ id }) => roleID.slice(0, -6) === String(id));
    const player = server && peer.server(server.id).players.find(one => one.roleID === roleID);
    ensure(player);
    markPaid(player, String(cpOrderNo));
    return acceptedReply;
  });

  handlers.on(pb.GetPurchaseStoreInfoReq, (_, { player }) => {
    const ids = rows('GemStore').map(({ PurchaseID }) => PurchaseID);
    return { GemStoreInfos: { FirstPurchaseID: ids.filter(id => gemPurchases(player, id).value > 0) } };
  });
  handlers.sell((player, id) => {
    const gems = rows('GemStore').find(({ PurchaseID }) => PurchaseID === id);
    if (!gems) return undefined;
    return () => {
      const isFirst = gemPurchases(player, id).value++ === 0;
      player.did(TASK_TYPE.TASK_TYPE_OWN_GEM_COUNT_IN_GEM_STORE, { amount: gems.Loot[0].Value });
      return { Reward: [player.give(isFirst ? [...gems.Loot, ...gems.ExtraLoot] : gems.Loot)] };
    };
  });
};
