import { afterAll, beforeAll, expect, it } from 'vitest';
import { ClientInBrowser } from './browser';

let browser: ClientInBrowser;
beforeAll(async () => {
  browser = await ClientInBrowser.open();
});
afterAll(() => browser.close());

it.each(['controls', 'cells', 'questions', 'hall'])('draws the development page "%s"', async name => {
  const page = await browser.visit(`?page=${name}`);
  await browser.picture(page, name);
  await page.close();
});

it('notices a blank picture', async () => {
  const page = await browser.visit('?page=hall');
  await page.evaluate('document.querySelector("canvas").style.visibility = "hidden"');
  await expect(browser.picture(page, 'blank')).rejects.toThrow('blank');
  await page.close();
});
