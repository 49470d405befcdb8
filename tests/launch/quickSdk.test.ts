/*
 * Checks how the QuickSDK login starts and what becomes of its account, in the Android app and in
 * a page. In the app, calls to `native.call` are recorded and the SDK's answers are raised through
 * `native.onEvent`; in a page, a global `QuickSDK` object calls back at once. Both ways end in the
 * open id of the login module, but only the app's way raises `Login_END`. The hooks reset
 * `loggedIn`, `quickAccount` and the `system` flags, which the tests share.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { native } from '#engine/host/native';
import { page } from '#engine/host/page';
import { system } from '#engine/host/system';
import { Node, NodeEvent } from '#engine/node';
import { openScene } from '#engine/scene';
import { Button } from '#engine/widgets/button';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { LoginManager } from '#launch/login/LoginManager';
import { quickAccount } from '#launch/quickSdk/QuickData';
import { initQuickSDK, loadQuickSDKDynamically } from '#launch/quickSdk/quickSdkStart';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { QuickSDKManager } from '#platform/quicksdk/QuickSDKManager';

const loggedIn = vi.fn();
const openID = () => LoginManager.Instance.getLoginModule()!.getOpenID();

beforeEach(() => {
  openScene();
  EventManager.Instance.setEventEnum(EventEnum);
  EventManager.Instance.on(EventEnum.Login_END, loggedIn);
  for (const level of ['info', 'error', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  quickAccount.current = undefined;
});
afterEach(() => {
  loggedIn.mockClear();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  // `system` is a plain shared object, so restoring the mocks doesn't undo what the Android test
  // wrote into it.
  Object.assign(system, { isNative: false, os: 'Linux' });
});

it('in the Android app logs in by itself, and by the button when that failed', async () => {
  Object.assign(system, { isNative: true, os: 'Android' });
  const calls = vi.spyOn(native, 'call').mockReturnValue(undefined);
  const asked = () => calls.mock.calls.map(([, method]) => method);
  // The native side sends its data as JSON text. This works only after a handler has been set on
  // `native.onEvent`.
  const raise = (event: string, data: object = {}) => native.onEvent!(event, JSON.stringify(data));
  QuickSDKManager.init();
  const button = new Node('login').addComponent(Button);
  await loadQuickSDKDynamically(button);
  // Only the initialisation has been asked for: the login must wait for its success event, and the
  // button stays hidden meanwhile.
  expect([asked(), button.node.active]).toEqual([['sdkInit'], false]);
  raise('onInitQkNotifiersSuccess');
  raise('onLoginCancel');
  // The finished initialisation asked for the login without a tap. Cancelling it brings the button
  // back as the way to try again.
  expect([asked(), button.node.active]).toEqual([['sdkInit', 'sdkLogin'], true]);
  button.node.emit(NodeEvent.Click);
  raise('onLoginSuccess', { uid: 77, userName: 'Ann', token: 't' });
  // The number 77 becomes the text '77', and the username is taken from the id too, not from
  // 'Ann'.
  expect([button.node.active, openID(), quickAccount.current, loggedIn.mock.calls.length]).toMatchObject([
    false,
    '77',
    { uid: '77', username: '77' },
    1,
  ]);
  const restart = vi.spyOn(PlatformUtility, 'restartGame').mockImplementation(() => {});
  // Another account doesn't log in within the running game; the game restarts instead.
  raise('onSwitchAccountNotifierSuccess', { uid: 1 });
  expect(restart).toHaveBeenCalledOnce();
});

describe('in a page', () => {
  // Each step calls back immediately with the given answer, so a test chooses its path by
  // `consent` and `login` alone. It must be called before the SDK is started.
  const withSdk = (consent: object | undefined, login: object) => {
    const sdk = {
      showPrivace: vi.fn(done => done(consent)),
      init: vi.fn((_code, _key, _debug, done) => done()),
      login: vi.fn(done => done(login)),
      uploadGameRoleInfo: vi.fn(),
      callExtFunction: vi.fn(),
      setLogoutNotification: vi.fn(),
    };
    vi.stubGlobal('QuickSDK', sdk);
    return sdk;
  };

  it('keeps the account and reports a role, but leaves the login to the build', async () => {
    const addScript = vi.spyOn(page, 'addScript');
    const sdk = withSdk({ status: true }, { status: true, data: { uid: 5, username: 'Bo' } });
    await loadQuickSDKDynamically(undefined);
    const role = sdk.uploadGameRoleInfo.mock.calls[0][0] as string;
    // Comparing the beginning of the text also fixes the order of the keys. The id is still a
    // number here, while the open id below is the text '5'.
    expect(role.startsWith('{"action":"login","isCreateRole":true,"roleCreateTime":1490598150,"uid":5,"username":"Bo","serverId":1')).toBe(
      true,
    );
    expect([openID(), loggedIn.mock.calls.length, addScript.mock.calls.length]).toEqual(['5', 0, 0]);
  });
  it('forgets the account when the player logs out', async () => {
    const reload = vi.spyOn(page, 'reload').mockImplementation(() => {});
    const sdk = withSdk({ status: true }, { status: true, data: { uid: 5 } });
    await loadQuickSDKDynamically(undefined);
    const stored = () => StorageManager.Instance.get(StorageKey.OPEN_ID);
    expect(stored()).toBe('5');
    // Runs the callback that the start registered for a logout: the stored id must go, and the
    // page reloads once.
    sdk.setLogoutNotification.mock.calls[0][0]();
    expect([stored(), reload.mock.calls.length]).toEqual([null, 1]);
  });
  // A missing answer, one without `status` and a refusal all count as no consent: the SDK is told
  // to exit and is never initialised.
  it.each([[undefined], [{}], [{ status: false }]])("exits without the player's consent: %j", consent => {
    const sdk = withSdk(consent, {});
    initQuickSDK(undefined);
    expect([sdk.callExtFunction.mock.calls, sdk.init.mock.calls]).toEqual([[['exit', {}]], []]);
  });
  // No `QuickSDK` global is installed here, so the start finds no SDK, and still must not add a
  // script.
  it('adds no script unless a setting names it', async () => {
    const addScript = vi.spyOn(page, 'addScript');
    await loadQuickSDKDynamically(undefined);
    expect(addScript).not.toHaveBeenCalled();
  });
});
