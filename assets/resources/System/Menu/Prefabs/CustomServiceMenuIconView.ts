/*
 * Builds the menu entry 客服, a blue help sign above its name.
 */
import { CustomServiceMenuIconView } from '#ui/menu/icons/CustomServiceMenuIconView';
import { entry } from '../entry';

export default () => entry(CustomServiceMenuIconView, ['icon/help/blue', '客服'], {});
