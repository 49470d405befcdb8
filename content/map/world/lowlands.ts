/*
 * Lays out the homeland from the village quay to the ring of stones, as plain data that is built
 * once on import. Coordinates are tiles within a zone, and a cell is 20 tiles wide, so a road that
 * leaves one zone at [0, 10] goes on at [20, 10] in its neighbour. Tasks and mists set the order
 * of travel: a lamp stands near the exit towards the zone whose mist it lifts, and its terms name
 * the task that comes before. The village differs, as its lamp stands on the quay of the same
 * zone, outside the misty shape.
 */
import { woodForMist, woodForTeleport } from '#content/formulas';
import { meat, redOre, wood } from '#content/items/loots';
import { buildings, circles, fallenHeroes, materials, mists, monsters, tasks, teleports } from '#content/world';
import type { Zone } from '../plan/plan';
import { band, blob, disc, noise, rect, road, type Shape } from '../plan/shapes';
import {
  building,
  chestPoint,
  circle,
  cluster,
  deposit,
  fallenHero,
  goalOf,
  inRing,
  inRow,
  mistLamp,
  pack,
  packs,
  pairs,
  point,
  serverPoint,
  serverPoints,
  single,
  stands,
  teleport,
  turned,
} from '../plan/things';
import { after, cell } from './terms';

const { slime, wolf, goblin, bat, skeleton } = monsters;
/**
 * The ore redOre is left out here, because the loot of that name is imported above. Below,
 * redOre(15) is a reward, while materials.redOre is what the heroes find in the ground.
 */
const { oak, pine, sheep, boar, ironOre } = materials;

/** The village without its quay. The mist has the same shape, so that nobody enters the village before it is lifted. */
const behindQuay: Shape = (x, y) => Math.min(30.2 - x - y + noise(x, y, 1.6) * 0.7, disc(10, 10, 12.5)(x, y));

/** The village. Its street runs up the screen, so that it is visible from the quay. */
const village: Zone = {
  area: 3,
  place: 2,
  places: { 8: behindQuay },
  theme: 'village',
  cell: cell(2, 3),
  // The last shape is the path around the fruit stall.
  land: [blob(10, 10, 8.4), blob(15.6, 15.6, 3.4), blob(13.5, 18.2, 1.9)],
  roads: [
    band(1.6, [17.2, 17.2], [14.4, 14.4]),
    disc(17, 17, 1.3),
    // The square before the inn.
    disc(14.1, 14.6, 2.2),
    disc(12.1, 10.5, 2),
    road([14, 13.6], [12.2, 11.8], [9.4, 11], [4, 10.4], [0, 10]),
    // The road to the doors of guild, arena and training ground.
    road([9.4, 11], [8.4, 8.4], [5.2, 5.2]),
    road([11.6, 9.2], [11.8, 5.4]),
    road([13.4, 11], [14.8, 10.2]),
    road([9.4, 11], [9.4, 14.6]),
  ],
  water: [blob(22.4, 22.4, 6.2), band(7.6, [23, 14.6], [24, 22]), band(7.6, [14.6, 23], [22, 24])],
  // The last two are islets before the harbour.
  beaches: [blob(19.2, 15.6, 1.8, 2.2), blob(15.4, 19.2, 2.2, 1.8), blob(15.8, 23.9, 1.3, 1.1), blob(24.7, 15.6, 1, 1.2)],
  bridges: [rect(17.85, 16.85, 21.15, 18.15)],
  mist: { id: mists.village.id, shape: behindQuay },
  scatter: 0.8,
  things: [
    point('VillageCenter', [16.05, 16.05]),
    point('TeleportationCircle1', [16.05, 16.05]),
    goalOf(mistLamp(mists.village, [15.7, 17.2]), tasks.villageMist),
    teleport(teleports.home, [14.7, 14.5]),
    building(buildings.pub, [11.4, 12.7]),
    building(buildings.taskBoard, [16.4, 11.8], after(tasks.passTeleport)),
    building(buildings.training, [14.6, 8.7], after(tasks.digOre)),
    building(buildings.goddess, [12.2, 10.5], after(tasks.ferryTeleport)),
    building(buildings.tower, [8.1, 4.6], after(tasks.beatStoneKing)),
    building(buildings.guardian, [4.9, 12.8], after(tasks.climbTower)),
    building(buildings.summonPortal, [4.7, 8], after(tasks.drawDaemon)),
    building(buildings.arena, [11.9, 4.7], after(tasks.enterDungeon)),
    building(buildings.enchanting, [8, 14.6], after(tasks.joinArena)),
    building(buildings.guildGate, [4.4, 4.4], after(tasks.refineGear)),
    single(monsters.villageSlime, [13.4, 12.2]),
    single(monsters.villageWolf, [8.2, 11.4]),
    single(monsters.villageGoblin, [10.4, 8]),
    ...stands('boat', [19.2, 20.5]),
    ...turned('boat', [22.8, 17.3]),
    ...stands('palm', [14.4, 20], [14.9, 19.7], [20.1, 14.5], [15.2, 23.8], [16, 23.5], [24.7, 15.3]),
    ...stands('fern', [15.5, 24], [24.9, 15.7], [15.2, 20.2]),
    ...stands('rock', [16.4, 24.1], [25.2, 16.2]),
    ...stands('campfire', [15.7, 20.2]),
    ...stands('logs', [20.4, 15.4]),
    ...stands('stores', [20.6, 17.4], [17.7, 15]),
    ...stands('lamp', [20.9, 18], [17.4, 15.6], [15.6, 17.4], [7, 9.4], [7, 11.4], [9.2, 7.4], [2.4, 9.2]),
    ...stands('blueFlag', [18.1, 16.3]),
    ...turned('blueFlag', [16.3, 18.1]),
    ...stands('roseBush', [16.9, 14.1], [17.6, 15.2], [15.2, 17.6], [18, 15.4]),
    // Placed so that none of these things covers a building's name.
    ...turned('fruitStall', [13.2, 17.7]),
    ...stands('tallHouse', [17.9, 9.9], [1.6, 6.6]),
    ...stands('cottage', [16, 5.4], [4.6, 16.6]),
    ...stands('redHouse', [10.4, 17.8], [1.6, 14]),
    ...stands('well', [12.2, 16]),
    ...stands('cherry', [18.2, 12.1], [12.3, 17.8], [13.2, 7], [6.4, 9]),
    ...stands('signpost', [1.4, 11.2]),
  ],
};

