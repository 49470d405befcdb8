import type { ConfigRow } from '#framework/config/ConfigModule';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { isOverseas } from '#settings/runtime';
import { PayConst } from './PayConst';
import { ProductPrices } from './ProductPrices';
import { PurchaseConfigManager } from './PurchaseConfigManager';

type PurchaseRow = ConfigRow<'PurchaseList'>;

const purpleGemsPerYuan = 10;

/** Goods that cost money, with all that an order needs. */
export class ShopPayData {
  /** Position in the gem store, from 1. */
  Index = 0;
  PropID = 0;
  PropNum = 0;
  /** 1 if the first purchase still gives a bonus, otherwise 0. */
  ExtMultiple = 0;
  /** The bonus item of the first purchase. */
  ExtPropID = 0;
  ExtPropNum = 0;
  /** The price in cents. */
  NowPrice = 0;
  PuchaseID = 0;
  ProductID = '';
  PayChannel: pb.PAY_CHANNEL = pb.PAY_CHANNEL.PAY_CHANNEL_INIT;
  CdnImgUrl = '';
  PropName = '';
  /** Goods for money are never sold out. */
  readonly BuyAble = true;

  /** Looks up goods by their purchase id. Returns null if the table doesn't list them. */
  static of(purchaseID: number): ShopPayData | null {
    const row = PurchaseConfigManager.Instance.getPurchaseConfig(purchaseID);
    return row ? new ShopPayData().initWithPurchaseConfig(row) : null;
  }

  initWithPurchaseConfig(row: PurchaseRow): this {
    this.PuchaseID = row.PurchaseID;
    this.NowPrice = row.PriceInCent;
    this.ProductID = row.ProductID;
    this.PayChannel = row.PurchaseChannel;
    this.PropName = Formatter.formatText(languageRawGet(`purchase_goods_name_${row.LanguageKey}`) ?? '', ...row.LanguageParams);
    this.CdnImgUrl = PayConst.PRODUCT_CDN_IMAGE_URL;
    return this;
  }
  initWithGemStoreConfig(index: number, { Loot, ExtraLoot }: ConfigRow<'GemStore'>, firstPurchase: number, row: PurchaseRow): this {
    this.Index = index;
    this.ExtMultiple = firstPurchase;
    this.PropID = Loot.at(0)?.PropID ?? 0;
    this.PropNum = Loot.at(0)?.Value ?? 0;
    this.ExtPropID = ExtraLoot.at(0)?.PropID ?? 0;
    this.ExtPropNum = ExtraLoot.at(0)?.Value ?? 0;
    return this.initWithPurchaseConfig(row);
  }

  /** The price in yuan; in overseas builds, in cents. */
  get ShowPrice(): number {
    return isOverseas() ? ProductPrices.Instance.getPrice(this.PuchaseID) : this.NowPrice / 100;
  }
  get ShowPriceLabel(): string {
    return this.labelOf(this.NowPrice / 100);
  }
  /** The label of the price divided by `divisor`. Overseas, the full price. */
  getShowDiscountPriceLabel(divisor = 1): string {
    return this.labelOf(Math.floor(this.NowPrice / divisor / 100));
  }
  get PurpleGem(): number {
    return isOverseas() ? purpleGemsPerYuan * this.ShowPrice : (purpleGemsPerYuan * this.NowPrice) / 100;
  }
  get IsFree(): boolean {
    return this.NowPrice === 0;
  }

  private labelOf(yuan: number): string {
    return isOverseas() ? ProductPrices.Instance.getPriceLabel(this.PuchaseID) : `${yuan} ${languages.shop_price_unit}`;
  }
}
