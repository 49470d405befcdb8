/*
 * Checks the equipment rules on real records built from protocol messages, from sorting and
 * dismantling to tip offers and refining. The helpers feed each other: `info` fills in defaults,
 * `piece` turns one message into a record, and `held` builds a collection whose ids follow the
 * order of its arguments. Expected id lists can therefore be read as positions in the call. A fake
 * team module with level 25 is registered before the tests run, and the level cases are chosen
 * around that value.
 */
import { expect, it, vi } from 'vitest';
import { provide } from '#framework/services';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { EquipmentData } from './gear/EquipmentData';
import { EquipPropData } from './gear/EquipPropData';
import { maxStones, withLuck } from './refine/outcomes';
import { RefineItemData, RefineStatus } from './refine/RefineData';
import { firstAffixTexts, offersFor } from './tip/rules';

const { REFINE_RESULT_TYPE: R, ATTR_TYPE: A } = pb;
const teamModule = vi.fn().mockReturnValue({ Data: { TeamLevel: { Value: 25 } } });
provide('TeamModule', teamModule);

/**
 * The case's own fields are spread last, so they override the defaults. `PID: 0`, for example,
 * turns an owned piece into a preview.
 */
const info = (fields: Plain<pb.EquipmentPropInfo>) => new pb.EquipmentPropInfo({ PID: 1, Position: 1, IsIdentify: true, ...fields });
function piece(fields: Plain<pb.EquipmentPropInfo>): EquipPropData {
  const record = new EquipPropData();
  record.initWithEquipmentPropInfo(info(fields));
  return record;
}
function held(...list: Plain<pb.EquipmentPropInfo>[]): EquipmentData {
  const data = new EquipmentData();
  // Ids count from 1, so the third argument becomes id 3 unless it brings its own `PID`.
  data.initEquipmentPropDataMap(list.map((fields, i) => info({ PID: i + 1, ...fields })));
  return data;
}

it('gives a preview the lowest level of its range, and leaves nothing of it to the record’s next use', () => {
  const PreviewInfo = { EquipmentLevelRange: { Min: 20, Max: 40 } };
  const preview = piece({ PID: 0, Count: 1, PreviewInfo });
  const owned = piece({ EquipmentLevel: 30, PreviewInfo });
  expect([preview.getEquipmentLevel(), preview.getEquipPreviewData()?.getShowEquipLevel(), owned.getEquipmentLevel()]).toEqual([
    20,
    '20-40',
    30,
  ]);
  // A disposed record must equal a new one, or data of the preview would leak into the loot that
  // fills the same object next.
  preview.dispose();
  expect(preview).toEqual(new EquipPropData());
  preview.initWithLoot(new pb.Loot({ PropType: 203, PropQuality: 1, Value: 2 }));
  expect(preview.getTexturePath()).toBe('System/EquipmentDefaultIcon/2/203');
});

it('lists worn pieces first, then unidentified, wearable and fine ones', () => {
  // The expected order is the exact reverse of the input, so a sort that does nothing fails. Id 1
  // has the highest quality, 7, but needs level 30 while the team has 25, so it comes after id 2
  // with quality 2.
  const data = held({ PropQuality: 7, RequiredLevel: 30 }, { PropQuality: 2 }, { PropQuality: 5 }, { IsIdentify: false }, { IsWear: true });
  expect(data.convertToIDS(data.getEquipDatasByPropPos(1)!)).toEqual([5, 4, 3, 2, 1]);
});

it.each([
  [-1, [1, 2, 3]],
  [0, [1, 2]],
  [15, [3]],
  [7, [1]],
])('offers at level filter %i only the spare pieces %j for dismantling', (level, ids) => {
  // Ids 1 to 3 have the levels 7, 10 and 20. Ids 4 to 6 are locked, worn and unidentified, and
  // must be absent even at filter -1, which lets all three spare pieces through.
  const data = held(...[7, 10, 20].map(EquipmentLevel => ({ EquipmentLevel })), { IsLock: true }, { IsWear: true }, { IsIdentify: false });
  expect(data.convertToIDS(data.getEquipPropDatasByLevel(data.getEquipPropDatasByQualitys([1]), level))).toEqual(ids);
});

