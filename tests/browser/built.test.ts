import { afterAll, beforeAll, expect, it } from 'vitest';
import { ClientInBrowser } from './browser';

let browser: ClientInBrowser;
beforeAll(async () => {
  browser = await ClientInBrowser.open({ built: true });
});
afterAll(() => browser.close());

/** Where things stand on the launch screen: the built client tells nobody. */
const place = { id: [350, 35], save: [552, 33], agreement: [160, 1058], start: [360, 975] } as const;

it('leads into the game as players get it: joined, minified and loaded in parts', async () => {
  const page = await browser.visit();
  await browser.picture(page, 'built-launch');
  await page.mouse.click(...place.id);
  await page.keyboard.type('Ann');
  await page.mouse.click(...place.save);
  await browser.picture(page, 'built-ready');
  await page.mouse.click(...place.agreement);
  await page.waitForTimeout(600);
  const players = (): boolean => [...browser.client.peer.sessions].some(session => session.ticket.player);
  await page.mouse.click(...place.start);
  await expect.poll(players, { timeout: 60_000 }).toBe(true);
  await page.waitForTimeout(5000);
  await browser.picture(page, 'built-main');
  await page.close();
});
