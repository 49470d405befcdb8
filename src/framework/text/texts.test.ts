/*
 * Checks the formatting of numbers, durations, dates, countdowns and ages, and the lookup of
 * numbered texts. Each test gets the same small set of texts in the shared `languages` object,
 * which is emptied afterwards. The expected results therefore depend on these entries, not on the
 * game's tables. Ages are measured from a fixed game time.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { GameTime } from '../clock/GameTime';
import { TimeFormatType as T } from './CommonConst';
import { Formatter } from './Formatter';
import { languageGroup, languages } from './languages';
import { TimeFormatData } from './TimeFormatData';
import * as Utility from './utilityTexts';
import * as Utils from './utilsTexts';

beforeEach(() => {
  Object.assign(languages, {
    common_num_w: '万',
    common_num_m: '亿',
    common_num_g: '兆',
    common_leave_time: '剩{0}',
    common_h_m_s: '{0}时{1}分{2}秒',
    common_d_h_m: '{0}天{1}时{2}分',
    common_auto_third: '{0}:{1}:{2}',
    common_day_time_desc: '天',
    user_title_duration_day: '{0}天',
    user_title_duration_hour: '{0}小时',
    mail_behind: '后',
    common_hero_name: '英雄',
    hero_feature_2: '冰霜',
    hero_quality_5: '金色',
    attr_condition_hero_quality: '{0}品质',
  });
});
afterEach(() => {
  for (const key of Object.keys(languages)) delete languages[key];
});

describe('formatText', () => {
  // A missing argument leaves its placeholder, while null empties it. "$&" must come out
  // literally, though it has a meaning in replacement strings.
  it.each([
    ['{0}/{1}', [3], '3/{1}'],
    ['<{0}>', [null], '<>'],
    ['{0}{0}', ['a'], 'aa'],
    ['{0}', ['$&'], '$&'],
    ['{0}', ['{1}', 'x'], 'x'],
  ])('%s with %j gives %s', (pattern, args, text) => {
    expect(Formatter.formatText(pattern, ...args)).toBe(text);
  });
});

describe('numbers', () => {
  // `formatBigNumber` rounds, so 99.999 becomes "100.00K", while `convertNum` truncates 1.239 to
  // "1.23K". In `Utils`, 999999 stays whole but 1234567 is written in units of 10000: 123.4567 is
  // cut to six digits, or to two decimals by `convertNumWithKeepCount`.
  it.each([
    [Formatter.formatNumberWithSplit, [999], '999'],
    [Formatter.formatNumberWithSplit, [-1234567], '-1,234,567'],
    [Formatter.formatNumberWithSplit, ['x'], ''],
    [Formatter.formatBigNumber, [1234], '1,234'],
    [Formatter.formatBigNumber, [99999], '100.00K'],
    [Formatter.formatBigNumber, [1234567, 1], '1.2M'],
    [Utility.convertNum, [999], '999.00'],
    [Utility.convertNum, [1239], '1.23K'],
    [Utility.convertNum, [1239, 0], '1K'],
    [Utils.convertNum, [undefined], '0'],
    [Utils.convertNum, [999999], '999999'],
    [Utils.convertNum, [1234567], '123.456万'],
    [Utils.convertNum, [123456789], '12345.6万'],
    [Utils.convertNum, [20000000], '2000万'],
    [Utils.convertNum, [100000000], '10000万'],
    [Utils.convertNumWithKeepCount, [1234567], '123.45万'],
    [Utils.convertNumWithKeepCount, [123456.75], '123456.75'],
  ] as [(...args: never[]) => string, never[], string][])('%o of %j gives %s', (write, args, text) => {
    expect(write(...args)).toBe(text);
  });
});

describe('durations', () => {
  // 90061 is one day, one hour, one minute and one second, so a field that is dropped or carried
  // wrongly shows at once.
  it.each([
    [Formatter.formatTimeStr, 59, '00:59'],
    [Formatter.formatTimeStr, 3600, '01:00:00'],
    [Formatter.formatTimeStr, 90061, '25:01:01'],
    [Formatter.formatTime_day, 86400, '01d:00h'],
    [Formatter.formatTime_day, 86399, '23:59:59'],
    [Utility.formatTime_day, 90061, '01天01:01:01'],
    [Utility.formatTime_auto, 90000, '1天1小时'],
    [Utility.formatTime_auto, 0, ''],
  ])('%o of %i s gives %s', (write, seconds, text) => {
    expect(write(seconds)).toBe(text);
  });

  it('writes dates by their pattern, each field once', () => {
    // Months count from 0, so 4 is May and lies in quarter 2. The second "M" in the pattern stays,
    // since each field is replaced once.
    const date = new Date(2024, 4, 6, 7, 8, 9, 10);
    expect(Formatter.formatDate(date, 'yy/M/dd h:mm:ss q S M')).toBe('24/5/06 7:08:09 2 10 M');
    expect(Utility.formatTime(date)).toBe('2024-05-06 07:08');
  });
});

describe('countdowns', () => {
  // The second text shows what happens across a limit: 86400 s gives days, hours and minutes, but
  // 86399 s gives hours, minutes and seconds. `DD` still shows "02" after a second because its
  // text is held until the end.
  it.each([
    [T.HHMMSS, 90000, '25:00:00', '24:59:59'],
    [T.MMSS, 3700, '61:40', '61:39'],
    [T.DDHHMMSS, 86400, '01:00:00:00', '00:23:59:59'],
    [T.DDHHMM, 86400 * 120, '120:00:00', '119:23:59'],
    [T.DD, 86400 * 2, '02', '02'],
    [T.SS, 0, '00', '00'],
    [T.NULL, 5, '', ''],
    [T.AUTO_THIRD, 59, '剩00时00分59秒', '剩00时00分58秒'],
    [T.AUTO_THIRD, 86400, '剩01天00时00分', '剩23时59分59秒'],
    [T.AUTO_D_THIRD, 86400 * 2 + 10800, '02天', '02天'],
  ])('of format %i with %i s show %s, a second later %s', (format, seconds, text, next) => {
    const time = new TimeFormatData(seconds, format);
    expect(time.getTimeString()).toBe(text);
    time.updateSecond();
    expect(time.getTimeString()).toBe(next);
  });

  it('put the fields into a pattern', () => {
    expect(new TimeFormatData(3661, T.HHMMSS).getTimeString('{0}h{1}m{2}s')).toBe('01h01m01s');
    // The pattern takes the place of `common_leave_time`. From one day on, the three compact
    // numbers are days, hours and minutes, so the last second of 90061 isn't shown.
    expect(new TimeFormatData(90061, T.AUTO_THIRD).getTimeString('还有{0}', true)).toBe('还有01:01:01');
  });
});

describe('ages', () => {
  // Noon in local time keeps a message from an hour ago on the same day, at "11:00" in any time
  // zone.
  const now = new Date(2024, 4, 6, 12).getTime();
  const minutes = (n: number) => n * 60000;
  beforeEach(() => {
    vi.spyOn(GameTime, 'getGameTimeMS').mockReturnValue(now);
  });
  afterEach(() => vi.restoreAllMocks());

  it.each([
    [59, '59秒前'],
    [3600, '1小时前'],
    [-120, '2分钟后'],
  ])('of %i s', (seconds, text) => {
    // A negative age lies in the future and takes the ending "后".
    expect(Utility.relativeTime(now - seconds * 1000)).toBe(text);
  });

  // The first number is the gap to the message before, undefined if there is none. A gap of 5
  // minutes gives no heading, one of 6 does. 2880 minutes are two days; at 20000, almost 14 days,
  // the heading is empty.
  it.each([
    [minutes(5), minutes(2880), ''],
    [minutes(6), minutes(2880), '2天前'],
    [undefined, minutes(60), '11:00'],
    [undefined, minutes(20000), ''],
  ])('above a chat message %s ms after the one before and %i ms old', (since, age, text) => {
    // Turns the gap into the time of the earlier message, and passes undefined on.
    expect(Utility.getTimeDifference(since && now - age - since, now - age)).toBe(text);
  });
});

it('describes whom an attribute is for', () => {
  // Condition 9 joins `hero_feature_2` and the word for hero, 5 puts `hero_quality_5` into its
  // template, and the unknown 99 gives an empty text.
  expect([Utils.getConditionEffectDesc(9, 2), Utils.getConditionEffectDesc(5, 5), Utils.getConditionEffectDesc(99, 1)]).toEqual([
    '冰霜英雄',
    '金色品质',
    '',
  ]);
});

it('lists numbered texts up to the first gap', () => {
  // The empty "p_3" ends the list, so "p_4" isn't reached.
  Object.assign(languages, { p_1: 'a', p_2: 'b', p_3: '', p_4: 'd' });
  expect([languageGroup('p'), languageGroup('p', 2), languageGroup('q')]).toEqual([['a', 'b'], ['b'], []]);
});
