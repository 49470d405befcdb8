/*
 * Turns short drop names with amounts into the `Loot` rows of the tables, in the order of `ids`
 * whatever the order of `drops`.
 */
import { pb } from '#protocol/pb';
import { items } from '../items/items';

const { PROP_ID } = pb;
const ids = {
  meat: PROP_ID.PROP_ID_MEAT,
  coin: PROP_ID.PROP_ID_COIN,
  exp: PROP_ID.PROP_ID_EXP,
  wood: PROP_ID.PROP_ID_WOOD,
  ore: PROP_ID.PROP_ID_MINE,
  redOre: PROP_ID.PROP_ID_RED_MINE,
  colorOre: PROP_ID.PROP_ID_COLOR_MINE,
};
export type Drops = { readonly [K in keyof typeof ids]?: number };

/** The column `Loot` of a monster or a material. */
export const lootOf = (drops: Drops) =>
  Object.entries(ids).flatMap(([name, PropID]) => {
    const Value = drops[name as keyof Drops];
    // An amount of 0 counts as absent: the empty array vanishes in `flatMap`, so `{ coin: 2 }`
    // gives one row.
    return Value ? { PropType: items.find(item => item.id === PropID)?.type, PropID, Value } : [];
  });
