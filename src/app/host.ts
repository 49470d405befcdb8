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
guardBack();

/**
 * Has the phone's "back" first use up a step that the page adds to its history: thumbs that steer in from the screen's edge also mean
 * "back" to the phone, and the fight would be lost. Browsers skip steps that were added without a touch, hence not before the next one.
 */
function guardBack(): void {
  let isGuarded = false;
  addEventListener('touchend', () => {
    if (isGuarded) return;
    isGuarded = true;
    // Entering the game ends the count of reloads in the latest step only. Hence it moves there.
    const { state } = history;
    history.replaceState(null, '');
    history.pushState(state, '');
  });
  addEventListener('popstate', () => {
    isGuarded = false;
  });
}
