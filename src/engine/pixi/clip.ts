/** The area in which drawing is allowed, in device pixels: a box, further cut by the edges of slanted clips. */
export interface Clip {
  readonly left: number;
  readonly bottom: number;
  readonly right: number;
  readonly top: number;
  /** The numbers a, b, c of each edge, one after the other. Inside, a·x + b·y + c ≥ 0. */
  readonly edges: readonly number[];
}

/** The part of `outer` that lies inside four corners, given by x and y in turn round the box. */
export function narrow(outer: Clip | null, corners: readonly number[]): Clip {
  const [x0, y0, x1, y1, x2, y2, x3, y3] = corners;
  const upright = (near(x0, x3) && near(y0, y1)) || (near(x0, x1) && near(y0, y3));
  return {
    left: Math.max(outer?.left ?? Number.NEGATIVE_INFINITY, Math.min(x0, x1, x2, x3)),
    bottom: Math.max(outer?.bottom ?? Number.NEGATIVE_INFINITY, Math.min(y0, y1, y2, y3)),
    right: Math.min(outer?.right ?? Number.POSITIVE_INFINITY, Math.max(x0, x1, x2, x3)),
    top: Math.min(outer?.top ?? Number.POSITIVE_INFINITY, Math.max(y0, y1, y2, y3)),
    edges: [...(outer?.edges ?? []), ...(upright ? [] : slantedEdges(corners))],
  };
}
const near = (a: number, b: number): boolean => Math.abs(a - b) < 0.01;

function slantedEdges(p: readonly number[]): number[] {
  const turn = Math.sign((p[2] - p[0]) * (p[5] - p[1]) - (p[3] - p[1]) * (p[4] - p[0]));
  const edges: number[] = [];
  for (let i = 0; i < 8; i += 2) {
    const j = (i + 2) % 8;
    const a = (p[i + 1] - p[j + 1]) * turn;
    const b = (p[j] - p[i]) * turn;
    edges.push(a, b, -a * p[i] - b * p[i + 1]);
  }
  return edges;
}

/** The numbers of a corner: x, y, u, v. */
const stride = 4;
let polygon = new Float64Array(64 * stride);
let next = new Float64Array(64 * stride);

/** Cuts a quad whose corners stand in `floats` from `at` on, `step` apart. Returns the corners of the polygon that is left. */
export function cutQuad(clip: Clip, floats: Float32Array, at: number, step: number): { corners: Float64Array; count: number } {
  for (let i = 0; i < 4; i++) for (let k = 0; k < stride; k++) polygon[i * stride + k] = floats[at + i * step + k];
  let count = 4;
  count = cutEdge(count, 1, 0, -clip.left);
  count = cutEdge(count, -1, 0, clip.right);
  count = cutEdge(count, 0, 1, -clip.bottom);
  count = cutEdge(count, 0, -1, clip.top);
  for (let i = 0; i < clip.edges.length && count; i += 3) count = cutEdge(count, clip.edges[i], clip.edges[i + 1], clip.edges[i + 2]);
  result.corners = polygon;
  result.count = count;
  return result;
}
const result = { corners: polygon, count: 0 };

function cutEdge(count: number, a: number, b: number, c: number): number {
  let kept = 0;
  for (let i = 0; i < count; i++) {
    const p = i * stride;
    const q = ((i + 1) % count) * stride;
    const dp = a * polygon[p] + b * polygon[p + 1] + c;
    const dq = a * polygon[q] + b * polygon[q + 1] + c;
    if (dp >= 0) {
      for (let k = 0; k < stride; k++) next[kept * stride + k] = polygon[p + k];
      kept++;
    }
    if (dp >= 0 === dq >= 0) continue;
    const t = dp / (dp - dq);
    for (let k = 0; k < stride; k++) next[kept * stride + k] = polygon[p + k] + (polygon[q + k] - polygon[p + k]) * t;
    kept++;
  }
  [polygon, next] = [next, polygon];
  return kept;
}
