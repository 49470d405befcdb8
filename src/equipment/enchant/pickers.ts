/*
 * Lets the player pick equipment for enchanting, either the single piece to enchant or several
 * materials. The shared base class loads pieces into a list, keeps the selection and redraws the
 * rows after each tap. Subclasses decide in `choose` what a new pick does, and hand the selection
 * to their caller in `onClose`. Rows keep no selection state: they forward taps to the picker and
 * ask it whether to show a check mark.
 */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { Latest } from '#framework/async/Latest';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { rankedBy } from '#framework/util/rankedBy';
import type { PropItemView } from '#items/widget/PropItemView';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { EquipmentModule } from '../gear/EquipmentModule';
import type { EquipPropData } from '../gear/EquipPropData';
import { POSITIONS, propTypeAt } from '../gear/positions';
import { showPiece } from '../gear/showPiece';
import { PropDetailViewEnumType } from './EnchantPropEquipAttrDetailView';
import { EquipEnchantModule } from './EquipEnchantModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EnchantEquipPickView: EnchantEquipPickView;
    /**
     * The key differs from the class name: the view is registered as
     * `EnchantEquipMaterialPickView`.
     */
    EnchantEquipMaterialPickView: EnchantEquipPickMaterialView;
  }
}

/** A list of pieces to choose from. The caller receives the choice whenever the view closes. */
abstract class Picker extends BaseUIComponent {
  equipItemListView!: Part<ListView<EquipPropData>>;
  emptyDescNode!: Part<Node>;
  confirmBtn!: Part<BaseButton>;
  /** The chosen pieces, in the order of selection. */
  protected chosen: EquipPropData[] = [];
  private readonly listing = new Latest(this);

  protected abstract choose(piece: EquipPropData): void;

  override onLoad(): void {
    // The rows reach the picker through this link, both to toggle a piece and to look up its check
    // mark.
    this.equipItemListView.setParentView(this);
    this.confirmBtn.addClick(this.close, this);
  }
  /**
   * Compares object identity, so an equal copy of a chosen piece doesn't count as chosen.
   */
  isChosen(piece: EquipPropData): boolean {
    return this.chosen.includes(piece);
  }
  /**
   * Tapping a chosen piece removes it, and only an unchosen piece reaches `choose`. The list is
   * refreshed in both cases, since the check marks are set while rows are bound.
   */
  toggle(piece: EquipPropData): void {
    if (this.isChosen(piece)) this.chosen = this.chosen.filter(other => other !== piece);
    else this.choose(piece);
    this.equipItemListView.updateData();
  }
  /**
   * Takes a token before waiting, so that an outdated load, such as that of a tab the player has
   * already left, doesn't overwrite the current list.
   */
  protected async list(load: Promise<readonly EquipPropData[]>): Promise<void> {
    const token = this.listing.begin();
    const pieces = await load;
    if (token.isCancellationRequested) return;
    this.emptyDescNode.active = !pieces.length;
    this.equipItemListView.setDataSource(pieces);
    this.equipItemListView.scrollToHead();
  }
}

/**
 * Worn pieces come first, then the lock counts, and power decides between pieces that are equal in
 * both.
 */
const wornFirst = rankedBy<EquipPropData>(
  piece => piece.getIsWear(),
  piece => piece.getIsLock(),
  piece => piece.getPower(),
);

/** Lets the player choose the piece to enchant. */
export class EnchantEquipPickView extends Picker {
  attrTabGroup!: Part<TabGroup>;
  private closeCallback: ((piece: EquipPropData | undefined) => void) | undefined;

  override onShow(closeCallback: (piece: EquipPropData | undefined) => void): void {
    this.closeCallback = closeCallback;
    // Must be set before `SelectedIndex`, because `onShow` starts no load itself and relies on
    // this handler for the first tab. The tabs must be in the order of `POSITIONS`.
    this.attrTabGroup.onChanged = index => void this.list(this.candidatesAt(POSITIONS[index]));
    this.attrTabGroup.SelectedIndex = 0;
  }
  override onClose(): void {
    // Undefined if the player chose nothing or tapped the chosen piece again.
    this.closeCallback?.(this.chosen.at(0));
  }
  /**
   * Replaces the earlier choice, so at most one piece is chosen, even across tabs.
   */
  protected choose(piece: EquipPropData): void {
    this.chosen = [piece];
  }
  private async candidatesAt(position: number): Promise<EquipPropData[]> {
    const pieces = (await EquipmentModule.Instance.getEquipData(propTypeAt(position))) ?? [];
    // `filter` returns a new array, so sorting in place doesn't reorder the module's data.
    return pieces.filter(piece => EquipEnchantModule.Instance.isAbleToEnchant(piece)).sort(wornFirst);
  }
}

