import { item } from '#content/items/loots';
import { pb } from '#protocol/pb';
import { lootOf } from '../battle/loot';
import { oreForTraining, taskLoot } from '../formulas';
import { clipOf, goods } from '../items/items';
import { looks } from '../map/looks';
import type { Row } from '../table';
import { buildings, circles, fallenHeroes, heroes, maps, mists, monsters, taskIDs, tasks, teleports } from '../world';
import { asks, at, type Deed, type Goal, inVillage, type Loots } from './goals';

const { PROP_ID, PROP_TYPE, PROP_QUALITY } = pb;

type Known = { id: number };
type Columns = Row<'MainTask'>;
interface StoryTask extends Goal {
  readonly row: Columns;
}

/** A task of the story. `gifts` are added to the usual loot; the first of them is shown. */
const storyTask = ({ id }: Known, text: string, columns: Columns, gifts: Loots = []): StoryTask => ({
  id,
  text,
  row: { TaskID: id, ...columns, Loot: [...gifts, ...lootOf(taskLoot(taskIDs.indexOf(id) + 1))] },
});
/** A task in the open world. The map marks its goal. */
const outdoorTask = (task: Known, text: string, place: number, columns: Columns, gifts?: Loots) =>
  storyTask(task, text, { ...at(place, task), ...columns }, gifts);
const townTask = (task: Known, text: string, building: Known, columns: Columns, gifts?: Loots) =>
  storyTask(task, text, { ...inVillage(building), ResourceID: building.id, ...columns }, gifts);

const withPicture = (ResourceID: number, deed: Deed, count: number, ...about: Known[]) => ({ ...asks(deed, count, ...about), ResourceID });
const build = (building: Known) => asks('UNLOCK_BUILDING', 1, building);
const hunt = (monster: Known) => asks('KILL_APPOINTED_MONSTER', 1, monster);
const clear = (mist: Known) => asks('CLEAN_MISTY', 1, mist);
const rescue = (fallen: Known) => withPicture(fallen.id, 'HELP_HERO', 1, fallen);
const light = (teleport: Known) => withPicture(looks.teleport.id, 'BUILD_TELEPORTATION', 1, teleport);
const chop = (count: number) => withPicture(PROP_ID.PROP_ID_WOOD, 'GATHER_WOOD_MATERIAL', count);
/** A task to raise heroes. `times` counts from the very first level-up, and the map marks a place to earn meat. */
const growthTask = (task: Known, times: number, gifts?: Loots, ground = at(4, tasks.levelHeroes)) =>
  storyTask(task, '点右下角的“英雄”\n累计升级{0}次', { ...ground, ...asks('UPGRADE_HERO_TIMES', times) }, gifts);
const piece = (PropType: pb.PROP_TYPE) => ({ PropType, PropQuality: PROP_QUALITY.PROP_QUALITY_BLUE, Value: 1 });

const { pub, training, loggingCamp, goddess, tower, guardian, summonPortal, arena, guildGate } = buildings;

/**
 * The main quest, in its order. Each task pays for what the next one needs. If a goal isn't in town, the text contains its name as in the
 * list of teleports, and the way from there, since the camera flies over walls to show it. The card has room for nine letters for the
 * place, and one line for the deed.
 */
