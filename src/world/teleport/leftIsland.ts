import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';

/** The storage key with the player's account id. Hosts without QuickSDK only have the game's own id. */
const key = (): string => `${StorageKey.Is_Leave_Novice}${services.PayModule.quickData?.uid ?? services.PlayerModule.Data.UID}`;

/** Whether the player has taken the circle off the tutorial's island. */
export const hasLeftIsland = (): boolean => StorageManager.Instance.getBoolean(key());
export const rememberLeftIsland = (): void => StorageManager.Instance.setBoolean(key(), true);
