/** Like `toFixed`, but truncates instead of rounding. */
export function cutDecimals(n: number, decimals: number): string {
  return n.toFixed(decimals + 1).replace(/\.?.$/, '');
}
