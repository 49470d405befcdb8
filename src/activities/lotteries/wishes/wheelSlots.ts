/*
 * Draws the slots of a lottery wheel for one round. The display turns a round number into rows
 * through ActivityQiXiHelpTool and hands each row to the cell at the same index, which fills in
 * its picture, prize and markers. From then on a cell corrects its prize's angle on every update,
 * so the wheel can turn without tilting the prizes.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { PropItemView } from '#items/widget/PropItemView';
import { GridViewCell } from '#ui/widgets/lists/GridViewCell';
import { firstOf } from '../common/loots';
import { ActivityQiXiHelpTool, type WishSlotRow } from './ActivityQiXiHelpTool';

/** A slot of the wheel. Its grandparent must be the wheel's node. */
export class ActivityQiXiNormalBonusGridViewCell extends GridViewCell<WishSlotRow> {
  bonusItemView!: Part<PropItemView>;
  bonusCountLabel!: Part<Label>;
  /** Contains the prize, and is kept upright while the wheel turns. */
  bonusNode!: Part<Node>;
  bkSp!: Part<Sprite>;
  sps!: Part<readonly [SpriteFrame, SpriteFrame]>;
  luckyNodes!: Part<readonly Node[]>;
  bonusAnimation!: Part<ClipAnimation>;

  override onRefresh({ Loots, Round, WheelIndex }: WishSlotRow, index: number): void {
    const prize = firstOf(Loots);
    this.bkSp.frame = this.sps[index % 2];
    this.bonusItemView.show(prize, { disableCountNum: true });
    this.bonusCountLabel.string = prize ? `x${prize.getPropCount()}` : '';
    // Round is lowered by one for the lookup, so round 1 asks for index 0. Writing false matters
    // too, as it clears a marker that the cell kept from an earlier round.
    for (const node of this.luckyNodes) node.active = WheelIndex === ActivityQiXiHelpTool.GetLuckyIndex(Round - 1);
  }
  override update(): void {
    // Cancels the slot's own angle and the wheel's: with the slot at 45 and the wheel at 30 the
    // prize is set to -75.
    this.bonusNode.angle = -(this.node.angle + (this.node.parent?.parent?.angle ?? 0));
  }
  playAnimation(): void {
    this.bonusAnimation.node.active = true;
    this.bonusAnimation.play('An_NormBonusGridViewCell_HGuang');
  }
}

export class ActivityQiXiNormalBonusDisplay extends BaseComponent {
  cells!: Part<readonly ActivityQiXiNormalBonusGridViewCell[]>;

  display(round: number): void {
    // A row without a cell is skipped, and a cell without a row keeps what it showed before.
    for (const [index, row] of ActivityQiXiHelpTool.slotsOf(round).entries()) this.getItem(index)?.onRefresh(row, index);
  }
  getItem(index: number): ActivityQiXiNormalBonusGridViewCell | undefined {
    return this.cells[index];
  }
}
