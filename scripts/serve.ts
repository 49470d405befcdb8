/** Builds the content, starts the peer and the client's dev server, and prints the address to open. */
import { createServer } from 'vite';
import { serveOnLoopback } from '../peer/network';
import { Peer } from '../peer/Peer';
import { thisBuild } from '../src/settings/thisBuild';
import { buildContent } from './content/build';

await buildContent();
const peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
await serveOnLoopback(peer, thisBuild.devAccountPort);
const vite = await createServer({ configFile: 'vite.config.ts', server: { port: Number(process.env.PORT ?? 5173) } });
await vite.listen();
console.log(`\nplay at  ${vite.resolvedUrls?.local[0]}\n`);
