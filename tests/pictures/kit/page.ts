/*
 * Builds a small engine scene in the browser, with fonts, sound, camera and canvas but no game,
 * and fills it with one view chosen by the address. Names in the gallery come first; others are
 * looked up among the scenes, which load what they need themselves. Once the view stands, its name
 * is put on `globalThis.result`, the sign that the picture script waits for.
 */
import '@fontsource-variable/noto-sans-sc/index.css';
import '@fontsource-variable/noto-serif-sc/index.css';
import '@fontsource/lilita-one/index.css';
import { gallery } from '../../../assets/resources/kit/gallery';
// All letters that it shows: a letter painted before its font came stays a box.
import words from '../../../assets/resources/kit/gallery.ts?raw';
import { assets } from '../../../src/engine/assets/assets';
import { pictureSource } from '../../../src/engine/assets/picture';
import { Camera, Canvas } from '../../../src/engine/canvas';
import { listenToPage } from '../../../src/engine/input/pageInput';
import { player } from '../../../src/engine/input/player';
import { Node } from '../../../src/engine/node';
import { family } from '../../../src/engine/pixi/faces';
import { openStage } from '../../../src/engine/pixi/openStage';
import { openScene } from '../../../src/engine/scene';
import { screen } from '../../../src/engine/screen';
import { PageTextInput } from '../../../src/engine/widgets/pageTextInput';
import { useTextInput } from '../../../src/engine/widgets/textInput';
import { AudioManager } from '../../../src/framework/audio/AudioManager';
import { EventManager } from '../../../src/framework/bus/EventManager';
import { GameTime } from '../../../src/framework/clock/GameTime';
import '../../../src/framework/content/ResManager';
import { EventEnum } from '../../../src/framework/lists/EventEnum';
import { scenes } from './scenes';
import sceneWords from './scenes.ts?raw';

/** The kit's gallery, page by page, or a scene: `?view=controls`. */
const element = document.querySelector('canvas')!;
const stage = await openStage(element, 0x24395f);
listenToPage(element);
useTextInput(new PageTextInput(element, family.body));
const view = new URLSearchParams(location.search).get('view') ?? 'controls';
const faces = [
  '500 24px "Noto Sans SC Variable"',
  '700 24px "Noto Sans SC Variable"',
  '900 24px "Noto Serif SC Variable"',
  '24px "Lilita One"',
];
// These fonts come in pieces by character range, and the browser fetches a piece when its letters
// are asked for. So the text of both sources is passed, plus a few letters that `scenes.ts`
// doesn't contain.
await Promise.all(faces.map(face => document.fonts.load(face, `${words}${sceneWords}基础进阶特殊`)));
await document.fonts.ready;

const scene = openScene();
// `scenes.ts` has named this bundle already, on import, to add its prefabs; here the painted
// pictures join them.
assets.defineBundle('resources').addSource(pictureSource);
GameTime.init();
EventManager.Instance.setEventEnum(EventEnum);
scene.add(new Node('AudioManager')).addComponent(AudioManager);
const camera = scene.add(new Node('Camera')).addComponent(Camera);
// With the camera at half the width and height, the point 0, 0 lies in the lower left corner of
// the picture.
camera.node.setPosition(screen.width / 2, screen.height / 2);
const canvas = scene.add(new Node('Canvas'));
canvas.addComponent(Canvas, { camera });
// Started before the view is added, so the engine is running while a scene waits for its prefab.
stage.start();
if (view in gallery) canvas.add(gallery[view as keyof typeof gallery]());
else await scenes[view](canvas);
// Set last: if building the view throws, `result` stays undefined.
Object.assign(globalThis, { stage, player, canvas, result: view });
