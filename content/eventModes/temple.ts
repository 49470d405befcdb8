import { anyPiece, modeBuffs, powerAgainst } from '#content/dungeons/dungeons';
import { killLoot } from '#content/formulas';
import { goods } from '#content/items/items';
import { item } from '#content/items/loots';
import { heroes, monsters, type WorldMonster } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { enemyBuffsOf, favouredOf } from './buffs';

/** The temple of the sample world, for its map, its check and the peer. */

const { PROP_ID: P } = pb;
const { skeleton, bat, slime, golem, redWolf, goblin, wolf, chief, slimeKing, captain, wolfLord, stoneKing } = monsters;

/** The areas as they lie on the map. The client, too, treats areas side by side as neighbours. */
export const templeGrid = [
  [1, 2, 3, 4],
  [15, 13, 12, 5],
  [9, 10, 11, 6],
  [8, 16, 14, 7],
];

export interface TempleRoom {
  readonly area: number;
  readonly guards: readonly (readonly [monster: WorldMonster, count: number])[];
}
const room = (area: number, ...guards: TempleRoom['guards']): TempleRoom => ({ area, guards });

/** The rooms in the order of the path, which winds inwards. All but the first lie under a mist with the number of their area. */
export const templeRooms: readonly TempleRoom[] = [
  room(1, [slime, 3]),
  room(2, [skeleton, 2], [slime, 2]),
  room(3, [goblin, 3], [bat, 2]),
  room(4, [chief, 1], [goblin, 2]),
  room(5, [bat, 2], [skeleton, 3]),
  room(6, [golem, 2], [slime, 3]),
  room(7, [captain, 1], [skeleton, 2]),
  room(14, [redWolf, 2], [goblin, 3]),
  room(16, [slimeKing, 1], [slime, 2]),
  room(8, [bat, 3], [golem, 2]),
  room(9, [wolf, 3], [redWolf, 2]),
  room(15, [wolfLord, 1], [wolf, 2]),
  room(13, [skeleton, 3], [bat, 2]),
  room(12, [golem, 2], [redWolf, 3]),
  room(11, [golem, 3], [skeleton, 2]),
  room(10, [stoneKing, 1], [golem, 2]),
];
export const templeBosses: readonly WorldMonster[] = [captain, wolfLord, stoneKing];

/** The number of the point "monster" at which a room's nth group stands. */
export const guardPoint = (area: number, nth: number): number => 10 * area + nth;

export const templePosts = templeRooms.flatMap(({ area, guards }) =>
  guards.map(([{ id }, Count], nth) => ({ AreaID: area, AreaPointID: guardPoint(area, nth), UnitID: id, Count })),
);

const countUpTo = (last: number, monster: WorldMonster): number =>
  templeRooms
    .slice(0, last + 1)
    .flatMap(({ guards }) => guards)
    .reduce((sum, [kind, count]) => (kind === monster ? sum + count : sum), 0);

/**
 * The kills that lift each mist. The client counts kills by kind from the fight's start, so a mist asks for all monsters of these kinds in
 * all rooms up to the one before it.
 */
export const templeMists = templeRooms.slice(1).map(({ area }, before) => {
  const kinds = templeRooms[before].guards.map(([monster]) => monster);
  return { UnitID: area, MonsterIDs: kinds.map(({ id }) => id), MonsterCounts: kinds.map(kind => countUpTo(before, kind)) };
});

export const topTempleLevel = 30;
export const templeMonsterLevel = (level: number): number => 30 + 4 * level;

export function templeLoots(level: number, isFirst: boolean): Plain<pb.Loot>[] {
  const kill = killLoot(templeMonsterLevel(level));
  const always = [
    anyPiece(level < 8 ? 4 : 5),
    item(P.PROP_ID_COIN, 40 * kill.coin),
    item(P.PROP_ID_EXP, 20 * kill.exp),
    item(P.PROP_ID_MEAT, 30 * kill.meat),
  ];
  return isFirst ? [item(P.PROP_ID_GEM, 100 + 20 * level), item(goods.pubTicket.id, 3), ...always] : always;
}

const favourites = [heroes.rogue, heroes.knight, heroes.priest, heroes.stormSage, heroes.archer, heroes.moonGoddess, heroes.mage];

export function templeLevel(LevelIndex: number, isFirst: boolean): Plain<pb.HavocTempleLevelInfo> {
  const all = templePosts.reduce((sum, { Count }) => sum + Count, 0);
  return {
    LevelIndex,
    PowerValue: powerAgainst(templeMonsterLevel(LevelIndex)),
    TeamLevel: 18 + 2 * LevelIndex,
    BossTotalCount: templeBosses.length,
    MonsterTotalCount: all - templeBosses.length,
    EnemyUpBuffs: enemyBuffsOf(LevelIndex - 1),
    HavocUpHeroInfos: favouredOf(favourites, LevelIndex).map(({ id }) => ({
      UnitID: id,
      Buffs: [modeBuffs.favouredAttack, modeBuffs.favouredCrit],
    })),
    Loots: templeLoots(LevelIndex, isFirst),
    Cost: [item(P.PROP_ID_HAVOC_TEMPLE_ATTACK_COUPON, 1)],
  };
}
