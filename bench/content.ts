import { existsSync, readFileSync } from 'node:fs';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { strToU8, unzipSync, zipSync } from 'fflate';
import { MemoryFiles, useFiles } from '#engine/host/files';
import { type HttpAnswer, useHttpTransport } from '#engine/host/http';
import { MemoryStorage, useLocalStorage } from '#engine/host/localStorage';
import { endScene, openScene } from '#engine/scene';
import { ConfigModule } from '#framework/config/ConfigModule';
import { ResManager } from '#framework/content/ResManager';
import { pb } from '#protocol/pb';
import type { Measure } from './measure';

export const contentMeasures: Measure[] = [
  {
    name: 'longest block while 225 tables (7 MB) load, against unpacking and decoding them at once',
    goal: 0.1,
    better: 'lower',
    run: longestBlock,
  },
];

setFlagsFromString('--expose-gc');
/** Called before each measurement, so that none has to collect the garbage of another. */
const collectGarbage = runInNewContext('gc') as () => void;

async function longestBlock(): Promise<number> {
  const tables = sampleTables();
  const archive = zipSync(tables);
  const names = Object.fromEntries(Object.keys(tables).map(name => [name, name]));
  const server: Record<string, Uint8Array> = {
    'NewNotice.json': strToU8('{}'),
    'map.json': strToU8(JSON.stringify({ ...names, 'bundle.zip': 'all.zip' })),
    'all.zip': archive,
  };
  useHttpTransport(async ({ url }): Promise<HttpAnswer> => {
    const body = server[url.replace(/^.*\/|\?.*/g, '')];
    return { status: body ? 200 : 404, statusText: '', body: body ?? new Uint8Array() };
  });
  ResManager.setSupportFileSystem(true);
  for (const name of Object.keys(tables)) ResManager.bindProtoClass(name, pb.PropList);

  // The work is always the same, and disturbances only add to its time. So the shortest time is the true one.
  let atOnce = Number.POSITIVE_INFINITY;
  let longest = Number.POSITIVE_INFINITY;
  for (let round = 0; round < 15; round++) {
    collectGarbage();
    atOnce = Math.min(atOnce, timeAtOnce(archive));
    collectGarbage();
    longest = Math.min(longest, await longestBlockOf(loadAll));
  }
  useHttpTransport();
  return longest / atOnce;
}

function timeAtOnce(archive: Uint8Array): number {
  const start = busyTime();
  const tables = Object.values(unzipSync(archive)).map(bytes => pb.PropList.decode(bytes));
  const time = busyTime() - start;
  if (tables.length < 225) throw new Error('too few tables');
  return time;
}

/** Loads all content as on the first start of a device that keeps files. */
async function loadAll(): Promise<void> {
  useFiles(new MemoryFiles());
  useLocalStorage(new MemoryStorage());
  openScene();
  await ResManager.initialize('http://127.0.0.1', 'map.json');
  if (!(await ConfigModule.loadZipConfig())) throw new Error('the tables did not load');
  endScene();
}

/** The longest time that the work blocks the event loop, in milliseconds. */
async function longestBlockOf(work: () => Promise<void>): Promise<number> {
  let longest = 0;
  let last = busyTime();
  let isDone = false;
  const look = (): void => {
    const now = busyTime();
    longest = Math.max(longest, now - last);
    last = now;
    if (!isDone) setImmediate(look);
  };
  setImmediate(look);
  await work();
  isDone = true;
  return longest;
}

const schedule = '/proc/thread-self/schedstat';

/**
 * A clock that excludes the time in which other programs had the processor, where the system reports it. The process's own CPU time is too
 * coarse: it moves in ticks of up to 4 ms, twice the length of a block.
 */
function busyTime(): number {
  const waited = (): number => (existsSync(schedule) ? Number(readFileSync(schedule, 'utf8').split(' ')[1]) / 1e6 : 0);
  for (;;) {
    const before = waited();
    const now = performance.now();
    if (waited() === before) return now - before;
  }
}

/** Tables with rows like those of the items. The largest has a sixth of all bytes, and most have a few kilobytes. */
function sampleTables(): Record<string, Uint8Array> {
  const total = 7_000_000;
  const keys = Object.keys(ConfigModule.RequiredConfigList());
  const sum = keys.reduce((all, _, i) => all + 1 / (i + 1), 0);
  const rowSize = encodeRows(100).length / 100;
  return Object.fromEntries(keys.map((key, i) => [`${key}.bytes`, encodeRows(Math.ceil(total / sum / (i + 1) / rowSize))]));
}

function encodeRows(count: number): Uint8Array {
  const rows = Array.from({ length: count }, (_, i) => ({
    PropID: 100_000 + i,
    PropCategory: 1 + (i % 3),
    PropType: 1 + (i % 40),
    InBag: i % 5 > 0,
    PropQuality: 1 + (i % 7),
    ResID: 100_000 + ((i * 7) % 9000),
    Max: 99_999,
    MaxPile: 999,
    IsRelease: true,
    TeamLevel: i % 100,
    NameKey: `${100_000 + i}`,
    NameParams: i % 4 ? [] : [`${i}`, '英雄'],
    DescKey: `${100_000 + i}`,
    SourceKey: i % 3 ? '' : `source_${i % 50}`,
  }));
  return pb.PropList.encode({ Ary: rows }).finish();
}
