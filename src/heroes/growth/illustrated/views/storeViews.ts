/*
 * Offers the pieces that can go into the handbook as selectable cells and stores the chosen one. A
 * click on a cell sets the list's selectedId; the view's onSelectItemHandle turns an index into
 * the selected piece and redraws. The store button then sends that piece's id and closes the view.
 * Equipment and rune views differ in their candidates, and the rune view also shows a score and a
 * main attribute, or its possible range.
 */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import type { EquipPropData } from '#equipment/gear/EquipPropData';
import type { RunePropData } from '#equipment/runes/RunePropData';
import { BaseComponent } from '#framework/base/BaseComponent';
import { QualityColor } from '#framework/lists/qualityColours';
import { setBtnNodeGray } from '#framework/util/looks';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { isSpare, piecesOfKind, runesOfKind } from '../inventories';
import { EntryView } from './EntryView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    IllustratedAuxiliaryStoreView: IllustratedAuxiliaryStoreView;
    IllustratedEquimentStoreView: IllustratedEquimentStoreView;
  }
}

const { ATTR_TYPE_ATK_VALUE, ATTR_TYPE_HP_VALUE } = pb.ATTR_TYPE;

export type StoredPiece = RunePropData | EquipPropData;

/** A piece that may be handed over. */
export class CandidateCell extends BaseComponent implements ListRow<StoredPiece> {
  item!: Part<PropItemView>;
  chosenNode!: Part<Node>;
  /**
   * Whoever creates the cell has to set this; without it a click selects nothing.
   */
  list?: ListView<StoredPiece>;

  /**
   * The callback holds the index of this binding, so it has to be set again each time the cell
   * gets another piece.
   */
  onBindItem(index: number, piece: StoredPiece): void {
    this.item.show(piece);
    // In place of its tip, which would cover what it is chosen by.
    this.item.setClickCallBack(() => {
      if (this.list) this.list.selectedId = index;
    }, true);
  }
  /**
   * Only switches the mark. The selection itself lives in the list and the view, so a reused cell
   * carries no state of its own.
   */
  onSelectItem(isSelected: boolean): void {
    this.chosenNode.active = isSelected;
  }
}

/** Runes and equipment differ from piece to piece: the player picks the one that goes into the book. */
abstract class StoreView<Piece extends StoredPiece> extends EntryView {
  atkNumTxt!: Part<Label>;
  hpNumTxt!: Part<Label>;
  attrListView!: Part<CommonListView<AttributeItemData>>;
  listView!: Part<ListView<StoredPiece>>;
  private candidates: Piece[] = [];
  /**
   * Always one of candidates, or undefined when there are none.
   */
  protected selected: Piece | undefined;

  /**
   * Receives the entry's ActiveUnitID and returns the pieces on offer; their order decides which
   * one is selected first.
   */
  protected abstract candidatesOf(category: number): Piece[];

  onSelectItemHandle(_cell: unknown, index: number): void {
    this.selected = this.candidates.at(index);
    this.refreshView();
  }

  protected initView(): void {
    this.candidates = this.candidatesOf(this.itemData.ActiveUnitID);
    this.listView.setParentView(this);
    this.listView.setDataSource(this.candidates);
    // An empty list selects -1, meaning no cell.
    this.listView.selectedId = this.candidates.length ? 0 : -1;
    // Draws the view directly, without counting on the list to report the first selection. For an
    // empty list at(0) is undefined, which clears the selection and greys the button.
    this.onSelectItemHandle(null, 0);
  }
  protected refreshView(): void {
    const { selected: piece, itemData: item } = this;
    // Looks up one base attribute of the piece, with 0 standing for a missing piece or attribute.
    const baseValue = (type: pb.ATTR_TYPE): string => {
      const line = piece?.getBaseAttributeDatas().find(one => one.getAttrType() === type);
      return line ? AttributeUtility.getAttrValueText(type, line.getValue()) : '0';
    };
    // Without a piece the name keeps the colour it has.
    if (piece) this.nameTxt.colour = QualityColor[piece.getQuailty()] ?? 0xffffff;
    this.atkNumTxt.string = baseValue(ATTR_TYPE_ATK_VALUE);
    this.hpNumTxt.string = baseValue(ATTR_TYPE_HP_VALUE);
    this.attrListView.setDataSource(piece?.getAffixAttributeDatas());
    // In the unlock status canStore decides; otherwise the entry must be active and not stored, as
    // after it was taken out.
    const isOpen =
      item.IllustratedStatus === pb.ILLUSTRATED_STATUS.ILLUSTRATED_STATUS_UNLOCK ? item.canStore : item.isActive && !item.isStored;
    setBtnNodeGray(this.storeBtn, !piece || !isOpen);
  }
  protected async onStoreBtnClickHandle(): Promise<void> {
    // With no candidates there is no id to send.
    if (!this.selected) return;
    await this.store(this.selected.getPID());
    // The view may have been closed while the request was under way.
    if (this.isValid) this.close();
  }
}

export class IllustratedEquimentStoreView extends StoreView<EquipPropData> {
  protected candidatesOf(category: number): EquipPropData[] {
    return piecesOfKind(category).filter(isSpare);
  }
}

export class IllustratedAuxiliaryStoreView extends StoreView<RunePropData> {
  mainAttrText!: Part<Label>;
  scoreText!: Part<Label>;

  protected candidatesOf(category: number): RunePropData[] {
    // Runes are filtered by their own isFree, where equipment uses isSpare.
    return runesOfKind(category).filter(rune => rune.isFree);
  }
  protected override refreshView(): void {
    super.refreshView();
    if (!this.selected) return;
    this.scoreText.string = this.selected.getPowerStr();
    // When no main attribute can be found, the label keeps its present text.
    this.mainAttrText.string = mainAttribute(this.selected) ?? this.mainAttrText.string;
  }
}

/** Of a rune that isn't rolled yet, its range. */
function mainAttribute(rune: RunePropData): string | undefined {
  // The first base attribute counts as the main one. The rolled line takes precedence, and the
  // preview's range is the fallback.
  const [line, range] = [rune.getBaseAttributeDatas().at(0), rune.getRunePreviewData()?.getBaseEquipAttrDatas().at(0)];
  const type = (line ?? range)?.getAttrType();
  if (!type) return undefined;
  // The default of 0 covers a bound that the preview doesn't supply.
  const text = (value = 0): string => AttributeUtility.getAttrValueText(type, value);
  // A rolled value of 120 gives the label followed by " +120"; an unrolled rune with bounds 100
  // and 140 gives the label followed by "100-140".
  const value = line ? ` +${text(line.getValue())}` : `${text(range?.getValueMin())}-${text(range?.getValueMax())}`;
  return AttributeUtility.getAttrLabel(type) + value;
}
