import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import type { MaterialUnit } from '#battle/units/material/MaterialUnit';
import { SingletonComponent } from '#framework/base/SingletonComponent';
import { ConfigModule } from '#framework/config/ConfigModule';
import { ConfigTables } from '#framework/lists/ConfigTables';
import { provide, services } from '#framework/services';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import type { DamageAreaUnit } from '../areas/DamageAreaUnit';
import type { DotBuffEffectData, HotBuffEffectData } from '../buffs/overTimeEffects';
import type { UnitBuffData } from '../buffs/UnitBuffData';
import type { BulletUnit } from '../bullets/BulletUnit';
import type { SkillCreatureData } from '../data/SkillCreatureData';
import type { SkillEffectData } from '../data/SkillEffectData';
import type { TriggerSkillUnit } from '../triggers/TriggerSkillUnit';
import { BattleResult } from './BattleResult';
import { applyBuff, disperse, shortenControl } from './buffs';
import { getRandomResult } from './chance';
import { createBullets, createDamageArea, createSummons, createTriggeredSkill, createTriggerUnit } from './creatures';
import { DeferredActions } from './DeferredActions';
import { preSettleDot, settleHit } from './damage';
import { computeHealing, type Elements } from './formulas';
import { type KillerInfo, Killers } from './Killers';
import { createFunctionChest, getExpBonusValue, getHeroExpAttrBonus, handleLoot, settleGatherHit, yieldsLoot } from './loot';
import { battleObserver } from './observer';
import { SpecialAttributes } from './SpecialAttributes';
import { UnitElementalConfig } from './UnitElementalConfig';

declare module '#framework/services' {
  interface Services {
    BattleSettlement: BattleSettlement;
  }
}

const CREATURE = pb.CREATURE_UNIT_TYPE;

/** Computes all outcomes of a battle. This class runs the steps in their order; most steps are implemented in the files beside it. */
export class BattleSettlement extends SingletonComponent<BattleSettlement>('BattleSettlement') {
  /** Constants of battles. All are 0 before `initWithConfig`, which makes every speed 0, too. */
  constants: Readonly<pb.UnitConstRow> = new pb.UnitConstRow();
  elements: Elements = new Map();
  readonly specials = new SpecialAttributes(this);
  private readonly record = new DeferredActions();
  private readonly killers = new Killers();
  private castCount = 0;

  readonly getRandomResult = getRandomResult;
  readonly settleSkillExtraEffect = disperse;
  readonly handleLoot = handleLoot;
  readonly getHeroExpAttrBonus = getHeroExpAttrBonus;
  readonly getExpBonusValue = getExpBonusValue;
  readonly createFunctionChest = createFunctionChest;

  initWithConfig(): void {
    this.constants = ConfigModule.getConfigObj(ConfigTables.UnitConst) ?? this.constants;
    const rows = ConfigModule.getConfigAry(ConfigTables.UnitElemental) ?? [];
    this.elements = new Map(rows.map(row => [row.ElementalType, new UnitElementalConfig(row)]));
  }

  // --- speeds

  clampMspd(value: number): number {
    return Math.min(Math.max(value, 0), this.constants.MaxMspd);
  }
  clampAspd(value: number): number {
    return Math.min(Math.max(value, this.constants.MinAspd), this.constants.MaxAspd);
  }
  /** Returns the part of `delta` that the limits of the moving speed allow. */
  limitMspdDelta(current: number, delta: number): number {
    return this.clampMspd(current + delta) - current;
  }
  /** Returns the part of `delta` that the limits of the attack speed allow. */
  limitAspdDelta(current: number, delta: number): number {
    return this.clampAspd(current + delta) - current;
  }
  /** Returns the highest attack speed. */
  takeMaspd(): number {
    return this.constants.MaxAspd;
  }

  // --- skills

  /**
   * Finds the effect's targets from the view of `caster`, and settles the effect on them with `actor` as its source. Returns the targets.
   */
  castEffect(
    caster: BattleUnit,
    current: BattleUnit | null,
    skill: CommonAtkSkill,
    effect: SkillEffectData,
    actor = caster,
  ): BattleUnit[] | null {
    const targets = skill.getCastSkillTargetUnitAry(caster, current, effect);
    if (targets) this.onSettleUnitSkill(actor, targets, skill, effect);
    return targets;
  }

  onSettleUnitSkill(unit: BattleUnit, targets: readonly (BattleUnit | null)[], skill: CommonAtkSkill, effect: SkillEffectData): void {
    battleObserver()?.onSettleUnitSkill(unit, skill, effect);
    if (skill.getSkillCastIndex() === 0) skill.setSkillCastIndex(++this.castCount);
    for (const target of targets) {
      if (!target) continue;
      const result = new BattleResult(unit, target, skill, effect);
      if (!target.isDeathState()) {
        if (!this.settle(result, this.applyEffect)) return;
        if (effect.isBuffSkill()) this.settleBuff(result);
      }
      if (effect.isCreatureSkill()) this.settleCreature(result);
    }
  }

