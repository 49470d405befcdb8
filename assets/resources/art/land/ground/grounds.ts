/*
 * Holds the table of grounds that a map can be painted with, each a list of coats laid from the
 * lowest up, and turns a ground's name into such a list. Small helpers mix shades from one colour
 * and join the pictures of `marks` with the layouts of `coats`, so that many entries need little
 * more than a colour. For a plain name `coatsOf` returns the table's entry itself. For a name with
 * `~` or `+` it derives new coats from the entry's colours or paving and keeps them for the next
 * call.
 */
import { mix } from '#art/brush/colours';
import { box, oval } from '#art/brush/shapes';
import { type Prop, prop } from '../prop';
import { clouds } from './clouds';
import { along, type Coat, cover, facing, laidAlong, paved, scattered, strewn, thinned } from './coats';
import {
  blossoms,
  clods,
  cobbles,
  courses,
  cracks,
  crags,
  glints,
  haze,
  lilyPads,
  lobes,
  mottles,
  pebbles,
  seams,
  slabs,
  tufts,
  turf,
  waves,
} from './marks';

/** How far cliffs drop: one tile, so that their foot lies on the corners of tiles, too. */
const cliffHeight = 120;
/** How far banks drop. */
const bankHeight = 36;

const darker = (colour: string, share = 0.4) => mix(colour, '#1c2038', share);
const lighter = (colour: string, share: number) => mix(colour, '#fffbd0', share);
/**
 * A group for `scattered` or `strewn`, which round down the count plus a random number: with 0.9,
 * a random 0.5 gives one mottle and 0.05 gives none. `as const` keeps the pair a tuple, as a group
 * has to be.
 */
const mottled = (colour: string) => [0.9, mottles(lighter(colour, 0.2), darker(colour, 0.13))] as const;

/** A plain colour that fades into what is below. */
const blended = (colour: string, radius = 62): Coat => cover(colour, along([haze(colour, radius)], { step: radius * 0.5 }));

/**
 * The outline's row and the row within the cover share their step, unevenness and number of forms,
 * so equal random numbers put each lobe over its own outline, which shows by its rim of 2.2 and
 * its drop of 1.5. If the step of one row changed alone, the outlines would drift away from their
 * lobes.
 */
const lobed = (colour: string, outline = darker(colour), radius = 22): Coat[] => [
  along(lobes(outline, radius, 2.2), { step: radius * 1.2, down: 1.5 }),
  cover(colour, along(lobes(colour, radius), { step: radius * 1.2 })),
];

/**
 * A count of 3.4 means three tufts to a tile, and a fourth with a chance of 0.4.
 */
const blades = (colour: string) => strewn(mottled(colour), [3.4, tufts(mix(colour, '#1f5a34', 0.36), lighter(colour, 0.36))]);
/**
 * Both rows of turf have step 24 and forms from the same seeds, so the dark one repeats the
 * silhouettes with a thicker line, 2 lower. It has to come before the cover, which would otherwise
 * lie beneath it.
 */
const grassy = (colour: string): Coat[] => [
  along(turf(mix(colour, '#12301c', 0.66), 2), { step: 24, down: 2 }),
  cover(colour, along(turf(colour), { step: 24 })),
  blades(colour),
];

const grit = (colour: string, crack = cracks(darker(colour, 0.28))) =>
  strewn(mottled(colour), [1.1, pebbles(lighter(colour, 0.16))], [0.22, crack]);
/**
 * Without a `crack`, the undefined value lets the default of `grit` apply: cracks in a darker
 * shade of the ground itself.
 */
const stony = (colour: string, crack?: ReturnType<typeof cracks>): Coat[] => [...lobed(colour, darker(colour, 0.6)), grit(colour, crack)];
const drifts = strewn([0.9, mottles('#ffffff', '#c0d6f4')], [0.7, waves('#bcd2ee')], [0.8, tufts('#a9c0d8', '#ffffff')]);

/** A trodden way: a little sunk, worn at the sides, where something grows or lies. */
const trodden = (colour: string, verge: readonly Prop[]): Coat[] => [
  along([haze(colour, 40, ['80', '60', '30', '00'])], { step: 30 }),
  along(lobes(darker(colour, 0.26), 13, 1.6), { step: 19, down: -3.5, uneven: 1 }),
  cover(colour, along(lobes(colour, 13), { step: 19, uneven: 1 })),
  scattered([2.2, lobes(darker(colour, 0.07), 15)], [1.6, lobes(lighter(colour, 0.22), 13)], [1.8, pebbles(mix(colour, '#8a7a68', 0.3))]),
  along(verge, { step: 62, down: 4, uneven: 0.6 }),
];

