import { prefabFolder } from '#engine/assets/prefabFolder';
import { node } from '#kit/node';
import { goodsFrame, sprite } from '#kit/show';
import { pb } from '#protocol/pb';
import { flyingIcon } from './flyingIcon';

const { PROP_ID } = pb;

/** The items that fly to the counters of the top bar when they are received, by the names of their prefabs. */
const icons: Readonly<Record<string, number>> = {
  Gold: PROP_ID.PROP_ID_COIN,
  Diamond: PROP_ID.PROP_ID_GEM,
  BlueOre: PROP_ID.PROP_ID_MINE,
  Wood: PROP_ID.PROP_ID_WOOD,
  Meat: PROP_ID.PROP_ID_MEAT,
  EnergyForestScore: PROP_ID.PROP_ID_ENERGY_FOREST_SCORE,
};
/** An icon whose picture is set to the item that was found. */
const lootItem = () => node({}, [sprite(null, 58, 58, { name: 'Sprite' })]);

export default prefabFolder(
  {},
  {
    'Prefabs/{kind}': ({ kind }) =>
      kind === 'LootItem' ? lootItem : kind in icons ? () => flyingIcon(goodsFrame(icons[kind])) : undefined,
  },
);
