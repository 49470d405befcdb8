/*
 * Builds the menu entry 商店, a golden shop on the default disc.
 */
import { ShopMenuIconView } from '#shop/store/ShopMenuIconView';
import { entry } from '../entry';

export default () => entry(ShopMenuIconView, ['icon/shop/gold', '商店'], {});
