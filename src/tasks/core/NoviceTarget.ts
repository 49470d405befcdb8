import type { Node } from '#engine/node';
import type { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';

/** A component with nodes that the tutorial's finger can point at. */
export interface NoviceTarget {
  /** The node to point at. Without one, the step is skipped. If the tutorial waits for a page's data, null ends that wait. */
  getNoviceStepNode(point: NoviceStartPoint, stepID: number): Node | null | undefined;
  /** Performs the tap on that node. The next step begins after the promise resolves. */
  noviceStepNodeClickFunction(point: NoviceStartPoint, stepID: number): Promise<void>;
}
