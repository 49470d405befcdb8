/*
 * Drives the client's transport against a scripted socket and fake clocks, so that time-outs,
 * resends and reconnects run without waiting. A request leaves through `send`, its sealed frame
 * lands in `socket.sent`, and `answer` or `socket.say` plays the server's part. Time-outs are
 * provoked by moving the clock and then running an update by hand. `transport`, `socket` and
 * `errors` are set up again before each test, and console errors are collected there so that tests
 * can check which failures were logged and in what order.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { endScene } from '#engine/scene';
import { commandMap } from '#net/commands';
import type { NetworkManager } from '#net/NetworkManager';
import { pb } from '#protocol/pb';
import { openTransport, type ScriptedSocket, seal, unseal } from './ScriptedSocket';
import { stopClocks } from './TestClient';

const { CMD } = pb;
const HEARTBEAT = CMD.GAME_CMD_HEARTBEAT_REQ;

let transport: NetworkManager;
let socket: ScriptedSocket;
let errors: unknown[][];
beforeEach(() => {
  stopClocks();
  errors = [];
  vi.spyOn(console, 'error').mockImplementation((...args) => void errors.push(args));
  ({ transport, socket } = openTransport());
  transport.setCommandMap(commandMap);
});
afterEach(() => {
  endScene();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const send = (callback?: (ok: boolean) => void, message: object = new pb.HeartBeatReq()) =>
  transport.send(HEARTBEAT, message, undefined, callback);
/** Answers the request `seq`. The number of a reply is one higher. */
const answer = (seq: number, on = socket): void =>
  on.say(seal(HEARTBEAT + 1, seq + 1, pb.HeartBeatRsp.encode({ Head: { Code: 0 } }).finish()));
/**
 * The clock has to move first, since the update that follows compares the waiting requests with
 * the new time.
 */
const sweepAfter = (ms: number): void => {
  vi.advanceTimersByTime(ms);
  transport.uniUpdate(1);
};
const seqs = (): number[] => socket.sent.map(frame => unseal(frame).Head!.Seq);

it('encodes only the command, the sequence number and an empty body', () => {
  const plain: number[][] = [];
  const { preSendHandler } = transport;
  // Copies the bytes before passing them on, so the record holds what came in even if the handler
  // changes its argument.
  transport.preSendHandler = bytes => {
    plain.push([...bytes]);
    return preSendHandler(bytes);
  };
  void send();
  // The comparison is exact, so one more encoded field or a second call of the handler would fail
  // it.
  expect(plain).toEqual([[0x0a, 5, 0x08, 0xb0, 0x09, 0x10, 1, 0x12, 0]]);
});

it('restarts the sequence numbers at 1 after the last one', () => {
  // `_seq` holds the number used last: the next request gets 100,000,000, and the one after it
  // wraps round to 1.
  Object.assign(transport, { _seq: 99_999_999 });
  void send();
  void send();
  expect(seqs()).toEqual([100_000_000, 1]);
});

it('matches replies with their requests, and pushes with none', async () => {
  const heard: (number | undefined)[] = [];
  transport.onRecvHandler = (_, __, request) => heard.push(request?.seq);
  const first = send();
  const second = send();
  socket.say(seal(CMD.BROADCAST_CMD_JOIN_GUILD, 0, new Uint8Array()));
  // Replies come in reverse order. The reply numbered 3 belongs to request 2, so matching has to
  // go by number, not by age.
  answer(2);
  expect((await second).packet?.Head?.Seq).toBe(3);
  answer(1);
  expect((await first).packet?.Head?.Seq).toBe(2);
  // The push reaches the listener without a request. The two replies follow in order of arrival.
  expect(heard).toEqual([undefined, 2, 1]);
  expect(transport.counts).toMatchObject({ waiting: 0, pooled: 2 });
});

it('ends a request at its time-out, and calls back again when the reply still comes', async () => {
  const calls: boolean[] = [];
  const result = send(ok => calls.push(ok));
  // One millisecond short of the time-out of 5000 ms, nothing may have happened yet.
  sweepAfter(4999);
  expect(calls).toEqual([]);
  sweepAfter(1);
  expect(await result).toEqual({ packet: null, body: null });
  answer(1);
  // The promise can settle just once and keeps its nulls, while the callback hears of the failure
  // and then of the late success.
  expect(calls).toEqual([false, true]);
  expect(transport.counts.waiting).toBe(0);
});

