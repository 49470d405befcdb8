/*
 * Provides the menu entry for limited packages through `timedEntry`. Looking up an id only returns
 * `icon`, without calling it.
 */
import { LimitPackageMenuIconView } from '#activities/packs/limited/limitPackageViews';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { timedEntry } from '#resources/System/Menu/activityEntries';

const icon = () => timedEntry('icon/hourglass/amber', '限时礼包', LimitPackageMenuIconView);

export default prefabFolder({}, { 'Prefabs/{id}/ActMenuIconView': () => icon });
