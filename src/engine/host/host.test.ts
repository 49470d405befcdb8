/*
 * Exercises the host layer under Node: files in memory and on disk, requests and sockets against a
 * local server, and the frame loop on a clock set by hand. Several of these parts hang on
 * module-wide state, such as the current files, the socket class and the director, so a test that
 * swaps one or listens to it puts it back for the next. Network endings are gathered into arrays,
 * which lets one comparison check both which handler was called and with what data.
 */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, afterEach, beforeAll, describe, expect, it, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { DirectorEvent, director } from '../director';
import { application } from './application';
import { DownloadCache } from './downloadCache';
import { Downloader } from './downloader';
import { files, MemoryFiles, useFiles } from './files';
import { frameLoop } from './frameLoop';
import { HttpRequest, type ResponseType } from './http';
import { NodeFiles } from './nodeFiles';
import { page } from './page';
import { osOf } from './system';
import { type HostSocketType, useWebSocket, WebSocketClient } from './webSocket';

describe('files', () => {
  afterEach(() => useFiles(new MemoryFiles()));

  it.each([
    ['memory', () => new MemoryFiles()],
    ['a folder', () => new NodeFiles()],
  ])('keeps files in %s', (_, make) => {
    const f = make();
    const folder = `${f.writablePath}a/b`;
    expect(() => f.writeText(`${folder}/x.txt`, 'x')).toThrow();
    f.makeDirectory(folder);
    f.writeText(`${folder}/x.txt`, '你好');
    // The size counts UTF-8 bytes, not characters: two characters of three bytes each make 6.
    expect([f.exists(`${folder}/x.txt`), f.isDirectory(folder), f.size(`${folder}/x.txt`)]).toEqual([true, true, 6]);
    f.rename(`${folder}/x.txt`, `${f.writablePath}y`);
    expect(f.readText(`${f.writablePath}y`)).toBe('你好');
    expect(() => f.readBytes(`${folder}/x.txt`)).toThrow();
    f.remove(`${f.writablePath}a`);
    expect(f.exists(folder)).toBe(false);
  });

  it('reaches nothing outside its folder', () => {
    const f = new NodeFiles();
    // The last path is relative, so it starts from the package folder. It leads to `x` in the
    // writable folder, and is refused all the same because it leaves the package.
    for (const path of ['/etc/hostname', `${f.writablePath}../x`, '../x']) expect(() => f.readText(path)).toThrow('outside');
  });

  it('drops the downloads that were not used for longest, over restarts too', () => {
    const cache = new DownloadCache();
    for (const url of ['a', 'b', 'c', 'd']) cache.put(url, new Uint8Array([url.charCodeAt(0)]));
    // Reading `a` makes it the latest used, so the order becomes b, c, d, a. The first two go; 97
    // and 100 below are the bytes of `a` and `d`.
    cache.get('a');
    cache.clearOldest();
    const again = new DownloadCache();
    expect(['a', 'b', 'c', 'd'].map(url => again.get(url)?.[0])).toEqual([97, undefined, undefined, 100]);
  });
});

describe('network', () => {
  let server: Server;
  let sockets: WebSocketServer;
  let root: string;
  beforeAll(async () => {
    server = createServer((q, a) => {
      if (q.url === '/silent') return;
      a.writeHead(q.url === '/missing' ? 404 : 200, { 'x-method': q.method });
      // Echoes the body. This listener also sets the request flowing; without it `end` would not
      // come and no reply would finish.
      q.on('data', part => a.write(part));
      q.on('end', () => a.end(q.method === 'GET' ? '{"a":1}' : ''));
    });
    sockets = new WebSocketServer({ server });
    // Bytes come back as they are, while a text makes the server close with a code from the range
    // left to applications.
    sockets.on('connection', s => s.on('message', (data, binary) => (binary ? s.send(data) : s.close(4200, 'bye'))));
    // Port 0 lets the system pick a free one, which can be read only once the server listens.
    await new Promise<void>(done => server.listen(0, '127.0.0.1', done));
    root = `127.0.0.1:${(server.address() as AddressInfo).port}`;
    useWebSocket(WebSocket as unknown as HostSocketType);
  });
  afterAll(() => {
    useWebSocket(undefined);
    sockets.close();
    // The socket server doesn't close an HTTP server it was given, and connections still open
    // would keep that one from closing.
    server.closeAllConnections();
    server.close();
  });

  // Resolves with the name of the handler that was called, the status and, after a load, the
  // response. Full addresses are used as they are, to reach a port other than the server's.
  const ask = (path: string, type: ResponseType, method = 'GET', body?: Uint8Array) =>
    new Promise<unknown[]>(done => {
      const r = new HttpRequest();
      r.open(method, path.startsWith('http') ? path : `http://${root}${path}`);
      r.responseType = type;
      r.timeout = path === '/silent' ? 100 : 10_000;
      r.onload = () => done(['load', r.status, r.response]);
      r.onerror = () => done(['error', r.status]);
      r.ontimeout = () => done(['timeout', r.status]);
      r.send(body);
    });

  // A 404 is still a load here, since `HttpRequest` takes any reply as one; `httpGet` is what
  // rejects it. Without a reply the status stays 0.
  it.each([
    ['/x', 'json', ['load', 200, { a: 1 }]],
    ['/x', 'text', ['load', 200, '{"a":1}']],
    ['/missing', 'text', ['load', 404, '{"a":1}']],
    ['/silent', 'text', ['timeout', 0]],
    ['http://127.0.0.1:1/', 'text', ['error', 0]],
  ] as const)('GET %s as %s', async (path, type, expected) => {
    expect(await ask(path, type)).toEqual(expected);
  });

  it('posts and gets bytes', async () => {
    // 255 is not valid UTF-8, so a detour through text would change it.
    expect(await ask('/x', 'arraybuffer', 'POST', new Uint8Array([0, 255]))).toEqual(['load', 200, new Uint8Array([0, 255])]);
  });

  it('downloads to a file, and fails with the status', async () => {
    // With one slot, `y` has to wait until `x` hands its slot over. The third download would hang
    // if `y` had not freed it.
    const downloader = new Downloader(1);
    await Promise.all(['x', 'y'].map(name => downloader.download(`http://${root}/${name}`, `${files.writablePath}${name}`)));
    expect(files.readText(`${files.writablePath}y`)).toBe('{"a":1}');
    await expect(downloader.download(`http://${root}/missing`, `${files.writablePath}z`)).rejects.toThrow('404');
  });

  it('talks bytes over a socket and hears how it closed', async () => {
    const socket = new WebSocketClient(`ws://${root}`);
    expect(socket.send('early')).toBe(false);
    const heard = await new Promise<unknown[]>(done => {
      const all: unknown[] = [];
      // The echo of these bytes triggers the text, and the text triggers the close, so the order
      // of `heard` is fixed.
      socket.onopen = () => socket.send(new Uint8Array([1, 2]));
      socket.onmessage = data => {
        all.push(data);
        socket.send('close, please');
      };
      socket.onclose = (code, reason) => done([...all, code, reason]);
    });
    expect(heard).toEqual([new Uint8Array([1, 2]), 4200, 'bye']);
  });

  // The first address fails later, through the socket's own events. The second makes the
  // constructor throw, which the client reports from a timer, so the handlers set below are in
  // time for both.
  it.each(['ws://127.0.0.1:1', 'no address'])('reports error and close when it can not connect to %s', async url => {
    const socket = new WebSocketClient(url);
    const heard: string[] = [];
    await new Promise<void>(done => {
      socket.onerror = () => heard.push('error');
      socket.onclose = () => {
        heard.push('close');
        done();
      };
    });
    expect(heard).toEqual(['error', 'close']);
  });
});

