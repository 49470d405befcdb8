import { execFileSync } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { serveOnLoopback } from '#peer/network';
import { Peer } from '#peer/Peer';
import type { Running } from '#scripts/serve';
import { ClientInBrowser } from './browser';

const types: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript', '.css': 'text/css' };
const trafficKey = '0123456789abcdef';

/** The folder of `npm run build`, somewhere below the root of a server that only hands out files. */
async function serveBuilt(): Promise<Running> {
  const peer = await Peer.open({ trafficKey });
  const services = await serveOnLoopback(peer, 0);
  const site = mkdtempSync(join(tmpdir(), 'site-'));
  const settings = { NODE_ENV: 'production', VITE_TRAFFIC_KEY: trafficKey, VITE_SERVER: `http://${peer.address}`, VITE_STAGE: 'TEST' };
  execFileSync('npm', ['run', 'build', '--', '--out', join(site, 'game')], { env: { ...process.env, ...settings } });
  const files = createServer((request, response) => {
    const file = join(site, new URL(request.url!, 'http://site').pathname);
    if (existsSync(file)) response.writeHead(200, { 'Content-Type': types[extname(file)] ?? '' }).end(readFileSync(file));
    else response.writeHead(404).end();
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

let browser: ClientInBrowser;
beforeAll(async () => {
  browser = await ClientInBrowser.open(serveBuilt);
});
afterAll(() => browser?.close());

/** Where things stand on the launch screen: the built client tells nobody. */
const place = { id: [350, 35], save: [552, 33], agreement: [160, 1058], start: [360, 975] } as const;
const beacon = { id: 7, servers: 10, mainScreen: 22 };

it('leads into the game as players get it: joined, minified and loaded in parts', async () => {
  // The publisher's SDK hears how far the launch has come.
  const sdk = 'globalThis.beacons = []; globalThis.CorvelSDK = { reportAnalytics: (app, step) => beacons.push(step) }';
  const page = await browser.visit('', undefined, opened => opened.addInitScript(sdk));
  const reached = (step: number) => page.waitForFunction(`beacons.includes(${step})`);
  await reached(beacon.id);
  await browser.picture(page, 'built-launch');
  await page.mouse.click(...place.id);
  await page.keyboard.type('Ann');
  await page.mouse.click(...place.save);
  await reached(beacon.servers);
  await browser.picture(page, 'built-ready');
  await page.mouse.click(...place.agreement);
  await page.mouse.click(...place.start);
  await reached(beacon.mainScreen);
  await browser.picture(page, 'built-main');
});

it('says why where there is no WebGL', async () => {
  const page = await browser.visit('', undefined, async opened => {
    opened.removeAllListeners('pageerror');
    await opened.addInitScript('HTMLCanvasElement.prototype.getContext = () => null');
  });
  await expect.poll(() => page.innerText('body'), { timeout: 60_000 }).toContain('WebGL');
});
