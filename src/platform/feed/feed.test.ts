/*
 * Checks the feed cards from the offer to the start of the game, against a stubbed host SDK, with
 * the game's own event bus and storage. The setup selects the ByteDance host and a fixed date. A
 * test then changes the platform, the launch source, the subscription state or the clock, and
 * reads what reached the host from `sent` and `reported`, and what the player saw from `toast`.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import '#map/GameMapManager';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { replaceService, services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { JumpUtils } from '#ui/jump/JumpUtils';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { closeLayers, openLayers } from '#ui/views/screen.testing';
import type { SdkCallbacks, SubscriptionRequest } from '../hosts/sdkOperations';
import { FeedGameSubscribeUtils as feed } from './FeedGameSubscribeUtils';

/**
 * The mock factory below is moved above the imports, so the object it reads must be hoisted too.
 */
const build = vi.hoisted(() => ({ platform: 0 }));
vi.mock('#settings/runtime', async original => ({
  ...(await original<object>()),
  // A getter, so that a test can switch the host after the modules have loaded.
  get RUNTIME_PLATFORM() {
    return build.platform;
  },
}));

const { FEED_GAME_SCENE: Feed, HERO_BUBBLE_SCENE: Bubble } = pb;
/**
 * From 'arena' this makes the MainScene 'main-arena', so the two IDs cannot be confused in an
 * expectation.
 */
const row = (Scene: pb.FEED_GAME_SCENE, ContentID: string, Times = 0) => ({ Scene, MainScene: `main-${ContentID}`, ContentID, Times });
const rows = [
  row(Feed.FEED_GAME_SCENE_CHALLENGE_ARENA, 'arena'),
  row(Feed.FEED_GAME_SCENE_HERO_PUB_HERO_RARE, 'rare'),
  row(Feed.FEED_GAME_SCENE_HERO_PUB_HERO, 'hero'),
  row(Feed.FEED_GAME_SCENE_WORLD_BOX_REFRESH, 'box', 10),
  row(Feed.FEED_GAME_SCENE_WORLD_BOX_LIMIT, 'boxes', 50),
];
const sent: SubscriptionRequest[] = [];
let isSubscribed = false;
let source = '';
const toast = vi.fn();
const reported = vi.fn();
let players = 0;
/**
 * Returns the raw text, so that the tests also fix the stored format of day and count.
 */
const stored = (): string | null => StorageManager.Instance.getWithUID(StorageKey.PUB_RECRUIT_TIMES);

