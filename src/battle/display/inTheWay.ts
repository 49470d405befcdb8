import { director } from '#engine/director';
import type { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { readViewBox, type ViewBox } from '#engine/tiled/viewBox';
import { GameMapManager } from '#map/GameMapManager';
import { type Area, nowhere } from '#ui/helpers/areaOf';
import { MapCover } from '#ui/helpers/MapCover';
import { topBarHeight } from '#ui/topBar/topBarHeight';

/** A covered area: its middle, half its width and its height. */
export interface Box {
  x: number;
  y: number;
  half: number;
  height: number;
}

/** Pixels between a number and a face: beards and chins belong to the face. */
const AIR = 3;
/** The share of a life bar that numbers keep free: they may touch its rim. */
const CORE = 0.8;
/** The height that numbers keep free at a chief's life bar, as a share of the bar's: all eyes are on it. */
const CLEAR = 1.4;
/** Pixels by which somebody is broader than his face, to either side, and some for his next step. */
const SHOULDER = 12;
/** The size of what lies beyond the view's left and right edges, where no number stands. */
const beyond = { half: 5000, height: 20_000 };
/** How far below the screen's upper edge numbers stay: below the top bar and the conditions under it. */
const CEILING = topBarHeight + 79;
/** How far below the edge numbers stay where bar and conditions are in the corners. */
const FREE_CEILING = 45;
/** Frames between two looks at who stands where. */
const PACE = 3;
/** Pixels that a number's upper half may rise over the ceiling. */
const HEAD = 26;
/** Pixels around a unit within which something can be in the way of its numbers. */
export const REACH = 260;

const boxes: Box[] = [];
/** The figures near the last search, from head to feet. */
const figures: Box[] = [];
/** A scratch area, reused for each fighter. */
const face = nowhere();
let count = 0;
let readAt = Number.NEGATIVE_INFINITY;
let view: ViewBox | null = null;

function add(x: number, y: number, half: number, height: number): void {
  const box = (boxes[count++] ??= { x, y, half, height });
  box.x = x;
  box.y = y;
  box.half = half;
  box.height = height;
}

function addCover({ left, right, bottom, top }: Readonly<Area>): void {
  if (!view) return;
  const scale = (view.right - view.left) / screen.width;
  const [x, y] = [(left + right) / 2, (bottom + top) / 2];
  add(view.left + scale * x, view.bottom + scale * y, (scale * (right - left)) / 2, scale * (top - bottom));
}

/** The height on the layer above which no number stands. */
export const ceilingOf = ({ top, bottom }: Readonly<ViewBox>): number =>
  top - ((MapCover.drop + (MapCover.isMiddleFree ? FREE_CEILING : CEILING)) * (top - bottom)) / screen.height;

/**
 * What the camera shows of the layer. This, and what numbers keep clear of, is read anew only every few frames: in between, the fighters
 * hardly move.
 */
export function lookAt(layer: Node): Readonly<ViewBox> | null {
  if (director.totalFrames - readAt < PACE) return view;
  readAt = director.totalFrames;
  count = 0;
  view ??= { left: 0, bottom: 0, right: 0, top: 0 };
  if (!readViewBox(layer, view)) view = null;
  else {
    add(view.left - beyond.half, view.bottom, beyond.half, beyond.height);
    add(view.right + beyond.half, view.bottom, beyond.half, beyond.height);
    const ceiling = ceilingOf(view) + HEAD;
    add((view.left + view.right) / 2, (ceiling + view.top) / 2, beyond.half, view.top - ceiling);
    MapCover.forEachSolid(addCover);
  }
  for (const unit of GameMapManager.Instance.CurMapView?.getUnitList() ?? []) {
    const { node } = unit;
    if (!node || !unit.isBattleUnit() || unit.isDeathState()) continue;
    if (unit.readFace(face)) {
      const { left, right, bottom, top } = face;
      add((left + right) / 2, (bottom + top) / 2, (right - left) / 2, top - bottom + 2 * AIR);
    }
    const bar = unit.getUnitController().lifeBar?.node;
    // A life bar is drawn above the numbers.
    if (bar?.active) add(node.x + bar.x, node.y + bar.y, (CORE * bar.width) / 2, (unit.isChief() ? CLEAR : CORE) * bar.height);
  }
  return view;
}

/** Whether something of that size would hide a face or a life bar, or be hidden itself. */
export function wouldHide(x: number, y: number, half: number, height: number): boolean {
  for (let i = 0; i < count; i++) {
    const box = boxes[i];
    if (Math.abs(box.x - x) < box.half + half && Math.abs(box.y - y) < (box.height + height) / 2) return true;
  }
  return false;
}

/** Like `findInTheWay`, but for whole figures, also of those who have just fallen. */
export function findFigures(x: number, y: number, out: Box[], at: number): number {
  let found = 0;
  for (const unit of GameMapManager.Instance.CurMapView?.getUnitList() ?? []) {
    const { node } = unit;
    if (!node?.opacity || !unit.isBattleUnit() || Math.abs(node.x - x) > REACH || Math.abs(node.y - y) > REACH) continue;
    if (!unit.readFace(face)) continue;
    const figure = (figures[found++] ??= { x: 0, y: 0, half: 0, height: 0 });
    figure.x = (face.left + face.right) / 2;
    figure.y = (face.top + node.y) / 2;
    figure.half = (face.right - face.left) / 2 + SHOULDER;
    figure.height = face.top - node.y;
    out[at++] = figure;
  }
  return at;
}

/** Puts what numbers keep clear of near a point into `out`, from the index `at` on. Answers the index after the last. */
export function findInTheWay(x: number, y: number, out: Box[], at: number): number {
  for (let i = 0; i < count; i++) {
    const box = boxes[i];
    if (Math.abs(box.x - x) < REACH + box.half && Math.abs(box.y - y) < REACH + box.height / 2) out[at++] = box;
  }
  return at;
}
