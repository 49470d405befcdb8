/*
 * Sends HTTP requests in two styles: as a promise that rejects with a detailed message, or with a
 * callback that gets a short error text and the request itself. Both prepare the request in the
 * same helper and judge the status by the same rule, and both attach their handlers before
 * sending.
 */
import { HttpRequest, type ResponseType } from '#engine/host/http';

export type HeaderPairs = readonly (readonly [name: string, value: string])[];
/**
 * Exists only at compile time: the response is cast to it without a check. Types other than these
 * two give `unknown`, so callers must narrow the value themselves.
 */
type ResponseOf<T extends ResponseType> = T extends 'arraybuffer' ? Uint8Array : T extends 'text' ? string : unknown;

/** HTTP requests, for content files and the account service. */
export const HttpUtil = {
  get<T extends ResponseType>(url: string, type: T, headers: HeaderPairs = []): Promise<ResponseOf<T>> {
    return HttpUtil.sendRequest(url, 'GET', type, headers);
  },
  post<T extends ResponseType>(url: string, type: T, headers: HeaderPairs, body: string | Uint8Array): Promise<ResponseOf<T>> {
    return HttpUtil.sendRequest(url, 'POST', type, headers, body);
  },

  /** Sends a request and returns the response. Rejects unless the status is 200 to 299. */
  sendRequest<T extends ResponseType = 'text'>(
    url: string,
    method: string,
    type?: T,
    headers: HeaderPairs = [],
    body?: string | Uint8Array,
  ): Promise<ResponseOf<T>> {
    return new Promise((resolve, reject) => {
      const request = openRequest(url, method, type ?? 'text', headers);
      // Builds the message when a handler runs, because the status is not known earlier. A failed
      // connection reports 0.
      const refuse = (what: string) => reject(new Error(`${what}。状态：${request.status}。状态文本：${request.statusText}`));
      request.onload = () => (isSuccess(request) ? resolve(request.response as ResponseOf<T>) : refuse('网络响应不正确'));
      request.onerror = request.ontimeout = () => refuse('请求出现问题');
      request.send(body);
    });
  },

  /** Sends a request with a callback, whose `error` is empty on success. Returns the request, so that it can be aborted. */
  request(
    url: string,
    method: string,
    type: ResponseType,
    headers: HeaderPairs,
    callback: (error: string, request: HttpRequest) => void,
  ): HttpRequest {
    const request = openRequest(url, method, type, headers);
    request.onload = () => callback(isSuccess(request) ? '' : '网络错误', request);
    request.onerror = () => callback('网络错误', request);
    // Only this form tells a timeout from other failures; `sendRequest` words both alike.
    request.ontimeout = () => callback('超时', request);
    request.send();
    return request;
  },
};

const isSuccess = ({ status }: HttpRequest) => status >= 200 && status < 300;

/**
 * Opens before setting headers, since `XMLHttpRequest`, whose interface this follows, rejects
 * headers on an unopened request. Sending is left to the caller, who must attach handlers first.
 */
function openRequest(url: string, method: string, type: ResponseType, headers: HeaderPairs): HttpRequest {
  const request = new HttpRequest();
  request.open(method, url);
  request.responseType = type;
  for (const [name, value] of headers) request.setRequestHeader(name, value);
  return request;
}
