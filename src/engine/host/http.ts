export type ResponseType = 'text' | 'arraybuffer' | 'json';

export interface HttpCall {
  readonly method: string;
  readonly url: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body?: string | Uint8Array;
  readonly signal: AbortSignal;
}
export interface HttpAnswer {
  readonly status: number;
  readonly statusText: string;
  readonly body: Uint8Array;
}
/** Sends one request. Rejects if no reply came. */
export type HttpTransport = (call: HttpCall) => Promise<HttpAnswer>;

const overFetch: HttpTransport = async ({ method, url, headers, body, signal }) => {
  const answer = await fetch(url, { method, headers, body: body as BodyInit | undefined, signal });
  return { status: answer.status, statusText: answer.statusText, body: new Uint8Array(await answer.arrayBuffer()) };
};
let transport: HttpTransport = overFetch;
/** Sets the transport for all requests; without an argument, `fetch`. */
export function useHttpTransport(t: HttpTransport = overFetch): void {
  transport = t;
}

/** An HTTP request. It calls exactly one of `onload`, `onerror` and `ontimeout`, or none if it is aborted. */
export class HttpRequest {
  responseType: ResponseType = 'text';
  /** The time-out in milliseconds; 0 waits as long as the host does. */
  timeout = 0;
  status = 0;
  statusText = '';
  /** The reply's body as text, `Uint8Array` or parsed JSON. Null without a reply, or if the JSON is invalid. */
  response: unknown = null;
  onload: (() => void) | null = null;
  onerror: (() => void) | null = null;
  ontimeout: (() => void) | null = null;

  private readonly headers: Record<string, string> = {};
  private readonly aborter = new AbortController();
  private method = 'GET';
  private url = '';

  open(method: string, url: string): void {
    this.method = method;
    this.url = url;
  }
  setRequestHeader(name: string, value: string): void {
    this.headers[name] = value;
  }
  send(body?: string | Uint8Array): void {
    void this.run(body);
  }
  abort(): void {
    this.onload = this.onerror = this.ontimeout = null;
    this.aborter.abort();
  }

  private async run(body?: string | Uint8Array): Promise<void> {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const timedOut = new Promise<'late'>(done => {
      if (this.timeout > 0) timer = setTimeout(() => done('late'), this.timeout);
    });
    const { method, url, headers } = this;
    let end: 'load' | 'error' | 'timeout' = 'load';
    try {
      const answer = await Promise.race([transport({ method, url, headers, body, signal: this.aborter.signal }), timedOut]);
      if (answer === 'late') {
        end = 'timeout';
        this.aborter.abort();
      } else {
        this.status = answer.status;
        this.statusText = answer.statusText;
        this.response = read(answer.body, this.responseType);
      }
    } catch {
      end = 'error';
    } finally {
      clearTimeout(timer);
    }
    this[`on${end}`]?.();
  }
}

function read(body: Uint8Array, type: ResponseType): unknown {
  if (type === 'arraybuffer') return body;
  const text = new TextDecoder().decode(body);
  if (type === 'text') return text;
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** Resolves to the body of a successful GET. Otherwise, and if the body isn't valid JSON where that is wanted, rejects and says why. */
export function httpGet(url: string, type: 'arraybuffer', timeout?: number): Promise<Uint8Array>;
export function httpGet(url: string, type: 'json', timeout?: number): Promise<unknown>;
export function httpGet(url: string, type: ResponseType, timeout = 0): Promise<unknown> {
  return new Promise((done, fail) => {
    const request = new HttpRequest();
    request.open('GET', url);
    request.responseType = type;
    request.timeout = timeout;
    const refuse = (why: string) => () => fail(new Error(`load ${url} failed: ${why}`));
    request.onload = () => {
      const { status, statusText, response } = request;
      if (status < 200 || status >= 300) refuse(`${status} ${statusText}`)();
      else if (response === null) refuse('no JSON')();
      else done(response);
    };
    request.onerror = refuse('no answer');
    request.ontimeout = refuse('timed out');
    request.send();
  });
}