/**
 * The fields around the windmill. The disc gives the tiles near the teleport place 3, a camp,
 * while the rest is place 12, a field. Soil, corn and fences belong together: the first corn spans
 * x 9 to 12, its soil 8.9 to 12.1, and the fences stand 0.4 outside the corn. Move one and the
 * others have to follow.
 */
const fields: Zone = {
  area: 4,
  place: 12,
  places: { 3: disc(14.6, 9.4, 3.2) },
  cell: cell(1, 3),
  land: [blob(9, 10.4, 6.8, 6.4), blob(15, 9, 3.4), blob(16.6, 12.2, 3.4)],
  roads: [road([20, 10], [17, 9.2], [14, 9.8], [12, 11.8], [8, 10.6], [4, 10.6], [0, 10])],
  paint: [['soil', rect(8.9, 5.9, 12.1, 8.1), rect(9.9, 12.9, 13.1, 15.1)]],
  crops: [
    ['corn', rect(9, 6, 12, 8)],
    ['corn', rect(10, 13, 13, 15)],
  ],
  water: [blob(8, 21, 6, 4)],
  things: [
    // An arriving team sees the windmill clear of all icons. It stands so low that no hero is hidden behind it.
    teleport(teleports.fields, [12.7, 8.9]),
    point('Area1_1', [11.8, 11.9]),
    building(buildings.ranch, [17, 12.3], after(tasks.recruit)),
    ...stands('campfire', [14, 6.8]),
    ...stands('fence', ...inRow([9.5, 8.4], [1, 0], 3), ...inRow([10.5, 12.6], [1, 0], 3)),
    ...turned('fence', ...inRow([8.6, 6.5], [0, 1], 2), ...inRow([13.4, 13.5], [0, 1], 2)),
    ...stands('scarecrow', [10.6, 7.1], [11.4, 14.1]),
    ...stands('hay', [13.9, 13.4], [7.6, 5.4]),
    // The task's six slimes come first, in two groups of three. A phone shows the second group from the first. The wolves come after them.
    goalOf(pack(slime, [7.8, 11.8]), tasks.clearFields),
    pack(slime, [6.3, 8.5]),
    pack(wolf, [3.6, 8.4], 2),
    cluster(sheep, 3, [9.4, 9.4]),
    cluster(sheep, 2, [12, 15.6]),
    ...serverPoints,
  ],
};

