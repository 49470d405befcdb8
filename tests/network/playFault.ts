/*
 * Sends one numbered request in one of three ways while a fault disturbs the world, then checks
 * how it ended, which prompts came up and that the peer carried it out at most once. The number
 * links both sides: the peer's handler counts executions under it and returns it in the reply.
 * `countExecutions` must be called on a peer before faults are played there, since a request that
 * was never counted reads as 0. The counts and the last number are shared by all calls, so no two
 * requests in a run get the same number.
 */
import { expect } from 'vitest';
import type { Reply } from '#net/GameNetService';
import type { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';
import { type End, type Fault, type Prompted, Request, type World } from './faults';
import type { Prompt, TestClient } from './TestClient';

export const ways = ['once', 'with retries', 'by callback'] as const;
export type Way = (typeof ways)[number];

interface Sent {
  readonly id: number;
  readonly at: number;
  readonly calls: boolean[];
  /** Undefined until the request has ended. */
  reply?: Reply | null;
  took?: number;
}

/** How often the peer carried out each request. */
const executions = new Map<number, number>();
let lastId = 0;

export function countExecutions(peer: Peer): void {
  peer.handlers.on(Request, ({ RedDotType }) => {
    executions.set(RedDotType, (executions.get(RedDotType) ?? 0) + 1);
    return { Head: { Code: 0, SubCode: RedDotType } };
  });
}

/** Sends one request during a fault, and waits until the client has recovered. */
export async function playFault(world: World, fault: Fault, way: Way): Promise<End | 'given up'> {
  const { client } = world;
  await fault.before?.(world);
  const sent = send(client, way);
  await fault.during?.(world);
  expect(await client.until(() => sent.reply !== undefined, 40_000), 'the request ends').toBe(true);
  // A null after retries covers several attempts, so the time it took can't tell a refusal from a
  // time-out.
  const end = sent.reply || way !== 'with retries' ? endOf(sent) : 'given up';
  await fault.after?.(world);
  if (way !== 'with retries') expect(end).toBe(fault.end);
  else if (!fault.lasts) expect(end).toBe('reply');

  expect(await recover(world)).toEqual(fault.prompts ?? []);
  if (way === 'by callback') {
    // If the reply comes late, the callback runs twice: with false at the time-out, then with
    // true. `end` was fixed before that.
    const calls = end === 'reply' ? [true] : fault.comesLate ? [false, true] : [false];
    await client.until(() => sent.calls.length >= calls.length, 10_000);
    expect(sent.calls).toEqual(calls);
  }
  expect(executions.get(sent.id) ?? 0).toBeLessThanOrEqual(1);
  return end;
}

function send({ net }: TestClient, way: Way): Sent {
  const sent: Sent = { id: ++lastId, at: Date.now(), calls: [] };
  const request = new Request();
  request.RedDotType = sent.id as pb.RED_DOT_TYPE;
  const end = (reply: Reply | null): void => {
    // A late reply replaces an earlier null, while `took` keeps the time of the first end.
    sent.reply ??= reply;
    sent.took ??= Date.now() - sent.at;
  };
  if (way === 'once') void net.sendMsg(request).then(end);
  else if (way === 'with retries') void net.sendReqWithRetry(request).then(end);
  else {
    net.sendMsgCallback(request, undefined, (ok, reply) => {
      sent.calls.push(ok);
      end(reply);
    });
  }
  return sent;
}

function endOf({ id, reply, took }: Sent): End {
  // A null within 100 ms can't come from waiting for a reply.
  if (!reply) return took! < 100 ? 'refusal' : 'time-out';
  // The reply must belong to the request. A refusal by the server contains no id.
  expect(reply.Head?.Code ? id : reply.Head?.SubCode).toBe(id);
  return 'reply';
}

/** Answers prompts until requests get replies again, and returns their kinds. Connecting is left to the client. */
async function recover({ client, draw }: World): Promise<Prompted[]> {
  const met: Prompted[] = [];
  const hasRecovered = async (): Promise<boolean> =>
    client.net.isOpen() && (await client.wait(client.net.sendMsg(new pb.HeartBeatReq(), { timeOut: 1000 }))) !== null;
  const limit = Date.now() + 200_000;
  while (!(await hasRecovered())) {
    expect(Date.now(), 'the client recovers').toBeLessThan(limit);
    await client.step();
    const prompt = client.prompts.shift();
    if (!prompt) continue;
    met.push(kindOf(prompt));
    await client.run(draw(0, 5000));
    prompt.callback();
  }
  expect(client.isLoadingShown).toBe(false);
  return met;
}

function kindOf({ title, content, hideCancel, cancelTxt }: Prompt): Prompted {
  expect([title, content]).toEqual(['提示', '网络错误']);
  expect(cancelTxt).toBe(hideCancel ? undefined : '重启');
  return hideCancel ? 'retry' : 'retry or restart';
}
