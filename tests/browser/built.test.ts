import { afterAll, beforeAll, expect, it } from 'vitest';
import { ClientInBrowser } from './browser';
import { click, hearBeacons, reached, serveBuilt } from './builtClient';

let browser: ClientInBrowser;
beforeAll(async () => {
  browser = await ClientInBrowser.open(serveBuilt);
});
afterAll(() => browser?.close());

it('leads into the game as players get it: joined, minified and loaded in parts', async () => {
  const page = await browser.visit('', undefined, hearBeacons);
  await reached(page, 'id');
  await browser.picture(page, 'built-launch');
  await click(page, 'id');
  await page.keyboard.type('Ann');
  await click(page, 'save');
  await reached(page, 'servers');
  await browser.picture(page, 'built-ready');
  await click(page, 'agreement');
  await click(page, 'start');
  await reached(page, 'mainScreen');
  await browser.picture(page, 'built-main');
});

it('says why where there is no WebGL', async () => {
  const page = await browser.visit('', undefined, async opened => {
    opened.removeAllListeners('pageerror');
    await opened.addInitScript('HTMLCanvasElement.prototype.getContext = () => null');
  });
  await expect.poll(() => page.innerText('body'), { timeout: 60_000 }).toContain('WebGL');
});
