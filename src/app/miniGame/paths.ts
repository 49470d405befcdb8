import parse from 'parse-svg-path';

type Move = (pen: CanvasPath) => void;

/**
 * Replaces `Path2D`, since the host's own has no documented methods. Records the drawing commands, and repeats them on each canvas that
 * uses the path.
 */
export class RecordedPath implements CanvasPath {
  private readonly moves: Move[] = [];

  /** `outline` is the path data of an SVG. */
  constructor(outline = '') {
    if (outline) traceOutline(this, outline);
  }
  /** Makes this the current path of a context. */
  trace(pen: CanvasPath & { beginPath(): void }): void {
    pen.beginPath();
    for (const move of this.moves) move(pen);
  }
  addPath({ moves }: RecordedPath): void {
    this.moves.push(...moves);
  }

  /** Moves to the start of the first segment. Otherwise, a path that is added to another one would be connected to its end. */
  private begin(x: number, y: number): void {
    if (!this.moves.length) this.moveTo(x, y);
  }
  moveTo(x: number, y: number): void {
    this.moves.push(pen => pen.moveTo(x, y));
  }
  lineTo(x: number, y: number): void {
    this.begin(x, y);
    this.moves.push(pen => pen.lineTo(x, y));
  }
  quadraticCurveTo(...to: Parameters<CanvasPath['quadraticCurveTo']>): void {
    this.begin(to[0], to[1]);
    this.moves.push(pen => pen.quadraticCurveTo(...to));
  }
  bezierCurveTo(...to: Parameters<CanvasPath['bezierCurveTo']>): void {
    this.begin(to[0], to[1]);
    this.moves.push(pen => pen.bezierCurveTo(...to));
  }
  arc(...arc: Parameters<CanvasPath['arc']>): void {
    const [x, y, radius, from] = arc;
    this.begin(x + radius * Math.cos(from), y + radius * Math.sin(from));
    this.moves.push(pen => pen.arc(...arc));
  }
  arcTo(...arc: Parameters<CanvasPath['arcTo']>): void {
    this.begin(arc[0], arc[1]);
    this.moves.push(pen => pen.arcTo(...arc));
  }
  ellipse(...ellipse: Parameters<CanvasPath['ellipse']>): void {
    const [x, y, radiusX, radiusY, turn, from] = ellipse;
    const [u, v] = [radiusX * Math.cos(from), radiusY * Math.sin(from)];
    this.begin(x + u * Math.cos(turn) - v * Math.sin(turn), y + u * Math.sin(turn) + v * Math.cos(turn));
    this.moves.push(pen => pen.ellipse(...ellipse));
  }
  rect(...box: Parameters<CanvasPath['rect']>): void {
    this.moves.push(pen => pen.rect(...box));
  }
  roundRect(...box: Parameters<CanvasPath['roundRect']>): void {
    this.moves.push(pen => pen.roundRect(...box));
  }
  closePath(): void {
    this.moves.push(pen => pen.closePath());
  }
}

/** Adds an SVG's path data to a path. Lower-case commands have relative coordinates, and shorthand curves continue the previous curve. */
function traceOutline(path: RecordedPath, outline: string): void {
  let [x, y] = [0, 0];
  let [startX, startY] = [0, 0];
  /** The last control point. Shorthand curves mirror it. */
  let [controlX, controlY] = [0, 0];
  /** The command of the last curve. */
  let lastCurve = '';
  for (const [letter, ...given] of parse(outline)) {
    const kind = letter.toUpperCase();
    const [fromX, fromY] = letter === kind ? [0, 0] : [x, y];
    const arc = kind === 'A' ? given.splice(0, 5) : [];
    const points = kind === 'V' ? [x, given[0] + fromY] : given.map((value, i) => value + (i % 2 ? fromY : fromX));
    if (kind === 'H') points.push(y);
    const mirroredControl = (kinds: string): [number, number] =>
      kinds.includes(lastCurve || '-') ? [2 * x - controlX, 2 * y - controlY] : [x, y];
    if (kind === 'S') points.unshift(...mirroredControl('CS'));
    if (kind === 'T') points.unshift(...mirroredControl('QT'));
    if (kind === 'Z') points.push(startX, startY);
    const [endX, endY] = points.slice(-2);
    if (kind === 'M') {
      path.moveTo(endX, endY);
      [startX, startY] = points;
    } else if (kind === 'Z') path.closePath();
    else if (points.length === 6) path.bezierCurveTo(...(points as [number, number, number, number, number, number]));
    else if (points.length === 4) path.quadraticCurveTo(...(points as [number, number, number, number]));
    else if (kind === 'A') traceArc(path, x, y, endX, endY, arc as ArcShape);
    else path.lineTo(endX, endY);
    [controlX, controlY] = points.length > 2 ? points.slice(-4) : [endX, endY];
    lastCurve = kind;
    [x, y] = [endX, endY];
  }
}

type ArcShape = [radiusX: number, radiusY: number, degrees: number, isLarge: number, isClockwise: number];

/** Adds an arc. SVG defines it by its ends, while a canvas needs its centre. */
function traceArc(path: RecordedPath, x: number, y: number, endX: number, endY: number, shape: ArcShape): void {
  const [givenX, givenY, degrees, isLarge, isClockwise] = shape;
  if ((x === endX && y === endY) || !givenX || !givenY) {
    path.lineTo(endX, endY);
    return;
  }
  const turn = (degrees * Math.PI) / 180;
  const cos = Math.cos(turn);
  const sin = Math.sin(turn);
  // Half the vector from the end to the start. Dividing it by the radii turns the ellipse into a circle of radius 1.
  const [halfX, halfY] = [(x - endX) / 2, (y - endY) / 2];
  let [radiusX, radiusY] = [Math.abs(givenX), Math.abs(givenY)];
  let [u, v] = [(cos * halfX + sin * halfY) / radiusX, (cos * halfY - sin * halfX) / radiusY];
  const enlargement = Math.hypot(u, v);
  if (enlargement > 1) {
    // The ellipse is too small to reach both ends, so it is enlarged until it does.
    [radiusX, radiusY, u, v] = [radiusX * enlargement, radiusY * enlargement, u / enlargement, v / enlargement];
  }
  const distance = Math.sqrt(Math.max(0, 1 / (u * u + v * v) - 1)) * (isLarge === isClockwise ? -1 : 1);
  const [midU, midV] = [distance * v, -distance * u];
  const middleX = (x + endX) / 2 + cos * midU * radiusX - sin * midV * radiusY;
  const middleY = (y + endY) / 2 + sin * midU * radiusX + cos * midV * radiusY;
  const from = Math.atan2(v - midV, u - midU);
  const to = Math.atan2(-v - midV, -u - midU);
  path.ellipse(middleX, middleY, radiusX, radiusY, turn, from, to, !isClockwise);
}

/** Makes `fill`, `stroke` and `clip` of a context accept recorded paths. */
export function acceptPaths(c: CanvasRenderingContext2D): void {
  for (const name of ['fill', 'stroke', 'clip'] as const) {
    const own = c[name] as (...args: unknown[]) => void;
    c[name] = (...args: unknown[]) => {
      const [path, ...rest] = args;
      if (!(path instanceof RecordedPath)) return own.apply(c, args);
      path.trace(c);
      return own.apply(c, rest);
    };
  }
}
