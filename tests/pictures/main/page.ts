/*
 * Brings the real client onto the page's canvas, logged in to the peer, and then publishes a
 * `main` object on the global scope. The steps follow one another through top-level awaits: stage
 * and input, fonts, resources, and at last the game itself. `main` is therefore set only once the
 * game has been entered, and a script that finds it can use the root and the services at once. If
 * a step fails, `main` never appears.
 */
import '@fontsource-variable/noto-sans-sc/index.css';
import '@fontsource-variable/noto-serif-sc/index.css';
import '@fontsource/lilita-one/index.css';
import { openResources } from '../../../src/app/resources';
import { readOverHttp } from '../../../src/engine/assets/dataAsset';
import { listenToPage } from '../../../src/engine/input/pageInput';
import { openStage } from '../../../src/engine/pixi/openStage';
import { EventManager } from '../../../src/framework/bus/EventManager';
import { EventEnum } from '../../../src/framework/lists/EventEnum';
import { services } from '../../../src/framework/services';
import { pb } from '../../../src/protocol/pb';
import { MenuViewManager } from '../../../src/ui/menu/MenuViewManager';
import { TopViewCurrencyManager } from '../../../src/ui/topBar/TopViewCurrencyManager';
import { GameViewCtrl } from '../../../src/ui/views/GameViewCtrl';
import { enterGame } from './enterGame';
import { landscape } from './landscape';
import letters from './letters.txt?raw';
import { openFeatures } from './openFeatures';

/** The main screen of a client that has logged in to the peer. `shoot.ts` and the browser test drive it through `main`. */
const element = document.querySelector('canvas')!;
const stage = await openStage(element);
listenToPage(element);
const faces = [
  '500 24px "Noto Sans SC Variable"',
  '700 24px "Noto Sans SC Variable"',
  '900 24px "Noto Serif SC Variable"',
  '24px "Lilita One"',
];
// Browsers fetch only those pieces of a font that the given letters need, so the letters in the
// text file decide what is ready before anything is drawn.
await Promise.all(faces.map(face => document.fonts.load(face, letters)));
openResources(readOverHttp('/'));
// Only the presence of the parameter counts: `?all=0` opens the features just as `?all` does.
if (new URLSearchParams(location.search).has('all')) openFeatures();
stage.start();
const root = await enterGame();
root.find('GameScene/GameMapCanvas/MapGround')!.add(landscape());
Object.assign(globalThis, {
  main: { root, services, pb, EventManager, EventEnum, game: GameViewCtrl.Instance, MenuViewManager, TopViewCurrencyManager },
});
