/*
 * Shows one handbook entry with two attribute lists, one for the entry itself and one for storing
 * it, and the buttons that store it or take it out. Drawing goes through initView, which reads
 * everything from the entry's current state, so both button handlers wait for the server and then
 * redraw instead of patching single widgets. Runes and equipment leave this view for one where a
 * piece is chosen.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { COMMON_QUALITY_COLOR } from '#framework/lists/qualityColours';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { CommonAttrItem } from '#ui/widgets/attributes/CommonAttrItem';
import { IllustratedModule } from '../IllustratedModule';
import { keyOf } from '../tags';
import { EntryView } from './EntryView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    IllustratedClipAttrView: IllustratedClipAttrView;
  }
}

const { ILLUSTRATED_TYPE_MONSTER, ILLUSTRATED_TYPE_EQUIPMENT } = pb.ILLUSTRATED_TYPE;
const valueColours = { inEffect: 0xf5de4d, idle: 0x7f7f7f };

/** A titled list of attributes, two in a row. */
export class IllustratedItemAttrItemView extends BaseComponent {
  container!: Part<Node>;
  attrItemPrefab!: RowTemplate;
  private lines: ReusedRows<CommonAttrItem> | undefined;

  /**
   * Row i pairs attributes 2i and 2i + 1. Five attributes give three rows (0 and 1, 2 and 3, 4
   * alone). An empty list hides the whole block, title included.
   */
  setData(attributes: readonly pb.AttrInfo[], isInEffect: boolean): void {
    this.node.active = attributes.length > 0;
    this.lines ??= new ReusedRows(this.container, this.attrItemPrefab, CommonAttrItem);
    this.lines.fill(
      attributes.filter((_, i) => i % 2 === 0),
      (line, left, i) => {
        // Past the end for the last row of an odd list, which leaves that row's right half
        // undefined.
        const right = attributes.at(2 * i + 1);
        line.init(i, left.AttrType, left.Value, right?.AttrType, right?.Value);
        line.setTextColor(isInEffect ? valueColours.inEffect : valueColours.idle);
      },
    );
  }
}

/** Shows an entry with its attributes, and lets the player store it or take it out again. */
export class IllustratedClipAttrView extends EntryView {
  takeOutBtn!: Part<BaseButton>;
  tipsTxt!: Part<Label>;
  attrItemView!: Part<IllustratedItemAttrItemView>;
  storeAttrItemView!: Part<IllustratedItemAttrItemView>;

  override onLoad(): void {
    super.onLoad();
    this.takeOutBtn.addClick(onePress(() => this.onTakeOutBtnClickHandle()));
  }

  protected initView(): void {
    const { itemData: item } = this;
    // Monster names keep the label's own colour; other names fall back to white when their quality
    // has no colour.
    if (item.IllustratedType !== ILLUSTRATED_TYPE_MONSTER) this.nameTxt.colour = COMMON_QUALITY_COLOR[this.quality] ?? 0xffffff;
    this.tipsTxt.string = languages[`illustrated_des_bottom_${keyOf(item)}`];
    this.tipsTxt.node.active = !item.isCollected;
    this.takeOutBtn.node.active = item.isStored;
    // Storing and taking out exclude each other: a stored entry shows the other button, and an
    // uncollected one can't be stored.
    this.storeBtn.node.active = item.isCollected && !item.isStored;
    setBtnNodeGray(this.storeBtn, !item.canStore);
    this.attrItemView.setData(item.ActiveAttrInfos, item.isCollected);
    // An uncollected entry passes an empty list, which makes setData hide the storing bonus.
    this.storeAttrItemView.setData(item.isCollected ? item.StoreAttrInfos : [], item.isStored);
  }
  protected async onStoreBtnClickHandle(): Promise<void> {
    const { itemData: item, quality } = this;
    const isRune = item.IllustratedTag === pb.ILLUSTRATED_TAG.ILLUSTRATED_TAG_AUXILIARY_RUNE;
    // These need a particular piece, so another view takes over and this one closes without
    // storing anything.
    if (isRune || item.IllustratedType === ILLUSTRATED_TYPE_EQUIPMENT) {
      void GameViewCtrl.Instance[isRune ? 'showIllustratedAuxiliaryStoreView' : 'showIllustratedEquimentStoreView'](item, quality);
      this.close();
      return;
    }
    await this.store(item.ActiveUnitID);
    if (this.isValid) this.redraw();
  }
  private async onTakeOutBtnClickHandle(): Promise<void> {
    const { IllustratedType, IllustratedTag, IllustratedGroupID, IllustratedItemID } = this.itemData;
    const reply = await IllustratedModule.Instance.doTakeOutIllustratedItem(
      IllustratedType,
      IllustratedTag,
      IllustratedGroupID,
      IllustratedItemID,
    );
    // The player may have closed the view during the wait. If it is still there, it is redrawn
    // even without a reply; only the message needs one.
    if (!this.isValid) return;
    if (reply) tell(languages.illustrated_take_out);
    this.redraw();
  }
}
