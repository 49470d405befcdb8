/**
 * Services by name, for calls from rooms that may not import them: `services.GuildModule.open()`. The file that defines a service registers
 * it:
 *
 *     declare module '#framework/services' {
 *       interface Services { GuildModule: GuildModule }
 *     }
 *     provide('GuildModule', () => GuildModule.Instance);
 */
// biome-ignore lint/suspicious/noEmptyInterface: every provider adds its entry
export interface Services {}
export type ServiceName = keyof Services & string;

/** Throws a telling error for services that weren't provided. */
const missing = new Proxy(
  {},
  {
    get(_, name) {
      // Consoles and promises read these names from any object.
      if (typeof name === 'symbol' || name === 'then' || name === 'toJSON') return undefined;
      throw new Error(`service "${name}" is not there: the file that provides it was not loaded`);
    },
  },
);

export const services = Object.create(missing) as Readonly<Services>;

/** Registers a service. `get` runs at every access, so that a singleton is created at its first use. */
export function provide<K extends ServiceName>(name: K, get: () => Services[K]): void {
  if (Object.hasOwn(services, name)) throw new Error(`service "${name}" is provided twice`);
  Object.defineProperty(services, name, { get, configurable: true, enumerable: true });
}

/** The service; undefined if it wasn't provided. */
export function findService<K extends ServiceName>(name: K): Services[K] | undefined {
  return Object.hasOwn(services, name) ? services[name] : undefined;
}

/** The members of a service that a test replaces. */
type Double<T> = T extends (...args: never[]) => unknown ? T : T extends object ? { [K in keyof T]?: Double<T[K]> } : T;

/** Replaces a service by a test double. The returned function restores it. */
export function replaceService<K extends ServiceName>(name: K, double: Double<Services[K]>): () => void {
  const former = Object.getOwnPropertyDescriptor(services, name);
  Object.defineProperty(services, name, { value: double, configurable: true, enumerable: true });
  return () => {
    if (former) Object.defineProperty(services, name, former);
    else Reflect.deleteProperty(services, name);
  };
}
