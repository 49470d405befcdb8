import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { pageNames } from '../../src/app/pages/pages';
import { ClientInBrowser } from './browser';

let browser: ClientInBrowser;
let page: Page;
beforeAll(async () => {
  browser = await ClientInBrowser.open();
  page = await browser.visit('?page=battle');
});
afterAll(() => browser.close());

it.each(pageNames)('draws the development page "%s"', async name => {
  await browser.show(page, name);
  await browser.picture(page, name);
});

it('notices a blank picture', async () => {
  await browser.show(page, 'hall');
  await page.evaluate('document.querySelector("canvas").style.visibility = "hidden"');
  await expect(browser.picture(page, 'blank')).rejects.toThrow('blank');
});
