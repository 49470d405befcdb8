/*
 * Hands out the messages for world synchronisation and battle statistics, and takes them back from
 * three entry points. Whoever fills a message owns it and everything put into it until the
 * outermost one is recycled.
 */
import { pb } from '#protocol/pb';
import { MessagePoolMgr } from './MessagePoolMgr';

/** Pools the messages of the battle statistics and the world's synchronisation. */
export class GameMapSyncPoolMgr extends MessagePoolMgr<GameMapSyncPoolMgr>([
  [pb.SyncWorldInfoReq, 1],
  [pb.SyncWorldInfo, 1],
  [pb.SyncBattleInfo, 2],
  [pb.SyncHeroBattleInfo, 10],
  [pb.SyncEnemyBattleInfo, 20],
  [pb.SyncStruckDownInfo, 20],
  [pb.SyncPropInfo, 40],
  [pb.RichStruckDownInfo, 20],
]) {
  readonly getSyncWorldInfoReq = () => this.take(pb.SyncWorldInfoReq);
  readonly getSyncWorldInfo = () => this.take(pb.SyncWorldInfo);
  readonly getSyncBattleInfo = () => this.take(pb.SyncBattleInfo);
  readonly getSyncHeroBattleInfo = () => this.take(pb.SyncHeroBattleInfo);
  readonly getSyncEnemyBattleInfo = () => this.take(pb.SyncEnemyBattleInfo);
  readonly getSyncStruckDownInfo = () => this.take(pb.SyncStruckDownInfo);
  readonly getSyncPropInfo = () => this.take(pb.SyncPropInfo);
  readonly getRichStruckDownInfo = () => this.take(pb.RichStruckDownInfo);

  /**
   * Pooled messages in the request's fields go back with it, so they must not be recycled or kept
   * separately. A second call for the same request does nothing until `take` has handed it out
   * again.
   */
  recycleSyncWorldInfoReq(message: pb.SyncWorldInfoReq): void {
    this.recycle(message);
  }
  recycleSyncBattleInfo(message: pb.SyncBattleInfo): void {
    this.recycle(message);
  }
  recycleRichStruckDownInfo(message: pb.RichStruckDownInfo): void {
    this.recycle(message);
  }
}
