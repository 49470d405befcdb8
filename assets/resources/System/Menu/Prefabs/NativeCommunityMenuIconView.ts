/*
 * Builds the menu entry 社区, three blue friends above their name.
 */
import { NativeCommunityMenuIconView } from '#social/overseas/menuIcons';
import { entry } from '../entry';

export default () => entry(NativeCommunityMenuIconView, ['icon/three-friends/blue', '社区'], {});
