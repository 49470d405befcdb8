import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Browser, Page } from 'playwright-core';
import type { Controls } from './page';
import type { Studio } from './Studio';
import type { Shape } from './steps';

export type Files = ReadonlyMap<string, string | Uint8Array>;

const html = `<!doctype html><meta charset="utf-8"><link rel="icon" href="data:,"><link rel="stylesheet" href="style.css">
<body style="margin:0"><canvas></canvas><script type="module" src="page.js"></script>`;
const types: Readonly<Record<string, string>> = { html: 'text/html', js: 'text/javascript', css: 'text/css' };

/** Serves the page, and returns its address. The address contains a secret, since the studio writes files for whoever calls it. */
async function serve(files: Files, studio: Studio): Promise<string> {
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

export const control = <K extends keyof Controls>(
  page: Page,
  name: K,
  ...args: Parameters<Controls[K]>
): Promise<Awaited<ReturnType<Controls[K]>>> => page.evaluate(`controls.then(controls => controls.${name}(...${JSON.stringify(args)}))`);

/**
 * Opens a page with the bundled client, which isn't started yet. Its errors and warnings are printed, and an exception makes the command
 * fail.
 */
export async function openStudio(browser: Browser, files: Files, studio: Studio, shape: Shape, locale?: string): Promise<Page> {
  const page = await browser.newPage({ viewport: shape, deviceScaleFactor: shape.ratio, locale, timezoneId: process.env.TZ });
  page.on('pageerror', error => {
    console.error(error.stack);
    process.exitCode = 1;
  });
  page.on(
    'console',
    message => ['error', 'warning'].includes(message.type()) && !/GL Driver/.test(message.text()) && console.error(message.text()),
  );
  await page.goto(await serve(new Map(files).set('index.html', html), studio), { timeout: 120_000 });
  return page;
}