/**
 * The wood where the way turns from left to up: the road comes in at [20, 10] and leaves at [10,
 * 0], to meet the pass at [10, 20]. The lamp beside that exit lifts the pass's mist. It comes
 * after the task of the wolves at [6.6, 12.8] and asks for wood, which the oaks here supply.
 */
const oakWood: Zone = {
  area: 5,
  place: 4,
  theme: 'forest',
  cell: cell(0, 3),
  land: [blob(10.4, 10, 6.8)],
  roads: [road([20, 10], [15, 10.6], [11.6, 10], [10, 7], [10, 0])],
  thickets: [blob(8, 11, 1.2)],
  things: [
    building(buildings.loggingCamp, [13.4, 7], after(tasks.recruit)),
    ...stands('logs', [15.4, 8.2]),
    goalOf(cluster(oak, 5, [13.6, 13.2]), tasks.chopWood),
    cluster(oak, 5, [7, 7]),
    goalOf(mistLamp(mists.pass, [9.2, 1.8], after(tasks.levelHeroes, woodForMist(5))), tasks.passMist),
    goalOf(pack(wolf, [6.6, 12.8]), tasks.levelHeroes),
    ...pairs(wolf),
    cluster(oak, 3),
    cluster(boar, 2),
    ...serverPoints,
  ],
};

/**
 * The pass, arranged around its teleport at [10.5, 14.5]. Every pack and cluster has a fixed
 * position, chosen by its distance from there: the nearest ore is about 5.6 tiles away, the
 * nearest chest 6 and the nearest pack 7.2. Whoever moves the teleport has to measure these again.
 */
const pass: Zone = {
  area: 6,
  place: 17,
  theme: 'highland',
  cell: cell(0, 2),
  land: [blob(10, 10, 6.6), blob(13.4, 16.4, 3.5), blob(16, 14.6, 2.4)],
  roads: [road([10, 20], [10.4, 14], [11, 11], [15, 9.6], [20, 10])],
  mist: mists.pass,
  things: [
    goalOf(teleport(teleports.pass, [10.5, 14.5], after(tasks.passMist, woodForTeleport(5))), tasks.passTeleport),
    building(buildings.mine, [14.5, 17.1], after(tasks.recruit)),
    // Beside the mine, but just out of the heroes' reach on arrival. The player can look around before they dig.
    goalOf(cluster(ironOre, 4, [16.1, 14.8]), tasks.digOre),
    cluster(ironOre, 4, [10.4, 5.8]),
    ...turned('tent', [11.1, 17.3]),
    ...stands('campfire', [12.3, 17.9]),
    ...stands('stores', [11.6, 18.7]),
    ...stands('signpost', [11.8, 12.6]),
    // Out of sight of an arriving team.
    pack(goblin, [4.6, 10], 2),
    pack(goblin, [8.6, 7.2], 2),
    pack(bat, [15.4, 9.2], 2),
    pack(bat, [13, 7.4], 2),
    // Away from the teleport. Otherwise the heroes would run to the ore on arrival, and stand below the menu.
    cluster(ironOre, 3, [14.4, 6.4]),
    // Away from the teleport. Otherwise the chest's guards would attack an arriving team.
    chestPoint([4.7, 13]),
    chestPoint([16, 11]),
    chestPoint([13.2, 5]),
    serverPoint([8.9, 4.4]),
  ],
};

/**
 * The robbers' camp. The palisade's lower row ends at x 7.5, and the two red flags mark the gap
 * beside it, through which the dirt road leads up to the chief. The tasks form a chain: beating
 * the chief comes before the rescue of the hero, and the rescue before the lamp, which opens the
 * caves beyond [20, 10].
 */
