/*
 * Two pop-ups for the treasure pass: one previews the paid rewards and starts the payment, the
 * other sells levels. Both note the schedule ID when they open, and `hasEnded` compares it before
 * a purchase, since the activity can end or be replaced while a pop-up is open. In the level
 * pop-up, the buttons for the amount lead to `choose`, which redraws rewards, cost and target
 * level from `count` and `reached`.
 */
import { BuyPreview, entriesOf } from '#activities/common/BuyPreview';
import { addLoots, type LootSums } from '#activities/common/Ladder';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { GameTime } from '#framework/clock/GameTime';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import { AdventureTreasureActivityModule, TREASURE } from './AdventureTreasureActivityModule';

/**
 * Merges the two classes into the shared `Views` interface. This affects types only and registers
 * nothing at run time.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    AdventureTreasureBuyLevelView: AdventureTreasureBuyLevelView;
    AdventureTreasurePayView: AdventureTreasurePayView;
  }
}

const PAY_PAGE_ID = 14;

/** Whether the treasure of this schedule has ended. If so, a toast says it: a purchase would count for the next one. */
function hasEnded(scheduleID: number): boolean {
  const { Data } = AdventureTreasureActivityModule.Instance;
  // Both tests are needed: once another schedule has taken over, `closeTime` belongs to that one
  // and may still lie ahead.
  const isOver = scheduleID !== Data.scheduleID || GameTime.mayHavePassed(Data.closeTime);
  if (isOver) tell(languages.activity_end);
  return isOver;
}

export class AdventureTreasurePayView extends BuyPreview {
  private scheduleID = 0;

  override onShow(): void {
    const { Data, ShopData } = AdventureTreasureActivityModule.Instance;
    const { atOnce, total } = Data.ladder;
    this.scheduleID = Data.scheduleID;
    this.preview({ atOnce, total, goods: ShopData, extras: [[pb.PROP_ID.PROP_ID_ADVENTURE_BADGE, Data.getCurrentLevelStrightCount()]] });
    AnalyticsService.Instance.onShowActivityReport(TREASURE, PAY_PAGE_ID, 0);
    AnalyticsService.Instance.onShowActivityPayReport(TREASURE);
  }
  protected pay(): void {
    if (!hasEnded(this.scheduleID)) AdventureTreasureActivityModule.Instance.payAdventure();
  }
}

/** Sells levels of the pass for gems. */
export class AdventureTreasureBuyLevelView extends BaseUIComponent {
  rewardContent!: Part<RewardStrip>;
  levelNum!: Part<Label>;
  tittleDesc!: Part<Label>;
  commonCostItem!: Part<CommonCostItem>;
  addBtn!: Part<BaseButton>;
  descBtn!: Part<BaseButton>;
  maxBtn!: Part<BaseButton>;
  buyBtn!: Part<BaseButton>;
  private readonly data = AdventureTreasureActivityModule.Instance.Data;
  private count = 1;
  /**
   * The player's level when the pop-up opened. It stays fixed until the next `onShow`, so that the
   * amount, the rewards and the target level share one base.
   */
  private reached = 0;
  private scheduleID = 0;

  override onLoad(): void {
    this.addBtn.addClick(() => this.chooseMore(this.count + 1));
    // Asks for all remaining levels: 18 at level 12 of 30.
    this.maxBtn.addClick(() => this.chooseMore(this.data.maxLevel - this.reached));
    this.descBtn.addClick(() => (this.count > 1 ? this.choose(this.count - 1) : tell(languages.common_can_buy_min)));
    this.buyBtn.addClick(this.buy, this);
  }
  override onShow(): void {
    // Must be set before `choose`, which computes the rewards and the title from it.
    this.reached = this.data.currentLevel;
    this.scheduleID = this.data.scheduleID;
    this.choose(1);
  }

  /**
   * Tests the amount chosen so far, not the new one. At level 12 of 30, a count of 17 may still
   * grow to 18; after that, 12 + 18 reaches 30 and only the toast appears.
   */
  private chooseMore(count: number): void {
    if (this.count + this.reached >= this.data.maxLevel) tell(languages.common_can_buy_max);
    else this.choose(count);
  }
  private choose(count: number): void {
    this.count = count;
    this.levelNum.string = String(count);
    this.rewardContent.show(entriesOf(this.rewards()));
    this.commonCostItem.initByPropId(this.data.constLevelUpPropId, count * this.data.constLevelUpGem, false);
    this.tittleDesc.string = Formatter.formatText(languages.adventure_treasure_buy_level, this.reached + count);
  }
  /** The rewards of the chosen levels, and those that can already be claimed. */
  private rewards(): LootSums {
    const { isPay, claimable } = this.data.ladder;
    // A new map for each call, so that adding up never changes the ladder's own `claimable`.
    const sums: LootSums = new Map();
    // Starts at 1 because the reached level isn't for sale: level 12 with a count of 3 adds up
    // levels 13, 14 and 15. Levels without a config are skipped.
    for (let step = 1; step <= this.count; step++) {
      const rung = this.data.getTreasureConfigByLevel(this.reached + step);
      if (rung) addLoots(sums, isPay ? [...rung.payLoot, ...rung.freeLoot] : rung.freeLoot);
    }
    // Amounts of the same item are merged: 50 from the levels and 20 claimable give 70.
    for (const [id, amount] of claimable) sums.set(id, (sums.get(id) ?? 0) + amount);
    return sums;
  }
  private buy(): void {
    if (!hasEnded(this.scheduleID)) {
      // Leaves the pop-up open if the gems don't suffice, so that the player can choose fewer
      // levels. After a purchase or the end of the activity it closes, without waiting for the
      // reply.
      if (!this.commonCostItem.isEnough()) return;
      void AdventureTreasureActivityModule.Instance.buyAdventureTreasureActivityLevel(this.count);
    }
    this.close();
  }
}
