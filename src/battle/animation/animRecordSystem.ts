import { director, type System, SystemPriority } from '#engine/director';

/** An object that `animRecordSystem` updates once a frame. */
export interface AnimItem {
  /** Index in the system's list; −1 if it isn't listed. */
  animSysIndex: number;
  update(dt: number): void;
}

export type EventParameter = number | string;
export type EventCall = readonly [name: string, ...parameters: EventParameter[]];
/**
 * The events of one record frame: a name, a name with parameters, or a list of both. A list must not begin with a plain name, since it
 * would be read as a name with parameters.
 */
export type FrameEvent = string | EventCall | readonly (string | EventCall)[];

export interface EventOwner {
  emit(name: string, ...parameters: unknown[]): void;
}

export const isEventCall = (event: Exclude<FrameEvent, string>): event is EventCall => typeof event[0] === 'string';

function emit(owner: EventOwner, event: FrameEvent): void {
  if (typeof event === 'string') owner.emit(event);
  else if (isEventCall(event)) owner.emit(...event);
  else for (const one of event) emit(owner, one);
}

const advance = (item: AnimItem, dt: number): void => item.update(dt);

/**
 * Updates records, flip-books and walking units, and emits their events afterwards, so that listeners see all of them in their new state.
 */
class AnimRecordSystem implements System {
  readonly name = 'AnimRecordSystem';
  readonly priority = SystemPriority.Medium;
  private readonly items: (AnimItem | null)[] = [];
  private itemCount = 0;
  private readonly owners: (EventOwner | null)[] = [];
  private readonly events: (FrameEvent | (() => void) | null)[] = [];
  private eventCount = 0;

  get size(): number {
    return this.itemCount;
  }

  insert(item: AnimItem): void {
    if (item.animSysIndex !== -1) return;
    item.animSysIndex = this.itemCount;
    this.items[this.itemCount++] = item;
  }
  remove(item: AnimItem): void {
    if (item.animSysIndex === -1) return;
    const last = this.items[--this.itemCount]!;
    this.items[item.animSysIndex] = last;
    last.animSysIndex = item.animSysIndex;
    item.animSysIndex = -1;
    this.items[this.itemCount] = null;
  }

  /** Queues an event, or a function, until all items have been updated. A function needs no owner. */
  pushEvent(owner: EventOwner | null, event: FrameEvent | (() => void)): void {
    this.owners[this.eventCount] = owner;
    this.events[this.eventCount++] = event;
  }

  update(dt: number): void {
    if (this.itemCount === 0) return;
    for (let i = 0; i < this.itemCount; i++) director.guard(this.items[i]!, advance, dt);
    for (let i = 0; i < this.eventCount; i++) director.guard(i, this.deliver, 0);
    this.eventCount = 0;
  }

  private readonly deliver = (i: number): void => {
    const owner = this.owners[i];
    const event = this.events[i]!;
    this.owners[i] = this.events[i] = null;
    if (typeof event === 'function') event();
    else if (owner) emit(owner, event);
  };
}

export const animRecordSystem = new AnimRecordSystem();
director.addSystem(animRecordSystem);
