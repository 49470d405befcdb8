import type { Label } from '#engine/widgets/label';
import { pb } from '#protocol/pb';
import { services } from '../services';
import { Formatter } from '../text/Formatter';

const A = pb.ATTR_TYPE;

const BACKGROUNDS: { readonly [attributeType: number]: number | undefined } = {
  [A.ATTR_TYPE_HP_VALUE]: 2,
  [A.ATTR_TYPE_ATK_PERCENT]: 3,
  [A.ATTR_TYPE_ANTI_ELEC_DMG_VALUE]: 3,
  [A.ATTR_TYPE_EVA_RATE]: 4,
  [A.ATTR_TYPE_FROZEN_DMG_VALUE]: 5,
  [A.ATTR_TYPE_ANTI_FROZEN_DMG_VALUE]: 5,
  [A.ATTR_TYPE_ELEC_DMG_VALUE]: 6,
  [A.ATTR_TYPE_POISON_DMG_VALUE]: 7,
};
/** Path of the background behind an enemy's attribute icon. */
export function getAttrBgPath(attributeType: number): string {
  return `System/AttrBg/buff_0${BACKGROUNDS[attributeType] ?? 1}`;
}
export function getEnemyAttrIconPath(icon: string | number): string {
  return `System/RuneIcon/Icon/${icon}`;
}

const SPECIAL_TYPES: readonly number[] = [
  A.ATTR_TYPE_POISON_DMG_VALUE,
  A.ATTR_TYPE_FIRE_DMG_VALUE,
  A.ATTR_TYPE_ANTI_FIRE_DMG_VALUE,
  A.ATTR_TYPE_FROZEN_DMG_VALUE,
  A.ATTR_TYPE_ANTI_FROZEN_DMG_VALUE,
  A.ATTR_TYPE_ELEC_DMG_VALUE,
  A.ATTR_TYPE_ANTI_ELEC_DMG_VALUE,
  A.ATTR_TYPE_BLOOD_DMG_VALUE,
];
/** Whether the attribute is explained by a text of its own, without its value. */
export function isSpecialShowAttr(attributeType: number): boolean {
  return SPECIAL_TYPES.includes(attributeType);
}

/** Sums up the attributes of several buffs, with one entry for each type. */
export function changeBuffToAttrs(buffIds: readonly number[] | null | undefined): pb.AttrInfo[] | undefined {
  if (!buffIds?.length) return undefined;
  const attributes: pb.AttrInfo[] = [];
  for (const AttrInfo of buffIds.flatMap(attributesOfBuff)) addToAttrsByBuff(attributes, { AttrInfo });
  return attributes;
}
/** All attributes of one buff, in the order of its effects. */
export function attributesOfBuff(buffId: number): pb.AttrInfo[] {
  const tables = services.UnitConfigManager;
  return (tables.getBuffConfig(buffId)?.Effects ?? [])
    .filter(({ BuffEffectType }) => BuffEffectType === pb.UNIT_BUFF_EFFECT.UNIT_BUFF_EFFECT_ATTR_BUFF)
    .flatMap(({ BuffEffectID }) => tables.getBuffAttrConfig(BuffEffectID)?.AttrInfo ?? []);
}
/** Adds a buff's attribute to the list. Values of the same type are added up. */
export function addToAttrsByBuff(
  attributes: pb.AttrInfo[] | null | undefined,
  buff: { AttrInfo?: pb.AttrInfo | null } | null | undefined,
): void {
  const added = buff?.AttrInfo;
  if (!attributes || !added) return;
  const known = attributes.find(({ AttrType }) => AttrType === added.AttrType);
  if (known) {
    known.Value += added.Value;
    return;
  }
  // Copied, since configuration rows are shared and must not change.
  const { AttrType, Value, Conditions } = added;
  attributes.push(new pb.AttrInfo({ AttrType, Value, Conditions }));
}

/** Patterns that space out attribute names of two to four characters to the same width. */
export const AttrConst = {
  ATTR_FORMATT_TWEO: ' {0}             {1}',
  ATTR_FORMATT_THREE: ' {0}     {1} \u3000{2}',
  ATTR_FORMATT_FOUR: ' {0}  {1}  {2}  {3}',
} as const;
const NAME_PATTERNS: { readonly [length: number]: string | undefined } = {
  2: AttrConst.ATTR_FORMATT_TWEO,
  3: AttrConst.ATTR_FORMATT_THREE,
  4: AttrConst.ATTR_FORMATT_FOUR,
};
/** Writes an attribute's name. Names of two to four characters are spaced out to the same width. */
export function setAttrCorrentLengthName(attributeType: number | undefined, label: Label | null | undefined): void {
  if (!attributeType || !label) return;
  const name = services.AttributeUtility.getAttrLabel(attributeType);
  if (!name) return;
  const pattern = NAME_PATTERNS[name.length];
  label.string = pattern ? Formatter.formatText(pattern, ...name) : name;
}
