import { CryptoUtils } from '#framework/cipher/CryptoUtils';
import { base_pb } from '#protocol/base_pb';
import type { MessageClass, Plain, Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Peer } from './Peer';
import type { Player } from './Player';
import { replyType, type Session } from './Session';
import { type PlayerKind, serverFor } from './servers';

type ReplyTo<Q> = Q extends Request<infer R> ? R : never;

/** Sends requests to the peer without a client, and returns the replies synchronously. For tests of the peer's own rules. */
export class Caller {
  readonly login: pb.UserGameInfo;
  readonly player: Player;
  private readonly peer: Peer;
  private readonly session: Session;
  private readonly packets: base_pb.Packet[] = [];
  private seq = 0;

  constructor(peer: Peer, as: PlayerKind = 'settled', openID = 'Ann') {
    this.peer = peer;
    const send = (frame: Uint8Array) => void this.packets.push(base_pb.Packet.decode(CryptoUtils.decrypt(frame, peer.key)));
    this.session = peer.connect({ openID, player: null, answers: new Map(), questions: [] }, { send, close() {} });
    this.login = this.ask(pb.GameLoginReq, { ServerID: serverFor[as].id }).UserGameInfo!;
    this.player = this.session.ticket.player!;
  }

  ask<Q extends object>(type: MessageClass<Q>, fields?: NoInfer<Plain<Q>>): ReplyTo<Q> {
    this.seq += 2;
    return this.askAgain(type, fields);
  }
  /** Sends a request under the last one's sequence number, as a client does after a lost reply. */
  askAgain<Q extends object>(type: MessageClass<Q>, fields: NoInfer<Plain<Q>> = {} as Plain<Q>): ReplyTo<Q> {
    const packet = { Head: { Cmd: this.peer.commandOf(type), Seq: this.seq }, Body: type.encode(fields).finish() };
    this.session.receive(CryptoUtils.encrypt(base_pb.Packet.encode(packet).finish(), this.peer.key));
    return replyType(type).decode(this.packets.findLast(({ Head }) => Head?.Seq === this.seq + 1)!.Body) as ReplyTo<Q>;
  }
  /** Returns all pushes of the type that have arrived so far. */
  pushes<T extends object>(type: MessageClass<T>): T[] {
    return this.packets.filter(({ Head }) => Head?.Cmd === this.peer.commandOf(type)).map(({ Body }) => type.decode(Body));
  }
}
