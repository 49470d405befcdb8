import { Logger } from '../log/Logger';

// biome-ignore lint/suspicious/noExplicitAny: any method can be traced
type Method = (this: any, ...args: any[]) => any;

/** Class decorator that logs the beginning and end of each method call. */
export function pnClassLog(tag: string): (type: abstract new (...args: never[]) => unknown) => void {
  return ({ prototype }) => {
    for (const [name, member] of Object.entries(Object.getOwnPropertyDescriptors(prototype))) {
      if (name === 'constructor' || typeof member.value !== 'function') continue;
      Object.defineProperty(prototype, name, { ...member, value: traced(tag, name, member.value) });
    }
  };
}

/** Method decorator that logs the beginning and end of each call. If the method returns a promise, the end is when that settles. */
export function pnMethodLog(tag: string): (method: unknown, context: { kind: string; name: string | symbol }) => Method {
  return (method, { kind, name }) => {
    if (kind === 'method') return traced(tag, String(name), method as Method);
    throw new Error(`@pnMethodLog decorator can only be applied to methods, not '${String(name)}'`);
  };
}

function traced(tag: string, name: string, method: Method): Method {
  const logger = new Logger(tag);
  return function (...args) {
    logger.debug(name, args, 'begin to execute.');
    const start = performance.now();
    const end = (result?: unknown): void => logger.debug(name, result, 'end to execute. Time cost: ', performance.now() - start, 'ms.');
    const result = method.apply(this, args);
    if (result instanceof Promise) result.then(end, end);
    else end(result);
    return result;
  };
}
