/*
 * Builds the permanent node tree, with one branch for the game scene and one for the interface.
 * Each of its three canvases is tied to a camera, whose priority rises from the map over the
 * operation layer to the interface. The layers are then handed to `GameUIManager`, and
 * `ModalManager` sits on the same root.
 */
import { Prefab } from '#engine/assets/prefab';
import { Camera, Canvas } from '#engine/canvas';
import type { Node } from '#engine/node';
import { attach, edges, node } from '#kit/node';
import { GameUIManager } from '#ui/views/GameUIManager';
import { ModalManager } from '#ui/views/ModalManager';
import { ScreenCentre } from '#ui/views/ScreenCentre';
import { DropDownListInit } from '#ui/widgets/dropDown/DropDownListInit';
import { hourglass } from './hourglass';
import Modal from './Modal';

/**
 * A full-size layer of the interface, known by its name.
 */
const layer = (name: string): Node => node({ name, pin: edges });

function camera(name: string, priority: number): Camera {
  const made = attach(node({ name }), Camera, {});
  made.priority = priority;
  return made;
}
/**
 * A camera with `ScreenCentre`. The map's camera goes without it.
 */
function still(name: string, priority: number): Camera {
  const made = camera(name, priority);
  attach(made, ScreenCentre, {});
  return made;
}

/**
 * The nodes that outlast all maps and views: the map, what lies over it, and the layers of the interface. Each is drawn by its own camera.
 */
export default () => {
  const mapCamera = camera('GameMapCamera', 0);
  const operationCamera = still('OperationCamera', 10);
  const uiCamera = still('UICamera', 20);
  const map = node({ name: 'GameMapCanvas' }, [node({ name: 'MapGround' })]);
  const operation = node({ name: 'OperationCanvas' });
  // Names and variables match by position, here and in the next line.
  const [menu, content, popup, novice] = ['Menu', 'Content', 'Popup', 'Novice'].map(layer);
  const [transition, top, dev] = ['Transition', 'Top', 'Dev'].map(layer);
  const dropDown = node({ name: 'DropDown', pin: edges }, [node({ name: 'DDLClick', pin: edges })]);
  attach(dropDown, DropDownListInit, {});
  // Later children lie over earlier ones: a popup covers content, the hourglass covers everything
  // up to `Top`, and `Dev` is above all.
  const ui = node({ name: 'UICanvas' }, [menu, content, popup, novice, transition, top, hourglass(), dropDown, dev]);
  // Only the map's canvas turns `fit` off.
  attach(map, Canvas, { camera: mapCamera, fit: false });
  attach(operation, Canvas, { camera: operationCamera });
  attach(ui, Canvas, { camera: uiCamera });

  const root = node({ name: 'Root' }, [
    node({ name: 'GameScene' }, [map, mapCamera, operation, operationCamera]),
    node({ name: 'UIScene' }, [uiCamera, ui]),
  ]);
  // Gets the factory wrapped in a prefab, not a finished node, so veils can be made when needed.
  attach(root, ModalManager, { prefab: new Prefab(Modal) });
  attach(root, GameUIManager, {
    MapLayer: map,
    GameOperationLayer: operation,
    MenuLayer: menu,
    ContentLayer: content,
    PopupLayer: popup,
    NoviceLayer: novice,
    TransitionLayer: transition,
    TopLayer: top,
    DevLayer: dev,
  });
  return root;
};
