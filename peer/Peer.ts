import { readdirSync } from 'node:fs';
import { CryptoUtils } from '#framework/cipher/CryptoUtils';
import type { MessageClass, Plain } from '#protocol/message';
import { gameProtocol, pb } from '#protocol/pb';
import { Controls, type Rule } from './Controls';
import { ContentFiles } from './content/ContentFiles';
import { Handlers } from './Handlers';
import { Player } from './Player';
import { type Link, replyType, Session, type Ticket } from './Session';

export interface HttpReply {
  status: number;
  type: string;
  body: Uint8Array;
}

const accountRoot = '/accsrv/api/';
const contentRoot = '/content/';
const missing: HttpReply = { status: 404, type: 'text/plain', body: new Uint8Array() };
const json = (value: unknown): HttpReply => ({
  status: 200,
  type: 'application/json',
  body: new TextEncoder().encode(JSON.stringify(value)),
});

/**
 * Account service, content server and game server in one, with a small state in memory. It speaks the real protocol and exists for
 * tests and for playing alone: no rule of the game stands here that the client doesn't rely on.
 */
export class Peer {
  readonly controls = new Controls();
  readonly content: ContentFiles;
  readonly handlers = new Handlers();
  /** Read before the login; pops up when `isprpup`. */
  notice = { isprpup: false, content: '' };
  readonly sessions = new Set<Session>();
  /** Bytes of the traffic key. */
  readonly key: Uint8Array;
  /** Where clients reach the peer: "127.0.0.1:8810". */
  address: string;
  private readonly tickets = new Map<string, Ticket>();
  private readonly players = new Map<string, Player>();
  private readonly requestNames = new Map<number, string>();

  private constructor(trafficKey: string, address: string, content: ContentFiles) {
    this.key = CryptoUtils.stringToUint8Array(trafficKey);
    this.address = address;
    this.content = content;
    for (const [name, { number }] of gameProtocol.commands) this.requestNames.set(number, name);
  }

  static async open(options: { trafficKey: string; address?: string; content?: ContentFiles }): Promise<Peer> {
    const peer = new Peer(options.trafficKey, options.address ?? '127.0.0.1:8810', options.content ?? new ContentFiles());
    const folder = new URL('./handlers/', import.meta.url);
    for (const file of readdirSync(folder).sort()) {
      if (!/^\w+\.ts$/.test(file)) continue;
      const module = (await import(new URL(file, folder).href)) as { default(handlers: Handlers): void };
      module.default(peer.handlers);
    }
    return peer;
  }

  now(): number {
    return Date.now() + this.controls.clockOffset;
  }

  // --- HTTP

  http(method: string, path: string, body: Uint8Array): HttpReply {
    if (path.startsWith(contentRoot) && method === 'GET') return this.content.get(path.slice(contentRoot.length));
    if (path.startsWith(accountRoot) && method === 'POST') return this.account(path.slice(accountRoot.length), body);
    if (path.includes('/NewNotice.json')) return json(this.notice);
    if (path === '/api/game/eventLog/report') return json({ code: 1 });
    return missing;
  }

  private account(path: string, body: Uint8Array): HttpReply {
    const entry = this.handlers.byPath.get(path);
    if (!entry) return missing;
    let request: object;
    try {
      request = entry.type.decode(CryptoUtils.decrypt(body, this.key));
    } catch {
      return { ...missing, status: 400 };
    }
    const rule = this.controls.take(entry.type.typeName);
    const answer = rule?.code ?? change(entry.handle(request, this), rule);
    const reply = encodeReply(entry.type, answer);
    return { status: 200, type: 'application/x-protobuf', body: CryptoUtils.encrypt(reply, this.key) };
  }

  // --- game server

  /** Gives a new ticket; its token opens one stay in the game. */
  admit(openID: string): string {
    return this.addToken({ openID, player: null, answers: new Map() });
  }
  /** The same stay under another token. */
  addToken(ticket: Ticket): string {
    const token = crypto.randomUUID();
    this.tickets.set(token, ticket);
    return token;
  }
  enter(openID: string, serverID: number): Player {
    const key = `${openID}@${serverID}`;
    let player = this.players.get(key);
    if (!player) this.players.set(key, (player = new Player(openID, serverID, this.players.size + 1)));
    return player;
  }
  findPlayers(openID: string): Player[] {
    return [...this.players.values()].filter(p => p.openID === openID);
  }

  /** Asked once for each socket, before it opens. */
  knock(url: string): Ticket | 'refused' | 'unanswered' {
    const { controls } = this;
    if (controls.refusedConnects > 0) {
      controls.refusedConnects--;
      return 'refused';
    }
    if (controls.hangingConnects > 0) {
      controls.hangingConnects--;
      return 'unanswered';
    }
    const token = new URLSearchParams(url.slice(url.indexOf('?'))).get('token') ?? '';
    return this.tickets.get(token) ?? 'refused';
  }
  connect(ticket: Ticket, link: Link): Session {
    const session = new Session(this, link, ticket);
    this.sessions.add(session);
    return session;
  }
  disconnect(session: Session): void {
    this.sessions.delete(session);
  }
  /** Breaks every connection. */
  dropAll(): void {
    for (const session of [...this.sessions]) session.close(1011, 'dropped');
  }
  /** Sends a push to every connected player. */
  push<T extends object>(type: MessageClass<T>, message: Plain<T>): void {
    for (const session of this.sessions) session.push(type, message);
  }

  requestType(command: number): MessageClass | undefined {
    const name = this.requestNames.get(command);
    return name === undefined ? undefined : (gameProtocol.members[name] as MessageClass);
  }
  commandOf(type: MessageClass): number {
    return gameProtocol.commands.get(type.typeName)!.number;
  }

  /** A request that nobody answers gets the code of a service that doesn't exist: the client's modules then keep their defaults. */
  answer(type: MessageClass, body: Uint8Array, session: Session, rule: Rule | undefined): Uint8Array {
    const handler = this.handlers.byType.get(type.typeName);
    const { player } = session.ticket;
    if (rule?.code !== undefined) return encodeReply(type, rule.code);
    if (!handler) return encodeReply(type, pb.ERR_CODE.ERR_CODE_SERVER_SERVICE_NOT_EXISTS);
    if (!player && type !== (pb.GameLoginReq as MessageClass) && type !== (pb.HeartBeatReq as MessageClass)) {
      return encodeReply(type, pb.ERR_CODE.ERR_CODE_SERVER_AUTH);
    }
    let request: object;
    try {
      request = type.decode(body);
    } catch {
      return encodeReply(type, pb.ERR_CODE.ERR_CODE_SERVER_DECODE);
    }
    return encodeReply(type, change(handler(request, { player: player!, session, peer: this }), rule));
  }
}

function change(answer: object | number, rule: Rule | undefined): object | number {
  return rule?.reply ? { ...(typeof answer === 'number' ? { Head: { Code: answer } } : answer), ...rule.reply } : answer;
}
function encodeReply(type: MessageClass, answer: object | number): Uint8Array {
  const reply = typeof answer === 'number' ? { Head: { Code: answer } } : { Head: { Code: 0 }, ...answer };
  return replyType(type).encode(reply).finish();
}
