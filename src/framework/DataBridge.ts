/*
 * Keeps two registries that map names to objects, and hands out entries or calls their methods by
 * name. The public methods pick the registry and the word used in warnings, while `add`, `find`
 * and `call` do the work for both. Entries accumulate over calls, and a name that is set again
 * gets the new object.
 */
import { nameClass } from './base/classNames';
import { Singleton } from './base/Singleton';
import { Logger } from './log/Logger';

type Named = Readonly<Record<string, object>>;

const logger = new Logger('DataBridge');

/**
 * Modules and managers by name, for callers that have the name only as a string. Other code uses `services`. Filled after login, before the
 * modules' login handlers run.
 */
export class DataBridge extends Singleton<DataBridge>() {
  private readonly modules = new Map<string, object>();
  private readonly managers = new Map<string, object>();

  setModule(map: Named | null | undefined): void {
    add(this.modules, map);
  }
  setManager(map: Named | null | undefined): void {
    add(this.managers, map);
  }
  getModule(name: string): object | null | undefined {
    return find(this.modules, 'Module', name);
  }
  getManager(name: string): object | null | undefined {
    return find(this.managers, 'Manager', name);
  }
  safeCallModuleFunc(name: string, method: string, ...args: unknown[]): unknown {
    return call(this.modules, 'Module', name, method, args);
  }
  safeCallManagerFunc(name: string, method: string, ...args: unknown[]): unknown {
    return call(this.managers, 'Manager', name, method, args);
  }
}
nameClass('DataBridge', DataBridge);

function add(map: Map<string, object>, entries: Named | null | undefined): void {
  for (const [name, entry] of Object.entries(entries ?? {})) map.set(name, entry);
}

/**
 * An empty name is logged and gives null, while an unknown name gives undefined without a warning.
 */
function find(map: ReadonlyMap<string, object>, kind: string, name: string): object | null | undefined {
  if (name) return map.get(name);
  logger.warn(`Can't get ${kind}<`, name, '>.');
  return null;
}

function call(map: ReadonlyMap<string, object>, kind: string, name: string, method: string, args: unknown[]): unknown {
  const target = map.get(name) as Record<string, unknown> | undefined;
  const func = target?.[method];
  // `apply` keeps the entry as `this`. A missing entry and a missing method both end in the
  // warning below, but an error thrown by the method itself reaches the caller.
  if (typeof func === 'function') return func.apply(target, args);
  logger.warn(`Can't call ${kind}<`, name, `> Func[${method}]`);
  return undefined;
}
