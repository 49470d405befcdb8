/*
 * Tests what becomes of requests sent through a module's `sendReq` when the connection or the
 * server fails: whether they are repeated, refused, dropped or given up, and what the client reads
 * again or shows afterwards. A test sets rules in `peer.controls`, sends requests and lets the
 * stopped clocks run through the client. The peer's handlers note in `acts` what was really
 * carried out, and `read` notes what the client read again. Each test gets a new client and empty
 * lists, but the peer and the module are shared, so a test that changes `module.end` or replaces a
 * service sets it back.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { replaceService } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import type { RequestOptions } from '#net/RequestSender';
import type { Rule } from '#peer/Controls';
import { joinInMemory } from '#peer/memory';
import { Peer } from '#peer/Peer';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import { thisBuild } from '#settings/thisBuild';
import { nextTurn, stopClocks, TestClient } from './TestClient';

let peer: Peer;
let client: TestClient;
/** The requests that the peer has carried out, in order. */
let acts: string[];
/** What the client has read again, in order. */
let read: string[];

class TestModule extends BaseModule<TestModule>() {
  /**
   * Compared with the game time in seconds. With 0, actions are still repeated, so 0 stands for a
   * round without an end.
   */
  end = 0;
  override get roundEnd(): number {
    return this.end;
  }
  override readAnew(): void {
    read.push('record');
  }
}
const module = new TestModule();
const act = (what: string): object => {
  acts.push(what);
  return {};
};
const lock = (PID = 1): pb.LockEquipmentReq => new pb.LockEquipmentReq({ PID });

beforeAll(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  stopClocks();
  peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  peer.handlers.on(pb.LockEquipmentReq, ({ PID }) => act(`lock ${PID}`));
  peer.handlers.on(pb.ClaimMailRewardReq, ({ MailIDs }) => act(`claim ${MailIDs}`));
  peer.handlers.on(pb.GetMailInfoListReq, () => act('ask'));
});
beforeEach(async () => {
  client = await TestClient.enter(peer, joinInMemory(peer));
  // Emptied after the client has entered, so nothing that happens on entering counts in a test.
  acts = [];
  read = [];
  replaceService('rereadStock', async () => void read.push('stock'));
});
afterEach(() => peer.controls.reset());
afterAll(() => void vi.useRealTimers());

/** Sends a request after `spoil` has disturbed the connection. Returns the reply's code, and the seconds until the request ended. */
async function send(spoil: () => void, request: object = lock(), limit = 100_000): Promise<[end: unknown, seconds: number]> {
  const start = Date.now();
  // The rules must be set before the request leaves. Rules for the same message are used up in the
  // order in which they were added, one request each unless a number is given.
  spoil();
  const reply = await client.wait(module.sendReq<{ Head: pb.RspHead | null }>(request), limit);
  return [reply?.Head?.Code, Math.round((Date.now() - start) / 1000)];
}
/** Cuts the connection as the request arrives, and refuses new ones for some seconds. The player presses OK at each prompt. */
const tunnel = (seconds: number, loseReply: boolean) => (): void => {
  peer.controls.on(pb.LockEquipmentReq, { drop: true, loseReply });
  peer.controls.refusedConnects = Infinity;
  setTimeout(() => (peer.controls.refusedConnects = 0), seconds * 1000);
  // Pressing goes on for 5 s after connects work again, so a prompt that is still open then gets
  // its OK too. For 8 s, connects succeed from second 8 and the pressing ends at second 13.
  const pressing = setInterval(() => client.prompts.shift()?.callback(), 1000);
  setTimeout(() => clearInterval(pressing), seconds * 1000 + 5000);
};

it.each([
  ['cut for 8 s, the request lost', tunnel(8, false), 12],
  ['cut for 8 s, the reply lost', tunnel(8, true), 12],
  ['cut for 40 s, the reply lost', tunnel(40, true), 45],
  ['the reply lost on a working connection', () => peer.controls.on(pb.LockEquipmentReq, { loseReply: true }), 9],
  ['both ways take 1.2 s', () => (peer.controls.latency = 1200), 3],
  [
    'open but silent for 15 s',
    () => {
      peer.controls.silent = true;
      setTimeout(() => (peer.controls.silent = false), 15_000);
    },
    22,
  ],
])('an action is carried out once and gets its reply: %s', async (_, spoil, most) => {
  const [code, seconds] = await send(spoil);
  expect([code, acts]).toEqual([0, ['lock 1']]);
  expect(seconds).toBeLessThanOrEqual(most);
  expect([read, client.toasts]).toEqual([[], []]);
});

