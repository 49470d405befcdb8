/*
 * Writes the line-up's power before and after a change into a toast, and colours the new value by
 * comparing the two.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { ToastItemView } from '../popups/ToastItemView';
import { GREEN_UP_COLOR } from '../widgets/looks/ColorConst';

const lowerColour = 0xef5260;

/** A toast that shows a change of the line-up's power. */
export class HeroPowerToastItemView extends ToastItemView {
  before!: Part<Label>;
  after!: Part<Label>;

  override setUI({ before, after }: { before: number; after: number }): void {
    this.before.string = String(before);
    this.after.string = String(after);
    // Only a real rise is green; equal values get `lowerColour`.
    this.after.colour = after > before ? GREEN_UP_COLOR : lowerColour;
  }
}
