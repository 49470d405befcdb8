/*
 * Builds an item icon with a selection frame of the same size, 104, over it, hidden until the item
 * is chosen.
 */
import { EquimentItemView } from '#equipment/wardrobe/EquipItemView';
import { itemView } from '#kit/items';
import { attach, stack } from '#kit/node';
import { sprite } from '#kit/show';

export default () => {
  const icon = itemView();
  const selectedNode = sprite('chosen', 104, 104, { hidden: true }).node;
  return attach(stack({ w: 104, h: 104 }, [icon, selectedNode]), EquimentItemView, { icon, selectedNode });
};
