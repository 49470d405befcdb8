import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import type { RedDotItemView } from '../redDots/RedDotItemView';

/** A button in the strip at the bottom of a hub. */
export class HubButton extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  /** The picture of the button's name. */
  showName!: Part<Sprite>;
  icon!: Part<Sprite>;
  selected!: Part<Node>;
  redDotItemView!: Part<RedDotItemView>;

  updateState(isSelected: boolean): void {
    this.selected.active = isSelected;
  }

  protected showPictures(iconPath: string, namePath: string): void {
    void this.setSpriteFrame(this.icon, iconPath);
    void this.setSpriteFrame(this.showName, namePath).then(isSet => isSet && this.fitName());
  }
  /** Adapts the sprite's width to the picture, since names differ in length. */
  private fitName(): void {
    const { frame, node } = this.showName;
    if (frame) fixSize(node, Math.min(this.node.width, (node.height * frame.width) / frame.height));
  }
  /** Shows icon and name of a topic, such as "Shop/3". */
  protected showTopic(topic: string): void {
    this.showPictures(`System/BottomIcon/Icon/${topic}`, `System/BottomIcon/Name/${topic}`);
  }
  /** Shows the badge while any of these red dots is lit. */
  protected bindRedDots(ids: readonly number[] = []): void {
    const dots = RedDotModule.Instance;
    const showRedDot = (): void => this.redDotItemView.showRedDot(ids.some(id => dots.getRedDotCount(id) > 0));
    const view = { showRedDot, setRedDotCount(): void {}, isNull: () => !this.isValid };
    for (const id of ids) dots.bindingWithRedDotItemView(id, view);
  }
}
