/** Converts the client's battle statistics to reports. */
import { gunzipSync } from 'fflate';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { refuse } from '../refuse';

type Sums = Pick<pb.SyncHeroBattleInfo, 'UnitID' | 'TotalDamage' | 'TotalHealing' | 'TotalDamageTaken'>;

/** Decodes a request's `SyncBattleInfoBuf`. It is empty if nobody has fought. */
export function statisticsOf(packed: Uint8Array): pb.SyncBattleInfo {
  try {
    return packed.length ? pb.SyncBattleInfo.decode(gunzipSync(packed)) : new pb.SyncBattleInfo();
  } catch {
    return refuse(pb.ERR_CODE.ERR_CODE_SERVER_DECODE);
  }
}

/** Returns a report for each hero in the line-up, including heroes who didn't fight. */
export function heroReports(heroes: readonly Plain<pb.RichHeroInfo>[], sums: readonly Sums[]): Plain<pb.HeroReportInfo>[] {
  return heroes.map(({ BriefHeroInfo }) => {
    const { UnitID, Power, Level, Star, ExclusiveEquipmentBaseInfo } = BriefHeroInfo ?? {};
    const { TotalDamage, TotalHealing, TotalDamageTaken } = sums.find(one => one.UnitID === UnitID) ?? {};
    return { HeroInfo: { UnitID, Power, Level, Star, ExclusiveEquipmentBaseInfo }, TotalDamage, TotalHealing, TotalDamageTaken };
  });
}
