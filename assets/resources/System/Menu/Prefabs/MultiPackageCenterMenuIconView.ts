/*
 * Builds the entry 连环礼包, a purple present with its time left.
 */
import { MultiPackageMenuIconView } from '#activities/packs/stages/MultiPackageView';
import { timedEntry } from '../activityEntries';

export default () => timedEntry('icon/present/purple', '连环礼包', MultiPackageMenuIconView);
