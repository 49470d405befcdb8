/*
 * Composes whole backdrops by painting layers from the far sky to the near ground, each function
 * filling the stage it is given and returning nothing. The order of calls is the depth: far land
 * stops at `covered`, because nearer land painted later hides the rest. Colours passed through
 * tint follow the theme, by a larger share where cloth or glow should show it, and the others stay
 * fixed. Rows of trees, islands and crystals often start some way out, which keeps the middle
 * open. The functions are gathered in one record, whose keys are the names of the sceneries.
 */
import { mix } from '../brush/colours';
import { circle, down, ellipse, gradient, polygon, roundBox, stroke } from '../brush/pen';
import { fairgrounds } from './fairgrounds';
import {
  along,
  arch,
  beams,
  clouds,
  covered,
  fir,
  firework,
  floor,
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
  skyline,
  stars,
  water,
} from './layers';

/** Landscapes and rooms behind features. They have no ink outlines, so that figures in front stand out. */

function meadow(s: Stage): void {
  const { c, tint } = s;
  sky(s, ['#3f7fd0', '#7fbdf0', '#d8eefc', '#fff0cc']);
  // Beams and light share one centre, which makes it the sun; move both together.
  beams(s, -130, -110, 340, '#fff8dc');
  light(s, -130, -110, 110, '#fff8dc');
  clouds(s, '#fffaf0', tint('#c4d4f0'));
  peaks(s, 5, 120, [tint('#9db4e0'), tint('#7c94cc'), '#e4ecdc'], '#fffaf0e0');
  // May stop at `covered`, since the meadow painted below starts at 12 with a wave of 6 and so
  // begins well above that height.
  land(s, -8, 9, ['#a8d090', '#7cb468'], covered);
  skyline(c, 95, 2, 0.72, '#f0e6d4', tint('#4a78c0', 0.7));
  // The castle reaches to about 142 on the right, so these trees start beyond 150 to leave it in
  // view.
  along(s, 3, 34, (x, luck) => leafTree(c, x, 8 + luck * 6, 0.34 + luck * 0.14, '#5fa45c'), 150);
  land(s, 12, 6, ['#bce478', '#7cbe4c', '#4f9438']);
  // Luck lowers the foot and raises the size at once, so a tree that stands nearer is also larger,
  // and yellower.
  along(s, 7, 80, (x, luck) => leafTree(c, x, 30 + luck * 16, 0.85 + luck * 0.4, mix('#4a9a44', '#9cc84a', luck * 0.5)), 180);
  grass(s, '#4f8f34', ['#ffffff', '#ffe08a', '#ffb4c4']);
}

/** The tents of an army at dusk. */
function warCamp(s: Stage): void {
  const { c, tint } = s;
  sky(s, ['#34285c', '#8c4464', '#e8804c', '#ffe0a0']);
  light(s, -40, -24, 190, '#ffe0a0');
  clouds(s, '#f4a478', '#9c5468');
  peaks(s, 5, 90, [tint('#9c6478'), tint('#74486c'), '#e8a47c']);
  land(s, -4, 5, ['#c49458', '#94683c'], covered);
  // Everything on a tent hangs on its foot and size. A luck of 0.5 gives a size of 1.05, a foot at
  // 12 and a ridge at -30, from which the pole and pennant rise.
  along(s, 6, 62, (x, luck) => {
    const size = 0.8 + luck * 0.5;
    const foot = 8 + luck * 8;
    const cloth = mix('#b8443c', '#6c3048', luck * 0.6);
    const ridge = foot - 40 * size;
    polygon(c, [x - 30 * size, foot, x, ridge, x + 30 * size, foot], { fill: cloth });
    polygon(c, [x - 8 * size, foot, x, foot - 25 * size, x + 8 * size, foot], { fill: '#34203c' });
    stroke(c, [x, ridge, x, ridge - 24 * size], '#4c3040', 2);
    polygon(c, [x, ridge - 24 * size, x + 19 * size, ridge - 18 * size, x, ridge - 11 * size], { fill: '#e8583c' });
  });
  // Stakes stand on multiples of 9, which are odd and even in turn, so the two browns alternate.
  // The remainder by 4 makes the tips uneven. Their feet at 30 are hidden by the land that
  // follows, whose edge stays above 29.
  for (let x = -Math.ceil(s.half / 9) * 9; x <= s.half; x += 9)
    polygon(c, [x - 4, 30, x - 4, 7, x, -1 - (Math.abs(x) % 4), x + 4, 7, x + 4, 30], { fill: x % 2 ? '#7c5434' : '#8c6240' });
  land(s, 22, 5, ['#e4bc80', '#b88850', '#7c5838']);
  scatter(s, 8, [40, s.bottom], 1, (x, y, luck) =>
    ellipse(c, x, y, (8 + luck * 16) * (0.6 + y / 160), 1.4 + y / 90, { fill: '#8c643c48' }),
  );
  motes(s, '#ffc46c', 2);
}

