/*
 * Logs one client in to a peer in memory and checks what its modules know and do from then on.
 * `beforeAll` takes the login through its steps by hand, and the tests share the resulting peer,
 * client, spies and `heard`. They therefore depend on their order: the test of the listed
 * activities reads `heard` as the login left it, and the one after it empties the list. Broadcasts
 * from the peer drive the later tests, and time passes for the client through `client.run`, in
 * milliseconds.
 */
import { afterAll, beforeAll, describe, expect, it, type MockInstance, vi } from 'vitest';
import { ActivityConfigManager } from '#activities/core/ActivityConfigManager';
import { AsyncModuleList, gameModules, ModuleList } from '#app/ModuleList';
import { ManagerMap, ModuleMap } from '#app/ModuleMap';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { DataBridge } from '#framework/DataBridge';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { BroadcastService } from '#net/BroadcastService';
import { joinInMemory } from '#peer/memory';
import { Peer } from '#peer/Peer';
import { serverFor } from '#peer/servers';
import { rows } from '#peer/tables';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import { thisBuild } from '#settings/thisBuild';
import { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { nextTurn, stopClocks, TestClient } from '../network/TestClient';

const { ACTIVITY_TYPE_STARTER_PACK, ACTIVITY_TYPE_NOVICE_SIGN, ACTIVITY_TYPE_UNIVERSAL_STORE_QIXI, ACTIVITY_TYPE_TAPTAP_SIGN } =
  pb.ACTIVITY_TYPE;
const titleDot = pb.RED_DOT_TYPE.RED_DOT_TYPE_USER_TITLE;

let peer: Peer;
let client: TestClient;
let refreshMenu: MockInstance;
let levelReports: MockInstance;
const heard: string[] = [];

beforeAll(async () => {
  stopClocks();
  peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  // Leaves the peer with exactly two activities. Later tests expect these and no others, in this
  // order.
  peer.handlers.activities.clear();
  for (const type of [ACTIVITY_TYPE_STARTER_PACK, ACTIVITY_TYPE_NOVICE_SIGN]) peer.handlers.activity(type, { runs: 'newcomer' });
  // Keeps the chat quiet, since its first line refreshes the menu, too.
  peer.chat.isQuiet = true;
  client = await TestClient.enter(peer, joinInMemory(peer));
  // Config rows come straight from the peer's tables, so both sides work from the same data.
  vi.spyOn(ConfigModule, 'getConfigAry').mockImplementation(rows);
  services.MenuViewManager.initPageMenuViewCtrl();
  // The menu's controller has to be set up before its method can be spied on. Both spies still
  // call the real methods and only count the calls.
  refreshMenu = vi.spyOn(services.MenuViewManager.getMenuViewCtrlWithPageEnum()!, 'updateFuncMenu');
  levelReports = vi.spyOn(AnalyticsService.Instance, 'onTeamLevelReport');
  BroadcastService.Instance.init();
  // Listens before the login, so that its events are caught, too. An event without a type is
  // recorded by its bare name, thanks to the default and `trim`.
  for (const name of ['ACTIVITY_ONLINE', 'ACTIVITY_FIRST_OPEN', 'ACTIVITY_OFFLINE', 'ACTIVITY_INFO_INIT'] as const)
    EventManager.Instance.on(EventEnum[name], (type = '') => heard.push(`${name} ${type}`.trim()), heard);

  const login = await client.wait(client.net.sendMsg(new pb.GameLoginReq({ ServerID: serverFor.settled.id })));
  DataBridge.Instance.setModule(ModuleMap);
  DataBridge.Instance.setManager(ManagerMap);
  // Every module gets the login's data before the first `onGameStart` runs. The starts are awaited
  // one by one, the asynchronous modules last.
  for (const module of ModuleList()) module.onLoginSuccess?.(login!.UserGameInfo!);
  for (const module of [...ModuleList(), ...AsyncModuleList()]) await module.onGameStart?.();
  await client.run(3000);
});
afterAll(() => void vi.useRealTimers());

describe('the registry', () => {
  it('holds every module once, and gives most of them by name', () => {
    const modules = ModuleList();
    // A set as large as the array means that no module is listed twice. The counts are exact, so
    // whoever adds or removes a module has to change them here.
    expect([modules.length, new Set(modules).size, Object.keys(ModuleMap).length, Object.keys(ManagerMap).length]).toEqual([62, 62, 62, 6]);
    expect(ModuleList()).toEqual(modules);
    // The order matters as well as the content, since the login calls the modules' hooks in the
    // order of this list.
    expect([modules[1], modules.at(-1)]).toEqual([gameModules.RedDotModule.Instance, gameModules.DragonNestModule.Instance]);
    expect(DataBridge.Instance.getModule('TeamModule')).toBe(services.TeamModule);
    expect(DataBridge.Instance.getModule('ElementTowerModule')).toBeUndefined();
  });

  it('calls functions by name, and only warns if there is no such function', () => {
    const bridge = DataBridge.Instance;
    // The `false` is the function's own answer. A call that found no function would give
    // `undefined`, as below.
    expect(bridge.safeCallManagerFunc('GameMapManager', 'checkCurrentMapType', pb.MAP_TYPE.MAP_TYPE_WORLD)).toBe(false);
    // An unknown name gives `undefined`, but an empty one makes `getModule` return `null`.
    expect([bridge.safeCallModuleFunc('TeamModule', 'noSuchThing'), bridge.safeCallModuleFunc('', 'x'), bridge.getModule('')]).toEqual([
      undefined,
      undefined,
      null,
    ]);
  });
});

describe('after the login', () => {
  it("the publisher is told the team's level, also when it changes", () => {
    services.TeamModule.syncTeamLevel(41);
    services.TeamModule.syncTeamLevel(40);
    // The first '40' was reported during the login, before this test began. The second change puts
    // the level back to that value, so later tests find it as it was.
    expect(levelReports.mock.calls).toEqual([['40'], ['41'], ['40']]);
  });

  it('the player, the team and the inventory are known', () => {
    const { Data } = services.PlayerModule;
    expect([Data.Level, Data.ServerID, Data.getIsPayClose()]).toEqual([40, 2, false]);
    // Power and experience are compared with bounds, not exact amounts, so small changes to the
    // team don't break the test.
    expect(services.TeamModule.Data.StartingPowerVal.Value).toBeGreaterThan(10_000);
    expect(services.TeamModule.Data.NextTeamLevelExp).toBeGreaterThan(services.TeamModule.Data.TeamExp.Value);
    expect(services.PropModule.isEnough(pb.PROP_ID.PROP_ID_GEM, 20_000, false, false)).toBe(true);
    expect(services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_BAG)).toBe(true);
  });

  it("the server's red dots light up and go out", async () => {
    peer.push(pb.BroadcastRedDotInfo, { RedDotInfos: [{ RedDotType: titleDot, Count: 2 }] });
    await client.run(200);
    expect(services.RedDotModule.getRedDotCount(titleDot)).toBe(2);
    // The count drops at once: nothing runs between this call and the check, so no reply from the
    // server is needed.
    services.RedDotModule.cleanRedDot(titleDot);
    expect(services.RedDotModule.getRedDotCount(titleDot)).toBe(0);
  });

  it('the listed activities run', () => {
    // Each activity is announced in the order in which the peer got it, and the end of the list is
    // signalled only after both.
    expect(heard).toEqual([
      `ACTIVITY_ONLINE ${ACTIVITY_TYPE_STARTER_PACK}`,
      `ACTIVITY_ONLINE ${ACTIVITY_TYPE_NOVICE_SIGN}`,
      'ACTIVITY_INFO_INIT',
    ]);
    const entries = services.MenuModule.getPageMenuData(MenuPageEnum.MAIN).map(({ menuID }) => menuID);
    expect(entries).toEqual([MenuIDEnum.ACT_FIRST_PAY, MenuIDEnum.ACT_NOVICE_SIGN]);
    // Two activities came, yet the menu was refreshed once. The spy counts from `beforeAll` on, so
    // an earlier test that refreshes the menu would break this, too.
    expect(refreshMenu).toHaveBeenCalledOnce();
  });

  it('an announced activity runs until its end time; one without a module is only recorded', async () => {
    heard.length = 0;
    const { Data } = services.ActivityModule;
    // End times are in whole seconds, while `Date.now()` gives milliseconds.
    const now = Math.floor(Date.now() / 1000);
    const announce = (ScheduleID: number, ActivityType: pb.ACTIVITY_TYPE, EndTime: number) => ({ ScheduleID, ActivityType, EndTime });
    const configs = ActivityConfigManager.Instance;
    // Keeps the real method, bound to its object, before the spy replaces it. Calling
    // `configs.getActivityInfoConfig` inside the mock would call the mock again, without end.
    const rowOf = configs.getActivityInfoConfig.bind(configs);
    vi.spyOn(configs, 'getActivityInfoConfig').mockImplementation(type =>
      type === ACTIVITY_TYPE_UNIVERSAL_STORE_QIXI ? null : rowOf(type),
    );
    const infos = [announce(7, ACTIVITY_TYPE_NOVICE_SIGN, now + 5), announce(8, ACTIVITY_TYPE_TAPTAP_SIGN, now + 5)];
    peer.push(pb.BroadcastActivityInfo, { ActivityInfos: [...infos, announce(9, ACTIVITY_TYPE_UNIVERSAL_STORE_QIXI, now + 99)] });
    await client.run(2000);
    // Three activities were announced, but just the novice sign raises events. The second is found
    // by its schedule below, and the third has no data.
    expect(heard).toEqual([`ACTIVITY_ONLINE ${ACTIVITY_TYPE_NOVICE_SIGN}`, `ACTIVITY_FIRST_OPEN ${ACTIVITY_TYPE_NOVICE_SIGN}`]);
    expect(Data.getActivityInfoByActivityType(ACTIVITY_TYPE_TAPTAP_SIGN)?.ScheduleID).toBe(8);
    // Without a row in the table, this version of the client doesn't know the activity.
    expect(Data.getActivityDataByActivityType(ACTIVITY_TYPE_UNIVERSAL_STORE_QIXI)).toBeNull();
    // That makes 8 s since the announcement, past the end at 5 s. At the checks above only 2 s had
    // gone by.
    await client.run(6000);
    expect(heard.at(-1)).toBe(`ACTIVITY_OFFLINE ${ACTIVITY_TYPE_NOVICE_SIGN}`);
    expect(Data.activityDataList.map(({ activityType }) => activityType)).toEqual([ACTIVITY_TYPE_STARTER_PACK]);
  });

  it('closing payment ends the activities that cost money, and only those; opening it brings them back', async () => {
    const { Data } = services.ActivityModule;
    peer.push(pb.BroadcastPaySwitch, { IsPayClose: true });
    await client.run(3000);
    await nextTurn();
    // The starter pack is gone. The novice sign, which had ended in the test before, is listed
    // again.
    expect(Data.activityDataList.map(({ activityType }) => activityType)).toEqual([ACTIVITY_TYPE_NOVICE_SIGN]);
    peer.push(pb.BroadcastPaySwitch, { IsPayClose: false });
    await client.run(3000);
    await nextTurn();
    expect(Data.getActivityDataByActivityType(ACTIVITY_TYPE_STARTER_PACK)?.activityType).toBe(ACTIVITY_TYPE_STARTER_PACK);
  });
});
