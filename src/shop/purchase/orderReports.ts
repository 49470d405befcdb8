import { Logger } from '#framework/log/Logger';
import { quickAccount } from '#launch/quickSdk/QuickData';
import { postJson } from '#platform/postJson';
import { PlayerModule } from '#player/PlayerModule';
import { PayConst } from './PayConst';
import type { ShopPayData } from './ShopPayData';

export const BuyStatus = { Created: 0, Paid: 1 } as const;
export type BuyStatus = (typeof BuyStatus)[keyof typeof BuyStatus];

/** The fields of an order that are reported. They are copied, since the seller may change its goods before the second report. */
export interface ReportedOrder {
  readonly orderNo: string;
  readonly PuchaseID: number;
  readonly PropName: string;
  /** The price in yuan. */
  readonly NowPrice: number;
  readonly PropNum: number;
  readonly platform: string;
}

const logger = new Logger('PayModule');

const orderOf = (orderNo: string, { PuchaseID, PropName, NowPrice }: ShopPayData) => ({
  orderNo,
  PuchaseID,
  PropName,
  NowPrice: NowPrice / 100,
});

export const cashOrder = (orderID: string, goods: ShopPayData): ReportedOrder => ({
  ...orderOf(orderID, goods),
  PropNum: Math.max(1, goods.PropNum),
  platform: '平台充值',
});
export const purpleGemOrder = (goods: ShopPayData): ReportedOrder => ({
  ...orderOf(`ZZZF${Date.now()}`, goods),
  PropNum: goods.PropNum,
  platform: '游戏紫钻',
});

/** Reports an order to the publisher's service. Purchases don't wait for it. Never log the request, since it contains the service's key. */
export function reportGameOrder(order: ReportedOrder, status: BuyStatus): Promise<unknown> {
  const account = quickAccount.current;
  const player = PlayerModule.Instance.Data;
  if (!account || !player) return Promise.resolve(null);
  const body = {
    role_uid: account.uid,
    role_id: player.RoleID,
    order_no: order.orderNo,
    product_id: String(order.PuchaseID),
    product_name: order.PropName,
    product_price: order.NowPrice,
    quantity: order.PropNum,
    server_name: player.ServerName,
    buy_status: status,
    third_order_no: order.orderNo,
    pay_platform: order.platform,
    server_id: player.ServerID,
    api_key: PayConst.GAME_ORDER_API_KEY,
  };
  const path = status === BuyStatus.Paid ? PayConst.GAME_ORDER_purchaseSuccess_PATH : PayConst.GAME_ORDER_REPORT_PATH;
  return new Promise(resolve => {
    postJson(PayConst.GAME_ORDER_API_HOST + path, body, (_status, answer) => {
      const isAccepted = typeof answer === 'object' && answer !== null && 'code' in answer && answer.code === 1;
      logger.info(isAccepted ? 'order reported' : 'order report failed', order.orderNo, status);
      resolve(answer ?? null);
    });
  });
}
