/** The points at which the members' heroes stand, and how many more heroes each takes. */
export class HeroPoints {
  private readonly room: Map<number, number>;

  constructor(rows: readonly { PointID: number; Count: number }[]) {
    this.room = new Map(rows.map(({ PointID, Count }) => [PointID, Count]));
  }

  /** Picks a point with room at random; 0 when all are taken. */
  drawFree(): number {
    const free = [...this.room].filter(([, count]) => count > 0);
    return free.length ? free[Math.floor(Math.random() * free.length)][0] : 0;
  }
  take(pointID: number): void {
    this.change(pointID, -1);
  }
  giveBack(pointID: number): void {
    this.change(pointID, 1);
  }
  private change(pointID: number, by: number): void {
    const count = this.room.get(pointID);
    if (count !== undefined) this.room.set(pointID, Math.max(0, count + by));
  }
}
