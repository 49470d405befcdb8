/*
 * Fills the parts of a piece's tip that cover enchantment and sets. Two section components are
 * bound to the piece, hide their own node if they have nothing to show, and fill rows that are
 * created on first use and kept for later pieces. A set's row works out its state from the piece
 * at every fill and remembers the set and the piece, so that a later tap on the help button can
 * open the detail view for them.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { ViewForms } from '#ui/lists/ViewForms';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';
import { EquipEnchantModule } from '../enchant/EquipEnchantModule';
import { AffixLine } from '../gear/AffixLine';
import type { EquipPropData } from '../gear/EquipPropData';
import { suitState } from '../gear/suits';

/** The enchanted affixes of a piece. Hidden if the piece can't be enchanted. */
export class PropEquipEnchantInfo extends BaseComponent {
  lockNode!: Part<Node>;
  emptyNode!: Part<Node>;
  parentNode!: Part<Node>;
  attrPrefab!: Part<RowTemplate>;
  private lines: ReusedRows<AffixLine> | undefined;

  onBindItem(_index: number, piece: EquipPropData): void {
    this.node.active = piece.canEnchant();
    if (!piece.canEnchant()) return;
    const isOpen = EquipEnchantModule.Instance.isEquipEnchantBuildingUnlock();
    // For a piece that can be enchanted, exactly one of the three nodes shows: the lock while the
    // feature is closed, and otherwise the empty note or the list, depending on whether the piece
    // has been enchanted.
    this.lockNode.active = !isOpen;
    this.emptyNode.active = isOpen && !piece.hasEnchanted();
    this.parentNode.active = isOpen && piece.hasEnchanted();
    this.lines ??= new ReusedRows(this.parentNode, this.attrPrefab, AffixLine);
    this.lines.fill(piece.getEnchantAffixAttributeDatas(), (line, affix) => line.fill(affix));
  }
}

/** The sets to which a piece belongs. */
export class PropEquipSuitInfo extends BaseComponent {
  parentNode!: Part<Node>;
  suitAttrPrefab!: Part<RowTemplate>;
  private cells: ReusedRows<PropEquipSuitTipGridViewCell> | undefined;

  onBindItem(_index: number, piece: EquipPropData): void {
    this.node.active = piece.getEquipmentSetIDs().length > 0;
    this.cells ??= new ReusedRows(this.parentNode, this.suitAttrPrefab, PropEquipSuitTipGridViewCell);
    this.cells.fill(piece.getEquipmentSetIDs(), (cell, setID) => cell.fill(setID, piece));
  }
}

export class PropEquipSuitTipGridViewCell extends BaseComponent {
  titleLabel!: Part<Label>;
  attrNode!: Part<Node>;
  activateNode!: Part<Node>;
  noneNode!: Part<Node>;
  /** The reason why the set isn't active. */
  noneText!: Part<Label>;
  unIdentifyNode!: Part<Node>;
  helpTipsNode!: Part<BaseButton>;
  private shown: [setID: number, piece: EquipPropData] | undefined;

  override onLoad(): void {
    this.helpTipsNode.addClick(this.openDetail, this);
  }
  fill(setID: number, piece: EquipPropData): void {
    this.shown = [setID, piece];
    // The state isn't worked out before the piece is identified. The row then has an empty title
    // and shows unIdentifyNode together with noneNode.
    const suit = piece.getIsIdentify() ? suitState(setID, piece.getIsWear()) : undefined;
    this.attrNode.active = !!suit;
    this.titleLabel.string = suit?.title ?? '';
    this.activateNode.active = !!suit?.reached.length;
    this.noneText.string = suit && !piece.getIsWear() ? languages.equip_suit_counts_worn : languages.equip_suit_inactive;
    this.unIdentifyNode.active = !piece.getIsIdentify();
    // With a state, this is the opposite of activateNode; without one, it follows unIdentifyNode.
    this.noneNode.active = suit ? !suit.reached.length : !piece.getIsIdentify();
  }
  openDetail(): void {
    // A tap before the first fill does nothing, as there is no set to open yet.
    if (this.shown) void GameUIManager.Instance.showView(ViewForms.PropEquipSuitDetailView, ...this.shown, this.helpTipsNode.node);
  }
}
