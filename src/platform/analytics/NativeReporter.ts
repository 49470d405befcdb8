/*
 * Turns game milestones into small behaviour records and hands them to `CorvelSDK`. Boss kills,
 * the cancelled first payment and the plain milestones all pass through `reportActivityBehavior`,
 * the one place here that touches the SDK. Nothing records what was already sent, so a repeated
 * call sends a repeated report.
 */
import { Singleton } from '#framework/base/Singleton';
import { CorvelSDK } from '../hosts/CorvelSDK';

interface Behaviour {
  activity_id: string;
  progress?: string;
  activity_rank?: string;
}
/** Bosses that are reported, by unit id, with their numbers in the publisher's campaigns. */
const BOSSES: Readonly<Record<number, string>> = { 8002301: '1', 8004301: '3', 8003301: '4', 8003303: '6', 8002303: '7', 8004303: '9' };

/** Reports the player's milestones to the publisher's campaigns, through the SDK. */
export class NativeReporter extends Singleton<NativeReporter>() {
  /**
   * Unit ids that aren't in `BOSSES` are ignored. For example, 8003301 sends `Boss` with progress
   * `4`, and 8003302 sends nothing.
   */
  killBoss(unitId: number): void {
    const progress = BOSSES[unitId];
    if (progress) this.reportActivityBehavior({ activity_id: 'Boss', progress });
  }
  cancelFirstPay(): void {
    this.reportActivityBehavior({ activity_id: 'FirstCharge', activity_rank: '0' });
  }

  /**
   * These fields hold arrow functions from `milestone`, so they keep their instance when passed on
   * as bare callbacks. The string is what the SDK receives and may differ from the field's name,
   * as in `purchaseGrowthFund` and `PurchaseGrowthPass`.
   */
  readonly purchaseAdventureTreasure = this.milestone('PurchaseAdventurePass');
  readonly purchaseGrowthFund = this.milestone('PurchaseGrowthPass');
  readonly purchaseHeroSupplies = this.milestone('PurchaseHeroSupplyPass');
  readonly purchaseAnyMonthlyCard = this.milestone('PurchaseMonthlyCard');
  readonly renewMonthlyCard = this.milestone('RenewMonthlyCard');
  readonly purchaseAnyDailySelectionPack = this.milestone('PurchaseDailyGift');
  readonly purchaseAnyStarterPack = this.milestone('PurchaseNewPlayerGift');
  readonly purchaseAnySpecialOfferPack = this.milestone('PurchaseDiscountGift');
  readonly purchaseAnyGreenDiamondPack = this.milestone('PurchaseDiamondDeals');
  readonly purchaseAnyLevelTriggerPack = this.milestone('PurchaseLevelGift');
  readonly claimDailySignInReward = this.milestone('ClaimDailyReward');
  readonly claimPaidSignInReward = this.milestone('ClaimVipDailyReward');

  reportActivityBehavior(record: Behaviour): void {
    CorvelSDK.reportActivityBehavior(record);
  }
  private milestone(activity_id: string): () => void {
    return () => this.reportActivityBehavior({ activity_id });
  }
}
