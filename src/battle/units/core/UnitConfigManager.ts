/*
 * Turns the loaded tables of units, skills, buffs and map functions into maps, so that a row is
 * found by id without a search. `buildIndex` reads the tables through `rowsOf` and indexes them
 * with `byKey`, which keeps one row per id, or with `grouped`, which nests rows by map, type or
 * skill. The manager holds the result in one field, which `onInitUnitConfig` fills once and the
 * getters read. Until that call the getters act as if no id were known, so it must come before the
 * first lookup.
 */
import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { ConfigTables } from '#framework/lists/ConfigTables';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';
import { TestMonsterConfig } from './testSwitches';

/**
 * Adds the manager to the type of the services. This exists for the type checker alone; the
 * `provide` call at the end does the work at run time.
 */
declare module '#framework/services' {
  interface Services {
    UnitConfigManager: UnitConfigManager;
  }
}

const logger = new Logger('UnitConfigManager');

/**
 * Returns an empty list for a missing table, so that the index is still built and lookups in that
 * table find nothing. `InfoDisplayAttribute` may be missing without an error in the log. A table
 * that is present but has no rows isn't logged either.
 */
function rowsOf<K extends ConfigTables>(key: K): readonly ConfigRow<K>[] {
  const rows = ConfigModule.getConfigAry(key);
  if (!rows && key !== 'InfoDisplayAttribute') logger.error('the table is missing:', key);
  return rows ?? [];
}

/** Indexes rows by key. If two rows share a key, the later one wins. Rows with key 0 are skipped. */
function byKey<Row>(rows: readonly Row[], keyOf: (row: Row) => number): Map<number, Row> {
  // `keyOf` also serves as the filter: a key of 0 is falsy, so its row is dropped. For rows with
  // the keys 5, 0, 5 the map has the single key 5, which leads to the third row.
  return new Map(rows.filter(keyOf).map(row => [keyOf(row), row]));
}
/** Groups rows by key, and converts each group with `make`. */
function grouped<Row, Group>(rows: readonly Row[], keyOf: (row: Row) => number, make: (rows: Row[]) => Group): Map<number, Group> {
  // Collects the distinct keys first, without 0. The next line scans all rows once per key, which
  // is acceptable since the index is built just once. Rows within a group keep the order of the
  // table.
  const keys = new Set(rows.map(keyOf).filter(Boolean));
  return new Map([...keys].map(key => [key, make(rows.filter(row => keyOf(row) === key))]));
}

/**
 * Fits the `make` parameter of `grouped`, and so forms the innermost level of the nested maps.
 * Within one group, the later of two rows with the same unit id wins.
 */
const byUnit = <Row extends { UnitID: number }>(rows: Row[]) => byKey(rows, row => row.UnitID);
/**
 * Groups by map first, because the same unit id may have a different row on each map. `make`
 * decides what a map's rows become.
 */
const byMap = <Row extends { MapID: number }, Group>(rows: readonly Row[], make: (rows: Row[]) => Group) =>
  grouped(rows, row => row.MapID, make);
/**
 * Keeps every row of a skill, as a list in table order. `byKey` would keep just the last one.
 */
const listsBySkill = <Row extends { SkillID: number }>(rows: readonly Row[]) =>
  grouped(
    rows,
    row => row.SkillID,
    list => list,
  );

/**
 * Applies the speeds from `TestMonsterConfig` to the monsters listed there; the other rows pass
 * through as they are.
 */
function monsterRows(): ConfigRow<'MonsterAttribute'>[] {
  return rowsOf('MonsterAttribute').map(row => {
    const testValues = TestMonsterConfig.get(row.UnitID);
    // Copies the row into a new message before changing `Mspd`, so that the row held by
    // `ConfigModule` keeps its own value. The last argument of `Object.assign` wins, hence the
    // order.
    return testValues ? Object.assign(new pb.MonsterAttributeRow(), row, { Mspd: testValues[0] }) : row;
  });
}

/**
 * Builds all maps in one go. `UnitConst` isn't a map but the first row of its table, or undefined
 * if there is none. `FunctionUnit` has three levels: a row with MapID 3, FunctionType 2 and UnitID
 * 7 is found with `get(3)`, `get(2)` and `get(7)`. `buildingOfType` holds the same table as
 * `FunctionBuilding` under another key; it doesn't go through `byKey`, so a type of 0 is kept, and
 * the last building of a type wins.
 */
