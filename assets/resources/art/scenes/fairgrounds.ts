import { mix } from '../brush/colours';
import { circle, down, ellipse, polygon, roundBox, stroke } from '../brush/pen';
import {
  along,
  arch,
  beams,
  clouds,
  covered,
  garland,
  grass,
  land,
  leafTree,
  light,
  motes,
  peaks,
  ripples,
  type Stage,
  scatter,
  sky,
  sparkle,
  stars,
  water,
} from './layers';

/** Places where festivals are held. They show between a page's cards, so nothing small stands behind the cards. */

/** Steep green hills over a wide river, willows on its banks. */
function river(s: Stage): void {
  const { c, tint } = s;
  sky(s, ['#2c9cc0', '#7cd4dc', '#d4f4e0', '#fff2c4']);
  beams(s, -60, -70, 380, '#fffbe0');
  light(s, -60, -70, 110, '#fffbe0');
  clouds(s, '#ffffff', tint('#b8e4e4'));
  for (const [seed, step, rise, colour] of [
    [11, 62, 104, '#9cd4c4'],
    [14, 84, 74, '#58b08c'],
  ] as const)
    along(s, seed, step, (x, luck) => {
      const top = -rise * (0.6 + luck * 0.5);
      const width = 24 + luck * 16;
      c.beginPath();
      c.moveTo(x - width, 4);
      c.bezierCurveTo(x - width * 0.8, top * 0.9, x - width * 0.5, top, x, top);
      c.bezierCurveTo(x + width * 0.6, top, x + width * 0.7, top * 0.6, x + width, 4);
      c.fillStyle = down(c, [tint(colour, 0.15), '#e4f8e0'], top, 10);
      c.fill();
    });
  water(s, ['#c4f4e4', tint('#3cb8bc', 0.2), '#146078']);
  ripples(s, '#ffffff80');
  along(
    s,
    6,
    110,
    (x, luck) => {
      const foot = 10 + luck * 12;
      ellipse(c, x, foot, 52, 7, { fill: '#5cac54' });
      leafTree(c, x, foot, 0.8 + luck * 0.3, '#58ac4c');
      for (let i = -3; i <= 3; i++) stroke(c, [x + i * 9, foot - 46, x + i * 11, foot - 14 - Math.abs(i) * 3], '#84c860', 2.4);
    },
    400,
  );
}

/** Old trees in blue light, mushrooms that glow. */
function glade(s: Stage): void {
  const { c, top, tint } = s;
  sky(s, ['#0c3c44', '#1c7c74', '#64d4a4', '#dcffc4'], 0.2);
  light(s, 30, -50, 200, '#c8ffe0');
  for (const [seed, step, width, colour, from] of [
    [2, 52, 10, '#58b498', 0],
    [8, 130, 30, '#1c5048', 120],
  ] as const)
    along(
      s,
      seed,
      step,
      (x, luck) => {
        const lean = (luck - 0.5) * 30;
        const root = [x + width * 0.6, -20, x + width * 1.6, 24, x - width * 1.6, 24, x - width * 0.6, -20];
        polygon(c, [x + lean - width / 2, top, x + lean + width / 2, top, ...root], { fill: tint(colour, 0.1) });
      },
      from,
    );
  along(s, 3, 40, (x, luck) =>
    circle(c, x, top + 14 * luck + Math.min(34, Math.abs(x) / 9), 30 + luck * 16, { fill: luck < 0.5 ? '#1c6450' : '#247c58' }),
  );
  land(s, 4, 6, ['#7cdc94', '#2c8c64', '#12483c']);
  along(
    s,
    17,
    72,
    (x, luck) => {
      const foot = 22 + luck * 26;
      const size = 0.7 + luck * 0.5;
      const cap = luck < 0.5 ? '#5cf0e0' : '#b4ff7c';
      light(s, x, foot - 26 * size, 46 * size, cap);
      roundBox(c, x - 5 * size, foot - 26 * size, 10 * size, 28 * size, 4, { fill: '#e4fff0' });
      c.beginPath();
      c.ellipse(x, foot - 24 * size, 24 * size, 20 * size, 0, Math.PI, 0);
      c.fillStyle = down(c, [mix(cap, '#ffffff', 0.4), cap], foot - 46 * size, foot - 24 * size);
      c.fill();
    },
    60,
  );
  grass(s, '#8cf0a0', ['#dcffb4', '#8cfff0']);
  motes(s, '#c8ffb4', 4);
}

