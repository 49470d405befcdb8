/*
 * Creates units and picks their classes from overrides, registered kinds and defaults. Heroes,
 * bullets, summons and loot go through `make`, which takes a node from the pool and builds the
 * parts with `compose`; the unit then gets its data at once. Units of an area go through
 * `createUnit`, which returns a unit without a node and leaves the rest to its `createNode`
 * closure. Both paths draw their index ids from one counter. Kinds from other folders must be
 * registered before a unit needs them; otherwise a default is used, or the result is null.
 */
import { SpineBossConfig, StaticUnitPrefabNodeConfig } from '#battle/display/layoutTables';
import { UnitPoolManager } from '#battle/display/UnitPoolManager';
import type { DamageAreaUnit } from '#battle/skills/areas/DamageAreaUnit';
import type { BulletUnit } from '#battle/skills/bullets/BulletUnit';
import type { CreatureInfo } from '#battle/skills/data/SkillPositionData';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { TriggerSkillUnit } from '#battle/skills/triggers/TriggerSkillUnit';
import type { Prefab } from '#engine/assets/prefab';
import type { Node, Point } from '#engine/node';
import { Singleton } from '#framework/base/Singleton';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { ResManager } from '#framework/content/ResManager';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import type { HeroData } from '#heroes/team/HeroData';
import type { BasePropData } from '#items/records/BasePropData';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import { StaticUnit } from '#map/tiles/StaticUnit';
import type { GuildHeroUnit } from '#modes/guild/city/guildHero';
import { pb } from '#protocol/pb';
import type { BattleUnit } from '../fighting/BattleUnit';
import type { HeroUnit } from '../hero/HeroUnit';
import type { TeamUnit } from '../hero/TeamUnit';
import type { InfoDisplayRow, InformationDisplayUnit } from '../info/InformationDisplayUnit';
import type { LootUnit } from '../loot/LootUnit';
import type { MaterialRow } from '../material/MaterialAttribute';
import type { MaterialUnit } from '../material/MaterialUnit';
import type { EnemyHeroUnit } from '../monster/enemyHeroes';
import type { MonsterRow } from '../monster/MonsterAttribute';
import type { MonsterUnit } from '../monster/MonsterUnit';
import type { SummonRow } from '../monster/SummonMonsterAttribute';
import type { SummonMonsterUnit } from '../monster/SummonMonsterUnit';
import type { BaseUnit } from './BaseUnit';
import { currentMap } from './currentMap';
import { TestNewBossConfig } from './testSwitches';
import { UnitConfigManager } from './UnitConfigManager';
import { UnitNodeNamePrefix as Prefix } from './UnitConst';
import { KindsByType, kinds, type UnitKind } from './unitKinds';

declare module '#framework/services' {
  interface Services {
    UnitFactory: UnitFactory;
  }
}

type Maybe<T> = T | null | undefined;
type FunctionRow = ConfigRow<'FunctionUnit'>;
/**
 * The rows that `createUnit` accepts. They have no common tag, so `recipeOf` tells them apart by
 * their columns.
 */
type PlacedRow = MonsterRow | MaterialRow | FunctionRow | InfoDisplayRow;

/** How to create a unit of an area when it is first shown. */
interface Recipe {
  /**
   * Undefined if no classes are known for the row's type; `createUnit` then gives up with an
   * error.
   */
  readonly kind: UnitKind | undefined;
  readonly prefix: string;
  /**
   * Called when the node is needed, not when the recipe is made. It is called without its object,
   * so the pool's getters must work without `this`.
   */
  readonly takeNode: () => Node | null;
}

const { UNIT_CATEGORY: C, MONSTER_UNIT_TYPE: M } = pb;
const logger = new Logger('UnitFactory');
/**
 * A function rather than a constant, so that the pool manager isn't fetched while this module
 * loads.
 */
const pools = (): UnitPoolManager => UnitPoolManager.Instance;

/**
 * The classes for monsters without an override. Summoned monsters aren't listed, since they have
 * creation methods of their own; a type not found here gives an undefined kind.
 */
