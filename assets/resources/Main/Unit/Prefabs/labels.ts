/*
 * Builds the short texts that report damage, healing, gains and misses. All but the miss start
 * empty, and their looks and sizes set them apart.
 */
import type { PrefabFunction } from '#engine/assets/prefab';
import { label, sprite } from '#kit/show';

export const labels: Readonly<Record<string, PrefabFunction | undefined>> = {
  RedLabel: () => label('', { look: 'damage', size: 28 }),
  YellowLabel: () => label('', { look: 'critical', size: 42 }),
  PurpleLabel: () => label('', { look: 'mighty', size: 52 }),
  GreenLabel: () => label('', { look: 'healing', size: 28 }),
  // The icon is a child of the text and starts inactive, so a gain without a picture shows words
  // alone.
  WhiteLabel: () => {
    const text = label('', { look: 'gain', size: 30 });
    const icon = text.node.add(sprite(null, 30).node);
    icon.name = 'Icon';
    icon.active = false;
    return text;
  },
  MissLabel: () => label('MISS', { look: 'miss', size: 25 }),
};
