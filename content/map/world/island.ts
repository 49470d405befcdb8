import { meat, wood } from '#content/items/loots';
import { circles, fallenHeroes, materials, mists, monsters, tasks } from '#content/world';
import type { Zone } from '../plan/plan';
import { band, blob, road } from '../plan/shapes';
import { circle, cluster, fallenHero, goalOf, mistLamp, point, single, stands, turned } from '../plan/things';
import { cell, lantern } from './terms';

/** The island of the tutorial. A single path leads past everything that the tutorial shows. */
export const island: Zone[] = [
  {
    area: 1,
    place: 1,
    theme: 'island',
    cell: cell(3.2, 4.2),
    land: [blob(8, 13, 3.4), blob(9, 8, 3.6), blob(14, 9, 3.8, 3.4)],
    roads: [blob(8, 13.8, 1.7), road([8, 13], [7.6, 10.6], [9.4, 8.6], [12.6, 9.2], [16, 10], [20, 10])],
    water: [blob(11.6, 17.4, 4, 2.6)],
    beaches: [blob(7.4, 15, 2.6, 2.4), blob(16, 12.6, 3.6, 2.4), blob(4.4, 10, 2, 3.4)],
    things: [
      point('NovicePoint', [8.2, 13.4]),
      ...stands('boat', [11, 17.4]),
      ...stands('stores', [9.9, 13.2]),
      ...stands('campfire', [6.7, 13.9]),
      ...turned('tent', [5.7, 12.6]),
      ...stands('signpost', [8.9, 11]),
      goalOf(fallenHero(fallenHeroes.first, [6.6, 9.6], { Cost: [meat(3)], Rewards: [lantern] }), tasks.firstRescue),
      // To the right of the newcomer on the road. A monster above him would be hidden behind him.
      single(monsters.islandSlime, [10.1, 7.1], 8),
      single(monsters.islandSlime, [10.9, 7.8], 12),
      goalOf(single(monsters.islandSlime, [10, 7.8], 13), tasks.islandSlimes),
      goalOf(fallenHero(fallenHeroes.second, [13, 7.4]), tasks.secondRescue),
      goalOf(cluster(materials.oak, 3, [13.4, 11.2]), tasks.islandWood),
      cluster(materials.oak, 2, [15.6, 7.8]),
      goalOf(mistLamp(mists.island, [18.2, 9.3], { Cost: [lantern, wood(5)], Rewards: [meat(10)] }), tasks.islandMist),
      point('ChasingPoint', [10.4, 8.8]),
    ],
  },
  {
    area: 2,
    place: 1,
    theme: 'island',
    cell: cell(4.2, 4.2),
    land: [band(3.4, [1, 10], [5, 10.2], [9, 7.6]), blob(12, 6, 3)],
    roads: [road([0, 10], [5, 10.2], [9, 7.6], [11.6, 6.2])],
    beaches: [blob(8, 12, 3.6, 2.4), blob(15, 8, 2.4, 3)],
    mist: mists.island,
    things: [
      point('ChasingPoint1', [4.6, 10.2]),
      point('ChasingPoint2', [8.2, 8.1]),
      goalOf(circle(circles.offIsland, [12.4, 5.6]), tasks.leaveIsland),
      ...stands('column', [10.6, 4.4], [13, 3.6]),
      ...stands('brokenColumn', [14.2, 6.4], [7.4, 7.2], [3, 8.7]),
    ],
  },
];
