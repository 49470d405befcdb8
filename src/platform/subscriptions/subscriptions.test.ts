/*
 * Tests SubscriptionModule from login to the requests it sends, with the host's SDK and the game's
 * services replaced by fakes. The fakes read variables such as `setting`, `answer`, `hallLeft` and
 * `signData`, so a test changes the surroundings by assigning to them. Requests to the host
 * collect in `sent`, and hints on where to allow messages are counted by `guide`. Before each test
 * the clock is set to 9:00 and a new module logs in; tests then move the clock by hand.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import '#activities/live/ActivityModule';
import '#map/GameMapManager';
import '#tasks/unlock/FeatureUnlockModule';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { replaceService, services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { closeLayers, openLayers, settle } from '#ui/views/screen.testing';
import type { SdkCallbacks, SubscriptionRequest } from '../hosts/sdkOperations';
import { SubscriptionModule } from './SubscriptionModule';

/**
 * Vitest moves `vi.mock` above the imports, so a variable that its factory uses must be hoisted
 * too.
 */
const build = vi.hoisted(() => ({ platform: 0 }));
vi.mock('#settings/runtime', async original => ({
  ...(await original<object>()),
  // A getter, so that code reading the platform later sees the value set in `beforeEach`, not the
  // 0 from loading.
  get RUNTIME_PLATFORM() {
    return build.platform;
  },
}));

const hall = 'demo-recruit-hall';
const sign = 'demo-daily-sign';
const tower = 'demo-trial-tower';
/**
 * Months count from 0, so 7 is August. The time is local, as is the midnight from which
 * messages.ts counts its push times, so the expected delays don't depend on the time zone.
 */
const at = (hours: number, minutes = 0): void => GameTime.setGameTime(new Date(2024, 7, 23, hours, minutes).getTime());
const hour = 3600;

let module: SubscriptionModule;
let setting: { mainSwitch: boolean; itemSettings: Record<string, string> };
const sent: SubscriptionRequest[] = [];
let answer: (callbacks: SdkCallbacks) => void;
/**
 * `beforeEach` doesn't reset this or `signData`, so a test whose result depends on them must set
 * them itself.
 */
let hallLeft = 0;
let signData: { getNextDay(): number; getCurrentDayIsAble(): boolean } | undefined;
const guide = vi.fn();
const restores: (() => void)[] = [];
let players = 0;

