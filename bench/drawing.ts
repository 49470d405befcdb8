/*
 * Each entry passes a call as source text, which a browser page evaluates on its global `measures`
 * as soon as that exists; the number it returns, a ratio to PixiJS, is the result.
 */
import { openPage } from '#tests/browser/drawing/openPage';
import type { Measure } from './measure';

/** Runs a measure of `drawingPage.ts` in a new browser. */
async function inBrowser(call: string): Promise<number> {
  const { page, close } = await openPage('bench/drawingPage.ts');
  try {
    await page.waitForFunction('globalThis.measures', null, { timeout: 60_000 });
    return await page.evaluate<number>(`measures.${call}`);
  } finally {
    // Also reached when the wait times out or the measure throws.
    await close();
  }
}

/** Main-thread time, compared with plain PixiJS. */
export const drawingMeasures: Measure[] = [
  { name: 'frame of 2,000 nodes, half moving, to PixiJS', goal: 0.8, better: 'lower', run: () => inBrowser('scene(2000)') },
  { name: 'frame of 10,000 nodes, half moving, to PixiJS', goal: 0.8, better: 'lower', run: () => inBrowser('scene(10000)') },
  { name: '100 Chinese labels shown and changed, to PixiJS Text', goal: 0.2, better: 'lower', run: () => inBrowser('labels()') },
];
