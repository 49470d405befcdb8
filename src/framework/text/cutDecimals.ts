/** As `toFixed`, but the digits beyond are dropped. */
export function cutDecimals(n: number, decimals: number): string {
  return n.toFixed(decimals + 1).replace(/\.?.$/, '');
}
