import { CryptoUtils } from '#framework/cipher/CryptoUtils';
import { base_pb } from '#protocol/base_pb';
import type { MessageClass, Plain } from '#protocol/message';
import { gameProtocol, pb } from '#protocol/pb';
import type { Rule } from './Controls';
import type { Peer } from './Peer';
import type { Player } from './Player';
import { asReadBy } from './translate';

/** The peer's end of one connection. */
export interface Link {
  send(bytes: Uint8Array): void;
  close(code?: number, reason?: string): void;
}

/** Permission to connect, issued by the account service. It is valid until the game restarts. */
export interface Ticket {
  readonly openID: string;
  /** Id of the role whose shared link started the game. */
  readonly inviter?: string;
  readonly readsTraditional?: boolean;
  player: Player | null;
  /** Replies by the request's sequence number, for requests that are repeated. */
  readonly answers: Map<number, Uint8Array>;
  /** Sequence numbers of the latest queries. Old replies to queries are dropped; those to actions are kept. */
  readonly questions: number[];
}

/** Replies to queries to keep: more than a login causes at once, since any of them may be repeated. */
const REPLIES_KEPT = 512;

/** One connection to the game server. */
export class Session {
  readonly ticket: Ticket;
  private readonly peer: Peer;
  private readonly link: Link;

  constructor(peer: Peer, link: Link, ticket: Ticket) {
    this.peer = peer;
    this.link = link;
    this.ticket = ticket;
  }

  /** True if the player has logged in again, with another ticket. */
  get isOver(): boolean {
    const { player } = this.ticket;
    return !!player && player.ticket !== this.ticket;
  }
  reportOtherLogin(): void {
    this.push(pb.BroadcastSrvCloseConnect, { DisconnectReason: pb.SERVER_DISCONNECT_REASON.SERVER_DISCONNECT_REASON_OTHER_LOGIN });
  }

  receive(frame: Uint8Array): void {
    const packet = this.open(frame);
    if (!packet?.Head || this.peer.controls.silent || this.isOver) return;
    const { Cmd, Seq } = packet.Head;
    const type = this.peer.requestType(Cmd);
    if (!type) return;
    const rule = this.peer.controls.take(type.typeName);
    if (rule?.drop) this.link.close(1011, 'dropped');
    if (rule?.mute || (rule?.drop && !rule.loseReply)) return;
    const reply = this.answer(type, packet.Body, Seq, rule);
    if (!rule?.loseReply) this.reply(this.seal(Cmd + 1, Seq + 1, reply), rule);
    this.peer.ledger.runPostponed();
  }

  private reply(sealed: Uint8Array, rule: Rule | undefined): void {
    const half = rule?.slice ? sealed.length >> 1 : 0;
    const send = (): void => {
      if (half) this.link.send(sealed.subarray(0, half));
      this.link.send(sealed.subarray(half));
    };
    if (rule?.delay) setTimeout(send, rule.delay);
    else send();
  }

  push<T extends object>(type: MessageClass<T>, message: Plain<T>): void {
    this.link.send(this.seal(this.peer.commandOf(type), 0, type.encode(asReadBy(this.ticket.player, message)).finish()));
  }
  close(code?: number, reason?: string): void {
    this.link.close(code, reason);
  }

  private open(frame: Uint8Array): base_pb.Packet | null {
    try {
      return base_pb.Packet.decode(CryptoUtils.decrypt(frame, this.peer.key));
    } catch {
      return null;
    }
  }

  /** Handles a request. A request that is repeated under its sequence number gets the first reply, and isn't carried out again. */
  private answer(type: MessageClass, body: Uint8Array, seq: number, rule: Rule | undefined): Uint8Array {
    const { answers, questions } = this.ticket;
    const known = answers.get(seq);
    // A busy server refuses a request before it finds out that it knows it, and some servers know actions only by what they have changed.
    if (known && rule?.code === undefined) return known;
    const reply = this.peer.answer(type, body, this, rule);
    if (known) return reply;
    answers.set(seq, reply);
    if (gameProtocol.kindOf(type.typeName) === 'ASKS' && questions.push(seq) > REPLIES_KEPT) answers.delete(questions.shift()!);
    return reply;
  }

  private seal(command: number, seq: number, body: Uint8Array): Uint8Array {
    const packet = base_pb.Packet.encode({ Head: { Cmd: command, Seq: seq, Time: this.peer.now() }, Body: body }).finish();
    return CryptoUtils.encrypt(packet, this.peer.key);
  }
}

/** Returns the class of a request's reply, by its name. */
export function replyType(request: MessageClass): MessageClass<{ Head: unknown }> {
  return (pb as unknown as Record<string, MessageClass<{ Head: unknown }>>)[request.typeName.replace(/Req$/, 'Rsp')];
}
