/*
 * Builds the menu entry 守护灵, a blue egg on the default disc.
 */
import { DaemonMenuIconView } from '#heroes/growth/daemons/DaemonMenuIconView';
import { entry } from '../entry';

export default () => entry(DaemonMenuIconView, ['icon/big-egg/blue', '守护灵'], {});
