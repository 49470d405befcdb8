/** The ranks that a tier of rewards is for, both ends counted. */
export type RankRange = readonly [first: number, last: number];

/** The first tier that holds the rank. Undefined for rank 0, which means that the player isn't on the board. */
export function tierOf<Tier>(tiers: readonly Tier[], rank: number, rangeOf: (tier: Tier) => RankRange): Tier | undefined {
  if (rank <= 0) return undefined;
  return tiers.find(tier => {
    const [first, last] = rangeOf(tier);
    return first <= rank && rank <= last;
  });
}

/** "4-10"; a tier of one rank reads "4", or with `alwaysBoth` "4-4". */
export function tierText([first, last]: RankRange, alwaysBoth = false): string {
  return first === last && !alwaysBoth ? String(first) : `${first}-${last}`;
}
