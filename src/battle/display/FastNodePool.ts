import type { Node } from '#engine/node';
import { addMapCleaner } from '#map/mapCleaners';

const pools: FastNodePool[] = [];

/** A stack of free nodes. They stay in the scene and keep their state, so that taking and returning one costs little. */
export class FastNodePool {
  private readonly slots: Node[] = [];
  private count = 0;

  constructor() {
    pools.push(this);
  }

  /** Detaches all pooled nodes from the scene, since destroying the map's view would destroy them, too. */
  static reset(): void {
    for (const pool of pools) for (const node of pool.slots) node.detach();
  }

  /** The free nodes of all pools. They may still be in the scene. */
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
