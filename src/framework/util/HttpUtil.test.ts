/*
 * Runs statuses at the edges of the success range through both the promise and the callback form
 * of HttpUtil.
 */
import { afterEach, expect, it } from 'vitest';
import { useHttpTransport } from '#engine/host/http';
import { HttpUtil } from './HttpUtil';

afterEach(() => useHttpTransport());

it.each([
  [204, 'good', ''],
  [299, 'good', ''],
  [300, '网络响应不正确。状态：300。状态文本：Odd', '网络错误'],
  [0, '请求出现问题。状态：0。状态文本：', '网络错误'],
])('takes the status %i for what it is', async (status, outcome, error) => {
  useHttpTransport(async () => {
    // A throwing transport ends in the error handler with status 0, and its own message does not
    // reach the caller.
    if (!status) throw new Error('refused');
    return { status, statusText: 'Odd', body: new TextEncoder().encode('good') };
  });
  expect(await HttpUtil.get('http://host/', 'text').catch(e => e.message)).toBe(outcome);
  expect(await new Promise(done => HttpUtil.request('http://host/', 'GET', 'text', [], done))).toBe(error);
});
