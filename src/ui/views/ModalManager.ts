import { NodePool } from '#engine/assets/nodePool';
import type { Prefab } from '#engine/assets/prefab';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { nameClass } from '#framework/base/classNames';
import { SingletonComponent } from '#framework/base/SingletonComponent';
import { ViewLayer } from '../lists/ViewLayer';

interface Layers {
  getViewLayer(layer: ViewLayer): Node | undefined;
}

/** Keeps the backgrounds that stand between a view and what lies below it. Also for code that blocks the screen while it waits. */
export class ModalManager extends SingletonComponent<ModalManager>('ModalManager') {
  /** The background. Its root has a child "bg", the dark picture. */
  prefab!: Part<Prefab>;
  private readonly pool = new NodePool('Modal');
  private layers: Layers | null = null;

  setGameUIManager(manager: Layers): void {
    this.layers = manager;
  }

  /** Shows a background on top of the layer. Give it back with `hide`. */
  show(layer: ViewLayer = ViewLayer.Top): Node {
    const node = this.pool.get() ?? this.prefab.instantiate();
    this.resetNode(node);
    this.layers?.getViewLayer(layer)?.add(node);
    return node;
  }
  hide(node: Node | null | undefined): void {
    if (!node?.isValid) return;
    node.off(NodeEvent.Click);
    this.pool.put(node);
  }
  resetNode(node: Node): void {
    node.active = true;
    // A used background may have been hidden under a view that covered the screen.
    node.visible = true;
    const background = node.child('bg');
    if (!background) return;
    background.active = false;
    background.opacity = 255;
  }
  override onDestroy(): void {
    this.pool.clear();
    super.onDestroy();
  }
}
nameClass('ModalManager', ModalManager);
