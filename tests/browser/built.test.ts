import { afterAll, beforeAll, expect, it } from 'vitest';
import { serverFor } from '#peer/servers';
import { ClientInBrowser } from './browser';
import { click, gameShown, hearBeacons, reached, serveBuilt } from './builtClient';

let browser: ClientInBrowser;
beforeAll(async () => {
  browser = await ClientInBrowser.open(serveBuilt);
});
afterAll(() => browser?.close());

it('leads into the game as players get it: joined, minified and loaded in parts', async () => {
  const page = await browser.visit('', undefined, hearBeacons);
  await reached(page, 'id');
  expect(await page.locator('#loading').count()).toBe(0);
  await browser.picture(page, 'built-launch');
  await click(page, 'id');
  await page.keyboard.type('Ann');
  await click(page, 'save');
  await reached(page, 'servers');
  await browser.picture(page, 'built-ready');
  await click(page, 'agreement');
  await click(page, 'start');
  await reached(page, 'mainScreen');
  expect(await gameShown(page)).toBe(1);
  await browser.picture(page, 'built-main');
});

it('asks for next to nothing between the login screen and the game, once a player has looked at the first for a while', async () => {
  browser.client.peer.recommended = serverFor.settled.id;
  const page = await browser.visit('', undefined, hearBeacons);
  const asked: string[] = [];
  page.on('request', request => asked.push(new URL(request.url()).pathname));
  await reached(page, 'id');
  await click(page, 'id');
  await page.keyboard.type('Ben');
  await click(page, 'save');
  await reached(page, 'servers');
  for (let before = -1; asked.length > before; await page.waitForTimeout(3000)) before = asked.length;
  asked.length = 0;
  await click(page, 'agreement');
  await click(page, 'start');
  await reached(page, 'mainScreen');
  // The script holds the developers' tools, which belong to this build.
  const isTypeface = (path: string): boolean => path.endsWith('.woff2');
  expect(asked.filter(path => !isTypeface(path))).toEqual([
    '/content/NewNotice.json',
    expect.stringMatching(/bundle.*js$/),
    expect.stringMatching(/report$/),
  ]);
  // A device without Chinese letters also fetches those that only the player's own task uses.
  expect(asked.filter(isTypeface).length).toBeLessThanOrEqual(2);
});

it('shows its name until scripts are there, and asks for a phone to be held upright', async () => {
  const page = await browser.visit('', { width: 390, height: 844 }, async opened => {
    await opened.route('**/*.js', script => script.abort());
    const devTools = await opened.context().newCDPSession(opened);
    await devTools.send('Emulation.setTouchEmulationEnabled', { enabled: true });
  });
  expect(await page.innerText('body')).toBe('英雄物语');
  await page.setViewportSize({ width: 844, height: 390 });
  await page.getByText('请竖屏游玩').click();
});

it('says why where there is no WebGL', async () => {
  const page = await browser.visit('', undefined, async opened => {
    opened.removeAllListeners('pageerror');
    await opened.addInitScript('HTMLCanvasElement.prototype.getContext = () => null');
  });
  await expect.poll(() => page.innerText('body'), { timeout: 60_000 }).toContain('WebGL');
});
