import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { ClientInBrowser } from './browser';

// The test opens, closes, reopens and piles up views of all kinds, with the mouse alone.
let browser: ClientInBrowser;
let page: Page;

beforeAll(async () => {
  browser = await ClientInBrowser.open();
  page = await browser.visit('?page=tour', { width: 360, height: 640 });
  // All buttons lie in one place until they are laid out.
  await page.waitForFunction("globalThis.tour && tour.find('信').x < tour.find('店').x");
});
afterAll(() => browser?.close());

interface State {
  showing: string[];
  top: string;
  backgrounds: number;
  mapIsDrawn: boolean;
}
interface Place {
  x: number;
  y: number;
}
async function click(find: string): Promise<void> {
  const place = await page.waitForFunction<Place>(`tour.${find}`).then(handle => handle.jsonValue());
  await page.mouse.click(place.x, place.y);
}
const press = (text: string): Promise<void> => click(`find(${JSON.stringify(text)})`);
const cross = (name: string): Promise<void> => click(`cross(${JSON.stringify(name)})`);
const state = (): Promise<State> => page.evaluate('tour.state()');
const until = (condition: string): Promise<unknown> => page.waitForFunction(`(s => ${condition})(tour.state())`);

const closing: Readonly<Record<string, () => Promise<void>>> = {
  NetworkConfirmPopupView: () => press('取消'),
  SystemConfirmPopupView: () => press('确认'),
  ConfirmPopupView: () => page.mouse.click(180, 90),
};

it('closed views leave nothing behind, and the map is drawn again', async () => {
  for (let round = 0; round < 2; round++) {
    // The second and third button are pressed while the first one's view still loads.
    for (const text of ['信', '店', '信', '助', '队', '问', '系', '网', '白', '语']) await press(text);
    await until("s.showing.includes('ShopView') && !s.showing.includes('WhiteView') && !s.showing.includes('ToastPopupView')");
    // The map is drawn until the shop is fully painted.
    await until('!s.mapIsDrawn');
    expect((await state()).backgrounds).toBe(6);
    // The view that loaded last lies on top.
    for (let { top } = await state(); top; { top } = await state()) {
      await (closing[top] ?? (() => cross(top)))();
      await until(`s.top !== '${top}'`);
    }
    await press('点');
    await until("s.showing.includes('CommonTipView')");
    await page.mouse.click(180, 90);
    await until('!s.showing.length && !s.backgrounds');
  }
  expect(await state()).toEqual({ showing: [], top: '', backgrounds: 0, mapIsDrawn: true });
  const events = await page.evaluate<string[]>('tour.events');
  const count = (name: string): number => events.filter(e => e.startsWith(name)).length;
  expect([count('UI_OPEN'), count('UI_CLOSE')]).toEqual([20, 20]);
  expect(events.at(-1)).toBe('UI_ALL_CLOSE');
});
