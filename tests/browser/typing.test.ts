/*
 * Types into a text box that the game draws on its canvas while a real input field takes the keys.
 * The tests share one page and open a new box each time; they act through mouse and keyboard, and
 * ask the module `boxPage` inside the page for places and state. Words are composed as by an input
 * method, where letters stay provisional until the word is finished.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { ClientInBrowser, type Keyboard, keyboardOf } from './browser';

type BoxPage = typeof import('./boxPage');

let browser: ClientInBrowser;
let page: Page;
let keyboard: Keyboard;
beforeAll(async () => {
  browser = await ClientInBrowser.open();
  page = await browser.visit('?page=controls', { width: 390, height: 844 });
  await page.waitForFunction('document.title === "controls"');
  keyboard = await keyboardOf(page);
});
afterAll(() => browser?.close());

const boxPage = `/@fs${new URL('./boxPage.ts', import.meta.url).pathname}`;
/**
 * Importing the same address again yields the same module instance, so its state lasts from one
 * call to the next. Arguments travel as JSON, which turns an `undefined` among them into null.
 */
const ask = <K extends keyof BoxPage>(name: K, ...given: Parameters<BoxPage[K]>): Promise<ReturnType<BoxPage[K]>> =>
  page.evaluate(`import(${JSON.stringify(boxPage)}).then(m => m.${name}(...${JSON.stringify(given)}))`);
/**
 * The second callback runs a frame after the first, so at least one whole frame has been handled
 * in between.
 */
const frames = (): Promise<unknown> => page.evaluate('new Promise(done => requestAnimationFrame(() => requestAnimationFrame(done)))');

async function click(part: 'box' | 'send'): Promise<void> {
  await page.mouse.click(...(await ask('placeOf', part)));
  await frames();
}
/** Opens a page with a box, and begins to write in it. */
async function begin(options: Parameters<BoxPage['open']>[0] = {}): Promise<void> {
  await ask('open', { w: 400, ...options });
  await frames();
  await click('box');
}

it('a word that is still being composed is sent with the others', async () => {
  await begin();
  await keyboard.compose('Hello');
  await keyboard.finish('Hello ');
  await keyboard.compose('Ann');
  await click('send');
  expect(await ask('state')).toEqual({ text: 'Hello Ann', isFocused: false, sent: ['Hello Ann'] });
});

it('the key that ends a word leaves the box open, and 完成 closes it even within a word', async () => {
  await begin();
  await keyboard.compose('nihao');
  // Browsers report key code 229 for a key that the input method handles, and 13 for a plain
  // Enter. The result is the element focused after the key: `body` once the field has lost the
  // focus.
  const press = (keyCode: number): Promise<unknown> =>
    page.evaluate(`document.activeElement.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', keyCode: ${keyCode} }));
      document.activeElement.localName`);
  await press(229);
  await keyboard.finish('你好');
  // Safari reports the key only now.
  await press(229);
  expect(await ask('state')).toMatchObject({ text: '你好', isFocused: true });
  await keyboard.compose('Ann');
  // The game has the next key.
  expect(await press(13)).toBe('body');
  expect(await ask('state')).toMatchObject({ text: '你好Ann', isFocused: false });
});

it('a full box keeps its end, whatever is written into its middle', async () => {
  await begin({ maxLength: 5 });
  await page.keyboard.type('12345');
  // The caret now stands after "12". The box is full, so "x" is refused; Backspace then removes
  // the "2" and leaves room for one character.
  for (let steps = 0; steps < 3; steps++) await page.keyboard.press('ArrowLeft');
  await page.keyboard.type('x');
  expect(await ask('state')).toMatchObject({ text: '12345' });
  await page.keyboard.press('Backspace');
  await keyboard.compose('ni');
  // With "ni" the text would have six characters, so the state leaves the unfinished letters out.
  // The finished 你 is one character and fits.
  expect(await ask('state')).toMatchObject({ text: '1345' });
  await keyboard.finish('你');
  expect(await ask('state')).toMatchObject({ text: '1你345' });
  await keyboard.compose('hao');
  await keyboard.finish('好');
  await expect.poll(() => page.inputValue('input')).toBe('1你345');
  await page.keyboard.press('Backspace');
  await keyboard.finish('😀😀');
  // Backspace took 你 away, leaving four characters. One emoji fits and the second is dropped. The
  // emoji counts as one, although it fills two units of a JavaScript string.
  expect(await ask('state')).toMatchObject({ text: '1😀345' });
});

it('typed letters stay readable where the browser darkens pages', async () => {
  await begin();
  await page.keyboard.type('MMMMMMMM');
  await keyboard.session.send('Emulation.setAutoDarkModeOverride', { enabled: true });
  await frames();
  const [x, y] = await ask('placeOf', 'box');
  // A narrow strip through the row of letters, taken while darkening is on. It must hold both
  // strokes and background for the comparison below.
  const png = (await page.screenshot({ clip: { x: x - 95, y: y - 4, width: 60, height: 8 } })).toString('base64');
  // Sent without a value, the command ends the override, so the next tests see the page as usual.
  await keyboard.session.send('Emulation.setAutoDarkModeOverride', {});
  const [darkest, lightest] = await page.evaluate<[number, number]>(`(async () => {
    const image = await createImageBitmap(await (await fetch('data:image/png;base64,${png}')).blob());
    const c = new OffscreenCanvas(image.width, image.height).getContext('2d');
    c.drawImage(image, 0, 0);
    const greens = c.getImageData(0, 0, image.width, image.height).data.filter((_, i) => i % 4 === 1);
    return [Math.min(...greens), Math.max(...greens)];
  })()`);
  expect(lightest - darkest).toBeGreaterThan(128);
});

it('what opens over the box hides the field, but not what was typed', async () => {
  await begin();
  await keyboard.compose('Ann');
  const [x, y] = await ask('placeOf', 'box');
  const touched = (): Promise<string> => page.evaluate(`document.elementFromPoint(${x}, ${y}).localName`);
  const opacity = (): Promise<string> => page.evaluate("getComputedStyle(document.querySelector('input')).opacity");
  // Under a window the canvas receives the touch and the field is invisible. Under a toast the
  // field is invisible too, yet still takes touches. With nothing above it, the field shows again.
  for (const [by, element, share] of [
    ['window', 'canvas', '0'],
    ['toast', 'input', '0'],
    [undefined, 'input', '1'],
  ] as const) {
    await ask('cover', by);
    await expect.poll(async () => [await touched(), await opacity()]).toEqual([element, share]);
  }
  expect(await ask('state')).toMatchObject({ text: 'Ann' });
});

it('a tap hits its button although the page lies higher while one types', async () => {
  await begin();
  await page.keyboard.type('Ann');
  // As on an iPhone, where the keyboard moves the page up.
  await page.evaluate("document.documentElement.append(Object.assign(document.createElement('p'), { style: 'height: 300px' }))");
  await page.evaluate('scrollTo(0, 200)');
  const [x, y] = await ask('placeOf', 'send');
  // The place is given as if the page weren't scrolled, so a button at 700 now appears at 500.
  await page.mouse.move(x, y - 200);
  await page.mouse.down();
  // Frames pass between press and release, so the tap must count even if the page moves back
  // meanwhile.
  await frames();
  await page.mouse.up();
  await frames();
  expect(await ask('state')).toMatchObject({ sent: ['Ann'] });
  expect(await page.evaluate('scrollY')).toBe(0);
});
