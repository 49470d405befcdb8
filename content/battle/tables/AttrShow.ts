/*
 * Builds one row for each attribute type above 0, saying whether and from which team level it is
 * listed, in which group, and how its value reads. The rows come from the enum itself, so a new
 * member gets a row without an edit here; `listed` only picks those that are shown, and
 * `plainNumber` sorts them by name.
 */
import { table } from '#content/table';
import { pb } from '#protocol/pb';

const { ATTR_TYPE, ATTR_SHOW_TYPE, ATTR_VALUE_TYPE } = pb;
/**
 * Both must be above 0, since a row's `IsShow` is worked out as `ShowType > 0`.
 */
const { ATTR_SHOW_TYPE_ADVANCED: advanced, ATTR_SHOW_TYPE_SPECIAL: special } = ATTR_SHOW_TYPE;

/** Team level from which an attribute is listed, and its group in the attribute window. */
const listed: { [M in keyof typeof ATTR_TYPE]?: [level: number, group: number] } = {
  ATTR_TYPE_CRIT_RATE: [1, advanced],
  ATTR_TYPE_CRIT_DMG_RATE: [1, advanced],
  ATTR_TYPE_HIT_RATE: [1, advanced],
  ATTR_TYPE_EVA_RATE: [1, advanced],
  ATTR_TYPE_DMG_INCR_RATE: [5, advanced],
  ATTR_TYPE_DMG_REDU_RATE: [5, advanced],
  ATTR_TYPE_BLOCK_RATE: [10, advanced],
  ATTR_TYPE_BLOCK_VALUE: [10, advanced],
  ATTR_TYPE_BLOOD_STEAL_RATE: [10, advanced],
  ATTR_TYPE_BLOOD_STEAL_VALUE: [10, advanced],
  ATTR_TYPE_HEALING_EXTRA_RATE: [10, advanced],
  ATTR_TYPE_BE_HEALING_EXTRA_RATE: [10, advanced],
  ATTR_TYPE_ATK_PERCENT: [10, advanced],
  ATTR_TYPE_HP_PERCENT: [10, advanced],
  ATTR_TYPE_ANTI_CRIT_RATE: [10, advanced],
  ATTR_TYPE_FIRE_DMG_INCR_RATE: [20, special],
  ATTR_TYPE_SKILL_NORMAL_DMG_INCR_RATE: [20, special],
  ATTR_TYPE_SKILL_NORMAL_DMG_REDU_RATE: [20, special],
  ATTR_TYPE_SKILL_ONE_DMG_INCR_RATE: [20, special],
  ATTR_TYPE_SKILL_TWO_DMG_INCR_RATE: [20, special],
  ATTR_TYPE_POISON_ATK_VALUE: [20, special],
  ATTR_TYPE_BLOOD_ATK_VALUE: [20, special],
  ATTR_TYPE_FIRE_ATK_VALUE: [20, special],
  ATTR_TYPE_FROZEN_ATK_VALUE: [20, special],
  ATTR_TYPE_ELEC_ATK_VALUE: [20, special],
  ATTR_TYPE_DARK_ATK_VALUE: [20, special],
};

/**
 * Attributes that are plain numbers. All others are rates, also the strengths of blocking, of blood steal and of the special attributes.
 */
const plainNumber = /^ATTR_TYPE_(?!REAL_).*(ATK_VALUE|HP_VALUE|SPD_VALUE|DMG_VALUE|MPOWER|TOUGHNESS_.*|TEAM_MEMBER)$/;

export default table(
  'AttrShow',
  Object.entries(ATTR_TYPE)
    .filter(([, AttrType]) => AttrType > 0)
    .map(([name, AttrType]) => {
      // An attribute missing from `listed` keeps its row but gets level 0, group 0 and `IsShow`
      // false. `ATTR_TYPE_BLOCK_RATE` gets level 10 in the advanced group, and as its name fails
      // `plainNumber`, its `ValueType` is 0.
      const [Level, ShowType] = listed[name as keyof typeof ATTR_TYPE] ?? [0, 0];
      return {
        AttrType,
        IsShow: ShowType > 0,
        Level,
        ShowType,
        ValueType: plainNumber.test(name) ? ATTR_VALUE_TYPE.ATTR_VALUE_TYPE_CONST : 0,
      };
    }),
  { unique: 'AttrType', texts: { AttrType: 'attr_type_label_' } },
);
