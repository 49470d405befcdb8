import { Peer } from '#peer/Peer';
import { buildContent } from '#scripts/content/build';
import { Studio } from '#scripts/picture/Studio';
import { thisBuild } from '#settings/thisBuild';
import { openPage } from '#tests/browser/drawing/openPage';
import type { Measure } from './measure';

/** Runs a measure of `fightPage.ts` in a new browser, with a peer to log in to. */
async function inBrowser(call: string): Promise<number> {
  buildContent();
  const studio = new Studio(await Peer.open({ trafficKey: thisBuild.trafficKey }));
  const { page, close } = await openPage('bench/fightPage.ts', { studio });
  try {
    await page.waitForFunction('globalThis.measures', null, { timeout: 60_000 });
    return await page.evaluate<number>(`measures.${call}`);
  } finally {
    await close();
  }
}

/** A fight of ten heroes by the game's rules, with bars, numbers, bullets and effects. */
export const fightMeasures: Measure[] = [
  { name: 'fight against 150: frame, to PixiJS moving as many sprites', goal: 3, better: 'lower', run: () => inBrowser('frame()') },
  { name: 'fight against 150: draw calls', goal: 1, better: 'lower', run: () => inBrowser('drawCalls()') },
  { name: 'fight against 300: frame, to that against 150', goal: 2.3, better: 'lower', run: () => inBrowser('growth()') },
  { name: 'fight against 150: heap after ten minutes, to that after two', goal: 1.02, better: 'lower', run: () => inBrowser('heap()') },
];

/** The battlefield with its display. All its monsters are active, even those out of sight. */
export const waveMeasures: Measure[] = [
  {
    name: 'heaviest wave of 150: frame, to PixiJS moving as many sprites',
    goal: 3,
    better: 'lower',
    run: () => inBrowser("frame('siege')"),
  },
  { name: 'heaviest wave of 150: draw calls', goal: 1, better: 'lower', run: () => inBrowser("drawCalls('siege')") },
];

export const bossMeasures: Measure[] = [
  { name: 'bytes allocated by a hit on the guild boss', goal: 0.1, better: 'lower', run: () => inBrowser('bytesOfHit()') },
];
