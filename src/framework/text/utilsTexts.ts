/** Functions of `Utils` that write texts in the game's own words. */

import { pb } from '#protocol/pb';
import { cutDecimals } from './cutDecimals';
import { hoursText, minutesText } from './duration';
import { Formatter } from './Formatter';
import { languages } from './languages';

/** "mm:ss". Minutes may exceed 59. */
export function formatterTime(seconds: number): string {
  return minutesText(seconds);
}

/** "hh:mm:ss". Hours may exceed 23. */
export function formatTimeToHMS(seconds: number): string {
  return hoursText(seconds);
}

const CHINESE_UNITS = [
  { digits: 13, size: 1e12, key: 'common_num_g' },
  { digits: 10, size: 1e8, key: 'common_num_m' },
  { digits: 7, size: 1e4, key: 'common_num_w' },
];

function inChineseUnits(n: number | null | undefined, formatFraction: (quotient: number) => string): string {
  if (!n) return '0';
  const digits = String(Math.trunc(Math.abs(n))).length;
  const unit = CHINESE_UNITS.find(u => digits >= u.digits);
  if (!unit) return String(n);
  const quotient = n / unit.size;
  return (Number.isInteger(quotient) ? String(quotient) : formatFraction(quotient)) + languages[unit.key];
}

/** 1234567 → "123.456万". At most seven characters stand before the unit. */
export function convertNum(n: number | null | undefined): string {
  return inChineseUnits(n, quotient => {
    const text = String(quotient);
    return text.length > 7 ? String(Number(text.slice(0, 7))) : text;
  });
}

/** 1234567 → "123.45万". Decimals are truncated, not rounded. */
export function convertNumWithKeepCount(n: number | null | undefined, decimals = 2): string {
  return inChineseUnits(n, quotient => cutDecimals(quotient, decimals));
}

/** Splits a text into lines, each in an array of its own, as data for a list. */
export function convertContentStr2ArrayList(text: string): string[][] {
  return text.split('\n').map(line => [line]);
}

const C = pb.ATTR_COND_TYPE;
const ofHero = (family: string) => (value: number) => languages[`${family}_${value}`] + languages.common_hero_name!;
const filled = (key: string) => (value: number | string) => Formatter.formatText(languages[key]!, value);

const CONDITIONS: { readonly [type: number]: (value: number) => string } = {
  [C.ATTR_COND_TYPE_HERO_ALL]: () => languages.attr_target_type_all!,
  [C.ATTR_COND_TYPE_HERO_UNIT_ID]: value => languages[`hero_name_${value}`]!,
  [C.ATTR_COND_TYPE_HERO_STAR]: filled('attr_condition_hero_star'),
  [C.ATTR_COND_TYPE_HERO_LEVEL]: filled('attr_condition_hero_level'),
  [C.ATTR_COND_TYPE_HERO_QUALITY]: value => filled('attr_condition_hero_quality')(languages[`hero_quality_${value}`]!),
  [C.ATTR_COND_TYPE_HERO_AWAKE]: filled('attr_condition_hero_awake'),
  [C.ATTR_COND_TYPE_HERO_ATTRIBUTE]: ofHero('hero_attribute_type'),
  [C.ATTR_COND_TYPE_POSITION]: ofHero('hero_position'),
  [C.ATTR_COND_TYPE_FEATURE]: ofHero('hero_feature'),
};

/** Describes the heroes to which a conditional attribute applies; "" without a condition. */
export function getConditionEffectDesc(conditionType?: number, value?: number): string {
  if (conditionType === undefined || value === undefined) return '';
  return CONDITIONS[conditionType]?.(value) ?? '';
}

export function getScrollDungeonName(id: number): string {
  return languages[`scroll_dungeon_name_${id}`]!;
}
