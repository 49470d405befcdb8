/*
 * Builds the client for production, serves it as plain files and plays through its start in
 * Chromium, also with scripts or fonts lost and browser features taken away. One build, one peer
 * and one browser serve all tests here. The function given to `visit` spoils or observes a page
 * before its address is opened, since routes and init scripts set later would miss the start.
 * Tests click at fixed places and learn from beacons how far the launch has come. What a test
 * changes in the peer or in `site` stays for those after it; the update, which overwrites the
 * build, comes last.
 */
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest';
import { serverFor } from '#peer/servers';
import { buildClient } from '#scripts/builds/buildClient';
import { builtContent } from '#scripts/content/built';
import { ClientInBrowser } from './browser';
import { click, gameShown, hearBeacons, hearRefusals, reached, serveBuilt, settingsFor } from './builtClient';

/**
 * Made here instead of by `serveBuilt`, because the licence test and `update` need the path too.
 * The build lies in `game` below it, and closing the client removes the whole folder.
 */
const site = mkdtempSync(join(tmpdir(), 'site-'));
let browser: ClientInBrowser;
beforeAll(async () => {
  browser = await ClientInBrowser.open(() => serveBuilt(site));
});
// Each page has a browser context of its own, so closing them also drops storage and cache: an ID
// saved in one test is unknown in the next.
afterEach(() => browser.closePages());
// If the build fails, `browser` is still undefined here, and without `?.` a second error would
// follow the real one.
afterAll(() => browser?.close());

/**
 * Works only on a page prepared with `hearBeacons`, since `reached` reads the `beacons` that it
 * creates. The ID is typed into whatever the click has focused.
 */
async function saveID(page: Page, id: string): Promise<void> {
  await reached(page, 'id');
  await click(page, 'id');
  await page.keyboard.type(id);
  await click(page, 'save');
  await reached(page, 'servers');
}

it("the built client, bundled and minified, leads to the main screen, even if one of the start's scripts is lost", async () => {
  const requests = new Set<string>();
  const page = await browser.visit('', undefined, async opened => {
    await hearBeacons(opened);
    await hearRefusals(opened);
    await opened.route('**/GameManager-*.js', script => {
      // Tells the ways of asking apart: an import counts as `script`, a request by `fetch()` as
      // `fetch`.
      requests.add(script.request().resourceType());
      return script.abort();
    });
  });
  // `visit` has already waited for the first load event, so this one belongs to a reload that the
  // page began by itself.
  await page.waitForEvent('load');
  await page.unroute('**/GameManager-*.js');
  // Without this request, Safari wouldn't import the script after the reload either.
  expect(requests).toContain('fetch');
  await reached(page, 'id');
  expect(await page.locator('#loading').count()).toBe(0);
  await browser.picture(page, 'built-launch');
  await saveID(page, 'Ann');
  await browser.picture(page, 'built-ready');
  await click(page, 'agreement');
  await click(page, 'start');
  await reached(page, 'mainScreen');
  expect(await gameShown(page)).toBe(1);
  await browser.picture(page, 'built-main');
  // The next loss doesn't have to wait for this one.
  expect(await page.evaluate('history.state')).toBeNull();
  // The policy is only reported, not enforced, so a breach would stop nothing and has to be looked
  // up in this list.
  expect(await page.evaluate('refused')).toEqual([]);
});

it.each([
  ['packages.md', 'pixi.js'],
  ['zzfx.txt', 'MIT License'],
  ['noto-sans-sc.txt', 'SIL OPEN FONT LICENSE'],
  ['noto-serif-sc.txt', 'SIL OPEN FONT LICENSE'],
  ['lilita-one.txt', 'SIL OPEN FONT LICENSE'],
  ['icons.md', 'CC BY'],
])('the licences of what it contains lie beside it: %s', (file, text) => {
  expect(readFileSync(join(site, 'game/licences', file), 'utf8')).toContain(text);
});

