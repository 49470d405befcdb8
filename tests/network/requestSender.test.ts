import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { replaceService } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { joinInMemory } from '#peer/memory';
import { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';
import { thisBuild } from '#settings/thisBuild';
import { nextTurn, stopClocks, TestClient } from './TestClient';

let peer: Peer;
let client: TestClient;
/** What the peer has carried out. */
let acts: string[];
/** What the client has read anew. */
let read: string[];

class Module extends BaseModule<Module>() {
  end = 0;
  override get roundEnd(): number {
    return this.end;
  }
  override readAnew(): void {
    read.push('record');
  }
}
const module = new Module();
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
  acts = [];
  read = [];
  replaceService('rereadStock', async () => void read.push('stock'));
});
afterEach(() => peer.controls.reset());
afterAll(() => void vi.useRealTimers());

/** Sends a request on a spoilt line. Returns the code of the reply, and after how many seconds it came. */
async function send(spoil: () => void, request: object = lock(), limit = 100_000): Promise<[end: unknown, seconds: number]> {
  const start = Date.now();
  spoil();
  const reply = await client.wait(module.sendReq<{ Head: pb.RspHead | null }>(request), limit);
  return [reply?.Head?.Code, Math.round((Date.now() - start) / 1000)];
}
/** Breaks the line when the request has arrived, and lets nothing connect for so many seconds. The player presses OK. */
const tunnel = (seconds: number, loseReply: boolean) => (): void => {
  peer.controls.on(pb.LockEquipmentReq, { drop: true, loseReply });
  peer.controls.refusedConnects = Infinity;
  setTimeout(() => (peer.controls.refusedConnects = 0), seconds * 1000);
  const pressing = setInterval(() => client.prompts.shift()?.callback(), 1000);
  setTimeout(() => clearInterval(pressing), seconds * 1000 + 5000);
};

it.each([
  ['cut for 8 s, the request lost', tunnel(8, false), 12],
  ['cut for 8 s, the answer lost', tunnel(8, true), 12],
  ['cut for 40 s, the answer lost', tunnel(40, true), 45],
  ['the answer lost on a line that lives', () => peer.controls.on(pb.LockEquipmentReq, { loseReply: true }), 9],
  ['both ways take 1.2 s', () => (peer.controls.latency = 1200), 3],
  [
    'open and deaf for 15 s',
    () => {
      peer.controls.silent = true;
      setTimeout(() => (peer.controls.silent = false), 15_000);
    },
    22,
  ],
])('a deed is carried out once and answered: %s', async (_, spoil, most) => {
  const [code, seconds] = await send(spoil);
  expect([code, acts]).toEqual([0, ['lock 1']]);
  expect(seconds).toBeLessThanOrEqual(most);
  expect([read, client.toasts]).toEqual([[], []]);
});

it('a late answer to the first attempt is one', async () => {
  const [code, seconds] = await send(() => peer.controls.on(pb.LockEquipmentReq, { delay: 6000 }));
  expect([code, seconds, acts]).toEqual([0, 6, ['lock 1']]);
});

it('reads anew what a deed in vain may have changed, and only then says so; a later answer still brings its rewards', async () => {
  const booked: unknown[] = [];
  const restore = replaceService('RewardManager', { onProcessRewards: rewards => booked.push(rewards) > 0, showFound: () => false });
  peer.controls.on(pb.LockEquipmentReq, { delay: 30_000 });
  const [code] = await send(() => peer.controls.on(pb.LockEquipmentReq, { loseReply: true }, 2));
  expect([code, acts, read, client.toasts]).toEqual([undefined, ['lock 1'], ['stock', 'record'], ['网络错误']]);
  await client.run(12_000);
  expect(booked).toHaveLength(1);
  restore();
});

it.each([
  ['together', 0, ['stock', 'record']],
  ['one after the other', 1000, ['stock', 'record', 'stock', 'record']],
])('two deeds without an answer that end %s show no error if something has come that may be theirs', async (_, apart, readings) => {
  const found = [true];
  const restore = replaceService('RewardManager', { showFound: () => found.shift() ?? false });
  for (const type of [pb.ClaimMailRewardReq, pb.LockEquipmentReq]) peer.controls.on(type, { loseReply: true }, 9);
  const deeds = [];
  for (const MailID of [1, 2]) {
    deeds.push(module.sendReq(new pb.ClaimMailRewardReq({ MailIDs: [MailID] })));
    await client.run(apart);
  }
  await client.wait(Promise.all(deeds));
  expect([read, client.toasts]).toEqual([readings, []]);
  found.push(true);
  await send(() => {});
  expect(client.toasts).toEqual(['网络错误']);
  restore();
});

it('who pressed waits for the stock and the record, not for the story', async () => {
  const restore = replaceService('MainTaskModule', { readAnew: () => new Promise<void>(() => {}) });
  const [, seconds] = await send(() => peer.controls.on(pb.LockEquipmentReq, { loseReply: true }, 3));
  expect([read, seconds]).toEqual([['stock', 'record'], 19]);
  restore();
});