it.each<[Plain<pb.EquipmentPropInfo>, object, string[]]>([
  [{ IsIdentify: false }, {}, ['identify']],
  [{ IsIdentify: false }, { isOnlyShown: true }, []],
  [{ PID: 0 }, {}, []],
  [{ IsWear: true }, { isInBag: true }, ['wearing']],
  [{}, { isInBag: true, isAllowed: false }, ['decompose']],
  [{}, {}, ['wear', 'decompose']],
  [{}, { isAllowed: false }, ['levelNote']],
])('the tip of %j, opened %j, offers %j', (fields, where, offers) => {
  // `where` is spread over the defaults, so a row names only what differs from a tip opened
  // outside the bag with every action allowed.
  expect(offersFor(piece(fields), { isOnlyShown: false, isInBag: false, isAllowed: true, ...where })).toEqual(offers);
});

it('shows a refined first affix as its bare value and the increase', () => {
  const affixes = (Value: number) => [{ AttrInfo: { AttrType: A.ATTR_TYPE_CRIT_RATE, Value } }];
  // The increase is the difference of the two values: 150 - 120 = 30 hundredths of a percent,
  // shown as +0.30%. The bare value is the earlier one, 120.
  const worn = piece({ AffixAttrInfos: affixes(150), EquipentRefineBeforeInfo: { AffixAttrInfos: affixes(120) } });
  const [affix] = worn.getAffixAttributeDatas();
  expect(firstAffixTexts(affix, worn.EquipmentBeforeData.affixAttrInfoList)).toEqual({ value: '  1.20%', addition: '  (+0.30%)' });
  expect(firstAffixTexts(affix, [])).toEqual({});
});

/**
 * The rows also pin down which rule wins. An ungrown grid before level 20 stays `LowLevel` even
 * with an overload and lucky refining open, and an overload outranks the lucky stone at level 3.
 */
const overloaded = { IsOpenLuckyRefine: true, OverloadInfo: { OverloadTime: 60 } };
it.each<[number, Plain<pb.RefineLevelInfo>, keyof typeof RefineStatus]>([
  [0, { TeamLevel: 20, ...overloaded }, 'LowLevel'],
  [0, { TeamLevel: 26 }, 'Lock'],
  [3, { TeamLevel: 0 }, 'Lock'],
  [3, { TeamLevel: 25 }, 'LowLevel'],
  [3, { TeamLevel: 25, IsOpenLuckyRefine: true }, 'UseLuckyStone'],
  [3, { TeamLevel: 25, ...overloaded }, 'CoolDown'],
  [9, { TeamLevel: 25 }, 'MaxLevel'],
])('a grid of level %i before %j is %s', (RefineLevel, NextRefineInfo, status) => {
  const grid = new RefineItemData(1);
  grid.parse(new pb.RefineInfo({ CurRefineInfo: { RefineLevel, MaxLevel: 9 }, NextRefineInfo }));
  expect(grid.Status).toBe(RefineStatus[status]);
});

it('lets lucky stones take from the worst failure first, up to certainty', () => {
  const types = [R.REFINE_RESULT_TYPE_RELEGATION, R.REFINE_RESULT_TYPE_DOWN_1, R.REFINE_RESULT_TYPE_DOWN_2, R.REFINE_RESULT_TYPE_SUCCESS];
  // The rates add up to 10,000. A bonus of 1100 uses up the 1000 of the worst failure and takes
  // 100 from the next. The failures hold only 3999, so a bonus of 4000 leaves 1 unused and success
  // stops at 10,000.
  const rates = [999, 2000, 1000, 6001].map((Rate, i) => ({ ResultType: types[i], Rate }));
  const after = (bonus: number) => withLuck(rates, bonus).map(({ Rate }) => Rate);
  expect([after(900), after(1100), after(4000)]).toEqual([
    [999, 2000, 100, 6901],
    [999, 1900, 0, 7101],
    [0, 0, 0, 10_000],
  ]);
  // Success lacks 3999 hundredths, and 3999 * 3 / 100 = 119.97 is rounded up to whole stones.
  expect(maxStones(rates, 3)).toBe(120);
  // These rates have no entry for success, so the bonus must show up in an added one.
  const hopeless = [{ ResultType: R.REFINE_RESULT_TYPE_DOWN_1, Rate: 10_000 }];
  expect(withLuck(hopeless, 100)).toContainEqual({ ResultType: R.REFINE_RESULT_TYPE_SUCCESS, Rate: 100 });
});
