/*
 * Serves the project with Vite, opens each named view in a fresh page of one browser and saves a
 * picture of it. A page counts as ready when its global `result` is set; after that a further
 * `wait` milliseconds let animations play. Errors and a missed `result` are only logged, and the
 * picture is taken all the same, so a file alone doesn't prove that the view opened.
 */
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { findChromium } from '../../../scripts/install.mjs';

/** Takes pictures of views: `npx tsx tests/pictures/views/shoot.ts help,toasts /tmp 720 1280` writes /tmp/help.png and /tmp/toasts.png. */
const [views = 'confirm', folder = '.', width = '720', height = '1280', wait = '700'] = process.argv.slice(2);
const root = new URL('../../..', import.meta.url).pathname;
/**
 * Port 0 lets the system pick a free one, so the address is known only after `listen`. Without hot
 * reload and watching, edits during a run can't reload a page.
 */
const server = await createServer({
  root,
  configFile: false,
  logLevel: 'warn',
  server: { host: '127.0.0.1', port: 0, hmr: false, watch: null },
});
await server.listen();
/**
 * SwiftShader renders WebGL in software, so no graphics card is needed.
 */
const browser = await chromium.launch({
  executablePath: findChromium(),
  args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
});
for (const view of views.split(',')) {
  const page = await browser.newPage({ viewport: { width: +width, height: +height } });
  page.on('console', m => m.type() === 'error' && console.log(view, m.text(), m.location().url));
  page.on('pageerror', e => console.log(view, e.stack || e.message || e));
  await page.goto(`${server.resolvedUrls!.local[0]}tests/pictures/views/?view=${view}`);
  await page.waitForFunction('globalThis.result', null, { timeout: 20_000 }).catch(e => console.log(view, String(e)));
  await page.waitForTimeout(+wait);
  await page.screenshot({ path: `${folder}/${view}.png` });
  await page.close();
}
await browser.close();
await server.close();
