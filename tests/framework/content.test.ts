/*
 * Launches the client's content loading again and again against a small content server, and checks
 * what it fetches, keeps and refuses. A start loads the client's modules anew, so what one launch
 * knows of an earlier one comes from the Device. The requests, listed without digests, show what
 * was fetched, and the device's list shows what was kept. Publishing between two starts plays the
 * part of a content update.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { table } from '#content/table';
import { ConfigTables } from '#framework/lists/ConfigTables';
import { pb } from '#protocol/pb';
import { Device, start, startClient, TestContent } from './starts';

/**
 * Derives the content from the id, so scenes(1, 2) has the rows content1 and content2, and a
 * changed id changes the table's digest.
 */
const scenes = (...ids: number[]) =>
  table(
    'TTFeedGameScene',
    ids.map(Scene => ({ Scene, ContentID: `content${Scene}` })),
  );
/**
 * Published unchanged beside new scenes, to show that an update leaves the files of other tables
 * alone.
 */
const guide = table('TapTapEvaluation', [{ SceneID: pb.TAP_TAP_EVALUATION_SCENE.TAP_TAP_EVALUATION_SCENE_RED_CARD, LimitTimes: 2 }]);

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
  // One file per table and the digest map. The archive itself isn't kept.
  expect(before).toHaveLength(Object.keys(ConfigTables).length + 1);

  const second = await start(device, content.files);
  expect([second.complete, second.requests]).toEqual([true, ['NewNotice.json']]);
  // File names carry the digest of their content, so equal lists mean that nothing was replaced.
  expect(device.list()).toEqual(before);

  content.publish([scenes(1, 2, 3), guide]);
  const third = await start(device, content.files);
  expect([third.complete, third.requests]).toEqual([true, ['NewNotice.json', 'config_md5.json', 'bundle.zip']]);
  expect(third.ConfigModule.getConfigAry(ConfigTables.TTFeedGameScene)).toHaveLength(3);
  const gone = before.filter(name => !device.list().includes(name));
  // The part before the first underscore is the table's name, or `config` for the map. Just the
  // old scenes and the old map are gone, and their successors bring the list back to its former
  // length.
  expect(gone.map(name => name.split('_')[0])).toEqual(['TTFeedGameScene', 'config']);
  expect(device.list()).toHaveLength(before.length);
});

const loadedScenes = (client: Awaited<ReturnType<typeof start>>) =>
  client.ConfigModule.getConfigAry(ConfigTables.TTFeedGameScene)?.map(row => row.Scene);

describe('fetches damaged files on the device anew:', () => {
  // Searches by part of the name, because the full one contains a digest that is known only after
  // a start.
  const stored = (ending: string) => device.list().find(name => name.includes(ending))!;
  // The damage is passed as a function because this list is built before beforeEach has created a
  // device. It runs after the first start, when there are files to damage.
  it.each<[what: string, damage: () => void, fetched: string[]]>([
    ['a table', () => device.write(stored('TTFeedGameScene'), new Uint8Array(40)), ['TTFeedGameScene.bytes']],
    ['an empty table', () => device.write(stored('TTFeedGameScene'), ''), ['TTFeedGameScene.bytes']],
    ['a digest map that was cut off', () => device.write(stored('config_md5'), '{"AdScene.bytes":"AdSc'), ['config_md5.json']],
    ['a digest map of another kind', () => device.write(stored('config_md5'), '[]'), ['config_md5.json']],
  ])('%s', async (_, damage, fetched) => {
    await start(device, content.files);
    damage();
    const second = await start(device, content.files);
    // Just the damaged file is fetched again, not the whole archive.
    expect([second.complete, loadedScenes(second), second.requests]).toEqual([true, [1, 2], ['NewNotice.json', ...fetched]]);
    // A third start asks for the notice alone, which proves that the repaired file was stored.
    expect((await start(device, content.files)).requests).toEqual(['NewNotice.json']);
  });

  it('the former digest map', async () => {
    await start(device, content.files);
    // The map is broken and outdated at once, so the client can't read from it which files are
    // old. It must still load the new scenes and leave a single map behind.
    device.write(stored('config_md5'), '{');
    content.publish([scenes(5), guide]);
    expect(loadedScenes(await start(device, content.files))).toEqual([5]);
    expect(device.list().filter(name => name.startsWith('config'))).toHaveLength(1);
  });
});

