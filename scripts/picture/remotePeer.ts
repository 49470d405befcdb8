import type { Reachable } from '#peer/memory';
import type { Link } from '#peer/Session';
import type { Calls, Delivery } from './Studio';

const toText = (bytes: Uint8Array): string => btoa(Array.from(bytes, byte => String.fromCharCode(byte)).join(''));
const toBytes = (text: string): Uint8Array => Uint8Array.from(atob(text), letter => letter.charCodeAt(0));
const links = new Map<number, Link>();

/** The number of calls so far. */
export let asked = 0;

/** Calls the process that opened the page. The call blocks the page, so that no time passes for the game. */
export function ask<K extends keyof Calls>(name: K, ...args: Parameters<Calls[K]>): ReturnType<Calls[K]> {
  asked++;
  const request = new XMLHttpRequest();
  request.open('POST', 'studio', false);
  request.send(JSON.stringify([Date.now(), name, args]));
  if (request.status !== 200) throw new Error(`the peer failed: ${request.responseText}`);
  const { result, deliveries } = JSON.parse(request.responseText) as { result: ReturnType<Calls[K]>; deliveries: Delivery[] };
  for (const delivery of deliveries) {
    const link = links.get(delivery.socket);
    if ('frame' in delivery) link?.send(toBytes(delivery.frame));
    else link?.close(delivery.code, delivery.reason);
  }
  return result;
}

/** The peer in the other process, with the interface of a local one. */
export const remotePeer: Reachable<number, { socket: number; receive(frame: Uint8Array): void }> = {
  controls: { latency: 1, refusedRequests: 0 },
  http(method, path, body) {
    const reply = ask('http', method, path, toText(body));
    return { ...reply, body: toBytes(reply.body) };
  },
  requestAdmission: url => ask('requestAdmission', url),
  connect(socket, link) {
    links.set(socket, link);
    return { socket, receive: frame => ask('receive', socket, toText(frame)) };
  },
  disconnect: ({ socket }) => ask('disconnect', socket),
};
