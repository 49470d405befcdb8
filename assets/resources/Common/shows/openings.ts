import type { EmblemName } from '#art/scenes/emblems';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Track, track, trackOf } from '#engine/animation/track';
import { Sprite } from '#engine/widgets/sprite';
import { type Box, type Child, free, nodeOf } from '#kit/node';
import { sprite } from '#kit/show';
import { type Quality, quality } from '#kit/theme';
import {
  at,
  aura,
  auraRiseTracks,
  auraTurnTracks,
  blast,
  blastTracks,
  emblem,
  emblemFrame,
  hold,
  type Motion,
  type Naming,
  playerOn,
  shake,
} from './show';

/** Things that open: chests, eggs, locks, and the light that a new hero steps out of. */

const lightOf = (grade: Quality): Track[] =>
  ['glow', 'rays', 'halo'].map(name => trackOf(Sprite, name, 'colour', [0, quality[grade].light]));

/** Motions of a chest or an egg. `grade` replaces the quality that the show was made with. */
export interface VesselMotions {
  /** Drops in. */
  appear(grade?: Quality): Motion;
  idle(grade?: Quality): Motion;
  /** Like `idle`, with rays that set the chest off from the map. */
  found(grade?: Quality): Motion;
  /** Leaps and lands. The cue is the highest point. */
  rise(grade?: Quality): Motion;
  /** Bursts open. The first cue is the burst; at the second the light has settled. */
  open(grade?: Quality): Motion;
  /** The loop after `open`. */
  opened(grade?: Quality): Motion;
  disappear(grade?: Quality): Motion;
}

interface Vessel {
  readonly lower: readonly [EmblemName, y: number];
  readonly upper: readonly [EmblemName, y: number];
  readonly scale: number;
  /** Position and angle at which the upper part lands. */
  readonly lidLanding: readonly [x: number, y: number, angle: number];
  /** Seconds of shaking. */
  readonly shakeSeconds: number;
  /** Seconds of stillness between the shaking and the burst. */
  readonly stillSeconds: number;
  /** Size of the light, in pixels. */
  readonly reach: number;
  /** True if the screen darkens and light comes through the cracks before the burst. */
  readonly showsCracks?: boolean;
}

/** Nodes that the caller adds to a show, and moves by tracks of its own. */
interface ExtraNodes {
  /** Stands behind the lower part, and can rise out of it. */
  readonly behind?: Child;
  readonly before?: readonly Child[];
}

const crackTracks = (shaken: number, bursting: number): Track[] => [
  track('dusk', 'opacity', [0, 0], [shaken, 165], [bursting, 190], [bursting + 0.5, 90]),
  track('thing/crack', 'opacity', [shaken * 0.45, 0], [shaken * 0.5, 150], [shaken, 190], [bursting, 255], [bursting + 0.04, 0]),
  track('thing/crack', 'scaleX', [shaken * 0.45, 0.25], [shaken, 0.65], [bursting, 0.9]),
];

const vesselShow =
  ({ lower, upper, scale, lidLanding, shakeSeconds, stillSeconds, reach, showsCracks }: Vessel) =>
  (own: Quality, box: Box, naming: Naming<VesselMotions>, { behind = null, before = [] }: ExtraNodes = {}): SkeletonPlayer => {
    const foot = -100;
    const part = ([name, y]: Vessel['lower']) => at(0, y, emblem(name, scale, { number: own }), [0.5, 0]);
    const lid = `thing/${upper[0]}`;
    const [lidX, lidY, lidAngle] = lidLanding;
    const burstAt = shakeSeconds + stillSeconds;
    const landedAt = burstAt + 0.35;
    const motion =
      (tracks: readonly Track[], cues?: readonly number[]) =>
      (grade = own): Motion => {
        const looks = [lower, upper].map(([name]) => trackOf(Sprite, `thing/${name}`, 'frame', [0, emblemFrame(name, grade)]));
        return { cues, tracks: [...looks, ...lightOf(grade), ...tracks] };
      };
    const waiting = [
      track('glow', 'opacity', [0, 110], [1, 200, 'sineInOut'], [2, 110, 'sineInOut']),
      track('thing', 'scaleY', [0, 1], [1, 1.04, 'sineInOut'], [2, 1, 'sineInOut']),
      shake('thing', 1.3, 1.72, 3),
    ];
    const motions: VesselMotions = {
      appear: motion(
        [
          track('thing', 'y', [0, 260], [0.3, foot, 'cubicIn']),
          track('thing', 'opacity', [0, 0], [0.12, 255]),
          track('thing', 'scaleY', [0.3, 1], [0.38, 0.8], [0.58, 1, 'backOut']),
        ],
        [0.3],
      ),
      idle: motion(waiting),
      found: motion([...waiting, hold('rays', 'opacity', 220), track('rays', 'angle', [0, 0], [2, 30])]),
      rise: motion([track('thing', 'y', [0, foot], [0.25, -20, 'quadOut'], [0.5, foot, 'quadIn']), ...blastTracks(0.25, reach)], [0.25]),
      open: motion(
        [
          shake('thing', 0, shakeSeconds, 9 + 8 * stillSeconds),
          // The vessel contracts before it bursts.
          track('thing', 'scaleY', [shakeSeconds - 0.13, 1], [burstAt - 0.05, 0.84, 'sineOut'], [burstAt + 0.2, 1, 'backOut']),
          track('thing', 'scaleX', [shakeSeconds - 0.13, 1], [burstAt - 0.05, 1.1, 'sineOut'], [burstAt + 0.2, 1, 'backOut']),
          track(lid, 'x', [burstAt, 0], [landedAt, lidX, 'cubicOut']),
          track(lid, 'y', [burstAt, upper[1]], [landedAt, lidY, 'cubicOut']),
          track(lid, 'angle', [burstAt, 0], [landedAt, lidAngle, 'cubicOut']),
          ...auraRiseTracks(burstAt),
          ...blastTracks(burstAt, reach),
          ...(showsCracks ? crackTracks(shakeSeconds, burstAt) : []),
        ],
        [burstAt, burstAt + 0.55],
      ),
      opened: motion([hold(lid, 'x', lidX), hold(lid, 'y', lidY), hold(lid, 'angle', lidAngle), ...auraTurnTracks]),
      disappear: motion([track('thing', 'scale', [0, 1], [0.25, 0.5, 'quadIn']), track('thing', 'opacity', [0, 255], [0.25, 0])], [0.25]),
    };
    const crack = () => showsCracks && at(0, 39 * scale, emblem('crack', scale, { opacity: 0 }));
    const thing = () => at(0, foot, free({ name: 'thing' }, [part(upper), part(lower), crack()]));
    const dusk = () => showsCracks && sprite('plain', 3000, 3000, { name: 'dusk', tint: 'night', opacity: 0 });
    return playerOn(
      free({ w: 320, h: 280, ...box }, () => [dusk(), ...aura(reach, 'gold'), behind, thing(), ...blast(reach, 'gold'), ...before]),
      naming(motions),
    );
  };

