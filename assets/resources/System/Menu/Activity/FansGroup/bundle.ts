/*
 * Provides the fan group's menu entry for whatever id the path holds. No disc is named for it.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { FansGroupMenuIconView } from '#social/fansGroup/FansGroupMenuIconView';
import '#art/folders/all';
import { entry } from '#resources/System/Menu/entry';

export default prefabFolder(
  {},
  { 'Prefabs/{id}/ActMenuIconView': () => () => entry(FansGroupMenuIconView, ['icon/vertical-banner/purple', '粉丝团'], {}) },
);
