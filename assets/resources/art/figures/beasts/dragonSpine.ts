import type { Brush } from '#art/brush/brush';
import { mix } from '#art/brush/colours';
import { polygon, soft } from '#art/brush/shapes';
import { ink } from './face';

export interface DragonColours {
  readonly hide: string;
  readonly belly: string;
  /** The colour of the wings' skin. */
  readonly web: string;
  readonly horn: string;
  readonly eyes: string;
}

/** The colour of the lines between scales. */
export const seam = (hide: string) => mix(hide, '#2a0a1c', 0.45);

export type Spot = readonly [x: number, y: number, size: number];

export function scales(brush: Brush, hide: string, spots: readonly Spot[]): void {
  for (const [x, y, size] of spots) {
    brush.line([x - size, y - size * 0.5, x, y + size * 0.7, x + size, y - size * 0.5], seam(hide), 2);
  }
}

export function spike(brush: Brush, horn: string, x: number, y: number, turn: number, size: number): void {
  brush.at(x, y, turn, size, () => brush.fill(soft([-9, 4, -9, 4, -2, -19, -2, -19, 9, 4, 9, 4]), horn, { shade: 3 }));
}

export interface Spine {
  length: number;
  /** Half the thickness at the body. */
  foot: number;
  /** Half the thickness at the other end. */
  end: number;
  /** The side of the belly: -1 is left, 1 is right. */
  bellySide: -1 | 1;
  spikes: number;
}

const steps = [0, 0.25, 0.5, 0.75, 1];
const backwards = (points: readonly number[]) => points.flatMap((_, i) => (i % 2 ? [] : [points.at(-2 - i)!, points.at(-1 - i)!]));

/** Paints a neck or a tail straight upwards; the figure bends it. */
export function drawSpine(brush: Brush, { hide, belly, horn }: DragonColours, { length, foot, end, bellySide, spikes }: Spine): void {
  const thickness = (share: number) => foot + (end - foot) * share;
  /** Points up along one side. `side` is the distance from the middle, as a share of half the thickness. */
  const along = (side: number) => steps.flatMap(share => [side * thickness(share), -length * share]);
  for (let i = 0; i < spikes; i++) {
    const share = (i + 0.5) / spikes;
    const thick = thickness(share);
    spike(brush, horn, -bellySide * thick * 0.94, -length * share, -bellySide * 66, 0.42 + thick / 52);
  }
  const tip = -length - end * 0.7;
  const outline = soft([0, foot * 0.8, 0, foot * 0.8, ...along(-1), 0, tip, 0, tip, ...backwards(along(1))]);
  brush.fill(outline, hide, { shade: 0, glint: 0, line: 0 });
  brush.inside(outline, () => {
    const shadowed = [...along(-bellySide * 0.5), ...backwards(along(-bellySide * 1.3))];
    brush.mark(polygon(shadowed), mix(hide, '#1c1040', 0.3));
    const edge = [bellySide * foot * 0.2, 60, ...along(bellySide * 0.2), bellySide * end * 0.2, -length - 60];
    brush.mark(polygon([...edge, bellySide * 99, -length - 60, bellySide * 99, 60]), belly);
    brush.line(edge, seam(hide), 2.2, true);
    for (let y = 14; y > -length - 6; y -= 15) {
      const thick = bellySide * thickness(Math.min(1, Math.max(0, -y / length)));
      brush.line([thick * 0.2, y, thick * 0.66, y + 8, thick * 1.1, y + 1], mix(belly, ink, 0.42), 2.2);
    }
  });
}
