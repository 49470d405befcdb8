/*
 * Draws the four world maps and gathers them in `worldMaps`, from which placements.ts makes its
 * monster and material rows. The two large maps take their zones from files of their own, the cave
 * is one room built by `room`, and the far land is a single zone written out here. Each map takes
 * its id from `maps`, and its `size` has to hold the zones placed in it.
 */
import { redOre, wood } from '#content/items/loots';
import { farLandTeleport, maps, materials, monsters } from '#content/world';
import { drawMap } from '../mapOf';
import { blob, road } from '../plan/shapes';
import { chestPoint, cluster, deposit, pack, packs, point, serverPoint, stands, teleport } from '../plan/things';
import { room } from '../room';
import { badlands } from './badlands';
import { island } from './island';
import { lowlands } from './lowlands';
import { northland as northZones } from './northland';

/**
 * The first map, by areas; x runs to the right and y down:
 *
 *     16 15 14 13 12
 *      ~  ~  ~ 11 11
 *      6  7  8  9 10
 *      5  4  3  ~  ~
 *      ~  ~  ~  1  2
 */
export const homeland = drawMap({ id: maps.homeland.id, size: [104, 104], theme: 'meadow', zones: [...island, ...lowlands, ...badlands] });

/**
 * The cells reach column 2 and row 2, so the last one starts at tile 40 and ends at 60, which is
 * the size given here. A further column or row of cells needs a larger size.
 */
export const northland = drawMap({ id: maps.northland.id, size: [60, 60], theme: 'snow', zones: northZones });

/**
 * The circle, the village centre and the teleport share one spot, so move them together.
 */
const caveThings = [
  point('TeleportationCircle1', [9.6, 9.6]),
  point('VillageCenter', [9.6, 9.6]),
  teleport({ id: 1 }, [9.6, 9.6]),
  chestPoint([3.4, 4.6]),
  chestPoint([4.6, 3.4]),
  deposit({ id: 1 }, [3, 8], { Cost: [wood(30)], Rewards: [redOre(25)] }),
  ...stands('knightStatue', [2.8, 2.8]),
  ...stands('brazier', [2.4, 4.4], [4.4, 2.4]),
  ...packs(monsters.skeleton, monsters.bat),
  cluster(materials.redOre, 4),
  cluster(materials.ironOre, 3),
];
/**
 * The id comes after the spread, so it holds whatever `room` returns.
 */
export const treasureCave = drawMap({
  ...room([13, 13], 'cave', caveThings, { place: 1, paint: [['oldPaving', blob(3.8, 3.8, 1.9)]] }),
  id: maps.treasureCave.id,
});

/**
 * The single zone has no `cell`, and its positions run over the whole map of 26 by 26 tiles.
 * Heroes arrive at [19, 19], and the distances below are chosen from there: the nearest pack with
 * a fixed place, the skeletons at [13.2, 12.4], is about 8.8 tiles away, and the red ore at [18.1,
 * 12.8] about 6.3. If the arrival point moves, check these again.
 */
export const farLand = drawMap({
  id: maps.farLand.id,
  size: [26, 26],
  theme: 'ruins',
  zones: [
    {
      area: 1,
      place: 1,
      land: [blob(12, 12, 8.4), blob(19, 19, 3.4)],
      roads: [road([19, 19], [14, 15], [12, 11], [8, 8])],
      water: [blob(16, 10, 1.8), blob(25, 25, 4.6)],
      beaches: [blob(22, 22, 2.4)],
      things: [
        point('TeleportationCircle400501001', [19, 19]),
        point('VillageCenter', [19, 19]),
        teleport(farLandTeleport, [19, 19]),
        ...stands('tent', [20.3, 22.6]),
        ...stands('redTent', [22.7, 21.3]),
        ...stands('campfire', [21.6, 22]),
        ...stands('blueFlag', [19.7, 21.3], [21.5, 19.8]),
        ...stands('boat', [23.3, 24.8]),
        ...stands('brokenColumn', [17.4, 18.7], [18.7, 17.4]),
        ...stands('knightStatue', [7, 7]),
        ...stands('column', [6.6, 9], [9, 6.6]),
        ...stands('brokenWall', [12, 6], [8, 14]),
        // Far from the arrival point, so that the player has time to look around.
        pack(monsters.redWolf, [17.8, 8.6]),
        pack(monsters.redWolf, [14, 7.6]),
        pack(monsters.skeleton, [13.2, 12.4]),
        pack(monsters.skeleton, [9.4, 12.8]),
        ...packs(monsters.golem, monsters.golem),
        // Out of the heroes' reach on arrival.
        cluster(materials.redOre, 4, [18.1, 12.8]),
        cluster(materials.oak, 4, [11.6, 16.4]),
        chestPoint(),
        chestPoint(),
        serverPoint([9.4, 10.6]),
        cluster(materials.colorOre, 2, [15.2, 13.4]),
      ],
    },
  ],
});

/**
 * `placementRows` walks this list in order, so a map left out gets no monster or material rows.
 */
export const worldMaps = [homeland, northland, treasureCave, farLand];
