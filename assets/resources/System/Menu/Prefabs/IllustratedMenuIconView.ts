/*
 * Builds the menu entry 图鉴, a purple book on the default disc.
 */
import { IllustratedMenuIconView } from '#heroes/growth/handbook/views/IllustratedPopupView';
import { entry } from '../entry';

export default () => entry(IllustratedMenuIconView, ['icon/spell-book/purple', '图鉴'], {});