const monsterKinds = new Map<number, UnitKind<MonsterUnit>>([
  [M.MONSTER_UNIT_TYPE_NORMAL, kinds.monster],
  [M.MONSTER_UNIT_TYPE_ELITE, kinds.monster],
  [M.MONSTER_UNIT_TYPE_BOSS, kinds.boss],
  [M.MONSTER_UNIT_TYPE_HERO, kinds.enemyHero],
]);

/** Assigns the node to the unit, and then creates the unit's parts: the controller reads the node in its constructor. */
function compose<U extends BaseUnit>(unit: U, { AI, Attribute, Controller }: UnitKind, node: Node, name = node.name): U {
  // Without a `name` argument, as for bullets and loot, the node keeps the name that it has.
  node.name = name;
  unit.node = node;
  unit.onInit(AI, Attribute, Controller);
  return unit;
}
/**
 * Takes a node only if the kind is known, so that no node leaves the pool without a unit to own
 * it. Returns null if either is missing, and callers go on with `?.`. That also skips the
 * arguments of the call, so a `nextIndex()` among them uses up no id.
 */
function make<U extends BaseUnit>(kind: Maybe<UnitKind<U>>, takeNode: () => Node | null, name?: string): U | null {
  const node = kind && takeNode();
  return kind && node ? compose(new kind.Unit(), kind, node, name) : null;
}

/** Creates all units. The caller adds them to the map. Methods return null if a node or a table row is missing. */
export class UnitFactory extends Singleton<UnitFactory>() {
  /** Special classes for individual units. Monsters are listed by resource id, all others by unit id. */
  readonly overrides = {
    hero: new Map<number, UnitKind<HeroUnit>>(),
    enemyHero: new Map<number, UnitKind<EnemyHeroUnit>>(),
    monster: new KindsByType<MonsterUnit>(),
    material: new KindsByType<MaterialUnit>(),
    specialMaterial: new KindsByType<MaterialUnit>(),
  } as const;
  /**
   * The last id given. It is raised before use, so the first id is 101.
   */
  private _unitStartIndex = 100;
  private readonly bullets = new Map<number, UnitKind<BulletUnit>>();
  private readonly damageAreas = new Map<number, UnitKind<DamageAreaUnit>>();
  private readonly functions = new Map<number, UnitKind>();
  private readonly informationDisplays = new Map<number, UnitKind<InformationDisplayUnit>>();
  /**
   * Undefined until registered; `createTriggerSkillUnit` returns null until then.
   */
  private triggerSkill: UnitKind<TriggerSkillUnit> | undefined;
  /**
   * Starts with the normal material classes, so refreshed materials can be created without a
   * registration.
   */
  private specialMaterial: UnitKind<MaterialUnit> = kinds.material;
  private guildHero: UnitKind<GuildHeroUnit> | undefined;

  // --- registration of unit types from other folders, when their files load

  registerBullet(type: pb.BULLET_UNIT_TYPE, kind: UnitKind<BulletUnit>): void {
    // A second registration for the same type replaces the first.
    this.bullets.set(type, kind);
  }
  registerDamageArea(type: pb.DAMAGE_AREA_UNIT_TYPE, kind: UnitKind<DamageAreaUnit>): void {
    this.damageAreas.set(type, kind);
  }
  registerTriggerSkill(kind: UnitKind<TriggerSkillUnit>): void {
    this.triggerSkill = kind;
  }
  /**
   * Changes just the AI of a boss. Unit, attribute and controller classes are copied from
   * `kinds.boss`, and `recipeOf` finds the entry by the boss's resource id.
   */
  registerBossAI(resID: number, AI: typeof kinds.boss.AI): void {
    this.overrides.monster.set(M.MONSTER_UNIT_TYPE_BOSS, resID, { ...kinds.boss, AI });
  }
  /** Registers the classes for a type of building. Those of `FUNCTION_UNIT_TYPE_INIT` are the default for all other types. */
  registerFunction(type: pb.FUNCTION_UNIT_TYPE, kind: UnitKind): void {
    this.functions.set(type, kind);
  }
  registerInformationDisplay(type: pb.INFO_DISPLAY_UNIT_TYPE, kind: UnitKind<InformationDisplayUnit>): void {
    this.informationDisplays.set(type, kind);
  }
  /** Registers the classes for materials that the server refreshes. */
  registerSpecialMaterial(kind: UnitKind<MaterialUnit>): void {
    this.specialMaterial = kind;
  }
  registerGuildHero(kind: UnitKind<GuildHeroUnit>): void {
    this.guildHero = kind;
  }

