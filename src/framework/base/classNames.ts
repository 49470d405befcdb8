import { Logger } from '../log/Logger';

type AnyClass = abstract new (...args: never[]) => unknown;

const names = new WeakMap<object, string>();
const loggers = new WeakMap<object, Logger>();

/** Names a class for logs and scene nodes, since a minified build has no other name. Needed for singletons and classes that log. */
export function nameClass(name: string, type: AnyClass): void {
  names.set(type, name);
}

/** The name of the class, or of the nearest base class that has one. */
export function classNameOf(type: object): string {
  for (let t: object | null = type; t; t = Object.getPrototypeOf(t)) {
    const name = names.get(t);
    if (name !== undefined) return name;
  }
  return '';
}

/** The class's logger, tagged with the part of its name after the last dot. */
export function loggerOf(type: object): Logger {
  let logger = loggers.get(type);
  if (!logger) {
    const name = classNameOf(type);
    logger = new Logger(name.slice(name.lastIndexOf('.') + 1));
    loggers.set(type, logger);
  }
  return logger;
}