const BUSY = pb.ERR_CODE.ERR_CODE_SERVER_BUSY;
const ask = (): pb.GetMailInfoListReq => new pb.GetMailInfoListReq();

// The columns are the request, its options, the number of refusals, and the expected code,
// seconds, acts and toasts. Attempts are 2 s apart, so 9 refusals take 18 s. Without other options
// there are three attempts, so a third refusal ends the request after 4 s. With endless tries, 32
// refusals take 30 waits of 2 s and 2 waits of 60 s, 180 s in all.
it.each<[string, object, RequestOptions | undefined, number, unknown[]]>([
  ['a query is asked again', ask(), undefined, 2, [0, 4, ['ask'], []]],
  ['a query is refused in the end', ask(), undefined, 3, [BUSY, 4, [], ['忙']]],
  ["a run's request is sent again", lock(), { forRun: true }, 2, [0, 4, ['lock 1'], []]],
  ["a run's request is sent again as often as it says", lock(), { forRun: true, tries: 10 }, 9, [0, 18, ['lock 1'], []]],
  ["a run's request that is always refused counts as lost", lock(), { forRun: true }, 3, [undefined, 4, [], ['忙']]],
  ['the delivery of a paid order is asked for until it comes', lock(), { tries: Infinity }, 5, [0, 10, ['lock 1'], []]],
  ['after a minute, it is asked for only once in a minute', lock(), { tries: Infinity }, 32, [0, 180, ['lock 1'], []]],
  ['what the player presses is refused at once', lock(), undefined, 1, [BUSY, 0, [], ['忙']]],
])('when the server is busy, %s', async (_, request, options, refusals, expected) => {
  // Rules are kept by message class, so the class is taken from the request itself.
  peer.controls.on(request.constructor as MessageClass, { code: BUSY }, refusals);
  const start = Date.now();
  const reply = await client.wait(module.sendReq<{ Head: pb.RspHead | null }>(request, options), 200_000);
  expect([reply?.Head?.Code, Math.round((Date.now() - start) / 1000), acts, client.toasts]).toEqual(expected);
});

const { ERR_CODE: Code } = pb;

it.each([
  Code.ERR_CODE_SERVER_BUSY,
  Code.ERR_CODE_SERVER_INTERNAL_UNKNOWN,
  Code.ERR_CODE_SERVER_NETWORK,
  Code.ERR_CODE_SERVER_DATABASE,
  Code.ERR_CODE_FREQ_LIMIT,
  Code.ERR_CODE_CONCURRENCY,
])('a refusal that only means "later" ends nothing that the player has not pressed: %i', async code => {
  const ends: unknown[] = [];
  for (const [request, options] of [[ask()], [lock(), { forRun: true }], [lock(2)]] as [object, RequestOptions?][]) {
    peer.controls.on(request.constructor as MessageClass, { code });
    ends.push((await client.wait(module.sendReq<{ Head: pb.RspHead | null }>(request, options)))?.Head?.Code);
  }
  // The query and the run's request get past the refusal. The pressed action returns the code at
  // once, and 'lock 2' is missing from `acts` because the peer never carried it out.
  expect([ends, acts]).toEqual([
    [0, 0, code],
    ['ask', 'lock 1'],
  ]);
});

it('an action that takes the server 8 s succeeds, though its repetition is refused meanwhile', async () => {
  peer.controls.on(pb.LockEquipmentReq, { delay: 8000 });
  // The first attempt takes the delay, so this code meets the repetition. The request must stay
  // open after that refusal, because the first attempt still brings code 0 at second 8.
  const [code, seconds] = await send(() => peer.controls.on(pb.LockEquipmentReq, { code: Code.ERR_CODE_CONCURRENCY }));
  expect([code, seconds, acts, read, client.toasts]).toEqual([0, 8, ['lock 1'], [], []]);
});

