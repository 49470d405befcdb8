/*
 * Builds a game root that can show views without a server. It gives the `resources` bundle its
 * sources, fills the shared tables of texts and view forms, opens a scene and returns the root
 * prefab's instance inside it. All of that has to be in place before a view is opened, so callers
 * await this first. Two small test views, a pop-up and a page, are served from here beside the
 * real prefabs.
 */
import { view } from '../../../assets/resources/Common/view';
import { fullScreen } from '../../../assets/resources/kit/frames';
import { column } from '../../../assets/resources/kit/node';
import { page, popup, forms as viewForms } from '../../../content/forms';
import frameworkTexts from '../../../content/framework/texts';
import heroTexts from '../../../content/heroes/texts';
import netTexts from '../../../content/net/texts';
import forms from '../../../content/ui/forms';
import uiTexts from '../../../content/ui/texts';
import { assets } from '../../../src/engine/assets/assets';
import { pictureSource } from '../../../src/engine/assets/picture';
import { Prefab } from '../../../src/engine/assets/prefab';
import { folderLoaders, PrefabSource } from '../../../src/engine/assets/prefabFolder';
import type { Node } from '../../../src/engine/node';
import { openScene } from '../../../src/engine/scene';
import { AudioManager } from '../../../src/framework/audio/AudioManager';
import { BaseUIComponent } from '../../../src/ui/views/BaseUIComponent';
import ExampleView from './ExampleView';
import '../../../src/framework/content/ResManager';
import { EventManager } from '../../../src/framework/bus/EventManager';
import { GameTime } from '../../../src/framework/clock/GameTime';
import { EventEnum } from '../../../src/framework/lists/EventEnum';
import { languages } from '../../../src/framework/text/languages';
import { ViewForms } from '../../../src/ui/lists/ViewForms';

/**
 * The functions run when a path is loaded, not here, which is why they may refer to `coveringView`
 * although it is declared further down.
 */
const ownViews: Readonly<Record<string, () => Prefab>> = {
  'Test/MailView': () => new Prefab(ExampleView),
  'Test/ShopView': () => new Prefab(coveringView),
};
/**
 * Folder and names correspond to the keys of `ownViews`. A path under `Test/` without an entry
 * there makes the loader throw.
 */
const testForms = viewForms('Test', { MailView: popup, ShopView: page });

/** Covers the screen. */
const coveringView = () => view(fullScreen('商店', {}, [column({ bg: 'paper', grow: 1 })]), BaseUIComponent, {});

/** Scene, root and texts, as the launch would leave them; without server and map. */
export async function openGame(): Promise<Node> {
  const resources = assets.defineBundle('resources');
  resources.addSource(pictureSource);
  // Slow, so that views can be closed while they load.
  resources.addSource({
    // The prefab is made at once, but `setTimeout` hands it to `done` only after 150 ms. Other
    // paths get undefined without the delay.
    load: async path => (path.startsWith('Test/') ? new Promise(done => setTimeout(done, 150, ownViews[path]())) : undefined),
  });
  // The glob yields functions that import a bundle on demand, keyed by relative path. The prefix
  // given to `folderLoaders` has to match the start of these keys.
  const bundles = import.meta.glob('../../../assets/resources/**/bundle.ts');
  resources.addSource(new PrefabSource(folderLoaders(bundles, '../../../assets/resources/')));
  Object.assign(languages, frameworkTexts, heroTexts, netTexts, uiTexts);
  // Cloned, so that changes to a form in `ViewForms` don't reach the content module's own objects.
  // The test forms come afterwards and win if a name occurs twice.
  Object.assign(ViewForms, structuredClone(forms));
  Object.assign(ViewForms, testForms);
  const scene = openScene();
  GameTime.init();
  EventManager.Instance.setEventEnum(EventEnum);
  AudioManager.Instance.soundOn = false;
  return scene.add((await assets.load<Prefab>('Common/Prefabs/Root')).instantiate());
}
