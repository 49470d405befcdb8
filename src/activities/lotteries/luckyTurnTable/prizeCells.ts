/*
 * Displays the wheel's prizes and plays their effects. A normal prize is split between a cell with
 * the item and a counter with the stock, and the ring component updates both by position. A big
 * prize has a single cell, which a refresh hides if there is no stock. The updates after a spin
 * read the module's data, which by then holds the new stock, rather than counting down here.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { PropItemView } from '#items/widget/PropItemView';
import type { pb } from '#protocol/pb';
import { GridViewCell } from '#ui/widgets/lists/GridViewCell';
import { flash, sound, spawnEffect } from '../common/effects';
import { firstOf } from '../common/loots';
import { ActivityLuckyTurnTableModule } from './ActivityLuckyTurnTableModule';

/**
 * Looked up at each call, so importing this code does not yet touch the module's instance.
 */
const data = () => ActivityLuckyTurnTableModule.Instance.Data;

/** A normal prize. */
export class ActivityLuckyTurnTableNormalBonusGridViewCell extends GridViewCell<pb.LuckyTurntableInfo> {
  item!: Part<PropItemView>;
  hasEmptyNode!: Part<Node>;
  appearAnimation!: Part<ClipAnimation>;
  normalBonusEffectPb!: Part<RowTemplate>;
  targetLayer!: Part<Node>;

  override onRefresh({ Loots, Inventory }: pb.LuckyTurntableInfo): void {
    this.item.show(firstOf(Loots));
    this.updateState(Inventory);
  }
  updateState(stock: number): void {
    this.hasEmptyNode.active = stock === 0;
  }
  playAppear(): void {
    this.appearAnimation.play();
  }
  playBonusEffect(): void {
    spawnEffect(this.normalBonusEffectPb, this.targetLayer, this.item.node);
    sound('COMMON_REWARD_UNLOCK');
  }
}

/** The stock of a normal prize. */
export class ActivityLuckyTurnTableNormalBonusInventoryGridViewCell extends GridViewCell<number> {
  inventoryLabel!: Part<Label>;
  flyEffectPb!: Part<RowTemplate>;
  targetLayer!: Part<Node>;

  override onRefresh(stock: number): void {
    this.inventoryLabel.string = String(stock);
  }
  /**
   * Shows the loss without changing the label; displayFlyEffect then sets the new stock through
   * onRefresh.
   */
  generateFlyEffect(count: number): void {
    const tips = spawnEffect(this.flyEffectPb, this.targetLayer, this.inventoryLabel.node).child('tips');
    if (tips) tips.need(Label).string = `-${count}`;
  }
}

/** The ring of normal prizes. Positions count from 0. */
export class ActivityLuckyTurnTableNormalBonusInfo extends BaseComponent {
  normalBonusLuckyTurnTables!: Part<readonly ActivityLuckyTurnTableNormalBonusGridViewCell[]>;
  counters!: Part<readonly ActivityLuckyTurnTableNormalBonusInventoryGridViewCell[]>;

  displayBonus(): void {
    for (const slot of data().curNormalTurnTableInfos) {
      // Index counts from 1 and the cells from 0. A slot without a cell is skipped.
      this.normalBonusLuckyTurnTables[slot.Index - 1]?.onRefresh(slot);
      this.counters[slot.Index - 1]?.onRefresh(slot.Inventory);
    }
  }
  playAppear(): void {
    for (const cell of this.normalBonusLuckyTurnTables) cell.playAppear();
  }
  displayFlyEffect(position: number, count = 1): void {
    // The stock is already the one after the spin. If two arrows took a prize from 5 to 3, the
    // effect shows -2 and the label 3. A position without an entry counts as empty.
    const stock = data().curNormalTurnTableInfos.find(({ Index }) => Index === position + 1)?.Inventory ?? 0;
    this.counters[position]?.generateFlyEffect(count);
    this.counters[position]?.onRefresh(stock);
    this.normalBonusLuckyTurnTables[position]?.updateState(stock);
  }
}

const CLIP = 'An_ActivityLuckyTurnTableBigRewardGridViewCell';

/** A big prize. */
export class ActivityLuckyTurnTableBigBonusGridViewCell extends GridViewCell<pb.LuckyTurntableInfo | undefined> {
  item!: Part<PropItemView>;
  /** The strip from the hub to the prize. */
  bgNode!: Part<Node>;
  anim!: Part<ClipAnimation>;
  appearAnimation!: Part<ClipAnimation>;
  /** The light that runs along the strip. */
  spineAnim!: Part<SkeletonPlayer>;
  bonusEffectPb!: Part<RowTemplate>;
  targetLayer!: Part<Node>;

  override onRefresh(slot: pb.LuckyTurntableInfo | undefined): void {
    this.node.active = !!slot?.Inventory;
    if (!slot?.Inventory) return;
    this.item.show(firstOf(slot.Loots));
    // Replaces the closing clip that playHide may have played on this cell before.
    this.anim.play(`${CLIP}_Normal`);
  }
  playAppear(): void {
    // Keeps the prize invisible for the 0.2 seconds before the clip starts. No code here raises
    // the opacity again, so the clip has to.
    this.appearAnimation.node.opacity = 0;
    this.scheduleOnce(() => this.appearAnimation.play(), 0.2);
  }
  /** Fades the prize out if its stock has just run out. */
  playHide(position: number): void {
    // A stock that went from 1 to 0 fades out. One that went from 2 to 1 stays, and one that was 0
    // before is hidden already.
    const wasInStock = !!data().curLastBigRewardTurnTableInfos.get(position)?.Inventory;
    if (!wasInStock || data().curBigRewardTurnTableInfos.get(position)?.Inventory) return;
    sound('LOTTERY_REWARD_FADE');
    this.anim.play(`${CLIP}_Close`);
  }
  playBonusEffect(): void {
    this.spineAnim.node.angle = this.bgNode.angle;
    // The particles wait until flash calls back, so they follow the light.
    flash(this.spineAnim, 'Anim', () => this.playParticle());
    sound('LOTTERY_LIGHT_FLY_IN');
  }
  private playParticle(): void {
    spawnEffect(this.bonusEffectPb, this.targetLayer, this.item.node);
    sound('CHAMBER_HERO_SELECTED');
  }
}
