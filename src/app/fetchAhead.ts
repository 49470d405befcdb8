import { assets } from '#engine/assets/assets';
import { HOME_MAP, WorldTileMapPath } from '#map/core/MapConst';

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

/** While the player is still on the login screen. */
export const fetchMainScreen = (): Promise<void> => fetchEach(mainScreen);

/** One after the other: scripts also run when they come. What fails is fetched when it is needed. */
async function fetchEach(paths: readonly string[]): Promise<void> {
  for (const path of paths) await assets.preload(path).catch(() => {});
}
