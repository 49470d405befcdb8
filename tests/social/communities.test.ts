/*
 * Drives a running game client, on a stubbed mini-game host, through the community pages, the fan
 * group, the game club, following the account, sharing a recording and the overseas pages. Each
 * test enters a game, gives the host's functions chosen answers and taps labels as a player would.
 * It then compares gems, red dots, open pages and the requests sent. A host function that stays
 * silent stands for a host that doesn't reply. Spies on client modules are placed once a game is
 * running, and gems are counted just before the step that should pay them.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { EventEnum } from '#framework/lists/EventEnum';
import { Profile } from '#peer/handlers/player';
import type { Player } from '#peer/Player';
import { Payments } from '#peer/rules/purchases';
import type { SdkCallbacks } from '#platform/hosts/sdkOperations';
import { pb } from '#protocol/pb';
import * as settingsOfPeer from '#settings/runtime';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { endGame, Game } from '../play/Game';
import { closeRewards, enterWithActivities, owned } from '../shop/play';
import { dot, installSdk, openFromMore, requestsTo } from './play';

// This runs after a failed test too, so a stubbed `wx` or `tt` and a game that is still running
// don't reach the next test.
afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

const GEM = pb.PROP_ID.PROP_ID_GEM;
type Host = 'isWXPlatform' | 'isQQPlatform' | 'isByteDancePlatform' | 'isAppTTPlatform' | 'isTapTapPlatform';

/**
 * The module is imported when the helper is called, so the spy lands on the instance that the
 * running game uses. The overseas test below has to patch both the static and the dynamic import
 * of one module, which shows that the two can differ.
 */
const runOn = async (host: Host) => vi.spyOn((await import('#settings/GamePlatform')).GamePlatform, host).mockReturnValue(true);
const resumeApp = async () => (await import('#framework/bus/EventManager')).EventManager.Instance.emit(EventEnum.APPLICATION_RESUME);
/**
 * Builds a host function that reports success at once, within the call itself, and does nothing if
 * the caller passed no success callback.
 */
const succeeds = (result?: unknown) => (callbacks: SdkCallbacks) => callbacks.success?.(result);
const paidMuch = (player: Player): void => void player.part(Payments).paid.push({ time: player.now, cents: 100_000 });

it('shows on each host the tabs that it allows, even if the host never replies', async () => {
  const game = await enterWithActivities({ before: player => player.activities.end(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_TT_FANS_GROUP, 0) });
  const { CommunityModule } = await import('#social/community/CommunityModule');
  installSdk();
  vi.stubGlobal('wx', { getSetting() {} });
  // Opens the page as the given host would show it and returns the first text of each active tab.
  // Without a host, no platform check is mocked.
  const shownOn = async (host?: Host) => {
    const spy = host && (await runOn(host));
    const { tabs } = await game.open('CommunityView');
    const names = tabs.group.node.children.flatMap(tab => (tab.active ? game.texts(tab).slice(0, 1) : []));
    await game.close();
    // Without this, the hosts of earlier rows would stay switched on, and a later row would be
    // tested on several hosts at once.
    spy?.mockRestore();
    expect(game.isOpen('CommunityView')).toBe(false);
    return names;
  };
  // The payment total is high from the start, yet no row of the table below lists the VIP tab. It
  // appears only further down, after the host answers `getVipStatus`.
  CommunityModule.Instance.vip.onLogin(new pb.UserGameInfo({ RichUserInfo: { UserPaymentInfo: { TotalPaymentAmount: 100_000 } } }));
  expect(await shownOn()).toEqual(['公众号']);
  // The tab 玩家群 was missing a line earlier. With a group number it appears without a host and on
  // WX, while the other hosts still hide it.
  vi.spyOn(CommunityModule.Instance, 'qqgroupNumber', 'get').mockReturnValue('123456');
  const table: [Host | undefined, string[]][] = [
    [undefined, ['玩家群', '公众号']],
    ['isWXPlatform', ['游戏圈', '玩家群', '公众号']],
    ['isQQPlatform', ['公众号']],
    ['isAppTTPlatform', ['公众号']],
    ['isTapTapPlatform', ['公众号']],
    ['isByteDancePlatform', []],
  ];
  // The host is passed as the message of the assertion, so a failure names its row.
  for (const [host, tabs] of table) expect(await shownOn(host), host).toEqual(tabs);

  // The group number is still mocked here, so the missing 玩家群 on TapTap is again the host's rule
  // and not a lack of data.
  installSdk({ getVipStatus: succeeds(true) });
  vi.spyOn(game.client.services.ActivityModule.Data, 'getActivityInfoByActivityType').mockReturnValue(new pb.ActivityInfo());
  expect(await shownOn('isTapTapPlatform')).toEqual(['福利', '公众号', 'VIP']);
  expect(await shownOn('isByteDancePlatform')).toEqual(['VIP']);
  expect(dot(game, RedDotEnum.RED_DOT_TYPE_ACTIVITY_COMMUNITY)).toBe(0);
});

