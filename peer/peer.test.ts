/*
 * Talks to one shared peer the way a client does: an encrypted bootstrap request yields a socket
 * address with a token, and packets then travel over that socket. The first test follows a whole
 * session through its error codes and login. The second holds the in-memory transport to the same
 * open, error and close events as the network one.
 */
import { once } from 'node:events';
import type { Server } from 'node:http';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { WebSocket } from 'ws';
import { useHttpTransport } from '#engine/host/http';
import type { HostSocketType } from '#engine/host/webSocket';
import { CryptoUtils } from '#framework/cipher/CryptoUtils';
import { base_pb } from '#protocol/base_pb';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import { joinInMemory } from './memory';
import { serveOnLoopback } from './network';
import { Peer } from './Peer';
import { replyType } from './Session';

let peer: Peer;
let server: Server;
beforeAll(async () => {
  peer = await Peer.open({ trafficKey: '0123456789abcdef' });
  server = await serveOnLoopback(peer, 0);
});
afterAll(() => {
  server.close();
  useHttpTransport();
});

/**
 * The header and the encoded message form one packet, which is encrypted as a whole with the
 * peer's key.
 */
const seal = (cmd: number, seq: number, body: Uint8Array): Uint8Array =>
  CryptoUtils.encrypt(base_pb.Packet.encode({ Head: { Cmd: cmd, Seq: seq }, Body: body }).finish(), peer.key);

/**
 * The caller supplies the transport, so the same bootstrap serves fetch and the in-memory version.
 * The returned address carries the session key as its token.
 */
async function bootstrap(fetchBytes: (url: string, body: Uint8Array) => Promise<Uint8Array>): Promise<string> {
  const request = CryptoUtils.encrypt(pb.GetWechatGameInfoReq.encode({ OpenID: 'tester' }).finish(), peer.key);
  const body = await fetchBytes(`http://${peer.address}/accsrv/api/getWechatGameInfo`, request);
  const info = pb.GetWechatGameInfoRsp.decode(CryptoUtils.decrypt(body, peer.key));
  expect(info.GameServerInfo?.DefaultRecommend?.ServerID).toBe(1);
  return `${info.GameAddressInfo!.SrvURI[0]}?token=${info.SessionKey}`;
}

it('admits, logs in and answers over real sockets', async () => {
  const address = await bootstrap(
    async (url, body) => new Uint8Array(await (await fetch(url, { method: 'POST', body: body as BodyInit })).arrayBuffer()),
  );
  const socket = new WebSocket(address);
  socket.binaryType = 'arraybuffer';
  await once(socket, 'open');
  const ask = (type: MessageClass, seq: number, message = {}): ReturnType<typeof send> => send(type, seq, type.encode(message).finish());
  const send = async (type: MessageClass, seq: number, body: Uint8Array): Promise<{ Head: { Code: number } }> => {
    socket.send(seal(peer.commandOf(type), seq, body));
    const [frame] = (await once(socket, 'message')) as [ArrayBuffer];
    const packet = base_pb.Packet.decode(CryptoUtils.decrypt(new Uint8Array(frame), peer.key));
    // A reply has the command and the sequence number of its request, each plus one: a request
    // with number 9 is answered with 10.
    expect(packet.Head).toMatchObject({ Cmd: peer.commandOf(type) + 1, Seq: seq + 1 });
    expect(Math.abs(packet.Head!.Time - Date.now())).toBeLessThan(5000);
    return replyType(type).decode(packet.Body) as { Head: { Code: number } };
  };
  // The socket is admitted but not logged in yet, so an ordinary request gets an authentication
  // error.
  expect((await ask(pb.GetRedDotInfoListReq, 1)).Head.Code).toBe(pb.ERR_CODE.ERR_CODE_SERVER_AUTH);
  // Forty zero bytes are no sealed packet and must get no reply. A reply would be taken for the
  // answer to the next request and fail its header check.
  socket.send(new Uint8Array(40));
  // Here the packet is sound and only the message in it can't be decoded, so the peer can still
  // answer with an error code.
  expect((await send(pb.GameLoginReq, 9, new Uint8Array([255]))).Head.Code).toBe(pb.ERR_CODE.ERR_CODE_SERVER_DECODE);
  const login = (await ask(pb.GameLoginReq, 2, { ServerID: 1 })) as unknown as pb.GameLoginRsp;
  expect(login.Head!.Code).toBe(0);
  // Logging in again on the same socket keeps the session.
  const again = (await ask(pb.GameLoginReq, 2, { ServerID: 1 })) as unknown as pb.GameLoginRsp;
  expect(again.SessionID).toBe(login.SessionID);
  // Removes the handler from the shared peer, so guild info stays unavailable to tests that run
  // later.
  peer.handlers.byType.delete(pb.GetGuildInfoReq.typeName);
  expect((await ask(pb.GetGuildInfoReq, 3)).Head.Code).toBe(pb.ERR_CODE.ERR_CODE_SERVER_SERVICE_NOT_EXISTS);
  socket.close();
  await once(socket, 'close');
});

it('refuses a socket without a ticket, in memory as over the network', async () => {
  const { WebSocket: Memory, http } = joinInMemory(peer);
  const address = await bootstrap(
    async (url, body) => (await http({ method: 'POST', url, headers: {}, body, signal: new AbortController().signal })).body,
  );
  // Collects the events of one socket up to its close, which comes last in each case and settles
  // the promise.
  const ends = (Socket: HostSocketType, url: string): Promise<string[]> =>
    new Promise(done => {
      const heard: string[] = [];
      const socket = new Socket(url);
      // The push returns the new length, 1, so the expression passes 4200 on as the close code.
      socket.onopen = () => socket.close(heard.push('open') && 4200);
      socket.onerror = () => heard.push('error');
      socket.onclose = ({ code }) => done([...heard, `close ${code}`]);
    });
  for (const Socket of [Memory, WebSocket as unknown as HostSocketType]) {
    expect(await ends(Socket, address)).toEqual(['open', 'close 4200']);
    expect(await ends(Socket, address.replace(/token=.*/, 'token=wrong'))).toEqual(['error', 'close 1006']);
    // Set anew for each kind of socket, because one refusal uses it up: the next kind is expected
    // to open at first.
    peer.controls.refusedConnects = 1;
    expect(await ends(Socket, address)).toEqual(['error', 'close 1006']);
  }
});
