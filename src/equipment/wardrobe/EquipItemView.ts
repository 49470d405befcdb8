import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { PropItemView } from '#items/widget/PropItemView';
import type { EquipPropData } from '../gear/EquipPropData';
import { teamLevel } from '../gear/order';
import { GODDESS } from '../gear/positions';
import { showPiece } from '../gear/showPiece';

/** A cell of a grid, with a piece and its state, or empty. A tap opens the piece's tip. */
export class EquipItemView extends BaseComponent {
  icon!: Part<PropItemView>;
  bg!: Part<Node>;

  onBindItem(_index: number, piece: EquipPropData | null): void {
    this.refreshView(piece);
  }
  refreshView(piece: EquipPropData | null): void {
    const { icon } = this;
    const isKnown = !!piece?.getIsIdentify();
    this.bg.active = !piece;
    showPiece(icon, piece, { showCompleteGreenMask: isKnown && piece?.getIsWear() }, piece?.getHeroID() === GODDESS);
    if (!piece || !isKnown || piece.getIsWear()) return;
    void icon.activeEquipForbidWearEffect(piece.getRequiredLevel() > teamLevel());
    void icon.activeEquipLevelUpGreenEffect(piece.getIsLevelUp());
  }
}

/** A cell of a list from which the player chooses a piece. */
export class EquimentItemView extends BaseComponent {
  icon!: Part<PropItemView>;
  selectedNode!: Part<Node>;

  onBindItem(_index: number, piece: EquipPropData | null): void {
    this.onSelectItem(false);
    if (piece) showPiece(this.icon, piece, { disableBtn: true });
  }
  onSelectItem(isSelected: boolean): void {
    this.selectedNode.active = isSelected;
  }
}
