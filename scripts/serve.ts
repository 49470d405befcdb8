import { pathToFileURL } from 'node:url';
import { createServer } from 'vite';
import { serveOnLoopback } from '../peer/network';
import { Peer } from '../peer/Peer';
import { thisBuild } from '../src/settings/thisBuild';
import { buildContent } from './content/build';
import { buildFonts } from './fonts';

export interface Running {
  address: string;
  peer: Peer;
  close(): Promise<void>;
}

/** Builds what is missing and starts the peer and the client's server. With `watch` the page follows changes of the code. */
export async function serve({ port = 0, watch = false } = {}): Promise<Running> {
  await buildContent();
  await buildFonts();
  const peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  // Another client may be running: the page learns the port from the environment.
  const server = await serveOnLoopback(peer, port && thisBuild.devAccountPort).catch(() => serveOnLoopback(peer, 0));
  process.env.VITE_PEER_PORT = peer.address.split(':')[1];
  const vite = await createServer({
    configFile: 'vite.config.ts',
    logLevel: 'warn',
    server: { port, ...(watch ? {} : { hmr: false, watch: null }) },
  });
  await vite.listen();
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

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  const { address } = await serve({ port: Number(process.env.PORT ?? 5173), watch: true });
  console.log(`\nplay at  ${address}\n`);
}