it.each([
  ['counts as a lost reply if a gain is found', true, undefined, []],
  ['is told if there is no gain', false, Code.ERR_CODE_ALREADY_CLAIMED, ['领过']],
])('the refusal of a repetition whose first reply was lost %s', async (_, isFound, end, toasts) => {
  let shown = 0;
  // Counts the call and returns `isFound`, as the count is above 0 after the increment.
  const restore = replaceService('RewardManager', { showFound: () => ++shown > 0 && isFound });
  peer.controls.on(pb.ClaimMailRewardReq, { loseReply: true });
  peer.controls.on(pb.ClaimMailRewardReq, { code: Code.ERR_CODE_ALREADY_CLAIMED });
  const [code] = await send(() => {}, new pb.ClaimMailRewardReq({ MailIDs: [1] }));
  // In both cases stock and record are read again and the search for a gain runs once. If a gain
  // is found, the caller gets no reply and no error is shown. Otherwise he gets the refusal with
  // its text.
  expect([code, acts, read, shown, client.toasts]).toEqual([end, ['claim 1'], ['stock', 'record'], 1, toasts]);
  restore();
});

it.each<[string, Rule, RequestOptions | undefined]>([
  ["a run's request whose reply was lost", {}, { forRun: true }],
  ["a run's request whose reply was lost with the connection", { drop: true }, { forRun: true }],
  ['any other action whose reply was lost', {}, undefined],
])("%s isn't carried out twice, even if a busy server refuses the next attempt", async (_, fault, options) => {
  peer.controls.on(pb.LockEquipmentReq, { loseReply: true, ...fault });
  peer.controls.on(pb.LockEquipmentReq, { code: BUSY });
  const reply = await client.wait(module.sendReq<{ Head: pb.RspHead | null }>(lock(), options));
  // The first attempt is carried out but its reply is lost, the second is refused as busy, and a
  // later one gets code 0. One 'lock 1' shows that the busy refusal didn't turn the next attempt
  // into a new request.
  expect([reply?.Head?.Code, acts, client.toasts]).toEqual([0, ['lock 1'], []]);
});

it("a run's report that is sent again after a refusal and lost replies survives a long loss of the connection", async () => {
  const report = async (spoil: () => void): Promise<unknown> => {
    spoil();
    return (await client.wait(module.sendReq<{ Head: pb.RspHead | null }>(lock(), { forRun: true })))?.Head?.Code;
  };
  // The refusal and the two lost replies use up all three attempts, so the first report ends
  // without a reply although the peer has carried it out. The second report is a new object with
  // the same content. It must get the stored outcome, even though its own reply is lost with the
  // connection for 8 s.
  const first = await report(() => {
    peer.controls.on(pb.LockEquipmentReq, { code: BUSY });
    peer.controls.on(pb.LockEquipmentReq, { loseReply: true }, 2);
  });
  expect([first, await report(tunnel(8, true)), acts]).toEqual([undefined, 0, ['lock 1']]);
});

it('accepts a late reply to the first attempt', async () => {
  // Ending at second 6 shows that the reply to the first attempt was taken when it came, however
  // many repetitions were under way.
  const [code, seconds] = await send(() => peer.controls.on(pb.LockEquipmentReq, { delay: 6000 }));
  expect([code, seconds, acts]).toEqual([0, 6, ['lock 1']]);
});

it('after an action without a reply, reads again what it may have changed, then shows an error; late rewards still arrive', async () => {
  const booked: unknown[] = [];
  const restore = replaceService('RewardManager', { onProcessRewards: rewards => booked.push(rewards) > 0, showFound: () => false });
  peer.controls.on(pb.LockEquipmentReq, { delay: 30_000 });
  // The first attempt is answered after 30 s and the next two lose their replies, so the action
  // ends with nothing. The caller is gone by then, but the delayed reply must still book its
  // rewards once during the 12 s that follow.
  const [code] = await send(() => peer.controls.on(pb.LockEquipmentReq, { loseReply: true }, 2));
  expect([code, acts, read, client.toasts]).toEqual([undefined, ['lock 1'], ['stock', 'record'], ['网络错误']]);
  await client.run(12_000);
  expect(booked).toHaveLength(1);
  restore();
});

