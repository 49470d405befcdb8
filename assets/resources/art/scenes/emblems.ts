import { type Drawing, registerPictures } from '#engine/picture';
import { quality, shade, toQuality } from '#kit/theme';
import type { Draw } from '../brush/brush';
import { INK, mix } from '../brush/colours';
import { circle, down, polygon as flat, radial, starPoints, stroke } from '../brush/pen';
import { box, limb, oval, polygon, soft } from '../brush/shapes';
import { standing } from '../land/solid';
import { crestPieces } from './crests';
import { egg, jewel } from './props';

/** Pictures that the animations in `Common/shows` are put together from. */

const gold = '#f6c040';

const wing =
  (colour: string): Draw =>
  b => {
    for (const [length, turn] of [
      [52, 14],
      [68, -4],
      [84, -22],
      [98, -40],
    ])
      b.at(-50, -22, turn, 1, () => b.fill(soft([0, -7, length * 0.6, -13, length, -9, length, -9, length * 0.7, 9, 0, 7]), colour));
    b.fill(soft([-56, -14, -50, -40, -16, -58, -14, -40, -24, -20]), mix(colour, '#ffffff', 0.4));
  };

export const sword =
  (isBroken: boolean): Draw =>
  b => {
    const blade = isBroken ? [-7, -30, -7, -112, -2, -106, 2, -118, 7, -110, 7, -30] : [-7, -30, -7, -124, 0, -138, 7, -124, 7, -30];
    b.fill(polygon(blade), isBroken ? '#98a0ac' : '#dce8f4', { shade: 5 });
    const metal = isBroken ? '#7c7468' : gold;
    b.fill(limb(0, -26, 0, -8, 3.5), '#7c4428');
    b.fill(limb(-17, -29, 17, -29, 4), metal, { shade: 2 });
    b.fill(oval(0, -6, 5.5), metal, { shade: 2 });
  };

const shield =
  (field: string, metal: string, isCracked: boolean): Draw =>
  b => {
    const outline = [-40, -84, -40, -84, 0, -94, 0, -94, 40, -84, 40, -84, 36, -34, 0, 0, 0, 0, -36, -34];
    b.fill(soft(outline), metal, { shade: 4 });
    b.at(0, -9, 0, 0.82, () => b.fill(soft(outline), field, { shade: 8 }));
    if (isCracked) b.line([6, -92, -5, -68, 9, -54, -6, -34, 2, -18], INK, 3.2, true);
    else {
      b.fill(polygon([-19, -38, -23, -68, -10, -55, 0, -73, 10, -55, 23, -68, 19, -38]), gold, { shade: 3 });
      jewel(b, 0, -46, 6, '#58c4f4');
    }
  };

const chestBody =
  (colour: string): Draw =>
  b => {
    b.fill(box(-46, -44, 92, 44, [2, 2, 7, 7]), colour, { shade: 6 });
    b.line([-44, -20, 44, -20], mix(colour, INK, 0.4), 1.2, true);
    for (const x of [-38, 27]) b.fill(box(x, -44, 11, 44, 1), gold, { shade: 2 });
    b.fill(box(-49, -46, 98, 9, 3), gold, { shade: 2 });
    b.fill(soft([-11, -47, -11, -47, 11, -47, 11, -47, 10, -28, 0, -20, -10, -28]), gold, { shade: 2 });
    jewel(b, 0, -35, 7, mix(colour, '#ffffff', 0.4));
  };
const chestLid =
  (colour: string): Draw =>
  b => {
    const lid = box(-47, -36, 94, 36, [22, 22, 1, 1]);
    b.fill(lid, colour, { shade: 5 });
    b.inside(lid, () => {
      b.mark(box(-47, -29, 94, 6), '#ffffff', 0.25);
      for (const x of [-38, 27]) b.fill(box(x, -40, 11, 44, 1), gold, { shade: 2 });
    });
    b.fill(box(-49, -8, 98, 8, 3), gold, { shade: 2 });
  };

/** The upper or lower part of an egg, parted along a jagged line. */
function shell(colour: string, isUpper: boolean): Drawing {
  const whole = standing(62, 76, egg(colour));
  return {
    ...whole,
    draw(c, width, height) {
      const [edge, overlap] = isUpper ? [-10, 0.4] : [height + 10, -0.4];
      const crack = [34, 42, 33, 43, 34, 42, 35].flatMap((y, i) => [(i * width) / 6, y + overlap]);
      flat(c, [-10, edge, ...crack, width + 10, edge], {});
      c.clip();
      whole.draw(c, width, height);
    },
  };
}

/** The light that comes through where the shells part. */
const crack: Drawing = {
  width: 62,
  height: 24,
  bleed: 8,
  draw(c) {
    const edge = [6, 13, 10.3, 8, 20.6, 17, 31, 7, 41.3, 17, 51.6, 8, 56, 13];
    for (const [colour, width] of [
      ['#ffd76a50', 13],
      ['#ffe9a0b0', 6],
      ['#ffffff', 2.6],
    ] as const)
      stroke(c, edge, colour, width);
  },
};

