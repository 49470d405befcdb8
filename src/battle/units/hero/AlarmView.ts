import { readViewBox, type ViewBox } from '#engine/tiled/viewBox';
import { HeroBubbleView } from './HeroBubbleView';

/** Below the top of the screen, in the line of the notices. */
const LINE = 268;
const view: ViewBox = { left: 0, bottom: 0, right: 0, top: 0 };
let current: AlarmView | null = null;

/** What everybody has to hear in the midst of a fight: a band across the screen, where it covers no fighter. The latest counts. */
export class AlarmView extends HeroBubbleView {
  override showBubble(text: string, duration: number, delay: number): void {
    if (current?.isValid && current !== this) current.node.active = false;
    current = this;
    super.showBubble(text, duration, delay);
  }
  protected override fit({ length }: string): void {
    this.ground.width = 120 + 28 * length;
  }
  protected override keepClear(): void {
    const { node } = this;
    const [over, unit] = [node.parent, node.parent?.parent];
    if (!over || !unit?.parent || !readViewBox(unit.parent, view)) return;
    node.setPosition((view.left + view.right) / 2 - unit.x - over.x, view.top - LINE - unit.y - over.y);
  }
}