it.each([
  ['together', 0, ['stock', 'record']],
  ['one after the other', 1000, ['stock', 'record', 'stock', 'record']],
])('two actions without a reply that end %s show no error if rewards are found that may be theirs', async (_, apart, readings) => {
  // Only the first search finds something. The second action must stay without an error all the
  // same, since the rewards found may have been its own.
  const found = [true];
  const restore = replaceService('RewardManager', { showFound: () => found.shift() ?? false });
  // Nine losses are more than the attempts of both claims use up, so the rule also holds for the
  // lock at the end.
  for (const type of [pb.ClaimMailRewardReq, pb.LockEquipmentReq]) peer.controls.on(type, { loseReply: true }, 9);
  const replies = [];
  for (const MailID of [1, 2]) {
    replies.push(module.sendReq(new pb.ClaimMailRewardReq({ MailIDs: [MailID] })));
    await client.run(apart);
  }
  await client.wait(Promise.all(replies));
  expect([read, client.toasts]).toEqual([readings, []]);
  // The next search would find something again, but the error for the lock is shown nevertheless:
  // found rewards don't explain an action of this kind.
  found.push(true);
  await send(() => {});
  expect(client.toasts).toEqual(['网络错误']);
  restore();
});

it("found rewards explain no later action without a reply, even after the device's clock was set back", async () => {
  const found = [true];
  const restore = replaceService('RewardManager', { showFound: () => found.shift() ?? false });
  const claim = (id: number) =>
    send(() => peer.controls.on(pb.ClaimMailRewardReq, { loseReply: true }, 3), new pb.ClaimMailRewardReq({ MailIDs: [id] }));
  await claim(1);
  // An hour back, the rewards found for the first claim seem to lie in the future. A plain
  // comparison of times would take them for newer than the second claim and hide its error.
  vi.setSystemTime(Date.now() - 3_600_000);
  await claim(2);
  expect(client.toasts).toEqual(['网络错误']);
  restore();
});

it('after a lost reply, the caller waits until stock and records are read again, but not for the story', async () => {
  // This promise never settles. If the caller waited for the story, `send` would run into its
  // limit instead of ending after 19 s.
  const restore = replaceService('MainTaskModule', { readAnew: () => new Promise<void>(() => {}) });
  const [, seconds] = await send(() => peer.controls.on(pb.LockEquipmentReq, { loseReply: true }, 3));
  expect([read, seconds]).toEqual([['stock', 'record'], 19]);
  restore();
});

it('a request that repeats a pending one is dropped without an error; after the reply it is sent again', async () => {
  peer.controls.on(pb.LockEquipmentReq, { delay: 2000 });
  const replies = await client.wait(Promise.all([lock(), lock(), lock(2)].map(request => module.sendReq(request))));
  // The second request equals the pending first one, so it ends without a reply and without a
  // toast. The one with another PID goes through. Once the first has its reply, the same content
  // is a new request and gives a third act.
  expect([replies.map(reply => reply?.Head?.Code), acts, client.toasts]).toEqual([[0, undefined, 0], ['lock 1', 'lock 2'], []]);
  await send(() => {});
  expect(acts).toHaveLength(3);
});

it('a choice is sent again if another was made since; a claim is sent only once', async () => {
  peer.controls.latency = 500;
  const claim = (id: number): pb.ClaimMailRewardReq => new pb.ClaimMailRewardReq({ MailIDs: [id] });
  // The latency keeps all seven pending at once. The third press differs from the latest choice,
  // lock 2, and is sent; the fourth equals it and is dropped. The last claim repeats claim 1 and
  // is dropped although claim 2 came in between, as claims don't undo each other.
  const presses = [lock(1), lock(2), lock(1), lock(1), claim(1), claim(2), claim(1)];
  await client.wait(Promise.all(presses.map(request => module.sendReq<object>(request))));
  expect(acts).toEqual(['lock 1', 'lock 2', 'lock 1', 'claim 1', 'claim 2']);
});

