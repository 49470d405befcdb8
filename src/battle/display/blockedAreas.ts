import { director } from '#engine/director';
import type { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { readViewBox, type ViewBox } from '#engine/tiled/viewBox';
import { GameMapManager } from '#map/GameMapManager';
import { type Area, emptyArea } from '#ui/helpers/areaOf';
import { MapCover } from '#ui/helpers/MapCover';
import { topBarHeight } from '#ui/topBar/topBarHeight';

/** An area around the point (x, y): half its width, and its height. */
export interface Box {
  x: number;
  y: number;
  half: number;
  height: number;
}

/** Pixels that numbers keep from a face, so that beards and chins stay visible. */
const FACE_MARGIN = 3;
/** The share of a life bar that numbers must not cover. */
const BAR_SHARE = 0.8;
/** The height that numbers keep free around a boss's life bar, as a multiple of the bar's height. */
const BOSS_BAR_SHARE = 1.4;
/** Pixels added to both sides of a face to cover the whole figure. */
const SHOULDER_WIDTH = 12;
/** Size of the areas that block numbers beyond the view's left and right edges. */
const beyond = { half: 5000, height: 20_000 };
/** Pixels between the screen's upper edge and the highest numbers, for the top bar and the conditions below it. */
const CEILING = topBarHeight + 79;
/** The same distance if the middle of the upper edge is free. */
const FREE_CEILING = 45;
/** Frames between two updates of the blocked areas. */
const UPDATE_FRAMES = 3;
/** Pixels by which a number's upper half may cross the ceiling. */
const CEILING_OVERLAP = 26;
/** Pixels around a unit within which blocked areas are considered. */
export const REACH = 260;

const blockedAreas: Box[] = [];
/** Figures found by the last search, from head to feet. */
const figures: Box[] = [];
/** Scratch area, reused for each unit. */
const face = emptyArea();
let blockedCount = 0;
let updatedFrame = Number.NEGATIVE_INFINITY;
let view: ViewBox | null = null;

function addBlockedArea(x: number, y: number, half: number, height: number): void {
  const box = (blockedAreas[blockedCount++] ??= { x, y, half, height });
  box.x = x;
  box.y = y;
  box.half = half;
  box.height = height;
}

function addCover({ left, right, bottom, top }: Readonly<Area>): void {
  if (!view) return;
  const scale = (view.right - view.left) / screen.width;
  const [x, y] = [(left + right) / 2, (bottom + top) / 2];
  addBlockedArea(view.left + scale * x, view.bottom + scale * y, (scale * (right - left)) / 2, scale * (top - bottom));
}

/** The y on the layer above which no numbers are placed, unless their unit is above the screen. */
export const ceilingOf = ({ top, bottom }: Readonly<ViewBox>): number =>
  top - ((MapCover.displayOffset + (MapCover.isMiddleFree ? FREE_CEILING : CEILING)) * (top - bottom)) / screen.height;

/**
 * Returns the part of `layer` that the camera shows, or null if there is none. This area and those that numbers avoid are updated only
 * every few frames.
 */
export function updateVisibleArea(layer: Node): Readonly<ViewBox> | null {
  if (director.totalFrames - updatedFrame < UPDATE_FRAMES) return view;
  updatedFrame = director.totalFrames;
  blockedCount = 0;
  view ??= { left: 0, bottom: 0, right: 0, top: 0 };
  if (!readViewBox(layer, view)) view = null;
  else {
    addBlockedArea(view.left - beyond.half, view.bottom, beyond.half, beyond.height);
    addBlockedArea(view.right + beyond.half, view.bottom, beyond.half, beyond.height);
    const ceiling = ceilingOf(view) + CEILING_OVERLAP;
    addBlockedArea((view.left + view.right) / 2, (ceiling + view.top) / 2, beyond.half, view.top - ceiling);
    MapCover.forEachSolid(addCover);
  }
  for (const unit of GameMapManager.Instance.CurMapView?.getUnitList() ?? []) {
    const { node } = unit;
    if (!node || !unit.isBattleUnit() || unit.isDeathState()) continue;
    if (unit.readFace(face)) {
      const { left, right, bottom, top } = face;
      addBlockedArea((left + right) / 2, (bottom + top) / 2, (right - left) / 2, top - bottom + 2 * FACE_MARGIN);
    }
    const bar = unit.getUnitController().lifeBar?.node;
    // Life bars are drawn above the numbers, and would hide them.
    if (bar?.active)
      addBlockedArea(
        node.x + bar.x,
        node.y + bar.y,
        (BAR_SHARE * bar.width) / 2,
        (unit.isChief() ? BOSS_BAR_SHARE : BAR_SHARE) * bar.height,
      );
  }
  return view;
}

/** True if a box would cover a face or a life bar, or lie off-screen or under the interface. */
export function wouldHide(x: number, y: number, half: number, height: number): boolean {
  for (let i = 0; i < blockedCount; i++) {
    const box = blockedAreas[i];
    if (Math.abs(box.x - x) < box.half + half && Math.abs(box.y - y) < (box.height + height) / 2) return true;
  }
  return false;
}

/** Like `findBlockedAreas`, but finds whole figures, including those of units that are dying. */
export function findFigures(x: number, y: number, out: Box[], at: number): number {
  let found = 0;
  for (const unit of GameMapManager.Instance.CurMapView?.getUnitList() ?? []) {
    const { node } = unit;
    if (!node?.opacity || !unit.isBattleUnit() || Math.abs(node.x - x) > REACH || Math.abs(node.y - y) > REACH) continue;
    if (!unit.readFace(face)) continue;
    const figure = (figures[found++] ??= { x: 0, y: 0, half: 0, height: 0 });
    figure.x = (face.left + face.right) / 2;
    figure.y = (face.top + node.y) / 2;
    figure.half = (face.right - face.left) / 2 + SHOULDER_WIDTH;
    figure.height = face.top - node.y;
    out[at++] = figure;
  }
  return at;
}

/** Writes the areas near (x, y) that numbers must avoid into `out`, starting at index `at`. Returns the index after the last one. */
export function findBlockedAreas(x: number, y: number, out: Box[], at: number): number {
  for (let i = 0; i < blockedCount; i++) {
    const box = blockedAreas[i];
    if (Math.abs(box.x - x) < REACH + box.half && Math.abs(box.y - y) < REACH + box.height / 2) out[at++] = box;
  }
  return at;
}
