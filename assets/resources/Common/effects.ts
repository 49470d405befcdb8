/*
 * Builds light effects as prefab functions: `effects` maps prefab names to functions without
 * arguments, and a call makes the nodes and the player that moves them. Sizes and tints are fixed
 * beforehand, by the calls of `burst` and `claimLight` in the map. Tracks reach their nodes by
 * name, so a sprite's `name` must match the one in its tracks. Bursts and claim lights run on a
 * `SkeletonPlayer`, the bar light on a `ClipAnimation`.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { Skeleton } from '#engine/animation/skeleton';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { track } from '#engine/animation/track';
import type { PrefabFunction } from '#engine/assets/prefab';
import { attach, free, type Picture } from '#kit/node';
import { sprite } from '#kit/show';
import type { Colour } from '#kit/theme';

/** Where sparks fly, in units of the effect's half width. */
const sparks = [
  [-0.9, 0.8],
  [0.95, 0.7],
  [-0.75, -0.85],
  [0.85, -0.9],
  [0.1, 1.1],
  [-0.05, -1.1],
] as const;

/** A single burst of light, which plays as the animation "appear". */
export const burst =
  (size: number, tint: Colour, frame: Picture | null = null) =>
  (): SkeletonPlayer => {
    const half = size / 2;
    // The index ties these tracks to the sprites made from the same array below, so a new entry in
    // `sparks` gets both. At size 100 `half` is 50, and the first spark ends at x -45, y 40.
    const flights = sparks.flatMap(([x, y], i) => [
      track(`spark${i}`, 'x', [0, 0], [0.55, x * half, 'quadOut']),
      track(`spark${i}`, 'y', [0, 0], [0.55, y * half, 'quadOut']),
      track(`spark${i}`, 'opacity', [0, 0], [0.08, 255], [0.35, 255], [0.6, 0]),
      track(`spark${i}`, 'scale', [0, 0.4], [0.2, 1], [0.6, 0.3]),
    ]);
    const tracks = [
      track('glow', 'scale', [0, 0.3], [0.3, 1.15, 'sineOut'], [0.6, 1.3]),
      track('glow', 'opacity', [0, 0], [0.1, 255], [0.3, 220], [0.6, 0]),
      track('rays', 'angle', [0, 0], [0.6, 50]),
      track('rays', 'scale', [0, 0.4], [0.35, 1.1, 'sineOut']),
      track('rays', 'opacity', [0, 0], [0.15, 230], [0.6, 0]),
      track('frame', 'scale', [0, 1.35], [0.2, 1, 'quadIn'], [0.6, 1.12]),
      track('frame', 'opacity', [0, 0], [0.2, 255], [0.35, 255], [0.6, 0]),
      ...flights,
    ];
    // Opacity 0 at rest keeps the burst unseen until "appear" plays, and its last opacity keys
    // lead back to 0. Without a `frame` no frame sprite is made.
    const root = free({ w: size, h: size }, [
      sprite('glow', size * 1.4, size * 1.4, { name: 'glow', tint, opacity: 0 }),
      sprite('rays', size * 1.3, size * 1.3, { name: 'rays', opacity: 0 }),
      frame && sprite(frame, size, size, { name: 'frame', opacity: 0 }),
      ...sparks.map((_, i) => sprite('spark', size * 0.2, size * 0.2, { name: `spark${i}`, opacity: 0 })),
    ]);
    return attach(root, SkeletonPlayer, { skeleton: new Skeleton({ appear: { tracks } }) });
  };

/** A looping light that marks something to claim or a slot to fill. */
const claimLight =
  (size: number, tint: Colour): PrefabFunction =>
  () => {
    // The glow ends at the 110 it starts from, so the loop has no jump in brightness. The rays
    // wrap from 90 degrees to 0, which stays unnoticed only if their picture looks the same after
    // a quarter turn.
    const tracks = [
      track('rays', 'angle', [0, 0], [4, 90]),
      track('glow', 'opacity', [0, 110], [1, 230, 'sineInOut'], [2, 110, 'sineInOut'], [3, 230, 'sineInOut'], [4, 110, 'sineInOut']),
    ];
    // No track sets the rays' opacity, so 170 holds throughout; the glow's comes from its track.
    const root = free({ w: size, h: size }, [
      sprite('glow', size * 1.3, size * 1.3, { name: 'glow', tint }),
      sprite('rays', size * 1.15, size * 1.15, { name: 'rays', opacity: 170 }),
    ]);
    return attach(root, SkeletonPlayer, { skeleton: new Skeleton({ idle: { tracks } }), animation: 'idle' });
  };

/** A light that runs along a hero's bar. */
const barLight: PrefabFunction = () => {
  // Opacity is 0 at both ends, so the light neither pops up at -60 nor lingers at 60.
  const tracks = [
    track('light', 'x', [0, -60], [0.6, 60, 'sineInOut']),
    track('light', 'opacity', [0, 0], [0.15, 255], [0.45, 255], [0.6, 0]),
  ];
  const root = free({ w: 140, h: 30 }, [sprite('glow', 70, 44, { name: 'light', tint: 'gold', opacity: 0 })]);
  const clip = new Clip({ name: 'HeroLvProgressBar_idle', tracks });
  return attach(root, ClipAnimation, { clips: [clip], defaultClip: clip });
};

/** Light effects that several features share, by prefab name. */
export const effects: Readonly<Record<string, PrefabFunction>> = {
  effectSquareEffect: burst(100, 'gold', 'chosen'),
  runeTriangleEffect: burst(96, 'sky'),
  runeTrapeziumEffect: burst(96, 'lime'),
  runePageAttrActiveEffect: burst(120, 'gold'),
  runePlateActiveEffect: burst(140, 'rose'),
  goddessEquipEffect: burst(420, 'gold'),
  effectHeroUpgradeSpine: burst(260, 'gold'),
  effectSpineSmall: claimLight(100, 'gold'),
  effectNotLineUp: claimLight(90, 'sky'),
  effectHeroLvProgress: barLight,
};
