import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { CancellationToken } from '#framework/async/CancellationToken';
import type { PNComponent } from '#framework/base/PNComponent';

/**
 * Parts of a widget, by the paths of their prefabs. A part is made when it is first shown, and only switched afterwards. The latest call
 * for each part holds.
 */
export class LazyParts {
  private readonly owner: PNComponent;
  private readonly made = new Map<string, Node>();
  /** The parts that show as soon as they are loaded, each with its latest request. */
  private readonly awaited = new Map<string, object>();

  constructor(owner: PNComponent) {
    this.owner = owner;
  }

  get(path: string): Node | undefined {
    return this.made.get(path);
  }

  /**
   * Shows a part. `dress` runs once the part shows: at once if it was made before, and not at all if it was hidden or asked for again
   * meanwhile.
   */
  async show(path: string, parent: Node, token?: CancellationToken, dress?: (part: Node) => unknown): Promise<void> {
    let part = this.made.get(path);
    if (!part) {
      const request = {};
      this.awaited.set(path, request);
      const prefab = await this.owner.loadAssetByPath<Prefab>(path);
      if (this.awaited.get(path) !== request || token?.isCancellationRequested || !parent.isValid) return;
      this.awaited.delete(path);
      part = parent.add(prefab.instantiate());
      this.made.set(path, part);
    }
    part.active = true;
    await dress?.(part);
  }
  hide(path: string): void {
    this.awaited.delete(path);
    const part = this.made.get(path);
    if (part) part.active = false;
  }
  hideAll(except?: string): void {
    for (const path of this.awaited.keys()) if (path !== except) this.awaited.delete(path);
    for (const [path, part] of this.made) if (path !== except) part.active = false;
  }
}
