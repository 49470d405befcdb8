/*
 * Provides the menu entry for the newcomers' sign-in, built by `timedEntry` and independent of the
 * id.
 */
import { NoviceSignMenuIconView } from '#activities/signin/days/NoviceSignView';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { timedEntry } from '#resources/System/Menu/activityEntries';

export default prefabFolder(
  {},
  { 'Prefabs/{id}/ActMenuIconView': () => () => timedEntry('icon/calendar/paper', '签到', NoviceSignMenuIconView) },
);
