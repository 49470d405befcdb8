import type { Sheets, Spot } from '#engine/pixi/sheets';

/**
 * The area of all that was painted and that the client still holds. The sheets' own figure can't tell a leak: once they are full it
 * rises and falls with what had to make way last.
 */
export class SheetClaims {
  private readonly sheets: Sheets;
  private readonly known = new WeakSet<Spot>();
  private readonly claims: { spot: WeakRef<Spot>; bytes: number }[] = [];

  constructor(sheets: Sheets) {
    this.sheets = sheets;
  }

  /** Called after each drawing. */
  note(): void {
    for (const spot of this.sheets.spots) {
      if (this.known.has(spot)) continue;
      this.known.add(spot);
      this.claims.push({ spot: new WeakRef(spot), bytes: spot.place!.width * spot.place!.height * 4 });
    }
  }
  /** The bytes claimed. To be read after a collection. */
  get bytes(): number {
    return this.claims.reduce((sum, { spot, bytes }) => sum + (spot.deref() ? bytes : 0), 0);
  }
}
