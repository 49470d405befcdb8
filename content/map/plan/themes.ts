import type { GroundName } from '#art/land/ground/grounds';
import type { ThicketName } from '#art/land/ground/tiles';
import type { SceneryName } from '#art/land/scenery/scenery';

/** All liquids, each with the ground that lines its shore. */
export const shores = { sea: 'surf', lava: 'embers', ice: 'rime', bog: 'scum', abyss: 'gloom', clouds: 'gloom' } satisfies Partial<
  Record<GroundName, GroundName>
>;
export type Liquid = keyof typeof shores;
/** Grounds of liquids far from any coast, and beyond the map. */
export const deeps: Partial<Record<Liquid, GroundName>> = { sea: 'deepSea', ice: 'deepIce' };
/** Vapours that rise from liquids in front of the land. */
export const vapours = { lava: 'heat', clouds: 'cloudRim' } satisfies Partial<Record<Liquid, GroundName>>;

export interface Theme {
  floor: GroundName;
  /** Grounds for patches on the floor. */
  patches: readonly GroundName[];
  road: GroundName;
  liquid: Liquid;
  /** The ground of the sea near the coast. */
  shallows?: GroundName;
  bank: GroundName;
  /** Tiles of land beyond the walkable ground. `Infinity` fills the map. */
  margin: number;
  /** True if the land's outline is straight. */
  isBuilt?: boolean;
  /** Cliffs begin `from` tiles beyond the walkable land, and take about `share` of what lies there. */
  cliffs?: { face: GroundName; top: GroundName; from: number; share: number };
  /** What stands where nobody walks, on which ground, and on what share of its spots. */
  thicket: {
    kind: ThicketName;
    ground?: GroundName;
    density: number;
    /** Tiles between the walkable ground and the shadow in the thicket. Cliffs have it, too. */
    shadowFrom?: number;
  };
  /** Scenery in clusters on the walkable ground. A name that is listed twice comes twice as often. */
  scatter: readonly SceneryName[];
}

const meadow: Theme = {
  floor: 'grass',
  patches: ['lushGrass', 'flowers'],
  road: 'dirt',
  liquid: 'sea',
  shallows: 'shallows',
  bank: 'earthBank',
  margin: 4.4,
  cliffs: { face: 'sandCliff', top: 'highGrass', from: 0.5, share: 0.3 },
  thicket: { kind: 'grove', ground: 'undergrowth', density: 0.86 },
  scatter: [
    'bush',
    'bush',
    'berryBush',
    'roseBush',
    'fern',
    'fern',
    'fern',
    'rock',
    'rock',
    'mushrooms',
    'stump',
    'appleTree',
    'cherry',
    'mossRock',
  ],
};

const snow: Theme = {
  floor: 'snow',
  patches: ['blueSnow'],
  road: 'snowTrack',
  liquid: 'ice',
  bank: 'iceBank',
  margin: 5,
  cliffs: { face: 'iceCliff', top: 'snow', from: 0.3, share: 0.45 },
  thicket: { kind: 'snowFirs', ground: 'blueSnow', density: 0.8 },
  scatter: ['snowBush', 'snowBush', 'snowRock', 'snowRock', 'dryTuft', 'dryTuft', 'stump', 'iceShards', 'frostFir'],
};

const cave: Theme = {
  floor: 'caveFloor',
  patches: ['caveMoss'],
  road: 'caveTrack',
  liquid: 'abyss',
  shallows: 'duskyShallows',
  bank: 'rockBank',
  margin: 4.6,
  cliffs: { face: 'caveCliff', top: 'caveRoof', from: 0.1, share: 1 },
  thicket: { kind: 'cave', density: 0.36 },
  scatter: ['caveRock', 'caveRock', 'caveRock', 'amethyst', 'amethyst', 'glowcaps', 'glowcaps', 'bones', 'caveSpires', 'giantCaps'],
};

const lava: Theme = {
  floor: 'ash',
  patches: ['cinders'],
  road: 'ashTrack',
  liquid: 'lava',
  shallows: 'duskyShallows',
  bank: 'basaltBank',
  margin: 4.4,
  cliffs: { face: 'basaltCliff', top: 'basalt', from: 0.2, share: 0.75 },
  thicket: { kind: 'burnt', ground: 'cinders', density: 0.42 },
  scatter: ['lavaRock', 'lavaRock', 'lavaRock', 'fireShards', 'fireShards', 'bones', 'dryTuft', 'charredTree', 'lavaSpires'],
};

