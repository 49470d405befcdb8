import { host } from './host';

let arrived: Promise<unknown> | undefined;

/**
 * Loads the second package before a script out of it. The build puts this around each `import()`: all scripts but those of the launch
 * screen are there.
 */
export function fromSubpackage<T>(load: () => Promise<T>): Promise<T> {
  if (!arrived) {
    arrived = new Promise((success, fail) => host.loadSubpackage({ name: 'game', success, fail, complete() {} }));
    arrived.catch(() => (arrived = undefined));
  }
  return arrived.then(load);
}
