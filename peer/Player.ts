import type { MessageClass, Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { dayCount, type Period } from './calendar';
import type { GameServer } from './GameServer';
import { giveWhatFits } from './rules/bagRoom';
import { Counter, Counts } from './rules/Counter';
import { countDeed, type Deed, progressOf, type TaskRow } from './rules/deeds';
import { type Amounts, Inventory, multiplied, pay } from './rules/Inventory';
import { RedDots } from './rules/RedDots';
import { Timetable } from './rules/Timetable';
import type { Ticket } from './Session';
import { Parts, type PartType } from './state/Parts';
import type { SavedPlayer } from './state/SaveFolder';

/** One role on a server, with all that a handler does to it. Times are seconds. */
export class Player {
  readonly server: GameServer;
  readonly openID: string;
  readonly uid: string;
  readonly roleID: string;
  readonly createdAt: number;
  readonly activities = new Timetable(this);
  /** True if the player's device shows the traditional script. Each login says so anew. */
  readsTraditional = false;
  /** The ticket of the latest login. */
  ticket?: Ticket;
  /** The `day` on which `catchUp` ran last. */
  caughtUpOn = 0;
  private readonly parts: Parts<Player>;

  constructor(server: GameServer, number: number, { openID, createdAt, parts }: SavedPlayer) {
    this.server = server;
    this.openID = openID;
    this.uid = String(100_000 * server.id + number);
    this.roleID = `${server.id}${String(number).padStart(6, '0')}`;
    this.createdAt = createdAt;
    this.parts = new Parts<Player>(this, server.keeper, parts);
  }

  get serverID(): number {
    return this.server.id;
  }
  /** True for a player who starts a month into the game. Each part reads it when it is made. */
  get isSettled(): boolean {
    return this.server.isSettled;
  }
  get now(): number {
    return this.server.now;
  }
  /** 1 on the day on which the role was made. */
  get day(): number {
    return dayCount(this.createdAt, this.now);
  }
  /** @internal */
  get saved(): SavedPlayer {
    return { openID: this.openID, createdAt: this.createdAt, parts: this.parts.saved };
  }

  /**
   * A subsystem's share of the player; with a `key` (an activity's run, a map) one of several. Ask for it in every request anew: that is how
   * its changes get saved, or undone.
   */
  part<T extends object>(Type: PartType<Player, T>, key?: number | string, lasts?: Period): T {
    return this.parts.get(Type, key, lasts);
  }
  /** Counts what is limited: `player.counter('like', 'day').take(3)` refuses the fourth like of a day. */
  counter(key: string, lasts: Period = 'ever'): Counter {
    return new Counter(this.part(Counts, lasts, lasts), key);
  }

  /** Does what has fallen due by the clock: before the first answer of each day, and with each heartbeat. */
  catchUp(): void {
    this.caughtUpOn = this.day;
    for (const listener of this.server.peer.handlers.timeListeners) listener(this);
  }

  // --- items. The client believes only a record newer than the last, so a reply lists them in the order in which they were made.

  count(propID: number): number {
    return this.part(Inventory).count(propID);
  }
  /** Takes the price. Refuses the request unless the player can pay all of it. */
  pay(costs: Amounts, times = 1): Plain<pb.Reward> {
    return pay(this, costs, times);
  }
  /** What the bag has no room for comes by mail. */
  give(loots: Amounts, times = 1): Plain<pb.Reward> {
    return giveWhatFits(this, multiplied(loots, times));
  }

  // --- tasks

  /** Counts a deed for every task of its type. What is given and paid counts by itself. */
  did(type: pb.TASK_TYPE, { id = 0, amount = 1 }: Partial<Omit<Deed, 'type'>> = {}): void {
    countDeed(this, { type, id, amount });
  }
  /** How far a task has come: within the period, or since the moment at which `progress` gave the number `since`. */
  progress(task: TaskRow, since: Period | number = 'ever'): number {
    return progressOf(this, task, since);
  }

  // --- news

  /** Sends a push after the reply, and not at all after a refusal. */
  push<T extends object>(type: MessageClass<T>, message: Plain<T>): void {
    const { peer } = this.server;
    peer.ledger.afterwards(() => {
      for (const session of peer.sessions) if (session.ticket === this.ticket) session.push(type, message);
    });
  }
  /** Sets the count of a red dot. The client is told if it changes, and of news in any case. */
  setRedDot(RedDotType: pb.RED_DOT_TYPE, Count: number, isNews = false): void {
    if (this.part(RedDots).set(RedDotType, Count) || isNews) this.push(pb.BroadcastRedDotInfo, { RedDotInfos: [{ RedDotType, Count }] });
  }
}
