/*
 * Provides the menu entry for the official guide. One shared function serves each id in the path.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { entry } from '#resources/System/Menu/entry';
import { OfficialGuideMenuIconView } from '#ui/menu/icons/OfficialGuideMenuIconView';

const icon = () => entry(OfficialGuideMenuIconView, ['icon/notebook/purple', '攻略'], {});

export default prefabFolder({}, { 'Prefabs/{id}/ActMenuIconView': () => icon });