/**
 * The stones come last, or the cover among the lobed coats would hide them. That cover has a
 * browner mix, which shows in the joints.
 */
const pavement = (colour: string, stones: Coat): Coat[] => [...lobed(mix(colour, '#7a6448', 0.32), darker(colour, 0.45), 17), stones];

const bank = (colour: string): Coat[] => [along(clods(colour, bankHeight), { step: 38, uneven: 0.2, front: true })];
/**
 * `down` has to fit the height of whatever casts the shadow, as it tells how far below the edge
 * the haze lies: a cliff passes 120 + 8.
 */
const castShadow = (down: number) => along([haze('#141c38', 64, ['50', '40', '20', '00'])], { step: 44, down, front: true });
/**
 * The shadow is laid first, so that the crags hide its upper part. Crags are about 80 wide at the
 * foot but stand some 44 apart, so neighbours overlap into one wall.
 */
const cliff = (colour: string): Coat[] => [
  castShadow(cliffHeight + 8),
  // From behind, only this rim tells that the ground is higher.
  along(clods(lighter(colour, 0.1), 22), { step: 40, down: -24, uneven: 0.4 }),
  along(crags(colour, cliffHeight - 6, 40), { step: 44, uneven: 0.1, front: true }),
];
/** The top of a wall, with a row of stones along its edge. */
const coped = (top: string, stone: string): Coat[] => [cover(top), laidAlong(courses(lighter(stone, 0.2), 20, 20))];
/**
 * The first picture goes to borders that end higher on the screen, the second, darker one to the
 * others, so that one side looks lit. A height that is a multiple of the course gives whole rows:
 * 120 by 24 makes five.
 */
const built = (colour: string, height: number, course: number) =>
  facing(courses(lighter(colour, 0.06), height, course), courses(darker(colour, 0.28), height, course));

/** The foam where a liquid meets the land, `down` below its edge. */
const surf = (foam: string, down = bankHeight - 6): Coat[] => [
  along([haze(foam, 74, ['70', '60', '30', '00'])], { step: 40, down, behind: -4 }),
  along(lobes(foam, 43), { step: 32, down, behind: -8, uneven: 0.34 }),
];

const post = prop(brush => {
  brush.fill(box(-7, -26, 14, 62, 4), '#8a5a34', { shade: 4 });
  brush.fill(oval(0, -26, 7, 4), '#d9ae72', { shade: 0 });
  // Each band dips by 4 in the middle, which makes the post look round.
  for (const y of [-15, -10]) brush.line([-7, y, 0, y + 4, 7, y], '#e8d5a8', 3);
});

