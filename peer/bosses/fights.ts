/** Results of fights against both kinds of bosses. */
import type { Plain } from '#protocol/message';
import type { pb } from '#protocol/pb';
import { heroReports, statisticsOf } from '../modes/reports';
import type { Player } from '../Player';
import { richHero } from '../rules/heroInfos';
import type { SimulatedPlayer } from '../rules/simulatedPlayers';

export type HeroReports = Plain<pb.HeroReportInfo>[];

/** Reads the client's statistics: the damage to the boss, limited to its health, and each hero's share. */
export function readFight(player: Player, packed: Uint8Array, heroes: readonly number[], boss: { id: number; hp: number }) {
  const { SyncEnemyBattleInfos, SyncHeroBattleInfos } = statisticsOf(packed);
  const taken = SyncEnemyBattleInfos.find(({ UnitID }) => UnitID === boss.id)?.TotalDamageTaken ?? 0;
  const lines = heroReports(
    heroes.map(id => richHero(player, id)),
    SyncHeroBattleInfos,
  );
  return { damage: Math.max(0, Math.min(taken, boss.hp)), lines };
}

/** A simulated player's form on an occasion, such as a day or season: a factor between 0.8 and 1.2. */
export const formFactor = ({ brief }: SimulatedPlayer, occasion: number): number =>
  0.8 + ((Number(brief.UID) * 7 + occasion * 5) % 11) / 25;

/** Creates statistics for a team's heroes. Damage dealt depends on their attack, damage taken on their health. */
export function inventHeroReports({ team }: Pick<SimulatedPlayer, 'team'>, damage: number): HeroReports {
  const attack = team.reduce((sum, one) => sum + one.attack, 0);
  return team.map(one => ({
    HeroInfo: { UnitID: one.hero.id, Level: one.level, Star: one.stars, Power: one.power },
    TotalDamage: Math.round((damage * one.attack) / attack),
    TotalHealing: one.hero.role === 'support' ? one.attack * 18 : 0,
    TotalDamageTaken: Math.round(one.hp * (one.hero.role === 'tank' ? 1.4 : 0.7)),
  }));
}
