import { prefabFolder } from '#engine/assets/prefabFolder';
import { node, type Picture } from '#kit/node';
import { sprite } from '#kit/show';
import { flyingIcon } from './flyingIcon';

/** What flies to the counters of the top bar when it is received. */
const icons: Readonly<Record<string, Picture>> = {
  Gold: 'icon/two-coins',
  Diamond: 'icon/cut-diamond/blue',
  BlueOre: 'icon/ore/blue',
  Wood: 'icon/log/amber',
  Meat: 'icon/meat/red',
  EnergyForestScore: 'icon/lotus-flower/buttonGreen',
};
/** Takes the picture of what was found. */
const lootItem = () => node({}, [sprite(null, 58, 58, { name: 'Sprite' })]);

export default prefabFolder(
  {},
  { 'Prefabs/{kind}': ({ kind }) => (kind === 'LootItem' ? lootItem : icons[kind] && (() => flyingIcon(icons[kind]))) },
);
