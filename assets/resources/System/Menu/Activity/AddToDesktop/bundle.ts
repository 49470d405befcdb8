/*
 * Provides the menu entry for adding the game to the desktop, the same for each id in the path.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { AddToDesktopMenuIconView } from '#platform/entries/entryIcons';
import '#art/folders/all';
import { entry } from '#resources/System/Menu/entry';

export default prefabFolder(
  {},
  { 'Prefabs/{id}/ActMenuIconView': () => () => entry(AddToDesktopMenuIconView, ['icon/phone/blue', '到桌面', 'discRed'], {}) },
);
