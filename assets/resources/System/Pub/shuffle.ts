import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type TrackKey, track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Sprite } from '#engine/widgets/sprite';
import { free, stack } from '#kit/node';
import { sprite } from '#kit/show';
import { blast, blastGoes, playerOn, shake } from '#resources/Common/shows/show';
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

/**
 * The three cards turn their backs, change places, and come together; the pile trembles in the light of the drawn hero's grade, and
 * bursts.
 */
export function shuffle(): { player: SkeletonPlayer; light: Sprite } {
  const backs = () =>
    ways.map((_, i) =>
      stack({ name: `back${i}`, ...cardSize, bg: pictureAt('System/Pub/Textures/cardBack') }, [
        stack({ w: 128, h: 128, bg: 'discGold' }, [sprite('icon/beer-stein/paper', 82)]),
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
    track('pile', 'scaleY', [PILED, 1], [BURST, 1.5, 'sineIn']),
    // It turns; the face comes with the card itself.
    track('pile', 'scaleX', [PILED, 1], [BURST, 1.5, 'sineIn'], [BURST + 0.14, 0, 'sineIn']),
    track('grade', 'opacity', [PILED - 0.1, 0], [PILED + 0.1, 255]),
    track('grade', 'scale', [PILED - 0.1, 0.2], [PILED + 0.25, 0.8, 'backOut'], [BURST, 1.25, 'sineIn']),
    track('beams', 'opacity', [PILED, 0], [PILED + 0.2, 220]),
    track('beams', 'scale', [PILED, 0.6], [BURST, 2.2, 'sineIn']),
    track('beams', 'angle', [PILED, 0], [BURST, 70, 'sineIn']),
    ...blastGoes(BURST, 1100),
  ];
  const light = sprite(null, 1000, 1000, { name: 'grade', opacity: 0 });
  const root = free({ hidden: true }, [
    light,
    sprite('rays', 500, 500, { name: 'beams', opacity: 0 }),
    free({ name: 'pile' }, backs()),
    ...blast(1100, 'gold'),
  ]);
  return { player: playerOn(root, { idle: { tracks, duration: BURST + 0.14 } }), light };
}
