/*
 * Ties each kind of unit to the classes it is built from, so that code can pick one entry and get
 * matching parts. `kinds` holds the fixed entries; `satisfies` checks them against `UnitKind` but
 * keeps their exact classes visible to the type checker. `KindsByType` is filled at run time and
 * finds the kind of an individual unit by type, then by id. Both hold classes, not instances: no
 * unit is constructed here.
 */
import { entryOf } from '#map/lists';
import { HeroAI } from '../hero/HeroAI';
import { HeroAttribute } from '../hero/HeroAttribute';
import { HeroController } from '../hero/HeroController';
import { HeroUnit } from '../hero/HeroUnit';
import { TeamController } from '../hero/TeamController';
import { TeamUnit } from '../hero/TeamUnit';
import { InformationDisplayAttribute, InformationDisplayController, InformationDisplayUnit } from '../info/InformationDisplayUnit';
import { LootController } from '../loot/LootController';
import { LootUnit } from '../loot/LootUnit';
import { MaterialAI } from '../material/MaterialAI';
import { MaterialAttribute } from '../material/MaterialAttribute';
import { MaterialController } from '../material/MaterialController';
import { MaterialUnit } from '../material/MaterialUnit';
import { BossAI } from '../monster/BossAI';
import { BossAttribute, BossController, BossUnit } from '../monster/BossUnit';
import * as enemy from '../monster/enemyHeroes';
import { MonsterAI } from '../monster/MonsterAI';
import { MonsterAttribute } from '../monster/MonsterAttribute';
import { MonsterController } from '../monster/MonsterController';
import { MonsterUnit } from '../monster/MonsterUnit';
import { EnemyHeroPhantasmAttribute, SummonMonsterAttribute } from '../monster/SummonMonsterAttribute';
import { SummonMonsterAI, SummonMonsterController, SummonMonsterUnit } from '../monster/SummonMonsterUnit';
import type { UnitController } from '../view/UnitController';
import type { BaseUnit } from './BaseUnit';
import type { UnitAI } from './UnitAI';
import type { UnitAttribute } from './UnitAttribute';

/** The classes that make up one kind of unit. */
export interface UnitKind<U extends BaseUnit = BaseUnit> {
  /**
   * The constructor takes no arguments, so whatever distinguishes one unit from another has to be
   * set after construction.
   */
  readonly Unit: new () => U;
  /**
   * `team`, `loot` and `informationDisplay` have no AI, so readers of this field must allow for
   * undefined.
   */
  readonly AI?: typeof UnitAI;
  /**
   * Missing in `team` and `loot`. `informationDisplay` has attributes but no AI, so check the two
   * fields separately.
   */
  readonly Attribute?: typeof UnitAttribute;
  readonly Controller: typeof UnitController;
}

/** Special kinds of individual units, by type and id. */
export class KindsByType<U extends BaseUnit> {
  /**
   * Two levels, because ids need to be unique only within their type.
   */
  private readonly byType = new Map<number, Map<number, UnitKind<U>>>();

  /**
   * Setting the same type and id again replaces the earlier kind.
   */
  set(type: number, id: number, kind: UnitKind<U>): void {
    entryOf(this.byType, type, () => new Map()).set(id, kind);
  }
  /**
   * Returns undefined if either the type or the id is unknown, and adds nothing. After `set(2, 7,
   * kind)`, `get(2, 7)` finds the kind, while `get(2, 8)` and `get(3, 7)` don't.
   */
  get(type: number, id: number): UnitKind<U> | undefined {
    return this.byType.get(type)?.get(id);
  }
}

/** The kinds defined in this folder. All others are registered with the factory. */
export const kinds = {
  team: { Unit: TeamUnit, Controller: TeamController },
  hero: { Unit: HeroUnit, AI: HeroAI, Attribute: HeroAttribute, Controller: HeroController },
  monster: { Unit: MonsterUnit, AI: MonsterAI, Attribute: MonsterAttribute, Controller: MonsterController },
  boss: { Unit: BossUnit, AI: BossAI, Attribute: BossAttribute, Controller: BossController },
  summon: { Unit: SummonMonsterUnit, AI: SummonMonsterAI, Attribute: SummonMonsterAttribute, Controller: SummonMonsterController },
  enemyHero: {
    Unit: enemy.EnemyHeroUnit,
    AI: enemy.EnemyHeroAI,
    Attribute: enemy.EnemyHeroAttribute,
    Controller: enemy.EnemyHeroController,
  },
  phantasm: {
    Unit: enemy.EnemyHeroPhantasmUnit,
    AI: enemy.EnemyHeroPhantasmAI,
    Attribute: EnemyHeroPhantasmAttribute,
    Controller: enemy.EnemyHeroPhantasmController,
  },
  material: { Unit: MaterialUnit, AI: MaterialAI, Attribute: MaterialAttribute, Controller: MaterialController },
  loot: { Unit: LootUnit, Controller: LootController },
  informationDisplay: { Unit: InformationDisplayUnit, Attribute: InformationDisplayAttribute, Controller: InformationDisplayController },
} satisfies Record<string, UnitKind>;
