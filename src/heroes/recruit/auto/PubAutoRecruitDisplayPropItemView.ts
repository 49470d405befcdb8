import type { Part } from '#engine/parts';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Utility } from '#framework/util/Utility';
import type { BasePropData } from '#items/records/BasePropData';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';

/** An item that a run has collected. The item at the index `dataEx` of the list is hidden until its animation plays. */
export class PubAutoRecruitDisplayPropItemView extends BaseComponent implements ListRow<BasePropData> {
  propItem!: Part<PropItemView>;
  list?: ListView<BasePropData>;
  private prop: BasePropData | undefined;

  onBindItem(index: number, prop: BasePropData): void {
    this.prop = prop;
    this.propItem.node.setScale(this.list?.dataEx === index ? 0 : 1);
    void this.propItem.setPropItemView(prop, { showNew: true }).then(() => {
      if (this.isValid && this.prop === prop) this.propItem.setCountText(prop.getPropDetlaCount());
    });
  }
  /** Plays the item's appearance. It takes longer for precious items. */
  async playPubItemAppear(): Promise<void> {
    const { propItem: item } = this;
    item.node.setScale(1);
    item.playAppearAnimation();
    if ((this.prop?.getQuailty() ?? 0) < pb.PROP_QUALITY.PROP_QUALITY_GOLD) return void (await untilEvent(item.contentAnimation));
    void item.activeAppearEffect(true);
    await Utility.waitSeconds(1);
  }
}
