/** Whether a name stays in the folder to which it is joined. Names in digest maps come from outside. */
export function isPlainName(name: unknown): name is string {
  return typeof name === 'string' && /^[^/\\:\0]+$/.test(name) && name !== '.' && name !== '..';
}
