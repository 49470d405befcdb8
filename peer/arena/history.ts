/** A settled player's history in the arenas. */

import { heroes } from '#content/world';
import type { pb } from '#protocol/pb';
import { luckOf } from '../equipment/Armoury';
import { heroReports } from '../modes/reports';
import type { Player } from '../Player';
import { attackers, defenders, type Fighter, type FightingHero } from './fighters';
import type { Report } from './fights';

const HOUR = 3600;
const healers: readonly number[] = Object.values(heroes).flatMap(hero => (hero.role === 'support' ? hero.id : []));

/** Returns true on the first visit of a settled player, whose history the caller then creates. */
export function joinArena(player: Player, map: pb.MAP_TYPE): boolean {
  const visits = player.counter(`joined arena ${map}`);
  if (visits.value) return false;
  visits.value = 1;
  return player.isSettled;
}

/** Creates the report of a past fight, from the attacker's point of view. */
export function inventReport(
  player: Player,
  map: pb.MAP_TYPE,
  opponent: Fighter,
  fight: { isAttacking: boolean; isWin: boolean; hoursAgo: number },
): Report {
  const luck = luckOf(player, 'arena', map, fight.hoursAgo);
  const figuresOf = ({ BriefHeroInfo: { UnitID, Power } }: FightingHero) => {
    const some = (share: number): number => Math.round(Power * share * (0.4 + luck()));
    const isHealer = healers.includes(UnitID);
    return { UnitID, TotalDamage: some(isHealer ? 0.3 : 1), TotalHealing: some(isHealer ? 0.7 : 0), TotalDamageTaken: some(0.9) };
  };
  const sides = [attackers(player, map), defenders(opponent, map)].map(side => heroReports(side, side.map(figuresOf)));
  const [SelfHeroInfos, TargetHeroInfos] = fight.isAttacking ? sides : sides.toReversed();
  const ReportTime = player.now - Math.round((fight.hoursAgo + luck() / 2) * HOUR);
  return { IsWin: fight.isWin === fight.isAttacking, ReportTime, BattleTime: 14 + Math.floor(20 * luck()), SelfHeroInfos, TargetHeroInfos };
}
