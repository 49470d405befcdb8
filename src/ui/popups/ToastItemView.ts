import { flexOf } from '#engine/layout/flex';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';

/** Maximum width in pixels. Longer lines wrap. */
const maxWidth = 560;

/** A toast. Subclasses that show more than a text override `setUI`. */
export class ToastItemView extends BaseComponent {
  toastTxt?: Part<Label>;

  setText(text: string | null | undefined): void {
    const { toastTxt } = this;
    if (!toastTxt) return;
    toastTxt.string = text ?? '';
    if (toastTxt.textWidth <= maxWidth) return;
    flexOf(toastTxt.node).fixedWidth = true;
    toastTxt.node.width = maxWidth;
    toastTxt.overflow = 'grow';
  }
  setUI(...args: unknown[]): void {
    if (args.length) this.setText(args[0] === null || args[0] === undefined ? '' : String(args[0]));
  }
}
