/*
 * Builds the light shows that play while a building opens. One function makes them all, and the
 * table gives each prefab name its tint. Beam, veil, rays and blast are layered in that order, and
 * the tracks find them by their names.
 */
import { track } from '#engine/animation/track';
import type { PrefabFunction } from '#engine/assets/prefab';
import { free } from '#kit/node';
import { sprite } from '#kit/show';
import type { Colour } from '#kit/theme';
import { at, blast, blastTracks, playerOn } from '#resources/Common/shows/show';

/** Seconds until the light is so bright that the ruin can become the building unseen. */
const PEAK_AT = 0.6;
const SIZE = 520;

/** Light gathers over a building and bursts. */
const opening =
  (tint: Colour): PrefabFunction =>
  () => {
    const root = free({ w: SIZE, h: SIZE }, [
      at(0, -140, sprite('beam', 260, 560, { name: 'beam', tint, opacity: 0 }), [0.5, 0]),
      sprite('glow', SIZE, SIZE, { name: 'veil', tint: 'cream', opacity: 0 }),
      sprite('rays', SIZE / 2, SIZE / 2, { name: 'rays', tint, opacity: 0 }),
      ...blast(SIZE, tint),
    ]);
    // PEAK_AT has to stay between 0.3 and 1.1, because the beam has fixed keys at those times. The
    // veil is gone at 1.2 and the rays at 1.3.
    const tracks = [
      track('beam', 'opacity', [0, 0], [0.3, 220], [PEAK_AT, 255], [1.1, 0]),
      track('beam', 'scaleX', [0, 0.2], [PEAK_AT, 1, 'sineOut'], [1.1, 1.5]),
      track('veil', 'opacity', [0, 0], [PEAK_AT, 255, 'quadIn'], [1.2, 0]),
      track('veil', 'scale', [0, 0.4], [PEAK_AT, 1.3, 'sineOut']),
      track('rays', 'opacity', [0.2, 0], [PEAK_AT, 255], [1.3, 0]),
      track('rays', 'scale', [0.2, 0.8], [1.3, 2.4, 'cubicOut']),
      track('rays', 'angle', [0.2, 0], [1.3, 45]),
      ...blastTracks(PEAK_AT, SIZE),
    ];
    // The event fires when the veil reaches full opacity, so whoever listens can swap the building
    // behind it. Both use PEAK_AT and must move together.
    return playerOn(root, { appear: { tracks, events: [{ name: 'appear', time: PEAK_AT }] } });
  };

export const openings: Readonly<Record<string, PrefabFunction | undefined>> = {
  BuildingSpine: opening('gold'),
  PubBuildingSpine: opening('cream'),
  ArenaBuildingSpine: opening('rose'),
  TowerBuildingSpine: opening('sky'),
  DragonNestBuildingSpine: opening('bad'),
};
