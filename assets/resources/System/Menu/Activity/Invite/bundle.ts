/*
 * Provides the menu entry for inviting friends, with the same picture and caption for each id.
 */
import { InviteMenuIconView } from '#activities/signin/invite/InviteMenuIconView';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { entry } from '#resources/System/Menu/entry';

export default prefabFolder(
  {},
  { 'Prefabs/{id}/ActMenuIconView': () => () => entry(InviteMenuIconView, ['icon/three-friends/blue', '邀请', 'discRed'], {}) },
);
