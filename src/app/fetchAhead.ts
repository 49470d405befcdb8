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

/** What the main buttons open: heroes, tavern, shop, challenges, statue of the goddess, black market. */
const mainButtons = ['System/Team', 'System/Pub', 'System/Shop', 'System/Challenge', 'System/Goddess', 'System/BlackMarket'];

/** While the player is still on the login screen. */
export const fetchMainScreen = (): Promise<void> => fetchEach(mainScreen);
/** Once the game stands. */
export const fetchMainButtons = (): Promise<void> => fetchEach(mainButtons);

/** One after the other: scripts also run when they come. What fails is fetched when it is needed. */
async function fetchEach(paths: readonly string[]): Promise<void> {
  for (const path of paths) await assets.preload(path).catch(() => {});
}
