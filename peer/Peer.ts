import { CryptoUtils } from '#framework/cipher/CryptoUtils';
import type { MessageClass, Plain } from '#protocol/message';
import { gameProtocol, pb } from '#protocol/pb';
import { Controls, type Rule } from './Controls';
import { midnight } from './calendar';
import { ChatConnection } from './chat/ChatConnection';
import { CHAT_PATH, ChatService } from './chat/ChatService';
import { claimFreeRewards } from './claimFreeRewards';
import { ContentFiles } from './content/ContentFiles';
import { GameServer } from './GameServer';
import { Handlers } from './Handlers';
import { handlerFiles } from './handlerFiles';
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
  /** Folder for saved players. Without it, they are lost when the peer ends. */
  saves?: string;
  /** True to let settled players start with the day's free rewards already claimed. */
  claimsDailyRewards?: boolean;
}

/** What an accepted socket connects to: the game, by a ticket, or the chat. */
export type Admission = Ticket | ChatService;
/** The server's end of an open socket. */
export type Connection = Session | ChatConnection;

const accountRoot = '/accsrv/api/';
const contentRoot = '/content/';
const allowedBeforeLogin: readonly MessageClass[] = [pb.GameLoginReq, pb.HeartBeatReq];
const notFoundReply: HttpReply = { status: 404, type: 'text/plain', body: new Uint8Array() };
const jsonReply = (value: unknown): HttpReply => ({
  status: 200,
  type: 'application/json',
  body: new TextEncoder().encode(JSON.stringify(value)),
});

/**
 * A local server for tests and single-player use: account service, content server, game server and chat. It speaks the real protocol, and
 * takes prices and limits from the client's tables. It has no rule that the client doesn't rely on.
 */
export class Peer {
  readonly controls = new Controls();
  readonly content: ContentFiles;
  readonly handlers = new Handlers();
  readonly chat: ChatService = new ChatService(this);
  /** The notice on the login screen. With `isprpup`, it opens automatically. */
  notice = { isprpup: false, content: '' };
  /** Id of the server that new players are offered. */
  recommended: number = serverFor.new.id;
  /** @internal */
  readonly ledger = new Ledger();
  readonly sessions = new Set<Session>();
  /** Bytes of the traffic key. */
  readonly key: Uint8Array;
  /** Host and port for clients, such as "127.0.0.1:8810". */
  address: string;
  private readonly tickets = new Map<string, Ticket>();
  private readonly servers = new Map<number, GameServer>();
  private readonly saves: SaveFolder | undefined;
  private readonly requestNames = new Map<number, string>();
  private readonly claimsDailyRewards: boolean;

  private constructor(
    { trafficKey, address = '127.0.0.1:8810', content = new ContentFiles(), claimsDailyRewards = false }: PeerOptions,
    saves: SaveFolder | undefined,
  ) {
    this.key = CryptoUtils.stringToUint8Array(trafficKey);
    this.address = address;
    this.content = content;
    this.claimsDailyRewards = claimsDailyRewards;
    this.saves = saves;
    // Open saved servers now, so that damaged files are reported at the start.
    for (const { id } of servers) if (saves?.read(id)) this.server(id);
    for (const [name, { number }] of gameProtocol.commands) this.requestNames.set(number, name);
  }

  static async open(options: PeerOptions): Promise<Peer> {
    const peer = new Peer(options, options.saves === undefined ? undefined : await SaveFolder.claim(options.saves));
    for (const enter of handlerFiles) enter(peer.handlers);
    return peer;
  }

  /** The server's time in milliseconds. */
  now(): number {
    return Date.now() + this.controls.clockOffset;
  }
  /**
   * Moves the clock to the next midnight. Clients notice this with the next reply or heartbeat. A client must see a time before midnight in
   * between two calls, or it misses the second new day: use `secondsBefore` (20) to stop there first.
   */
  nextDay(secondsBefore = 0): void {
    this.controls.clockOffset += (midnight(this.now() / 1000, 1) - secondsBefore) * 1000 - this.now();
  }

  // --- HTTP

  http(method: string, path: string, body: Uint8Array): HttpReply {
    if (path.startsWith(contentRoot) && method === 'GET') return this.content.get(path.slice(contentRoot.length));
    if (path.startsWith(accountRoot) && method === 'POST') return this.account(path.slice(accountRoot.length), body);
    if (path.includes('/NewNotice.json')) return jsonReply(this.notice);
    if (path === '/api/game/eventLog/report') return jsonReply({ code: 1 });
    return method === 'POST' ? this.service(path, body) : notFoundReply;
  }

  private service(path: string, body: Uint8Array): HttpReply {
    const handle = this.handlers.byJsonPath.get(path);
    if (!handle) return notFoundReply;
    const fields: Record<string, unknown> = JSON.parse(new TextDecoder().decode(body));
    const answer = this.carryOut(() => handle(fields, this));
    this.save();
    this.ledger.runPostponed();
    return jsonReply(typeof answer === 'number' ? { code: 0, data: null, msg: `refused with code ${answer}` } : answer);
  }

