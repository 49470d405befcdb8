/** Real and simulated players as attackers and defenders. */
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import { briefOf } from '../handlers/player';
import { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { inventedHero, richHero, teamPower } from '../rules/heroInfos';
import { type SimulatedPlayer, withPower } from '../rules/simulatedPlayers';
import { lineUpIn, storeLineUps } from '../rules/Team';

const { LINE_UP_HERO_TYPE_ATTACK: ATTACK, LINE_UP_HERO_TYPE_DEFEND: DEFEND } = pb.LINE_UP_HERO_TYPE;

export type Fighter = Player | SimulatedPlayer;
export type FightingHero = ReturnType<typeof inventedHero>;

export const roleIDOf = (fighter: Fighter): string => (fighter instanceof Player ? fighter.roleID : fighter.brief.RoleID);
export const briefInfoOf = (fighter: Fighter): Plain<pb.BriefUserInfo> => (fighter instanceof Player ? briefOf(fighter) : fighter.brief);
export const totalPower = (heroes: readonly FightingHero[]): number => heroes.reduce((sum, hero) => sum + hero.BriefHeroInfo.Power, 0);

export const fightersOn = (servers: readonly GameServer[]): Fighter[] =>
  servers.flatMap(server => [...server.simulatedPlayers, ...server.players]);
export const fighterOf = (servers: readonly GameServer[], roleID: string): Fighter =>
  fightersOn(servers).find(fighter => roleIDOf(fighter) === roleID) ?? refuse(pb.ERR_CODE.ERR_CODE_DATA_NOT_FOUND);

// --- a player's line-ups

/** Stores the line-ups that a request contains. An empty one keeps the stored line-up. */
export function chooseLineUps(player: Player, map: pb.MAP_TYPE, { AttackHeroUnitIDs, DefenseHeroUnitIDs }: pb.SetPeakArenaHeroTeamReq) {
  const lineUps = [
    { LineUpType: ATTACK, LineupIndex: 0, UnitIDs: AttackHeroUnitIDs },
    { LineUpType: DEFEND, LineupIndex: 0, UnitIDs: DefenseHeroUnitIDs },
  ];
  const chosen = lineUps.filter(({ UnitIDs }) => UnitIDs.length);
  ensure(chosen.length, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  storeLineUps(player, map, chosen);
  const { Power, DefPower } = boardEntryOf(player, map);
  return { Power, DefPower };
}

// --- who fights

export const attackers = (player: Player, map: pb.MAP_TYPE): FightingHero[] =>
  lineUpIn(player, map, ATTACK).map(id => richHero(player, id));

/** The heroes that defend. A simulated player's heroes are scaled to a total of `power`, by default the player's own. */
export function defenders(fighter: Fighter, map: pb.MAP_TYPE, power?: number): FightingHero[] {
  if (fighter instanceof Player) return lineUpIn(fighter, map, DEFEND).map(id => richHero(fighter, id));
  const wanted = power ?? fighter.power;
  const { team } = wanted < fighter.barePower ? withPower(fighter, wanted) : fighter;
  const withGear = (Value: number): FightingHero[] => {
    const attributes = [pb.ATTR_TYPE.ATTR_TYPE_ATK_PERCENT, pb.ATTR_TYPE.ATTR_TYPE_HP_PERCENT].map(AttrType => ({ AttrType, Value }));
    return team.map(({ hero, level, stars }) => inventedHero(hero.id, { level, star: stars }, [{ attributes }]));
  };
  // Power is linear in the bonus, so two samples give the bonus that results in the wanted power.
  const bare = totalPower(withGear(0));
  const doubled = totalPower(withGear(10_000));
  return withGear(Math.round((10_000 * (wanted - bare)) / (doubled - bare)));
}

/** A fighter's entry on boards and ladders: player, line-up and power. */
export function boardEntryOf(fighter: Fighter, map: pb.MAP_TYPE) {
  const BriefUserInfo = briefInfoOf(fighter);
  if (!(fighter instanceof Player)) {
    const Power = fighter.power;
    const DefendUnitIDs = fighter.team.map(({ hero }) => hero.id);
    return { BriefUserInfo, Power, DefPower: Power, DefendUnitIDs, HeroUnitID: DefendUnitIDs[0] };
  }
  const DefendUnitIDs = lineUpIn(fighter, map, DEFEND);
  const Power = teamPower(fighter, lineUpIn(fighter, map, ATTACK));
  const DefPower = teamPower(fighter, DefendUnitIDs);
  return { BriefUserInfo, Power, DefPower, DefendUnitIDs, HeroUnitID: DefendUnitIDs[0] };
}

/** The heroes' highest value of a rate, as a fraction: 1 is 100 %. */
export const highestRate = (heroes: readonly FightingHero[], type: pb.ATTR_TYPE): number =>
  Math.max(0, ...heroes.map(hero => hero.AttrInfos?.find(({ AttrType }) => AttrType === type)?.Value ?? 0)) / 10_000;
