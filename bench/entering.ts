import type { Page } from 'playwright-core';
import { StorageKey } from '#framework/lists/StorageKey';
import { serverFor } from '#peer/servers';
import { ClientInBrowser } from '#tests/browser/browser';
import { beacons, click, gameShown, hearBeacons, press, reached, serveBuilt } from '#tests/browser/builtClient';
import { type Measure, median } from './measure';

const rounds = 5;
/** Milliseconds that a player spends on the launch screen. The features' code loads meanwhile. */
const launchScreenTime = 2000;

/** The factor by which slower devices, such as cheap phones, are slowed down. */
const slowdown = 4;
const slowRounds = 3;
/** Milliseconds without a request after which the login screen counts as loaded. */
const idleTime = 2000;
/** The positions of buttons on a main screen of 720 x 1280: hero list, shop, black market and tasks. `back` closes each of their pages. */
const pages = [
  [586, 1212],
  [46, 190],
  [668, 408],
  [668, 610],
] as const;
const back = [50, 1230] as const;
/** Milliseconds after which each page is completely painted. */
const openingTime = 5000;
const closingTime = 2000;

/** A performance mark, set by the client or by `script` below. */
interface Mark {
  readonly name: string;
  /** The time in microseconds. */
  readonly ts: number;
  /** Microseconds that the main thread has worked. */
  readonly tts: number;
  readonly args: { readonly data?: { readonly detail?: string } };
}

interface Visit {
  readonly marks: readonly Mark[];
  /** The number of requests between the press on start and the main screen. */
  readonly requests: number;
  /** The number of frames from the launch screen's end to the first complete one. */
  readonly pictures: number;
}

const called = (name: string) => (mark: Mark) => mark.name === name;
/** The milliseconds of painting up to a complete frame. */
const paintedBy = (whole: Mark): number => JSON.parse(whole.args.data!.detail!)[1];
/** The time from the press on start to the first complete frame of the game, as a multiple of the page's loading time until `reached`. */
function entry(marks: readonly Mark[], clock: 'ts' | 'tts', reached: string): number {
  const shown = marks[atGame(marks)];
  const start = marks.findLast(mark => mark.name === 'press' && mark.ts < shown.ts)!;
  const load = marks.find(called('load'))!;
  const idle = clock === 'tts' ? framesBetween(marks, start, marks.find(called(`beacon ${beacons.mainScreen}`))!) : 0;
  return (shown[clock] - start[clock] - idle) / (marks.find(called(reached))![clock] - load[clock]);
}
/**
 * The time of all frames between two marks. It is subtracted, since the launch screen is animated, and the number of its frames depends on
 * the machine's load.
 */
const framesBetween = (marks: readonly Mark[], start: Mark, end: Mark): number =>
  framesOf(marks, 'tts', start, end).reduce((sum, frame) => sum + frame, 0);
/** The microseconds of each frame between two marks. */
function framesOf(marks: readonly Mark[], clock: 'ts' | 'tts', start: Mark, end: Mark): number[] {
  const inside = marks.filter(({ name, ts }) => name.startsWith('frame') && ts > start.ts && ts <= end.ts);
  return inside.flatMap(({ name, [clock]: time }, i) => (i && name === 'frame end' ? time - inside[i - 1][clock] : []));
}
/** The index of the mark for the game's first complete frame. */
const atGame = (marks: readonly Mark[]): number =>
  marks.findIndex(({ name }, i) => name === 'whole' && i > marks.findIndex(called(`beacon ${beacons.mainScreen}`)));
/** The time from the press on a page's button until the page is complete, as a multiple of the frame that paints the whole page at once. */
function openings(marks: readonly Mark[]): number {
  const presses = marks.slice(atGame(marks)).filter(called('press'));
  let waited = 0;
  let atOnce = 0;
  for (let i = 0; i < 2 * pages.length; i += 2) {
    const [begin, end] = presses.slice(i);
    const wholes = marks.filter(mark => mark.name === 'whole' && mark.ts > begin.ts && mark.ts < end.ts);
    const before = paintedBy(marks.findLast(mark => mark.name === 'whole' && mark.ts < begin.ts)!);
    const painting = wholes.length ? paintedBy(wholes.at(-1)!) - before : 0;
    // Later frames may only show a running clock, so the last 5 % of the painting don't count. On a busy machine the page may never be
    // complete.
    const whole = wholes.find(mark => paintedBy(mark) - before > painting * 0.95) ?? end;
    const time = (whole.ts - begin.ts) / 1000;
    const longest = Math.max(...framesOf(marks, 'ts', begin, end)) / 1000;
    if (process.env.VERBOSE) console.error({ time, painting, longest });
    waited += time;
    atOnce += Math.max(painting, longest);
  }
  return waited / atOnce;
}

