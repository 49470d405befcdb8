/*
 * Provides the menu entry for the first payment. Each id is answered with the same function,
 * `icon`.
 */
import { FirstPayMenuIconView } from '#activities/packs/firstPay/FirstPayView';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { entry } from '#resources/System/Menu/entry';

const icon = () => entry(FirstPayMenuIconView, ['icon/open-treasure-chest/gold', '首充', 'discRed'], {});

export default prefabFolder({}, { 'Prefabs/{id}/ActMenuIconView': () => icon });
