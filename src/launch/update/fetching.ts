import { HttpRequest, type ResponseType } from '#engine/host/http';
import { waitSeconds } from '#framework/util/waits';

export interface FetchOptions {
  method?: string;
  responseType?: ResponseType;
  headers?: Readonly<Record<string, string>>;
  body?: string | Uint8Array;
  /** Throws if the response isn't the wanted one. The attempt then counts as failed. */
  check?(response: unknown): void;
}

/** Requests a URL until an attempt succeeds, at most `tries` times. Calls `onFailure` after each failure, and throws the last error. */
export async function fetchRepeatedly(
  url: string,
  options: FetchOptions,
  tries: number,
  timeout: number,
  onFailure: (attempt: number, error: unknown) => void,
): Promise<unknown> {
  await waitSeconds(0);
  for (let attempt = 1; ; attempt++) {
    try {
      const response = await request(url, options, timeout);
      options.check?.(response);
      return response;
    } catch (error) {
      onFailure(attempt, error);
      if (attempt >= tries) throw error;
    }
  }
}

function request(url: string, options: FetchOptions, timeout: number): Promise<unknown> {
  const { method = 'GET', responseType = 'text', headers = {}, body } = options;
  return new Promise((resolve, reject) => {
    const call = new HttpRequest();
    const fail = (why: string) => () => reject(new Error(why));
    call.open(method, url);
    call.responseType = responseType;
    call.timeout = timeout;
    for (const [name, value] of Object.entries(headers)) call.setRequestHeader(name, value);
    call.onload = () =>
      call.status >= 200 && call.status < 300 ? resolve(call.response) : fail(`Request failed. Status Code: ${call.status}`)();
    call.onerror = fail('Request failed');
    call.ontimeout = fail('Request timed out');
    call.send(body);
  });
}
