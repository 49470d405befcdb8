interface Chunk {
  /** The sizes of its source files, by path. */
  readonly modules: Readonly<Record<string, { readonly renderedLength: number }>>;
}

/** A comment that makes Chromium compile the whole script on loading. Other browsers ignore it. */
export const hint = '//# allFunctionsCalledOnLoad';

/**
 * Returns the first line of a script: the hint, for scripts that consist mostly of fights and maps. The first blow of a game calls hundreds
 * of functions, and compiling them one by one would make that frame long. With the hint, they are compiled on another thread while the
 * player reads the login screen.
 */
export function compileAtOnce({ modules }: Chunk): string {
  let ofFights = 0;
  let all = 0;
  for (const [file, { renderedLength }] of Object.entries(modules)) {
    all += renderedLength;
    if (/\/src\/(battle|map)\//.test(file)) ofFights += renderedLength;
  }
  return ofFights > all / 2 ? hint : '';
}
