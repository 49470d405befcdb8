import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';

/** A dot of an `Indicator`. */
export class IndicatorDot extends BaseComponent {
  /** Shown for the current page. */
  activeNode!: Part<Node>;

  setStatus(on: boolean): void {
    this.activeNode.active = on;
  }
}
