import type { PrefabFunction } from '#engine/assets/prefab';
import { label } from '#kit/show';

export const labels: Readonly<Record<string, PrefabFunction | undefined>> = {
  RedLabel: () => label('', { look: 'damage', size: 30 }),
  YellowLabel: () => label('', { look: 'critical', size: 42 }),
  PurpleLabel: () => label('', { look: 'mighty', size: 48 }),
  GreenLabel: () => label('', { look: 'healing', size: 28 }),
  WhiteLabel: () => label('', { look: 'gain', size: 26 }),
  MissLabel: () => label('MISS', { look: 'miss', size: 28 }),
};
