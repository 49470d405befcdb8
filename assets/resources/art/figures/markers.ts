/*
 * Builds a gravestone as a puppet: a shadow, an empty root, the stone drawn on that root and three
 * dark motes hung on the same root. The Idle clip has no tracks, so the motion at rest comes from
 * the motes: as `cycle` goes from 0 to 1, their y goes from -20 to -80, upwards.
 */
import { box, oval, polygon, soft } from '../brush/shapes';
import { appear } from './clips/common';
import { cycle, envelope, sized, swarm } from './effects/effect';
import { elements } from './effects/elements';
import { beast, type Member } from './member';
import { type Piece, shadow } from './puppet';

const grave = (): Piece[] => [
  shadow(44),
  { name: 'root' },
  {
    name: 'stone',
    on: 'root',
    layer: 0,
    // Later shapes cover earlier ones, so the hourglass comes before the sand in its two halves,
    // and the moss last, over the foot of the stone.
    draw(brush) {
      brush.fill(box(-38, -14, 76, 18, 4), '#7d7a86', { shade: 4 });
      brush.fill(soft([-28, -12, -28, -12, -28, -64, -16, -86, 16, -86, 28, -64, 28, -12, 28, -12]), '#a5a3b0', { shade: 7 });
      brush.mark(polygon([-13, -68, 11, -68, 1, -49, 11, -30, -13, -30, -3, -49]), '#4a4458');
      brush.mark(polygon([-7, -33, -1, -43, 5, -33]), '#ffd95a');
      brush.mark(polygon([-6, -61, 4, -61, -1, -52]), '#ffd95a');
      brush.line([16, -82, 12, -72, 18, -64], '#4a4458', 1.6, true);
      brush.fill(oval(-28, -10, 12, 6), '#6fae45', { shade: 2 });
    },
  },
  ...swarm(
    3,
    elements.dark.mote,
    (t, { turn }) => ({ x: (turn - 0.33) * 110, y: -20 - 60 * cycle(t, turn), ...sized(envelope(cycle(t, turn), 0, 0.3, 0.6, 1)) }),
    { on: 'root' },
  ),
];

/** Signs that tell the player something on the map. */
export const markers = {
  /** Where a mighty monster lies until it returns. */
  grave: beast(grave, { Idle: { frames: 80, loop: true, tracks: {} }, Appear: { ...appear, hit: 16 } }, 80, 90),
} satisfies Record<string, Member>;