it('a press like one under way ends quietly with it; the next one is new', async () => {
  peer.controls.on(pb.LockEquipmentReq, { delay: 2000 });
  const replies = await client.wait(Promise.all([lock(), lock(), lock(2)].map(request => module.sendReq(request))));
  expect([replies.map(reply => reply?.Head?.Code), acts, client.toasts]).toEqual([[0, undefined, 0], ['lock 1', 'lock 2'], []]);
  await send(() => {});
  expect(acts).toHaveLength(3);
});

it('what is chosen again after something else is chosen anew; a claim is made once', async () => {
  peer.controls.latency = 500;
  const claim = (id: number): pb.ClaimMailRewardReq => new pb.ClaimMailRewardReq({ MailIDs: [id] });
  const presses = [lock(1), lock(2), lock(1), lock(1), claim(1), claim(2), claim(1)];
  await client.wait(Promise.all(presses.map(request => module.sendReq<object>(request))));
  expect(acts).toEqual(['lock 1', 'lock 2', 'lock 1', 'claim 1', 'claim 2']);
});

it('what was pressed while the line was closed leaves before what is pressed when it is open', async () => {
  peer.dropAll();
  await client.run(100);
  const inTheGap = [1, 2].map(PID => module.sendReq(lock(PID)));
  await client.until(() => client.net.isOpen());
  await client.wait(Promise.all([...inTheGap, module.sendReq(lock(3))]));
  expect(acts).toEqual(['lock 1', 'lock 2', 'lock 3']);
});

it('a message that is kept is the same request after silence, and a new one after a refusal', async () => {
  const kept = lock();
  await send(() => peer.controls.on(pb.LockEquipmentReq, { loseReply: true }, 3), kept);
  peer.controls.refusedConnects = Infinity;
  peer.dropAll();
  await client.run(10);
  expect(await send(() => {}, kept)).toEqual([undefined, 4]);
  peer.controls.refusedConnects = 0;
  client.net.connect();
  await client.run(100);
  expect(await send(() => {}, kept)).toEqual([0, 0]);
  expect(acts).toHaveLength(1);
  peer.controls.on(pb.LockEquipmentReq, { code: 62 });
  expect(await send(() => {}, kept)).toEqual([62, 0]);
  expect(await send(() => {}, kept)).toEqual([0, 0]);
  expect(acts).toHaveLength(2);
});

it('when the line opens, deeds go first in their order, then questions, then who hears of it', async () => {
  peer.controls.silent = true;
  const onRenewed = (): void => void module.sendReq(lock(9));
  EventManager.Instance.on(EventEnum.LINE_RENEWED, onRenewed);
  const replies = [new pb.GetMailInfoListReq(), lock(1), lock(2)].map(request => module.sendReq<object>(request));
  await client.run(1000);
  peer.controls.silent = false;
  peer.dropAll();
  await client.wait(Promise.all(replies));
  expect(acts).toEqual(['lock 1', 'lock 2', 'ask', 'lock 9']);
});

it('a press on a closed line is refused after its tries, and never sent', async () => {
  peer.controls.refusedConnects = Infinity;
  peer.dropAll();
  await client.run(10);
  expect(await send(() => {})).toEqual([undefined, 4]);
  peer.controls.refusedConnects = 0;
  client.net.connect();
  await client.run(10_000);
  expect([acts, read, client.toasts]).toEqual([[], [], ['网络错误']]);
});

it.each([
  ['a deed is not repeated', undefined, [], ['stock', 'record']],
  ['what a run hangs on is', { forRun: true }, ['lock 1'], []],
])('past midnight %s', async (_, patience, done, readAnew) => {
  const night = new Date(GameTime.getGameTimeMS());
  night.setHours(23, 59, 58);
  peer.controls.clockOffset = night.getTime() - Date.now();
  await client.wait(module.sendReq(new pb.GetMailInfoListReq()));
  acts.length = 0;
  peer.controls.on(pb.LockEquipmentReq, { mute: true });
  await client.wait(module.sendReq(lock(), patience));
  expect([acts, read]).toEqual([done, readAnew]);
});

it('a deed is not repeated in the next round, but what is pressed then is sent', async () => {
  module.end = GameTime.getGameTime() + 3;
  await send(() => peer.controls.on(pb.LockEquipmentReq, { mute: true }));
  expect([acts, read]).toEqual([[], ['stock', 'record']]);
  expect(await send(() => {})).toEqual([0, 0]);
  module.end = 0;
});

