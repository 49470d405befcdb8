/** The points for the members' heroes, with the number of free places at each. */
export class HeroPoints {
  private readonly room: Map<number, number>;

  constructor(rows: readonly { PointID: number; Count: number }[]) {
    this.room = new Map(rows.map(({ PointID, Count }) => [PointID, Count]));
  }

  /** Returns a random point with a free place, or 0 if there is none. */
  findFreePoint(): number {
    const free = [...this.room].filter(([, count]) => count > 0);
    return free.length ? free[Math.floor(Math.random() * free.length)][0] : 0;
  }
  take(pointID: number): void {
    this.change(pointID, -1);
  }
  releasePoint(pointID: number): void {
    this.change(pointID, 1);
  }
  private change(pointID: number, by: number): void {
    const count = this.room.get(pointID);
    if (count !== undefined) this.room.set(pointID, Math.max(0, count + by));
  }
}
