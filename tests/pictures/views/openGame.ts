import frameworkTexts from '../../../content/framework/texts';
import netTexts from '../../../content/net/texts';
import forms from '../../../content/ui/forms';
import heroTexts from '../../../content/heroes/texts';
import uiTexts from '../../../content/ui/texts';
import { assets } from '../../../src/engine/assets/assets';
import { pictureSource } from '../../../src/engine/assets/picture';
import type { Prefab } from '../../../src/engine/assets/prefab';
import { folderLoaders, PrefabSource } from '../../../src/engine/assets/prefabFolder';
import type { Node } from '../../../src/engine/node';
import { openScene } from '../../../src/engine/scene';
import { AudioManager } from '../../../src/framework/audio/AudioManager';
import '../../../src/framework/content/ResManager';
import { EventManager } from '../../../src/framework/bus/EventManager';
import { GameTime } from '../../../src/framework/clock/GameTime';
import { EventEnum } from '../../../src/framework/lists/EventEnum';
import { languages } from '../../../src/framework/text/languages';
import { ViewForms } from '../../../src/ui/lists/ViewForms';

/** Scene, root and texts, as the launch would leave them; without server and map. */
export async function openGame(): Promise<Node> {
  const resources = assets.defineBundle('resources');
  resources.addSource(pictureSource);
  const bundles = import.meta.glob('../../../assets/resources/**/bundle.ts');
  resources.addSource(new PrefabSource(folderLoaders(bundles, '../../../assets/resources/')));
  Object.assign(languages, frameworkTexts, heroTexts, netTexts, uiTexts);
  Object.assign(ViewForms, structuredClone(forms));
  const scene = openScene();
  GameTime.init();
  EventManager.Instance.setEventEnum(EventEnum);
  AudioManager.Instance.soundOn = false;
  return scene.add((await assets.load<Prefab>('Common/Prefabs/Root')).instantiate());
}
