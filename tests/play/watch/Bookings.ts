import { pieceInventories } from '#items/contracts';
import { MonsterModule } from '#items/props/MonsterModule';
import { PropModule } from '#items/props/PropModule';
import { messageName } from '#net/commands';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import type { Note } from './places';

/** Milliseconds of play within which gains and costs must reach the stock. Animations may delay them. */
const PATIENCE = 30_000;

interface Entry {
  readonly what: string;
  readonly since: number;
  isBooked(): boolean;
}
type Receiver = Record<'onReceive', (packet: unknown, body: object | null, opt: unknown) => void>;

/** Finds gains and costs that a reply reports but the client never books in the player's stock. */
export class Bookings {
  private readonly pending = new Set<Entry>();
  private readonly note: Note;
  private readonly undo: () => void;

  constructor(note: Note) {
    this.note = note;
    const expectBookings = this.expectBookings.bind(this);
    const service = GameNetService.prototype as unknown as Receiver;
    const { onReceive } = service;
    service.onReceive = function (packet, body, opt) {
      if (body) expectBookings(body);
      onReceive.call(this, packet, body, opt);
    };
    this.undo = () => Object.assign(service, { onReceive });
  }
  end(): void {
    this.undo();
  }
  /** True while a reported gain or cost isn't booked yet. */
  get isWaiting(): boolean {
    this.look();
    return this.pending.size > 0;
  }

  look(): void {
    for (const entry of this.pending) {
      if (entry.isBooked()) this.pending.delete(entry);
      else if (Date.now() > entry.since + PATIENCE) {
        this.pending.delete(entry);
        this.note(`not booked: ${entry.what}`);
      }
    }
  }

  private expectBookings(reply: object): void {
    const replyName = messageName(reply);
    const expect = (what: string, isBooked: () => boolean): void =>
      void this.pending.add({ what: `${what} of ${replyName}`, since: Date.now(), isBooked });
    for (const { PropInfos, EquipmentPropInfos, RunePropInfos, UpdateTimeMS } of rewardsIn(reply)) {
      // A reward without a time is only a preview.
      if (!UpdateTimeMS) continue;
      // An entry without an id only reports what had no room in the bag.
      for (const { PropID, DeltaCount } of PropInfos) if (PropID) expect(`${DeltaCount} x ${PropID}`, () => timeOf(PropID) >= UpdateTimeMS);
      for (const { PID } of EquipmentPropInfos) expect('a piece of gear', () => !!pieceInventories.equipment?.records.has(PID));
      for (const { PID } of RunePropInfos) expect('a rune', () => !!pieceInventories.runes?.records.has(PID));
    }
  }
}

/** The server's time, in milliseconds, of the newest change to an item that the client has booked. */
function timeOf(id: number): number {
  const record = PropModule.Instance.getConsumePropData(id) ?? MonsterModule.Instance.getMonsterPropData(id);
  return record?.['_lastUpdateTime'] ?? 0;
}

function rewardsIn(message: object): pb.Reward[] {
  if (message instanceof pb.Reward) return [message];
  return Object.values(message).flatMap(value => (typeof value === 'object' && value ? rewardsIn(value) : []));
}
