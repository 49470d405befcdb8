/*
 * Looks up ids in the unit tables and logs those that lead nowhere or to a row of the wrong kind.
 * The checks return nothing, so callers simply go on to the next id. For a creature, the type
 * picks an entry of creatureChecks, which follows the creature's row to its skill or buffs and
 * stops there. The skill's own effects aren't entered, so skills and creatures that refer to each
 * other can't cause an endless loop.
 */
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { Logger } from '#framework/log/Logger';
import { pb } from '#protocol/pb';

// Shared by the checks of the battle's tables: these functions log references to rows that don't exist.

const logger = new Logger('GMBattleConfig');
/**
 * The instance is fetched at each use, so loading this module doesn't touch the manager.
 */
export const tables = (): UnitConfigManager => UnitConfigManager.Instance;

type Finding = (...parts: (string | number)[]) => void;
/**
 * Parts are joined by spaces: a text and the id 5 are logged as [Skill], the text and 5.
 */
export const skillFinding: Finding = (...parts) => logger.error(['[Skill]', ...parts].join(' '));
export const buffFinding: Finding = (...parts) => logger.error(['[Buff]', ...parts].join(' '));

/**
 * A hero's skill needs an icon unless its index is 1. The slot test at the end skips a missing
 * skill, which has already been logged.
 */
export function checkSkillID(unitID: number, skillID: number, skillIndex: number, isHero: boolean, hasNoNormalSlot = false): void {
  const [tag, kind] = isHero ? ['[Hero]', '英雄'] : ['[Monster]', '怪物'];
  const skill = tables().getSkillConfig(skillID);
  const name = `${tag} ${kind}[${unitID}]的技能[${skillID}]`;
  if (!skill) logger.error(`${name}不存在`);
  else if (isHero && skillIndex !== 1 && !skill.SkillIconID) logger.error(`${name}的技能图标未配置`);
  if (hasNoNormalSlot && skill?.SkillSpotType === pb.SKILL_SPOT_TYPE.SKILL_SPOT_TYPE_NORMAL)
    logger.error(`${tag} 隐形怪的技能槽位不能是普攻： ${skillID}`);
}

export function checkSkillIDExists(id: number, prefix = ''): void {
  if (!tables().getSkillConfig(id)) skillFinding(`${prefix}技能ID不存在：`, id);
}
export function checkPassiveSkillIDExists(id: number, prefix = ''): void {
  if (!tables().getPassiveSkillConfig(id)) skillFinding(`${prefix}被动技能ID不存在：`, id);
}
export function checkBuffIDExists(id: number, prefix = ''): void {
  if (!tables().getBuffConfig(id)) buffFinding(`${prefix}BuffID 不存在:${id}`);
}

/** Checks a bullet or a damage area, whose skill must have the given type. */
function checkCarrier(
  unitID: number,
  row: { SkillID: number } | undefined,
  [name, skillName]: readonly string[],
  type: pb.SKILL_AI_TYPE,
): void {
  // The row must be tested before the skill, because a missing row leaves the skill undefined too
  // and has no SkillID to report.
  const skill = row && tables().getSkillConfig(row.SkillID);
  if (!row) skillFinding(`${name}UnitID不存在:${unitID}`);
  else if (!skill) skillFinding(`${skillName}ID不存在:${row.SkillID}`);
  else if (skill.SkillAIType !== type) skillFinding(`${skillName}算法类型错误:${row.SkillID}`);
}

const { CREATURE_UNIT_TYPE: C, SKILL_AI_TYPE: AI } = pb;
const creatureChecks: Partial<Record<pb.CREATURE_UNIT_TYPE, (unitID: number) => void>> = {
  [C.CREATURE_UNIT_TYPE_BULLET]: id =>
    checkCarrier(id, tables().getBulletAttributeConfig(id), ['子弹', '子弹技能'], AI.SKILL_AI_TYPE_BULLET),
  [C.CREATURE_UNIT_TYPE_DAM_AREA]: id =>
    checkCarrier(id, tables().getDamageAreaAttributeConfig(id), ['区域技能', '区域技能'], AI.SKILL_AI_TYPE_DAMAGE_AREA),
  [C.CREATURE_UNIT_TYPE_SUMMON](id) {
    const summon = tables().getSummonAttrConfig(id);
    // A DisappearSkillID of 0 means that there is no such skill to check.
    if (!summon) skillFinding('召唤物 UnitID 不存在：', id);
    else if (summon.DisappearSkillID) checkSkillIDExists(summon.DisappearSkillID, '召唤物的消失');
    for (const buffID of summon?.InitBuffIDs ?? []) checkBuffIDExists(buffID, '召唤物的初始');
  },
  [C.CREATURE_UNIT_TYPE_TRIGGER_SKILL](id) {
    const trigger = tables().getTriggerSkillAttributeConfig(id);
    if (trigger) checkSkillIDExists(trigger.SkillID, '触发技能的');
    else skillFinding('触发技能 UnitID 不存在:', id);
  },
};
export function checkCreature(creature: pb.SkillCreatureConfig | null): void {
  // An absent creature, or one whose type has no entry in the table, passes without a finding.
  if (creature) creatureChecks[creature.CreatureType]?.(creature.CreatureUnitID);
}
