import { readOverHttp } from '../engine/assets/dataAsset';
import { useAudioOutput } from '../engine/audio/audioOutput';
import { WebAudioOutput } from '../engine/audio/webAudio';
import { watchPage } from '../engine/host/application';
import { listenToPage } from '../engine/input/pageInput';
import { family } from '../engine/pixi/faces';
import { openStage } from '../engine/pixi/openStage';
import { PageTextInput } from '../engine/widgets/pageTextInput';
import { useTextInput } from '../engine/widgets/textInput';
import { loadFonts } from './fonts';
import { runLaunchScene } from './launchScene';
import { openResources } from './resources';

/** The client in a page. */
const element = document.body.appendChild(document.createElement('canvas'));
const stage = await openStage(element);
listenToPage(element);
useTextInput(new PageTextInput(element, family.body));
useAudioOutput(new WebAudioOutput());
watchPage();
openResources(readOverHttp('./'));
loadFonts();

const page = new URLSearchParams(location.search).get('page');
if (import.meta.env.DEV && page) await (await import('./pages/pages')).openPage(page);
else runLaunchScene();
stage.start();