function forest(s: Stage): void {
  const { c, top, tint } = s;
  sky(s, ['#17493f', '#3f8f64', '#a8dc90', '#f0f8c0'], 0.22);
  light(s, 20, -50, 190, '#fbffd0');
  // Three rows from far to near, each wider, darker and set farther apart. The width also sets the
  // heights of ground and foot: the land lies at -5, 1 and 14. The nearest row starts at 150, so
  // its thick trunks leave the middle clear.
  for (const [seed, step, width, colour, from, until] of [
    [2, 44, 7, '#78b484', 0, covered],
    [6, 78, 13, '#3f7c5c', 50, covered],
    [8, 150, 26, '#24483c', 150, s.bottom],
  ] as const) {
    land(s, width - 12, 4, [mix(colour, '#b4e070', 0.55), '#2c6038'], until);
    const trunk = (x: number, luck: number): void => {
      // Moves only the upper end, by up to 12 to either side, so the trunk leans while its foot
      // stays in place.
      const lean = (luck - 0.5) * 24;
      const foot = width * 1.3;
      // Continues the outline from the upper right corner: down the right side, across the foot
      // and up the left. Another order would make the shape cross itself.
      const flare = [x + width * 0.6, foot - 24, x + width * 1.2, foot, x - width * 1.2, foot, x - width * 0.6, foot - 24];
      polygon(c, [x + lean - width / 2, top, x + lean + width / 2, top, ...flare], { fill: tint(colour, 0.12) });
    };
    along(s, seed, step, trunk, from);
  }
  // The source lies 30 above the picture, and the leaves painted next cover the upper ends of the
  // beams.
  beams(s, -120, top - 30, 520, '#fbffc8');
  // The roof of leaves hangs lower towards the sides: the extra drop grows with the distance from
  // the middle and stays at 30 from 270 on. The dark row comes last and hangs nearer the edge.
  for (const [seed, drop, colour] of [
    [3, 30, '#3c8850'],
    [4, 4, '#1c5038'],
  ] as const)
    along(s, seed, 36, (x, luck) => circle(c, x, top + drop * luck + Math.min(30, Math.abs(x) / 9), 26 + luck * 16, { fill: colour }));
  grass(s, '#8cc860', ['#ffe08a', '#ff9c8c']);
  motes(s, '#f4ffa0');
}

function snow(s: Stage): void {
  const { c, tint } = s;
  sky(s, ['#23448c', '#5c94d4', '#b4dcf4', '#f4f0f8']);
  light(s, 110, -90, 130, '#ffffff');
  // The high range comes first, so that the lower one without caps stands before it.
  peaks(s, 12, 175, ['#dce8fa', tint('#8ca8dc'), '#dce8f8'], '#ffffff');
  peaks(s, 15, 80, ['#b4cce8', tint('#7c9ccc'), '#e8f0fc']);
  land(s, 0, 6, ['#ffffff', '#c4d8f0'], covered);
  along(s, 3, 30, (x, luck) => fir(c, x, 10 + luck * 6, 0.36 + luck * 0.14, '#6c98b0', '#f4faff'), 70);
  land(s, 22, 8, ['#ffffff', '#cfe0f6', '#94b4e0']);
  // At a luck of 0.5 a fir has its foot at 53 and a size of 1.25, so its tip is at about -65, far
  // above the horizon. Such trees therefore keep 170 away from the middle.
  along(s, 7, 66, (x, luck) => fir(c, x, 44 + luck * 18, 1 + luck * 0.5, '#2f6c78', '#f4faff'), 170);
  motes(s, '#ffffff', 5);
}

