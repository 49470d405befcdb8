/*
 * Tests the client's `net` directly, along with the retries of a module: refusals, the report of
 * the world before a request, events for battles, giving up, and what is written to the log. One
 * client enters once and serves nearly all tests, so a world passed to `onGameStart` and the
 * game's clock carry over from one test to the next. Rules, `heard` and the toasts are cleared
 * after each test. Everything sent to the console lands in `logged`, which the last test searches
 * after entering with a new client.
 */
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { replaceService } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import type { WorldSynchronisation } from '#net/worldSync';
import { joinInMemory } from '#peer/memory';
import { Peer } from '#peer/Peer';
import { base_pb } from '#protocol/base_pb';
import { pb } from '#protocol/pb';
import { thisBuild } from '#settings/thisBuild';
import { stopClocks, TestClient } from './TestClient';

let peer: Peer;
let client: TestClient;
/** The names of the requests that the peer has carried out. */
const heard: string[] = [];
const logged: unknown[][] = [];

beforeAll(async () => {
  peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  for (const type of [pb.SyncWorldInfoReq, pb.HeroUpgradeLevelReq, pb.SetStartHeroReq, pb.GetRedDotInfoListReq])
    peer.handlers.on<object>(type, () => {
      heard.push(type.typeName);
      return {};
    });
  for (const level of ['info', 'warn', 'error', 'debug', 'log'] as const)
    vi.spyOn(console, level).mockImplementation((...args) => void logged.push(args));
  stopClocks();
  client = await TestClient.enter(peer, joinInMemory(peer));
});
afterEach(() => {
  peer.controls.reset();
  heard.length = client.toasts.length = 0;
});
afterAll(() => void vi.useRealTimers());

/** A world with news for the server (status 1), or with a synchronisation under way (status 2). */
function world(status: number): WorldSynchronisation & { outcomes: boolean[]; isSyncing: boolean } {
  return {
    outcomes: [],
    isSyncing: status === 2,
    getSyncStatus: () => status as 0 | 1 | 2,
    // Reads the field at each call, so a test can end the synchronisation by setting `isSyncing`
    // to false.
    isSyncingWorld() {
      return this.isSyncing;
    },
    isLastSyncSuccess: () => true,
    getSyncWorldInfoReq: () => new pb.SyncWorldInfoReq(),
    completeSyncWorldInfo(_request, _reply, ok) {
      this.outcomes.push(ok);
    },
    resetSyncTimer: () => {},
    hasUnreportedDrops: () => status === 1,
  };
}

it('returns refusals, shows those that have a text, and sets the clock by their time', async () => {
  peer.controls.on(pb.GetRedDotInfoListReq, { code: 61 });
  peer.controls.on(pb.GetRedDotInfoListReq, { code: 62 });
  peer.controls.clockOffset = 3_600_000;
  for (const code of [61, 62]) {
    const reply = await client.wait(client.net.sendMsg(new pb.GetRedDotInfoListReq()));
    expect(reply?.Head?.Code).toBe(code);
  }
  // One toast for two refusals: only one of the codes has a text. Both are returned to the caller.
  expect(client.toasts).toEqual(['忙']);
  expect(Math.abs(GameTime.getGameTimeMS() - peer.now())).toBeLessThan(1100);

  // A server that doesn't tell its time must not set the clock to 1970.
  vi.spyOn(peer, 'now').mockReturnValueOnce(0);
  await client.wait(client.net.sendMsg(new pb.GetRedDotInfoListReq()));
  expect(GameTime.getGameTime()).toBeGreaterThan(1e9);
});

it('returns a refusal even before there are views to show it', async () => {
  const restore = replaceService('GameViewCtrl', undefined as never);
  peer.controls.on(pb.GetRedDotInfoListReq, { code: 61 });
  const reply = await client.wait(client.net.sendMsg(new pb.GetRedDotInfoListReq()));
  restore();
  expect(reply?.Head?.Code).toBe(61);
});

it('refuses messages that are no requests to the game server', async () => {
  expect(await client.net.sendMsg(new base_pb.OamSetStatusReq() as object)).toBeNull();
  const calls: boolean[] = [];
  client.net.sendMsgCallback(new pb.PropInfo() as object, undefined, ok => calls.push(ok));
  // The callback has run before `sendMsgCallback` returns, as no time passes here.
  expect(calls).toEqual([false]);
});

it("reports the world to the server before a request, and doesn't send the request if the report fails", async () => {
  const news = world(1);
  client.net.onGameStart(news);
  expect(await client.wait(client.net.sendMsg(new pb.HeroUpgradeLevelReq()))).not.toBeNull();
  expect(heard).toEqual(['SyncWorldInfoReq', 'HeroUpgradeLevelReq']);
  // Now the report itself is refused. The request then ends with null, `heard` stays at two names,
  // and the world is told of the failure through `completeSyncWorldInfo`.
  peer.controls.on(pb.SyncWorldInfoReq, { code: 61 });
  expect(await client.wait(client.net.sendMsg(new pb.HeroUpgradeLevelReq()))).toBeNull();
  expect(heard).toHaveLength(2);
  expect(news.outcomes).toEqual([true, false]);

  const busy = world(2);
  client.net.onGameStart(busy);
  const reply = client.net.sendMsg(new pb.HeroUpgradeLevelReq());
  // With a synchronisation under way, the client sends no report of its own and holds the request
  // back until `isSyncing` is false.
  await client.run(1000);
  expect(heard).toHaveLength(2);
  busy.isSyncing = false;
  expect(await client.wait(reply)).not.toBeNull();
});

