import { createServer, type IncomingMessage, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type WebSocket, WebSocketServer } from 'ws';
import { isLoopback } from './loopback';
import type { Admission, Peer } from './Peer';

/** The most bytes of a request or a frame. */
const longest = 1 << 20;

/**
 * True unless a foreign page asks. Any page that the player has open could else reach the peer: directly, or under a name of its own that
 * leads to this machine.
 */
const isLocal = ({ headers: { host, origin } }: IncomingMessage): boolean =>
  isLoopback(`http://${host}`) && (!origin || isLoopback(origin));

/** Serves the peer on a loopback port; 0 takes any free one. Resolves once it listens. */
export async function serveOnLoopback(peer: Peer, port: number): Promise<Server> {
  const server = createServer(async (request, response) => {
    if (!isLocal(request)) {
      response.writeHead(403).end();
      return;
    }
    // The client's page comes from another port.
    const headers = {
      'Access-Control-Allow-Origin': '*',
      'Access-Control-Allow-Headers': '*',
      'Access-Control-Allow-Methods': 'GET, POST, OPTIONS',
      'Access-Control-Max-Age': '600',
    };
    if (request.method === 'OPTIONS') {
      response.writeHead(204, headers).end();
      return;
    }
    if (peer.controls.refusedRequests > 0) {
      peer.controls.refusedRequests--;
      request.destroy();
      return;
    }
    try {
      const reply = peer.http(request.method ?? 'GET', request.url ?? '/', await readBody(request));
      response.writeHead(reply.status, { ...headers, 'Content-Type': reply.type }).end(reply.body);
    } catch {
      response.writeHead(400, headers).end();
    }
  });
  await new Promise<void>((done, fail) => server.once('error', fail).listen(port, '127.0.0.1', done));
  const sockets = new WebSocketServer({ noServer: true, maxPayload: longest });
  server.on('upgrade', (request, connection, head) => {
    const ticket = isLocal(request) ? peer.knock(request.url ?? '') : 'refused';
    if (ticket === 'refused') connection.destroy();
    else if (ticket !== 'unanswered') sockets.handleUpgrade(request, connection, head, socket => accept(peer, socket, ticket));
  });
  peer.address = `127.0.0.1:${(server.address() as AddressInfo).port}`;
  return server;
}

function accept(peer: Peer, socket: WebSocket, ticket: Admission): void {
  const session = peer.connect(ticket, {
    send: bytes => socket.send(bytes),
    close: (code, reason) => socket.close(code, reason),
  });
  socket.on('message', (data: Buffer) => {
    try {
      session.receive(new Uint8Array(data));
    } catch (error) {
      // The request is undone and stays unanswered; the game goes on.
      console.error('a handler of the peer failed:', error);
    }
  });
  socket.on('close', () => peer.disconnect(session));
  socket.on('error', () => socket.terminate());
}

async function readBody(request: IncomingMessage): Promise<Uint8Array> {
  const parts: Buffer[] = [];
  let length = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    length += part.length;
    if (length > longest) throw new Error('request too long');
    parts.push(part);
  }
  return new Uint8Array(Buffer.concat(parts));
}
