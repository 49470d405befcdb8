/*
 * Shows a daemon before and after it gains a star, with the old and new stars and a row for each
 * attribute of the raised daemon. The caller passes both records to `onShow`, and its optional
 * callback runs when the view closes.
 */
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { UpgradeAttrItem } from '#ui/widgets/attributes/UpgradeAttrItem';
import type { StarListView } from '#ui/widgets/props/StarListView';
import type { DaemonData } from './DaemonData';
import type { DaemonItem } from './DaemonItem';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DaemonUpgradeSuccView: DaemonUpgradeSuccView;
  }
}

/** Celebrates a daemon's new star. */
export class DaemonUpgradeSuccView extends BaseUIComponent {
  rewardAnimation!: Part<ClipAnimation>;
  daemonItem!: Part<DaemonItem>;
  nameTxt!: Part<Label>;
  oldStarListView!: Part<StarListView>;
  newStarListView!: Part<StarListView>;
  attrContainer!: Part<Node>;
  attrPrefab!: Part<RowTemplate>;
  private rows!: ReusedRows<UpgradeAttrItem>;
  private onClosed: (() => void) | undefined;

  override onLoad(): void {
    this.rows = new ReusedRows(this.attrContainer, this.attrPrefab, UpgradeAttrItem);
  }
  override onShow(former: DaemonData, raised: DaemonData, onClosed?: () => void): void {
    this.onClosed = onClosed;
    this.rewardAnimation.play('RewardDisplayView_appear');
    // With no `list` set, index 0 doesn't match a selection, so the item shows unselected.
    this.daemonItem.onBindItem(0, raised);
    this.nameTxt.string = former.Name;
    this.oldStarListView.setStar(former.Star);
    this.newStarListView.setStar(raised.Star);
    this.rows.fill(raised.AttrInfos, (row, { AttrType, Value }, index) => {
      // An attribute that the former star lacked counts up from 0.
      const before = former.AttrInfos.find(attribute => attribute.AttrType === AttrType)?.Value ?? 0;
      // Types that aren't display values are shown as rates, a hundredth of the stored number:
      // 1250 becomes 12.5. The others keep their value.
      const isRate = !AttributeUtility.isDisplayValueType(AttrType);
      const unit = isRate ? 100 : 1;
      row.setData(AttributeUtility.getAttrLabel(AttrType), index, before / unit, Value / unit, isRate);
    });
  }
  override onClose(): void {
    this.onClosed?.();
  }
}
