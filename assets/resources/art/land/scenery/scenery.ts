/*
 * Holds the catalogue of map decorations and turns an entry into the quads to show at a given
 * moment. Small helpers wrap a drawing from the neighbouring modules into a Scenery with its ink,
 * its blocked ground and, for some, a shaded look or motions. A caller gets an entry by name
 * through `sceneryOf` and passes it to `sceneryQuads` with the number of a moment. `sceneryStand`
 * runs through all moments of an entry once and remembers the box by the entry object itself, so
 * entries mustn't change afterwards.
 */
import type { Draw } from '#art/brush/brush';
import { isWarm, mix } from '#art/brush/colours';
import { coins } from '#art/scenes/props';
import type { Quad } from '#engine/picture';
import { waves } from '../ground/marks';
import { at, building, paint } from '../landmarks/mason';
import { burning, floating, flying, glowing, type Motion, sigil, smoking, sparkling, spinning } from '../landmarks/motion';
import { statue } from '../landmarks/statue';
import { crystal } from '../landmarks/village';
import { type Prop, prop, put, recoloured, type Stand, shade, standOf } from '../prop';
import * as made from './belongings';
import { onlookers as crowd } from './crowd';
import { bareTree, broadleaf, conifer, palm, shrub, stalks, stump, toadstools, willow } from './plants';
import { bones, boulders, crystals, menhir, ribs, spires, tombstone } from './stones';

/** A thing on the map without a function. */
export interface Scenery {
  /**
   * Left out for things made of motion alone, such as the wisp, the flags and the ripple.
   */
  body?: Prop;
  /** The thing's look in the dark of a wood. */
  shaded?: Prop;
  /**
   * Each gets the share of the loop that has passed, from 0 to just under 1, and returns the quads
   * for it.
   */
  moving?: readonly Motion[];
  /** Set for things that lie in the floor: tiles from the foot to the middle, along both edges. */
  flat?: number;
  /** Tiles of its ground that nobody can walk through. */
  solid?: readonly [alongX: number, alongY: number];
}

/**
 * Sets no `solid`, so the thing blocks no ground.
 */
const small = (draw: Draw, ink = 1.3): Scenery => ({ body: prop(draw, ink) });
/**
 * One number blocks a square: 0.5 gives [0.5, 0.5]. Pass the second for oblong things such as
 * walls.
 */
const solid = (draw: Draw, alongX: number, alongY = alongX): Scenery => ({ body: prop(draw, 1.6), solid: [alongX, alongY] });
/** Green leaves cool down in the shade, yellow and red ones only get deeper. */
const dusk = (colour: string) => mix(colour, isWarm(colour) ? '#5c1c30' : '#143a52', 0.34);
/**
 * Both looks come from the same drawing and ink, and the second only swaps colours on the way to
 * the brush, so the shapes match when one replaces the other.
 */
const tree = (draw: Draw): Scenery => ({ ...solid(draw, 0.4), shaded: prop(brush => draw(recoloured(brush, dusk)), 1.6) });
/**
 * The seed also picks the bench, by its remainder after dividing by 3. Seeds 1, 2 and 3 therefore
 * give three different groups; a fourth would repeat one of these groups with other colours.
 */
const onlookers = (seed: number): Scenery => {
  const draw = crowd(seed);
  return { ...small(draw), shaded: prop(brush => draw(recoloured(brush, colour => mix(colour, '#2c1c44', 0.42))), 1.3) };
};
/**
 * `chimney` is the height at which the smoke starts. It isn't derived from the cottage, so it has
 * to be changed by hand with the drawing: 166 for most houses, 222 for the tall one.
 */
const house = (draw: Draw, chimney: number): Scenery => ({ ...solid(draw, 1.4, 1.1), moving: [smoking(at(-28, 14, chimney))] });

/**
 * Drawn with an ink of 0, and marked as lying in the floor by `flat`.
 */
const inlaid = (field: string, inlay: string): Scenery => ({ ...small(made.medallion(field, inlay), 0), flat: 1.05 });

/**
 * Made once here and shared by all moments of the ripple, which merely moves and fades it.
 */
const crest = waves('#e8fbff')[2];
const granite = '#a5a2a0';

/**
 * `satisfies` checks the entries but keeps their exact keys, from which `SceneryName` is derived;
 * a type annotation would turn the names into plain strings. The last argument of many drawings is
 * a seed, so changing it gives another shape in the same colours.
 */
