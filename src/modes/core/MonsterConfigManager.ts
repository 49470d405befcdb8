import { UnitObjectPointPrefix } from '#battle/units/core/UnitConst';
import type { BaseMapManager } from '#map/BaseMapManager';
import type { pb } from '#protocol/pb';
import { byUnitID, locate, type Placement } from './placements';

/** The monsters that the server has placed for a fight, by the area of the map in which they stand. */
export class MonsterConfigManager {
  private readonly byArea = new Map<number, Placement[]>();
  private attributes: ReadonlyMap<number, pb.MonsterAttributeRow> = new Map();

  /** Stores the monsters. The tile map must be loaded by then, since it determines their areas. */
  onInitUnitConfig(map: BaseMapManager, places: readonly pb.UnitAreaConfig[], attributes: readonly pb.MonsterAttributeRow[]): void {
    for (const placed of locate(map, places, UnitObjectPointPrefix.Monster))
      this.byArea.set(placed.AreaID, [...(this.byArea.get(placed.AreaID) ?? []), placed]);
    this.attributes = byUnitID(attributes);
  }

  getMonsterUnitConfig(areaID: number): readonly Placement[] | undefined {
    return this.byArea.get(areaID);
  }
  getMonsterAttrConfig(unitID: number): pb.MonsterAttributeRow | undefined {
    return this.attributes.get(unitID);
  }
  /** Sets a boss's health. Only units that are created later have it. */
  setBossHp(unitID: number, hp: number): void {
    const row = this.attributes.get(unitID);
    if (row) row.Hp = hp;
  }
}
