import { assets } from '#engine/assets/assets';
import { PNContext } from '#framework/async/PNContext';
import { HOME_MAP, WorldTileMapPath } from '#map/MapConst';

/** Feature folders that the main screen is made of, in the order in which it asks for them, and its map. */
const mainScreen = [
  'System/Props',
  'Main/Operation',
  'System/Task',
  'System/Menu',
  'Main/Map/Common',
  WorldTileMapPath + HOME_MAP,
  'System/Menu/Activity',
  'System/Map',
  // For who is new, which only the server knows.
  'System/Novice',
];
/** Those of the pages behind its main buttons and the village's doors, with what the pages open on. */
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
/** Frames before each of them: on a slow device the first picture of the game takes as long as many others. */
const pace = 30;

/** While the player is still on the login screen. */
export const fetchMainScreen = (): Promise<void> => fetchEach(mainScreen);
/** Once the game stands. */
export const fetchMainButtons = (): Promise<void> => fetchEach(pages, pace);

/** One after the other: scripts also run when they come. What fails is fetched when it is needed. */
async function fetchEach(paths: readonly string[], frames = 0): Promise<void> {
  for (const path of paths) {
    if (frames) await PNContext.Instance.waitFrames(frames);
    await assets.preload(path).catch(() => {});
  }
}
