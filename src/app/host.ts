import { readOverHttp } from '#engine/assets/dataAsset';
import { useAudioOutput } from '#engine/audio/audioOutput';
import { openPageAudio } from '#engine/audio/pageAudio';
import { watchPage } from '#engine/host/application';
import { loadFonts } from './fonts';
import { openResources } from './resources';

// Connects the game to the browser's services, except for graphics. Loaded after the first frame, since sound and fonts alone take longer.
openResources(readOverHttp(`./${import.meta.env.DATA_FOLDER ?? ''}`));
watchPage();
loadFonts();
try {
  useAudioOutput(openPageAudio());
} catch (error) {
  console.warn('the browser has no sound', error);
}
