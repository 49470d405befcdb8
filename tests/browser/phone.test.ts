import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { ClientInBrowser } from './browser';

let browser: ClientInBrowser;
beforeAll(async () => {
  browser = await ClientInBrowser.open();
});
afterEach(() => browser.closePages());
afterAll(() => browser?.close());

/** Opens a page that is touched, not clicked. Returns a function that touches it. */
async function hold(page: Page): Promise<() => Promise<void>> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setTouchEmulationEnabled', { enabled: true });
  return async () => {
    await devTools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 200, y: 200 }] });
    await devTools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  };
}
const isOpen = (page: Page) => page.waitForFunction('document.title === "hall"');

it("in a portal's frame, the game neither scrolls the portal nor judges how the device is held, and it can copy texts", async () => {
  const page = await browser.visit('portal.html', { width: 800, height: 600 }, async opened => {
    await hold(opened);
    await opened.route('**/portal.html', request =>
      request.fulfill({
        contentType: 'text/html',
        headers: { 'Permissions-Policy': 'clipboard-write=()' },
        body: '<input><iframe src="/?page=hall" width="800" height="480"></iframe><p style="height: 2000px">',
      }),
    );
  });
  const game = page.frames()[1];
  await game.waitForFunction('document.title === "hall"');
  expect(await game.innerText('body')).toBe('');

  await game.click('canvas');
  await page.keyboard.press('ArrowDown');
  const module = new URL('../../src/engine/host/page.ts', import.meta.url).pathname;
  await game.evaluate(`import('/@fs${module}').then(({ page }) => page.copyText('4711'))`);
  expect(await page.evaluate('scrollY')).toBe(0);
  await page.focus('input');
  await page.keyboard.press('Control+V');
  expect(await page.inputValue('input')).toBe('4711');
});
