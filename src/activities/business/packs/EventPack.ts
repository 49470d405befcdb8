/*
 * Adds to an offer what event packs need: the daily renewal and the texts for title and purchase
 * limit. The row comes from the table, while the renewal time is filled in by the module's fetch
 * and stays 0 until then.
 */
import { Offer, type OfferRow } from '#activities/common/Offer';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';

const { PACK_PAY_TYPE: Pay } = pb;

export interface EventPackRow extends OfferRow {
  readonly ActivityID: number;
  readonly RefreshType?: pb.REFRESH_TYPE;
}

/** A pack of a festival or an event mode. */
export class EventPack extends Offer {
  declare readonly row: EventPackRow;
  nextRefreshTime = 0;

  get isDaily(): boolean {
    return this.row.RefreshType === pb.REFRESH_TYPE.REFRESH_TYPE_DAILY;
  }
  override getTitleLabel(): string {
    if (this.getIsFree()) return languages.activity_common_free_name;
    if (this.packPayType === Pay.PACK_PAY_TYPE_AD) return languages.activity_common_ad_name;
    if (this.packPayType === Pay.PACK_PAY_TYPE_COST) return this.getCost() ? languages.activity_common_gem_name : '';
    return this.payData?.PropName ?? '';
  }
  override getLimitBuyLabel(): string {
    if (!this.isDaily || this.getSellOut()) return super.getLimitBuyLabel();
    // A daily pack with a limit of 5, bought twice, shows 3 and 5.
    return Formatter.formatText(languages.shop_daily_limit_desc, this.availableNum - this.paymentTimes, this.availableNum);
  }
}
