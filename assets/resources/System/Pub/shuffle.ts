import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type TrackKey, track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import { free, stack } from '#kit/node';
import { sprite } from '#kit/show';
import { aura, auraRises, blast, blastGoes, playerOn, shake } from '#resources/Common/shows/show';
import { CARD_STEP, cardSize } from './card';

/** Seconds at which the cards lie face down, are one pile, and burst. */
const [DOWN, PILED, BURST] = [0.25, 1.45, 2.15];
/** Where each card goes in turn, ever faster. */
const ways = [
  [-1, 1, 0, -1, 1, 0],
  [0, -1, 1, 0, -1, 1],
  [1, 0, -1, 1, 0, -1],
];
const moments = [DOWN, 0.58, 0.84, 1.04, 1.19, 1.3];

/** The three cards turn their backs, change places, and come together; the pile trembles, and bursts. */
export function shuffle(): SkeletonPlayer {
  const backs = () =>
    ways.map((_, i) =>
      stack({ name: `back${i}`, ...cardSize, bg: pictureAt('System/Pub/Textures/cardbgs/5') }, [
        sprite('rays', 190, 190, { opacity: 140 }),
        stack({ w: 130, h: 130, bg: 'disc' }, [sprite('icon/beer-stein/gold', 86)]),
      ]),
    );
  const moves = ways.flatMap((way, i) => {
    const places = way.map((place, turn): TrackKey<number> => [moments[turn], place * CARD_STEP, 'sineInOut']);
    const leans = way.map((place, turn): TrackKey<number> => [moments[turn], turn ? -8 * place : 0, 'sineInOut']);
    return [
      track(`pile/back${i}`, 'scaleX', [0, 0], [DOWN, 1, 'cubicOut']),
      track(`pile/back${i}`, 'x', ...places, [PILED, 0, 'cubicIn']),
      track(`pile/back${i}`, 'angle', ...leans, [PILED, 0]),
    ];
  });
  const tracks = [
    ...moves,
    shake('pile', PILED, BURST - 0.07, 7),
    track('pile', 'scale', [PILED, 1], [BURST - 0.1, 1.25, 'sineIn'], [BURST, 0.9], [BURST + 0.15, 1.8]),
    track('pile', 'opacity', [BURST, 255], [BURST + 0.15, 0]),
    ...auraRises(PILED),
    ...blastGoes(BURST, 1100),
  ];
  const root = free({ hidden: true }, () => [...aura(900, 'gold'), free({ name: 'pile' }, backs()), ...blast(1100, 'gold')]);
  return playerOn(root, { idle: { tracks, duration: BURST + 0.25 } });
}
