/** Fights in both arenas, from the start to the reports for both sides. */
import { modeMaps } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { heroReports, statisticsOf } from '../modes/reports';
import { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { briefInfoOf, type Fighter, type FightingHero, highestRate, roleIDOf } from './fighters';

const { ATTR_TYPE: A, ERR_CODE } = pb;
const FIGHT_SECONDS = 60;
/** Number of reports to keep for a player's attacks, and for the defences. */
const REPORTS_KEPT = 20;

/** A fight of a player's heroes (`own`) against those of the target `roleID`. */
export interface Fight {
  readonly season: number;
  readonly roleID: string;
  readonly own: readonly FightingHero[];
  readonly theirs: readonly FightingHero[];
  readonly seconds: number;
}

/** The player's running fight, by arena. The next start replaces a fight that was never completed. */
class OpenArenaFight {
  fight: Fight | null = null;
}

/** Opens a fight, and returns what the client needs for it. Some attributes of both sides change its time limit. */
export function startFight(
  player: Player,
  arena: pb.ARENA_TYPE,
  season: number,
  target: Fighter,
  own: FightingHero[],
  theirs: FightingHero[],
) {
  const rate =
    1 + highestRate(own, A.ATTR_TYPE_AREMA_ATTACKER_TIME_ADD_RATE) - highestRate(theirs, A.ATTR_TYPE_ARENA_DEFENDER_TIME_REDU_RATE);
  const seconds = Math.round(FIGHT_SECONDS * Math.max(0.5, rate));
  player.part(OpenArenaFight, arena).fight = { season, roleID: roleIDOf(target), own, theirs, seconds };
  return { MapID: modeMaps.arena.id, TotalBattleTime: seconds, SelfHeroInfos: own, TargetHeroInfos: theirs };
}

type Completion = Pick<pb.CompleteAttackArenaTargetReq, 'SeasonID' | 'TargetRoleID' | 'BattleTime' | 'IsWin' | 'SyncBattleInfoBuf'>;

/** Ends the running fight. A victory requires that all opponents have fallen. */
export function endFight(player: Player, arena: pb.ARENA_TYPE, end: Completion) {
  const open = player.part(OpenArenaFight, arena);
  const { fight } = open;
  ensure(fight?.roleID === end.TargetRoleID && fight.season === end.SeasonID, ERR_CODE.ERR_CODE_ARENA_COMPLETE_ATTACK_TARGET_NOT_FOUND);
  open.fight = null;
  const { SyncHeroBattleInfos, SyncEnemyBattleInfos, SyncEnemyStruckDowns } = statisticsOf(end.SyncBattleInfoBuf);
  const hasFallen = (hero: FightingHero): boolean => SyncEnemyStruckDowns.some(({ UnitID }) => UnitID === hero.BriefHeroInfo.UnitID);
  ensure(!end.IsWin || fight.theirs.every(hasFallen), ERR_CODE.ERR_CODE_BATTLE_CHECK_ERROR);
  const report: Report = {
    IsWin: end.IsWin,
    ReportTime: player.now,
    BattleTime: Math.min(Math.max(0, end.BattleTime), fight.seconds),
    SelfHeroInfos: heroReports(fight.own, SyncHeroBattleInfos),
    TargetHeroInfos: heroReports(fight.theirs, SyncEnemyBattleInfos),
  };
  return { fight, report };
}

// --- reports

export type Report = Required<Plain<pb.RichArenaReportInfo>>;
/** Changes in points or ranks by a fight, for one side. */
type Effect = Pick<
  Plain<pb.BriefArenaReportInfo>,
  'ResultRankPoint' | 'PreRankIndex' | 'AfterRankIndex' | 'TargetPreRankIndex' | 'TargetAfterRankIndex'
>;

/** A player's reports, by arena, the newest first. */
class ArenaReports {
  lastID = 0;
  kept: { season: number; isAttacking: boolean; brief: Plain<pb.BriefArenaReportInfo>; rich: Report }[] = [];
}

/** A finished fight, from which `fileReports` creates the reports. */
export interface Filing {
  readonly arena: pb.ARENA_TYPE;
  readonly season: number;
  /** The report from the attacker's point of view. */
  readonly report: Report;
  readonly attacker: readonly [Fighter, Effect];
  readonly defender: readonly [Fighter, Effect];
}

/** Stores the report of a fight for each side that is a real player. */
export function fileReports({ arena, season, report, attacker, defender }: Filing): void {
  const mirrored = { ...report, IsWin: !report.IsWin, SelfHeroInfos: report.TargetHeroInfos, TargetHeroInfos: report.SelfHeroInfos };
  for (const isAttacking of [true, false]) {
    const [[fighter, effect], [opponent], rich] = isAttacking ? [attacker, defender, report] : [defender, attacker, mirrored];
    if (!(fighter instanceof Player)) continue;
    const reports = fighter.part(ArenaReports, arena);
    const { IsWin, ReportTime, BattleTime } = rich;
    const brief = { ...effect, IsWin, ReportTime, BattleTime, ArenaReportID: ++reports.lastID, TargetBriefUserInfo: briefInfoOf(opponent) };
    const dropped = reports.kept.filter(one => one.isAttacking === isAttacking)[REPORTS_KEPT - 1];
    reports.kept = [{ season, isAttacking, brief, rich }, ...reports.kept.filter(one => one !== dropped)];
  }
}

export const briefReports = (player: Player, arena: pb.ARENA_TYPE, season: number, isAttacking: boolean) =>
  player.part(ArenaReports, arena).kept.flatMap(one => (one.season === season && one.isAttacking === isAttacking ? one.brief : []));

export const richReport = (player: Player, arena: pb.ARENA_TYPE, id: number): Report =>
  player.part(ArenaReports, arena).kept.find(({ brief }) => brief.ArenaReportID === id)?.rich ?? refuse(ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
