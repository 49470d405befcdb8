import { chance, hash, pick } from '#art/brush/chance';
import type { Quad } from '#engine/picture';
import { lifted, put } from '../prop';
import { type SceneryName, sceneryOf } from '../scenery/scenery';
import { clouds } from './clouds';
import { type AnyGround, coatsOf, squareGrounds } from './grounds';
import { haze } from './marks';
import { onScreen, outlineOf, type Spot, tileHeight, tileWidth } from './outline';

/** The pictures of tiles, and the names by which a map asks for them. */

const tile = (quads: () => readonly Quad[]) => ({ width: tileWidth, height: tileHeight, quads: () => lifted(quads(), tileHeight / 2) });

export const groundTileName = (ground: AnyGround, coat: number, code: string, variant: number) =>
  `Ground/${ground}/${coat}/${code}/${variant}`;

export function groundTile(name: string) {
  const [ground, index, code, variant] = name.split('/');
  const coat = coatsOf(ground)?.[Number(index)];
  // All coats of a tile get the same random numbers, so that an outline fits what it outlines.
  return coat && tile(() => coat.lay(outlineOf(code, squareGrounds.includes(ground)), chance(hash(code + variant))));
}

interface Thicket {
  /** Groups of plants that grow together. The first is the most common, and the only one next to other thickets. */
  tall: readonly (readonly SceneryName[])[];
  low: readonly SceneryName[];
}

/** What grows where nobody walks. */
export const thickets = {
  grove: {
    tall: [
      ['oak', 'elm', 'lime', 'birch'],
      ['elm', 'elm', 'fir', 'oak'],
      ['fir', 'fir', 'spruce'],
      ['maple', 'maple', 'lime'],
    ],
    low: ['bush', 'bush', 'berryBush', 'roseBush', 'rock', 'fern'],
  },
  orchard: {
    tall: [
      ['oak', 'lime', 'elm', 'birch'],
      ['appleTree', 'appleTree', 'lime'],
      ['cherry', 'cherry', 'lime'],
    ],
    low: ['bush', 'roseBush', 'roseBush', 'berryBush'],
  },
  palms: {
    tall: [
      ['palm', 'palm', 'lime'],
      ['oak', 'lime', 'palm'],
    ],
    low: ['bush', 'fern', 'fern', 'roseBush', 'rock'],
  },
  forest: {
    tall: [
      ['oak', 'elm', 'lime'],
      ['fir', 'fir', 'spruce'],
      ['birch', 'birch', 'lime'],
    ],
    low: ['bush', 'berryBush', 'fern', 'mushrooms', 'stump'],
  },
  firs: {
    tall: [
      ['fir', 'fir', 'spruce'],
      ['spruce', 'spruce', 'mossRock'],
      ['maple', 'maple', 'fir'],
    ],
    low: ['bush', 'rock', 'rock', 'dryTuft'],
  },
  swamp: {
    tall: [
      ['willow', 'willow', 'elm'],
      ['willow', 'deadTree', 'deadTree'],
      ['giantCaps', 'giantCaps', 'willow'],
    ],
    low: ['reeds', 'reeds', 'thornBush', 'fern'],
  },
  ruins: {
    tall: [
      ['elm', 'elm', 'oak'],
      ['lime', 'oak', 'column', 'mossRock'],
      ['maple', 'maple', 'elm'],
    ],
    low: ['bush', 'rock', 'dryTuft', 'bush'],
  },
  haunted: {
    tall: [
      ['darkFir', 'darkFir', 'darkFir', 'deadTree'],
      ['deadTree', 'deadTree', 'darkFir'],
    ],
    low: ['thornBush', 'thornBush', 'tombstone', 'caveRock'],
  },
  snowFirs: {
    tall: [
      ['snowFir', 'snowFir', 'frostFir'],
      ['frostFir', 'frostFir', 'rimeTree'],
      ['rimeTree', 'rimeTree', 'snowFir'],
    ],
    low: ['snowBush', 'snowBush', 'snowRock'],
  },
  glacier: { tall: [['iceShards', 'frostFir', 'frostFir']], low: ['snowRock'] },
  cave: {
    tall: [
      ['caveSpires', 'caveSpires', 'caveRock'],
      ['caveRock', 'amethyst', 'amethyst'],
      ['giantCaps', 'giantCaps', 'caveRock'],
    ],
    low: ['caveRock', 'caveRock', 'amethyst', 'glowcaps'],
  },
  burnt: { tall: [['lavaSpires', 'lavaSpires', 'charredTree'], ['charredTree']], low: ['lavaRock', 'lavaRock', 'lavaRock', 'fireShards'] },
  rubble: { tall: [['caveRock']], low: ['caveRock'] },
  crowd: { tall: [['crowd', 'otherCrowd', 'thirdCrowd']], low: ['crowd', 'otherCrowd', 'thirdCrowd'] },
  corn: { tall: [['wheat']], low: ['wheat'] },
} satisfies Record<string, Thicket>;
export type ThicketName = keyof typeof thickets;