export const story: readonly StoryTask[] = [
  outdoorTask(tasks.firstRescue, '救起倒下的民兵', 1, rescue(fallenHeroes.first)),
  outdoorTask(tasks.islandSlimes, '击败{0}只史莱姆', 1, asks('KILL_MONSTER', 3)),
  outdoorTask(tasks.islandWood, '收集{0}份木材', 1, chop(5)),
  outdoorTask(tasks.secondRescue, '救起倒下的游侠', 1, rescue(fallenHeroes.second)),
  outdoorTask(tasks.islandMist, '驱散岛上的迷雾', 1, clear(mists.island)),
  outdoorTask(tasks.leaveIsland, '逃离晨星岛', 1, withPicture(looks.circle.id, 'LEAVE_NEWBIE_MAP', 1)),
  outdoorTask(tasks.villageMist, '驱散主城的迷雾', 2, clear(mists.village)),

  townTask(tasks.openPub, '重开城里的酒馆', pub, build(pub)),
  outdoorTask(tasks.clearFields, '去风车山坡\n击败{0}只怪物', 12, asks('KILL_MONSTER', 6)),
  outdoorTask(tasks.chopWood, '去风车山坡西边\n收集{0}份木材', 4, chop(40)),
  growthTask(tasks.levelHeroes, 5, [piece(PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON)]),
  outdoorTask(tasks.passMist, '去风车山坡西北\n驱散迷雾', 4, clear(mists.pass)),
  outdoorTask(tasks.passTeleport, '去铁矿山口\n修建传送阵', 17, light(teleports.pass)),
  outdoorTask(
    tasks.digOre,
    '去铁矿山口\n开采{0}块蓝晶矿',
    17,
    withPicture(PROP_ID.PROP_ID_MINE, 'GATHER_MINE_MATERIAL', 15),
    lootOf({ ore: 15 }),
  ),
  townTask(tasks.openTraining, '回城修复训练场', training, build(training)),
  townTask(tasks.basicTraining, '完成{0}项基础训练', training, asks('UPGRADE_TRAINING_NORMAL', 3), lootOf({ redOre: oreForTraining(1) })),
  townTask(tasks.advancedTraining, '完成一次进阶训练', training, asks('UPGRADE_TRAINING_ADVANCED')),
  townTask(tasks.recruit, '在酒馆招募新同伴', pub, asks('PUB_RECRUIT_HERO'), lootOf({ meat: 60 })),
  // Without another round of level-ups, a team loses to the chief. Twenty of them also reach the new healer. The gift before pays even for
  // players who raise their strongest heroes first.
  growthTask(tasks.raiseHeroes, 20),
  townTask(tasks.openLoggingCamp, '去风车山坡西边\n建起伐木场', loggingCamp, { ...build(loggingCamp), ...at(4, loggingCamp) }),
  outdoorTask(tasks.beatChief, '去铁矿山口东边营地\n击败劫匪头目', 13, hunt(monsters.chief)),
  outdoorTask(tasks.rescueMiner, '去铁矿山口东边营地\n救出被困的矿工', 13, rescue(fallenHeroes.third)),
  outdoorTask(tasks.cavesMist, '去铁矿山口东边\n驱散洞窟的迷雾', 13, clear(mists.caves), [
    piece(PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT_ARMOR),
  ]),
  outdoorTask(tasks.ferryTeleport, '穿过洞窟去河谷渡口\n修建传送阵', 11, light(teleports.ferry)),
  townTask(tasks.wakeGoddess, '修复并升级女神像', goddess, asks('GODDESS_UPGRADE_TIMES')),
  outdoorTask(tasks.beatSlimeKing, '去河谷渡口东南\n击败沼泽史莱姆王', 16, hunt(monsters.slimeKing), [item(goods.dungeonScroll.id)]),
  // These gifts prepare the team for the boss. Earning as much takes eight minutes of fighting the same skeletons.
  outdoorTask(tasks.ruinsMist, '去河谷渡口东边\n驱散遗迹的迷雾', 11, clear(mists.ruins), lootOf({ meat: 600, exp: 8000 })),
  // Takes some fifteen taps. Afterwards even a player who doesn't move beats the boss.
  growthTask(tasks.growTeam, 35, [], at(14, tasks.growTeam)),
  outdoorTask(tasks.beatStoneKing, '去渡口东边的巨石阵\n击败熔心石王', 24, hunt(monsters.stoneKing), [item(clipOf(heroes.rogue))]),
  townTask(tasks.climbTower, '挑战{0}次试炼之塔', tower, asks('CHALLENGE_TRIAL_TOWER', 2), [
    item(PROP_ID.PROP_ID_DAEMON_SUMMON_TICKET_BLUE),
  ]),
  townTask(tasks.drawDaemon, '召唤一只守护灵', guardian, asks('DAEMON_DRAW_TIMES')),
  townTask(tasks.enterDungeon, '去召唤门\n挑战一次副本', summonPortal, asks('CHALLENGE_DUNGEON')),
  townTask(tasks.joinArena, '参加一次竞技场', arena, asks('ARENA_JOIN_TIMES')),
  townTask(tasks.refineGear, '精炼一次装备', goddess, asks('EQUIP_REFINE_TIMES'), [item(PROP_ID.PROP_ID_BLESSING_STONE, 9)]),
  townTask(tasks.openGuildGate, '修建公会大门', guildGate, build(guildGate)),
  // The gifts of these two tasks prepare the team for the north, whose lord is much stronger than the stone king.
  outdoorTask(tasks.beatCaptain, '去渡口东边骷髅墓园\n击败队长', 19, hunt(monsters.captain), lootOf({ meat: 600, exp: 10_000 })),
  outdoorTask(
    tasks.reachNorthland,
    '去龙脊山西北\n开启北境的传送法阵',
    28,
    withPicture(looks.circle.id, 'UNLOCK_TELEPORTATION_CIRCLE', 1, circles.toNorthland),
    lootOf({ meat: 1000, exp: 15_000 }),
  ),
  storyTask(
    tasks.beatWolfLord,
    '经龙脊山西北去北境\n击败镜霜狼主',
    { ...at(6, tasks.beatWolfLord, maps.northland), ...hunt(monsters.wolfLord) },
    [item(clipOf(heroes.frostQueen))],
  ),
];
