import { chance } from '#art/brush/chance';
import { INK, mix } from '#art/brush/colours';
import { down, ellipse, polygon, radial, stroke } from '#art/brush/pen';
import type { Ctx, Drawing } from '#engine/picture';
import { buildings } from './buildings';

/** The y at which the meadow begins at the sides, from the picture's upper edge. All x count from the middle. */
const horizon = 430;

/** A line of hills: its height at any x is a sum of slow waves. */
type Ridge = (x: number) => number;

function fillBelow(c: Ctx, half: number, height: number, ridge: Ridge, fill: string | CanvasGradient, line?: string): void {
  c.beginPath();
  for (let x = -half; x <= half + 16; x += 16) c.lineTo(x, ridge(x));
  if (line) {
    c.strokeStyle = line;
    c.lineWidth = 3;
    c.stroke();
  }
  c.lineTo(half + 16, height);
  c.lineTo(-half, height);
  c.closePath();
  c.fillStyle = fill;
  c.fill();
}

/** Peaks with a lit left side, from the middle outwards, so that every width shows the same ones. */
function mountains(c: Ctx, half: number, seed: number, base: number, rise: number, stops: readonly [string, string, string]): void {
  const [light, shade, haze] = stops;
  const random = chance(seed);
  for (let x = 150; x < half + 260; x += 90 + random() * 90) {
    for (const side of [-1, 1]) {
      const top = base - rise * (0.55 + random() * 0.45);
      const width = 130 + random() * 90;
      const left = side * x - width;
      const right = side * x + width;
      const at = side * x + random() * 20;
      polygon(c, [left, base, at, top, right, base], { fill: down(c, [light, haze], top, base) });
      polygon(c, [at, top, right, base, at + width * 0.2, base, at - 14, top + (base - top) * 0.45], {
        fill: down(c, [shade, haze], top, base),
      });
      polygon(c, [at, top, at + 26, top + 40, at + 8, top + 32, at - 6, top + 46, at - 26, top + 38], { fill: '#fff6e0d0' });
    }
  }
}

/** A fir with three skirts, lit from the left. */
function fir(c: Ctx, x: number, foot: number, size: number, colour: string, inked: boolean): void {
  const dark = mix(colour, '#10203a', 0.35);
  c.save();
  c.translate(x, foot);
  c.scale(size, size);
  if (inked) {
    ellipse(c, 4, 0, 26, 8, { fill: '#14301a60' });
    polygon(c, [-5, 0, -4, -16, 4, -16, 5, 0], { fill: '#7a4a28', line: INK, width: 4 });
  }
  for (const [low, high, width] of [
    [-10, -52, 27],
    [-32, -74, 22],
    [-56, -98, 16],
  ] as const) {
    const skirt = [-width, low, -width * 0.5, low - 3, 0, low + 5, width * 0.5, low - 3, width, low, 0, high];
    if (inked) polygon(c, skirt, { line: INK, width: 5 });
    polygon(c, skirt, { fill: colour });
    polygon(c, [0, low + 5, width * 0.5, low - 3, width, low, 0, high], { fill: dark });
  }
  c.restore();
}

/** Rows of firs on both sides, between two distances from the middle. */
function forest(c: Ctx, from: number, to: number, row: number, size: number, colour: string, seed: number): void {
  const random = chance(seed);
  for (let x = from; x < to; x += 26 * size + random() * 34 * size) {
    for (const side of [-1, 1]) {
      const at = size * (0.85 + random() * 0.35);
      fir(c, side * (x + random() * 14), row + random() * 22 * size, at, mix(colour, '#a8d04a', random() * 0.16), size > 0.6);
    }
  }
}

/** Half the width from which there is room for a village beyond the firs. */
const clearing = 520;

function village(c: Ctx): void {
  for (const [building, x, foot, size] of [
    ['mill', -500, 492, 1],
    ['house', -650, 510, 1],
    ['houseBlue', -770, 500, 0.95],
    ['tavern', -575, 572, 1.2],
    ['well', -700, 575, 1.1],
  ] as const) {
    const { width, height } = buildings[building];
    c.save();
    c.translate(x - (width / 2) * size, foot - height * size);
    c.scale(size, size);
    buildings[building].draw(c, width, height);
    c.restore();
  }
}

/** The road from the gate to the lower edge, wider with every bend. */
function road(c: Ctx, height: number): void {
  const bend = (y: number): number => Math.sin((y - 420) / 62) * (18 + (y - 420) * 0.14);
  const edge = (side: number, more: number): number[] => {
    const points: number[] = [];
    for (let y = 424; y <= height + 20; y += 14) points.push(bend(y) + 26 + side * (13 + (y - 420) * 0.2 + more), y);
    return points;
  };
  const shape = (more: number): number[] => {
    const left = edge(-1, more);
    const right = edge(1, more);
    for (let i = right.length - 2; i >= 0; i -= 2) left.push(right[i], right[i + 1]);
    return left;
  };
  polygon(c, shape(4), { fill: '#7d9a3c' });
  polygon(c, shape(0), { fill: down(c, ['#f0d9a4', '#d9b478', '#b98f58'], 420, height) });
}

