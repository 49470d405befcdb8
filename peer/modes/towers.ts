/*
 * Turns the tower tables into the messages a client sees and moves a player up floor by floor.
 * Progress lives in the Climbs part: the passed floors decide which floor is current, and what can
 * be fought or opened follows from that. A battle floor is started, remembered as the running
 * fight, then ended by a report that must name the same tower and floor. A treasure floor skips
 * the fight. Both routes finish in passUpTo, the one place here that raises progress during play
 * and gives floor rewards.
 */
import {
  bonusesIn,
  conditionsOf,
  couponOf,
  guardsOf,
  hallOf,
  isTreasureFloor,
  levelOfFloor,
  lootsOf,
  powerOfFloor,
  strengthOfGuard,
  topFloor,
  treasureEvery,
} from '#content/dungeons/towers';
import { item } from '#content/items/loots';
import type { WorldMonster } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { inventedHero, richHero, teamPower } from '../rules/heroInfos';
import { chooseAttackLineUp, lineUpIn } from '../rules/Team';
import { modeMonster, placement, withMinions } from './monsters';
import { recover } from './recovery';

const { AVAILABLE_TYPE, TRIAL_TOWER_FLOOR_TYPE: FloorType, MAP_TYPE, ERR_CODE } = pb;
const BATTLE_SECONDS = 90;
/**
 * Fills a display slot that stays empty, so that the other units keep their positions in the row.
 */
const NOBODY = -1;
/** Ranges that let monsters see the team from anywhere on their floor. */
const wideRanges = { SearchRange: 1500, EnmityRange: 3000, ActiveRange: 3000 };

/** A player's progress in the towers, by number: 0 is the trial tower, 1 to 7 are the element towers. */
export class Climbs {
  /** The highest floor whose rewards were given, by tower. */
  readonly passed = new Map<number, number>();
  /** The running fight, which hasn't been reported yet. */
  fight: { tower: number; floor: number } | null = null;

  /**
   * A settled player starts on floor 67 of the trial tower and floor 55 of each element tower.
   * Others have no entry in the map, which passedFloors reads as 0.
   */
  constructor({ isSettled }: Player) {
    // Chosen so that the next floors are slightly weaker than the settled player's best team.
    if (isSettled) for (let tower = 0; tower <= 7; tower++) this.passed.set(tower, tower ? 54 : 66);
  }
}

export const passedFloors = (player: Player, tower: number): number => player.part(Climbs).passed.get(tower) ?? 0;
/**
 * Stays on the top floor once everything is passed, so passed + 1 normally but passed itself at
 * the very end. towerInfo relies on that difference to tell a finished tower.
 */
export const floorOf = (player: Player, tower: number): number => Math.min(topFloor, passedFloors(player, tower) + 1);

/**
 * All element towers share one map type, so a team chosen for one of them is used in the other six
 * too.
 */
const mapTypeOf = (tower: number) => (tower ? MAP_TYPE.MAP_TYPE_ELEMENT_TOWER : MAP_TYPE.MAP_TYPE_TOWER);
const coupons = (player: Player, tower: number) => recover(player, { propID: couponOf(tower), most: 10, seconds: tower ? 7200 : 1800 });

export const teamIn = (player: Player, tower: number): number[] => lineUpIn(player, mapTypeOf(tower));
export const powerIn = (player: Player, tower: number): number => teamPower(player, teamIn(player, tower));

export function chooseTeam(player: Player, tower: number, ids: readonly number[]): void {
  chooseAttackLineUp(player, mapTypeOf(tower), ids);
}

/**
 * The config of one floor, whoever the player is. A treasure floor returns early and has no map,
 * time or power. On battle floors the leader stands in the middle between two packs: a monster
 * leader has a rank and fills the middle monster slot, while a hero leader goes to the hero row
 * and leaves that slot to NOBODY.
 */
export function floorConfig(tower: number, Floor: number): Plain<pb.TowerFloorConfig> {
  const { pack, leader } = guardsOf(tower, Floor);
  const common = {
    Floor,
    ElementTowerType: tower as pb.ELEMENT_TOWER_TYPE,
    Loots: lootsOf(tower, Floor),
    Costs: [item(couponOf(tower), 1)],
    ...bonusesIn(tower, Floor),
  };
  if (isTreasureFloor(Floor)) return { ...common, FloorType: FloorType.TRIAL_TOWER_FLOOR_TYPE_TREASURE };
  return {
    ...common,
    FloorType: FloorType.TRIAL_TOWER_FLOOR_TYPE_BATTLE,
    MapID: hallOf(tower, Floor),
    MapStartPointID: 1,
    RecommendPower: powerOfFloor(tower, Floor),
    BattleTime: BATTLE_SECONDS,
    ShowHeroUnitIDs: 'rank' in leader ? [] : [NOBODY, leader.id, NOBODY],
    ShowMonsterUnitIDs: [pack.id, 'rank' in leader ? leader.id : NOBODY, pack.id],
  };
}

