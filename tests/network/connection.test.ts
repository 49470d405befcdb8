/*
 * Plays losses, refusals and silences of the connection against an in-memory peer, and checks when
 * the client reconnects, what it asks the player and when it gives up. All tests share one peer,
 * but each enters the game with a new client. A spy on `reconnect` notes the time of each attempt
 * and then lets it go ahead. Time passes only when a test calls `run`, `sleep` or `wait`, so the
 * expected seconds are exact.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { DirectorEvent, director } from '#engine/director';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { BroadcastService } from '#net/BroadcastService';
import { NetworkManager } from '#net/NetworkManager';
import { Caller } from '#peer/Caller';
import { joinInMemory } from '#peer/memory';
import { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';
import { thisBuild } from '#settings/thisBuild';
import { stopClocks, TestClient } from './TestClient';

let peer: Peer;
let client: TestClient;
/** When the client tried to connect, in seconds since the test began. */
let connects: number[];
let start: number;

beforeAll(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The clocks must be fake before the first client enters, since its `wait` and `run` advance
  // them by hand.
  stopClocks();
  peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
});
beforeEach(async () => {
  client = await TestClient.enter(peer, joinInMemory(peer));
  // Taken before the spy is installed, because the replacement would otherwise call itself.
  // Entering the game comes first, so that its own connect isn't noted.
  const { reconnect } = NetworkManager.Instance;
  connects = [];
  start = Date.now();
  vi.spyOn(NetworkManager.Instance, 'reconnect').mockImplementation(function (this: NetworkManager) {
    // Rounds to tenths of a second: 1049 ms gives 10 tenths, which is noted as 1.
    connects.push(Math.round((Date.now() - start) / 100) / 10);
    reconnect.call(this);
  });
});
afterEach(() => {
  // Without this, the next `beforeEach` would pick up the spied `reconnect` instead of the real
  // one.
  vi.restoreAllMocks();
  peer.controls.reset();
});
afterAll(() => void vi.useRealTimers());

/** Expects the client to keep sending heartbeats. */
async function expectHeartBeat(): Promise<void> {
  // The spy starts here, so a heartbeat sent earlier doesn't count.
  const take = vi.spyOn(peer.controls, 'take');
  await client.run(16_000);
  expect(take).toHaveBeenCalledWith('HeartBeatReq');
}
const texts = (): unknown[] => client.prompts.map(p => [p.content, p.hideCancel ?? false]);

it('tries a lost connection three times, a second apart, and then asks the player', async () => {
  // Uses up the attempts at 1, 2 and 3 seconds. At 2.9 seconds the third is still to come, so
  // there is no prompt yet, and the player's retry is the first connect that the peer accepts.
  peer.controls.refusedConnects = 3;
  peer.dropAll();
  await client.run(2900);
  expect(texts()).toEqual([]);
  await client.run(16_000);
  expect(connects).toEqual([1, 2, 3]);
  expect(texts()).toEqual([['网络错误', true]]);
  client.prompts[0]!.callback();
  expect(client.isLoadingShown).toBe(true);
  await client.run(100);
  expect([client.net.isOpen(), client.isLoadingShown]).toEqual([true, false]);
  await expectHeartBeat();
});

it('emits an event after each reconnect once the game has started', async () => {
  let count = 0;
  EventManager.Instance.on(EventEnum.LINE_RENEWED, () => void count++);
  peer.dropAll();
  await client.run(2000);
  expect(count).toBe(1);
  // Takes the client back to the state before `onGameStart`, so the connect below opens the line
  // but emits no event.
  client.net.onInit(NetworkManager.Instance.url);
  peer.dropAll();
  await client.run(100);
  client.net.connect();
  await client.run(100);
  expect([client.net.isOpen(), count]).toEqual([true, 1]);
});

it('requests on a closed connection do not postpone the next attempt', async () => {
  peer.dropAll();
  // The requests go out at 0, 300, 600 and 900 ms, and the loop ends at 1200 ms. If each of them
  // restarted the wait of one second, there would be no attempt by then.
  for (let i = 0; i < 4; i++) {
    void client.net.sendMsg(new pb.GetRedDotInfoListReq());
    await client.run(300);
  }
  expect(connects).toEqual([1]);
});

