/*
 * Builds one node tree that holds both a victory and a defeat crest, each hidden at rest, and a
 * player whose motions bring out one of them. `crest` makes the parts, `motions` moves them by
 * paths such as `win/leftSword`, and `resultShow` joins the two and lets `naming` choose the
 * animation names. Node names in `crest` and paths in the tracks must therefore change together.
 */
import type { EmblemName } from '#art/scenes/emblems';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Track, track } from '#engine/animation/track';
import type { Node } from '#engine/node';
import { type Box, type Child, free, nodeOf, stack } from '#kit/node';
import { label } from '#kit/show';
import { prizeGlow } from '#kit/triumphs';
import { at, aura, auraRiseTracks, auraTurnTracks, blast, blastTracks, emblem, hold, type Motion, type Naming, playerOn } from './show';

/**
 * The values double as the crests' node names and as the first step of the track paths.
 */
type Outcome = 'win' | 'lose';
/** Victory crests by mode: the ornament at both sides, and the shield. */
const crests = {
  usual: ['wing', 'shield'],
  arena: ['laurel', 'buckler'],
  tower: ['blueWing', 'keep'],
  dungeon: ['batWing', 'vault'],
  temple: ['flames', 'pediment'],
  battlefield: ['banner', 'cuirass'],
} satisfies Record<string, readonly [sides: EmblemName, shield: EmblemName]>;
export type CrestName = keyof typeof crests;

const sides = [
  ['left', -1],
  ['right', 1],
] as const;

/** Y of the ribbon's upper edge, on which a celebrated hero stands. */
const ribbonTop = -43;

function crest(outcome: Outcome, title: string, hero?: Child & object, name: CrestName = 'usual'): Node {
  const isWon = outcome === 'win';
  const [spread, shield] = crests[name];
  const wings = sides.map(([side, sign]) => {
    // The anchor near the picture's lower left corner is the point about which the wing swings. A
    // `scaleX` of -1 mirrors the left wing about it, so that it spreads outwards.
    const wing = at(sign * 50, -40, emblem(spread, 1.9, { name: `${side}Wing` }), [0.05, 0.15]);
    wing.scaleX = sign;
    return wing;
  });
  const swords = sides.map(([side, sign]) => {
    const sword = at(0, 20, emblem(isWon ? 'sword' : 'brokenSword', 2.6, { name: `${side}Sword` }));
    sword.angle = -sign * 44;
    return sword;
  });
  // Scale hides these pieces for good, since no motion has a scale track for them; opacity
  // wouldn't do, as the arrival raises it to 255. They stay in the tree, where their tracks still
  // find them.
  if (hero) for (const piece of [...wings, ...swords]) piece.scale = 0;
  const words = label(title, { look: 'title', size: 42 });
  // The hero's wrapper takes the name `shield`, so the shield's tracks move it and leave the
  // hero's own scale alone. A hero 200 high sits at -43 + 88 = 45.
  return free({ name: outcome, opacity: 0 }, [
    ...(isWon ? wings : []),
    ...swords,
    hero
      ? at(0, ribbonTop + 0.44 * nodeOf(hero).height, free({ name: 'shield' }, [hero]))
      : at(0, 24, emblem(isWon ? shield : 'brokenShield', 1.8, { name: 'shield' })),
    at(0, -88, stack({ name: 'ribbon', w: 400, h: 76, scale: 1.2, bg: isWon ? 'ribbonRed' : 'ribbonGrey', pad: [0, 0, 12, 0] }, [words])),
  ]);
}

const landing = 0.28;

/**
 * The tracks end at the values that `crest` gives the nodes, such as y 20 for the swords and 1.2
 * for the ribbon, so the idle motions can leave these out without a jump. The left sword, with
 * sign -1, flies in from x 150.
 */
const arrival = (outcome: Outcome): Track[] => [
  track(outcome, 'opacity', [0, 0], [0.1, 255]),
  track(`${outcome}/shield`, 'scale', [0, 2.6], [landing, 1, 'cubicIn'], [0.36, 1.08], [0.46, 1]),
  track(`${outcome}/ribbon`, 'scaleX', [0.36, 0], [0.62, 1.2, 'backOut']),
  ...sides.flatMap(([side, sign]) => [
    track(`${outcome}/${side}Sword`, 'x', [0.1, -sign * 150], [0.38, 0, 'cubicIn']),
    track(`${outcome}/${side}Sword`, 'y', [0.1, -170], [0.38, 20, 'cubicIn']),
    track(`${outcome}/${side}Sword`, 'opacity', [0.1, 0], [0.25, 255]),
  ]),
];

/**
 * Each idle motion has to hold its crest at opacity 255, because the crest rests at 0. It also
 * starts where the arrival stopped: the lost shield tips to -9, and `loseIdle` sets out from -9.
 */
const motions = {
  /** At the cue the crest has settled, and rewards may appear. */
  win: {
    cues: [0.6],
    tracks: [
      ...arrival('win'),
      ...auraRiseTracks(landing),
      ...blastTracks(landing, 560),
      ...sides.flatMap(([side, sign]) => [
        track(`win/${side}Wing`, 'angle', [landing, -sign * 70], [0.66, 0, 'backOut']),
        track(`win/${side}Wing`, 'opacity', [landing, 0], [0.4, 255]),
      ]),
    ],
  },
  winIdle: {
    tracks: [
      hold('win', 'opacity', 255),
      ...auraTurnTracks,
      ...sides.map(([side, sign]) => track(`win/${side}Wing`, 'angle', [0, 0], [2, sign * 6, 'sineInOut'], [4, 0, 'sineInOut'])),
    ],
  },
  lose: { cues: [0.6], tracks: [...arrival('lose'), track('lose/shield', 'angle', [0.5, 0], [0.9, -9, 'backOut'])] },
  loseIdle: {
    tracks: [hold('lose', 'opacity', 255), track('lose/shield', 'angle', [0, -9], [1.5, -6, 'sineInOut'], [3, -9, 'sineInOut'])],
  },
} satisfies Record<string, Motion>;

/** The names by which the result views of all modes play these motions. */
const usualNames: Naming<typeof motions> = m => ({
  win_appaer: m.win,
  win_idle: m.winIdle,
  lose_appear: m.lose,
  lose_idle: m.loseIdle,
  Challenge_appear: m.win,
  Challenge_idle: m.winIdle,
});

/**
 * A winged crest for a victory or a celebration, and a broken one for a defeat. A celebrated `hero` takes the crest's place above the
 * ribbon.
 */
export function resultShow(
  options: Box & { win?: string; lose?: string; crest?: CrestName; hero?: Child & object; loser?: Child & object } = {},
  naming = usualNames,
): SkeletonPlayer {
  // `box` keeps whatever options remain, and as it's spread last below, a caller's `w` or `h`
  // replaces 560 or 300. An omitted crest name falls back to `usual` in `crest`.
  const { win = '战斗胜利', lose = '战斗失败', hero, loser, crest: name, ...box } = options;
  const root = free({ w: 560, h: 300, ...box }, [
    hero && at(0, 0, prizeGlow()),
    ...aura(620, 'gold'),
    crest('win', win, hero, name),
    crest('lose', lose, loser),
    ...blast(560, 'gold'),
  ]);
  return playerOn(root, naming(motions));
}
