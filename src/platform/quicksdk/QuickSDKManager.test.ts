/*
 * Plays the Android app's side of `QuickSDKManager`: a spy on `native.call` shows what the game
 * asks for, and `sendEvent` delivers the app's answers through the handler that `Q.init`
 * registers. The event log is tested over a fake HTTP transport. The manager's callbacks are
 * static and outlive a test, so a test sets the ones it relies on.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type HttpCall, useHttpTransport } from '#engine/host/http';
import { native } from '#engine/host/native';
import { system } from '#engine/host/system';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { replaceService } from '#framework/services';
import { QuickSDKManager as Q } from './QuickSDKManager';

const callback = vi.fn();
const lines: unknown[][] = [];
const restart = vi.fn();

beforeEach(() => {
  // The token test searches the log, so lines of lower levels have to be printed too.
  Logger.level = LogLevel.DEBUG;
  for (const output of ['info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation((...line) => void lines.push(line));
  // Logout and exit events restart through `Q.restart`, which would otherwise really pause the app
  // and close its services.
  vi.spyOn(Q, 'restart').mockImplementation(restart);
  Object.assign(system, { isNative: true, os: 'Android' });
  Q.init();
  callback.mockClear();
  restart.mockClear();
  lines.length = 0;
});
afterEach(() => {
  vi.restoreAllMocks();
  useHttpTransport();
  Object.assign(system, { isNative: false, os: 'Linux' });
});
const sendEvent = (event: string, data = ''): void => native.onEvent!(event, data);

it("calls the app's methods by the app's names, and only on Android", () => {
  const call = vi.spyOn(native, 'call').mockReturnValue(undefined);
  Q.sdkInit(callback);
  Q.showPrivacy();
  Q.pay({ productCode: 'p', amount: 6 } as never);
  Q.setGameRoleInfo({ action: 'login' }, false);
  // The first argument, the activity, is dropped because it depends on the build's settings.
  expect(call.mock.calls.map(([, ...rest]) => rest)).toEqual([
    ['sdkInit'],
    ['showPrivace'],
    ['sdkPay', '{"productCode":"p","amount":6}'],
    ['setGameRoleInfo', '{"action":"login"}', false],
  ]);
  system.os = 'iOS';
  Q.logout();
  // Still the four calls from before: `callApp` ignores `logout` on iOS.
  expect(call).toHaveBeenCalledTimes(4);
});

// One mock fills all the slots passed here, so the list also shows that no second callback ran.
// Empty failure data brings a default text, while empty success data calls nothing. Plain objects
// inherit `constructor`, and only the check for own keys keeps it from being run as a handler.
it.each([
  ['onLoginFailed', '', ['登录失败']],
  ['onLoginFailed', 'wrong', ['wrong']],
  ['onLoginSuccess', '', undefined],
  ['onLoginSuccess', '{"uid":"7"}', [{ uid: '7' }]],
  ['onPayNotifierSuccess', 'anything', [{ sdkOrderId: '', cpOrderId: '', extrasParams: '' }]],
  ['onPayNotifierSuccess', '', undefined],
  ['constructor', 'x', undefined],
])('on %s with data "%s", calls the right callback', (event, data, expected) => {
  Q.login(callback, callback, callback);
  Q.pay({} as never, callback, callback, callback);
  sendEvent(event, data);
  expect(callback.mock.calls).toEqual(expected ? [expected] : []);
});

it('restarts after logout and exit, after calling the callback', () => {
  // Notes how often `restart` has run by then: 0 proves that the callback came first. The logout
  // below has no callback and restarts all the same.
  Q.exit(() => callback(restart.mock.calls.length));
  sendEvent('onExitNotifierSuccess');
  sendEvent('onLogoutNotifierSuccess');
  expect(callback.mock.calls).toEqual([[0]]);
  expect(restart).toHaveBeenCalledTimes(2);
});

it('writes no token into the log', () => {
  Q.login(callback);
  // Whole JSON logs the uid and name; broken JSON and bare text fail to parse and log only their
  // length.
  for (const data of ['{"uid":"7","userName":"Ada","token":"s3cret"}', '{"token":"s3cret"', 's3cret'])
    for (const event of ['onLoginSuccess', 'onSwitchAccountNotifierSuccess']) sendEvent(event, data);
  // Six events log one line each on arrival, so more than six shows that the lines written after
  // parsing were captured too. An empty log would pass the next check for nothing.
  expect(lines.length).toBeGreaterThan(6);
  expect(lines.flat().join()).not.toContain('s3cret');
});

describe('the event log', () => {
  const player = { RoleID: 'r', ServerID: 3, ServerName: '新芽渡' };
  const calls: HttpCall[] = [];
  const setReply = (body: string | null) =>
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
  ])('returns the reply %s, or undefined if it is no JSON', async (body, reply) => {
    const undo = [
      replaceService('PlayerModule', { Data: player } as never),
      replaceService('PayModule', { quickData: { uid: 'u', token: 's3cret' } } as never),
    ];
    setReply(body);
    expect(await Q.reportGameEventlog('登录游戏')).toEqual(reply);
    for (const u of undo) u();
    const { url, body: sent } = calls.at(-1)!;
    expect(url).toMatch(/\/api\/game\/eventLog\/report$/);
    const event = { uid: 'u', role_id: 'r', server_id: 3, server_name: '新芽渡', event_string: '登录游戏', api_key: '' };
    // Comparing the text also checks the order of the fields, and that the account's token isn't
    // among them.
    expect(sent).toBe(JSON.stringify(event));
  });

  it('is silent before the login', async () => {
    // Requests of the earlier cases are still in the list.
    calls.length = 0;
    setReply('{}');
    expect([await Q.reportGameEventlog('x'), calls]).toEqual([undefined, []]);
  });
});
