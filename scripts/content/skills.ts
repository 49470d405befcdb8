/*
 * Matches skill, buff and creature rows with the rows they depend on in other tables. The maps
 * turn a kind into the key of the table to search, one helper walks a table's rows and puts the
 * place into each message, and another looks for a row with the wanted values. Skills are followed
 * to their creatures and further rows, buffs to their effects, and bullets and damage areas back
 * to their skill. Findings go into the shared problems, and checking continues after each.
 */
import type { Row, Table, TableKey } from '#content/table';
import { pb } from '#protocol/pb';
import type { Problems } from './problems';
import type { Source } from './sources';

const KIND = pb.SKILL_AI_TYPE;
const CREATURE = pb.CREATURE_UNIT_TYPE;
const EFFECT = pb.UNIT_BUFF_EFFECT;

/**
 * A kind without an entry gives no table, so the lookup fails and the message says "any table".
 */
const creatureTables: Partial<Record<number, TableKey>> = {
  [CREATURE.CREATURE_UNIT_TYPE_BULLET]: 'BulletAttribute',
  [CREATURE.CREATURE_UNIT_TYPE_DAM_AREA]: 'DamageAreaAttribute',
  [CREATURE.CREATURE_UNIT_TYPE_SUMMON]: 'SummonAttribute',
  [CREATURE.CREATURE_UNIT_TYPE_TRIGGER_SKILL]: 'TriggerSkillAttribute',
};
const effectTables: Partial<Record<number, TableKey>> = {
  [EFFECT.UNIT_BUFF_EFFECT_ATTR_BUFF]: 'UnitBuffAttr',
  [EFFECT.UNIT_BUFF_EFFECT_DOT]: 'UnitBuffDot',
  [EFFECT.UNIT_BUFF_EFFECT_HOT]: 'UnitBuffHot',
  [EFFECT.UNIT_BUFF_EFFECT_STATE]: 'UnitBuffState',
  [EFFECT.UNIT_BUFF_EFFECT_CONTROL]: 'UnitBuffControl',
  [EFFECT.UNIT_BUFF_EFFECT_SKILL]: 'UnitBuffSkill',
};
/** Tables with further rows that some kinds of skill need. */
const secondTables: Partial<Record<number, TableKey>> = {
  [KIND.SKILL_AI_TYPE_CHARGE]: 'UnitSkillCharge',
  [KIND.SKILL_AI_TYPE_CONTINUOUS_CHARGE]: 'UnitSkillCharge',
  [KIND.SKILL_AI_TYPE_MULTIPLE_CHARGE]: 'UnitSkillMultipleCharge',
  [KIND.SKILL_AI_TYPE_CIRCLE_ROTATION]: 'UnitSkillCircleRotation',
};

/** Checks what a table's `refs` can't: references whose table depends on a kind in the same row, and effects that do nothing. */
export function checkSkills(sources: readonly Source<Table>[], problems: Problems): void {
  // Row numbers start at 1 in each source, and the row's first column follows: { SkillID: 7 } at
  // index 0 reads "row 1 (SkillID 7)".
  const each = <K extends TableKey>(key: K, check: (row: Row<K>, report: (what: string) => void) => void): void => {
    for (const { file, value } of sources.filter(source => source.value.key === key)) {
      for (const [index, row] of value.rows.entries()) {
        check(row as Row<K>, what => problems.add(`${file}, ${key}, row ${index + 1} (${Object.entries(row)[0]?.join(' ')})`, what));
      }
    }
  };
  // Sources are picked by key alone, so rows of variants and additions count too. An undefined key
  // equals no table's key and gives false.
  const has = (key: TableKey | undefined, wanted: Record<string, unknown>): boolean =>
    sources.some(({ value }) => value.key === key && value.rows.some(row => matches(row, wanted)));

  each('UnitSkillList', ({ SkillID, SkillAIType = 0, Effect = [] }, report) => {
    const second = secondTables[SkillAIType];
    if (second && !has(second, { SkillID })) report(`a skill of its kind needs a row in ${second}`);
    for (const { Target, Trigger, Hitting, Healing, CreatureUnits = [] } of Effect) {
      // Both counts must be nonzero: TriggerTimes 3 with ChanneledTimes 0 does not repeat. An
      // animation trigger rules repeating out, so a damage area whose effect has one is reported
      // below.
      const repeats = Boolean(Trigger?.TriggerTimes && Trigger.ChanneledTimes) && !Trigger?.IsAnimationTrigger;
      if (!Target?.MaxCount) report('an effect finds nobody: its Target needs a MaxCount');
      if (!repeats && !Trigger?.IsAnimationTrigger)
        report('an effect never acts: it needs IsAnimationTrigger, or TriggerTimes and ChanneledTimes');
      else if (!repeats && SkillAIType === KIND.SKILL_AI_TYPE_DAMAGE_AREA)
        report('an area has no animation that hits: its effects must repeat');
      if (Hitting && Healing) report('an effect that hits does not heal');
      for (const { CreatureType = 0, CreatureUnitID: UnitID } of CreatureUnits) {
        const table = creatureTables[CreatureType];
        if (!has(table, { UnitID })) report(`the creature ${UnitID} is not in ${table ?? 'any table'}`);
      }
    }
  });
  each('UnitBuffList', ({ Effects = [] }, report) => {
    for (const { BuffEffectType = 0, BuffEffectID } of Effects) {
      const table = effectTables[BuffEffectType];
      if (!has(table, { BuffEffectID })) report(`the effect ${BuffEffectID} is not in ${table ?? 'any table'}`);
    }
  });
  // Here the reference runs the other way: the row names its skill, and that skill must have the
  // kind that uses this table.
  for (const [key, kind] of [
    ['BulletAttribute', 'SKILL_AI_TYPE_BULLET'],
    ['DamageAreaAttribute', 'SKILL_AI_TYPE_DAMAGE_AREA'],
  ] as const) {
    each(key, ({ SkillID }, report) => {
      if (!has('UnitSkillList', { SkillID, SkillAIType: KIND[kind] })) report(`${SkillID} is no skill of the kind ${kind}`);
    });
  }
}

/**
 * Compares strictly and knows no defaults: a row that omits SkillAIType does not match a wanted 0.
 */
const matches = (row: object, wanted: Record<string, unknown>): boolean =>
  Object.entries(wanted).every(([column, value]) => Reflect.get(row, column) === value);