/** Fields that all towers' replies contain. */
export function towerInfo(player: Player, tower: number) {
  const Floor = floorOf(player, tower);
  // Rounds up to a multiple of treasureEvery. If that were 5, floor 7 would give 10 as the next
  // box and 5 as the last, and floor 10 would still give 10, since its own box counts as the next
  // one.
  const NextBoxFloor = Math.ceil(Floor / treasureEvery) * treasureEvery;
  // The current floor is above the passed ones except when the top floor is passed; only then is
  // the box complete.
  const boxState = passedFloors(player, tower) < Floor ? AVAILABLE_TYPE.AVAILABLE_TYPE_ABLE : AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE;
  return {
    Floor,
    IsMaxFloor: Floor === topFloor,
    FloorRewardState: isTreasureFloor(Floor) ? boxState : AVAILABLE_TYPE.AVAILABLE_TYPE_INIT,
    LastBoxFloor: NextBoxFloor - treasureEvery,
    NextBoxFloor,
    NextBoxFloorLoots: lootsOf(tower, NextBoxFloor),
    CouponInfo: coupons(player, tower),
    AttackHeroUnitIDs: teamIn(player, tower),
    Power: powerIn(player, tower),
  };
}

/**
 * The pack is placed twice but described once, as attributes belong to the kind of monster and not
 * to each copy. A monster leader joins the same two lists, whereas a hero leader needs a hero area
 * and a full hero info under the same ID.
 */
function enemiesOf(tower: number, floor: number): Plain<pb.TowerEnemyInfo> {
  const { pack, leader } = guardsOf(tower, floor);
  const level = levelOfFloor(tower, floor);
  const guard = (monster: WorldMonster) => {
    const { attack: Atk, hp: Hp } = strengthOfGuard(tower, floor, monster);
    return modeMonster(monster, level, { ...wideRanges, Atk, Hp });
  };
  const packs = { MonsterArea: [placement(pack, 1, 2), placement(pack, 3, 2)], MonsterAttr: [guard(pack)] };
  if ('rank' in leader)
    return {
      MonsterArea: [...packs.MonsterArea, placement(leader, 2)],
      MonsterAttr: withMinions([...packs.MonsterAttr, guard(leader)], level),
    };
  // Stars grow with the level and both are capped: level 50 gives 12 stars, level 60 reaches 15,
  // and level 120 becomes level 100 with 15 stars.
  const HeroInfo = inventedHero(leader.id, { level: Math.min(100, level), star: Math.min(15, Math.floor(level / 4)) });
  return { ...packs, HeroArea: [placement(leader, 2)], TargetHeroInfos: [{ UintID: leader.id, HeroInfo }] };
}

/** Starts the fight on the player's current floor. */
export function startTowerFight(player: Player, tower: number, floor: number): { paid: Plain<pb.Reward>; fight: Plain<pb.TowerFightInfo> } {
  ensure(floor === floorOf(player, tower) && !isTreasureFloor(floor), ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  const { Costs, MapID, MapStartPointID, BattleTime } = floorConfig(tower, floor);
  // The result is dropped: the call is here for its effect on the coupons, and has to come before
  // the payment below.
  coupons(player, tower);
  player.part(Climbs).fight = { tower, floor };
  const SelfHeroInfos = teamIn(player, tower).map(id => richHero(player, id));
  const fight = {
    Floor: floor,
    MapID,
    MapStartPointID,
    BattleTime,
    SelfHeroInfos,
    EnemyInfo: enemiesOf(tower, floor),
    BattleConditions: conditionsOf(floor),
  };
  return { paid: player.pay(Costs), fight };
}

/** Gives the rewards of all floors up to this one, and marks them as passed. */
export function passUpTo(player: Player, tower: number, floor: number): Plain<pb.Reward> {
  // With 54 passed and floor 56 asked for, this starts at 55 and gives the loots of 55 and 56. A
  // floor that is already passed makes the start greater than the floor, and is refused before
  // anything changes.
  const from = passedFloors(player, tower) + 1;
  ensure(from <= floor, ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
  player.part(Climbs).passed.set(tower, floor);
  return player.give(Array.from({ length: floor - from + 1 }, (_, i) => lootsOf(tower, from + i)).flat());
}

/** Ends the running fight. After a victory, gives the floor's rewards. */
export function endTowerFight(player: Player, tower: number, floor: number, isWin: boolean): Plain<pb.Reward>[] {
  const climbs = player.part(Climbs);
  // Without a running fight the left side is undefined and matches no tower, so the report is
  // refused. Clearing the fight next means that one start can be reported once. After a defeat the
  // floor stays current and the list is empty.
  ensure(climbs.fight?.tower === tower && climbs.fight.floor === floor, ERR_CODE.ERR_NOT_CONDITION);
  climbs.fight = null;
  return isWin ? [passUpTo(player, tower, floor)] : [];
}

/** Gives the rewards of a treasure floor, which has no fight. */
export function openTowerBox(player: Player, tower: number, floor: number): Plain<pb.Reward> {
  // A passed top floor still gets through this check, and is then refused by passUpTo as already
  // claimed.
  ensure(floor === floorOf(player, tower) && isTreasureFloor(floor), ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  return passUpTo(player, tower, floor);
}
