/*
 * Runs the peer behind a real loopback server and checks whom it serves and how large a frame it
 * takes. Plain requests and sockets must agree on each set of headers.
 */
import { once } from 'node:events';
import { get, type IncomingMessage, type Server } from 'node:http';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { WebSocket } from 'ws';
import { serveOnLoopback } from './network';
import { Peer } from './Peer';

let peer: Peer;
let server: Server;
beforeAll(async () => {
  peer = await Peer.open({ trafficKey: '0123456789abcdef' });
  // Port 0 picks a free port; the peer's address then tells the tests which one.
  server = await serveOnLoopback(peer, 0);
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});
const socketWith = (headers = {}): WebSocket => new WebSocket(`ws://${peer.address}/game?token=${peer.admit('Ann')}`, { headers });

it.each([
  [{}, true],
  [{ origin: 'http://localhost:5173' }, true],
  [{ origin: 'https://example.com' }, false],
  [{ origin: 'http://127.0.0.1.example.com' }, false],
  [{ origin: 'null' }, false],
  [{ host: 'example.com' }, false],
])('serves only pages of this machine: %j', async (headers, isServed) => {
  const [reply] = (await once(get(`http://${peer.address}/NewNotice.json`, { headers }), 'response')) as [IncomingMessage];
  const socket = socketWith(headers);
  // A refused socket emits an error, which makes once reject; that counts as not opened.
  const opens = await once(socket, 'open').then(Boolean, () => false);
  socket.terminate();
  expect([reply.resume().statusCode, opens]).toEqual([isServed ? 200 : 403, isServed]);
});

it('ends a connection that sends too large a frame', async () => {
  const socket = socketWith();
  await once(socket, 'open');
  // Two MiB, twice the server's limit. The listener is needed because an unhandled error event
  // would throw.
  socket.on('error', () => {}).send(new Uint8Array(2 << 20));
  await new Promise(closed => socket.on('close', closed));
});
