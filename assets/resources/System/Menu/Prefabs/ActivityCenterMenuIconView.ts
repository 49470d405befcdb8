/*
 * Builds the menu entry 活动, red balloons on the default disc.
 */
import { ActivityCenterMenuIconView } from '#activities/centre/centreIcons';
import { entry } from '../entry';

export default () => entry(ActivityCenterMenuIconView, ['icon/balloons/red', '活动'], {});
