/*
 * Plays the launch in a real browser, from typing an ID to the main screen. The tests find texts
 * by asking the client's own modules inside the page, then click at the position they get. All
 * tests share one browser and the variable `page`, which `typeID` or the test itself replaces.
 * Their order matters: the second test expects the role with which the first one entered.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { ClientInBrowser, keyboardOf, patience } from './browser';

type InPage = typeof import('./inPage');

let browser: ClientInBrowser;
let page: Page;
beforeAll(async () => {
  browser = await ClientInBrowser.open();
});
afterAll(() => browser.close());

const inPage = `/@fs${new URL('./inPage.ts', import.meta.url).pathname}`;
/**
 * Sent as source text, so the page itself does the import. The result has to survive the trip back
 * as plain data.
 */
const ask = <K extends keyof InPage>(name: K, argument: string): Promise<ReturnType<InPage[K]>> =>
  page.evaluate(`import(${JSON.stringify(inPage)}).then(m => m.${name}(${JSON.stringify(argument)}))`);

/**
 * Any falsy answer means "not yet", so `look` must not return 0 or an empty text as a result.
 */
async function wait<T>(what: string, look: () => Promise<T>): Promise<NonNullable<T>> {
  for (const end = Date.now() + patience; Date.now() < end; ) {
    const found = await look();
    if (found) return found;
    await page.waitForTimeout(100);
  }
  await page.screenshot({ path: '.cache/pictures/stuck.png' });
  throw new Error(`waited in vain for ${what}; see .cache/pictures/stuck.png`);
}
const seek = (text: string) => wait(`"${text}"`, () => ask('find', text));
/** Clicks a text once it stands still and nothing covers it. New views move the screen, and a running request masks it. */
async function click(text: string): Promise<void> {
  let last = { x: -1, y: -1, frame: 0 };
  const { x, y } = await wait(`"${text}" to stand still`, async () => {
    const place = await ask('find', text);
    // A match needs a later frame too. Seen at (100, 200) in frame 50, a text isn't still when
    // frame 50 is read again, but is in frame 56 at the same place.
    const isStill = place?.x === last.x && place.y === last.y && place.frame > last.frame;
    // If the text is gone for a moment, the last known place stays for comparison.
    last = place ?? last;
    return isStill && place.isFree ? place : null;
  });
  await page.mouse.click(x, y);
}

async function typeID(): Promise<void> {
  page = await browser.visit();
  await click('输入openID...');
  await (await keyboardOf(page)).compose('Ann');
  // The rest of the screen arrives, and must leave the unfinished word alone.
  await seek('开发环境');
}

it('leads a player from the page to the main screen', async () => {
  await typeID();
  await browser.picture(page, 'launch-typed');
  await click('保存');
  await seek('新芽渡');
  await click('我已经详细阅读并同意');
  await browser.picture(page, 'launch-ready');
  await click('新芽渡');
  await click('晨曦大陆');
  await seek('丰穗原');
  await browser.picture(page, 'launch-servers');
  await click('丰穗原');
  await browser.picture(page, 'launch-progress');
  // The launch view's absence counts as arrival, hence the negation: `wait` goes on until it gets
  // something truthy.
  await wait('the main screen', async () => !(await ask('has', 'GameLaunch')));
  await browser.picture(page, 'launch-main');
});

it('knows the role at the next visit', async () => {
  await page.close();
  await typeID();
  await click('保存');
  await seek('丰穗原');
  await click('我已经详细阅读并同意');
  await click('丰穗原');
  await seek('我的角色');
  await browser.picture(page, 'launch-roles');
});

it("keeps clear of a phone's notch and home bar, though the browser knows them only after loading", async () => {
  await page.close();
  page = await browser.visit('', { width: 393, height: 852 });
  const before = await seek('输入openID...');
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 59, bottom: 34 } });
  // The home bar's 34 pixels are taken off the canvas, which ends at 818.
  await expect.poll(() => page.locator('canvas').boundingBox()).toEqual({ x: 0, y: 0, width: 393, height: 852 - 34 });
  // Room beside the notch counts as free.
  await expect.poll(async () => (await seek('输入openID...')).y - before.y).toBeGreaterThan(45);
});
