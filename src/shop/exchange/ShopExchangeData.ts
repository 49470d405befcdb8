import type { ConfigRow } from '#framework/config/ConfigModule';
import type { BasePropData } from '#items/records/BasePropData';
import { recordOf } from '#items/widget/itemEntry';
import { pb } from '#protocol/pb';

type GoodsRow = ConfigRow<'DailyStore'> | ConfigRow<'UniversalStore'>;

/** Conditions for buying goods. 0 means that there is no condition. */
export interface GoodsLock {
  readonly MainTaskID: number;
  readonly GuildLevel: number;
  readonly SrvStartDays: number;
}

/** Goods of a store that takes the game's own currencies. */
export class ShopExchangeData {
  exchangeID = 0;
  propData: BasePropData | null = null;
  /** Purchase limit in a period; 0 for no limit. */
  limitNum = 0;
  /** Purchases left in the period; meaningless without a limit. */
  leftBuyNum = 0;
  nowPrice = 0;
  /** The item with which the player pays. */
  consumePropID = 0;
  /** The price in tenths of the full price; 0 without a discount. */
  discount = 0;
  limitType: pb.EXCHANGE_STORE_LIMIT_TYPE = pb.EXCHANGE_STORE_LIMIT_TYPE.EXCHANGE_STORE_LIMIT_TYPE_DAY;
  /** From this purchase in a period on, free goods require an advert; 0 for never. */
  freeByAdNum = 0;
  adSceneType: pb.AD_SCENE = pb.AD_SCENE.AD_SCENE_NONE;
  firstType: pb.STORE_FIRST_TYPE = pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_INIT;
  secondType = 0;
  /** Unlock conditions; null if the goods aren't shown as locked. */
  lock: GoodsLock | null = null;

  initWithExchangeStoreConfig(row: GoodsRow): this {
    this.exchangeID = row.ExchangeID;
    this.propData = recordOf(row.Loot.at(0));
    this.limitNum = this.leftBuyNum = row.Limit;
    this.freeByAdNum = row.FreeByAdNum;
    this.adSceneType = row.ADScene;
    this.secondType = row.StoreSecondType;
    this.consumePropID = row.Cost.at(0)?.PropID ?? 0;
    this.nowPrice = row.Cost.at(0)?.Value ?? 0;
    this.discount = row.Discount;
    if (row.LimitType) this.limitType = row.LimitType;
    if ('IsShowLockCondition' in row && row.IsShowLockCondition) this.lock = row;
    return this;
  }
  setBuyNum(bought: number): this {
    this.leftBuyNum = Math.max(0, this.limitNum - bought);
    return this;
  }
  setFirstType(type: pb.STORE_FIRST_TYPE): this {
    this.firstType = type;
    return this;
  }
  reduceLeftBuyNum(count = 1): void {
    this.leftBuyNum -= count;
  }

  get PropID(): number {
    return this.propData?.getPropID() ?? 0;
  }
  get PropNum(): number {
    return this.propData?.getPropCount() ?? 0;
  }
  get IsFree(): boolean {
    return this.nowPrice === 0;
  }
  /** False if sold out. Doesn't check whether the player can pay. */
  get BuyAble(): boolean {
    return this.limitNum === 0 || this.leftBuyNum > 0;
  }
  get isFreeByAd(): boolean {
    return this.IsFree && this.freeByAdNum > 0 && this.freeByAdNum <= this.limitNum - this.leftBuyNum + 1;
  }
  get IsShowDiscount(): boolean {
    return this.discount > 0;
  }
}
