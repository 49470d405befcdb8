/*
 * Supplies the protocol messages from which a battle report is built, and takes a whole report
 * back in one call. The numbers in the table say how many of each type are created in advance.
 * They are no limit, since `take` creates a message whenever the pool yields none. A type needs an
 * entry to be reset and reused: `recycle` ignores objects of other classes.
 */
import { pb } from '#protocol/pb';
import { MessagePoolMgr } from './MessagePoolMgr';

/** Pools the messages of the battle check. They are recycled together with their report. */
export class BattlePoolMgr extends MessagePoolMgr<BattlePoolMgr>([
  [pb.SyncBattleResultInfo, 3],
  [pb.SyncBattleBatchInfo, 20],
  [pb.BattleSnapshotInfo, 20],
  [pb.HeroSnapshotInfo, 100],
  [pb.MonsterSnapshotInfo, 100],
  [pb.BattleLogInfo, 200],
  [pb.BattleBaseLogInfo, 200],
  [pb.BattleActionLogInfo, 200],
  [pb.BattleBuffLogInfo, 100],
  [pb.BattleValueLogInfo, 200],
  [pb.BattleFeatureLogInfo, 100],
  [pb.BattleDebugLogInfo, 100],
  [pb.RichHeroInfo, 20],
  [pb.AttrInfo, 100],
  [pb.BriefHeroInfo, 100],
]) {
  readonly getBattleResultInfo = () => this.take(pb.SyncBattleResultInfo);
  readonly getBattleBatchInfo = () => this.take(pb.SyncBattleBatchInfo);
  readonly getBattleSnapshotInfo = () => this.take(pb.BattleSnapshotInfo);
  readonly getHeroSnapshotInfo = () => this.take(pb.HeroSnapshotInfo);
  readonly getMonsterSnapshotInfo = () => this.take(pb.MonsterSnapshotInfo);
  readonly getBattleLog = () => this.take(pb.BattleLogInfo);
  readonly getBattleBaseLogInfo = () => this.take(pb.BattleBaseLogInfo);
  readonly getBattleActionLogInfo = () => this.take(pb.BattleActionLogInfo);
  readonly getBattleBuffLogInfo = () => this.take(pb.BattleBuffLogInfo);
  readonly getBattleValueLogInfo = () => this.take(pb.BattleValueLogInfo);
  readonly getBattleFeatureLogInfo = () => this.take(pb.BattleFeatureLogInfo);
  readonly getBattleDebugLogInfo = () => this.take(pb.BattleDebugLogInfo);
  readonly getHeroRichInfo = () => this.take(pb.RichHeroInfo);
  readonly getHeroAttrInfo = () => this.take(pb.AttrInfo);
  readonly getHeroBriefInfo = () => this.take(pb.BriefHeroInfo);

  /**
   * Follows the report's fields and lists down to the innermost pooled messages. A message that
   * can be reached by two paths goes back once. Don't read the report afterwards, since its fields
   * have been reset.
   */
  recycleSyncBattleResultInfo(message: pb.SyncBattleResultInfo): void {
    this.recycle(message);
  }
}
