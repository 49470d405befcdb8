/*
 * Starts a whole game on one machine: the content is built, a peer listens, Vite serves the client
 * and Chromium opens it. The returned handle opens further clients and can take the peer off the
 * network and bring it back, for views of a lost connection. All clients share the one peer, and
 * `close` ends everything.
 */
import type { Server } from 'node:http';
import { chromium, type Page } from 'playwright-core';
import { createServer } from 'vite';
import { serveOnLoopback } from '../../../peer/network';
import { Peer } from '../../../peer/Peer';
import { buildContent } from '../../../scripts/content/build';
import { thisBuild } from '../../../src/settings/thisBuild';

export interface MainScreen {
  readonly peer: Peer;
  /** A client of its own, logged in. */
  open(size?: { width: number; height: number; ratio?: number }, query?: string): Promise<Page>;
  /** Nobody answers any more, until `startPeer`. */
  stopPeer(): void;
  /**
   * Does nothing while the peer is still listening.
   */
  startPeer(): Promise<void>;
  close(): Promise<void>;
}

/** Peer, client and browser, all on loopback. */
export async function openMain(): Promise<MainScreen> {
  await buildContent();
  const peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  let listening: Server | null = await serveOnLoopback(peer, 0);
  // May be called twice, as `close` does after an earlier stop: the server is forgotten once it
  // has been closed.
  const stopPeer = (): void => {
    peer.dropAll();
    listening?.close();
    listening?.closeAllConnections();
    listening = null;
  };
  process.env.VITE_PEER_PORT = peer.address.split(':')[1];
  const root = new URL('../../..', import.meta.url).pathname;
  const server = await createServer({
    root,
    configFile: false,
    publicDir: '.cache/content/resources',
    logLevel: 'warn',
    server: { host: '127.0.0.1', port: 0, hmr: false, watch: null },
  });
  await server.listen();
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  });
  return {
    peer,
    // `browser.newPage` gives each page a context of its own, so clients share no storage.
    async open({ width, height, ratio = 1 } = { width: 720, height: 1280 }, query = '') {
      const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: ratio });
      page.on('console', m => m.type() === 'error' && console.log(m.text(), m.location().url));
      page.on('pageerror', e => console.log(e.stack || e.message || e));
      await page.goto(`${server.resolvedUrls!.local[0]}tests/pictures/main/?${query}`);
      await page.waitForFunction('globalThis.main', null, { timeout: 60_000 });
      return page;
    },
    stopPeer,
    async startPeer() {
      // Takes the same port again, because open clients already know it.
      listening ??= await serveOnLoopback(peer, Number(process.env.VITE_PEER_PORT));
    },
    async close() {
      await browser.close();
      await server.close();
      stopPeer();
    },
  };
}