const temple: Theme = {
  floor: 'flagstones',
  patches: ['moss'],
  road: 'cobbles',
  liquid: 'clouds',
  bank: 'stoneBank',
  margin: 2.25,
  isBuilt: true,
  cliffs: { face: 'templeWall', top: 'wallTop', from: 0.1, share: 1 },
  thicket: { kind: 'rubble', density: 0 },
  scatter: ['rock', 'rock', 'fern', 'fern', 'bones', 'bush', 'brokenColumn'],
};

const arena: Theme = {
  ...temple,
  floor: 'arenaSand',
  margin: Infinity,
  patches: ['rakedSand'],
  thicket: { kind: 'crowd', density: 1.5, shadowFrom: 2.6 },
  cliffs: { face: 'arenaWall', top: 'terraces', from: 0.1, share: 1 },
  scatter: ['rock', 'dryTuft'],
};

export const themes = {
  meadow,
  snow,
  cave,
  lava,
  temple,
  arena,
  village: {
    ...meadow,
    road: 'cobbles',
    cliffs: undefined,
    thicket: { ...meadow.thicket, kind: 'orchard' },
    scatter: ['bush', 'roseBush', 'roseBush', 'fern', 'berryBush'],
  },
  island: {
    ...meadow,
    road: 'sand',
    margin: 1.5,
    cliffs: undefined,
    thicket: { kind: 'palms', density: 0.75 },
    scatter: ['bush', 'roseBush', 'fern', 'fern', 'fern', 'rock', 'rock', 'palm'],
  },
  forest: {
    ...meadow,
    floor: 'woodGrass',
    patches: ['paleGrass'],
    thicket: { kind: 'forest', ground: 'undergrowth', density: 0.96 },
    scatter: ['bush', 'berryBush', 'fern', 'fern', 'fern', 'mushrooms', 'mushrooms', 'stump', 'stump', 'mossRock'],
  },
  highland: {
    ...meadow,
    floor: 'heath',
    patches: ['dryGrass', 'moss'],
    bank: 'rockBank',
    cliffs: { face: 'rockCliff', top: 'highGrass', from: 0.2, share: 0.8 },
    thicket: { kind: 'firs', density: 0.62 },
    scatter: ['rock', 'rock', 'rock', 'dryTuft', 'dryTuft', 'dryTuft', 'bush', 'stump', 'mossRock'],
  },
  ruins: {
    ...meadow,
    floor: 'heath',
    patches: ['dryGrass', 'moss'],
    road: 'oldPaving',
    thicket: { kind: 'ruins', ground: 'undergrowth', density: 0.8 },
    scatter: ['rock', 'rock', 'dryTuft', 'fern', 'fern', 'bush', 'bush', 'bones', 'brokenColumn', 'brokenColumn'],
  },
  swamp: {
    ...meadow,
    floor: 'marsh',
    patches: ['mud'],
    road: 'greyDirt',
    liquid: 'bog',
    shallows: 'murkyShallows',
    cliffs: undefined,
    thicket: { kind: 'swamp', ground: 'mud', density: 0.78 },
    scatter: ['reeds', 'reeds', 'reeds', 'fern', 'thornBush', 'glowcaps', 'mushrooms', 'stump', 'deadTree'],
  },
  graveyard: {
    ...meadow,
    floor: 'witheredGrass',
    patches: ['deadLeaves'],
    road: 'greyDirt',
    shallows: 'murkyShallows',
    bank: 'rockBank',
    cliffs: undefined,
    thicket: { kind: 'haunted', ground: 'deadLeaves', density: 0.78 },
    scatter: ['tombstone', 'tombstone', 'tombstone', 'graveCross', 'graveCross', 'thornBush', 'dryTuft', 'bones', 'wisp', 'deadTree'],
  },
  glacier: {
    ...snow,
    cliffs: { face: 'iceCliff', top: 'snow', from: 0.1, share: 1 },
    thicket: { kind: 'glacier', density: 0.4 },
    scatter: ['snowRock', 'snowRock', 'snowRock', 'snowBush', 'dryTuft', 'dryTuft', 'iceShards', 'iceShards', 'frostFir'],
  },
} satisfies Record<string, Theme>;

export type ThemeName = keyof typeof themes;
