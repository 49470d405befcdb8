/** `npm run picture -- 更多 more.png` plays the client in Chromium and takes pictures. Without steps it prints how. */
import type { Page } from 'playwright-core';
import { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';
import { thisBuild } from '#settings/thisBuild';
import { watchPeer } from '#tests/play/watch/watchPeer';
import { launchChromium } from './chromium';
import { buildContent } from './content/build';
import { buildFonts } from './fonts';
import { bundle } from './picture/bundle';
import { control, openStudio } from './picture/openStudio';
import { Studio } from './picture/Studio';
import { codeOf, shapeOf, usage } from './picture/steps';

/**
 * Not a global, so it is taken from an instance. Text compiled with it may use `await`.
 */
const AsyncFunction = (async () => {}).constructor as FunctionConstructor;

async function take(step: string, page: Page, peer: Peer): Promise<unknown> {
  const shape = shapeOf(step);
  if (shape) {
    await page.setViewportSize(shape);
    return control(page, 'code', 'dispatchEvent(new Event("resize")); await game.run(0.2)');
  }
  if (step === 'new' || step === 'settled') return control(page, 'enter', step);
  if (step === 'launch') return control(page, 'launch');
  if (step.startsWith('?page=')) return control(page, 'page', step.slice('?page='.length));
  if (step.endsWith('.ts')) return control(page, 'scene', step);
  // Anything unmatched so far counts as code for the page, so new kinds of steps must be tested
  // above.
  if (!step.startsWith('peer:')) return control(page, 'code', codeOf(step));
  const player = [...peer.sessions].at(-1)?.ticket.player;
  // Unlike the other steps, this code runs here beside the peer, not in the page. `load` imports
  // relative to this file, so names such as `#peer/Peer` work.
  const result = await AsyncFunction(
    'peer',
    'player',
    'pb',
    'load',
    step.slice('peer:'.length),
  )(peer, player, pb, (id: string) => import(id));
  // The page gets what the peer sends only in reply to its own calls, so this run lets the change
  // arrive.
  await control(page, 'code', 'await game.run(0.2)');
  return result;
}

async function play(steps: string[]): Promise<void> {
  const isStart = (step: string): boolean => /^(new|settled|launch|\?page=.*)$/.test(step);
  // If this one step isn't a shape, the page opens as a phone, even if a shape comes later.
  const firstShape = steps.find(step => !isStart(step) && !step.startsWith('peer:'));
  const shape = shapeOf(firstShape ?? '') ?? shapeOf('phone')!;
  if (!steps.some(isStart)) steps.unshift('settled');

  buildContent();
  await buildFonts();
  const [peer, files, browser] = await Promise.all([
    Peer.open({ trafficKey: thisBuild.trafficKey, claimsDailyRewards: true }),
    bundle(steps.filter(step => step.endsWith('.ts'))),
    launchChromium(),
  ]);
  const page = await openStudio(browser, files, new Studio(peer), shape);
  const peerFaults: string[] = [];
  watchPeer(peer, fault => peerFaults.push(fault));
  for (const step of steps) {
    try {
      const result = await take(step, page, peer);
      if (result !== undefined) console.log(result);
    } catch (error) {
      console.error(`the step "${step}" failed: ${(error as Error).message}`);
      // Shows the state at the failure. If this fails too, the first error is still the one
      // reported.
      await take('failed.png', page, peer).catch(() => {});
      process.exitCode = 1;
      break;
    }
  }
  // The page adds the peer's faults to its own and returns both, so this must come before the
  // browser closes.
  const faults = await control(page, 'faults', peerFaults);
  if (faults.length) {
    console.error(['the watch noted:', ...faults].join('\n  '));
    process.exitCode = 1;
  }
  await browser.close();
}

const steps = process.argv.slice(2);
if (steps.length) await play(steps);
else console.log(usage);
// Without an argument this keeps `process.exitCode`, so a failure noted above still gives 1.
process.exit();
