/*
 * Runs the shared `AdManager`, the button controller and `VideoOffer` against a fake SDK, a fake
 * server and a fixed clock. Before each test the manager starts anew on these fakes, fetches
 * limits that allow a video now, and is told that a video has loaded. A test then changes the
 * limits, the platform or the privilege, presses the button or ends the video by hand, and checks
 * the visible button and the analytics steps collected in `steps`.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Node } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { replaceService } from '#framework/services';
import '#items/rewards/RewardManager';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { BaseButton } from '#ui/views/BaseButton';
import { closeLayers, openLayers, settle } from '#ui/views/screen.testing';
import { AnalyticsService } from '../analytics/AnalyticsService';
import type { VideoEnd, VideoListener } from '../hosts/sdkOperations';
import { ADDailyFreeMode, AdDailyFreeController } from './AdDailyFreeController';
import { AdManager } from './RewardedVideos';
import { VideoOffer } from './VideoOffer';

/**
 * Vitest moves `vi.mock` above the imports, so the state that its factory reads has to be created
 * by `vi.hoisted`.
 */
const build = vi.hoisted(() => ({ platform: 0 }));
vi.mock('#settings/runtime', async original => ({
  ...(await original<object>()),
  // A getter, so that a platform set in the middle of a test counts at the next read.
  get RUNTIME_PLATFORM() {
    return build.platform;
  },
}));

const scene = pb.AD_SCENE.AD_SCENE_HERO_PUB_REFRESH;
/**
 * In seconds, like `NextAdTime`; `setGameTime` takes milliseconds, hence the factor 1000 in the
 * setup.
 */
const now = 1_700_000_000;
const adInfo = (NextAdTime: number, DailyRewardTimes = 0) => new pb.AdInfo({ Scene: scene, NextAdTime, DailyRewardTimes, MaxAdTimes: 3 });

let send: ReturnType<typeof vi.spyOn>;
let hasPrivilege: boolean;
let video: VideoEnd;
let loads: VideoListener;
const steps: number[] = [];
const shown = vi.fn();
const restores: (() => void)[] = [];
const manager = AdManager.Instance;

