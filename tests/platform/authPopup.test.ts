/*
 * Checks how the authorisation pop-up gets its answer on different platforms: from a button of the
 * host laid over OK, from a request made when OK is pressed, or from the player's refusal alone.
 * `open` sets the platform before it builds the view, and the host's globals have to be stubbed
 * before that. The answers arrive in `answered` and the requests to close in `close`, both cleared
 * before each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { director } from '#engine/director';
import { player } from '#engine/input/player';
import type { Node } from '#engine/node';
import { openStage } from '#engine/widgets/stage.testing';
import prefab from '#resources/System/Platform/Prefabs/AuthPopupView';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';

/**
 * Vitest moves `vi.mock` above the imports, so the object that its factory uses has to be hoisted
 * as well.
 */
const build = vi.hoisted(() => ({ platform: 0 }));
vi.mock('#settings/runtime', async original => ({
  ...(await original<object>()),
  // A getter, so that each access sees the platform of the current test. A plain value would stay
  // at the 0 it had when the module was loaded.
  get RUNTIME_PLATFORM() {
    return build.platform;
  },
}));

let canvas: Node;
const answered = vi.fn();
const close = vi.fn();
beforeEach(() => {
  canvas = openStage();
  answered.mockClear();
  close.mockClear();
});
afterEach(() => vi.unstubAllGlobals());

/** Opens the pop-up as the view manager does. */
function open(platform: GAME_PLATFORM) {
  build.platform = platform;
  const view = prefab();
  // Only records the call. The node stays on the canvas until a test destroys it, which keeps
  // closing and destroying apart.
  vi.spyOn(view, 'close').mockImplementation(close);
  canvas.add(view.node);
  view.onShow({ authCallback: answered });
  director.tick(0.1);
  return view;
}

it('lays the host’s button over OK', () => {
  const button = { onTap: vi.fn(), show: vi.fn(), destroy: vi.fn() };
  const createUserInfoButton = vi.fn(() => button);
  vi.stubGlobal('wx', { createUserInfoButton, getSystemInfoSync: () => ({ screenWidth: 360, screenHeight: 640 }) });
  const view = open(GAME_PLATFORM.WECHAT_GAME);

  const ok = view.btnOK;
  const at = view.node.toLocal(ok.worldPosition.x, ok.worldPosition.y);
  // Makes sure that the sign of y matters: y grows upwards in the view but downwards on the host's
  // screen. With OK at height 0, a wrong sign in `top` would go unnoticed.
  expect(at.y).toBeLessThan(0);
  const [{ style }] = createUserInfoButton.mock.calls[0] as unknown as [{ style: object }];
  // The host's screen of 360 × 640 has its centre at 180, 320 and places a button by its top left
  // corner. For an OK of 200 × 80 centred at (100, -200), left is 180 + 50 - 50 = 180, top is 320
  // + 100 - 20 = 400, and the size is 100 × 40.
  expect(style).toEqual({
    // A point of the host is two design units.
    left: 180 + at.x / 2 - ok.width / 4,
    top: 320 - at.y / 2 - ok.height / 4,
    width: ok.width / 2,
    height: ok.height / 2,
    backgroundColor: '#00000000',
  });
  expect(button.show).toHaveBeenCalledOnce();

  // Plays the host: calls the handler that the view registered through `onTap`.
  button.onTap.mock.calls[0]![0]({ nickName: 'Ada' });
  expect(answered.mock.calls).toEqual([[true, { nickName: 'Ada' }]]);
  expect(close).toHaveBeenCalledOnce();
  view.node.destroy();
  // The host's button isn't part of the node tree, so it would stay on the screen if the view
  // didn't destroy it.
  expect(button.destroy).toHaveBeenCalledOnce();
});

it('asks ByteDance when OK is pressed', () => {
  vi.stubGlobal('tt', { getUserInfo: (request: { fail(error: object): void }) => request.fail({ errMsg: 'no' }) });
  player.tap(open(GAME_PLATFORM.BYTEDANCE_MINI_GAME).btnOK);
  expect(answered.mock.calls).toEqual([[false, { errMsg: 'no' }]]);
});

it('on other platforms, only the refusal closes it', () => {
  const view = open(GAME_PLATFORM.DESKTOP_BROWSER);
  player.tap(view.btnOK);
  expect(close).not.toHaveBeenCalled();
  player.tap(view.btnCancel);
  expect(answered.mock.calls).toEqual([[false, undefined]]);
  expect(close).toHaveBeenCalledOnce();
});

it('calls back once, also if something else closes it', () => {
  const view = open(GAME_PLATFORM.DESKTOP_BROWSER);
  player.tap(view.btnCancel);
  // The refusal has already been answered, and `close` left the node in place. Destroying it now
  // must not answer a second time.
  view.node.destroy();
  expect(answered).toHaveBeenCalledOnce();
  // Here nothing was pressed, so destroying the view itself counts as a refusal. It is the second
  // entry in `answered`, which isn't cleared within a test.
  open(GAME_PLATFORM.DESKTOP_BROWSER).node.destroy();
  expect(answered.mock.calls[1]).toEqual([false, undefined]);
});