  private applyEffect(result: BattleResult): void {
    const effect = result.SkillEffect!;
    try {
      effect.addExtraAttr(result.Unit, result.TargetUnit);
      if (effect.isHittingSkill()) this.settleSkillDamage(result);
      else this.settleHealing(result);
    } finally {
      effect.removeExtraAttr();
    }
    this.settleSkillExtraEffect(result);
  }

  settleSkillDamage(result: BattleResult): void {
    const hitting = result.SkillEffect?.getHittingData();
    if (result.Skill && hitting) settleHit(this, result, result.Skill, hitting);
  }

  settleHealing(result: BattleResult): void {
    const healing = result.SkillEffect?.getSkillHealingData();
    if (!healing) return;
    computeHealing(result, healing.getCoefHealth(), healing.getFixedHealth(), this.constants);
    result.TargetUnit.getUnitAi().otaHiVau(result);
  }

  // --- records

  /**
   * Opens the record, applies and closes it. Errors are logged, and don't stop later records. Returns false if the record can't be opened.
   */
  private settle(result: BattleResult, apply: (this: this, result: BattleResult) => void): boolean {
    try {
      if (!this.onBattleResultStart(result)) return false;
      apply.call(this, result);
    } catch (error) {
      console.error(error);
    }
    this.afterDealWithBattleResult(result);
    return true;
  }

  onBattleResultStart(result: BattleResult): boolean {
    if (!this.record.open(result)) return false;
    GameMapManager.Instance.CurMapManager?.onPreReceiveBattleResult(result);
    return true;
  }

  afterDealWithBattleResult(result: BattleResult): void {
    try {
      this.announce(result);
    } catch (error) {
      console.error(error);
    }
    this.record.close();
  }

  /** Runs an action after the open record has closed, or at once if none is open. Hooks must start their actions this way. */
  appendSettleAction(action: () => void): void {
    this.record.defer(action);
  }

  private announce(result: BattleResult): void {
    const { SourceUnit, TargetUnit, IsStruckDown } = result;
    const map = GameMapManager.Instance.CurMapManager;
    if (IsStruckDown) this.handleKill(result);
    battleObserver()?.onReceiveBattleResult(result);
    map?.onReceiveBattleResult(result);
    if (IsStruckDown) {
      TargetUnit.onCompleteStruckDown(result);
      if (TargetUnit.isHero() && map?.getTeamUnit()?.isTeamDefeat()) map.onTeamDefeated();
    }
    SourceUnit.afterDealWithBattleResult(result);
    TargetUnit.afterDealWithBattleResult(result);
  }

  // --- kills and gathering

  private handleKill(result: BattleResult): void {
    const fallen = result.TargetUnit;
    if (fallen.isHero()) {
      const killer = this.killers.add(result);
      services.HeroBubbleManager.onHeroBeKill(result, killer);
    } else if (fallen.isMonster() && !fallen.isSummonMonster() && yieldsLoot(fallen)) {
      GameMapManager.Instance.CurMapManager?.checkMonsterRandomLoot(result);
      this.handleLoot(result);
      void this.createFunctionChest(fallen);
    }
  }

  /** True if a hero of the line-up was last killed by this unit with this skill. An id of 0 matches all. */
  isAnyStartingHeroKilledBy(unitID = 0, skillID = 0): boolean {
    return this.killers.hasKilled(unitID, skillID);
  }
  /** Returns the boss that has killed a hero of the line-up, or null. */
  getStartingHeroBossKiller(): KillerInfo | null {
    return this.killers.firstBoss();
  }

  onSettleMaterialUnit(hero: HeroUnit, material: MaterialUnit): void {
    settleGatherHit(hero, material);
  }

  // --- buffs

  settleBuff(result: BattleResult): void {
    const { Unit, SourceUnit, TargetUnit, Skill, SkillEffect } = result;
    if (!SkillEffect || TargetUnit.isDeathState()) return;
    for (const buffID of SkillEffect.getBuffIDAry()) {
      const buff = this.onSettleUnitBuff(Unit, TargetUnit, buffID, Skill);
      if (buff) SourceUnit.onUnitSettleBuff(result, buff);
    }
  }

  /** Applies a buff to a unit. All buffs are added here. */
  onSettleUnitBuff(source: BattleUnit, target: BattleUnit, buffID: number, skill: CommonAtkSkill | null = null): UnitBuffData | null {
    return applyBuff(this, source, target, buffID, skill);
  }

