import { createRequire } from 'node:module';
import { endScene } from '#engine/scene';
import { commandMap } from '#net/commands';
import { pb } from '#protocol/pb';
import { thisBuild } from '#settings/thisBuild';
import { openTransport, seal } from '#tests/network/ScriptedSocket';
import { type Measure, timeRatio } from './measure';
import { parseSchema } from './parseSchema';

/** The size of a frame on the socket, in bytes. Most replies are about as large. */
const FRAME = 250;
/** The most frames. One of the measures reads fewer. */
const FRAMES = 10_000;
const WARM_UP = 30_000;

const { CMD } = pb;

export const networkMeasures: Measure[] = [
  { name: `receive frames of ${FRAME} bytes, against crypto-js with protobufjs`, goal: 0.1, better: 'lower', run: compareReceiving },
];

/** The time from the socket's bytes to the callback with the reply, as a multiple of the libraries' time. */
function compareReceiving(): number {
  const { transport, socket } = openTransport();
  transport.setCommandMap(commandMap);
  const theirs = theirReceiver();
  const ours = { delivered: 0 };
  const body = pb.GetBagPagePropInfoRsp.encode(reply()).finish();
  const frames: ArrayBuffer[] = [];
  const first = transport.counts.seq + 1;
  for (let seq = first; seq < first + FRAMES; seq++) {
    void transport.send(CMD.GAME_CMD_GET_BAG_PAGE_PROP_INFO_REQ, new pb.GetBagPagePropInfoReq(), undefined, ok => {
      if (ok) ours.delivered++;
    });
    theirs.expect(seq);
    frames.push(seal(CMD.GAME_CMD_GET_BAG_PAGE_PROP_INFO_RSP, seq + 1, body).slice().buffer as ArrayBuffer);
  }
  socket.sent.length = 0;
  if (Math.abs(frames[0]!.byteLength - FRAME) > 10) throw new Error(`frames have ${frames[0]!.byteLength} bytes`);
  let next = 0;
  let theirNext = 0;
  const receive = (): void => socket.onmessage!({ data: frames[next++] });
  const theyReceive = (): void => theirs.receive(new Uint8Array(frames[theirNext++]!));
  // Both run warm, as after hours of play. No request waits for these frames.
  const push = seal(CMD.GAME_CMD_GET_BAG_PAGE_PROP_INFO_RSP, 0, body).slice();
  for (let i = 0; i < WARM_UP; i++) {
    socket.say(push);
    theirs.receive(push);
  }
  const ratio = timeRatio(receive, theyReceive);
  endScene();
  if (ours.delivered !== next || theirs.delivered !== theirNext) throw new Error('not every reply was delivered');
  return ratio;
}

function reply(): object {
  const prop = (i: number) => ({ PropID: 10_000 + i, Count: i * 371, DeltaCount: i, Expiretime: 1_766_000_000 + i });
  return { Head: { Code: 0 }, PropInfos: Array.from({ length: 14 }, (_, i) => prop(i + 1)) };
}

/** The part of crypto-js that the benchmark uses. The package has no types. */
interface CryptoJS {
  AES: { decrypt(cipher: object, key: object, options: object): { words: number[]; sigBytes: number } };
  enc: { Latin1: { parse(text: string): object } };
  lib: { WordArray: { create(bytes: Uint8Array): object }; CipherParams: { create(parts: object): object } };
}

/** A receiver built from the two libraries in the simplest way. */
function theirReceiver() {
  const { AES, enc, lib } = createRequire(import.meta.url)('crypto-js') as CryptoJS;
  const key = enc.Latin1.parse(thisBuild.trafficKey);
  const root = parseSchema();
  const Packet = root.lookupType('gameserver.base.proto.Packet');
  const bodies = new Map([[CMD.GAME_CMD_GET_BAG_PAGE_PROP_INFO_RSP, root.lookupType('gameserver.kx.proto.GetBagPagePropInfoRsp')]]);
  const waiting = new Map<number, (body: object) => void>();
  const receiver = {
    delivered: 0,
    expect: (seq: number) =>
      void waiting.set(seq, () => {
        receiver.delivered++;
      }),
    receive(frame: Uint8Array): void {
      const cipher = lib.CipherParams.create({ ciphertext: lib.WordArray.create(frame) });
      const { words, sigBytes } = AES.decrypt(cipher, key, { iv: key });
      const bytes = new Uint8Array(sigBytes);
      for (let i = 0; i < sigBytes; i++) bytes[i] = words[i >>> 2]! >>> (24 - (i & 3) * 8);
      const { Head, Body } = Packet.decode(bytes) as unknown as { Head: { Cmd: number; Seq: number }; Body: Uint8Array };
      const body = bodies.get(Head.Cmd as never)!.decode(Body);
      waiting.get(Head.Seq - 1)?.(body);
      waiting.delete(Head.Seq - 1);
    },
  };
  return receiver;
}