const robbers: Zone = {
  area: 7,
  place: 13,
  theme: 'highland',
  cell: cell(1, 2),
  land: [blob(10, 10, 7, 6.8)],
  roads: [road([0, 10], [5, 11.6], [10, 12.4], [15, 11], [20, 10])],
  paint: [['dirt', blob(9.6, 7.6, 2.8), road([10, 12], [9.8, 9])]],
  things: [
    ...stands('palisade', ...inRow([6.5, 10], [1, 0], 2), ...inRow([7, 3.9], [1, 0], 6)),
    ...turned('palisade', ...inRow([5.9, 5.4], [0, 1], 5)),
    ...stands('redTent', [7.6, 5.4], [10.2, 5]),
    ...turned('tent', [7, 7.8]),
    ...stands('watchtower', [13.2, 8.8]),
    ...stands('campfire', [8.6, 8.2]),
    ...stands('redFlag', [8.2, 10.1], [11.3, 10.1]),
    ...stands('stores', [11.6, 5.2]),
    goalOf(single(monsters.chief, [10.2, 8]), tasks.beatChief),
    goalOf(fallenHero(fallenHeroes.third, [12.4, 6.6], { MainTaskID: tasks.beatChief.id, Cost: [meat(20)] }), tasks.rescueMiner),
    goalOf(mistLamp(mists.caves, [18.2, 9.4], after(tasks.rescueMiner, woodForMist(8))), tasks.cavesMist),
    ...pairs(goblin, goblin, goblin),
    cluster(pine, 4, [6.6, 14]),
    cluster(pine, 3),
    cluster(sheep, 3),
    cluster(sheep, 2),
    ...serverPoints,
  ],
};

/**
 * The caves, made of three shapes that overlap. Two carry the road from left to right, with a
 * brazier near each end, and the third is a niche above for the circle to the treasure cave. The
 * circle has no terms of its own, but the mist over the zone lies in front of it. The deposit
 * turns 20 wood into 15 red ore.
 */
const caves: Zone = {
  area: 8,
  place: 15,
  theme: 'cave',
  cell: cell(2, 2),
  land: [blob(7, 9.6, 4, 4.6), blob(13, 10.4, 4.2), blob(10.6, 5.4, 3.2, 2.6)],
  roads: [road([0, 10], [6, 10.4], [10, 9.4], [14, 10.6], [20, 10])],
  mist: mists.caves,
  things: [
    circle(circles.toTreasureCave, [10.6, 4.8]),
    deposit({ id: 1 }, [14, 13], { Cost: [wood(20)], Rewards: [redOre(15)] }),
    ...stands('brazier', [3, 9], [17, 9.2]),
    ...packs(bat, bat, skeleton, skeleton),
    cluster(ironOre, 3),
    cluster(materials.redOre, 3),
    ...serverPoints,
  ],
};

/**
 * A quiet camp, with no packs, clusters or server points. The road stops at x 11 and starts again
 * at x 15. The bridge spans 10.5 to 15.5, so it overlaps both ends by half a tile and has to move
 * with them and the river. The upper exit to the ruins is misty until the lamp is lit, which comes
 * after the slime king. So the team first crosses the bridge to the swamp.
 */
const ferry: Zone = {
  area: 9,
  place: 11,
  cell: cell(3, 2),
  land: [blob(7.4, 9.6, 5, 5.4), blob(8.8, 13.2, 2.8), blob(16, 10, 2.8, 3.6)],
  roads: [road([0, 10], [5, 9.8], [8, 9.6], [11, 10.5]), road([15, 10.5], [20, 10]), road([8, 10.4], [8.6, 6], [10, 0])],
  water: [band(2.4, [13.6, 4.6], [13, 8], [13, 13], [12, 17], [12, 24]), blob(13.8, 4.6, 2), blob(11, 21, 6, 4)],
  bridges: [rect(10.5, 9.5, 15.5, 11.5)],
  things: [
    goalOf(teleport(teleports.ferry, [5.7, 8.1], after(tasks.cavesMist, woodForTeleport())), tasks.ferryTeleport),
    building(buildings.forestShop, [9.1, 12.5], after(tasks.ferryTeleport)),
    goalOf(mistLamp(mists.ruins, [8.8, 1.8], after(tasks.beatSlimeKing, woodForMist(10))), tasks.ruinsMist),
    ...stands('boat', [12.2, 17.4]),
    ...stands('redHouse', [10.4, 7.4]),
    ...stands('campfire', [5.6, 12.2]),
    ...stands('lamp', [10.6, 9], [15.6, 9]),
    ...stands('stores', [6.4, 13.2]),
    ...stands('reeds', [11.3, 13], [14.7, 12.6], [14.8, 8], [11.5, 8.6]),
  ],
};

