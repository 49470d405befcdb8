/*
 * Measures in a real browser how dear it is to open the game's views, relative to a sample window.
 * This side prepares content, fonts, peer and browser, and gives the page a clock of its main
 * thread. The scene in the page does the measuring and returns a pair of ratios for each view.
 * Both exported measures share one run.
 */
import { Peer } from '#peer/Peer';
import { launchChromium } from '#scripts/chromium';
import { buildContent } from '#scripts/content/build';
import { buildFonts } from '#scripts/fonts';
import { bundle } from '#scripts/picture/bundle';
import { control, openStudio } from '#scripts/picture/openStudio';
import { Studio } from '#scripts/picture/Studio';
import { shapeOf } from '#scripts/picture/steps';
import { thisBuild } from '#settings/thisBuild';
import type { Measure } from './measure';
import type { Occasion } from './openingPage';

const scene = 'bench/openingPage.ts';

type Ratios = Record<string, Record<Occasion, number>>;

/** Compares all views. VERBOSE=1 prints each of them; VIEWS=MailView,ShopView measures only these. */
async function compare(): Promise<Ratios> {
  buildContent();
  await buildFonts();
  const [peer, files, browser] = await Promise.all([Peer.open({ trafficKey: thisBuild.trafficKey }), bundle([scene]), launchChromium()]);
  try {
    const page = await openStudio(browser, files, new Studio(peer), shapeOf('phone')!);
    const devTools = await page.context().newCDPSession(page);
    await devTools.send('Performance.enable');
    // The scene calls this by name, so it must exist before the scene starts. The metric is in
    // seconds, the result in milliseconds.
    await page.exposeFunction('threadTime', async () => {
      const { metrics } = await devTools.send('Performance.getMetrics');
      return metrics.find(({ name }) => name === 'ThreadTime')!.value * 1000;
    });
    await control(page, 'enter', 'settled');
    // Without VIEWS the list is undefined, and the scene takes its own selection.
    const ratios = (await control(page, 'scene', scene, process.env.VIEWS?.split(','))) as Ratios;
    if (process.env.VERBOSE)
      for (const [name, { first, again }] of Object.entries(ratios)) console.error(first.toFixed(1), again.toFixed(1), name);
    return ratios;
  } finally {
    await browser.close();
  }
}

let compared: Promise<Ratios> | undefined;
/**
 * Takes the maximum, so a single dear view is enough to miss the goal.
 */
const highestRatio = (occasion: Occasion) => async () =>
  Math.max(...Object.values(await (compared ??= compare())).map(view => view[occasion]));

export const openingMeasures: Measure[] = [
  { name: "first opening of the dearest view, to the kit's sample window", goal: 3.2, better: 'lower', run: highestRatio('first') },
  { name: "later opening of the dearest view, to the kit's sample window", goal: 3.2, better: 'lower', run: highestRatio('again') },
];
