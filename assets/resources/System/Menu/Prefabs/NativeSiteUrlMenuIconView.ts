/*
 * Builds the menu entry 官网, a blue globe on the default disc.
 */
import { NativeSiteUrlMenuIconView } from '#social/overseas/menuIcons';
import { entry } from '../entry';

export default () => entry(NativeSiteUrlMenuIconView, ['icon/globe/blue', '官网'], {});
