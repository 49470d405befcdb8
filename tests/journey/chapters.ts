import { buildings, circles, fallenHeroes, maps, materials, mists, monsters, taskIDs, tasks, teleports } from '#content/world';
import { pb } from '#protocol/pb';
import { goalOf } from '../tasks/island';
import type { Contender } from './Contender';

// What a player does for each task of the story.

type Known = { id: number };
/** A task's position in the story. The ids aren't in this order. */
export const stepOf = (taskID: number): number => taskIDs.indexOf(taskID);

/** A short action for a task. The player repeats it until the task is finished. */
export type Chore = (player: Contender) => Promise<unknown>;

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
  (type: pb.FUNCTION_UNIT_TYPE, unit: Known): Chore =>
  player =>
    player.use(type, unit);
const inTown =
  (...buttons: string[]): Chore =>
  player =>
    player.inTown(...buttons);
const having =
  (propID: number, count: number, fetch: Chore, then: Chore): Chore =>
  player =>
    (player.count(propID) < count ? fetch : then)(player);

/** Makes the player travel by teleport first if he is at home. */
const beyond =
  (region: string, teleport: string) =>
  (chore: Chore): Chore =>
  player =>
    player.isAtHome ? player.teleport(region, teleport) : chore(player);
const inFields = beyond('主城一带', '风车山坡');
const overPass = beyond('主城一带', '铁矿山口');
const overRiver = beyond('河谷与龙脊', '河谷渡口');

const inBadlands = beyond('河谷与龙脊', '骷髅墓园');

/** Makes the player open a mist or a teleport first if it is still closed. */
const past =
  (type: pb.FUNCTION_UNIT_TYPE, unit: Known, chore: Chore): Chore =>
  player =>
    player.isClosed(type, unit) ? overRiver(use(type, unit))(player) : chore(player);
const inGraveyard = (chore: Chore): Chore => past(MIST, mists.graveyard, past(TELEPORT, teleports.graveyard, inBadlands(chore)));
const circleNorth = inBadlands(use(CIRCLE, circles.toNorthland));
const inNorthland =
  (chore: Chore): Chore =>
  player =>
    (player.isIn(maps.northland) ? chore : circleNorth)(player);

/** The circle that stands in the ice mine. */
const iceMine = { id: 1 };

/** Raises heroes while there is meat, and otherwise earns more. */
const raising =
  (earn: Chore): Chore =>
  player =>
    player.nextToRise ? player.raise(5) : earn(player);

const rescueFirst = use(FALLEN, fallenHeroes.first);

/** The next thing to do on the island. The task panel isn't there yet, so the order is the lessons'. */
export const onIsland: Chore = player => {
  if (player.isClosed(FALLEN, fallenHeroes.first))
    return (player.hasMetTheFallen ? having(MEAT, 3, fight(tasks.islandSlimes), rescueFirst) : rescueFirst)(player);
  if (player.isClosed(FALLEN, fallenHeroes.second)) return use(FALLEN, fallenHeroes.second)(player);
  if (player.isClosed(MIST, mists.island)) return having(WOOD, 5, strike(tasks.islandWood, materials.oak), use(MIST, mists.island))(player);
  return use(CIRCLE, circles.offIsland)(player);
};

export const chores: Readonly<Record<number, Chore | undefined>> = {
  [tasks.openPub.id]: inTown('zhaomubtn'),
  [tasks.clearFields.id]: fight(tasks.clearFields),
  [tasks.chopWood.id]: strike(tasks.chopWood, materials.oak),
  [tasks.levelHeroes.id]: raising(fight(tasks.levelHeroes)),
  [tasks.passMist.id]: use(MIST, mists.pass),
  [tasks.passTeleport.id]: use(TELEPORT, teleports.pass),
  [tasks.digOre.id]: overPass(strike(tasks.digOre, materials.ironOre)),
  [tasks.openTraining.id]: inTown('tianfubtn'),
  [tasks.basicTraining.id]: player => player.train(false),
  [tasks.advancedTraining.id]: player => player.train(true),
  [tasks.recruit.id]: async player => (await inTown('zhaomubtn', 'recruitBtn')(player)) && player.watch(8),
  [tasks.raiseHeroes.id]: raising(inFields(fight(tasks.levelHeroes))),
  [tasks.openLoggingCamp.id]: inFields(use(BUILDING, buildings.loggingCamp)),
  [tasks.beatChief.id]: overPass(strike(tasks.beatChief, monsters.chief)),
  [tasks.rescueMiner.id]: overPass(use(FALLEN, fallenHeroes.third)),
  [tasks.cavesMist.id]: overPass(use(MIST, mists.caves)),
  [tasks.ferryTeleport.id]: overPass(use(TELEPORT, teleports.ferry)),
  [tasks.wakeGoddess.id]: inTown('xuantianbaojianbtn', 'goddessLevelBtn', 'levelUpBtn'),
  [tasks.beatSlimeKing.id]: overRiver(strike(tasks.beatSlimeKing, monsters.slimeKing)),
  [tasks.ruinsMist.id]: overRiver(use(MIST, mists.ruins)),
  [tasks.growTeam.id]: raising(overRiver(fight(tasks.growTeam))),
  [tasks.beatStoneKing.id]: overRiver(strike(tasks.beatStoneKing, monsters.stoneKing)),
  [tasks.climbTower.id]: player => player.climbTower(),
  [tasks.drawDaemon.id]: player => player.summonDaemon(),
  [tasks.enterDungeon.id]: player => player.enterDungeon(),
  [tasks.joinArena.id]: player => player.attackRival(),
  [tasks.refineGear.id]: inTown('xuantianbaojianbtn', '精炼', 'refineBtn'),
  [tasks.openGuildGate.id]: inTown('gonghuibtn'),
  [tasks.beatCaptain.id]: player =>
    player.hasGuild ? inGraveyard(strike(tasks.beatCaptain, monsters.captain))(player) : player.joinGuild('猫尾酒馆'),
  [tasks.reachNorthland.id]: circleNorth,
  [tasks.beatWolfLord.id]: inNorthland(strike(tasks.beatWolfLord, monsters.wolfLord)),
};

/** Returns easier fights, in which a team that was beaten at this task grows stronger. */
export function practiceFor(taskID: number): Chore {
  if (taskID === tasks.beatWolfLord.id) return inNorthland(player => player.huntAround(CIRCLE, iceMine));
  const step = stepOf(taskID);
  if (step >= stepOf(tasks.growTeam.id)) return overRiver(fight(tasks.growTeam));
  return fight(step > stepOf(tasks.chopWood.id) ? tasks.levelHeroes : tasks.clearFields);
}