it('requests made while the connection was closed are sent before those made after it opened', async () => {
  peer.dropAll();
  await client.run(100);
  // These two wait for the connection. The third is made as soon as it is open and must not
  // overtake them.
  const whileClosed = [1, 2].map(PID => module.sendReq(lock(PID)));
  await client.until(() => client.net.isOpen());
  await client.wait(Promise.all([...whileClosed, module.sendReq(lock(3))]));
  expect(acts).toEqual(['lock 1', 'lock 2', 'lock 3']);
});

it('a message object that is sent again is the same request after a lost reply, and a new one after a refusal', async () => {
  const kept = lock();
  // All three replies are lost, so the peer has acted once but the client doesn't know the
  // outcome.
  await send(() => peer.controls.on(pb.LockEquipmentReq, { loseReply: true }, 3), kept);
  peer.controls.refusedConnects = Infinity;
  peer.dropAll();
  await client.run(10);
  // A failure on a closed connection doesn't settle the outcome either: when `kept` is sent again
  // after the reconnect, it gets code 0 and `acts` still has one entry.
  expect(await send(() => {}, kept)).toEqual([undefined, 4]);
  peer.controls.refusedConnects = 0;
  client.net.connect();
  await client.run(100);
  expect(await send(() => {}, kept)).toEqual([0, 0]);
  expect(acts).toHaveLength(1);
  // After that success the object stands for a new request, which is refused here. A refusal
  // settles a request too, so the next sending is carried out as the second act.
  peer.controls.on(pb.LockEquipmentReq, { code: 62 });
  expect(await send(() => {}, kept)).toEqual([62, 0]);
  expect(await send(() => {}, kept)).toEqual([0, 0]);
  expect(acts).toHaveLength(2);
});

it('after a reconnect, actions are repeated first and in order, then queries; requests of listeners follow', async () => {
  peer.controls.silent = true;
  const onRenewed = (): void => void module.sendReq(lock(9));
  EventManager.Instance.on(EventEnum.LINE_RENEWED, onRenewed);
  // The query is called first but is carried out after both actions. The listener's lock 9 comes
  // last, although it is sent as soon as the line is renewed.
  const replies = [new pb.GetMailInfoListReq(), lock(1), lock(2)].map(request => module.sendReq<object>(request));
  await client.run(1000);
  peer.controls.silent = false;
  peer.dropAll();
  await client.wait(Promise.all(replies));
  expect(acts).toEqual(['lock 1', 'lock 2', 'ask', 'lock 9']);
});

it('a request on a closed connection fails after its attempts, and is never sent', async () => {
  peer.controls.refusedConnects = Infinity;
  peer.dropAll();
  await client.run(10);
  expect(await send(() => {})).toEqual([undefined, 4]);
  peer.controls.refusedConnects = 0;
  client.net.connect();
  await client.run(10_000);
  // Ten seconds on an open connection would show a request that was kept back. As none was ever
  // sent, nothing can have changed, so nothing is read again, but the error is shown.
  expect([acts, read, client.toasts]).toEqual([[], [], ['网络错误']]);
});

it.each([
  ['an action is not repeated', undefined, [], ['stock', 'record']],
  ['a request of a run is repeated', { forRun: true }, ['lock 1'], []],
])('past midnight, %s', async (_, patience, done, readAnew) => {
  const night = new Date(GameTime.getGameTimeMS());
  night.setHours(23, 59, 58);
  // Puts the peer's clock 2 s before midnight. The query's reply brings this time to the client,
  // and its 'ask' is then removed from `acts`. The muted lock is lost without being carried out,
  // so an entry can only come from a repetition after midnight.
  peer.controls.clockOffset = night.getTime() - Date.now();
  await client.wait(module.sendReq(new pb.GetMailInfoListReq()));
  acts.length = 0;
  peer.controls.on(pb.LockEquipmentReq, { mute: true });
  await client.wait(module.sendReq(lock(), patience));
  expect([acts, read]).toEqual([done, readAnew]);
});

it('an action is not repeated in the next round, but new ones are sent', async () => {
  // The round ends 3 s from now, before the muted action would be repeated. The end then lies in
  // the past, yet the next new action is sent at once.
  module.end = GameTime.getGameTime() + 3;
  await send(() => peer.controls.on(pb.LockEquipmentReq, { mute: true }));
  expect([acts, read]).toEqual([[], ['stock', 'record']]);
  expect(await send(() => {})).toEqual([0, 0]);
  module.end = 0;
});