function buildIndex() {
  return {
    UnitConst: rowsOf('UnitConst').at(0),
    HeroList: byKey(rowsOf('HeroList'), row => row.UnitID),
    MonsterAttribute: byKey(monsterRows(), row => row.UnitID),
    SummonAttribute: byKey(rowsOf('SummonAttribute'), row => row.UnitID),
    MaterialAttribute: byKey(rowsOf('MaterialAttribute'), row => row.UnitID),
    InfoDisplayAttribute: byKey(rowsOf('InfoDisplayAttribute'), row => row.InfoDisplayUnitType),
    FunctionBuilding: byKey(rowsOf('FunctionBuilding'), row => row.UnitID),
    UnitSkillList: byKey(rowsOf('UnitSkillList'), row => row.SkillID),
    BulletAttribute: byKey(rowsOf('BulletAttribute'), row => row.UnitID),
    DamageAreaAttribute: byKey(rowsOf('DamageAreaAttribute'), row => row.UnitID),
    TriggerSkillAttribute: byKey(rowsOf('TriggerSkillAttribute'), row => row.UnitID),
    UnitBuffList: byKey(rowsOf('UnitBuffList'), row => row.BuffID),
    UnitBuffAttr: byKey(rowsOf('UnitBuffAttr'), row => row.BuffEffectID),
    UnitBuffDot: byKey(rowsOf('UnitBuffDot'), row => row.BuffEffectID),
    UnitBuffHot: byKey(rowsOf('UnitBuffHot'), row => row.BuffEffectID),
    UnitBuffState: byKey(rowsOf('UnitBuffState'), row => row.BuffEffectID),
    UnitBuffControl: byKey(rowsOf('UnitBuffControl'), row => row.BuffEffectID),
    UnitBuffSkill: byKey(rowsOf('UnitBuffSkill'), row => row.BuffEffectID),
    UnitBuffStateList: byKey(rowsOf('UnitBuffStateList'), row => row.BuffState),
    UnitSkillInspire: byKey(rowsOf('UnitSkillInspire'), row => row.SkillID),
    UnitSkillCharge: byKey(rowsOf('UnitSkillCharge'), row => row.SkillID),
    UnitSkillExtraAttr: byKey(rowsOf('UnitSkillExtraAttr'), row => row.ExtraAttrID),
    UnitSkillBehead: byKey(rowsOf('UnitSkillBehead'), row => row.ID),
    UnitPassiveSkillList: byKey(rowsOf('UnitPassiveSkillList'), row => row.ID),
    UnitSkillMultipleCharge: listsBySkill(rowsOf('UnitSkillMultipleCharge')),
    UnitSkillCircleRotation: listsBySkill(rowsOf('UnitSkillCircleRotation')),
    FunctionUnit: byMap(rowsOf('FunctionUnit'), rows => grouped(rows, row => row.FunctionType, byUnit)),
    FunctionTeleportation: byMap(rowsOf('FunctionTeleportation'), byUnit),
    FunctionTeleportationCircle: byMap(rowsOf('FunctionTeleportationCircle'), byUnit),
    FunctionDeathHero: byMap(rowsOf('FunctionDeathHero'), byUnit),
    buildingOfType: new Map<number, ConfigRow<'FunctionBuilding'>>(rowsOf('FunctionBuilding').map(row => [row.BuildingType, row])),
  };
}

/** Indexes the tables of units, skills and buffs by id. Getters return undefined for unknown ids, without an error. */
export class UnitConfigManager extends Singleton<UnitConfigManager>() {
  /**
   * Undefined until `onInitUnitConfig` runs, which is why each getter uses `?.`. Its type is
   * derived from `buildIndex`, so a new table needs to be added just there and in a getter.
   */
  private index: ReturnType<typeof buildIndex> | undefined;

  /** Builds the index at login, before the first map. Later calls do nothing. */
  onInitUnitConfig(): void {
    // `??=` keeps an existing index, so tables that change after the first call aren't picked up.
    this.index ??= buildIndex();
  }