it('a run waits for the line for minutes; when its map is left it gives up, and shows what it has brought', async () => {
  const maps = { CurMapManager: {} };
  let shown = 0;
  const restores = [
    replaceService('GameMapManager', maps as never),
    replaceService('RewardManager', { showFound: () => ++shown > 0, checkRewardHeros: async () => {} }),
  ];
  const [code] = await send(tunnel(200, true), lock(), 300_000);
  expect([code, acts, shown]).toEqual([undefined, ['lock 1'], 1]);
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

it('forgets all that is under way when the server closes the game', async () => {
  peer.controls.silent = true;
  const reply = module.sendReq(lock());
  await client.run(100);
  client.net.onServerCloseConnect(new pb.BroadcastSrvCloseConnect({ DisconnectReason: 1 }));
  expect(await client.wait(reply, 100)).toBeNull();
  expect([read, client.toasts]).toEqual([[], []]);
});

it('tells of drops that are still unknown to the server ahead of a deed, also when both were lost', async () => {
  let isTold = false;
  const world = {
    getSyncStatus: () => (isTold ? 0 : 1),
    isSyncingWorld: () => false,
    hasUnreportedDrops: () => !isTold,
    getSyncWorldInfoReq: () => new pb.SyncWorldInfoReq(),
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

it('deeds that wait for a report of drops leave in the order of the presses', async () => {
  let isSyncing = true;
  const world = { getSyncStatus: () => 2, isSyncingWorld: () => isSyncing, isLastSyncSuccess: () => true, hasUnreportedDrops: () => false };
  client.net.onGameStart(world as never);
  const pass = async (ms: number): Promise<void> => {
    for (let t = 0; t < ms; t += 10) {
      vi.advanceTimersByTime(10);
      await nextTurn();
    }
  };
  const first = module.sendReq(lock(1));
  await pass(30);
  const second = module.sendReq(lock(2));
  // By now the second deed would be the next to see that the report is done.
  await pass(30);
  isSyncing = false;
  await client.wait(Promise.all([first, second]));
  expect(acts).toEqual(['lock 1', 'lock 2']);
});

it('an answer that was overtaken by that of a later deed brings its rewards, and the record is read anew', async () => {
  const booked: unknown[] = [];
  const restore = replaceService('RewardManager', { onProcessRewards: rewards => booked.push(rewards) > 0, showFound: () => false });
  peer.controls.on(pb.LockEquipmentReq, { loseReply: true });
  const first = module.sendReq(lock(1));
  await client.run(6000);
  expect((await client.wait(module.sendReq(lock(2))))?.Head?.Code).toBe(0);
  expect(await client.wait(first)).toBeNull();
  expect([booked.length, read, client.toasts]).toEqual([1, ['stock', 'record'], []]);
  restore();
});

it('an answer that comes later than those to other modules is taken, and the record read anew', async () => {
  peer.controls.on(pb.LockEquipmentReq, { loseReply: true });
  const first = module.sendReq<{ Head: pb.RspHead | null }>(lock(1)).then(reply => read.push(`code ${reply?.Head?.Code}`));
  await client.run(6000);
  await client.wait(new (class extends BaseModule() {})().sendReq(lock(2)));
  await client.wait(first);
  await client.run(100);
  expect([acts, read]).toEqual([
    ['lock 1', 'lock 2'],
    ['code 0', 'record'],
  ]);
});

it('only its own answer tells what was paid for, also after that of a later deed', async () => {
  peer.controls.on(pb.LockEquipmentReq, { loseReply: true });
  const goods = module.sendReq<{ Head: pb.RspHead | null }>(lock(1), { tries: Infinity });
  await client.run(6000);
  await client.wait(module.sendReq(lock(2)));
  expect([(await client.wait(goods))?.Head?.Code, acts, read]).toEqual([0, ['lock 1', 'lock 2'], []]);
});

it('a run that began unheard is paid once, however much was asked since', async () => {
  const begin = () => client.wait(module.sendReq<{ Head: pb.RspHead | null }>(lock(), { begins: true }));
  peer.controls.on(pb.LockEquipmentReq, { loseReply: true }, 3);
  expect(await begin()).toBeNull();
  await client.wait(Promise.all(Array.from({ length: 600 }, () => module.sendReq(new pb.GetMailInfoListReq()))));
  expect((await begin())?.Head?.Code).toBe(0);
  expect(acts.filter(what => what !== 'ask')).toEqual(['lock 1']);
});

it('a run that began unheard ends with its season', async () => {
  const begin = () => module.sendReq<{ Head: pb.RspHead | null }>(lock(), { begins: true });
  module.end = GameTime.getGameTime() + 60;
  peer.controls.on(pb.LockEquipmentReq, { loseReply: true }, 3);
  await client.wait(begin());
  expect(module.unansweredRun).toBeDefined();
  await client.run(60_000);
  expect(module.unansweredRun).toBeUndefined();
  expect([(await client.wait(begin()))?.Head?.Code, acts.length]).toEqual([0, 2]);
  module.end = 0;
});

it('a run that began when the player had gone elsewhere begins at his next press, and is paid once', async () => {
  const maps = { CurMapManager: {} };
  const restore = replaceService('GameMapManager', maps as never);
  const begin = () => module.sendReq<{ Head: pb.RspHead | null }>(lock(), { begins: true });
  peer.controls.on(pb.LockEquipmentReq, { delay: 6000 });
  const first = begin();
  await client.run(5500);
  maps.CurMapManager = {};
  expect(await client.wait(first)).toBeNull();
  expect((await client.wait(begin()))?.Head?.Code).toBe(0);
  expect([acts, client.toasts]).toEqual([['lock 1'], ['战斗已开始']]);
  restore();
});
