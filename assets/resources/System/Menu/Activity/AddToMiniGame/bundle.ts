import { prefabFolder } from '#engine/assets/prefabFolder';
import { AddToMyMiniGameMenuIconView, SideBarMenuIconView } from '#platform/entries/entryIcons';
import '#art/folders/all';
import { entry } from '#resources/System/Menu/entry';

/** Resource id of activities that lead to the host's sidebar; all others lead to its list of mini programs. */
const sideBar = '2';

export default prefabFolder(
  {},
  {
    'Prefabs/{id}/ActMenuIconView':
      ({ id }) =>
      () =>
        id === sideBar
          ? entry(SideBarMenuIconView, ['icon/present/gold', '侧边栏', 'discRed'], {})
          : entry(AddToMyMiniGameMenuIconView, ['icon/hearts/red', '收藏', 'discRed'], {}),
  },
);