  getUnitConstConfig(): ConfigRow<'UnitConst'> | undefined {
    return this.index?.UnitConst;
  }
  getHeroConfig(unitID: number): ConfigRow<'HeroList'> | undefined {
    return this.index?.HeroList.get(unitID);
  }
  /**
   * The row's `Mspd` may come from `TestMonsterConfig` instead of the table; see `monsterRows`.
   */
  getMonsterAttrConfig(unitID: number): ConfigRow<'MonsterAttribute'> | undefined {
    return this.index?.MonsterAttribute.get(unitID);
  }
  getSummonAttrConfig(unitID: number): ConfigRow<'SummonAttribute'> | undefined {
    return this.index?.SummonAttribute.get(unitID);
  }
  getMaterialAttrConfig(unitID: number): ConfigRow<'MaterialAttribute'> | undefined {
    return this.index?.MaterialAttribute.get(unitID);
  }
  getInfoDisplayAttrConfig(type: number): ConfigRow<'InfoDisplayAttribute'> | undefined {
    return this.index?.InfoDisplayAttribute.get(type);
  }
  getFunctionBuildingConfig(unitID: number): ConfigRow<'FunctionBuilding'> | undefined {
    return this.index?.FunctionBuilding.get(unitID);
  }
  getSkillConfig(skillID: number): ConfigRow<'UnitSkillList'> | undefined {
    return this.index?.UnitSkillList.get(skillID);
  }
  getBulletAttributeConfig(unitID: number): ConfigRow<'BulletAttribute'> | undefined {
    return this.index?.BulletAttribute.get(unitID);
  }
  getDamageAreaAttributeConfig(unitID: number): ConfigRow<'DamageAreaAttribute'> | undefined {
    return this.index?.DamageAreaAttribute.get(unitID);
  }
  getTriggerSkillAttributeConfig(unitID: number): ConfigRow<'TriggerSkillAttribute'> | undefined {
    return this.index?.TriggerSkillAttribute.get(unitID);
  }
  getBuffConfig(buffID: number): ConfigRow<'UnitBuffList'> | undefined {
    return this.index?.UnitBuffList.get(buffID);
  }
  getBuffAttrConfig(effectID: number): ConfigRow<'UnitBuffAttr'> | undefined {
    return this.index?.UnitBuffAttr.get(effectID);
  }
  getBuffDotConfig(effectID: number): ConfigRow<'UnitBuffDot'> | undefined {
    return this.index?.UnitBuffDot.get(effectID);
  }
  getBuffHotConfig(effectID: number): ConfigRow<'UnitBuffHot'> | undefined {
    return this.index?.UnitBuffHot.get(effectID);
  }
  getBuffStateConfig(effectID: number): ConfigRow<'UnitBuffState'> | undefined {
    return this.index?.UnitBuffState.get(effectID);
  }
  getBuffControlConfig(effectID: number): ConfigRow<'UnitBuffControl'> | undefined {
    return this.index?.UnitBuffControl.get(effectID);
  }
  getBuffSkillConfig(effectID: number): ConfigRow<'UnitBuffSkill'> | undefined {
    return this.index?.UnitBuffSkill.get(effectID);
  }
  getBuffStateListConfig(state: number): ConfigRow<'UnitBuffStateList'> | undefined {
    return this.index?.UnitBuffStateList.get(state);
  }
  getSkillInspireConfig(skillID: number): ConfigRow<'UnitSkillInspire'> | undefined {
    return this.index?.UnitSkillInspire.get(skillID);
  }
  getSkillChargeConfig(skillID: number): ConfigRow<'UnitSkillCharge'> | undefined {
    return this.index?.UnitSkillCharge.get(skillID);
  }
  getSkillExtraAttrConfig(id: number): ConfigRow<'UnitSkillExtraAttr'> | undefined {
    return this.index?.UnitSkillExtraAttr.get(id);
  }
  getSkillBeheadConfig(id: number): ConfigRow<'UnitSkillBehead'> | undefined {
    return this.index?.UnitSkillBehead.get(id);
  }
  getPassiveSkillConfig(id: number): ConfigRow<'UnitPassiveSkillList'> | undefined {
    return this.index?.UnitPassiveSkillList.get(id);
  }
  /**
   * A skill without rows gives undefined, not an empty list.
   */
  getSkillMultipleChargeConfig(skillID: number): readonly ConfigRow<'UnitSkillMultipleCharge'>[] | undefined {
    return this.index?.UnitSkillMultipleCharge.get(skillID);
  }
  getSkillCircleRotationConfig(skillID: number): readonly ConfigRow<'UnitSkillCircleRotation'>[] | undefined {
    return this.index?.UnitSkillCircleRotation.get(skillID);
  }

  /** The rows of a type on a map, by unit id. */
  getFunctionConfigAry(type: number, mapID: number): ReadonlyMap<number, ConfigRow<'FunctionUnit'>> | undefined {
    // The map comes first in the index but second in the parameters. Both are plain numbers, so
    // the compiler doesn't notice if a caller swaps them.
    return this.index?.FunctionUnit.get(mapID)?.get(type);
  }
  getFunctionAttrConfig(type: number, unitID: number, mapID: number): ConfigRow<'FunctionUnit'> | undefined {
    return this.getFunctionConfigAry(type, mapID)?.get(unitID);
  }
  /**
   * Finds a building by its type, where `getFunctionBuildingConfig` needs the unit id.
   */
  getFunctionBuildingConfigByType(type: number): ConfigRow<'FunctionBuilding'> | undefined {
    return this.index?.buildingOfType.get(type);
  }
  /** The rows of teleports by map, then by unit id. */
  get functionTeleportMap(): ReadonlyMap<number, ReadonlyMap<number, ConfigRow<'FunctionTeleportation'>>> {
    // Falls back to an empty map, so callers can iterate without a check even before the index
    // exists.
    return this.index?.FunctionTeleportation ?? new Map();
  }
  getFunctionTeleportConfig(unitID: number, mapID: number): ConfigRow<'FunctionTeleportation'> | undefined {
    return this.index?.FunctionTeleportation.get(mapID)?.get(unitID);
  }
  getFunctionTeleportationCircleConfig(unitID: number, mapID: number): ConfigRow<'FunctionTeleportationCircle'> | undefined {
    return this.index?.FunctionTeleportationCircle.get(mapID)?.get(unitID);
  }
  getFunctionDeathHeroConfig(unitID: number, mapID: number): ConfigRow<'FunctionDeathHero'> | undefined {
    return this.index?.FunctionDeathHero.get(mapID)?.get(unitID);
  }
}
provide('UnitConfigManager', () => UnitConfigManager.Instance);
