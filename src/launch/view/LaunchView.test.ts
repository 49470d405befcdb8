/*
 * Plays the launch screen as a player would: it finds visible texts, taps them and checks what the
 * screen, the storage and the callbacks show afterwards. Before each test come fake timers, an
 * empty storage and a new scene with the launch prefab, whose view and count of started games the
 * tests share. The fake time stands still unless a test moves it, so `press` ends with a wait in
 * which promises and pop-ups can settle.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import frameworkTexts from '#content/framework/texts';
import launchTexts from '#content/launch/texts';
import { localStorage } from '#engine/host/localStorage';
import { player } from '#engine/input/player';
import type { Node } from '#engine/node';
import { openScene } from '#engine/scene';
import { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import gameLaunch from '#resources/Launch/Prefabs/GameLaunch';
import { LaunchStep } from './LaunchConst';
import { LaunchView } from './LaunchView';

let view: LaunchView;
let started: number;
/** Advances the time in steps, so that imports can finish in between. */
async function pass(seconds: number): Promise<void> {
  // A length between two steps is rounded up: 0.75 runs three steps, while 0.3 would run two,
  // which is half a second.
  for (let left = seconds; left > 0; left -= 0.25) {
    player.wait(0.25);
    await vi.advanceTimersByTimeAsync(250);
  }
}
/** Finds a visible text: one that equals `text`, else one that contains it. */
function shown(text: string): Node | undefined {
  const labels = view.node.getComponentsInChildren(Label).filter(l => l.node.activeInHierarchy);
  // The exact match goes first, so that a short caption such as 登录 isn't mistaken for a sentence
  // containing it.
  return (labels.find(l => l.string === text) ?? labels.find(l => l.string.includes(text)))?.node;
}
const press = async (text: string): Promise<void> => {
  player.tap(shown(text)!.parent!);
  await pass(0.75);
};

// Loads the screen's later parts in advance, so that their imports resolve at once.
beforeAll(async () => {
  await import('#resources/Launch/popups');
  await import('./LaunchHost');
});
beforeEach(async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'info').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Must come before the view loads, since `onLoad` reads the stored consent into the tick box.
  localStorage.clear();
  Object.assign(languages, frameworkTexts, launchTexts);
  const launch = openScene().add(gameLaunch());
  view = launch.getComponentsInChildren(LaunchView)[0];
  started = 0;
  EventManager.Instance.on(EventEnum.START_GAME, () => started++);
  // The view waits 0.3 seconds before it loads its host and then the pop-ups. A second gets past
  // that delay.
  await pass(1);
});
afterEach(() => {
  openScene();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('starts the game only for those who agreed, and remembers that', async () => {
  await press('我已经详细阅读');
  expect(view.Checkmark.active).toBe(false);
  // The tick box ignores presses while the start button is inactive, as `onLoad` leaves it.
  // Otherwise `login_end` shows the button.
  view.denglubtn.active = true;
  await press('登录');
  expect([started, shown('请先同意用户协议和隐私协议') !== undefined]).toEqual([0, true]);
  await press('我已经详细阅读');
  await press('登录');
  expect([started, view.denglubtn.active, localStorage.getItem('xieyichecked')]).toEqual([1, false, 'true']);
});

it("needs a pop-up's script only while the player waits for one", async () => {
  // The first view has already called its `makePopups` by now. On a new one it can be replaced
  // before the 0.3 seconds are over.
  view = openScene().add(gameLaunch()).getComponentsInChildren(LaunchView)[0];
  let isNeeded!: () => boolean;
  view.makePopups = given => {
    isNeeded = given;
    // Never settles, so the load stays pending and later requests share it instead of calling
    // `makePopups` again.
    return new Promise(() => {});
  };
  await pass(1);
  const seen = [isNeeded()];
  await press('适龄提示');
  seen.push(isNeeded());
  view.onStartGame();
  seen.push(isNeeded());
  await press('适龄提示');
  seen.push(isNeeded());
  view.node.destroy();
  // In order: loaded early with nobody waiting, age sign tapped, game started, sign tapped again,
  // view destroyed.
  expect([...seen, isNeeded()]).toEqual([false, true, false, true, false]);
});

describe('progress', () => {
  it('creeps through a step as fast as it went last time, and waits at its end', async () => {
    localStorage.setItem('LaunchStepTime4', '6000');
    view.onStartGame();
    view.setStepProgress(LaunchStep.CHECK_LATES_CONFIG);
    await vi.advanceTimersByTimeAsync(3000);
    expect(view.progressLabel.string).toBe('50.00%');
    await vi.advanceTimersByTimeAsync(10_000);
    expect(view.progressBar.fillRange).toBeCloseTo(0.65, 1);
    view.setStepProgress(LaunchStep.INIT_GAME_VIEW);
    // Entering the next step stores how long this one took, 3000 + 10000 ms, in place of the 6000.
    expect(localStorage.getItem('LaunchStepTime4')).toBe('13000');
    view.setStepProgress(LaunchStep.COMPLETE_LAUNCH);
    expect(view.progressLabel.string).toBe('100.00%');
  });
  it('of a download stands where it is told to', async () => {
    view.onStartGame();
    view.setStepProgress(LaunchStep.CHECK_GAME_VERSION);
    view.setStepProgressDirectly(LaunchStep.HOT_UPDATE, 0.42, '{0}');
    await vi.advanceTimersByTimeAsync(5000);
    expect(view.progressLabel.string).toBe('42.00%');
  });
});

describe('a question', () => {
  it('about a failure tells its number and retries once', async () => {
    const retry = vi.fn();
    view.onLaunchFailed(5, retry);
    await pass(0.5);
    expect(shown('(Error Code:5)')).toBeDefined();
    await press('确认');
    expect([retry.mock.calls.length, shown('(Error Code:5)')]).toEqual([1, undefined]);
  });
  it("can't be declined when an update is forced", async () => {
    const accept = vi.fn();
    const decline = vi.fn();
    EventManager.Instance.emit(EventEnum.APP_HOT_UPDATE_CONFIRM, '1.50 KB', true, accept, decline);
    await pass(0.5);
    expect([shown('1.50 KB') !== undefined, shown('取消')]).toEqual([true, undefined]);
    await press('确定');
    expect([accept.mock.calls.length, decline.mock.calls.length]).toEqual([1, 0]);
  });
  it('about consent comes back when the player refuses to leave', async () => {
    const exit = vi.spyOn(PlatformUtility, 'exitGame').mockImplementation(() => {});
    // Not awaited yet, because the presses that answer the question come later.
    const consent = view.showPrivacyPolicyView(true);
    await pass(0.5);
    await press('拒绝并退出');
    await press('取消');
    expect([exit.mock.calls.length, shown('同意并开始') !== undefined]).toEqual([0, true]);
    await press('同意并开始');
    expect(localStorage.getItem('AGREEMENT_PRIVACY_POLICY')).toBe('true');
    // `waitUntilHidden` checks once a second, so a closed pop-up may be noticed that much later.
    await pass(1);
    await consent;
  });
});
