import type { Node } from '#engine/node';
import type { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';

/** A component at which the tutorial's finger can point. */
export interface NoviceTarget {
  /** The node for the finger. Without one the step is skipped. */
  getNoviceStepNode(point: NoviceStartPoint, stepID: number): Node | null | undefined;
  /** Does what a tap on that node does; the tutorial goes on when it has ended. */
  noviceStepNodeClickFunction(point: NoviceStartPoint, stepID: number): Promise<void>;
}
