import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type HttpCall, useHttpTransport } from '#engine/host/http';
import { native } from '#engine/host/native';
import { system } from '#engine/host/system';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { replaceService } from '#framework/services';
import { QuickSDKManager as Q } from './QuickSDKManager';

const told = vi.fn();
const lines: unknown[][] = [];
const restart = vi.fn();

beforeEach(() => {
  Logger.level = LogLevel.DEBUG;
  for (const output of ['info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation((...line) => void lines.push(line));
  vi.spyOn(Q, 'restart').mockImplementation(restart);
  Object.assign(system, { isNative: true, os: 'Android' });
  Q.init();
  told.mockClear();
  restart.mockClear();
  lines.length = 0;
});
afterEach(() => {
  vi.restoreAllMocks();
  useHttpTransport();
  Object.assign(system, { isNative: false, os: 'Linux' });
});
const raise = (event: string, data = ''): void => native.onEvent!(event, data);

it('calls the app by its own names', () => {
  const call = vi.spyOn(native, 'call').mockReturnValue(undefined);
  Q.sdkInit(told);
  Q.showPrivacy();
  Q.pay({ productCode: 'p', amount: 6 } as never);
  Q.setGameRoleInfo({ action: 'login' }, false);
  expect(call.mock.calls.map(([, ...rest]) => rest)).toEqual([
    ['sdkInit'],
    ['showPrivace'],
    ['sdkPay', '{"productCode":"p","amount":6}'],
    ['setGameRoleInfo', '{"action":"login"}', false],
  ]);
  system.os = 'iOS';
  Q.logout();
  expect(call).toHaveBeenCalledTimes(4);
});

it.each([
  ['onLoginFailed', '', ['登录失败']],
  ['onLoginFailed', 'wrong', ['wrong']],
  ['onLoginSuccess', '', undefined],
  ['onLoginSuccess', '{"uid":"7"}', [{ uid: '7' }]],
  ['onPayNotifierSuccess', 'anything', [{ sdkOrderId: '', cpOrderId: '', extrasParams: '' }]],
  ['onPayNotifierSuccess', '', undefined],
  ['constructor', 'x', undefined],
])('answers %s with "%s"', (event, data, expected) => {
  Q.login(told, told, told);
  Q.pay({} as never, told, told, told);
  raise(event, data);
  expect(told.mock.calls).toEqual(expected ? [expected] : []);
});

it('restarts after logout and exit, once the caller knows', () => {
  Q.exit(() => told(restart.mock.calls.length));
  raise('onExitNotifierSuccess');
  raise('onLogoutNotifierSuccess');
  expect(told.mock.calls).toEqual([[0]]);
  expect(restart).toHaveBeenCalledTimes(2);
});

it('writes no token into the log', () => {
  Q.login(told);
  for (const data of ['{"uid":"7","userName":"Ada","token":"s3cret"}', '{"token":"s3cret"', 's3cret'])
    for (const event of ['onLoginSuccess', 'onSwitchAccountNotifierSuccess']) raise(event, data);
  expect(lines.length).toBeGreaterThan(6);
  expect(lines.flat().join()).not.toContain('s3cret');
});

describe('the event log', () => {
  const player = { RoleID: 'r', ServerID: 3, ServerName: '新芽渡' };
  const calls: HttpCall[] = [];
  const answer = (body: string | null) =>
    useHttpTransport(async call => {
      calls.push(call);
      if (body === null) throw new Error('offline');
      return { status: 200, statusText: '', body: new TextEncoder().encode(body) };
    });

  it.each([
    ['{"code":1}', { code: 1 }],
    ['no JSON', undefined],
    ['', undefined],
    [null, undefined],
  ])('reads %s', async (body, reply) => {
    const undo = [
      replaceService('PlayerModule', { Data: player } as never),
      replaceService('PayModule', { quickData: { uid: 'u', token: 's3cret' } } as never),
    ];
    answer(body);
    expect(await Q.reportGameEventlog('登录游戏')).toEqual(reply);
    for (const u of undo) u();
    const { url, body: sent } = calls.at(-1)!;
    expect(url).toMatch(/\/api\/game\/eventLog\/report$/);
    const event = { uid: 'u', role_id: 'r', server_id: 3, server_name: '新芽渡', event_string: '登录游戏', api_key: '' };
    expect(sent).toBe(JSON.stringify(event));
  });

  it('is silent before the login', async () => {
    calls.length = 0;
    answer('{}');
    expect([await Q.reportGameEventlog('x'), calls]).toEqual([undefined, []]);
  });
});
