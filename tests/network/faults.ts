import type { Rule } from '../../peer/Controls';
import type { Peer } from '../../peer/Peer';
import { application } from '../../src/engine/host/application';
import { GameTime } from '../../src/framework/clock/GameTime';
import { pb } from '../../src/protocol/pb';
import type { TestClient } from './TestClient';

/** How a request ends that is made under a fault: with its reply, at its time-out, or at once since nothing is connected. */
export type End = 'reply' | 'time-out' | 'refusal';

export interface Fault {
  /** What happens just before the request. */
  before?(world: World): unknown;
  end: End;
  /** The reply still comes after that end. */
  comesLate?: boolean;
  /** Longer than a request is tried again. */
  lasts?: boolean;
  /** What happens once the request is out. */
  after?(world: World): unknown;
  /** Prompts that the player must answer until the client is back in step. */
  prompts?: readonly Prompted[];
}
export type Prompted = 'retry' | 'retry or restart';

export interface World {
  client: TestClient;
  peer: Peer;
  /** A whole number from `min` to `max`, drawn from the fault's seed. */
  draw(min: number, max: number): number;
}

/** The request that is under way; its number comes back in the reply. */
export const Request = pb.ClearRedDotInfoReq;

const rule =
  (what: Rule) =>
  ({ peer }: World): void =>
    peer.controls.on(Request, what);

/** The connection breaks, and the client notices. */
const cutOff = async ({ client, peer }: World): Promise<void> => {
  peer.dropAll();
  await client.run(100);
};
const refuse =
  (refusedConnects: number, hangingConnects = 0) =>
  (world: World): Promise<void> => {
    Object.assign(world.peer.controls, { refusedConnects, hangingConnects });
    return cutOff(world);
  };
const silence =
  (from: number, to: number) =>
  ({ peer, draw }: World): void => {
    peer.controls.silent = true;
    setTimeout(() => (peer.controls.silent = false), draw(from, to));
  };
const background =
  (from: number, to: number, isCut = false) =>
  async ({ client, peer, draw }: World): Promise<void> => {
    await client.run(100);
    application.hide();
    GameTime.onApplicationPause();
    if (isCut) peer.dropAll();
    await client.sleep(draw(from, to));
    application.show();
    void client.net.onApplicationResume(GameTime.onApplicationResume());
  };

export const faults: Readonly<Record<string, Fault>> = {
  'cut just before the request': { before: ({ peer }) => peer.dropAll(), end: 'time-out' },
  'cut some time before': { before: cutOff, end: 'refusal', comesLate: true },
  'cut as the request arrives': { before: rule({ drop: true }), end: 'time-out' },
  'cut before the reply': { before: rule({ drop: true, loseReply: true }), end: 'time-out' },
  'cut after the reply': { end: 'reply', after: ({ client, peer }) => client.run(100).then(() => peer.dropAll()) },
  'request lost': { before: rule({ mute: true }), end: 'time-out' },
  'reply lost': { before: rule({ loseReply: true }), end: 'time-out' },
  'reply cut in two': { before: rule({ slice: true }), end: 'time-out' },
  'slow reply': { before: world => rule({ delay: world.draw(100, 4800) })(world), end: 'reply' },
  'reply after the time-out': { before: world => rule({ delay: world.draw(6200, 11_000) })(world), end: 'time-out', comesLate: true },
  'refusal by the server': { before: rule({ code: 61 }), end: 'reply' },
  'short silence': { before: silence(1000, 5000), end: 'time-out' },
  'long silence': { before: silence(6000, 60_000), end: 'time-out', lasts: true },
  'one or two refused connects': { before: world => refuse(world.draw(1, 2))(world), end: 'refusal', comesLate: true },
  'three refused connects': { before: refuse(3), end: 'refusal', comesLate: true, lasts: true, prompts: ['retry'] },
  'six refused connects': { before: refuse(6), end: 'refusal', comesLate: true, lasts: true, prompts: ['retry', 'retry'] },
  'a connect without answer': { before: refuse(0, 1), end: 'refusal', comesLate: true, lasts: true },
  'no answer after a prompt': {
    before: refuse(3, 1),
    end: 'refusal',
    comesLate: true,
    lasts: true,
    prompts: ['retry', 'retry or restart'],
  },
  'a short while in the background': { end: 'reply', after: background(1000, 9000) },
  'some time in the background': { end: 'reply', after: background(11_000, 79_000) },
  'a long time in the background': { end: 'reply', after: background(81_000, 600_000) },
  'cut while in the background': { end: 'reply', after: background(5000, 100_000, true) },
};
