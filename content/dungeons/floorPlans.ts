import type { SceneryName } from '#art/land/scenery/scenery';
import { mapOf } from '#content/map/mapOf';
import { disc, type Point, road } from '#content/map/plan/shapes';
import type { ThemeName } from '#content/map/plan/themes';
import { point, stands, turned } from '#content/map/plan/things';
import { room } from '#content/map/room';

/** Scenery along the path, from the leader to the start. Each piece stands on both sides, at `besidePath`. */
const landmarks = {
  ruins: ['knightStatue', 'brokenWall', 'column'],
  cave: ['caveSpires', 'giantCaps', 'caveSpires'],
  lava: ['lavaSpires', 'ribs', 'lavaSpires'],
} satisfies Partial<Record<ThemeName, readonly SceneryName[]>>;
const besidePath: readonly Point[] = [
  [3.7, 6.7],
  [5.2, 10.2],
  [8.9, 12.1],
];

/**
 * A dungeon's floor: from the start past three packs to their leader, who guards the way on. All three packs are visible from the start,
 * even on a low or a narrow screen. They stand close to the path, so the team can't pass them by.
 */
export const dungeonFloor = (theme: keyof typeof landmarks) =>
  mapOf(
    room(
      [16, 16],
      theme,
      [
        point('DungeonPoint1', [11.4, 11.4]),
        point('monster1', [9.3, 9.3], 1.5),
        point('monster2', [7.4, 8.9], 0.7),
        point('monster3', [8.9, 7.4], 0.7),
        point('monster4', [5.1, 5.1]),
        point('material1', [7.4, 7.4]),
        point('DungeonPoint2', [4.9, 4.9]),
        ...stands('blueMedallion', [4.9, 4.9]),
        ...stands('brazier', [2.7, 4.3], [4.3, 2.7], [13, 10], [10, 13]),
        ...landmarks[theme].flatMap((name, i) => {
          const [x, y] = besidePath[i];
          return [...stands(name, [x, y]), ...turned(name, [y, x])];
        }),
      ],
      { scatter: 0.35, roads: [disc(11.1, 11.1, 1.1), road([11.4, 11.4], [9.6, 8.6], [7, 7.4], [4.4, 4.4])] },
    ),
  );

/** `tall` stands behind the fight, `low` in front at the sides. */
type Furniture = readonly [tall: SceneryName, low: SceneryName];

/** A tower's floor: the leader between two packs, all in sight of the team. The steps behind them lead to the next floor. */
export const towerFloor = (theme: ThemeName, [tall, low]: Furniture, inlay: SceneryName = 'blueMedallion') =>
  mapOf(
    room(
      [10, 10],
      theme,
      [
        point('DungeonPoint1', [5.8, 5.8]),
        point('monster1', [2.8, 4.8], 1),
        point('monster2', [3.4, 3.4]),
        point('monster3', [4.8, 2.8], 1),
        ...stands('ascent', [2.2, 2.2]),
        ...stands(tall, [1.2, 4], [4, 1.2], [1, 7.2], [7.2, 1]),
        ...stands(low, [2.4, 8.6], [8.6, 2.4], [9.3, 6.4], [6.4, 9.3]),
        // `room` gives temples an inlay and braziers of its own.
        ...(theme === 'temple' ? [] : [...stands(inlay, [5, 5]), ...stands('brazier', [1.1, 2.4], [2.4, 1.1])]),
      ],
      { scatter: 0.2, roads: [road([8.2, 8.2], [2.6, 2.6])] },
    ),
  );