beforeEach(async () => {
  openLayers();
  // A new UID for each test keeps times stored for an earlier player from holding back a request.
  StorageManager.Instance.setUID(++players);
  build.platform = GAME_PLATFORM.WECHAT_GAME;
  setting = { mainSwitch: true, itemSettings: {} };
  answer = callbacks => callbacks.success?.(1);
  sent.length = 0;
  guide.mockReset();
  vi.spyOn(ConfigModule, 'getConfigAry').mockReturnValue(undefined);
  vi.stubGlobal('CorvelSDK', {
    // Records the request before answering. The answer comes synchronously, by default as a
    // success with the value 1.
    sendMessage: (request: SubscriptionRequest, callbacks: SdkCallbacks) => {
      sent.push(request);
      answer(callbacks);
    },
    getSubscribeStatus: ({ done }: { done(answer: string): void }) => done(JSON.stringify(setting)),
  });
  restores.push(
    replaceService('FeatureUnlockModule', { isFeatureUnlock: () => true }),
    replaceService('PubModule', { Data: { getLeftTime: () => hallLeft } }),
    replaceService('DailySignModule', {
      // A getter, since tests assign `signData` after this service has been put in place.
      get Data() {
        return signData;
      },
    }),
  );
  vi.spyOn(services.ActivityModule.Data, 'getActivityDataByActivityType').mockReturnValue({} as never);
  services.GameMapManager.WorldMapManager = { isBuildingTypeUnlock: () => true } as never;
  vi.spyOn(GameViewCtrl.Instance, 'showConfirmPopup').mockImplementation(guide);
  vi.spyOn(GameViewCtrl.Instance, 'showToast').mockResolvedValue(undefined);
  // The clock, host and services must be ready before the module is created and logs in.
  at(9);
  module = new SubscriptionModule();
  module.onLoginSuccess();
  await settle();
});
afterEach(() => {
  closeLayers();
  // `splice(0)` empties the list as it hands out the entries, so no restore runs again after the
  // next test.
  for (const restore of restores.splice(0)) restore();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
/**
 * Changes the player's choices at the host and makes the module read them. Assigning `setting`
 * alone wouldn't tell the module.
 */
const decide = async (itemSettings: Record<string, string>, mainSwitch = true): Promise<void> => {
  setting = { mainSwitch, itemSettings };
  await module.updateSubscriptionsSetting();
  await settle();
};
const able = (today: boolean, nextDay: number) => ({ getCurrentDayIsAble: () => today, getNextDay: () => nextDay });

interface Moment {
  hours?: number;
  left?: number;
  /** Whether today's reward is available, and the next day's number. Undefined if there is no sign-in activity. */
  signIn?: [today: boolean, nextDay: number];
}
// The delays follow from the default push times, 36000 s (10:00) and 79200 s (22:00). At 9:00 the
// sign-in push is 36000 - 32400 = 3600 s away, or 25 hours if today's reward is taken. At exactly
// 10:00 the difference is 0, which doesn't count as past; at 11:00 the push moves to the next day,
// 23 hours away. The hero push is capped at 1800 s, which also stands in when no time is left.
// Null means that nothing is sent and the result is false.
it.each<[string, Moment, 'subscribeRecruitHall' | 'subscribeDailySign' | 'subscribeTrialTower', number | null]>([
  ['heroes change in 90 s', { left: 90 }, 'subscribeRecruitHall', 90],
  ['heroes change much later', { left: 2000 }, 'subscribeRecruitHall', 1800],
  ['heroes change now', { left: 0 }, 'subscribeRecruitHall', 1800],
  ['sign-in open today', { signIn: [true, 2] }, 'subscribeDailySign', hour],
  ['signed in today', { signIn: [false, 2] }, 'subscribeDailySign', 25 * hour],
  ['exactly at the push', { hours: 10, signIn: [true, 2] }, 'subscribeDailySign', 0],
  ['past the push', { hours: 11, signIn: [true, 2] }, 'subscribeDailySign', 23 * hour],
  ['past the push on the last day', { hours: 11, signIn: [true, 0] }, 'subscribeDailySign', null],
  ['no sign-in', {}, 'subscribeDailySign', null],
  ['tower before its push', { hours: 21 }, 'subscribeTrialTower', hour],
  ['tower past its push', { hours: 23 }, 'subscribeTrialTower', 23 * hour],
])('asks for a push at the right moment: %s', async (_, { hours = 9, left = 0, signIn }, operation, delay) => {
  at(hours);
  hallLeft = left;
  signData = signIn && able(...signIn);
  expect(await module[operation]()).toBe(delay === null ? false : 1);
  expect(sent.map(request => request.delayTime)).toEqual(delay === null ? [] : [delay]);
});

it('shows a push as on until it is due, as long as the player hasn’t decided', async () => {
  hallLeft = 90;
  await module.subscribeRecruitHall();
  module.updateTempSubscriptionStatuses();
  expect([module.isRecruitHallHeroRefreshSubscribed(), module.isTrialTowerRewardSettlementSubscribed()]).toEqual([true, false]);
  // The push was due at 9:01:30. The statuses aren't updated again here, so the clock alone must
  // turn it off.
  at(9, 2);
  expect(module.isRecruitHallHeroRefreshSubscribed()).toBe(false);
  // With a decision from the player the due time no longer matters: the accepted message is on
  // although its push is past.
  await decide({ [hall]: 'accept', [tower]: 'ban' });
  expect([module.isRecruitHallHeroRefreshSubscribed(), module.isTrialTowerRewardSettlementSubscribed()]).toEqual([true, false]);
});

it('explains where to allow messages that were refused, and asks quietly only for accepted ones', async () => {
  await decide({ [hall]: 'reject', [tower]: 'ban' });
  // With `true` the module asks quietly: neither message is sent and no hint appears.
  expect([await module.subscribeRecruitHall(true), await module.subscribeTrialTower(true)]).toEqual([false, false]);
  expect(guide).not.toHaveBeenCalled();
  // Without it, "reject" leads to the hint and no request, while "ban" still lets a request
  // through.
  expect([await module.subscribeRecruitHall(), await module.subscribeTrialTower()]).toEqual([false, 1]);
  expect([guide.mock.calls.length, sent.map(request => request.pushTmplId)]).toEqual([1, [tower]]);
  // The main switch outweighs an accepted message: nothing is sent, and the hint appears a second
  // time.
  await decide({ [tower]: 'accept' }, false);
  expect([await module.subscribeTrialTower(), module.isTrialTowerRewardSettlementSubscribed(), guide.mock.calls.length]).toEqual([
    false,
    false,
    2,
  ]);
});

it('sends one accepted message with each press of a button', async () => {
  signData = able(true, 1);
  await decide({ [hall]: 'accept', [sign]: 'accept', [tower]: 'reject' });
  // `sent` isn't cleared between presses, so the lists are cumulative. The first press sends the
  // sign-in message, the second the hero one, and the third adds nothing, as both are already
  // requested and the tower message is refused.
  for (const expected of [[sign], [sign, hall], [sign, hall]]) {
    EventManager.Instance.emit(EventEnum.BUTTON_TOUCH_ENDED);
    await settle();
    expect(sent.map(request => request.pushTmplId)).toEqual(expected);
  }
});

// Nothing is awaited here, so the request has to go out while the event is being emitted.
it('asks at fitting moments, not more often than once a minute', () => {
  const press = (): void => EventManager.Instance.emit(EventEnum.TRIAL_TOWER_REWARD_CLICK);
  press();
  press();
  // Exactly 60 s after the first request is still too early; one second more is enough.
  at(9, 1);
  press();
  expect(sent).toHaveLength(1);
  GameTime.setGameTime(GameTime.getGameTimeMS() + 1000);
  press();
  expect(sent).toHaveLength(2);
});

it.each([
  ['all accepted', { [hall]: 'accept', [sign]: 'accept', [tower]: 'accept' }, true, true, 0],
  ['one undecided', { [hall]: 'accept', [sign]: 'accept' }, true, false, 0],
  ['one refused', { [hall]: 'accept', [sign]: 'accept', [tower]: 'reject' }, true, false, 1],
  ['messages switched off', { [hall]: 'accept' }, false, false, 1],
])('subscribes to all: %s', async (_, itemSettings, mainSwitch, result, guides) => {
  // The player's choice changes while the request is being answered, so the module has to read the
  // settings after the success to get the expected result.
  answer = callbacks => {
    setting = { mainSwitch, itemSettings };
    callbacks.success?.(1);
  };
  expect(await module.subscribeAll()).toBe(result);
  // All three templates go out in a single request. An undecided message makes the result false
  // without a hint; a refusal or the main switch being off brings one.
  expect([guide.mock.calls.length, sent]).toEqual([guides, [{ subscribeTmplIds: [hall, sign, tower] }]]);
});

it('starts once the feature opens', () => {
  const isFeatureUnlock = vi.fn(() => false);
  restores.push(replaceService('FeatureUnlockModule', { isFeatureUnlock }));
  const later = new SubscriptionModule();
  // Spies on this instance alone, because the module from `beforeEach` hears the same events.
  const start = vi.spyOn(later, 'initialize');
  later.onLoginSuccess();
  EventManager.Instance.emit(EventEnum.FEATURE_UNLOCK_EVENT, { FeatureType: 1 });
  expect(start).not.toHaveBeenCalled();
  // `isFeatureUnlock` still returns false, so the type in the event must be enough to start the
  // module.
  EventManager.Instance.emit(EventEnum.FEATURE_UNLOCK_EVENT, { FeatureType: pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_SUBSCRIBE });
  expect(start).toHaveBeenCalledOnce();
});
