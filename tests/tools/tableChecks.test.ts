/*
 * Runs the table checks on the sample world plus a few added rows and compares the console lines
 * that come out. The small builders turn one or two fields into a set of extra tables and build on
 * one another, so a case states little more than what is special about it. For each case
 * findings() puts spies in place of the config source, the console and the shared unit manager,
 * rebuilds the unit configuration, runs the checks and returns the collected lines. The rows must
 * be in place before the configuration is rebuilt, and the spies are undone after each test.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { rows } from '#peer/tables';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { checkAll } from '#tools/battle/configChecks';

const { SKILL_AI_TYPE: AI, CREATURE_UNIT_TYPE: C, UNIT_BUFF_EFFECT: E, UNIT_BUFF_STATE: S, ATTR_TYPE: A } = pb;
/**
 * The keys come from the parameter type of rows(), so a misspelt table name in a literal doesn't
 * compile. The rows are typed only as objects, which is why message instances and plain literals
 * can be mixed.
 */
type Tables = Partial<Record<Parameters<typeof rows>[0], object[]>>;

afterEach(() => vi.restoreAllMocks());

/** Returns what a developer's console shows of the checks of the sample world with these rows added. */
function findings(added: Tables): string[] {
  const lines: string[] = [];
  Logger.level = LogLevel.ERROR;
  // Added rows come after the sample rows and replace none of them, even if an ID is the same. A
  // table without additions yields the sample rows alone. Each call builds a new array.
  vi.spyOn(ConfigModule, 'getConfigAry').mockImplementation(key => [...rows(key), ...(added[key] ?? [])] as never);
  // Both levels write into one array, in the order of the calls. Only the last argument is kept,
  // so whatever the caller puts before the message is dropped.
  for (const level of ['error', 'warn'] as const) vi.spyOn(console, level).mockImplementation((...line) => void lines.push(line.at(-1)));
  // A new manager keeps what an earlier case loaded out of this one. The config spy is already
  // active here, and the getter must be mocked before the next line, which reaches the manager
  // through it.
  vi.spyOn(UnitConfigManager, 'Instance', 'get').mockReturnValue(new UnitConfigManager());
  UnitConfigManager.Instance.onInitUnitConfig();
  checkAll();
  return lines;
}

/**
 * An effect to which the checks have no objection. Cases spread their fields over it, and the
 * spread is shallow: Trigger: { TriggerTimes: 2 } replaces the whole Trigger, so
 * IsAnimationTrigger is gone, which is what that case needs.
 */
const validEffect = { Trigger: { IsAnimationTrigger: true }, Target: { MaxCount: 1 } };
const skill = (fields: Plain<pb.UnitSkillListRow>): Tables => ({ UnitSkillList: [new pb.UnitSkillListRow({ SkillID: 9, ...fields })] });
const effect = (fields: Plain<pb.SkillEffectConfig>): Tables => skill({ Effect: [{ ...validEffect, ...fields }] });
/**
 * The effect refers to unit 7, which the sample world must not contain. With a BulletAttribute row
 * for unit 7, the check gets past the missing unit and reports the bullet's skill 9 instead.
 */
const creature = (CreatureType: number): Tables => effect({ CreatureUnits: [{ CreatureType, CreatureUnitID: 7 }] });
/**
 * Skill 9 is added along with the hero, so an entry with SkillID 9 finds its skill, while one with
 * SkillID 6 is reported as missing.
 */
const hero = (entry: Plain<pb.HeroSkill>): Tables => ({ ...skill({}), HeroList: [new pb.HeroListRow({ UnitID: 5, HeroSkills: [entry] })] });
/**
 * The effect's ID 7 is the key under which attribute() and state() add the matching row. The DOT
 * case adds none, so 7 is reported. Effects given in `fields` replace this default list.
 */
const buff = (BuffEffectType: number, fields: Plain<pb.UnitBuffListRow> = {}): Tables => ({
  UnitBuffList: [new pb.UnitBuffListRow({ BuffID: 8, Effects: [{ BuffEffectType, BuffEffectID: 7 }], ...fields })],
});
/**
 * The sign of Value is weighed against BuffType: 500 on attack speed marked as a debuff gives the
 * wrong gain or loss type, while -500 on movement speed gets past that and is found to have the
 * wrong subtype.
 */
const attribute = (AttrType: number, Value: number, BuffType: number): Tables => ({
  ...buff(E.UNIT_BUFF_EFFECT_ATTR_BUFF, { BuffType }),
  UnitBuffAttr: [new pb.UnitBuffAttrRow({ BuffEffectID: 7, AttrInfo: { AttrType, Value } })],
});
const state = (fields: Plain<pb.UnitBuffStateRow>): Tables => ({
  ...buff(E.UNIT_BUFF_EFFECT_STATE),
  UnitBuffState: [new pb.UnitBuffStateRow({ BuffEffectID: 7, ...fields })],
});
const debuff = pb.UNIT_BUFF_TYPE.UNIT_BUFF_TYPE_DEBUFF;
const invisibleMonster = new pb.MonsterAttributeRow({ UnitID: 5, SkillIDs: [9], DisableBeSurround: true });

