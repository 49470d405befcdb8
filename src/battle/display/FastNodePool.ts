import type { Node } from '#engine/node';
import { addMapCleaner } from '#map/mapCleaners';

const pools: FastNodePool[] = [];

/** A stack of nodes that stay where they are in the scene: nothing is detached, searched or cleared. */
export class FastNodePool {
  private readonly slots: Node[] = [];
  private count = 0;

  constructor() {
    pools.push(this);
  }

  /** Takes all pooled nodes out of the scene, before the map's view is destroyed and they with it. */
  static reset(): void {
    for (const pool of pools) for (const node of pool.slots) node.detach();
  }

  /** The free nodes of all pools. They may still hang in the scene, unseen. */
  static waiting(): Node[] {
    return pools.flatMap(({ slots, count }) => slots.slice(0, count));
  }

  get size(): number {
    return this.count;
  }
  put(node: Node | null | undefined): void {
    if (node) this.slots[this.count++] = node;
  }
  get(): Node | null {
    while (this.count > 0) if (this.slots[--this.count].isValid) return this.slots[this.count];
    return null;
  }
}

addMapCleaner({ nodes: () => FastNodePool.reset() });
