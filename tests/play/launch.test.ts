/*
 * Plays the launch from the login screen to the main screen, along the plain path and along paths
 * where something is slow, lost or done out of turn. A test starts a game, types an id, presses
 * start and then reads the texts on the screen or the beacons in `launchSteps`, whose last entry
 * tells how far the launch has come. Faults come from the peer's controls or from spies on the
 * loaders, and are set up just before the step they should hit. `endGame` runs after each test,
 * and a test that needs a second game calls it in between.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { MemoryStorage } from '#engine/host/localStorage';
import { Caller } from '#peer/Caller';
import type { Ticket } from '#peer/Session';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { putAt } from '../map/putAt';
import { endGame, Game } from './Game';
import { logIn, onMainScreen, pressStart, typeID } from './steps';

vi.setConfig({ testTimeout: patience(2) });
afterEach(endGame);

it('a player types an id, agrees, starts and arrives on the main screen', async () => {
  const game = await Game.start();
  await logIn(game);
  await game.until(() => game.sees('更多'));
  expect(game.node('GameLaunch')).toBeUndefined();
  await onMainScreen(game);
  // Expects the numbers 1 to 22 exactly, so a beacon that is skipped, repeated or sent out of turn
  // fails here.
  expect(game.launchSteps).toEqual(Array.from({ length: 22 }, (_, i) => i + 1));
  await game.run(3);
  expect(game.node('GameLaunch')).toBeUndefined();
  expect({ showsCoins: game.sees('300'), isTutorialOpen: game.isOpen('NoviceView') }).toEqual({ showsCoins: true, isTutorialOpen: true });
});

it('a login without an id fails, and works once one is typed', async () => {
  const game = await Game.start();
  await game.tap('保存');
  await game.read('登录失败，请重试');
  await game.tap('确认');
  // The beacon is still 7, so the failed login hasn't moved the launch on and the same screen can
  // be used again.
  expect(game.launchSteps.at(-1)).toBe(7);
  await typeID(game);
  await game.read('新芽渡');
});

it.each([
  ['适龄提示', '12周岁'],
  ['用户协议', '用户协议（'],
  ['隐私协议', '隐私政策（'],
])('%s can be read while the game loads, and the progress stays', async (name, text) => {
  const game = await Game.start();
  await typeID(game);
  await game.read('新芽渡');
  // Slow replies stretch the loading, which leaves time to open and close the text before the
  // launch ends.
  game.peer.controls.latency = 5000;
  await pressStart(game);
  // Without a percentage on the screen this is NaN. Both NaN and 0 are falsy, so the `until` below
  // waits for real progress, and `progress() > 0` at the end also fails if the bar has vanished.
  const progress = () => Number.parseFloat(game.texts().find(shown => shown.endsWith('%')) ?? '');
  await game.until(progress);
  await game.tap(name);
  await game.read(text, 2);
  await game.tapBeside();
  expect({ text: game.sees(text), progress: progress() > 0 }).toEqual({ text: false, progress: true });
});

it('start may be pressed before the account service has replied', async () => {
  const game = await Game.start();
  game.peer.controls.latency = 2000;
  await typeID(game);
  await pressStart(game);
  await game.run(0.5);
  // After half a second a reply that takes 2 s can't be there yet. The launch therefore stands at
  // beacon 9, with the loading text shown, although start has been pressed.
  expect([game.launchSteps.at(-1), game.sees('加载中')]).toEqual([9, true]);
  await game.until(() => game.launchSteps.includes(11), 'the road to the server');
});

/** Delays the loading of a folder's scripts, as on a slow connection. */
async function delay(folder: string, seconds: number): Promise<void> {
  const { Bundle } = await import('#engine/assets/bundle');
  for (const way of ['load', 'preload'] as const) {
    // Keeps the original of this pass, since the spy replaces it on the prototype. It has no owner
    // of its own, so the mock must be a `function` that passes on its `this`.
    const fetch = Bundle.prototype[way] as (path: string) => Promise<never>;
    vi.spyOn(Bundle.prototype, way).mockImplementation(async function (this: InstanceType<typeof Bundle>, path) {
      // The slashes make whole folder names match: "Common" delays "Common" and
      // "Common/Prefabs/Root", but wouldn't delay "CommonUI/Icon".
      if (`${path}/`.startsWith(`${folder}/`)) await new Promise(done => setTimeout(done, seconds * 1000));
      return fetch.call(this, path);
    });
  }
}

it('on a slow connection, the login screen shows the server before the layers of the game have loaded', async () => {
  const game = await Game.start({ prepare: () => delay('Common', 10) });
  await typeID(game);
  await game.run(1);
  // One second in, the layers are still held back for 10 s, so `Root` doesn't exist while the
  // server's name can already be read.
  expect([game.sees('新芽渡'), game.node('Root')]).toEqual([true, undefined]);
  await pressStart(game);
  await onMainScreen(game);
});

