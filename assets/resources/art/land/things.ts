import type { Drawing } from '#engine/picture';
import type { Draw } from '../brush/brush';
import { mix } from '../brush/colours';
import { box, limb, oval, polygon, soft } from '../brush/shapes';
import { flag, standing } from './solid';

/** Small things that lie about or wait to be opened. */

const wood = '#a5713f';

interface ChestLook {
  body: string;
  metal: string;
  jewel: string;
}

/** Seen from the front; `open` shows what glitters inside. */
const chest =
  ({ body, metal, jewel }: ChestLook, open = false): Draw =>
  brush => {
    brush.ground(0, -4, 38);
    const bands = (y: number, height: number) => {
      for (const x of [-24, 24]) brush.fill(box(x - 5, y, 10, height, 2), metal, { shade: 2 });
    };
    if (open) {
      brush.fill(soft([-33, -28, -33, -28, -31, -50, -18, -58, 18, -58, 31, -50, 33, -28, 33, -28]), mix(body, '#2a1430', 0.45), {
        shade: 3,
      });
      brush.fill(soft([-28, -28, -28, -28, -18, -40, -4, -36, 4, -43, 14, -37, 28, -28, 28, -28]), '#ffcf4a', { shade: 3 });
      for (const [x, y, colour] of [
        [-10, -38, '#f0503c'],
        [9, -40, '#5aa8f0'],
        [18, -34, '#b765f0'],
      ] as const)
        brush.fill(polygon([x - 5, y, x, y - 6, x + 5, y, x, y + 6]), colour, { shade: 1.5, line: 1 });
    } else {
      brush.fill(soft([-34, -26, -34, -26, -33, -44, -20, -53, 20, -53, 33, -44, 34, -26, 34, -26]), body, { shade: 5 });
      bands(-50, 24);
    }
    brush.fill(box(-34, -29, 68, 30, 4), body, { shade: 5 });
    brush.line([-31, -14, 31, -14], mix(body, '#2a1430', 0.4), 1.4, true);
    bands(-29, 30);
    brush.fill(box(-35, -31, 70, 6, 2), metal, { shade: 1.4 });
    brush.fill(soft([-9, -33, 9, -33, 9, -18, 0, -12, -9, -18]), metal, { shade: 2 });
    brush.fill(oval(0, -23, 4.2), jewel, { shade: 1.2, line: 1.2 });
  };

const chests = {
  Wood: { body: wood, metal: '#9aa5b4', jewel: '#5b6675' },
  Green: { body: '#4f9a54', metal: '#c9d2dc', jewel: '#d8f0a0' },
  Blue: { body: '#3f7fc8', metal: '#dfe6ee', jewel: '#a5e4fb' },
  Purple: { body: '#8a4fc4', metal: '#f0c04a', jewel: '#e9b0ff' },
  Gold: { body: '#e8a02e', metal: '#fff0b0', jewel: '#f0503c' },
  Red: { body: '#c8392e', metal: '#f0c04a', jewel: '#7fdcff' },
} satisfies Record<string, ChestLook>;

const barrel: Draw = brush => {
  brush.ground(0, -3, 20);
  brush.fill(soft([-14, -36, -14, -36, -18, -18, -14, 0, -14, 0, 14, 0, 14, 0, 18, -18, 14, -36, 14, -36]), wood, { shade: 4 });
  for (const y of [-30, -7]) brush.line([-16, y, 0, y + 3, 16, y], '#6a7482', 4);
  brush.fill(oval(0, -36, 14, 5), '#c99a62', { shade: 0 });
};

const crate: Draw = brush => {
  brush.ground(0, -3, 26);
  brush.fill(box(-19, -36, 38, 36, 2), wood, { shade: 3 });
  brush.line([-15, -4, 15, -32], '#c99a62', 5, true);
  for (const x of [-17, 17]) brush.fill(box(x - 3.5, -37, 7, 38, 1), '#c99a62', { shade: 1.4 });
  for (const y of [-34, -3]) brush.fill(box(-20, y - 3, 40, 7, 1), '#c99a62', { shade: 1.4 });
};