it("a run's request waits minutes for the connection; if the player leaves the map, it gives up, and rewards are shown", async () => {
  // Replacing this object means that the player has left the map, so the client must compare the
  // map's manager by identity.
  const maps = { CurMapManager: {} };
  let shown = 0;
  const restores = [
    replaceService('GameMapManager', maps as never),
    replaceService('RewardManager', { showFound: () => ++shown > 0, checkRewardHeros: async () => {} }),
  ];
  const [code] = await send(tunnel(200, true), lock(), 300_000);
  expect([code, acts, shown]).toEqual([undefined, ['lock 1'], 1]);
  // The first pass stays on the map and gets its reply after 200 s, so no rewards are searched
  // for. The second leaves after 100 s, gets nothing and raises `shown` to 2. Each of the three
  // requests is carried out once.
  for (const [isLeft, expected, found] of [
    [false, 0, 1],
    [true, undefined, 2],
  ]) {
    const reply = module.sendReq(lock(), { forRun: true });
    tunnel(200, true)();
    await client.run(100_000);
    if (isLeft) maps.CurMapManager = {};
    expect((await client.wait(reply, 300_000))?.Head?.Code).toBe(expected);
    await client.run(100);
    expect(shown).toBe(found);
  }
  expect(acts).toHaveLength(3);
  for (const restore of restores) restore();
});

it('drops all pending requests when the server ends the session', async () => {
  peer.controls.silent = true;
  const reply = module.sendReq(lock());
  await client.run(100);
  client.net.onServerCloseConnect(new pb.BroadcastSrvCloseConnect({ DisconnectReason: 1 }));
  // The reply must end within 100 ms, without waiting for attempts. No reading and no error
  // follow, since the session is over.
  expect(await client.wait(reply, 100)).toBeNull();
  expect([read, client.toasts]).toEqual([[], []]);
});

it('reports unknown drops before an action, even if both requests were lost at first', async () => {
  let isTold = false;
  const world = {
    getSyncStatus: () => (isTold ? 0 : 1),
    isSyncingWorld: () => false,
    hasUnreportedDrops: () => !isTold,
    getSyncWorldInfoReq: () => new pb.SyncWorldInfoReq(),
    // The world has news until the client calls this. From then on its status is 0 and no drops
    // are unreported.
    resetSyncTimer: () => void (isTold = true),
    completeSyncWorldInfo: () => {},
  };
  peer.handlers.on(pb.SyncWorldInfoReq, () => act('drops'));
  client.net.onGameStart(world as never);
  const [code] = await send(() => {
    peer.controls.on(pb.SyncWorldInfoReq, { drop: true });
    peer.controls.on(pb.LockEquipmentReq, { mute: true });
  });
  expect([code, acts]).toEqual([0, ['drops', 'lock 1']]);
});

it('actions that wait for a report of drops are sent in the order of their calls', async () => {
  let isSyncing = true;
  const world = { getSyncStatus: () => 2, isSyncingWorld: () => isSyncing, isLastSyncSuccess: () => true, hasUnreportedDrops: () => false };
  client.net.onGameStart(world as never);
  const pass = async (ms: number): Promise<void> => {
    // Small steps with a turn between them let promises go on after each timer. One jump of the
    // clock would hide which action notices the end of the report first.
    for (let t = 0; t < ms; t += 10) {
      vi.advanceTimersByTime(10);
      await nextTurn();
    }
  };
  const first = module.sendReq(lock(1));
  await pass(30);
  const second = module.sendReq(lock(2));
  // At this moment, the second action would be the first to notice that the report is done.
  await pass(30);
  isSyncing = false;
  await client.wait(Promise.all([first, second]));
  expect(acts).toEqual(['lock 1', 'lock 2']);
});

