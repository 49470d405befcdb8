/*
 * Builds the menu entry 地图, a golden compass with its name below.
 */
import { MapMenuIconView } from '#ui/menu/icons/MapMenuIconView';
import { entry } from '../entry';

export default () => entry(MapMenuIconView, ['icon/compass/gold', '地图'], {});
