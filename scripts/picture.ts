/** Plays the client in Chromium and takes pictures on the way: `npm run picture -- 更多 more.png`. Without steps it tells how. */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Page } from 'playwright-core';
import { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';
import { thisBuild } from '#settings/thisBuild';
import { watchPeer } from '#tests/play/watch/watchPeer';
import { launchChromium } from './chromium';
import { buildContent } from './content/build';
import { buildFonts } from './fonts';
import { bundle } from './picture/bundle';
import type { Controls } from './picture/page';
import { Studio } from './picture/Studio';
import { codeOf, shapeOf, usage } from './picture/steps';

const html = `<!doctype html><meta charset="utf-8"><link rel="icon" href="data:,"><link rel="stylesheet" href="style.css">
<body style="margin:0"><canvas></canvas><script type="module" src="page.js"></script>`;
const types: Readonly<Record<string, string>> = { html: 'text/html', js: 'text/javascript', css: 'text/css' };
const AsyncFunction = (async () => {}).constructor as FunctionConstructor;

/** Gives the page's address. Only who knows it is answered: the studio writes files. */
async function serve(files: Map<string, string | Uint8Array>, studio: Studio): Promise<string> {
  const secret = crypto.randomUUID();
  const server = createServer(async (request, response) => {
    const [, folder, name = ''] = request.url!.split('/');
    if (folder !== secret) return response.writeHead(404).end();
    if (name !== 'studio') return response.writeHead(200, { 'Content-Type': types[name.split('.').pop()!] ?? '' }).end(files.get(name));
    return studio.serve(request, response);
  });
  await new Promise<void>(listening => server.listen(0, '127.0.0.1', listening).unref());
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}/${secret}/index.html`;
}

const control = <K extends keyof Controls>(
  page: Page,
  name: K,
  ...args: Parameters<Controls[K]>
): Promise<Awaited<ReturnType<Controls[K]>>> => page.evaluate(`controls.then(controls => controls.${name}(...${JSON.stringify(args)}))`);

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
  if (!step.startsWith('peer:')) return control(page, 'code', codeOf(step));
  const player = [...peer.sessions].at(-1)?.ticket.player;
  const told = await AsyncFunction(
    'peer',
    'player',
    'pb',
    'load',
    step.slice('peer:'.length),
  )(peer, player, pb, (id: string) => import(id));
  await control(page, 'code', 'await game.run(0.2)');
  return told;
}

async function play(steps: string[]): Promise<void> {
  const isStart = (step: string): boolean => /^(new|settled|launch|\?page=.*)$/.test(step);
  const firstShape = steps.find(step => !isStart(step) && !step.startsWith('peer:'));
  const shape = shapeOf(firstShape ?? '') ?? shapeOf('phone')!;
  if (!steps.some(isStart)) steps.unshift('settled');

  buildContent();
  await buildFonts();
  const [peer, files, browser] = await Promise.all([
    Peer.open({ trafficKey: thisBuild.trafficKey }),
    bundle(steps.filter(step => step.endsWith('.ts'))),
    launchChromium(),
  ]);
  const page = await browser.newPage({ viewport: shape, deviceScaleFactor: shape.ratio });
  page.on('pageerror', error => {
    console.error(error.stack);
    process.exitCode = 1;
  });
  page.on(
    'console',
    message => ['error', 'warning'].includes(message.type()) && !/GL Driver/.test(message.text()) && console.error(message.text()),
  );
  await page.goto(await serve(files.set('index.html', html), new Studio(peer)), { timeout: 120_000 });
  const ofPeer: string[] = [];
  watchPeer(peer, fault => ofPeer.push(fault));
  for (const step of steps) {
    try {
      const told = await take(step, page, peer);
      if (told !== undefined) console.log(told);
    } catch (error) {
      console.error(`the step "${step}" failed: ${(error as Error).message}`);
      await take('failed.png', page, peer).catch(() => {});
      process.exitCode = 1;
      break;
    }
  }
  const faults = await control(page, 'faults', ofPeer);
  if (faults.length) {
    console.error(['the watch noted:', ...faults].join('\n  '));
    process.exitCode = 1;
  }
  await browser.close();
}

const steps = process.argv.slice(2);
if (steps.length) await play(steps);
else console.log(usage);
process.exit();
