/*
 * Covers the form that binds a phone number, and the red dot that leads to it. The SDK is a stub
 * that answers within the call, with success unless a test says otherwise, and toasts are
 * collected as plain texts instead of being shown. Two kinds of time are moved separately: the
 * faked date, on which the daily dot depends, and the engine's time, which `player.wait` and
 * `pass` advance. `beforeEach` builds layers, stubs and services anew, and `afterEach` takes them
 * down again.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import clientConstants from '#content/framework/tables/ClientConstConfig';
import texts from '#content/platform/texts';
import { player } from '#engine/input/player';
import type { Node } from '#engine/node';
import { ConfigModule } from '#framework/config/ConfigModule';
import { replaceService } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { languages } from '#framework/text/languages';
import type { SdkCallbacks } from '#platform/hosts/sdkOperations';
import { BindTelephoneModule } from '#platform/phone/BindTelephoneModule';
import prefab from '#resources/System/Platform/Prefabs/BindTelephoneView';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { closeLayers, openLayers, pass } from '#ui/views/screen.testing';

const toasts: string[] = [];
const sendCode = vi.fn((_: object, { success }: SdkCallbacks) => success?.(null));
const checkCode = vi.fn((_: object, { success }: SdkCallbacks) => success?.(null));
let isBound: boolean;
let layer: Node;
/**
 * Functions that put replaced services back, run after each test.
 */
const restores: (() => void)[] = [];
const phoneNumber = '13800138000';

beforeEach(() => {
  // Only `Date` is faked, so real timers and promises go on working. Months count from 0, so this
  // is noon on 23 August.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 7, 23, 12) });
  layer = openLayers().getViewLayer(ViewLayer.Popup)!;
  StorageManager.Instance.setUID(expect.getState().currentTestName!);
  Object.assign(languages, texts);
  toasts.length = 0;
  isBound = false;
  // Keeps the text and resolves without a view.
  const toast = async (text: unknown): Promise<undefined> => void toasts.push(text as string);
  vi.spyOn(GameViewCtrl.Instance, 'showToast').mockImplementation(toast as never);
  // Whichever table is asked for, the answer is the client constants.
  vi.spyOn(ConfigModule, 'getConfigAry').mockReturnValue(clientConstants.rows as never);
  restores.push(replaceService('FeatureUnlockModule', { isFeatureUnlock: () => true }));
  // `isBound` is read at each call, so a test can bind the number halfway through.
  vi.stubGlobal('CorvelSDK', { sendCode, checkCode, getBindStatus: ({ success }: SdkCallbacks<boolean>) => success?.(isBound) });
  // The two SDK functions outlive a test, so their recorded calls are dropped here. Clearing
  // leaves the implementations alone, including those of the spies set up above.
  vi.clearAllMocks();
});
afterEach(() => {
  closeLayers();
  // `splice(0)` empties the list while handing out its contents, so that no function runs again
  // after the next test.
  for (const restore of restores.splice(0)) restore();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

function open() {
  const view = prefab();
  const close = vi.spyOn(view, 'close').mockReturnValue();
  layer.add(view.node);
  view.onShow();
  player.wait(0.1);
  return { view, close };
}
/** Presses a button, and waits until it accepts another press. */
const press = async (node: Node): Promise<void> => {
  player.tap(node);
  // The faked date stands still by itself. Without this step the next press would come at the very
  // same moment as this one.
  vi.setSystemTime(Date.now() + 600);
  await pass(0.1);
};

it('shows a red dot every day until the form is opened, but not once a number is bound', () => {
  const start = (): number => {
    BindTelephoneModule.Instance.onGameStart();
    return RedDotModule.Instance.getRedDotCount(RedDotEnum.RED_DOT_TYPE_BIND_TELEPHONE);
  };
  // Starting twice on one day shows the dot both times, so a start alone doesn't use it up.
  expect([start(), start()]).toEqual([1, 1]);
  open();
  expect(start()).toBe(0);
  // Only 13 hours after the form was opened, but on the next date: the calendar day counts, not a
  // span of 24 hours.
  vi.setSystemTime(new Date(2024, 7, 24, 1));
  expect(start()).toBe(1);
  isBound = true;
  expect(start()).toBe(0);
});

it('says what is missing', async () => {
  isBound = false;
  BindTelephoneModule.Instance.onGameStart();
  const { view } = open();
  await press(view.sendBtn.node);
  // One digit short of a full number.
  view.phoneBox.string = '1380013800';
  await press(view.sendBtn.node);
  // The code is missing too, but the number is checked first, hence the second `wrong` in the
  // expected toasts.
  await press(view.confirmBtn.node);
  view.phoneBox.string = phoneNumber;
  await press(view.confirmBtn.node);
  // Set directly on the module. The number in the box is valid now, so only this flag can stop the
  // sending.
  BindTelephoneModule.Instance.hasBindTele = true;
  await press(view.sendBtn.node);
  const { please_input_phone_number, please_input_right_phone_number: wrong, please_input_vcode, has_bind_phone } = texts;
  expect(toasts).toEqual([please_input_phone_number, wrong, wrong, please_input_vcode, has_bind_phone]);
  // None of the five presses may get as far as the SDK.
  expect([sendCode.mock.calls, checkCode.mock.calls]).toEqual([[], []]);
});

it('sends a code, not again within a minute, and binds the number with it', async () => {
  BindTelephoneModule.Instance.onGameStart();
  const { view, close } = open();
  view.phoneBox.string = phoneNumber;
  await press(view.sendBtn.node);
  await pass(1);
  // The label counts from 60 down to 1: it reads 60s after the first second and 1s after 59 more.
  // One second later the button is live again with its usual text.
  expect([view.sendLabel.string, view.sendBtn.interactable]).toEqual(['60s', false]);
  await pass(59);
  expect(view.sendLabel.string).toBe('1s');
  await pass(1);
  expect([view.sendLabel.string, view.sendBtn.interactable]).toEqual([texts.send, true]);

  // The leading zeros show that the code is sent as a string; as a number it would become 42. The
  // phone number, in contrast, is sent as a number.
  view.codeBox.string = '0042';
  // Applies to the next check only. The second press gets the default answer, which is success.
  checkCode.mockImplementationOnce((_, { fail }) => fail?.(1, 'wrong'));
  await press(view.confirmBtn.node);
  expect(close).not.toHaveBeenCalled();
  await press(view.confirmBtn.node);
  // The failed attempt leaves both boxes as they were, so the second request equals the first.
  expect(checkCode.mock.calls.map(([request]) => request)).toEqual(Array(2).fill({ tel: Number(phoneNumber), code: '0042' }));
  // The form asks to be closed once, after the success and not after the failure.
  expect([toasts, close.mock.calls.length]).toEqual([[texts.vcode_has_send, texts.bind_fail, texts.bind_success], 1]);
});
