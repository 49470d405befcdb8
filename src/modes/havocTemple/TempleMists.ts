import type { pb } from '#protocol/pb';

/** Counts the kills of each kind of monster, and the kills that each mist still needs. */
export class TempleMists {
  private readonly mists: ReadonlyMap<number, pb.HavocTempleMist>;
  private readonly kills = new Map<number, number>();

  constructor(mists: readonly pb.HavocTempleMist[]) {
    this.mists = new Map(mists.map(mist => [mist.UnitID, mist]));
  }

  has(mistID: number): boolean {
    return this.mists.has(mistID);
  }

  countKill(monsterID: number): void {
    this.kills.set(monsterID, (this.kills.get(monsterID) ?? 0) + 1);
  }

  killsMissing(mistID: number): number {
    const { MonsterIDs = [], MonsterCounts = [] } = this.mists.get(mistID) ?? {};
    return MonsterIDs.reduce((sum, id, i) => sum + Math.max(0, (MonsterCounts[i] ?? 0) - (this.kills.get(id) ?? 0)), 0);
  }

  /** The mists that need no more kills, in the server's order. */
  clearedMists(): number[] {
    return [...this.mists.keys()].filter(id => !this.killsMissing(id));
  }
}
