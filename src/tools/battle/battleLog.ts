/*
 * Writes battle events to the console as tagged text and decides whose events are wanted.
 * `logResult` splits a result into separate lines for a miss, damage, death and healing, and
 * `getTags` adds the bracketed marks. It doesn't consult the flags itself, so callers have to ask
 * `isLogged` first.
 */
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { BattleTestConst } from '#framework/lists/MainConst';
import { MapRunningTime } from '#map/MapGameTime';
import { elementNames, getUnitName } from './names';

/**
 * Reads the flags at each call, so a switch takes effect in the middle of a fight.
 */
export const isLogged = (source: BattleUnit): boolean =>
  source.isHero() ? BattleTestConst.HeroAttackLog : BattleTestConst.NotHeroAttackLog;

// Printed directly, since developers' consoles show only errors of loggers. Builds have a silent console.
export const battleLog = (text: string): void => console.info(`[战斗日志][${Math.round(MapRunningTime)}]${text}`);
export const battleStatLog = (text: string): void => console.info(`[战斗统计]${text}`);
export const battleInfoLog = (info: object): void => console.info('filtered info:', info);

export function getTags(result: BattleResult): string {
  const { Skill: skill, ElementalDamageMap: elements } = result;
  // The part of the damage that wasn't dealt: 120 initially and 50 in the end gives 70. The marks
  // for undying and shield both print this number.
  const prevented = result.InitialDamage - result.Damage;
  const { specials } = BattleSettlement.Instance;
  const tags = [
    result.IsHightCrit ? '[会心一击]' : result.IsCrit && '[暴击]',
    result.IsBehead && '[斩杀]',
    result.IsBlock && '[格挡]',
    result.IsUndying && `[不朽:免疫${prevented}点伤害]`,
    result.IsShield && `[护盾:吸收${prevented}]`,
    result.RealDamage !== 0 && '[真实伤害]',
    skill && specials.isBlockAttackAttrSkill(skill) && '[格挡反击]',
    skill && specials.isEvaHealingAttrSkill(skill) && '[闪避恢复]',
    elements && `[${[...elements].map(([element, value]) => `${elementNames.get(element)}:${value};`).join('')}]`,
  ];
  // Marks whose condition fails leave a falsy value in the list, which must be removed before
  // joining.
  return tags.filter(Boolean).join('');
}

export function logResult(result: BattleResult): void {
  const target = getUnitName(result.TargetUnit);
  const buff = result.DotBuff ?? result.HotBuff;
  // A skill takes precedence over a buff as the cause. With neither, the unit's name stands alone.
  const cause = result.Skill ? `[技能ID-${result.Skill.getSkillID()}]` : buff ? `[BuffID-${buff.getBuffData().getBuffID()}]` : '';
  const actor = getUnitName(result.Unit) + cause;
  if (result.IsEva) battleLog(`${actor}未命中${target}`);
  // A blocked hit is logged even if its initial damage is 0. The line for a death is nested here,
  // so it appears only after a line for damage.
  if (result.InitialDamage > 0 || result.IsBlock) {
    const stolen = result.IsBloodSteal ? `吸血:${result.BloodSteal};` : '';
    battleLog(`${actor}对${target}造成伤害:${result.Damage};${stolen}${getTags(result)}`);
    if (result.IsStruckDown) battleLog(`${target}死亡;`);
  }
  if (result.Healing > 0) battleLog(`${actor}对${target}治疗:${result.Healing};${getTags(result)}`);
}
