import type { Brush, Draw } from '#art/brush/brush';
import { chance } from '#art/brush/chance';
import { lightness, mix } from '#art/brush/colours';
import { InkPainter, inkWidth, Painter } from '#art/brush/painter';
import { stroke } from '#art/brush/pen';
import { measure } from '#art/brush/ruler';
import { limb, oval, soft } from '#art/brush/shapes';
import { icon } from '#art/icons/icon';
import type { IconName } from '#art/icons/names';
import { centred, joined, lazily, type Prop, painted, prop, put, recoloured } from '../prop';
import { foliage, stalks } from '../scenery/plants';
import type { Scenery } from '../scenery/scenery';
import { stone } from '../scenery/stones';
import { at, type Place, paint } from './mason';
import type { Motion } from './motion';

/** Something on the map that the player opens or uses. */
export interface Landmark {
  open: Scenery;
  locked: Scenery;
  /**
   * Distance from a platform's middle to its back edge. The platform is sorted by that edge, so that heroes who step onto it are drawn in
   * front.
   */
  platform?: number;
  /**
   * Distance to the right at which travellers arrive. In the middle they would hide the landmark, and its button would hide their faces.
   */
  arrival?: number;
  /** The icon beside its name. */
  emblem?: IconName;
}

interface BuildingPlan {
  emblem: IconName;
  /** The side of the square that it stands on. */
  ground: number;
  body: Draw;
  moving: readonly Motion[];
  /** The share of its height that is left as a ruin. */
  ruin?: number;
}

export function withRuin({ emblem, ground, body, moving, ruin = 0.6 }: BuildingPlan): Landmark {
  const solid = [ground / 100, ground / 100] as const;
  const remains = broken(body, ruin);
  const debris = prop(rubble(ground / 2));
  return { emblem, open: { body: prop(body), moving, solid }, locked: { body: joined(() => [put(remains), put(debris)]), solid } };
}

export const weathered = (colour: string): string => mix(colour, mix('#34303c', '#c8c2b4', lightness(colour)), 0.72);

/** A building that has faded and is broken off along a ragged line. */
const broken = (body: Draw, share: number): Prop =>
  lazily(() => {
    const whole = measure(body, inkWidth + 1);
    const random = chance(Math.round(-whole.top));
    const edge: number[] = [];
    for (let x = whole.left; x < whole.right + 30; x += 16 + random() * 16) {
      const y = whole.top * share + Math.sin(x / 46 + 1) * 26 + x * 0.16 + random() * 20;
      edge.push(x, y, x + 11, y + 5);
    }
    const top = Math.max(whole.top, Math.min(...edge.filter((_, i) => i % 2)) - 4);
    return painted({ ...whole, top }, c => {
      c.save();
      c.beginPath();
      for (let i = 0; i < edge.length; i += 2) c.lineTo(edge[i], edge[i + 1]);
      c.lineTo(whole.right, whole.bottom);
      c.lineTo(whole.left, whole.bottom);
      c.clip();
      body(new InkPainter(c, inkWidth));
      body(recoloured(new Painter(c), weathered));
      // The line is drawn only on what is there, or it would go on across the sky.
      c.globalCompositeOperation = 'source-atop';
      for (const [colour, width] of [
        ['#2a1a1230', 44],
        ['#2a1a12', 20],
        ['#a8a090', 17],
        ['#2a1a12', 6],
      ] as const)
        stroke(c, edge, colour, width);
      c.restore();
    });
  });

/** Fallen stones, weeds and an abandoned scaffold. */
const rubble =
  (half: number): Draw =>
  brush => {
    const pole = (from: Place, to: Place, thick = 3.6) => brush.fill(limb(...from, ...to, thick), paint.timber, { shade: 2 });
    const on = (b: number, z: number) => at(half + 4, half * b, z);
    for (const b of [-0.7, 0.3]) pole(on(b, 0), on(b, half + 50));
    pole(on(-0.7, 20), on(0.3, half + 10), 2.6);
    for (const z of [0.5, 1]) pole(on(-0.9, (half + 26) * z), on(0.5, (half + 26) * z), 4.6);
    pole(at(-half * 0.1, half + 18), at(-half * 0.45, half - 6, 76), 5);
    foliage(brush, ...at(-half * 0.8, half, 12), 27, 19, '#5a9a48', chance(half));
    for (const [i, [a, b, size]] of [
      [0.35, 1.1, 19],
      [0.62, 1.16, 12],
      [1.14, 0.7, 15],
      [-0.4, 1.2, 9],
    ].entries())
      stone(brush, ...at(half * a, half * b), size, size * 1.2, '#aaa498', i);
    brush.at(...at(half * 0.98, half * 1.02), 0, 1, () => stalks('#7fae4c', 32, 5)(brush));
  };

function shield(brush: Brush, colour: string): void {
  const outline = (size: number) =>
    soft([-26, -25, -26, -25, 0, -29, 26, -25, 26, -25, 23, 12, 0, 32, 0, 32, -23, 12].map(value => value * size));
  brush.fill(oval(0, -31, 4), '#565a6c');
  brush.fill(outline(1), paint.gold, { shade: 2 });
  brush.fill(outline(0.84), colour, { shade: -3, glint: 0 });
}

/** A shield with an emblem; it hangs from 0, 0. */
export const sign = (emblem: IconName, colour: string): Prop =>
  joined(() => [
    put(
      prop(brush => shield(brush, colour)),
      0,
      33,
    ),
    put(centred(icon(emblem, 'paper')), 0, 32, { size: 0.56 }),
  ]);
