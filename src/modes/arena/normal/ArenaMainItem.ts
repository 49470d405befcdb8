/*
 * Shows one opponent in the normal arena's list and starts the attack on him. Binding fills the
 * row and offers either the free or the paid button; a price update follows whenever the count of
 * an item changes. A press is checked here and then handed to the list's parent view, which
 * carries out the attack.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { PropModule } from '#items/props/PropModule';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import { ArenaModule } from '../ArenaModule';
import { showRivalPower } from '../changes';
import type { ArenaTargetData } from '../data/records';
import type { NormalArenaMainView } from './NormalArenaMainView';

/** An opponent on offer, with the price of an attack. */
export class ArenaMainItem extends BaseComponent implements ListRow<ArenaTargetData> {
  headIcon!: Part<CommonHeadIcon>;
  nameText!: Part<Label>;
  scoreText!: Part<Label>;
  powerText!: Part<Label>;
  freeAttackBtn!: Part<BaseButton>;
  attackBtn!: Part<BaseButton>;
  costItem!: Part<CommonCostItem>;
  list?: ListView<ArenaTargetData>;
  private currentArenaTargetData: ArenaTargetData | undefined;

  override onLoad(): void {
    this.freeAttackBtn.addClick(() => this.attack(true));
    this.attackBtn.addClick(() => this.attack(false));
    // Coupons can be bought while the page is open.
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, this.showPrice);
  }

  onBindItem(_index: number, target: ArenaTargetData): void {
    const isFree = ArenaModule.Instance.Data.freeAttackTimes > 0;
    // Kept for the buttons, whose handlers are set once in `onLoad` and must act on the opponent
    // bound last.
    this.currentArenaTargetData = target;
    this.nameText.string = target.userData.Name;
    this.headIcon.showWithUserData(target.userData);
    this.scoreText.string = String(target.rankPoint);
    // Without an own ranking entry the rival's power is compared with 0.
    showRivalPower(this.powerText, target.power, ArenaModule.Instance.Data.selfArenaRankData?.power ?? 0);
    this.freeAttackBtn.node.active = isFree;
    this.attackBtn.node.active = !isFree;
    this.showPrice();
  }

  private showPrice(): void {
    // The price is worked out from the items the player owns, so it must be refreshed before
    // `isEnough` can be relied on.
    const cost = ArenaModule.Instance.Data.getAttackCost(id => PropModule.Instance.getConsumePropCount(id));
    this.costItem.init(cost, false);
  }

  private attack(isFree: boolean): void {
    const target = this.currentArenaTargetData;
    // A free attack skips the price check, and so does any attack while `unansweredRun` is set.
    // The resting time blocks all of them and is checked first.
    if (!target || ArenaModule.Instance.Data.isResetIng() || !(isFree || ArenaModule.Instance.unansweredRun || this.costItem.isEnough()))
      return;
    this.list?.getParentView<NormalArenaMainView>().onAttackTarget(target);
  }
}
