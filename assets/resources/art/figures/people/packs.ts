import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { oval, polygon, soft } from '#art/brush/shapes';
import { wave } from '../effects/effect';
import type { Piece } from '../puppet';
import { type DrawLook, gold, type PersonLook, white } from './look';

/** Things that people bear on their backs, by which they are known from afar. They look out beside the head; 0, 0 is the neck. */
const packs = {
  /** Drums of thunder on a ring. */
  drums: (brush, look) => {
    const magic = look.magic ?? gold;
    brush.ring(3, -20, 40, '#3a2a12', 5);
    brush.ring(3, -20, 40, gold, 2.6);
    for (const turn of [-112, -66, -22, 22, 66, 112])
      brush.at(3, -20, turn, 1, () => {
        brush.fill(oval(0, -41, 9), mix(look.cloth, '#1c1040', 0.2), { shade: 2 });
        brush.mark(oval(0, -41, 6), white);
        brush.mark(polygon([1.6, -46, -3, -40.4, 0, -40.4, -1.6, -36, 3, -41.8, 0.2, -41.8]), magic);
      });
  },
  /** A band of silk that floats round the shoulders. */
  ribbon: (brush, look) => {
    const silk = soft([
      -46, 26, -46, 26, -50, -6, -40, -42, -14, -62, 16, -62, 44, -42, 55, -6, 48, 30, 48, 30, 42, 14, 45, -6, 36, -34, 13, -51, -11, -51,
      -31, -34, -40, -6, -38, 12,
    ]);
    brush.fill(silk, look.cape ?? look.trim, { shade: 4 });
    brush.fine(() => brush.line([-44, 8, -44, -12, -34, -38, -12, -56, 14, -56, 40, -38, 50, -8], '#ffffff', 1));
  },
} satisfies Record<string, DrawLook>;
export type PackName = keyof typeof packs;

export function pack(look: PersonLook): Piece[] {
  if (!look.pack) return [];
  const draw = (brush: Brush) => packs[look.pack!](brush, look);
  return [{ name: 'pack', on: 'neck', layer: 0, draw, move: share => ({ r: 2.5 * wave(share) }) }];
}
