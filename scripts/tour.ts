/**
 * `npm run tour` walks the tour of `tests/tour` in Chromium and puts its pictures on contact sheets, below `.cache/tour/`. Words choose
 * looks and legs (`-- phone heroes guild`). With `twice` it reports what a second round leaves behind, and fails if that round needs more
 * room on the sheets.
 */
import { existsSync } from 'node:fs';
import type { Browser } from 'playwright-core';
import { Peer } from '#peer/Peer';
import { thisBuild } from '#settings/thisBuild';
import { watchPeer } from '#tests/play/watch/watchPeer';
import { packForTour } from '#tests/tour/happenings';
import { itinerary, type LegName, tourDay } from '#tests/tour/itinerary';
import { launchChromium } from './chromium';
import { buildContent } from './content/build';
import { buildFonts } from './fonts';
import { bundle } from './picture/bundle';
import { control, type Files, openStudio } from './picture/openStudio';
import { Studio } from './picture/Studio';
import { shapeOf } from './picture/steps';
import { clearSheets, contactSheets } from './tour/contactSheets';
import type { Order, Report } from './tour/tourPage';

const scene = 'scripts/tour/tourPage.ts';
const looks = {
  phone: { shape: 'phone', locale: 'zh-CN', layout: 'upright' },
  desktop: { shape: 'desktop', locale: 'zh-CN', layout: 'wide' },
  zh_tw: { shape: 'phone', locale: 'zh-TW', layout: 'upright' },
} as const;
type Look = keyof typeof looks;

/** The share of sheet area that a second round may add. Numbers, loot and moments of a fight differ by chance. */
const tolerance = 0.05;

const megabytes = (bytes: number): string => `${(bytes / 2 ** 20).toFixed(1)} MB`;

async function walk(browser: Browser, files: Files, look: Look, order: Order): Promise<void> {
  const { shape, locale, layout } = looks[look];
  const folders = order.legs.map(leg => `${order.folder}/${leg}`);
  for (const folder of folders) clearSheets(folder);
  const peer = await Peer.open({ trafficKey: thisBuild.trafficKey, claimsDailyRewards: true });
  const peerFaults: string[] = [];
  watchPeer(peer, fault => peerFaults.push(fault));
  const page = await openStudio(browser, files, new Studio(peer, () => {}), shapeOf(shape)!, locale);
  await control(page, 'setTime', tourDay);
  await control(page, 'code', '');
  packForTour(peer);
  await control(page, 'enter', 'settled');
  const { peak, left } = (await control(page, 'scene', scene, order)) as Report;
  const faults = await control(page, 'faults', peerFaults);
  await page.close();

  for (const folder of folders.filter(existsSync)) console.log((await contactSheets(browser, folder, layout)).join('\n'));
  console.log(`${look}: at most ${megabytes(peak.heap)} of heap, and ${megabytes(peak.sheetArea)} on sheets of ${megabytes(peak.sheets)}`);
  if (left.length > 1) {
    console.table(left);
    const [first, second] = left.map(({ sheetArea }) => sheetArea);
    if (second > first * (1 + tolerance))
      faults.push(`sheet area: ${megabytes(first)} after the first round, ${megabytes(second)} after the second`);
  }
  if (faults.length) {
    console.error(['the watch noted:', ...faults].join('\n  '));
    process.exitCode = 1;
  }
}

const words = process.argv.slice(2);
const allLooks = Object.keys(looks) as Look[];
const allLegs = Object.keys(itinerary) as LegName[];
const known: string[] = [...allLooks, ...allLegs, 'twice'];
if (words.some(word => !known.includes(word))) throw new Error(`the words are: ${known.join(' ')}`);

/** Returns the chosen entries, or all if none is named. */
function chosen<T extends string>(all: T[]): T[] {
  const some = all.filter(name => words.includes(name));
  return some.length ? some : all;
}

process.env.TZ = 'Asia/Shanghai';
buildContent();
await buildFonts();
const [files, browser] = await Promise.all([bundle([scene]), launchChromium(['--enable-precise-memory-info', '--js-flags=--expose-gc'])]);
for (const look of chosen(allLooks))
  await walk(browser, files, look, { legs: chosen(allLegs), folder: `.cache/tour/${look}`, rounds: words.includes('twice') ? 2 : 1 });
await browser.close();
process.exit();