const shackle: Draw = b =>
  b.fill(
    soft([-22, 0, -22, 0, -21, -32, 0, -46, 21, -32, 22, 0, 22, 0, 12, 0, 12, 0, 11, -28, 0, -36, -11, -28, -12, 0, -12, 0]),
    '#c4ccd8',
  );
const padlock: Draw = b => {
  b.fill(box(-32, -50, 64, 50, 10), gold, { shade: 6 });
  b.mark(oval(0, -30, 7), INK);
  b.mark(polygon([-3, -28, 3, -28, 6, -12, -6, -12]), INK);
};
const pointer: Draw = b => {
  b.fill(soft([0, -58, 0, -58, 15, -22, 0, 0, -15, -22]), gold, { shade: 4 });
  jewel(b, 0, -20, 8, '#f04848');
};

/** Velvet in folds, with a gold hem at its right edge. */
const drape: Drawing = {
  width: 240,
  height: 420,
  smooth: true,
  draw(c, width, height) {
    const folds = c.createLinearGradient(0, 0, width, 0);
    for (let i = 0; i <= 18; i++) folds.addColorStop(i / 18, ['#5c0c1c', '#c8303c', '#981c2c'][i % 3]);
    for (const fill of [folds, down(c, ['#1c041090', '#1c041000', '#1c041000', '#1c0410a0'], 0, height)]) {
      c.fillStyle = fill;
      c.fillRect(0, 0, width, height);
    }
    c.fillStyle = down(c, 'gold', 0, height);
    c.fillRect(width - 4, 0, 4, height);
  },
};

function wheelFace(parts: number): Drawing {
  return {
    width: 300,
    height: 300,
    draw(c) {
      c.translate(150, 150);
      circle(c, 0, 0, 148, { fill: down(c, 'gold', -148, 148), line: INK, width: 3 });
      circle(c, 0, 0, 137, { line: '#a8322a', width: 13 });
      for (let i = 0; i < parts; i++) {
        c.beginPath();
        c.moveTo(0, 0);
        c.arc(0, 0, 127, ((i - 0.5) / parts - 0.25) * 2 * Math.PI, ((i + 0.5) / parts - 0.25) * 2 * Math.PI);
        c.fillStyle = radial(c, 0, 0, 127, i % 2 ? ['#fff0c4', '#ffc864'] : ['#fffdf4', '#fff0d4']);
        c.fill();
      }
      circle(c, 0, 0, 127, { line: INK, width: 2.5 });
      circle(c, 0, 0, 24, { fill: down(c, 'gold', -24, 24), line: INK, width: 2.5 });
    },
  };
}

/** A white flare, to be tinted. */
const flare: Drawing = {
  width: 128,
  height: 128,
  draw(c) {
    c.translate(64, 64);
    flat(c, starPoints(12, 63, 30), { fill: radial(c, 0, 0, 63, ['#ffffff', '#ffffff', '#ffffff60']) });
  },
};
const halo: Drawing = {
  width: 128,
  height: 128,
  draw: c =>
    circle(c, 64, 64, 64, { fill: radial(c, 64, 64, 63, ['#ffffff00', '#ffffff00', '#ffffff10', '#ffffff40', '#ffffff', '#ffffff00']) }),
};

const colourOf = (grade: number): string => {
  const stops = shade[quality[toQuality(grade)].shade];
  return mix(stops[0], stops[1], 0.75);
};

/** Pictures by name. The number behind a name goes to the picture's function: a grade, or the number of the wheel's parts. */
const emblems = {
  laurel: () => standing(120, 96, crestPieces.laurel),
  blueWing: () => standing(120, 96, crestPieces.blueWing),
  batWing: () => standing(120, 96, crestPieces.batWing),
  flames: () => standing(120, 96, crestPieces.flames),
  banner: () => standing(120, 96, crestPieces.banner),
  buckler: () => standing(94, 98, crestPieces.buckler),
  keep: () => standing(86, 98, crestPieces.keep),
  vault: () => standing(86, 98, crestPieces.vault),
  pediment: () => standing(96, 98, crestPieces.pediment),
  cuirass: () => standing(86, 98, crestPieces.cuirass),
  wing: () => standing(120, 96, wing('#fff4d8')),
  sword: () => standing(46, 142, sword(false)),
  brokenSword: () => standing(46, 142, sword(true)),
  shield: () => standing(86, 98, shield('#d03c34', gold, false)),
  brokenShield: () => standing(86, 98, shield('#54648c', '#a4acb8', true)),
  chestBody: (grade: number) => standing(102, 50, chestBody(colourOf(grade))),
  chestLid: (grade: number) => standing(102, 40, chestLid(colourOf(grade))),
  upperShell: (grade: number) => shell(colourOf(grade), true),
  lowerShell: (grade: number) => shell(colourOf(grade), false),
  crack: () => crack,
  shackle: () => standing(50, 50, shackle),
  padlock: () => standing(68, 54, padlock),
  pointer: () => standing(36, 62, pointer),
  wheel: wheelFace,
  drape: () => drape,
  flare: () => flare,
  halo: () => halo,
};
export type EmblemName = keyof typeof emblems;

registerPictures('Scene/emblem', path => {
  const [name, number] = path.split('/');
  return Object.hasOwn(emblems, name) ? emblems[name as EmblemName](Number(number)) : undefined;
});
