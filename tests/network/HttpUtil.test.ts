/*
 * Checks how `HttpUtil` tells success from failure, both through its promise and through its
 * callback, with a scripted transport instead of a network.
 */
import { afterAll, expect, it } from 'vitest';
import { useHttpTransport } from '#engine/host/http';
import { HttpUtil } from '#framework/util/HttpUtil';

afterAll(() => useHttpTransport());

const answerWith = (status: number): void =>
  useHttpTransport(async () => {
    // Status 0 stands for a request without any answer, so the transport throws instead of
    // returning a response.
    if (!status) throw new Error('nobody there');
    return { status, statusText: 'Text', body: new TextEncoder().encode('body') };
  });

it.each([
  [204, 'body', ''],
  [299, 'body', ''],
  [300, '网络响应不正确。状态：300。状态文本：Text', '网络错误'],
  [404, '网络响应不正确。状态：404。状态文本：Text', '网络错误'],
  [0, '请求出现问题。状态：0。状态文本：', '网络错误'],
])('tells success from failure by the HTTP status %i', async (status, result, error) => {
  answerWith(status);
  expect(await HttpUtil.get('http://127.0.0.1/', 'text', []).catch(e => e.message)).toBe(result);
  const calls: string[] = [];
  await new Promise<void>(done => {
    // The promise resolves inside the callback, so a callback that never comes fails the test by
    // its timeout.
    HttpUtil.request('http://127.0.0.1/', 'GET', 'text', [], text => done(void calls.push(text)));
  });
  expect(calls).toEqual([error]);
});
