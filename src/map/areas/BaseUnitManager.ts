import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { BaseMapManager } from '../BaseMapManager';
import type { BaseUnit, HeroData, HeroUnit, MonsterUnit } from '../contracts';
import { entryOf } from '../lists';
import type { BaseAreaData } from './BaseAreaData';
import { type AreaUnit, BaseAreaUnit } from './BaseAreaUnit';
import type { BaseUnitSaveData } from './BaseUnitSaveData';

const Category = pb.UNIT_CATEGORY;
const MAX_HEROES = 10;
/** Types of units that disappear for good when they are unlocked. */
const vanishingTypes: readonly number[] = [
  pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_MISTY,
  pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_DEATH_HERO,
  pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_SPECIAL_MATERIAL,
];

/** Creates and stores the units of a map: the team's heroes, and all others by area. */
export class BaseUnitManager {
  private readonly heroes = new Map<number, HeroUnit>();
  private readonly areas = new Map<number, BaseAreaUnit>();

  // --- heroes

  /** Creates a hero's unit. Returns undefined if it exists already or the team is full. */
  onInitHeroUnit(hero: HeroData | null | undefined): HeroUnit | undefined {
    if (!hero || this.heroes.has(hero.UnitID) || this.heroes.size >= MAX_HEROES) return undefined;
    const unit = services.UnitFactory.createHeroUnit(hero) ?? undefined;
    if (unit) this.heroes.set(hero.UnitID, unit);
    return unit;
  }
  onInitHeroUnitList(heroes: readonly HeroData[]): void {
    for (const hero of heroes) this.onInitHeroUnit(hero);
  }
  getHeroUnit(unitID: number): HeroUnit | undefined {
    return this.heroes.get(unitID);
  }
  getHeroUnitMap(): ReadonlyMap<number, HeroUnit> {
    return this.heroes;
  }
  /** Returns the heroes in the order of their creation. */
  getAllHeroUnitList(): HeroUnit[] {
    return [...this.heroes.values()];
  }
  /** Removes a hero's unit and returns it. The caller must release it. */
  releaseHeroUnit(unitID: number): HeroUnit | undefined {
    const unit = this.heroes.get(unitID);
    this.heroes.delete(unitID);
    return unit;
  }

  // --- areas

  onLoadAreaUnit(_mapID: number, area: BaseAreaData, map: BaseMapManager): void {
    for (const record of area.getAreaAllSaveData()) this.createAndAdd(record, map);
  }
  onLoadAreaUnitList(mapID: number, areas: readonly BaseAreaData[], map: BaseMapManager): void {
    for (const area of areas) this.onLoadAreaUnit(mapID, area, map);
  }
  /** Creates a unit during play. Returns undefined where `createAndAdd` returns null. */
  initAreaUnit(record: BaseUnitSaveData | null | undefined, map: BaseMapManager): BaseUnit | undefined {
    return (record && this.createAndAdd(record, map)) ?? undefined;
  }
  /** Creates the unit of a record and adds it to its area. Returns null for scenery and for units that have disappeared for good. */
  private createAndAdd(record: BaseUnitSaveData, map: BaseMapManager): BaseUnit | null {
    const group = entryOf(this.areas, record.AreaID, () => new BaseAreaUnit(record.AreaID));
    const factory = services.UnitFactory;
    const { Category: category, UnitID, UnitType } = record;
    switch (category) {
      case Category.UNIT_CATEGORY_STATIC:
        group.addStaticUnit(factory.createUnit(category, record));
        return null;
      case Category.UNIT_CATEGORY_MONSTER: {
        const monster = makeMonster(record, map);
        group.addMonsterUnit(monster);
        if (monster) map.onAddMonsterUnit(monster);
        return monster;
      }
      case Category.UNIT_CATEGORY_MATERIAL: {
        const material = factory.createUnit(category, record, map.getMaterialAttrConfig(UnitID));
        group.addMaterialUnit(material);
        return material;
      }
      case Category.UNIT_CATEGORY_FUNCTION: {
        if (vanishingTypes.includes(UnitType) && map.isFunctionUnlock(UnitType, UnitID)) return null;
        const unit = factory.createUnit(category, record, map.getFunctionAttrConfig(UnitType, UnitID));
        group.addFunctionUnit(unit);
        return unit;
      }
      case Category.UNIT_CATEGORY_INFORMATION_DISPLAY: {
        record.initPos();
        const row = map.getInfoDisplayAttrConfig(pb.INFO_DISPLAY_UNIT_TYPE.INFO_DISPLAY_UNIT_TYPE_REVIVE_TIMER);
        const display = factory.createUnit(category, record, row);
        group.addInfoDisplayUnit(display);
        return display;
      }
      default:
        return null;
    }
  }

  getAreaUnitAry(areaID: number, category: pb.UNIT_CATEGORY): readonly BaseUnit[] | undefined {
    return this.areas.get(areaID)?.getAreaUnitAry(category);
  }
  /** Returns the units of one category in several areas. */
  getAreaAryUnitAry(areaIDs: readonly number[], category: pb.UNIT_CATEGORY): BaseUnit[] {
    return areaIDs.flatMap(areaID => this.getAreaUnitAry(areaID, category) ?? []);
  }
  /** Returns one list of units per category. */
  getAllUnitAryList(areaID: number): readonly (readonly AreaUnit[])[] | undefined {
    return this.areas.get(areaID)?.getAllUnitAryList();
  }
  onReleaseAreaUnit(areaIDs: readonly number[], release: (unit: AreaUnit) => void): void {
    for (const areaID of areaIDs) this.areas.get(areaID)?.releaseAreaUnit(release);
  }
  releaseUnit({ AreaID, Category: category, IndexID }: BaseUnit): void {
    this.areas.get(AreaID)?.releaseUnit(AreaID, category, IndexID);
  }
}

function makeMonster(record: BaseUnitSaveData, map: BaseMapManager): MonsterUnit | null {
  const factory = services.UnitFactory;
  const { UnitID, UnitType, PosIndex } = record;
  record.initPos();
  if (UnitType !== pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_HERO)
    return factory.createUnit(Category.UNIT_CATEGORY_MONSTER, record, map.getMonsterAttrConfig(UnitID));
  return factory.createEnemyHeroUnit(record, PosIndex ? map.getPlayerEnemyHeroData(PosIndex) : map.getEnemyHeroDataWithUnitID(UnitID));
}
