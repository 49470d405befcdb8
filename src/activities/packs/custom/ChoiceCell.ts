import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { BasePropData } from '#items/records/BasePropData';
import type { PropItemView } from '#items/widget/PropItemView';
import type { BaseButton } from '#ui/views/BaseButton';

interface Choice {
  /** Called on a tap. By default, a tap opens the item's tip. */
  onTap?: () => void;
  /** Whether a tap on the item calls `onTap` and also opens the tip. */
  withTip?: boolean;
  isMarked?: boolean;
  isGrey?: boolean;
}

/** Shows a slot of a pack, which may be empty, or a reward to choose for it. */
export class ChoiceCell extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  itemView!: Part<PropItemView>;
  selectNode!: Part<Node>;
  nameLabel?: Part<Label>;
  private onTap: (() => void) | undefined;

  override onLoad(): void {
    this.clickBtn.addClick(() => this.onTap?.());
  }
  onRefresh(bonus: BasePropData | undefined, { onTap, withTip = false, isMarked = false, isGrey = false }: Choice): void {
    this.onTap = onTap;
    this.selectNode.active = isMarked;
    this.itemView.node.active = !!bonus;
    if (!bonus) return;
    this.itemView.show(bonus, { isGrey });
    this.itemView.setClickCallBack(onTap ?? null, !!onTap && !withTip);
    if (this.nameLabel) this.nameLabel.string = bonus.getPropName();
  }
}
