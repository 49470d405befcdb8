/*
 * Simulates progress through a map in rounds: find the reachable cells, count the monsters there,
 * lift the mists whose counts are met, and start again. When a round lifts nothing, bosses still
 * out of reach are reported.
 */
import type { MapWalk } from './MapWalk';

export interface TemplePlan {
  readonly posts: readonly { AreaPointID: number; UnitID: number; Count: number }[];
  readonly mists: readonly { UnitID: number; MonsterIDs: readonly number[]; MonsterCounts: readonly number[] }[];
  readonly bossIDs: readonly number[];
}
interface TempleMap {
  readonly walk: MapWalk;
  readonly entries: readonly number[];
  cellOf(point: string): number | undefined;
}

/**
 * Plays the temple through on paper: all reachable monsters fall, and mists lift when their kills are complete. Reports bosses that can't
 * be reached.
 */
export function checkTemple({ posts, mists, bossIDs }: TemplePlan, map: TempleMap, report: (what: string) => void): void {
  const lifted = new Set<number>();
  // Ends because each further round lifts at least one mist that was not lifted before.
  for (;;) {
    const reached = map.walk.reachableFrom(map.entries, mist => !lifted.has(mist));
    const isReached = ({ AreaPointID }: TemplePlan['posts'][number]): boolean => reached.has(map.cellOf(`monster${AreaPointID}`) ?? -1);
    // Adds up all reached posts of a monster: posts of 3 and 2 meet a count of 5 only together.
    const kills = (id: number): number => posts.reduce((sum, post) => (post.UnitID === id && isReached(post) ? sum + post.Count : sum), 0);
    const due = mists.filter(
      ({ UnitID, MonsterIDs, MonsterCounts }) => !lifted.has(UnitID) && MonsterIDs.every((id, i) => kills(id) >= MonsterCounts[i]),
    );
    for (const { UnitID } of due) lifted.add(UnitID);
    if (due.length) continue;
    // A set keeps the order of insertion, so this is where progress stopped.
    const last = [...lifted].at(-1) ?? 'none';
    for (const post of posts)
      if (bossIDs.includes(post.UnitID) && !isReached(post))
        report(`nobody can reach the boss at "monster${post.AreaPointID}": the last mist to lift is ${last}`);
    return;
  }
}