it('does not replace a connection that was opened before the next attempt', async () => {
  peer.dropAll();
  await client.run(500);
  client.net.connect();
  await client.run(3000);
  expect([client.net.isOpen(), connects.length]).toEqual([true, 1]);
});

it('closes the prompt when the connection opens after all, and reconnects after the next loss', async () => {
  peer.controls.refusedConnects = 3;
  peer.dropAll();
  await client.run(3500);
  expect(client.prompts).toHaveLength(1);
  client.net.connect();
  await client.run(100);
  expect(client.prompts).toHaveLength(0);
  peer.dropAll();
  await client.run(2000);
  expect(client.net.isOpen()).toBe(true);
});

it('offers a restart when a retry neither connects nor fails for 20 seconds', async () => {
  // The player's retry is the fourth connect, and so the one that hangs.
  Object.assign(peer.controls, { refusedConnects: 3, hangingConnects: 1 });
  peer.dropAll();
  await client.run(3500);
  client.prompts[0]!.callback();
  // Together with the 200 ms below this makes 20.1 seconds, so the second prompt must appear close
  // to the limit of 20.
  await client.run(19_900);
  expect(client.prompts).toHaveLength(1);
  await client.run(200);
  expect(client.prompts[1]).toMatchObject({ content: '网络错误', cancelTxt: '重启' });
  client.net.connect();
  expect(client.net.isOpen()).toBe(false);
  client.prompts[1]!.cancelCallback!();
  expect(client.restarts).toBe(1);
});

it('offers a restart when the server refuses the session for good', async () => {
  peer.controls.refusedConnects = Infinity;
  peer.dropAll();
  await client.run(4000);
  client.prompts[0]!.callback();
  await client.run(6000);
  expect(client.prompts.map(({ cancelTxt }) => cancelTxt)).toEqual([undefined, '重启']);
  client.prompts[1]!.cancelCallback!();
  expect(client.restarts).toBe(1);
});

it.each([
  ['keeps a connection whose replies take 7 s', () => (peer.controls.latency = 3500), false],
  [
    'replaces a connection that only brings pushes',
    () => {
      peer.controls.silent = true;
      // Nothing stops this interval here. It runs on the fake clock, and the next `TestClient`
      // clears it with `vi.clearAllTimers`.
      setInterval(() => peer.push(pb.BroadcastNoticeBarMsg, {}), 1000);
    },
    true,
  ],
])('%s', async (_, spoil, isReplaced) => {
  spoil();
  void client.net.sendReq(new pb.GetRedDotInfoListReq());
  await client.run(40_000);
  expect(connects.length > 0).toBe(isReplaced);
});

it.each(['in sight', 'in the background'])(
  "replaces a silent connection within a minute though the device's clock was set back %s",
  async state => {
    await client.run(16_000);
    if (state !== 'in sight') director.emit(DirectorEvent.Hide);
    // Moves `Date` back by an hour while the timers run on, so a silence measured by `Date` would
    // seem to last an hour less. The times in `connects` become negative, which is why only their
    // number is checked.
    vi.setSystemTime(Date.now() - 3_600_000);
    if (state !== 'in sight') director.emit(DirectorEvent.Show);
    peer.controls.silent = true;
    await client.run(45_000);
    expect(connects).toHaveLength(1);
  },
);

it('notices a new day even if replies take 7 s', async () => {
  new BroadcastService().init();
  const renewed = vi.fn();
  EventManager.Instance.on(EventEnum.DAY_RENEWED, renewed);
  // Puts the peer's clock at ten seconds to midnight. At noon the offset would be 43,190,000 ms.
  // The heartbeat below brings this time to the client while replies are still quick, and the 40
  // seconds after it cross midnight.
  peer.controls.clockOffset = new Date().setHours(23, 59, 50) - Date.now();
  await client.wait(client.net.sendMsg(new pb.HeartBeatReq()));
  peer.controls.latency = 3500;
  await client.run(40_000);
  expect(renewed).toHaveBeenCalledOnce();
});

