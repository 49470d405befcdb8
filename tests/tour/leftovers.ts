import type { Node } from '#engine/node';
import type { Visitor } from '#tests/play/Visitor';

const countNodes = (node: Node): number => node.children.reduce((sum, child) => sum + countNodes(child), 1);

/** What a tour could leave behind. */
export async function leftovers({ client }: Visitor) {
  const { director, screen, touchInput, EventManager } = client;
  const { TimerQueue } = await import('#framework/clock/TimerQueue');
  const emitters = [EventManager.Instance.getEventTarget(), director, screen, touchInput];
  return {
    nodes: countNodes(director.scene!),
    listeners: emitters.reduce((sum, { size }) => sum + size, 0),
    timers: TimerQueue.running + director.scheduled.size,
  };
}