export interface MaterialChoice {
  equipData: EquipPropData;
  selectedMaterials: readonly EquipPropData[];
  /**
   * Limits the picks made in this view. `selectedMaterials` don't count towards it.
   */
  canSelectNum: number;
  closeCallback: (pieces: readonly EquipPropData[]) => void;
}

/** Lets the player choose materials for the free slots. */
export class EnchantEquipPickMaterialView extends Picker {
  countLabel!: Part<Label>;
  private choice!: MaterialChoice;

  override onShow(choice: MaterialChoice): void {
    this.choice = choice;
    this.showCount();
    void this.list(EquipEnchantModule.Instance.getMaterials(choice.equipData, choice.selectedMaterials));
  }
  override onClose(): void {
    this.choice.closeCallback(this.chosen);
  }
  /**
   * The count is updated after the base class has changed the selection, otherwise it would lag
   * one tap behind.
   */
  override toggle(piece: EquipPropData): void {
    super.toggle(piece);
    this.showCount();
  }
  /**
   * With a limit of 2, a third pick only shows the message and the count stays at 2/2. The player
   * has to remove a piece first.
   */
  protected choose(piece: EquipPropData): void {
    if (this.chosen.length < this.choice.canSelectNum) this.chosen.push(piece);
    else tell(languages.enchant_consume_equip_pick_view_tips_reach_max);
  }
  private showCount(): void {
    this.countLabel.string = `${this.chosen.length}/${this.choice.canSelectNum}`;
  }
}

/** A piece in either list, with its affixes. */
export class EnchantEquipPickItem extends BaseComponent {
  icon!: Part<PropItemView>;
  gradeNumLabel!: Part<Label>;
  attrListView!: Part<ListView<AttributeItemData | null>>;
  equipTagNode!: Part<Node>;
  checkMarkNode!: Part<Node>;
  itemBtn!: Part<BaseButton>;
  enchantAttrInfoNode!: Part<Node>;
  enchantAttrCount!: Part<Label>;
  enchantAttrDetailBtn!: Part<BaseButton>;
  list?: ListView<EquipPropData>;
  private piece!: EquipPropData;

  override onLoad(): void {
    // Reads `piece` at the time of the tap, so one handler stays correct when the row is bound to
    // another piece.
    this.itemBtn.addClick(() => this.list?.getParentView<Picker>().toggle(this.piece));
    this.enchantAttrDetailBtn.addClick(({ node: sourceNode }) => {
      void GameViewCtrl.Instance.showEnchantPropEquipAttrDetailView({
        equipData: this.piece,
        mode: PropDetailViewEnumType.ENCHANT,
        sourceNode,
      });
    });
  }
  onBindItem(_index: number, piece: EquipPropData): void {
    this.piece = piece;
    this.gradeNumLabel.string = String(piece.getPower());
    this.equipTagNode.active = piece.getIsWear();
    this.enchantAttrInfoNode.active = piece.hasEnchanted();
    const counts = [piece.getEnchantAffixAttributeDatas().length, piece.getEnchantAffixMaxCount()];
    this.enchantAttrCount.string = Formatter.formatText(languages.enchant_equip_pick_view_enchant_attr, ...counts);
    // The affix list is lower when the enchantment info is also visible.
    fixSize(this.attrListView.node, undefined, piece.hasEnchanted() ? 108 : 145);
    // Leaves out the first affix.
    this.attrListView.setDataSource(piece.getAffixAttributeDatas().slice(1));
    showPiece(this.icon, piece, { disableBtn: true });
    this.checkMarkNode.active = !!this.list?.getParentView<Picker>().isChosen(piece);
  }
}
