/*
 * Keeps two registries, heroes by UnitID and all other units in one group per area. Loading an
 * area and adding a single unit both run through `file`, which gets the area's group, lets `make`
 * choose the factory call by category, and adds the result. The map is passed in with each call:
 * it supplies configs and unlock states, and hears of new monsters that can fight. Lookups and
 * releases for an area without a group give undefined or do nothing.
 */
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { BaseMapManager } from '../BaseMapManager';
import type { BaseUnit, HeroData, HeroUnit } from '../contracts';
import { entryOf } from '../lists';
import { StaticUnit } from '../tiles/StaticUnit';
import type { BaseAreaData } from './BaseAreaData';
import { type AreaUnit, BaseAreaUnit } from './BaseAreaUnit';
import type { BaseUnitSaveData } from './BaseUnitSaveData';

const Category = pb.UNIT_CATEGORY;
const MOST_HEROES = 10;
/** Once opened, they don't come back. */
const vanishing: readonly number[] = [
  pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_MISTY,
  pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_DEATH_HERO,
  pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_SPECIAL_MATERIAL,
];

/** Has the units of a map made, and files them: the team's heroes, and the others by area. Putting them on the view is the map's. */
export class BaseUnitManager {
  private readonly heroes = new Map<number, HeroUnit>();
  /**
   * A group appears when the first record of its area is filed. Releasing units goes through the
   * group and leaves its entry here.
   */
  private readonly areas = new Map<number, BaseAreaUnit>();

  // --- heroes

  /** The new unit; nothing for a hero who has one, or for one too many. */
  onInitHeroUnit(hero: HeroData | null | undefined): HeroUnit | undefined {
    // The limit is checked before the unit is made: with 10 heroes filed, the eleventh gets
    // undefined and the factory isn't asked.
    if (!hero || this.heroes.has(hero.UnitID) || this.heroes.size >= MOST_HEROES) return undefined;
    const unit = services.UnitFactory.createHeroUnit(hero) ?? undefined;
    // A hero whose unit could not be made isn't filed, so a later call may try him again.
    if (unit) this.heroes.set(hero.UnitID, unit);
    return unit;
  }
  onInitHeroUnitList(heroes: readonly HeroData[]): void {
    // Refusals pass silently, so the order of the list decides who gets in: of 12 different heroes
    // for an empty manager, the last two are left out.
    for (const hero of heroes) this.onInitHeroUnit(hero);
  }
  getHeroUnit(unitID: number): HeroUnit | undefined {
    return this.heroes.get(unitID);
  }
  getHeroUnitMap(): ReadonlyMap<number, HeroUnit> {
    // This is the live map, so later additions and releases show in it. `getAllHeroUnitList` gives
    // a copy, which stays the same while heroes are released.
    return this.heroes;
  }
  /** In the order in which they were made. */
  getAllHeroUnitList(): HeroUnit[] {
    return [...this.heroes.values()];
  }
  /** Forgets it; the caller releases it. */
  releaseHeroUnit(unitID: number): HeroUnit | undefined {
    const unit = this.heroes.get(unitID);
    this.heroes.delete(unitID);
    return unit;
  }

  // --- areas

