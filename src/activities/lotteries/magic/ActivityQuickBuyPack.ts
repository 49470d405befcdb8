/*
 * Finds the pack in the pack activity's module, works out how many purchases are left, and then
 * chooses between a confirm dialog and the check in `PropModule`. Pack data is requested only
 * while the pack activity is live; otherwise the pack counts as missing.
 */
import { ActivityMagicLotteryPackModule } from '#activities/collection/members/packModules';
import { isLive } from '#activities/core/entrances';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export const ActivityQuickBuyPack = {
  /** Offers a pack to a player who can't pay for a draw. If the pack isn't available, shows other ways to get the item. */
  async quickBuy({ costItem, packIndex }: { costItem: BasePropData; packIndex: number }): Promise<void> {
    const packs = ActivityMagicLotteryPackModule.Instance;
    const pack = isLive(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_MAGIC_LOTTERY_PACK) ? await packs.getPackItemData(packIndex) : undefined;
    const price = pack?.getCost();
    const propData = pack?.propDatas[0];
    // With 5 available and 2 already bought, 3 are left. A missing or sold-out pack leads to the
    // last branch.
    const leftBuyNum = pack ? pack.availableNum - pack.paymentTimes : 0;
    if (price && !propData) tell('---购买的道具不能为空');
    else if (pack && price && propData && leftBuyNum > 0) {
      const offer = { propData, consumePropID: price.PropID, nowPrice: price.Value, limitNum: pack.availableNum, leftBuyNum };
      // The purchase is sent only from the dialog's callback, with the count it passes.
      await GameViewCtrl.Instance.showBlackMarketBuyConfirmView(offer, count => void packs.getPackFreeReward(packIndex, count));
    } else PropModule.Instance.isEnough(costItem.getPropID(), costItem.getPropCount());
  },
};
