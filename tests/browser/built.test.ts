import { afterAll, beforeAll, expect, it } from 'vitest';
import { serverFor } from '#peer/servers';
import { ClientInBrowser } from './browser';
import { click, gameShown, hearBeacons, reached, serveBuilt } from './builtClient';

let browser: ClientInBrowser;
beforeAll(async () => {
  browser = await ClientInBrowser.open(serveBuilt);
});
afterAll(() => browser?.close());

it('the built client, bundled and minified, leads to the main screen', async () => {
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

it('a player who stays on the login screen for a while then waits for next to no requests', async () => {
  browser.client.peer.recommended = serverFor.settled.id;
  const page = await browser.visit('', undefined, hearBeacons);
  const requested: string[] = [];
  page.on('request', request => requested.push(new URL(request.url()).pathname));
  await reached(page, 'id');
  await click(page, 'id');
  await page.keyboard.type('Ben');
  await click(page, 'save');
  await reached(page, 'servers');
  for (let before = -1; requested.length > before; await page.waitForTimeout(3000)) before = requested.length;
  requested.length = 0;
  await click(page, 'agreement');
  await click(page, 'start');
  await reached(page, 'mainScreen');
  // The script contains the developers' tools, which only test builds have.
  const isTypeface = (path: string): boolean => path.endsWith('.woff2');
  expect(requested.filter(path => !isTypeface(path))).toEqual([
    '/content/NewNotice.json',
    expect.stringMatching(/bundle.*js$/),
    expect.stringMatching(/report$/),
  ]);
  // A device without Chinese letters also fetches those that only the player's own task uses.
  expect(requested.filter(isTypeface).length).toBeLessThanOrEqual(2);
});

it("the page shows the game's name until the scripts have loaded, and asks the player to hold a phone upright", async () => {
  const page = await browser.visit('', { width: 390, height: 844 }, async opened => {
    await opened.route('**/*.js', script => script.abort());
    const devTools = await opened.context().newCDPSession(opened);
    await devTools.send('Emulation.setTouchEmulationEnabled', { enabled: true });
  });
  expect(await page.innerText('body')).toBe('英雄物语');
  await page.setViewportSize({ width: 844, height: 390 });
  await page.getByText('请竖屏游玩').click();
});

it('without WebGL, the page tells the player what is missing', async () => {
  const page = await browser.visit('', undefined, async opened => {
    opened.removeAllListeners('pageerror');
    await opened.addInitScript('HTMLCanvasElement.prototype.getContext = () => null');
  });
  await expect.poll(() => page.innerText('body'), { timeout: 60_000 }).toContain('WebGL');
});