it("ends a request even if the device's clock is set back meanwhile", async () => {
  const result = send();
  vi.setSystemTime(Date.now() - 3_600_000);
  sweepAfter(5000);
  // If the request were still pending, the race would give 'open' instead of leaving the test
  // hanging.
  expect(await Promise.race([result, 'open'])).toEqual({ packet: null, body: null });
});

it('keeps requests made on a closed socket, and sends them once a socket opens', async () => {
  transport.close();
  const calls: boolean[] = [];
  // The promise ends with nulls at once, but the request stays queued. Its callback is called
  // again with true when the reply arrives.
  expect(await send(ok => calls.push(ok))).toEqual({ packet: null, body: null });
  transport.connect();
  // `connect` makes a new socket, so `socket` still means the closed one. The new one is found
  // through the class's `last`.
  const next = (socket.constructor as typeof ScriptedSocket).last;
  next.open();
  answer(unseal(next.sent[0]).Head!.Seq, next);
  expect(calls).toEqual([false, true]);
});

it('resends a request under its sequence number, and completes every attempt', async () => {
  const request = new pb.HeartBeatReq();
  const first = send(undefined, request);
  sweepAfter(5000);
  // `retryReq` finds the request by its message object, so the very same object has to be passed
  // again.
  const second = transport.retryReq(request);
  const third = transport.retryReq(request);
  expect(seqs()).toEqual([1, 1, 1]);
  answer(1);
  expect((await third).packet).not.toBeNull();
  // The reply completes the latest attempt only. Earlier ones end with nulls, so nobody awaiting
  // them is left hanging.
  for (const earlier of [first, second]) expect(await earlier).toEqual({ packet: null, body: null });
  expect(transport.counts).toMatchObject({ waiting: 0, pooled: 2 });
});

it('skips a request without a message class, and sends the next ones', async () => {
  transport.close();
  const results = [transport.send(9999, new pb.HeartBeatReq()), send()];
  transport.connect();
  const next = (socket.constructor as typeof ScriptedSocket).last;
  next.open();
  // The unknown command 9999 comes first in the queue and must not block the heartbeat behind it.
  expect(next.sent).toHaveLength(1);
  expect(errors.flat()).toContain('[NET] cmdConfig get msg fail. cmd:');
  expect(await results[0]).toEqual({ packet: null, body: null });
});

it('goes on when a listener or a callback fails, and when a reply has no head or an unreadable body', async () => {
  transport.onRecvHandler = () => {
    throw new Error('listener');
  };
  void send(() => {
    throw new Error('callback');
  });
  const second = send();
  const third = send();
  answer(1);
  // The body can't be decoded, yet the request is completed with its head and a null body.
  socket.say(seal(HEARTBEAT + 1, 3, new Uint8Array([0x0a, 0x70])));
  expect(await second).toMatchObject({ body: null, packet: { Head: { Seq: 3 } } });
  answer(3);
  expect((await third).body).not.toBeNull();
  const listener = '[NET] a listener of received messages failed. err:';
  const callback = '[NET] the callback of a request failed. err:';
  // The first reply logs the listener and then the callback, the second the decoding and then the
  // listener, the third the listener alone.
  expect(errors.map(([, line]) => line)).toEqual([listener, callback, '[NET] decode error. err:', listener, listener]);
});

it('reconnects twelve times with growing pauses, then gives up', () => {
  transport.setIsAutoTryReconnect(true);
  const connects: number[] = [];
  const limit = vi.fn();
  transport.reconnects.onRetryLimitHandler = limit;
  let failedAt = Date.now();
  // Each attempt fails at once. The timer defers the next `step`, so that it doesn't run inside
  // the `reconnect` call made by the previous one.
  vi.spyOn(transport, 'reconnect').mockImplementation(() => {
    connects.push(Date.now() - failedAt);
    failedAt = Date.now();
    setTimeout(() => transport.reconnects.step());
  });
  transport.reconnects.step();
  vi.advanceTimersByTime(200_000);
  // Rounds to 50 ms to absorb small timer differences. The twelve pauses add up to 97.6 s, well
  // within the 200 s played.
  expect(connects.map(ms => Math.round(ms / 50) * 50)).toEqual([50, 50, 50, 550, 550, 1050, 5050, 5050, 5050, 10_050, 10_050, 60_050]);
  expect(limit).toHaveBeenCalledOnce();
  expect(transport.reconnects.not_retry).toBe(true);
});
