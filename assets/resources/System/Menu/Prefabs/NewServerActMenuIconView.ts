/*
 * Builds the menu entry 新服活动, a red flag on the default disc.
 */
import { NewServerActMenuIconView } from '#activities/signin/hub/NewServerActivitesView';
import { entry } from '../entry';

export default () => entry(NewServerActMenuIconView, ['icon/flying-flag/red', '新服活动'], {});
