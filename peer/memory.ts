/*
 * Gives a client an HTTP transport and a WebSocket class that call a peer directly, with a timer
 * in place of the network. Requests, replies, frames and closes each wait for the peer's latency
 * before they take effect. A socket first asks for admission, then exchanges frames through the
 * session that it gets, and hands that session back to the peer when it ends.
 */
import type { HttpTransport } from '#engine/host/http';
import type { HostSocket, HostSocketType } from '#engine/host/webSocket';
import type { Controls } from './Controls';
import type { HttpReply } from './Peer';
import type { Link } from './Session';

interface Receiver {
  receive(frame: Uint8Array): void;
}
/** The functions of a peer that a client needs. */
export interface Reachable<Ticket, Session extends Receiver> {
  readonly controls: Pick<Controls, 'latency' | 'refusedRequests'>;
  http(method: string, path: string, body: Uint8Array): HttpReply;
  requestAdmission(url: string): Ticket | 'refused' | 'unanswered';
  connect(ticket: Ticket, link: Link): Session;
  disconnect(session: Session): void;
}

/** Milliseconds until a host gives up on a server that doesn't respond. */
export const hostTimeout = 120_000;

/** Connects a client and a peer in the same process, so that tests control the clock of both. */
export function joinInMemory<Ticket, Session extends Receiver>(
  peer: Reachable<Ticket, Session>,
): { http: HttpTransport; WebSocket: HostSocketType } {
  // The latency is read anew for each step, and a round trip takes two: at 50 ms, a request
  // arrives after 50 ms and its reply after 100.
  const later = (step: () => void): void => void setTimeout(step, peer.controls.latency);
  const http: HttpTransport = ({ method, url, body }) =>
    new Promise((done, fail) => {
      later(() => {
        // Counts down on arrival, so a value of 2 refuses the next two requests, and `peer.http`
        // doesn't see them.
        if (peer.controls.refusedRequests > 0) {
          peer.controls.refusedRequests--;
          later(() => fail(new Error('refused')));
          return;
        }
        const { pathname, search } = new URL(url);
        const bytes = typeof body === 'string' ? new TextEncoder().encode(body) : (body ?? new Uint8Array());
        const reply = peer.http(method, pathname + search, bytes);
        later(() => done({ status: reply.status, statusText: reply.status === 200 ? 'OK' : 'Not Found', body: reply.body }));
      });
    });

  class MemorySocket implements HostSocket {
    binaryType = 'arraybuffer';
    readyState = 0;
    onopen: HostSocket['onopen'] = null;
    onmessage: HostSocket['onmessage'] = null;
    onclose: HostSocket['onclose'] = null;
    onerror: HostSocket['onerror'] = null;
    private session: Session | null = null;

    constructor(url: string) {
      later(() => {
        // A client may call `close` before this step runs. The peer is then not asked for
        // admission at all.
        if (this.readyState !== 0) return;
        const ticket = peer.requestAdmission(url);
        if (ticket === 'unanswered') {
          setTimeout(() => this.fail(), hostTimeout);
          return;
        }
        if (ticket === 'refused') {
          this.fail();
          return;
        }
        this.session = peer.connect(ticket, {
          send: bytes => {
            // Copied, so that neither side sees later changes by the other.
            const data = bytes.slice().buffer;
            // Checked on delivery: a frame that arrives once the client has begun to close is
            // dropped. Frames sent during `connect` still arrive after `onopen`, since a timer
            // can't fire before this step is over.
            later(() => this.readyState === 1 && this.onmessage?.({ data }));
          },
          close: (code = 1000, reason = '') => later(() => this.end(code, reason)),
        });
        this.readyState = 1;
        this.onopen?.({});
      });
    }
    send(data: Uint8Array | string): void {
      const { session } = this;
      const frame = typeof data === 'string' ? new TextEncoder().encode(data) : data.slice();
      // Only an open socket sends, but a frame already on its way still arrives while the socket
      // is closing (state 2). Otherwise a last message right before `close` would be lost.
      if (this.readyState === 1) later(() => this.readyState !== 3 && session?.receive(frame));
    }
    close(code = 1000, reason = ''): void {
      if (this.readyState >= 2) return;
      this.readyState = 2;
      later(() => this.end(code, reason));
    }
    private fail(): void {
      if (this.readyState === 3) return;
      this.onerror?.({});
      this.end(1006, '');
    }
    /**
     * Both sides can close at once, or a timeout can follow a close. State 3 makes the later call
     * do nothing, so the peer gets one `disconnect` and the client one `onclose`.
     */
    private end(code: number, reason: string): void {
      if (this.readyState === 3) return;
      this.readyState = 3;
      if (this.session) peer.disconnect(this.session);
      this.onclose?.({ code, reason });
    }
  }
  return { http, WebSocket: MemorySocket };
}