  private account(path: string, body: Uint8Array): HttpReply {
    const entry = this.handlers.byPath.get(path);
    if (!entry) return notFoundReply;
    let request: object;
    try {
      request = entry.type.decode(CryptoUtils.decrypt(body, this.key));
    } catch {
      return { ...notFoundReply, status: 400 };
    }
    const rule = this.controls.take(entry.type.typeName);
    const answer = rule?.code ?? applyRule(entry.handle(request, this), rule);
    const reply = encodeReply(entry.type, answer);
    return { status: 200, type: 'application/x-protobuf', body: CryptoUtils.encrypt(reply, this.key) };
  }

  // --- game server

  /** Creates a ticket and returns its token, with which the player can connect. */
  admit(openID: string, about: Pick<Ticket, 'inviter' | 'readsTraditional'> = {}): string {
    return this.addToken({ openID, ...about, player: null, answers: new Map(), questions: [] });
  }
  /** Returns another token for an existing ticket. */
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
  /** Returns the account's role on a server. Creates it if necessary, so a test can prepare the player before the login. */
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
   * Decides whether a socket may open, and what it connects to. Call it once for each socket, since it counts down the refusals that a test
   * has set.
   */
  requestAdmission(url: string): Admission | 'refused' | 'unanswered' {
    if (url.endsWith(CHAT_PATH)) return this.chat.requestAdmission();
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
    // The role logged in on another device while this one was offline.
    if (session.isOver) session.reportOtherLogin();
    return session;
  }
  disconnect(connection: Connection): void {
    if (connection instanceof ChatConnection) this.chat.connections.delete(connection);
    else this.sessions.delete(connection);
  }
  /** Breaks all connections. */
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

  /** Handles a request. Without a handler, it replies that the service doesn't exist, and the client's modules keep their defaults. */
  answer(type: MessageClass, body: Uint8Array, session: Session, rule: Rule | undefined): Uint8Array {
    const { player } = session.ticket;
    if (rule?.code !== undefined) return encodeReply(type, rule.code);
    if (!this.handlers.byType.has(type.typeName)) return encodeReply(type, pb.ERR_CODE.ERR_CODE_SERVER_SERVICE_NOT_EXISTS);
    if (!allowedBeforeLogin.includes(type)) {
      if (!player) return encodeReply(type, pb.ERR_CODE.ERR_CODE_SERVER_AUTH);
      if (isLockedOut(player)) return encodeReply(type, pb.ERR_CODE.ERR_CODE_USER_BANNED);
    }
    let request: object;
    try {
      request = type.decode(body);
    } catch {
      return encodeReply(type, pb.ERR_CODE.ERR_CODE_SERVER_DECODE);
    }
    // A transaction of its own, so that a refused request doesn't undo it.
    if (player && player.caughtUpOn !== player.day) this.transact(() => player.catchUp());
    let answer = this.handle(request, session);
    // The claimed rewards change the player's record, so the login reply is created again.
    if (type === pb.GameLoginReq && this.claimsDailyRewards && this.claimForFirstLogin(session)) answer = this.handle(request, session);
    this.save();
    return encodeReply(type, asReadBy(session.ticket.player, applyRule(answer, rule)));
  }

  private handle(request: object, session: Session, check?: () => void): object | number {
    const handler = this.handlers.byType.get((request.constructor as MessageClass).typeName)!;
    return this.carryOut(() => {
      const answer = handler(request, { player: session.ticket.player!, session, peer: this });
      check?.();
      return answer;
    });
  }

  /** Claims the day's free rewards for a settled player, at the first login only. Returns true if it has done so. */
  private claimForFirstLogin(session: Session): boolean {
    const { player } = session.ticket;
    if (!player?.isSettled || player.counter('first morning').value) return false;
    const stock = [...player.part(Inventory).counts];
    const transact = (action: () => void) => this.transact(action);
    claimFreeRewards(player, (request, check) => this.handle(request, session, check), transact);
    transact(() => {
      player.counter('first morning').claim();
      // Restore the stock, so that all settled players start with the same items.
      const { counts } = player.part(Inventory);
      counts.clear();
      for (const [id, count] of stock) counts.set(id, count);
    });
    return true;
  }

  /** Makes changes that no request asks for, such as an operator's command. Returns false if they were refused. */
  act(action: () => void): boolean {
    const isDone = this.transact(action);
    this.save();
    this.ledger.runPostponed();
    return isDone;
  }
  private transact(action: () => void): boolean {
    const answer = this.carryOut(() => {
      action();
      return {};
    });
    return typeof answer !== 'number';
  }

  /** Writes changed servers to disk. Called before replies are sent. */
  private save(): void {
    for (const server of this.servers.values()) server.save();
  }
  /** Runs a handler as a transaction. Returns the code if the request is refused. */
  private carryOut(handle: () => object | number): object | number {
    try {
      return this.ledger.transact(() => {
        const answer = handle();
        return typeof answer === 'number' ? refuse(answer as pb.ERR_CODE) : answer;
      });
    } catch (error) {
      if (error instanceof Refusal) return error.code;
      throw error;
    }
  }
}

function applyRule(answer: object | number, rule: Rule | undefined): object | number {
  if (rule?.headOnly) return {};
  return rule?.reply ? { ...(typeof answer === 'number' ? { Head: { Code: answer } } : answer), ...rule.reply } : answer;
}
function encodeReply(type: MessageClass, answer: object | number): Uint8Array {
  const reply = typeof answer === 'number' ? { Head: { Code: answer } } : { Head: { Code: 0 }, ...answer };
  return replyType(type).encode(reply).finish();
}
