import { mapOf } from '#content/map/mapOf';
import { building, inRing, point, stands } from '#content/map/plan/things';
import { room } from '#content/map/room';
import { buildings } from '#content/world';

const middle = [8, 8] as const;

export default mapOf(
  room([16, 16], 'village', [
    point('VillageCenter', [9.5, 9.5]),
    building(buildings.guildHall, [4.4, 4.4]),
    building(buildings.guildShop, [4, 9.4]),
    building(buildings.guildTask, [9.4, 4]),
    building(buildings.guildResearch, [8.4, 13.4]),
    building(buildings.guildGame, [13.4, 8.4]),
    ...inRing(middle, 2.2, 8).map((at, i) => point(`GuildHero${i + 1}`, at)),
    ...stands('redMedallion', middle),
    ...stands('redFlag', [3.4, 6.8], [6.8, 3.4]),
    ...stands('lamp', [5.6, 11.4], [11.4, 5.6], [11, 12.2], [12.2, 11]),
    ...stands('cherry', [3.6, 12.4], [12.4, 3.6]),
    ...stands('well', [12.8, 12.8]),
  ]),
);