beforeEach(() => {
  // Months count from 0, so this is noon on 23 August 2024. Only Date is faked; timers run as
  // usual.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 7, 23, 12) });
  openLayers();
  // A new user for each test, since marks and counts are stored per user and would otherwise carry
  // over.
  StorageManager.Instance.setUID(`feed${++players}`);
  build.platform = GAME_PLATFORM.BYTEDANCE_MINI_GAME;
  sent.length = 0;
  isSubscribed = false;
  toast.mockReset();
  reported.mockReset();
  // Whatever table is asked for, these rows come back.
  vi.spyOn(ConfigModule, 'getConfigAry').mockReturnValue(rows as never);
  vi.spyOn(GameViewCtrl.Instance, 'showToast').mockImplementation(toast);
  vi.stubGlobal('tt', {});
  vi.stubGlobal('CorvelSDK', {
    // Answers at once, so a test can look at `sent` right after the call without waiting.
    getSubscribeStatusByID: (_: object, { success }: SdkCallbacks) => success?.(isSubscribed),
    sendMessage: (request: SubscriptionRequest) => sent.push(request),
    reportScene: reported,
    // Read at the time of the call, so a test may set `source` after the setup.
    getUserSource: () => source,
  });
});
afterEach(() => {
  closeLayers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it('offers a card once a day, whatever the player answers', () => {
  feed.showSubscribeView(Feed.FEED_GAME_SCENE_CHALLENGE_ARENA);
  // Stopped by the day's mark, so one request is expected below.
  feed.showSubscribeView(Feed.FEED_GAME_SCENE_CHALLENGE_ARENA);
  expect(sent).toEqual([{ subscribeTmplIds: ['main-arena'], tmplType: 'system', params: ['arena'] }]);
  // Only some twelve hours later, but a new calendar day, which is what counts.
  vi.setSystemTime(new Date(2024, 7, 24, 0, 1));
  feed.showSubscribeView(Feed.FEED_GAME_SCENE_CHALLENGE_ARENA);
  expect(sent).toHaveLength(2);
  isSubscribed = true;
  // This card has not been offered yet, but the host reports it as subscribed, so no request
  // follows.
  feed.showSubscribeView(Feed.FEED_GAME_SCENE_WORLD_BOX_LIMIT);
  // This scene has no card.
  feed.showSubscribeView(Feed.FEED_GAME_SCENE_INIT);
  expect(sent).toHaveLength(2);
});

it('offers the recruit hall after three recruits of a day', () => {
  // Seven recruits from the day before must count as none, so the next one gives 1, not 8.
  StorageManager.Instance.setWithUID(StorageKey.PUB_RECRUIT_TIMES, '2024-08-22|7');
  feed.init();
  feed.onPubRecruit();
  expect(stored()).toBe('2024-08-23|1');
  feed.onPubRecruit();
  // The event does not count a recruit; it only compares the count with the limit. Here 2 is below
  // 3, and the day's mark stays unset.
  EventManager.Instance.emit(EventEnum.PUB_RECRUIT_FINISH);
  expect(sent).toEqual([]);
  feed.onPubRecruit();
  EventManager.Instance.emit(EventEnum.PUB_RECRUIT_FINISH);
  // The rare card travels as a second content ID in the same request.
  expect(sent.map(({ params }) => params)).toEqual([['hero', 'rare']]);
  feed.resetRecruitTimes();
  expect(stored()).toBe('2024-08-23|3');
  // Midnight of the next day: the stored day no longer matches, so the reset writes 0 where it
  // kept 3 before.
  vi.setSystemTime(new Date(2024, 7, 24));
  feed.resetRecruitTimes();
  expect(stored()).toBe('2024-08-24|0');
  // The event bus is shared, so listeners left on it would also react in later tests.
  feed.destroy();
});

it('reports a look into the recruit hall to the host, not to the player', () => {
  feed.init();
  EventManager.Instance.emit(EventEnum.PUB_INIT_FINISH_EVENT);
  // The event calls reportScene directly. The toast belongs to showHeroBubble, which is not
  // involved.
  expect([reported.mock.calls.length, toast.mock.calls]).toEqual([1, []]);
  feed.destroy();
});

// The case of 0 matters because rows of other cards have Times 0; they are passed over since their
// scenes are not chest scenes.
it.each([
  [10, Feed.FEED_GAME_SCENE_WORLD_BOX_REFRESH],
  [50, Feed.FEED_GAME_SCENE_WORLD_BOX_LIMIT],
  [0, Feed.FEED_GAME_SCENE_INIT],
  [11, Feed.FEED_GAME_SCENE_INIT],
])('%i chests of a day', (times, scene) => expect(feed.getWroldBoxClaimSceneByTimes(times)).toBe(scene));

it('does nothing on other hosts', () => {
  build.platform = GAME_PLATFORM.WECHAT_GAME;
  // A source that would lead to a bubble and a toast on the ByteDance host, so the empty toast
  // list shows that the platform check works.
  source = `FeedGame_1_{"scene":${Feed.FEED_GAME_SCENE_MAIL_REWARD}}`;
  feed.showSubscribeView(Feed.FEED_GAME_SCENE_CHALLENGE_ARENA);
  feed.onPubRecruit();
  feed.resetRecruitTimes();
  feed.startCheck();
  // Null rather than a count of 0: nothing was written for this user.
  expect([sent, stored(), toast.mock.calls]).toEqual([[], null, []]);
});

describe('a start from a card', () => {
  const controller = { isBubbleActive: vi.fn(() => false), showBubble: vi.fn(), hideBubble: vi.fn() };
  let restore: () => void;
  beforeEach(() => {
    const line = { ID: 5, SkinID: 2, getRandomTextID: () => 31 };
    const SceneMap = new Map([[Bubble.HERO_BUBBLE_SCENE_EMAIL_REWARDS, { Items: [line] }]]);
    restore = replaceService('HeroBubbleManager', { SceneMap } as never);
    // With one hero and one line, the random choices have a single outcome.
    const heroes = [{ UnitID: 9, getUnitController: () => controller }];
    services.GameMapManager.CurMapManager = { MapView: { getHeroUnitList: () => heroes } } as never;
    languages.hero_bubble_31 = '有新的邮件奖励！';
  });
  afterEach(() => restore());

  it('lets a hero speak until the bubble is hidden', () => {
    source = `FeedGame_1_{"scene":${Feed.FEED_GAME_SCENE_MAIL_REWARD}}`;
    feed.init();
    feed.startCheck();
    // Text 31, skin 2 and a duration that lasts until the bubble is hidden.
    expect(controller.showBubble.mock.calls).toEqual([['有新的邮件奖励！', 2, Number.MAX_SAFE_INTEGER, 1]]);
    expect(toast.mock.calls).toEqual([['reportScene']]);
    // Reaches the bubble through the listener from init and the controller remembered when it was
    // shown.
    EventManager.Instance.emit(EventEnum.HIDE_HERO_BUBBLE_EVENT);
    expect(controller.hideBubble).toHaveBeenCalledOnce();
    feed.destroy();
  });

  it('opens the recruit hall for its own cards', () => {
    const jump = vi.spyOn(JumpUtils, 'jumpTo').mockResolvedValue();
    source = `FeedGame_1_{"scene":${Feed.FEED_GAME_SCENE_HERO_PUB_HERO}}`;
    feed.startCheck();
    // Only the first argument is compared, as the second is a new callback on each call. This card
    // has no bubble, hence no toast.
    expect([jump.mock.calls[0][0], toast.mock.calls]).toEqual([pb.JUMP_TYPE.JUMP_TYPE_PUB, []]);
  });
});
