/*
 * Serves the repository with Vite, opens the kit's page in a headless Chromium, prints the page's
 * messages and result, and saves a screenshot. Server and browser live for this one picture.
 */
import { chromium } from 'playwright-core';
import { createServer } from 'vite';

/** Takes a picture of a view of this folder: `npx tsx tests/pictures/kit/shoot.ts cells /tmp/cells.png 720 1280 1 500`: size, pixels for one unit, wait (ms). */
const [query = 'controls', path = 'kit.png', width = '720', height = '1280', ratio = '1', wait = '500'] = process.argv.slice(2);
const root = new URL('../../..', import.meta.url).pathname;
/**
 * Port 0 lets the system choose a free one, so several runs can go on side by side; the address is
 * read from `resolvedUrls`.
 */
const server = await createServer({
  root,
  configFile: false,
  logLevel: 'warn',
  server: { host: '127.0.0.1', port: 0, hmr: false, watch: null },
});
await server.listen();
const browser = await chromium.launch({
  executablePath: '/usr/bin/chromium',
  args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
});
const page = await browser.newPage({ viewport: { width: +width, height: +height }, deviceScaleFactor: +ratio });
page.on('console', m => console.log(m.text()));
page.on('pageerror', e => console.log(e.stack));
await page.goto(`${server.resolvedUrls!.local[0]}tests/pictures/kit/?view=${query}`);
// A view that doesn't finish within 5 seconds is reported, not thrown, so its picture is still
// taken and browser and server are closed.
await page.waitForFunction('globalThis.result', null, { timeout: 5_000 }).catch(e => console.log(String(e)));
await page.waitForTimeout(+wait);
console.log(await page.evaluate('JSON.stringify(globalThis.result)'));
await page.screenshot({ path });
await browser.close();
await server.close();
