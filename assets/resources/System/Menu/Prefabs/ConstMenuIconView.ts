import { timedEntry } from '../activityEntries';

/** The icon of activities without pictures of their own. */
export default () => timedEntry('icon/balloons/amber', '活动');
