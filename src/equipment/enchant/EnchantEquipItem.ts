/*
 * Holds the altar's slot and its cost line. A slot shows the piece it is given and keeps it, so
 * the altar reads its state back from the slots through `data`. Neither class decides what may be
 * placed: the buttons for adding and deleting are wired up by the screen that owns the slots.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { PropItemView } from '#items/widget/PropItemView';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { EquipPropData } from '../gear/EquipPropData';
import { showPiece } from '../gear/showPiece';
import { PropDetailViewEnumType } from './EnchantPropEquipAttrDetailView';

/** A slot on the altar, for the piece or for a material. */
export class EnchantEquipItem extends BaseComponent {
  addEquipBtn!: Part<BaseButton>;
  deleteBtn!: Part<BaseButton>;
  icon!: Part<PropItemView>;
  effectParent!: Part<Node>;
  private piece: EquipPropData | undefined;

  override onLoad(): void {
    this.icon.setClickCallBack(() => this.showAffixes(), true);
  }
  get data(): EquipPropData | undefined {
    return this.piece;
  }
  /**
   * The one place where the slot's piece changes. Of the two buttons, one is visible at a time:
   * the one for adding in an empty slot, the one for deleting in a filled slot.
   */
  setItem(piece: EquipPropData | undefined): void {
    this.piece = piece;
    this.addEquipBtn.node.active = !piece;
    this.deleteBtn.node.active = !!piece;
    showPiece(this.icon, piece);
  }
  private showAffixes(): void {
    const { piece: equipData, node: sourceNode } = this;
    if (equipData)
      void GameViewCtrl.Instance.showEnchantPropEquipAttrDetailView({ equipData, mode: PropDetailViewEnumType.RANDOM, sourceNode });
  }
}

/** A cost. A tap on its icon opens the item's tip. */
export class EnchantEquipCostItem extends CommonCostItem {
  iconBtn!: Part<BaseButton>;

  override onLoad(): void {
    super.onLoad();
    // The id is read at the time of the tap, so a reused line opens the tip of the cost it shows
    // now.
    this.iconBtn.addClick(
      () => void GameViewCtrl.Instance.showPropNormalTipView({ propId: this.currentCostPropId, propNode: this.costIcon.node }),
    );
  }
}
