import { pieceInventories } from '#items/contracts';
import { MonsterModule } from '#items/props/MonsterModule';
import { PropModule } from '#items/props/PropModule';
import { messageName } from '#net/commands';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import type { Note } from './places';

/** Milliseconds of play that a show may take before what it shows is booked. */
const PATIENCE = 30_000;

interface Entry {
  readonly what: string;
  readonly since: number;
  isBooked(): boolean;
}
type Receiver = Record<'onReceive', (packet: unknown, body: object | null, opt: unknown) => void>;

/** Finds gains and prices that a reply told, and that never reached the player's stock. */
export class Bookings {
  private readonly open = new Set<Entry>();
  private readonly note: Note;
  private readonly undo: () => void;

  constructor(note: Note) {
    this.note = note;
    const hear = this.hear.bind(this);
    const road = GameNetService.prototype as unknown as Receiver;
    const { onReceive } = road;
    road.onReceive = function (packet, body, opt) {
      if (body) hear(body);
      onReceive.call(this, packet, body, opt);
    };
    this.undo = () => Object.assign(road, { onReceive });
  }
  end(): void {
    this.undo();
  }
  /** Whether something is still to be booked. */
  get isWaiting(): boolean {
    this.look();
    return this.open.size > 0;
  }

  look(): void {
    for (const entry of this.open) {
      if (entry.isBooked()) this.open.delete(entry);
      else if (Date.now() > entry.since + PATIENCE) {
        this.open.delete(entry);
        this.note(`not booked: ${entry.what}`);
      }
    }
  }

  private hear(body: object): void {
    const reply = messageName(body);
    const expect = (what: string, isBooked: () => boolean): void =>
      void this.open.add({ what: `${what} of ${reply}`, since: Date.now(), isBooked });
    for (const { PropInfos, EquipmentPropInfos, RunePropInfos, UpdateTimeMS } of rewardsIn(body)) {
      // A reward without a time is only a preview.
      if (!UpdateTimeMS) continue;
      // An entry without an id only tells how much had no room in the bag.
      for (const { PropID, DeltaCount } of PropInfos) if (PropID) expect(`${DeltaCount} x ${PropID}`, () => timeOf(PropID) >= UpdateTimeMS);
      for (const { PID } of EquipmentPropInfos) expect('a piece of gear', () => !!pieceInventories.equipment?.records.has(PID));
      for (const { PID } of RunePropInfos) expect('a rune', () => !!pieceInventories.runes?.records.has(PID));
    }
  }
}

/** The time of an item's last change that the client believed. */
function timeOf(id: number): number {
  const record = PropModule.Instance.getConsumePropData(id) ?? MonsterModule.Instance.getMonsterPropData(id);
  return record?.['_lastUpdateTime'] ?? 0;
}

function rewardsIn(message: object): pb.Reward[] {
  if (message instanceof pb.Reward) return [message];
  return Object.values(message).flatMap(value => (typeof value === 'object' && value ? rewardsIn(value) : []));
}