/**
 * The swamp, home of the slime king, whose defeat the lamp at the ferry waits for. The road runs
 * between the ponds and leaves at [10, 0] into the right half of the ruins. That exit is covered
 * by the same mist as the ferry's, so it opens with the same lamp.
 */
const swamp: Zone = {
  area: 10,
  place: 16,
  theme: 'swamp',
  cell: cell(4, 2),
  land: [blob(10.4, 10.4, 7.6)],
  roads: [road([0, 10], [5, 9.6], [9, 8.6], [10, 5], [10, 0])],
  water: [blob(7.6, 12.6, 2, 1.6), blob(13.2, 8.4, 1.4, 1.9), blob(14.4, 15.4, 1.9, 1.5), blob(6.2, 5.8, 1.6)],
  things: [
    goalOf(single(monsters.slimeKing, [12, 12]), tasks.beatSlimeKing),
    chestPoint([14.4, 12.6]),
    ...stands('wisp', [8.8, 11.2], [14.6, 10.6], [11, 14.6]),
    ...packs(slime, slime, slime, slime),
    cluster(boar, 3),
    ...serverPoints,
  ],
};

/**
 * The ruins are two cells wide, so x runs to 40 here. The left road joins the ferry to the
 * graveyard, the right one the swamp to the ring of stones: x 30 here is x 10 in the zones above
 * and below. The two rows of columns mirror each other around the statue at x 20, as 13 does 27.
 * The lamp at the left exit lifts the graveyard's mist.
 */
const ruins: Zone = {
  area: 11,
  place: 14,
  theme: 'ruins',
  cell: cell(3, 1, 2),
  land: [blob(13, 10, 6.4, 5.6), blob(27, 10, 6.4, 5.6)],
  roads: [road([10, 20], [10, 0]), road([30, 20], [30, 0]), band(1.6, [10, 10], [30, 10]), disc(20, 10, 2)],
  mist: mists.ruins,
  things: [
    ...stands('knightStatue', [20, 10]),
    ...stands('column', [13, 8.4], [17, 8.4], [23, 8.4], [27, 8.4], [15, 11.6], [25, 11.6]),
    ...stands('brokenColumn', [15, 8.4], [25, 8.4], [13, 11.6], [17, 11.6], [23, 11.6], [27, 11.6]),
    ...stands('brokenWall', [13, 5.4], [15, 5.4], [26, 5.4], [26, 14]),
    ...turned('brokenWall', [7.6, 8], [7.6, 12], [23, 6.6]),
    goalOf(pack(skeleton, [13.4, 13.4]), tasks.growTeam),
    mistLamp(mists.graveyard, [9.2, 1.8], after(tasks.openGuildGate, woodForMist(13))),
    ...packs(skeleton, skeleton, monsters.golem, monsters.golem, monsters.golem),
    cluster(materials.redOre, 3),
    cluster(materials.redOre, 3),
    ...serverPoints,
  ],
};

/**
 * A dead end above the ruins, whose road stops at [10, 13] before the ring. Paving, medallion,
 * stones and the stone king share the centre [10, 9.6], so change all four together. Ten stones at
 * radius 4.3 stand about 2.7 tiles apart, which leaves gaps to walk through. Beating the king also
 * comes before the tower in the village.
 */
const stoneRing: Zone = {
  area: 12,
  place: 24,
  theme: 'highland',
  cell: cell(4, 0),
  land: [blob(10, 10, 6.4)],
  roads: [road([10, 20], [10, 13])],
  paint: [['oldPaving', blob(10, 9.6, 2.7)]],
  scatter: 0.6,
  things: [
    ...stands('redMedallion', [10, 9.6]),
    ...stands('menhir', ...inRing([10, 9.6], 4.3, 10, 0)),
    goalOf(single(monsters.stoneKing, [10, 9.6]), tasks.beatStoneKing),
    ...serverPoints,
  ],
};

/** The zones from the quay to the ring of stones. */
export const lowlands = [village, fields, oakWood, pass, robbers, caves, ferry, swamp, ruins, stoneRing];