export const scenery = {
  oak: tree(broadleaf('#46984a', 1, { crown: 'spreading' })),
  elm: tree(broadleaf('#378a52', 2)),
  lime: tree(broadleaf('#62a844', 3, { crown: 'lopsided' })),
  birch: tree(broadleaf('#84b84a', 8, { crown: 'slender', bark: '#e4dccc' })),
  maple: tree(broadleaf('#e0902e', 4)),
  cherry: tree(broadleaf('#f4a4c4', 5)),
  appleTree: tree(broadleaf('#5aa648', 6, { fruit: '#e2493b' })),
  willow: tree(willow('#4f8462', 7)),
  fir: tree(conifer('#2f8458', 1)),
  spruce: tree(conifer('#2a7060', 2)),
  darkFir: tree(conifer('#35585c', 3)),
  snowFir: tree(conifer('#2f7468', 4, '#f6faff')),
  frostFir: tree(conifer('#4f8ca0', 5, '#e4f0fc')),
  rimeTree: tree(bareTree('#9db0cc', 4)),
  palm: tree(palm(26)),
  deadTree: tree(bareTree('#6a5a60', 2)),
  charredTree: tree(bareTree('#40323a', 5, '#ff8a2c')),
  bush: small(shrub('#55a448', 1)),
  berryBush: small(shrub('#479a4c', 2, '#e8483c')),
  roseBush: small(shrub('#5aa84c', 3, '#ffd0e4')),
  thornBush: small(shrub('#5c7468', 4)),
  snowBush: small(shrub('#d4e6f4', 5, '#e8483c')),
  fern: small(stalks('#62b04c', 34, 5), 0.7),
  dryTuft: small(stalks('#c8b464', 30, 5), 0.7),
  reeds: small(stalks('#7aa850', 58, 5, '#8a5430'), 0.7),
  wheat: small(stalks('#dcb040', 48, 8, '#f8d660'), 0.6),
  mushrooms: small(toadstools('#dc4434', 1)),
  glowcaps: small(toadstools('#58d8e0', 1.1, true)),
  giantCaps: tree(toadstools('#9a68dc', 3.2, true)),
  stump: small(stump),
  rock: small(boulders(granite, 19, 1)),
  mossRock: solid(boulders(granite, 40, 2, '#7fb84c'), 0.6),
  snowRock: small(boulders('#8f9cb8', 26, 3, '#f6faff')),
  caveRock: small(boulders('#7d7698', 24, 4)),
  lavaRock: small(boulders('#5c4850', 25, 5)),
  caveSpires: solid(spires('#6f6890', 128, 1), 0.6),
  lavaSpires: solid(spires('#54404a', 136, 4), 0.6),
  amethyst: small(crystals('#b878f4', 0.9)),
  iceShards: solid(crystals('#9fe0f8', 1.7), 0.5),
  fireShards: small(crystals('#ff7a3c', 0.8)),
  menhir: solid(menhir('#7fe8f4'), 0.5),
  tombstone: small(tombstone(false)),
  graveCross: small(tombstone(true)),
  bones: small(bones),
  ribs: solid(ribs, 1.6, 0.8),
  clutch: small(made.clutch),
  hoard: small(brush => brush.at(0, 0, 0, 1.3, () => coins(brush))),
  column: solid(made.brokenColumn(150), 0.5),
  brokenColumn: solid(made.brokenColumn(52), 0.5),
  brokenWall: solid(made.brokenWall, 1.4, 0.4),
  crypt: solid(made.crypt, 1.2, 1.3),
  knightStatue: { body: statue('knight', 1.7, true), solid: [0.7, 0.7] },
  cottage: house(made.cottage(paint.thatch), 166),
  redHouse: house(made.cottage('#d8744a'), 166),
  tallHouse: house(made.cottage('#5c8cb8', 2), 222),
  snowHouse: house(made.cottage('#e6f0fa', 1, '#d4e6f4'), 166),
  tent: solid(made.tent('#ecd8ac'), 1.1),
  redTent: solid(made.tent('#c8503c'), 1.1),
  well: solid(made.well, 0.7),
  watchtower: solid(made.watchtower, 0.7),
  boat: small(made.boat, 1.8),
  lamp: small(made.lamp),
  signpost: small(made.signpost),
  hay: solid(made.hay, 0.6),
  scarecrow: small(made.scarecrow),
  fence: small(brush => made.fence(brush, at(-50, 0), at(50, 0))),
  palisade: solid(brush => made.palisade(brush, at(-44, 0), at(44, 0)), 1, 0.35),
  stakes: solid(made.stakes, 0.7, 0.4),
  redArms: small(made.arms(paint.red)),
  blueArms: small(made.arms(paint.blue)),
  ascent: {
    ...solid(made.ascent, 1),
    moving: [
      spinning(sigil('#ffd060'), [0, -42], 60, { size: 0.54, squash: 0.6 }),
      glowing('#ffc83c', [0, -130], 90, 1),
      floating(crystal('#ffd060', 1.25), [0, -130]),
      sparkling('#ffe9a0', [0, -40], 34, 170),
    ],
  },
  standard: { ...solid(made.standard, 0.5), moving: [glowing('#ffd060', [0, -174], 90, 1)] },
  logs: small(brush => made.logs(brush, [6, 22])),
  fruitStall: solid(
    building(mason => {
      // Comes first, so that the stall stands on its shadow.
      mason.shadow(96, 60);
      made.stall(mason, paint.red, ['#e8483c', '#f8b030', '#7cc048']);
    }),
    1,
    0.7,
  ),
  stores: small(
    building((mason, brush) => {
      // Things follow from back to front: the shadow, the crates at y = -10, then the barrels at 8
      // and 16. Another order would let the crates cover the barrels.
      shade(brush, 4, 4, 52);
      made.crate(mason, -8, -10);
      made.crate(mason, -8, -10, 28, 22);
      made.barrel(brush, [30, 8]);
      made.barrel(brush, [-22, 16]);
    }),
  ),
  crowd: onlookers(1),
  otherCrowd: onlookers(2),
  thirdCrowd: onlookers(3),
  blueMedallion: inlaid('#4c5890', '#d8bc74'),
  redMedallion: inlaid('#a8584c', '#ecd090'),
  campfire: { ...small(made.hearth), moving: [burning([0, -2], 1.1)] },
  brazier: { ...small(building(mason => made.brazier(mason, [0, 0]))), moving: [burning([0, -54])] },
  torch: { ...small(made.torch), moving: [burning([0, -88], 0.8)] },
  wisp: { moving: [burning([0, -40], 0.55, '#4fe0b8')] },
  redFlag: { moving: [flying(paint.red, [0, 0], 1.7)] },
  blueFlag: { moving: [flying(paint.blue, [0, 0], 1.7)] },
  ripple: { moving: [turn => [put(crest, turn * 22, -turn * 6, { size: 1.2, alpha: Math.sin(turn * Math.PI) })]] },
} satisfies Record<string, Scenery>;