function meadowFlowers(c: Ctx, half: number): void {
  const random = chance(11);
  // Flowers end above the texts at the picture's foot.
  for (let i = 0; i < half / 9; i++) {
    const [x, y] = [(random() * 2 - 1) * half, 500 + random() * 130];
    const size = 0.8 + (y - 500) / 300;
    if (random() < 0.6) {
      stroke(c, [x - 4 * size, y - 6 * size, x, y, x + 4 * size, y - 7 * size], '#4f8f34', 1.6 * size);
      continue;
    }
    for (const [dx, dy] of [
      [-2.4, 0],
      [2.4, 0],
      [0, -2.4],
      [0, 2.4],
    ] as const)
      ellipse(c, x + dx * size, y + dy * size, 1.9 * size, 1.9 * size, { fill: random() < 0.5 ? '#ffffff' : '#ffe08a' });
  }
}

/** Mountains in the morning haze, the castle on its hill, woods and a road. It is drawn at the size at which it is shown. */
export const landscape = (width: number, height: number): Drawing => ({
  width,
  height,
  draw(c) {
    const half = width / 2;
    c.translate(half, 0);
    mountains(c, half, 5, 400, 270, ['#8fa4d8', '#6f84c2', '#f0cdb0']);
    mountains(c, half, 8, 430, 170, ['#6f98b8', '#557fa6', '#cfd0a8']);
    const far: Ridge = x => 392 + Math.sin(x / 97 + 1) * 14 + Math.sin(x / 41) * 6 - 26 * Math.exp(-((x / 420) ** 2));
    fillBelow(c, half, height, far, down(c, ['#9cc488', '#6fa65a'], 350, 470));
    forest(c, 190, half + 30, 408, 0.42, '#4f8a5c', 3);
    const hill: Ridge = x => horizon + Math.sin(x / 130 + 2) * 10 - 196 * Math.exp(-(Math.abs(x / 262) ** 3));
    fillBelow(c, half, height, hill, down(c, ['#c2e67c', '#8fca50', '#5c9a3a'], 230, 600), '#3f6f2c');
    c.save();
    c.translate(-1.42 * 150, 424 - 1.42 * 290);
    c.scale(1.42, 1.42);
    buildings.castle.draw(c, 300, 290);
    c.restore();
    road(c, height);
    forest(c, 210, Math.min(half + 40, 420), 470, 0.8, '#3f8a4a', 7);
    if (half > clearing) village(c);
    forest(c, 860, half + 40, 480, 0.85, '#3f8a4a', 9);
    const near: Ridge = x => 560 + Math.abs(x) * -0.05 + Math.sin(x / 110) * 10;
    c.globalAlpha = 0.5;
    fillBelow(c, half, height, near, down(c, ['#8ccb4a00', '#4f8f34'], 540, 760));
    c.globalAlpha = 1;
    meadowFlowers(c, half);
    forest(c, 318, Math.min(half + 40, 400), 655, 1.25, '#2f7a48', 21);
    forest(c, 900, half + 60, 660, 1.7, '#2f7a48', 23);
    forest(c, 980, half + 80, 860, 2.6, '#27693f', 31);
  },
});

/** The sky at dawn, stretched over the whole screen. */
export const sky: Drawing = {
  width: 8,
  height: 256,
  draw(c, width, height) {
    c.fillStyle = down(c, ['#14264f', '#2a4c92', '#5f7ec8', '#c9a6c4', '#ffcf9c', '#ffe9b8', '#ffe9b8'], 0, height);
    c.fillRect(0, 0, width, height);
  },
};

/** The sun behind the castle. */
export const sunlight: Drawing = {
  width: 128,
  height: 128,
  draw(c) {
    c.translate(64, 64);
    for (let i = 0; i < 14; i++) {
      c.rotate(Math.PI / 7);
      polygon(c, [0, 0, -7, -64, 7, -64], { fill: radial(c, 0, 0, 62, ['#fff4e4a0', '#ffe6cc40', '#ffe0c000']) });
    }
    ellipse(c, 0, 0, 64, 64, { fill: radial(c, 0, 0, 60, ['#fffdf2', '#ffe9c8c8', '#ffcf9c58', '#ffc08a00']) });
  },
};

/** Darkness at the foot, so that the writing can be read. */
export const dusk: Drawing = {
  width: 8,
  height: 64,
  draw(c, width, height) {
    c.fillStyle = down(c, ['#0d183000', '#0d183078', '#0d1830c4', '#0d1830e0', '#0d1830e8'], 0, height);
    c.fillRect(0, 0, width, height);
  },
};

/** A cloud, light above and mauve below. */
export const cloud: Drawing = {
  width: 220,
  height: 76,
  draw(c) {
    const puffs = [40, 52, 26, 78, 36, 32, 122, 30, 34, 162, 44, 26, 188, 56, 18, 110, 56, 30] as const;
    for (const [colour, drop] of [
      ['#b9a8d8', 6],
      ['#fff4ea', 0],
    ] as const) {
      c.beginPath();
      for (let i = 0; i < puffs.length; i += 3) {
        c.moveTo(puffs[i] + puffs[i + 2], puffs[i + 1] + drop);
        c.ellipse(puffs[i], puffs[i + 1] + drop, puffs[i + 2], puffs[i + 2] * 0.62, 0, 0, Math.PI * 2);
      }
      c.fillStyle = colour;
      c.fill();
    }
  },
};