it('leads to the official account by its name, and has no entry without one', async () => {
  let game = await enterWithActivities({ build: { officialAccount: '' } });
  await game.tap('更多');
  expect([game.sees('粉丝团'), game.sees('社区'), dot(game, RedDotEnum.RED_DOT_TYPE_COMMUNITY_MENU_ICON)]).toEqual([true, false, 0]);

  // The second game takes the default build settings, in which the account is called 晨曦大陆. The spy
  // has to be set on this game's own client, so it comes after entering.
  game = await enterWithActivities();
  const copy = vi.spyOn(game.client.PlatformUtility, 'copyTxt');
  expect(dot(game, RedDotEnum.RED_DOT_TYPE_COMMUNITY_MENU_ICON)).toBe(1);
  await openFromMore(game, '社区');
  await game.read('晨曦大陆');
  await game.tap('复制');
  expect(copy).toHaveBeenCalledWith('晨曦大陆');
});

it('opens by itself at the tab for players who paid much, once for each role', async () => {
  let game = await Game.enter({ before: paidMuch });
  // No host has confirmed a VIP status yet, so the fan group opens by itself and the community
  // page must stay shut.
  await game.until(() => game.isOpen('FansGroupView'), 'the fans group', 10);
  await game.run(1);
  expect([game.sees('专属通道'), game.isOpen('CommunityView')]).toEqual([true, false]);

  installSdk({ getVipStatus: succeeds(true) });
  // The peer and the storage are handed on, so this is the same paying player on the same device.
  // What changes is that the host now confirms the VIP status.
  game = await Game.enter({ peer: game.peer, storage: game.storage });
  await game.read('VIP专属服务', 10);
  expect([game.isOpen('FansGroupView'), dot(game, RedDotEnum.RED_DOT_TYPE_COMMUNITY_VIP_TAB)]).toEqual([false, 0]);

  game = await Game.enter({ peer: game.peer, storage: game.storage });
  // The earlier pages were given up to 10 to appear, so their absence is checked only after the
  // same time.
  await game.run(10);
  expect(game.isOpen('CommunityView')).toBe(false);
});

it("forwards the player's data from the game club, and gives the reward", async () => {
  const game = await enterWithActivities();
  const button = { show: vi.fn(), hide: vi.fn(), destroy: vi.fn() };
  // `authorize` reads this variable at each call, so one stub can first refuse and later agree.
  let isAllowed = false;
  vi.stubGlobal('wx', {
    getSystemInfoSync: () => ({ screenWidth: 360, screenHeight: 640 }),
    // Each call returns the same button, so its mocks count over the whole visit, however often
    // the client asks for one.
    createGameClubButton: () => button,
    getSetting: succeeds({ authSetting: {} }),
    authorize: ({ success, fail }: Record<string, () => void>) => (isAllowed ? success() : fail()),
    getGameClubData: succeeds({ encryptedData: 'sealed' }),
  });
  await runOn('isWXPlatform');
  await openFromMore(game, '社区');
  await game.read('允许读取游戏圈数据后');
  expect(button.show).toHaveBeenCalled();

  isAllowed = true;
  // Nothing but the permission has changed since the refusal. Coming back to the app must be
  // enough for the client to get the data, without reopening the page.
  await resumeApp();
  const gems = owned(game, GEM);
  await game.run(1);
  const { GameClubTaskItemView } = await import('#social/gameClub/GameClubTaskView');
  // Several rows have a claim button, so the row is found by the text of its task.
  await game.tap(game.shown(GameClubTaskItemView).find(row => row.taskDesc.string === '加入游戏圈')!.claimBtn);
  expect(button.hide).toHaveBeenCalled();
  await closeRewards(game);
  expect([owned(game, GEM), game.sees('允许读取'), game.all('receivedTick').length]).toEqual([gems + 100, false, 1]);
  await game.close();
  expect(button.destroy).toHaveBeenCalledOnce();
});

