/*
 * Builds the menu entry VIP, a golden crown with its name below.
 */
import { NativeVipMenuIconView } from '#social/overseas/menuIcons';
import { entry } from '../entry';

export default () => entry(NativeVipMenuIconView, ['icon/crown/gold', 'VIP'], {});
