/*
 * Checks loading, caching and release of assets, the node pool, and fetching over HTTP with its
 * retries. The set-up registers recipes for `Icons` and gives the shared `resources` bundle three
 * sources, which `assets.load` asks in turn until one has the path. What a test loads, redirects
 * or opens stays for the tests after it, so paths are mostly not reused between them. The network
 * tests swap the HTTP transport for a stub and put it back afterwards. The last test builds a data
 * source of its own, so no bundle caches its results.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { Clip } from '../animation/clip';
import { Component } from '../component';
import { director } from '../director';
import { type HttpAnswer, useHttpTransport } from '../host/http';
import { Node } from '../node';
import { registerPictures } from '../picture';
import { assets } from './assets';
import { dataSource, JsonAsset, readOverHttp, TextAsset } from './dataAsset';
import { NodePool } from './nodePool';
import { PictureFrame, pictureAt, pictureSource } from './picture';
import { Prefab } from './prefab';
import { folderLoaders, PrefabSource, prefabFolder } from './prefabFolder';
import { remoteImages } from './remoteImage';

class Row extends Component {}
const row = (): Row => new Node().addComponent(Row);
const clip = new Clip({ name: 'appear', duration: 1 });
const opened: string[] = [];
const files: Record<string, unknown> = {
  'Const/Pingbi.json': { result: 'a,b' },
  'Const/policy.text.json': '你好',
  'Const/Forms.text.json': { tracks: [{ TopView: { layer: 1 } }] },
};
/**
 * The name is noted when the folder's module is asked for, so `opened` shows which folders a load
 * has touched.
 */
const folder = (name: string, make: () => ReturnType<typeof prefabFolder>) => async () => {
  opened.push(name);
  return { default: make() };
};
registerPictures('Icons', name => (name === 'none' ? undefined : { width: 40, height: 30, draw() {} }));

const bundle = assets.defineBundle('resources');
bundle.addSource(pictureSource);
// The source appends ".json" before it calls the reader, hence the full file names as keys. The
// null matters: undefined would be wrapped in a `JsonAsset`, and "Const/none" would load instead
// of being rejected.
bundle.addSource(dataSource('Const/', async path => files[path] ?? null));
bundle.addSource(
  new PrefabSource(
    folderLoaders(
      {
        '/assets/System/Menu/bundle.ts': folder('Menu', () =>
          prefabFolder(
            { './Prefabs/Row.ts': { default: row }, './Prefabs/appear.ts': { default: clip }, './Prefabs/helper.ts': {} },
            { 'Activity/{kind}/Prefabs/{id}/Icon': ({ kind, id }) => (id === '0' ? undefined : () => new Node(`${kind}-${id}`)) },
          ),
        ),
        '/assets/System/bundle.ts': folder('System', () => prefabFolder({ './Menu/Old.ts': { default: row } })),
      },
      '/assets/',
    ),
  ),
);

