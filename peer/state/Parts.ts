import { type Period, periodNumber } from '../calendar';
import type { Account, Ledger } from './Ledger';
import { readFields, writeFields } from './plainData';

/**
 * A class that stores one part of a player's or server's data, in plain fields. The constructor sets the initial values and must change
 * nothing else, since it also runs before saved fields are restored. With `static lasts = 'day'`, the part is reset daily.
 */
export type PartType<Owner, T> = (new (owner: Owner) => T) & { readonly lasts?: Period };

/** Saved parts by class name, followed by the key if there is one. */
export type SavedParts = Record<string, { period: number; fields: string }>;

/** What parts need from the server that they belong to. */
export interface Keeper {
  readonly ledger: Ledger;
  /** The current time in Unix seconds. */
  now(): number;
  /** Called after a change that must be saved. */
  changed(): void;
}

/** A part in memory, and the day or other period for which it is valid. */
interface Live extends Account {
  part: object;
  period: number;
}

const typesByName = new Map<string, unknown>();

/** All parts of one player or server. They are created when first used. */
export class Parts<Owner> {
  /** The parts after the last request. Unused parts stay as they were loaded. */
  readonly saved: SavedParts;
  private readonly live = new Map<string, Live>();
  private readonly owner: Owner;
  private readonly keeper: Keeper;

  constructor(owner: Owner, keeper: Keeper, saved: SavedParts = {}) {
    this.owner = owner;
    this.keeper = keeper;
    this.saved = saved;
  }

  get<T extends object>(Type: PartType<Owner, T>, key?: number | string, lasts = Type.lasts ?? 'ever'): T {
    if ((typesByName.get(Type.name) ?? Type) !== Type) throw new Error(`two parts are named ${Type.name}: one would be saved as the other`);
    typesByName.set(Type.name, Type);
    const name = key === undefined ? Type.name : `${Type.name} ${key}`;
    const period = periodNumber(lasts, this.keeper.now());
    let live = this.live.get(name);
    if (live?.period !== period) this.live.set(name, (live = this.wake(new Type(this.owner), name, period)));
    this.keeper.ledger.touch(live);
    return live.part as T;
  }

  private wake(part: object, name: string, period: number): Live {
    if (this.saved[name]?.period === period) Object.assign(part, readFields(this.saved[name].fields));
    const open = () => {
      const before = writeFields(part, name);
      return (keep: boolean): void => {
        const fields = writeFields(part, name);
        if (keep) this.save(name, period, fields);
        else if (fields !== before) refill(part, readFields(before));
      };
    };
    return { part, period, open };
  }

  private save(name: string, period: number, fields: string): void {
    if (this.saved[name]?.fields === fields && this.saved[name].period === period) return;
    this.saved[name] = { period, fields };
    this.keeper.changed();
  }
}

/** Restores the fields in the existing object, since tests may hold a reference to it. */
function refill(part: object, fields: object): void {
  for (const key of Object.keys(part)) Reflect.deleteProperty(part, key);
  Object.assign(part, fields);
}