function volcano(s: Stage): void {
  const { c, tint } = s;
  sky(s, ['#1c0c20', '#58182c', '#c4402c', '#ffac4c'], 0.25);
  // The first colour is the darker one here. The bright copy shows below it, as if the clouds were
  // lit from the ground.
  clouds(s, '#4a1c2c', '#c85434');
  light(s, -40, -128, 150, '#ff9430');
  polygon(c, [-230, 6, -120, -60, -66, -128, -14, -128, 40, -56, 160, 6], { fill: down(c, ['#3c1c28', '#8c3428'], -128, 6) });
  // The crater fits the flat top of the cone, which runs from -66 to -14: its middle is -40 and
  // half its width is 26. The light above uses the same centre.
  ellipse(c, -40, -128, 26, 5, { fill: '#ffe27a' });
  for (const flow of [
    [-52, -126, -62, -92, -54, -70, -84, -30, -80, 0],
    [-30, -126, -22, -96, -2, -66, -8, -38, 22, 0],
  ]) {
    // Each stream is drawn twice, wide in red and then narrow in yellow, for a hot core. The peaks
    // painted next cover the lower ends.
    stroke(c, flow, '#ff5c1c', 6);
    stroke(c, flow, '#ffd45e', 2);
  }
  peaks(s, 21, 58, ['#44202c', '#2c1424', '#a43c24']);
  // A sea of lava, of which only the strip between this edge and the rock at 16 stays in view.
  land(s, 2, 3, ['#ffd45e', '#f0481c', '#f0481c'], covered);
  land(s, 16, 7, [tint('#5c3038', 0.15), '#24121e']);
  // Cracks lie only near the horizon, and grow as they come nearer. Over the whole floor they would look like scratches.
  scatter(s, 5, [30, Math.min(130, s.bottom)], 0.9, (x, y, luck) => {
    // A negative width mirrors the crack, so half of the luck range gives cracks that run the
    // other way.
    const [w, h] = [(luck < 0.5 ? -1 : 1) * (0.3 + y / 110), 0.3 + y / 160];
    const points = (way: readonly number[]): number[] => way.map((at, i) => (i % 2 ? y + at * h : x + at * w));
    // The second line starts on a point of the first, at -17, -3, so that it reads as a branch.
    // Both pass through the same mapping and stay joined at every size.
    for (const crack of [
      [-40, 5, -17, -3, -4 - luck * 12, 4, 22, -2, 38 + luck * 20, 6],
      [-17, -3, -4, -9 - luck * 5, 12, -10],
    ].map(points)) {
      stroke(c, crack, '#ff5c1c50', 6);
      stroke(c, crack, '#ffac3c', 1.6);
    }
  });
  motes(s, '#ffb43c', 3);
}

function night(s: Stage): void {
  const { c, tint } = s;
  sky(s, ['#0c1238', '#23286c', '#5448a4', '#b484c4'], 0.32);
  stars(s);
  light(s, 60, -112, 150, '#e4e0ff');
  // Solid, so it also hides the stars behind it. Its gradient runs from -152 to -72, which is the
  // centre less and plus the radius of 40.
  circle(c, 60, -112, 40, { fill: down(c, ['#fffdf0', '#e4dcf4'], -152, -72) });
  for (const [x, y, radius] of [
    [48, -124, 7],
    [74, -100, 9],
    [52, -96, 4],
  ])
    circle(c, x, y, radius, { fill: '#b4a8dc50' });
  peaks(s, 31, 92, [tint('#4c4c9c'), tint('#34347c'), tint('#8c6cb8')]);
  skyline(c, -105, 4, 0.85, tint('#3c3878', 0.2), '#24204c');
  // The only land in this scene, so it has no limit and runs down to the picture's end.
  land(s, 2, 7, [tint('#3c4888', 0.2), '#141c40']);
  along(s, 7, 52, (x, luck) => fir(c, x, 26 + luck * 14, 0.8 + luck * 0.5, '#1c2c58'), 175);
  motes(s, '#bfe0ff', 1.2);
}