// With every script answered by 404, only what stands in the page itself can run. `waits` is kept
// outside the page and so survives its reloads.
it('while the first script is missing, the page is loaded anew, but only if its address answers, and each time after twice the wait', async () => {
  const waits: number[] = [];
  let answers = 0;
  await browser.visit('', undefined, async opened => {
    await opened.exposeFunction('noteWait', (milliseconds: number) => waits.push(milliseconds / 1000));
    // Notes the wanted wait, then acts at once. The eight waits expected below would otherwise
    // take 288 seconds.
    await opened.addInitScript(`
      const { setTimeout } = globalThis;
      globalThis.setTimeout = (act, milliseconds) => noteWait(milliseconds).then(() => setTimeout(act));`);
    await opened.route('**/*.js', script => script.fulfill({ status: 404 }));
    // Navigations pass. Of the page's other requests for its address, the first finds `answers` at
    // 0 and is aborted; the later ones find 1 or more and go through.
    await opened.route('**/index.html', page => (page.request().isNavigationRequest() || answers++ ? page.continue() : page.abort()));
  });
  // 3 comes twice, then the wait doubles up to 96 and stays there. More waits may follow while
  // this polls, hence the slice.
  await expect.poll(() => waits.slice(0, 8), { timeout: 60_000 }).toEqual([3, 3, 6, 12, 24, 48, 96, 96]);
});

it('a player who stays on the login screen for a while then waits for next to no requests', async () => {
  // Set before the visit, so that the login already sees it.
  browser.client.peer.recommended = serverFor.settled.id;
  const page = await browser.visit('', undefined, hearBeacons);
  const requested: string[] = [];
  page.on('request', request => requested.push(new URL(request.url()).pathname));
  await saveID(page, 'Ben');
  // On a busy machine, this is the first tap that is heard, and fetches what makes sounds.
  await click(page, 'agreement');
  // Goes on until three seconds pass without a new request. With 40 requests at first and 43 after
  // the first pause, `before` becomes 40, then 43, and the loop ends if there are still 43.
  // Starting at -1 ensures at least one pause.
  for (let before = -1; requested.length > before; await page.waitForTimeout(3000)) before = requested.length;
  requested.length = 0;
  await click(page, 'start');
  await reached(page, 'mainScreen');
  // The script contains the developers' tools, which only test builds have.
  const isTypeface = (path: string): boolean => path.endsWith('.woff2');
  // Compares the order too: these three and no others may follow the tap on start.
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
    // `visit` sets only the size of a page, so touch has to be switched on through the DevTools
    // protocol.
    const devTools = await opened.context().newCDPSession(opened);
    await devTools.send('Emulation.setTouchEmulationEnabled', { enabled: true });
  });
  expect(await page.innerText('body')).toBe('英雄物语');
  await page.setViewportSize({ width: 844, height: 390 });
  await page.getByText('请竖屏游玩').click();
  // A keyboard, too, makes the page lower, and is still there for a moment when its box is left.
  await page.evaluate("document.body.append(document.createElement('input'))");
  // Changes the focus and reads the text in one call, so that nothing else can happen in the page
  // in between. The window stays low all the while: just after `blur` the request to turn the
  // phone must still be hidden, and the click below waits until it is back.
  const shownAfter = (deed: string) => page.evaluate(`document.querySelector('input').${deed}(); document.body.innerText.trim()`);
  expect([await shownAfter('focus'), await shownAfter('blur')]).toEqual(['英雄物语', '英雄物语']);
  await page.getByText('请竖屏游玩').click();
});

it('the page tells the player if the browser is too old to read the scripts', async () => {
  const page = await browser.visit('', undefined, async opened => {
    // Takes away the listener with which `visit` fails a test on page errors, as the unreadable
    // script is bound to cause one.
    opened.removeAllListeners('pageerror');
    await opened.route('**/*.js', script => script.fulfill({ contentType: 'text/javascript', body: 'unknown ?????= words' }));
  });
  await page.getByText('浏览器版本过低').waitFor();
  // Old browsers would show nothing of what is laid out by it.
  expect(await page.content()).not.toContain('inset:');
});

it.each([
  ['rounded boxes', 'for (const { prototype } of [CanvasRenderingContext2D, Path2D]) delete prototype.roundRect'],
  ['sound', 'delete globalThis.AudioContext'],
])('the player can log in with a browser that lacks %s', async (_, remove) => {
  // The listener for page errors stays on here, so a missing feature mustn't cause an uncaught
  // error either.
  const page = await browser.visit('', undefined, async opened => {
    await hearBeacons(opened);
    await opened.addInitScript(remove);
  });
  await saveID(page, 'Cid');
});

