/** Whether `name` is a bare file name, which can't lead out of its folder. */
export function isBareFileName(name: unknown): name is string {
  return typeof name === 'string' && /^[^/\\:\0]+$/.test(name) && name !== '.' && name !== '..';
}