export const chestShow = vesselShow({
  lower: ['chestBody', 0],
  upper: ['chestLid', 104],
  scale: 2.3,
  lidLanding: [-34, 160, 24],
  shakeSeconds: 0.63,
  stillSeconds: 0.12,
  reach: 440,
});
export const eggShow = vesselShow({
  lower: ['lowerShell', 0],
  upper: ['upperShell', 0],
  scale: 3,
  lidLanding: [34, 104, -64],
  shakeSeconds: 0.77,
  stillSeconds: 0.4,
  reach: 620,
  showsCracks: true,
});

export interface RevealMotions {
  /** At the cue the figure stands in full light. */
  appear(grade?: Quality): Motion;
  idle(grade?: Quality): Motion;
}
/** Reveals a figure or a prize: light gathers and bursts, and the figure stands there. */
export function revealShow(figure: Child & object, own: Quality, box: Box, naming: Naming<RevealMotions>): SkeletonPlayer {
  const reach = 720;
  const moment = 0.45;
  const star = free({ name: 'star', opacity: 0 }, [emblem('flare', 2)]);
  const root = free({ w: 480, h: 480, ...box }, [
    ...aura(reach, 'gold'),
    free({ name: 'figure' }, [nodeOf(figure)]),
    star,
    ...blast(reach, 'gold'),
  ]);
  const appear = [
    track('star', 'opacity', [0, 0], [0.1, 255], [moment, 255], [moment + 0.1, 0]),
    track('star', 'scale', [0, 1.6], [moment - 0.08, 0.3, 'quadIn'], [moment + 0.1, 2.4]),
    track('star', 'angle', [0, 0], [moment, 140]),
    track('figure', 'opacity', [moment - 0.02, 0], [moment + 0.06, 255]),
    track('figure', 'scale', [moment, 0.5], [moment + 0.35, 1, 'backOut']),
    ...auraRiseTracks(moment),
    ...blastTracks(moment, reach),
  ];
  return playerOn(
    root,
    naming({
      appear: (grade = own) => ({ cues: [moment + 0.3], tracks: [...lightOf(grade), ...appear] }),
      idle: (grade = own) => ({ tracks: [...lightOf(grade), ...auraTurnTracks] }),
    }),
  );
}

const snapping = 0.56;
const lockMotions = {
  locked: { duration: 1 },
  /** At the cue the lock springs open. */
  unlock: {
    cues: [snapping],
    tracks: [
      shake('lock', 0, 0.49, 12),
      track('lock/shackle', 'y', [snapping - 0.06, 48], [snapping + 0.1, 76, 'backOut']),
      track('lock/shackle', 'angle', [snapping, 0], [snapping + 0.2, 20, 'backOut']),
      track('lock', 'scale', [0.85, 1], [1.15, 1.5]),
      track('lock', 'opacity', [0.85, 255], [1.15, 0]),
      ...auraRiseTracks(snapping),
      ...blastTracks(snapping, 320),
    ],
  },
  /** The lock is gone. Its light stays around whatever was unlocked. */
  opened: { tracks: [hold('lock', 'opacity', 0), ...auraTurnTracks] },
} satisfies Record<string, Motion>;

export function unlockShow(box: Box, naming: Naming<typeof lockMotions>): SkeletonPlayer {
  const lock = () => free({ name: 'lock' }, [at(0, 48, emblem('shackle', 1.7)), at(0, -20, emblem('padlock', 1.7))]);
  return playerOn(
    free({ w: 200, h: 200, ...box }, () => [...aura(360, 'gold'), lock(), ...blast(320, 'gold')]),
    naming(lockMotions),
  );
}
