/*
 * Lets a hero's data fight as a monster, both for opponents in a team and for copies made by a
 * summoning skill. Opponents get their values and skills from `HeroKit` instead of a monster row,
 * and the unit hands over the saved record before the attributes are filled, as the last step
 * there recalls an earlier death. The copies inherit the whole course of a summoned monster and
 * differ here only in the figure prefix.
 */
import type { HeroData } from '#heroes/team/HeroData';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import type { FigureKind } from '../figure/figureTables';
import { HeroKit } from '../hero/HeroKit';
import { MonsterAI } from './MonsterAI';
import { MonsterAttribute } from './MonsterAttribute';
import { MonsterController } from './MonsterController';
import { EverPresentMonsterUnit } from './MonsterUnit';
import { SummonMonsterAI, SummonMonsterController, SummonMonsterUnit } from './SummonMonsterUnit';

const arenas = [pb.MAP_TYPE.MAP_TYPE_ARENA, pb.MAP_TYPE.MAP_TYPE_PEAK_ARENA];
/** Factor for heroes' ranges in arenas, so that the teams find each other across the field. */
const ARENA_REACH = 10;

/** An opponent's hero in arenas and towers. It has a hero's attributes and skills, but a monster's AI. */
export class EnemyHeroUnit extends EverPresentMonsterUnit {
  protected override _unitType: number = pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_HERO;
  /**
   * Set here because `initUnitDataWithHeroData` bypasses `initUnitData`, where other monsters get
   * this flag.
   */
  protected override _isNeedTakeSample = true;
  /**
   * `declare` only narrows the type. A real field here could reset what the base class has stored.
   */
  declare protected _attribute: EnemyHeroAttribute;

  override get Attribute(): EnemyHeroAttribute {
    return this._attribute;
  }
  initUnitDataWithHeroData(record: BaseUnitSaveData, hero: HeroData): void {
    this._initWithSaveData(record);
    this._unitID = hero.UnitID;
    this._attribute.setSaveData(record);
    this._attribute.initAttributeWithHeroData(hero);
    this.takeRanges();
  }
}

export class EnemyHeroAttribute extends MonsterAttribute {
  protected override _defaultSubColor = { r: 150, g: 0, b: 0, a: 1 };
  private _heroData!: HeroData;

  getHeroData(): HeroData {
    return this._heroData;
  }
  getHeroAttrType(): pb.HERO_ATTRIBUTE_TYPE {
    return this._heroData.AttrType;
  }
  setSaveData(record: BaseUnitSaveData): void {
    this._savedData = record;
  }
  initAttributeWithHeroData(hero: HeroData): void {
    // Without a config, an empty row supplies its default values for the respawn time and the
    // ranges.
    const row = hero.HeroConfig ?? new pb.HeroListRow();
    const kit = new HeroKit(this, this.skills);
    this._heroData = hero;
    this._resID = hero.ResID;
    kit.takeValues(hero);
    this.setFullHp();
    this.recordInitialSpeeds();
    this.setRespawnCD(row.RespawnCD);
    this.setRanges(row);
    if (arenas.some(type => GameMapManager.Instance.checkCurrentMapType(type))) {
      // The stroll range isn't scaled, since `setRanges` has already taken it from the plain
      // active range. An active range of 600 becomes 6000 here, but the stroll range stays at 300.
      this._searchRange *= ARENA_REACH;
      this._enmityRange *= ARENA_REACH;
      this._activeRange *= ARENA_REACH;
    }
    kit.takeSkills(hero);
    this.initWithRespawn();
  }
}

export class EnemyHeroAI extends MonsterAI {}

export class EnemyHeroController extends MonsterController {
  protected override _animatorNamePrefix: FigureKind = 'Hero';
}

/** A summoned copy of one of the player's heroes. */
export class EnemyHeroPhantasmUnit extends SummonMonsterUnit {}

export class EnemyHeroPhantasmAI extends SummonMonsterAI {}

export class EnemyHeroPhantasmController extends SummonMonsterController {
  protected override _animatorNamePrefix: FigureKind = 'Hero';
}
