import { buildings, circles, fallenHeroes, materials, mists, monsters, tasks, teleports } from '#content/world';
import { pb } from '#protocol/pb';
import { goalOf } from '../tasks/island';
import type { Adventurer } from './Adventurer';

/** How a player goes about each task of the story. */

type Known = { id: number };
/** A short piece of the work. It is done again until the task is finished. */
export type Chore = (player: Adventurer) => Promise<unknown>;

const { PROP_ID_MEAT: MEAT, PROP_ID_WOOD: WOOD } = pb.PROP_ID;
const {
  FUNCTION_UNIT_TYPE_BUILDING: BUILDING,
  FUNCTION_UNIT_TYPE_DEATH_HERO: FALLEN,
  FUNCTION_UNIT_TYPE_MISTY: MIST,
  FUNCTION_UNIT_TYPE_TELEPORTATION: TELEPORT,
  FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE: CIRCLE,
} = pb.FUNCTION_UNIT_TYPE;

const fight =
  (at: Known): Chore =>
  player =>
    player.hunt(goalOf(at), unit => unit.isMonster());
const strike =
  (at: Known, { id }: Known): Chore =>
  player =>
    player.hunt(goalOf(at), unit => unit.UnitID === id);
const use =
  (at: Known, type: pb.FUNCTION_UNIT_TYPE, unit: Known): Chore =>
  player =>
    player.use(goalOf(at), type, unit);
const inTown =
  (...buttons: string[]): Chore =>
  async player =>
    (await player.goHome()) && player.tapThrough(...buttons);
const having =
  (propID: number, count: number, fetch: Chore, then: Chore): Chore =>
  player =>
    (player.has(propID) < count ? fetch : then)(player);

/** From home he doesn't walk all the way. */
const beyond =
  (region: string, teleport: string) =>
  (chore: Chore): Chore =>
  player =>
    player.isAtHome ? player.teleport(region, teleport) : chore(player);
const [inFields, overPass, overRiver] = [beyond('主城一带', '风车山坡'), beyond('主城一带', '铁矿山口'), beyond('河谷与龙脊', '河谷渡口')];

const rescueFirst = use(tasks.firstRescue, FALLEN, fallenHeroes.first);

/** There is no panel on the island: the lessons say what to do. */
export const onIsland: Chore = player => {
  if (player.isClosed(FALLEN, fallenHeroes.first))
    return (player.hasMetTheFallen ? having(MEAT, 3, fight(tasks.islandSlimes), rescueFirst) : rescueFirst)(player);
  if (player.isClosed(FALLEN, fallenHeroes.second)) return use(tasks.secondRescue, FALLEN, fallenHeroes.second)(player);
  if (player.isClosed(MIST, mists.island))
    return having(WOOD, 5, strike(tasks.islandWood, materials.oak), use(tasks.islandMist, MIST, mists.island))(player);
  return use(tasks.leaveIsland, CIRCLE, circles.offIsland)(player);
};

export const chores: Readonly<Record<number, Chore | undefined>> = {
  [tasks.openPub.id]: inTown('zhaomubtn'),
  [tasks.clearFields.id]: fight(tasks.clearFields),
  [tasks.chopWood.id]: strike(tasks.chopWood, materials.oak),
  [tasks.levelHeroes.id]: player => (player.nextToRise ? player.raise(1) : fight(tasks.levelHeroes)(player)),
  [tasks.passMist.id]: use(tasks.passMist, MIST, mists.pass),
  [tasks.passTeleport.id]: use(tasks.passTeleport, TELEPORT, teleports.pass),
  [tasks.digOre.id]: overPass(strike(tasks.digOre, materials.ironOre)),
  [tasks.openTraining.id]: inTown('tianfubtn'),
  [tasks.basicTraining.id]: player => player.train(false),
  [tasks.advancedTraining.id]: player => player.train(true),
  [tasks.recruit.id]: async player => (await inTown('zhaomubtn', 'recruitBtn')(player)) && player.watch(8),
  [tasks.openLoggingCamp.id]: inFields(use(buildings.loggingCamp, BUILDING, buildings.loggingCamp)),
  [tasks.beatChief.id]: overPass(strike(tasks.beatChief, monsters.chief)),
  [tasks.rescueMiner.id]: overPass(use(tasks.rescueMiner, FALLEN, fallenHeroes.third)),
  [tasks.cavesMist.id]: overPass(use(tasks.cavesMist, MIST, mists.caves)),
  [tasks.ferryTeleport.id]: overPass(use(tasks.ferryTeleport, TELEPORT, teleports.ferry)),
  [tasks.wakeGoddess.id]: inTown('xuantianbaojianbtn', 'goddessLevelBtn', 'levelUpBtn'),
  [tasks.beatSlimeKing.id]: overRiver(strike(tasks.beatSlimeKing, monsters.slimeKing)),
  [tasks.ruinsMist.id]: overRiver(use(tasks.ruinsMist, MIST, mists.ruins)),
  [tasks.growTeam.id]: overRiver(fight(tasks.growTeam)),
  [tasks.beatStoneKing.id]: overRiver(strike(tasks.beatStoneKing, monsters.stoneKing)),
};

/** Where a team that was beaten at a task grows stronger. */
export const practiceFor = (taskID: number): Chore =>
  taskID >= tasks.growTeam.id
    ? overRiver(fight(tasks.growTeam))
    : fight(taskID > tasks.chopWood.id ? tasks.levelHeroes : tasks.clearFields);
