/** Turns the statistics that a client sends at the end of a fight into the lines of its report. */
import { gunzipSync } from 'fflate';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { refuse } from '../refuse';

type Sums = Pick<pb.SyncHeroBattleInfo, 'UnitID' | 'TotalDamage' | 'TotalHealing' | 'TotalDamageTaken'>;

/** Unpacks a request's `SyncBattleInfoBuf`, which is empty when nobody has fought. */
export function statisticsOf(packed: Uint8Array): pb.SyncBattleInfo {
  try {
    return packed.length ? pb.SyncBattleInfo.decode(gunzipSync(packed)) : new pb.SyncBattleInfo();
  } catch {
    return refuse(pb.ERR_CODE.ERR_CODE_SERVER_DECODE);
  }
}

/** The lines of a report: one for each hero who was lined up, whether he has fought or not. */
export function reportLines(heroes: readonly Plain<pb.RichHeroInfo>[], sums: readonly Sums[]): Plain<pb.HeroReportInfo>[] {
  return heroes.map(({ BriefHeroInfo }) => {
    const { UnitID, Power, Level, Star, ExclusiveEquipmentBaseInfo } = BriefHeroInfo ?? {};
    const { TotalDamage, TotalHealing, TotalDamageTaken } = sums.find(one => one.UnitID === UnitID) ?? {};
    return { HeroInfo: { UnitID, Power, Level, Star, ExclusiveEquipmentBaseInfo }, TotalDamage, TotalHealing, TotalDamageTaken };
  });
}
