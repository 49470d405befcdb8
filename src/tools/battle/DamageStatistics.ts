/*
 * Collects battle results by source unit and skill slot, and turns them into report lines.
 * `record` filters a result and passes it to the source's `UnitBattleDetail`, which adds it both
 * to its own totals and to one `SpotBattleDetail`, so a unit's totals equal the sums of its slots.
 * Reporting reads these counters without changing them. The hero sections go through `heroes` and
 * `slots`, where a `Measure` selects the fields for damage or healing, while other units get a
 * single total. The numbers grow until `units` is cleared.
 */
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { pb } from '#protocol/pb';
import { elementNames, getSpotName, getUnitName, spotNames } from './names';

/** The damage and healing of one unit's skill slot. */
export class SpotBattleDetail {
  totalDamage = 0;
  /** Damage measured by the health of the target or the attacker. */
  hpProportionDamage = 0;
  /** Damage over time, by buffs. */
  dotDamage = 0;
  elementalDamage = 0;
  readonly elementalDamageMap = new Map([...elementNames.keys()].map(element => [element, 0]));
  skillDamageTriggerTimes = 0;
  /** How often buffs have dealt damage over time. */
  dotTriggerTimes = 0;
  totalHealing = 0;
  skillHealingTriggerTimes = 0;
  /** How often buffs have healed over time. */
  hotTriggerTimes = 0;

  /** The damage that has no other category. Includes true damage. */
  get physicalDamage(): number {
    // Being the remainder, this makes the four kinds add up to the total: 100 in total with 20 by
    // health, 30 elemental and 10 over time leaves 40. A new category in `add` must also be
    // subtracted here, or it would be counted twice.
    return this.totalDamage - this.hpProportionDamage - this.elementalDamage - this.dotDamage;
  }
  /**
   * The totals grow before the cause is examined, so damage without a skill or buff still counts
   * and ends up as physical. A skill takes precedence over a buff if a result has both.
   */
  add(result: BattleResult): void {
    this.totalDamage += result.InitialDamage;
    this.totalHealing += result.Healing;
    if (result.Skill) {
      this.hpProportionDamage += result.HpProportionDamage;
      for (const [element, value] of result.ElementalDamageMap ?? []) {
        // The sum and the map must grow together: the report takes the amount from the sum, but
        // the names of the elements from the map.
        this.elementalDamage += value;
        this.elementalDamageMap.set(element, (this.elementalDamageMap.get(element) ?? 0) + value);
      }
      // One result can raise both counters. A skill result without damage or healing raises
      // neither, whereas a buff's tick below is counted without looking at its amount.
      if (result.InitialDamage > 0) this.skillDamageTriggerTimes++;
      if (result.Healing > 0) this.skillHealingTriggerTimes++;
    } else if (result.DotBuff) {
      this.dotDamage += result.InitialDamage;
      this.dotTriggerTimes++;
    } else if (result.HotBuff) this.hotTriggerTimes++;
  }
}

export class UnitBattleDetail {
  totalDamage = 0;
  totalHealing = 0;
  /**
   * All slots exist from the start, in the order of `spotNames`, which is also their order in the
   * report.
   */
  readonly spotBattleDetailMap = new Map([...spotNames.keys()].map(spot => [spot, new SpotBattleDetail()]));

  add(result: BattleResult): void {
    const none = pb.SKILL_SPOT_TYPE.SKILL_SPOT_TYPE_INIT;
    // Damage over time is credited to the slot of the skill that created the buff. A result with
    // neither a skill nor a `DotBuff` falls back to `none`.
    const spot = (result.Skill ?? result.DotBuff?.getBuffData().getCreatorSkill())?.getSkillSpotType() ?? none;
    // Slots that `spotNames` doesn't know are collected under `none`. The `!` therefore relies on
    // `spotNames` having that type as a key.
    (this.spotBattleDetailMap.get(spot) ?? this.spotBattleDetailMap.get(none)!).add(result);
    this.totalDamage += result.InitialDamage;
    this.totalHealing += result.Healing;
  }
}

/** The names of the fields for a report. Damage and healing have the same kind of report. */
interface Measure {
  readonly label: string;
  /**
   * Must name a field of both detail classes, as it is read from heroes and from slots. The two
   * counters below exist in slots only.
   */
  readonly total: 'totalDamage' | 'totalHealing';
  readonly direct: 'skillDamageTriggerTimes' | 'skillHealingTriggerTimes';
  readonly overTime: 'dotTriggerTimes' | 'hotTriggerTimes';
}
const damage: Measure = { label: '伤害', total: 'totalDamage', direct: 'skillDamageTriggerTimes', overTime: 'dotTriggerTimes' };
const healing: Measure = { label: '治疗', total: 'totalHealing', direct: 'skillHealingTriggerTimes', overTime: 'hotTriggerTimes' };

