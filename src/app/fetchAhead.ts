import { assets } from '#engine/assets/assets';
import { PNContext } from '#framework/async/PNContext';
import { HOME_MAP, WorldTileMapPath } from '#map/MapConst';

/** The feature folders that the main screen and its map need, in the order of use. */
const mainScreen = [
  'System/Props',
  'Main/Operation',
  'System/Task',
  'System/Menu',
  'Main/Map/Common',
  WorldTileMapPath + HOME_MAP,
  'System/Menu/Activity',
  'System/Map',
  // Only new players need this folder. It is always loaded, since the client doesn't know yet whether the player is new.
  'System/Novice',
];
/** The feature folders of the pages that the main buttons and the village's buildings open, including the first tabs of these pages. */
const pages = [
  'System/Team',
  'System/Shop',
  'Activity/DailyPick',
  'System/BlackMarket',
  'Activity/RandomStore',
  'System/Challenge',
  'System/Pub',
  'System/Goddess',
  'Activity/Center',
  'Activity/DailySign',
  'System/Illustrated',
];
/** Frames to wait between two folders. Counts frames rather than seconds, since the game's first frames take long on a slow device. */
const framesBetween = 30;

/** Loads the folders for the main screen. Called while the player is still on the launch screen. */
export const fetchMainScreen = (): Promise<void> => fetchEach(mainScreen);
/** Loads the folders for the pages. Called when the game is running. */
export const fetchMainButtons = (): Promise<void> => fetchEach(pages, framesBetween);

/** Loads folders one by one, since executing their scripts also takes time. If one fails, it is loaded again when needed. */
async function fetchEach(paths: readonly string[], frames = 0): Promise<void> {
  for (const path of paths) {
    if (frames) await PNContext.Instance.waitFrames(frames);
    await assets.preload(path).catch(() => {});
  }
}
