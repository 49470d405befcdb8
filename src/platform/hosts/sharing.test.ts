/*
 * Checks when a share earns its reward, what the share request carries, how scenes are picked and
 * how the launch text is read. The SDK and the claim request are mocks: a claim notes the fake
 * time in `claims` and is answered with `code`. `claimAfter` plays one share from leaving to
 * returning, then lets `step` run the clocks. The `sharing` object is a singleton whose fields
 * outlive a test, so `beforeEach` puts them back.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { director } from '#engine/director';
import { localStorage, MemoryStorage, useLocalStorage } from '#engine/host/localStorage';
import { openScene } from '#engine/scene';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { UserSourceEnum } from '#framework/lists/MainConst';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { StorageManager } from '#framework/storage/StorageManager';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { readLaunchSource } from './launchSource';
import { PlatformUtility } from './PlatformUtility';
import { sharing } from './sharing';

/** Times of the claims (ms). */
const claims: number[] = [];
/** The code with which the server answers a claim. */
let code = 0;
const shared = vi.fn();

beforeEach(() => {
  Logger.level = LogLevel.FATAL;
  vi.useFakeTimers();
  openScene();
  useLocalStorage(new MemoryStorage());
  GameTime.init();
  EventManager.Instance.setEventEnum(EventEnum);
  EventManager.Instance.on(EventEnum.SHARE_COMPLETE_EVENT, shared, shared);
  vi.stubGlobal('CorvelSDK', { shareAppMessage: vi.fn() });
  vi.spyOn(GameNetService.Instance, 'sendReq').mockImplementation(async () => {
    claims.push(Date.now());
    return new pb.ShareGameRsp({ Head: { Code: code } });
  });
  // `claimAfterShareTime` keeps a raised `shareDuration`, so without this reset the 6000 ms of one
  // case would still hold in later tests.
  Object.assign(sharing, { isShare: false, shareDuration: 3500, lastShareId: 0 });
  claims.length = code = 0;
  shared.mockClear();
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

/**
 * Advances the fake timers and the engine by the same 0.1 s, so that `Date.now()` and the engine's
 * frames stay in agreement.
 */
const step = (seconds: number): void => {
  for (let t = 0; t < seconds; t += 0.1) {
    vi.advanceTimersByTime(100);
    director.tick(0.1);
  }
};
/** Shares the game, stays away for a while and returns. Returns the seconds from then until the reward is claimed, rounded to 0.5. */
function claimAfter(secondsAway: number): number | undefined {
  PlatformUtility.shareAppMessage();
  PlatformUtility.recordTimestamp();
  vi.advanceTimersByTime(secondsAway * 1000);
  const back = Date.now();
  PlatformUtility.onShareHandle();
  // The second return must claim nothing, as the first has cleared `isShare`. Another claim would
  // make the length 2 and the result undefined.
  PlatformUtility.onShareHandle();
  step(10);
  // A claim may be noted a step late: 1600 ms still gives round(3.2) / 2 = 1.5.
  return claims.length === 1 ? Math.round((claims[0] - back) / 500) / 2 : undefined;
}

// The wait is the larger of 3500 and the configuration, less the time away: 2 s away leaves 3500 -
// 2000 = 1500 ms, and 6000 with 5 s away leaves 1000 ms. A configured 3000 changes nothing.
it.each([
  ['short', undefined, 2, 1.5],
  ['long enough', undefined, 5, 0],
  ['and a lower configuration', 3000, 2, 1.5],
  ['and a higher configuration', 6000, 5, 1],
])('rewards a share once, after the time it takes: %s', async (_, ShareCostTimeMs, away, after) => {
  vi.spyOn(ConfigModule, 'getConfigObj').mockReturnValue(ShareCostTimeMs ? { ShareCostTimeMs } : undefined);
  expect(claimAfter(away)).toBe(after);
  // Lets the reply's promise settle, since the event is emitted only in its `then`.
  await vi.advanceTimersByTimeAsync(0);
  expect(shared).toHaveBeenCalledOnce();
});

it('claims nothing without a share, and tells nobody of a refused one', async () => {
  PlatformUtility.onShareHandle();
  expect(claims).toEqual([]);
  code = 5;
  claimAfter(9);
  await vi.advanceTimersByTimeAsync(0);
  expect(shared).not.toHaveBeenCalled();
});

it('names the player who shares, also from a device that takes no more data', () => {
  vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new Error('the device is full');
  });
  StorageManager.Instance.set('roleId', '17');
  PlatformUtility.shareAppMessage();
  const { shareAppMessage } = (globalThis as unknown as { CorvelSDK: { shareAppMessage: ReturnType<typeof vi.fn> } }).CorvelSDK;
  expect(shareAppMessage.mock.calls[0][0]).toEqual({ sceneId: 'shareFriend', query: 'ShareRoleID=17' });
});

it('never shares the same scene twice in a row', () => {
  // With 200 draws it is practically certain that each of the five ids turns up. At i = 0 the
  // comparison is with undefined, so the first id passes.
  const ids = Array.from({ length: 200 }, () => PlatformUtility.getRandomShareId());
  expect(new Set(ids)).toEqual(new Set([1, 2, 3, 4, 5]));
  expect(ids.filter((id, i) => id === ids[i - 1])).toEqual([]);
});

const { GameCard, FeedGame, Undefined, TapTap } = UserSourceEnum;
// For feed launches the id comes from the JSON, whether URL-encoded or with escaped quotes, or
// else from the number before it. `constructor` is tried because plain objects inherit that name,
// so a simple lookup would find it.
it.each([
  ['GameCard_9250', GameCard, 9250],
  ['TapTap_x', TapTap, 0],
  [`FeedGame_0_${encodeURIComponent('{"scene":12}')}`, FeedGame, 12],
  ['FeedGame_0_{\\"scene\\":"13"}', FeedGame, 13],
  ['FeedGame_7_text', FeedGame, 7],
  ['FeedGame_7', FeedGame, 7],
  ['Other_5', Undefined, 5],
  ['constructor_5', Undefined, 5],
  ['CorvelSDK undefined', Undefined, 0],
  [undefined, Undefined, 0],
])('reads the launch source %s', (text, kind, id) => {
  expect(readLaunchSource(text)).toEqual([kind, id]);
});
