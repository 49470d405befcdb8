/*
 * Provides the menu entry for the server celebration, built anew at each call of the inner
 * function.
 */
import { Server100MenuIconView } from '#activities/server100/server100Views';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { entry } from '#resources/System/Menu/entry';

export default prefabFolder(
  {},
  { 'Prefabs/{id}/ActMenuIconView': () => () => entry(Server100MenuIconView, ['icon/firework-rocket/red', '百服庆典', 'discRed'], {}) },
);
