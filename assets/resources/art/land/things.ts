/*
 * Builds the pictures of small objects: a chest in six colourings, closed and open, a banner and a
 * sack. A look from the table goes into `chest`, which returns a painting function, and `standing`
 * turns that into a Drawing with a given width and height. The objects stand on y 0, and negative
 * y goes up. Shapes are painted from back to front, so the order of the fills decides what covers
 * what.
 */
import type { Drawing } from '#engine/picture';
import type { Draw } from '../brush/brush';
import { mix } from '../brush/colours';
import { box, oval, polygon, soft } from '../brush/shapes';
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
    // The lid comes first in both cases, because the body is painted over its lower edge: the
    // closed lid ends at -26, while the body already starts at -29.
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

const banner =
  (cloth: string): Draw =>
  brush => {
    brush.ground(0, -2, 14);
    flag(brush, 0, 0, cloth, 62);
    brush.fill(oval(0, -63, 3), '#f0b93c', { shade: 1 });
  };

const loot = (draw: Draw): Drawing => standing(44, 40, draw);

const closed = Object.entries(chests).map(([name, look]) => [`chest${name}`, standing(78, 58, chest(look))]);
/**
 * Open chests get a height of 62 instead of 58, since the raised lid reaches up to -58 and the
 * closed one only to -53.
 */
const opened = Object.entries(chests).map(([name, look]) => [`chest${name}Open`, standing(78, 62, chest(look, true))]);
type ChestName = keyof typeof chests;

/**
 * `Object.fromEntries` forgets which keys it was given, so the cast names them again: `chestWood`,
 * `chestWoodOpen` and so on. It must follow the way `closed` and `opened` build their keys, as the
 * compiler doesn't compare the two.
 */
export const things = {
  ...(Object.fromEntries([...closed, ...opened]) as Record<`chest${ChestName}` | `chest${ChestName}Open`, Drawing>),
  bannerRed: standing(48, 68, banner('#d8402f')),
  sack: loot(brush => {
    brush.ground(0, -4, 17);
    brush.fill(soft([-7, -28, -7, -28, -17, -16, -15, -1, 0, 1, 15, -1, 17, -16, 7, -28, 7, -28]), '#c99a62', { shade: 4 });
    brush.fill(soft([-6, -28, -6, -28, -11, -38, 0, -34, 11, -38, 6, -28, 6, -28]), '#c99a62', { shade: 2 });
    brush.line([-8, -27, 0, -25, 8, -27], '#d8402f', 3);
  }),
} satisfies Record<string, Drawing>;