it('fonts whose files were lost are requested again', async () => {
  const lost = new Set<string>();
  const page = await browser.visit('', undefined, async opened => {
    // As in Firefox on a device without Chinese letters: all become boxes of one size, but with their own codes in them.
    await opened.addInitScript("Object.defineProperty(TextMetrics.prototype, 'actualBoundingBoxDescent', { value: 21 })");
    await opened.route(/(fonts|noto)-.*(css|woff2)$/, (file, request) => {
      // Each address fails once and is served from the second request on, so a font can only load
      // if it is requested again.
      if (lost.has(request.url())) return file.continue();
      lost.add(request.url());
      return file.abort();
    });
  });
  /** Waits until a part of the font has this status. */
  const has = (font: string, status: string) =>
    page.waitForFunction(`[...document.fonts].some(part => part.family.includes('${font}') && part.status === '${status}')`);
  await has('Game Title', 'loaded');
  await has('Noto Sans SC', 'unloaded');
  // Keeps the font object itself. A new one for the same file would look alike, but fail the check
  // at the end.
  await page.evaluate("globalThis.title = [...document.fonts].find(part => part.status === 'loaded')");
  // Asks for the part that has this letter. `evaluate` awaits the promise, so a load that fails
  // would end the test without the `catch`.
  await page.evaluate(`document.fonts.load('20px "Noto Sans SC Variable"', '保').catch(() => {})`);
  await has('Noto Sans SC', 'loaded');
  // If the browser had forgotten the fonts that it has, texts would flicker.
  expect(await page.evaluate('document.fonts.has(title)')).toBe(true);
});

it('without WebGL, the page tells the player what is missing', async () => {
  const page = await browser.visit('', undefined, async opened => {
    opened.removeAllListeners('pageerror');
    await opened.addInitScript('HTMLCanvasElement.prototype.getContext = () => null');
  });
  await expect.poll(() => page.innerText('body'), { timeout: 60_000 }).toContain('WebGL');
});

it('an update brings its texts, although browsers keep all files but the page', async () => {
  const page = await browser.visit('', undefined, async opened => {
    await hearBeacons(opened);
    // Text on a canvas can't be read from the document, so this collects what is painted. The
    // script runs anew with each load, which empties `painted` on the reload.
    await opened.addInitScript(`
      globalThis.painted = '';
      const { fillText } = CanvasRenderingContext2D.prototype;
      CanvasRenderingContext2D.prototype.fillText = function (text, ...place) {
        painted += text;
        fillText.call(this, text, ...place);
      }`);
  });
  const failToLogIn = async (told: string): Promise<void> => {
    await reached(page, 'id');
    await click(page, 'save');
    // Looks for each letter by itself, since a text may be painted in pieces or in another order.
    await page.waitForFunction(`[...'${told}'].every(letter => painted.includes(letter))`);
  };
  await failToLogIn('登录失败');
  await update('登录失败', '囍');
  // Reloads the same page to keep its cache. A new page would start with an empty one and get the
  // new text in any case.
  await page.reload();
  await failToLogIn('囍');
});

/** Builds the client with a changed text, and copies it over the last build. */
async function update(text: string, by: string): Promise<void> {
  const newer = mkdtempSync(join(tmpdir(), 'update-'));
  // Changes a copy, so that the content used by other builds stays as it is.
  cpSync(join(builtContent(), 'resources'), join(newer, 'resources'), { recursive: true });
  const texts = join(newer, 'resources/Const/zh_cn.text.json');
  writeFileSync(texts, readFileSync(texts, 'utf8').replaceAll(text, by));
  // `buildClient` runs in this process and not in a child with its own environment, so the
  // settings are stubbed until it is done. They name the running peer, which the new build must
  // also reach.
  for (const [name, value] of Object.entries({ ...settingsFor(browser.client.peer), BUILT_CONTENT: newer })) vi.stubEnv(name, value);
  await buildClient(join(newer, 'dist'));
  vi.unstubAllEnvs();
  // Overwrites files of the same name and leaves the others, so scripts of the old build can still
  // be fetched.
  cpSync(join(newer, 'dist'), join(site, 'game'), { recursive: true });
  rmSync(newer, { recursive: true });
}