const campfire: Draw = brush => {
  brush.ground(0, -2, 26);
  for (const x of [-20, -10, 0, 10, 20]) brush.fill(oval(x, -1 + (x ? 0 : 3), 6, 4.6), '#9a978f', { shade: 2 });
  for (const turn of [-62, 62]) brush.at(0, -5, turn, 1, () => brush.fill(limb(0, -15, 0, 15, 3.6), wood, { shade: 1.6 }));
  brush.fill(soft([-12, -8, -15, -20, -9, -28, -7, -38, -7, -38, 0, -31, 4, -48, 4, -48, 12, -32, 15, -20, 11, -8, 0, -4]), '#f2622a', {
    shade: 0,
  });
  brush.mark(soft([-7, -8, -8, -18, -3, -24, 1, -34, 1, -34, 7, -22, 8, -12, 0, -5]), '#ffcf4a');
  brush.mark(oval(0, -11, 4, 5.5), '#fff8dc');
};

const signpost: Draw = brush => {
  brush.ground(0, -2, 16);
  brush.fill(limb(0, 0, 0, -48, 3), wood, { shade: 1.6 });
  brush.fill(polygon([-24, -46, 16, -46, 25, -38, 16, -30, -24, -30]), '#c99a62', { shade: 2 });
  brush.line([-18, -38, 12, -38], '#7d5428', 2, true);
};

const fence: Draw = brush => {
  for (const x of [-32, -11, 11, 32]) brush.fill(polygon([x - 4, 0, x - 4, -24, x, -30, x + 4, -24, x + 4, 0]), wood, { shade: 1.6 });
  for (const y of [-20, -9]) brush.fill(box(-38, y - 2.5, 76, 5, 1.5), '#c99a62', { shade: 1.2 });
};

const grave: Draw = brush => {
  brush.ground(0, -2, 24);
  brush.fill(soft([-15, 0, -15, 0, -15, -26, -8, -38, 8, -38, 15, -26, 15, 0, 15, 0]), '#a9a396', { shade: 4 });
  brush.line([0, -30, 0, -14], '#6b655a', 3, true);
  brush.line([-6, -25, 6, -25], '#6b655a', 3, true);
};

const cloud: Draw = brush => {
  const shapes = [
    [-34, -18, 22],
    [30, -16, 24],
    [0, -30, 30],
    [-10, -12, 20],
    [14, -10, 20],
  ];
  for (const [x, y, radius] of shapes) brush.fill(oval(x, y, radius, radius * 0.78), '#eef4fb', { shade: 6, line: 0 });
};

const banner =
  (cloth: string): Draw =>
  brush => {
    brush.ground(0, -2, 14);
    flag(brush, 0, 0, cloth, 62);
    brush.fill(oval(0, -63, 3), '#f0b93c', { shade: 1 });
  };

const loot = (draw: Draw): Drawing => standing(44, 40, draw);

const closed = Object.entries(chests).map(([name, look]) => [`chest${name}`, standing(78, 58, chest(look))]);
const opened = Object.entries(chests).map(([name, look]) => [`chest${name}Open`, standing(78, 62, chest(look, true))]);
type ChestName = keyof typeof chests;

export const things = {
  ...(Object.fromEntries([...closed, ...opened]) as Record<`chest${ChestName}` | `chest${ChestName}Open`, Drawing>),
  barrel: standing(42, 42, barrel),
  crate: standing(46, 42, crate),
  campfire: standing(54, 50, campfire),
  signpost: standing(56, 52, signpost),
  fence: standing(80, 32, fence),
  grave: standing(48, 42, grave),
  cloud: standing(120, 64, cloud),
  bannerRed: standing(48, 68, banner('#d8402f')),
  bannerBlue: standing(48, 68, banner('#3f7fc8')),
  coin: loot(brush => {
    brush.ground(0, -4, 15);
    brush.fill(oval(0, -17, 15), '#f3c04f', { shade: 3 });
    brush.fill(oval(0, -17, 9.5), '#ffdf7a', { shade: 0, line: 1.6 });
  }),
  sack: loot(brush => {
    brush.ground(0, -4, 17);
    brush.fill(soft([-7, -28, -7, -28, -17, -16, -15, -1, 0, 1, 15, -1, 17, -16, 7, -28, 7, -28]), '#c99a62', { shade: 4 });
    brush.fill(soft([-6, -28, -6, -28, -11, -38, 0, -34, 11, -38, 6, -28, 6, -28]), '#c99a62', { shade: 2 });
    brush.line([-8, -27, 0, -25, 8, -27], '#d8402f', 3);
  }),
} satisfies Record<string, Drawing>;
