import type { Node } from '#engine/node';
import type { Visitor } from '#tests/play/Visitor';

/** How many pooled nodes hang on the map depends only on how its last fight went. */
const countNodes = (node: Node, pooled: ReadonlySet<Node>): number =>
  pooled.has(node) ? 0 : node.children.reduce((sum, child) => sum + countNodes(child, pooled), 1);

/** What a tour could leave behind. */
export async function leftovers({ client }: Visitor) {
  const { director, screen, touchInput, EventManager } = client;
  const { TimerQueue } = await import('#framework/clock/TimerQueue');
  const { FastNodePool } = await import('#battle/display/FastNodePool');
  const emitters = [EventManager.Instance.getEventTarget(), director, screen, touchInput];
  return {
    nodes: countNodes(director.scene!, new Set(FastNodePool.waiting())),
    listeners: emitters.reduce((sum, { size }) => sum + size, 0),
    timers: TimerQueue.running + director.scheduled.size,
  };
}
