import type { HttpAnswer, HttpCall, HttpTransport } from '#engine/host/http';
import type { HostSocket } from '#engine/host/webSocket';
import { host } from './host';

/** Copies bytes into their own buffer, since hosts can't send a part of a buffer. */
const bufferOf = (bytes: Uint8Array): ArrayBuffer => bytes.slice().buffer;

/** Maximum number of simultaneous requests. One family of hosts queues further ones itself; the other documents no limit. */
const MAX_REQUESTS = 10;
let activeRequests = 0;
/** The callbacks of queued requests, the oldest first. */
const queued = new Set<() => void>();

export const hostTransport: HttpTransport = async call => {
  if (activeRequests === MAX_REQUESTS) await waitForSlot(call.signal);
  else activeRequests++;
  try {
    return await send(call);
  } finally {
    const [next] = queued;
    if (queued.delete(next)) next();
    else activeRequests--;
  }
};

const waitForSlot = (signal: AbortSignal): Promise<void> =>
  new Promise((begin, fail) => {
    queued.add(begin);
    signal.onabort = () => {
      queued.delete(begin);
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
      // Some hosts don't report when an aborted request has ended. The next request waits for that.
      setTimeout(() => fail(new Error('aborted')), 100);
    };
  });

export class MiniGameSocket implements HostSocket {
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
  /** Reports the end of the connection only once, since some hosts report a failed connection twice. */
  private end(code: number, reason: string): void {
    if (this.readyState === 3) return;
    const wasOpen = this.readyState > 0;
    this.readyState = 3;
    if (!wasOpen) this.onerror?.(undefined);
    this.onclose?.({ code, reason });
  }
}
