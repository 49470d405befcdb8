/*
 * Provides the community's menu entry. The id in the path is ignored, so each one gets the same
 * icon.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { CommunityMenuIconView } from '#social/community/CommunityMenuIconView';
import '#art/folders/all';
import { entry } from '#resources/System/Menu/entry';

export default prefabFolder(
  {},
  { 'Prefabs/{id}/ActMenuIconView': () => () => entry(CommunityMenuIconView, ['icon/three-friends/buttonGreen', '社区'], {}) },
);
