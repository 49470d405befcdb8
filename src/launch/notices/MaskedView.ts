import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';

/**
 * A window that closes when the player taps outside it, unless `isBlock` is set. Callers activate its node, then wait until the node is
 * hidden.
 */
export abstract class MaskedView extends BaseComponent {
  bottomTips!: Part<Label>;
  maskBtn!: Part<Button>;
  isBlock = false;

  override onLoad(): void {
    this.bottomTips.string = languages.common_click_empty_tips;
    this.addButtonEvent(this.maskBtn.node, this.onClickHandle);
  }
  setBlockStatus(isBlock: boolean): void {
    this.isBlock = isBlock;
    this.bottomTips.node.active = !isBlock;
  }
  protected onClickHandle(): void {
    if (!this.isBlock) this.node.active = false;
  }
}
