/*
 * Lets the player choose a rune or a piece of equipment and store it in the handbook. The shared
 * base class gets the candidates from its subclass, hands them to the list and redraws its numbers
 * whenever the selection changes. Storing sends the id of the selected piece, then closes the
 * view. The subclasses decide which pieces qualify, and the rune view adds a score and a main
 * attribute.
 */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import { fixSize } from '#engine/layout/flex';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { EquipPropData } from '#equipment/gear/EquipPropData';
import type { RunePropData } from '#equipment/runes/RunePropData';
import { QualityColor } from '#framework/lists/qualityColours';
import { setBtnNodeGray } from '#framework/util/looks';
import { isSpare } from '#items/contracts';
import { pb } from '#protocol/pb';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { piecesOfKind, runesOfKind } from '../inventories';
import { EntryView } from './EntryView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    IllustratedAuxiliaryStoreView: IllustratedAuxiliaryStoreView;
    IllustratedEquimentStoreView: IllustratedEquimentStoreView;
  }
}

const { ATTR_TYPE_ATK_VALUE, ATTR_TYPE_HP_VALUE } = pb.ATTR_TYPE;

/** Height of an affix row and the gap between two rows, in pixels. */
export const AFFIX_ROW = { h: 41, gap: 5 };
/**
 * Limits the height of the affix list, not the number of affixes handed to it.
 */
const MAX_VISIBLE_AFFIXES = 5;

export type StoredPiece = RunePropData | EquipPropData;

/** Stores a rune or a piece of equipment. Each of these is unique, so the player chooses which one goes into the handbook. */
abstract class StoreView<Piece extends StoredPiece> extends EntryView {
  atkNumTxt!: Part<Label>;
  hpNumTxt!: Part<Label>;
  attrListView!: Part<CommonListView<AttributeItemData>>;
  listView!: Part<ListView<StoredPiece>>;
  private candidates: Piece[] = [];
  /**
   * Undefined while there is no candidate; refreshView and the store button both allow for that.
   */
  protected selected: Piece | undefined;

  protected abstract candidatesOf(category: number): Piece[];

  /**
   * The one place that changes the selection, so the numbers on screen follow it.
   */
  onSelectItemHandle(_cell: unknown, index: number): void {
    this.selected = this.candidates.at(index);
    this.refreshView();
  }

  /**
   * The parent view is set before the selection, as nothing here draws the first piece directly:
   * that relies on the list reporting its choice to onSelectItemHandle. Without candidates it is
   * called by hand, and at(-1) of an empty array gives undefined, so the view is drawn empty.
   */
  protected initView(): void {
    this.candidates = this.candidatesOf(this.itemData.ActiveUnitID);
    this.listView.setParentView(this);
    this.listView.setDataSource(this.candidates);
    if (this.candidates.length) this.listView.selectedId = 0;
    else this.onSelectItemHandle(null, -1);
  }
  protected refreshView(): void {
    const { selected: piece, itemData: item } = this;
    // A missing piece or a missing base attribute both read 0.
    const baseValue = (type: pb.ATTR_TYPE): string => {
      const line = piece?.getBaseAttributeDatas().find(one => one.getAttrType() === type);
      return line ? AttributeUtility.getAttrValueText(type, line.getValue()) : '0';
    };
    if (piece) this.nameTxt.colour = QualityColor[piece.getQuailty()] ?? 0xffffff;
    this.atkNumTxt.string = baseValue(ATTR_TYPE_ATK_VALUE);
    this.hpNumTxt.string = baseValue(ATTR_TYPE_HP_VALUE);
    const affixes = piece?.getAffixAttributeDatas() ?? [];
    // Each row takes 41 + 5 pixels, plus one more gap. Three affixes give 3 * 46 + 5 = 143; eight
    // are capped at five rows, 235; none leaves 5.
    fixSize(
      this.attrListView.node,
      undefined,
      Math.min(affixes.length, MAX_VISIBLE_AFFIXES) * (AFFIX_ROW.h + AFFIX_ROW.gap) + AFFIX_ROW.gap,
    );
    this.attrListView.setDataSource(affixes);
    // An entry in the unlock status goes by canStore. In any other status it has to be active and
    // not stored at present.
    const isOpen =
      item.IllustratedStatus === pb.ILLUSTRATED_STATUS.ILLUSTRATED_STATUS_UNLOCK ? item.canStore : item.isActive && !item.isStored;
    setBtnNodeGray(this.storeBtn, !piece || !isOpen);
  }
  protected async onStoreBtnClickHandle(): Promise<void> {
    if (!this.selected) return;
    await this.store(this.selected.getPID());
    if (this.isValid) this.close();
  }
}

/** Stores a piece of equipment. */
export class IllustratedEquimentStoreView extends StoreView<EquipPropData> {
  protected candidatesOf(category: number): EquipPropData[] {
    // Equipment in use elsewhere is judged by isSpare; runes carry their own isFree.
    return piecesOfKind(category).filter(isSpare);
  }
}

/** Stores a rune. */
export class IllustratedAuxiliaryStoreView extends StoreView<RunePropData> {
  mainAttrText!: Part<Label>;
  scoreText!: Part<Label>;

  protected candidatesOf(category: number): RunePropData[] {
    return runesOfKind(category).filter(rune => rune.isFree);
  }
  protected override refreshView(): void {
    super.refreshView();
    // The two texts below need a rune, while the base class can draw without one.
    if (!this.selected) return;
    this.scoreText.string = this.selected.getPowerStr();
    this.mainAttrText.string = this.selected.getMainAttrText();
  }
}
