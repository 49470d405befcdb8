import type { HttpAnswer, HttpCall, HttpTransport } from '#engine/host/http';
import type { HostSocket } from '#engine/host/webSocket';
import { host } from './host';

/** Copies the bytes into a buffer of their own, since hosts can't send parts of one. */
const bufferOf = (bytes: Uint8Array): ArrayBuffer => bytes.slice().buffer;

/**
 * The largest number of requests at the same time. One family of hosts lets further ones wait by itself; the others don't document what
 * they do.
 */
const MOST = 10;
let underWay = 0;
/** Requests that wait for their turn, the oldest first. */
const waiting = new Set<() => void>();

export const overHost: HttpTransport = async call => {
  if (underWay === MOST) await turnOf(call.signal);
  else underWay++;
  try {
    return await send(call);
  } finally {
    const [next] = waiting;
    if (waiting.delete(next)) next();
    else underWay--;
  }
};

const turnOf = (signal: AbortSignal): Promise<void> =>
  new Promise((begin, fail) => {
    waiting.add(begin);
    signal.onabort = () => {
      waiting.delete(begin);
      fail(new Error('aborted'));
    };
  });

const send = ({ method, url, headers, body, signal }: HttpCall): Promise<HttpAnswer> =>
  new Promise((done, fail) => {
    const task = host.request<ArrayBuffer>({
      url,
      method: method as 'GET',
      header: headers,
      data: body instanceof Uint8Array ? bufferOf(body) : body,
      responseType: 'arraybuffer',
      success: ({ statusCode, data }) => done({ status: statusCode, statusText: '', body: new Uint8Array(data) }),
      fail: ({ errMsg }) => fail(new Error(errMsg)),
    });
    signal.onabort = () => {
      task.abort();
      // Not every host tells when the request has ended, and the next one waits for that.
      setTimeout(() => fail(new Error('aborted')), 100);
    };
  });

export class SocketOfHost implements HostSocket {
  binaryType = 'arraybuffer';
  readyState = 0;
  onopen: HostSocket['onopen'] = null;
  onmessage: HostSocket['onmessage'] = null;
  onclose: HostSocket['onclose'] = null;
  onerror: HostSocket['onerror'] = null;
  private readonly task: WechatMinigame.SocketTask;

  constructor(url: string) {
    this.task = host.connectSocket({ url, fail: () => this.end(1006, '') });
    this.task.onOpen(() => {
      this.readyState = 1;
      this.onopen?.(undefined);
    });
    this.task.onMessage(message => this.onmessage?.(message));
    this.task.onError(() => this.onerror?.(undefined));
    this.task.onClose(({ code, reason }) => this.end(code, reason));
  }
  send(data: Uint8Array | string): void {
    this.task.send({ data: typeof data === 'string' ? data : bufferOf(data) });
  }
  close(code = 1000, reason = ''): void {
    this.readyState = Math.max(2, this.readyState);
    this.task.close({ code, reason });
  }
  /** Reports the end of the connection, once. Some hosts report a failed one twice. */
  private end(code: number, reason: string): void {
    if (this.readyState === 3) return;
    const wasOpen = this.readyState > 0;
    this.readyState = 3;
    if (!wasOpen) this.onerror?.(undefined);
    this.onclose?.({ code, reason });
  }
}
