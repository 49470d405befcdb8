/*
 * Builds the menu entry 背包, a bronze backpack with its name below.
 */
import { BagMenuIconView } from '#items/bag/BagMenuIconView';
import { entry } from '../entry';

export default () => entry(BagMenuIconView, ['icon/backpack/bronze', '背包'], {});