// The Android agent also names Linux and the iPhone's also names Mac OS X, so these rows depend on
// the order of the patterns in `osOf`.
it.each([
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8)', 5, 'Android'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)', 5, 'iOS'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 5, 'iOS'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 0, 'OS X'],
  ['Mozilla/5.0 (X11; Linux x86_64)', 0, 'Linux'],
] as const)('%s with %i fingers', (agent, fingers, os) => {
  expect(osOf(agent, fingers)).toBe(os);
});

it("keeps notes in memory when the browser's site data is damaged", async () => {
  const fail = (): never => {
    throw new Error('corrupted');
  };
  vi.stubGlobal('window', { localStorage: { getItem: fail, setItem: fail } });
  // The storage is chosen once, when its module loads. It has to load anew while the damaged
  // `window` is in place; afterwards the stub is no longer needed.
  vi.resetModules();
  const { localStorage } = await import('./localStorage');
  vi.unstubAllGlobals();
  localStorage.setItem('id', 'Ann');
  expect(localStorage.getItem('id')).toBe('Ann');
});

it('opens web addresses only', () => {
  const tried = ['https://a.b/c?d', 'javascript:alert(1)', 'file:///etc', 'intent://x', 'nothing'];
  expect(tried.map(a => page.openUrl(a))).toEqual([true, false, false, false, false]);
});

it('tells of hiding and showing once each', () => {
  const heard: string[] = [];
  director.on(DirectorEvent.Hide, () => heard.push('hide'), heard);
  director.on(DirectorEvent.Show, () => heard.push('show'), heard);
  // The first `show` changes nothing and the second `hide` is a repeat, so two of the four steps
  // are heard.
  for (const step of ['show', 'hide', 'hide', 'show'] as const) application[step]();
  expect(heard).toEqual(['hide', 'show']);
  director.offTarget(heard);
});

it('steps by the time of each frame: not too far, not too often, and not by the time in the background', () => {
  const frames: ((now: number) => void)[] = [];
  // `push` returns the new length, 1, which serves as a request number that isn't 0; the loop
  // takes 0 for stopped.
  vi.stubGlobal('requestAnimationFrame', (frame: (now: number) => void) => frames.push(frame));
  vi.stubGlobal('cancelAnimationFrame', () => frames.pop());
  const clock = vi.spyOn(performance, 'now').mockReturnValue(1000);
  const loop = frameLoop();
  loop.start();
  const tick = vi.spyOn(director, 'tick');
  // 8 ms is under the shortest step, so that frame is skipped and its time counts toward the next:
  // 16 ms. The 500 ms after it are cut to 0.1, with the real 0.5 passed beside it.
  for (const now of [1008, 1016, 1516]) frames.pop()!(now);
  application.hide();
  clock.mockReturnValue(3_601_500);
  // Showing restarts the loop's clock at 3601500, so the next frame lasts 50 ms instead of about
  // an hour.
  application.show();
  frames.pop()!(3_601_550);
  // Has to come before the stubs are removed, because it cancels the waiting frame through one of
  // them and so empties `frames`.
  loop.stop();
  vi.unstubAllGlobals();
  clock.mockRestore();
  expect(tick.mock.calls).toEqual([
    [0.016, 0.016],
    [0.1, 0.5],
    [0.05, 0.05],
  ]);
  expect(frames).toEqual([]);
  tick.mockRestore();
});