it('fans do their tasks on the host and claim all rewards at once; a host that never replies blocks nothing', async () => {
  const game = await enterWithActivities();
  installSdk();
  await runOn('isByteDancePlatform');
  await openFromMore(game, '粉丝团');
  await game.tap('yellowBtn', 0);
  // This host never answers the request to join, so the task must not become claimable, but the
  // page has to stay usable for the next taps.
  expect(game.all('领取')).toEqual([]);

  installSdk({ joinGroup: succeeds() });
  await game.tap('yellowBtn', 0);
  await game.tap('yellowBtn', -1);
  // A like counts a moment later, wherever the player is then.
  await game.close();
  // The page is closed during this wait, so the like has to be counted without it.
  await game.run(3.5);
  await openFromMore(game, '粉丝团');
  const gems = owned(game, GEM);
  expect([game.all('领取').length, game.sees('进入粉丝群')]).toEqual([2, true]);
  // Two rows are claimable, and one tap must settle both: the gems rise by 100 in total and two
  // ticks appear.
  await game.tap('领取');
  await closeRewards(game);
  expect([owned(game, GEM), game.all('receivedTick').length]).toEqual([gems + 100, 2]);
});

it('a claim whose reply was lost shows its reward, on the open page as well as after leaving it', async () => {
  const game = await enterWithActivities();
  await runOn('isByteDancePlatform');
  installSdk({ joinGroup: succeeds() });
  // Three replies in a row are dropped, so the client learns nothing from its first attempts. It
  // has to find out by itself that the claim went through, for which `seeDone` allows up to 30.
  const claimUnheard = async () => {
    game.peer.controls.on(pb.TTFansGroupTaskRewardReq, { loseReply: true }, 3);
    await game.tap('领取');
  };
  const seeDone = async () => {
    await game.read('恭喜获得', 30);
    await closeRewards(game);
    expect([game.all('领取').length, dot(game, RedDotEnum.RED_DOT_TYPE_FANS_GROUP_REWARD)]).toEqual([0, 0]);
  };
  await openFromMore(game, '粉丝团');
  await game.tap('yellowBtn', 0);
  await claimUnheard();
  await seeDone();
  await game.tap('yellowBtn', -1);
  // The like needs a moment to count. Without the wait there would be no 领取 to tap.
  await game.run(4);
  await claimUnheard();
  // The page closes while the claim is still unanswered, so the reward window must open without
  // it.
  await game.close();
  await seeDone();
});

it('rewards following the official account once, and then removes its entry', async () => {
  const game = await enterWithActivities();
  const { PlatformUtility } = game.client;
  await openFromMore(game, '关注');
  await game.tap('去关注');
  // No host that can open the account is set yet, so the tap must not turn into a claim.
  expect(game.sees('去关注')).toBe(true);

  await runOn('isByteDancePlatform');
  // Both answers are given at once: the profile page reports its end, and the check says that the
  // player follows. The next tap on 去关注 therefore leads straight to 领取.
  vi.spyOn(PlatformUtility, 'openAwemeUserProfile').mockImplementation(done => done?.());
  vi.spyOn(PlatformUtility, 'checkFollowAwemeState').mockImplementation(answer => answer(true));
  const gems = owned(game, GEM);
  await game.tap('去关注');
  await game.tap('领取');
  await closeRewards(game);
  expect(owned(game, GEM)).toBe(gems + 100);
  expect(game.client.services.ActivityModule.Data.getActivityDataByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_FOLLOW_MP)).toBeNull();
});

it("takes over the player's name from the host, once he agrees, and cuts no emoji in two", async () => {
  const game = await Game.enter();
  await runOn('isByteDancePlatform');
  // The name has nine characters and an emoji that takes two UTF-16 units, eleven units in all. A
  // plain cut after ten would keep half of the emoji, so the expected name ends after the nine
  // characters.
  vi.stubGlobal('tt', { getUserInfo: succeeds({ userInfo: { nickName: '安安爱吃桂花糕和茶🐶' } }) });
  await game.open('UserCenterView');
  await game.tap('AuthPopupView/btnOK');
  await game.run(1);
  expect([
    game.isOpen('AuthPopupView'),
    game.player.part(Profile).name,
    game.texts('UserCenterView').includes('安安爱吃桂花糕和茶'),
  ]).toEqual([false, '安安爱吃桂花糕和茶', true]);
});

