import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Track, type TrackKey, track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import type { Sprite } from '#engine/widgets/sprite';
import { free, stack } from '#kit/node';
import { sprite } from '#kit/show';
import { at, blast, blastTracks, emblemFrame, playerOn, shake } from '#resources/Common/shows/show';
import { CARD_STEP, cardSize } from './card';

/** The second at which the cards lie face down. */
const FACE_DOWN_AT = 0.25;
/** The second at which the cards form one pile. */
const PILED_AT = 1.45;
/** The second at which the pile bursts. */
const BURST_AT = 2.15;
/** The places that each card takes in turn, ever faster. */
const cardPaths = [
  [-1, 1, 0, -1, 1, 0],
  [0, -1, 1, 0, -1, 1],
  [1, 0, -1, 1, 0, -1],
];
const moments = [FACE_DOWN_AT, 0.58, 0.84, 1.04, 1.19, 1.3];

/** Sparks on their way round the cards, the tail of each behind it. */
function comets(name: string, count: number, radius: number): Node {
  const sparks = Array.from({ length: count }, (_, i) => {
    const turn = (i / count) * 360;
    const [x, y] = [Math.cos((turn * Math.PI) / 180) * radius, Math.sin((turn * Math.PI) / 180) * radius];
    const comet = free({}, [at(0, -70, sprite('glow', 34, 200, { tint: 'gold' })), sprite('spark', 66, 66)]);
    comet.angle = turn;
    return at(x, y, comet);
  });
  return free({ name, opacity: 0 }, sparks);
}
/** The tracks of comets that come closer, ever faster, and go into the pile. */
const approachTracks = (name: string, turns: number): Track[] => [
  track(name, 'angle', [0, 0], [PILED_AT + 0.2, turns * 360, 'sineIn']),
  track(name, 'scale', [0, 1.5], [0.35, 1.1, 'cubicOut'], [PILED_AT - 0.25, 0.9], [PILED_AT + 0.2, 0, 'cubicIn']),
  track(name, 'opacity', [0, 0], [0.2, 255]),
];

/** Shafts of light that fall on the table from above, and wander with the cards. */
const shafts = [-1, 0, 1];
const shaftTracks = (): Track[] => [
  ...shafts.flatMap(side => [
    track(`shaft${side}`, 'opacity', [0, 0], [0.15, 150], [PILED_AT, 110], [BURST_AT, 0]),
    track(
      `shaft${side}`,
      'angle',
      [0, side * 4],
      [0.6, side * 15, 'sineInOut'],
      [1.1, side * 6, 'sineInOut'],
      [PILED_AT, side * 18, 'sineInOut'],
    ),
  ]),
  track('floor', 'opacity', [0, 0], [0.2, 255], [BURST_AT, 255], [BURST_AT + 0.1, 0]),
  track('floor/ring', 'scale', [0, 0.3], [0.35, 1, 'backOut'], [PILED_AT, 0.9], [BURST_AT, 1.3, 'sineIn']),
];

/**
 * The three cards turn their backs, change places, and come together; the pile trembles in the light of the drawn hero's grade, and
 * bursts.
 */
export function shuffle(): { player: SkeletonPlayer; light: Sprite } {
  const backs = () =>
    cardPaths.map((_, i) =>
      stack({ name: `back${i}`, ...cardSize, bg: pictureAt('System/Pub/Textures/cardBack') }, [
        stack({ w: 128, h: 128, bg: 'discGold' }, [sprite('icon/beer-stein/paper', 82)]),
      ]),
    );
  const moves = cardPaths.flatMap((path, i) => {
    const places = path.map((place, turn): TrackKey<number> => [moments[turn], place * CARD_STEP, 'sineInOut']);
    const leans = path.map((place, turn): TrackKey<number> => [moments[turn], turn ? -8 * place : 0, 'sineInOut']);
    return [
      track(`pile/back${i}`, 'scaleX', [0, 0], [FACE_DOWN_AT, 1, 'cubicOut']),
      track(`pile/back${i}`, 'x', ...places, [PILED_AT, 0, 'cubicIn']),
      track(`pile/back${i}`, 'angle', ...leans, [PILED_AT, 0]),
    ];
  });
  const tracks = [
    ...moves,
    ...shaftTracks(),
    ...approachTracks('comets', 1.4),
    ...approachTracks('farComets', 0.9),
    shake('pile', PILED_AT, BURST_AT - 0.07, 7),
    track('pile', 'scaleY', [PILED_AT, 1], [BURST_AT, 1.5, 'sineIn']),
    // The pile turns away. Its face comes with the card itself.
    track('pile', 'scaleX', [PILED_AT, 1], [BURST_AT, 1.5, 'sineIn'], [BURST_AT + 0.14, 0, 'sineIn']),
    track('grade', 'opacity', [PILED_AT - 0.1, 0], [PILED_AT + 0.1, 255]),
    track('grade', 'scale', [PILED_AT - 0.1, 0.2], [PILED_AT + 0.25, 0.8, 'backOut'], [BURST_AT, 1.25, 'sineIn']),
    track('beams', 'opacity', [PILED_AT, 0], [PILED_AT + 0.2, 220]),
    track('beams', 'scale', [PILED_AT, 0.6], [BURST_AT, 2.2, 'sineIn']),
    track('beams', 'angle', [PILED_AT, 0], [BURST_AT, 70, 'sineIn']),
    ...blastTracks(BURST_AT, 1100),
  ];
  const light = sprite(null, 1000, 1000, { name: 'grade', opacity: 0 });
  const floor = at(
    0,
    -cardSize.h / 2 - 30,
    free({ name: 'floor', opacity: 0 }, [sprite(emblemFrame('halo'), 660, 660, { name: 'ring', tint: 'gold' })]),
  );
  floor.setScale(1, 0.3);
  const root = free({ hidden: true }, [
    ...shafts.map(side => at(side * 150, 620, sprite('glow', 260, 1500, { name: `shaft${side}`, tint: 'gold', opacity: 0 }), [0.5, 1])),
    floor,
    comets('farComets', 7, 470),
    comets('comets', 5, 330),
    light,
    sprite('rays', 500, 500, { name: 'beams', opacity: 0 }),
    free({ name: 'pile' }, backs()),
    ...blast(1100, 'gold'),
  ]);
  return { player: playerOn(root, { idle: { tracks, duration: BURST_AT + 0.14 } }), light };
}
