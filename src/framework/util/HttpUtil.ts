import { HttpRequest, type ResponseType } from '#engine/host/http';

export type HeaderPairs = readonly (readonly [name: string, value: string])[];
type Answer<T extends ResponseType> = T extends 'arraybuffer' ? Uint8Array : T extends 'text' ? string : unknown;

/** Requests outside the game's socket: content files and the account service. */
export const HttpUtil = {
  get<T extends ResponseType>(url: string, type: T, headers: HeaderPairs = []): Promise<Answer<T>> {
    return HttpUtil.sendRequest(url, 'GET', type, headers);
  },
  post<T extends ResponseType>(url: string, type: T, headers: HeaderPairs, body: string | Uint8Array): Promise<Answer<T>> {
    return HttpUtil.sendRequest(url, 'POST', type, headers, body);
  },

  /** Sends a request. It rejects with a text that names the status, unless that is 200 to 299. */
  sendRequest<T extends ResponseType = 'text'>(
    url: string,
    method: string,
    type?: T,
    headers: HeaderPairs = [],
    body?: string | Uint8Array,
  ): Promise<Answer<T>> {
    return new Promise((resolve, reject) => {
      const request = open(url, method, type ?? 'text', headers);
      const refuse = (what: string) => reject(new Error(`${what}。状态：${request.status}。状态文本：${request.statusText}`));
      request.onload = () => (succeeded(request) ? resolve(request.response as Answer<T>) : refuse('网络响应不正确'));
      request.onerror = request.ontimeout = () => refuse('请求出现问题');
      request.send(body);
    });
  },

  /** Sends a request and returns it, for callers that need it. The callback's error is empty on success. */
  request(
    url: string,
    method: string,
    type: ResponseType,
    headers: HeaderPairs,
    callback: (error: string, request: HttpRequest) => void,
  ): HttpRequest {
    const request = open(url, method, type, headers);
    request.onload = () => callback(succeeded(request) ? '' : '网络错误', request);
    request.onerror = () => callback('网络错误', request);
    request.ontimeout = () => callback('超时', request);
    request.send();
    return request;
  },
};

const succeeded = ({ status }: HttpRequest) => status >= 200 && status < 300;

function open(url: string, method: string, type: ResponseType, headers: HeaderPairs): HttpRequest {
  const request = new HttpRequest();
  request.open(method, url);
  request.responseType = type;
  for (const [name, value] of headers) request.setRequestHeader(name, value);
  return request;
}
