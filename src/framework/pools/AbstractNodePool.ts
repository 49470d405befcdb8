import type { Node } from '#engine/node';
import { SingletonComponent } from '../base/SingletonComponent';
import { AbstractPool } from './AbstractPool';

/** Creates a base class for a pool of nodes with a single instance: `class Sparks extends AbstractNodePool<Sparks>('Sparks') {}`. */
export function AbstractNodePool<T>(name: string) {
  abstract class NodePoolBase extends SingletonComponent<T>(name) {
    private readonly pool = poolOf(this);

    abstract createItem(): Node;
    destroyItem(node: Node): void {
      node.destroy();
    }
    resetItem(_node: Node): void {}
    shouldRecycleItem(_node: Node): boolean {
      return true;
    }

    get capacity(): number {
      return this.pool.capacity;
    }
    set capacity(most: number) {
      this.pool.capacity = most;
    }
    get(): Node {
      return this.pool.get();
    }
    put(node: Node): void {
      this.pool.put(node);
    }
    clear(): void {
      this.pool.clear();
    }
    size(): number {
      return this.pool.size();
    }

    /** Destroys the idle nodes, which belong to no scene. */
    override onDestroy(): void {
      this.clear();
      super.onDestroy();
    }
  }
  return NodePoolBase;
}

interface NodeKind {
  createItem(): Node;
  destroyItem(node: Node): void;
  resetItem(node: Node): void;
  shouldRecycleItem(node: Node): boolean;
}

/** Creates the pool that a node pool wraps. The node pool is a component already, so it can't extend `AbstractPool` as well. */
function poolOf(kind: NodeKind): AbstractPool<Node> {
  return new (class extends AbstractPool<Node> {
    protected createItem = () => kind.createItem();
    protected destroyItem = (node: Node) => kind.destroyItem(node);
    protected override shouldRecycleItem = (node: Node) => kind.shouldRecycleItem(node);
    protected override resetItem(node: Node): void {
      kind.resetItem(node);
      node.detach();
    }
  })();
}
