import { CryptoUtils } from '#framework/cipher/CryptoUtils';
import type { MessageClass, Plain } from '#protocol/message';
import { gameProtocol, pb } from '#protocol/pb';
import { Controls, type Rule } from './Controls';
import { midnight } from './calendar';
import { ChatLine } from './chat/ChatLine';
import { CHAT_PATH, ChatService } from './chat/ChatService';
import { ContentFiles } from './content/ContentFiles';
import { GameServer } from './GameServer';
import { Handlers } from './Handlers';
import { handlerFiles } from './handlerFiles';
import { spendMorning } from './morning';
import { isLockedOut } from './operator/bans';
import type { Player } from './Player';
import { Refusal, refuse } from './refuse';
import { Inventory } from './rules/Inventory';
import { type Link, replyType, Session, type Ticket } from './Session';
import { serverFor, servers } from './servers';
import { Ledger } from './state/Ledger';
import { SaveFolder } from './state/SaveFolder';
import { asReadBy } from './translate';

export interface HttpReply {
  status: number;
  type: string;
  body: Uint8Array;
}

export interface PeerOptions {
  trafficKey: string;
  address?: string;
  content?: ContentFiles;
  /** The folder in which players are kept. Without one they last as long as the peer. */
  saves?: string;
  /** True if a settled player has taken what the day gives away before he first logs in; otherwise all of it waits. */
  isLate?: boolean;
}

/** Where a socket that may open leads: into the game by a ticket, or to the chat. */
export type Admission = Ticket | ChatService;
/** What serves an open socket. */
export type Connection = Session | ChatLine;

const accountRoot = '/accsrv/api/';
const contentRoot = '/content/';
const openToAll: readonly MessageClass[] = [pb.GameLoginReq, pb.HeartBeatReq];
const missing: HttpReply = { status: 404, type: 'text/plain', body: new Uint8Array() };
const json = (value: unknown): HttpReply => ({
  status: 200,
  type: 'application/json',
  body: new TextEncoder().encode(JSON.stringify(value)),
});

/**
 * Account service, content server, game server and chat service in one. It speaks the real protocol and exists for tests and for playing alone: it takes
 * every price and checks every limit from the client's own tables, and has no rule that the client doesn't rely on.
 */
export class Peer {
  readonly controls = new Controls();
  readonly content: ContentFiles;
  readonly handlers = new Handlers();
  readonly chat: ChatService = new ChatService(this);
  /** The notice that can be read before the login. It pops up by itself if `isprpup` is set. */
  notice = { isprpup: false, content: '' };
  /** The server that is offered to a newcomer. */
  recommended: number = serverFor.new.id;
  /** @internal */
  readonly ledger = new Ledger();
  readonly sessions = new Set<Session>();
  /** Bytes of the traffic key. */
  readonly key: Uint8Array;
  /** Where clients reach the peer: "127.0.0.1:8810". */
  address: string;
  private readonly tickets = new Map<string, Ticket>();
  private readonly servers = new Map<number, GameServer>();
  private readonly saves: SaveFolder | undefined;
  private readonly requestNames = new Map<number, string>();
  private readonly isLate: boolean;

  private constructor({ trafficKey, address = '127.0.0.1:8810', content = new ContentFiles(), saves, isLate = false }: PeerOptions) {
    this.key = CryptoUtils.stringToUint8Array(trafficKey);
    this.address = address;
    this.content = content;
    this.isLate = isLate;
    this.saves = saves === undefined ? undefined : SaveFolder.claim(saves);
    // Opens saved servers now, so that a file that can't be used is told at the start.
    for (const { id } of servers) if (this.saves?.read(id)) this.server(id);
    for (const [name, { number }] of gameProtocol.commands) this.requestNames.set(number, name);
  }

  static async open(options: PeerOptions): Promise<Peer> {
    const peer = new Peer(options);
    for (const enter of handlerFiles) enter(peer.handlers);
    return peer;
  }

  /** Milliseconds. */
  now(): number {
    return Date.now() + this.controls.clockOffset;
  }
  /**
   * Moves the clock to the coming midnight. A client learns of it with the next reply, at the latest by its heartbeat, but sees no new day
   * from one midnight straight to the next: stop 20 `secondsBefore` to let it see the evening first.
   */
  nextDay(secondsBefore = 0): void {
    this.controls.clockOffset += (midnight(this.now() / 1000, 1) - secondsBefore) * 1000 - this.now();
  }

  // --- HTTP

  http(method: string, path: string, body: Uint8Array): HttpReply {
    if (path.startsWith(contentRoot) && method === 'GET') return this.content.get(path.slice(contentRoot.length));
    if (path.startsWith(accountRoot) && method === 'POST') return this.account(path.slice(accountRoot.length), body);
    if (path.includes('/NewNotice.json')) return json(this.notice);
    if (path === '/api/game/eventLog/report') return json({ code: 1 });
    return method === 'POST' ? this.service(path, body) : missing;
  }

