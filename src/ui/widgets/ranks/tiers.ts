/** Ranks that belong to a reward tier, both included. */
export type RankRange = readonly [first: number, last: number];

/** The first tier that includes the rank. Undefined for rank 0, which means "not ranked". */
export function tierOf<Tier>(tiers: readonly Tier[], rank: number, rangeOf: (tier: Tier) => RankRange): Tier | undefined {
  if (rank <= 0) return undefined;
  return tiers.find(tier => {
    const [first, last] = rangeOf(tier);
    return first <= rank && rank <= last;
  });
}

/** Formats a range as "4-10". A single rank is "4", or "4-4" if `alwaysBoth` is true. */
export function tierText([first, last]: RankRange, alwaysBoth = false): string {
  return first === last && !alwaysBoth ? String(first) : `${first}-${last}`;
}
