/** Building blocks of skills and buffs. Shares are in percent and times in seconds; the rows get rates of 10000 and milliseconds. */
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Row } from '../table';

type Short<Members, Prefix extends string> = keyof Members extends infer Name
  ? Name extends `${Prefix}${infer Rest}`
    ? Rest
    : never
  : never;

/** Returns a function that looks up an enumeration's members by the rest of their names, without the common prefix. */
function members<Members extends Record<string, number>, Prefix extends string>(all: Members, prefix: Prefix) {
  return (name: Short<Members, Prefix>): number => all[`${prefix}${name}`];
}

export const attribute = members(pb.ATTR_TYPE, 'ATTR_TYPE_');
export const element = members(pb.ELEMENTAL_TYPE, 'ELEMENTAL_TYPE_');
export const spot = members(pb.SKILL_SPOT_TYPE, 'SKILL_SPOT_TYPE_');
export const skillKind = members(pb.SKILL_AI_TYPE, 'SKILL_AI_TYPE_');
export const passiveKind = members(pb.PASSIVE_SKILL_AI_TYPE, 'PASSIVE_SKILL_AI_TYPE_');
export const bulletKind = members(pb.BULLET_UNIT_TYPE, 'BULLET_UNIT_TYPE_');
export const direction = members(pb.BULLET_DIRECTION_TYPE, 'BULLET_DIRECTION_TYPE_');
export const creatureKind = members(pb.CREATURE_UNIT_TYPE, 'CREATURE_UNIT_TYPE_');
export const dispel = members(pb.SKILL_EXTRA_EFFECT, 'SKILL_EXTRA_EFFECT_DISPERSE_');
const side = members(pb.SKILL_TARGET_TYPE, 'SKILL_TARGET_TYPE_');
const shape = members(pb.SKILL_RANGE_TYPE, 'SKILL_RANGE_TYPE_');
const standard = members(pb.SKILL_RANGE_STANDARD, 'SKILL_RANGE_STANDARD_');
const priority = members(pb.SKILL_TARGET_PRIORITY, 'SKILL_TARGET_PRIORITY_');
const layout = members(pb.SKILL_POS_TYPE, 'SKILL_POS_TYPE_');
const layoutStandard = members(pb.SKILL_POS_STANDARD, 'SKILL_POS_STANDARD_');
const buffState = members(pb.UNIT_BUFF_STATE, 'UNIT_BUFF_STATE_');
const controlKind = members(pb.UNIT_BUFF_CONTROL, 'UNIT_BUFF_CONTROL_');

export type Name<Lookup extends (name: never) => number> = Parameters<Lookup>[0];

export const rate = (percent: number): number => Math.round(percent * 100);
export const ms = (seconds: number): number => Math.round(seconds * 1000);

export const CONTROL = pb.UNIT_BUFF_SUB_TYPE.UNIT_BUFF_SUB_TYPE_CONTROL;
export const everySpot = [spot('NORMAL'), spot('ONE'), spot('TWO')];

// --- targets

export type Target = Plain<pb.SkillTargetConfig>;

const enemies = (type: Name<typeof shape>, from: Name<typeof standard>, RangeParams: number[], MaxCount: number): Target => ({
  TargetType: side('ENEMY'),
  TargetPriority: priority('NEAREST'),
  RangeType: shape(type),
  RangeStandard: standard(from),
  RangeParams,
  MaxCount,
});

export const self: Target = { TargetType: side('SELF'), MaxCount: 1 };
export const foe: Target = { TargetType: side('CURRENT'), RangeStandard: standard('CURRENT'), MaxCount: 1 };
/** The units that a bullet's picture touches, at most `most`. */
export const touched = (most = 1): Target => enemies('ANIMATION', 'CURRENT', [], most);
export const aroundSelf = (radius: number, most = 8): Target => enemies('CIRCLE', 'SELF', [radius], most);
/** The enemies around the current target. With the offset the query starts from a place, so it also works if the target has just died. */
export const aroundFoe = (radius: number, most = 8): Target => enemies('CIRCLE', 'CURRENT', [radius, 0, 1], most);
export const besideFoe = (radius: number, most: number): Target => enemies('CIRCLE', 'CURRENT_NO_CUR', [radius, 0, 1], most);
/** The enemies in a circle on the ground. The map is seen at a slant, so the circle is drawn as an ellipse. */
export const ground = (radius: number, from: Name<typeof standard> = 'SELF', most = 10): Target =>
  enemies('ELLIPSE', from, [radius, Math.round(radius * 0.7)], most);
export const groundRing = (radius: number, innerPercent: number): Target =>
  enemies('ELLIPSE_RING', 'SELF', [radius, Math.round(radius * 0.7), rate(innerPercent)], 10);