  private nextIndex(): number {
    return ++this._unitStartIndex;
  }
  /**
   * Writes the id into the record, so that a unit created later from the same record gets the same
   * one. An `IndexID` of 0 or less counts as not given: a record with 0 may become 101, and stays
   * 101 from then on.
   */
  private giveIndex(record: BaseUnitSaveData): void {
    if (record.IndexID <= 0) record.IndexID = this.nextIndex();
  }

  // --- heroes

  async createTeamUnit(): Promise<TeamUnit> {
    // The team's prefab is loaded and instantiated here, whereas the other nodes come from the
    // pool. The caller must therefore wait for the result.
    const prefab = await ResManager.loadAssetByPath<Prefab>('Main/Unit/Prefabs/Units/TeamUnit');
    return compose(new kinds.team.Unit(), kinds.team, prefab.instantiate());
  }
  createHeroUnit(hero: Maybe<HeroData>): HeroUnit | null {
    // A hero record with unit id 0 is treated like no hero.
    if (!hero?.UnitID) return null;
    // The id is drawn before the node, because the node's name contains it: index 101 gives
    // "HeroUnit101". An id is thus used up even if no node is available.
    const index = this.nextIndex();
    const unit = make(this.overrides.hero.get(hero.UnitID) ?? kinds.hero, pools().getHeroNode, Prefix.Hero + index);
    if (!unit) logger.warn('Create hero unit with null UnitNode');
    unit?.initUnitData(hero, index);
    // Starts the hero at its parent's origin, whatever position the pooled node had.
    unit?.node.setPosition(0, 0);
    return unit;
  }
  createEnemyHeroUnit(record: BaseUnitSaveData, hero: Maybe<HeroData>): EnemyHeroUnit | null {
    if (!hero?.UnitID) return null;
    // Must precede `make`, since the name contains the record's id. Hero 20 with index 105 becomes
    // "EnemyHeroUnit20_105".
    this.giveIndex(record);
    const kind = this.overrides.enemyHero.get(hero.UnitID) ?? kinds.enemyHero;
    const unit = make(kind, pools().getEnemyHeroNode, `${Prefix.EnemyHero}${hero.UnitID}_${record.IndexID}`);
    if (!unit) logger.warn('Create hero unit with null UnitNode');
    // The unit already has its node and parts here, whereas `createUnit` calls `init` before they
    // exist.
    unit?.init(record, hero.ResID);
    unit?.initUnitDataWithHeroData(record, hero);
    return unit;
  }
  createGuildHeroUnit(hero: Maybe<HeroData>, playerName: string, pointID: number, position: Readonly<Point>): GuildHeroUnit | null {
    if (!hero?.UnitID) return null;
    const index = this.nextIndex();
    const unit = make(this.guildHero, pools().getGuildHeroNode, Prefix.GuildHero + index);
    // Tells the two causes of a null unit apart: classes that aren't registered are logged as
    // information, a missing node as a warning.
    if (!this.guildHero) logger.info('Create guild hero unit with null UnitClass');
    else if (!unit) logger.warn('Create guild hero unit with null UnitNode');
    unit?.initUnitWithData(hero, playerName, index, pointID, position);
    return unit;
  }

  // --- units of an area

