/*
 * Checks how the game behaves on a phone and inside another site's frame: the way back, lost
 * graphics, scrolling and copying. The tests share one browser, but each visits a page of its own
 * that is closed afterwards, so history and globals start afresh.
 */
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
    // Start and end make one tap. The end carries an empty list, since no finger is left on the
    // screen.
    await devTools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 200, y: 200 }] });
    await devTools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  };
}
const isOpen = (page: Page) => page.waitForFunction('document.title === "hall"');

it('"back" leaves the game only if the player hasn\'t touched it since the last time', async () => {
  const page = await browser.visit('?page=hall');
  await isOpen(page);
  const touch = await hold(page);
  // The global `fight` would vanish if the document were loaded again, so finding it after going
  // back proves that the game went on.
  await page.evaluate('globalThis.fight = "goes on"; history.replaceState({ seconds: 96 }, "")');
  await page.mouse.click(200, 200);
  // Measured after the mouse click, so the one further entry expected below must come from
  // touches. The first touch adds it and the second adds none. In the next round a touch replaces
  // the entry that going back left ahead, so the length is again one more, not two.
  const length = await page.evaluate('history.length');
  for (let i = 0; i < 2; i++) {
    await touch();
    await touch();
    expect(await page.evaluate('history.length')).toBe(Number(length) + 1);
    await page.goBack();
    expect(await page.evaluate('globalThis.fight')).toBe('goes on');
    // What is lost from now on is a new loss, for which the page doesn't wait long.
    expect(await page.evaluate('history.state')).toBeNull();
  }
  // No touch came since the last step back, so this one leaves the game for the blank page before
  // it.
  await page.goBack();
  expect(page.url()).toBe('about:blank');
});

it('the game starts even if the graphics are lost while its scripts are on their way, and again as they return', async () => {
  // The first context of a canvas in the document is lost at once and returns 500 ms after
  // loading. At that return `losses` is 0, so the context is lost again and `losses` becomes 1.
  // This second loss sees 1 and arranges the next return, which raises `losses` to 2 and ends the
  // cycle. Listening in the capture phase lets the window hear events sent to the canvas.
  const page = await browser.visit('?page=hall', undefined, opened =>
    opened.addInitScript(`
      let device;
      globalThis.losses = 0;
      const { getContext } = HTMLCanvasElement.prototype;
      HTMLCanvasElement.prototype.getContext = function (...request) {
        const context = getContext.apply(this, request);
        if (device || !this.isConnected) return context;
        device = context.getExtension('WEBGL_lose_context');
        device.loseContext();
        return context;
      };
      const restore = () => setTimeout(() => device.restoreContext(), 500);
      addEventListener('load', restore);
      addEventListener('webglcontextlost', () => losses && restore(), true);
      addEventListener('webglcontextrestored', () => losses++ || device.loseContext(), true);`),
  );
  await isOpen(page);
  await browser.picture(page, 'late-graphics');
  expect(await page.evaluate('losses')).toBe(2);
});

it("in a portal's frame, the game neither scrolls the portal nor judges how the device is held, and it can copy texts", async () => {
  // The header denies the page and its frame the browser's asynchronous clipboard writing, so the
  // copy has to work without it. The tall paragraph gives the portal something to scroll.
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

  // The click moves the keyboard focus into the frame, so the arrow key reaches the game first.
  await game.click('canvas');
  await page.keyboard.press('ArrowDown');
  const module = new URL('../../src/engine/host/page.ts', import.meta.url).pathname;
  await game.evaluate(`import('/@fs${module}').then(({ page }) => page.copyText('4711'))`);
  expect(await page.evaluate('scrollY')).toBe(0);
  // Pasting into the portal's own field shows that the text really reached the clipboard.
  await page.focus('input');
  await page.keyboard.press('Control+V');
  expect(await page.inputValue('input')).toBe('4711');
});
