/*
 * Derives a summoned monster's attributes from a summon row and from another unit in the fight. A
 * normal summon starts with its own monster row and replaces some values with shares of its
 * creator's, while a phantasm takes values, ranges and skills from the unit that was hit. Both
 * paths go through `initWithSummonConfig`, which stores the row behind the getters, so these can't
 * be read before the initialisation.
 */
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import { TenThousand } from '../attributes/AttributeUtility';
import { MonsterAttribute, type MonsterRow } from './MonsterAttribute';

export type SummonRow = ConfigRow<'SummonAttribute'>;

/**
 * Rates count in parts of `TenThousand`, and the result is rounded down: 7 at a rate of half
 * `TenThousand` is 3.5, which gives 3.
 */
const share = (value: number, rate: number): number => Math.floor((value * rate) / TenThousand);

export class SummonMonsterAttribute extends MonsterAttribute {
  private summon!: SummonRow;

  /** Life time in milliseconds; 0 for no limit. */
  get LifeDuration(): number {
    return this.summon.Duration;
  }
  /** Milliseconds after the appearance in which the monster neither attacks nor is attacked. */
  get AppearIdleDuration(): number {
    return this.summon.AppearIdleDuration;
  }
  get AppearEffectResIDs(): readonly number[] {
    return this.summon.AppearEffectResIDs;
  }
  get DisappearSkillID(): number {
    return this.summon.DisappearSkillID;
  }
  get DisappearSkillResIDs(): readonly number[] {
    return this.summon.DisappearSkillResIDs;
  }
  get InitBuffIDs(): readonly number[] {
    return this.summon.InitBuffIDs;
  }

  /** Reads the monster's row. Some attributes are a share of the creator's. */
  initSummonAttributeData(result: BattleResult, monster: MonsterRow | null, summon: SummonRow): void {
    if (monster) this.initAttributeData(null, monster);
    this.initWithSummonConfig(summon);
    for (const { AttrType, Rate } of summon.AttrSpecialRates) {
      this.setAttrItemValue(AttrType, share(result.Unit.Attribute.getAttrItemValue(AttrType), Rate));
      // The monster row has already filled the life to its own maximum, so a new maximum needs
      // filling again.
      if (AttrType === pb.ATTR_TYPE.ATTR_TYPE_HP_VALUE) this.setFullHp();
    }
  }
  protected initWithSummonConfig(summon: SummonRow): void {
    this.summon = summon;
    this.setRespawnEnable(false);
    const rate = summon.SearchRangeRate;
    // A rate of 0 leaves the ranges as they are. Otherwise they must be set before this call,
    // since they are scaled in place; a second call would scale them twice.
    if (!rate) return;
    this._searchRange = share(this._searchRange, rate);
    this._enmityRange = share(this._enmityRange, rate);
    this._activeRange = share(this._activeRange, rate);
    this._strollRange = share(this._strollRange, rate);
  }
}

/** Attributes of a phantasm: a copy of the hero whom the summoning skill has hit. Buffs aren't copied. */
export class EnemyHeroPhantasmAttribute extends SummonMonsterAttribute {
  protected override _defaultSubColor = { r: 255, g: 34, b: 107, a: 1 };

  override initSummonAttributeData(result: BattleResult, _monster: MonsterRow | null, summon: SummonRow): void {
    const source = result.TargetUnit.Attribute;
    this._resID = source.resID;
    this.setRanges({ SearchRange: source.getSearchRange(), EnmityRange: source.getEnmityRange(), ActiveRange: source.getActiveRange() });
    const rates = new Map(summon.AttrSpecialRates.map(({ AttrType, Rate }) => [AttrType, Rate]));
    // A special rate that is absent or 0 gives way to the default rate.
    for (const [type, item] of source.AttrMap)
      this.setAttrItemValue(type, share(item.getValue(), rates.get(type) || summon.AttrDefaultRate));
    this.setFullHp();
    this.recordInitialSpeeds();
    for (const skill of source.AtkSkillAry) this.skills.learn(skill.getSkillID(), skill.getSkillIndex());
    for (const id of source.PassiveSkillMap.keys()) this.addPassiveSkill(id);
    this.initWithSummonConfig(summon);
  }
}