it.each<[string, Tables]>([
  ['', {}],
  ['', hero({ SkillID: 9, SkillIndex: 1 })],
  ['', attribute(A.ATTR_TYPE_SKILL_CD_PERCENT, 500, debuff)],
  ['', state({ BuffState: S.UNIT_BUFF_STATE_SHIELD, Hp: 1, SkillIDList: [0] })],
  ['[Hero] 英雄[5]的技能[6]不存在', hero({ SkillID: 6 })],
  ['[Hero] 英雄[5]的技能[9]的技能图标未配置', hero({ SkillID: 9, SkillIndex: 2 })],
  ['[Skill] 被动技能ID不存在： 6', hero({ SkillID: 9, SkillIndex: 1, PassiveSkillID: 6 })],
  [
    '[Monster] 隐形怪的技能槽位不能是普攻： 9',
    { ...skill({ SkillSpotType: pb.SKILL_SPOT_TYPE.SKILL_SPOT_TYPE_NORMAL }), MonsterAttribute: [invisibleMonster] },
  ],
  ['[Skill] 蓄力技能[9]没有在 UnitSkillCharge 中配置', skill({ SkillAIType: AI.SKILL_AI_TYPE_CHARGE })],
  ['[Skill] 多重蓄力未在 UnitSkillMultipleCharge 中配置： 9', skill({ SkillAIType: AI.SKILL_AI_TYPE_MULTIPLE_CHARGE })],
  ['[Skill] 圆形旋转未在 UnitSkillCircleRotation 中配置', skill({ SkillAIType: AI.SKILL_AI_TYPE_CIRCLE_ROTATION })],
  [
    '[Skill] 区域技能的isAnimationTrigger 必须配置为 0； 技能ID:9',
    skill({ SkillAIType: AI.SKILL_AI_TYPE_DAMAGE_AREA, Effect: [validEffect] }),
  ],
  ['[Skill] 未配置时间循环的技能效果，isAnimationTrigger 必须配置为 1； 技能ID:9', effect({ Trigger: { TriggerTimes: 2 } })],
  ['[Skill] 效果最大数量必须大于0；技能ID:9', effect({ Target: null })],
  ['[Skill] 同一技能效果不能即造成伤害，又治疗；技能ID: 9', effect({ Hitting: {}, Healing: {} })],
  ['[Buff] 技能[9]的BuffID 不存在:6', effect({ BuffIDs: [6] })],
  ['[Skill] 额外属性 ID 不存在:77', effect({ ExtraAttrIDs: [77] })],
  ['[Skill] 斩杀 ID 不存在:77', effect({ Hitting: { BeheadConfigID: 77 } })],
  ['[Skill] 子弹UnitID不存在:7', creature(C.CREATURE_UNIT_TYPE_BULLET)],
  ['[Skill] 子弹技能算法类型错误:9', { ...creature(C.CREATURE_UNIT_TYPE_BULLET), BulletAttribute: [{ UnitID: 7, SkillID: 9 }] }],
  ['[Skill] 区域技能ID不存在:6', { ...creature(C.CREATURE_UNIT_TYPE_DAM_AREA), DamageAreaAttribute: [{ UnitID: 7, SkillID: 6 }] }],
  ['[Skill] 召唤物 UnitID 不存在： 7', creature(C.CREATURE_UNIT_TYPE_SUMMON)],
  ['[Skill] 触发技能 UnitID 不存在: 7', creature(C.CREATURE_UNIT_TYPE_TRIGGER_SKILL)],
  ['[Buff] 被动技能BuffID 不存在:6', { UnitPassiveSkillList: [{ ID: 5, BuffIDs: [6] }] }],
  ['[Buff] Buff效果的持续时间高于Buff的持续时间；BuffID:8', buff(0, { Effects: [{ Duration: 1 }] })],
  ['[Buff] DOT效果ID不存在:7', buff(E.UNIT_BUFF_EFFECT_DOT)],
  ['[Buff] Buff的增益/减益类型错误；BuffID: 8', attribute(A.ATTR_TYPE_ASPD_PERCENT, 500, debuff)],
  ['[Buff] Buff子类型错误；BuffID: 8', attribute(A.ATTR_TYPE_MSPD_PERCENT, -500, debuff)],
  ['[Buff] 背水状态配置不全；BuffEffectID: 7', state({ BuffState: S.UNIT_BUFF_STATE_LOST_HP, HpPercent: 1 })],
  ['[Buff] Buff状态中的技能ID不存在:6', state({ BuffState: S.UNIT_BUFF_STATE_DEATH_SKILL, SkillIDList: [6] })],
])('finds "%s" and nothing else (%#)', (finding, added) => {
  // The whole list is compared, so a second finding, or the same one reported twice, fails the
  // case just as a missing one does.
  expect(findings(added)).toEqual(finding ? [finding] : []);
});
