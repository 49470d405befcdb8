import type { MapPlan, Thing, Zone } from './plan/plan';
import { blob, disc, type Point, rect } from './plan/shapes';
import type { ThemeName } from './plan/themes';
import { inRing, stands } from './plan/things';

/** Tiles left around the floor, for its walls. */
const WALLS = 3;

/**
 * A map of one area: a floor of `size` tiles with the theme's walls. Positions of things start at the floor's upper corner.
 * `mapOf(room([12, 12], 'temple', [point('DungeonPoint1', [10, 10]), point('monster1', [4, 4], 2)]))`
 */
export function room(size: Point, theme: ThemeName, things: readonly Thing[] = [], more: Partial<Zone> = {}): MapPlan {
  const [x, y] = [size[0] / 2, size[1] / 2];
  const built: Partial<Record<ThemeName, Pick<Zone, 'land' | 'things' | 'scatter'>>> = {
    temple: {
      scatter: 0.5,
      land: [rect(0, 0, ...size)],
      things: [
        ...stands('blueMedallion', [x, y]),
        ...stands('brazier', [0.6, 0.6], [0.6, y], [x, 0.6], [size[0] - 0.6, 0.6], [0.6, size[1] - 0.6]),
        ...stands(
          'torch',
          ...[0.16, 0.38, 0.62, 0.84].flatMap((share): Point[] => [
            [0.1, size[1] * share],
            [size[0] * share, 0.1],
          ]),
        ),
        ...stands('column', [0.6, y / 2], [x / 2, 0.6], [0.6, y * 1.5], [x * 1.5, 0.6]),
      ],
    },
    arena: {
      scatter: 0.25,
      land: [disc(x, y, x, y)],
      things: [
        ...stands('redMedallion', [x, y]),
        ...inRing([x, y], Math.min(x, y) - 0.5, 16).flatMap((at, i) => stands(i % 2 ? 'brazier' : i % 4 ? 'redFlag' : 'blueFlag', at)),
      ],
    },
  };
  const floor = built[theme] ?? { land: [blob(x, y, x + 0.6, y + 0.6)] };
  const zone: Zone = { area: 1, cell: { at: [WALLS, WALLS], size }, ...floor, ...more, things: [...(floor.things ?? []), ...things] };
  return { size: [size[0] + 2 * WALLS, size[1] + 2 * WALLS], theme, zones: [zone] };
}
