/*
 * `fill` starts the load or joins the one under way, then passes its items to the rows that the
 * load produced. A failed load is logged and leaves the container as it is.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Component, ComponentType } from '#engine/component';
import type { Node } from '#engine/node';
import type { PNComponent } from '#framework/base/PNComponent';
import { ReusedRows } from '#ui/helpers/ReusedRows';

/** Rows whose prefab is loaded on first use. If `fill` is called several times before that, the last call takes effect. */
export class LoadedRows<Row extends Component> {
  private readonly container: Node;
  private readonly load: () => Promise<ReusedRows<Row> | null>;
  /**
   * Kept after it settles, even with null, so a failed load isn't tried again.
   */
  private loading: Promise<ReusedRows<Row> | null> | undefined;

  constructor(owner: PNComponent, container: Node, path: string, type: ComponentType<Row>) {
    this.load = async () => {
      try {
        return new ReusedRows(container, await owner.loadAssetByPath<Prefab>(path), type);
      } catch (error) {
        owner.logger.error(`the rows "${path}" can't be shown:`, error);
        return null;
      }
    };
    this.container = container;
  }

  async fill<T>(items: readonly T[], bind: (row: Row, item: T, index: number) => void): Promise<void> {
    const rows = await (this.loading ??= this.load());
    // The container may have been destroyed during the wait. Waiting calls resume in order, so the
    // last one's items remain.
    if (this.container.isValid) rows?.fill(items, bind);
  }
}
