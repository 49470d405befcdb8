/*
 * Sends 100,000 damaged frames through an open transport and checks that each is either passed on
 * as a packet or logged exactly once. After every damaged frame the same good frame follows, which
 * shows that the damage left nothing behind in the transport. The `heard` and `errors` variables
 * carry the outcome from the receive handler and the console spy to the loop, so both are cleared
 * for each frame.
 */
import { expect, it, vi } from 'vitest';
import { commandMap } from '#net/commands';
import { pb } from '#protocol/pb';
import { drawFrom } from './chance';
import { encrypt, openTransport, seal } from './ScriptedSocket';

const FRAMES = 100_000;

type Draw = (min: number, max: number) => number;

const flip = (bytes: Uint8Array, draw: Draw): Uint8Array => {
  // Damage goes to a copy, since `good` and `plain` serve as the source of all later frames too.
  const flipped = bytes.slice();
  for (let i = draw(1, 4); i > 0; i--) flipped[draw(0, bytes.length - 1)]! ^= 1 << draw(0, 7);
  return flipped;
};
/**
 * At least the last byte is lost, and the result can be empty.
 */
const truncate = (bytes: Uint8Array, draw: Draw): Uint8Array => bytes.slice(0, draw(0, bytes.length - 1));
const extend = (bytes: Uint8Array, draw: Draw): Uint8Array => {
  const longer = new Uint8Array(bytes.length + draw(1, 40)).map(() => draw(0, 255));
  longer.set(bytes);
  return longer;
};
const noise = (_: Uint8Array, draw: Draw): Uint8Array => new Uint8Array(draw(0, 300)).map(() => draw(0, 255));
const damages = [flip, truncate, extend, noise];

it(`drops and logs broken frames, and still receives the next good one: ${FRAMES} mutated frames`, () => {
  const { transport, socket } = openTransport();
  transport.setCommandMap(commandMap);
  let errors = 0;
  vi.spyOn(console, 'error').mockImplementation(() => void errors++);
  let heard: object | null | undefined;
  transport.onRecvHandler = (_, message) => void (heard = message);

  const notices = Array.from({ length: 4 }, (_, i) => ({ BarScene: 1, IsReal: i > 1, Content: `恭喜玩家${i}获得传说英雄` }));
  const body = pb.BroadcastNoticeBarMsg.encode({ NoticeBarMsgs: notices }).finish();
  const good = seal(pb.CMD.BROADCAST_CMD_NOTICE_BAR_MSG, 0, body);
  // The decrypted form of the good frame, which can be damaged and then encrypted again.
  const plain = transport.postRecvHandler(good).slice();
  // The fixed seed repeats the same damages on each run, so a failure can be reproduced.
  const draw = drawFrom(7);
  const counts = { dropped: 0, notLogged: 0, missed: 0 };
  for (let i = 0; i < FRAMES; i++) {
    heard = undefined;
    errors = 0;
    const damage = damages[draw(0, 3)]!;
    // Half of the frames are damaged before encryption, as by a faulty server, so that they can still be decrypted.
    socket.say(i % 2 ? damage(good, draw) : encrypt(damage(plain, draw)));
    // A damaged frame that can still be decoded is passed on. Any other must be logged once.
    if (heard === undefined) counts.dropped++;
    if (heard === undefined && errors !== 1) counts.notLogged++;
    heard = undefined;
    socket.say(good);
    if ((heard as pb.BroadcastNoticeBarMsg | null | undefined)?.NoticeBarMsgs?.length !== 4) counts.missed++;
  }
  console.log(`${counts.dropped} of ${FRAMES} mutated frames were dropped, the others still were packets`);
  expect(counts).toMatchObject({ notLogged: 0, missed: 0 });
  expect(counts.dropped).toBeGreaterThan(FRAMES / 2);
});
