/*
 * Tests on which occasions the player is asked for a rating, by firing one scene repeatedly and
 * noting which calls reach the mocked window. Each test gets a new module, a new user id for
 * storage and a fixed clock, so counts can't leak from one test into the next. `start` must run
 * before `moments`, since the module reads its config rows at login.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import '#activities/live/ActivityModule';
import { ConfigModule } from '#framework/config/ConfigModule';
import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { pb } from '#protocol/pb';
import { ViewForms } from '#ui/lists/ViewForms';
import { FutureManager } from '#ui/views/FutureManager';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { closeLayers, form, openLayers } from '#ui/views/screen.testing';
import { EvaluationModule } from './EvaluationModule';

const scene = pb.TAP_TAP_EVALUATION_SCENE.TAP_TAP_EVALUATION_SCENE_RED_CARD;
const ask = vi.fn();
let module: EvaluationModule;
let isRunning: boolean;
let players = 0;

beforeEach(() => {
  // Only `Date` is faked, so timers stay real. Months count from zero: this is noon on 23 August.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 7, 23, 12) });
  openLayers();
  StorageManager.Instance.setUID(`rating${++players}`);
  isRunning = true;
  ask.mockReset();
  vi.spyOn(GameViewCtrl.Instance, 'showEvaluationView').mockImplementation(ask);
  // The arrow function reads `isRunning` at each call, so a test can switch the activity on and
  // off midway.
  vi.spyOn(services.ActivityModule.Data, 'getActivityInfoByActivityType').mockImplementation(() => (isRunning ? ({} as never) : null));
  module = new EvaluationModule();
});
afterEach(() => {
  closeLayers();
  vi.restoreAllMocks();
  vi.useRealTimers();
});
const start = (Params: string, LimitTimes: number): void => {
  vi.spyOn(ConfigModule, 'getConfigAry').mockReturnValue([{ SceneID: scene, LimitTimes, Params }] as never);
  module.onLoginSuccess();
};
/** Triggers the scene this many times. Returns the numbers of the occasions on which the player was asked. */
const moments = (count: number): number[] =>
  Array.from({ length: count }, (_, i) => i + 1).filter(() => {
    // With no view showing, the module asks synchronously, so a higher call count right after the
    // trigger belongs to this occasion.
    const before = ask.mock.calls.length;
    module.onPopupCheck(scene);
    return ask.mock.calls.length > before;
  });

it.each([
  ['1', 1, [1]],
  ['2', 1, [2]],
  ['1-3', 3, [1, 2, 3]],
  ['1-3', 2, [1, 2]],
  ['never', 9, []],
])('asks at moments "%s", at most %i times', (params, most, expected) => {
  // With "1-3" and a limit of 2, the third occasion is in range, but two popups are already
  // counted and no row is found. "never" parses to NaN, which fails both comparisons.
  start(params, most);
  expect(moments(5)).toEqual(expected);
  // Counts from another day are ignored, so the same occasions match again.
  vi.setSystemTime(new Date(2024, 7, 24));
  expect(moments(5)).toEqual(expected);
});

it('counts nothing while the activity doesn’t run, and never asks again once the store was opened', () => {
  start('1', 9);
  isRunning = false;
  expect(moments(3)).toEqual([]);
  isRunning = true;
  StorageManager.Instance.setBooleanWithUID(StorageKey.TAPTAP_EVALUATIONVIEW_POPUP, true);
  expect(moments(3)).toEqual([]);
  StorageManager.Instance.setBooleanWithUID(StorageKey.TAPTAP_EVALUATIONVIEW_POPUP, false);
  // Occasion 1 can match only if the six triggers before it weren't counted: both early returns
  // come before the count.
  expect(moments(3)).toEqual([1]);
});

it('takes a damaged record for none', () => {
  // The JSON is cut off, so parsing it throws.
  StorageManager.Instance.setWithUID(StorageKey.TAPTAP_EVALUATIONVIEW_POPUP_TIMES, '{"1":');
  start('1', 9);
  expect(moments(2)).toEqual([1]);
});

it('waits until the recruit hall is closed', () => {
  start('1', 9);
  form('PubMainView');
  const showing = vi.spyOn(GameUIManager.Instance, 'isViewShowing').mockImplementation(asked => asked === ViewForms.PubMainView);
  vi.spyOn(GameUIManager.Instance, 'hasShowingView').mockReturnValue(true);
  module.onPopupCheck(scene);
  // The predicate still fails here, and the request must stay queued for the second call.
  FutureManager.Instance.popFuture();
  expect(ask).not.toHaveBeenCalled();
  showing.mockReturnValue(false);
  FutureManager.Instance.popFuture();
  expect(ask).toHaveBeenCalledOnce();
});
