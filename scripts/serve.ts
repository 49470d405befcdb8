import { resolve } from 'node:path';
import { build, createServer, type PreviewServer, preview, type ViteDevServer } from 'vite';
import { serveOnLoopback } from '#peer/network';
import { Peer } from '#peer/Peer';
import { thisBuild } from '#settings/thisBuild';
import { buildContent } from './content/build';
import { buildFonts } from './fonts';

interface Serving {
  port?: number;
  watch?: boolean;
  built?: boolean;
  /** The folder in which the peer keeps its players. */
  saves?: string;
}

export interface Running {
  address: string;
  peer: Peer;
  close(): Promise<void>;
}

/**
 * Builds what is missing and starts the peer and the client's server. With `watch` the page follows changes of the code; `built` serves
 * the client as players get it.
 */
export async function serve({ port = 0, watch = false, built = false, saves }: Serving = {}): Promise<Running> {
  buildContent();
  await buildFonts();
  const peer = await Peer.open({ trafficKey: thisBuild.trafficKey, saves });
  // Another client may be running: the page learns the port from the environment.
  const server = await serveOnLoopback(peer, port && thisBuild.devAccountPort).catch(() => serveOnLoopback(peer, 0));
  process.env.VITE_PEER_PORT = peer.address.split(':')[1];
  const vite = built ? await serveBuilt() : await serveSources(port, watch);
  return {
    address: vite.resolvedUrls!.local[0],
    peer,
    async close() {
      await vite.close();
      server.closeAllConnections();
      server.close();
    },
  };
}

const common = { configFile: 'vite.config.ts', logLevel: 'warn' } as const;

async function serveSources(port: number, watch: boolean): Promise<ViteDevServer> {
  const vite = await createServer({ ...common, server: { port, ...(watch ? {} : { hmr: false, watch: null }) } });
  return vite.listen();
}
async function serveBuilt(): Promise<PreviewServer> {
  const outDir = resolve('.cache/built');
  await build({ ...common, build: { outDir } });
  return preview({ ...common, build: { outDir }, preview: { host: '127.0.0.1', port: 0 } });
}
