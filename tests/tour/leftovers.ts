import type { Node } from '#engine/node';
import type { Visitor } from '#tests/play/Visitor';
import { worldOf } from '#tests/world/tour';

/**
 * Counts the nodes below a node. Left out are pooled nodes, whose number on the map depends only on how its last fight went, and the menu's
 * carousel, which turns by itself and has different icons.
 */
const countNodes = (node: Node, pooled: ReadonlySet<Node>): number =>
  pooled.has(node) || node.name === 'ActivitesPageView' ? 0 : node.children.reduce((sum, child) => sum + countNodes(child, pooled), 1);

/**
 * Counts what a tour could leave behind. First waits until the team has recovered from its last fight, since healing has timers and nodes
 * of its own.
 */
export async function leftovers(game: Visitor) {
  const { director, screen, touchInput, EventManager } = game.client;
  const { BattleUnit } = await import('#battle/units/fighting/BattleUnit');
  const isAtRest = (unit: unknown) => !(unit instanceof BattleUnit) || unit.getBuffAry().every(buff => buff.isPermanent());
  await game.until(() => worldOf(game).view.getUnitList().every(isAtRest), 'the team to be at rest');
  // By then the fight's last numbers have faded. Numbers that wait for the next fight go back to their pool.
  await game.run(2);
  const { ReleaseAllLabelEffect } = await import('#battle/display/UnitLabelEffect');
  ReleaseAllLabelEffect();
  const { TimerQueue } = await import('#framework/clock/TimerQueue');
  const { FastNodePool } = await import('#battle/display/FastNodePool');
  const emitters = [EventManager.Instance.getEventTarget(), director, screen, touchInput];
  return {
    nodes: countNodes(director.scene!, new Set(FastNodePool.waiting())),
    listeners: emitters.reduce((sum, { size }) => sum + size, 0),
    timers: TimerQueue.running + director.scheduled.size,
  };
}
