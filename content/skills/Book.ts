import { effects as looks } from '#content/battle/looks/effects';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Row } from '../table';
import {
  attribute,
  type BuffEffect,
  bulletKind,
  CONTROL,
  creatureKind,
  type Effect,
  element,
  type Layout,
  ms,
  type Name,
  passiveKind,
  rate,
  skillKind,
} from './parts';

type Key =
  | `UnitSkill${'List' | 'Charge' | 'MultipleCharge' | 'CircleRotation' | 'Inspire' | 'ExtraAttr' | 'Behead'}`
  | `${'Bullet' | 'DamageArea' | 'TriggerSkill' | 'Summon'}Attribute`
  | 'UnitPassiveSkillList'
  | 'UnitBuffList'
  | BuffEffect['table'];

const written = new Map<Key, object[]>();

/** The rows that the kits have written into a table. */
export const rowsOf = <K extends Key>(key: K) => (written.get(key) ?? []) as Row<K>[];

export function write<K extends Key>(key: K, row: Row<K>): void {
  written.set(key, [...rowsOf(key), row] as object[]);
}

/** Writes a buff that changes one attribute and belongs to no skill. Its effect has the same id. */
export function writeAttrBuff(BuffID: number, AttrInfo: Plain<pb.AttrInfo>, seconds: number, more: Row<'UnitBuffList'> = {}): void {
  const Duration = ms(seconds);
  const Effects = [{ BuffEffectID: BuffID, BuffEffectType: effectTypes.UnitBuffAttr, Duration }];
  write('UnitBuffAttr', { BuffEffectID: BuffID, AttrInfo });
  write('UnitBuffList', { BuffID, BuffType: pb.UNIT_BUFF_TYPE.UNIT_BUFF_TYPE_BUFF, Duration, Effects, ...more });
}

interface Look {
  readonly id: number;
}

export interface SkillOptions {
  kind?: Name<typeof skillKind>;
  /** How far away the target may be, in pixels. */
  reach?: number;
  coolDown?: number;
  /** Seconds that the unit has to fight before the first cast. */
  after?: number;
  /** The number of the attack clip, if it isn't the skill's number. */
  clip?: number;
  /** Seconds that the caster channels after the hit. */
  channel?: number;
  /** Seconds between a charge's warning and its blow. */
  warning?: number;
}

export interface BuffOptions {
  /** The buff's duration. Without it the buff is permanent. */
  seconds?: number;
  /** A control is a harmful buff that toughness shortens and immunity prevents. */
  kind?: 'harm' | 'control';
  element?: Name<typeof element>;
  chance?: number;
  /** The most copies on one unit: 1 unless said, 0 for any number. */
  stacks?: number;
  shows?: Look;
}

type Creature = Plain<pb.SkillCreatureConfig>;

const EFFECT = pb.UNIT_BUFF_EFFECT;
const effectTypes: Record<BuffEffect['table'], pb.UNIT_BUFF_EFFECT> = {
  UnitBuffAttr: EFFECT.UNIT_BUFF_EFFECT_ATTR_BUFF,
  UnitBuffDot: EFFECT.UNIT_BUFF_EFFECT_DOT,
  UnitBuffHot: EFFECT.UNIT_BUFF_EFFECT_HOT,
  UnitBuffControl: EFFECT.UNIT_BUFF_EFFECT_CONTROL,
  UnitBuffSkill: EFFECT.UNIT_BUFF_EFFECT_SKILL,
  UnitBuffState: EFFECT.UNIT_BUFF_EFFECT_STATE,
};

/** Writes the rows of one skill. The rows of its buffs, bullets and their skills get the skill's id followed by two digits. */
export class Book {
  /** The ids of the monsters that the book's skills summon. */
  readonly summoned: number[] = [];
  readonly id: number;
  private readonly columns: Row<'UnitSkillList'>;
  private parts = 0;

  /** `columns` are those that the skill's slot determines: spot and icon. */
  constructor(id: number, columns: Row<'UnitSkillList'> = {}) {
    this.id = id;
    this.columns = columns;
  }

  private nextID(): number {
    if (++this.parts > 99) throw new Error(`skill ${this.id} has more than 99 parts`);
    return this.id * 100 + this.parts;
  }

  /** Writes the skill itself. */
  skill(effects: Effect[], options: SkillOptions = {}): number {
    return writeSkill({ SkillID: this.id, ...this.columns }, effects, options);
  }
  /** Writes an auxiliary skill, which a chain, a shield or a bullet of the main skill casts. */
  helper(effects: Effect[], options: SkillOptions = {}, columns: Row<'UnitSkillList'> = {}): number {
    return writeSkill({ SkillID: this.nextID(), ...columns }, effects, options);
  }

