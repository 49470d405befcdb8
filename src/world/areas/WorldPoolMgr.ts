import { MessagePoolMgr } from '#map/sync/MessagePoolMgr';
import { pb } from '#protocol/pb';
import { WorldSrvCtrlUnitData, WorldSrvCtrlUnitPointData } from './WorldSrvCtrlUnitData';

/** Pools the requests about the world's areas, and the records made from the replies. */
export class WorldPoolMgr extends MessagePoolMgr<WorldPoolMgr>([
  [pb.GetWorldMapAreaInfoReq, 1],
  [pb.WorldUnitItem, 100],
  [WorldSrvCtrlUnitData, 50],
  [WorldSrvCtrlUnitPointData, 100],
]) {
  readonly getWorldMapAreaInfoReq = () => this.take(pb.GetWorldMapAreaInfoReq);
  readonly getWorldUnitItem = () => this.take(pb.WorldUnitItem);
  readonly getWorldSrvCtrlUnitData = () => this.take(WorldSrvCtrlUnitData);
  readonly getWorldSrvCtrlUnitPointData = () => this.take(WorldSrvCtrlUnitPointData);

  recycleWorldAreaInfoReq(request: pb.GetWorldMapAreaInfoReq): void {
    this.recycle(request);
  }
  /** Returns a record and its points to the pool. */
  recycleWorldSrvCtrlUnitData(record: WorldSrvCtrlUnitData | undefined): void {
    this.recycle(record);
  }
  recycleWorldSrvCtrlUnitPointData(point: WorldSrvCtrlUnitPointData | undefined): void {
    this.recycle(point);
  }
}
