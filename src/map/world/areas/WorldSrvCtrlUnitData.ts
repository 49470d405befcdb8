import { GameTime } from '#framework/clock/GameTime';
import type { pb } from '#protocol/pb';

/** What the server last said of one unit id: where it stands, when it goes or comes back, and what its next kills drop. */
export class WorldSrvCtrlUnitData {
  private readonly info: pb.WorldUnitInfo;

  constructor(info: pb.WorldUnitInfo) {
    this.info = info;
  }

  get UnitID(): number {
    return this.info.UnitID;
  }
  /** Game seconds. */
  get RespawnTime(): number {
    return this.info.RespawnTime;
  }
  get ExpireTime(): number {
    return this.info.ExpireTime;
  }
  get BeforeStruckDownInfos(): readonly pb.RichStruckDownInfo[] {
    return this.info.BeforeStruckDownInfos;
  }
  isExpired(): boolean {
    return this.ExpireTime > 0 && GameTime.getGameTime() >= this.ExpireTime;
  }
  getUnitPointInfoAry(areaID: number): pb.WorldAreaPointInfo[] {
    return this.info.AreaPointInfos.filter(({ AreaID }) => AreaID === areaID);
  }

  /** Of the kill with this number. */
  getLoot(index: number): readonly pb.DropLoot[] | undefined {
    return this.info.UnitStruckDownLoot.findLast(({ StruckDownIndex }) => StruckDownIndex === index)?.DropLoots;
  }
  isReachMaxStruckIndex(count: number): boolean {
    const last = this.info.UnitStruckDownLoot.at(-1);
    return !!last && last.StruckDownIndex <= count;
  }
}