/** Sets marks for presses and frames. Also stores that the day's pop-ups have been seen, since they would cover the buttons. */
const script = `
  performance.mark('load');
  addEventListener('pointerup', () => performance.mark('press'), true);
  const ask = requestAnimationFrame;
  requestAnimationFrame = callback =>
    ask(time => {
      performance.mark('frame');
      callback(time);
      performance.mark('frame end');
    });
  const { getItem } = Storage.prototype;
  Storage.prototype.getItem = function (key) {
    return key.startsWith('${StorageKey.AUTO_POPUP_DAILY_COUNT}') ? new Date().toDateString() + '|99' : getItem.call(this, key);
  };`;

/** Opens the built client for the first time. */
async function visit(
  browser: ClientInBrowser,
  rate: number,
  linger: (page: Page) => Promise<void>,
  play?: typeof openPages,
): Promise<Visit> {
  const page = await browser.visit('', { width: 360, height: 640 }, async page => {
    await hearBeacons(page);
    await page.addInitScript(script);
    await (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate });
    await page
      .context()
      .browser()!
      .startTracing(page, { categories: ['blink.user_timing'] });
  });
  await reached(page, 'id');
  await click(page, 'id');
  await page.keyboard.type('Ann');
  await click(page, 'save');
  await reached(page, 'servers');
  await click(page, 'agreement');
  await linger(page);
  let requests = 0;
  const count = () => requests++;
  page.on('request', count);
  await click(page, 'start');
  await reached(page, 'mainScreen');
  page.off('request', count);
  const pictures = await gameShown(page);
  await play?.(page);
  const trace = await page.context().browser()!.stopTracing();
  await page.close();
  const { traceEvents } = JSON.parse(trace.toString()) as { traceEvents: Mark[] };
  return { marks: traceEvents.filter(({ args, tts }) => args.data && tts).sort((a, b) => a.ts - b.ts), requests, pictures };
}
async function untilQuiet(page: Page): Promise<void> {
  let last = Date.now();
  page.on('request', () => (last = Date.now()));
  while (Date.now() - last < idleTime) await page.waitForTimeout(100);
}
async function openPages(page: Page): Promise<void> {
  await untilQuiet(page);
  for (const [x, y] of pages) {
    await press(page, x, y);
    await page.waitForTimeout(openingTime);
    await press(page, ...back);
    await page.waitForTimeout(closingTime);
  }
}

async function compare() {
  const browser = await ClientInBrowser.open(serveBuilt);
  browser.client.peer.recommended = serverFor.settled.id;
  const usual: Visit[] = [];
  const slow: Visit[] = [];
  for (let round = 0; round < rounds; round++) usual.push(await visit(browser, 1, page => page.waitForTimeout(launchScreenTime)));
  for (let round = 0; round < slowRounds; round++) slow.push(await visit(browser, slowdown, untilQuiet, openPages));
  await browser.close();
  const ratios = {
    waiting: usual.map(({ marks }) => entry(marks, 'ts', `beacon ${beacons.id}`)),
    work: slow.map(({ marks }) => entry(marks, 'tts', 'whole')),
    pictures: slow.map(({ pictures }) => pictures),
    requests: slow.map(({ requests }) => requests),
    pages: slow.map(({ marks }) => openings(marks)),
  };
  if (process.env.VERBOSE) console.error(ratios);
  return ratios;
}

let compared: ReturnType<typeof compare> | undefined;
const usual = (what: keyof Awaited<ReturnType<typeof compare>>) => async () => median((await (compared ??= compare()))[what]);

export const enteringMeasures: Measure[] = [
  { name: 'entering the game as a settled player, to reaching the login screen', goal: 2, better: 'lower', run: usual('waiting') },
  { name: "pictures from the launch screen's end to a whole one, on a slow device", goal: 1, better: 'lower', run: usual('pictures') },
  { name: 'requests while a player enters who has read the login screen', goal: 3, better: 'lower', run: usual('requests') },
  {
    name: "main thread's work from the press on start to the game, to that to the login screen",
    goal: 2.7,
    better: 'lower',
    run: usual('work'),
  },
  {
    name: 'time until a page is whole on a slow device, to the frame that paints all of it at once',
    goal: 1.5,
    better: 'lower',
    run: usual('pages'),
  },
];
