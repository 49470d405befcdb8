/*
 * Displays the visibility and count it is given, and reports each visibility call to one optional
 * callback.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { RedDotView } from '#ui/redDot/RedDotModule';

/** A red dot on the screen. Connect it with `RedDotModule.bindingWithRedDotItemView(id, view)`. */
export class RedDotItemView extends BaseComponent implements RedDotView {
  countLabel?: Part<Label>;
  private showCallback: ((visible: boolean) => void) | null = null;

  showRedDot(visible: boolean): void {
    this.node.active = visible;
    // Runs after the node has been switched, for hiding too, and even if the visibility is the
    // same as before.
    this.showCallback?.(visible);
  }
  setRedDotCount(count: number): void {
    if (this.countLabel) this.countLabel.string = String(count);
  }
  isNull(): boolean {
    return !this.isValid;
  }
  setShowRedDotCallback(callback?: ((visible: boolean) => void) | null): void {
    // There is room for one callback: a new one replaces the old, and a call without arguments
    // removes it.
    this.showCallback = callback ?? null;
  }
}