export const fan = (radius: number, degrees: number, most = 8): Target => enemies('FANS', 'SELF', [radius, degrees], most);
export const levelFan = (radius: number, degrees: number, most = 8): Target => enemies('FANS_H', 'SELF', [radius, degrees], most);
export const lane = (length: number, width: number, most = 10): Target => enemies('RECT', 'SELF', [length, width], most);
/** Units of the own side, those with the least share of HP first. */
export const friends = (most = 10): Target => ({
  ...enemies('CIRCLE', 'SELF', [600], most),
  TargetType: side('OWNSIDE'),
  TargetPriority: priority('LESS_HP_PER'),
});

// --- effects on the targets

export type Effect = Plain<pb.SkillEffectConfig>;

export const on = (Target: Target, more: Effect): Effect => ({ Target, Trigger: { IsAnimationTrigger: true }, ...more });
export const hit = (target: Target, percent: number, more: Effect = {}): Effect =>
  on(target, { Hitting: { CoefDamage: rate(percent) }, ...more });
export const heal = (target: Target, percent: number, more: Effect = {}): Effect =>
  on(target, { Healing: { CoefHealth: rate(percent) }, ...more });
export const give = (target: Target, ...BuffIDs: number[]): Effect => on(target, { BuffIDs });
export const create = (target: Target, ...CreatureUnits: Plain<pb.SkillCreatureConfig>[]): Effect => on(target, { CreatureUnits });
/** Repeats an effect `times` times, `every` seconds apart, the first at once. */
export const repeated = (times: number, every: number, effect: Effect): Effect => ({
  ...effect,
  Trigger: { TriggerTimes: times, ChanneledTimes: ms(times * every), IsResultPriority: true },
});
/**
 * Delays the first blow of an area that is moved after its creation. Otherwise that blow would strike at the caster, where nothing is
 * shown.
 */
export const oncePlaced = (effect: Effect): Effect => ({ ...effect, Trigger: { ...effect.Trigger, IsResultPriority: false } });

// --- positions of several creatures

export type Layout = Plain<pb.SkillPositionConfig>;

export const scattered = (around: Name<typeof layoutStandard>, least: number, most: number): Layout => ({
  PosType: layout('RANDOM_IN_RANGE'),
  Standard: layoutStandard(around),
  RandomRangeMin: least,
  RandomRangeMax: most,
  RandomEndDegree: 359,
});
export const inCircle = (around: Name<typeof layoutStandard>, radius: number): Layout => ({
  PosType: layout('CIRCLE_LAYOUT'),
  Standard: layoutStandard(around),
  CircleRadius: radius,
});
export const inEllipse = (around: Name<typeof layoutStandard>, radiusX: number, radiusY: number): Layout => ({
  PosType: layout('ELLIPSE_LAYOUT'),
  Standard: layoutStandard(around),
  EllipseRadiusX: radiusX,
  EllipseRadiusY: radiusY,
});
export const atPoints = (around: Name<typeof layoutStandard>, ...points: [x: number, y: number][]): Layout => ({
  PosType: layout('FIXED'),
  Standard: layoutStandard(around),
  FixedPosList: points.map(([X, Y]) => ({ X, Y })),
});

// --- effects of buffs

export type BuffEffect =
  | { table: 'UnitBuffAttr'; row: Row<'UnitBuffAttr'> }
  | { table: 'UnitBuffDot'; row: Row<'UnitBuffDot'> }
  | { table: 'UnitBuffHot'; row: Row<'UnitBuffHot'> }
  | { table: 'UnitBuffControl'; row: Row<'UnitBuffControl'> }
  | { table: 'UnitBuffSkill'; row: Row<'UnitBuffSkill'> }
  | { table: 'UnitBuffState'; row: Row<'UnitBuffState'> };

export const change = (name: Name<typeof attribute>, percent: number): BuffEffect => ({
  table: 'UnitBuffAttr',
  row: { AttrInfo: { AttrType: attribute(name), Value: rate(percent) } },
});
export const hurtsEachSecond = (percent: number): BuffEffect => ({
  table: 'UnitBuffDot',
  row: { Interval: 1000, CoefDamage: rate(percent) },
});
export const healsEachSecond = (percent: number): BuffEffect => ({
  table: 'UnitBuffHot',
  row: { Interval: 1000, CoefHealth: rate(percent) },
});
export const goesWith = (SkillID: number): BuffEffect => ({ table: 'UnitBuffSkill', row: { SkillID } });
export const state = (name: Name<typeof buffState>, row: Row<'UnitBuffState'> = {}): BuffEffect => ({
  table: 'UnitBuffState',
  row: { BuffState: buffState(name), ...row },
});
export const shield = (percent: number, more: Row<'UnitBuffState'> = {}): BuffEffect =>
  state('SHIELD', { HpPercent: rate(percent), ...more });
/** Effects that hold a unit. Low speeds and silence do the work; the control effect only names the hold. */
export const held = (kind: Name<typeof controlKind>): BuffEffect[] => [
  { table: 'UnitBuffControl', row: { ControlType: controlKind(kind) } },
  change('MSPD_PERCENT', -100),
  change('ASPD_PERCENT', -100),
  state('SILENCE'),
];