it("the file of the fighters' movements, lost while the login screen stood open, is asked for again; the game waits for it, and a blow lands", async () => {
  const game = await Game.start({ unreadable: 'AnimRecordConst' });
  await game.run(20);
  await logIn(game, 'settled');
  await game.run(5);
  // The launch must stop at 16 for as long as the file can't be read. Once `unreadable` is
  // cleared, it goes on without another tap.
  expect(game.launchSteps.at(-1)).toBe(16);
  game.unreadable = undefined;
  await onMainScreen(game);
  // The monster's fall proves that the movements were really loaded, which reaching the main
  // screen alone wouldn't show.
  const foe = game.client.services.GameMapManager.CurMapView!.getUnitList().find(unit => unit.isMonster())!;
  await putAt(game, foe.getRealPosition());
  await game.until(() => foe.isDeathState(), 'its fall');
});

it('the login screen stays usable while the list of servers loads, and start cancels the list', async () => {
  const game = await Game.start();
  await typeID(game);
  await game.read('新芽渡');
  await game.tap('我已经详细阅读并同意');
  // Set only now, so that the login screen itself loads at full speed and just the list is held
  // back for 3 s.
  await delay('System/Launch', 3);
  await game.tap('新芽渡');
  await game.run(1);
  expect([game.sees('登录'), game.sees('加载中')]).toEqual([true, true]);
  await game.read('选择服务器');
  expect(game.sees('加载中')).toBe(false);
  game.node('Root')!.getComponentsInChildren(game.client.BaseUIComponent)[0].close();
  await game.run(0.1);
  expect(game.sees('登录')).toBe(true);

  // The delay still applies, so the login is tapped while the list is loading again. The list must
  // not open afterwards on top of the game.
  await game.tap('点击换区');
  await game.tap('登录');
  await onMainScreen(game);
  expect(game.isOpen('ServerListView')).toBe(false);
});

it('a list of servers that fails to load tells the player, and can be opened again', async () => {
  const game = await Game.start();
  await typeID(game);
  await game.read('新芽渡');
  await game.tap('我已经详细阅读并同意');
  const { assets } = await import('#engine/assets/assets');
  // Only the next preload is rejected. The second tap reaches the real method and opens the list.
  vi.spyOn(assets, 'preload').mockRejectedValueOnce(new Error('offline'));
  await game.tap('新芽渡');
  await game.read('网络不稳');
  await game.tap('新芽渡');
  await game.read('选择服务器');
});

it('a region whose servers fail to load stays empty until it is chosen again, and can be left while they load', async () => {
  const game = await Game.start();
  await typeID(game);
  await game.read('新芽渡');
  await game.tap('我已经详细阅读并同意');
  await game.tap('新芽渡');
  await game.read('选择服务器');
  const shown = () => ({ isLoading: game.sees('加载中'), hasServers: game.sees('丰穗原') });
  const { GameNetService } = await import('#net/GameNetService');
  // Only one request gets null. The region then shows neither servers nor the loading text,
  // instead of loading forever.
  vi.spyOn(GameNetService.Instance, 'sendHttpReq').mockResolvedValueOnce(null);
  await game.tap('晨曦大陆');
  await game.run(5);
  expect(shown()).toEqual({ isLoading: false, hasServers: false });

  await game.tap('推荐服务器');
  game.peer.controls.latency = 2000;
  // The taps follow each other faster than the replies, which take at least 2 s. The region is
  // left and chosen again while its servers are still under way, and must be filled in the end.
  for (const region of ['晨曦大陆', '推荐服务器', '晨曦大陆']) await game.tap(region);
  expect(shown()).toEqual({ isLoading: true, hasServers: false });
  await game.run(4);
  expect(shown()).toEqual({ isLoading: false, hasServers: true });
});

it('start works after the list of servers is closed without a choice', async () => {
  const game = await Game.start();
  await typeID(game);
  await game.read('新芽渡');
  await game.tap('我已经详细阅读并同意');
  await game.tap('新芽渡');
  await game.read('选择服务器');
  // The open list hides the login button, so reading it again after the close shows that the
  // screen has come back.
  expect(game.sees('登录')).toBe(false);
  game.node('Root')!.getComponentsInChildren(game.client.BaseUIComponent)[0].close();
  await game.read('登录');
  await game.tap('登录');
  await onMainScreen(game);
});

it('the recommended server stays selected if the list opens by itself and is closed without a choice', async () => {
  const storage = new MemoryStorage();
  // With this time in the storage, the list opens without a tap once the id is typed.
  storage.setItem('ShowServerListOnLaunch', String(Date.UTC(2025, 2, 3, 4, 4)));
  const game = await Game.start({ storage });
  await typeID(game);
  await game.read('选择服务器');
  game.node('Root')!.getComponentsInChildren(game.client.BaseUIComponent)[0].close();
  await game.read('登录');
  await game.read('点击换区');
  expect(game.sees('新芽渡')).toBe(true);
});

