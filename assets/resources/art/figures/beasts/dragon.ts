import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { starPoints } from '#art/brush/pen';
import { polygon, type Shape, soft } from '#art/brush/shapes';
import { moods, type Piece, shadow } from '../puppet';
import { drawBlades, drawForeLeg, drawHindLeg, drawJaw, drawSkull, drawWing } from './dragonLimbs';
import { type DragonColours, drawSpine, scales, seam, spike } from './dragonSpine';
import { ink } from './face';

const barrel = soft([-52, -20, -48, -70, -18, -100, 22, -100, 60, -66, 88, -14, 92, 44, 62, 84, 0, 88, -40, 66, -54, 24]);

function drawTrunk(brush: Brush, { hide, belly, horn }: DragonColours): void {
  for (const [x, y, turn, size] of [
    [44, -88, 34, 1.1],
    [72, -56, 52, 1.1],
    [90, -18, 68, 1],
  ])
    spike(brush, horn, x, y, turn, size);
  brush.fill(barrel, hide, { shade: 16, glint: 2 });
  brush.inside(barrel, () => {
    brush.mark(soft([-70, -90, -34, -84, -22, -40, -18, 20, 4, 70, -20, 110, -80, 90]), belly);
    brush.line([-32, -88, -20, -20, 6, 84], seam(hide), 2.4);
    for (let i = 0; i < 7; i++) {
      const y = -66 + i * 24;
      brush.line([-62, y - 2, -40, y + 9, -22 + i * 3.4, y], mix(belly, ink, 0.42), 2.4);
    }
  });
  scales(brush, hide, [
    [12, -68, 9],
    [34, -48, 9],
    [14, -40, 8],
    [46, -18, 9],
    [24, -8, 9],
    [60, 14, 9],
  ]);
}

/** The parts that differ between kinds of dragons. */
interface Form {
  readonly wing: (brush: Brush, colours: DragonColours) => void;
  readonly wingSize: number;
  /** Degrees that three joints of the neck and the skull are turned at rest. */
  readonly neck: readonly [number, number, number, number];
  /** Degrees that the four joints of the tail are turned at rest. */
  readonly tail: readonly [number, number, number, number];
  readonly tailTip: Shape;
}
const forms = {
  /** Wide wings over a curled tail. */
  winged: {
    wing: drawWing,
    wingSize: 1.1,
    neck: [-24, -10, 16, 14],
    tail: [84, -26, -34, -26],
    tailTip: soft([-8, 4, -8, 4, -9, -8, -22, -16, -22, -16, -9, -28, 0, -52, 0, -52, 9, -28, 22, -16, 22, -16, 9, -8, 8, 4, 8, 4]),
  },
  /** Bolt upright before a fan of blades; the tail is a club. */
  bladed: {
    wing: drawBlades,
    wingSize: 1,
    neck: [-8, -4, 0, 8],
    tail: [98, -8, -12, -14],
    tailTip: polygon(starPoints(9, 36, 21).map((value, i) => value - (i % 2 ? 18 : 0))),
  },
  /** Stretched forward like a snake, its sting raised over the back. */
  stinging: {
    wing: drawWing,
    wingSize: 0.5,
    neck: [-50, -12, 36, 22],
    tail: [38, 0, -8, -36],
    tailTip: soft([-10, 6, -10, 6, -24, -12, -20, -34, -2, -44, -34, -84, -34, -84, 14, -66, 26, -36, 18, -10, 10, 6, 10, 6]),
  },
} satisfies Record<string, Form>;

/** A dragon on its hind legs: degrees that the trunk leans back, units that it is lifted, and degrees that each fore leg is turned. */
export const reared = { lean: 14, rise: 48, near: 36, far: 58 } as const;

/** A dragon as high as three heroes. Neck and tail are bent through the joints that the clips turn. */
export function dragon(colours: DragonColours, kind: keyof typeof forms = 'winged'): Piece[] {
  const form = forms[kind];
  const wing = (brush: Brush) => brush.at(0, 0, 0, form.wingSize, () => form.wing(brush, colours));
  const foreLeg = (brush: Brush) => drawForeLeg(brush, colours);
  const hindLeg = (brush: Brush) => brush.at(0, 0, 0, [1, 1.34], () => drawHindLeg(brush, colours));
  const tail = { length: 144, foot: 30, end: 9, bellySide: 1, spikes: 5 } as const;
  const neck = { length: 138, foot: 41, end: 24, bellySide: -1, spikes: 4 } as const;
  return [
    shadow(124, 12),
    { name: 'root' },
    { name: 'body', on: 'root', x: 10, y: -96 - reared.rise, turn: reared.lean },
    { name: 'farWing', on: 'body', x: -14, y: -78, layer: 0, draw: brush => brush.at(0, 0, -14, [-0.8, 0.92], () => wing(brush)) },
    { name: 'tail1', on: 'body', x: 60, y: 62, turn: form.tail[0] - reared.lean },
    { name: 'tail2', on: 'tail1', y: -52, turn: form.tail[1] },
    { name: 'tail3', on: 'tail2', y: -48, turn: form.tail[2] },
    {
      name: 'tail4',
      on: 'tail3',
      y: -44,
      turn: form.tail[3],
      layer: 1,
      draw: brush => brush.fill(form.tailTip, colours.horn, { shade: 5 }),
    },
    { name: 'tail', through: ['tail1', 'tail2', 'tail3', 'tail4'], layer: 1, draw: brush => drawSpine(brush, colours, tail) },
    { name: 'farHind', on: 'root', x: 6, y: -73, layer: 2, draw: hindLeg },
    { name: 'farFore', on: 'root', x: -40, y: -114 - reared.rise, turn: reared.far, draw: foreLeg },
    { name: 'trunk', on: 'body', draw: brush => drawTrunk(brush, colours) },
    { name: 'neck1', on: 'body', x: -14, y: -70, turn: form.neck[0] - reared.lean / 2 },
    { name: 'neck2', on: 'neck1', y: -52, turn: form.neck[1] },
    { name: 'neck3', on: 'neck2', y: -44, turn: form.neck[2] },
    { name: 'neck', through: ['neck1', 'neck2', 'neck3', 'skull'], draw: brush => drawSpine(brush, colours, neck) },
    { name: 'skull', on: 'neck3', x: -2, y: -42, turn: form.neck[3] },
    { name: 'jaw', on: 'skull', x: 6, y: 10, layer: 3, draw: brush => drawJaw(brush, colours) },
    { name: 'head', on: 'skull', ...moods((brush, mood) => drawSkull(brush, colours, mood)) },
    { name: 'muzzle', on: 'skull', x: -66, y: 24 },
    { name: 'nearHind', on: 'root', x: 68, y: -73, layer: 4, draw: hindLeg },
    { name: 'nearFore', on: 'root', x: -10, y: -106 - reared.rise, turn: reared.near, draw: foreLeg },
    { name: 'nearWing', on: 'body', x: 34, y: -74, layer: 5, draw: wing },
  ];
}