/** Where things stand on a tile of a thicket, from back to front. */
export const thicketSpots: readonly Spot[] = [
  [0.25, 0.25],
  [0.68, 0.18],
  [0.32, 0.82],
  [0.75, 0.75],
];

const sizes = { l: 0.8, t: 0.76, d: 0.8, g: 1.3 };

/**
 * The name of a thicket's tile. `filling` has a letter for each spot: "t" for something tall, "d" for the same in the dark of the wood, "g"
 * for a giant, "l" for something low, "-" for nothing.
 */
export const thicketTileName = (thicket: ThicketName, clump: number, filling: string, variant: number) =>
  `Thicket/${thicket}/${clump}/${filling}/${variant}`;

export function thicketTile(name: string) {
  const [kind, clump, filling] = name.split('/');
  const thicket: Thicket | undefined = thickets[kind as ThicketName];
  if (!thicket) return undefined;
  return tile(() => {
    const random = chance(hash(name));
    return thicketSpots.flatMap((spot, i) => {
      const letter = filling[i] as keyof typeof sizes | '-';
      if (letter === '-') return [];
      const [x, y] = onScreen(spot);
      const { body, shaded } = sceneryOf(pick(letter === 'l' ? thicket.low : thicket.tall[Number(clump)], random));
      const prop = letter === 'd' ? (shaded ?? body) : body;
      const size = sizes[letter] + random() * (letter === 'g' ? 0.1 : 0.44);
      return prop ? put(prop, x + (random() - 0.5) * 36, y + (random() - 0.5) * 14, { size }) : [];
    });
  });
}

const veil = haze('#b4bee2', 170, ['ff', 'e0', '70', '00']);
const cloudShadow = haze('#1c2450', 170, ['60', '50', '28', '00']);

/** The map view knows these numbers: 0, 1, 8 and 9 are thick mist, the others up to 15 its fringe, and from 16 on come their shadows. */
export const mistTiles = { count: 23, thick: [0, 1, 8, 9], thin: [2, 3, 4, 5, 6, 7, 10, 11, 12, 13, 14, 15] };

export function mistTile(name: string) {
  const number = Number(name);
  return tile(() => {
    const random = chance(number);
    const off = (reach: number) => (random() - 0.5) * reach;
    const cloud = (x: number, y: number, size: number, alpha = 1) =>
      put(pick(clouds, random), x + off(50), y + off(26), { size: size + off(0.3), alpha });
    if (mistTiles.thick.includes(number)) return [put(veil, 0, 0, { size: 0.8 }), cloud(off(80), -24, number % 8 ? 1.75 : 1.3)];
    if (mistTiles.thin.includes(number)) return [put(veil, 0, 0, { alpha: 0.55 }), cloud(0, -16, 1.05), cloud(off(130), 30, 0.55, 0.7)];
    return [put(cloudShadow, 10, 26)];
  });
}
