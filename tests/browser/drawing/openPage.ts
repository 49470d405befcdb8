import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { chromium, type Page } from 'playwright-core';
import { build, type Rolldown } from 'vite';
import type { Studio } from '#scripts/picture/Studio';
import { findChromium } from '../../../scripts/install.mjs';

const flags = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--js-flags=--expose-gc', '--enable-precise-memory-info'];
/** Headers that isolate the page. Its clock then ticks every 5 µs instead of every 100 µs, which is longer than many a measured frame. */
const isolated = { 'cross-origin-opener-policy': 'same-origin', 'cross-origin-embedder-policy': 'require-corp' };
const html = '<!doctype html><meta charset="utf-8"><style>body { margin: 0; overflow: hidden }</style><canvas></canvas>';

interface Options {
  query?: string;
  width?: number;
  height?: number;
  ratio?: number;
  /** Handles the page's calls to the peer, for pages that log in. */
  studio?: Studio;
}

export interface OpenPage {
  readonly page: Page;
  close(): Promise<void>;
}

/** Builds a module as players get it and opens it in a Chromium of its own, beside an empty canvas element. */
export async function openPage(
  module: string,
  { query = '', width = 720, height = 1280, ratio = 1, studio }: Options = {},
): Promise<OpenPage> {
  const files = await bundle(module);
  // A secret part of the address. Only the page may find the studio, since that writes files.
  const secret = crypto.randomUUID();
  const server = createServer((request, reply) => {
    if (studio && request.url === `/${secret}/studio`) return void studio.serve(request, reply);
    const name = request.url!.replace(`/${secret}`, '').slice(1).split('?')[0];
    const file = name
      ? files.get(name)
      : html +
        [...files.keys()]
          .filter(n => n.startsWith('page'))
          .map(tagOf)
          .join('');
    const type = name.endsWith('.js') ? 'text/javascript' : name.endsWith('.css') ? 'text/css' : name ? 'font/woff2' : 'text/html';
    reply.writeHead(file === undefined ? 404 : 200, { 'content-type': type, ...isolated }).end(file);
  });
  await new Promise<void>(done => server.listen(0, '127.0.0.1', done));
  const browser = await chromium.launch({ executablePath: findChromium(), args: flags });
  const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: ratio });
  page.on('pageerror', error => console.error(error.stack));
  await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/${secret}/?${query}`);
  return {
    page,
    async close() {
      await browser.close();
      server.close();
    },
  };
}

const tagOf = (name: string): string =>
  name.endsWith('.css')
    ? `<link rel="stylesheet" href="/${name}">`
    : name.endsWith('.js')
      ? `<script type="module" src="/${name}"></script>`
      : '';

async function bundle(module: string): Promise<Map<string, string | Uint8Array>> {
  const result = (await build({
    root: fileURLToPath(new URL('../../..', import.meta.url)),
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    build: {
      write: false,
      target: 'es2022',
      cssCodeSplit: false,
      modulePreload: false,
      rolldownOptions: {
        input: { page: module },
        output: { entryFileNames: 'page.js', chunkFileNames: '[name]-[hash].js', assetFileNames: '[name][extname]' },
      },
    },
  })) as Rolldown.RolldownOutput;
  return new Map(
    result.output.map(o => [
      o.type === 'asset' && o.fileName.endsWith('.css') ? 'page.css' : o.fileName,
      o.type === 'asset' ? o.source : o.code,
    ]),
  );
}