it('notifies battles of requests that change heroes, and remembers if one got no reply', async () => {
  client.net.onGameStart(world(0));
  const events: string[] = [];
  for (const name of ['BATTLE_AFFECT_HERO_ATTR_REQ_SEND', 'BATTLE_AFFECT_HERO_ATTR_REQ_TIMEOUT'] as const)
    EventManager.Instance.on(EventEnum[name], () => events.push(name.slice(28)));
  await client.wait(client.net.sendMsg(new pb.SetStartHeroReq()));
  // `splice(0)` also empties the list, so the check below sees only the events of the second
  // request.
  expect([events.splice(0), client.net.getIsAffectsHeroAttrReqTimedOut()]).toEqual([['SEND'], false]);
  peer.controls.on(pb.SetStartHeroReq, { mute: true });
  await client.wait(client.net.sendMsg(new pb.SetStartHeroReq()));
  expect([events, client.net.getIsAffectsHeroAttrReqTimedOut()]).toEqual([['SEND', 'TIMEOUT'], true]);
});

class TestModule extends BaseModule<TestModule>() {}

// The seconds are upper limits: 6 for the first attempt and 3 for each further one, so 12 for
// three attempts and 18 for five.
it.each([
  { times: 1, seconds: 6 },
  { times: 3, seconds: 6 + 2 * 3 },
  { times: 5, seconds: 6 + 4 * 3 },
])('gives up after $times attempts without a reply', async ({ times, seconds }) => {
  peer.controls.on(pb.GetRedDotInfoListReq, { mute: true }, 10);
  // The peer asks for a rule by the message's name whenever a request arrives, so these calls
  // count the attempts. The rule for ten silences outlasts five attempts.
  const take = vi.spyOn(peer.controls, 'take');
  const start = Date.now();
  expect(await client.wait(TestModule.Instance.sendReqWithRetry(new pb.GetRedDotInfoListReq(), false, times))).toBeNull();
  expect(take.mock.calls.filter(([name]) => name === 'GetRedDotInfoListReq')).toHaveLength(times);
  expect((Date.now() - start) / 1000).toBeLessThanOrEqual(seconds + 0.5);
  take.mockRestore();
});

// There are three attempts, so two refusals are followed by a success and stay unmentioned. The
// third refusal is the last: its code is returned and its text is shown once.
it.each([
  [2, true, 0, []],
  [2, false, 0, []],
  [3, true, pb.ERR_CODE.ERR_CODE_SERVER_BUSY, ['忙']],
])('asks a server again that was busy %i times, and says so only in the end (fresh: %s)', async (refusals, fresh, code, toasts) => {
  peer.controls.on(pb.GetRedDotInfoListReq, { code: pb.ERR_CODE.ERR_CODE_SERVER_BUSY }, refusals);
  const reply = await client.wait(TestModule.Instance.sendReqWithRetry(new pb.GetRedDotInfoListReq(), fresh));
  expect([reply?.Head?.Code, client.toasts]).toEqual([code, toasts]);
});

// Only a reply with a head and code 0 counts. A missing reply and a missing head are failures too.
it.each([
  [null, false],
  [{ Head: null }, false],
  [{ Head: { Code: 3 } }, false],
  [{ Head: { Code: 0 } }, true],
])('knows whether %j is a success', (reply, isValid) => {
  expect(TestModule.Instance.isValidRsp(reply as { Head: pb.RspHead | null } | null)).toBe(isValid);
});

it('writes no secret into the log, even when requests and connects fail', async () => {
  Logger.level = LogLevel.DEBUG;
  // The results of both methods are collected as the secrets of this launch, so the spies must be
  // in place before the client enters again.
  const admit = vi.spyOn(peer, 'admit');
  const addToken = vi.spyOn(peer, 'addToken');
  logged.length = 0;
  // A new launch, in which an account request and several connects fail.
  peer.controls.refusedRequests = 1;
  expect(await client.wait(client.net.sendHttpReq('getWechatGameInfo', new Uint8Array([1])))).toBeNull();
  client = await TestClient.enter(peer, joinInMemory(peer));
  peer.controls.refusedConnects = 4;
  peer.dropAll();
  await client.run(10_000);
  for (const session of peer.sessions) session.close();
  // `JSON.stringify` would turn an Error into an empty object, so its stack is searched instead.
  const log = logged.map(args => args.map(arg => (arg instanceof Error ? arg.stack : JSON.stringify(arg))).join(' ')).join('\n');
  // Makes sure that requests were logged at all; in an empty log, the search for secrets would
  // find nothing and mean nothing.
  expect(log).toContain('GameLoginReq');
  const secrets = [thisBuild.trafficKey, ...[...admit.mock.results, ...addToken.mock.results].map(r => r.value as string)];
  // For the same reason, at least two results must have been collected besides the key.
  expect(secrets.length).toBeGreaterThan(2);
  for (const secret of secrets) expect(log).not.toContain(secret);
  Logger.level = LogLevel.ERROR;
});
