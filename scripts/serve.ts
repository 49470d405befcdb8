import { createServer } from 'vite';
import { idleActivities } from '#peer/idleActivities';
import { serveOnLoopback } from '#peer/network';
import { Peer } from '#peer/Peer';
import { thisBuild } from '#settings/thisBuild';
import { buildContent } from './content/build';
import { buildFonts } from './fonts';

interface Serving {
  port?: number;
  watch?: boolean;
  /** The folder in which the peer keeps its players. */
  saves?: string;
}

export interface Running {
  address: string;
  peer: Peer;
  close(): Promise<void>;
}

/** Builds what is missing, and starts the peer and the client's server. With `watch` the page reloads when the code changes. */
export async function serve({ port = 0, watch = false, saves }: Serving = {}): Promise<Running> {
  buildContent();
  await buildFonts();
  const peer = await Peer.open({ trafficKey: thisBuild.trafficKey, saves, claimsDailyRewards: true });
  for (const name of idleActivities(peer.handlers))
    console.error(`${name} never runs: no handlers.activity(…) in peer/handlers/ says when`);
  // If another client is running, the port is taken. The page gets the new one from the environment.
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
