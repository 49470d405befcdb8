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

const scene = 'bench/openingPage.ts';

async function dearest(): Promise<number> {
  buildContent();
  await buildFonts();
  const [peer, files, browser] = await Promise.all([Peer.open({ trafficKey: thisBuild.trafficKey }), bundle([scene]), launchChromium()]);
  try {
    const page = await openStudio(browser, files, new Studio(peer), shapeOf('phone')!);
    const devTools = await page.context().newCDPSession(page);
    await devTools.send('Performance.enable');
    await page.exposeFunction('threadTime', async () => {
      const { metrics } = await devTools.send('Performance.getMetrics');
      return metrics.find(({ name }) => name === 'ThreadTime')!.value * 1000;
    });
    await control(page, 'enter', 'settled');
    const ratios = (await control(page, 'scene', scene, process.env.VIEWS?.split(','))) as Record<string, number>;
    if (process.env.VERBOSE) console.error(Object.entries(ratios).sort((a, b) => b[1] - a[1]));
    return Math.max(...Object.values(ratios));
  } finally {
    await browser.close();
  }
}

export const openingMeasures: Measure[] = [
  { name: "opening the dearest view, to the kit's sample window", goal: 3, better: 'lower', run: dearest },
];
