import type { pb } from '#protocol/pb';
import { GameMapSyncPoolMgr } from './GameMapSyncPoolMgr';

/** Kills of units with one id at one point of the map. Times are in seconds of game time. */
export class BaseRichStruckDownData {
  private readonly areaID: number;
  private readonly pointID: number;
  private struckCount = 1;
  /** Seconds from a boss's first hit to its death. */
  private costTime = 0;
  private readonly deathTimes: number[] = [];
  private readonly guids: number[] = [];

  constructor(areaID: number, pointID: number, guid: number) {
    this.areaID = areaID;
    this.pointID = pointID;
    this.updateGuidAry(guid);
  }

  updateStruckCount(): void {
    this.struckCount++;
  }
  /** Adds the server's id of the killed unit. Units that the client has placed have none. */
  updateGuidAry(guid: number): void {
    if (guid > 0) this.guids.push(guid);
  }
  updateDeathTimeAry(time: number, replaceFirst = false): void {
    this.deathTimes[replaceFirst ? 0 : this.deathTimes.length] = time;
  }
  setCostTime(seconds: number): void {
    this.costTime = seconds;
  }
  mergeData(other: BaseRichStruckDownData): void {
    this.struckCount += other.struckCount;
    this.deathTimes.push(...other.deathTimes);
    this.guids.push(...other.guids);
  }

  getRichStruckDownInfo(): pb.RichStruckDownInfo {
    return Object.assign(GameMapSyncPoolMgr.Instance.getRichStruckDownInfo(), {
      AreaID: this.areaID,
      PointID: this.pointID,
      StruckCount: this.struckCount,
      CostTime: this.costTime,
      DeathTime: this.deathTimes,
      GUIDs: this.guids,
    });
  }
}
