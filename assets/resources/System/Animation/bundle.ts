import { prefabFolder } from '#engine/assets/prefabFolder';
import type { Picture } from '#kit/node';
import { flyingIcon } from './flyingIcon';

/** What flies to the counters of the top bar when it is received. */
const icons: Readonly<Record<string, Picture>> = {
  Gold: 'icon/two-coins',
  Diamond: 'icon/cut-diamond/blue',
  BlueOre: 'icon/ore/blue',
  Wood: 'icon/log/amber',
  Meat: 'icon/meat/red',
  EnergyForestScore: 'icon/lotus-flower/buttonGreen',
  Points: 'icon/scroll-unfurled/paper',
};
export default prefabFolder({}, { 'Prefabs/{kind}': ({ kind }) => (icons[kind] ? () => flyingIcon(icons[kind]) : undefined) });
