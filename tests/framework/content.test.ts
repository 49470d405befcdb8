import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { table } from '../../content/table';
import { ConfigTables } from '../../src/framework/lists/ConfigTables';
import { Device, start, TestContent } from './starts';

const scenes = (...ids: number[]) =>
  table(
    'TTFeedGameScene',
    ids.map(Scene => ({ Scene, ContentID: `content${Scene}` })),
  );
const guide = table('TapTapEvaluation', [{ SceneID: 3, LimitTimes: 2 }]);

let content: TestContent;
let device: Device;
beforeEach(() => {
  for (const output of ['info', 'warn', 'error'] as const) vi.spyOn(console, output).mockReturnValue();
  content = new TestContent([scenes(1, 2), guide]);
  device = new Device();
});
afterEach(() => {
  content.close();
  vi.restoreAllMocks();
});

it('fetches everything once, then the notice only, then what changed', async () => {
  const first = await start(device, content.files);
  expect(first.complete).toBe(true);
  expect(first.requests).toEqual(['NewNotice.json', 'config_md5.json', 'bundle.zip']);
  expect(first.ConfigModule.getConfigAry(ConfigTables.TTFeedGameScene)?.map(row => row.ContentID)).toEqual(['content1', 'content2']);
  expect(first.ConfigModule.getConfigObj(ConfigTables.TapTapEvaluation)?.LimitTimes).toBe(2);
  const before = device.list();
  expect(before).toHaveLength(Object.keys(ConfigTables).length + 1);

  const second = await start(device, content.files);
  expect([second.complete, second.requests]).toEqual([true, ['NewNotice.json']]);
  expect(device.list()).toEqual(before);

  content.publish([scenes(1, 2, 3), guide]);
  const third = await start(device, content.files);
  expect([third.complete, third.requests]).toEqual([true, ['NewNotice.json', 'config_md5.json', 'bundle.zip']]);
  expect(third.ConfigModule.getConfigAry(ConfigTables.TTFeedGameScene)).toHaveLength(3);
  const gone = before.filter(name => !device.list().includes(name));
  expect(gone.map(name => name.split('_')[0])).toEqual(['TTFeedGameScene', 'config']);
  expect(device.list()).toHaveLength(before.length);
});
