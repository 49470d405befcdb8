import { application } from '#engine/host/application';
import { GameTime } from '#framework/clock/GameTime';
import type { Rule } from '#peer/Controls';
import type { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';
import type { TestClient } from './TestClient';

/** How a request ends that is made under a fault: with its reply, at its time-out, or at once since nothing is connected. */
export type End = 'reply' | 'time-out' | 'refusal';

export interface Fault {
  /** What happens just before the request. */
  before?(world: World): unknown;
  end: End;
  /** True if the reply still comes after that end. */
  comesLate?: boolean;
  /** True if the fault outlasts the retries of a request. */
  lasts?: boolean;
  /** What happens while the request is under way. */
  during?(world: World): unknown;
  /** What happens once the request has ended. */
  after?(world: World): unknown;
  /** Prompts that the player must answer before the client recovers. */
  prompts?: readonly Prompted[];
}
export type Prompted = 'retry' | 'retry or restart';

/** The connection between client and peer, as faults control it. */
export interface Line {
  cut(): void;
  /** The next connects fail, and those after them get no answer for two minutes. */
  block(refused: number, unanswered: number): void;
}

export interface World {
  client: TestClient;
  peer: Peer;
  line: Line;
  /** A whole number from `min` to `max`, drawn from the fault's seed. */
  draw(min: number, max: number): number;
}

/** The request that is sent during the faults. The peer copies its `RedDotType` into the reply, which tells replies apart. */
export const Request = pb.ClearRedDotInfoReq;

const rule =
  (what: Rule) =>
  ({ peer }: World): void =>
    peer.controls.on(Request, what);

/** Cuts the connection, and waits until the client notices. */
const cutOff = async ({ client, line }: World): Promise<void> => {
  line.cut();
  await client.until(() => !client.net.isOpen(), 1000);
};
const refuse =
  (refused: number, unanswered = 0) =>
  (world: World): Promise<void> => {
    world.line.block(refused, unanswered);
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
  async ({ client, line, draw }: World): Promise<void> => {
    application.hide();
    GameTime.onApplicationPause();
    if (isCut) line.cut();
    await client.sleep(draw(from, to));
    application.show();
    void client.net.onApplicationResume(GameTime.onApplicationResume());
  };

export const faults: Readonly<Record<string, Fault>> = {
  'cut just before the request': { before: ({ line }) => line.cut(), end: 'time-out' },
  'cut some time before': { before: cutOff, end: 'refusal', comesLate: true },
  'cut as the request arrives': { before: rule({ drop: true }), end: 'time-out' },
  'cut before the reply': { before: rule({ drop: true, loseReply: true }), end: 'time-out' },
  'cut after the reply': { end: 'reply', after: ({ line }) => line.cut() },
  'request lost': { before: rule({ mute: true }), end: 'time-out' },
  'reply lost': { before: rule({ loseReply: true }), end: 'time-out' },
  'reply cut in two': { before: rule({ slice: true }), end: 'time-out' },
  'slow reply': { before: world => rule({ delay: world.draw(100, 4800) })(world), end: 'reply' },
  'reply after the time-out': { before: world => rule({ delay: world.draw(6200, 11_000) })(world), end: 'time-out', comesLate: true },
  'refusal by the server': { before: rule({ code: 61 }), end: 'reply' },
  'short silence': { before: silence(1000, 5000), end: 'time-out' },
  'long silence': { before: silence(6000, 60_000), end: 'time-out', lasts: true },
  'a refused connect': { before: refuse(1), end: 'refusal', comesLate: true },
  'two refused connects': { before: refuse(2), end: 'refusal', comesLate: true, lasts: true },
  'three refused connects': { before: refuse(3), end: 'refusal', comesLate: true, lasts: true, prompts: ['retry'] },
  'six refused connects': { before: refuse(6), end: 'refusal', comesLate: true, lasts: true, prompts: ['retry', 'retry or restart'] },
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
  'request lost while in the background': { before: rule({ mute: true }), end: 'time-out', during: background(2000, 200_000) },
  'cut while in the background': { end: 'reply', after: background(5000, 100_000, true) },
};