describe('assets', () => {
  it('makes a fresh tree at each use, with its component on it', async () => {
    expect(assets.get('System/Menu/Prefabs/Row')).toBeNull();
    const prefab = await assets.load('System/Menu/Prefabs/Row', Prefab);
    expect(assets.get('System/Menu/Prefabs/Row')).toBe(prefab);
    const a = prefab.instantiate();
    const b = prefab.instantiate();
    expect(a).not.toBe(b);
    expect(a.getComponent(Row)).toBeInstanceOf(Row);
    // Holds only while no earlier test opens a folder, since `opened` is never emptied. The name
    // comes from the path, as `row` makes its node without one.
    expect([a.name, opened]).toEqual(['Row', ['Menu']]);
  });

  // In the first path `{kind}` is 5 and `{id}` is 12, which gives "5-12". The second isn't listed
  // by the Menu folder, but by the System folder as "./Menu/Old.ts".
  it.each([
    ['System/Menu/Activity/5/Prefabs/12/Icon', '5-12'],
    ['System/Menu/Old', 'Old'],
  ])('finds %s by pattern or in the folder above', async (path, name) => {
    expect((await assets.load(path, Prefab)).instantiate().name).toBe(name);
  });

  // Four ways to have nothing: no such file, a pattern whose factory returns undefined for id 0, a
  // picture without a recipe, and a reader that returns null.
  it.each(['System/Menu/Prefabs/Nothing', 'System/Menu/Activity/5/Prefabs/0/Icon', 'Icons/none/spriteFrame', 'Const/none'])(
    'rejects %s, naming it',
    async path => {
      await expect(assets.load(path)).rejects.toThrow(path);
    },
  );

  it('refuses another kind and unknown bundles', async () => {
    // The clip itself loads; the type check comes after that and rejects.
    await expect(assets.load('System/Menu/Prefabs/appear', Prefab)).rejects.toThrow('another kind');
    await expect(assets.load('x', null, 'nowhere')).rejects.toThrow('nowhere');
  });

  it('reads data as text, table container or plain JSON', async () => {
    // The content decides the class, not the ".text" in the path: a string, an object with a
    // `tracks` array, or anything else.
    const [text, forms, words] = await assets.loadList(['Const/policy.text', 'Const/Forms.text', 'Const/Pingbi']);
    expect((text as TextAsset).text).toBe('你好');
    expect((forms as Clip).tracks).toEqual([{ TopView: { layer: 1 } }]);
    expect((words as JsonAsset).json).toEqual({ result: 'a,b' });
    expect(text).toBeInstanceOf(TextAsset);
    expect(forms).toBeInstanceOf(Clip);
    expect(words).toBeInstanceOf(JsonAsset);
  });

  it('counts references, and loads anew what was released', async () => {
    const path = 'Icons/sword/spriteFrame';
    // The second load begins while the first is under way and shares its promise, so only one
    // frame is made.
    const [frame, same] = await Promise.all([assets.load(path, PictureFrame), assets.load(path)]);
    expect([same === frame, frame.name, frame.id, frame.width]).toEqual([true, 'sword', path, 40]);
    // The count goes 1, 2, 1, so nothing is released yet.
    frame.addRef().addRef().decRef();
    expect(frame.isValid).toBe(true);
    frame.decRef(false);
    expect([frame.isValid, frame.refCount, assets.get(path)]).toEqual([true, 0, frame]);
    frame.release();
    expect([frame.isValid, assets.get(path)]).toEqual([false, null]);
    expect((await assets.load(path)).isValid).toBe(true);
  });

  it('keeps pictures that prefabs show, whoever else lets them go', async () => {
    const frame = pictureAt('Icons/shield');
    // `pictureAt` has pinned this frame, so the `decRef` that takes its count from 1 to 0 calls a
    // `release` that does nothing.
    const counted = (await assets.load('Icons/shield/spriteFrame', PictureFrame)).addRef();
    counted.decRef();
    expect(counted).toBe(frame);
    expect(frame.isValid).toBe(true);
    expect(pictureAt('Icons/shield')).toBe(frame);
  });

  it('follows redirects on every load, by path and by id', async () => {
    assets.redirect('Icons/title/spriteFrame', 'Icons/title_tw/spriteFrame');
    // A redirect to itself is harmless, because the table is looked up once and not followed
    // further.
    assets.redirect('Icons/same/spriteFrame', 'Icons/same/spriteFrame');
    const names = [
      (await assets.loadById('Icons/title/spriteFrame')).name,
      (await assets.load('Icons/same/spriteFrame')).name,
      pictureAt('Icons/title').name,
    ];
    expect(names).toEqual(['title_tw', 'same', 'title_tw']);
  });
});

it('gives back the node put in last, never one that was destroyed', () => {
  const pool = new NodePool('PropItem');
  const a = new Node('a');
  const b = new Node('b');
  const c = new Node('c');
  new Node().add(a);
  // The second `b` is ignored, which leaves a, b, c. The first `get` pops the destroyed `c`, skips
  // it and returns `b`. The parent of `a` is null because `put` detaches.
  for (const node of [a, b, b, c]) pool.put(node);
  c.destroy();
  expect([pool.get(), pool.get(), pool.get(), a.parent]).toEqual([b, a, null, null]);
});