function hall(s: Stage): void {
  const { c, half, top, bottom, tint } = s;
  const stone = tint('#8c7c88', 0.22);
  const cloth = tint('#8c2c34', 0.85);
  const bay = 130;
  sky(s, ['#1c1834', '#3c3454', '#64546c'], 0.3);
  floor(s, [tint('#a08c88', 0.15), '#342c44'], '#1c104038');
  // The carpet widens by 0.62 on each side for every 1 of depth: at a bottom of 200 it is 170 to
  // either side. It must follow the floor, whose joints it covers.
  polygon(c, [-46, 0, 46, 0, 46 + bottom * 0.62, bottom, -46 - bottom * 0.62, bottom], {
    fill: down(c, [cloth, mix(cloth, '#140c28', 0.55)], 0, bottom),
    line: '#e8b84c',
    width: 3,
  });
  // Windows stand on multiples of the bay, so one is in the middle, and each pass adds the column
  // half a bay to the right.
  for (let x = -Math.ceil(half / bay) * bay; x <= half + bay; x += bay) {
    arch(c, x, -34, 58, 128, down(c, [tint('#7cb4f0', 0.6), '#fff0c4'], -162, -34), '#2c2440');
    stroke(c, [x, -160, x, -34], '#2c2440', 2.5);
    for (const y of [-122, -78]) stroke(c, [x - 28, y, x + 28, y], '#2c2440', 2);
    // Daylight that falls slanting to the right and fades out at 90. The column of the same pass
    // is painted later and so stands in front of it.
    polygon(c, [x - 28, -34, x + 28, -34, x + 96, 90, x + 4, 90], { fill: down(c, ['#fff0c448', '#fff0c400'], -34, 90) });
    const at = x + bay / 2;
    // Runs sideways from light to dark, which makes the flat column and its base look round.
    const round = gradient(c, [mix(stone, '#fff6d8', 0.45), stone, mix(stone, '#1c1040', 0.5)], [at - 15, 0, at + 15, 0]);
    roundBox(c, at - 14, top, 28, 6 - top, 0, { fill: round });
    roundBox(c, at - 19, -4, 38, 14, 3, { fill: round });
    polygon(c, [at - 12, -176, at + 12, -176, at + 12, -104, at, -92, at - 12, -104], { fill: cloth, line: '#e8b84c', width: 1.6 });
    light(s, at, -58, 34, '#ffb84c');
    ellipse(c, at, -59, 3.5, 7, { fill: '#fff0a8' });
    polygon(c, [at - 6, -53, at + 6, -53, at, -40], { fill: '#3a2418' });
  }
  motes(s, '#ffe9b0', 1);
}

function sea(s: Stage): void {
  const { c, tint } = s;
  sky(s, ['#2c84c8', '#6cc8ec', '#c8f0f4', '#fff4d4']);
  beams(s, 40, -30, 360, '#fffbe0');
  light(s, 40, -30, 120, '#fffbe0');
  clouds(s, '#ffffff', tint('#b8dcf0'));
  const island = (x: number, luck: number): void => {
    // Centred just below the horizon. The water painted later starts at 0 and hides the lower
    // half, so the island needs no shore of its own.
    ellipse(c, x, 2, 50 + luck * 30, 18 + luck * 26, { fill: down(c, ['#58a47c', '#b4e0d4'], -44, 4) });
    leafTree(c, x + 8, -12 - luck * 24, 0.3, '#58a47c');
  };
  along(s, 41, 130, island, 130);
  water(s, ['#a4ecec', tint('#2cacd4', 0.2), '#14548c']);
  ripples(s, '#ffffff80', [4, s.bottom]);
  polygon(c, [-92, 4, -48, 4, -55, 12, -85, 12], { fill: '#7c4428' });
  polygon(c, [-70, -38, -50, 1, -70, 1], { fill: '#fff8e8' });
  polygon(c, [-73, -28, -73, 1, -90, 1], { fill: tint('#e4543c', 0.4) });
}

function festival(s: Stage): void {
  const { c, top, tint } = s;
  const colours = ['#ffd45e', '#ff8ca4', '#8ce0ff', '#c4f08c'];
  sky(s, ['#28104c', '#6c2070', '#d44c64', '#ffbc6c'], 0.4);
  stars(s);
  // One luck sets height, size and colour. A luck of 0.5 gives 20, which divides by 4 and so picks
  // the first colour. The 4 has to match the length of the list.
  along(s, 17, 120, (x, luck) => firework(c, x, -80 + (top + 130) * luck, 22 + luck * 16, colours[Math.floor(luck * 40) % 4]));
  along(s, 19, 58, (x, luck) => {
    const height = 30 + luck * 34;
    const wall = tint('#4c2450', 0.2);
    // Reaches 2 below the horizon, and the floor painted afterwards covers that, so no gap is left
    // under the houses.
    roundBox(c, x - 24, -height, 48, height + 2, 0, { fill: wall });
    polygon(
      c,
      [x - 36, -height - 2, x - 26, -height + 3, x + 26, -height + 3, x + 36, -height - 2, x + 16, -height - 17, x - 16, -height - 17],
      {
        fill: mix(wall, '#140824', 0.45),
      },
    );
    for (const dx of [-11, 11]) arch(c, x + dx, 22 - height, 9, 13, '#ffd87c');
  });
  floor(s, [tint('#c4745c', 0.2), '#3c1c40'], '#2c0c2838');
  // Lanterns hang 13 below the cord, with their caps at 3 and 21. The index counts from the
  // middle, so the two colours alternate evenly to both sides.
  garland(s, top + 4, 230, (x, y, index) => {
    light(s, x, y + 13, 24, '#ffb84c');
    ellipse(c, x, y + 13, 10, 9, { fill: down(c, index % 2 ? ['#ffe27a', '#f0901c'] : ['#ff8c64', '#d4281c'], y + 4, y + 22) });
    for (const dy of [3, 21]) roundBox(c, x - 4, y + dy, 8, 3, 1, { fill: '#7c4414' });
  });
  motes(s, '#ffd87c', 1.6);
}

