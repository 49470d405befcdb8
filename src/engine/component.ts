import { director } from './director';
import type { Node } from './node';
import { Schedules } from './schedule';

export interface ComponentType<C extends Component = Component> {
  new (): C;
}

/**
 * The hooks come in this order: `onPreload`, `onLoad` (once, at the first activation in the scene), `onEnable`,
 * `start` (once, before the first `update`), `update`, `lateUpdate`, `onDisable`, `onDestroy`.
 */
export abstract class Component {
  node!: Node;
  private _enabled = true;
  private preloaded = false;
  private loaded = false;
  private running = false;
  private started = false;
  private released = false;
  private schedules: Schedules | null = null;

  get enabled(): boolean {
    return this._enabled;
  }
  set enabled(v: boolean) {
    if (v === this._enabled || this.released) return;
    this._enabled = v;
    if (this.loaded) this.refresh();
  }
  /** True while the component is enabled and its node is active in the scene. */
  get isRunning(): boolean {
    return this.running;
  }
  /** False once the component or its node was destroyed. */
  get isValid(): boolean {
    return !this.released && (this.node?.isValid ?? false);
  }

  onPreload?(): void;
  onLoad?(): void;
  onEnable?(): void;
  start?(): void;
  update?(dt: number): void;
  lateUpdate?(dt: number): void;
  onDisable?(): void;
  onDestroy?(): void;
  /** Called when the component was put on its node, which may not be in the scene yet. */
  onAttach?(): void;
  /** Called when the component is removed. Unlike `onDestroy`, it is also called if the component was never active. */
  onDetach?(): void;
  /** Called when size or anchor of the node changed. */
  onReshape?(): void;

  /**
   * Calls `callback` every `interval` seconds, `repeat` + 1 times (for ever by default). The first call comes after `delay`, or after one
   * interval. Time stands still while the component isn't running.
   */
  schedule(callback: (dt: number) => void, interval = 0, repeat = Number.POSITIVE_INFINITY, delay = 0): void {
    this.schedules ??= new Schedules();
    this.schedules.add(callback, interval, repeat, delay);
    if (this.running) director.scheduled.add(this.schedules);
  }
  scheduleOnce(callback: (dt: number) => void, delay = 0): void {
    this.schedule(callback, 0, 0, delay);
  }
  unschedule(callback: (dt: number) => void): void {
    this.schedules?.remove(callback);
  }
  unscheduleAll(): void {
    this.schedules?.clear();
  }

  /** Removes this component from its node. */
  destroy(): void {
    const all = this.node.components;
    const at = all.indexOf(this);
    if (at < 0) return;
    all.splice(at, 1);
    this.release();
  }

  // --- called by the engine

  /** @internal */
  beforeLoad(): void {
    if (this.preloaded) return;
    this.preloaded = true;
    this.callHook(this.onPreload);
  }
  /** @internal */
  load(): void {
    if (this.loaded || !this.node.activeInHierarchy) return;
    this.loaded = true;
    this.callHook(this.onLoad);
  }
  /** @internal Enables or disables after a change of the node or the switch. */
  refresh(): void {
    const running = this._enabled && this.loaded && this.node.activeInHierarchy;
    if (running === this.running) return;
    this.running = running;
    if (running) {
      if (!this.started) director.starting.push(this);
      if (this.update) director.updating.add(this);
      if (this.lateUpdate) director.lateUpdating.add(this);
      if (this.schedules) director.scheduled.add(this.schedules);
      this.callHook(this.onEnable);
    } else {
      if (this.update) director.updating.delete(this);
      if (this.lateUpdate) director.lateUpdating.delete(this);
      if (this.schedules) director.scheduled.delete(this.schedules);
      this.callHook(this.onDisable);
    }
  }
  /** Calls a hook and reports its error, so that the other hooks still run. */
  private callHook(hook: (() => void) | undefined): void {
    try {
      hook?.call(this);
    } catch (error) {
      director.report(error);
    }
  }
  /** @internal */
  callStart(): void {
    if (this.started || !this.running) return;
    this.started = true;
    this.start?.();
  }
  /** @internal */
  get hasStarted(): boolean {
    return this.started;
  }
  /** @internal */
  release(): void {
    this._enabled = false;
    if (this.loaded) this.refresh();
    this.released = true;
    this.schedules?.clear();
    if (this.loaded) this.callHook(this.onDestroy);
    this.callHook(this.onDetach);
  }
}
