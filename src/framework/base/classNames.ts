import { Logger } from '../log/Logger';

type AnyClass = abstract new (...args: never[]) => unknown;

const names = new WeakMap<object, string>();
const loggers = new WeakMap<object, Logger>();

/**
 * Gives a class the name used in logs and for scene nodes, since minified builds lose class names. Needed for singletons and classes that
 * log.
 */
export function nameClass(name: string, type: AnyClass): void {
  names.set(type, name);
}

/** The name given by `nameClass` to the class or its nearest base class. */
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
