/*
 * Builds the menu entry 增益, a red potion with its name below.
 */
import { BuffPropMenuIconView } from '#items/potions/BuffPropMenuIconView';
import { entry } from '../entry';

export default () => entry(BuffPropMenuIconView, ['icon/health-potion/red', '增益'], {});
