/** Calculates a hero's attributes and power. Features add their bonuses through `handlers.strengthen`. */
import { heroStrength, powerOf, type Strength, speeds } from '#content/formulas';
import { heroes, type WorldHero } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { refuseMissing } from '../refuse';
import { row, rows } from '../tables';
import type { Hero } from './Team';

const { ATTR_TYPE: A, ATTR_COND_TYPE: C } = pb;

export type Attribute = Plain<pb.AttrInfo>;
/** What one feature adds to a hero. */
export interface Bonus {
  /** Attributes from a source. Those whose conditions the hero doesn't meet are ignored. */
  attributes?: readonly Attribute[];
  passiveSkills?: readonly number[];
  /** Additional fields of the hero's record: `DaemonID`, `BuffIDs`, `AwakeModuleInfo`, `ExclusiveEquipmentBaseInfo`. */
  brief?: Plain<pb.BriefHeroInfo>;
}
export type HeroSource = (player: Player, hero: Hero) => Bonus | undefined;

/** A hero's calculated values. */
export interface Sheet extends Strength {
  /** All attributes. Attack and HP already include their percentages, which are listed only for display. */
  attributes: Map<pb.ATTR_TYPE, number>;
  power: number;
}

const baseAttributes: readonly Attribute[] = [
  { AttrType: A.ATTR_TYPE_ASPD_VALUE, Value: 100 },
  { AttrType: A.ATTR_TYPE_MSPD_VALUE, Value: speeds.hero },
];
/** Attributes that raise another attribute by a percentage. 10000 is 100 %. */
const percentages = new Map<pb.ATTR_TYPE, pb.ATTR_TYPE>([
  [A.ATTR_TYPE_ATK_PERCENT, A.ATTR_TYPE_ATK_VALUE],
  [A.ATTR_TYPE_HP_PERCENT, A.ATTR_TYPE_HP_VALUE],
  [A.ATTR_TYPE_ASPD_PERCENT, A.ATTR_TYPE_ASPD_VALUE],
  [A.ATTR_TYPE_MSPD_PERCENT, A.ATTR_TYPE_MSPD_VALUE],
]);
const excludedFromPoints = new Set([...percentages].flat());
/** Power per point of the other attributes. A rate of 1 % counts 10. */
const powerPerPoint = 0.1;

export const worldHero = (id: number): WorldHero =>
  Object.values<WorldHero>(heroes).find(hero => hero.id === id) ?? refuseMissing('hero', id);

export const bonusesOf = (player: Player, hero: Hero): Bonus[] =>
  player.server.peer.handlers.heroSources.flatMap(source => source(player, hero) ?? []);

/** Calculates a hero's values from its level, stars, talents, awakening and these bonuses. */
export function sheetOf(hero: Hero, bonuses: readonly Bonus[] = []): Sheet {
  const { attack, hp } = heroStrength(worldHero(hero.id), hero.level, hero.star);
  const attributes = new Map<pb.ATTR_TYPE, number>([
    [A.ATTR_TYPE_ATK_VALUE, attack],
    [A.ATTR_TYPE_HP_VALUE, hp],
  ]);
  const of = (type: pb.ATTR_TYPE) => attributes.get(type) ?? 0;
  for (const { AttrType, Value = 0, Conditions } of [
    ...baseAttributes,
    ...talentsOf(hero),
    ...bonuses.flatMap(bonus => bonus.attributes ?? []),
  ])
    if (AttrType && meetsConditions(hero, Conditions)) attributes.set(AttrType, of(AttrType) + Value);
  for (const [rate, type] of percentages) attributes.set(type, Math.round(of(type) * (1 + of(rate) / 10_000)));

  const strength = { attack: of(A.ATTR_TYPE_ATK_VALUE), hp: of(A.ATTR_TYPE_HP_VALUE) };
  const points = [...attributes].reduce((sum, [type, value]) => (excludedFromPoints.has(type) ? sum : sum + value), 0);
  return { ...strength, attributes, power: powerOf(strength) + Math.round(points * powerPerPoint) };
}

export function meetsConditions(hero: Hero, conditions: Attribute['Conditions']): boolean {
  if (!conditions?.length) return true;
  const config = row('HeroList', { UnitID: hero.id });
  const atLeast: Partial<Record<number, number>> = {
    [C.ATTR_COND_TYPE_HERO_STAR]: hero.star,
    [C.ATTR_COND_TYPE_HERO_LEVEL]: hero.level,
    [C.ATTR_COND_TYPE_HERO_QUALITY]: config.QualityType,
    [C.ATTR_COND_TYPE_HERO_AWAKE]: hero.awake,
  };
  const exactly: typeof atLeast = {
    [C.ATTR_COND_TYPE_HERO_UNIT_ID]: hero.id,
    [C.ATTR_COND_TYPE_HERO_ATTRIBUTE]: config.AttributeType,
    [C.ATTR_COND_TYPE_POSITION]: config.PositionType[0],
    [C.ATTR_COND_TYPE_FEATURE]: config.FeatureType[0],
  };
  return conditions.every(
    ({ ConditionType: type = C.ATTR_COND_TYPE_INIT, Value = 0 }) => (atLeast[type] ?? Value) >= Value && (exactly[type] ?? Value) === Value,
  );
}

function talentsOf({ id, level, star, awake }: Hero): Attribute[] {
  return [
    ...rows('HeroTalent').filter(talent => talent.UnitID === id && talent.Level <= level),
    ...rows('HeroStarTalent').filter(talent => talent.UnitID === id && talent.Star <= star),
    ...rows('HeroAwakeTalent').filter(talent => talent.UnitID === id && talent.AwakeLevel <= awake),
  ].flatMap(talent => talent.AttrInfos);
}
