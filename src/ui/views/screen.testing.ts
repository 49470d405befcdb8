/*
 * Builds the screen layers and view managers that view tests need, without real content, and takes
 * them down again. A test calls `openLayers` first, registers views with `form`, and moves
 * promises on with `settle` and game time with `pass`. `closeLayers` must follow, because the
 * asset bundle and the list of forms are shared by all tests in the same process.
 */
import { forms } from '#content/forms';
import type { Asset } from '#engine/assets/asset';
import { assets } from '#engine/assets/assets';
import { Prefab } from '#engine/assets/prefab';
import { Camera, Canvas } from '#engine/canvas';
import { player } from '#engine/input/player';
import { pin } from '#engine/layout/pin';
import { Node } from '#engine/node';
import { endScene, openScene } from '#engine/scene';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import '#framework/content/ResManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { ConsoleEx } from '#framework/log/ConsoleEx';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { type ViewForm, type ViewFormName, ViewForms } from '../lists/ViewForms';
import { ViewLayer } from '../lists/ViewLayer';
import { Backdrop } from './Backdrop';
import { GameUIManager } from './GameUIManager';
import { ModalManager } from './ModalManager';

type Loads = (path: string) => Asset | undefined | Promise<Asset | undefined>;
let source: Loads = () => undefined;
// Registered once; the arrow function looks up `source` at each load, so every `openLayers` can
// put in its own loader.
assets.defineBundle('resources').addSource({ load: path => source(path) });

const edges = { left: 0, right: 0, top: 0, bottom: 0 };
const child = (parent: Node, name: string): Node => parent.add(new Node(name));

function canvas(root: Node, name: string, priority: number): Node {
  // The camera is made first, since the canvas is given it on creation.
  const camera = child(root, `${name}Camera`).addComponent(Camera);
  camera.priority = priority;
  camera.node.setPosition(360, 640);
  const made = child(root, name);
  made.addComponent(Canvas, { camera });
  return made;
}
function modal(): Node {
  const made = new Node('Modal');
  pin(made, edges);
  made.addComponent(Backdrop);
  pin(child(made, 'bg'), edges);
  return made;
}

/** Creates the game's empty screen layers for a test. `load` supplies the assets of the bundle "resources". */
export function openLayers(load: Loads = () => undefined): GameUIManager {
  source = load;
  ConsoleEx.isEnable = false;
  Logger.level = LogLevel.ERROR;
  const scene = openScene();
  GameTime.init();
  EventManager.Instance.setEventEnum(EventEnum);
  AudioManager.Instance.soundOn = false;
  const root = new Node('Root');
  const map = canvas(root, 'Map', 0);
  const operation = canvas(root, 'Operation', 1);
  const ui = canvas(root, 'UI', 2);
  const layers = Object.fromEntries(
    Object.keys(ViewLayer).map(name => {
      // The map and the operation layer are canvases of their own; the others become children of
      // the UI canvas. The keys must match the manager's fields: "Popup" yields `PopupLayer`.
      if (name === 'Map') return ['MapLayer', map];
      if (name === 'GameOperation') return ['GameOperationLayer', operation];
      const layer = child(ui, name);
      pin(layer, edges);
      return [`${name}Layer`, layer];
    }),
  );
  root.addComponent(ModalManager, { prefab: new Prefab(modal) });
  const manager = root.addComponent(GameUIManager, layers);
  // The root joins the scene last, when its layers and both managers are complete.
  scene.add(root);
  return manager;
}

export function closeLayers(): void {
  // Ends the scene before the assets are released, so that no view still uses them.
  endScene();
  assets.defineBundle('resources').releaseAll();
  for (const name of Object.keys(ViewForms)) delete ViewForms[name as ViewFormName];
}

/** Registers a form whose prefab path is "test/<name>". */
export function form(name: ViewFormName, behaviour: Partial<ViewForm> = {}): ViewForm {
  // The registered object itself is returned, so tests can pass it to the manager and compare it
  // by identity.
  return (ViewForms[name] = forms('test', { [name]: behaviour })[name]!);
}

/** Lets pending promises continue. */
export const settle = async (turns = 12): Promise<void> => {
  // Each `await null` gives way for one turn of the promise queue; the game's time stands still.
  for (let i = 0; i < turns; i++) await null;
};
/** Advances the game's time frame by frame. */
export async function pass(seconds: number, frame = 1 / 30): Promise<void> {
  await settle();
  // The last frame is cut to what is left: 0.05 s is one frame of 1/30 s and one of 1/60 s. The
  // small limit keeps rounding errors from adding another frame, so 0.2 s takes six.
  for (let left = seconds; left > 1e-9; left -= frame) {
    player.wait(Math.min(left, frame), frame);
    // Lets code that waited for this frame go on before the next one.
    await settle(4);
  }
}
