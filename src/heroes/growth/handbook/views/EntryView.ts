/*
 * Draws one handbook entry in a pop-up and sends the request to store it. `onShow` keeps the entry
 * and its quality and listens to its count; `ask` and each change of the count then lead to
 * `redraw`. A subclass adds its own parts in `initView` and decides in `onStoreBtnClickHandle`
 * which id to hand to `store`.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { whileShown } from '#framework/base/whileShown';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { IllustratedClipData } from '../IllustratedClipData';
import { IllustratedModule } from '../IllustratedModule';
import { keyOf } from '../tags';
import type { IllustratedClipItem } from './IllustratedClipItem';

/** Base of the pop-ups about one entry. Shows its picture, its name, and its count, which follows the inventory. */
export abstract class EntryView extends BaseUIComponent {
  itemView!: Part<IllustratedClipItem>;
  nameTxt!: Part<Label>;
  descTxt!: Part<Label>;
  statusTxt!: Part<Label>;
  numTxt!: Part<Label>;
  storeBtn!: Part<BaseButton>;
  /**
   * Set by `onShow`; `redraw` and `store` both read it, so neither may run earlier.
   */
  protected itemData!: IllustratedClipData;
  protected quality!: pb.PROP_QUALITY;

  /**
   * Runs at the end of each redraw, so it must bear being called repeatedly.
   */
  protected abstract initView(): void;
  protected abstract onStoreBtnClickHandle(): Promise<void>;

  override onLoad(): void {
    this.storeBtn.addClick(onePress(() => this.onStoreBtnClickHandle()));
  }
  override onShow(item: IllustratedClipData, quality: pb.PROP_QUALITY): void {
    this.itemData = item;
    this.quality = quality;
    this.descTxt.string = languages[`illustrated_des_top_${keyOf(item)}`];
    const redraw = item.addPropertyListener(item.PropCount, () => this.redraw());
    // Ties the listener to the time the pop-up is shown. Without this, later changes of the count
    // would still redraw it.
    whileShown(this, () => item.removePropertyListener(item.PropCount, redraw));
  }
  override ask(): void {
    this.redraw();
  }

  protected redraw(): void {
    const { itemData: item } = this;
    this.itemView.setData(this.quality, item);
    this.nameTxt.string = item.PropName.Value;
    // Held amount over required amount: 3 held with a `StoreValue` of 1 reads "3/1".
    this.numTxt.string = `${item.PropCount.Value}/${item.StoreValue}`;
    this.numTxt.node.active = item.isCollected;
    this.statusTxt.string = item.isCollected ? languages.illustrated_got : languages.illustrated_not_get;
    this.initView();
  }
  protected async store(pid: number): Promise<void> {
    const { IllustratedType, IllustratedTag, IllustratedGroupID, IllustratedItemID } = this.itemData;
    const reply = await IllustratedModule.Instance.doStoreIllustratedItem(
      IllustratedType,
      IllustratedTag,
      IllustratedGroupID,
      IllustratedItemID,
      pid,
    );
    if (reply) tell(languages.illustrated_store);
  }
}
