/*
 * Checks how an activity's data object judges client versions and time, and what a second record
 * changes in it. The client's version and the game's clock are fixed, so the results don't depend
 * on the real ones.
 */
import { expect, it, vi } from 'vitest';
import { GameTime } from '#framework/clock/GameTime';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { GameSetting } from '#framework/util/GameSetting';
import { pb } from '#protocol/pb';
import { BaseActivityData } from './BaseActivityData';

const row = (MinVersion: string, MaxVersion: string): ConfigRow<'ActivityInfoConfig'> =>
  new pb.ActivityInfoConfigRow({ MinVersion, MaxVersion });
const record = (fields: Partial<pb.ActivityInfo>): pb.ActivityInfo => new pb.ActivityInfo(fields);

it('is for the versions of its row, both ends included; without a row for none', () => {
  vi.spyOn(GameSetting.Instance, 'getVersion').mockReturnValue('24.08.23.190');
  const cases: [versions: ConfigRow<'ActivityInfoConfig'> | null, matches: boolean][] = [
    [row('24.8.1', '24.08.23.190'), true],
    [row('24.8.23.190', '24.9'), true],
    [row('24.9', '25'), false],
    [row('', ''), false],
    [null, false],
  ];
  for (const [versions, matches] of cases) {
    const data = new BaseActivityData();
    data.init(record({}), versions);
    expect(data.isVersionMatch(), versions?.MinVersion).toBe(matches);
  }
});

it('leaves with its end unless it has a time for that; a later record keeps what the activity set', () => {
  // Sets the clock to second 1000, so an end at 900 is over and one at 1001 isn't.
  GameTime.setGameTime(1_000_000);
  const data = new BaseActivityData();
  data.init(record({ ScheduleID: 1, EndTime: 900 }));
  data.isShowAble = false;
  expect([data.closeTime, data.isComplete()]).toEqual([900, true]);
  // `init` replaces the times but doesn't touch `isShowAble`, which therefore stays false.
  data.init(record({ ScheduleID: 2, EndTime: 1001, CloseTime: 2000 }));
  expect([data.scheduleID, data.closeTime, data.isComplete(), data.isShowAble]).toEqual([2, 2000, false, false]);
});
