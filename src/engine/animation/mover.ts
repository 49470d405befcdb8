import { Component } from '../component';
import { director, SystemPriority } from '../director';
import { Emitter, type Listener } from '../emitter';
import { reportFlaw } from '../flaws';
import { UpdateList } from '../updates';

const movers = new UpdateList<Mover>();
const step = (mover: Mover, dt: number): void => mover.move(dt);
const guarded = (mover: Mover, dt: number): void => director.guard(mover, step, dt);

director.addSystem({ name: 'Clips', priority: SystemPriority.Motion, update: dt => movers.forEach(guarded, dt) });

/** Base of components that play something. While `moving` is true, `move` is called at every frame, before all updates. */
export abstract class Mover extends Component {
  private _moving = false;

  protected get moving(): boolean {
    return this._moving;
  }
  protected set moving(on: boolean) {
    this._moving = on;
    this.updateMovers();
  }
  override onEnable(): void {
    this.updateMovers();
  }
  override onDisable(): void {
    this.updateMovers();
  }
  private updateMovers(): void {
    if (this._moving && this.isRunning) movers.add(this);
    else movers.delete(this);
  }

  /** @internal */
  abstract move(dt: number): void;
}

interface EventSource extends Mover {
  hasEvent(name: string): boolean;
}

/** An emitter that can list the event names that have listeners. */
export class NamedEvents extends Emitter {
  private readonly names = new Set<string>();

  override on(type: string, callback: Listener, target?: unknown, once = false): void {
    this.names.add(type);
    super.on(type, callback, target, once);
  }
  /** Calls a listener without trailing undefined parameters, since many listeners take them as a list. */
  protected override deliver(callback: Listener, target: unknown, ...params: unknown[]): void {
    while (params.length && params.at(-1) === undefined) params.pop();
    callback.apply(target, params);
  }
  get awaited(): string[] {
    return [...this.names].filter(name => this.has(name));
  }
  /** Called at the end of an animation. Reports listeners for events that the player never emits. */
  checkAwaited(player: EventSource, played: string): void {
    for (const name of this.names)
      if (this.has(name) && !player.hasEvent(name))
        reportFlaw(`missing: the event "${name}" in "${played}" of node "${player.node.name}", which is waited for`);
  }
}

/**
 * Seconds that a stand-in for a missing animation plays. It emits its end and the awaited events, since those unblock input and hand out
 * rewards.
 */
export const standInSeconds = 0.5;

export function reportMissing(what: string): void {
  reportFlaw(`missing: ${what}; only its end and the events that are waited for will come`);
}
