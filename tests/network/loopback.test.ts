/*
 * Repeats the faults over real sockets on the loopback interface, with a proxy between client and
 * server that cuts or deadens the line. The clock of the game stays fake, while each step of it
 * leaves the sockets a few real milliseconds to deliver. One client lives through all the cases,
 * so each must leave it connected for the next.
 */
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import type { HostSocketType } from '#engine/host/webSocket';
import { serveOnLoopback } from '#peer/network';
import { Peer } from '#peer/Peer';
import { thisBuild } from '#settings/thisBuild';
import { type Fault, faults } from './faults';
import { LineProxy } from './LineProxy';
import { countExecutions, playFault, ways } from './playFault';
import { stopClocks, TestClient } from './TestClient';

let server: Server;
let proxy: LineProxy;
let peer: Peer;
let client: TestClient;

/** Real milliseconds that the sockets have for each step of the fake clock. */
const REAL_STEP = 6;
/**
 * Taken while the module loads, before `stopClocks` replaces it. With the fake one, `flush` would
 * wait for a clock that moves on only after `flush` is done.
 */
const { setTimeout: realTimeout } = globalThis;
const flush = (): Promise<void> => new Promise(done => realTimeout(done, REAL_STEP));

beforeAll(async () => {
  peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  server = await serveOnLoopback(peer, 0);
  proxy = await LineProxy.open((server.address() as AddressInfo).port);
  // Must be set before the client enters, since the client builds its first URL from this address.
  peer.address = `127.0.0.1:${proxy.port}`;
  countExecutions(peer);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  stopClocks();
  client = await TestClient.enter(peer, { WebSocket: WebSocket as unknown as HostSocketType }, flush);
});
afterAll(() => {
  vi.useRealTimers();
  proxy.close();
  server.close();
});

const socketFaults: Readonly<Record<string, Fault>> = {
  'a dead connection': { before: () => proxy.goDead(), end: 'time-out', lasts: true },
  'a connection that dies during a request': { during: () => proxy.goDead(), end: 'time-out', lasts: true },
};
/** Faults that don't depend on sockets, and take long. */
const inMemoryOnly = [
  'a connect without answer',
  'a long time in the background',
  'some time in the background',
  'short silence',
  'long silence',
];

const chosen = Object.entries({ ...faults, ...socketFaults }).filter(([name]) => !inMemoryOnly.includes(name));

it.each(chosen.map(([name, fault], i) => ({ name, fault, way: ways[i % ways.length]! })))(
  'recovers over real sockets after: $name, request $way',
  async ({ fault, way }) => {
    // Takes a fixed point a quarter of the way up instead of a random one, which keeps delays
    // short: 100 to 4800 gives 1275.
    const draw = (min: number, max: number): number => min + ((max - min) >> 2);
    await playFault({ client, peer, line: proxy, draw }, fault, way);
    peer.controls.reset();
    expect(client.restarts).toBe(0);
  },
);
