/** A name that stays in the folder it is joined to. Names in digest maps come from outside. */
export function isPlainName(name: unknown): name is string {
  return typeof name === 'string' && /^[^/\\:\0]+$/.test(name) && name !== '.' && name !== '..';
}