function arena(s: Stage): void {
  const { c, half, bottom, tint } = s;
  sky(s, ['#34549c', '#8c9cd4', '#ffd4a4', '#ffe8b8'], 0.35);
  beams(s, 0, -90, 420, '#fff4cc');
  clouds(s, '#fff0dc', tint('#d4acb4'));
  // The upper tier comes first and ends at -52. The lower one starts at -56 and overlaps it by 4,
  // which closes the seam.
  for (const [foot, height, step, stone] of [
    [-52, 46, 30, '#dcb890'],
    [2, 58, 46, '#c89c70'],
  ] as const) {
    roundBox(c, -half, foot - height, 2 * half, height, 0, { fill: down(c, [stone, mix(stone, '#4c2c30', 0.3)], foot - height, foot) });
    roundBox(c, -half, foot - height - 3, 2 * half, 6, 0, { fill: mix(stone, '#fff6d8', 0.5) });
    for (let x = -Math.ceil(half / step) * step; x <= half + step; x += step) arch(c, x, foot - 4, step * 0.56, height * 0.7, '#4c3040');
  }
  for (let x = -Math.ceil(half / 92) * 92 + 23; x <= half + 92; x += 92) {
    stroke(c, [x, -100, x, -136], '#4c3040', 2);
    polygon(c, [x, -136, x + 24, -128, x, -120], { fill: tint('#c4342c', 0.8) });
  }
  c.fillStyle = down(c, ['#f4dca4', '#c49458', '#7c5434'], 0, Math.min(bottom, 260));
  // Starts at 2, where the lower tier ends, so the sand doesn't cut into the wall.
  c.fillRect(-half, 2, 2 * half, bottom);
  for (const radius of [120, 190]) ellipse(c, 0, 62, radius, radius * 0.24, { line: '#8c5c3050', width: 3 });
  motes(s, '#fff4cc', 1);
}

function cavern(s: Stage): void {
  const { c, top, tint } = s;
  // Used for lights, crystals and motes alike. Light and motes append alpha digits, so tint has to
  // return six-digit hex here.
  const glow = tint('#6cd4f0', 0.7);
  sky(s, ['#100c24', '#241c48', '#3c4478'], 0.25);
  light(s, 10, -40, 210, glow);
  peaks(s, 51, 76, [tint('#3c3c74', 0.2), '#28244c', tint('#54649c')]);
  // Stalactites hang from the top edge, and luck makes them half to one and a half times the given
  // length. The shorter, darker row comes second and so looks nearer.
  for (const [seed, step, length, colour] of [
    [2, 34, 84, '#2c2858'],
    [5, 58, 52, '#14102c'],
  ] as const)
    along(s, seed, step, (x, luck) =>
      polygon(c, [x - step * 0.7, top, x + step * 0.7, top, x + 3, top + length * (0.5 + luck)], { fill: colour }),
    );
  land(s, 2, 5, [tint('#4c5084', 0.2), '#14122c']);
  const crystals = (x: number, luck: number): void => {
    const foot = 14 + luck * 30;
    light(s, x, foot - 20, 56, glow);
    // The two leaning crystals come first, and the tall one in the middle covers them.
    for (const [dx, height, lean] of [
      [-12, 30, -12],
      [13, 36, 12],
      [0, 56, 0],
    ]) {
      const at = x + dx;
      // Luck scales the height by 0.7 to 1.3: at 0.5 the middle crystal has its foot at 29 and its
      // tip at -27.
      const tip = foot - height * (0.7 + luck * 0.6);
      polygon(c, [at - 7, foot, at + lean - 8, tip + 12, at + lean, tip, at + lean + 8, tip + 12, at + 7, foot], {
        fill: mix(glow, '#ffffff', 0.45),
      });
      polygon(c, [at, foot, at + lean, tip, at + lean + 8, tip + 12, at + 7, foot], { fill: mix(glow, '#1c1040', 0.25) });
    }
  };
  along(s, 9, 110, crystals, 110);
  motes(s, glow, 1.6);
}

/**
 * The fairgrounds are spread in last, so an entry there with the same name would replace one from
 * here.
 */
export const sceneries = { meadow, warCamp, forest, snow, volcano, night, hall, sea, festival, arena, cavern, ...fairgrounds };
export type SceneryName = keyof typeof sceneries;
