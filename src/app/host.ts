import { readOverHttp } from '#engine/assets/dataAsset';
import { useAudioOutput } from '#engine/audio/audioOutput';
import { openPageAudio } from '#engine/audio/pageAudio';
import { watchPage } from '#engine/host/application';
import { loadFonts } from './fonts';
import { openResources } from './resources';

/** The rest of what the page gives to the game. Sound and fonts alone take longer to open than a first picture may. */
openResources(readOverHttp('./'));
watchPage();
loadFonts();
useAudioOutput(openPageAudio());
