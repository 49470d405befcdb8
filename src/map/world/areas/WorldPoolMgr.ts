import { MessagePoolMgr } from '#map/core/sync/MessagePoolMgr';
import { pb } from '#protocol/pb';

/** The requests about the world's areas. What the server answers is kept as it came. */
export class WorldPoolMgr extends MessagePoolMgr<WorldPoolMgr>([
  [pb.GetWorldMapAreaInfoReq, 1],
  [pb.WorldUnitItem, 100],
]) {
  readonly getWorldMapAreaInfoReq = () => this.take(pb.GetWorldMapAreaInfoReq);
  readonly getWorldUnitItem = () => this.take(pb.WorldUnitItem);

  recycleWorldAreaInfoReq(request: pb.GetWorldMapAreaInfoReq): void {
    this.recycle(request);
  }
}
