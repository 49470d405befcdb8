/*
 * Paints the ground tiles as diamonds of 200 by 120 with a ragged edge, soft patches and small
 * details. Each entry of `tiles` is a colour, a patch colour, a seed and a list of painting
 * functions, which `tile` turns into a Drawing. One random generator per drawing runs through the
 * edge, the patches and then the details in their order. Whoever takes one number more or less
 * from it therefore changes everything that is painted later on that tile, but no other tile.
 */
import type { Ctx, Drawing } from '#engine/picture';
import { chance } from '../brush/chance';
import { circle, clipped, ellipse, stroke } from '../brush/pen';

/** Ground of the maps: diamonds that are laid from the back to the front. */
export const tileWidth = 200;
export const tileHeight = 120;

/** How far the uneven edge of a tile reaches over its neighbours. */
const overlap = 5;

type Random = () => number;

/** Walks around the diamond with small steps out and in, so that grass and sand don't meet in a straight line. */
function raggedDiamond(c: Ctx, random: Random): void {
  const [x, y] = [tileWidth / 2, tileHeight / 2];
  const corners = [
    [x, 0],
    [tileWidth, y],
    [x, tileHeight],
    [0, y],
  ];
  const steps = 9;
  c.beginPath();
  corners.forEach(([fromX, fromY], i) => {
    const [toX, toY] = corners[(i + 1) % 4];
    for (let step = 0; step < steps; step++) {
      const share = step / steps;
      // Factor by which a point moves away from the centre. A corner, step 0, takes no random
      // number and gets 1.01, so corners stay regular. The points between get 1.01 to 1.06. As no
      // point of the diamond is more than 100 from the centre, the edge moves out by 6 at most,
      // which the bleed of `overlap + 3`, 8, covers.
      const out = 1 + (1 + (step ? random() * overlap : 0)) / x;
      c.lineTo(x + (fromX + (toX - fromX) * share - x) * out, y + (fromY + (toY - fromY) * share - y) * out);
    }
  });
  c.closePath();
}

type Decorate = (c: Ctx, random: Random) => void;

interface Ground {
  colour: string;
  /** Soft patches that break up the plain colour. */
  patch: string;
  seed: number;
  details: readonly Decorate[];
}

/** Somewhere on the tile, away from its edges. */
function spot(random: Random): [x: number, y: number] {
  const [u, v] = [0.12 + random() * 0.76, 0.12 + random() * 0.76];
  // Turns u and v, which run along the two edges, into a place in the diamond: 0.5 and 0.5 give
  // the centre 100, 60, while 0.88 and 0.12 give 176, 60, still 24 from the right corner.
  return [((u - v + 1) * tileWidth) / 2, ((u + v) * tileHeight) / 2];
}

const scatter =
  (count: number, draw: (c: Ctx, x: number, y: number, random: Random) => void): Decorate =>
  (c, random) => {
    // The place is drawn from the generator before `draw` takes its own numbers. A larger count
    // thus keeps the earlier pieces where they are, but shifts the details that follow in the
    // list.
    for (let i = 0; i < count; i++) draw(c, ...spot(random), random);
  };

const tufts = (colour: string, count = 12) =>
  scatter(count, (c, x, y, random) => {
    const height = 4 + random() * 4;
    // Three blades from nearly one root. The outer two end 2.4 lower than the middle one, so a
    // tuft of height 4 has side blades of 1.6.
    for (const lean of [-2.4, 0, 2.4]) stroke(c, [x + lean * 0.6, y, x + lean * 1.5, y - height + Math.abs(lean)], colour, 1.5);
  });

const blossoms = (colours: readonly string[], count = 5) =>
  scatter(count, (c, x, y, random) => circle(c, x, y, 2.1, { fill: colours[Math.floor(random() * colours.length)] }));

const pebbles = (colour: string, count = 8) =>
  scatter(count, (c, x, y, random) => {
    const size = 2.5 + random() * 3.5;
    ellipse(c, x, y + 1, size, size * 0.6, { fill: '#00000020' });
    ellipse(c, x, y, size, size * 0.6, { fill: colour });
  });

const waves = (colour: string, count = 6) =>
  scatter(count, (c, x, y) => {
    c.beginPath();
    c.moveTo(x - 18, y);
    c.quadraticCurveTo(x - 9, y - 5, x, y);
    c.quadraticCurveTo(x + 9, y + 5, x + 18, y);
    c.strokeStyle = colour;
    c.lineWidth = 2;
    c.lineCap = 'round';
    c.stroke();
  });

const cracks = (colour: string, width = 1.6, count = 4) =>
  scatter(count, (c, x, y, random) => {
    const points = [x, y];
    // `points` is a flat list of x and y, so `i * 2` finds the point added last. Three steps of 8
    // to 16 to the right, each up to 7 up or down, make a crack 24 to 48 wide.
    for (let i = 0; i < 3; i++) points.push(points[i * 2] + 8 + random() * 8, points[i * 2 + 1] + (random() - 0.5) * 14);
    stroke(c, points, colour, width);
  });

/** Lines along one edge of the tile. */
const rows =
  (colour: string, width: number, count = 5): Decorate =>
  c => {
    const [x, y] = [tileWidth / 2, tileHeight / 2];
    for (let i = 0; i < count; i++) {
      // The half step keeps rows evenly spaced across tiles: with 5 rows the shares are 0.1 to
      // 0.9, so the last row and the first of the next tile are 0.2 apart, like rows within one
      // tile.
      const share = (i + 0.5) / count;
      stroke(c, [x * share, y * (1 - share), x * (1 + share), y * (2 - share)], colour, width);
    }
  };

