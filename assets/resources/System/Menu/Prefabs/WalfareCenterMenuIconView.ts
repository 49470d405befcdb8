/*
 * Builds the menu entry 福利, a red present on the default disc.
 */
import { WelfareCenterMenuIconView } from '#activities/centre/centreIcons';
import { entry } from '../entry';

export default () => entry(WelfareCenterMenuIconView, ['icon/present/red', '福利'], {});
