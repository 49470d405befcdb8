/*
 * Loads the prefabs of the steering, button and element layers, adds them to the operation canvas
 * and keeps their view components for other code. It also switches the steering layer on and off.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { ResManager } from '#framework/content/ResManager';
import { MapButtonView } from './MapButtonView';
import { MapElementView } from './MapElementView';
import { OperationView } from './OperationView';

/** The three layers between the map and the menus. They are created once and used for all maps. */
export class OperationManager {
  /**
   * Each view is null until initWithRoot has added its layer.
   */
  OperationView: OperationView | null = null;
  MapButtonView: MapButtonView | null = null;
  MapElementView: MapElementView | null = null;

  async initWithRoot(root: Node): Promise<void> {
    const canvas = root.find('GameScene/OperationCanvas');
    if (!canvas) throw new Error('the root lacks the operation canvas');
    const layer = async (name: string): Promise<Node> =>
      canvas.add((await ResManager.loadAssetByPath<Prefab>(`Main/Operation/Prefabs/${name}`)).instantiate());
    // The layers load one after another, so their order on the canvas doesn't depend on loading
    // times.
    this.OperationView = (await layer('OperationView')).need(OperationView);
    this.MapButtonView = (await layer('MapButtonView')).need(MapButtonView);
    this.MapElementView = (await layer('MapElementView')).need(MapElementView);
  }

  onShowOperationView(): void {
    this.OperationView?.setActive(true);
  }
  /**
   * Disabling the view also releases the stick and keys, through its onDisable.
   */
  onHideOperationView(): void {
    this.OperationView?.setActive(false);
  }
}
