import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { CancellationToken } from '#framework/async/CancellationToken';
import type { PNComponent } from '#framework/base/PNComponent';

/**
 * Optional parts of a widget, by prefab path. A part is created when it is first shown; afterwards it is only switched on and off. If calls
 * for the same part overlap, the latest one counts.
 */
export class LazyParts {
  private readonly owner: PNComponent;
  private readonly made = new Map<string, Node>();
  /** By path: the latest request for a part that is still loading. */
  private readonly requests = new Map<string, object>();

  constructor(owner: PNComponent) {
    this.owner = owner;
  }

  get(path: string): Node | undefined {
    return this.made.get(path);
  }

  /** Shows a part, then calls `setUp`. Does neither if a newer call for the part comes while it loads. */
  async show(path: string, parent: Node, token?: CancellationToken, setUp?: (part: Node) => unknown): Promise<void> {
    let part = this.made.get(path);
    if (!part) {
      const request = {};
      this.requests.set(path, request);
      const prefab = await this.owner.loadAssetByPath<Prefab>(path);
      if (this.requests.get(path) !== request || token?.isCancellationRequested || !parent.isValid) return;
      this.requests.delete(path);
      part = parent.add(prefab.instantiate());
      this.made.set(path, part);
    }
    part.active = true;
    await setUp?.(part);
  }
  hide(path: string): void {
    this.requests.delete(path);
    const part = this.made.get(path);
    if (part) part.active = false;
  }
  hideAll(except?: string): void {
    for (const path of this.requests.keys()) if (path !== except) this.requests.delete(path);
    for (const [path, part] of this.made) if (path !== except) part.active = false;
  }
}
