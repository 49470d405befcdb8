/** The number of normal slots, and also of big ones. Normal slots have the keys 0 to 5, big ones 6 to 11. */
export const SLOTS = 6;
const SLOT_ANGLE = 360 / SLOTS;
/** Half the width of a big slot, in degrees. Its middle is the border before the normal slot with the same position. */
const BIG_SLOT_MARGIN = 4;
/** The probability that a single arrow stops close to a neighbouring big prize. */
const NEAR_MISS = 0.6;

type Arc = readonly [from: number, to: number];
export interface ArrowStop {
  readonly angle: number;
  /** Seconds in which the arrow slows down. */
  readonly duration: number;
}

const borderOf = (position: number): number => SLOT_ANGLE * position - SLOT_ANGLE / 2;

/** The arc of each slot on the wheel, in degrees counter-clockwise. */
export class WheelArcs {
  private readonly bigPositions: ReadonlySet<number>;
  /** The arcs by slot key; undefined for a big slot without stock. */
  readonly angleRangeInfo: readonly (Arc | undefined)[];

  /** `bigPositions` are the positions of the big slots with stock. */
  constructor(bigPositions: Iterable<number> = []) {
    this.bigPositions = new Set(bigPositions);
    this.angleRangeInfo = Array.from({ length: 2 * SLOTS }, (_, key) =>
      key < SLOTS || this.bigPositions.has(key - SLOTS) ? this.arcOf(key) : undefined,
    );
  }

  /** The key of the slot at an angle. The angle may exceed a full turn. */
  keyAt(angle: number): number {
    const start = borderOf(0) - this.marginAt(0);
    let within = angle % 360;
    if (within > 360 + start) within -= 360;
    else if (within < start) within += 360;
    for (let key = 0; key < 2 * SLOTS; key++) {
      const arc = this.angleRangeInfo[key];
      if (arc && arc[0] <= within && within < arc[1]) return key;
    }
    return 0;
  }

  /** Chooses where the arrows stop in the slots with these keys. Arrows in the same slot are spread across it. */
  stopsFor(keys: readonly number[], random: () => number = Math.random): ArrowStop[] {
    const pick = (a: number, b: number): number => Math.floor(a + random() * (b - a));
    return keys.map((key, i) => {
      const [from, to] = this.arcOf(key);
      if (key >= SLOTS) return { angle: pick(from + 3, to - 3), duration: 4.5 };
      const duration = 3 + i;
      const sharing = keys.filter(other => other === key).length;
      if (sharing === 1 && random() < NEAR_MISS) {
        if (this.bigPositions.has(key)) return { angle: pick(from + 5, from + 10), duration };
        if (this.bigPositions.has(key + 1)) return { angle: pick(to - 5, to - 10), duration };
      }
      const width = (to - from) / sharing;
      const start = from + width * keys.slice(0, i).filter(other => other === key).length;
      return { angle: pick(start + 0.3 * width, start + 0.7 * width), duration };
    });
  }

  private marginAt(position: number): number {
    return this.bigPositions.has(position) ? BIG_SLOT_MARGIN : 0;
  }
  private arcOf(key: number): Arc {
    if (key >= SLOTS) return [borderOf(key - SLOTS) - BIG_SLOT_MARGIN, borderOf(key - SLOTS) + BIG_SLOT_MARGIN];
    return [borderOf(key) + this.marginAt(key), borderOf(key + 1) - this.marginAt(key + 1)];
  }
}