/** Islands in a violet night, with crystals that lift them. */
function floatingIsles(s: Stage): void {
  const { c, top, tint } = s;
  sky(s, ['#180c44', '#4c2498', '#b450d4', '#ffb4e4'], 0.25);
  stars(s);
  const moon = -112;
  light(s, -20, moon, 130, '#f4dcff');
  c.beginPath();
  c.arc(-20, moon, 34, 0.1, -1.9);
  c.arc(-4, moon - 12, 27, -2.6, 0.95, true);
  c.closePath();
  c.fillStyle = '#fff4dc';
  c.fill();
  along(
    s,
    23,
    96,
    (x, luck) => {
      const y = -20 + (top * 0.55 + 30) * luck;
      const size = 0.6 + luck * 0.7;
      const at = (points: readonly number[]): number[] => points.map((value, i) => (i % 2 ? y : x) + value * size);
      light(s, x, y + 34 * size, 40 * size, '#ff8cf0');
      polygon(c, at([-44, 0, 44, 0, 22, 24, 6, 48, -10, 30, -30, 18]), { fill: down(c, ['#8c5cc4', '#3c1c74'], y, y + 48 * size) });
      ellipse(c, x, y, 45 * size, 8 * size, { fill: '#7ce0c0' });
      polygon(c, at([-10, 0, -14, -26, -6, -42, 4, -24, 2, 0]), { fill: '#ffc4f8' });
      polygon(c, at([6, 0, 8, -18, 15, -28, 20, -14, 17, 0]), { fill: '#c48cff' });
    },
    40,
  );
  land(s, 4, 8, [tint('#b478e0', 0.2), '#48288c', '#1c1048']);
  motes(s, '#ffc8ff', 3);
}

/** Lava falls between black rocks, with bunting over them. */
function lavaFair(s: Stage): void {
  const { c, top, tint } = s;
  sky(s, ['#34101c', '#942430', '#f0682c', '#ffd46c'], 0.2);
  light(s, 0, -60, 190, '#ffc04c');
  peaks(s, 21, 150, ['#7c3440', '#44182c', '#e0642c']);
  along(
    s,
    5,
    88,
    (x, luck) => {
      const height = 70 + luck * 60;
      const width = 16 + luck * 12;
      polygon(c, [x - width * 2.4, 8, x - width * 1.4, -height, x + width * 1.4, -height - 8, x + width * 2.4, 8], {
        fill: down(c, ['#5c2c38', '#34141c'], -height, 8),
      });
      polygon(c, [x - width / 2, 8, x - width / 3, -height, x + width / 3, -height - 2, x + width / 2, 8], {
        fill: down(c, ['#fff0a0', '#ff8c2c', '#f0481c'], -height, 8),
      });
    },
    50,
  );
  land(s, 2, 3, ['#ffe08c', '#ff7c2c', '#c83418'], covered);
  land(s, 20, 7, [tint('#74404c', 0.15), '#2c141c']);
  garland(s, top + 6, 210, (x, y, index) =>
    polygon(c, [x - 11, y, x + 11, y, x, y + 22], { fill: ['#ffd45e', '#f04c4c', '#fff0d4', '#4cb4e8'][index % 4] }),
  );
  motes(s, '#ffd45e', 3);
}