/** Every ground, as its coats from the lowest up. */
export const grounds = {
  sea: [cover('#2f8fce'), strewn([0.5, mottles('#3fa4dc', '#2a7cc0')], [0.6, waves('#8fd4f4')])],
  deepSea: [blended('#2881c2', 120), strewn([0.6, mottles('#3592d0', '#2374b6')], [0.5, waves('#74bfe6')])],
  shallows: [blended('#4cc0dc', 120), strewn([0.9, waves('#c4f2f8')])],
  murkyShallows: [blended('#4c8f98', 120), strewn([0.9, waves('#8fc0bc')])],
  duskyShallows: [blended('#5574a8', 120), strewn([0.9, waves('#98acd4')])],
  surf: surf('#eefcff'),
  beach: [...surf('#eefcff', 3), ...lobed('#f0dca0', '#d2b67c', 28), strewn([1, pebbles('#fff3d8')])],
  lava: [blended('#f06a1e'), strewn([1.2, mottles('#ffd23c', '#c02a14')], [1, waves('#ffe27a')], [0.5, pebbles('#5a3434')])],
  embers: surf('#ffc83c'),
  heat: [along([haze('#ff6a1e', 110, ['50', '38', '18', '00'])], { step: 70 })],
  ice: [blended('#8fd0ec'), strewn([0.9, mottles('#c4ecfa', '#70b8e0')], [0.8, glints], [0.25, cracks('#5fa4d0')])],
  deepIce: [blended('#76bbe0', 120), strewn([0.9, mottles('#90cdea', '#62a8d4')], [0.7, glints], [0.2, cracks('#4f94c4')])],
  rime: surf('#dff3fc'),
  pond: [...lobed('#a2d8ee', '#7396c0', 24), strewn([0.9, mottles('#d0f0fc', '#7cbce0')], [1.2, glints], [0.3, cracks('#5fa4d0')])],
  bog: [blended('#3f8478'), strewn([1.4, lilyPads], [0.6, waves('#8fc8a0')])],
  scum: surf('#8fbf6a'),
  abyss: [cover('#171428'), strewn([0.6, mottles('#2c2450', '#0e0c1c')])],
  gloom: [castShadow(bankHeight + 20)],
  clouds: [cover('#b4bee2'), strewn([0.9, mottles('#d9dff4', '#98a8d8')], [0.45, clouds])],
  cloudRim: [along(clouds, { step: 110, down: cliffHeight + 66, uneven: 0.6, front: true })],

  earthBank: bank('#b07c4a'),
  rockBank: bank('#8a8496'),
  basaltBank: bank('#54424a'),
  iceBank: bank('#8fb0d4'),
  stoneBank: [built('#a89c8c', 60, 20)],
  sandCliff: cliff('#b8966c'),
  rockCliff: cliff('#8f8c9c'),
  caveCliff: cliff('#5f5880'),
  basaltCliff: cliff('#5a444c'),
  iceCliff: cliff('#8fb0d8'),
  templeWall: [castShadow(cliffHeight), built('#a8a0a8', cliffHeight, 24)],
  arenaWall: [castShadow(cliffHeight), built('#d8b07c', cliffHeight, 24)],

  grass: grassy('#8cc653'),
  woodGrass: grassy('#6db350'),
  heath: grassy('#a6bb62'),
  marsh: grassy('#6a9c58'),
  witheredGrass: grassy('#6a8274'),
  highGrass: grassy('#74b452'),
  snow: [...lobed('#eef5fc', '#8fa8cc', 26), drifts],
  caveFloor: stony('#77708f'),
  caveRoof: stony('#3c3658'),
  ash: [...lobed('#765a58', '#2c1c24'), strewn(mottled('#765a58'), [1.2, pebbles('#8f7470')], [0.18, cracks('#3a1c20', '#ff8a2c')])],
  basalt: stony('#45363f', cracks('#2a1c24', '#e8501e')),
  flagstones: pavement('#b8b0b0', paved(slabs('#b8b0b0'), 3)),
  wallTop: [...coped('#7c7688', '#b8b0b8'), { ...paved(slabs('#7c7688', 1.5), 2), kind: 'inner' }],
  arenaSand: stony('#e6c88a'),
  terraces: coped('#b08858', '#e8c898'),

  shadow: [strewn([2, [haze('#281a3c', 170, ['50', '48', '20', '00'])]])],

  lushGrass: [blended('#78b84e', 90), blades('#78b84e')],
  paleGrass: [blended('#8cc25a', 90), blades('#8cc25a')],
  dryGrass: [blended('#bcc070', 90), blades('#bcc070')],
  mud: [blended('#587f52', 90), strewn([2.4, tufts('#3c6444', '#8cb468')], [0.7, lobes('#4a7c70', 22)])],
  undergrowth: [blended('#3f8548', 100)],
  deadLeaves: [blended('#52645f', 90), blades('#52645f')],
  blueSnow: [blended('#d4e3f5', 90), drifts],
  caveMoss: [
    blended('#62728e', 90),
    strewn([1.6, tufts('#48587a', '#7fe0d8')], [0.8, pebbles('#7c88a4')], [0.3, mottles('#5fc0c0', '#8f78d0')]),
  ],
  cinders: [blended('#5f4a4e', 90), grit('#5f4a4e', cracks('#3a2024', '#ffb02e'))],
  rakedSand: [blended('#d9b674', 90), strewn([2, waves('#c49c5c')])],
  moss: [strewn([0.8, lobes('#7fa858', 17, 0, 0.55)], [1.8, tufts('#4f8442', '#8cc25a')])],
  flowers: [strewn([2.6, blossoms(['#ffffff', '#ffe05a', '#f9a8cc', '#ffffff', '#bfa0ff'])])],

  dirt: trodden('#dfbd7f', [...tufts('#5a9c44', '#a8d868'), ...pebbles('#c0b098')]),
  greyDirt: trodden('#9c9280', [...tufts('#48705a', '#7c9c70'), ...pebbles('#9ca0a4')]),
  caveTrack: trodden('#9086a0', pebbles('#7d7698')),
  ashTrack: trodden('#9c7c6c', pebbles('#5c4850')),
  snowTrack: trodden('#d2dcee', lobes('#f6faff', 13)),
  sand: trodden('#f0dca0', tufts('#5a9c44', '#a8d868')),
  cobbles: pavement('#dccca8', paved(cobbles('#dccca8'), 4, 2.5)),
  oldPaving: pavement('#bcb8a4', paved(slabs('#bcb8a4'), 3, 2)),
  soil: [...lobed('#a5743f', '#6f4a26', 18), paved(seams('#7d5428', '#c49254', 5), 4)],
  planks: [
    castShadow(34),
    built('#96643a', 16, 16),
    cover('#cf9c5c'),
    paved(seams('#7d5428', '#e8c088', 2), 4),
    laidAlong(courses('#a8743f', 12, 12)),
  ],
  /** Red, with golden hems. */
  carpet: [cover('#a83440'), strewn([0.7, mottles('#bc4450', '#942c3a')]), laidAlong(courses('#e8bc58', 12, 40))],
  posts: [along([post], { step: 140, uneven: 0 })],
} satisfies Record<string, readonly Coat[]>;