  passive(kind: Name<typeof passiveKind>, BuffIDs: number[], more: Row<'UnitPassiveSkillList'> = {}): number {
    const ID = this.nextID();
    write('UnitPassiveSkillList', { ID, AIType: passiveKind(kind), BuffIDs, ...more });
    return ID;
  }
  /** Writes a passive skill whose effects are permanent. */
  trait(...effects: BuffEffect[]): number {
    return this.passive('INIT_BUFF', [this.buff(effects)]);
  }

  buff(effects: BuffEffect[], { seconds, kind, element: of, chance = 100, stacks = 1, shows }: BuffOptions = {}): number {
    const BuffID = this.nextID();
    const Duration = ms(seconds ?? 0);
    const Effects = effects.map(({ table, row }) => {
      const BuffEffectID = this.nextID();
      write(table, { BuffEffectID, ...row });
      return { BuffEffectID, BuffEffectType: effectTypes[table], Duration };
    });
    write('UnitBuffList', {
      BuffID,
      BuffType: kind ? pb.UNIT_BUFF_TYPE.UNIT_BUFF_TYPE_DEBUFF : pb.UNIT_BUFF_TYPE.UNIT_BUFF_TYPE_BUFF,
      BuffSubType: kind === 'control' ? CONTROL : 0,
      Duration,
      IsPermanent: seconds === undefined,
      Probability: rate(chance),
      ElementalType: of ? element(of) : 0,
      MaxCount: stacks,
      ResIDs: shows ? [shows.id] : [],
      Effects,
    });
    return BuffID;
  }

  bullet(kind: Name<typeof bulletKind>, look: Look, effects: Effect[], more: Row<'BulletAttribute'> = {}, Count = 1): Creature {
    const UnitID = this.nextID();
    const SkillID = this.helper(effects, { kind: 'BULLET' });
    write('BulletAttribute', {
      UnitID,
      UnitType: bulletKind(kind),
      ResID: look.id,
      SkillID,
      Mspd: 750,
      MaxMoveDistance: 160,
      LifeDuration: 3000,
      ...more,
    });
    return { CreatureType: creatureKind('BULLET'), CreatureUnitID: UnitID, Count };
  }

  /** An area that lasts as long as its effect repeats. */
  area(kind: 'POINTING' | 'FOLLOW', look: Look, effect: Effect, Position?: Layout): Creature {
    const UnitID = this.nextID();
    write('DamageAreaAttribute', {
      UnitID,
      UnitType: pb.DAMAGE_AREA_UNIT_TYPE[`DAMAGE_AREA_UNIT_TYPE_${kind}`],
      SkillID: this.helper([effect], { kind: 'DAMAGE_AREA' }),
      LifeDuration: effect.Trigger?.ChanneledTimes,
      ResIDs: [look.id],
      ...(Position && { Position }),
    });
    return { CreatureType: creatureKind('DAM_AREA'), CreatureUnitID: UnitID };
  }

  /** An effect on the target that strikes when its picture does. It appears within `within` seconds. */
  strike(look: Look, effects: Effect[], within = 0): Creature {
    const UnitID = this.nextID();
    write('TriggerSkillAttribute', { UnitID, SkillID: this.helper(effects), DelayMax: ms(within), ResIDs: [look.id] });
    return { CreatureType: creatureKind('TRIGGER_SKILL'), CreatureUnitID: UnitID };
  }

  summon(row: Row<'SummonAttribute'>, Count = 1): Creature {
    const UnitID = this.nextID();
    write('SummonAttribute', { UnitID, ...row });
    if (row.SummonUnitID) this.summoned.push(row.SummonUnitID);
    return { CreatureType: creatureKind('SUMMON'), CreatureUnitID: UnitID, Count };
  }

  /** Raises an attribute of the attacker against targets that suffer from the element. */
  bonusAgainst(of: Name<typeof element>, name: Name<typeof attribute>, percent: number): number {
    const ExtraAttrID = this.nextID();
    const AttrInfo = { AttrType: attribute(name), Value: rate(percent) };
    write('UnitSkillExtraAttr', { ExtraAttrID, TargetElementalTypes: [element(of)], IsSelf: true, AttrInfo });
    return ExtraAttrID;
  }

  behead(belowPercent: number, atMostAttackPercent: number): number {
    const ID = this.nextID();
    write('UnitSkillBehead', { ID, HpPercent: rate(belowPercent), AtkMultipleLimit: rate(atMostAttackPercent) });
    return ID;
  }
}

function writeSkill(row: Row<'UnitSkillList'> & { SkillID: number }, Effect: Effect[], options: SkillOptions): number {
  const { kind = 'COMMON', reach = 0, coolDown = 0, after = 0, clip = 0, channel = 0, warning } = options;
  const Condition = { CD: ms(coolDown), PreCD: ms(after), Distance: reach };
  write('UnitSkillList', { ...row, SkillAIType: skillKind(kind), SkillResID: clip, CastTimes: ms(channel), Condition, Effect });
  if (warning) write('UnitSkillCharge', { SkillID: row.SkillID, TipResID: looks.chargeTip.id, ChargeDuration: ms(warning) });
  return row.SkillID;
}
