interface Chunk {
  /** The sizes of its source files, by path. */
  readonly modules: Readonly<Record<string, { readonly renderedLength: number }>>;
}

/** The comment that asks for it. Chromium knows it, and other browsers ignore it. */
export const hint = '//# allFunctionsCalledOnLoad';

/**
 * The first line of a script. The first blow of a game calls hundreds of functions, and compiling them one by one is a good part of that
 * frame. So scripts that consist mostly of fights and maps are compiled as a whole, beside the main thread, while the player reads the
 * login screen.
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
