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

/**
 * Manages modal backgrounds, which block input to everything below them. Used by views, and by code that blocks the screen while it waits.
 */
export class ModalManager extends SingletonComponent<ModalManager>('ModalManager') {
  /** Prefab of the background. Its root has a child "bg" with the dark picture. */
  prefab!: Part<Prefab>;
  private readonly pool = new NodePool('Modal');
  private layers: Layers | null = null;

  setGameUIManager(manager: Layers): void {
    this.layers = manager;
  }

  /** Shows a background on top of a layer. Pass it to `hide` afterwards. */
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
    // May have been hidden below a full-screen view.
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
