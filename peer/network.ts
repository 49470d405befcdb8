import { createServer, type IncomingMessage, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type WebSocket, WebSocketServer } from 'ws';
import { isLoopback } from './loopback';
import type { Admission, Peer } from './Peer';

/** Greatest size of a request or frame, in bytes. */
const MAX_BODY_SIZE = 1 << 20;

/**
 * False for requests from other websites. Without this check, any open web page could reach the peer, directly or through a domain that
 * resolves to this computer.
 */
const isLocal = ({ headers: { host, origin } }: IncomingMessage): boolean =>
  isLoopback(`http://${host}`) && (!origin || isLoopback(origin));

/** Starts a server for the peer on a loopback port; 0 chooses a free one. Resolves once it accepts connections. */
export async function serveOnLoopback(peer: Peer, port: number): Promise<Server> {
  const server = createServer(async (request, response) => {
    if (!isLocal(request)) {
      response.writeHead(403).end();
      return;
    }
    // The client's page is served from another port.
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
  const sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_BODY_SIZE });
  server.on('upgrade', (request, connection, head) => {
    const ticket = isLocal(request) ? peer.requestAdmission(request.url ?? '') : 'refused';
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
      // The request is undone and gets no reply, but the server continues.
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
    if (length > MAX_BODY_SIZE) throw new Error('request too long');
    parts.push(part);
  }
  return new Uint8Array(Buffer.concat(parts));
}
