/*
 * Provides the menu entry for group purchases. The entry is built when the inner function runs,
 * not on import.
 */
import { GroupBuyPackMenuIconView } from '#activities/packs/groupBuy/GroupBuyPackMenuIconView';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { entry } from '#resources/System/Menu/entry';

export default prefabFolder(
  {},
  { 'Prefabs/{id}/ActMenuIconView': () => () => entry(GroupBuyPackMenuIconView, ['icon/shopping-bag/amber', '拼团', 'discRed'], {}) },
);
