/*
 * Opens the development pages in a browser and checks that each can be drawn. The tests share one
 * page, so order matters: whatever a test hides or breaks, it must put back for the next. The last
 * test closes that page and opens another in its place.
 */
import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { pageNames } from '#app/pages/pages';
import { ClientInBrowser } from './browser';

let browser: ClientInBrowser;
let page: Page;
beforeAll(async () => {
  browser = await ClientInBrowser.open();
  page = await browser.visit('?page=hall');
  await page.waitForFunction('document.title === "hall"');
});
// If opening fails, `browser` is still undefined here, and the `?.` keeps a second error from
// covering the first.
afterAll(() => browser?.close());

it('notices a blank picture', async () => {
  const hide = (on: boolean): Promise<unknown> => page.evaluate(`document.querySelector("canvas").style.opacity = ${on ? 0 : 1}`);
  await hide(true);
  await expect(browser.picture(page, 'blank')).rejects.toThrow('blank');
  await hide(false);
});

it('offers to reload while the WebGL context is lost, and continues when it returns', async () => {
  // `device` is assigned without a declaration, which makes it a global of the page that the later
  // `evaluate` calls can still reach.
  await page.evaluate(`device = document.querySelector('canvas').getContext('webgl2').getExtension('WEBGL_lose_context')`);
  await page.evaluate('device.loseContext()');
  const reload = page.getByRole('button', { name: '重新加载' });
  await reload.waitFor();
  await page.screenshot({ path: '.cache/pictures/lost.png' });
  await page.evaluate('device.restoreContext()');
  await reload.waitFor({ state: 'detached' });
  await browser.picture(page, 'returned');
});

it.each(pageNames.filter(name => name !== 'sandbox'))('draws the development page "%s"', async name => {
  await browser.show(page, name);
  await browser.picture(page, name);
});

it('draws the sandbox of fights, even if the login is late', async () => {
  // The launch runs once in the life of a page.
  await page.close();
  // The matching request is held for three seconds, so the page has to wait for its login.
  page = await browser.visit('?page=sandbox', undefined, opened =>
    opened.route(/LaunchHost/, async request => {
      await setTimeout(3000);
      await request.continue();
    }),
  );
  await page.waitForFunction('document.title === "sandbox"');
  await browser.picture(page, 'sandbox');
});
