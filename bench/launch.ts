/*
 * Builds the game client and a minimal PixiJS page, serves both from local servers and loads them
 * in turn in one slowed-down Chromium. Each load taps the page until it reports a reaction and
 * notes the time and the bytes received by then. The built files stay in memory, already
 * compressed, so no folder is written and serving costs little. The exported measures share a
 * single comparison, which the first of them to run starts, and each picks its own number from the
 * result.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { gzipSync } from 'node:zlib';
import type { Browser } from 'playwright-core';
import { build, type Rolldown } from 'vite';
import { sampleSettings } from '#scripts/builds/buildClient';
import { launchChromium } from '#scripts/chromium';
import { buildContent } from '#scripts/content/build';
import { type Measure, median } from './measure';

/**
 * Ends with a slash, since '..' resolves to a folder's URL. So file names can be appended
 * directly.
 */
const root = fileURLToPath(new URL('..', import.meta.url));
/**
 * An odd number, so the median is the ratio in the middle: the fourth of seven after sorting.
 */
const rounds = 7;
const slowdown = 4;
/** Where to tap: the field for the developer's id. The only thing on the smallest page lies there, too. */
const field = { x: 200, y: 22 };

interface Load {
  milliseconds: number;
  bytes: number;
}
/**
 * Maps file names, without a leading slash, to gzipped contents.
 */
type Site = Map<string, Buffer>;

/**
 * The script's name must be the one that `smallest` sets in `entryFileNames`. Without the margin
 * the canvas starts at the corner, so the tap at `field` meets the shape.
 */
const html =
  '<!doctype html><meta charset="utf-8"><style>body { margin: 0; overflow: hidden }</style><script type="module" src="./page.js"></script>';

/**
 * With `write: false` the build returns its files instead of writing them. The cast holds for a
 * single output without watching, so callers must not ask for more.
 */
async function buildSite(options: Parameters<typeof build>[0]): Promise<Site> {
  const { output } = (await build({ logLevel: 'error', ...options })) as Rolldown.RolldownOutput;
  return new Map(output.map(o => [o.fileName, gzipSync(o.type === 'asset' ? o.source : o.code)]));
}
async function smallest(): Promise<Site> {
  const rolldownOptions = { input: { page: 'bench/launchPage.ts' }, output: { entryFileNames: 'page.js' } };
  // Ignores the client's own Vite configuration, which would otherwise be found in the root. The
  // target has to allow `await` at the top level, which the page uses.
  const site = await buildSite({ root, configFile: false, publicDir: false, build: { write: false, target: 'es2022', rolldownOptions } });
  return site.set('index.html', gzipSync(html));
}
function client(): Promise<Site> {
  buildContent();
  process.env.VITE_TRAFFIC_KEY ??= sampleSettings.VITE_TRAFFIC_KEY;
  return buildSite({ configFile: `${root}vite.config.ts`, publicDir: false, build: { write: false } });
}

const types: Record<string, string> = { html: 'text/html', js: 'text/javascript', css: 'text/css', woff2: 'font/woff2' };

/**
 * Port 0 lets the system choose a free port, so both servers can run side by side.
 */
async function serve(site: Site): Promise<{ address: string; close(): void }> {
  const server = createServer((request, reply) => {
    // For example, '/page.js?v=1' becomes 'page.js', and '/' becomes 'index.html'.
    const name = request.url!.slice(1).split('?')[0] || 'index.html';
    const file = site.get(name);
    // The header promises gzip for a missing file too, so the empty reply below is compressed as
    // well.
    reply.writeHead(file ? 200 : 404, { 'content-type': types[name.split('.').at(-1)!] ?? 'text/plain', 'content-encoding': 'gzip' });
    reply.end(file ?? gzipSync(''));
  });
  await new Promise<void>(done => server.listen(0, '127.0.0.1', done));
  return { address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`, close: () => void server.close() };
}

/** Opens a page as on a first visit, and taps until the page reacts. */
async function load(browser: Browser, address: string): Promise<Load> {
  // A new context starts with an empty cache. Otherwise later rounds would receive fewer bytes
  // than the first.
  const context = await browser.newContext({ viewport: { width: 360, height: 640 } });
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  let bytes = 0;
  let reacted = 0;
  // Counts the bytes as sent, thus compressed. What arrives after the reaction is left out.
  devTools.on('Network.dataReceived', ({ encodedDataLength }) => {
    if (!reacted) bytes += encodedDataLength;
  });
  await devTools.send('Network.enable');
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  // Keeps the first report only. The time comes from the page's own clock, which starts with its
  // navigation, so the clocks of two processes are never mixed.
  await page.exposeFunction('reacted', (at: number) => {
    reacted ||= at;
  });
  // The player sees the reaction with the next frame.
  const reportReaction = 'requestAnimationFrame(() => setTimeout(() => reacted(performance.now())))';
  // Has to be registered before the navigation, so that it runs ahead of the page's scripts. A
  // field fires `focusin` when it gets the focus; the smallest page dispatches the event itself.
  await page.addInitScript(`document.addEventListener('focusin', () => ${reportReaction}, { once: true })`);
  // Not awaited, since it would resolve only after the page's load event, and the taps must begin
  // before that. Closing the context may interrupt the navigation, hence the empty `catch`.
  void page.goto(address).catch(() => {});
  while (!reacted) {
    for (const type of ['mousePressed', 'mouseReleased'] as const)
      await devTools.send('Input.dispatchMouseEvent', { type, ...field, button: 'left', clickCount: 1 });
    await new Promise(done => setTimeout(done, 10));
  }
  await context.close();
  return { milliseconds: reacted, bytes };
}

/**
 * Holds the promise, not the result, so a second measure that asks during the comparison waits for
 * the same one.
 */
let compared: Promise<Record<keyof Load, number>> | undefined;
async function compare(): Promise<Record<keyof Load, number>> {
  process.env.VITE_TRAFFIC_KEY ??= '0123456789abcdef';
  const [ours, theirs] = await Promise.all((await Promise.all([client(), smallest()])).map(serve));
  const browser = await launchChromium();
  const ratios: Load[] = [];
  for (let round = 0; round < rounds; round++) {
    // Alternates the two pages, so a busy spell of the machine affects both sides of a ratio.
    const our = await load(browser, ours.address);
    const their = await load(browser, theirs.address);
    if (process.env.VERBOSE) console.error(our, their);
    ratios.push({ milliseconds: our.milliseconds / their.milliseconds, bytes: our.bytes / their.bytes });
  }
  await browser.close();
  for (const server of [ours, theirs]) server.close();
  return { milliseconds: median(ratios.map(r => r.milliseconds)), bytes: median(ratios.map(r => r.bytes)) };
}
const ratio = (what: keyof Load) => async () => (await (compared ??= compare()))[what];

/** The time and bytes until the login screen reacts, compared with the smallest page that uses PixiJS. */
export const launchMeasures: Measure[] = [
  { name: 'time to a login screen that reacts, to the smallest PixiJS page', goal: 1.5, better: 'lower', run: ratio('milliseconds') },
  { name: 'bytes to a login screen that reacts, to the smallest PixiJS page', goal: 1.5, better: 'lower', run: ratio('bytes') },
];