it('a shared screen recording counts for its tasks', async () => {
  const game = await Game.enter();
  await runOn('isByteDancePlatform');
  const quiet = () => {};
  const onStop = vi.fn();
  const heard = { onStart: quiet, onPause: quiet, onResume: quiet, onError: quiet, onStop };
  // `stop` calls the handler that the client registered last through `onStop`, as a host does when
  // the clip is ready. It throws if the client stops before it has registered one.
  const recorder = { ...heard, start: quiet, stop: () => onStop.mock.lastCall![0]({ videoPath: 'clip.mp4' }) };
  installSdk({ createMediaRecorder: () => recorder, shareAppMessage: (_: object, { success }: SdkCallbacks) => success?.({}) });
  game.client.PlatformUtility.startRecord();
  game.client.PlatformUtility.stopRecord();
  // Stopping alone shares nothing. The player has to confirm before the client calls
  // `shareAppMessage`.
  await game.tap('ConfirmPopupView/btnOK');
  await game.run(1);
  expect(game.player.progress({ TaskType: pb.TASK_TYPE.TASK_TYPE_TT_SCREEN_SHARE_TIMES })).toBe(1);
});

it('overseas: a visit is rewarded on return, a rating once, and the site and the support can be reached', async () => {
  const game = await Game.start();
  await game.read('保存');
  // The peer's import and the client's are separate instances, so both must be told that the game
  // runs overseas. This happens after the start, when the client's modules are loaded, and before
  // the role enters.
  for (const settings of [settingsOfPeer, await import('#settings/runtime')]) vi.spyOn(settings, 'isOverseas').mockReturnValue(true);
  const openUrl = vi.spyOn((await import('#engine/host/page')).page, 'openUrl');
  // The values are written into the existing object, so modules that already hold a reference to
  // it see them too.
  Object.assign((await import('#social/socialSettings')).socialSettings, {
    LINE_GROUP_LINK_URLS: ['https://groups.test/1', 'https://groups.test/2'],
    vipLinks: ['https://vip.test/1', 'https://vip.test/2', 'https://vip.test/3'],
  });
  await game.enterAs('settled');
  const goToSite = vi.fn();
  installSdk({ goToSite, launchReview: succeeds() });

  await game.read('追踪官方粉丝页', 10);
  const gems = owned(game, GEM);
  const requests = requestsTo(game);
  await game.tap('LINE');
  await game.tap('前往');
  expect(openUrl).toHaveBeenLastCalledWith('https://groups.test/2');
  // The second resume follows no visit and must pay nothing. Neither does the second visit below,
  // so the gems rise by 100 only once.
  await resumeApp();
  await resumeApp();
  await closeRewards(game);
  await game.tap('前往');
  await resumeApp();
  await game.close();
  expect([owned(game, GEM), dot(game, RedDotEnum.RED_DOT_TYPE_NATIVE_COMMUNITY_MENU_ICON)]).toEqual([gems + 100, 3]);

  expect(dot(game, RedDotEnum.RED_DOT_TYPE_NATIVE_SITE_URL_MENU_ICON)).toBe(1);
  await game.tap('官网');
  expect([goToSite.mock.calls.length, dot(game, RedDotEnum.RED_DOT_TYPE_NATIVE_SITE_URL_MENU_ICON)]).toEqual([1, 0]);
  await game.tap('NativeVipMenuIconView');
  // The group links opened earlier would otherwise count as further addresses in the set below.
  openUrl.mockClear();
  // There are three links, but five taps must open one and the same: a player keeps his contact.
  for (let i = 0; i < 5; i++) await game.tap('联系客服');
  expect(new Set(openUrl.mock.calls.flat()).size).toBe(1);
  await game.close();

  await game.read('去评价', 620);
  await game.tap('去评价');
  await closeRewards(game);
  await game.tap('去评价');
  // One request is for the first visit and one for the first rating. The repeated visit and the
  // repeated rating add none.
  expect(requests.filter(name => name === 'OverSeasCommunityRewardReq')).toHaveLength(2);
});
