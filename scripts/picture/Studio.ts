import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { dirname, join } from 'node:path';
import { json } from 'node:stream/consumers';
import type { Connection, Peer } from '#peer/Peer';
import { arrange, type Happening } from '#tests/tour/happenings';
import { builtContent } from '../content/built';
import { toTaiwan } from '../content/toTaiwan';

/** What the peer has sent to the socket with this number: a frame, or the closing. */
export type Delivery = { socket: number } & ({ frame: string } | { code?: number; reason?: string });

const toText = (bytes: Uint8Array): string => Buffer.from(bytes).toString('base64');
const toBytes = (text: string): Uint8Array => new Uint8Array(Buffer.from(text, 'base64'));

/**
 * Handles the page's calls in the process that opened it: calls the peer, reads data files and stores pictures. Bytes are sent as base64.
 */
export class Studio {
  private readonly peer: Peer;
  private readonly kept: (file: string) => void;
  private readonly sessions: Connection[] = [];
  private readonly deliveries: Delivery[] = [];
  /** Milliseconds by which the page's clock is ahead of the real one. */
  private ahead = 0;

  constructor(peer: Peer, kept: (file: string) => void = console.log) {
    this.peer = peer;
    this.kept = kept;
  }

  async serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    try {
      response.end(JSON.stringify(this.answer(...((await json(request)) as Parameters<Studio['answer']>))));
    } catch (error) {
      response.writeHead(500).end((error as Error).stack);
    }
  }

  /** Sets the peer's clock to the page's, and runs a call. */
  private answer(now: number, name: keyof Calls, args: never[]): { result: unknown; deliveries: Delivery[] } {
    const { controls } = this.peer;
    const ahead = now - Date.now();
    controls.clockOffset += ahead - this.ahead;
    this.ahead = ahead;
    const call: (...args: never[]) => unknown = this.calls[name];
    return { result: call(...args), deliveries: this.deliveries.splice(0) };
  }

  readonly calls = {
    http: (method: string, path: string, body: string) => {
      const reply = this.peer.http(method, path, toBytes(body));
      return { ...reply, body: toText(reply.body) };
    },
    /** Opens a socket. Returns its number, or why it was refused. */
    requestAdmission: (url: string) => {
      const ticket = this.peer.requestAdmission(url);
      if (typeof ticket === 'string') return ticket;
      const socket = this.sessions.length;
      const send = (bytes: Uint8Array): void => void this.deliveries.push({ socket, frame: toText(bytes) });
      this.sessions.push(this.peer.connect(ticket, { send, close: (code, reason) => void this.deliveries.push({ socket, code, reason }) }));
      return socket;
    },
    receive: (socket: number, frame: string) => this.sessions[socket].receive(toBytes(frame)),
    disconnect: (socket: number) => this.peer.disconnect(this.sessions[socket]),
    /** An empty call, to fetch what the peer has sent. */
    listen: () => {},
    read: (path: string) => {
      const file = join(builtContent(), 'resources', path);
      return existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : null;
    },
    arrange: (happening: Happening) => arrange(this.peer, happening),
    toTaiwan,
    keep: (file: string, picture: string) => {
      mkdirSync(dirname(file), { recursive: true });
      writeFileSync(file, toBytes(picture));
      this.kept(file);
    },
  };
}
export type Calls = Studio['calls'];
