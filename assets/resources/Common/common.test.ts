/*
 * Tests the common popups through the real bundle and `GameViewCtrl`: questions, toasts, tips,
 * help, the loading overlay, and the pointing and white transitions. Each test opens a view, moves
 * a fake clock on with `pass` or the timers, and checks what the view or the manager then reports.
 * The layers are built anew for each test, and texts and forms are loaded first, since the views
 * read them.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import heroTexts from '#content/heroes/texts';
import '#art/folders/all';
import forms from '#content/ui/forms';
import uiTexts from '#content/ui/texts';
import { player } from '#engine/input/player';
import { Node } from '#engine/node';
import { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { replaceService } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { HelpID } from '#ui/lists/HelpID';
import { ViewForms } from '#ui/lists/ViewForms';
import type { BlockClickTransitionView } from '#ui/popups/BlockClickTransitionView';
import type { ConfirmOptions, ConfirmPopupView } from '#ui/popups/ConfirmPopupView';
import type { HelpView } from '#ui/popups/HelpView';
import type { ToastPopupView } from '#ui/popups/ToastPopupView';
import { UILoading } from '#ui/popups/UILoading';
import type { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { closeLayers, openLayers, pass } from '#ui/views/screen.testing';
import common from './bundle';

const game = GameViewCtrl.Instance;
let manager: GameUIManager;
const lateToast = 'Common/Prefabs/Popup/LabelToastOutLineItem';
beforeEach(() => {
  // A fixed time makes stored times comparable to the millisecond.
  vi.useFakeTimers({ now: 1_800_000_000_000 });
  Object.assign(languages, uiTexts, heroTexts, { common_tip: '提示', common_confirm: '确认', common_cancel: '取消' });
  // A clone, so that a test which changes a form leaves the imported original as it was.
  Object.assign(ViewForms, structuredClone(forms));
  // The bundle's paths have no `Common/` prefix, so it is cut off. One toast's prefab arrives 100
  // ms late, which the test of the toasts' order relies on.
  manager = openLayers(path => {
    const found = common.find(path.replace('Common/', ''));
    return path === lateToast ? new Promise(done => setTimeout(done, 100, found)) : found;
  });
});
afterEach(() => {
  closeLayers();
  vi.useRealTimers();
});

describe('a question', () => {
  // Opens a question and lets half a second pass, so that taps meet a view at rest.
  const ask = async (options: ConfirmOptions): Promise<ConfirmPopupView> => {
    const view = (await game.showConfirmPopup(options))!;
    await pass(0.5);
    return view;
  };

  it('is closing already when OK runs its callback, and takes one answer', async () => {
    const answers: string[] = [];
    const { btnOK, btnCancel } = await ask({
      callback: () => answers.push(`ok, showing: ${manager.isViewShowing(ViewForms.ConfirmPopupView)}`),
      cancelCallback: () => answers.push('cancelled'),
    });
    // Both buttons are tapped with no time between them. The second tap must not add an answer,
    // although the view is removed only later, after its closing animation.
    player.tap(btnOK);
    player.tap(btnCancel);
    expect(answers).toEqual(['ok, showing: false']);
    await pass(0.5);
    expect(manager.getUIComponent(ViewForms.ConfirmPopupView)).toBeUndefined();
  });

  it('fills in what its options leave out, also in the options', async () => {
    // An empty `okTxt` counts as left out and gets the default text, while `cancelTxt` keeps its
    // own. The missing title is also written back into the caller's object.
    const options: ConfirmOptions = { okTxt: '', cancelTxt: '再想想', content: '出发？' };
    const view = await ask(options);
    expect([view.title, view.okLabel, view.cancelLabel, view.content].map(l => l.string)).toEqual(['提示', '确认', '再想想', '出发？']);
    expect(options.title).toBe('提示');
    // This point lies beside the dialog. Without `clickEmptyEnabled` the tap must leave the
    // question open.
    player.tapAt(360, 60);
    expect(manager.isViewShowing(ViewForms.ConfirmPopupView)).toBe(true);
  });

  it.each([
    [23, true],
    [25, false],
  ])('remembers %d hours later that it is not to be asked: %s', async (hours, isOn) => {
    const key = StorageKey.PUB_SKIP_ANIM_TIP;
    // Stores the time of an earlier "don't ask again". One 23 hours old still holds, one 25 hours
    // old has lapsed.
    StorageManager.Instance.setNumberWithUID(key, GameTime.getGameTimeMS() - hours * 3600_000);
    const { todayNotTipToggle: toggle } = await ask({ todayNotTipTimeKey: key });
    expect(toggle!.isOn).toBe(isOn);
    player.tap(toggle!.node);
    // The tap reverses the toggle: switching it off clears the stored time, switching it on stores
    // the present one. `?? null` treats undefined and null alike as cleared.
    expect(StorageManager.Instance.getNumberWithUID(key) ?? null).toBe(isOn ? null : GameTime.getGameTimeMS());
  });

  it('closes on a tap beside it when its options say so, but not on a tap on it', async () => {
    const beside = vi.fn();
    const view = await ask({ content: '出发？', clickEmptyEnabled: true, clickEmptyCallback: beside });
    // A tap on the text must not fall through to the area beside the dialog.
    player.tap(view.content.node);
    expect(beside).not.toHaveBeenCalled();
    player.tapAt(360, 60);
    expect(beside).toHaveBeenCalledOnce();
  });

  it('about the connection lets the world map rest', async () => {
    const map = { checkCurrentMapType: (t: pb.MAP_TYPE) => t === pb.MAP_TYPE.MAP_TYPE_WORLD, isMapPaused: vi.fn(() => false) };
    const steps = { pauseMapView: vi.fn(), resumeMapView: vi.fn() };
    const undo = replaceService('GameMapManager', { ...map, ...steps });
    const view = await game.showNetworkConfirmPopup({ hideCancel: true });
    expect([steps.pauseMapView, steps.resumeMapView].map(s => s.mock.calls.length)).toEqual([1, 0]);
    view!.close();
    await pass(0.5);
    map.isMapPaused.mockReturnValue(true);
    (await game.showNetworkConfirmPopup({}))!.close();
    // With the map already paused, the second question adds no pause, and closing it resumes the
    // map.
    expect([steps.pauseMapView, steps.resumeMapView].map(s => s.mock.calls.length)).toEqual([1, 1]);
    undo();
  });
});

it('stacks toasts, each for 1.36 seconds, and closes after the last', async () => {
  const view = (await game.showToast('一')) as ToastPopupView;
  await pass(0.05);
  void game.showToast('二');
  await pass(0.05);
  void game.showToast('三');
  await pass(0.2);
  const { children } = view.center;
  const step = children[0].height + 10;
  // Toasts stand a height plus 10 apart. The newest is at the bottom and pushes the older ones up,
  // so the first of three is two steps high.
  expect(children.map(c => Math.round(c.y / step))).toEqual([2, 1, 0]);
  expect(children.map(c => c.getComponentsInChildren(Label)[0].string)).toEqual(['一', '二', '三']);
  // The first toast is now 0.05 + 0.05 + 0.2 + 1.03 = 1.33 seconds old, just short of 1.36. The
  // next 0.04 takes it to 1.37 and removes it alone, as the others began 0.05 and 0.1 later.
  await pass(1.03);
  expect(children.length).toBe(3);
  await pass(0.04);
  expect(children.length).toBe(2);
  await pass(0.2);
  expect(manager.isViewShowing(ViewForms.ToastPopupView)).toBe(false);
});

it('shows toasts in the order in which they were asked for, however long each takes to load', async () => {
  const view = (await game.showToast('一', lateToast)) as ToastPopupView;
  void game.showToast('二', 'Common/Prefabs/Popup/LabelToastItem');
  // Now the late prefab arrives. The second toast's was there at once, yet it has to wait its turn
  // behind the first.
  await vi.advanceTimersByTimeAsync(100);
  await pass(0.3);
  expect(view.content.children.map(c => c.getComponentsInChildren(Label)[0].string)).toEqual(['一', '二']);
});

// A tap in the lower half gets a bubble 50 above it, one in the upper half a bubble 50 below; left
// and right follow the sign of x. The title is hidden, since none is given.
it.each([
  [-300, -500, 'tipLeftDown', 50],
  [-300, 500, 'tipLeftTop', -50],
  [300, -500, 'tipRightDown', 50],
  [300, 500, 'tipRightTop', -50],
] as const)('places the tip for a tap at %d, %d by %s', async (x, y, corner, offset) => {
  const clickNode = manager.MenuLayer.add(new Node());
  clickNode.setPosition(x, y);
  const view = (await game.showCommonTipView({ desc: '说明', clickNode }))!;
  const bubble = view[corner];
  expect([bubble.node.active, bubble.tittle.node.active, bubble.node.x, bubble.node.y]).toEqual([true, false, x, y + offset]);
});

it('shows the help on a topic, or what it is given', async () => {
  const topic = (await game.showCommonHelpView(HelpID.GUILD)) as HelpView;
  expect(topic.tittle.string).toBe(languages.help_tittle_36);
  topic.close();
  await pass(0.5);
  // A title and text of one's own take the place of the topic's, and the text is wrapped in the
  // default style.
  const own = (await game.showCommonHelpView(HelpID.INIT, '标题', '正文')) as HelpView;
  expect([own.tittle.string, own.desc.string]).toEqual(['标题', '<b><color=#4F5E68>正文</color></b>']);
});

it('never shows the loading overlay for a quick answer', async () => {
  const opened = vi.fn();
  EventManager.Instance.on(EventEnum.UI_OPEN, opened);
  UILoading.showLoading(500);
  // The wait ends at 400 ms, before the delay of 500 is over. Going on to 800 proves that the
  // pending opening was cancelled and not just postponed.
  vi.advanceTimersByTime(400);
  UILoading.hideLoading();
  vi.advanceTimersByTime(400);
  await pass(0.1);
  expect(opened).not.toHaveBeenCalled();
  UILoading.showLoading(500);
  vi.advanceTimersByTime(500);
  await pass(0.1);
  expect(opened).toHaveBeenCalledOnce();
  UILoading.hideLoading();
});

it('points at a place until that is clicked', async () => {
  const clicked = vi.fn((view: BlockClickTransitionView) => view.close());
  const view = (await game.showBlockClickView(clicked))!;
  await pass(0.1);
  // The block doesn't react yet, so this tap must not count; the single call expected at the end
  // comes from the later one.
  player.tapAt(360, 640);
  view.setBlockIneractable(true);
  view.showArrow(0, 70);
  // Repeating the call must not add up: the arrow still swings about the same place, 90 at this
  // moment.
  view.showArrow(0, 70);
  await pass(0.2);
  expect(view.arrowNode.y).toBeCloseTo(90);
  player.tapAt(360, 640);
  expect(clicked).toHaveBeenCalledOnce();
  expect(view.arrowNode.active).toBe(false);
});

it('changes what lies below while all is white', async () => {
  const white = vi.fn();
  const end = vi.fn();
  await game.showWhiteView(white, end, 0.5);
  // `white` runs between 0.95 and 1.05 seconds, when the sheet covers all, and `end` only after it
  // has faded again, by 2.15.
  await pass(0.95);
  expect(white).not.toHaveBeenCalled();
  await pass(0.1);
  expect([white.mock.calls.length, end.mock.calls.length]).toEqual([1, 0]);
  await pass(1.1);
  expect(end).toHaveBeenCalledOnce();
  expect(manager.isViewShowing(ViewForms.WhiteView)).toBe(false);
});
