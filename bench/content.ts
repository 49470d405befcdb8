import { readFileSync } from 'node:fs';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { strToU8, unzipSync, zipSync } from 'fflate';
import { MemoryFiles, useFiles } from '../src/engine/host/files';
import { type HttpAnswer, useHttpTransport } from '../src/engine/host/http';
import { MemoryStorage, useLocalStorage } from '../src/engine/host/localStorage';
import { endScene, openScene } from '../src/engine/scene';
import { ConfigModule } from '../src/framework/config/ConfigModule';
import { ResManager } from '../src/framework/content/ResManager';
import { MESSAGE, type MessageType, SCALARS } from '../src/protocol/fields';
import { gameProtocol } from '../src/protocol/pb';
import { type Measure, median } from './measure';

export const contentMeasures: Measure[] = [
  {
    name: 'longest block while 225 tables (7 MB) load, against unpacking and decoding them at once',
    goal: 0.1,
    better: 'lower',
    run: longestBlock,
  },
];

const total = 7_000_000;
setFlagsFromString('--expose-gc');
/** Neither way has to clear up after the other. */
const collectGarbage = runInNewContext('gc') as () => void;

async function longestBlock(): Promise<number> {
  const tables = sampleTables();
  const archive = zipSync(Object.fromEntries(tables));
  const server: Record<string, Uint8Array> = {
    'NewNotice.json': strToU8('{}'),
    'map.json': strToU8(JSON.stringify({ ...Object.fromEntries([...tables.keys()].map(name => [name, name])), 'bundle.zip': 'all.zip' })),
    'all.zip': archive,
  };
  useHttpTransport(async ({ url }): Promise<HttpAnswer> => {
    const body = server[url.replace(/^.*\/|\?.*/g, '')];
    return { status: body ? 200 : 404, statusText: '', body: body ?? new Uint8Array() };
  });
  ResManager.setSupportFileSystem(true);
  ConfigModule.bindRequiredConfig();

  const ratios: number[] = [];
  for (let round = 0; round < 9; round++) {
    collectGarbage();
    const atOnce = timeAtOnce(archive);
    collectGarbage();
    const L = await longestBlockOf(loadAll); console.log(Math.round(atOnce), Math.round(L));
    ratios.push(L / atOnce);
  }
  useHttpTransport();
  return median(ratios);
}

function timeAtOnce(archive: Uint8Array): number {
  const start = busyTime();
  const tables = Object.entries(unzipSync(archive)).map(([name, bytes]) => ResManager.getProtoClass(name)!.decode(bytes));
  const time = busyTime() - start;
  if (tables.length < 225) throw new Error('too few tables');
  return time;
}

/** Milliseconds for which this thread really ran: the clock would count what other programs take from it. */
function busyTime(): number {
  const ran = /^\d+/.exec(readFileSync('/proc/thread-self/schedstat', 'utf8'))!;
  return Number(ran[0]) / 1e6;
}

/** As on the first start of a device that keeps files. */
async function loadAll(): Promise<void> {
  useFiles(new MemoryFiles());
  useLocalStorage(new MemoryStorage());
  openScene();
  await ResManager.initialize('http://127.0.0.1', 'map.json');
  if (!(await ConfigModule.loadZipConfig())) throw new Error('the tables did not load');
  endScene();
}

/** The most work done in one go, before anything else got its turn. */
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

/** Tables of all sizes: the widest holds a tenth of everything, most hold a few kilobytes. Those without columns have one row. */
function sampleTables(): Map<string, Uint8Array> {
  const sizes = Object.keys(ConfigModule.RequiredConfigList()).map(key => [key, encodeRows(key, 1).length - 2] as const);
  sizes.sort(([, a], [, b]) => b - a);
  const weight = (i: number) => (sizes[i]![1] ? 1 / (i + 2) : 0);
  const sum = sizes.reduce((all, _, i) => all + weight(i), 0);
  return new Map(sizes.map(([key, size], i) => [`${key}.bytes`, encodeRows(key, Math.ceil((total * weight(i)) / sum / (size || 1)) || 1)]));
}

function encodeRows(key: string, count: number): Uint8Array {
  const { Class, fields } = gameProtocol.type(key);
  return Class.encode({ Ary: Array.from({ length: count }, (_, i) => sampleRow(fields[0]!.message!, 1000 + i)) }).finish();
}

function sampleRow(type: MessageType, n: number, depth = 0): object {
  const value = (kind: number, message: MessageType | null, i: number): unknown => {
    if (kind === MESSAGE) return depth < 3 ? sampleRow(message!, n + i, depth + 1) : {};
    const scalar = SCALARS[kind];
    if (scalar === 'string') return i % 2 ? `icon_${n * 7}` : `第${n}件宝物`;
    if (scalar === 'bool') return n % 2 === 0;
    return (n * (i + 3)) % 50_000;
  };
  const filled = type.fields.filter(field => !field.mapKey && SCALARS[field.type] !== 'bytes');
  return Object.fromEntries(
    filled.map(({ name, type: kind, message, repeated }, i) => {
      const one = value(kind, message, i);
      return [name, repeated ? [one, value(kind, message, i + 1)] : one];
    }),
  );
}
