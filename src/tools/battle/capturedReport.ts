import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';

/** To examine a report that the server has refused, paste it here and set the index of the unit. */
export const SyncBattleResultInfo: Plain<pb.SyncBattleResultInfo> = {};
export const watchedUnitIndex = 34230;

/** Reduces a report to the entries about one unit. */
export function filterReport(report: Plain<pb.SyncBattleResultInfo>, index: number): pb.SyncBattleResultInfo {
  const { SyncIndex, MapID, MapType, CheckUnitIndexes, ClientConfigMD5, SyncBattleBatchInfos: batches = [] } = report;
  const isWatched = ({ UnitIndex }: { UnitIndex?: number }): boolean => UnitIndex === index;
  const snapshotOf = (whole?: Plain<pb.BattleSnapshotInfo> | null) => ({
    SnapshotTime: whole?.SnapshotTime,
    SrvTime: whole?.SrvTime,
    HeroSnapshotInfos: whole?.HeroSnapshotInfos?.filter(isWatched),
    MonsterSnapshotInfos: whole?.MonsterSnapshotInfos?.filter(isWatched),
  });
  const SyncBattleBatchInfos = batches.map(batch => ({
    BatchIndex: batch.BatchIndex,
    BattleLogInfos: batch.BattleLogInfos?.filter(
      ({ BattleBaseLogInfo: log }) => log?.SourceUnitIndex === index || log?.TargetUnitIndex === index,
    ),
    StartSnapshotInfo: snapshotOf(batch.StartSnapshotInfo),
    EndSnapshotInfo: snapshotOf(batch.EndSnapshotInfo),
  }));
  return new pb.SyncBattleResultInfo({ SyncIndex, MapID, MapType, CheckUnitIndexes, ClientConfigMD5, SyncBattleBatchInfos });
}
