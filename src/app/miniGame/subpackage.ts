import { host } from './host';

let loading: Promise<unknown> | undefined;

/**
 * Loads the second package before a script that it contains. The build wraps each `import()` with this function, since only the scripts of
 * the launch screen are in the main package.
 */
export function fromSubpackage<T>(load: () => Promise<T>): Promise<T> {
  if (!loading) {
    loading = new Promise((success, fail) => host.loadSubpackage({ name: 'game', success, fail, complete() {} }));
    loading.catch(() => (loading = undefined));
  }
  return loading.then(load);
}
