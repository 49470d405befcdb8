/*
 * Provides the menu entry for following the game's account. The outer function ignores the id, the
 * inner builds the entry.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { FollowAwemeMenuIconView } from '#social/follow/FollowAwemeMenuIconView';
import '#art/folders/all';
import { entry } from '#resources/System/Menu/entry';

export default prefabFolder(
  {},
  { 'Prefabs/{id}/ActMenuIconView': () => () => entry(FollowAwemeMenuIconView, ['icon/heart-plus/red', '关注'], {}) },
);
