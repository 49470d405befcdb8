/*
 * Draws in a real Chromium and checks the colours, sizes and counts that the page reports. The
 * tests share one page and call the functions of its `result` through `run`. Most end in
 * `expectColours`, so that a lost context, full sheets or a resize must leave the drawing as it
 * was. The order matters: `spoil` loads the page anew with something taken away, and it stays so
 * for the tests that follow.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type OpenPage, openPage } from './drawing/openPage';

/** The page on which `probes.ts` draws plain colours, which are read back from the device. */
let open: OpenPage;
/**
 * A loaded page isn't ready until its script has set `result`. The `null` is the argument for the
 * function in the page; the options come third.
 */
const ready = () => open.page.waitForFunction('globalThis.result', null, { timeout: 60_000 });
beforeAll(async () => {
  open = await openPage('tests/browser/drawing/page.ts');
  await ready();
});
afterAll(() => open?.close());

/**
 * The call is pasted as text and awaited in the page, so its result must be plain data.
 */
const run = <T>(call: string): Promise<T> => open.page.evaluate<T>(`result.${call}`);
/**
 * Compared by position, so the order must be that in which the page returns its colours.
 */
const colours = ['#850913', '#4080c0', '#4c4c4c', '#068a13', '#462312', '#8c8c8c', '#0b1226', '#804080', '#123456'];

/**
 * For example, '#4080c0' becomes [64, 128, 192].
 */
const channels = (colour: string): number[] => [1, 3, 5].map(i => Number.parseInt(colour.slice(i, i + 2), 16));
async function expectColours(): Promise<void> {
  const found = await run<string[]>('colours()');
  // Keeps the largest difference in a channel for each colour. '#4180be' instead of '#4080c0'
  // differs by 1, 0 and 2, which gives 2 and just passes.
  const off = found.map((colour, i) => Math.max(...channels(colour).map((v, k) => Math.abs(v - channels(colours[i])[k]))));
  expect(Math.max(...off), `${found}`).toBeLessThanOrEqual(2);
}

it('draws tints, grey, opacity, brightness, flashes, clips, light and shapes in their colours', expectColours);

it('draws the same after the context was lost', async () => {
  await run('loseContext()');
  await expectColours();
});

it('paints digits before they are needed, and again after the window has changed', async () => {
  expect(await run('digitsAhead([720, 360, 720])')).toEqual([10, 10, 10]);
});

it('fills the window at every zoom of the page, though its device pixels stay the same', async () => {
  // The first two have the same device pixels, 800 x 560 at ratio 1 and 400 x 280 at ratio 2, so
  // only the size in page units tells them apart.
  expect(await run('boxes([[800, 560, 1], [400, 280, 2], [720, 1280, 1]])')).toEqual([
    [800, 560],
    [400, 280],
    [720, 1280],
  ]);
});

it('follows the window to a screen with another pixel ratio, although no event tells of it', async () => {
  // A ratio of 4 is drawn as 3, the upper limit.
  expect(await run('ratiosFollowed([2, 4, 1])')).toEqual([2, 3, 1]);
});

it('draws no more pixels than a phone has, though "desktop site" lays the page out wider', async () => {
  const phone = { width: 390, height: 844 };
  const page = await open.page.context().browser()!.newPage({ viewport: phone, deviceScaleFactor: 3, isMobile: true });
  await page.goto(open.page.url());
  await page.waitForFunction('globalThis.result', null, { timeout: 60_000 });
  expect(await page.evaluate('innerWidth')).toBe(980);
  // The page has no viewport tag, so it is laid out 980 wide, and three times that would be 2940.
  // The phone has 3 x 390 = 1170 pixels, and -1 allows a difference of less than 5.
  await expect.poll(() => page.evaluate<number>('stage.backend.renderer.canvas.width')).toBeCloseTo(3 * phone.width, -1);
  await page.close();
});

it('goes on drawing when the sheets are full', async () => {
  expect(await run<number>('fillSheets()')).toBeGreaterThan(50e6);
  await expectColours();
});

it("a device doesn't count as slow because its window has changed", async () => {
  const before = await run<number>('painted()');
  // A busy machine may paint slowly now and then. If the times added up, no later one would be less.
  const afterResize = async () => {
    await run('digitsAhead([360, 720])');
    return run<number>('painted()');
  };
  await expect.poll(afterResize, { timeout: 10_000 }).toBeLessThan(before);
});

it('destroyed nodes leave nothing behind', async () => {
  // Not measured: what is made once and then kept would otherwise count as a leak.
  await run('round(10000)');
  const first = await run<{ textures: number; heap: number }>('round(10000)');
  const second = await run<{ textures: number; heap: number }>('round(10000)');
  expect(second.textures).toBeLessThanOrEqual(first.textures);
  expect(second.heap / first.heap).toBeLessThan(1.02);
});

it('has room for all pictures when a small window is made large, and leaves no textures behind', async () => {
  const counts = await run<{ missing: number; others: number }[]>('enlarge([[360, 1], [500, 3], [360, 1], [500, 3]])');
  // Each size comes twice, and textures left behind by one change would raise the later counts
  // above the first.
  expect(counts).toEqual(Array(4).fill({ missing: 0, others: counts[0].others }));
  await expectColours();
});

/** Opens the page with graphics that lack something. */
async function spoil(lacks: string): Promise<void> {
  // Cuts off the old query, so that what an earlier test took away doesn't add up with this.
  await open.page.goto(`${open.page.url().split('?')[0]}?${lacks}`);
  await ready();
}

it('draws in a large window, too, where the browser allows only small textures and windows', async () => {
  await spoil('size');
  await run('enlarge([[1000, 2]])');
  await expectColours();
  await run('boxes([[2560, 1300, 2]])');
  // 2560 at ratio 2 would need 5120 pixels, so the canvas has to stop at the limit.
  expect(await open.page.evaluate('stage.backend.renderer.canvas.width')).toBe(4096);
});

it.each([
  ['WebGL 2', 'second'],
  ['WebGL 2, and give random pixels for those of a canvas', 'second&pixels'],
  ['WebGL 2, vertex array objects and 32-bit indices', 'second&arrays'],
  ['uploads of canvases to textures', 'canvases'],
  ['all of these, and premultiplied alpha', 'second&arrays&canvases&opacity'],
])('draws the same on devices that lack %s', async (_, lacks) => {
  await spoil(lacks);
  await expectColours();
  // Restoring after a loss has to manage without the same features, hence the second comparison.
  await run('loseContext()');
  await expectColours();
});
