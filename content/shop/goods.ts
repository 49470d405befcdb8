import type { Row } from '#content/table';
import { pb } from '#protocol/pb';

export const amount = (PropID: number, Value: number) => ({ PropID, Value });

/** A row of `PurchaseList`. Its name is the text "purchase_goods_name_" and `key`, filled with `params`. */
export const purchase = (PurchaseID: number, yuan: number, key: string, ...params: (string | number)[]): Row<'PurchaseList'> => ({
  PurchaseID,
  PriceInCent: Math.round(yuan * 100),
  ProductID: `goods_${PurchaseID}`,
  PurchaseChannel: pb.PAY_CHANNEL.PAY_CHANNEL_QUICK,
  LanguageKey: key,
  LanguageParams: params.map(String),
});

export const gemPacks = [6, 30, 68, 128, 328, 648].map((yuan, i) => ({ id: 1001 + i, yuan, gems: yuan * 10 }));