/**
 * For example, 25 of 200 gives "25; 占比:12.50%". The whole must not be 0; callers ensure this
 * because `heroes` drops units whose total is 0.
 */
const shareOf = (part: number, whole: number): string => `${part}; 占比:${((100 * part) / whole).toFixed(2)}%`;

/**
 * Sums up the damage and healing of heroes, bosses and enemy heroes. Results are added immediately, since all ticks of a buff reuse one
 * result object.
 */
export class DamageStatistics {
  readonly units = new Map<BattleUnit, UnitBattleDetail>();

  record(result: BattleResult): void {
    const source = result.SourceUnit;
    // Checked before the unit gets an entry, so `units` holds no unit whose results were all
    // without effect.
    if (!(result.InitialDamage > 0 || result.Healing > 0) || !(source.isHero() || source.isBoss() || source.isEnemyHero())) return;
    if (!this.units.has(source)) this.units.set(source, new UnitBattleDetail());
    this.units.get(source)!.add(result);
  }

  reportLines(): string[] {
    // Unlike heroes, these units aren't filtered by amount, so a boss that has only healed is
    // listed with 0 damage.
    const others = [...this.units].filter(([unit]) => !unit.isHero());
    return [
      ...this.totals(damage),
      ...this.damageByKind(),
      ...this.totals(healing),
      '\n',
      '\n',
      '怪物总伤害统计:',
      ...others.map(([unit, { totalDamage }]) => `${getUnitName(unit)}总伤害:${totalDamage};`),
    ];
  }

  private heroes({ total }: Measure) {
    return [...this.units].filter(([unit, detail]) => unit.isHero() && detail[total] > 0);
  }
  /** The skill slots of all heroes that have caused any damage or healing. */
  private slots(measure: Measure) {
    // `whole` is the total of the slot's own hero, so the shares of one hero's slots add up to
    // about 100%. The shares in the list of heroes refer to all heroes together.
    return this.heroes(measure).flatMap(([unit, hero]) =>
      [...hero.spotBattleDetailMap]
        .filter(([, slot]) => slot[measure.total] > 0)
        .map(([spot, slot]) => ({ name: getUnitName(unit) + getSpotName(spot), slot, whole: hero[measure.total] })),
    );
  }

  private totals(measure: Measure): string[] {
    const { label, total, direct, overTime } = measure;
    const heroes = this.heroes(measure);
    const all = heroes.reduce((sum, [, detail]) => sum + detail[total], 0);
    if (all === 0) return [`英雄没有${label}记录.`];
    const times = (kind: string, count: number): string => (count > 0 ? ` ${kind}${label}次数:${count};` : '');
    return [
      `英雄总${label}统计:`,
      ...heroes.map(([unit, detail]) => `${getUnitName(unit)}总${label}:${shareOf(detail[total], all)}`),
      `英雄总${label}:${all};`,
      '\n',
      `英雄技能槽位${label}统计:`,
      ...this.slots(measure).map(
        ({ name, slot, whole }) =>
          `${name}${label}:${shareOf(slot[total], whole)};${times('技能', slot[direct])}${times('DOT', slot[overTime])}`,
      ),
    ];
  }

  private damageByKind(): string[] {
    // The kinds are also shares of the hero's total, not of the slot's. If a slot dealt 50 of the
    // hero's 200, with 10 of it elemental, it shows 25% as its total and 5% as elemental.
    const lines = this.slots(damage).map(({ name, slot, whole }) => {
      const part = (kind: string, value: number): string => `\n\t[${kind}]${shareOf(value, whole)}`;
      const elements = [...slot.elementalDamageMap].map(([element, value]) => (value ? `[${elementNames.get(element)}]` : ''));
      return [
        `${name}:`,
        part('DOT', slot.dotDamage),
        part('物理', slot.physicalDamage),
        part('元素', slot.elementalDamage),
        ...elements,
        slot.hpProportionDamage ? part('血量比例伤害', slot.hpProportionDamage) : '',
        part('总伤害', slot.totalDamage),
      ].join('');
    });
    // Without hero damage, the section is left out, as `totals` has already reported that there
    // are no records.
    return lines.length > 0 ? ['\n', '英雄伤害统计详情:', ...lines] : [];
  }
}
