import type { Node } from '../node';

/** A pool of nodes outside the scene. `get` returns the one that was put in last. */
export class NodePool {
  readonly name: string;
  private readonly nodes: Node[] = [];

  constructor(name = '') {
    this.name = name;
  }

  get size(): number {
    return this.nodes.length;
  }
  /** Puts a node into the pool. One that is in it already, or destroyed, is ignored. */
  put(node: Node): void {
    if (!node.isValid || this.nodes.includes(node)) return;
    node.detach();
    this.nodes.push(node);
  }
  get(): Node | null {
    for (let node = this.nodes.pop(); node; node = this.nodes.pop()) if (node.isValid) return node;
    return null;
  }
  /** Destroys all nodes in the pool. */
  clear(): void {
    for (const node of this.nodes.splice(0)) node.destroy();
  }
}
