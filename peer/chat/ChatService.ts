import type { Plain } from '#protocol/message';
import { midplat_pb } from '#protocol/midplat_pb';
import { earlierTalk, isGuildRoom } from '../guild/chatRoom';
import type { Peer } from '../Peer';
import type { Player } from '../Player';
import type { Link } from '../Session';
import { ChatConnection, toBytes } from './ChatConnection';
import { cardOf, pauseAfter, smallTalk } from './smallTalk';

type Message = Plain<midplat_pb.PIMChatMsg>;

export const CHAT_PATH = '/chat';
const MESSAGES_KEPT = 50;
/** Number of simulated messages when a room is first entered. */
const FIRST_MESSAGES = 7;

/** The latest messages of a chat room, and when the next simulated one is due. */
class Room {
  readonly messages: Message[] = [];
  /** Number of the next simulated message. */
  turn: number;
  nextTalk = 0;

  constructor(turn: number) {
    this.turn = turn;
  }
}

/** The chat's rooms and connections. Clients connect with a token from the game server. Nothing is saved. */
export class ChatService {
  readonly connections = new Set<ChatConnection>();
  /** For tests: number of further sockets to refuse. */
  refusedConnects = 0;
  /** For tests: true to stop simulated messages. */
  isQuiet = false;
  private readonly peer: Peer;
  private readonly tokens = new Map<string, Player>();
  private readonly rooms = new Map<string, Room>();
  private lastID = 0;

  constructor(peer: Peer) {
    this.peer = peer;
  }

  /** Returns a token with which the player's client can connect. */
  admit(player: Player): string {
    const token = crypto.randomUUID();
    this.tokens.set(token, player);
    return token;
  }
  holderOf(token = ''): Player | undefined {
    return this.tokens.get(token);
  }

  requestAdmission(): this | 'refused' {
    if (this.refusedConnects === 0) return this;
    this.refusedConnects--;
    return 'refused';
  }
  connect(link: Link): ChatConnection {
    const connection = new ChatConnection(this, link);
    this.connections.add(connection);
    return connection;
  }
  closeAll(code = 1011): void {
    for (const connection of [...this.connections]) connection.close(code);
  }

  historyOf(roomID: string): Message[] {
    return this.room(roomID).messages;
  }

  /** Adds the id, the time and the default fields to a message. */
  stamp(message: Message): Message {
    return {
      SendTime: this.now,
      FType: midplat_pb.FORWARD_TYPE.FORWARD_TYPE_ROOM,
      Type: midplat_pb.MSG_TYPE.MSG_TYPE_TXT,
      ...message,
      ID: String(++this.lastID),
    };
  }
  /** Adds id and time to a message, stores it and sends it to the room, except to the connection `except`, which gets a reply instead. */
  post(message: Message, except?: ChatConnection): Message {
    const { Target = '' } = message;
    const stamped = this.stamp(message);
    const { messages } = this.room(Target);
    if (messages.push(stamped) > MESSAGES_KEPT) messages.shift();
    for (const connection of this.connections) if (connection !== except && connection.receivesFrom(Target)) connection.deliver(stamped);
    return stamped;
  }
  /** Posts a message with any sender card. */
  say(Target: string, text: string, card: unknown, fields: Message = {}): void {
    this.post({ Target, Content: toBytes(text), Ext: toBytes(JSON.stringify(card)), ...fields });
  }

  /** Posts simulated messages if they are due. Listeners' heartbeats call this, so that no timer is needed. */
  postDueMessages(roomID: string, listener: Player): void {
    const room = this.room(roomID);
    const { server } = listener;
    if (this.isQuiet || this.now < room.nextTalk) return;
    if (isGuildRoom(roomID)) {
      room.nextTalk = Infinity;
      for (const { speaker, text, age } of earlierTalk(listener))
        this.say(roomID, text, cardOf(speaker), { SrcUID: speaker.brief.UID, SendTime: this.now - age });
      return;
    }
    for (let left = room.nextTalk ? 0 : FIRST_MESSAGES - 1; left >= 0; left--) {
      const speaker = server.simulatedPlayers[(room.turn * 23) % server.simulatedPlayers.length];
      this.say(roomID, smallTalk(room.turn++), cardOf(speaker), { SrcUID: speaker.brief.UID, SendTime: this.now - left * left * 40 });
    }
    room.nextTalk = this.now + pauseAfter(room.turn);
  }

  private get now(): number {
    return Math.floor(this.peer.now() / 1000);
  }
  private room(id: string): Room {
    let room = this.rooms.get(id);
    if (!room) this.rooms.set(id, (room = new Room(id.startsWith('cross_') ? 7 : 0)));
    return room;
  }
}
