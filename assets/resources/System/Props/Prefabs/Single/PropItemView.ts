/*
 * Exports the kit's item widget, with its default options, as a prefab.
 */
import { itemView } from '#kit/items';

export default () => itemView();