  private service(path: string, body: Uint8Array): HttpReply {
    const handle = this.handlers.byJsonPath.get(path);
    if (!handle) return missing;
    const fields: Record<string, unknown> = JSON.parse(new TextDecoder().decode(body));
    const answer = this.carryOut(() => handle(fields, this));
    this.save();
    this.ledger.runWaiting();
    return json(typeof answer === 'number' ? { code: 0, data: null, msg: `refused with code ${answer}` } : answer);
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
  admit(openID: string, about: Pick<Ticket, 'inviter' | 'readsTraditional'> = {}): string {
    return this.addToken({ openID, ...about, player: null, answers: new Map(), questions: [] });
  }
  /** Gives a ticket one more token, which opens the same stay in the game. */
  addToken(ticket: Ticket): string {
    const token = crypto.randomUUID();
    this.tickets.set(token, ticket);
    return token;
  }
  server(id: number): GameServer {
    let server = this.servers.get(id);
    if (!server) {
      const entry = servers.find(one => one.id === id) ?? refuse(pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
      this.servers.set(id, (server = new GameServer(this, entry, this.saves)));
    }
    return server;
  }
  /** The account's role on a server, made if there is none. A test may call this before the login, to prepare the player. */
  enter(openID: string, serverID: number): Player {
    return this.server(serverID).enter(openID);
  }
  /** The players of all servers. */
  get players(): Player[] {
    return [...this.servers.values()].flatMap(server => server.players);
  }
  findPlayers(openID: string): Player[] {
    return this.players.filter(player => player.openID === openID);
  }

  /**
   * Tells whether a socket may open, and where it leads. Ask only once for each socket: the refusals that a test wants are counted down.
   */
  knock(url: string): Admission | 'refused' | 'unanswered' {
    if (url.endsWith(CHAT_PATH)) return this.chat.knock();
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
  connect(ticket: Ticket, link: Link): Session;
  connect(ticket: Admission, link: Link): Connection;
  connect(ticket: Admission, link: Link): Connection {
    if (ticket instanceof ChatService) return ticket.connect(link);
    const session = new Session(this, link, ticket);
    this.sessions.add(session);
    // The role has logged in elsewhere while this device had no connection.
    if (session.isOver) session.sayFarewell();
    return session;
  }
  disconnect(connection: Connection): void {
    if (connection instanceof ChatLine) this.chat.lines.delete(connection);
    else this.sessions.delete(connection);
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
    const { player } = session.ticket;
    if (rule?.code !== undefined) return encodeReply(type, rule.code);
    if (!this.handlers.byType.has(type.typeName)) return encodeReply(type, pb.ERR_CODE.ERR_CODE_SERVER_SERVICE_NOT_EXISTS);
    if (!openToAll.includes(type)) {
      if (!player) return encodeReply(type, pb.ERR_CODE.ERR_CODE_SERVER_AUTH);
      if (isLockedOut(player)) return encodeReply(type, pb.ERR_CODE.ERR_CODE_USER_BANNED);
    }
    let request: object;
    try {
      request = type.decode(body);
    } catch {
      return encodeReply(type, pb.ERR_CODE.ERR_CODE_SERVER_DECODE);
    }
    // Booked apart from the request, whose refusal must not undo it.
    if (player && player.caughtUpOn !== player.day) this.book(() => player.catchUp());
    let answer = this.handle(request, session);
    // The gifts that the player takes change the record that he logs in with, so the login is answered anew.
    if (type === pb.GameLoginReq && this.isLate && this.letMorningPass(session)) answer = this.handle(request, session);
    this.save();
    return encodeReply(type, asReadBy(session.ticket.player, change(answer, rule)));
  }

  private handle(request: object, session: Session, check?: () => void): object | number {
    const handler = this.handlers.byType.get((request.constructor as MessageClass).typeName)!;
    return this.carryOut(() => {
      const answer = handler(request, { player: session.ticket.player!, session, peer: this });
      check?.();
      return answer;
    });
  }

  /** Lets a settled player take the day's gifts, once in his life. Tells whether it was now. */
  private letMorningPass(session: Session): boolean {
    const { player } = session.ticket;
    if (!player?.isSettled || player.counter('first morning').value) return false;
    const stock = [...player.part(Inventory).counts];
    const book = (deed: () => void) => this.book(deed);
    spendMorning(player, (request, check) => this.handle(request, session, check), book);
    book(() => {
      player.counter('first morning').claim();
      // The gifts count as used up: all settled players begin with the same stock.
      const { counts } = player.part(Inventory);
      counts.clear();
      for (const [id, count] of stock) counts.set(id, count);
    });
    return true;
  }

  /** Does what no request of the game asks for, such as an operator's order. Tells whether it was done, or refused. */
  act(deed: () => void): boolean {
    const isDone = this.book(deed);
    this.save();
    this.ledger.runWaiting();
    return isDone;
  }
  private book(deed: () => void): boolean {
    const answer = this.carryOut(() => {
      deed();
      return {};
    });
    return typeof answer !== 'number';
  }

  /** Writes what has changed, before anybody hears of it. */
  private save(): void {
    for (const server of this.servers.values()) server.save();
  }
  /** Runs a handler wholly or not at all, and turns a refusal into its code. */
  private carryOut(handle: () => object | number): object | number {
    try {
      return this.ledger.book(() => {
        const answer = handle();
        return typeof answer === 'number' ? refuse(answer as pb.ERR_CODE) : answer;
      });
    } catch (error) {
      if (error instanceof Refusal) return error.code;
      throw error;
    }
  }
}

function change(answer: object | number, rule: Rule | undefined): object | number {
  if (rule?.headOnly) return {};
  return rule?.reply ? { ...(typeof answer === 'number' ? { Head: { Code: answer } } : answer), ...rule.reply } : answer;
}
function encodeReply(type: MessageClass, answer: object | number): Uint8Array {
  const reply = typeof answer === 'number' ? { Head: { Code: answer } } : { Head: { Code: 0 }, ...answer };
  return replyType(type).encode(reply).finish();
}
