/**
 * What later rooms offer to earlier ones, by name: `services.GuildModule.open()`. The file that holds a thing enters it:
 *
 *     declare module '#framework/services' {
 *       interface Services { GuildModule: GuildModule }
 *     }
 *     provide('GuildModule', () => GuildModule.Instance);
 */
// biome-ignore lint/suspicious/noEmptyInterface: every provider adds its entry
export interface Services {}
export type ServiceName = keyof Services & string;

/** Answers for names that nobody has entered. */
const missing = new Proxy(
  {},
  {
    get(_, name) {
      // Printers and promises ask every object for these names.
      if (typeof name === 'symbol' || name === 'then' || name === 'toJSON') return undefined;
      throw new Error(`service "${name}" is not there: the file that provides it was not loaded`);
    },
  },
);

export const services = Object.create(missing) as Readonly<Services>;

/** Enters a service. `get` is called at every use, so that a singleton is made when it is first needed. */
export function provide<K extends ServiceName>(name: K, get: () => Services[K]): void {
  if (Object.hasOwn(services, name)) throw new Error(`service "${name}" is provided twice`);
  Object.defineProperty(services, name, { get, configurable: true, enumerable: true });
}

/** The service, or undefined when nobody has entered it. */
export function findService<K extends ServiceName>(name: K): Services[K] | undefined {
  return Object.hasOwn(services, name) ? services[name] : undefined;
}

/** As much of a service as a test needs. */
type Double<T> = T extends (...args: never[]) => unknown ? T : T extends object ? { [K in keyof T]?: Double<T[K]> } : T;

/** Puts a double in the place of a service, for tests, until the returned function is called. */
export function replaceService<K extends ServiceName>(name: K, double: Double<Services[K]>): () => void {
  const former = Object.getOwnPropertyDescriptor(services, name);
  Object.defineProperty(services, name, { value: double, configurable: true, enumerable: true });
  return () => {
    if (former) Object.defineProperty(services, name, former);
    else Reflect.deleteProperty(services, name);
  };
}
