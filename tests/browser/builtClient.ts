import { execFileSync } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import type { Page } from 'playwright-core';
import { serveOnLoopback } from '#peer/network';
import { Peer } from '#peer/Peer';
import type { Running } from '#scripts/serve';

const types: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript', '.css': 'text/css' };
const trafficKey = '0123456789abcdef';

/**
 * The Content-Security-Policy that the README gives to publishers, with loopback's protocols. Browsers only report what breaks it, since it
 * also forbids what the tests evaluate in the page.
 */
const policy =
  "default-src 'self'; script-src 'self' 'unsafe-inline'; style-src 'self' 'unsafe-inline'; font-src 'self' data:; img-src 'self' data: blob:; worker-src 'self' blob:; connect-src 'self' http: ws:";

/** The environment in which a client for this peer is built. */
export const settingsFor = (peer: Peer) => ({
  NODE_ENV: 'production',
  VITE_TRAFFIC_KEY: trafficKey,
  VITE_SERVER: `http://${peer.address}`,
  VITE_STAGE: 'TEST',
});

/** Builds the client and serves it as plain files, from a folder below `site`. Browsers may keep all of them but the page for a year. */
export async function serveBuilt(site = mkdtempSync(join(tmpdir(), 'site-'))): Promise<Running> {
  const peer = await Peer.open({ trafficKey });
  const services = await serveOnLoopback(peer, 0);
  const command = ['scripts/run.mjs', 'scripts/build.ts', '--out', join(site, 'game')];
  execFileSync(process.execPath, command, { env: { ...process.env, ...settingsFor(peer) } });
  const files = createServer((request, response) => {
    const file = join(site, new URL(request.url!, 'http://site').pathname);
    if (!existsSync(file)) return response.writeHead(404).end();
    const kind = extname(file);
    const headers = {
      'Content-Type': types[kind] ?? '',
      'Cache-Control': kind === '.html' ? 'no-cache' : 'max-age=31536000',
      'Content-Security-Policy-Report-Only': policy,
    };
    return response.writeHead(200, headers).end(readFileSync(file));
  });
  await new Promise<void>(listening => files.listen(0, '127.0.0.1', listening));
  return {
    address: `http://127.0.0.1:${(files.address() as AddressInfo).port}/game/index.html`,
    peer,
    async close() {
      for (const server of [files, services]) server.close().closeAllConnections();
      rmSync(site, { recursive: true });
    },
  };
}

/** Lists in the page's `refused` what breaks the policy. */
export const hearRefusals = (page: Page): Promise<unknown> =>
  page.addInitScript(`
    globalThis.refused = [];
    addEventListener('securitypolicyviolation', ({ violatedDirective, blockedURI, sourceFile }) => {
      const isOfTest = blockedURI === 'eval' && !sourceFile;
      if (!isOfTest) refused.push(violatedDirective + ' ' + blockedURI);
    });`);

/** Positions on a launch screen of 720 x 1280. The built client can't tell them. */
const places = { id: [350, 35], save: [552, 33], agreement: [160, 1092], start: [360, 1010] } as const;
export const beacons = { id: 7, servers: 10, mainScreen: 22 };

export function click(page: Page, place: keyof typeof places): Promise<void> {
  const [x, y] = places[place];
  return press(page, x, y);
}
/** Clicks at a place in design units, from the upper left of a screen that is 720 wide. */
export function press(page: Page, x: number, y: number): Promise<void> {
  const scale = page.viewportSize()!.width / 720;
  return page.mouse.click(x * scale, y * scale);
}

/** Records the launch's steps, which the client reports to the publisher's SDK. The recorded time is that of the frame after the step. */
export const hearBeacons = (page: Page): Promise<unknown> =>
  page.addInitScript(`
    globalThis.beacons = {};
    globalThis.wholes = [];
    new PerformanceObserver(list => wholes.push(...list.getEntriesByName('whole'))).observe({ type: 'mark' });
    const note = step => requestAnimationFrame(() => setTimeout(() => (beacons[step] ??= performance.now())));
    globalThis.CorvelSDK = {
      reportAnalytics(app, step) {
        performance.mark('beacon ' + step);
        note(step);
      },
    }`);

/** Waits for a step of the launch. Returns when it came, in milliseconds since the page was requested. */
export async function reached(page: Page, step: keyof typeof beacons): Promise<number> {
  return Number(await (await page.waitForFunction(`beacons[${beacons[step]}]`)).jsonValue());
}

/** Waits until map and menus are fully painted. Returns the number of frames that this took. */
export async function gameShown(page: Page): Promise<number> {
  const entered = `performance.getEntriesByName('beacon ${beacons.mainScreen}')[0]`;
  const shown = `${entered} && wholes.find(({ startTime }) => startTime > ${entered}.startTime)?.detail[0]`;
  return Number(await (await page.waitForFunction(shown)).jsonValue());
}
