/*
 * Checks which nodes a pool keeps and which it destroys, using a pool that accepts only nodes
 * named "spark".
 */
import { afterEach, expect, it } from 'vitest';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import { endScene, openScene } from '#engine/scene';
import { AbstractNodePool } from './AbstractNodePool';

class Sparks extends AbstractNodePool<Sparks>('Sparks') {
  createItem(): Node {
    return new Node('spark');
  }
  override shouldRecycleItem(node: Node): boolean {
    return node.name === 'spark';
  }
}
afterEach(endScene);

it('keeps nodes of its kind up to its capacity, off the screen, and destroys the others', () => {
  openScene();
  const pool = Sparks.Instance;
  pool.capacity = 2;
  const nodes = [new Node('stranger'), pool.get(), pool.get(), pool.get()];
  // The stranger is refused by its name, the next two fill the capacity of 2, and the last is one
  // too many.
  for (const node of nodes) pool.put(director.scene!.add(node));
  expect(nodes.map(node => node.isValid)).toEqual([false, true, true, false]);
  expect([pool.size(), nodes[1].parent]).toEqual([2, null]);

  // The node returned last comes out first, so `clear` finds only nodes[1] and leaves nodes[2]
  // alone.
  expect(pool.get()).toBe(nodes[2]);
  pool.clear();
  expect([pool.size(), nodes[1].isValid, nodes[2].isValid]).toEqual([0, false, true]);
});
