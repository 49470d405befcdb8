/*
 * Posts JSON and reports the outcome through one callback, for replies and network errors alike.
 * The HTTP status is passed on unjudged, so callers have to check it themselves.
 */
import { HttpRequest } from '#engine/host/http';

/** `status` is -1 if the request failed. `reply` is undefined if the text isn't JSON. */
export type JsonCallback = (status: number, reply: unknown, text: string) => void;

export function postJson(url: string, body: string | object, callback: JsonCallback): HttpRequest {
  const request = new HttpRequest();
  request.open('POST', url);
  request.setRequestHeader('Content-Type', 'application/json;charset=utf-8');
  request.onload = () => {
    const text = String(request.response ?? '');
    callback(request.status, parsed(text), text);
  };
  request.onerror = () => callback(-1, undefined, 'Network error');
  // Text counts as finished JSON; encoding it again would wrap it in quotes.
  request.send(typeof body === 'string' ? body : JSON.stringify(body));
  return request;
}

function parsed(text: string): unknown {
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}