  onLoadAreaUnit(_mapID: number, area: BaseAreaData, map: BaseMapManager): void {
    for (const record of area.getAreaAllSaveData()) this.file(record, map);
  }
  onLoadAreaUnitList(mapID: number, areas: readonly BaseAreaData[], map: BaseMapManager): void {
    for (const area of areas) this.onLoadAreaUnit(mapID, area, map);
  }
  /** For a unit that comes during play; scenery never does. */
  initAreaUnit(record: BaseUnitSaveData | null | undefined, map: BaseMapManager): BaseUnit | undefined {
    const unit = record ? this.file(record, map) : undefined;
    // The unit is already filed at this point; the test only narrows the type to what callers may
    // receive.
    return unit instanceof StaticUnit ? undefined : unit;
  }
  private file(record: BaseUnitSaveData, map: BaseMapManager): AreaUnit | undefined {
    // Fetched before the unit is made, so the area has its group even if `make` returns nothing.
    const group = entryOf(this.areas, record.AreaID, () => new BaseAreaUnit(record.AreaID));
    const unit = make(record, map) ?? undefined;
    // Also called with undefined, for example for a mist that is already open, so the group has to
    // accept that.
    group.addUnit(record.Category, unit);
    // Comes after `addUnit`, so the map can already find the monster by its area when it is told.
    // Enemy heroes have this category too and are reported in the same way.
    if (record.Category === Category.UNIT_CATEGORY_MONSTER && !(unit instanceof StaticUnit) && unit?.isBattleUnit())
      map.onAddMonsterUnit(unit);
    return unit;
  }

  getAreaUnitAry(areaID: number, category: pb.UNIT_CATEGORY): readonly BaseUnit[] | undefined {
    return this.areas.get(areaID)?.getAreaUnitAry(category);
  }
  getAreaAryUnitAry(areaIDs: readonly number[], category: pb.UNIT_CATEGORY): BaseUnit[] {
    // Builds a new array in the order of `areaIDs`; areas without a group add nothing, and an id
    // given twice adds its units twice.
    return areaIDs.flatMap(areaID => this.getAreaUnitAry(areaID, category) ?? []);
  }
  getAllUnitAryList(areaID: number): readonly (readonly AreaUnit[])[] | undefined {
    return this.areas.get(areaID)?.getAllUnitAryList();
  }
  onReleaseAreaUnit(areaIDs: readonly number[], release: (unit: AreaUnit) => void): void {
    for (const areaID of areaIDs) this.areas.get(areaID)?.releaseAreaUnit(release);
  }
  releaseUnit({ AreaID, Category: category, IndexID }: BaseUnit): void {
    // The unit is looked up by its own three fields, not by reference, so they must still hold the
    // values under which it was filed.
    this.areas.get(AreaID)?.releaseUnit(AreaID, category, IndexID);
  }
}

function make(record: BaseUnitSaveData, map: BaseMapManager): AreaUnit | null | undefined {
  const factory = services.UnitFactory;
  const { Category: category, UnitID, UnitType, PosIndex } = record;
  switch (category) {
    case Category.UNIT_CATEGORY_MONSTER:
      // The position has to be set before the factory receives the record.
      record.initPos();
      if (UnitType !== pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_HERO)
        return factory.createUnit(category, record, map.getMonsterAttrConfig(UnitID));
      // A `PosIndex` other than 0 selects the player's hero data by that index; with 0, the data
      // is found by UnitID instead.
      return factory.createEnemyHeroUnit(record, PosIndex ? map.getPlayerEnemyHeroData(PosIndex) : map.getEnemyHeroDataWithUnitID(UnitID));
    case Category.UNIT_CATEGORY_MATERIAL:
      return factory.createUnit(category, record, map.getMaterialAttrConfig(UnitID));
    case Category.UNIT_CATEGORY_STATIC:
      return factory.createUnit(category, record);
    case Category.UNIT_CATEGORY_FUNCTION:
      // Both conditions are needed: an unlocked unit of a type outside `vanishing` is still made.
      if (vanishing.includes(UnitType) && map.isFunctionUnlock(UnitType, UnitID)) return undefined;
      return factory.createUnit(category, record, map.getFunctionAttrConfig(UnitType, UnitID));
    case Category.UNIT_CATEGORY_INFORMATION_DISPLAY:
      record.initPos();
      return factory.createUnit(
        category,
        record,
        map.getInfoDisplayAttrConfig(pb.INFO_DISPLAY_UNIT_TYPE.INFO_DISPLAY_UNIT_TYPE_REVIVE_TIMER),
      );
    default:
      // An unknown category gives no unit, and loading goes on with the next record.
      return undefined;
  }
}
