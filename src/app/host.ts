import { readOverHttp } from '#engine/assets/dataAsset';
import { useAudioOutput } from '#engine/audio/audioOutput';
import { openPageAudio } from '#engine/audio/pageAudio';
import { watchPage } from '#engine/host/application';
import { loadFonts } from './fonts';
import { openResources } from './resources';

// Sets up what the page offers to the game, apart from the picture. It is loaded after the first picture, since sound and fonts alone take
// longer.
openResources(readOverHttp('./'));
watchPage();
loadFonts();
useAudioOutput(openPageAudio());
