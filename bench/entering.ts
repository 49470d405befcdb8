import { serverFor } from '#peer/servers';
import { ClientInBrowser } from '#tests/browser/browser';
import { click, hearBeacons, reached, serveBuilt } from '#tests/browser/builtClient';
import { type Measure, median } from './measure';

const rounds = 5;
/** Milliseconds that a player spends on the launch screen. The features' code arrives meanwhile. */
const lingering = 2000;

/** One first visit of the built client. The stick answers from the frame in which the launch screen goes. */
async function visit(browser: ClientInBrowser): Promise<number> {
  const page = await browser.visit('', { width: 360, height: 640 }, hearBeacons);
  const toLaunchScreen = await reached(page, 'id');
  await click(page, 'id');
  await page.keyboard.type('Ann');
  await click(page, 'save');
  await reached(page, 'servers');
  await page.waitForTimeout(lingering);
  await click(page, 'agreement');
  await page.evaluate(`addEventListener('pointerup', event => (globalThis.pressed = event.timeStamp), true)`);
  await click(page, 'start');
  const toGame = (await reached(page, 'mainScreen')) - Number(await page.evaluate('pressed'));
  if (process.env.VERBOSE) console.error({ toLaunchScreen, toGame });
  await page.close();
  return toGame / toLaunchScreen;
}

async function compare(): Promise<number> {
  const browser = await ClientInBrowser.open(serveBuilt);
  browser.client.peer.recommended = serverFor.settled.id;
  const ratios: number[] = [];
  for (let round = 0; round < rounds; round++) ratios.push(await visit(browser));
  await browser.close();
  return median(ratios);
}

export const enteringMeasures: Measure[] = [
  { name: 'entering the game as a settled player, to reaching the login screen', goal: 2, better: 'lower', run: compare },
];
