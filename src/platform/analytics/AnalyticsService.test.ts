/*
 * Checks the text that `AnalyticsService` hands to `send` and the calls that reach the publisher's
 * SDK. Each test gets a new service, so records and ids from one test can't leak into the next.
 * `send` is replaced by a collector of texts, and the SDK by a proxy that writes down calls of
 * whatever name. The clock is fixed, which allows whole records to be compared as strings.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { openScene } from '#engine/scene';
import { GameTime } from '#framework/clock/GameTime';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { replaceService } from '#framework/services';
import { GameSetting } from '#framework/util/GameSetting';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { AnalyticsService } from './AnalyticsService';
import { NativeReporter } from './NativeReporter';

/**
 * Hoisted together with the mocks below, which read it at each access, so a test can switch the
 * platform or the region midway.
 */
const build = vi.hoisted(() => ({ platform: 0, overseas: false }));
vi.mock('#settings/runtime', async original => ({
  ...(await original<object>()),
  get RUNTIME_PLATFORM() {
    return build.platform;
  },
  isOverseas: () => build.overseas,
}));
vi.mock('#settings/platformNames', async original => ({
  ...(await original<object>()),
  APP_WECHAT_ID: 'fallback app',
  // The key 3 is BYTEDANCE_MINI_GAME.
  APP_ID_MAP: { 3: 'own app' },
}));

const brief = { UID: 'account', RoleID: 'role', ServerID: 4, SrvGroupID: 2, VIPLevel: 6 };
const login = { RichUserInfo: { BriefUserInfo: brief } } as pb.UserGameInfo;

let service: AnalyticsService;
let sent: string[];
let sdk: [string, ...unknown[]][];
/**
 * Parses the latest record. It throws if nothing was sent, so tests that expect silence look at
 * `sent` itself.
 */
const last = () => JSON.parse(sent.at(-1)!);

