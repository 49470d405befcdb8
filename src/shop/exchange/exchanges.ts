import { RewardManager } from '#items/rewards/RewardManager';
import { AdManager } from '#platform/ads/RewardedVideos';
import type { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { ShopExchangeData } from './ShopExchangeData';

// Shared by the daily store and the exchange stores.

/** Counts a purchase. `left` is the number left before the request: a fetch may have lowered it meanwhile. */
export function bookExchange(
  goods: ShopExchangeData,
  left: number,
  count: number,
  reply: pb.StoreExchangeRsp | pb.UniversalStoreExchangeRsp,
): void {
  goods.leftBuyNum = left;
  goods.reduceLeftBuyNum(count);
  AdManager.Instance.updateAdInfo(reply.AdInfo);
  RewardManager.Instance.onProcessRewards(reply.Rewards);
}

/** Lights the red dot if free goods are available. Only the first free goods in stock count. */
export function showFreeGoodsDot(redDot: number, goods: readonly ShopExchangeData[], countsAdverts = true): void {
  const free = goods.find(one => one.BuyAble && one.IsFree);
  const isLit = free && (!free.isFreeByAd || (countsAdverts && AdManager.Instance.getAdInstance(free.adSceneType)?.canWatchAd()));
  if (isLit) RedDotModule.Instance.setRedDotCount(redDot, 1);
  else RedDotModule.Instance.cleanRedDot(redDot);
}