it('tests a silent connection with two heartbeats, then replaces it', async () => {
  const replies = vi.spyOn(GameTime, 'syncHeartBeatGameTime');
  peer.controls.on(pb.HeartBeatReq, { delay: 400 });
  await client.run(16_000);
  // The second argument is 70% of the 400 ms round trip, 280 ms. The precision of -1 accepts less
  // than 5 ms of difference.
  expect(replies.mock.calls[0]![1]).toBeCloseTo(0.7 * 400, -1);
  peer.controls.silent = true;
  // Ends the test at 16,000 + 26,300 = 42,300 ms, so the one reconnect must fall between 40 and
  // 42.3 seconds.
  await client.run(14_000 + 6000 + 100 + 6000 + 200);
  expect(connects).toHaveLength(1);
  expect(connects[0]).toBeGreaterThan(40);
});

it.each([
  { away: 5, probes: 0, connects: 0 },
  { away: 30, probes: 1, connects: 0 },
  { away: 100, probes: 0, connects: 1 },
  { away: 5, isCut: true, probes: 0, connects: 1 },
])('after $away seconds in the background (connection cut: $isCut): $probes probes, $connects connects', async expected => {
  if (expected.isCut) NetworkManager.Instance.close();
  const send = vi.spyOn(client.net, 'sendMsg');
  // A resume can wait for a reply, which comes only if the clock moves. `run` moves it and also
  // limits the wait to 500 ms. The calls are counted right after this, before regular heartbeats
  // add to them.
  await Promise.race([client.net.onApplicationResume(expected.away * 1000), client.run(500)]);
  expect([send.mock.calls.length, connects.length]).toEqual([expected.probes, expected.connects]);
  await client.run(1000);
  await expectHeartBeat();
});

it('a client that was offline when its role logged in elsewhere is told so on its return, and repeats no request', async () => {
  new BroadcastService().init();
  languages['common_srv_close_other_login_tips'] = '别处登录';
  const lock = vi.fn(() => ({}));
  peer.handlers.on(pb.LockEquipmentReq, lock);
  // Cuts the connection as the request arrives, so `lock` isn't called. A single call would prove
  // that the client repeated the request later.
  peer.controls.on(pb.LockEquipmentReq, { drop: true });
  void client.net.sendReq(new pb.LockEquipmentReq());
  await client.run(500);
  // Logs in as the same player while the client is still offline: 500 ms have passed, and the
  // first reconnect is due after a second.
  new Caller(peer, 'new', 'tester');
  await client.run(60_000);
  expect([texts(), lock.mock.calls.length]).toEqual([[['别处登录', true]], 0]);
});

it.each([
  [1, '', '别处登录'],
  [9, '维护到八点', '维护到八点'],
  [9, '', '断开'],
])('stays disconnected once the server has ended the session, with reason %i', async (reason, Msg, text) => {
  Object.assign(languages, { common_srv_close_other_login_tips: '别处登录', common_net_error_disconnect: '断开' });
  const broadcasts = new BroadcastService();
  broadcasts.init();
  const push = { DisconnectReason: reason as pb.SERVER_DISCONNECT_REASON, Msg };
  // Before the game has started, the same push neither closes the connection nor shows a prompt.
  client.net.onInit(NetworkManager.Instance.url);
  peer.push(pb.BroadcastSrvCloseConnect, push);
  await client.run(100);
  expect([client.net.isOpen(), texts()]).toEqual([true, []]);

  client.net.onGameStart({ getSyncStatus: () => 0 } as never);
  peer.push(pb.BroadcastSrvCloseConnect, push);
  // Far longer than the three attempts would take, so an empty `connects` means that the client no
  // longer tries.
  await client.run(60_000);
  expect(texts()).toEqual([[text, true]]);
  expect([client.net.isOpen(), connects.length]).toEqual([false, 0]);
  client.prompts[0]!.callback();
  expect(client.restarts).toBe(1);
});

it('countdowns hear of a corrected clock once, however many replies came in the background', async () => {
  const reset = vi.fn();
  EventManager.Instance.on(EventEnum.RESET_GAME_TIME, reset);
  // Replies arrive during this minute but no frame is drawn, and the event waits for the first
  // frame of `run`.
  await client.sleep(60_000);
  expect(reset).not.toHaveBeenCalled();
  await client.run(100);
  expect(reset).toHaveBeenCalledOnce();
});
