import { Logger } from '../log/Logger';

type AnyClass = abstract new (...args: never[]) => unknown;

const names = new WeakMap<object, string>();
const loggers = new WeakMap<object, Logger>();

/** Gives the class the name that logs and scene nodes show: a minified build has no other. For singletons and classes that log. */
export function nameClass(name: string, type: AnyClass): void {
  names.set(type, name);
}

/** The name of the class, or of the nearest one above it that has one. */
export function classNameOf(type: object): string {
  for (let t: object | null = type; t; t = Object.getPrototypeOf(t)) {
    const name = names.get(t);
    if (name !== undefined) return name;
  }
  return '';
}

/** One logger for each class, tagged with the part of its name after the last dot. */
export function loggerOf(type: object): Logger {
  let logger = loggers.get(type);
  if (!logger) {
    const name = classNameOf(type);
    logger = new Logger(name.slice(name.lastIndexOf('.') + 1));
    loggers.set(type, logger);
  }
  return logger;
}