  /** Creates a unit with its ids and position. Its node, parts and data follow with `createNode`, when the map first shows the unit. */
  createUnit(category: typeof C.UNIT_CATEGORY_STATIC, record: BaseUnitSaveData): StaticUnit | null;
  createUnit(category: typeof C.UNIT_CATEGORY_MONSTER, record: BaseUnitSaveData, row: Maybe<MonsterRow>): MonsterUnit | null;
  createUnit(category: typeof C.UNIT_CATEGORY_MATERIAL, record: BaseUnitSaveData, row: Maybe<MaterialRow>): MaterialUnit | null;
  createUnit(category: pb.UNIT_CATEGORY, record: BaseUnitSaveData, row: Maybe<PlacedRow>): BaseUnit | null;
  /**
   * The overloads tie the return type to the category, but the code uses the category just for
   * static units and for the log. For all others the columns of `row` decide, so a caller must
   * pass a row that fits the category.
   */
  createUnit(category: pb.UNIT_CATEGORY, record: BaseUnitSaveData, row?: Maybe<PlacedRow>): BaseUnit | StaticUnit | null {
    // Comes before the check of `row`, because static units have none.
    if (category === C.UNIT_CATEGORY_STATIC) return this.createStaticUnit(record);
    if (!row) return null;
    this.giveIndex(record);
    // The classes are chosen now, not when the node is created. An override set in between has no
    // effect on this unit.
    const { kind, prefix, takeNode } = this.recipeOf(row);
    if (!kind) {
      logger.error('Can not found ClassList unitCategory = ', category, ', unitType = ', 'UnitType' in row ? row.UnitType : undefined);
      return null;
    }
    const unit = new kind.Unit();
    unit.init(record, row.ResID);
    // May be called repeatedly. If the unit has a node, that node is returned and nothing is built
    // again. If the pool has none, the result is null and a later call tries again.
    unit.createNode = () => {
      const node = unit.node ? null : takeNode();
      // `compose` must come first, so that the parts exist when the unit gets its data. A monster
      // with unit id 3001 in area 12 is named "MonsterUnit12_3001".
      if (node) compose(unit, kind, node, `${prefix}${record.AreaID}_${record.UnitID}`).initUnitData(record, row);
      return unit.node ?? null;
    };
    return unit;
  }
  private createStaticUnit(record: BaseUnitSaveData): StaticUnit | null {
    this.giveIndex(record);
    // Static units need a layout instead of a table row. Without an entry for the unit id, none is
    // created.
    const layout = StaticUnitPrefabNodeConfig.get(record.UnitID);
    if (layout) return new StaticUnit(record, layout[0]);
    logger.error("can't find static unit:", record.UnitID);
    return null;
  }
  /** Finds the classes for a row. The row's columns tell its kind, since battle modes use tables of their own. */
  private recipeOf(row: PlacedRow): Recipe {
    // `in` tests whether the column exists, not its value, so a `FunctionType` of 0 counts too.
    // Rows with none of the three tested columns are taken as monsters.
    if ('FunctionType' in row) {
      const kind = this.functions.get(row.FunctionType) ?? this.functions.get(pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_INIT);
      return { kind, prefix: Prefix.Function, takeNode: pools().getFunctionNode };
    }
    if ('InfoDisplayUnitType' in row) {
      const kind = this.informationDisplays.get(row.InfoDisplayUnitType) ?? kinds.informationDisplay;
      return { kind, prefix: Prefix.InformationDisplay, takeNode: pools().getInformationDisplayNode };
    }
    if ('GatherAnimType' in row) {
      const kind = row.IsSrvRefresh
        ? (this.overrides.specialMaterial.get(row.UnitType, row.UnitID) ?? this.specialMaterial)
        : (this.overrides.material.get(row.UnitType, row.UnitID) ?? kinds.material);
      return { kind, prefix: Prefix.Material, takeNode: pools().getMaterialNode };
    }
    // With the test switch on, the test's resource id replaces the row's in both lookups below:
    // the override and the boss's node.
    const resID = TestNewBossConfig.Switch ? TestNewBossConfig.ResID : row.ResID;
    // An override for the type and resource id takes precedence over the general classes for the
    // type.
    const kind = this.overrides.monster.get(row.UnitType, resID) ?? monsterKinds.get(row.UnitType);
    if (row.UnitType !== M.MONSTER_UNIT_TYPE_BOSS) return { kind, prefix: Prefix.Monster, takeNode: pools().getMonsterNode };
    // Bosses listed in `SpineBossConfig` need a different kind of node from the others.
    return { kind, prefix: Prefix.Boss, takeNode: SpineBossConfig.get(resID) ? pools().getSpineBossNode : pools().getBossNode };
  }

