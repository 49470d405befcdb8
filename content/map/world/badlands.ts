import { woodForTeleport } from '#content/formulas';
import { buildings, circles, materials, mists, monsters, tasks, teleports } from '#content/world';
import type { Zone } from '../plan/plan';
import { band, blob, disc, rect, road } from '../plan/shapes';
import {
  building,
  chestPoint,
  circle,
  cluster,
  goalOf,
  inRing,
  pack,
  packs,
  point,
  serverPoint,
  serverPoints,
  single,
  stands,
  teleport,
} from '../plan/things';
import { after, cell } from './terms';

const { skeleton, redWolf, golem } = monsters;
const { pine, redOre } = materials;

/** The zones from the graveyard to the circle that leads north. */
export const badlands: Zone[] = [
  {
    area: 13,
    place: 19,
    theme: 'graveyard',
    cell: cell(3, 0),
    land: [blob(10, 10, 6.8), blob(14.4, 15.6, 3)],
    roads: [road([10, 20], [10, 14], [8.6, 11], [4, 10.2], [0, 10]), road([9, 11], [10.6, 8])],
    mist: mists.graveyard,
    things: [
      teleport(teleports.graveyard, [11.6, 13.4], after(tasks.openGuildGate, woodForTeleport(13))),
      // The last crypt stands in front of an arriving team, beside the stick.
      ...stands('crypt', [10.8, 5.4], [6.4, 6.4], [13.5, 16.9]),
      ...stands('brazier', [13.1, 18], [14.4, 18.1]),
      ...stands('wisp', [9.6, 6.6], [12, 6.6], [14.7, 15.9]),
      goalOf(single(monsters.captain, [10.6, 8]), tasks.beatCaptain),
      // The skeletons stand where they can't see an arriving team.
      pack(skeleton, [4.6, 10.8]),
      pack(skeleton, [5.4, 7]),
      pack(skeleton, [14, 5.8]),
      pack(skeleton, [16.2, 9]),
      // Out of the heroes' reach. Otherwise they would run to the trees while the player looks around.
      cluster(pine, 3, [6.2, 14.6]),
      // Away from the spot where the captain's own chest appears.
      chestPoint([14.4, 9.4]),
      chestPoint([6, 12.6]),
      serverPoint([8.6, 4.6]),
    ],
  },
  {
    area: 14,
    place: 6,
    theme: 'lava',
    cell: cell(2, 0),
    land: [blob(10, 10, 7, 6.6)],
    roads: [road([20, 10], [15, 10.6], [10, 9.4], [5, 10.6], [0, 10])],
    water: [blob(10.4, 13, 2.2, 1.4), blob(7, 5.4, 1.8, 1.5)],
    things: [...stands('ribs', [12.6, 6.4]), ...packs(redWolf, redWolf, redWolf, golem), cluster(redOre, 3), ...serverPoints],
  },
  {
    area: 15,
    place: 27,
    theme: 'lava',
    cell: cell(1, 0),
    land: [blob(10.4, 10, 7.2, 7), blob(16.8, 10.8, 3.2)],
    roads: [road([20, 10], [18.4, 7.8], [14, 7.6], [10.6, 9], [8, 10.5], [0, 10])],
    water: [band(1.9, [4, 4.4], [3.4, 8], [3.5, 13], [4.6, 15.4])],
    bridges: [rect(1.5, 9.5, 5.5, 11.5)],
    things: [
      teleport(teleports.dragonRidge, [12.2, 6.6], after(tasks.beatCaptain, woodForTeleport(15))),
      building(buildings.dragonNest, [16.5, 9.7], after(tasks.beatCaptain)),
      // The challenge hub shows this view on the card of the dragons' nest.
      point('DragonPoint1', [17.9, 11.1]),
      building(buildings.expedition, [12.4, 13.4], after(tasks.beatWolfLord)),
      // An arriving team sees the lair, and no monster attacks it.
      pack(redWolf, [7.7, 14.2]),
      pack(redWolf, [6, 7.3]),
      pack(golem, [8.6, 11.8]),
      pack(golem, [7, 9.4]),
      cluster(redOre, 3, [10.2, 15]),
      chestPoint([14.6, 14.2]),
      chestPoint([7.6, 5.2]),
      // Far from the arrival point, since heroes run to units that the server places here.
      serverPoint([9.4, 12.2]),
    ],
  },
  {
    area: 16,
    place: 28,
    theme: 'lava',
    cell: cell(0, 0),
    land: [blob(10.4, 10.4, 6.8)],
    roads: [road([20, 10], [14, 11], [10, 10], [7.4, 7.4])],
    water: [blob(12, 6, 2, 1.4), blob(6, 12.4, 1.4, 2)],
    paint: [['oldPaving', disc(7, 7, 1.9)]],
    things: [
      goalOf(circle(circles.toNorthland, [6.8, 6.8], { MainTaskID: tasks.beatCaptain.id }), tasks.reachNorthland),
      point('TeleportationCircle2', [8.2, 8.2]),
      ...stands('brazier', ...inRing([7, 7], 1.9, 4, 0)),
      ...stands('ribs', [12, 14.4]),
      ...packs(redWolf, redWolf, golem, golem),
      cluster(redOre, 4),
      ...serverPoints,
    ],
  },
];
