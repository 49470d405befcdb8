/*
 * Lays out the guild's village as one room: buildings and decorations around a central medallion,
 * with numbered places for heroes in a ring.
 */
import { mapOf } from '#content/map/mapOf';
import { band, disc } from '#content/map/plan/shapes';
import { building, inRing, point, stands } from '#content/map/plan/things';
import { room } from '#content/map/room';
import { buildings } from '#content/world';

/**
 * Without `as const` this would be a plain number array, which TypeScript does not let
 * `disc(...middle, 3)` spread into fixed parameters.
 */
const middle = [8, 8] as const;

/**
 * Adding 1 to the index makes the ring's names start at GuildHero1, in line with the point ids
 * from 1 in the GuildHeroPoint table.
 */
export default mapOf(
  room(
    [15, 15],
    'village',
    [
      point('VillageCenter', [8.4, 8.4]),
      building(buildings.guildHall, [5.4, 5.4]),
      building(buildings.guildShop, [5.4, 9]),
      building(buildings.guildTask, [9, 5.4]),
      building(buildings.guildResearch, [8.8, 11.8]),
      building(buildings.guildGame, [11.8, 8.8]),
      ...inRing(middle, 1.7, 8).map((at, i) => point(`GuildHero${i + 1}`, at)),
      ...stands('redMedallion', middle),
      ...stands('redFlag', [4.2, 7], [7, 4.2]),
      ...stands('lamp', [6.8, 11], [11, 6.8], [10.6, 11.8], [11.8, 10.6]),
      ...stands('cherry', [4.4, 11.4], [11.4, 4.4]),
      ...stands('well', [12.2, 12.2]),
    ],
    { roads: [disc(...middle, 3), band(1.6, middle, [11.6, 11.6])] },
  ),
);
