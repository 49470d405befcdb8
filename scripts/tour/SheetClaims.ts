import type { Sheets, Spot } from '#engine/pixi/sheets';

/**
 * Measures the area of all painted pictures that the client still refers to. The sheets' own count doesn't show a leak, since full sheets
 * replace old pictures.
 */
export class SheetClaims {
  private readonly sheets: Sheets;
  private readonly known = new WeakSet<Spot>();
  private readonly claims: { spot: WeakRef<Spot>; bytes: number }[] = [];

  constructor(sheets: Sheets) {
    this.sheets = sheets;
  }

  /** Records the present pictures. Called after each frame. */
  note(): void {
    for (const spot of this.sheets.spots) {
      if (this.known.has(spot)) continue;
      this.known.add(spot);
      this.claims.push({ spot: new WeakRef(spot), bytes: spot.place!.width * spot.place!.height * 4 });
    }
  }
  /** The bytes of all recorded pictures that still exist. Read it after a garbage collection. */
  get bytes(): number {
    return this.claims.reduce((sum, { spot, bytes }) => sum + (spot.deref() ? bytes : 0), 0);
  }
}
