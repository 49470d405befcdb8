/*
 * Checks how attribute values and conditions turn into text, and how a set of attributes takes a
 * new list. The setup fills a mocked table and the shared language texts once, and the tests rely
 * on both. The first successful read caches the rows, so a later test can't swap in others.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { ConfigModule } from '#framework/config/ConfigModule';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { AttributeData, AttributeItemData } from './AttributeData';
import { AttributeUtility } from './AttributeUtility';

const { ATTR_TYPE_ATK_VALUE: attack, ATTR_TYPE_CRIT_RATE: crit } = pb.ATTR_TYPE;
const C = pb.ATTR_COND_TYPE;

beforeAll(() => {
  // A call before the tables have loaded must not be cached.
  expect(AttributeUtility.isDisplayValueType(attack)).toBe(false);
  // Only the attack gets a row; the crit rate has none and is therefore formatted as a percentage.
  const row = new pb.AttrShowRow({ AttrType: attack, ValueType: pb.ATTR_VALUE_TYPE.ATTR_VALUE_TYPE_CONST });
  vi.spyOn(ConfigModule, 'getConfigAry').mockReturnValue([row]);
  Object.assign(languages, {
    common_only_name: 'only ',
    common_hero_name: 'hero ',
    common_adapter_name: 'end',
    common_level: 'L{0} ',
    awakening_btn_txt: 'awake ',
    hero_name_1001: 'Ann ',
    hero_quality_4: 'purple ',
    hero_position_2: 'tank ',
    star_desc_2: 'silver{0} ',
  });
});

// The exact text cuts digits: 12.56 is 0.1256 % and reads 0.12%, not 0.13%. The whole text rounds
// the magnitude before restoring the sign, so -0.5 % gives -1%, where Math.round alone would give
// zero.
test.each([
  [attack, 1234, '1234', '1234'],
  [crit, 2500, '25.00%', '25%'],
  [crit, 2550, '25.50%', '26%'],
  [crit, 1, '0.01%', '0%'],
  [crit, -50, '-0.50%', '-1%'],
  [crit, 12.56, '0.12%', '0%'],
])('attribute %i of %d reads %s, or %s', (type, value, exact, whole) => {
  expect([AttributeUtility.getAttrValueText(type, value), AttributeUtility.getAttrValueIntText(type, value)]).toEqual([exact, whole]);
});

test.each<[Partial<Record<pb.ATTR_COND_TYPE, number>>, string]>([
  [{}, ''],
  [{ [C.ATTR_COND_TYPE_HERO_ALL]: 0, [C.ATTR_COND_TYPE_HERO_LEVEL]: 3 }, ''],
  [
    { [C.ATTR_COND_TYPE_HERO_UNIT_ID]: 1001, [C.ATTR_COND_TYPE_HERO_STAR]: 7, [C.ATTR_COND_TYPE_HERO_LEVEL]: 30 },
    'only hero Ann silver2 L30 end',
  ],
  [
    { [C.ATTR_COND_TYPE_POSITION]: 2, [C.ATTR_COND_TYPE_HERO_QUALITY]: 4, [C.ATTR_COND_TYPE_HERO_AWAKE]: 1 },
    'only purple tank awake L1 hero end',
  ],
])('the conditions %j read "%s"', (conditions, text) => {
  const line = new AttributeItemData(attack);
  // Integer keys iterate in ascending order, so conditions arrive by enum number, not as written
  // above.
  line.updateConditions(
    Object.entries(conditions).map(([type, Value]) => new pb.AttrConditionInfo({ ConditionType: Number(type), Value })),
  );
  expect(line.getConditionShowStr()).toBe(text);
});

test('a new list replaces all lines, an empty one none', () => {
  const set = new AttributeData();
  set.init([{ AttrType: crit, Value: 5 }]);
  set.init([{ AttrType: attack, Value: 7 }]);
  set.init([]);
  // The second list dropped the crit rate, which now reads 0.
  expect([set.AttrMap.size, set.getAtk(), set.getAttrItemValue(crit)]).toEqual([1, 7, 0]);
});
