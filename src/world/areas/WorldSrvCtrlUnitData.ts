import { GameTime } from '#framework/clock/GameTime';
import { pb } from '#protocol/pb';

const Category = pb.UNIT_CATEGORY;

/** A point at which the server has placed units with the same unit id. */
export class WorldSrvCtrlUnitPointData {
  AreaID = 0;
  PointID = 0;
  RandomGroupID = 0;
  UnitGUIDs: readonly number[] = [];
}

/**
 * The server's data on one unit id: its points, when it disappears or comes back, and the loot of its next kills. Pooled, and only valid
 * until the next reply.
 */
export class WorldSrvCtrlUnitData {
  UnitID = 0;
  UnitCategory: pb.UNIT_CATEGORY = Category.UNIT_CATEGORY_INIT;
  /** When the unit comes back, in seconds of game time. */
  RespawnTime = 0;
  /** When the unit disappears, in seconds of game time; 0 for never. */
  ExpireTime = 0;
  /** Where and when the unit was last killed. */
  BeforeStruckDownInfos: readonly pb.RichStruckDownInfo[] = [];
  private loot: readonly pb.WorldUnitInfo['UnitStruckDownLoot'][number][] = [];
  private points: readonly WorldSrvCtrlUnitPointData[] = [];

  init(info: pb.WorldUnitInfo, newPoint: () => WorldSrvCtrlUnitPointData): this {
    const { UnitID, UnitCategory, RespawnTime, ExpireTime, BeforeStruckDownInfos } = info;
    this.loot = info.UnitStruckDownLoot;
    this.points = info.AreaPointInfos.map(({ AreaID, PointID, RandomGroupID, UnitGUIDs }) =>
      Object.assign(newPoint(), { AreaID, PointID, RandomGroupID, UnitGUIDs }),
    );
    return Object.assign(this, { UnitID, UnitCategory, RespawnTime, ExpireTime, BeforeStruckDownInfos });
  }

  isMonster(): boolean {
    return this.UnitCategory === Category.UNIT_CATEGORY_MONSTER;
  }
  isMaterial(): boolean {
    return this.UnitCategory === Category.UNIT_CATEGORY_MATERIAL;
  }
  /** Whether the server places the unit. Other units stand at the points in the tables. */
  isRandomUnit(): boolean {
    return this.points.length > 0;
  }
  isExpired(): boolean {
    return this.ExpireTime > 0 && GameTime.getGameTime() >= this.ExpireTime;
  }
  getUnitPointInfoAry(areaID: number): WorldSrvCtrlUnitPointData[] {
    return this.points.filter(({ AreaID }) => AreaID === areaID);
  }

  /** The loot for a kill, by the number of the kill. */
  getLoot(index: number): readonly pb.DropLoot[] | undefined {
    return this.loot.findLast(({ StruckDownIndex }) => StruckDownIndex === index)?.DropLoots;
  }
  /** Whether kill number `count` has used up the loot that the server has sent. */
  isReachMaxStruckIndex(count: number): boolean {
    const last = this.loot.at(-1);
    return !!last && last.StruckDownIndex <= count;
  }
}
