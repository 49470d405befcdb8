import type { MessageClass, Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { dayCount, type Period } from './calendar';
import type { GameServer } from './GameServer';
import { giveWhatFits } from './rules/bagRoom';
import { Counter, Counts } from './rules/Counter';
import { countDeed, type Deed, progressOf, type TaskRow } from './rules/deeds';
import { type Amounts, Inventory, multiply, pay } from './rules/Inventory';
import { RedDots } from './rules/RedDots';
import { Timetable } from './rules/Timetable';
import type { Ticket } from './Session';
import { Parts, type PartType } from './state/Parts';
import type { SavedPlayer } from './state/SaveFolder';

/** A player's role on a server. Handlers change it through this class. Times are Unix seconds. */
export class Player {
  readonly server: GameServer;
  readonly openID: string;
  readonly uid: string;
  readonly roleID: string;
  readonly createdAt: number;
  readonly activities = new Timetable(this);
  /** True if the player's device uses traditional Chinese. Updated at each login. */
  readsTraditional = false;
  /** The ticket of the latest login. */
  ticket?: Ticket;
  /** The player's day on which `catchUp` last ran. */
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
  /** True for players who start a month into the game. Parts check this when they are created. */
  get isSettled(): boolean {
    return this.server.isSettled;
  }
  get now(): number {
    return this.server.now;
  }
  /** Days since the role was created, from 1. */
  get day(): number {
    return dayCount(this.createdAt, this.now);
  }
  /** @internal */
  get saved(): SavedPlayer {
    return { openID: this.openID, createdAt: this.createdAt, parts: this.parts.saved };
  }

  /**
   * Returns one part of the player's data. With a `key`, such as an activity run or a map, there are several of a kind. Call this in every
   * request instead of keeping the part: only then are changes saved, or undone after a refusal.
   */
  part<T extends object>(Type: PartType<Player, T>, key?: number | string, lasts?: Period): T {
    return this.parts.get(Type, key, lasts);
  }
  /** Returns a counter for something with a limit: `player.counter('like', 'day').take(3)` refuses the fourth like of a day. */
  counter(key: string, lasts: Period = 'ever'): Counter {
    return new Counter(this.part(Counts, lasts, lasts), key);
  }

  /** Makes changes that depend on the time. Runs before the first reply of each day, and with each heartbeat. */
  catchUp(): void {
    this.caughtUpOn = this.day;
    for (const listener of this.server.peer.handlers.timeListeners) listener(this);
  }

  // --- items. The client ignores records that are older than the last, so a reply lists them in the order of their creation.

  count(propID: number): number {
    return this.part(Inventory).count(propID);
  }
  /** Takes the costs from the player's items. Refuses the request if there aren't enough. */
  pay(costs: Amounts, times = 1): Plain<pb.Reward> {
    return pay(this, costs, times);
  }
  /** Gives items to the player. Items that don't fit into the bag are sent by mail. */
  give(loots: Amounts, times = 1): Plain<pb.Reward> {
    return giveWhatFits(this, multiply(loots, times));
  }

  // --- tasks

  /** Counts an action for tasks of its type. Gained and spent items are counted automatically. */
  did(type: pb.TASK_TYPE, { id = 0, amount = 1 }: Partial<Omit<Deed, 'type'>> = {}): void {
    countDeed(this, { type, id, amount });
  }
  /** Returns a task's progress in the period. If `since` is a number, returns the progress since `progress` returned that number. */
  progress(task: TaskRow, since: Period | number = 'ever'): number {
    return progressOf(this, task, since);
  }

  // --- pushes

  /** Sends a push after the reply. If the request is refused, nothing is sent. */
  push<T extends object>(type: MessageClass<T>, message: Plain<T>): void {
    const { peer } = this.server;
    peer.ledger.afterCommit(() => {
      for (const session of peer.sessions) if (session.ticket === this.ticket) session.push(type, message);
    });
  }
  /** Sets the count of a red dot. The client is notified if the count changes, or if `isNews` is true. */
  setRedDot(RedDotType: pb.RED_DOT_TYPE, Count: number, isNews = false): void {
    if (this.part(RedDots).set(RedDotType, Count) || isNews) this.push(pb.BroadcastRedDotInfo, { RedDotInfos: [{ RedDotType, Count }] });
  }
}
