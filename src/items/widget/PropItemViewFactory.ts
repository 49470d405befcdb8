import { NodePool } from '#engine/assets/nodePool';
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { Singleton } from '#framework/base/Singleton';
import { ResManager } from '#framework/content/ResManager';
import { Logger } from '#framework/log/Logger';
import type { BasePropData } from '../records/BasePropData';
import { PropDataFactory } from '../records/PropDataFactory';
import { PropItemView } from './PropItemView';
import type { PropItemViewConfig } from './PropItemViewConfig';

type Absent = null | undefined;

const PATH = 'System/Props/Prefabs/Single/PropItemView';
/** The number of widgets created at the start, enough for the first rewards. */
const PREPARED_VIEWS = 20;
const logger = new Logger('PropItemViewFactory');

/** The pool of item widgets. Widgets that are destroyed with a view need not be returned. */
export class PropItemViewFactory extends Singleton<PropItemViewFactory>() {
  private readonly pool = new NodePool('PropItem');
  private prefab: Prefab | null = null;

  get spareCount(): number {
    return this.pool.size;
  }

  async init(): Promise<void> {
    try {
      const prefab = await this.load();
      for (let i = 0; i < PREPARED_VIEWS; i++) this.pool.put(prefab.instantiate());
    } catch (error) {
      logger.warn('widgets will be made when they are needed:', error);
    }
  }

  /** Adds a filled widget to the parent. Null if the parent was destroyed meanwhile. */
  async createPropItemView(
    record: BasePropData | Absent,
    parent: Node | Absent,
    config?: PropItemViewConfig | null,
  ): Promise<PropItemView | null> {
    if (!parent?.isValid) return null;
    const view = await this.getPropItemView(record, config);
    if (!parent.isValid) {
      this.recyclePropItem(view);
      return null;
    }
    view?.setNodeParent(parent);
    return view;
  }
  /** A filled widget without a parent. */
  async getPropItemView(record: BasePropData | Absent, config?: PropItemViewConfig | null): Promise<PropItemView | null> {
    if (!record) return null;
    const view = await this.take();
    await view.setPropItemView(record, config);
    return view;
  }
  /** A widget from the pool, or a new one. */
  async take(): Promise<PropItemView> {
    return (this.pool.get() ?? (await this.load()).instantiate()).need(PropItemView);
  }

  recyclePropItem(view: PropItemView | Absent, recycleRecord = false): void {
    if (!view?.isValid) return;
    if (recycleRecord) PropDataFactory.Instance.recyclePropData(view.getPropData());
    this.pool.put(view.node);
    view.reset();
  }
  /** Returns the widgets to the pool, and empties the array. */
  recyclePropItems(views: (PropItemView | Absent)[] | Absent, recycleRecord = false): void {
    for (const view of views?.splice(0) ?? []) this.recyclePropItem(view, recycleRecord);
  }

  private async load(): Promise<Prefab> {
    if (this.prefab?.isValid) return this.prefab;
    const prefab = await ResManager.loadAssetByPath<Prefab>(PATH);
    prefab.addRef();
    return (this.prefab = prefab);
  }
}