beforeEach(async () => {
  openLayers();
  GameTime.setGameTime(now * 1000);
  build.platform = GAME_PLATFORM.BYTEDANCE_MINI_GAME;
  steps.length = 0;
  shown.mockReset();
  restores.push(replaceService('RewardManager', { onProcessRewards: shown }));
  // The mock reads `hasPrivilege` at the time of the call, so a test can grant the privilege after
  // the setup.
  restores.push(replaceService('PrivilegeModule', { tryActivePrivilege: vi.fn().mockImplementation(() => hasPrivilege) }));
  hasPrivilege = false;
  vi.spyOn(AnalyticsService.Instance, 'onAdvertReport').mockImplementation((_, step) => void steps.push(step));
  send = vi.spyOn(GameNetService.Instance, 'sendReq').mockResolvedValue({ Head: { Code: 0 }, AdInfos: [adInfo(now)] });
  // The fakes keep the listeners instead of calling them. A test decides through `loads` and
  // `video` when a video loads, closes or fails.
  vi.stubGlobal('CorvelSDK', {
    setRewardVideoListener: (listener: VideoListener) => (loads = listener),
    showRewardVideo: (end: VideoEnd) => (video = end),
  });
  // The spies and the SDK stub must be in place by now, since this registers the video listener
  // and sends the first request for limits.
  manager.initialize();
  await settle();
  loads.onLoad(undefined);
});
afterEach(() => {
  closeLayers();
  // `splice(0)` also empties the list, so the next test doesn't run these restores a second time.
  for (const restore of restores.splice(0)) restore();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

// At most 3 videos a day: with 3 used, 3 < 3 fails. A time equal to the clock is already due, and
// 0 means that no video is coming.
it.each([
  ['due this second', now, 0, true],
  ['due later', now + 1, 0, false],
  ['none offered', 0, 0, false],
  ['all of the day watched', now, 3, false],
])('%s', (_, next, used, expected) => {
  manager.updateAdInfo(adInfo(next, used));
  expect(manager.getAdInstance(scene)!.canWatchAd()).toBe(expected);
});

it('offers nothing without a loaded video, but on builds without videos', () => {
  loads.onError(undefined, 1, 'none');
  expect(manager.getAdInstance(scene)!.canWatchAd()).toBe(false);
  build.platform = GAME_PLATFORM.WECHAT_GAME_IOS_H5;
  expect(manager.getAdInstance(scene)!.canWatchAd()).toBe(true);
});

it('asks for new limits when the day changes', async () => {
  const former = manager.getAdInstance(scene);
  EventManager.Instance.emit(EventEnum.DAY_RENEWED);
  await settle();
  // A refresh builds a new `AdInstance` for the scene, so a changed identity proves that the reply
  // was applied.
  expect(manager.getAdInstance(scene)).not.toBe(former);
  // A failed request must leave the former limits in place rather than clear them.
  send.mockResolvedValueOnce(null as never);
  EventManager.Instance.emit(EventEnum.DAY_RENEWED);
  await settle();
  expect(manager.getAdInstance(scene)).toBeDefined();
});

describe('the button', () => {
  const callback = vi.fn();
  let controller: AdDailyFreeController;
  const press = async (): Promise<void> => {
    controller.adBtn.node.emit('click', controller.adBtn);
    await settle();
  };
  const open = (mode: ADDailyFreeMode, parts: Partial<AdDailyFreeController> = {}): void => {
    callback.mockReset();
    const node = new Node();
    const adBtn = node.add(new Node()).addComponent(BaseButton);
    controller = node.addComponent(AdDailyFreeController, { adBtn, mode, adScene: scene, callback, ...parts } as never);
    EventManager.Instance.node.parent!.add(node);
  };
  // Counts reward claims alone, since requests for the limits go through the same spy.
  const claims = (): unknown => send.mock.calls.filter(([request]: unknown[]) => request instanceof pb.GetAdRewardReq).length;

  it('rewards a video that was watched to the end, and comes back with the new limits', async () => {
    open(ADDailyFreeMode.BONUS_DIRECT);
    const Reward = [{ PropInfos: [] }];
    // The code that refuses the condition still counts as an answer: its limits and its reward are
    // used like those of code 0.
    send.mockResolvedValueOnce({ Head: { Code: pb.ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION }, AdInfo: adInfo(now, 1), Reward } as never);
    await press();
    // Offered (1), clicked (2) and started (3). The button stays hidden while the video is open.
    expect([controller.adBtn.node.active, steps]).toEqual([false, [1, 2, 3]]);
    video.onClose(true);
    await settle();
    // Step 4 marks the completed video. The last 1 is a new offer, as the reply counts 1 reward of
    // 3.
    expect([controller.adBtn.node.active, steps, claims()]).toEqual([true, [1, 2, 3, 4, 1], 1]);
    expect(shown.mock.calls[0][0]).toBe(Reward);
    shown.mock.calls[0][1].closeCallback();
    expect(callback).toHaveBeenCalledOnce();
  });

  it.each([
    ['closed early', () => video.onClose(false)],
    ['failed', () => video.onError(3, 'broken')],
  ])('gives nothing for a video that was %s', async (_, end) => {
    open(ADDailyFreeMode.DO_SOMETHING);
    await press();
    end();
    await settle();
    expect([callback.mock.calls.length, steps]).toEqual([0, [1, 2, 3]]);
  });

  it('needs no video in a browser', async () => {
    build.platform = GAME_PLATFORM.DESKTOP_BROWSER;
    open(ADDailyFreeMode.DO_SOMETHING);
    await press();
    expect([callback.mock.calls.length, steps]).toEqual([1, [1, 2, 4]]);
  });

  it('needs no video with the privilege, even while none is loaded', async () => {
    loads.onError(undefined, 1, 'none');
    hasPrivilege = true;
    open(ADDailyFreeMode.DO_SOMETHING);
    expect(controller.adBtn.node.active).toBe(true);
    await press();
    // No steps at all: without a loaded video nothing is offered, and the privilege bypasses
    // `watch`, which reports the click.
    expect([callback.mock.calls.length, steps]).toEqual([1, []]);
  });

  it('goes by the new day’s limits in a window that stayed open, as an offer does', async () => {
    manager.updateAdInfo(adInfo(now, 3));
    const offer = new VideoOffer(scene);
    open(ADDailyFreeMode.DO_SOMETHING);
    expect([controller.adBtn.node.active, offer.tryOffer()]).toEqual([false, false]);
    EventManager.Instance.emit(EventEnum.DAY_RENEWED);
    await settle();
    // A refresh doesn't notify the button, so the owner has to check again. The new limits are
    // found because the instance is looked up at each use.
    controller.checkCanWatchAd();
    expect([controller.adBtn.node.active, offer.tryOffer()]).toEqual([true, true]);
  });

  it('stays when its owner refuses the press', async () => {
    open(ADDailyFreeMode.DO_SOMETHING, { preCheck: check => void (check.result = false) });
    await press();
    // The refusal comes before the button is hidden and before the click is reported, so only the
    // offer is counted.
    expect([controller.adBtn.node.active, steps]).toEqual([true, [1]]);
  });
});