it('ignores an archive that would write outside its folder, and uses the next one', async () => {
  content.publish([scenes(1), guide], { '../evil.bytes': new Uint8Array(3) });
  const first = await start(device, content.files);
  expect([first.complete, loadedScenes(first)]).toEqual([true, [1]]);
  // Notice, map and archive make three requests. After the archive is refused, each table is
  // fetched by itself.
  expect(first.requests).toHaveLength(3 + Object.keys(ConfigTables).length);
  expect(device.list().filter(name => /evil|bundle/.test(name))).toEqual([]);

  // The refusal concerns that one archive, and the next update is fetched as an archive again.
  content.publish([scenes(2), guide]);
  expect((await start(device, content.files)).requests).toEqual(['NewNotice.json', 'config_md5.json', 'bundle.zip']);
});

it('writes and deletes nothing outside its folder, whatever names the server sends', async () => {
  // Lies one level above the folder for content, where the names below would lead:
  // x/../../settings.txt goes into x, then up twice.
  device.files.writeText('/data/settings.txt', 'mine');
  content.publish(
    [scenes(1)],
    {},
    { 'Old.bytes': '../settings.txt', 'TTFeedGameScene.bytes': 'x/../../settings.txt', 'Other.bytes': '..' },
  );
  // The map's entry for the scenes is overridden by a bad name, so that table can't be loaded and
  // the launch stays incomplete.
  expect((await start(device, content.files)).complete).toBe(false);
  // The bad names are gone from the new map, which would be the occasion to delete the files they
  // point to.
  content.publish([scenes(2)]);
  expect(loadedScenes(await start(device, content.files))).toEqual([2]);
  expect(device.files.readText('/data/settings.txt')).toBe('mine');
});

it('fetches each table separately on a host without files, with the variant of a test group', async () => {
  content.publish([scenes(1), { ...scenes(7), variant: 'b' }]);
  const client = await startClient(new Device(false), content.files);
  await client.initialize();
  // Has to happen between initialize and loadZipConfig, which is why this test doesn't use
  // `start`.
  client.ResManager.updateABTestMapItem('TTFeedGameScene', 'b');
  expect(await client.ConfigModule.loadZipConfig()).toBe(true);
  expect(client.ConfigModule.getConfigObj(ConfigTables.TTFeedGameScene)?.Scene).toBe(7);
  // Notice and map, then one request per table. The variant is fetched in place of the plain
  // table, not in addition.
  expect(client.requests).toHaveLength(2 + Object.keys(ConfigTables).length);
  expect(client.requests).toContain('TTFeedGameScene_b.bytes');
});

it('fails a launch without notice or digest map, and succeeds when tried again', async () => {
  const client = await startClient(device, content.files);
  // Refuses one request, which is the notice, as it comes first. The second attempt gets past it
  // and fails on a map that doesn't exist. The third uses the same client, so a failed launch must
  // leave nothing behind that blocks another.
  client.peer.controls.refusedRequests = 1;
  await expect(client.initialize()).rejects.toThrow('HTTP 0');
  await expect(client.initialize('config_md5_none.json')).rejects.toThrow('failed with status 404 Not Found');
  await client.initialize();
  expect(client.ResManager.newNotice).toEqual({ isprpup: true, content: 'hello' });
});

it('finds rows by their fields, and protects them from changes', async () => {
  const { ConfigModule } = await start(device, content.files);
  const find = (filter: object) => ConfigModule.serchCfgByFilterObj(ConfigTables.TTFeedGameScene, filter)?.Scene;
  // The text '2' finds the number 2. No row fits both fields of the second filter, and row 1 is
  // returned. An empty filter also gives the first row.
  expect([find({ Scene: '2' }), find({ Scene: 2, ContentID: 'content1' }), find({})]).toEqual([2, 1, 1]);
  const row = ConfigModule.getConfigObj(ConfigTables.TTFeedGameScene) as pb.TTFeedGameSceneRow;
  // Modules run in strict mode, where writing to a read-only property throws a TypeError instead
  // of being ignored.
  expect(() => (row.ContentID = 'mine')).toThrow(TypeError);
});