/**
 * `satisfies` leaves the table its literal keys, so a new entry joins this union by itself, and
 * the compiler rejects a name in `squareGrounds` that the table lacks.
 */
export type GroundName = keyof typeof grounds;
/** Grounds with straight edges, since people built them. */
export const squareGrounds: readonly string[] = [
  'stoneBank',
  'templeWall',
  'flagstones',
  'wallTop',
  'carpet',
  'planks',
  'posts',
] satisfies GroundName[];
/** Tiles beyond a road's end on which its remains still lie, where the way goes on as another road. */
export const remains = [1, 2, 3] as const;
/**
 * The name of a ground. With `~` before it, it is the ground's bare colour, which melts into those around; with `~~`, within a narrow
 * strip. With `+2`, it is what remains of a road two tiles beyond its end.
 */
export type AnyGround = GroundName | `~${GroundName}` | `~~${GroundName}` | `${GroundName}+${(typeof remains)[number]}`;

/**
 * Derived coats by full name, so `~grass` and `~~grass` have separate entries. Plain names don't
 * get in here.
 */
const derived = new Map<string, readonly Coat[]>();

/**
 * Gives undefined for a name that doesn't fit the pattern or isn't in the table, so callers have
 * to check.
 */
export function coatsOf(name: string): readonly Coat[] | undefined {
  // `~~sand` gives melting `~~`, ground `sand` and an empty step; `sand+2` gives an empty melting
  // and step `2`. Without a match, the empty array leaves all three undefined.
  const [, melting, ground, step] = /^(~*)(\w+)\+?(\d?)$/.exec(name) ?? [];
  const coats: readonly Coat[] | undefined = grounds[ground as GroundName];
  if (!coats || (!melting && !step)) return coats;
  if (!derived.has(name)) {
    // Coats without a colour drop out here, as `flatMap` flattens the empty array away. A ground
    // made of props alone therefore melts into an empty list.
    const colours = coats.flatMap(({ colour }) => colour ?? []);
    // One `~` reaches 115 beyond the border, two reach 42. `blended` sets its hazes half a radius
    // apart, so they overlap in both cases.
    const radius = melting === '~' ? 115 : 42;
    // The step wins if a name has both marks. The colour of the lowest cover is what `remainsOf`
    // paints with, so a ground without paving needs at least one cover.
    derived.set(name, step ? [remainsOf(coats, colours[0], Number(step))] : colours.map(colour => blended(colour, radius)));
  }
  return derived.get(name);
}

/** What remains of a road: single stones of a paved one, worn patches of a trodden one. */
function remainsOf(coats: readonly Coat[], colour: string, step: number): Coat {
  // The kind matters as well: the slabs of `wallTop` are paved but `inner`, so they don't count
  // here.
  const stones = coats.find(({ kind, isPaved }) => kind === 'pattern' && isPaved);
  // Of the 16 cobbles on a tile, about ten are left one tile beyond the end, five at two and two
  // at three. Steps count from 1, hence the minus.
  if (stones) return thinned(stones, [0.62, 0.34, 0.12][step - 1]);
  const alpha = ['78', '48', '28'][step - 1];
  const share = [1, 0.6, 0.25][step - 1];
  // The hazes come first, so that the small lobes lie on them. Nine lobes at step 1 become 5.4 at
  // step 2, which is five or six, and 2.25 at step 3.
  return scattered([5, [haze(colour, 56, [alpha, alpha, '28', '00'])]], [9 * share, lobes(colour, 9, 0, 0.6)]);
}