  // --- units created during a battle

  createBulletUnit(
    source: Maybe<BattleUnit>,
    target: BattleUnit,
    row: Maybe<ConfigRow<'BulletAttribute'>>,
    info: CreatureInfo,
  ): BulletUnit | null {
    if (!source || !row) return null;
    // A bullet type that nobody registered gives null here, without a message in the log.
    const unit = make(this.bullets.get(row.UnitType), pools().getBulletNode);
    unit?.initBulletUnitData(source, target, row, info, this.nextIndex());
    return unit;
  }
  createDamageAreaUnit(result: Maybe<BattleResult>, unitID: number): DamageAreaUnit | null {
    const row = UnitConfigManager.Instance.getDamageAreaAttributeConfig(unitID);
    if (!result || !row) return null;
    const unit = make(this.damageAreas.get(row.UnitType), pools().getDamageAreaNode);
    unit?.initDamageAreaUnitData(result, row, this.nextIndex());
    return unit;
  }
  /** Creates a unit that casts a skill with the source's attributes. */
  createTriggerSkillUnit(
    source: BattleUnit,
    target: BattleUnit | null,
    skillID: number,
    resIDs: readonly number[],
  ): TriggerSkillUnit | null {
    const unit = make(this.triggerSkill, pools().getTriggerSkillNode);
    unit?.initTriggerData(source, target, skillID, this.nextIndex());
    // Runs after `make`, which has created the `Attribute` that receives the source's values.
    unit?.Attribute.initTriggerAttributeData(source.Attribute.AttrMap, resIDs);
    return unit;
  }
  createSummonMonsterUnit(result: BattleResult, summon: Maybe<SummonRow>, info: CreatureInfo): SummonMonsterUnit | null {
    // `SummonUnitID` refers to the monster whose row the summon uses, while `UnitID` is the
    // summon's own. The monster's row is asked from the current map, not from `UnitConfigManager`.
    // A missing summon row ends in the same null as a missing monster.
    const monster = summon && currentMap().getMonsterAttrConfig(summon.SummonUnitID);
    if (!monster) return null;
    const unit = make(kinds.summon, pools().getMonsterNode, `${Prefix.SummonMonster}_${summon.UnitID}`);
    unit?.initSummonMonster(result, monster, summon, this.nextIndex(), info);
    return unit;
  }
  createEnemyHeroPhantasmUnit(result: BattleResult, summon: Maybe<SummonRow>, info: CreatureInfo): SummonMonsterUnit | null {
    if (!summon) return null;
    const unit = make(kinds.phantasm, pools().getHeroPhantasmNode, `${Prefix.EnemyHeroPhantasm}_${summon.UnitID}`);
    // Passes null in place of a monster row, since a phantasm is created from its summon row
    // without a monster lookup.
    unit?.initSummonMonster(result, null, summon, this.nextIndex(), info);
    return unit;
  }

  /** Creates the icon of a dropped item. A `count` of 0 uses the count of `prop`. */
  createLootUnit(creator: Maybe<BaseUnit>, prop: Maybe<BasePropData>, count = 0): LootUnit | null {
    if (!creator || !prop) return null;
    const unit = make(kinds.loot, pools().getLootNode);
    // `||` makes a count of 0 fall through to the item's own: 0 with a stack of 3 gives 3, while 1
    // stays 1.
    unit?.initPropData(creator, prop, count || prop.getPropCount(), this.nextIndex());
    return unit;
  }
  /**
   * Shows a single item however many `prop` holds: a stack of 5 still gives a count of 1.
   */
  createCollectUnit(creator: Maybe<BaseUnit>, prop: Maybe<BasePropData>): LootUnit | null {
    return this.createLootUnit(creator, prop, 1);
  }
}
provide('UnitFactory', () => UnitFactory.Instance);
