/*
 * Wraps the engine's HTTP request object in two styles: a promise for the response, and a callback
 * that receives the request itself. Both get an opened request from `open`, attach their handlers
 * and then send it. Calls share no state, so they can overlap.
 */
import { HttpRequest, type ResponseType } from '../engine/host/http';

export type HeaderPairs = readonly (readonly [name: string, value: string])[];

/**
 * A loaded response may still be a refusal: 204 passes, but 304 and 404 don't.
 */
const succeeded = (request: HttpRequest): boolean => request.status >= 200 && request.status < 300;
const describe = ({ status, statusText }: HttpRequest): string => `状态：${status}。状态文本：${statusText}`;

export class HttpUtil {
  static post(url: string, type: ResponseType, headers: HeaderPairs, body: string | Uint8Array): Promise<unknown> {
    return HttpUtil.sendRequest(url, 'POST', type, headers, body);
  }
  static get(url: string, type: ResponseType, headers: HeaderPairs): Promise<unknown> {
    return HttpUtil.sendRequest(url, 'GET', type, headers);
  }

  /** The response of a successful request; any other end rejects. */
  static sendRequest(
    url: string,
    method: string,
    type?: ResponseType,
    headers: HeaderPairs = [],
    body?: string | Uint8Array,
  ): Promise<unknown> {
    return new Promise((resolve, reject) => {
      const request = open(url, method, type, headers);
      // The error carries only the status and its text; the response body of a refused request is
      // not passed on.
      request.onload = () => (succeeded(request) ? resolve(request.response) : reject(new Error(`网络响应不正确。${describe(request)}`)));
      request.onerror = () => reject(new Error(`请求出现问题。${describe(request)}`));
      request.send(body);
    });
  }

  /** Calls back once; the error text is empty on success. */
  static request(
    url: string,
    method: string,
    type: ResponseType,
    headers: HeaderPairs,
    callback: (error: string, request: HttpRequest) => void,
  ): HttpRequest {
    const request = open(url, method, type, headers);
    // A bad status and a failed connection give the same text, so only the request's status can
    // tell them apart.
    request.onload = () => callback(succeeded(request) ? '' : '网络错误', request);
    request.onerror = () => callback('网络错误', request);
    request.ontimeout = () => callback('超时', request);
    request.send();
    return request;
  }
}

function open(url: string, method: string, type: ResponseType | undefined, headers: HeaderPairs): HttpRequest {
  const request = new HttpRequest();
  request.open(method, url);
  if (type) request.responseType = type;
  // Headers follow `open`, the order that XMLHttpRequest also demands.
  for (const [name, value] of headers) request.setRequestHeader(name, value);
  return request;
}
