import type { Element } from '#content/world';
import { pb } from '#protocol/pb';

const { ATTR_TYPE: A, HERO_AWAKE_LINE_TYPE: Line, PROP_ID } = pb;

/** The level of awakening at which a hero opens his element's track. */
export const LAST_AWAKENING = 15;
export const GRADES = 3;
export const LINES_A_GRADE = 5;

/**
 * Each element's track. Its `elementAttribute` raises the damage over time of poison, blood and fire. Other elements deal no such damage
 * without it.
 */
export const elementTracks: Readonly<Record<Element, { name: string; stone: pb.PROP_ID; elementAttribute: GradeAttribute }>> = {
  poison: { name: '剧毒', stone: PROP_ID.PROP_ID_HERO_FEATURE_POISON_STONE, elementAttribute: [A.ATTR_TYPE_POISON_DMG_INCR_RATE, 500] },
  bleed: { name: '鲜血', stone: PROP_ID.PROP_ID_HERO_FEATURE_BLEED_STONE, elementAttribute: [A.ATTR_TYPE_BLOOD_DMG_INCR_RATE, 500] },
  burn: { name: '烈焰', stone: PROP_ID.PROP_ID_HERO_FEATURE_BURN_STONE, elementAttribute: [A.ATTR_TYPE_FIRE_DMG_INCR_RATE, 500] },
  frozen: { name: '寒冰', stone: PROP_ID.PROP_ID_HERO_FEATURE_FROZEN_STONE, elementAttribute: [A.ATTR_TYPE_FROZEN_ATK_VALUE, 30] },
  dark: { name: '暗影', stone: PROP_ID.PROP_ID_HERO_FEATURE_DARK_STONE, elementAttribute: [A.ATTR_TYPE_DARK_ATK_VALUE, 30] },
  paralysis: { name: '雷霆', stone: PROP_ID.PROP_ID_HERO_FEATURE_PARALYSIS_STONE, elementAttribute: [A.ATTR_TYPE_ELEC_ATK_VALUE, 30] },
  physical: { name: '坚岩', stone: PROP_ID.PROP_ID_HERO_FEATURE_PHYSICAL_STONE, elementAttribute: [A.ATTR_TYPE_DMG_INCR_RATE, 300] },
  holy: { name: '圣光', stone: PROP_ID.PROP_ID_HERO_FEATURE_HOLY_STONE, elementAttribute: [A.ATTR_TYPE_HEALING_EXTRA_RATE, 500] },
};

/** The names of nodes, by the number of their attribute. */
export const nodeNames: Readonly<Record<number, string>> = {
  [A.ATTR_TYPE_ATK_VALUE]: '攻击',
  [A.ATTR_TYPE_HP_VALUE]: '生命',
  [A.ATTR_TYPE_ATK_PERCENT]: '攻击加成',
  [A.ATTR_TYPE_HP_PERCENT]: '生命加成',
  [A.ATTR_TYPE_CRIT_RATE]: '暴击率',
  [A.ATTR_TYPE_CRIT_DMG_RATE]: '暴击伤害',
  [A.ATTR_TYPE_DMG_INCR_RATE]: '伤害加成',
  [A.ATTR_TYPE_DMG_REDU_RATE]: '伤害减免',
  [A.ATTR_TYPE_HEALING_EXTRA_RATE]: '治疗效果',
  [A.ATTR_TYPE_POISON_DMG_INCR_RATE]: '毒属性增伤',
  [A.ATTR_TYPE_BLOOD_DMG_INCR_RATE]: '血属性增伤',
  [A.ATTR_TYPE_FIRE_DMG_INCR_RATE]: '火属性增伤',
  [A.ATTR_TYPE_FROZEN_ATK_VALUE]: '冰属性攻击',
  [A.ATTR_TYPE_DARK_ATK_VALUE]: '暗属性攻击',
  [A.ATTR_TYPE_ELEC_ATK_VALUE]: '雷属性攻击',
  [A.ATTR_TYPE_SKILL_NORMAL_DMG_INCR_RATE]: '普攻增伤',
  [A.ATTR_TYPE_SKILL_ONE_DMG_INCR_RATE]: '一技能增伤',
  [A.ATTR_TYPE_SKILL_TWO_DMG_INCR_RATE]: '二技能增伤',
  [A.ATTR_TYPE_FINAL_DMG_RATE]: '最终伤害',
};

/** An attribute, and how much of it each grade brings. */
type GradeAttribute = readonly [type: pb.ATTR_TYPE, perGrade: number];

export interface AwakeNode {
  readonly id: number;
  readonly grade: number;
  /** The line's number, counted through all grades. The highest lit line is the track's level. */
  readonly line: number;
  readonly type: pb.HERO_AWAKE_LINE_TYPE;
  readonly attribute: { AttrType: pb.ATTR_TYPE; Value: number };
  readonly stones: number;
  /** The level that the hero's other track must have; 0 for none. */
  readonly needs: number;
}

/**
 * The nodes of a track. `lines` repeat in every grade; the last of them completes the grade. `needs` are the conditions of each grade's
 * first line.
 */
function track(lines: readonly (readonly GradeAttribute[])[], needs: readonly number[]): AwakeNode[] {
  return Array.from({ length: GRADES * LINES_A_GRADE }, (_, index) => {
    const grade = Math.floor(index / LINES_A_GRADE) + 1;
    const place = index % LINES_A_GRADE;
    const single = place === LINES_A_GRADE - 1 ? Line.HERO_AWAKE_LINE_TYPE_FULL : Line.HERO_AWAKE_LINE_TYPE_ONLY;
    const types = lines[place].length > 1 ? [Line.HERO_AWAKE_LINE_TYPE_LEFT, Line.HERO_AWAKE_LINE_TYPE_RIGHT] : [single];
    return lines[place].map(([AttrType, perGrade], side) => ({
      id: 10 * (index + 1) + side,
      grade,
      line: index + 1,
      type: types[side],
      attribute: { AttrType, Value: perGrade * grade },
      stones: 2 * grade,
      needs: place ? 0 : needs[grade - 1],
    }));
  }).flat();
}

export const elementNodes = (element: Element): AwakeNode[] =>
  track(
    [
      [[A.ATTR_TYPE_ATK_VALUE, 20]],
      [
        [A.ATTR_TYPE_ATK_PERCENT, 200],
        [A.ATTR_TYPE_HP_PERCENT, 200],
      ],
      [[A.ATTR_TYPE_HP_VALUE, 200]],
      [
        [A.ATTR_TYPE_CRIT_RATE, 150],
        [A.ATTR_TYPE_DMG_REDU_RATE, 150],
      ],
      [elementTracks[element].elementAttribute],
    ],
    [0, 2, 7],
  );

export const skillNodes: readonly AwakeNode[] = track(
  [
    [[A.ATTR_TYPE_SKILL_NORMAL_DMG_INCR_RATE, 300]],
    [
      [A.ATTR_TYPE_SKILL_ONE_DMG_INCR_RATE, 400],
      [A.ATTR_TYPE_SKILL_TWO_DMG_INCR_RATE, 400],
    ],
    [[A.ATTR_TYPE_CRIT_DMG_RATE, 400]],
    [
      [A.ATTR_TYPE_ATK_PERCENT, 200],
      [A.ATTR_TYPE_HP_PERCENT, 200],
    ],
    [[A.ATTR_TYPE_FINAL_DMG_RATE, 200]],
  ],
  [3, 8, 13],
);