it('without a recommended server, start opens the list of servers', async () => {
  const game = await Game.start();
  // The reply has a region but names no server to preselect, so pressing start has nothing to
  // connect to and must lead to the list.
  game.peer.controls.on(pb.GetWechatGameInfoReq, { reply: { GameServerInfo: { RegionList: [{ RegionID: 1, RegionName: '晨曦大陆' }] } } });
  await typeID(game);
  await game.until(() => game.launchSteps.at(-1) === 10);
  await pressStart(game);
  await game.read('选择服务器');
  await game.tap('晨曦大陆');
  await game.tap('丰穗原');
  await onMainScreen(game);
});

it('shows the notice of the day, and the roles of an earlier visit', async () => {
  const first = await Game.start();
  first.peer.notice = { isprpup: true, content: '今晚八点开启新服' };
  await typeID(first);
  await first.read('今晚八点开启新服');
  await first.tapBeside();
  await pressStart(first);
  await onMainScreen(first);
  await endGame();

  // The second game gets the same peer and storage, so it finds the account and the role that the
  // first one left behind.
  const { peer, storage } = first;
  // The notice no longer opens by itself, which would cover the list of servers. It is opened by a
  // direct call at the end.
  peer.notice.isprpup = false;
  const second = await Game.start({ peer, storage });
  await typeID(second);
  await second.read('新芽渡');
  await second.tap('新芽渡');
  await second.read('我的角色');
  await second.read('1级');
  await second.tap('冒险者100001');
  await onMainScreen(second);
  // Not awaited, so that the test can go on and read the popup while it is open.
  void second.client.services.GameViewCtrl.showNoticePopup(peer.notice.content);
  await second.read('今晚八点开启新服');
});

it('offers the role that was played last', async () => {
  const game = await Game.start();
  // The settled role is made last, a second after the new one, so its server is the one to be
  // offered.
  for (const kind of ['new', 'settled'] as const) {
    new Caller(game.peer, kind);
    await game.run(1);
  }
  await typeID(game);
  await game.read('丰穗原');
});

it('a game that returns from the background has the right time', async () => {
  const game = await Game.start();
  const { application, GameTime, EventManager, EventEnum } = game.client;
  const resumed = vi.fn();
  EventManager.Instance.on(EventEnum.APPLICATION_RESUME, resumed);
  await typeID(game);
  await game.read('新芽渡');
  const before = GameTime.getGameTime();
  application.hide();
  // The clock moves on 100 s while the game is hidden. Game time counts in seconds, so it must
  // have grown by at least 100, and the resume event must have come exactly once.
  vi.advanceTimersByTime(100_000);
  application.show();
  expect([GameTime.getGameTime() - before >= 100, resumed.mock.calls.length]).toEqual([true, 1]);
});

it('a connection that breaks while the tables load is restored before the features send requests', async () => {
  const game = await Game.start();
  const { peer } = game;
  peer.recommended = 2;
  await typeID(game);
  await game.read('丰穗原');
  // Serves only as a hook into the loading: the bytes are returned unchanged, but all connections
  // are dropped at the moment the table is asked for.
  peer.content.tamper = (name, bytes) => {
    if (name.startsWith('PropList')) peer.dropAll();
    return bytes;
  };
  await pressStart(game);
  await onMainScreen(game);
  await game.read('签到');
});

it('a login on another device ends the game on the first one', async () => {
  const game = await Game.start();
  await logIn(game);
  await onMainScreen(game);
  const { peer } = game;
  // A second connection for the same account, whose empty `send` and `close` discard whatever the
  // peer tells it. The login is then handed straight to the peer, without a second client.
  const elsewhere = peer.connect(peer.requestAdmission(`ws://x?token=${peer.admit('Ann')}`) as Ticket, { send() {}, close() {} });
  peer.answer(pb.GameLoginReq as MessageClass, pb.GameLoginReq.encode({ ServerID: 1 }).finish(), elsewhere, undefined);
  await game.read('其他设备');
  await game.run(30);
  // After 30 s one session is left, so the first game hasn't reconnected and pushed the other
  // device out in turn.
  expect(peer.sessions.size).toBe(1);
  await game.tap('确认');
  expect(game.restarts).toBe(1);
});

it('a forced update is ignored on a host that has no files to update', async () => {
  const game = await Game.start({ build: { platform: GAME_PLATFORM.NATIVE_ANDROID_GOOGLE_PLAY_DEVELOP } });
  game.expectFault(/sdkInterfaceCheck/);
  // Demands a forced update in the reply to the login. Entering the game all the same shows that
  // the demand was passed over.
  game.peer.controls.on(pb.GetWechatGameInfoReq, { reply: { ClientHotInfo: { IsForce: true, MainifestMD5: 'new' } } });
  await game.enterAs('settled');
});
