import { assets } from '#engine/assets/assets';
import { PNContext } from '#framework/async/PNContext';
import { HOME_MAP, WorldTileMapPath } from '#map/MapConst';

/** The feature folders that the main screen needs, in the order in which it needs them, and its map. */
const mainScreen = [
  'System/Props',
  'Main/Operation',
  'System/Task',
  'System/Menu',
  'Main/Map/Common',
  WorldTileMapPath + HOME_MAP,
  'System/Menu/Activity',
  'System/Map',
  // For new players, whom only the server knows.
  'System/Novice',
];
/** The feature folders of the pages behind the main buttons and the village's doors, and of the tabs on which those open. */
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
/** Frames between two of these folders. On a slow device, the first picture of the game takes as long as many others. */
const pace = 30;

/** Loads the main screen's folders, while the player is on the login screen. */
export const fetchMainScreen = (): Promise<void> => fetchEach(mainScreen);
/** Loads the folders of the pages, once the game is running. */
export const fetchMainButtons = (): Promise<void> => fetchEach(pages, pace);

/** Loads folders one after the other, since their scripts also run when they arrive. What fails is loaded when it is needed. */
async function fetchEach(paths: readonly string[], frames = 0): Promise<void> {
  for (const path of paths) {
    if (frames) await PNContext.Instance.waitFrames(frames);
    await assets.preload(path).catch(() => {});
  }
}
