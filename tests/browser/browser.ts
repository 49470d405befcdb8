import { mkdirSync, writeFileSync } from 'node:fs';
import type { Browser, CDPSession, Page } from 'playwright-core';
import { launchChromium } from '#scripts/chromium';
import { type Running, serve } from '#scripts/serve';

const pictures = '.cache/pictures';
/** The fewest bytes of a picture that isn't blank. An evenly filled one has a few kilobytes, one with a window or a map over a hundred. */
const smallestPicture = 40_000;
/** The longest wait, in milliseconds. A login fetches well over a thousand files one by one, which takes a busy machine a minute. */
export const patience = 240_000;

/** The real client in Chromium, with a peer of its own. */
export class ClientInBrowser {
  readonly client: Running;
  private readonly browser: Browser;

  private constructor(client: Running, browser: Browser) {
    this.client = client;
    this.browser = browser;
  }
  static async open(start: () => Promise<Running> = serve): Promise<ClientInBrowser> {
    return new ClientInBrowser(await start(), await launchChromium());
  }
  async close(): Promise<void> {
    await this.browser.close();
    await this.client.close();
  }

  /** Opens a page. Errors in the page fail the test. */
  async visit(query = '', size = { width: 720, height: 1280 }, prepare?: (page: Page) => unknown): Promise<Page> {
    const page = await this.browser.newPage({ viewport: size });
    page.on('pageerror', error => {
      throw error;
    });
    page.setDefaultTimeout(patience);
    await prepare?.(page);
    await page.goto(this.client.address + query);
    return page;
  }

  /** Closes all pages. Each one that stays open goes on drawing, and slows down the next. */
  async closePages(): Promise<void> {
    for (const context of this.browser.contexts()) await context.close();
  }

  /** Switches to another development page without loading the client again. */
  async show(page: Page, name: string): Promise<void> {
    await page.evaluate(`import('/pages/pages.ts').then(pages => pages.openPage('${name}'))`);
  }

  async picture(page: Page, name: string): Promise<void> {
    await page.waitForFunction('document.fonts.status === "loaded"');
    await keepPicture(page, name);
  }
}

/** A phone's keyboard, which composes each word before the page has it for good. */
export interface Keyboard {
  compose(word: string): Promise<unknown>;
  /** Ends the word that is being composed, which the keyboard may replace by another. */
  finish(word: string): Promise<unknown>;
  readonly session: CDPSession;
}
export async function keyboardOf(page: Page): Promise<Keyboard> {
  const session = await page.context().newCDPSession(page);
  return {
    session,
    compose: text => session.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length }),
    finish: text => session.send('Input.insertText', { text }),
  };
}

/** The number of tries after which a picture is kept although it still moves. */
const mostTries = 12;

/** Waits until the picture stands still, keeps it below `.cache/pictures/`, and fails on a blank one. */
export async function keepPicture(page: Page, name: string): Promise<void> {
  let last = 0;
  let moving = 0;
  for (let tries = 0; tries < 40; tries++) {
    const png = await page.screenshot();
    moving = png.length < smallestPicture ? 0 : moving + 1;
    if (moving && (moving > mostTries || Math.abs(png.length - last) < last * 0.02)) {
      mkdirSync(pictures, { recursive: true });
      writeFileSync(`${pictures}/${name}.png`, png);
      return;
    }
    last = png.length;
    await page.waitForTimeout(250);
  }
  throw new Error(`${name}: the picture stays blank (${last} bytes)`);
}
