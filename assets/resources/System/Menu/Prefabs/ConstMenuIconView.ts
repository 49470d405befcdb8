import { timedEntry } from '../activityEntries';

/** For activities without pictures of their own. */
export default () => timedEntry('icon/balloons/amber', '活动');