export type SceneryName = keyof typeof scenery;
/**
 * `Object.keys` is typed as plain strings. The cast holds because the object is written out above
 * and gets no further keys here. The names keep the order of the catalogue.
 */
export const sceneryNames = Object.keys(scenery) as SceneryName[];
/**
 * Widens the entry to Scenery, so that callers can read `solid` or `moving` even where an entry
 * leaves them out.
 */
export const sceneryOf = (name: SceneryName): Scenery => scenery[name];

/** The number of pictures in the loop of whatever moves on the map. */
export const moments = 12;
/** Seconds that each of these pictures is shown. */
export const momentTime = 0.11;

/**
 * The body comes first, so that flames and smoke lie over it. Moments run from 0 to 11; moment 3
 * gives a turn of 0.25, at which the ripple has moved by 5.5 and -1.5 with an alpha of about 0.71.
 * A turn of 1 is left out, as it would be the start of the next loop. One loop takes 12 * 0.11 =
 * 1.32 seconds.
 */
export const sceneryQuads = ({ body, moving = [] }: Scenery, moment: number): Quad[] => [
  ...(body ? [put(body)] : []),
  ...moving.flatMap(motion => motion(moment / moments)),
];

/**
 * Keyed by object, not by name: a copy of an entry is measured again.
 */
const stands = new Map<Scenery, Stand>();

/** The box of a thing's sprite, which holds it at every moment. */
export function sceneryStand(thing: Scenery): Stand {
  // Measures the quads of all twelve moments together, since a box taken from one moment would cut
  // off smoke or flags in another. This happens on the first request, and later calls return the
  // same Stand.
  if (!stands.has(thing)) stands.set(thing, standOf(Array.from({ length: moments }, (_, moment) => sceneryQuads(thing, moment)).flat()));
  return stands.get(thing)!;
}