/** Red gates and roofs in the sun, with lanterns over the street. */
function fair(s: Stage): void {
  const { c, top, tint } = s;
  sky(s, ['#3c8cdc', '#9cd4f4', '#ffecc4', '#ffd4a0'], 0.12);
  beams(s, 0, -60, 380, '#fff8dc');
  clouds(s, '#ffffff', '#e4d4e4');
  const roof = (x: number, y: number, half: number, colour: string): void => {
    const rise = half * 0.34;
    polygon(
      c,
      [
        x - half,
        y - 3,
        x - half * 0.62,
        y - rise,
        x + half * 0.62,
        y - rise,
        x + half,
        y - 3,
        x + half * 0.9,
        y + 5,
        x - half * 0.9,
        y + 5,
      ],
      {
        fill: down(c, [mix(colour, '#ffffff', 0.25), colour], y - rise, y + 5),
      },
    );
    stroke(c, [x - half * 0.92, y + 4, x + half * 0.92, y + 4], '#f6c040', 2);
  };
  along(
    s,
    9,
    104,
    (x, luck) => {
      const height = 54 + luck * 26;
      const jade = luck < 0.5 ? '#2c8c84' : '#3c6cb4';
      roundBox(c, x - 34, -height, 68, height + 10, 0, { fill: down(c, ['#e86450', tint('#a83440', 0.1)], -height, 8) });
      for (const dx of [-20, 0, 20]) arch(c, x + dx, 8, 13, height * 0.5, '#ffe0a0');
      roof(x, -height + 2, 50, jade);
      roundBox(c, x - 18, -height - 30, 36, 16, 0, { fill: '#d04c44' });
      roof(x, -height - 28, 30, jade);
    },
    20,
  );
  c.fillStyle = down(c, ['#f8dcb0', '#d8a070', '#84503c'], 0, Math.min(s.bottom, 260));
  c.fillRect(-s.half, 6, 2 * s.half, s.bottom);
  for (let y = 14; y < s.bottom; y = y * 1.42 + 7) stroke(c, [-s.half, y, s.half, y], '#7c403028', 1.2);
  garland(s, top + 4, 230, (x, y) => {
    ellipse(c, x, y + 13, 11, 10, { fill: down(c, ['#ff8c5c', '#d82c24'], y + 3, y + 23) });
    for (const dy of [2, 22]) roundBox(c, x - 4, y + dy, 8, 3, 1, { fill: '#f6c040' });
    stroke(c, [x, y + 25, x, y + 33], '#f6c040', 2);
  });
}

/** The Milky Way over a river that carries lights away. */
function starRiver(s: Stage): void {
  const { c, half, top, tint } = s;
  sky(s, ['#10144c', '#343494', '#9460bc', '#ffb0b4'], 0.22);
  for (const [width, colour] of [
    [74, '#b4a8ff28'],
    [46, '#d8c8ff38'],
    [18, '#fff0ff48'],
  ] as const)
    stroke(c, [-half, top * 0.5, -half / 2, top * 0.66, 0, top * 0.72, half / 2, top * 0.62, half, top * 0.4], colour, width);
  stars(s);
  scatter(s, 29, [top * 0.9, top * 0.45], 9, (x, y, luck) => sparkle(c, x, y, 2 + luck * 4, '#fff4ff'));
  peaks(s, 31, 70, [tint('#5c4c9c'), tint('#40347c'), '#b474b4']);
  water(s, ['#ffc0c0', tint('#6c54ac', 0.2), '#1c1c54']);
  ripples(s, '#ffe4f060');
  scatter(s, 37, [10, Math.min(110, s.bottom)], 5, (x, y) => {
    const size = 0.5 + y / 90;
    light(s, x, y - 5 * size, 18 * size, '#ffc870');
    ellipse(c, x, y - 7 * size, 2 * size, 4 * size, { fill: '#fff4b0' });
  });
}

export const fairgrounds = { river, glade, floatingIsles, lavaFair, fair, starRiver };
