interface Chunk {
  /** By the path of the file that they come from. */
  readonly modules: Readonly<Record<string, { readonly renderedLength: number }>>;
}

/** Chromium knows it, others read a comment. */
export const hint = '//# allFunctionsCalledOnLoad';

/**
 * What a script begins with. The first blow of a game calls hundreds of functions, and compiling them one by one is a good part of that frame.
 * Scripts that are mostly of fights and maps are compiled as a whole instead, beside the main thread, while the player reads the login screen.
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