  /** Applies buffs from a unit to itself. Returns the indices of those that were applied. */
  settleOwnBuffs(unit: BattleUnit, buffIDs: readonly number[]): number[] {
    return buffIDs.flatMap(buffID => this.onSettleUnitBuff(unit, unit, buffID)?.getBuffIndex() ?? []);
  }

  /** Shortens a control buff by its target's toughness. */
  settleToughness(target: BattleUnit, buff: UnitBuffData): void {
    shortenControl(target, buff, this.constants.ToughnessMinPercent);
  }

  /** Computes the damage of every tick, when the effect starts. */
  preSettleUnitDotBuff(buff: UnitBuffData, effect: DotBuffEffectData): BattleResult {
    return preSettleDot(this, buff, effect);
  }
  /** Applies one tick of damage. */
  onSettleUnitDotBuff(result: BattleResult): void {
    if (result.Damage <= 0 || result.TargetUnit.isDeathState()) return;
    // Resets the flags of the previous tick, so that a kill isn't reported again after a revival.
    result.IsStruckDown = result.IsShield = result.IsUndying = false;
    this.settle(result, applyDamageTick);
    result.Damage = result.InitialDamage;
  }

  /** Computes the healing of every tick, when the effect starts. */
  preSettleUnitHotBuff(buff: UnitBuffData, effect: HotBuffEffectData): BattleResult {
    const result = new BattleResult(buff.getCreatorUnit(), buff.getTargetUnit(), effect);
    computeHealing(result, effect.getCoefHealth(), effect.getFixedHealth(), this.constants);
    return result;
  }
  /** Applies one tick of healing. */
  onSettleUnitHotBuff(result: BattleResult): void {
    if (result.Healing > 0 && !result.TargetUnit.isDeathState()) this.settle(result, applyHealingTick);
  }

  // --- creatures

  settleCreature(result: BattleResult): void {
    const { Skill, SkillEffect } = result;
    if (!SkillEffect) return;
    for (const entry of SkillEffect.getCreatureUnitAry()) {
      switch (entry.CreatureType) {
        case CREATURE.CREATURE_UNIT_TYPE_BULLET:
          this.settleBullet(result, entry);
          break;
        case CREATURE.CREATURE_UNIT_TYPE_SUMMON:
          this.settleSummon(result, entry);
          break;
        case CREATURE.CREATURE_UNIT_TYPE_TRIGGER_SKILL:
          this.settleTriggerSkillCreature(result, entry);
          break;
        case CREATURE.CREATURE_UNIT_TYPE_DAM_AREA:
          // Charges create their own areas where they land, once per charge instead of once per target.
          if (!Skill?.IsChargeSkill() && !Skill?.IsContinuousCharge()) this.settleDamageArea(result, entry.CreatureUnitID);
      }
    }
  }

  settleBullet(result: BattleResult, entry: SkillCreatureData, roundIndex = 0, totalRounds = 0): BulletUnit[] | null {
    return createBullets(result, entry, roundIndex, totalRounds);
  }
  settleSummon(result: BattleResult, entry: SkillCreatureData, roundIndex = 0, totalRounds = 0): void {
    createSummons(result, entry, roundIndex, totalRounds);
  }
  settleDamageArea(result: BattleResult, unitID: number): DamageAreaUnit | null {
    return createDamageArea(result, unitID);
  }
  settleTriggerSkillCreature(result: BattleResult, entry: SkillCreatureData): void {
    createTriggeredSkill(this, result, entry);
  }

  /**
   * Casts a skill outside of an attack. If there are effects to show, a trigger-skill unit plays them and hits with them. Otherwise the
   * skill hits at once.
   */
  settleTriggerSkill(
    unit: BattleUnit,
    target: BattleUnit | null,
    skill: CommonAtkSkill,
    resIDs?: readonly number[] | null,
    hittingResIDs?: readonly number[] | null,
    delay = 0,
  ): TriggerSkillUnit | null {
    if (resIDs?.[0]) return createTriggerUnit(unit, target, skill, resIDs, delay);
    skill.onPreDealCastSkill(unit, target);
    skill.onExecuteSkillData();
    skill.setHittingEffectResIDs(hittingResIDs);
    for (const effect of skill.getSkillEffectAry()) this.castEffect(unit, target, skill, effect);
    skill.resetData();
    return null;
  }
}
provide('BattleSettlement', () => BattleSettlement.Instance);

function applyDamageTick(result: BattleResult): void {
  result.TargetUnit.getUnitAi().onHurttingDotDamage(result);
  result.SourceUnit.getUnitAi().onBloodSteal(result);
}

function applyHealingTick(result: BattleResult): void {
  result.TargetUnit.getUnitAi().onGettingHotHealing(result);
}