it('a reply that arrives after that to a later action only brings its rewards, and the record is read again', async () => {
  const booked: unknown[] = [];
  const restore = replaceService('RewardManager', { onProcessRewards: rewards => booked.push(rewards) > 0, showFound: () => false });
  peer.controls.on(pb.LockEquipmentReq, { loseReply: true });
  const first = module.sendReq(lock(1));
  await client.run(6000);
  // The second action gets its reply while the first is still waiting for one. The first caller
  // then gets null, but its rewards are booked once, and stock and record are read again because
  // the reply's state may be older than the second one's.
  expect((await client.wait(module.sendReq(lock(2))))?.Head?.Code).toBe(0);
  expect(await client.wait(first)).toBeNull();
  expect([booked.length, read, client.toasts]).toEqual([1, ['stock', 'record'], []]);
  restore();
});

it('a reply that arrives after one to another module is used, and the record is read again', async () => {
  peer.controls.on(pb.LockEquipmentReq, { loseReply: true });
  const first = module.sendReq<{ Head: pb.RspHead | null }>(lock(1)).then(reply => read.push(`code ${reply?.Head?.Code}`));
  await client.run(6000);
  await client.wait(new (class extends BaseModule() {})().sendReq(lock(2)));
  await client.wait(first);
  await client.run(100);
  // The order shows that the caller gets the late reply before the record is read. The second
  // action belonged to another module, so the reply isn't thrown away, and the stock isn't read.
  expect([acts, read]).toEqual([
    ['lock 1', 'lock 2'],
    ['code 0', 'record'],
  ]);
});

it('the reply to a paid order is used even if it arrives after that to a later action', async () => {
  peer.controls.on(pb.LockEquipmentReq, { loseReply: true });
  const goods = module.sendReq<{ Head: pb.RspHead | null }>(lock(1), { tries: Infinity });
  await client.run(6000);
  await client.wait(module.sendReq(lock(2)));
  expect([(await client.wait(goods))?.Head?.Code, acts, read]).toEqual([0, ['lock 1', 'lock 2'], []]);
});

it('a run whose beginning got no reply is charged once, even after hundreds of other requests', async () => {
  const begin = () => client.wait(module.sendReq<{ Head: pb.RspHead | null }>(lock(), { begins: true }));
  peer.controls.on(pb.LockEquipmentReq, { loseReply: true }, 3);
  expect(await begin()).toBeNull();
  // So many other requests would push the run out of a memory that holds only the latest ones. The
  // next beginning must still be known as the same one, so that the peer carries it out once.
  await client.wait(Promise.all(Array.from({ length: 600 }, () => module.sendReq(new pb.GetMailInfoListReq()))));
  expect((await begin())?.Head?.Code).toBe(0);
  expect(acts.filter(what => what !== 'ask')).toEqual(['lock 1']);
});

it('a run whose beginning got no reply is forgotten when its season ends', async () => {
  const begin = () => module.sendReq<{ Head: pb.RspHead | null }>(lock(), { begins: true });
  module.end = GameTime.getGameTime() + 60;
  peer.controls.on(pb.LockEquipmentReq, { loseReply: true }, 3);
  await client.wait(begin());
  expect(module.unansweredRun).toBeDefined();
  await client.run(60_000);
  expect(module.unansweredRun).toBeUndefined();
  // The season of 60 s is over, so this beginning is a new request and the peer acts a second
  // time.
  expect([(await client.wait(begin()))?.Head?.Code, acts.length]).toEqual([0, 2]);
  module.end = 0;
});

it('if the reply to a beginning run finds the player on another map, his next press enters that run without a second charge', async () => {
  const maps = { CurMapManager: {} };
  const restore = replaceService('GameMapManager', maps as never);
  const begin = () => module.sendReq<{ Head: pb.RspHead | null }>(lock(), { begins: true });
  peer.controls.on(pb.LockEquipmentReq, { delay: 6000 });
  const first = begin();
  await client.run(5500);
  // The player changes the map half a second before the reply arrives. The run has begun on the
  // server, so the caller gets null and a text is shown. The next press gets code 0 with no second
  // act.
  maps.CurMapManager = {};
  expect(await client.wait(first)).toBeNull();
  expect((await client.wait(begin()))?.Head?.Code).toBe(0);
  expect([acts, client.toasts]).toEqual([['lock 1'], ['战斗已开始']]);
  restore();
});