beforeEach(() => {
  Logger.level = LogLevel.FATAL;
  // Written with the offset +08:00 because records carry the day of that zone: in UTC this moment
  // still belongs to 28 February, but `fday` is 20260301.
  vi.useFakeTimers({ now: Date.parse('2026-03-01T01:02:03+08:00') });
  openScene();
  GameTime.init();
  GameSetting.Instance.init();
  build.platform = GAME_PLATFORM.DESKTOP_BROWSER;
  build.overseas = false;
  sdk = [];
  sent = [];
  vi.stubGlobal(
    'CorvelSDK',
    new Proxy(
      {},
      {
        // Answers to any method name, so a test fails on an unexpected SDK call instead of missing
        // it.
        get:
          (_, name: string) =>
          (...args: unknown[]) =>
            void sdk.push([name, ...args]),
      },
    ),
  );
  // Built directly rather than taken from `Instance`, since the records and the app id last as
  // long as the service.
  service = new AnalyticsService();
  vi.spyOn(service, 'send').mockImplementation(text => void sent.push(text));
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it('sends the 22 beacons of a launch with what is known at each', () => {
  build.platform = GAME_PLATFORM.BYTEDANCE_MINI_GAME;
  for (let step = 1; step <= 22; step++) {
    // The device id comes at step 10 but shows only from step 18. The record keeps its first ids
    // until the login brings a `uid`, and is then filled anew with all of them.
    if (step === 10) service.setDeviceID('open id');
    if (step === 18) service.onLoginSuccess(login);
    service.onEnterGameReport(step);
  }
  // Step 0 is dropped before both the SDK and the record, so the counts below stay at 22.
  service.onEnterGameReport(0);
  // Steps 1 to 17 use the fallback app id. The login before step 18 switches to the id of the
  // platform.
  expect(sdk).toEqual(Array.from({ length: 22 }, (_, i) => ['reportAnalytics', i < 17 ? 'fallback app' : 'own app', i + 1]));

  const records = sent.map(text => JSON.parse(text));
  expect(records.map(r => r.login_step)).toEqual(Array.from({ length: 22 }, (_, i) => i + 1));
  const known = (i: number) => ({ uid: records[i].uid, device_id: records[i].device_id, customer_id: records[i].customer_id });
  expect(known(16)).toEqual({ uid: '', device_id: 'unkown', customer_id: '' });
  expect(known(17)).toEqual({ uid: 'role', device_id: 'open id', customer_id: 'account' });
});

it('writes a record in the agreed order, without what has no value', () => {
  service.onAdvertReport(4, 2);
  // The version is read back from the record, so that a new release doesn't break the comparison.
  const { version } = last();
  const common = `"platform":"ironquill_cn","fday":20260301,"ftime":1772298123,"version":"${version}","brand":"headless","os":"Linux","os_info":""`;
  const place = `"ip":"","lang":"","timezone":"8","country":"","package":1,"login_type":1,"uid":"","bak":"","customer_id":"","area_id":0`;
  const own = `"server_group_id":0,"scene_id":4,"ad_channel":"wx","advert_step":2,"income":0,"adjustid":"","protocol":"t_advert"`;
  // Compares text, not objects, since the order of the keys matters. `device_id` is absent because
  // it is still undefined, while empty strings and zeros are written.
  expect(sent).toEqual([`{${common},${place},${own}}`]);
});

it('resets a record before each use, but keeps what its kind keeps', () => {
  service.onLoginSuccess(login);
  service.onUserBehaviorReport(1, 2, 3, 4, 5, 1, 7, 8, 9);
  // The second login raises the VIP level to 7, yet `bak` below still says 6: it is written once,
  // when the user track record is created.
  service.onLoginSuccess({ RichUserInfo: { BriefUserInfo: { ...brief, VIPLevel: 7 } } } as pb.UserGameInfo);
  service.onShowActivityReport(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HOT_SALE, 2, 1);
  expect(last()).toMatchObject({
    user_action: 5,
    trigger_time: 1,
    is_red_dot: 1,
    gear: 0,
    product_id: 0,
    vip_lvl: 0,
    bak: '{"vip_lvl":6}',
  });

  service.onPushStatReport('push', 'batch', 'content', 'message', 1, 1);
  // The record still holds `send_result` 1 from the line before. Leaving it out here must remove
  // the key, while the missing ids turn into empty strings.
  service.onPushStatReport(undefined, 'batch', undefined, undefined, 2);
  expect(last()).toMatchObject({ push_id: '', batch_id: 'batch', content_id: '', msg_id: '', event_type: 2 });
  expect(last()).not.toHaveProperty('send_result');
});

it('names the version of overseas builds', () => {
  build.overseas = true;
  service.onNoviceStepReport(3);
  // This text has a space after the colon. The one of the user track below comes from
  // `JSON.stringify` and has none, so the two patterns differ.
  expect(last().bak).toMatch(/^\{"extra_version": "[\d.]+"\}$/);
  service.onUserBehaviorReport(1, 2, 3, 4);
  expect(last().bak).toMatch(/^\{"vip_lvl":0,"extra_version":"[\d.]+"\}$/);
});

describe('purchases', () => {
  const A = pb.ACTIVITY_TYPE;
  // The last case has a report scene but no campaign, so its pay step is sent while the SDK hears
  // nothing.
  it.each([
    [A.ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK, pb.REPORT_SCENE_TYPE.REPORT_SCENE_TYPE_GIFT_PACK, 'PurchaseDiscountGift'],
    [A.ACTIVITY_TYPE_GROWTH_FUND, pb.REPORT_SCENE_TYPE.REPORT_SCENE_TYPE_STARTER_PACK, 'PurchaseGrowthPass'],
    [A.ACTIVITY_TYPE_HAVOC_TEMPLE_PACK, pb.REPORT_SCENE_TYPE.REPORT_SCENE_TYPE_HAVOC_PACK, undefined],
  ])('of activity %i', (activity, scene_id, campaign) => {
    service.onActivityPaySuccessReport(activity, 11, 600, 'order');
    expect(last()).toMatchObject({ pay_step: 107, scene_id, gift_pack_id: 11, cost: 600, order_id: 'order', protocol: 't_pay_step' });
    expect(sdk).toEqual(campaign ? [['reportActivityBehavior', { activity_id: campaign }]] : []);
    service.onTriggerActivityPayReport(activity);
    // The pay record is reused, so this also proves that the pack, the cost and the order id of
    // the purchase before are gone.
    expect(last()).toMatchObject({ pay_step: 101, gift_pack_id: 0, cost: 0, order_id: '' });
  });

  it('of activities that nobody counts are not reported', () => {
    // This activity has no report scene, and both kinds of report are skipped without one.
    service.onShowActivityReport(A.ACTIVITY_TYPE_INIT, 1, 0);
    service.onActivityPaySuccessReport(A.ACTIVITY_TYPE_INIT, 1, 1, '');
    expect(sent).toEqual([]);
  });
});

it('tells the campaigns only of their bosses', () => {
  for (const unit of [8003303, 1]) NativeReporter.Instance.killBoss(unit);
  expect(sdk).toEqual([['reportActivityBehavior', { activity_id: 'Boss', progress: '6' }]]);
});

describe('dungeons', () => {
  const M = pb.MAP_TYPE;
  const observed = (Value: number) => ({ Value });
  const battle = { getCurrentLevelIndex: () => 3, getMapToken: () => 'map', getCurrentLevelData: () => ({ getPowerValue: () => 90 }) };
  // The fakes hold only what the dungeon report reads. Their numbers mostly differ, so that a
  // value taken from the wrong module is noticed.
  const rooms = {
    TeamModule: { Data: { TeamLevel: observed(12), StartingPowerVal: observed(80) } },
    DungeonCenterModule: {
      curFloorInfo: { FloorIndex: 2 },
      scrollDungeonCfg: { DungeonDifficulty: 1, DungeonLevel: 5, PowerValue: 70 },
      scrollDungeonInfo: { DungeonToken: 'scroll' },
    },
    DragonNestModule: { Data: { getCurrentBattleData: () => battle, getCurrentPower: () => 85, getSeasonID: () => 4 } },
    GuildBossModule: { Data: { CurrentBattleData: { CurrentLevelData: { DifficultID: 2, StageID: 6 }, MapToken: 'boss' } } },
    GuildModule: { Data: { GuildID: 'guild' } },
  };
  const team = { team_lvl: 12, combat_power: 80, dungeon_status: 1, dungeon_user_option: 2 };
  const scroll = { dungeon_type: 2, curr_gear: 2, dungeon_diff: 1, dungeon_lvl: 5, combat_power_suggest: 70, dungeon_id: 'scroll' };
  // Its `combat_power` of 85 comes from the nest's own data and replaces the team's 80, as
  // `expected` is spread after `team` below.
  const nest = {
    dungeon_type: 5,
    dungeon_lvl: 3,
    curr_gear: 3,
    combat_power_suggest: 90,
    combat_power: 85,
    dungeon_id: 'map',
    season_id: 4,
  };
  const boss = { dungeon_type: 6, dungeon_diff: 2, curr_gear: 2, dungeon_lvl: 6, dungeon_id: 'boss', family_id: 'guild' };
  it.each([
    ['world', M.MAP_TYPE_WORLD, { dungeon_type: 0, dungeon_id: '' }],
    ['scroll dungeon', M.MAP_TYPE_SCROLL_DUNGEON, scroll],
    ['dragon nest', M.MAP_TYPE_DRAGON_NEST, nest],
    ['guild boss', M.MAP_TYPE_GUILD_BOSS, boss],
  ])('%s', (_, map, expected) => {
    const put = Object.entries(rooms).map(([name, room]) => replaceService(name as never, room as never));
    service.onDungeonReport(map, 1, 2);
    // Undone before the assertion, so that a failed comparison leaves no fake modules to later
    // tests.
    for (const undo of put) undo();
    expect(last()).toMatchObject({ ...team, ...expected });
  });

  it('are reported even when the team and the dungeons’ centre are missing', () => {
    // No modules are put in place here: the report must fall back to zeros and empty strings
    // instead of throwing.
    service.onDungeonReport(M.MAP_TYPE_SUMMON_DUNGEON, 1, 1);
    expect(last()).toMatchObject({ dungeon_type: 1, team_lvl: 0, curr_gear: 0, dungeon_id: '' });
  });
});
