/*
 * Keeps detached icon nodes for reuse, and loads and instantiates the prefab when a path has none
 * left.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { Singleton } from '#framework/base/Singleton';
import { services } from '#framework/services';

/** A pool of unused icons, by prefab path. */
export class ActivitesItemPoolMgr extends Singleton<ActivitesItemPoolMgr>() {
  private readonly pools = new Map<string, Node[]>();

  async getItemNode(path: string): Promise<Node> {
    return this.pools.get(path)?.pop() ?? (await services.ResManager.loadAssetByPath<Prefab>(path)).instantiate();
  }
  recyleItemNode(path: string, node: Node): void {
    // Detached first, so that a pooled node no longer hangs in the slot that gave it back.
    node.detach();
    this.pools.set(path, [...(this.pools.get(path) ?? []), node]);
  }
  destroyItemNode(path: string): void {
    for (const node of this.pools.get(path) ?? []) node.destroy();
    this.pools.delete(path);
  }
}
