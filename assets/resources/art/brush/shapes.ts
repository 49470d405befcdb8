import type { Ctx } from '#engine/picture';

/** An outline to be filled, with the box it lies in. The browser's path is made when it is first painted. */
export class Shape {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  private readonly trace: (path: CanvasPath) => void;
  private made?: Path2D;

  constructor(left: number, top: number, right: number, bottom: number, trace: (path: CanvasPath) => void) {
    this.left = left;
    this.top = top;
    this.right = right;
    this.bottom = bottom;
    this.trace = trace;
  }

  /** Makes the shape the canvas's current path. That is quicker than `path` for what is painted only once. */
  lay(c: Ctx): void {
    c.beginPath();
    this.trace(c);
  }
  get path(): Path2D {
    if (!this.made) {
      this.made = new Path2D();
      this.trace(this.made);
    }
    return this.made;
  }
}

/** Coordinates in the order x, y, x, y ... */
export type Points = readonly number[];

function around(points: Points, trace: (path: CanvasPath) => void): Shape {
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
  for (let i = 0; i < points.length; i += 2) {
    left = Math.min(left, points[i]);
    right = Math.max(right, points[i]);
    top = Math.min(top, points[i + 1]);
    bottom = Math.max(bottom, points[i + 1]);
  }
  return new Shape(left, top, right, bottom, trace);
}

export function polygon(points: Points): Shape {
  return around(points, path => {
    for (let i = 0; i < points.length; i += 2) path.lineTo(points[i], points[i + 1]);
    path.closePath();
  });
}

/** A closed soft outline through the points; a point given twice is a corner. */
export function soft(points: Points): Shape {
  const count = points.length / 2;
  const at = (index: number) => {
    const i = ((index + count) % count) * 2;
    return [points[i], points[i + 1]] as const;
  };
  return around(points, path => {
    path.moveTo(...at(0));
    for (let i = 0; i < count; i++) {
      const before = at(i - 1);
      const from = at(i);
      const to = at(i + 1);
      const after = at(i + 2);
      const same = (a: readonly number[], b: readonly number[]) => a[0] === b[0] && a[1] === b[1];
      if (same(from, to)) continue;
      const leave = same(before, from) ? 0 : 1 / 6;
      const arrive = same(to, after) ? 0 : 1 / 6;
      path.bezierCurveTo(
        from[0] + (to[0] - before[0]) * leave,
        from[1] + (to[1] - before[1]) * leave,
        to[0] - (after[0] - from[0]) * arrive,
        to[1] - (after[1] - from[1]) * arrive,
        ...to,
      );
    }
    path.closePath();
  });
}

/** An ellipse; `turn` is in radians. */
export function oval(x: number, y: number, rx: number, ry = rx, turn = 0): Shape {
  const [width, height] = turn ? [Math.max(rx, ry), Math.max(rx, ry)] : [rx, ry];
  return new Shape(x - width, y - height, x + width, y + height, path => path.ellipse(x, y, rx, ry, turn, 0, Math.PI * 2));
}

export function box(x: number, y: number, width: number, height: number, corner: number | number[] = 2): Shape {
  return new Shape(x, y, x + width, y + height, path => path.roundRect(x, y, width, height, corner));
}

/** A limb between two points, with the thickness of each end. */
export function limb(ax: number, ay: number, bx: number, by: number, a: number, b = a): Shape {
  const along = Math.atan2(by - ay, bx - ax);
  const quarter = Math.PI / 2;
  const trace = (path: CanvasPath) => {
    path.arc(ax, ay, a, along + quarter, along - quarter);
    path.arc(bx, by, b, along - quarter, along + quarter);
    path.closePath();
  };
  return new Shape(Math.min(ax - a, bx - b), Math.min(ay - a, by - b), Math.max(ax + a, bx + b), Math.max(ay + a, by + b), trace);
}