describe('remote images', () => {
  afterEach(() => useHttpTransport());
  // A timer fires after the pending promise callbacks, so the answers have been handled by then.
  const settle = () => new Promise(done => setTimeout(done, 0));

  it('begins one a frame, three at once, and tries three times', async () => {
    const asked: string[] = [];
    const answers: (() => void)[] = [];
    useHttpTransport(({ url }) => {
      asked.push(url);
      if (url === 'bad') return Promise.reject(new Error('gone'));
      return new Promise(done => answers.push(() => done({ status: 200, statusText: '', body: new Uint8Array() })));
    });
    const frames = ['1', '2', '3', '4'].map(url => remoteImages.load(url));
    expect(remoteImages.load('1')).toBe(frames[0]);
    const bad = remoteImages.load('bad');
    // Gives the promise a handler from the start, so that its rejection can't count as unhandled.
    // `bad` still rejects for the check below.
    bad.catch(() => {});
    expect(asked).toEqual([]);
    director.tick(0.016);
    expect(asked).toEqual(['1']);
    // Five more frames bring only two more requests, since the three open ones have no answer yet.
    for (let n = 0; n < 5; n++) director.tick(0.016);
    expect(asked).toEqual(['1', '2', '3']);
    for (const answer of answers.splice(0)) answer();
    await settle();
    // One frame begins "4", the other "bad". The second and third try of "bad" need no further
    // tick.
    for (let n = 0; n < 2; n++) director.tick(0.016);
    await expect(bad).rejects.toThrow('bad');
    expect(asked.slice(3)).toEqual(['4', 'bad', 'bad', 'bad']);
    expect((await frames[0]).isValid).toBe(true);
  });

  it('loads over the network', async () => {
    const server = createServer((_, a) => a.end('image'));
    await new Promise<void>(done => server.listen(0, '127.0.0.1', done));
    const frame = remoteImages.load(`http://127.0.0.1:${(server.address() as AddressInfo).port}/head`);
    // The request waits for a frame; without this tick the promise would stay pending.
    director.tick(0.016);
    expect((await frame).id).toContain('/head');
    server.close();
  });
});

it('a data file is asked for six times, also if silence or a login page comes in its place', async () => {
  vi.useFakeTimers({ now: 0 });
  onTestFinished(() => {
    vi.useRealTimers();
    useHttpTransport();
  });
  const send = (status: number, body: string) => async (): Promise<HttpAnswer> => ({
    status,
    statusText: '',
    body: new TextEncoder().encode(body),
  });
  const silence = () => new Promise<HttpAnswer>(() => {});
  const offline = () => Promise.reject(new Error('offline'));
  const replies = [silence, send(404, '{}'), send(200, '<html>'), offline, send(503, '{}'), send(200, '[1]')];
  const asked: number[] = [];
  useHttpTransport(() => {
    asked.push(Date.now() / 1000);
    return (replies.shift() ?? offline)();
  });
  const read = readOverHttp('./');
  const map = read('map.json');
  await vi.advanceTimersByTimeAsync(50_000);
  // The silent first try is cut off after 30 seconds, and a pause of 3 makes the next one start at
  // 33. The others fail at once, so they follow every 3 seconds.
  expect([await map, asked]).toEqual([[1], [0, 33, 36, 39, 42, 45]]);
  // The expectation is attached before time moves on, so the rejection finds a handler. Six tries
  // have five pauses of 3 seconds between them, exactly the 15 seconds advanced below.
  const lost = expect(read('lost.json')).rejects.toThrow('lost.json');
  await vi.advanceTimersByTimeAsync(15_000);
  await lost;
  expect(asked).toHaveLength(12);
});

it('a file that was fetched ahead is there at once; one that is still on its way is asked for anew', async () => {
  const answers: ((data: unknown) => void)[] = [];
  const source = dataSource('Const/', () => new Promise(answer => answers.push(answer)));
  const load = async () => ((await source.load('Const/Map')) as JsonAsset).json;
  const first = source.preload!('Const/Map');
  answers[0]([1]);
  await first;
  expect(await load()).toEqual([1]);

  // This request is `answers[1]`. The load that follows removes its entry and asks again as
  // `answers[2]`.
  void source.preload!('Const/Map');
  const second = load();
  answers[2]([2]);
  expect(await second).toEqual([2]);
  // The late reply finds no entry and is dropped, so the third load has to ask for itself and gets
  // 4, not 3.
  answers[1]([3]);
  const third = load();
  answers[3]([4]);
  expect(await third).toEqual([4]);
});