/** Slabs that run along both edges. */
const slabs =
  (colour: string): Decorate =>
  c => {
    const half = [tileWidth / 2, tileHeight / 2];
    // Share 0 draws the two upper edges, share 0.5 the two middle lines, for example from 50, 30
    // to 150, 90. The lower edges are left out, because a neighbour in front with the same slabs
    // draws them as its upper ones.
    for (const share of [0, 0.5]) {
      stroke(c, [half[0] * (1 - share), half[1] * share, half[0] * (2 - share), half[1] * (1 + share)], colour, 2);
      stroke(c, [half[0] * (1 + share), half[1] * share, half[0] * share, half[1] * (1 + share)], colour, 2);
    }
  };

function tile({ colour, patch, seed, details }: Ground): Drawing {
  return {
    width: tileWidth,
    height: tileHeight,
    bleed: overlap + 3,
    draw(c) {
      // Made within `draw` and not once per tile, so that a repeated drawing starts from the seed
      // again instead of going on in the sequence.
      const random = chance(seed);
      raggedDiamond(c, random);
      c.fillStyle = colour;
      c.fill();
      // Neither `fill` nor `clipped` is given an outline, so both depend on the path that
      // `raggedDiamond` left behind. Don't begin another path before this point.
      clipped(c, () => {
        for (let i = 0; i < 5; i++) {
          const [x, y] = spot(random);
          ellipse(c, x, y, 18 + random() * 22, 9 + random() * 10, { fill: patch });
        }
        for (const decorate of details) decorate(c, random);
      });
    },
  };
}

const meadow = { colour: '#84bb54', patch: '#8fc65c60' };
const blades = tufts('#a9d873');
const dirt = { colour: '#d3b47c', patch: '#ddc18c70' };

export const tiles = {
  grass1: tile({ ...meadow, seed: 7, details: [blades] }),
  grass2: tile({ ...meadow, seed: 31, details: [tufts('#6a9f42', 9), blades] }),
  grass3: tile({ ...meadow, seed: 77, details: [blades, blossoms(['#ffffff', '#ffe27a', '#f7a8c4'])] }),
  grass4: tile({ ...meadow, seed: 90, details: [tufts('#a9d873', 7), pebbles('#a8b58c', 3)] }),
  dark1: tile({ colour: '#5d9a4c', patch: '#68a65470', seed: 12, details: [tufts('#82bd66')] }),
  dark2: tile({ colour: '#5d9a4c', patch: '#68a65470', seed: 45, details: [tufts('#82bd66', 7), blossoms(['#b48af2', '#ffffff'], 4)] }),
  path1: tile({ ...dirt, seed: 11, details: [pebbles('#bd9b63')] }),
  path2: tile({ ...dirt, seed: 52, details: [pebbles('#e6cfa0', 5), cracks('#b8955c80', 1.4, 2)] }),
  sand1: tile({ colour: '#ecd59a', patch: '#f5e2b080', seed: 21, details: [waves('#d9bd7c', 4)] }),
  sand2: tile({ colour: '#ecd59a', patch: '#f5e2b080', seed: 22, details: [pebbles('#fff3d0', 6)] }),
  snow1: tile({ colour: '#e9f2f8', patch: '#ffffffa0', seed: 33, details: [waves('#c8dcea', 3)] }),
  snow2: tile({ colour: '#e9f2f8', patch: '#ffffffa0', seed: 34, details: [tufts('#9fb8c8', 4), pebbles('#cbdbe6', 4)] }),
  ice: tile({ colour: '#a9dcf0', patch: '#c9ecf880', seed: 35, details: [cracks('#ffffffc0', 1.8), cracks('#6fb4d4', 1.2, 3)] }),
  water1: tile({ colour: '#4aa6d2', patch: '#57b4dc70', seed: 5, details: [waves('#c9f0ffa0')] }),
  water2: tile({ colour: '#4aa6d2', patch: '#57b4dc70', seed: 6, details: [waves('#c9f0ff80', 4)] }),
  deep: tile({ colour: '#2f7fb4', patch: '#3a8cc070', seed: 8, details: [waves('#8fd0f070', 4)] }),
  swamp: tile({ colour: '#6b7f4a', patch: '#5a7a5c90', seed: 61, details: [waves('#a3b46a80', 3), tufts('#93a85a', 7)] }),
  rock1: tile({ colour: '#a39c90', patch: '#b0a99c80', seed: 71, details: [cracks('#7d766c'), pebbles('#bdb6a9', 5)] }),
  floor: tile({ colour: '#b9ad98', patch: '#c4b9a560', seed: 72, details: [slabs('#8f8470'), pebbles('#a89c86', 2)] }),
  field: tile({ colour: '#a5743f', patch: '#b0804a60', seed: 81, details: [rows('#7d5428', 5), rows('#c49254', 1.6)] }),
  ash: tile({ colour: '#6b5a58', patch: '#79676480', seed: 91, details: [cracks('#463a3a'), pebbles('#8f7a74', 5)] }),
  lava: tile({ colour: '#e8622a', patch: '#ff9a3c90', seed: 92, details: [waves('#ffd95a', 6), cracks('#a8321a', 3, 3)] }),
  planks: tile({ colour: '#b5814a', patch: '#c08d5660', seed: 93, details: [rows('#7d5428', 2.4)] }),
} satisfies Record<string, Drawing>;
