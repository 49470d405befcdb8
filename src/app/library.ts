// Adds methods that older devices lack. This has to be the first file of the program, since all others rely on them.
type Method = (this: never, ...args: never[]) => unknown;
type List = unknown[];

const list: Record<string, Method> = {
  at(this: List, index: number) {
    return this[index < 0 ? Math.trunc(index) + this.length : Math.trunc(index)];
  },
  findLastIndex(this: List, predicate: (item: unknown, index: number, all: List) => unknown) {
    for (let i = this.length - 1; i >= 0; i--) if (predicate(this[i], i, this)) return i;
    return -1;
  },
  findLast(this: List, predicate: (item: unknown, index: number, all: List) => unknown) {
    return this[this.findLastIndex(predicate)];
  },
};
const copies: Record<string, Method> = {
  toReversed(this: List) {
    return [...this].reverse();
  },
  toSorted(this: List, order?: (a: unknown, b: unknown) => number) {
    return [...this].sort(order);
  },
  toSpliced(this: List, ...change: [number, number, ...unknown[]]) {
    const copy = [...this];
    copy.splice(...change);
    return copy;
  },
  with(this: List, index: number, item: unknown) {
    const copy = [...this];
    copy[index < 0 ? index + copy.length : index] = item;
    return copy;
  },
};

function add(to: object, methods: Readonly<Record<string, Method>>): void {
  // Defined like this, they don't appear in loops over an object's own names.
  for (const [name, value] of Object.entries(methods))
    if (!(name in to)) Object.defineProperty(to, name, { value, writable: true, configurable: true });
}

add(Array.prototype, { ...list, ...copies });
add(Object.getPrototypeOf(Uint8Array.prototype), list);
add(String.prototype, { at: list.at });
const has = Object.prototype.hasOwnProperty;
add(Object, { hasOwn: (thing: object, name: PropertyKey) => has.call(thing, name) });

/** Adds a box with round corners to a path. */
export function roundRect(this: CanvasPath, x: number, y: number, width: number, height: number, corners: unknown = 0): void {
  const given = [corners].flat() as number[];
  const [a, b = a, d = a, e = b] = given;
  // If the corners would overlap, all are reduced by the same factor.
  const fit = Math.min(1, width / (a + b), width / (d + e), height / (b + d), height / (e + a));
  const right = x + width;
  const bottom = y + height;
  this.moveTo(x + a * fit, y);
  this.arcTo(right, y, right, bottom, b * fit);
  this.arcTo(right, bottom, x, bottom, d * fit);
  this.arcTo(x, bottom, x, y, e * fit);
  this.arcTo(x, y, right, y, a * fit);
  this.closePath();
}

const { CanvasRenderingContext2D, Path2D } = globalThis as Partial<typeof globalThis>;
for (const type of [CanvasRenderingContext2D, Path2D]) if (type) add(type.prototype, { roundRect });
